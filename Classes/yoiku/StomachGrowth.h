#pragma once

#include <map>

// What the stomach gains by a meal: one level at most, and what is left over is lost.
struct StomachGrowth
{
	static constexpr int highestLevel = 10;

	int charaId = 0;
	int gained = 0;
	// From this much experience to that, of what the level asks for.
	int before = 0;
	int after = 0;
	int needed = 0;
	// Before the meal.
	int level = 0;

	// By food, what the character thinks of it.
	static StomachGrowth of(int charaId, const std::map<int, int>& foodPoints);
	// What one food gives to somebody who thinks that of it.
	static int experienceOf(int foodId, int foodPoint);
	bool isHighest() const { return level >= highestLevel; }
	bool isLevelUp() const { return !isHighest() && after >= needed; }
	void save() const;
};
