#pragma once

#include "Geometry.h"

#include <map>
#include <vector>

// Where things lie in a battle: the fighters' area in the upper part of the screen, the party's windows at its left,
// and the reel below it.
class BattleCalc
{
public:
	static Size getBattleAreaSize() { return {320, 270}; }
	static float getBattleAreaTopY();
	static float getBattleAreaBottomY() { return getBattleAreaTopY() - getBattleAreaSize().height; }
	// How high the party's windows are, and all that lies below the fighters.
	static float getBattleDeckSize() { return 180; }
	static float getDeckAreaSize() { return 250; }
	static Vec2 getReelCenterPos() { return {130, getBattleAreaBottomY() - 80}; }
	// The chance of each piece of a reel, in percent.
	static std::map<int, int> calcReelRates(const std::vector<int>& pieces);
};
