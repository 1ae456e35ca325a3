#pragma once

#include "Object.h"
#include "Saved.h"

#include <map>
#include <string>
#include <vector>

// Letters of a hint that are shown in red, counted from 0.
struct MTG_RECIPE_HINT_STR_POS
{
	int start = 0;
	int count = 0;
};

struct MTG_RECIPE_HINT_INFO
{
	int recipeId = 0;
	std::string text;
	std::vector<MTG_RECIPE_HINT_STR_POS> positions;
};

// What must be so before a tale can be told.
struct MTG_UNLOCK_INFO
{
	enum Special
	{
		Tutorial = 100,
		NeedsTwelfth = 1000,
	};

	int prevMtgId = 0;
	// A stage that must be cleared, or none.
	int chapter = 0;
	int stage = 0;
	// The characters who take part, and the level that each needs.
	std::map<int, int> memberLevels;
	int special = 0;
};

// One tea-talk.
struct MTG_INFO
{
	enum State
	{
		Locked = 0,
		Opened = 1,
		Done = 2,
	};

	int id = 0;
	std::string title;
	std::string talkKey;
	// The spirit tools that start it when they stand in the room.
	std::vector<int> toolIds;
	int state = Locked;
	MTG_RECIPE_HINT_INFO hint;
	MTG_UNLOCK_INFO unlock;
};

// Knows the tales that spirit tools start. It holds nothing: every question reads the tables anew.
class CreationManager : public Object
{
public:
	enum Relation
	{
		ReadyNow = 1,
		OthersMissing = 2,
		NextByLevel = 3,
	};

	static CreationManager& sharedManager();
	bool init() { return true; }

	// Of a world line (-1 the current one), with one id or all (0), in one state or any (-1).
	static std::vector<MTG_INFO> loadMtgMasterData(int worldLine, int mtgId, bool withHints, int state);
	static MTG_INFO loadSingleMtgInfo(int mtgId);
	// The states as they are saved.
	static const SavedFamily<int> savedStates;
	static int getMtgState(int mtgId);
	static void setMtgState(int mtgId, int state);
	static std::map<int, MTG_RECIPE_HINT_INFO> getMtgRecipeHintList(int mtgId);

	// Locked tales whose conditions are met now.
	static std::vector<int> getJustOpenedMtgIds();
	// The locked tales of a character, and how far each one is.
	static std::map<int, int> getCharaRelatedMtgIds(int charaId);
	static std::string createUnknowMtgTitle(const MTG_INFO& tale);
	// Wall and floor.
	static std::vector<std::string> getMtgRoomDefImageName(int worldLine);
	// Gives back, or uses up, one of each material that an item is made of.
	static void cookRecipeItem(int itemId, bool add);
};
