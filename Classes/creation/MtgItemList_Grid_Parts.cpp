/*
 * Draws one cell of a grid of tools or foods and tells what is asked of it. A subclass's init
 * calls build, adds its own things and calls finish; only then can reDrawInfo be used, which keeps
 * the item's number and state and leaves the contents to the subclass's drawContent. Number 0
 * hides the cell and makes checkInRect refuse it. The icon's resting place, noted in build, is
 * where the entrance ends and what the shaking goes by.
 */
#include "MtgItemList_Grid_Parts.h"

#include "CommonEffectCreator.h"
#include "CommonIcon.h"
#include "FoodItemIcon.h"
#include "GameViewUtil.h"
#include "ItemManager.h"
#include "MtgItemIcon.h"
#include "Random.h"
#include "SoundProManager.h"
#include "ViewHelper.h"
#include "YoikuManager.h"

#include <algorithm>

namespace {
constexpr std::string_view digits = "app_fonts/header_font.fnt";
constexpr std::string_view boldDigits = "app_fonts/mincho_frame_bold_font.fnt";
constexpr std::string_view glowPicture = "Images/creation/mtg_item_cell/mtg_item_parts_eft.png";
constexpr Colour missing = {255, 128, 128};
constexpr Colour pink = {255, 200, 255};
constexpr int alertTag = 23;

template <class Icon>
GridCost<Icon> addCost(View& cell, Ref<Icon> icon)
{
	return {cell.put<Icon>({.view = icon}),
		cell.put<Label>({.text = " ", .font = digits, .fontScale = 0.5f, .anchor = {0, 0.5f}})};
}

// The icon's middle, and how far the count stands to the right of it.
template <class Icon>
void showCost(const GridCost<Icon>& cost, int id, const std::string& count, Vec2 place, Vec2 countOffset)
{
	cost.icon->reDrawIcon(id);
	// Number 0 marks a slot that this item leaves empty: icon and count vanish together, and the
	// slot stays for the next item.
	cost.icon->setVisible(id != 0);
	cost.count->setVisible(id != 0);
	cost.count->setText(count);
	ViewHelper::setCenter(cost.icon, place.x, place.y);
	ViewHelper::setOrigin(cost.count, place.x + countOffset.x, place.y + countOffset.y, true);
}
}

// --- What all cells share

void MtgItemList_Grid_Parts::build(Size size, const Ref<RedrawnIcon>& icon, Vec2 iconPlace)
{
	size_ = size;
	ViewHelper::setContentSize(this, size.width, size.height);
	const Vec2 middle = {size.width / 2, size.height / 2};
	// What is added later lies above: glow, icon, shade, frame, then the subclass's own things.
	// The glow is clear until the cell is grabbed; the shade is the same picture in black, seen
	// while the item isn't possible.
	glow_ = put({.picture = glowPicture, .size = size, .centre = middle, .opacity = 0});
	icon_ = put({.view = icon, .centre = iconPlace});
	shade_ = put({.picture = glowPicture, .size = size, .centre = middle, .colour = black});
	frame_ = put({.picture = "Images/creation/mtg_item_cell/mtg_item_parts_frame.png", .size = size, .centre = middle});
	// Read back after placing, so that it is in the node's own coordinates, as the animations need
	// it.
	iconRest_ = icon_->position();
}

void MtgItemList_Grid_Parts::finish(Vec2 selectedMark)
{
	selected_ = put({.picture = "Images/creation/recipe_item_select_icon.png",
		.size = {40, 40},
		.centre = selectedMark,
		.visible = false});
}

void MtgItemList_Grid_Parts::reDrawInfo(int itemId, GridItemState state)
{
	// Kept for 0 as well, because checkInRect goes by it: a hidden cell must not take touches.
	itemId_ = itemId;
	isPossible_ = state.isPossible;
	setVisible(itemId != 0);
	if(!itemId)
		return;
	drawContent(itemId, state.isPossible);
	selected_->setVisible(state.isSelected);
	shade_->setVisible(!state.isPossible);
}

void MtgItemList_Grid_Parts::setPos(Vec2 corner)
{
	corner_ = corner;
	ViewHelper::setOrigin(this, corner.x, corner.y);
}

// The corner is the upper left one, and the cell reaches down from it. A tool's cell of 106 by 62
// at (10, 200) takes x from 10 to 116 and y from 138 to 200, edges included.
bool MtgItemList_Grid_Parts::checkInRect(Vec2 point) const
{
	return itemId_ && point.x >= corner_.x && point.x <= corner_.x + size_.width && point.y <= corner_.y &&
		   point.y >= corner_.y - size_.height;
}

// The cell fades in after the delay, while its icon glides to iconRest_ from a random spot less
// than ten points off on either axis. The icon is moved and made clear at once, so that no jump is
// seen when the delay ends.
void MtgItemList_Grid_Parts::execAnim(float delay)
{
	const auto share = [] { return static_cast<float>(Random::next() % 10); };
	setOpacity(0);
	fadeIn(this, {.seconds = 0.4f, .delay = delay});
	icon_->setOpacity(0);
	const Vec2 shift = ViewHelper::getScalePos(-share(), share());
	icon_->setPosition(iconRest_ + shift);
	runAfter(icon_, delay, GameViewUtil::createFadeAndMoveAnim(iconRest_, 255, 0.5f));
}

void MtgItemList_Grid_Parts::onButtonGrabbed()
{
	fadeIn(glow_, {.seconds = 0.1f});
	icon_->run(action::scaleTo(0.1f, 1.1f, 1.1f));
}

void MtgItemList_Grid_Parts::onButtonReleased()
{
	fadeOut(glow_, {.seconds = 0.1f});
	icon_->run(action::scaleTo(0.1f, 1, 1));
}

void MtgItemList_Grid_Parts::onButtonPressed()
{
	CommonEffectCreator::createCE_Touch(
		this, {size_.width / 2, size_.height / 2}, {60, 60}, {255, 255, 200}, 0, Node::ownZ);
}

void MtgItemList_Grid_Parts::onStock()
{
	// This is the state of the last reDrawInfo, so a cell has to be redrawn before a change in
	// what is possible counts here.
	if(!isPossible_)
		return execAlertAnim();
	SoundProManager::sharedManager().playSe("Sounds/se/util/se_ut_inst_add.mp3", true);
	tell(addStock, itemId_);
}

void MtgItemList_Grid_Parts::execAlertAnim()
{
	SoundProManager::sharedManager().playSe("Sounds/se/buttons/se_btn_error.mp3", true);
	GameViewUtil::execShakeView(icon_, iconRest_, 0.02f);
	// The picture of the shortage is put into tool cells alone; a food's cell just shakes.
	if(Node* alert = child(alertTag))
	{
		alert->setOpacity(0);
		alert->run(GameViewUtil::createFadeInDelayOutSequence(0.2f, 0.3f, 0.2f));
	}
}

void MtgItemList_Grid_Parts::drawChangeStockEft(bool up)
{
	CommonEffectCreator::createCE_Touch(
		this, {14, size_.height - 10}, {40, 40}, up ? Colour{255, 230, 255} : Colour{128, 128, 255}, 0, Node::ownZ);
	flash({.text = up ? "+1" : "-1",
			  .font = "app_fonts/grade_frame_font.fnt",
			  .centre = {size_.width / 2, size_.height / 2},
			  .colour = up ? Colour{200, 255, 200} : missing},
		{.rise = 2});
}

void MtgItemList_Grid_Parts::redrawCopyOrPutMode(bool isCopy)
{
	frame_->setColour(isCopy ? Colour{100, 100, 255} : pink);
}

// --- A spirit tool

bool MtgItemList_Grid_Parts_Inst::init(const Options& options)
{
	constexpr Size cell = {106, 62};
	constexpr int mostParts = 3;
	const auto icon = create<MtgItemIcon>(38);
	// build takes the icon as a RedrawnIcon; picture_ keeps it under its own type for drawContent,
	// without owning it.
	picture_ = icon.get();
	build(cell, icon, {26, 34});
	put({.picture = "Images/creation/mtg_item_cell/mtg_item_cell_bt_hatena.png",
		.size = {25, 25},
		.centre = {8.7f, 21.6f},
		.onPress = [this] {
			SoundProManager::sharedManager().playSe("Sounds/se/buttons/se_btn_cancel2.mp3", true);
			tell(hatena, itemId());
		}});
	for(int i = 0; i < mostParts; ++i)
		parts_.push_back(addCost(*this, create<MtgItemIcon>(16)));
	name_ = put<Label>(
		{.text = " ", .font = fonts::styled, .fontScale = 0.37f, .centre = {55, options.isOffering ? 55 : 52}});
	// Otherwise exp_ and its companions stay null, and drawContent takes that as the sign to leave
	// out the gains.
	if(options.isOffering)
	{
		expIcon_ = put({.frame = "common_exp_icon.png", .size = {12, 8}});
		exp_ = put<Label>({.text = " ", .font = boldDigits, .fontScale = 0.5f, .colour = pink});
		moneyIcon_ = put({.view = create<CommonIcon>({.drawSize = 10, .iconType = CommonIcon::Money})});
		money_ = put<Label>({.text = " ", .font = boldDigits, .fontScale = 0.5f});
	}
	finish({31.8f, 37.2f});
	// Added after finish, so that the stock and the shortage picture lie over the selection mark.
	stock_ = put<Label>({.text = " ", .font = digits, .fontScale = 0.55f, .origin = {22, 16}});
	put({.picture = "Images/items/inst_not_enough_icon.png",
		.size = {80, 50},
		.centre = {47.7f, 18.6f},
		.opacity = 0,
		.tag = alertTag});
	return true;
}

void MtgItemList_Grid_Parts_Inst::drawContent(int itemId, bool isPossible)
{
	const ITEM_INFO& item = ItemManager::getItemInfo(itemId);
	picture_->reDrawIcon(itemId);
	name_->setText(item.name);
	stock_->setText("残 " + std::to_string(std::max(item.stock, 0)));
	stock_->setColour(isPossible ? white : missing);

	const size_t count = item.materialIds.size();
	// The fewer parts, the lower the first: in a cell 62 high it stands at 24.2 for one, 30.2 for
	// two and 32.2 for three. The loop raises i before it steps, so the second part goes to the
	// right and the third back to the left: (53, 32.2), (63, 21.2), (53, 10.2).
	Vec2 place = {size().width / 2, size().height * 0.6f - (count == 1 ? 13.0f : count == 2 ? 7.0f : 5.0f)};
	for(size_t i = 0; i < parts_.size(); ++i, place += Vec2{i == 2 ? -10.0f : 10.0f, -11})
	{
		const int partId = i < count ? item.materialIds[i] : 0;
		const int stock = std::max(ItemManager::getItemStock(partId), 0);
		showCost(parts_[i], partId, "(残" + std::to_string(stock) + ")", place, {10, 0});
		parts_[i].count->setColour(stock ? white : missing);
	}
	if(!exp_)
		return;
	const auto value = [](Label* label, Node* icon, int number, float x) {
		// Six digits, and the coin between the two.
		constexpr float room = 20;
		constexpr float gap = 5;
		// The label is shrunk before it is centred, and the icon comes last, as it goes by the
		// label's final left edge. Around x 60 a label of full width reaches from 50 to 70, and
		// its icon is centred at 45.
		label->setText(std::to_string(number));
		ViewHelper::fitIntoWidth(label, room);
		ViewHelper::setCenter(label, x, 44);
		ViewHelper::setCenter(icon, ViewHelper::getCenterizeLabelLeftX(label) - gap, 44);
	};
	value(exp_, expIcon_, item.hnExp, 60);
	value(money_, moneyIcon_, item.hnMoney, 90);
}

// --- A spirit food

bool MtgItemList_Grid_Parts_Food::init()
{
	constexpr Size cell = {160, 55};
	const auto icon = create<FoodItemIcon>(34);
	picture_ = icon.get();
	build(cell, icon, {31, 32});
	for(int kind = 0; kind < YoikuManager::gofuKinds; ++kind)
		charms_.push_back(addCost(*this, create<CommonIcon>({.drawSize = 16})));
	name_ = put<Label>({.text = " ", .font = fonts::styled, .fontScale = 0.37f, .centre = {96, 45}});
	power_ = put<Label>(
		{.text = " ", .font = fonts::styled, .fontScale = 0.32f, .centre = {96, 31}, .colour = {230, 230, 255}});
	put({.frame = "yoiku_exp_icon.png", .size = {20, 10}, .origin = {5, 10}, .anchor = {0, 0.5f}});
	exp_ = put<Label>({.text = " ", .font = boldDigits, .fontScale = 0.52f, .centre = {32, 10}, .colour = pink});
	level_ = put<Label>({.text = " ", .font = boldDigits, .fontScale = 0.51f, .origin = {7, 50}});
	finish({48, 33});
	return true;
}

// The flag has no name here because reDrawInfo itself shades a food that isn't possible.
void MtgItemList_Grid_Parts_Food::drawContent(int foodId, bool)
{
	// By how many kinds of charms it costs: where the first stands, how far apart they are, and the gap to the count.
	struct Row
	{
		float left = 64;
		float step = 30;
		float gap = 8;
	};
	// In the usual row a fourth charm would be centred at 154 and a fifth at 184, in a cell 160
	// wide. The closer rows bring the last one to 132 and 134.
	constexpr Row four = {57, 25, 5};
	constexpr Row five = {54, 20, 2};

	YoikuManager& raising = YoikuManager::sharedManager();
	const FOOD_INFO& food = YoikuManager::getFoodInfo(foodId);
	picture_->reDrawIcon(foodId);
	name_->setText(food.foodName);
	power_->setText(raising.createFoodAttrDesc(food.powerAttrId, food.powerValue, false, false));
	exp_->setText(std::to_string(food.foodExp));
	level_->setText("Lv" + std::to_string(food.foodLv));
	level_->setColour(food.foodLv > raising.getCurrentTargetCharaLv() ? Colour{230, 128, 128} : Colour{230, 230, 255});

	const auto kinds =
		std::count_if(food.gofuCost.begin(), food.gofuCost.end(), [](const auto& cost) { return cost.second != 0; });
	const Row row = kinds == 5 ? five : kinds == 4 ? four : Row();
	size_t next = 0;
	for(const auto& [kind, count] : food.gofuCost)
		if(count)
		{
			// Kinds are counted on from PremiumOrb, so the icon types after it have to keep the
			// order of the kinds. next moves on just for charms that cost something, which leaves
			// no gaps in the row.
			showCost(charms_[next], CommonIcon::PremiumOrb + kind, "x" + std::to_string(count),
				{row.left + row.step * static_cast<float>(next), 11}, {row.gap, -3});
			++next;
		}
	// The cell is used again for other foods: without this, charms of the last one would remain.
	for(; next < charms_.size(); ++next)
		showCost(charms_[next], CommonIcon::None, "", {}, {});
}
