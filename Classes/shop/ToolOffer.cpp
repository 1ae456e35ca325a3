/*
 * Brings shop tools and house facilities into one record, so that both are shown, paid for and
 * learned in the same way. of() builds the record from a list and an id, learn() pays and gives
 * the recipe, and listed() puts the ids in display order. Throughout, a stock below 0 means not
 * learned, while 0 already counts as owned.
 */
#include "ToolOffer.h"

#include "CreationManager.h"
#include "HomeFacilityManager.h"
#include "ItemManager.h"
#include "ShopManager.h"
#include "VantoUtil.h"

#include <algorithm>

bool TOOL_OFFER::isOwned() const
{
	return ItemManager::getItemStock(itemId) >= 0;
}

TOOL_OFFER TOOL_OFFER::of(int list, int id)
{
	if(list == House)
	{
		const HOME_FACILITY_INFO* facility = HomeFacilityManager::sharedManager().getHomeFacilityInfo(id);
		if(!facility)
			return {};
		return {.id = id,
			.itemId = facility->instItemId,
			.name = HomeFacilityManager::createV3FacitiliName(facility->name, false),
			.question = HomeFacilityManager::createV3FacitiliName(facility->name, true),
			.cost = {.money = facility->price, .things = Cost::items(facility->materials)},
			.picture = "v3fc_" + facility->prefix + ".png"};
	}
	const SHOP_INST_INFO* tool = ShopManager::sharedManager().getShopInstInfoFromId(id);
	if(!tool)
		return {};
	TOOL_OFFER offer = {.id = id,
		.itemId = tool->itemId,
		.name = tool->name,
		.question = "「" + tool->name + "」\nを習得しますか？",
		.cost = {.money = tool->price}};
	// Set, not added up: a material named twice still costs one piece.
	for(const int materialId : tool->materialIds)
		offer.cost.things[{Thing::Item, materialId}] = 1;
	return offer;
}

bool TOOL_OFFER::learn() const
{
	constexpr int toolOfTale = 211;
	constexpr int tale = 120;
	// Ownership is tested first, so a known tool isn't paid for again. The recipe is given inside
	// the payment.
	return !isOwned() && cost.pay([this] {
		Thing{Thing::Recipe, itemId}.give();
		if(itemId == toolOfTale)
			CreationManager::setMtgState(tale, MTG_INFO::Opened);
	});
}

std::vector<int> TOOL_OFFER::listed(int list)
{
	std::vector<int> ids;
	if(list == House)
	{
		for(const HOME_FACILITY_INFO& facility : HomeFacilityManager::sharedManager().facilityList())
			ids.push_back(facility.facilityId);
		// Tools not yet owned move to the top, and within both groups the table's order stays.
		std::stable_partition(ids.begin(), ids.end(), [](int id) { return !of(House, id).isOwned(); });
		return ids;
	}
	// The map runs through rising ids and each goes to the front, so 1, 2, 5 become 5, 2, 1.
	for(const auto& [id, state] : ShopManager::sharedManager().calcShopInstState())
		if(state == SHOP_INST_INFO::Buyable || state == SHOP_INST_INFO::Owned)
			ids.insert(ids.begin(), id);
	return ids;
}

bool TOOL_OFFER::isNew(int list, int itemId)
{
	return list == Shop && ItemManager::getItemStock(itemId) < 0 &&
		   VantoUtil::findVectorInt(itemId, ShopManager::getCurrentOpenedInstList()) < 0;
}
