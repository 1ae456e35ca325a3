#pragma once

#include "Geometry.h"

#include <array>
#include <map>
#include <string>
#include <vector>

// One stage of a chapter, with how far the player is.
struct QUEST_STAGE_INFO
{
	enum Progress
	{
		Locked = 0,
		Open = 1,
		Cleared = 2,
	};

	int stageId = 0;
	// Stages with the same icon are played one after the other.
	int iconId = 0;
	Vec2 iconPos;
	int progress = Locked;
	int dangerLevel = 0;
	int spCost = 0;
	int stepNo = 1;
	bool isMultiStep = false;
	// When not, treasures hold only what the player already knows.
	bool allowsNewTreasure = false;
	// A field with battles; otherwise only a story.
	bool isQuest = false;
	std::string folderName;
	// On its plate a new column begins at each "/".
	std::string title;
	Vec2 platePos;
	bool hasPlate = false;
	// The stages that must be cleared before this one opens.
	std::vector<int> prerequisiteStageIds;
	std::string conditionCode;
	int eventId = 0;

	// The title in one line.
	std::string name() const;
};

// One wave of a battle: a battle file and the pattern in it, 0 for any.
struct ONE_BATTLE_LEVEL_IDX
{
	int battleFileNo = 0;
	int patternNo = 0;
};

struct QUEST_BATTLE_CONFIG
{
	int battleId = 0;
	int isBoss = 0;
	int firstPlayOnly = 0;
	std::vector<ONE_BATTLE_LEVEL_IDX> waves;
};

// Stages and battles of the last chapters count their talks from 1 again.
constexpr int talkOfChapter(int chapter, int number)
{
	constexpr int lastEarlyChapter = 13;
	constexpr int earlyTalks = 321;
	return chapter > lastEarlyChapter ? number + earlyTalks : number;
}

// What happens when the party reaches a square.
struct QUEST_TRIGGER_EVENT_INFO
{
	enum Kind
	{
		Talk = 1,
		Phrase = 2,
		Story = 3,
		StoryBattle = 4,
		Companions = 5,
	};
	enum Repeat
	{
		Once,
		UntilCleared,
		Always,
	};

	int kind = 0;
	int id = 0;
	std::string text;
};

// A stage as it is for this player: a cleared one has lost what happens only once.
struct QUEST_STAGE_CONF
{
	bool isCleared = false;
	Size mapSize;
	int goalAreaId = 0;
	std::vector<int> destinationAreaIds;
	std::vector<int> fixedPartyCharaIds;
	std::array<int, 8> reservedValues = {};
	// What squares without an amount of their own do.
	int healAmount() const { return reservedValues[0]; }
	int damageAmount() const { return reservedValues[1]; }
	int spiritGain() const { return reservedValues[2]; }
	int spiritLoss() const { return reservedValues[3]; }
	int bgmId = 0;
	int helperCharaId = 0;
	std::vector<int> companionCharaIds;
	std::map<int, int> treasureWeights;
	std::vector<QUEST_BATTLE_CONFIG> battleConfigs;
	std::map<std::string, QUEST_TRIGGER_EVENT_INFO> triggerEvents;
	std::map<std::string, int> spareValues;
};

struct QUEST_MAP_RESOURCE_DATA
{
	std::vector<std::string> bgNames;
};

// One square of the field.
struct QUEST_AREA_INFO
{
	enum Kind
	{
		Empty = 0,
		Treasure = 1,
		RareTreasure = 4,
		RareTreasure2 = 5,
		ClosedBag = 6,
		Enemy = 7,
		Boss = 8,
		Defilement = 9,
		Heal = 10,
		Inn = 11,
		SpiritGain = 12,
		SpiritLoss = 13,
		PassingPoint = 15,
		Goal = 16,
		GoalWithBattle = 17,
		// Drawn when the map is read.
		RandomLuck = 20,
		RandomHarm = 21,
		DefilementTrap = 30,
		DarknessTrap = 31,
		SealTrap = 32,
		HauntingTrap = 33,
		WeaknessTrap = 34,
		CurseLifting = 35,
		SavePoint = 40,
		// With two and three waves.
		Enemy2 = 41,
		Enemy3 = 42,
	};

	int areaId = 0;
	int kind = Empty;
	int param = 0;
	Vec2 pos;
	int bgIndex = 0;
	// The squares that follow, or a 0 for a dead end.
	std::vector<int> nextAreaIds;
};

struct QUEST_BUILDING_OBJ
{
	enum Type
	{
		Building = 1,
		Plate = 2,
	};

	int objType = Building;
	bool isFlipped = false;
	Vec2 pos;
	Size size;
	std::string name;
};

// A party member's hit points during a quest.
struct QUEST_CHARA_STATE
{
	int charaId = 0;
	int maxHp = 0;
	int hp = 0;
};

struct LATEST_CLEAR_QUEST
{
	int chapterId = 1;
	int stageId = 1;
	int readFlag = 1;
};

struct ONE_QUEST_UNIUQE_ID
{
	int values[3] = {};
};

// A line that a party member says on the way.
struct QUEST_PHRASE_INFO
{
	std::string voiceName;
	std::string message;
	int eyeState = 0;
	int mouthState = 0;
};
