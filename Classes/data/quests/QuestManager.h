#pragma once

#include "Object.h"
#include "Party.h"
#include "QuestRecords.h"
#include "RunningQuest.h"
#include "WorldLine.h"

#include <map>
#include <string>

// How far the player has come, and with which party. The quest that is being played is a record of its own.
class QuestManager : public Object
{
public:
	static constexpr int chapterCount = WorldLine::chapters.back().last;

	static QuestManager& sharedManager();
	bool init() { return true; }
	void initData();
	void initChapterData();

	// --- Progress.
	static int getQuestStageProgress(int chapter, int stage);
	static bool isStageCleared(int chapter, int stage)
	{
		return getQuestStageProgress(chapter, stage) >= QUEST_STAGE_INFO::Cleared;
	}
	// Never lowers it; answers what it was before.
	static int setQuestStageProgress(int chapter, int stage, int value);
	static int getLatestChapterNumber();
	static int getCurrentProgressCahpter();
	static std::string getChapterTitleName(int chapter);
	static std::string getChapterMapFileName(int chapter);
	static int getQuestRareItemState(int chapter, int stage);
	static void setQuestRareItemState(int chapter, int stage, int value);
	static void setLatestClearQuestInfo(const LATEST_CLEAR_QUEST& quest);
	static LATEST_CLEAR_QUEST getLatestClearQuestInfo();
	// The stage is won, and there is nothing to go on with. The first time one finds rainbow orbs there,
	// later only on a way that is walked again by whoever has none left.
	void saveClear(int chapter, int stage);
	// How many were found since this was last asked.
	static int takeNewOrbs();
	// With it the quest is over.
	void recordClear(int chapter, int stage);

	// --- The party that sets out.
	static Party getDeckCharaIds(bool onlyJoined);
	static void saveDeckCharaIds(const Party& party);

	RunningQuest quest;
	std::map<int, ONE_QUEST_UNIUQE_ID> questUniqueIds;
	int finishedQuestCount = 0;
};
