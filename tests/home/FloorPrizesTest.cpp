/*
 * Checks how many orbs gather on the home's floor and which item each draw gives. Counts can be
 * compared directly, but draws are random, so they are made a thousand times and tallied by item
 * id. The item tests first write small tables and set stocks or facility states, because these
 * decide what a draw may give.
 */
#include "FloorPrizes.h"
#include "HomeFacilityManager.h"
#include "ItemManager.h"
#include "SmallPackage.h"
#include "VantoGameData.h"

#include <gmock/gmock.h>

#include <map>

// What the orbs on the home's floor give.

namespace {
using testing::AllOf;
using testing::ElementsAre;
using testing::Gt;
using testing::Key;
using testing::Lt;
using testing::Pair;

TEST(FloorPrizes, ComeOneForEachIntervalThatHasPassed)
{
	struct Case
	{
		unsigned away = 0;
		int due = 0;
	};
	// An interval lasts 40 and counts once it has been exceeded: 40 gives 0, 41 gives 1, 80 still
	// gives 1 and 81 gives 2. That fits (away - 1) / 40, and 1000 gives 999 / 40 = 24.
	for(const Case& row : std::initializer_list<Case>{{0, 0}, {40, 0}, {41, 1}, {80, 1}, {81, 2}, {1000, 24}})
		EXPECT_EQ(FloorPrizes::due(row.away), row.due) << row.away;
	// The time away is unsigned, so 0u - 5 wraps round to 4294967291 instead of turning negative.
	EXPECT_GT(FloorPrizes::due(0u - 5), 1000) << "a clock that was set back fills the floor";
}

class FloorItems : public testing::Test
{
protected:
	// How often each comes among a thousand.
	template <class Draw>
	static std::map<int, int> drawn(Draw draw)
	{
		// An item that was never drawn has no entry, and the map is sorted by id, so ElementsAre
		// with ascending keys also proves that nothing else came.
		std::map<int, int> counts;
		for(int i = 0; i < 1000; ++i)
			++counts[draw()];
		return counts;
	}
	static void hold(std::initializer_list<std::pair<int, int>> stocks)
	{
		for(const auto& [id, stock] : stocks)
			ItemManager::setItemStock(id, stock);
	}

	SmallPackage package_;
};

TEST_F(FloorItems, AreMostlyWhatToolsAskFor)
{
	package_.table("item_master", "id:int,name:text,prefix:text,kind:text,weight:int,money:int,materials:text,"
								  "world:int\n1,紙,paper,b,30,0,0,0\n2,竹,bamboo,b,10,0,0,0\n3,石,stone,b,10,0,0,0\n"
								  "4,金,gold,b,10,0,0,0\n100,扇,fan,z,0,0,1+2,0\n101,鐘,bell,z,0,0,4,0\n");
	EXPECT_THAT(drawn(FloorPrizes::drawKyoto), ElementsAre(Pair(0, 1000))) << "nothing is known yet";
	hold({{1, 0}, {2, 0}, {3, 0}, {100, 0}});
	// Gold and the bell that asks for it have no stock set, and gold isn't drawn. The bounds lie
	// around 675, 225 and 100: 900 draws shared 30 to 10 between the fan's paper and bamboo, and
	// 100 left for stone.
	EXPECT_THAT(drawn(FloorPrizes::drawKyoto), ElementsAre(Pair(1, AllOf(Gt(600), Lt(750))),
												   Pair(2, AllOf(Gt(170), Lt(280))), Pair(3, AllOf(Gt(60), Lt(140)))));
	EXPECT_THAT(drawn(FloorPrizes::drawShome), ElementsAre(Key(1), Key(2), Key(3)));
	// What there is plenty of gives way to what is short.
	hold({{1, 15}, {3, 8}});
	// Paper at 15 and stone at 8 drop out while bamboo is still at 0. Once bamboo has 15 too,
	// nothing is short and the three come again.
	EXPECT_THAT(drawn(FloorPrizes::drawKyoto), ElementsAre(Pair(2, 1000)));
	hold({{2, 15}});
	EXPECT_THAT(drawn(FloorPrizes::drawKyoto), ElementsAre(Key(1), Key(2), Key(3)));
}

TEST_F(FloorItems, ComeAlsoWhenNoneHasAnyWeight)
{
	package_.table("item_master", "id:int,name:text,prefix:text,kind:text,weight:int,money:int,materials:text,"
								  "world:int\n1,紙,paper,b,0,0,0,0\n2,竹,bamboo,b,0,0,0,0\n100,扇,fan,z,0,0,1+2,0\n");
	hold({{1, 0}, {2, 0}, {100, 0}});
	// Weights that add up to 0 give no shares to draw by, so both have to come about equally
	// often, some 500 times each.
	EXPECT_THAT(drawn(FloorPrizes::drawKyoto), ElementsAre(Pair(1, Gt(400)), Pair(2, Gt(400))));
}

TEST_F(FloorItems, BelongToFacilitiesAThousandYearsAgo)
{
	VantoGameData::setCurrentWorldLine(WorldLine::Heian);
	package_.table("item_master", "id:int,name:text,prefix:text,kind:text,weight:int,money:int,materials:text,"
								  "world:int\n30,粘土,nendo,b,0,0,0,1\n31,枯れ葉,kareha,b,0,0,0,1\n"
								  "37,塩,salt,b,0,0,0,1\n49,蕪,kabu,b,0,0,0,1\n");
	package_.table("home_facility_master", "id:int,name:text,prefix:text,price:int,tool:int,yield:int,materials:text,"
										   "stage:text,spare:text\n1,畑,a,0,0,0,0,0,0\n2,蕪,b,0,0,49,0,0,0\n"
										   "60,杭,c,0,0,0,0,0,0\n61,穴,d,0,0,0,0,0,0\n");
	HomeFacilityManager& facilities = HomeFacilityManager::sharedManager();
	facilities.loadHomeFacilityMasterData();
	constexpr int pebble = 36;
	EXPECT_THAT(FloorPrizes::roomInHeian(), ElementsAre(Pair(1, 3), Pair(3, 3)));
	EXPECT_THAT(drawn([] { return FloorPrizes::drawHeian(1); }), ElementsAre(Pair(30, 1000)));
	EXPECT_THAT(drawn([] { return FloorPrizes::drawHeian(3); }), ElementsAre(Pair(31, 1000)));

	for(const auto& [id, state] : {std::pair{1, 2}, {2, 1}, {60, 1}, {61, 1}})
		facilities.setFacilityState(id, state);
	EXPECT_THAT(FloorPrizes::roomInHeian(), ElementsAre(Pair(1, 5), Pair(3, 3), Pair(6, 4)));
	// Facility 2 has 49 in its yield column, so turnips join the clay as soon as it has a state.
	EXPECT_THAT(drawn([] { return FloorPrizes::drawHeian(1); }), ElementsAre(Key(30), Key(49)));
	// Salt is in the table but has no stock set yet, so the pebble, which the table doesn't list,
	// fills in until salt is held at 0.
	EXPECT_THAT(drawn([] { return FloorPrizes::drawHeian(6); }), ElementsAre(Pair(pebble, 1000)));
	hold({{37, 0}});
	EXPECT_THAT(drawn([] { return FloorPrizes::drawHeian(6); }), ElementsAre(Pair(37, 1000)));

	// The more is held, the less an item weighs. The step from 9 to 10 costs 96 at once, the ten
	// after it 210 together.
	for(const auto& [stock, weight] : {std::pair{-1, 1010}, {9, 546}, {10, 450}, {20, 240}})
		EXPECT_EQ(FloorPrizes::weightInHeian(stock), weight) << stock;
}
}
