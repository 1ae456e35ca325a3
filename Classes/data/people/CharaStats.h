#pragma once

#include "CharaRecords.h"

#include <map>

// The arithmetic of the characters' strength.

// What the level table gives everybody becomes what it gives this character.
CHARA_LV_PARAM adjustLvParamForChara(CHARA_LV_PARAM common, int charaId);

// Percentages that all cheering cards together add to what food gives.
struct CheeringBoost
{
	int hp = 0;
	int dfc = 0;
};

// Level and lasting bonuses, raised by the food powers (kind to percentage).
BATTLE_TRI_INFO calcCharaTriInfo(
	const CHARA_MASTER_BASE_INFO& base, const std::map<int, int>& foodPowers, CheeringBoost cheering);
