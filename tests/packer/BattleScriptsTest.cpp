/*
 * Packs small battle and enemy scripts and compares the result with bytes written by hand, or with
 * the exact list of complaints. A ContentFolder holds the sources and runs the packer, while a
 * ByteWriter builds the expected file number by number. The complaints are compared as one text,
 * so their order and line numbers count as much as their words.
 */
#include "ByteWriter.h"
#include "ContentFolder.h"

#include <gtest/gtest.h>

namespace {
using packing::ByteWriter;

// Needs files/Images/enemy/a.png beside it in the content folder, because a part's picture must be
// in the package.
constexpr const char* shadow = "look kage size=0.9\npower 90 22 8 element=1 immune\ncard 3 weight=6 when=7:3 times=2\n"
							   "part a.png 1 -2 30 40 colour=ff8000 alpha=0.5 behind\n";

TEST(BattleScripts, PatternsWithEnemiesAndPrizes)
{
	ContentFolder content;
	content.write("files/Images/enemy/a.png", "picture");
	content.write("scripts/enemy_data/enemy_kage.txt", shadow);
	content.write("scripts/bt_conf/bt_101.txt", "pattern\n    enemy kage 1 -2 guards=3\n"
												"pattern type=5\n    enemy kage 1 2 flipped hidden width=1.5 order=4\n"
												"    talk 2 7\n    prize 3 2 sure\n    prize 4 1 30\n"
												"    party nagi ukyo\n    page 14\n    orb 2\n");
	ASSERT_EQ(content.pack(), "");
	ByteWriter battle;
	battle.i32(2).area("kage");
	// Type 0, 36 bytes of enemies, 0 bytes of extras, then one enemy of nine numbers: 9 * 4 = 36.
	// The count of enemies isn't part of the 36. Sizes are in hundredths, 100 when the script
	// gives none.
	battle.i32s({0, 36, 0, 1, 0, 1, -2, 100, 100, 3, 0, 0, 0});
	battle.i32s({5, 36, 80, 1, 0, 1, 2, 150, 100, 0, 4, 1, 1});
	// Six extras follow in 20 numbers, the 80 bytes announced above without this count. A sure
	// prize has the chance -1, the other one 30. The party is a set of bits: 0x80001 has bit 0 and
	// bit 19 for the two names.
	battle.i32s({6, 1, 2, 7, 0, 2, 3, 2, -1, 2, 4, 1, 30, 3, 0x80001, 4, 1, 14, 4, 2, 2});
	EXPECT_EQ(content.read("zul_data/bt_conf/bt_101.vobt"), battle.bytes());

	ByteWriter enemy;
	// The length 5 is given because a string made from the bare literal would end before the zero
	// byte.
	enemy.i32s({1, 0, 17}).raw(std::string("kage\0", 5)).i32s({0, 0, 0, 90, 90, 22, 8, 0, 1, 1});
	// The card's when=7:3, weight=6 and times=2 become 7, 3, 6, 2 after its number. The colour is
	// in hundredths: ff8000 gives 100, 50, 0, and alpha=0.5 gives 50.
	enemy.i32s({1, 3, 7, 3, 6, 2, 1}).area("a.png").i32s({100, 50, 0, 50, 1, 1, -2, 30, 40});
	EXPECT_EQ(content.read("zul_data/enemy_data/enemy_kage.voem"), enemy.bytes());
}

TEST(BattleScripts, EachEnemyStandsBehindItsOwnPanel)
{
	ContentFolder content;
	content.write("files/Images/enemy/a.png", "picture");
	content.write("scripts/enemy_data/enemy_kage.txt", shadow);
	const std::string left = "    enemy kage -26 26\n";
	const std::string right = "    enemy kage 48 46\n";
	content.write("scripts/bt_conf/bt_1.txt", "pattern\n" + left + right);
	EXPECT_EQ(content.pack(), "");
	content.write("scripts/bt_conf/bt_1.txt",
		"pattern\n" + right + left + "pattern\n    enemy kage 90 140\npattern\n" + left + left + left + left + left);
	EXPECT_EQ(content.pack(), "scripts/bt_conf/bt_1.txt:2: expected an enemy behind its own panel, near -10 10\n"
							  "scripts/bt_conf/bt_1.txt:3: expected an enemy behind its own panel, near 60 30\n"
							  "scripts/bt_conf/bt_1.txt:5: expected an enemy behind its own panel, near -20 30\n"
							  "scripts/bt_conf/bt_1.txt:11: expected at most four enemies in a pattern\n");
}

TEST(BattleScripts, FaultsAreNamed)
{
	ContentFolder content;
	content.write("scripts/enemy_data/enemy_kage.txt", "look kage as=nobody\npower 90 22 8 element=5\ncard 1 when=3\n");
	content.write("scripts/bt_conf/bt_1.txt",
		"pattern\n    prize 1 1 sure\npattern\n    enemy mori 0 0\n    jump 2\n    party nagi ritsu\n");
	EXPECT_EQ(content.pack(),
		"scripts/bt_conf/bt_1.txt:1: expected an enemy below this pattern\n"
		"scripts/bt_conf/bt_1.txt:5: expected enemy, talk, prize, party, page or orb\n"
		"scripts/bt_conf/bt_1.txt:6: expected the prefix of a character who can travel, not ritsu\n"
		"scripts/enemy_data/enemy_kage.txt:1: expected as= with a character\n"
		"scripts/enemy_data/enemy_kage.txt:2: expected element=1 to 4, 10 to 12 or 20 to 22\n"
		"scripts/enemy_data/enemy_kage.txt:3: expected when=KIND:VALUE\n"
		"scripts/enemy_data/enemy_kage.txt:3: expected a look, a power, a card, and parts or a character\n"
		"scripts/bt_conf/bt_1.txt:4: expected a file that is in the package, not "
		"zul_data/enemy_data/enemy_mori.voem\n");
}

TEST(BattleScripts, AttacksAndTalksMustBeThere)
{
	ContentFolder content;
	const std::string attacks = "id:int,words:text,breakAt:int,voice:text,owner:text,file:text,effect:text,face:text,"
								"voiceLength:int,worldLine:int\n";
	content.write("files/zul_data/talk_data/quest/lid.vocht", "talk");
	content.write("tables/talk_master.csv", "id:int,kind:text,spare:text,script:text\n322,q,0,lid\n");
	content.write("tables/enemy_kt_master.csv", attacks + "1,影,0,0,0,a,claw,0,0,0\n2,蓋,0,0,0,b,lid,0,0,0\n");
	content.write("scripts/bt_eft/kt_attr_list.txt", "claw atk 1 0 1 1\n");
	content.write("scripts/bt_eft/bt_eft.txt", "claw cut\n    hit 0.3 0\n");
	content.write("scripts/enemy_data/enemy_lid.txt", "look lid as=nagi\npower 90 22 8\ncard 1\ncard 3\n");
	content.write("scripts/bt_conf/bt_1.txt", "pattern\n    enemy lid -20 30\n    talk 1 1\n    talk 2 2\n");
	// A stage counts its talks from 321: talk 1 is row 322, which exists, while talk 322 would be
	// row 643.
	content.write("scripts/qtmp/chap_14/gate/conf.txt",
		"map 640 900\ngoal 2\ntrigger 2 1 talk 1\ntrigger 2 3 talk 322\n"
		"area 1 10 20 empty next=2\narea 2 30 40 goal next=0\n");
	EXPECT_EQ(content.pack(), "tables/enemy_kt_master.csv:3: expected a key of bt_eft/kt_attr_list, not lid\n"
							  "tables/enemy_kt_master.csv:3: expected an effect of bt_eft/bt_eft, not lid\n"
							  "scripts/bt_conf/bt_1.txt:4: expected a battle's talk of talk_master, not 2\n"
							  "scripts/enemy_data/enemy_lid.txt:4: expected a card of enemy_kt_master, not 3\n"
							  "scripts/qtmp/chap_14/gate/conf.txt:4: expected a talk of talk_master, not 643\n");
}
}
