/*
 * Gives the highest bond level for a chapter of the story, holding the chapter within the given
 * part first.
 */
#include "BondLevels.h"

#include "QuestManager.h"
#include "VantoGameData.h"

#include <algorithm>
#include <array>

namespace {
// By chapter.
constexpr std::array levels = {8, 12, 20, 27, 32, 38, 44, 45, 50, 56, 60, 63, 64, 70, 99};
static_assert(levels.size() == QuestManager::chapterCount);
}

int BondLevels::highest(int worldLine, int chapter)
{
	const auto [first, last] = WorldLine::chapters.at(static_cast<size_t>(worldLine));
	// Chapters count from 1, the array from 0: chapter 1 gives 8.
	return levels[static_cast<size_t>(std::clamp(chapter, first, last)) - 1];
}

int BondLevels::highestOfPart(int worldLine)
{
	// The story's last chapter is clamped to the part's own last.
	return highest(worldLine, QuestManager::chapterCount);
}

int BondLevels::highestNow()
{
	return highest(VantoGameData::getCurrentWorldLine(), QuestManager::getCurrentProgressCahpter());
}
