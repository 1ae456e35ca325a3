#pragma once

#include "BattleRecords.h"

#include <string>
#include <string_view>
#include <vector>

// Reads the files of battles and enemies. A file that is missing or cut gives what is whole of it.
class BattleFileParser
{
public:
	// Patterns count from 1; 0 draws one. The chapter matters for one file, whose patterns have moved.
	static BATTLE_PATTERN_INFO parseBattleConfigFile(int fileNo, int patternNo, int chapterId);
	static ENEMY_VIEW_INFO parseEnemyViewData(std::string bytes);
	// By the enemy's name.
	static ENEMY_VIEW_INFO loadEnemyViewData(std::string_view name);
	// The names of the older maps, one a line.
	static std::vector<std::string> createBattleMapFileIndexList();
};
