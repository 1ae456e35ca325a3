/*
 * Builds a dialog that shows a meal before it is eaten and serves it on consent. init reckons the
 * meal once and draws it from top to bottom: the dishes, the charms they cost and the powers they
 * give. meal_ holds that reckoning and chosen_ the powers marked at the moment; the power buttons
 * change chosen_, and onFix reads both. Footer keys come in through eventFromView, where exec may
 * first raise a warning and another key closes the dialog.
 */
#include "YoikuFoodConfirmView.h"

#include "CommonEffectCreator.h"
#include "CommonIcon.h"
#include "DialogPanel.h"
#include "FoodItemIcon.h"
#include "ScreenPlaces.h"
#include "SimpleDialogView.h"
#include "ViewHelper.h"
#include "YoikuManager.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr float panelHeight = 460;
// What the buttons need below the panel.
constexpr float footerDepth = 45;
constexpr std::string_view plate = "Images/util/simple_white_poly.png";

std::string powerText(int attribute, int value, bool isLong)
{
	return YoikuManager::sharedManager().createFoodAttrDesc(attribute, value, isLong, false);
}
}

bool YoikuFoodConfirmView::init(const Options& options)
{
	meal_ = Meal::of(options.charaId, options.itemIds);
	// On low screens it is as high as there is room.
	const float height = std::min(panelHeight, ScreenPlaces::getScreenTop() - footerDepth - 5);
	// The middle is raised where needed, so that the buttons keep their room under the panel. With
	// a screen top of 480 the height is 430 and the middle at least 215 + 45 = 260, which puts the
	// lower edge at 45 and the upper one at 475.
	const DialogPanel panel = {.height = height,
		.middle = std::max(std::floor(ScreenPlaces::getDialogCenter()), height / 2 + footerDepth),
		.colour = {80, 0, 0},
		.lines = {{"霊食を実行しますか？", -24}},
		.footer = {.buttons = {"exec", "quit"}, .bgType = 1}};
	panel.addTo(*this, this);
	put({.text = "あたえるもの", .font = fonts::styled, .fontScale = 0.6f, .centre = {160, panel.top() - 50}});
	float y = panel.top() - 90;
	for(const Meal::Dish& dish : meal_.dishes)
	{
		addDish(dish, y);
		y -= 56;
	}
	addCost(y);
	addPowers(y - 70);
	appear();
	return true;
}

void YoikuFoodConfirmView::addDish(const Meal::Dish& dish, float y)
{
	const FOOD_INFO& food = YoikuManager::getFoodInfo(dish.foodId);
	// An empty objection means the food takes effect; otherwise the objection's own text stands
	// where the effect would be.
	const bool works = dish.objection.empty();
	const std::string effect = works ? powerText(food.powerAttrId, food.powerValue, true) : std::string(dish.objection);
	put<FoodItemIcon>({.view = create<FoodItemIcon>(38), .centre = {40, y}})->reDrawIcon(dish.foodId);
	put({
		{.text = food.foodName, .font = fonts::styled, .fontScale = 0.5f, .origin = {70, y + 16}},
		{.text = "推定経験値：" + std::to_string(food.foodExp), .fontSize = 12, .origin = {75, y - 18}},
	});
	ViewHelper::fitIntoWidth(put({.text = "効果：" + effect,
								 .fontSize = 12,
								 .origin = {75, y},
								 .colour = works ? white : Colour{255, 200, 200}}),
		235);
	// The word is struck out.
	if(!works)
		put({.picture = "Images/common/fude/fude_pattern1_w_shadow_white.png",
			.size = {34, 5},
			.centre = {87, y - 7},
			.colour = {255, 0, 0},
			.rotation = -10});
}

void YoikuFoodConfirmView::addCost(float y)
{
	put({
		{.picture = plate, .size = {280, 1}, .centre = {160, y + 15}, .opacity = 128},
		{.text = "消費する護符", .font = fonts::styled, .fontScale = 0.6f, .centre = {160, y}},
	});
	// Each charm takes 60, so a shift of 30 for each one short of five keeps the row in the
	// middle: one charm starts at 4 * 30 + 32 = 152, five start at 32.
	float x = static_cast<float>(5 - std::ssize(meal_.cost.things)) * 30 + 32;
	for(const auto& [charm, count] : meal_.cost.things)
	{
		put({
			{.view = create<CommonIcon>({.drawSize = 32, .iconType = CommonIcon::PremiumOrb + charm.id}),
				.centre = {x, y - 35}},
			{.text = "x" + std::to_string(count), .font = fonts::styled, .fontScale = 0.5f, .centre = {x + 26, y - 25}},
			{.text = "(残" + std::to_string(charm.held()) + ")",
				.font = fonts::styled,
				.fontScale = 0.4f,
				.centre = {x + 26, y - 38}},
		});
		x += 60;
	}
}

void YoikuFoodConfirmView::addPowers(float y)
{
	constexpr Size button = {106, 40};
	constexpr int inRow = Meal::mostPowers;
	const int count = static_cast<int>(meal_.powers.size());
	put({
		{.picture = plate, .size = {280, 1}, .centre = {160, y + 15}, .opacity = 128},
		{.text = "戦闘効果", .font = fonts::styled, .fontScale = 0.6f, .centre = {160, y}},
		{.text = "(タップで残す効果を３つまで取捨選択）",
			.fontSize = 13,
			.centre = {160, y - 20},
			.colour = {255, 220, 255}},
	});
	int number = 0;
	for(const auto& [attribute, value] : meal_.powers)
	{
		// Three in a row, and the rest below; each row stands in the middle.
		const int row = number / inRow;
		const int before = number % inRow;
		// The number of other buttons in the same row. With five powers, three to a row, the first
		// row stands at 54, 160 and 266, and the second, where this is 1, at 107 and 213.
		const int beside = std::min(count - row * inRow, inRow) - 1;
		const Vec2 place = {160 + button.width * (static_cast<float>(before) - static_cast<float>(beside) / 2),
			y - 60 - button.height * static_cast<float>(row)};
		// The first powers of the meal, as many as may be kept, start out chosen. The number moves
		// on only here, after row and before have used it.
		const bool isChosen = number++ < inRow;
		if(isChosen)
			chosen_.insert(attribute);
		// The mark lies on the button, and the button changes it.
		const auto mark = makeChild({.picture = "Images/common/common_reten.png",
			.size = {24, 32},
			.centre = place + Vec2{42, 4},
			.colour = {255, 0, 0},
			.visible = isChosen});
		put({
			{.picture = "Images/window/red_frame_window_160_60.png",
				.size = button,
				.centre = place,
				.onPress = [this, attribute = attribute, mark = mark.get()] { onChangeEquipEft(attribute, *mark); },
				.pressedPicture = "Images/window/red_frame_window_160_60_on.png"},
			{.text = powerText(attribute, value, false), .font = fonts::styled, .fontScale = 0.45f, .centre = place},
		});
		add(mark);
	}
}

void YoikuFoodConfirmView::onChangeEquipEft(int attribute, Node& mark)
{
	// erase reports whether the power was chosen, so a press on a marked one ends here and is not
	// held up by the limit below.
	if(chosen_.erase(attribute))
		return mark.setVisible(false);
	if(chosen_.size() >= Meal::mostPowers)
		return CommonEffectCreator::createCE_CutInMessage(
			this, "最大３つまでです", ScreenPlaces::getDialogCenter(), 0, black, {255, 80, 80}, Node::ownZ);
	chosen_.insert(attribute);
	mark.setVisible(true);
}

void YoikuFoodConfirmView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<YoikuFoodConfirmView> events[] = {
		{CommonFooterButtons2::pressed, &YoikuFoodConfirmView::onFooter}};
	hear(*this, events, event, data);
}

void YoikuFoodConfirmView::onFooter(std::string_view key)
{
	if(key == "exec")
		onFix();
	else
		close(closed);
}

void YoikuFoodConfirmView::warn(std::string_view text)
{
	// One flag serves both warnings: the dialog warns once at most, and the next exec goes
	// through.
	isWarned_ = true;
	SimpleDialogCalc::createSimpleDialogWithText(this, this, text, 16, 140, Node::ownZ);
}

void YoikuFoodConfirmView::onFix()
{
	if(meal_.isTooRich && !isWarned_)
		return warn(
			"※注意\n\n胃Lvが足りない霊食が含まれています。\nこのまま実行すると\n経験値だけ取得する事となります。");
	if(chosen_.empty() && !isWarned_)
		return warn("※注意\n\n戦闘効果が選択されていません。\nこのまま実行すると\n経験値だけ取得する事となります。");
	std::map<int, int> powers;
	// chosen_ holds only keys of meal_.powers, so the lookup finds each value and adds no new
	// entry.
	for(const int attribute : chosen_)
		powers[attribute] = meal_.powers[attribute];
	meal_.serve(powers);
	tell(agreed);
	close(closed);
}
