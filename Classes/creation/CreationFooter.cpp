/*
 * Puts the foot of the tools' grid on a strip of its own, with a hint button at the left. The hint
 * button tells hint directly, while the events of the grid's foot come in through eventFromView,
 * where closing is told as this class's own event and the others travel on unchanged.
 */
#include "CreationFooter.h"

#include "CommonJewelButton.h"
#include "MtgItemList_Footer.h"
#include "ViewHelper.h"

namespace {
constexpr float height = 57;
}

bool CreationFooter::init()
{
	ViewHelper::setContentSize(this, 320, height);
	ViewHelper::setOrigin(this, 0, height);
	const auto hintButton = create<CommonJewelButton>({.size = 69, .name = "hint", .onPress = [this] { tell(hint); }});
	hintButton->tweakButtonHitArea({0.9f, 0.9f}, {0, 0});
	const Child lacquer = {.picture = "Images/util/simple_white_poly.png",
		.size = {320, height},
		.origin = {0, height},
		.colour = {56, 13, 11}};
	// Over the end of the grid's own foot, which stands on this one.
	Child edge = lacquer;
	// Keeps the lacquer's colour and height but covers only 226 to 246. It has to come after the
	// grid's foot in the list below to lie over it.
	edge.size = {20, height};
	edge.origin = {226, height};
	put({
		lacquer,
		{.view = create<MtgItemList_Footer>(this), .origin = {0, height + 97}},
		edge,
		// On from the golden edge of the grid's foot.
		{.picture = "Images/util/simple_white_poly.png",
			.size = {232, 1.5f},
			.origin = {0, height},
			.colour = {226, 178, 92}},
		{.picture = "Images/creation/creation_item_list_footer_add.png", .size = {64, 64}, .centre = {40, height}},
		{.view = hintButton, .centre = {39, 55}},
	});
	return true;
}

void CreationFooter::eventFromView(std::string_view event, const Data& data)
{
	if(event == MtgItemList_Footer::closed)
		tell(closed);
	else
		passOn(event, data);
}
