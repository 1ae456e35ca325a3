/*
 * Looks up how a jewel button is labelled, coloured, voiced and spaced by its short key. Each row
 * of the table points to one of several shared sets of letter tweaks, since words of like length
 * and shape can use the same set. The lookup copies the row into a JEWEL_BUTTON_INFO and turns the
 * set into two maps that hold only the letters that differ from the normal layout.
 */
#include "JewelButtonLabels.h"

#include <array>

namespace {
// Both values start at zero, which stands for no change, so a set needs to spell out only what
// differs.
struct LetterTweak
{
	Vec2 shift;
	Vec2 growth;
};

// So that each word sits well on the jewel: the letters of a set from the first one on.
using Tweaks = std::array<LetterTweak, 4>;

// The first letter moves left by a tenth, the second right by 0.08 and along y by 0.05; neither
// changes in scale. The two unused places stay zero.
constexpr Tweaks tweaks1 = {{{{-0.1f, 0}}, {{0.08f, 0.05f}}}};
// Only the first letter is moved.
constexpr Tweaks tweaks2 = {{{{-0.025f, 0}}}};
// For words that need no tweak. Rows point here rather than hold null, because the lookup
// dereferences the pointer unchecked.
constexpr Tweaks tweaks3 = {};
// For three letters: the first grows most, by 0.128, the second by 0.048, and the third is only
// moved.
constexpr Tweaks tweaks4 = {{{{0, -0.02f}, {0.128f, 0.128f}}, {{-0.16f, -0.05f}, {0.048f, 0.048f}}, {{0.1f, 0.05f}}}};
// For four letters: shifts from -0.25 to 0.29 spread them over the width, and the differing
// heights keep neighbours apart.
constexpr Tweaks tweaks5 = {{{{-0.25f, -0.04f}, {0.016f, 0.016f}}, {{0.025f, 0.18f}, {0.0128f, 0.0128f}},
	{{0.02f, -0.12f}, {0.016f, 0.016f}}, {{0.29f, 0.07f}, {0.016f, 0.016f}}}};
// Negative growth makes a letter smaller.
constexpr Tweaks tweaks6 = {{{{-0.08f, 0.02f}, {-0.048f, -0.048f}}, {{0.08f, 0.04f}, {-0.048f, -0.048f}}}};
// Close to tweaks4, but the second letter sits lower and the third grows as well.
constexpr Tweaks tweaks7 = {
	{{{0, -0.04f}, {0.128f, 0.128f}}, {{-0.16f, -0.13f}, {0.048f, 0.048f}}, {{0.13f, 0.05f}, {0.048f, 0.048f}}}};
// Used for a label of a single letter, so only the first entry is filled.
constexpr Tweaks tweaks9 = {{{{0, 0.03f}, {0.002f, 0.002f}}}};
constexpr Tweaks tweaks10 = {
	{{{-0.13f, -0.04f}, {0.0108f, 0.0108f}}, {{0.12f, 0.12f}, {0.0024f, 0.0024f}}, {{0, 0.06f}, {0.075f, 0.075f}}}};
constexpr Tweaks tweaks11 = {{{{-0.15f, -0.05f}, {-0.15f, -0.15f}}, {{0.15f, 0.25f}, {-0.15f, -0.15f}}}};
// The shifts of tweaks1, with both letters made smaller by 0.06.
constexpr Tweaks tweaks12 = {{{{-0.1f, 0}, {-0.06f, -0.06f}}, {{0.08f, 0.05f}, {-0.06f, -0.06f}}}};
constexpr Tweaks tweaks13 = {
	{{{-0.1f, -0.03f}, {-0.06f, -0.06f}}, {{-0.1f, 0}, {-0.06f, -0.06f}}, {{-0.1f, 0.03f}, {-0.06f, -0.06f}}}};
constexpr Tweaks tweaks14 = {{{{-0.14f, -0.01f}, {-0.15f, -0.15f}}, {{-0.14f, 0.02f}, {-0.15f, -0.15f}}}};
// A variant of tweaks5 that sets the last letter farther out, at 0.35 instead of 0.29.
constexpr Tweaks tweaks15 = {{{{-0.25f, -0.04f}, {0.016f, 0.016f}}, {{0.025f, 0.22f}, {0.0128f, 0.0128f}},
	{{0.08f, -0.06f}, {0.016f, 0.016f}}, {{0.35f, 0.15f}, {0.016f, 0.016f}}}};

// The tweaks are shared, so changing a set moves the letters of all rows that point to it. The
// right set depends on how many letters the label has.
struct Row
{
	std::string_view key;
	std::string_view label;
	int colour = 0;
	int sound = 0;
	const Tweaks* tweaks = nullptr;
};

using enum JEWEL_BUTTON_INFO::Colour;
// The array takes its size from the rows, so a new one needs no count. Keys should be unique, as
// the first match wins. Colour doesn't decide the sound: the red "quit" has sound 2, the red
// "leave" has 1.
constexpr std::array table = {
	Row{"back", "戻る", Black, 2, &tweaks1},
	Row{"redback", "戻る", Red, 2, &tweaks1},
	Row{"quit", "中止", Red, 2, &tweaks1},
	Row{"select", "選択", Green, 1, &tweaks2},
	Row{"exec", "実行", Green, 1, &tweaks2},
	Row{"chakasu", "茶粕", LightBlue, 1, &tweaks2},
	Row{"food", "食す", Green, 1, &tweaks2},
	Row{"gctype", "茶式", LightBlue, 1, &tweaks2},
	Row{"confirm", "確認", Green, 1, &tweaks3},
	Row{"gofup", "護符", LightBlue, 1, &tweaks3},
	Row{"gofuall", "全補充", Green, 1, &tweaks4},
	Row{"digit", "桁変更", LightBlue, 1, &tweaks4},
	Row{"chkt", "応援言魂", LightBlue, 1, &tweaks5},
	Row{"switch", "表示切替", Purple, 1, &tweaks5},
	Row{"chcombo", "連携確認", Blue, 1, &tweaks5},
	Row{"conftag", "連携確認", Purple, 1, &tweaks5},
	Row{"revoice", "再声", Purple, 1, &tweaks3},
	Row{"imemory", "回想", Green, 1, &tweaks3},
	Row{"foodlv", "食力", Purple, 1, &tweaks3},
	Row{"agree", "了承", Green, 1, &tweaks1},
	Row{"detail", "詳細", Blue, 1, &tweaks6},
	Row{"deck", "編成", Blue, 1, &tweaks3},
	Row{"chap", "章選択", Green, 1, &tweaks4},
	Row{"kt", "言魂", Blue, 1, &tweaks1},
	Row{"equip", "装着", Pink, 1, &tweaks1},
	Row{"read", "閲覧", Green, 1, &tweaks1},
	Row{"readp", "閲覧", Purple, 1, &tweaks1},
	Row{"hint", "語リ声", LightBlue, 1, &tweaks7},
	Row{"retry", "再試行", Green, 1, &tweaks7},
	Row{"close", "閉じる", Black, 2, &tweaks7},
	Row{"learn", "習得", Green, 1, &tweaks1},
	Row{"continue", "再開", Pink, 1, &tweaks1},
	Row{"zenpen", "前編", LightBlue, 1, &tweaks1},
	Row{"tyuhen", "中編", LightBlue, 1, &tweaks1},
	Row{"kouhen", "後編", LightBlue, 1, &tweaks1},
	Row{"leave", "中断", Red, 1, &tweaks1},
	Row{"memo", "覚書", Blue, 1, &tweaks1},
	Row{"i_item", "持物", Pink, 1, &tweaks1},
	// Four letters: in the places of a shorter word they would cover each other.
	Row{"i_mtg", "ゾルム語", LightBlue, 1, &tweaks5},
	Row{"i_memory", "回想", Green, 1, &tweaks1},
	Row{"loseback", "撤退", Red, 1, &tweaks1},
	Row{"i_confi", "設定", Blue, 1, &tweaks1},
	Row{"btreborn", "復活術", Green, 1, &tweaks7},
	Row{"sozaiget", "鬼具補充", Purple, 1, &tweaks5},
	Row{"fc_water", "水場", Green, 1, &tweaks1},
	Row{"fc_fire", "炊事場", Green, 1, &tweaks7},
	Row{"fc_earth", "畑", Green, 1, &tweaks9},
	Row{"fc_trap", "罠場", Green, 1, &tweaks1},
	Row{"fc_wood", "霊樹", Green, 1, &tweaks1},
	Row{"ad_movie", "霊力加速", Purple, 1, &tweaks5},
	Row{"nijip", "虹ノ珠", Purple, 1, &tweaks10},
	Row{"dailybonus", "報奨", LightBlue, 1, &tweaks11},
	Row{"chaki", "茶器", Purple, 1, &tweaks12},
	Row{"yoiku", "霊食", Purple, 1, &tweaks12},
	Row{"harupower", "霊力奉納", Purple, 1, &tweaks5},
	Row{"kaichiku", "改築", Green, 1, &tweaks12},
	Row{"rensei", "錬成陣", Green, 1, &tweaks13},
	Row{"change", "変更", Blue, 1, &tweaks12},
	Row{"reiro", "霊漏", Green, 1, &tweaks14},
	Row{"ritsuinst", "律の霊具", Green, 1, &tweaks5},
	Row{"ch_wl", "舞台変更", Purple, 1, &tweaks15},
	Row{"pt1", "其ノ壱", LightBlue, 1, &tweaks10},
	Row{"pt2", "其の弐", LightBlue, 1, &tweaks10},
	Row{"pt3", "其の参", LightBlue, 1, &tweaks7},
	Row{"pt4", "其の四", LightBlue, 1, &tweaks10},
};
}

JEWEL_BUTTON_INFO CommonJewelButtonCalc::convertButtonNameToJpString(std::string_view key)
{
	// For an unknown key this goes back with its defaults: no text, Blue and sound 1.
	JEWEL_BUTTON_INFO info;
	for(const Row& row : table)
		if(row.key == key)
		{
			info = {std::string(row.label), row.colour, row.sound, {}, {}};
			int letter = 0;
			for(const LetterTweak& tweak : *row.tweaks)
			{
				// Zeros are left out of the maps. "back" gives shifts for letters 0 and 1 and an
				// empty map of scales.
				if(tweak.shift != Vec2())
					info.letterPosTweaks[letter] = tweak.shift;
				if(tweak.growth != Vec2())
					info.letterScaleTweaks[letter] = tweak.growth;
				// Counts letters, not bytes, and also moves on past entries that add nothing.
				++letter;
			}
			break;
		}
	return info;
}
