#pragma once

#include "BattleRecords.h"
#include "Thing.h"

#include <map>
#include <vector>

// One prize of a won battle.
struct BATTLE_PRIZE_INFO
{
	// A thing's id and kind.
	int id = 0;
	int kind = Thing::Item;
	int count = 1;
	// There was no room for more.
	bool isFull = false;
};

// What a wave has to give on this stage. Side stages give more before they are cleared, but nothing that the player
// doesn't know yet.
std::vector<ENEMY_PRIZE_ITEM> prizesOnStage(
	const std::vector<ENEMY_PRIZE_ITEM>& prizes, bool isSubStage, bool isClearedStage);

// What the player gets: all that is sure, one draw for each wave up to three, and what comes only here, by its kind.
std::vector<BATTLE_PRIZE_INFO> calcBattlePrizeList(
	const std::vector<ENEMY_PRIZE_ITEM>& prizes, const std::map<int, int>& bonuses, int wavesWon);

// They are the player's from now on, and count only what there was room for.
void receivePrizes(std::vector<BATTLE_PRIZE_INFO>& prizes);
