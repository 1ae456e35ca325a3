/*
 * Packs save recipes and loads one through the game's own code, so that writer and reader are
 * checked against each other. A second test checks the complaints.
 */
#include "ContentFolder.h"
#include "SmallPackage.h"
#include "VantoUtil.h"

#include <gtest/gtest.h>

namespace {
int saved(std::string_view key)
{
	return VantoUtil::getIntValueUserDefault(key);
}

TEST(Saves, AreWhatTheGameReads)
{
	ContentFolder content;
	// The range writes two keys, STAGE_1_1 and STAGE_2_1. Bits 1 and 3 make 2 + 8 = 10.
	content.write("saves/svd_chap3_end.txt", "NAME 晴\nMONEY 5\nSTAGE_{c=1..2}_1 2\nJOINED bits:1,3\nDECK 0=4 1=x\n");
	content.write("saves/svd_chap4_end.txt", "after svd_chap3_end   # and on\nMONEY 7\n");
	ASSERT_EQ(content.pack(), "");

	// The game gets just the later save, so what it takes over from svd_chap3_end must be in that
	// file itself.
	const SmallPackage package;
	package.write("conf/svd_chap4_end.db", content.read("conf/svd_chap4_end.db"));
	ASSERT_TRUE(VantoDBUtil::initSaveDataAsRecoverSvd(2));
	EXPECT_EQ(saved("MONEY"), 7);
	EXPECT_EQ(saved("STAGE_2_1"), 2);
	EXPECT_EQ(saved("JOINED"), 10);
	Data value;
	EXPECT_TRUE(VantoUtil::getValueFromUserDefault("NAME", VantoUtil::Text, value));
	EXPECT_EQ(value, "晴");
	EXPECT_TRUE(VantoUtil::getValueFromUserDefault("DECK", VantoUtil::Map, value));
	EXPECT_EQ(valueOf(value.map(), "0"), 4);
	EXPECT_EQ(valueOf(value.map(), "1"), "x");
}

TEST(Saves, FaultsAreNamed)
{
	ContentFolder content;
	// Bits end at 31, so 32 is refused. The circle between a and b is named once, at b.txt.
	content.write("saves/a.txt", "after b\nKEY\nJOINED bits:1,32\nDECK 0=4 five\n");
	content.write("saves/b.txt", "after a\n");
	content.write("saves/c.txt", "KEY 1\nafter d\n");
	const std::string value = ": expected `KEY NUMBER`, `KEY TEXT`, `KEY bits:1,2` or `KEY name=value…`\n";
	const std::string follows = ": expected `after NAME` as the first line, with another save's name\n";
	EXPECT_EQ(content.pack(), "saves/b.txt:1" + follows + "saves/a.txt:2" + value + "saves/a.txt:3" + value +
								  "saves/a.txt:4" + value + "saves/c.txt:2" + follows);
}
}
