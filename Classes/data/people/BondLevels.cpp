#include "BondLevels.h"

#include "QuestManager.h"
#include "VantoGameData.h"

#include <algorithm>
#include <vector>

namespace {
struct Part
{
	int firstChapter = 1;
	std::vector<int> levels;
};

const Part& partOf(int worldLine)
{
	static const Part parts[] = {
		{1, {8, 12, 20}},
		{4, {27, 32, 38, 44, 45}},
		{9, {50, 56, 60, 63, 64, 70, 99}},
	};
	return parts[std::clamp(worldLine, 0, 2)];
}
}

int BondLevels::highest(int worldLine, int chapter)
{
	const Part& part = partOf(worldLine);
	const int last = static_cast<int>(part.levels.size()) - 1;
	return part.levels[static_cast<size_t>(std::clamp(chapter - part.firstChapter, 0, last))];
}

int BondLevels::highestOfPart(int worldLine)
{
	return partOf(worldLine).levels.back();
}

int BondLevels::highestNow()
{
	return highest(VantoGameData::getCurrentWorldLine(), QuestManager::getCurrentProgressCahpter());
}
