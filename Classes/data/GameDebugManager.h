#pragma once

#include "Object.h"

// The switches of the game's developers; all off for players.
class GameDebugManager : public Object
{
public:
	static GameDebugManager& sharedManager();
	bool init() { return true; }
	void initData() {}

	// Every character has HP 100, attack and defence 9999.
	int strongestMode = 0;
	// The title is drawn at once, without terms and notice.
	int titleFlag = 0;
	// Act counts read 9, 8 and 7.
	int fixedActCounts = 0;
	// Stories have a button that makes them pass at once, one that begins them anew, and one that ends them.
	int fastEvents = 0;
	int reloadableEvents = 0;
	int skippableEvents = 0;
	// Battles have a button that wins them.
	int showDebug = 0;
	// Every square of a stage is empty.
	int emptyBoard = 0;
	// Sets the draw stock to 40 at the start.
	int debugGachaStockFlag = 0;
};
