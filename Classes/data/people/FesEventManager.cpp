/*
 * Remembers in the save which festival power-ups a character has had, one set of bits per record
 * owner.
 */
#include "FesEventManager.h"
#include "CharaManager.h"
#include "SavedBits.h"

namespace {
SavedBits powerUpsOf(int charaId)
{
	return SavedBits(SavedFamily<int>("SKFCPF")[CharaManager::recordOwner(charaId)]);
}
}

FesEventManager& FesEventManager::sharedManager()
{
	static Ref<FesEventManager> manager(new FesEventManager);
	return *manager;
}

bool FesEventManager::getFesCharaPowerUpFlag(int charaId, int powerUp)
{
	return powerUpsOf(charaId).has(powerUp);
}

// Only marks the power-up; the character's stats aren't changed here.
void FesEventManager::setFesCharaPowerUpFlag(int charaId, int powerUp)
{
	powerUpsOf(charaId).add(powerUp);
}
