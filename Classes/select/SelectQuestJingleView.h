#pragma once

#include "ModalView.h"
#include "QuestRecords.h"

// The title card before a stage, or before a new part of the story. The screen stays black when it is over.
class SelectQuestJingleView : public ModalView
{
public:
	static constexpr Event<> finished = "onQuestJingileFinish";

	struct Options
	{
		int chapterNumber = 0;
		// 0 for the beginning of a part.
		int stageId = 0;
		// All stages of the place.
		std::vector<QUEST_STAGE_INFO> stageInfoList = {};
	};
	bool init(const Options& options);

private:
	struct Title
	{
		std::string title;
		std::string subtitle;
	};
	static Title titleOf(const Options& options);
};
