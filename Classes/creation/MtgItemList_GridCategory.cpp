/*
 * Offers two filters, all or only valid, as buttons of which one is current. A press on the other
 * moves the marker and tells the owner, who does the filtering.
 */
#include "MtgItemList_GridCategory.h"

#include "SoundProManager.h"
#include "ViewHelper.h"

namespace {
constexpr Size size = {65, 42};
}

bool MtgItemList_GridCategory::init()
{
	ViewHelper::setContentSize(this, 320, 40);
	// In the order of Category, whose values are the index into this list.
	buttons_ = {
		put({.picture = "Images/creation/mtg_item_cell/mtg_item_category_all.png",
			.size = size,
			.centre = {120, 20},
			.onPress = [this] { onButton(All); }}),
		put({.picture = "Images/creation/mtg_item_cell/mtg_item_category_only_valid.png",
			.size = size,
			.centre = {200, 20},
			.onPress = [this] { onButton(OnlyValid); }}),
	};
	marker_ = put({.picture = "Images/creation/mtg_item_cell/mtg_item_category_eft.png",
		.size = size,
		.centre = {120, 20},
		.colour = {200, 200, 255}});
	updateCurrent();
	return true;
}

void MtgItemList_GridCategory::onButton(Category category)
{
	// A press on the current one stays silent, so the owner isn't told without a change.
	if(category == current_)
		return;
	SoundProManager::sharedManager().playSe("Sounds/se/buttons/se_btn_cancel2.mp3", true);
	current_ = category;
	updateCurrent();
	tell(changed, category == All);
}

void MtgItemList_GridCategory::updateCurrent()
{
	// All are dimmed first, then the current one is lit, so the former one needn't be known.
	for(Node* button : buttons_)
		button->setColour({128, 128, 128});
	buttons_[current_]->setColour(white);
	marker_->setPosition(buttons_[current_]->position());
}
