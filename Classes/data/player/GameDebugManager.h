#pragma once

#include "Object.h"

#include <array>
#include <string>
#include <string_view>

// The switches of the game's developers, off at every start, and short ways to a save in a certain state.
class GameDebugManager : public Object
{
public:
	static GameDebugManager& sharedManager();
	bool init();
	void initData() {}

	// A button that wins the battle.
	int battleClearButton = 0;
	// No title card before a stage.
	int skipChapterJingle = 0;
	// Every square of a stage is empty.
	int emptyStageMap = 0;
	// The cards read 9, 8 and 7.
	int fixedActCounts = 0;
	int showAreaIds = 0;
	// Every character has HP 100, attack and defence 9999.
	int strongestMode = 0;
	// Talks of the creation room may go on by themselves.
	int mtgSkipButton = 0;
	// Offerings don't run out.
	int freeOfferings = 0;
	// An offering gives 999999 points of experience, or just one, which counts when both are on.
	int expSuperUp = 0;
	int expMinimum = 0;
	// Stories have buttons that begin them anew and end them, one that makes them pass at once, and one that skips.
	int eventReloadButtons = 0;
	int fastEvents = 0;
	int eventSkipButton = 0;
	// The quest has buttons that open its menu for developers and begin the stage anew.
	int questDebugButtons = 0;
	int eventBattleReloadButton = 0;
	// The home makes the player rich.
	int richMode = 0;
	// The title is drawn at once, without terms and notice.
	int skipFirstStartInfo = 0;
	// The settings lead to the developers' panel.
	int showDebugEntry = 0;
	// The first start gives 40 draws.
	int gachaStockAtStart = 0;

	struct Switch
	{
		std::string_view name;
		int GameDebugManager::*value = nullptr;
	};
	static const std::array<Switch, 19> switches;
	// By its name. False when there is none.
	bool turnOn(std::string_view name);

	// --- What they write is saved at once.
	static void debugObtainAllDiary();
	static void debugObtainAllSozai();
	static void debugObtainAllInst();
	static void debugClearAllItem();
	static void debugObtainAllEvent();
	static void debugClearAllEvent();
	// Chapter 0 stands for the whole first part and its prologue.
	static void debugOpenAllQuest(int chapter);
	static void debugClearAllQuest(int chapter);
	static void debugObtainAllMtgDone();
	static void debugObtainAllRecipe();
	static void debugObtainAllKt();
	static void debugClearAllTutorial();
	static void debugReset_KizunaPowerUp();
	// Materials and tools by chance, and every recipe open.
	static void debug_ForMtgCreation();
	// Some way into the first chapter, at its end, and just before the end of the first part.
	static void debugRepro_BeforeTsumuHisa();
	static void debugRepro_AfterIbuki();
	static void debugBeforeClearWorldLine1();

	// A line in a file beside the save.
	static void writeZm2Debug(const std::string& text);
};
