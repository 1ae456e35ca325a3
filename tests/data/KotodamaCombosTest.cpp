/*
 * Checks which combos a party can form, which special combos a tag team may use and how long those
 * rest, and how cheering cards add up. The fixture writes combo tables for two world lines and
 * loads the first. Members are given as names in the table and matched by character id, whatever
 * their order. The rest timers live in the manager and in the save, so the test moves between the
 * two by saving, clearing and loading again.
 */
#include "CharaManager.h"
#include "KotodamaManager.h"
#include "SmallPackage.h"
#include "TagTeamManager.h"
#include "VantoGameData.h"
#include "VantoUtil.h"

namespace {
using Ids = std::vector<int>;
const std::string comboColumns = "id:int,name:text,breakAt:int,talk:text,members:text,unused:text,effect:text\n";

class Combos : public testing::Test
{
protected:
	Combos()
	{
		// Two rows share the id 12, row 7 has no members, and row 9 names somebody who doesn't
		// exist. The list keeps all six.
		package_.table("combo_kt_master", comboColumns + "12,虎牛,2,ab,sakyo+kosuke,0,heal+30\n"
														 "3,双子,0,c,mikoto+sakyo,0,reborn\n"
														 "5,三人,0,d,mikoto+sakyo+ibuki,0,wind+80\n"
														 "7,誰でも,0,e,0,0,wind\n"
														 "9,迷子,0,f,nobody+nagi,0,fgoo+3\n"
														 "12,二つ目,0,g,nagi+kosuke,0,reset+2\n");
		package_.table("combo_kt_master_v2", comboColumns + "41,平安,0,h,nagi+kosuke,0,atk+150\n");
		manager_.loadAllKtComboInfo();
	}

	SmallPackage package_;
	KotodamaManager& manager_ = KotodamaManager::sharedManager();
};

TEST_F(Combos, Rows)
{
	// Of the two rows with this id the first one is found.
	const KT_COMBO_INFO& combo = *manager_.getKtComboFromId(12);
	EXPECT_EQ(combo.comboName, "虎牛");
	EXPECT_EQ(combo.nameBreakPos, 2);
	// The ids keep the order of the table; the key below is sorted so that parties compare equal
	// in any order. Sorted as text it would be "10+2".
	EXPECT_EQ(combo.memberCharaIds, (Ids{10, 2}));
	EXPECT_EQ(combo.memberKey, "2+10") << "by number, not by letter";
	EXPECT_EQ(combo.effect, (KT_ATTR_KEY_VAL{33, 30, 0}));
	// Without a number each word has its own default, 1 here and 120 for the wind of row 7.
	EXPECT_EQ(manager_.getKtComboFromId(3)->effect, (KT_ATTR_KEY_VAL{42, 1, 0}));
	EXPECT_EQ(manager_.getKtComboFromId(5)->effect, (KT_ATTR_KEY_VAL{15, 80, 0}));
	EXPECT_EQ(manager_.getKtComboFromId(7)->effect, (KT_ATTR_KEY_VAL{15, 120, 0}));
	EXPECT_EQ(manager_.getKtComboFromId(9)->effect, (KT_ATTR_KEY_VAL{15, 3, 0})) << "a word of tag teams only";
	EXPECT_EQ(manager_.getKtComboFromId(41), nullptr);

	VantoGameData::setCurrentWorldLine(1);
	manager_.loadAllKtComboInfo();
	EXPECT_EQ(manager_.ktComboList().size(), 1u);
	EXPECT_NE(manager_.getKtComboFromId(41), nullptr);
	VantoGameData::setCurrentWorldLine(2);
	manager_.loadAllKtComboInfo();
	EXPECT_EQ(manager_.ktComboList().size(), 6u);
}

TEST_F(Combos, WhatAPartyCanForm)
{
	// A combo without members can be formed by anybody, even by an empty party.
	EXPECT_EQ(manager_.calcComboFromCharaIds({}), Ids{7});
	EXPECT_EQ(manager_.calcComboFromCharaIds({10, 2}), (Ids{12, 7}));
	// The results follow the list, so the second row with id 12 comes after 7. Row 9 stays out
	// although nagi is there: its unknown member isn't simply dropped.
	EXPECT_EQ(manager_.calcComboFromCharaIds({1, 2, 10}), (Ids{12, 7, 12}));
	EXPECT_EQ(manager_.calcComboFromCharaIds({1, 1}), Ids{7});
	EXPECT_EQ(manager_.calcComboFromCharaIds({3, 10}), Ids{7}) << "these two wait for the second twin";
	EXPECT_EQ(manager_.calcComboFromCharaIds({10, 3, 5}), (Ids{5, 7})) << "three don't";
	// Character 20 is the twin that the pair was waiting for; once joined, the same party forms
	// combo 3.
	CharaManager::joinNewChara(20, 0);
	EXPECT_EQ(manager_.calcComboFromCharaIds({3, 10}), (Ids{3, 7}));

	// Here the party has to match exactly. One member too many gives 0, where the calculation
	// above still finds smaller combos inside the party.
	EXPECT_EQ(manager_.checkKtComboInfo({10, 2}), 12);
	EXPECT_EQ(manager_.checkKtComboInfo({5, 10, 3}), 5);
	EXPECT_EQ(manager_.checkKtComboInfo({10, 2, 5}), 0);
	EXPECT_EQ(manager_.checkKtComboInfo({}), 7);
}

TEST_F(Combos, OfTagTeams)
{
	package_.table("gc_combo_master", "id:int,name:text,unused:int,team:int,talk:int,percent:int,effect:text\n"
									  "103,約束,9,1,2,150,fzero+3\n105,太刀,9,1,1,160,fgoo\n");
	package_.table("kt_attr_master", "a:int,b:text,c:text,d:text,e:text,f:text,g:text,h:text,i:text,j:text\n"
									 "78,a,0,0+0,0+0,0,0,追い打ちvv,0,lv\n");
	const GC_COMBO_INFO& combo = *manager_.getSpComboFromId(103);
	EXPECT_EQ(combo.effect, (KT_ATTR_KEY_VAL{78, 3, 0}));
	EXPECT_EQ(combo.talkNo, 2);
	EXPECT_EQ(combo.atkPercent, 150);
	EXPECT_EQ(manager_.getSpComboFromId(105)->effect, (KT_ATTR_KEY_VAL{75, 1, 0}));
	// The percentage becomes a factor with one decimal, so 150 is 1.5. The mark vv in the label is
	// filled with the value, here as a level.
	EXPECT_EQ(manager_.createSpComboStr(150, combo.effect, false), "1.5倍と追い打ちLv3");
	EXPECT_EQ(manager_.createSpComboStr(1000, combo.effect, true), "10.0倍と\n　追い打ちLv3");
	EXPECT_EQ(manager_.getSpComboFromId(104), nullptr);
}

TEST_F(Combos, RestAfterUse)
{
	TagTeamManager::setTagTeamObtainSpComboList(1, {105, 103});
	EXPECT_EQ(manager_.getValidSpComboIdFromTag(2, 1), 105);
	// A timer that isn't 0 means resting, so the team's other special combo takes over until it
	// rests as well.
	manager_.setSpComboTimer(105, 1);
	EXPECT_EQ(manager_.getValidSpComboIdFromTag(2, 1), 103);
	manager_.setSpComboTimer(103, 2);
	EXPECT_EQ(manager_.getValidSpComboIdFromTag(2, 1), 0);
	EXPECT_EQ(manager_.getValidSpComboIdFromTag(1, 1), 0);
	EXPECT_EQ(manager_.getValidSpComboIdFromTag(1, 13), 0);
	// A timer counts up to 3, and the next step sets it back to 0, which is ready. From then on it
	// stays there: 1, 2, 3, 0, 0.
	for(const int expected : {2, 3, 0, 0})
	{
		manager_.addSpComboTimer();
		EXPECT_EQ(manager_.getSpComboTimer(105), expected);
	}
	EXPECT_EQ(manager_.getValidSpComboIdFromTag(2, 1), 105);

	manager_.setSpComboTimer(103, 2);
	manager_.saveSpComboTimer();
	Data saved;
	VantoUtil::getValueFromUserDefault("CMTI", VantoUtil::List, saved);
	EXPECT_EQ(saved.texts(), (std::vector<std::string>{"103_2", "105_0"}));
	// This change isn't saved, so loading brings the 2 back. Clearing below also empties the save,
	// or the 2 would return once more.
	manager_.setSpComboTimer(103, 1);
	manager_.initSpComboTimer();
	EXPECT_EQ(manager_.getSpComboTimer(103), 2);
	manager_.clearSpComboTimer();
	manager_.initSpComboTimer();
	EXPECT_EQ(manager_.getSpComboTimer(103), 0);

	// Each entry is checked by itself: a negative time becomes 0, one without a number is skipped,
	// and a huge one is held at 3.
	VantoUtil::setValueToUserDefault(
		"CMTI", std::vector<std::string>{"103_-9", "junk", "105_2000000000"}, VantoUtil::List);
	manager_.initSpComboTimer();
	EXPECT_EQ(manager_.getSpComboTimer(103), 0);
	EXPECT_EQ(manager_.getSpComboTimer(105), 3) << "a foreign save can't lock it";
}

TEST(CheeringCards, AddUp)
{
	const SmallPackage package;
	package.table("cheering_attr_master", "a:int,b:text,c:text,d:int,e:text,f:text,g:text,h:int\n"
										  "1,hp,0,4,体力,体力ch+vv%,体力がchvv%増える,0\n");
	package.table("cheering_kt_master", "a:int,b:text,c:int,d:text,e:text,f:text,g:text,h:text,i:int,j:text\n"
										"1,声,0,0,nagi,a,0,0,0,1+5\n2,声,0,0,nagi,b,0,0,0,1+0\n"
										"3,声,0,0,nagi,c,0,0,0,1+20\n4,声,0,0,nagi,d,0,0,0,9+2\n");
	KotodamaManager& manager = KotodamaManager::sharedManager();
	EXPECT_EQ(KotodamaManager::getChKtPower(1), 0);
	manager.onObtainChKt(1);
	manager.onObtainChKt(2);
	manager.onObtainChKt(4);
	// No card has this id. It must neither add a row nor change a sum.
	manager.onObtainChKt(77);
	// Cards 1 and 2 raise the same attribute by 5 and by 1. Card 3 isn't obtained and its 20
	// doesn't count.
	EXPECT_EQ(KotodamaManager::getChKtPower(1), 6) << "a value of 0 counts as 1";
	EXPECT_EQ(KotodamaManager::getChKtPower(9), 2);
	EXPECT_EQ(manager.cheeringKotodama().count(), 4);
	EXPECT_TRUE(KotodamaManager::getCheeringKtInfoFromId(4).isObtained) << "also after the next start";
	EXPECT_EQ(KotodamaManager::isObtainChKt(3), 0);

	EXPECT_EQ(manager.createCheeringKtAttrTex(1, 1, true), "体力");
	EXPECT_EQ(manager.createCheeringKtAttrTex(1, 2, true), "体力ch+5%");
	// In this form "ch" marks where the line may break. Without breaks it is taken out, while the
	// short form above keeps it.
	EXPECT_EQ(manager.createCheeringKtAttrTex(1, 3, true), "体力が\n5%増える");
	EXPECT_EQ(manager.createCheeringKtAttrTex(1, 3, false), "体力が5%増える");
	EXPECT_EQ(manager.createCheeringKtAttrTex(1, 4, true), "");
	EXPECT_EQ(manager.createCheeringKtAttrTex(4, 3, true), "") << "an attribute without a row";
}
}
