/*
 * Checks the goods of the shop with their levels and prices, and the tools that open only after
 * certain stages or other tools. The fixture writes the item table and both shop tables before
 * initData is called, and the tests then change saved progress and stock to see the shop follow.
 * States are worked out anew on each call, while the list of tools already announced is saved.
 */
#include "ShopManager.h"
#include "ItemManager.h"
#include "QuestManager.h"
#include "Saved.h"
#include "SmallPackage.h"

namespace {
class Shop : public testing::Test
{
protected:
	Shop()
	{
		package_.table("item_master",
			"id:int,name:text,prefix:text,kind:text,exp:int,money:int,materials:text,world:int\n3,竹,take,b,1,1,0,0\n"
			"101,道具,chorikigu,f,1,1,0,0\n102,魚,gyokai,f,1,1,0,0\n103,重箱,jubako,f,1,1,0,0\n104,灯,chochin,z,1,1,0,"
			"0\n");
		package_.table("shop_data",
			"kind:text,name:text,spare:text,words:text,opens:text,prices:counted\n"
			"hn,奉納,0,多く+ささげる,take+gyokai,100;200\ninst,霊具,0,x,0,\nreiro,霊漏,0,y,0,7\n");
		package_.table("shop_inst_data",
			"name:text,item:int,price:int,materials:text,stage:text,needs:int\n"
			"道具,101,5,3,0,0\n魚,102,5,3+101,0,101\n重箱,103,5,3,1_2,101\n灯,104,5,3,1_2,0\n");
		shop_.initData();
	}

	SmallPackage package_;
	ShopManager& shop_ = ShopManager::sharedManager();
};

TEST_F(Shop, GoodsAreAsLongAsTheirPrices)
{
	// The level is written past the manager, like a damaged save. Goods 3 has a single price, so
	// 900 has to come out as 1.
	Saved<int>("SAVED_KEY_SHOP_ITEM_STATE3") = 900;
	// Three goods come from the table and take the ids 1 to 3; the daily reward with id 8 is the
	// fourth and has no row.
	ASSERT_EQ(shop_.shopItemList().size(), 4u);
	const SHOP_ITEM_INFO* offering = shop_.getShopItemInfo(1);
	ASSERT_NE(offering, nullptr);
	EXPECT_EQ(offering->levelPrices, (std::vector<int>{100, 200}));
	EXPECT_EQ(offering->desc, "多く\nささげる");
	EXPECT_EQ(shop_.getShopItemInfo(2)->kind, SHOP_ITEM_INFO::Tools);
	EXPECT_EQ(shop_.getShopItemInfo(2)->maxLevel, 0);
	EXPECT_EQ(shop_.getShopItemInfoFromKind(SHOP_ITEM_INFO::Furnace)->goodsId, 3);
	EXPECT_EQ(shop_.getShopItemInfoFromKind(SHOP_ITEM_INFO::DailyReward)->goodsId, 8);
	EXPECT_EQ(shop_.getShopItemInfo(4), nullptr);
	EXPECT_EQ(shop_.getItemSubText(1, 0), "Lv1");
	// Two prices mean two levels, so at level 2 there is nothing left to buy. Goods without prices
	// show no level at all.
	EXPECT_EQ(shop_.getItemSubText(1, 2), "Max");
	EXPECT_EQ(shop_.getItemSubText(2, 0), "");
	EXPECT_EQ(shop_.getItemSubText(8, 0), "00:00");

	shop_.setShopItemLevel(1, 2);
	EXPECT_EQ(shop_.getShopItemInfo(1)->level, 2);
	EXPECT_EQ(shop_.getShopItemInfo(3)->level, 1) << "a foreign save";
}

TEST_F(Shop, ToolsWaitForStagesAndOtherTools)
{
	// State 0 waits for a stage, 1 for another tool, 2 can be opened and 3 is owned. Tool 3 needs
	// both stage 1_2 and item 101, so it goes from 0 over 1 to 2 below.
	EXPECT_EQ(shop_.calcShopInstState(), (std::map<int, int>{{1, 2}, {2, 1}, {3, 0}, {4, 0}}));
	EXPECT_EQ(shop_.getAbleOpenInstCount(), 1);
	QuestManager::setQuestStageProgress(1, 2, 2);
	EXPECT_EQ(shop_.calcShopInstState(), (std::map<int, int>{{1, 2}, {2, 1}, {3, 1}, {4, 2}}));
	// A stock of 0 already counts as owning the tool; what matters is that a stock was set.
	ItemManager::setItemStock(101, 0);
	EXPECT_EQ(shop_.calcShopInstState(), (std::map<int, int>{{1, 3}, {2, 2}, {3, 2}, {4, 2}}));
	EXPECT_EQ(shop_.getShopInstInfoFromId(2)->materialIds, (std::vector<int>{3, 101}));
	EXPECT_EQ(shop_.convertShopInstIdFromShopObj(3), 103);
	EXPECT_EQ(shop_.convertShopInstIdFromShopObj(9), 0);
}

TEST_F(Shop, NewToolsAreToldOnce)
{
	// This pair doesn't follow from the states, in which only 101 can be opened yet.
	EXPECT_EQ(ShopManager::getCurrentOpenedInstList(), (std::vector<int>{102, 101})) << "known from the start";
	EXPECT_FALSE(shop_.isSomeNewAbleOpenInst());
	QuestManager::setQuestStageProgress(1, 2, 2);
	EXPECT_TRUE(shop_.isSomeNewAbleOpenInst());
	// The update replaces the list with the tools that can be opened now, so 104 is new before it
	// and known after it.
	shop_.updateNewUnlockAbleInstState();
	EXPECT_EQ(ShopManager::getCurrentOpenedInstList(), (std::vector<int>{101, 104}));
	EXPECT_FALSE(shop_.isSomeNewAbleOpenInst());
	// Another start must not bring the first pair back, or 104 would be announced again.
	shop_.initData();
	EXPECT_EQ(ShopManager::getCurrentOpenedInstList(), (std::vector<int>{101, 104}));
}

TEST_F(Shop, TextsOfTerms)
{
	// The first number is the kind of term, and the rest come from the text. A kind without a
	// number gets 0, and an unknown one gives an empty list.
	EXPECT_EQ(ShopManager::parseLockTermText("st_3_5"), (std::vector<int>{2, 3, 5}));
	EXPECT_EQ(ShopManager::parseLockTermText("eq_7"), (std::vector<int>{1, 7}));
	EXPECT_EQ(ShopManager::parseLockTermText("fr"), (std::vector<int>{3, 0}));
	EXPECT_TRUE(ShopManager::parseLockTermText("xx_1").empty());
	EXPECT_EQ(ShopManager::createItemListStr("take+gyokai"), "竹、魚");
}
}
