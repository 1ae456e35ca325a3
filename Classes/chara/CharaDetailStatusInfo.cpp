/*
 * Draws the strip at the right edge with a companion's name and state, in two kinds that share
 * size, ink and place. The first is drawn once, from the companion's draw record and a status
 * view. The second keeps two labels whose text reDrawInfo() takes from the current HarunoPower, so
 * that it can be refreshed without building the strip anew.
 */
#include "CharaDetailStatusInfo.h"

#include "CharaManager.h"
#include "CharaStatusView.h"
#include "HarunoPower.h"
#include "ScreenPlaces.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <algorithm>
#include <array>

namespace {
constexpr Size size = {270, 65};
constexpr float half = size.height / 2;
constexpr Colour ink = {70, 70, 70};

// At the right edge.
void place(AlphaLayer* panel)
{
	ViewHelper::setContentSize(panel, size.width, size.height);
	panel->setAnchor({1, 0});
	ViewHelper::setOrigin(panel, 326, CharaDetailStatusInfo::lowerEdge(), true);
}
}

// In a low window it is higher, so that it leaves the head free.
float CharaDetailStatusInfo::lowerEdge()
{
	const float top = ScreenPlaces::getScreenTop();
	// With the screen's top at 480 this gives 480 - 30 - 65 = 385, with 568 it gives 568 - 60 - 65
	// = 443.
	return top - (top < 520 ? 30 : 60) - size.height;
}

bool CharaDetailStatusInfo::init(const Options& options)
{
	// Indexed by the number of letters: two get 0.73, three get 0.57, and four or more share the
	// last entry.
	constexpr std::array<float, 5> nameScales = {0, 0.77f, 0.73f, 0.57f, 0.5f};
	constexpr int readsAsWritten = 4;
	place(this);
	const auto status = create<CharaStatusView>({.drawType = CharaStatusView::WithoutFace});
	status->reDraw(options.charaId);
	put({.view = status, .origin = {-10, size.height}});

	const CHARA_MASTER_DRAW_INFO& who = CharaManager::getCharaDrawInfo(options.charaId);
	const auto length = static_cast<size_t>(VantoUtil::getUTF8Strlen(who.charaName));
	// Without a reading below it, the name sits at 26 instead of 32.5.
	const bool hasReading = options.charaId != readsAsWritten;
	put({.text = who.charaName,
		.font = fonts::styled,
		.fontScale = nameScales[std::min(length, nameScales.size() - 1)],
		.centre = {35, hasReading ? half : 0.4f * size.height},
		.colour = ink});
	if(hasReading)
		put({.text = who.charaKana,
			.font = fonts::styled,
			.fontScale = length > 3 ? 0.3f : 0.35f,
			.centre = {35, half - 20},
			.colour = ink});
	return true;
}

bool CharaDetailStatusInfo_Haruno::init()
{
	place(this);
	const auto write = [this](std::string_view text, float scale, Vec2 centre) {
		put({.text = text, .font = fonts::styled, .fontScale = scale, .centre = centre, .colour = ink});
	};
	put({
		{.picture = "Images/window/makimono_frame_320_90.png", .size = size, .origin = {0, size.height}},
		{.picture = "Images/window/makimono_title_320_90.png", .size = {20, 74}, .centre = {10, half}},
	});
	write("春乃", 1, {60, half + 5});
	write("はるの", 0.4f, {60, half - 16});
	level_ = put<Label>(
		{.text = " ", .font = fonts::styled, .fontScale = 0.65f, .origin = {100, size.height - 14}, .colour = ink});
	price_ = put<Label>(
		{.text = " ", .font = fonts::styled, .fontScale = 0.6f, .origin = {100, size.height - 37}, .colour = ink});
	// Both labels must exist by now, as reDrawInfo() writes to them unasked.
	reDrawInfo();
	return true;
}

void CharaDetailStatusInfo_Haruno::reDrawInfo()
{
	const HarunoPower power = HarunoPower::current();
	// At the highest level nothing is left to buy, so the maximum is left out and the price
	// becomes dashes.
	const bool isHighest = power.level == HarunoPower::highest;
	level_->setText(
		"霊力Lv" + std::to_string(power.level) + (isHighest ? "" : " (最大" + std::to_string(power.mostForNow) + ")"));
	price_->setText(
		"次のLvまで" + (isHighest ? "-- --" : VantoUtil::createCommaSepartedNumberString(power.cost.money)));
}
