/*
 * Builds a panel at the screen's upper left with a character's name, stomach level, experience and
 * the food powers in force. init lays out the plate, the petals and three empty labels once, and
 * reDrawCurrentInfo fills the labels from what the managers hold at that moment. Nothing here
 * listens for changes, so whoever changes the record has to call reDrawCurrentInfo again.
 */
#include "YoikuCurrentAbilityView.h"

#include "CharaManager.h"
#include "CreationCalc.h"
#include "GameViewUtil.h"
#include "SakuraBgHView.h"
#include "StomachGrowth.h"
#include "VantoUtil.h"
#include "ViewHelper.h"
#include "YoikuManager.h"

#include <algorithm>

namespace {
constexpr float width = 165;
// So far does it reach beyond the screen's upper edge.
constexpr float beyond = 40;
constexpr std::string_view plate = "Images/common/common_gradation_image_no_edge.png";
}

bool YoikuCurrentAbilityView::init(const Options& options)
{
	charaId_ = options.charaId;
	const float top = ScreenPlaces::getScreenTop() + beyond;
	// Measured from the raised top, so the panel is 40 higher than what is seen of it. At a height
	// of 200 the texts gather around 118 instead of 100; from 236 on they use the true middle.
	const Size size = {width, top - CreationCalc::getCreationInstListHeight()};
	// On low screens the list of charms lies over the panel's lower part.
	const float middle = std::max(size.height / 2, 118.0f);
	ViewHelper::setContentSize(this, size.width, size.height);

	// The petals are clipped to the plate's picture and put after it, so they drift over the plate
	// and not outside it.
	const auto petals = GameViewUtil::createClipImage(plate, size);
	putInto(*petals, {.view = create<SakuraBgHView>({.speed = 0.2f}), .opacity = 100});
	put({
		{.picture = plate, .size = size, .origin = {0, size.height}, .colour = {100, 70, 140}, .opacity = 200},
		{.view = petals, .origin = {0, size.height}},
		{.text = "発動中の食効果", .font = fonts::styled, .fontScale = 0.3f, .centre = {80, middle}},
	});
	ViewHelper::fitIntoWidth(
		put({.text = CharaManager::getCharaNameFromId(charaId_), .font = fonts::styled, .centre = {40, middle + 30}}),
		70);
	level_ = put<Label>({.font = fonts::styled, .fontScale = 0.6f, .origin = {80, middle + 50}});
	experience_ = put<Label>({.font = fonts::styled, .fontScale = 0.4f, .origin = {80, middle + 30}});
	// Anchored at its upper edge, so further powers make it grow downward and not into the
	// headline.
	powers_ = put<Label>({.font = fonts::styled, .fontScale = 0.45f, .origin = {80, middle - 8}, .anchor = {0.5f, 1}});
	ViewHelper::setOrigin(this, 0, top);
	// Has to come after the three labels are made, since it writes into them.
	reDrawCurrentInfo();
	return true;
}

void YoikuCurrentAbilityView::reDrawCurrentInfo()
{
	YoikuManager& raising = YoikuManager::sharedManager();
	const CHARA_MASTER_YOIKU_INFO& record = raising.getCharaYoikuInfo(charaId_);
	level_->setText("胃Lv " + std::to_string(record.yiLevel));
	// At the highest level there is no next one to ask the experience for, so a fixed text takes
	// the place of the two numbers.
	experience_->setText(
		record.yiLevel < StomachGrowth::highestLevel
			? "Exp \n　" + std::to_string(record.yiExp) + "/" + std::to_string(raising.getLvUpExp(record.yiLevel))
			: "Exp \n　最大Lvです");
	std::vector<std::string> powers;
	for(const auto& [attribute, value] : CharaManager::sharedManager().getCharaFoodPowerInfo(charaId_))
		powers.push_back(raising.createFoodAttrDesc(attribute, value, false, false));
	// One line for each power; with none, a word still stands under the headline.
	powers_->setText(powers.empty() ? "なし" : VantoUtil::joinArray(powers, "\n"));
}
