#pragma once

#include <map>
#include <vector>

// What a memory gives to those in it when it has been read for the first time.
struct MemoryReward
{
	int memoryId = 0;
	// Which joint attack each pair learns, and the cheer that everybody hears from now on; 0 is none.
	std::map<int, int> combos;
	int cheerKtId = 0;
	// By how much the characters of a yin-yang memory grow, in hit points and in attack and defence each.
	std::vector<int> charaIds;
	int hitPoints = 0;
	int strength = 0;
	// The dish that a rare one of them teaches; 0 is none.
	int foodId = 0;

	static MemoryReward of(int memoryId);
	// All of it at once, and the memory counts as read. Only one that waits for it gives anything.
	void give() const;
};

// Saved. What a yin-yang memory raises, also when it comes once more.
void raiseCharacters(const std::vector<int>& charaIds, int hitPoints, int strength);
