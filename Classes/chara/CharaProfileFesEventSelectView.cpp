/*
 * Lists the festival stories that a companion has already had, and hands the path of the chosen
 * one to the owner. festivalsOf() filters the fixed table by companion and saved flag, init()
 * draws a row for each one left, and a row asks for consent before the view closes with
 * readSelected. The footer's back button closes it with the other event and no path.
 */
#include "CharaProfileFesEventSelectView.h"

#include "CharaManager.h"
#include "CommonFooterBar.h"
#include "FesEventManager.h"
#include "GameViewUtil.h"
#include "ScreenPlaces.h"
#include "SimpleDialogYesNoView.h"

#include <array>

namespace {
struct Festival
{
	std::string_view title;
	// The first ones are everybody's own, and their files end with who it is.
	std::string_view file;
	bool isOfAll = false;
};

// The place in this table, counted from 1, is the number under which the flag is asked for, so a
// new festival belongs at the end and the order must stay.
constexpr std::array<Festival, 5> festivals = {{
	{"ホワイトデーのエピソード", "gc_fes_vale_", true},
	{"真面目路線の頃のエピソード", "gc_fes_1an_", true},
	{"篠祭り・壱", "gc_fes_shino_goki"},
	{"篠祭り・弐", "gc_fes_shino_ongaeshi"},
	{"篠祭り・参", "gc_fes_shino_kenkou"},
}};

std::vector<Festival> festivalsOf(int charaId)
{
	std::vector<Festival> seen;
	for(int number = 1; number <= std::ssize(festivals); ++number)
	{
		const Festival& festival = festivals[static_cast<size_t>(number - 1)];
		if((festival.isOfAll || charaId == CharaManager::shino) &&
			FesEventManager::getFesCharaPowerUpFlag(charaId, number))
			seen.push_back(festival);
	}
	return seen;
}

std::string pathOf(const Festival& festival, int charaId)
{
	// A festival of one companion has its whole name in the table, as in
	// "gc_events/gc_fes_shino_goki.voevt"; the shared ones get the companion's prefix before the
	// ending.
	return "gc_events/" + std::string(festival.file) +
		   (festival.isOfAll ? CharaManager::getCharaPrefixFromId(charaId) : "") + ".voevt";
}
}

bool CharaProfileFesEventSelectView::init(const Options& options)
{
	constexpr float rowHeight = 55;
	const float top = ScreenPlaces::getScreenTop();
	const float middle = ScreenPlaces::getDialogCenter();
	const std::vector<Festival> seen = festivalsOf(options.charaId);
	put({
		{.view = GameViewUtil::createFadeMaskLayer({30, 0, 0})},
		{.picture = "Images/util/effect_white_line_down_empty.png",
			.size = {320, 60},
			.origin = {0, top},
			.colour = black},
		{.text = "閲覧済みの催事系エピソード", .font = fonts::styled, .fontScale = 0.6f, .centre = {160, top - 30}},
	});
	if(seen.empty())
		put({.text = "閲覧済みの催事系エピソードは\nまだありません。\n今後の復刻ガチャにご期待下さい。",
			.fontSize = 18,
			.align = Align::Centre,
			.centre = {160, middle}});
	// The rows are centred on the middle: three of them lie at +55, 0 and -55. The cast comes
	// before the subtraction, because an unsigned 0 - 1 would wrap when nothing has been seen.
	float y = middle + rowHeight * (static_cast<float>(seen.size()) - 1) / 2;
	for(const Festival& festival : seen)
	{
		// Captured by value, since the button is pressed long after the list of festivals is gone.
		const auto ask = [this, festival, path = pathOf(festival, options.charaId)] {
			add(create<SimpleDialogYesNoView>({.height = 120,
				.text = "「" + std::string(festival.title) + "」を\n閲覧しますか？",
				.bgOpacity = 128,
				.onAgreed = [this, path] { close(readSelected, path); }}));
		};
		put({
			{.picture = "Images/window/red_frame_window_320_50.png",
				.size = {280, 50},
				.centre = {160, y},
				.onPress = ask},
			{.text = festival.title, .fontSize = 18, .centre = {160, y}},
		});
		y -= rowHeight;
	}
	put({.view = create<CommonFooterButton1>({.buttons = {"back"}, .isSmall = true}, this)});
	appear();
	return true;
}

void CharaProfileFesEventSelectView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<CharaProfileFesEventSelectView> events[] = {
		{CommonFooterButton1::pressed, &CharaProfileFesEventSelectView::onBack}};
	hear(*this, events, event, data);
}
