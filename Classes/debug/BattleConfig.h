#pragma once

#include "DeveloperFiles.h"
#include "Party.h"
#include "QuestRecords.h"

#include <map>

// A battle as a developer wishes to try it: who fights, how strong, with which cards, and against whom.
struct BattleConfig
{
	static constexpr std::string_view standard = "default_config.txt";

	Party party;
	// 0 leaves the companions as they are.
	int level = 0;
	QUEST_BATTLE_CONFIG battle;
	int chapter = 1;
	int stage = 1;
	Colour background = black;
	// A companion's two cards, white and black, by their files' names.
	struct Cards
	{
		int charaId = 0;
		std::string white;
		std::string black;
	};
	std::vector<Cards> cards;

	// By its name in the folder of such files.
	static BattleConfig read(std::string_view name);
	// Waves by the names that developers have given them.
	static std::map<std::string, ONE_BATTLE_LEVEL_IDX> loadEnemyConf();
	// Levels and cards hold until the companions are loaded anew; nothing of them is saved.
	void apply() const;

private:
	void take(const developerFiles::Setting& setting);
};
