/*
 * Draws the mascot from its sprite sheet, with a tilted text on its plate. init() chooses the
 * first text, and reDrawMsg() later exchanges it through the label's tag, so it needs init() to
 * have run.
 */
#include "EvilSuzuView.h"

#include "Lesson.h"
#include "Random.h"
#include "ViewHelper.h"

#include <array>

namespace {
constexpr int wordTag = 1;

struct SUZU_WORD
{
	float fontSize = 12;
	std::string_view text;
};

constexpr std::array words = {
	SUZU_WORD{12, "ガチャ＆課金\n撲滅委員会"},
	SUZU_WORD{12, "今なら\nもらえる？\nうるせぇよ"},
	SUZU_WORD{12, "その課金\n本当に必要？"},
	SUZU_WORD{14, "リセマラ？\n時間のムダ"},
	SUZU_WORD{12, "10連ガチャ?\nうるせぇよ"},
	SUZU_WORD{10, "求む！！\nソシャゲのCM\n写らぬテレビ"},
	SUZU_WORD{12, "Sレア？\n結局金だろ？"},
};
}

bool EvilSuzuView::init()
{
	hold("Images/characters/evil_suzu.plist");
	ViewHelper::setContentSize(this, 135, 160);
	// The first word greets new players.
	const bool isNewPlayer = !isTaught(Lesson::Home);
	// The remainder keeps the index within the table: with seven words, 16 gives 2. The greeting
	// at 0 can also be drawn for players who aren't new.
	const SUZU_WORD& word = words[isNewPlayer ? 0 : static_cast<size_t>(Random::next()) % words.size()];
	put({
		{.frame = "evil_suzu_zabu.png", .size = {90, 30}, .centre = {73.5f, 10}},
		{.frame = "evil_suzu_normal.png", .size = {135, 160}, .centre = {67.5f, 80}},
		{.frame = "evil_suzu_plate.png", .size = {80, 90}, .centre = {27.5f, 62}},
		{.text = word.text,
			.fontSize = word.fontSize,
			.align = Align::Centre,
			.centre = {27.5f, 77},
			.colour = {30, 30, 30},
			.rotation = -10,
			.tag = wordTag,
			.z = 0},
		{.frame = "evil_suzu_plate_filter.png", .size = {80, 90}, .centre = {27.5f, 62}, .opacity = 200},
	});
	return true;
}

void EvilSuzuView::reDrawMsg(std::string_view text)
{
	// The font size stays that of the word init() chose, and line breaks must be in the text.
	child<Label>(wordTag)->setText(text);
}
