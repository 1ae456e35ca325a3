#pragma once

#include "Object.h"
#include "QuestRecords.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

// Everything about quests that outlives a screen: progress, party, the point from which an interrupted quest goes on,
// and the state of the quest that is being played. It also reads the stages' files and keeps the battle's sounds.
class QuestManager : public Object
{
public:
	static constexpr int chapterCount = 15;
	static constexpr int deckSize = 5;

	static QuestManager& sharedManager();
	bool init() { return true; }
	void initData();
	void initChapterData();

	// --- Progress.
	static int getQuestStageProgress(int chapter, int stage);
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

	// --- The party: slot 0 to 4 → character, 0 for an empty slot. Empty when none is saved.
	static std::map<int, int> getDeckCharaIds(bool onlyJoined);
	static void saveDeckCharaIds(const std::map<int, int>& deck);

	// --- Where an interrupted quest goes on.
	void setQuestContinueInfo(int chapter, int stage, int areaId);
	void setQuestCurrentAreaId(int areaId, bool save);
	void setQuestContinueAreaId(int areaId);
	int getContinuePointAreaId() const;
	// Chapter, stage and square; empty when there is none.
	std::vector<int> getContinuePointAllInfo() const;
	int getSavedCurrentAreaId() const { return currentAreaId; }

	// --- The quest that is being played.
	void initQuestSaveData(int chapter, int stage);
	void clearSavedQuestState();
	void initCharaQuestState(int charaId);
	void saveCharaQuestState(const QUEST_CHARA_STATE& state) { charaQuestStates[state.charaId] = state; }
	QUEST_CHARA_STATE* getCharaQuestState(int charaId) { return &charaQuestStates[charaId]; }
	int* getActCountStates();
	void setActCountStates(int first, int second, int third);
	// Puts a curse on the party; 0 takes them all away.
	void setDebuffState(int kind);
	static std::string getDebuffName(int kind, bool longForm);
	void setBeforeBattleEventId(int eventId) { beforeBattleEventId = eventId; }
	void saveEventTrigger(int areaId, int triggerNo) { savedEventTrigger = {areaId, triggerNo}; }

	// --- The stages' files.
	static std::vector<QUEST_STAGE_INFO> loadQuestChapterStageList(int chapter, int stageId);
	QUEST_STAGE_CONF loadStageConfgData(int chapter, int stage);
	static std::string createAreaEventTriggerKey(int areaId, int triggerNo);
	void loadStageMapData(const QUEST_STAGE_CONF& conf, int chapter, int stage, std::string_view folder,
		QUEST_MAP_RESOURCE_DATA& resources, std::vector<QUEST_AREA_INFO>& areas,
		std::vector<QUEST_BUILDING_OBJ>& objects);
	static void execCheckRouteRemove(int areaId, std::vector<QUEST_ROUTE_REMOVE_INFO>& routes);
	// The next line that a character says in a situation.
	QUEST_PHRASE_INFO getQuestPhrase(int situationId, int charaId);

	// --- The sounds of a battle, let go together when it ends.
	void preloadBattleSound(const std::string& path);
	void playBattleSound(const std::string& path, bool isVoice);
	void playBattleSe(const std::string& path) { playBattleSound(path, false); }
	void playBattleSeWithDelay(const std::string& path, float seconds);
	std::vector<std::string> getBattleSoundCache() const;
	void unloadBattleSound();
	// Eleven cues; "" where a character has none.
	static std::array<std::string_view, 11> getQuestCharaVoice(int charaId);
	// Situations: 1 start, 2 cut-in, 3 attack, 4 follow-up, 5 hurt, 6 won.
	void preloadBattleVoice(int charaId, int situation);
	void playBattleVoice(int charaId, int situation);
	static std::string getBattleHitSEPath(int kind);
	void preloadBattleHitSE(int kind) { preloadBattleSound(getBattleHitSEPath(kind)); }
	void playBattleHitSE(int kind) { playBattleSe(getBattleHitSEPath(kind)); }

	std::map<int, ONE_QUEST_UNIUQE_ID> questUniqueIds;
	int phraseCounter = 0;
	int currentChapter = 0;
	int currentStage = 0;
	int currentAreaId = 0;
	std::array<int, 3> actCountStates = {};
	int beforeBattleEventId = 0;
	std::array<int, 2> savedEventTrigger = {};
	int debuffState = 0;
	int finishedQuestCount = 0;
	std::string continueInfo;
	QUEST_BATTLE_CONFIG currentBattleConfig;
	std::map<int, QUEST_CHARA_STATE> charaQuestStates;
	std::map<std::string, int> battleSoundCache;
};
