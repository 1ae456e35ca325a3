/*
 * Packs the scripts for battles, hints, stages, talks and stories, and compares the bytes or the
 * complaints. Complaints come in a fixed order: what is wrong within the scripts first, files that
 * the package lacks last. Fractions such as seconds are stored in hundredths, and names are often
 * kept in lists ahead of the numbers that point to them.
 */
#include "ByteReader.h"
#include "ByteWriter.h"
#include "ContentFolder.h"

#include <gtest/gtest.h>

namespace {
using namespace packing;

TEST(Scripts, AttributeList)
{
	ContentFolder content;
	content.write("scripts/bt_eft/kt_attr_list.txt", "slash atk 14 120 1 150\nguard sup 2 200 28 30 area extra=5:-1\n");
	ASSERT_EQ(content.pack(), "");
	ByteWriter expected;
	expected.i32(2).area("slash").area("guard");
	// The word area sets the third number to 1. The extra 5:-1 shares one number: -1 * 256 + 5 =
	// -251.
	expected.i32s({1, 14, 0, 120, 1, 150, 0}).i32s({3, 2, 1, 200, 28, 30, -251});
	EXPECT_EQ(content.read("zul_data/bt_eft/kt_attr_list.voed"), expected.bytes());
}

TEST(Scripts, BattleEffects)
{
	ContentFolder content;
	content.write("scripts/bt_eft/bt_eft.txt", "slash par_lv1 seconds=1.5 x=12 colour=ff8000 speed=0.5\n"
											   "    hit 0.3 1 2\n    sound 0.25 7\n"
											   "slash2 par_lv1\n    hit 0 0\n");
	ASSERT_EQ(content.pack(), "");
	ByteWriter expected;
	expected.i32(2).area("slash").area("slash2").i32(1).area("par_lv1");
	// Both effects use par_lv1, so its name is stored once. After the colour come the hits and
	// then the sounds, with their counts in front.
	expected.i32s({1, 150, 0, 12, 0, 50, 100, 100, 0, 255, 128, 0, 1, 30, 1, 2, 1, 25, 7});
	// What the script leaves out gets a default: one second, full speed and white.
	expected.i32s({1, 100, 0, 0, 0, 100, 100, 100, 0, 255, 255, 255, 1, 0, 0, 0, 0});
	EXPECT_EQ(content.read("zul_data/bt_eft/bt_eft.voed"), expected.bytes());

	// The hit at 0.3 comes after the effect has ended at 0.2. The first 38 letters reach just past
	// the word expected, so the rest of the message may change.
	content.write("scripts/bt_eft/bt_eft.txt", "slash par_lv1 seconds=0.2\n    hit 0.3 1 2\n");
	EXPECT_EQ(content.pack().substr(0, 38), "scripts/bt_eft/bt_eft.txt:1: expected ");
}

TEST(Scripts, HintsCountLettersNotBytes)
{
	ContentFolder content;
	content.write("scripts/bin/mtg_hint.txt", "5 \"庭の[桜]と\\n[古い鈴]\"\n");
	ASSERT_EQ(content.pack(), "");
	ByteWriter expected;
	// The brackets are taken out before counting. 桜 is then letter 2 with length 1, and 古い鈴 starts
	// at 5 with length 3, as the line break counts as a letter.
	expected.i32(1).i32(5).i32(2).i32s({2, 1, 5, 3}).area("庭の桜と\n古い鈴");
	EXPECT_EQ(content.read("zul_data/bin/mtg_hint.nbin"), expected.bytes());
}

TEST(Scripts, StageGivesRulesAndMap)
{
	ContentFolder content;
	// Wave 3 needs this battle in the package, though its contents aren't read as a script here.
	content.write("files/zul_data/bt_conf/bt_3.vobt", "battle");
	content.write("scripts/qtmp/chap_1/gate/conf.txt", "map 640 900\ngoal 2\nmusic 5\nparty nagi mikoto\nitem 12 30\n"
													   "battle 7 boss\n    wave 3 1\n"
													   "trigger 2 1 join 40 once who=kosuke\n"
													   "area 1 10 20 empty next=2\narea 2 30 40 boss 7 next=0\n"
													   "plate 大門 5 6\n");
	ASSERT_EQ(content.pack(), "");
	ByteWriter rules;
	// The party is a set of bits, nagi 1 and mikoto 4, which make 5. The second group of numbers
	// holds defaults for what the script doesn't mention.
	rules.i32s({640, 900, 2, 5, 5, 0}).i32s({50, 30, 300, 200, 0, 0, 0, 0}).i32(0);
	rules.i32s({1, 12, 30}).i32s({1, 7, 1, 0, 1, 3, 1}).i32s({1, 2, 1, 5, 40, 0}).area("2");
	EXPECT_EQ(content.read("zul_data/qtmp/chap_1/gate/conf.voph"), rules.bytes());
	ByteWriter map;
	map.area("").area("").area("大門");
	// An area ends with the count of its ways on and their targets. The boss area keeps its battle
	// 7 after the kind 8, and the plate points to its name by number.
	map.i32s({2, 1, 10, 20, 0, 0, 0, 1, 2, 2, 30, 40, 8, 7, 0, 1, 0}).i32(0).i32s({1, 1, 5, 6});
	EXPECT_EQ(content.read("zul_data/qtmp/chap_1/gate/conf.vopa"), map.bytes());
}

TEST(Scripts, WhatIsSaidFitsItsWindow)
{
	ContentFolder content;
	// Eleven letters pass and twelve don't. The third speaker has short lines, but four of them.
	content.write("scripts/talk_data/quest/long.txt",
		"nagi \"一二三四五六七八九十一\"\nme \"一二三四五六七八九十一二\"\n"
		"kosuke \"一\\n二\\n三\\n四\"\n");
	// The first speech has 16 letters and a full stop, which passes because the stop isn't
	// counted. The next has 17 letters. PBG is refused because nobody speaks after it.
	content.write("scripts/event_data/main_events/ep_0/long.txt",
		"next ep_0/none\nnagi \"一二三四五六七八九十一二三四五六。\"\n- \"一二三四五六七八九十一二三四五六七\"\nPBG "
		"none\n");
	EXPECT_EQ(content.pack(),
		"scripts/event_data/main_events/ep_0/long.txt:3: expected at most 16 letters in a line: "
		"一二三四五六七八九十一二三四五六七\n"
		"scripts/event_data/main_events/ep_0/long.txt:4: expected somebody who speaks after the last commands\n"
		"scripts/talk_data/quest/long.txt:2: expected at most 11 letters in a line: 一二三四五六七八九十一二\n"
		"scripts/talk_data/quest/long.txt:3: expected at most 3 lines\n"
		"scripts/event_data/main_events/ep_0/long.txt:1: expected a file that is in the package, not "
		"zul_data/event_data/main_events/ep_0/none.voevt\n");
}

TEST(Scripts, NobodySpeaksBehindAFullCover)
{
	ContentFolder content;
	// Words without a speaker may stand on the black cover, a speaker or a question may not. The
	// red cover with 120 at its end isn't full, so the last question passes.
	content.write("scripts/event_data/main_events/ep_0/dark.txt",
		"FFI black 0\n- \"間\"\nnagi \"一\"\nask \"二\"\nFFO black 0\nnagi \"三\"\nFFI red 0 0 120\nask \"四\"\n");
	EXPECT_EQ(content.pack(),
		"scripts/event_data/main_events/ep_0/dark.txt:3: expected a speaker who can be seen: FFO before the first "
		"words\n"
		"scripts/event_data/main_events/ep_0/dark.txt:4: expected a question that can be seen: FFO before it\n");
}

// A picture turns about its middle, and a face may lie beside that.
TEST(Scripts, WhoTurnsRoundInAStoryStaysInPlace)
{
	ContentFolder content;
	content.write("scripts/event_data/main_events/ep_0/turn.txt",
		"enter ritsu 245\nFLP ritsu 1\nFLP ritsu 1\nritsu \"一\"\nask \"二\" \"三\"\n"
		"answer 1\nFLP ritsu 0\nritsu \"四\"\nanswer 2\nFLP ritsu 0\nritsu \"五\"\n");
	EXPECT_EQ(content.pack(), "");
	std::vector<int> steps;
	const std::string story = content.read("zul_data/event_data/main_events/ep_0/turn.voevt");
	// The script has no MAD itself; FLP adds it to keep the figure in place. Name and size take 8
	// bytes, and the step sideways is the fourth number after them.
	for(size_t at = story.find("MAD"); at != std::string::npos; at = story.find("MAD", at + 1))
	{
		ByteReader arguments(story.substr(at + 8, 20));
		arguments.skip(12);
		steps.push_back(arguments.i32());
	}
	// The second FLP to the same side adds nothing. Each answer starts from the state at the
	// question, so both turn back by 156, although the first has already done so in the script's
	// order.
	EXPECT_EQ(steps, (std::vector<int>{-156, 156, 156}));
}

TEST(Scripts, OnlyWhoHasEnteredMovesAtATeaTalk)
{
	ContentFolder content;
	// Sixteen letters are too many here, where a line holds 14. The last line has two faults, and
	// its missing picture is named after the other.
	content.write("scripts/kt_meeting/txt/tale.txt",
		"enter nagi 60 -30\nwalk kosuke 90 -30\nnagi \"一二三四五六七八九十一二三四五六\"\nput mi_koma 1 2 3 4\n");
	EXPECT_EQ(content.pack(),
		"scripts/kt_meeting/txt/tale.txt:2: expected somebody who has entered\n"
		"scripts/kt_meeting/txt/tale.txt:3: expected at most 14 letters in a line: 一二三四五六七八九十一二三四五六\n"
		"scripts/kt_meeting/txt/tale.txt:4: expected somebody who speaks after the last commands\n"
		"scripts/kt_meeting/txt/tale.txt:4: expected a file that is in the package, not "
		"Images/mtg_items/mi_koma.png\n");
}

// Whoever reads the page at once leaves the stage, and would never hear what follows.
TEST(Scripts, NothingFollowsABattleWithAPage)
{
	ContentFolder content;
	content.write("files/Images/enemy/a.png", "picture");
	content.write("scripts/enemy_data/enemy_kage.txt", "look kage\npower 90 22 8\ncard 1\npart a.png 0 0 1 1\n");
	// Pattern 1 gives nothing and pattern 2 gives the page, so a wave's second number decides
	// whether its battle ends the stage.
	content.write("scripts/bt_conf/bt_1.txt", "pattern\n    enemy kage 0 0\npattern\n    enemy kage 0 0\n    page 2\n");
	const auto stage = [](const std::string& name, const std::string& lines) {
		return std::pair("scripts/qtmp/chap_1/" + name + "/conf.txt",
			"map 640 900\ngoal 3\n" + lines +
				"area 1 1 1 empty next=2,4\narea 2 1 2 boss 7 next=3\narea 3 1 3 empty next=0\narea 4 1 4 empty "
				"next=0\n");
	};
	// Moment 1 of an area comes before its battle and moment 3 after it. A wave without a pattern
	// may draw the one with the page, and an enemy area without a number may draw battle 8, so
	// both count as giving it. Area 4 passes because no way leads there from the boss.
	const std::pair<std::string, std::string> stages[] = {
		stage("after", "battle 7 boss\n    wave 1 2\ntrigger 2 3 event 22\n"),
		stage("any", "battle 7 boss\n    wave 1\ntrigger 2 1 battle 21 battle=0\ntrigger 2 3 event 22\n"),
		stage("before", "battle 7 boss\n    wave 1 2\ntrigger 2 1 event 22\n"),
		stage("beside", "battle 7 boss\n    wave 1 2\ntrigger 4 1 event 22\n"),
		stage("drawn", "battle 7 boss\n    wave 1 1\nbattle 8\n    wave 1 2\ntrigger 3 1 event 22\n"
					   "area 5 1 5 enemy next=3\n"),
		stage("further", "battle 7 boss\n    wave 1 2\ntrigger 3 1 join 22 who=rin\n"),
		stage("other", "battle 7 boss\n    wave 1 1\ntrigger 2 3 event 22\n"),
	};
	for(const auto& [path, text] : stages)
		content.write(path, text);
	EXPECT_EQ(content.pack(),
		"scripts/qtmp/chap_1/after/conf.txt:5: expected nothing after a battle that gives a page of the diary\n"
		"scripts/qtmp/chap_1/any/conf.txt:6: expected nothing after a battle that gives a page of the diary\n"
		"scripts/qtmp/chap_1/drawn/conf.txt:7: expected nothing after a battle that gives a page of the diary\n"
		"scripts/qtmp/chap_1/further/conf.txt:5: expected nothing after a battle that gives a page of the diary\n");
}

TEST(Scripts, WhatIsNamedMustBeThere)
{
	ContentFolder content;
	content.write("scripts/qtmp/chap_1/gate/conf.txt", "map 640 900\ngoal 3\nbattle 7\n    wave 3\n"
													   "area 1 10 20 enemy 8 next=1 ground=river\nbridge 1 2\n"
													   "area 2 10 30 enemy-2 next=1\n");
	EXPECT_EQ(content.pack(),
		"scripts/qtmp/chap_1/gate/conf.txt:6: expected map, goal, party, music, helper, amounts, shown, item, battle, "
		"trigger, area, building or plate\n"
		"scripts/qtmp/chap_1/gate/conf.txt:2: expected an area of this stage, not 3\n"
		"scripts/qtmp/chap_1/gate/conf.txt:5: expected a battle of this stage, not 8\n"
		"scripts/qtmp/chap_1/gate/conf.txt:7: expected a battle in this stage with 2 waves\n"
		"scripts/qtmp/chap_1/gate/conf.txt:4: expected a file that is in the package, not "
		"zul_data/bt_conf/bt_3.vobt\n"
		"scripts/qtmp/chap_1/gate/conf.txt:5: expected a file that is in the package, not "
		"Images/quest_bg/qt_bg_river.jpg\n");
}
}
