/*
 * Works out what a won battle gives and hands it over. prizesOnStage fits a wave's prizes to the
 * stage, calcBattlePrizeList picks from such a list, and receivePrizes books the result and
 * corrects it to what was taken.
 */
#include "PrizeRules.h"

#include "ItemManager.h"
#include "Random.h"
#include "VantoDBUtil.h"

#include <algorithm>

std::vector<ENEMY_PRIZE_ITEM> prizesOnStage(
	const std::vector<ENEMY_PRIZE_ITEM>& prizes, bool isSubStage, bool isClearedStage)
{
	constexpr int most = 3;
	constexpr int firstTool = 1000;
	std::vector<ENEMY_PRIZE_ITEM> given;
	// A copy, so the caller's list keeps its counts.
	for(ENEMY_PRIZE_ITEM prize : prizes)
	{
		if(isSubStage)
		{
			if(ItemManager::getItemStock(prize.itemId) < 0)
				continue;
			// Ids from 1000 on come singly, others up to three: 2 on an uncleared side stage
			// doubles to 4 and is cut to 3.
			const int count = isClearedStage ? prize.count : prize.count * 2;
			prize.count = prize.itemId >= firstTool ? 1 : std::min(count, most);
		}
		if(isClearedStage)
			prize.count *= 2;
		given.push_back(prize);
	}
	return given;
}

std::vector<BATTLE_PRIZE_INFO> calcBattlePrizeList(
	const std::vector<ENEMY_PRIZE_ITEM>& prizes, const std::map<int, int>& bonuses, int wavesWon)
{
	constexpr int mostDraws = 3;
	std::vector<BATTLE_PRIZE_INFO> won;
	std::vector<ENEMY_PRIZE_ITEM> pool;
	int sum = 0;
	for(const ENEMY_PRIZE_ITEM& prize : prizes)
		if(prize.weight == ENEMY_PRIZE_ITEM::always)
			won.push_back({prize.itemId, Thing::Item, prize.count});
		else if(prize.weight > 0)
		{
			pool.push_back(prize);
			sum += prize.weight;
		}
	// Drawn prizes stay in the pool and can come again. Without weights sum is 0, and the loop is
	// skipped before the modulo.
	for(int i = 0; sum > 0 && i < std::min(wavesWon, mostDraws); ++i)
	{
		int drawn = Random::next() % sum;
		// Weights 5 and 3 make a sum of 8: a draw of 6 passes the first with 1 left and takes the
		// second.
		for(const ENEMY_PRIZE_ITEM& prize : pool)
			if((drawn -= prize.weight) < 0)
			{
				won.push_back({prize.itemId, Thing::Item, prize.count});
				break;
			}
	}
	for(const auto& [kind, id] : bonuses)
		if(kind == Thing::DiaryPage || kind == Thing::Orb)
			won.push_back({id, kind, 1});
	return won;
}

void receivePrizes(std::vector<BATTLE_PRIZE_INFO>& prizes)
{
	VantoDBUtil::together([&] {
		for(BATTLE_PRIZE_INFO& prize : prizes)
		{
			// Each call gives the prizes anew, so call this once for a list.
			const int received = Thing{prize.kind, prize.id}.give(prize.count);
			prize.isFull = prize.kind == Thing::Item && received < prize.count;
			if(prize.isFull)
				prize.count = received;
		}
	});
}
