/*
 * Draws the material that an orb gives, by rules that differ with the age. drawKyoto favours
 * ingredients of known tools and swaps plentiful ones for scarce ones, drawShome picks evenly
 * among known materials, and drawHeian weighs what a category's facilities bring by the stock of
 * each. due and roomInHeian say how many orbs there may be. Nothing is stored here; stock and
 * facilities come from their managers at each call.
 */
#include "FloorPrizes.h"

#include "HomeFacilityManager.h"
#include "ItemManager.h"
#include "Random.h"

#include <algorithm>
#include <array>
#include <numeric>
#include <set>
#include <string_view>

namespace {
using Items = std::vector<int>;

// A stock of 0 means known but used up; only a negative one means unknown.
bool isKnown(int itemId)
{
	return ItemManager::getItemStock(itemId) >= 0;
}

int anyOf(const Items& items)
{
	return items.empty() ? 0 : items[static_cast<size_t>(Random::next()) % items.size()];
}

// All are equal when nothing has any weight.
template <class Weight>
int drawByWeight(const Items& items, Weight weight)
{
	// Weights 5, 3 and 2 add up to 10. If 6 is drawn, taking off 5 leaves 1 and taking off 3 goes
	// below zero, so the second item wins.
	const int sum = std::accumulate(items.begin(), items.end(), 0, [&](int all, int id) { return all + weight(id); });
	int drawn = sum > 0 ? Random::next() % sum : 0;
	for(const int id : items)
		if(sum > 0 && (drawn -= weight(id)) < 0)
			return id;
	return anyOf(items);
}

// Something else in its place, when there is plenty of it and something else is short.
int ratherShort(int itemId, const Items& wanted, int plenty)
{
	// With plenty at 15, an item of which there are 20 gives way to an evenly drawn wanted one
	// below 15. If all wanted ones have 15 or more, it stays.
	if(ItemManager::getItemStock(itemId) < plenty)
		return itemId;
	Items shorter;
	std::copy_if(wanted.begin(), wanted.end(), std::back_inserter(shorter),
		[=](int id) { return ItemManager::getItemStock(id) < plenty; });
	return shorter.empty() ? itemId : anyOf(shorter);
}

Items knownMaterials()
{
	Items known;
	for(const auto& [id, item] : ItemManager::sharedManager().itemTable())
		if(item.kind == ITEM_INFO::Material && item.stock >= 0)
			known.push_back(id);
	return known;
}

// What goes into the tools that the player can make.
std::set<int> ingredients()
{
	std::set<int> needed;
	for(const auto& [id, item] : ItemManager::sharedManager().itemTable())
		if(item.kind != ITEM_INFO::Material && item.stock >= 0)
			needed.insert(item.materialIds.begin(), item.materialIds.end());
	return needed;
}

// --- A thousand years ago

enum HeianFacility
{
	Stake = 60,
	Pit = 61,
};

bool isBuilt(int facilityId)
{
	const HOME_FACILITY_INFO* facility = HomeFacilityManager::sharedManager().getHomeFacilityInfo(facilityId);
	return facility && facility->state;
}

// Whatever gets caught in a trap has lost it there.
constexpr std::array<std::string_view, 15> caught = {"unk", "fung", "ash", "tailhair", "stone", "nikawa", "salt",
	"tsume", "kunai", "oniieki", "oniiseki", "tategami", "wakugi", "hanabasami", "tetsukushi"};

// An item may occur more than once: two facilities that bring the same one enter it twice, which
// doubles its weight in drawByWeight.
Items broughtBy(int category)
{
	Items brought;
	const auto add = [&](std::string_view prefix) {
		if(const int id = ItemManager::getItemIdFromPrefix(prefix); id > 0)
			brought.push_back(id);
	};
	if(category == HOME_FACILITY_INFO::SpiritTree)
		add("kareha");
	if(category == HOME_FACILITY_INFO::Field)
		add("nendo");
	for(const HOME_FACILITY_INFO& facility : HomeFacilityManager::sharedManager().facilityList())
		if(facility.category == category && facility.state &&
			!HomeFacilityManager::isAmountUpFacility(facility.facilityId))
		{
			if(category != HOME_FACILITY_INFO::Traps)
				brought.push_back(facility.gainItemId);
			else
				std::for_each(caught.begin(), caught.end(), add);
		}
	if(category == HOME_FACILITY_INFO::Traps)
		std::erase_if(brought, [](int id) { return !isKnown(id); });
	return brought;
}
}

int FloorPrizes::due(unsigned elapsed)
{
	// 40 seconds give 0, 41 to 80 give 1, and 81 give 2. The comparison also keeps elapsed - 1
	// from wrapping round at 0.
	return elapsed > interval ? static_cast<int>((elapsed - 1) / interval) : 0;
}

int FloorPrizes::drawKyoto()
{
	constexpr int wantedPercent = 90;
	constexpr int plentyOfWanted = 15;
	constexpr int plentyOfOthers = 8;
	const std::set<int> needed = ingredients();
	Items wanted;
	Items others;
	for(const int id : knownMaterials())
		(needed.contains(id) ? wanted : others).push_back(id);
	// Nine draws in ten go on to the wanted materials. The tenth takes one of the others, or a
	// wanted one if there are no others; with neither, the result is 0.
	if(wanted.empty() || Random::next() % 100 >= wantedPercent)
		return ratherShort(anyOf(others.empty() ? wanted : others), wanted, plentyOfOthers);
	// How much a refill brings tells how common it is.
	const int drawn = drawByWeight(wanted, [](int id) { return std::max(ItemManager::getItemInfo(id).hnExp, 0); });
	return ratherShort(drawn, wanted, plentyOfWanted);
}

int FloorPrizes::drawShome()
{
	return anyOf(knownMaterials());
}

std::map<int, int> FloorPrizes::roomInHeian()
{
	constexpr int usual = 3;
	constexpr int eachTrap = 2;
	// The facilities that raise a category, by its number.
	constexpr std::array<int, 6> raising = {0, 1, 20, 10, 30, 40};
	const HomeFacilityManager& facilities = HomeFacilityManager::sharedManager();
	std::map<int, int> room = {{HOME_FACILITY_INFO::Field, usual}, {HOME_FACILITY_INFO::SpiritTree, usual}};
	for(const HOME_FACILITY_INFO& facility : facilities.facilityList())
		if(facility.state && facility.category != HOME_FACILITY_INFO::Traps &&
			!HomeFacilityManager::isAmountUpFacility(facility.facilityId))
			room[facility.category] = usual;
	// The category is an index into raising, so Field to Kitchen have to stay within its six
	// entries. A state of 2 turns 3 orbs into 5.
	for(int category = HOME_FACILITY_INFO::Field; category <= HOME_FACILITY_INFO::Kitchen; ++category)
		if(const auto* raised = facilities.getHomeFacilityInfo(raising[static_cast<size_t>(category)]);
			raised && facilities.isSomePurchasedFacility(category))
			room[category] += raised->state;
	for(const int trap : {Stake, Pit})
		if(isBuilt(trap))
			room[HOME_FACILITY_INFO::Traps] += eachTrap;
	std::erase_if(room, [](const auto& row) { return row.second <= 0; });
	return room;
}

int FloorPrizes::weightInHeian(int stock)
{
	// The weight drops in steps: 6 in stock weigh 940, 7 weigh 930 * 6 / 10 = 558, 10 weigh 450
	// and 20 weigh 240.
	const int weight = 1000 - 10 * stock;
	const int tenths = stock >= 20 ? 3 : stock >= 10 ? 5 : stock >= 7 ? 6 : 10;
	return weight * tenths / 10;
}

int FloorPrizes::drawHeian(int category)
{
	constexpr int pebble = 36;
	const Items brought = broughtBy(category);
	return brought.empty() ? pebble
						   : drawByWeight(brought, [](int id) { return weightInHeian(ItemManager::getItemStock(id)); });
}
