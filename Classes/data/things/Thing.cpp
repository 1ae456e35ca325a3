/*
 * Counts, gives and takes what the player holds, whichever manager keeps the stock. One table has
 * a row per countable kind, with its limit, a function that reads the amount and one that changes
 * it. The four methods of Thing look up the row of their kind and go through it, so a further kind
 * needs little more than a row. Kinds without a row, such as Nothing and Orb, count as not held,
 * have a limit of 0, and giving or taking them does nothing.
 */
#include "Thing.h"

#include "GachaManager.h"
#include "HomeFacilityManager.h"
#include "ItemManager.h"
#include "PremiumOrbs.h"
#include "VantoGameData.h"
#include "YoikuManager.h"

#include <algorithm>
#include <array>
#include <limits>

namespace {
constexpr int unlimited = std::numeric_limits<int>::max();
// Of what is known or not: it can't be taken away.
constexpr int once = 1;

int levelOfFacility(int id)
{
	const HOME_FACILITY_INFO* facility = HomeFacilityManager::sharedManager().getHomeFacilityInfo(id);
	return facility ? facility->state : 0;
}

// How each kind is counted and changed.
struct Holding
{
	int kind = Thing::Nothing;
	int most = unlimited;
	int (*held)(int id) = nullptr;
	void (*add)(int id, int count) = nullptr;
};

const std::array holdings = {
	Holding{Thing::Item, ItemManager::stockMaximum, [](int id) { return ItemManager::getItemStock(id); },
		[](int id, int count) { ItemManager::addItem(id, count); }},
	Holding{Thing::Power, unlimited, [](int) { return VantoGameData::getGameMoney(); },
		[](int, int count) { VantoGameData::addGameMoney(count); }},
	Holding{Thing::DiaryPage, once, [](int id) { return static_cast<int>(ItemManager::isHarunote(id)); },
		[](int id, int) { ItemManager::addHarunote(id); }},
	Holding{Thing::Charm, 50, YoikuManager::getGofuStock, YoikuManager::addGofuStock},
	Holding{Thing::Food, once,
		[](int id) { return static_cast<int>(YoikuManager::getFoodState(id) >= FOOD_INFO::Obtained); },
		[](int id, int) { YoikuManager::sharedManager().onObtainFood(id); }},
	Holding{Thing::Memory, once,
		[](int id) { return static_cast<int>(GachaManager::getGachaState(id) != GACHA_INFO::Missing); },
		[](int id, int) { GachaManager::sharedManager().setGachaState(id, GACHA_INFO::Obtained); }},
	Holding{Thing::TeaPower, 99, [](int) { return GachaManager::getGachaStock(); },
		[](int, int count) { GachaManager::addGachaStock(count); }},
	Holding{Thing::TeaGrounds, unlimited, [](int) { return GachaManager::getGcChakasuStock(); },
		[](int, int count) { GachaManager::addGcChakasuStock(count); }},
	Holding{Thing::SpeedUp, VantoGameData::fastItemMaximum, [](int) { return VantoGameData::getHouchiFastItemCount(); },
		[](int, int count) { VantoGameData::addFastItemCount(count); }},
	Holding{Thing::RainbowOrb, unlimited, [](int) { return PremiumOrbs::count(); },
		[](int, int count) { PremiumOrbs::add(count); }},
	// Who knows it has at least 0 of the tool.
	Holding{Thing::Recipe, once, [](int id) { return static_cast<int>(ItemManager::getItemStock(id) >= 0); },
		[](int id, int) { ItemManager::addItem(id, 0); }},
	Holding{Thing::Facility, HomeFacilityManager::highestLevel, levelOfFacility,
		[](int id, int count) {
			// The manager takes the new level and not the step, so the count is added to the
			// present one: at level 2 a count of 1 sets 3.
			HomeFacilityManager::sharedManager().setFacilityState(id, levelOfFacility(id) + count);
		}},
};

const Holding* holdingOf(int kind)
{
	return firstOf(holdings, [=](const Holding& row) { return row.kind == kind; });
}
}

int Thing::held() const
{
	const Holding* holding = holdingOf(kind);
	// A stock can be below 0 for an item whose recipe isn't known; callers get 0 for it.
	return holding ? std::max(holding->held(id), 0) : 0;
}

int Thing::most() const
{
	// The row's limit is for facilities that have levels; the others are simply there or not.
	if(kind == Facility && !HomeFacilityManager::isAmountUpFacility(id))
		return once;
	const Holding* holding = holdingOf(kind);
	return holding ? holding->most : 0;
}

// The answer is the difference between the amounts before and after, so a limit that a manager
// keeps by itself shows in it. The row's own limit isn't checked here.
int Thing::give(int count) const
{
	const int before = held();
	if(const Holding* holding = holdingOf(kind); holding && count > 0)
		holding->add(id, count);
	return held() - before;
}

void Thing::take(int count) const
{
	// What is held only once is left alone: those rows ignore the count when they add, so a
	// negative one would grant the thing. The test reads the row's limit and not most(), so a
	// facility without levels isn't held back by it.
	const Holding* holding = holdingOf(kind);
	if(const int taken = std::min(count, held()); holding && holding->most != once && taken > 0)
		holding->add(id, -taken);
}
