/*
 * Shows a story's title card: the characters' names, the kind of tale with its reading, and a line
 * about it. Everything is put in place by init, invisible at first, and appears by its own delay:
 * petals and names first, the title at 1.5 seconds, the line at 2.4. After 4 seconds the card
 * turns black, and it tells that it has finished but stays.
 */
#include "CharaStoryJingleView.h"

#include "CharaManager.h"
#include "GameViewUtil.h"
#include "SakuraBgHView.h"
#include "ScreenPlaces.h"
#include "VantoUtil.h"

#include <array>
#include <cmath>

namespace {
struct Title
{
	std::string name;
	std::string reading;
	// What follows the names.
	std::string about;
};

Title titleOf(const CharaStoryJingleView::Options& options)
{
	static const std::array<Title, 6> heian = {
		{{"亡語", "ナキガタリ", "が死してから\n蘇るまでのお話"}, {"暮語", "クラシガタリ", "との\n平安暮らしのお話"},
			{"密語壱", "ミツガタリ", "の\n平安における\n密着２４時のお話"},
			{"密語弐", "ミツガタリ", "の\n平安における\n密着２４時のお話"},
			{"働語壱", "ハタラキガタリ", "の\n平安における\n労働のお話"},
			{"働語弐", "ハタラキガタリ", "の\n平安における\n労働のお話"}}};
	const int index = options.storyIdx;
	// An index outside the six gives an empty title, and the line about it then stays empty too.
	if(options.isHeian)
		return index >= 0 && index < std::ssize(heian) ? heian[static_cast<size_t>(index)] : Title();
	// Story 0 is the one before the shrine; the later ones carry their number, so 2 ends in "その2".
	// The particle in front joins the text to the names.
	return {"絆語" + VantoUtil::convertNumberToKanji(index, true), "キズナガタリ",
		index ? "との\n日常のお話 その" + std::to_string(index) : "が\n紫春神社に来る前のお話"};
}
}

bool CharaStoryJingleView::init(const Options& options)
{
	const Title title = titleOf(options);
	const std::vector<std::string> names = CharaManager::getCharaNames(options.charaIds);
	// Whole numbers keep the texts off fractions of a unit: a top of 568 gives a low of 142.
	const float top = std::trunc(ScreenPlaces::getScreenTop());
	const float low = std::trunc(top / 4);
	const auto appears = [this](const Child& child, float delay, float seconds) {
		Node* node = put(child);
		node->setOpacity(0);
		fadeIn(node, {.seconds = seconds, .delay = delay});
	};
	appears({.view = GameViewUtil::createFadeMaskLayer(black)}, 0.5f, 0.7f);
	appears({.view = create<SakuraBgHView>({.speed = 0.1f})}, 0.1f, 1);
	// No petal passes behind small letters.
	appears({.picture = "Images/util/effect_white_rect.png", .size = {400, 80}, .centre = {200, low}, .colour = black},
		2.4f, 0.2f);
	// Two names are joined by "と" and followed by the story's text, so they read as one phrase.
	appears({.text = title.about.empty() ? "" : VantoUtil::joinArray(names, "と") + title.about,
				.fontSize = 17,
				.origin = {130, low},
				.anchor = {0, 0.5f}},
		2.4f, 0.2f);
	addVertical(title.name, {50, low}, 2.5f, 1.5f, true);
	addVertical(title.reading, {100, low}, 0.5f, 1.5f, false);
	// Names run from right to left, as vertical Japanese does. The second stands at 185, and since
	// a column is 80 wide, the two touch without overlapping.
	for(float x = 265; const std::string& name : names)
	{
		addVertical(name, {x, top - 40 - low}, 2.5f, 0.5f, true);
		x -= 80;
	}
	after(4, [this] { veil(black, 255, {.seconds = 0.3f}); });
	// The veil needs 0.3 seconds from 4 on, so the screen is already black when the listener hears
	// of it.
	after(4.5f, [this] { close({.tell = Tell::AndStay}, finished); });
	return true;
}

void CharaStoryJingleView::addVertical(std::string_view text, Vec2 place, float scale, float delay, bool hasColumn)
{
	// The column goes in before the text, so that it lies behind it, and both fade in together.
	if(hasColumn)
	{
		Node* column = put({.picture = "Images/util/effect_white_rect.png",
			.size = {80, 200},
			.centre = place,
			.colour = black,
			.opacity = 0});
		fadeIn(column, {.seconds = 0.3f, .delay = delay});
	}
	fadeIn(put({.text = VantoUtil::createVerticalJPString(text),
			   .font = fonts::styled,
			   .fontScale = scale,
			   .align = Align::Centre,
			   .centre = place,
			   .opacity = 0}),
		{.seconds = 0.3f, .delay = delay});
}
