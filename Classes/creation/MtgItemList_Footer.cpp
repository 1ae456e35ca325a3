/*
 * Builds the bar with the back button and the mode switch, and tells its owner of presses on
 * either. It holds only the mode itself; what copying means is up to whoever hears modeChanged.
 */
#include "MtgItemList_Footer.h"

#include "CommonEffectCreator.h"
#include "CommonJewelButton.h"
#include "SoundProManager.h"
#include "ViewHelper.h"

namespace {
constexpr std::string_view copyPicture = "Images/creation/mtg_item_cell/mtg_item_switch_mode_button_copy.png";
constexpr std::string_view putPicture = "Images/creation/mtg_item_cell/mtg_item_switch_mode_button_put.png";
constexpr Vec2 modePlace = {252, 82};
}

bool MtgItemList_Footer::init()
{
	ViewHelper::setContentSize(this, 320, 110);
	put({
		{.picture = "Images/creation/mtg_item_cell/mtg_item_list_footer.png", .size = {320, 110}, .origin = {0, 110}},
		{.view = create<CommonJewelButton>({.size = 67, .name = "back", .onPress = [this] { tell(closed); }}),
			.centre = {282, 37}},
	});
	mode_ =
		put<Button>({.picture = copyPicture, .size = {47, 47}, .centre = modePlace, .onPress = [this] { chMode(); }});
	return true;
}

void MtgItemList_Footer::chMode()
{
	SoundProManager::sharedManager().playCommonButtonSE();
	// Flipped first, so that the event carries the new mode. The button shows the mode that a
	// press leads to, which is why copying shows the picture for putting.
	isCopy_ = !isCopy_;
	tell(modeChanged, isCopy_);
	ViewHelper::changeButtonImage(mode_, isCopy_ ? putPicture : copyPicture);
	CommonEffectCreator::createCE_JewelButtonTouch(this, modePlace, {40, 40}, white, 0, Node::ownZ);
}
