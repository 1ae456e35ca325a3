/*
 * Makes the one shared instance on first use.
 */
#include "GameDebugManager.h"

GameDebugManager& GameDebugManager::sharedManager()
{
	static Ref<GameDebugManager> manager(new GameDebugManager);
	return *manager;
}
