/*
 * Gathers what can be built a thousand years ago into HOUSE_OFFER, whether it is a tool building
 * or a facility of some category. listed() chooses and sorts the ids, of() turns one into an offer
 * with its present price and state, and build() pays and records the result. An offer is a
 * snapshot, so build() makes a new one before it acts.
 */
#include "HouseOffer.h"

#include "CreationManager.h"
#include "HomeFacilityManager.h"
#include "ItemManager.h"

#include <algorithm>

namespace {
HOUSE_OFFER ofBuilding(int id)
{
	const RITSU_INST_INFO& building = HomeFacilityManager::sharedManager().getRitsuInstInfo(id);
	const ITEM_INFO& tool = ItemManager::getItemInfo(building.itemId);
	return {.listKind = HOME_FACILITY_INFO::ToolBuildings,
		.id = building.ritsuId,
		.name = tool.name,
		.picture = ItemManager::createInstItemImagePrefix(tool.prefix),
		.cost = {.money = building.price, .things = Cost::items(building.materials)},
		.isDone = tool.stock >= 0,
		.toolId = building.itemId};
}

std::string levelName(const HOUSE_OFFER& offer)
{
	// Names the level to be bought: level 0 gives the bare name, level 2 adds "(Lv3)".
	const std::string name = offer.name + "(Lv" + std::to_string(offer.level + 1) + ")";
	return offer.isDone ? name + "(Max)" : offer.level > 0 ? name : offer.name;
}
}

HOUSE_OFFER HOUSE_OFFER::of(int listKind, int id)
{
	if(listKind == HOME_FACILITY_INFO::ToolBuildings)
		return ofBuilding(id);
	const HOME_FACILITY_INFO* facility = HomeFacilityManager::sharedManager().getHomeFacilityInfo(id);
	if(!facility)
		return {};
	HOUSE_OFFER offer = {.listKind = listKind,
		.id = id,
		.name = facility->name,
		.picture = "fc_icon_" + facility->prefix + ".png",
		.cost = {.money = facility->price, .things = Cost::items(facility->materials)},
		.isDone = facility->state != 0,
		.hasLevels = HomeFacilityManager::isAmountUpFacility(id),
		.level = facility->state,
		.toolId = facility->instItemId,
		.gainId = facility->gainItemId};
	if(offer.hasLevels)
	{
		// Here the state is a level, so being above 0 doesn't mean done. isDone is settled before
		// levelName(), which reads it.
		offer.isDone = offer.level >= HomeFacilityManager::highestLevel;
		offer.cost = {.money = HomeFacilityManager::getAmountUpFacility_LvUpPrice(offer.level),
			.things = Cost::items(HomeFacilityManager::getAmountUpFacility_LvUpRequireItem(offer.level))};
		offer.name = levelName(offer);
	}
	return offer;
}

std::vector<int> HOUSE_OFFER::listed(int listKind)
{
	const HomeFacilityManager& facilities = HomeFacilityManager::sharedManager();
	std::vector<int> ids;
	if(listKind == HOME_FACILITY_INFO::ToolBuildings)
	{
		for(const auto& [id, building] : facilities.ritsuInstTable())
			if(CreationManager::getMtgState(building.mtgId) >= MTG_INFO::Done)
				ids.push_back(id);
	}
	else
		for(const HOME_FACILITY_INFO& facility : facilities.facilityList())
			if(facility.category == listKind)
				ids.push_back(facility.facilityId);
	// Order within both groups is kept. A facility with levels moves to the second group from
	// level 1 on, even if more can be bought.
	std::stable_partition(ids.begin(), ids.end(), [=](int id) {
		const HOUSE_OFFER offer = of(listKind, id);
		return offer.hasLevels ? offer.level == 0 : !offer.isDone;
	});
	return ids;
}

bool HOUSE_OFFER::build() const
{
	// As things stand now, whatever stood there when it was asked for.
	const HOUSE_OFFER now = of(listKind, id);
	// The id is 0 when of() found nothing, and then nothing is paid.
	return now.id && !now.isDone && now.cost.pay([&] {
		// Tool buildings have no state of their own; the recipe given below is what marks them as
		// built.
		if(listKind != HOME_FACILITY_INFO::ToolBuildings)
			HomeFacilityManager::sharedManager().setFacilityState(id, now.level + 1);
		for(const int itemId : {now.toolId, now.gainId})
			if(itemId && ItemManager::getItemStock(itemId) < 0)
				Thing{Thing::Recipe, itemId}.give();
	});
}
