#pragma once

#include "BattleInfos.h"

class Fighter;

// What an attack does to whom it reaches. Draws from the random stream. The steps between whole numbers, single and
// double precision belong to the rules: with others the same battle ends differently.
BATTLE_DAMAGE_INFO calcDamageInfo(
	const Fighter& target, const KT_ATTR_KEY_VAL& attr, const BATTLE_ATTACKER_INFO& attacker);
// By how much enchants multiply an attack of this element.
float enchantFactor(const std::map<int, int>& enchants, int element);
// A simpler rule for joint attacks: elements and enchants don't count.
BATTLE_DAMAGE_INFO calcDamageInfoForCombo(const Fighter& target, const BATTLE_ATTACKER_INFO& attacker);
