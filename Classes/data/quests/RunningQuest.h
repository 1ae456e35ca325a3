#pragma once

#include "QuestRecords.h"

#include <array>
#include <map>
#include <string>
#include <vector>

// The quest that is being played: where the party stands, in what state it is, and the point from which an interrupted
// quest goes on. Only that point is saved.
class RunningQuest
{
public:
	// To a stage, from the map or after a start.
	void setOut(int newChapter, int newStage);
	// Everybody is well and nothing has happened yet. The stage's own screen calls it whenever it opens.
	void initQuestSaveData(int newChapter, int newStage);
	void clearSavedQuestState();

	// --- Where an interrupted quest goes on.
	void setQuestContinueInfo(int toChapter, int toStage, int toArea);
	void setQuestCurrentAreaId(int newAreaId, bool save);
	int getSavedCurrentAreaId() const { return areaId; }
	void setQuestContinueAreaId(int toArea) { setQuestContinueInfo(chapter, stage, toArea); }
	int getContinuePointAreaId() const;
	// Chapter, stage and square; empty when there is none.
	std::vector<int> getContinuePointAllInfo() const;

	// --- The party's hit points.
	void initCharaQuestState(int charaId);
	void saveCharaQuestState(const QUEST_CHARA_STATE& state) { charaStates[state.charaId] = state; }
	QUEST_CHARA_STATE* getCharaQuestState(int charaId) { return &charaStates[charaId]; }

	// --- The three number cards, and the curses.
	int* getActCountStates();
	void setActCountStates(int first, int second, int third) { actCounts = {first, second, third}; }
	// Puts a curse on the party; 0 takes them all away.
	void setDebuffState(int kind) { debuffState = kind > 0 ? debuffState | 1 << (kind & 31) : 0; }
	static std::string getDebuffName(int kind, bool longForm);

	void setBeforeBattleEventId(int eventId) { beforeBattleEventId = eventId; }
	void saveEventTrigger(int area, int triggerNo) { eventTrigger = {area, triggerNo}; }
	// The next line that a character says in a situation.
	QUEST_PHRASE_INFO getQuestPhrase(int situationId, int charaId);

	int chapter = 0;
	int stage = 0;
	int areaId = 0;
	std::array<int, 3> actCounts = {};
	int debuffState = 0;
	// The story that leads to a battle, and the square and number of the trigger that is under way.
	int beforeBattleEventId = 0;
	std::array<int, 2> eventTrigger = {};
	QUEST_BATTLE_CONFIG battle;
	std::map<int, QUEST_CHARA_STATE> charaStates;
	int phraseCounter = 0;
};
