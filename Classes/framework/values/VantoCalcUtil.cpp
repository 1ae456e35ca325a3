/*
 * Chooses the nearest id from a map of distances; the second method first turns places into
 * distances and drops those outside the radius.
 */
#include "VantoCalcUtil.h"

#include "VantoUtil.h"

#include <cmath>

int VantoCalcUtil::getSmallestKeyForCollision(const std::map<int, float>& distances)
{
	int nearest = 0;
	float best = 300;
	for(const auto& [id, distance] : distances)
		if(const float whole = std::trunc(distance); whole < best)
		{
			// Ids come in ascending order and only a smaller distance replaces the best, so with
			// 12.9 and 12.1 the first id stays.
			best = whole;
			nearest = id;
		}
	return std::max(nearest, 0);
}

int VantoCalcUtil::getSmallestKeyForCollisionV2(Vec2 point, float radius, const std::map<int, Vec2>& places)
{
	std::map<int, float> distances;
	for(const auto& [id, place] : places)
		if(const float distance = std::hypot(place.x - point.x, place.y - point.y); distance <= radius)
			distances[id] = distance;
	return getSmallestKeyForCollision(distances);
}

std::string VantoCalcUtil::createRecipeIdStr(const std::vector<int>& ids)
{
	return VantoUtil::createSortedString({ids.begin(), ids.end()});
}
