/*
 * Compares a price with what the player holds, and takes it together with the purchase if nothing
 * is missing.
 */
#include "Cost.h"

#include "VantoDBUtil.h"
#include "VantoGameData.h"

#include <algorithm>

std::map<Thing, int> Cost::items(const std::map<int, int>& counts)
{
	std::map<Thing, int> things;
	for(const auto& [itemId, count] : counts)
		things[{Thing::Item, itemId}] = count;
	return things;
}

bool Cost::isNothing() const
{
	return money <= 0 && std::all_of(things.begin(), things.end(), [](const auto& need) { return need.second <= 0; });
}

Cost Cost::missing() const
{
	Cost lacking = {.money = std::max(money - VantoGameData::getGameMoney(), 0)};
	for(const auto& [thing, count] : things)
		if(const int held = thing.held(); held < count)
			lacking.things[thing] = count - held;
	return lacking;
}

bool Cost::pay(const std::function<void()>& purchase) const
{
	// With 300 held of 500 money, missing() has money 200 and nothing is taken. The check comes
	// first because the code below takes without comparing again.
	if(!missing().isNothing())
		return false;
	VantoDBUtil::together([&] {
		VantoGameData::addGameMoney(-money);
		for(const auto& [thing, count] : things)
			thing.take(count);
		purchase();
	});
	return true;
}
