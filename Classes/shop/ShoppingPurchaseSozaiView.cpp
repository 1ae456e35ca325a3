/*
 * Lists the materials found so far and refills them in one of two ways, chosen by the current
 * world line. For power, a press on a row buys one piece at once through buy, and the rows are
 * redrawn. For orbs, the press opens a dialog, and its purchased event comes back through
 * eventFromView to refresh the row. The rows keep what they show, so they have to be told after
 * each change of stock or money.
 */
#include "ShoppingPurchaseSozaiView.h"

#include "CommonEffectCreator.h"
#include "CommonIcon.h"
#include "Cost.h"
#include "ItemManager.h"
#include "MtgItemIcon.h"
#include "PurchaseSomeItemDialog.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "VantoGameData.h"
#include "ViewHelper.h"

#include <algorithm>

namespace {
constexpr Size rowSize = {160, 60};
constexpr Vec2 middle = {rowSize.width / 2, rowSize.height / 2};
constexpr std::string_view digits = "app_fonts/header_font.fnt";
constexpr std::string_view errorSound = "Sounds/se/buttons/se_btn_error.mp3";

bool isPaidWithPower()
{
	// This one test decides the currency icon, the number on the row, the fade time and what a
	// press does, so these agree with each other.
	return VantoGameData::getCurrentWorldLine() == WorldLine::Kyoto;
}

Cost priceOf(int materialId)
{
	return {.money = ItemManager::getItemInfo(materialId).hnMoney};
}

bool hasRoomFor(int materialId)
{
	// Being at the limit already counts as full: with 99 held of at most 99 there is no room.
	const Thing material = {Thing::Item, materialId};
	return material.held() < material.most();
}

// What was found at least once.
std::vector<int> materials()
{
	constexpr int lastMaterial = 999;
	std::vector<int> ids;
	// A stock of 0 is still listed, since the material was found and then used up; a negative
	// stock marks one that was never found.
	for(const auto& [id, item] : ItemManager::sharedManager().itemTable())
		if(item.kind == ITEM_INFO::Material && id <= lastMaterial && item.stock >= 0)
			ids.push_back(id);
	return ids;
}
}

// --- One material

bool ShoppingPurchaseSozaiView_Parts::init()
{
	ViewHelper::setContentSize(this, rowSize.width, rowSize.height);
	put({.picture = "Images/window/red_frame_window_160_60.png",
		.size = rowSize,
		.centre = middle,
		.onPress = [this] { tell(pressed, materialId_); },
		.pressedPicture = "Images/window/red_frame_window_160_60_on.png"});
	icon_ = put<MtgItemIcon>({.view = create<MtgItemIcon>(38), .centre = {30, 30}});
	name_ = put<Label>({.text = " ", .font = fonts::styled, .fontScale = 0.5f, .origin = {56, 52}});
	currency_ = put<CommonIcon>({.view = create<CommonIcon>({.drawSize = 14,
									 .iconType = isPaidWithPower() ? CommonIcon::Money : CommonIcon::PremiumOrb}),
		.centre = {64, 30}});
	number_ =
		put<Label>({.text = " ", .font = fonts::styled, .fontScale = 0.45f, .origin = {73, 30}, .anchor = {0, 0.5f}});
	put({.text = "所持", .font = digits, .fontScale = 0.5f, .origin = {104, 16}, .anchor = {0, 0.5f}});
	stock_ = put<Label>({.text = " ", .font = digits, .fontScale = 0.6f, .origin = {128, 16}, .anchor = {0, 0.5f}});
	return true;
}

void ShoppingPurchaseSozaiView_Parts::reDrawInfo(int materialId)
{
	const ITEM_INFO& item = ItemManager::getItemInfo(materialId);
	const bool isPrice = isPaidWithPower();
	materialId_ = materialId;
	// Holds the price of one piece when paying with power, otherwise the number of pieces a refill
	// brings. With 30 the row reads "30消費" or " / 30個補充".
	shownNumber_ = isPrice ? item.hnMoney : item.hnExp;
	icon_->reDrawIcon(materialId);
	name_->setText(item.name);
	// Has to follow setText, because the fit depends on the width of the name just set.
	ViewHelper::fitIntoWidth(name_, 98);
	const std::string number = std::to_string(shownNumber_);
	number_->setText(isPrice ? number + "消費" : " / " + number + "個補充");
	stock_->setText(std::to_string(item.stock));
}

void ShoppingPurchaseSozaiView_Parts::reDrawMoneyInfo()
{
	// Compares with the number that reDrawInfo stored, so that must have run first.
	const Colour colour = VantoGameData::getGameMoney() < shownNumber_ ? Colour{255, 100, 100} : white;
	number_->setColour(colour);
	currency_->setColour(colour);
}

void ShoppingPurchaseSozaiView_Parts::drawBoughtOne()
{
	CommonEffectCreator::createCE_Touch(this, {20, 30}, {40, 40}, {255, 230, 255}, 0, ownZ);
	flash({.text = "+1", .font = "app_fonts/grade_frame_font.fnt", .centre = middle, .colour = {200, 255, 200}},
		{.rise = 2});
	SoundProManager::sharedManager().playSe("Sounds/se/util/se_ut_inst_add.mp3", true);
	// Reads the stock again, so the piece must have been given before this is called.
	reDrawInfo(materialId_);
}

void ShoppingPurchaseSozaiView_Parts::drawNotEnoughMoney()
{
	flash({.picture = "Images/common/common_not_enough_money_icon.png", .size = {128.4f, 50.4f}, .centre = middle},
		{.hold = 0.1f});
	SoundProManager::sharedManager().playSe(errorSound, true);
}

void ShoppingPurchaseSozaiView_Parts::drawPurchaseEffect()
{
	CommonEffectCreator::createCE_HugeParticle_Rect(this, middle, 0.5f, {0.5f, 0.5f}, {255, 240, 255}, 0.2f);
}

// --- The list

bool ShoppingPurchaseSozaiView::init()
{
	const std::vector<int> ids = materials();
	// Few of them stand lower.
	const int lines = std::clamp((static_cast<int>(ids.size()) + 1) / 2, 1, 5);
	// Rows stand in pairs, up to five lines on a page of ten. Three materials make 2 lines and
	// start at 260, ten or more make 5 and start at 380. An empty list counts as one line, which
	// gives 220, the height where the message below is put.
	build({.title = "補充可能な鬼具",
			  .height = 340,
			  .row = rowSize,
			  .perPage = 10,
			  .firstRow = static_cast<float>(180 + 40 * lines),
			  .seconds = isPaidWithPower() ? 0.3f : fadeSeconds},
		ids);
	if(ids.empty())
		put({.text = "補充可能な鬼具は\nまだありません。",
			.fontSize = 18,
			.align = Align::Centre,
			.centre = {160, 220}});
	return true;
}

Ref<AlphaLayer> ShoppingPurchaseSozaiView::makeRow(int materialId)
{
	const auto row = create<ShoppingPurchaseSozaiView_Parts>(this);
	row->reDrawInfo(materialId);
	row->reDrawMoneyInfo();
	return row;
}

void ShoppingPurchaseSozaiView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<ShoppingPurchaseSozaiView> events[] = {
		{PurchaseSomeItemDialog::purchased, &ShoppingPurchaseSozaiView::onRefilled},
		{ShoppingPurchaseSozaiView_Parts::pressed, &ShoppingPurchaseSozaiView::onPressed},
	};
	// What isn't heard here goes on to the base class, which would otherwise miss its own events.
	if(!hear(*this, events, event, data))
		ShopListView::eventFromView(event, data);
}

void ShoppingPurchaseSozaiView::onPressed(int materialId)
{
	if(isPaidWithPower())
		onPurchaseItem(materialId);
	else
		onPurchaseItem_AsPItem(materialId);
}

bool ShoppingPurchaseSozaiView::buy(int materialId)
{
	// Room is checked first, so a full stock never gets as far as paying. The piece is handed over
	// in the callback given to pay, which keeps payment and delivery together.
	return hasRoomFor(materialId) && priceOf(materialId).pay([=] { Thing{Thing::Item, materialId}.give(); });
}

void ShoppingPurchaseSozaiView::onPurchaseItem(int materialId)
{
	// buy doesn't say why it failed, so hasRoomFor is asked again: no room brings the message and
	// ends here, and what remains is too little money.
	const bool isBought = buy(materialId);
	if(isBought)
		tell(moneyChanged);
	else if(!hasRoomFor(materialId))
	{
		CommonEffectCreator::createCE_CutInMessage(
			this, "最大数です。", ScreenPlaces::getDialogCenter(), 0, black, {255, 80, 80}, ownZ);
		SoundProManager::sharedManager().playSe(errorSound, true);
		return;
	}
	// Money is shared, so one purchase can turn the price red on other rows too. The effect, or
	// the refusal, is shown just on the row that was pressed.
	for(const auto& row : rows().all<ShoppingPurchaseSozaiView_Parts>())
	{
		row->reDrawMoneyInfo();
		if(row->materialId() == materialId)
			isBought ? row->drawBoughtOne() : row->drawNotEnoughMoney();
	}
}

void ShoppingPurchaseSozaiView::onPurchaseItem_AsPItem(int materialId)
{
	// Nothing is redrawn yet, as the player may still decline. The dialog gets this view as its
	// listener and reports a purchase to onRefilled.
	add(create<PurchaseSomeItemDialog>({.itemType = PurchaseSomeItemDialog::Item, .itemId = materialId}, this));
}

void ShoppingPurchaseSozaiView::reDrawItemInfo(int materialId)
{
	// If the material has no row among those present, nothing happens; a row made later reads the
	// stock itself in makeRow.
	for(const auto& row : rows().all<ShoppingPurchaseSozaiView_Parts>())
		if(row->materialId() == materialId)
		{
			row->reDrawInfo(materialId);
			row->drawPurchaseEffect();
		}
}
