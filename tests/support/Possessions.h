/*
 * Counts what the player holds and tells how two such counts differ. possessions() asks the shared
 * managers' tables for the ids and each Thing for its number; a test keeps that map, lets
 * something happen and hands it to changesSince(), which counts anew.
 */
#pragma once

#include "GachaManager.h"
#include "ItemManager.h"
#include "Thing.h"
#include "YoikuManager.h"

#include <map>
#include <ostream>

// Everything that the player holds, to be compared before and after.
inline std::map<Thing, int> possessions()
{
	std::map<Thing, int> held;
	// What isn't held stays out of the map, so a missing thing means 0.
	const auto count = [&](const Thing& thing) {
		if(const int number = thing.held())
			held[thing] = number;
	};
	for(const int kind : {Thing::Power, Thing::TeaPower, Thing::TeaGrounds, Thing::SpeedUp, Thing::RainbowOrb})
		count({kind});
	for(int element = 1; element <= YoikuManager::gofuKinds; ++element)
		count({Thing::Charm, element});
	for(const auto& [id, item] : ItemManager::sharedManager().itemTable())
	{
		count({Thing::Item, id});
		// Materials are counted as items alone, without a recipe.
		if(item.kind != ITEM_INFO::Material)
			count({Thing::Recipe, id});
	}
	for(const auto& [id, page] : ItemManager::sharedManager().diaryTable())
		count({Thing::DiaryPage, id});
	for(const auto& [id, food] : YoikuManager::sharedManager().foods())
		count({Thing::Food, id});
	for(const auto& [id, memory] : GachaManager::sharedManager().objectTable())
		count({Thing::Memory, id});
	return held;
}

// What is more or less by now.
inline std::map<Thing, int> changesSince(const std::map<Thing, int>& before)
{
	// Begins with the present numbers and takes the earlier ones away. A thing that is gone enters
	// at 0: 3 before and none now gives -3.
	std::map<Thing, int> changes = possessions();
	for(const auto& [thing, number] : before)
		changes[thing] -= number;
	// Equal numbers leave a 0, which goes, so an empty map means that nothing changed.
	std::erase_if(changes, [](const auto& change) { return change.second == 0; });
	return changes;
}

// GoogleTest calls this by its name to print a Thing when a comparison fails.
inline void PrintTo(const Thing& thing, std::ostream* out)
{
	*out << "thing " << thing.kind << "/" << thing.id;
}
