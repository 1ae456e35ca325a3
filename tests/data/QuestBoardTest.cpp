/*
 * Walks one small board to see which squares fall out of reach and how a dead end finds its way
 * back, then checks the rules of a party of five places. The walks start from a new board() each,
 * because leaveBehind changes the board it is called on and reports a square once.
 */
#include "QuestBoard.h"
#include "Party.h"

#include <gtest/gtest.h>

namespace {
constexpr int goal = 9;

// 1 - 2 - 3 leads on to a crossing; 4 - 5 ends there, 6 - 7 lead round and back, 8 leads to the goal.
QuestBoard board()
{
	// A 0 as next square stands for none, so waysFrom(5) comes back empty.
	const std::vector<std::pair<int, std::vector<int>>> ways = {
		{1, {2}}, {2, {3}}, {3, {4, 6, 8}}, {4, {5}}, {5, {0}}, {6, {7}}, {7, {3}}, {8, {goal}}, {goal, {0}}};
	std::vector<QUEST_AREA_INFO> areas;
	for(const auto& [areaId, next] : ways)
		areas.push_back({.areaId = areaId, .nextAreaIds = next});
	return {areas, goal};
}

using Ids = std::vector<int>;
}

TEST(QuestBoard, WhatCantBeReachedAnyMoreGoes)
{
	struct Case
	{
		std::string_view name;
		Ids walk;
		Ids gone;
	};
	const Case cases[] = {
		{"on the first square there is nothing behind", {1}, {}},
		{"one by one", {1, 2}, {1}},
		{"several at once", {3}, {1, 2}},
		{"nothing on a way that ends", {3, 4, 5}, {1, 2}},
		{"nothing on the way back from there", {3, 4, 5, 4, 3}, {1, 2}},
		{"a ring stays whole as long as one is on it", {3, 6, 7}, {1, 2}},
		{"once on, all of it goes", {3, 8}, {1, 2, 3, 6, 7}},
		{"at the goal only what doesn't lead there is left", {goal}, {1, 2, 3, 6, 7, 8}},
	};
	for(const Case& row : cases)
	{
		QuestBoard walked = board();
		Ids gone;
		// The squares of the whole walk are gathered and compared as one list, so a square
		// reported twice fails the row just as a missing one does.
		for(const int square : row.walk)
			for(const int behind : walked.leaveBehind(square))
				gone.push_back(behind);
		std::sort(gone.begin(), gone.end());
		EXPECT_EQ(gone, row.gone) << row.name;
	}
}

TEST(QuestBoard, ADeadEndLeadsBackToTheLastCrossing)
{
	QuestBoard walked = board();
	EXPECT_EQ(walked.waysFrom(5), Ids());
	EXPECT_EQ(walked.waysFrom(3), (Ids{4, 6, 8}));
	walked.leaveBehind(3);
	EXPECT_EQ(walked.squareBefore(5), 4);
	EXPECT_EQ(walked.squareBefore(4), 3);
	// The way back runs from 5 over 4, which has one way on, to 3, which has three. The unknown
	// square 77 answers with itself, and has 0 before it.
	EXPECT_EQ(walked.lastCrossing(5), 3);
	EXPECT_EQ(walked.lastCrossing(8), 8);
	EXPECT_EQ(walked.squareBefore(77), 0);
	EXPECT_EQ(walked.lastCrossing(77), 77);
}

TEST(Party, HasFivePlaces)
{
	// The sixth entry is cut off, so 6 is not in the party yet. Later 6 takes the first empty
	// place and 7 the other, giving 1, 6, 3, 7, 5; removing 1 leaves a 0 there, and nobody moves
	// up.
	Party party = {1, 0, 3, 0, 5, 6};
	EXPECT_EQ(party.members(), (Ids{1, 3, 5}));
	EXPECT_FALSE(party.add(3)) << "nobody stands in two places";
	EXPECT_FALSE(party.add(0));
	EXPECT_TRUE(party.add(6));
	EXPECT_EQ(party, Party({1, 6, 3, 0, 5}));
	EXPECT_TRUE(party.add(7));
	EXPECT_TRUE(party.isFull());
	EXPECT_FALSE(party.add(8));
	EXPECT_TRUE(party.remove(1));
	EXPECT_FALSE(party.remove(1));
	EXPECT_EQ(party[0], 0);
	EXPECT_EQ(party[9], 0);
	EXPECT_FALSE(party.contains(0)) << "an empty place is nobody";
}
