/*
 * Shows all teams with their levels in a dialog, coloured by what is learnt and what works in the
 * given party. init derives the places of frame, list, legend and footer from one middle height,
 * so they move together. The party is only read; the back button arrives in eventFromView and
 * closes the view.
 */
#include "CharaDeckCheeringComfirm.h"

#include "CharaManager.h"
#include "CommonFooterBar.h"
#include "GameViewUtil.h"
#include "ScreenPlaces.h"
#include "TagTeamManager.h"
#include "VantoUtil.h"

#include <algorithm>

namespace {
constexpr Colour notLearnt = {80, 80, 80};
constexpr Colour works = {255, 128, 128};
}

bool CharaDeckCheeringComfirm::init(const Options& options)
{
	constexpr std::string_view plain = "Images/util/simple_white_poly.png";
	constexpr int height = 410;
	// In a low window, too, the footer stands whole below the list.
	const int middle = std::max(static_cast<int>(ScreenPlaces::getDialogCenter()), 253);
	// With the least middle, 253, the frame reaches from 48 to 458.
	const int top = middle + height / 2;
	const int bottom = middle - height / 2;
	add(GameViewUtil::createFadeMaskLayer(black, 200));
	put({.picture = plain, .size = {320, height}, .centre = {160, middle}, .colour = black});
	addTeams(options.party, static_cast<float>(top));
	put({
		{.picture = "Images/window/simple_dialog_line_title_left.png", .size = {320, 24}, .origin = {0, top + 12}},
		{.text = "茶会連携一覧", .font = fonts::styled, .fontScale = 0.35f, .centre = {30, top - 1}, .opacity = 200},
		{.picture = plain, .size = {280, 1}, .centre = {160, bottom + 58}, .opacity = 200},
	});
	addLegend(options.party, static_cast<float>(bottom));
	put({.view = create<CommonFooterButton1>({.buttons = {"back"}, .disableBg = true}, this),
		.origin = {0, middle - 172}});
	appear();
	return true;
}

void CharaDeckCheeringComfirm::addTeams(const Party& party, float top)
{
	// Teams count from 1 and fill a column downwards: team 22 ends the first, 315 below its top
	// row, and team 23 begins the second at x = 113. Three columns hold 66, as many pairs as
	// twelve can form.
	constexpr int rows = 22;
	constexpr float columnWidth = 108;
	constexpr float rowHeight = 15;
	const std::vector<int> together = TagTeamManager::calcTagTeamIdsFromCharaIds(party.members());
	for(int team = 1; team <= TagTeamManager::teamCount; ++team)
	{
		const int level = TagTeamManager::getTagTeamLv(team);
		// The search gives a position, so 0 is a hit too and only a negative result means absent.
		const bool isTogether = VantoUtil::findVectorInt(team, together) >= 0;
		// Level 0 is asked first: a pair that is in the party but not yet learnt stays grey, not
		// red.
		put({.text = TagTeamManager::getTagCharaNamesFromTeamId(team, "と") + " Lv" + std::to_string(level),
			.font = fonts::styled,
			.fontScale = 0.5f,
			.origin = {5 + columnWidth * static_cast<float>((team - 1) / rows),
				top - 14 - rowHeight * static_cast<float>((team - 1) % rows)},
			.colour = level == 0   ? notLearnt
					  : isTogether ? works
								   : white});
	}
}

void CharaDeckCheeringComfirm::addLegend(const Party& party, float bottom)
{
	const std::string names = VantoUtil::joinArray(CharaManager::getCharaNames(party.members()), "、");
	struct Line
	{
		std::string text;
		Colour colour;
		Vec2 dot;
		// Kept apart from the dot's height, because the third text has two lines: its middle lies
		// at 23, while the dot stands at 28 beside the first line.
		float textY = 0;
	};
	const Line lines[] = {
		{"灰色＝連携無し", {128, 128, 128}, {30, bottom + 47}, bottom + 48},
		{"白色＝連携習得済み", white, {152, bottom + 47}, bottom + 48},
		{"赤色＝現在のデッキで有効な連携\n　（" + names + "）", works, {30, bottom + 28}, bottom + 23},
	};
	for(const Line& line : lines)
		put({
			{.picture = "Images/util/simple_circle_poly.png",
				.size = {12, 12},
				.centre = line.dot,
				.colour = line.colour},
			{.text = line.text, .fontSize = 12, .origin = {line.dot.x + 8, line.textY}, .anchor = {0, 0.5f}},
		});
}

void CharaDeckCheeringComfirm::eventFromView(std::string_view event, const Data&)
{
	// Which button it was need not be asked, as the footer was given just "back".
	if(event == CommonFooterButton1::pressed)
		close(closed);
}
