#include "HomeFacilityManager.h"
#include "CreationManager.h"
#include "ItemManager.h"
#include "QuestManager.h"
#include "SmallPackage.h"
#include "VantoGameData.h"

namespace {
class Facilities : public testing::Test
{
protected:
	Facilities()
	{
		package_.table("item_master",
			"id:int,name:text,prefix:text,kind:text,exp:int,money:int,materials:text,world:int\n"
			"30,土,nendo,b,1,1,0,1\n32,欠片,maga1,b,1,1,0,1\n33,勾玉,maga2,b,1,1,0,1\n154,壺,tsubo,f,1,1,0,1\n"
			"60,鉄,tetsu,b,1,1,0,2\n211,鍋,nabe,f,1,1,0,2\n212,湯,yu,z,1,1,0,2\n");
		const std::string columns =
			"id:int,name:text,prefix:text,price:int,tool:int,yield:int,materials:text,stage:text,spare:text\n";
		// Facility 25 is tied to stage 4_1, and 2 needs the tool 154 and three of item 30. The ids
		// also decide the category, as the first test spells out.
		package_.table("home_facility_master",
			columns + "1,畑,hatake,0,0,0,0,0,0\n2,蕪,kabu,8000,154,49,30_3,0,0\n10,霊樹,reiju,0,0,0,0,0,0\n"
					  "15,斧,ono,0,0,0,0,0,0\n25,竿,sao,9,0,0,0,4_1,0\n30,岩,iwa,0,0,0,0,0,0\n40,竈,kama,0,0,0,0,0,0\n"
					  "45,鍋,nabe,0,0,0,0,0,0\n60,杭,kui,10000,0,0,30_5+32_1,0,0\n");
		package_.table("home_facility_master_v3",
			columns + "1,竈+を直す+を直し,kama,500,211,0,60_2,0,0\n2,湯殿+を建てる+を建て,yu,500,212,0,0,0,0\n");
		package_.table("ritsu_inst_master", "id:int,tool:int,price:int,materials:text,tale:int\n3,154,700,30_1,89\n");
	}
	// The world line has to be set first because both loads depend on it. Repeating the call also
	// makes the facilities take up changed quest progress and saved states.
	void enter(int worldLine)
	{
		VantoGameData::setCurrentWorldLine(worldLine);
		ItemManager::loadItemMasterData();
		facilities_.loadHomeFacilityMasterData();
	}
	std::vector<int> buyable() const
	{
		std::vector<int> categories;
		// A category counts by being a key of the result; the value beside it isn't looked at.
		for(const auto& [category, flag] : facilities_.isSomeAbleOpenFacility())
			categories.push_back(category);
		return categories;
	}

	SmallPackage package_;
	HomeFacilityManager& facilities_ = HomeFacilityManager::sharedManager();
};

TEST_F(Facilities, ListFollowsTheStory)
{
	enter(1);
	EXPECT_EQ(facilities_.getHomeFacilityInfo(25), nullptr) << "its stage isn't cleared";
	// Progress alone doesn't change the loaded list, so the facilities are loaded again.
	QuestManager::setQuestStageProgress(4, 1, 2);
	enter(1);
	const std::map<int, int> categories = {{1, 1}, {10, 3}, {15, 3}, {25, 2}, {30, 4}, {40, 5}, {45, 5}, {60, 6}};
	for(const auto& [id, category] : categories)
	{
		ASSERT_NE(facilities_.getHomeFacilityInfo(id), nullptr) << id;
		EXPECT_EQ(facilities_.getHomeFacilityInfo(id)->category, category) << id;
	}
	EXPECT_EQ(facilities_.getHomeFacilityInfo(60)->materials, (std::map<int, int>{{30, 5}, {32, 1}}));
	EXPECT_EQ(HomeFacilityManager::getFacilityCategoryName(3), "霊樹");
	EXPECT_EQ(HomeFacilityManager::getFacilityCategoryName(7), "");
	EXPECT_EQ(HomeFacilityManager::getFacilityCategoryColor(0), black);
}

TEST_F(Facilities, WhatTheNextLevelCosts)
{
	enter(1);
	struct Row
	{
		int level = 0;
		int price = 0;
		std::map<int, int> items;
	};
	// Levels 0 to 4 have their own prices. Any other level tested, be it 5 or -1, gets the highest
	// one.
	const Row rows[] = {{0, 10000, {{32, 1}}}, {1, 20000, {{32, 2}}}, {2, 30000, {{33, 1}}}, {3, 40000, {{33, 3}}},
		{4, 50000, {{32, 5}, {33, 5}}}, {5, 200000, {{33, 8}}}, {-1, 200000, {{33, 8}}}};
	for(const Row& row : rows)
	{
		EXPECT_EQ(HomeFacilityManager::getAmountUpFacility_LvUpPrice(row.level), row.price);
		EXPECT_EQ(HomeFacilityManager::getAmountUpFacility_LvUpRequireItem(row.level), row.items) << row.level;
	}
}

TEST_F(Facilities, CategoriesWithSomethingToBuy)
{
	// One short of the 10000 that the first level-up of facilities 1 and 10 costs, so these stay
	// out and the free 15 and 45 remain.
	VantoGameData::setGameMoney(9999);
	enter(1);
	EXPECT_EQ(buyable(), (std::vector<int>{3, 5})) << "what costs nothing";
	// Three of item 30 and 8000 of money are what facility 2 asks for, which brings in category 1.
	ItemManager::setItemStock(30, 3);
	EXPECT_EQ(buyable(), (std::vector<int>{1, 3, 5}));
	facilities_.setFacilityState(2, 1);
	facilities_.setFacilityState(15, 1);
	facilities_.setFacilityState(45, 1);
	EXPECT_TRUE(buyable().empty());
	// The finished tale 89 unlocks the row of ritsu_inst_master, whose price of 700 and single
	// item 30 are at hand. It shows up as category 7.
	CreationManager::setMtgState(89, 2);
	EXPECT_EQ(buyable(), std::vector<int>{7});
	// A stock of 0 already counts as having obtained the tool, so it isn't offered again.
	ItemManager::setItemStock(154, 0);
	EXPECT_TRUE(buyable().empty()) << "the tool is known";

	// Money is plenty now, but facility 60 stays out: it needs five of item 30 and there are
	// three. What is left are the level-ups of 1 and 10.
	VantoGameData::setGameMoney(900000);
	ItemManager::setItemStock(32, 99);
	ItemManager::setItemStock(33, 99);
	EXPECT_EQ(buyable(), (std::vector<int>{1, 3})) << "30 and 40 are never for sale";
	// Level 5 is the top, so facility 1 drops out while 10 can still rise from 4.
	facilities_.setFacilityState(1, 5);
	facilities_.setFacilityState(10, 4);
	EXPECT_EQ(buyable(), std::vector<int>{3});
	facilities_.setFacilityState(10, 77);
	enter(1);
	EXPECT_EQ(facilities_.getHomeFacilityInfo(10)->state, 5) << "a foreign save";
	EXPECT_TRUE(buyable().empty());
}

TEST_F(Facilities, OwnedInACategory)
{
	enter(1);
	// Facility 1 counts as owned from the start, without a state having been set.
	EXPECT_TRUE(facilities_.isSomePurchasedFacility(1));
	EXPECT_FALSE(facilities_.isSomePurchasedFacility(4));
	facilities_.setFacilityState(30, 3);
	EXPECT_FALSE(facilities_.isSomePurchasedFacility(4)) << "a level alone is nothing built";
	facilities_.setFacilityState(60, 1);
	EXPECT_TRUE(facilities_.isSomePurchasedFacility(6));
}

TEST_F(Facilities, TheCampKnowsItsFacilitiesByTheirTools)
{
	package_.table("fc_desc/fcd_yu", "words:text\nあつい+湯\n");
	VantoGameData::setGameMoney(500);
	enter(2);
	EXPECT_EQ(facilities_.getHomeFacilityInfo(1)->category, 0);
	// Facility 2 costs exactly the 500 at hand and no items, while 1 also needs two of item 60.
	EXPECT_TRUE(facilities_.isSomeAbleOpenFacility_V3());
	ItemManager::setItemStock(212, 0);
	// Loading again derives the state of facility 2 from its tool 212, which is known since its
	// stock became 0.
	facilities_.loadHomeFacilityMasterData();
	EXPECT_EQ(facilities_.getHomeFacilityInfo(2)->state, 1);
	EXPECT_FALSE(facilities_.isSomeAbleOpenFacility_V3());
	ItemManager::setItemStock(60, 2);
	EXPECT_TRUE(facilities_.isSomeAbleOpenFacility_V3());
	EXPECT_EQ(facilities_.getFacilityDetailDescFromId(2), "あつい\n湯");
	EXPECT_EQ(facilities_.getFacilityDetailDescFromId(9), "");
	const std::string& name = facilities_.getHomeFacilityInfo(1)->name;
	// A name has three parts: the thing, the ending for a label and the ending for a question. A
	// name without parts still gets the question's ending.
	EXPECT_EQ(HomeFacilityManager::createV3FacitiliName(name, false), "竈を直す");
	EXPECT_EQ(HomeFacilityManager::createV3FacitiliName(name, true), "竈を直しますか？");
	EXPECT_EQ(HomeFacilityManager::createV3FacitiliName("竈", true), "竈ますか？");
}
}
