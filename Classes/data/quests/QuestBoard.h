#pragma once

#include "QuestRecords.h"

#include <set>
#include <vector>

// The squares of a stage and the ways between them, which lead in one direction. What lies behind the party goes off
// the board, so that no crossing offers a way back.
class QuestBoard
{
public:
	QuestBoard() = default;
	// In the order of the map's file.
	QuestBoard(const std::vector<QUEST_AREA_INFO>& areas, int goalAreaId);

	// None at a dead end.
	std::vector<int> waysFrom(int areaId) const;
	// Where the party turns to at a dead end: the first square that leads here, or 0.
	int squareBefore(int areaId) const;
	// The square to which a way without an end leads back; on all other ways the square itself.
	int lastCrossing(int areaId) const;
	// Takes off what can't be reached any more from there, and answers it. Nothing goes as long as the way ahead
	// doesn't lead to the goal: the party has to come back.
	std::vector<int> leaveBehind(int areaId);

private:
	struct Square
	{
		int areaId = 0;
		std::vector<int> ways;
	};

	std::set<int> reachableFrom(int areaId) const;
	bool leadsToGoal(int areaId) const { return reachableFrom(areaId).contains(goalAreaId_); }

	std::vector<Square> squares_;
	int goalAreaId_ = 0;
};
