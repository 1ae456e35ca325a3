/*
 * Checks the character records that CharaManager builds from tables and the save. The fixture
 * writes small tables and then calls initData, which fills the shared manager. Tests change
 * records, sometimes call initData again as a new start would, and compare the manager's own
 * record with the saved one. Many cases turn on character 20, the second twin, who uses the record
 * of character 10, and on the world line, which decides who counts as joined.
 */
#include "CharaManager.h"
#include "FesEventManager.h"
#include "GameDebugManager.h"
#include "Party.h"
#include "Random.h"
#include "SmallPackage.h"
#include "VantoGameData.h"
#include "VantoUtil.h"

namespace {
class Characters : public testing::Test
{
protected:
	Characters()
	{
		// The first number is the starting level, the fourth becomes defParam3, and the last two
		// are the white and the black card. So the first three characters start at level 2 with
		// cards 11 and 12.
		for(const char* prefix : {"nagi", "kosuke", "sakyo"})
			package_.table(
				"def_st/" + std::string(prefix) + "_dst", "a:int,b:int,c:int,d:int,e:int,f:int\n2,7,8,9,11,12\n");
		package_.table("def_st/haruno_dst2", "a:int,b:int,c:int,d:int,e:int,f:int\n3,0,0,0,131,132\n");
		package_.table(
			"chlvst", "level:int,hp:int,atk:int,dfc:int,exp:int\n1,100,20,10,50\n2,110,25,12,60\n3,120,30,14,70\n");
		// Rows with the same id belong together: both rows of 10 are joined into one list of eight
		// numbers.
		package_.table("kstory_unlock_data", "id:int,a:int,b:int,c:int,d:int\n1,9,9,9,9\n10,1,2,3,4\n10,5,6,7,8\n");
		package_.table("prof/nagi_pf",
			"level:int,question:text,answer:text,voice:text\n1,好き,胡桃+本,0\n5,声,0,yaa\n2,苦手,猫,0\n");
		package_.table("chara_situ_voice", "id:int,a:text,b:text,c:text\n1,yaa,0,yoshi\n1,no,no,no\n");
		manager_.initData();
	}

	// Must stay above manager_, because members are set up in this order and the tables' home
	// comes first.
	SmallPackage package_;
	CharaManager& manager_ = CharaManager::sharedManager();
};

TEST_F(Characters, NewGameSavesTheFirstRecords)
{
	const CHARA_MASTER_BASE_INFO saved = CharaManager::getSavedCharaBaseInfo(1);
	EXPECT_EQ(saved.charaId, 1);
	EXPECT_EQ(saved.loveLevel, 2);
	EXPECT_EQ(saved.whiteKtId, 11);
	const CHARA_MASTER_BASE_INFO& record = manager_.getCharaBaseInfo(1);
	// Love level 2 picks the second row of chlvst: health 110, attack 25, defence 12, next level
	// at 60. Character 1 has a gift of 1 in attack, which makes 26.
	EXPECT_EQ(record.defParam3, 9);
	EXPECT_EQ(record.nextLvExp, 60);
	EXPECT_EQ(manager_.getCharaTriInfo(1), (BATTLE_TRI_INFO{110, 26, 12}));
	EXPECT_EQ(CharaManager::getValidGameCharaList(), (std::vector<int>{1, 2, 3}));
}

TEST_F(Characters, TheSaveOutlivesTheNextStart)
{
	// The reference is kept across initData on purpose: the record must be refilled in its place
	// and not moved.
	const CHARA_MASTER_BASE_INFO& record = manager_.getCharaBaseInfo(2);
	manager_.change(2, [](CHARA_MASTER_BASE_INFO& changed) {
		changed.loveLevel = 3;
		changed.loveExp = 44;
	});
	manager_.setCharaKotodamaInfo(2, 25, true, true);
	// This gain is only for now. It is not saved, so add_Hp is 0 after the next start.
	manager_.addCharaTempTriParam(2, {5, 5, 5});
	manager_.initData();
	EXPECT_EQ(record.loveExp, 44);
	EXPECT_EQ(record.lvHp, 120);
	EXPECT_EQ(record.add_Hp, 0);
	// Only the white card was changed to 25. The black one is still 12 from the table.
	EXPECT_EQ(manager_.getCharaKotodamaInfo(2), std::make_pair(25, 12));
}

TEST_F(Characters, ForeignSaveIsHeldInBounds)
{
	// Written straight into the save, past the manager's own checks, so initData has to cope with
	// it: the negative loveExp becomes 0, the level falls back to the last one in the table, and
	// broken parts of abilityStr must do no harm. The sum of health may not overflow into a
	// negative number.
	VantoUtil::setValueToUserDefault("SAVED_KEY_CHARA_BASE_INFO1",
		Params{{"charaId", 1}, {"add_Hp", 2147483647}, {"loveExp", -5}, {"loveLevel", 2000000000},
			{"abilityStr", "1_x+junk+_+21_2147483647"}},
		VantoUtil::Map);
	manager_.initData();
	EXPECT_EQ(manager_.getCharaBaseInfo(1).loveExp, 0);
	EXPECT_EQ(manager_.getCharaBaseInfo(1).lvHp, 120) << "as strong as the last level of the table";
	EXPECT_GT(manager_.getCharaTriInfo(1).hp, 0);
}

TEST_F(Characters, TwinsShareTheirRecord)
{
	const int before = manager_.getCharaBaseInfo(10).add_Hp;
	// The gain is given to 20 and must turn up in the save of 10.
	manager_.execKizunaPowerUp(20, 8);
	EXPECT_EQ(CharaManager::getSavedCharaBaseInfo(10).add_Hp, before + 8);
	manager_.change(20, [](CHARA_MASTER_BASE_INFO& record) { record.loveLevel = 3; });
	EXPECT_EQ(CharaManager::getSavedCharaBaseInfo(10).loveLevel, 3);
	EXPECT_EQ(manager_.getCharaBaseInfo(20).lvHp, 120) << "as strong as that level";
	EXPECT_EQ(Party({20, 3}).members(), (std::vector<int>{10, 3})) << "and one place in the party";
	EXPECT_TRUE(Party({10}).contains(20));
	// Only the sums of the three calls are compared, so this doesn't tell which call gave what.
	manager_.execKizunaPowerUp(10, 3);
	manager_.execKizunaPowerUp(10, 4);
	manager_.execKizunaPowerUp(10, 10);
	EXPECT_EQ(CharaManager::getSavedCharaBaseInfo(10).add_Atk, 4);
	EXPECT_EQ(CharaManager::getSavedCharaBaseInfo(10).add_Dfc, 2);
	// The powers are saved in the order of their keys, so 1 comes before 21 whatever the order
	// given.
	manager_.setCharaFoodPowerInfo(20, {{21, 5}, {1, 10}});
	EXPECT_EQ(CharaManager::getSavedCharaBaseInfo(10).abilityStr, "1_10+21_5");
	EXPECT_EQ(manager_.getCharaFoodPowerInfo(10), (std::map<int, int>{{1, 10}, {21, 5}}));
	// Setting takes a mask, asking takes the number of the bit: 1 << 4 is found again as 4.
	CharaManager::setCharaKizunaPowerUpFlag(20, 1 << 4);
	EXPECT_TRUE(CharaManager::isCharaKizunaPowerUpFlag(10, 4));
	// Here both calls take the number. 31 is the top bit of a 32-bit word, where a slip with signs
	// would show first.
	FesEventManager::setFesCharaPowerUpFlag(20, 31);
	EXPECT_TRUE(FesEventManager::getFesCharaPowerUpFlag(10, 31));
	EXPECT_FALSE(FesEventManager::getFesCharaPowerUpFlag(10, 3));
	EXPECT_EQ(CharaManager::getCharaLvUnlockStoryInfo(20), (std::vector<int>{1, 2, 3, 4, 5, 6, 7, 8}));
	EXPECT_EQ(manager_.getCharaKotodamaInfo(20), std::make_pair(0, 0)) << "only the cards are the first twin's own";
}

TEST_F(Characters, JoinByWorldLine)
{
	EXPECT_EQ(CharaManager::getValidDefaultCharaId(2), 1);
	CharaManager::joinNewChara(8, -1);
	EXPECT_EQ(CharaManager::getValidDefaultCharaId(2), 8);
	// 33 leaves the remainder 1 when divided by 32, so it reads the same bit as character 1, who
	// has joined.
	EXPECT_TRUE(CharaManager::isJoinedChara(33)) << "bit 1 of 32";

	VantoGameData::setCurrentWorldLine(1);
	EXPECT_FALSE(CharaManager::isJoinedChara(8));
	// The starting group of this world line includes 20, but the list names only 10, who stands
	// for both twins.
	CharaManager::execInitVer2DefaultChara();
	EXPECT_EQ(CharaManager::getValidGameCharaList(), (std::vector<int>{10, 11, 12}));
	EXPECT_TRUE(CharaManager::isJoinedChara(20));

	// Here all twelve main characters and the second twin count as joined without any call, but
	// the companion 13 does not.
	VantoGameData::setCurrentWorldLine(2);
	EXPECT_EQ(CharaManager::getValidGameCharaList().size(), 12u);
	EXPECT_TRUE(CharaManager::isJoinedChara(20));
	EXPECT_FALSE(CharaManager::isJoinedChara(13));

	VantoGameData::setCurrentWorldLine(3);
	EXPECT_FALSE(CharaManager::isJoinedChara(1));
}

TEST_F(Characters, TwinAppearsOnlyOnceJoined)
{
	Random::fix(5);
	// Keeps the first number of this seed. If it still comes after five calls, convertRandUkyo has
	// drawn nothing while 20 was absent.
	const int first = Random::next();
	Random::fix(5);
	for(int i = 0; i < 5; ++i)
		EXPECT_EQ(CharaManager::convertRandUkyo(10), 10);
	EXPECT_EQ(Random::next(), first) << "no number was drawn";
	CharaManager::joinNewChara(20, 0);
	for(int i = 0; i < 20; ++i)
	{
		Random::fix(static_cast<unsigned>(i));
		// An odd number shows the second twin, an even one the first. The seed is fixed again so
		// that the code draws the same number.
		const int expected = Random::next() % 2 ? 20 : 10;
		Random::fix(static_cast<unsigned>(i));
		EXPECT_EQ(CharaManager::convertRandUkyo(10), expected);
	}
}

TEST_F(Characters, CompanionsAndStrongestMode)
{
	// The companion's table haruno_dst2 starts with level 3, hence the values of the third row.
	manager_.initSubCharaDefParam(13, 2);
	EXPECT_EQ(manager_.getCharaBaseInfo(13).blackKtId, 132);
	EXPECT_EQ(manager_.getCharaTriInfo(13), (BATTLE_TRI_INFO{120, 30, 14}));
	// Works at once, without a new initData. Attack and defence become 9999, while health is 100
	// and not the 110 of level 2.
	GameDebugManager::sharedManager().strongestMode = 1;
	EXPECT_EQ(manager_.getCharaTriInfo(2), (BATTLE_TRI_INFO{100, 9999, 9999}));
}

TEST_F(Characters, ProfilesOpenByLevel)
{
	EXPECT_TRUE(CharaManager::loadCharaProfileMaster(1, 0, false).empty());
	// Level 2 opens the first and third rows. rowNumber keeps the place in the table, so it is 3
	// although only two entries came back. A voice of "0" means none and is read as empty.
	const std::vector<ONE_CHARA_PROFILE_INFO> entries = CharaManager::loadCharaProfileMaster(1, 2, false);
	ASSERT_EQ(entries.size(), 2u);
	EXPECT_EQ(entries[1].rowNumber, 3);
	EXPECT_EQ(entries[1].voice, "");
	EXPECT_EQ(CharaManager::loadCharaProfileMaster(1, 5, false)[1].voice, "yaa");
	// Columns count from 1, and the first row of an id wins over a later one.
	EXPECT_EQ(CharaManager::getSituationVoice(1, 3), "yoshi");
	EXPECT_EQ(CharaManager::getSituationVoice(1, 2), "");
	EXPECT_EQ(CharaManager::getSituationVoice(7, 1), "");
}

TEST_F(Characters, PlayerNameGoesInOnce)
{
	const auto say = [](const char* name) {
		VantoUtil::setValueToUserDefault("SAVED_KEY_PLAYER_NAME", name, VantoUtil::Text);
		return CharaManager::convertPlayerNameFromTexts("MY_NAMEと、MY_NAME。");
	};
	// Without a saved name the mark is simply taken out.
	EXPECT_EQ(CharaManager::convertPlayerNameFromTexts("MY_NAME!"), "!");
	EXPECT_EQ(say("桜"), "桜と、桜。");
	// A name that holds the mark itself must not be searched again, or the replacing would never
	// end.
	EXPECT_EQ(say("xMY_NAMEx"), "xMY_NAMExと、xMY_NAMEx。");
}

TEST(CharacterNames, WhoIsWho)
{
	// 0 stands for nobody: its name is empty, and an unknown prefix leads back to it.
	EXPECT_EQ(CharaManager::getCharaNameFromId(0), "");
	EXPECT_EQ(CharaManager::getCharaIdFromPrefix("shion_b"), 16);
	EXPECT_EQ(CharaManager::getCharaIdFromPrefix("sakyo"), 10);
	EXPECT_EQ(CharaManager::getCharaIdFromPrefix("ukyo"), 20);
	EXPECT_EQ(CharaManager::getCharaIdFromPrefix("nobody"), 0);
	EXPECT_EQ(CharaManager::getCharaZulName(20, false), "酉");
	EXPECT_EQ(CharaManager::getCharaZulName(16, true), "？");
	EXPECT_EQ(CharaManager::getCharaZulName(13, true), "");
	EXPECT_EQ(CharaManager::converCharaTypePrefixFromId(20), "");
	EXPECT_TRUE(CharaManager::isSubCharacter(25));
	EXPECT_FALSE(CharaManager::isSubCharacter(20));
	EXPECT_EQ(CharaManager::getCharaPersonalColor(20, 0), CharaManager::getCharaPersonalColor(10, 0));
	EXPECT_EQ(CharaManager::getCharaPersonalColor(14, 0), white);
	EXPECT_EQ(CharaManager::getCharaCv(17), "");
	EXPECT_EQ(CharaManager::getCharaCv(15), CharaManager::getCharaCv(16));
}

struct FaceCase
{
	const char* eye;
	const char* mouth;
	int mask;
	int eyeState;
	int mouthState;
};

TEST(CharacterNames, FacesOfScripts)
{
	// Eyes are one bit in the upper half of the mask, mouths one in the lower. The place of the
	// bit is not the state: "ho" sets bit 18 and means eye 3, "cl" sets bit 21 and means eye 2.
	// Unknown words set no bit, and a mask of 0 is read as state 1 for both.
	for(const FaceCase& test : {FaceCase{"ho", "op", 0x40008, 3, 2}, FaceCase{"no", "no", 0x20002, 1, 1},
			FaceCase{"in", "in", 0x400080, 7, 6}, FaceCase{"cl", "su", 0x200004, 2, 5}, FaceCase{"xx", "yy", 0, 1, 1}})
	{
		EXPECT_EQ(CharaManager::parseFaceAnimFlag(test.eye, test.mouth), test.mask);
		int eyeState = 0;
		int mouthState = 0;
		CharaManager::decodeFaceAnimFlag(test.mask, eyeState, mouthState);
		EXPECT_EQ(eyeState, test.eyeState);
		EXPECT_EQ(mouthState, test.mouthState);
	}
	EXPECT_EQ(CharaManager::getCharaEyeImagePrefix(0), "normal");
	EXPECT_EQ(CharaManager::getCharaEyeImagePrefix(12), "r_hosome");
	EXPECT_EQ(CharaManager::getCharaMouthImagePrefix(0), "");
	EXPECT_EQ(CharaManager::getCharaMouthImagePrefix(7), "sp_1");
}
}
