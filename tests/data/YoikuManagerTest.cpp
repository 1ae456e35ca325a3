/*
 * Checks how characters are fed and grow: how points become a liking, which records outlast a
 * reload, how effects are put into words, and what a meal costs. The fixture's few small tables
 * hold the foods, levels and texts that the expectations are traced from. A meal is prepared by
 * filling the shared manager's cache fields and then saved in one call, which pays the charms and
 * writes the powers to the character.
 */
#include "YoikuManager.h"
#include "CharaManager.h"
#include "SmallPackage.h"

namespace {
class Raising : public testing::Test
{
protected:
	Raising()
	{
		// The first food costs one charm of the first kind and two of the third. The second has a
		// bare 0 for its cost, which must still be read as five entries.
		package_.table("food_master",
			"id:int,name:text,key:text,cost:text,exp:int,bowl:int,level:int,power:int,value:int\n"
			"1,しおむすび,musubi,1+0+2+0+0,30,0,1,1,5\n2,山菜汁,sansai,0,40,1,1,6,5\n");
		package_.table("yoiku_lv", "level:int,exp:int\n1,60\n2,90\n");
		package_.table("food_attr_master",
			"id:int,a:text,b:text,c:text,name:text,text:text,d:int\n1,,,,体力+vv%,体力がchvv%上がる,0\n18,,,,x,y,0\n");
		// The last columns repeat in pairs of a zone and a line: a and c belong to zone 1, b to
		// zone 2.
		package_.table("food_eft/musubi/fdef_musubi_nagi",
			"points:int,a:text,b:text,c:text,zone:int*,line:text*\n130,x,y,z,1,a,2,b,1,c\n");
	}

	SmallPackage package_;
	YoikuManager& manager_ = YoikuManager::sharedManager();
};

TEST_F(Raising, LikingByPoints)
{
	// The numbers lie on both sides of each border: a liking rises at exactly 80, 100 and 120.
	const int points[] = {79, 80, 99, 100, 119, 120};
	const int types[] = {1, 2, 2, 3, 3, 4};
	for(int i = 0; i < 6; ++i)
		EXPECT_EQ(YoikuManager::convertFoodResultPointType(points[i]), types[i]);
	EXPECT_EQ(YoikuManager::convertFoodResultExpCoef(1), 0.6f);
	EXPECT_EQ(YoikuManager::convertFoodResultExpCoef(5), 1.0f);
	EXPECT_EQ(YoikuManager::getFoodResultPointTypeName(4), "好き");
	EXPECT_EQ(YoikuManager::getFoodResultPointTypeName(0), "");
	EXPECT_EQ(YoikuManager::getYoikuFoodAttrName(3, true), "魚介");
	EXPECT_EQ(YoikuManager::getYoikuFoodAttrName(3, false), "water");
	EXPECT_EQ(YoikuManager::getYoikuFoodAttrName(6, true), "");
}

TEST_F(Raising, RecordsAreKept)
{
	manager_.getCharaYoikuInfo(4) = {.charaId = 4, .yiExp = 30, .yiLevel = 4, .eatTS = 9};
	manager_.saveCharaYoikuInfoAsCurrent(4);
	manager_.loadCharaYoikuData();
	EXPECT_EQ(manager_.getCharaYoikuInfo(4).yiExp, 30);
	// The time of eating is not kept with the record, so after loading it is 0, while experience
	// and level return.
	EXPECT_EQ(manager_.getCharaYoikuInfo(4).eatTS, 0);
	manager_.targetCharaId = 4;
	EXPECT_EQ(manager_.getCurrentTargetCharaLv(), 4);
	EXPECT_EQ(manager_.getLvUpExp(2), 90);
	// The table ends at level 2; beyond it nothing is needed and 0 comes back.
	EXPECT_EQ(manager_.getLvUpExp(3), 0);
}

TEST_F(Raising, FoodsAndTheirWords)
{
	EXPECT_EQ(YoikuManager::getFoodInfo(99).foodId, 0);
	// The unknown food above gave an empty entry, which must not have been added to the table.
	EXPECT_EQ(manager_.foods().count(), 2) << "a look-up leaves nothing behind";
	EXPECT_EQ(YoikuManager::getFoodInfo(2).gofuCost.size(), 5u);
	manager_.onObtainFood(1);
	EXPECT_EQ(YoikuManager::getFoodInfo(1).foodState, FOOD_INFO::Obtained);
	EXPECT_EQ(YoikuManager::getFoodInfo(1).foodState, FOOD_INFO::Obtained);

	EXPECT_EQ(manager_.createFoodAttrDesc(1, 15, false, false), "体力+15%");
	// The value takes the place of "vv", and with the last flag set "ch" becomes a line break.
	EXPECT_EQ(manager_.createFoodAttrDesc(1, 15, true, true), "体力が\n15%上がる");
	// Attribute 18 has fixed words of its own; the x and y of its row are not used. An attribute
	// without a row gives an empty text.
	EXPECT_EQ(manager_.createFoodAttrDesc(18, 1, true, false), "戦闘不能時に１度だけ体力50%で復活");
	EXPECT_EQ(manager_.createFoodAttrDesc(77, 1, true, false), "");

	// The 0 is an empty place among the foods and loads nothing.
	manager_.loadFoodEftData(1, {1, 0}, 1);
	ASSERT_EQ(manager_.foodEftCache().count(), 1);
	EXPECT_EQ(manager_.foodEftCache()[1].foodPoint, 130);
	// The three general texts come first, then the lines of the zone asked for; b is left out.
	EXPECT_EQ(manager_.foodEftCache()[1].eftTexts, (std::vector<std::string>{"x", "y", "z", "a", "c"}));
}

TEST_F(Raising, MealIsPaidAndEaten)
{
	for(int kind = 1; kind <= YoikuManager::gofuKinds; ++kind)
		YoikuManager::setGofuStock(kind, 3);
	// The cache must be filled before the save: it says who eats, what, and which powers come of
	// it.
	manager_.cacheCharaId = 1;
	manager_.cacheFoodIds = {1, 0, 1};
	manager_.cachePowers = {{21, 5}, {1, 10}, {6, 0}};
	manager_.saveFromYoikuCache();
	// The food is eaten twice, so two charms of the first kind and four of the third are due. From
	// three of each that leaves 1 and 0, as a stock does not fall below nothing.
	const int left[] = {1, 3, 0, 3, 3};
	for(int kind = 1; kind <= YoikuManager::gofuKinds; ++kind)
		EXPECT_EQ(YoikuManager::getGofuStock(kind), left[kind - 1]) << kind;
	// Powers are stored in the order of their ids, and one of 0 is left out.
	EXPECT_EQ(CharaManager::sharedManager().getCharaBaseInfo(1).abilityStr, "1_10+21_5");

	YoikuManager::setGofuStock(2, 2);
	YoikuManager::addGofuStock(2, 5);
	EXPECT_EQ(YoikuManager::getGofuStock(2), 7);
	YoikuManager::decGofuStock(2, 9);
	EXPECT_EQ(YoikuManager::getGofuStock(2), 0);
}
}
