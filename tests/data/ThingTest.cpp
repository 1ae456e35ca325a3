/*
 * Checks the common handle for whatever a player can hold, and the costs built from it, against
 * the managers that keep the real counts. Each kind is given and taken through the handle and read
 * back from its manager, while a snapshot of the possessions shows whether anything else moved.
 * Costs are then paid with the goods handed over inside the payment, at last in a process that is
 * killed, to show that price and goods are saved together.
 */
#include "Cost.h"
#include "GachaManager.h"
#include "HomeFacilityManager.h"
#include "ItemManager.h"
#include "KilledGame.h"
#include "Possessions.h"
#include "PremiumOrbs.h"
#include "SmallPackage.h"
#include "VantoGameData.h"

#include <gmock/gmock.h>

namespace {
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

class Things : public testing::Test
{
protected:
	Things()
	{
		package_.table("item_master",
			"id:int,name:text,prefix:text,kind:text,exp:int,money:int,materials:text,world:int\n"
			"1,紙,kami,b,1,1,0,0\n2,墨,sumi,b,1,1,0,0\n100,筆,fude,z,1,1,1+2,0\n");
		// The purchases below count on these 500: one of 300 leaves 200, one of 100 leaves 400.
		VantoGameData::setGameMoney(500);
		// Leaves a mark for the kill test, which looks whether it is cleared together with the
		// payment.
		VantoGameData::saveEventInfoForCrossScene(1, "", "");
	}

	SmallPackage package_;
};

// Each kind is the one that the managers count, and none stands for another.
TEST_F(Things, AreCountedGivenAndTaken)
{
	struct Case
	{
		Thing thing;
		// Asks the manager directly, past the handle under test. The lambdas capture nothing and
		// so convert to plain function pointers.
		int (*counted)();
		bool canBeTaken = true;
		// Where more than one of it can be held.
		int most = 0;
	};
	// Rows that stop early can be taken and name no limit to check. The manager's own count is
	// brought to "how many are held": an unknown item's negative stock becomes 0, and a recipe's
	// stock of -1 or 0 becomes 0 or 1.
	const Case cases[] = {
		{{Thing::Item, 1}, [] { return std::max(ItemManager::getItemStock(1), 0); }, true, 99},
		{{Thing::Power}, VantoGameData::getGameMoney},
		{{Thing::DiaryPage, 2}, [] { return static_cast<int>(ItemManager::isHarunote(2)); }, false, 1},
		{{Thing::Charm, 3}, [] { return YoikuManager::getGofuStock(3); }, true, 50},
		{{Thing::Food, 4}, [] { return YoikuManager::getFoodState(4) / FOOD_INFO::Obtained; }, false, 1},
		{{Thing::Memory, 5}, [] { return GachaManager::getGachaState(5); }, false, 1},
		{{Thing::TeaPower}, GachaManager::getGachaStock, true, 99},
		{{Thing::TeaGrounds}, GachaManager::getGcChakasuStock},
		{{Thing::SpeedUp}, VantoGameData::getHouchiFastItemCount, true, 6},
		{{Thing::RainbowOrb}, PremiumOrbs::count},
		{{Thing::Recipe, 100}, [] { return ItemManager::getItemStock(100) + 1; }, false, 1},
	};
	for(const Case& row : cases)
	{
		SCOPED_TRACE(testing::PrintToString(row.thing));
		const int before = row.counted();
		const std::map<Thing, int> held = possessions();
		// Things that cannot be taken back are given once, as they can be held just once.
		const int given = row.canBeTaken ? 3 : 1;
		row.thing.give(given);
		EXPECT_EQ(row.counted(), before + given);
		EXPECT_EQ(row.thing.held(), before + given);
		if(row.most)
		{
			EXPECT_EQ(row.thing.most(), row.most);
		}
		// With the 500 of money: 3 given makes 503, 2 taken leaves 501, the million leaves 0, and
		// giving back the first 500 restores the start.
		row.thing.take(2);
		EXPECT_EQ(row.counted(), row.canBeTaken ? before + 1 : before + given);
		row.thing.take(1000000);
		EXPECT_EQ(row.thing.held(), row.canBeTaken ? 0 : before + given) << "never less than nothing";
		row.thing.give(before);
		// What could be taken is back where it was; what could not may still differ by the one
		// given. A second difference would mean that another kind was touched.
		EXPECT_THAT(changesSince(held), testing::SizeIs(testing::Le(1u))) << "nothing else";
	}
	Thing{Thing::Orb, 1}.give();
	EXPECT_EQ((Thing{Thing::Orb, 1}.held()), 0) << "it is only shown";
}

TEST_F(Things, FacilitiesGrowByLevels)
{
	package_.table("home_facility_master",
		"id:int,name:text,prefix:text,price:int,tool:int,gain:int,materials:text,stage:text,rest:int\n"
		"1,畑,hatake,1,0,0,0,0,0\n2,井戸,ido,1,0,0,0,0,0\n");
	VantoGameData::setCurrentWorldLine(1);
	const Thing field = {Thing::Facility, 1};
	field.give();
	field.give();
	EXPECT_EQ(field.held(), 2);
	// The limit belongs to the facility: the first grows to level 5, the second has a single
	// level.
	EXPECT_EQ(field.most(), 5);
	EXPECT_EQ((Thing{Thing::Facility, 2}.most()), 1);
	HomeFacilityManager::sharedManager().loadHomeFacilityMasterData();
	EXPECT_EQ(field.held(), 2) << "saved";
}

TEST_F(Things, CostsArePaidWholeOrNotAtAll)
{
	const Thing paper = {Thing::Item, 1};
	const Thing orb = {Thing::RainbowOrb};
	const Cost cost = {.money = 300, .things = {{paper, 2}, {orb, 1}}};
	// The goods are handed over by the callback, so a refused payment must leave the recipe
	// ungiven too.
	const auto buy = [&] { return cost.pay([] { Thing{Thing::Recipe, 100}.give(); }); };
	paper.give(1);
	const std::map<Thing, int> before = possessions();
	EXPECT_EQ(cost.missing().money, 0);
	// One sheet is there and two are asked, so one is missing; money and orb suffice and are not
	// listed.
	EXPECT_THAT(cost.missing().things, ElementsAre(Pair(paper, 1)));
	EXPECT_FALSE(buy());
	EXPECT_THAT(changesSince(before), IsEmpty());

	paper.give(1);
	EXPECT_TRUE(cost.missing().isNothing());
	EXPECT_TRUE(buy());
	// Counted from the single sheet at the snapshot: one more given and two paid makes -1.
	EXPECT_THAT(changesSince(before), ElementsAre(Pair(paper, -1), Pair(Thing{Thing::Power}, -300), Pair(orb, -1),
										  Pair(Thing{Thing::Recipe, 100}, 1)));

	paper.give(2);
	// The first purchase left 200 of the 500, and 300 are asked.
	EXPECT_EQ(cost.missing().money, 100);
	EXPECT_FALSE(buy());
	EXPECT_TRUE(Cost().pay()) << "what is free can always be had";
}

// Killed before, amidst or after a purchase, the player has the money or the goods.
TEST_F(Things, AKillSplitsNoPurchase)
{
	// Closed here and after each round, so that what is read next comes from the file that the
	// killed process left.
	VantoDBUtil::closeSaveData();
	// The order matters: the broken purchase leaves 500 and no charm for the second round, which
	// then ends with 400 and one.
	for(const bool isAmidst : {true, false})
	{
		killedAfter([&] {
			Cost{.money = 100}.pay([&] {
				Thing{Thing::Charm, 2}.give();
				VantoGameData::resetCrossSceneInfo();
				// SIGKILL cannot be caught, so nothing gets tidied up or finished after the goods
				// were given and before the payment is complete.
				if(isAmidst)
					raise(SIGKILL);
			});
			return "";
		});
		EXPECT_EQ(VantoGameData::getGameMoney(), isAmidst ? 500 : 400);
		EXPECT_EQ(YoikuManager::getGofuStock(2), isAmidst ? 0 : 1);
		EXPECT_EQ(VantoGameData::getEventInfoForCrossScene().eventCase == 0, !isAmidst) << "what goes with it, too";
		VantoDBUtil::closeSaveData();
	}
}
}
