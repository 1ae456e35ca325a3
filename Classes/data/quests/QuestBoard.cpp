/*
 * Keeps a stage as a list of squares with one-way links and answers questions about it by walking
 * those links. reachableFrom is the base: whether a square leads to the goal, and what lies behind
 * the party, both follow from the set it gives. leaveBehind changes the board, so later answers
 * count only the squares that are left.
 */
#include "QuestBoard.h"

#include <algorithm>

QuestBoard::QuestBoard(const std::vector<QUEST_AREA_INFO>& areas, int goalAreaId) : goalAreaId_(goalAreaId)
{
	for(const QUEST_AREA_INFO& area : areas)
		squares_.push_back({area.areaId, area.nextAreaIds});
	// A way to nowhere is a dead end.
	for(Square& square : squares_)
		std::erase_if(square.ways, [this](int way) {
			return std::none_of(squares_.begin(), squares_.end(), [=](const Square& one) { return one.areaId == way; });
		});
}

std::vector<int> QuestBoard::waysFrom(int areaId) const
{
	const auto square =
		std::find_if(squares_.begin(), squares_.end(), [=](const Square& one) { return one.areaId == areaId; });
	return square == squares_.end() ? std::vector<int>() : square->ways;
}

int QuestBoard::squareBefore(int areaId) const
{
	const auto square = std::find_if(squares_.begin(), squares_.end(),
		[=](const Square& one) { return std::find(one.ways.begin(), one.ways.end(), areaId) != one.ways.end(); });
	return square == squares_.end() ? 0 : square->areaId;
}

int QuestBoard::lastCrossing(int areaId) const
{
	// With ways from 1 to 2, from 1 to 3 and from 2 to the goal, a party on dead end 3 is led back
	// to 1.
	int found = areaId;
	// A ring without a way out would lead round for ever.
	for(size_t steps = 0; steps < squares_.size() && found && !leadsToGoal(found); ++steps)
		found = squareBefore(found);
	return found && leadsToGoal(found) ? found : areaId;
}

std::vector<int> QuestBoard::leaveBehind(int areaId)
{
	const std::set<int> ahead = reachableFrom(areaId);
	std::vector<int> behind;
	if(!ahead.contains(goalAreaId_))
		return behind;
	// A square goes only if it leads to the party and can't be reached from it. Another branch
	// doesn't lead here and stays, as do the squares of a ring around the party.
	for(const Square& square : squares_)
		if(!ahead.contains(square.areaId) && reachableFrom(square.areaId).contains(areaId))
			behind.push_back(square.areaId);
	std::erase_if(squares_,
		[&](const Square& square) { return std::find(behind.begin(), behind.end(), square.areaId) != behind.end(); });
	return behind;
}

std::set<int> QuestBoard::reachableFrom(int areaId) const
{
	std::set<int> reached;
	std::vector<int> open = {areaId};
	while(!open.empty())
	{
		const int next = open.back();
		open.pop_back();
		// A square met before isn't opened again, which ends the walk on a ring.
		if(!reached.insert(next).second)
			continue;
		const std::vector<int> ways = waysFrom(next);
		open.insert(open.end(), ways.begin(), ways.end());
	}
	return reached;
}
