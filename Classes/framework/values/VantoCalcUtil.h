#pragma once

#include "Geometry.h"

#include <map>
#include <string>
#include <vector>

// Finds what a finger meant: the nearest of several things. Their ids are above 0, and 0 is the answer for none.
class VantoCalcUtil
{
public:
	// Of distances by id; whole points count, the lowest id wins a tie, 300 and more is too far.
	static int getSmallestKeyForCollision(const std::map<int, float>& distances);
	// Of places by id within a radius.
	static int getSmallestKeyForCollisionV2(Vec2 point, float radius, const std::map<int, Vec2>& places);
	// Ids in ascending order, without zeros: "1+2".
	static std::string createRecipeIdStr(const std::vector<int>& ids);
};
