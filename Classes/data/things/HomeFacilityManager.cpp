/*
 * Joins the home's facilities and tool buildings, read from master tables, with the saved levels
 * and the player's stocks, and answers what is owned and what could be bought now. Each facility
 * carries its state as it was when the list was read, so setFacilityState writes both the save and
 * the list. The checks only compare money and materials; they take neither away. In the Heian
 * world line facilities have categories and levels; in the others a facility counts as bought once
 * its tool is held.
 */
#include "HomeFacilityManager.h"

#include "CreationManager.h"
#include "ItemManager.h"
#include "MasterTable.h"
#include "QuestManager.h"
#include "Saved.h"
#include "VantoGameData.h"
#include "VantoUtil.h"

#include <algorithm>
#include <array>

namespace {
// The columns of the tables.
struct FacilityCell
{
	enum
	{
		Id,
		Name,
		Prefix,
		Price,
		Tool,
		Gain,
		Materials,
		Stage,
		Unused
	};
};

struct BuildingCell
{
	enum
	{
		Id,
		Item,
		Price,
		Materials,
		Tale
	};
};

const SavedFamily<int> savedStates("SAVED_KEY_HEIAN_HOME_FACILITY_STATE");

// A band of facility ids, both ends included. The default bounds, 0 to -1, hold no id, so rows
// without bounds are never matched.
struct Category
{
	std::string_view name;
	Colour colour;
	int firstId = 0;
	int lastId = -1;
};

// By the number of the category; whatever lies in no band belongs to the last one.
constexpr std::array categories = {
	Category{"", black},
	Category{"畑", {180, 120, 80}, 1, 9},
	Category{"水場", {128, 128, 255}, 20, 29},
	Category{"霊樹", {128, 255, 128}, 10, 19},
	Category{"岩場", {255, 255, 128}, 30, 39},
	Category{"炊事場", {255, 128, 128}, 40, 59},
	Category{"罠場", white},
};

// Numbers outside 1 to 6 get row 0, with its empty name and black, so 0 and ToolBuildings can be
// asked for too.
const Category& categoryRow(int category)
{
	return categories[category > 0 && category < std::ssize(categories) ? static_cast<size_t>(category) : 0];
}

// The bands are not in the order of the categories: 12 lies in 10 to 19 and gives 3, 25 gives 2,
// and 60 lies in none and gives Traps.
int categoryOf(int facilityId)
{
	for(int i = 1; i < std::ssize(categories); ++i)
		if(facilityId >= categoryRow(i).firstId && facilityId <= categoryRow(i).lastId)
			return i;
	return HOME_FACILITY_INFO::Traps;
}

// A save from elsewhere may hold anything.
int savedState(int facilityId)
{
	const int state = std::max(savedStates[facilityId].get(), 0);
	// Only facilities with levels have an upper bound: a saved 9 reads as 5 for facility 10 but
	// stays 9 for facility 11, where it only matters whether it is 0.
	return HomeFacilityManager::isAmountUpFacility(facilityId) ? std::min(state, HomeFacilityManager::highestLevel)
															   : state;
}

// True for an empty map. A stock of -1 fails even a need of 0.
bool holds(const std::map<int, int>& materials)
{
	return std::all_of(materials.begin(), materials.end(),
		[](const auto& need) { return ItemManager::getItemStock(need.first) >= need.second; });
}

bool canBuy(const HOME_FACILITY_INFO& facility, int money)
{
	// These two are bought elsewhere.
	if(facility.facilityId == 30 || facility.facilityId == 40)
		return false;
	// The level has to be checked first, since price and materials have values even at the highest
	// level, where nothing is left to buy.
	if(HomeFacilityManager::isAmountUpFacility(facility.facilityId))
		return facility.state < HomeFacilityManager::highestLevel &&
			   money >= HomeFacilityManager::getAmountUpFacility_LvUpPrice(facility.state) &&
			   holds(HomeFacilityManager::getAmountUpFacility_LvUpRequireItem(facility.state));
	return facility.state == 0 && money >= facility.price && holds(facility.materials);
}
}

HomeFacilityManager& HomeFacilityManager::sharedManager()
{
	static Ref<HomeFacilityManager> manager(new HomeFacilityManager);
	return *manager;
}

// Rows whose stage isn't cleared are left out, so getHomeFacilityInfo gives null for them and the
// checks pass over them.
std::vector<HOME_FACILITY_INFO> HomeFacilityManager::readFacilities()
{
	std::vector<HOME_FACILITY_INFO> facilities;
	const bool isHeian = VantoGameData::getCurrentWorldLine() == WorldLine::Heian;
	const std::string_view path =
		isHeian ? "csv_data/home_facility_master.vobin" : "csv_data/home_facility_master_v3.vobin";
	for(const MasterRow& row : MasterTable(path))
	{
		HOME_FACILITY_INFO facility = {.facilityId = row.number(FacilityCell::Id),
			.name = row.text(FacilityCell::Name),
			.prefix = row.text(FacilityCell::Prefix),
			.instItemId = row.number(FacilityCell::Tool),
			.gainItemId = row.number(FacilityCell::Gain),
			.materials = row.pairs(FacilityCell::Materials),
			.price = row.number(FacilityCell::Price)};
		// "3_5" gives chapter 3 and stage 5. With fewer than two parts both stay 0, which sets no
		// condition.
		if(const auto stage = VantoUtil::splitString(row.textOrNone(FacilityCell::Stage), "_"); stage.size() > 1)
		{
			facility.unlockChapter = VantoUtil::toInt(stage[0]);
			facility.unlockStage = VantoUtil::toInt(stage[1]);
		}
		if(facility.unlockChapter && !QuestManager::isStageCleared(facility.unlockChapter, facility.unlockStage))
			continue;
		facility.category = isHeian ? categoryOf(facility.facilityId) : 0;
		// Outside Heian a stock of 0 or more gives 1 and -1 gives 0. The items must already be
		// those of the current world line, because an item that isn't in their table reads as 0
		// and would count as bought.
		facility.state =
			isHeian ? savedState(facility.facilityId) : ItemManager::getItemStock(facility.instItemId) >= 0;
		facilities.push_back(std::move(facility));
	}
	return facilities;
}

// Holds nothing of the player's, so it needs no new reading when stocks or stages change.
MasterMap<RITSU_INST_INFO> HomeFacilityManager::readBuildings()
{
	MasterMap<RITSU_INST_INFO> buildings;
	for(const MasterRow& row : MasterTable("csv_data/ritsu_inst_master.vobin"))
		buildings.put(row.number(BuildingCell::Id),
			{row.number(BuildingCell::Id), row.number(BuildingCell::Item), row.number(BuildingCell::Price),
				row.pairs(BuildingCell::Materials), row.number(BuildingCell::Tale)});
	return buildings;
}

const HOME_FACILITY_INFO* HomeFacilityManager::getHomeFacilityInfo(int facilityId) const
{
	for(const HOME_FACILITY_INFO& facility : *facilities_)
		if(facility.facilityId == facilityId)
			return &facility;
	return nullptr;
}

// A facility that isn't in the list is saved all the same. The value isn't limited here;
// savedState does that at the next reading.
void HomeFacilityManager::setFacilityState(int facilityId, int state)
{
	savedStates[facilityId] = state;
	for(HOME_FACILITY_INFO& facility : facilities_.edit())
		if(facility.facilityId == facilityId)
			facility.state = state;
}

bool HomeFacilityManager::isAmountUpFacility(int facilityId)
{
	return facilityId == 1 || facilityId == 10 || facilityId == 20 || facilityId == 30;
}

// The price of leaving the given level: 10000 at level 0, 50000 at level 4, and 200000 for
// whatever lies outside 0 to 4.
int HomeFacilityManager::getAmountUpFacility_LvUpPrice(int level)
{
	return level >= 0 && level < highestLevel ? 10000 * (level + 1) : 200000;
}

std::map<int, int> HomeFacilityManager::getAmountUpFacility_LvUpRequireItem(int level)
{
	struct Needs
	{
		int small = 0;
		int large = 0;
	};
	// Needs one row more than highestLevel: the last is for levels outside 0 to 4. Level 2 takes
	// one large, level 4 five of each.
	constexpr std::array table = {Needs{1, 0}, Needs{2, 0}, Needs{0, 1}, Needs{0, 3}, Needs{5, 5}, Needs{0, 8}};
	const Needs needs = table[level >= 0 && level < highestLevel ? static_cast<size_t>(level) : highestLevel];
	std::map<int, int> items;
	// A need of 0 gets no entry, or holds would fail for an item that was never obtained.
	if(needs.small)
		items[ItemManager::getItemIdFromPrefix("maga1")] = needs.small;
	if(needs.large)
		items[ItemManager::getItemIdFromPrefix("maga2")] = needs.large;
	return items;
}

std::string HomeFacilityManager::getFacilityCategoryName(int category)
{
	return std::string(categoryRow(category).name);
}

Colour HomeFacilityManager::getFacilityCategoryColor(int category)
{
	return categoryRow(category).colour;
}

// Empty when the facility isn't in the list or its table has no rows.
std::string HomeFacilityManager::getFacilityDetailDescFromId(int facilityId) const
{
	const HOME_FACILITY_INFO* facility = getHomeFacilityInfo(facilityId);
	if(!facility)
		return "";
	const MasterTable table("csv_data/fc_desc/fcd_" + facility->prefix + ".vobin");
	return table.count() ? table[0].lines(0) : "";
}

// Categories with nothing to buy have no entry at all, rather than a 0.
std::map<int, int> HomeFacilityManager::isSomeAbleOpenFacility() const
{
	std::map<int, int> open;
	const int money = VantoGameData::getGameMoney();
	for(const HOME_FACILITY_INFO& facility : *facilities_)
		if(canBuy(facility, money))
			open[facility.category] = 1;
	// A building is offered until its tool is first obtained. A tool that is used up stands at 0,
	// not -1, and doesn't bring it back.
	for(const auto& [id, building] : *buildings_)
		if(ItemManager::getItemStock(building.itemId) < 0 && money >= building.price &&
			CreationManager::getMtgState(building.mtgId) >= MTG_INFO::Done && holds(building.materials))
			open[HOME_FACILITY_INFO::ToolBuildings] = 1;
	return open;
}

bool HomeFacilityManager::isSomeAbleOpenFacility_V3() const
{
	const int money = VantoGameData::getGameMoney();
	return std::any_of(facilities_->begin(), facilities_->end(), [=](const HOME_FACILITY_INFO& facility) {
		// The stock is asked as well because the state is as old as the list: a tool obtained
		// since then may still show 0 there.
		return ItemManager::getItemStock(facility.instItemId) < 0 && facility.price <= money && !facility.state &&
			   holds(facility.materials);
	});
}

// Gives the lowest price among facilities with a tool: 300 for prices of 500 and 300, and 0 as
// soon as one of them is bought.
int HomeFacilityManager::firstPrice() const
{
	int lowest = 0;
	for(const HOME_FACILITY_INFO& facility : facilityList())
	{
		if(!facility.instItemId)
			continue;
		if(facility.state)
			return 0;
		// Here 0 means that no price was seen yet; taking the minimum with it would keep the
		// result at 0.
		lowest = lowest ? std::min(lowest, facility.price) : facility.price;
	}
	return lowest;
}

// Facilities with levels don't count, so a raised facility 20 alone doesn't make Water purchased.
bool HomeFacilityManager::isSomePurchasedFacility(int category) const
{
	if(category == HOME_FACILITY_INFO::Field || category == HOME_FACILITY_INFO::SpiritTree)
		return true;
	return std::any_of(facilities_->begin(), facilities_->end(), [=](const HOME_FACILITY_INFO& facility) {
		return facility.category == category && !isAmountUpFacility(facility.facilityId) && facility.state;
	});
}

std::string HomeFacilityManager::createV3FacitiliName(std::string_view wording, bool asQuestion)
{
	std::vector<std::string> pieces = VantoUtil::splitString(wording, "+");
	// Makes the three indexes below valid for a wording with fewer parts; the missing ones are
	// empty.
	pieces.resize(3);
	return asQuestion ? pieces[0] + pieces[2] + "ますか？" : pieces[0] + pieces[1];
}
