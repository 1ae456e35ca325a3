/*
 * Carries out a tea party without showing it. hold picks the ids, checks them, and then pays,
 * gives the memories and notes them as unseen in one go. What parameter means depends on kind, so
 * the other methods ask isFree and spendsGrounds about it.
 */
#include "GachaDraw.h"

#include "GachaManager.h"
#include "Lesson.h"
#include "MemoryReward.h"
#include "MemoryTale.h"
#include "TagTeamManager.h"
#include "VantoUtil.h"

#include <algorithm>

namespace {
constexpr int groundsOfKnown = 3;
constexpr int groundsOfNew = 1;
// By which everybody in a memory grows that the yin-yang party brings once more.
constexpr int hitPointsOfKnown = 30;
constexpr int strengthOfKnown = 10;
}

const Saved<std::string> GachaDraw::unseen("GCINS");

bool GachaDraw::isFree() const
{
	return kind == GachaManager::Free;
}

bool GachaDraw::spendsGrounds() const
{
	// For a free party the parameter is a term's id, which must not be taken for a wish to spend
	// grounds.
	return !isFree() && parameter;
}

Cost GachaDraw::cost() const
{
	Cost cost = {.things = {{{Thing::TeaPower}, GachaManager::getGachaCost(kind)}}};
	if(spendsGrounds())
		cost.things[{Thing::TeaGrounds}] = GachaManager::getGachaChakasuCost(kind);
	return cost;
}

std::vector<int> GachaDraw::pickMemories() const
{
	const GachaManager& party = GachaManager::sharedManager();
	if(kind == GachaManager::Five)
	{
		std::vector<int> ids(4);
		const auto draw = [&party] { return party.calcGachaObjId(false, false); };
		std::ranges::generate(ids, draw);
		// The last one is always rare. Whoever pays for a new one doesn't get it among the others first.
		const int last = party.calcGachaObjId(spendsGrounds(), true);
		// An id of 0 ends the search, since hold refuses the whole party when it finds one.
		for(int& id : ids)
			while(spendsGrounds() && id && id == last)
				id = draw();
		ids.push_back(last);
		return ids;
	}
	// Until that lesson is done, a party that isn't five-fold brings a fixed memory instead of a
	// random one.
	if(!isTaught(Lesson::TeaPartyDone))
		return {MemoryTale::firstMemory};
	return {party.calcGachaObjId(isFree() || spendsGrounds(), false)};
}

GACHA_RESULT_INFO GachaDraw::give(int memoryId) const
{
	const GACHA_INFO& memory = GachaManager::sharedManager().getGachaObjInfo(memoryId);
	// Must be read before setGachaState below marks the memory as obtained.
	const bool isNew = memory.state == GACHA_INFO::Missing;
	if(!isNew && memory.gachaType == GachaManager::YinYang)
		raiseCharacters(memory.charaIds, hitPointsOfKnown, strengthOfKnown);
	// A known memory yields 3 grounds in any case. A new one yields 1, and that only if parameter
	// is 0, so whoever spent grounds on it gets none back.
	if(!isNew || !parameter)
		GachaManager::addGcChakasuStock(isNew ? groundsOfNew : groundsOfKnown);
	GachaManager::sharedManager().setGachaState(memoryId, GACHA_INFO::Obtained);
	TagTeamManager& teams = TagTeamManager::sharedManager();
	for(const auto& [team, combo] : memory.spComboTable)
		teams.setTagTeamLv(team, TagTeamManager::getTagTeamLv(team) + 1);
	return {memoryId, isNew};
}

std::vector<GACHA_RESULT_INFO> GachaDraw::hold() const
{
	const std::vector<int> ids = pickMemories();
	// Checked for the whole party before anything is paid, so one bad id can't leave it half
	// given.
	const auto isKnown = [](int id) { return id && GachaManager::sharedManager().getGachaObjInfo(id).id == id; };
	if(!std::all_of(ids.begin(), ids.end(), isKnown))
		return {};
	std::vector<GACHA_RESULT_INFO> results;
	cost().pay([&] {
		for(const int id : ids)
			results.push_back(give(id));
		// Ids 12, 7 and 31 are saved as "12+7+31".
		unseen = VantoUtil::joinArray(VantoUtil::toTexts(ids), "+");
		if(isFree())
			GachaManager::setInyoFreeState(parameter);
	});
	return results;
}
