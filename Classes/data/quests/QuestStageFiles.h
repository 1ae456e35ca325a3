#pragma once

#include "QuestRecords.h"

#include <string>
#include <string_view>
#include <vector>

// Reads a stage: its row in the chapter's list, its rules, and its map.
class QuestStageFiles
{
public:
	// One stage, or all of the chapter with the id 0.
	static std::vector<QUEST_STAGE_INFO> loadQuestChapterStageList(int chapter, int stageId);
	static QUEST_STAGE_CONF loadStageConfgData(int chapter, int stage);
	static std::string createAreaEventTriggerKey(int areaId, int triggerNo);
	static void loadStageMapData(const QUEST_STAGE_CONF& conf, int chapter, int stage, std::string_view folder,
		QUEST_MAP_RESOURCE_DATA& resources, std::vector<QUEST_AREA_INFO>& areas,
		std::vector<QUEST_BUILDING_OBJ>& objects);
};
