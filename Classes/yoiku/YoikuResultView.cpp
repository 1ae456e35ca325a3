/*
 * Builds the page shown after a meal and leads it through its stages. The init method lists the
 * foods that got points, then the powers, each a little later than the one before, and already
 * makes the experience view that waits behind them. Once touches are allowed, the first one fades
 * the list and lets that view appear. Its event brings on the level view or goes straight to the
 * end, and either way the page closes itself with its closed event.
 */
#include "YoikuResultView.h"

#include "CharaManager.h"
#include "CommonTapButton.h"
#include "FoodItemIcon.h"
#include "GameViewUtil.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "StomachGrowth.h"
#include "ViewHelper.h"
#include "YoikuExpObtainView.h"
#include "YoikuLvUpView.h"
#include "YoikuManager.h"

#include <array>
#include <cmath>
#include <cstdio>

namespace {
constexpr float dishHeight = 115;
constexpr float betweenDishes = 0.5f;
// Beside the powers, which may be three long lines.
constexpr Vec2 tapPlace = {265, 110};
}

bool YoikuResultView::init(const Options& options)
{
	charaId_ = options.charaId;
	add(GameViewUtil::createFadeMaskLayer(black, 230));
	float y = std::trunc(ScreenPlaces::middle()) + 220;
	rows_ = add(ViewHelper::createBaseLayer());
	rows_->put({.text = "霊食結果", .font = fonts::styled, .origin = {30, y}});
	y -= 50;
	float delay = 0.3f;
	// A food with 0 points takes neither a row nor time. With two foods that count, the dishes
	// come at 0.3 and 0.8 seconds, the powers at 1.8, and touches are taken from 2.8 on.
	for(const auto& [foodId, points] : options.foodPoints)
		if(points)
		{
			drawDish(foodId, points, y, delay);
			y -= dishHeight;
			delay += betweenDishes;
		}
	drawPowers(options.obtainAttr, y + 10, delay + betweenDishes);
	tapMark_ = put<CommonTapButton>({.view = create<CommonTapButton>(2), .centre = tapPlace, .opacity = 0});
	tapMark_->pulseScale = 2.5f;
	after(delay + betweenDishes + 1, [this] {
		tapMark_->appearAt(tapPlace);
		isTouchReady_ = true;
	});
	// Made as the page opens and not at the touch, so that the experience is given even if nobody
	// ever touches.
	exp_ = add(create<YoikuExpObtainView>({.charaId = charaId_, .foodPoints = options.foodPoints}, this));
	appear();
	return true;
}

void YoikuResultView::drawDish(int foodId, int points, float y, float delay)
{
	// At exactly 100 points no picture is drawn; 99 gets the bad one and 101 the good one.
	constexpr int neither = 100;
	const int liking = YoikuManager::convertFoodResultPointType(points);
	const auto icon = create<FoodItemIcon>(40);
	icon->reDrawIcon(foodId);
	rows_->reveal({.view = icon, .centre = {40, y}}, {.delay = delay});
	rows_->reveal({.text = YoikuManager::getFoodInfo(foodId).foodName,
					  .font = fonts::styled,
					  .fontScale = 0.8f,
					  .origin = {80, y - 5},
					  .anchor = {0, 0.5f}},
		{.delay = delay});
	const auto row = [&](float below, std::string_view title, const std::string& value) {
		rows_->reveal({.text = title, .fontSize = 15, .origin = {50, y - below}}, {.delay = delay});
		rows_->reveal({.text = value, .fontSize = 15, .origin = {150, y - below}}, {.delay = delay});
	};
	row(35, "食の相性", YoikuManager::getFoodResultPointTypeName(liking));
	// An experience of 120 at a rate of 1.5 reads 120(1.5倍); snprintf would cut off what does not
	// fit into the 32 bytes.
	std::array<char, 32> experience = {};
	std::snprintf(experience.data(), experience.size(), "%d(%.1f倍)", StomachGrowth::experienceOf(foodId, points),
		YoikuManager::convertFoodResultExpCoef(liking));
	row(60, "胃経験値", experience.data());
	if(points != neither)
		rows_->reveal({.picture = points < neither ? "Images/yoiku/food_eft_result_bad.png"
												   : "Images/yoiku/food_eft_result_good.png",
						  .size = {25, 25},
						  .origin = {115, y - 30}},
			{.delay = delay + 0.1f});
	Node* line = rows_->put(
		{.picture = "Images/util/simple_white_poly.png", .size = {280, 1}, .centre = {160, y - 85}, .opacity = 0});
	fadeTo(line, 128, {.delay = delay + 0.25f});
}

void YoikuResultView::drawPowers(const std::map<int, int>& powers, float y, float delay)
{
	std::string lines;
	// The line break goes before each bullet but the first, so the text neither begins nor ends
	// with an empty line.
	for(const auto& [attribute, value] : powers)
		lines += (lines.empty() ? "・" : "\n・") +
				 YoikuManager::sharedManager().createFoodAttrDesc(attribute, value, false, false);
	rows_->reveal({.text = "発動した戦闘効果", .font = fonts::styled, .origin = {30, y}}, {.delay = delay});
	rows_->reveal(
		{.text = lines.empty() ? "なし" : lines, .fontSize = 15, .origin = {60, y - 45}}, {.delay = delay + 0.2f});
}

void YoikuResultView::onTouchEnded(const Touch&)
{
	// The exchange closes the gate in the same breath: touches before the list is complete are
	// ignored, and a second one cannot start the experience view again.
	if(!std::exchange(isTouchReady_, false))
		return;
	tapMark_->stopAnim();
	fadeOut(rows_);
	SoundProManager::sharedManager().playSituationVoice(charaId_, CharaManager::Gained);
	exp_->execAppear();
}

void YoikuResultView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<YoikuResultView> events[] = {
		{YoikuExpObtainView::finished, &YoikuResultView::onExpShown},
		{YoikuLvUpView::finished, &YoikuResultView::onLevelShown},
	};
	hear(*this, events, event, data);
}

void YoikuResultView::onExpShown(bool isLevelUp)
{
	// Without a new level there is no view to wait for, so the end is called directly; otherwise
	// the level view's own event brings it.
	if(isLevelUp)
		add(create<YoikuLvUpView>({.charaId = charaId_}, this))->onStart();
	else
		onLevelShown();
}

void YoikuResultView::onLevelShown()
{
	after(0.5f, [this] { close(closed); });
}
