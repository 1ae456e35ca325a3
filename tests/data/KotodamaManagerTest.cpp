/*
 * Writes small card tables and reads them back through the manager, which turns a row into owner,
 * voice, cost, effect and size of words. The player's cards are read when somebody asks for one,
 * so their table has to be written before that. Enemy cards wait for a load call and are kept
 * apart from the player's. Obtained cards are marked in memory and in a saved value.
 */
#include "KotodamaManager.h"
#include "ByteWriter.h"
#include "CharaManager.h"
#include "Saved.h"
#include "SmallPackage.h"
#include "VantoGameData.h"

namespace {
const std::string columns = "id:int,words:text,breakAt:int,voice:text,owner:text,file:text,effect:text,face:text,"
							"length:int,worldLine:int\n";

class Cards : public testing::Test
{
protected:
	Cards()
	{
		// Seven rows make six cards, since 12 stands here twice. The last column is the age of a
		// card: nagi has 11 and 12 in 0, 16 in 1 and 18 in 2.
		package_.table("kt_master", columns + "11,ひと息つきましょう,0,rj,nagi,yoshi_a,heal,sm_sm,169,0\n"
											  "12,記録、抹消します,0,0,nagi,eei_a,slash,0,158,0\n"
											  "21,ゆっくりでいいべ,0,0,kosuke,ou_a,slash,0,158,0\n"
											  "16,鼠は二度かじります,0,0,nagi,eei_b,slash,0,169,1\n"
											  "18,続き,0,0,nagi,eei_c,slash,0,92,2\n"
											  "12,記録、改訂版,0,0,nagi,eei_d,slash,0,158,0\n"
											  "131,いい子,0,0,haruno,oide_a,heal,0,103,0\n");
		package_.table("enemy_kt_master", columns + "1,影爪,0,0,0,claw,slash,0,0,0\n"
													"2,夜など来ないさ,0,fun,shion_b,night,slash,0,0,0\n"
													"3,影鎧,0,0,0,armour,heal,0,0,0\n");
		packing::ByteWriter list;
		// Two names, then seven numbers for each in the same order. The fourth is the cost and the
		// last three are the attribute: heal gives 180 and {33, 2, 0}, slash gives 120.
		list.i32(2).area("slash").area("heal").i32s({1, 1, 0, 120, 2, 4, 0, 3, 2, 1, 180, 33, 2, 0});
		package_.write("zul_data/bt_eft/kt_attr_list.voed", list.bytes());
	}

	SmallPackage package_;
	KotodamaManager& manager_ = KotodamaManager::sharedManager();
};

TEST_F(Cards, ACardIsReadWithWhatItDoes)
{
	const KOTODAMA_INFO& card = *KotodamaManager::getKotodamaInfoFromId(11);
	EXPECT_EQ(card.ownerCharaId, 1);
	EXPECT_EQ(card.voiceCode, "rj");
	EXPECT_EQ(card.voiceLength, 169);
	EXPECT_EQ(card.category, KOTODAMA_INFO::Support);
	EXPECT_EQ(card.cost, 180);
	EXPECT_EQ(card.attr, (KT_ATTR_KEY_VAL{33, 2, 0}));
	EXPECT_EQ(card.effectType, 12);
	EXPECT_TRUE(card.attrFlag);
	EXPECT_EQ(KotodamaManager::getKotodamaInfoFromId(12)->voiceCode, "");
}

TEST_F(Cards, AreReadWhenSomebodyAsks)
{
	EXPECT_EQ(manager_.allKotodama().count(), 6);
	EXPECT_EQ(KotodamaManager::getKotodamaInfoFromId(12)->ktText, "記録、改訂版") << "of two rows the later";
	EXPECT_EQ(KotodamaManager::getKotodamaInfoFromId(0)->ktId, 0);
	EXPECT_EQ(KotodamaManager::getKotodamaInfoFromId(999), nullptr);
	// Written after the other cards were read, and still found. The effect 3+10 fills the first
	// two numbers of the attribute.
	package_.table("cheering_kt_master",
		"a:int,b:text,c:int,d:text,e:text,f:text,g:text,h:text,i:int,j:text\n5,声,0,nagi_yoshi,nagi,a,0,0,0,3+10\n");
	EXPECT_EQ(KotodamaManager::getCheeringKtInfoFromId(5).attr, (KT_ATTR_KEY_VAL{3, 10, 0}));
}

// Whatever a list of cards has shown before the battle.
TEST_F(Cards, HelpersBringTheCardsOfTheirAge)
{
	EXPECT_EQ(manager_.allKotodama().count(), 6);
	const std::vector<int> cards[] = {{11, 12}, {16}, {18}};
	for(int worldLine = 0; worldLine < 3; ++worldLine)
	{
		VantoGameData::setCurrentWorldLine(worldLine);
		EXPECT_EQ(manager_.getCharaCachedKtId(1), cards[worldLine]) << worldLine;
	}
}

TEST_F(Cards, ObtainedCardsAreRemembered)
{
	manager_.onObtainKotodama(16);
	manager_.onObtainKotodama(1);
	EXPECT_TRUE(KotodamaManager::getKotodamaInfoFromId(16)->isObtained);
	EXPECT_FALSE(KotodamaManager::getKotodamaInfoFromId(18)->isObtained);
	manager_.onObtainKotodama(18);
	EXPECT_TRUE(KotodamaManager::getKotodamaInfoFromId(18)->isObtained);
	EXPECT_EQ(Saved<int>("KTI18").get(), 1);
	EXPECT_EQ(manager_.allKotodama().count(), 6) << "an unknown card is saved, but makes no row";

	CharaManager::sharedManager().changeForNow(2, [](CHARA_MASTER_BASE_INFO& record) { record.blackKtId = 21; });
	manager_.initCharaKotodamaInfo();
	EXPECT_TRUE(KotodamaManager::getKotodamaInfoFromId(21)->isObtained) << "whoever carries it has it";
}

TEST_F(Cards, Enemies)
{
	// This key, KTI and the id, is the one the player's card 1 would use. An enemy card must not
	// take its state from there.
	Saved<int>("KTI1").set(1);
	manager_.loadEnemyKtDataFromIds({3, 1, 9});
	EXPECT_EQ(manager_.enemyKotodama().count(), 2);
	EXPECT_FALSE(KotodamaManager::getEnemyKtFromId(1)->isObtained) << "the player's card 1 is another one";
	EXPECT_EQ(KotodamaManager::getEnemyKtFromId(1)->cost, 120);
	EXPECT_EQ(KotodamaManager::getEnemyKtFromId(2), nullptr);
	EXPECT_EQ(KotodamaManager::getEnemyKtFromId(0)->ktId, 0);
	// A load replaces what the one before brought, so claw is gone below. An unknown name is
	// passed over, like the unknown 9 above.
	manager_.loadEnemyKtData({"night", "nobody"});
	EXPECT_EQ(manager_.enemyKotodama().count(), 1);
	EXPECT_EQ(manager_.getEnemyKtFromName("night")->ownerCharaId, 16);
	EXPECT_EQ(manager_.getEnemyKtFromName("claw"), nullptr);
	manager_.loadAllEnemyKtData();
	EXPECT_EQ(manager_.enemyKotodama().count(), 3);
}

struct ScaleCase
{
	const char* words;
	int breakAt;
	float scale;
};

TEST(CardWords, LongOnesAreSmaller)
{
	const SmallPackage package;
	// The longest line decides: 5 characters give 1.2, 6 to 8 give 1, and 9 give 0.9. Twelve
	// broken at 4 leave lines of 4 and 8, so 1; broken at 3 they leave 9, so 0.9. Words with a
	// break are not enlarged, even if it lies past their end.
	constexpr ScaleCase cases[] = {{"五文字です", 0, 1.2f}, {"六文字ですよ", 0, 1}, {"八文字の言葉です", 0, 1},
		{"九文字の言葉ですよ", 0, 0.9f}, {"一二三四五六七八九十百千", 4, 1}, {"一二三四五六七八九十百千", 3, 0.9f},
		{"短い", 1, 1}, {"短い", 9, 1}};
	std::string rows = columns;
	for(size_t i = 0; i < std::size(cases); ++i)
		rows += std::to_string(i + 1) + "," + cases[i].words + "," + std::to_string(cases[i].breakAt) +
				",0,nagi,a,a,0,0,0\n";
	package.table("kt_master", rows);
	for(size_t i = 0; i < std::size(cases); ++i)
		EXPECT_EQ(KotodamaManager::getKotodamaInfoFromId(static_cast<int>(i) + 1)->textScale, cases[i].scale)
			<< cases[i].words << " " << cases[i].breakAt;
}

TEST(CardWords, FaceWhileSpeaking)
{
	const SmallPackage package;
	// Both parts of a name can add bits. An unknown first part adds none and leaves the second its
	// own, and a name without an underscore gives 0.
	constexpr std::pair<const char*, uint32_t> cases[] = {
		{"cl_op", 0x40004}, {"no_no", 0x20002}, {"0", 0}, {"xx_sm", 0x80000}, {"in_in", 0x400080}, {"sm", 0}};
	std::string rows = columns;
	int id = 0;
	for(const auto& [face, flags] : cases)
		rows += std::to_string(++id) + ",言葉,0,0,nagi,a,a," + face + ",0,0\n";
	package.table("kt_master", rows);
	id = 0;
	for(const auto& [face, flags] : cases)
		EXPECT_EQ(KotodamaManager::getKotodamaInfoFromId(++id)->faceFlags, flags) << face;
}
}
