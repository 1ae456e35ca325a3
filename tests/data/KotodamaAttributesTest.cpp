/*
 * Pins down how attribute ids are grouped and how a card's record becomes something a battle can
 * carry out. The binary attribute list is built with ByteWriter, written into the package and
 * applied to cards by their keys, also when it is cut short or its count is wrong. The other tests
 * call small functions with the values at their limits, or read rows of the attribute table. The
 * expected values are written out here, so a changed mapping shows up at the id it concerns.
 */
#include "ByteWriter.h"
#include "KotodamaManager.h"
#include "SmallPackage.h"
#include "VantoGameData.h"

namespace {
TEST(Attributes, GroupsAndElements)
{
	// A letter for each id from 0 on, ten in a row; the groups 10 and 11 are "a" and "b".
	constexpr std::string_view groups = "0111111111"
										"1444444444"
										"4455545077"
										"777222203a"
										"aa68889999"
										"9997b01111"
										"1144400000"
										"0001800001"
										"171700";
	constexpr std::string_view elements = "4123441234"
										  "4444444444"
										  "4444444444"
										  "4444444444"
										  "4444444444"
										  "4444445444"
										  "4444444444"
										  "4445444446"
										  "645444";
	for(int id = 0; id < static_cast<int>(groups.size()); ++id)
	{
		// Digits sort before letters, so comparing with 'a' tells which of the two conversions
		// applies.
		const char group = groups[static_cast<size_t>(id)];
		EXPECT_EQ(KotodamaManager::getKtAttrSmallCategory(id), group < 'a' ? group - '0' : group - 'a' + 10) << id;
		EXPECT_EQ(KotodamaManager::calcAtkKtElement(id), elements[static_cast<size_t>(id)] - '0') << id;
	}
}

// One record of the list, cut down to the three numbers that decide the effect type, and the type
// expected for them.
struct EffectCase
{
	int category;
	int target;
	int attribute;
	int effectType;
};

// The cards of a table with one key each, after the list was applied.
KotodamaManager::Cards applied(const SmallPackage& package, std::string_view list, int count)
{
	package.write("zul_data/bt_eft/kt_attr_list.voed", list);
	// Each call starts with fresh cards and overwrites the list in the package, so nothing of an
	// earlier list remains.
	KotodamaManager::Cards cards;
	for(int id = 1; id <= count; ++id)
		cards.put(id, {.ktId = id, .attrListKey = "key" + std::to_string(id)});
	KotodamaManager::loadKtAttrData(cards);
	return cards;
}

TEST(Attributes, HowTheBattleCarriesACardOut)
{
	// In category 1 the target mostly decides, but attribute 82 gives 9 where attribute 1 gives 19
	// for the same target. In category 3 the attribute decides, except that 35 is split by target
	// into 12 and 3. Attribute 20 and the categories 4 and 5 have no type of their own and give 0.
	constexpr EffectCase cases[] = {{1, 8, 82, 9}, {1, 7, 1, 18}, {1, 8, 1, 19}, {1, 2, 1, 16}, {1, 6, 4, 16},
		{1, 9, 2, 16}, {1, 10, 2, 16}, {1, 11, 1, 14}, {1, 3, 1, 14}, {2, 2, 11, 6}, {3, 1, 28, 9}, {3, 1, 37, 9},
		{3, 1, 55, 9}, {3, 1, 83, 9}, {3, 2, 35, 12}, {3, 1, 35, 3}, {3, 1, 39, 17}, {3, 1, 42, 10}, {3, 1, 45, 16},
		{3, 1, 54, 16}, {3, 1, 74, 16}, {3, 1, 47, 17}, {3, 1, 20, 0}, {4, 2, 1, 0}, {5, 2, 1, 0}};
	const int count = static_cast<int>(std::size(cases));
	packing::ByteWriter list;
	// The list is a count, then that many keys, then seven numbers for each key in the same order.
	list.i32(count);
	for(int id = 1; id <= count; ++id)
		list.area("key" + std::to_string(id));
	for(const EffectCase& test : cases)
		list.i32s({test.category, test.target, 0, 100, test.attribute, 1, 0});
	const SmallPackage package;
	const KotodamaManager::Cards cards = applied(package, list.bytes(), count);
	for(int id = 1; id <= count; ++id)
	{
		const EffectCase& test = cases[id - 1];
		EXPECT_EQ(cards[id].effectType, test.effectType)
			<< test.category << " " << test.target << " " << test.attribute;
	}
}

TEST(Attributes, ListsThatAreNotAsTheyShouldBe)
{
	const SmallPackage package;
	packing::ByteWriter list;
	// key1 stands twice, so its records are the first and the third, and there is no key3.
	list.i32(3).area("key1").area("key2").area("key1");
	list.i32s({1, 1, 7, 100, 1, 2, -256, 1, 1, 0, 200, 2, 2, 0, 3, 1, 0, 300, 33, 2, 0});
	const KotodamaManager::Cards cards = applied(package, list.bytes(), 3);
	EXPECT_EQ(cards[1].cost, 300) << "the later record of a key counts";
	EXPECT_EQ(cards[3].category, 0) << "no record, no effect";

	const std::string bytes = list.bytes();
	// A record takes 28 bytes. Cutting 30 removes the third one and the last two bytes of the
	// second, so key1 keeps the cost 100 of its first record.
	const KotodamaManager::Cards cut = applied(package, std::string_view(bytes).substr(0, bytes.size() - 30), 3);
	EXPECT_EQ(cut[1].cost, 100);
	EXPECT_TRUE(cut[1].attrFlag);
	EXPECT_EQ(cut[1].attr.extraCode, -256);
	EXPECT_EQ(cut[2].cost, 0) << "half a record";
	// Neither count fits the single key that follows. Such a list must be given up without reading
	// on or reserving room for the count.
	for(const int32_t count : {-1, 0x7fffffff})
		EXPECT_EQ(applied(package, packing::ByteWriter().i32(count).area("key1").bytes(), 1)[1].cost, 0);
}

TEST(Attributes, EnchantsAndWhatTheyWorkOn)
{
	// Enchant 11 works on ids 1 and 6, which both have element 1, and not on 7 with element 2. The
	// element alone doesn't settle it: 5 has element 4 like 4 and 9, but 14 doesn't work on it.
	constexpr std::tuple<int, int, bool> cases[] = {{11, 1, true}, {11, 6, true}, {11, 7, false}, {14, 4, true},
		{14, 9, true}, {14, 5, false}, {15, 33, false}, {15, 56, true}, {25, 3, true}, {62, 80, true}, {22, 28, true},
		{22, 29, false}, {22, 33, false}, {23, 33, true}, {26, 36, true}, {24, 28, false}, {1, 1, false},
		{28, 1, false}};
	for(const auto& [enchant, target, works] : cases)
		EXPECT_EQ(KotodamaManager::checkEnchantSkillIsWork({enchant, 5, 0}, {target, 1, 0}), works)
			<< enchant << " on " << target;
	for(int id = 0; id < 90; ++id)
		EXPECT_EQ(KotodamaManager::checkKtBuffDebuffIsPositive(id), id != 43 && id != 44 && id != 45 && id != 74);
	EXPECT_TRUE(KotodamaManager::checkCheeringSkillIsWork({1, 1, 0}));
	EXPECT_TRUE(KotodamaManager::checkCheeringSkillIsWork({33, 1, 0}));
	EXPECT_FALSE(KotodamaManager::checkCheeringSkillIsWork({28, 1, 0}));
}

TEST(Attributes, SmallQuestions)
{
	// The codes 1 to 13 are the ones on one's own side; the pairs stand at both edges of that
	// range.
	for(const auto& [code, isOpponent] : {std::pair(-1, true), {0, true}, {1, false}, {13, false}, {14, true}})
		EXPECT_EQ(KotodamaManager::ktTargetIsOpponent(code), isOpponent) << code;
	// The low byte is the attribute and the rest its value, so 38405 gives 5 and 150. A negative
	// code must keep its sign: -256 is attribute 0 with the value -1.
	EXPECT_EQ(KotodamaManager::parseKtAttrDetail(150 * 256 + 5), (KT_ATTR_KEY_VAL{5, 150, 0}));
	EXPECT_EQ(KotodamaManager::parseKtAttrDetail(-256), (KT_ATTR_KEY_VAL{0, -1, 0}));
	// The brightness is added to each part of the colour and held between 0 and 255. The second
	// line shows the base: 28, 28 and 155 plus 100 are 128, 128 and 255.
	EXPECT_EQ(KotodamaManager::getKotodamaCategoryColor(2, 200), (Colour{255, 255, 255}));
	EXPECT_EQ(KotodamaManager::getKotodamaCategoryColor(2, -100), (Colour{28, 28, 155}));
	EXPECT_EQ(KotodamaManager::getKotodamaCategoryColor(9, 0), black);
	EXPECT_EQ(KotodamaManager::getKotodamaCategoryName(4, true), "祈祷");
	EXPECT_EQ(KotodamaManager::getKotodamaCategoryName(-1, false), "");
	EXPECT_EQ(KotodamaManager::getKotodamaElementName(21, true), "斬");
	EXPECT_EQ(KotodamaManager::getKotodamaElementName(4, false), "");
	EXPECT_EQ(KotodamaManager::getDebuffGuardEftName({39, 3, 0}), "sup_db_guard_seal");
	EXPECT_EQ(KotodamaManager::getDebuffGuardEftName({39, 4, 0}), "");
	EXPECT_EQ(KotodamaManager::getDebuffGuardEftName({41, 1, 0}), "sup_reel_guard_3");
	EXPECT_EQ(KotodamaManager::getDebuffGuardEftName({42, 1, 0}), "");
	EXPECT_EQ(KotodamaManager::createBarrierLvText(4), "吸収");
	EXPECT_EQ(KotodamaManager::createBarrierLvText(5), "");
}

TEST(Attributes, SlowReelsCostMore)
{
	const SmallPackage package;
	// The cost is multiplied by one, two or three for the difficulties 0 to 2; any other tested
	// value counts as one.
	for(const auto& [difficulty, cost] : {std::pair(0, 12), {1, 24}, {2, 36}, {3, 12}, {-1, 12}})
	{
		VantoGameData::setRouletteDifficulty(difficulty);
		EXPECT_EQ(KotodamaManager::getKtCost(12), cost) << difficulty;
	}
	VantoGameData::setGameMoney(100);
	// The result is the money left: 100 minus 30, and then 0, since 300 is more than the remaining
	// 70.
	EXPECT_EQ(KotodamaManager::useKtCost(30), 70);
	EXPECT_EQ(KotodamaManager::useKtCost(300), 0);
}

TEST(Attributes, MasterRows)
{
	const SmallPackage package;
	package.table("kt_attr_master", "a:int,b:text,c:text,d:text,e:text,f:text,g:text,h:text,i:text,j:text\n"
									"5,old,0,0+0,1+2,0,0,0,0,what\n"
									"7,same,pg,3+-4,10+20,all+1+2+3+4,vv,線,詳しく,kj\n"
									"5,same,atk,0+0,1+2,0,0,0,0,ten\n");
	KotodamaManager& manager = KotodamaManager::sharedManager();
	// The offsets are split at the plus, so "3+-4" is 3 and -4, while the icon cell keeps its
	// pluses as text.
	const KT_ATTR_MASTER& row = manager.getKtAttrMasterData(7);
	EXPECT_EQ(row.valueKind, 5);
	EXPECT_EQ(row.extraOffset, (Vec2{3, -4}));
	EXPECT_EQ(row.labelOffset, (Vec2{10, 20}));
	EXPECT_EQ(row.subIconSpec, "all+1+2+3+4");
	EXPECT_EQ(manager.getKtAttrMasterData(5).labelText, "");
	EXPECT_EQ(manager.getKtAttrMasterData(5).lineText, "0") << "only some cells have a mark for none";
	EXPECT_EQ(manager.getKtAttrMasterData(6).attrId, 0);
	// Two rows carry this prefix and id 5 is found. Its earlier row was replaced as a whole, so
	// "old" leads nowhere.
	EXPECT_EQ(manager.getKtAttrMasterDataFromPrefix("same")->attrId, 5);
	EXPECT_EQ(manager.getKtAttrMasterDataFromPrefix("old"), nullptr);
}
}
