/*
 * Checks the item table of each world line, the bounds of the stocks, the texts and picture names,
 * and the diary pages. Stocks live both in the loaded table and in the save under "ITS" plus the
 * id, so several tests write one side, load again and read the other. Items of another world line
 * are missing from the table, and their stock then lives in the save alone.
 */
#include "ItemManager.h"
#include "SmallPackage.h"
#include "VantoGameData.h"
#include "VantoUtil.h"

namespace {
class Items : public testing::Test
{
protected:
	Items()
	{
		package_.table("item_master",
			"id:int,name:text,prefix:text,kind:text,exp:int,money:int,materials:text,world:int\n"
			"9,米,kome,b,12,40,0,0\n3,竹,take,b,12,40,0,0\n17,竹,take,b,1,1,0,0\n"
			"100,籠,kago,f,35,350,3+17+17,0\n101,灯,hi,z,1,1,3,0\n102,駒,koma,g,1,1,3,0\n30,土,tsuchi,b,8,9,0,1\n");
	}

	SmallPackage package_;
};

TEST_F(Items, TableOfTheWorldLine)
{
	// Materials are a list and not a set: 17 stands twice because two of it are needed.
	EXPECT_EQ(ItemManager::getItemInfo(100).materialIds, (std::vector<int>{3, 17, 17}));
	EXPECT_TRUE(ItemManager::getItemInfo(3).materialIds.empty());
	const int kinds[] = {ITEM_INFO::FoodTool, ITEM_INFO::SundriesTool, ITEM_INFO::PlayTool};
	for(int i = 0; i < 3; ++i)
		EXPECT_EQ(ItemManager::getItemInfo(100 + i).kind, kinds[i]);
	EXPECT_EQ(ItemManager::getItemInfo(9).hnMoney, 40);
	EXPECT_EQ(ItemManager::getItemIdFromPrefix("take"), 3) << "the smaller id";
	EXPECT_EQ(ItemManager::getItemIdFromPrefix("tsuchi"), -1);

	VantoGameData::setCurrentWorldLine(1);
	ItemManager::loadItemMasterData();
	EXPECT_EQ(ItemManager::getItemIdFromPrefix("tsuchi"), 30);
	EXPECT_EQ(ItemManager::sharedManager().itemTable().count(), 1);
}

TEST_F(Items, StockHasBounds)
{
	EXPECT_EQ(ItemManager::getItemStock(9), -1) << "never obtained";
	EXPECT_FALSE(ItemManager::addItem(9, 3));
	EXPECT_EQ(ItemManager::getItemStock(9), 3);
	// Taking more than there is stops at 0: 3 minus 5 doesn't fall back to -1, which would mean
	// never obtained.
	ItemManager::decItem(9, 5);
	EXPECT_EQ(ItemManager::getItemStock(9), 0);
	ItemManager::decItem(3, 1);
	EXPECT_EQ(ItemManager::getItemStock(3), 0) << "counts as known from now on";
	ItemManager::setItemStock(9, 94);
	// The result tells whether something was lost at the limit of 99. 94 and 5 just fit, but 98
	// and 5 would make 103.
	EXPECT_FALSE(ItemManager::addItem(9, 5));
	ItemManager::setItemStock(9, 98);
	EXPECT_TRUE(ItemManager::addItem(9, 5));
	// Adding to this number must not overflow on its way to the limit.
	ItemManager::setItemStock(9, 2147483647);
	EXPECT_TRUE(ItemManager::addItem(9, 5));
	EXPECT_EQ(ItemManager::getItemStock(9), 99);
	ItemManager::loadItemMasterData();
	EXPECT_EQ(ItemManager::getItemStock(9), 99);

	VantoUtil::setValueToUserDefault("ITS9", 5000, VantoUtil::Number);
	// The lower bound of a loaded stock is -1 and not 0, or unknown items would become known.
	VantoUtil::setValueToUserDefault("ITS3", -1, VantoUtil::Number);
	ItemManager::loadItemMasterData();
	EXPECT_EQ(ItemManager::getItemStock(9), 99) << "a foreign save";
	EXPECT_EQ(ItemManager::getItemStock(3), -1);
}

// Rewards and costs may be items of another world line: what is saved must survive.
TEST_F(Items, ItemsOfOtherWorldLinesKeepTheirStock)
{
	VantoUtil::setValueToUserDefault("ITS30", 40, VantoUtil::Number);
	// The table doesn't have item 30 here, so it reads as 0 although 40 are saved. Adding 2 and
	// taking 1 still works on the saved number, which gives the 41 below.
	EXPECT_EQ(ItemManager::getItemStock(30), 0);
	ItemManager::addItem(30, 2);
	ItemManager::decItem(30, 1);
	EXPECT_EQ(ItemManager::getItemStock(30), 0);
	VantoGameData::setCurrentWorldLine(1);
	ItemManager::loadItemMasterData();
	EXPECT_EQ(ItemManager::getItemStock(30), 41);
}

TEST_F(Items, WordsAndPictures)
{
	// A plus is a line break, and the one at the end adds no empty line.
	package_.table("item_desc/itd_kome", "words:text\n白い+粒+\n");
	EXPECT_EQ(ItemManager::getItemDetailDescFromId(9), "白い\n粒");
	EXPECT_EQ(ItemManager::getItemDetailDescFromId(3), "") << "its text is missing";
	EXPECT_EQ(ItemManager::createSozaiItemImagePrefix("kome"), "itm_kome.png");
	EXPECT_EQ(ItemManager::createInstItemImagePrefix("kago"), "inst_kago.png");
	EXPECT_EQ(ItemManager::getGogyoElemName(5), "土");
	EXPECT_EQ(ItemManager::getGogyoElemName(6), "");
	EXPECT_EQ(ItemManager::getItemCategoryImageColor(2), (Colour{0, 0, 255}));
	EXPECT_EQ(ItemManager::getItemCategoryImageColor(4), black);
}

TEST_F(Items, DiaryRemembersItsPages)
{
	package_.table("harunote_master", "id:int,title:text,spare:text\n1,朔,0\n14,終,0\n");
	ItemManager& items = ItemManager::sharedManager();
	// One page is added before the diary is read in this test and one after; both have to show as
	// obtained.
	ItemManager::addHarunote(14);
	EXPECT_EQ(items.diaryTable().count(), 2);
	EXPECT_TRUE(items.getDiaryInfo(14).isObtained);
	EXPECT_FALSE(items.getDiaryInfo(1).isObtained);
	EXPECT_EQ(items.getDiaryInfo(14).title, "終");
	EXPECT_EQ(items.getDiaryInfo(5).title, "");
	ItemManager::addHarunote(1);
	EXPECT_TRUE(items.getDiaryInfo(1).isObtained);
}
}
