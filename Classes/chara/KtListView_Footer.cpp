/*
 * Builds a bar 320 wide with a back button at its right and, unless it is the single kind, a
 * second button at its left. Both share one handler, which tells pressed with the button's number,
 * so a listener tells them apart by that value.
 */
#include "KtListView_Footer.h"

#include "CommonJewelButton.h"
#include "ViewHelper.h"

namespace {
constexpr Size bar = {320, 90};
// Above the companions that can be chosen.
constexpr float raised = 168;
}

bool KtListView_Footer::init(const Options& options)
{
	ViewHelper::setContentSize(this, bar.width, bar.height);
	if(options.isSingle && options.requireBg)
		put({.picture = "Images/common/common_gradation_image_long.png",
			.size = {320, 47},
			.origin = {0, 47},
			.colour = {128, 40, 30}});
	put({.picture = options.isSingle ? "Images/kt_list_view/kt_list_footer_single.png"
									 : "Images/kt_list_view/kt_list_footer.png",
		.size = bar,
		.origin = {0, bar.height}});
	addButton(Back, "back", 72, 284);
	if(!options.isSingle)
		addButton(Deck, "deck", 52, 30);
	// The single one stands at 90 and the other at 168, which is 78 higher.
	ViewHelper::setOrigin(this, 0, options.isSingle ? bar.height : raised);
	return true;
}

void KtListView_Footer::addButton(int number, std::string_view name, int size, float x)
{
	put({.view = create<CommonJewelButton>(
			 {.size = size, .name = name, .onPress = [this, number] { tell(pressed, number); }}),
		.centre = {x, bar.height / 2},
		.tag = number});
}
