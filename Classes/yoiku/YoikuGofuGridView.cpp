/*
 * Shows one kind of charm as a cell with its icon, name and stock, and tells the owner its kind
 * when pressed.
 */
#include "YoikuGofuGridView.h"

#include "GofuIconView.h"
#include "ViewHelper.h"
#include "YoikuManager.h"

namespace {
constexpr Size size = {155, 80};
constexpr Vec2 middle = {size.width / 2, size.height / 2};
constexpr std::string_view frame = "Images/creation/mtg_item_cell/mtg_item_parts_frame.png";
}

bool YoikuGofuGridView::init(const Options& options)
{
	// Kept first, since the name, the icon and the stock are looked up by it.
	kind_ = options.kind;
	ViewHelper::setContentSize(this, size.width, size.height);
	put({
		{.picture = frame,
			.size = size,
			.centre = middle,
			.onPress = [this] { tell(pressed, kind_); },
			.pressedPicture = "Images/creation/mtg_item_cell/mtg_item_parts_eft.png"},
		{.text = YoikuManager::getYoikuFoodAttrName(kind_, true) + "の護符",
			.font = fonts::styled,
			.fontScale = 0.55f,
			.origin = {58, 55}},
	});
	put<GofuIconView>({.view = create<GofuIconView>(36), .centre = {31, 40}, .rotation = 5})->reDrawIconAttr(kind_);
	stock_ = put<Label>({.font = fonts::styled, .fontScale = 0.5f, .origin = {58, 35}});
	reDrawInfo();
	return true;
}

// The stock is asked for afresh and not kept here, so the owner must call this after a purchase
// for the number to change.
void YoikuGofuGridView::reDrawInfo()
{
	stock_->setText("手持ち残力 " + std::to_string(YoikuManager::getGofuStock(kind_)));
}
