/*
 * Carries a memory's id across a change of scene. handOver saves the id under one of four cases,
 * which tell rare from other and drawn from listed; comingBack reads it and rebuilds the same
 * tale, or an empty one for an unknown case.
 */
#include "MemoryTale.h"

#include "EventManager.h"
#include "GachaManager.h"
#include "VantoGameData.h"
#include "VantoUtil.h"

MemoryTale MemoryTale::comingBack()
{
	const EVENT_HAND_OVER told = VantoGameData::getEventInfoForCrossScene();
	// A rare tale has its event's path in the first text and its id in the second, so each case
	// uses only the number that belongs to it.
	const int memoryId = VantoUtil::toInt(told.eventFilePath);
	const int rareMemoryId = VantoUtil::toInt(told.context);
	switch(told.eventCase)
	{
	case MemoryDrawn:
		return drawn(memoryId);
	case MemoryFromList:
		return fromList(memoryId);
	case RareMemoryDrawn:
		return drawn(rareMemoryId);
	case RareMemoryFromList:
		return fromList(rareMemoryId);
	default:
		return {};
	}
}

// A rare one is a story, the others are tea talks.
SceneRequest MemoryTale::handOver() const
{
	constexpr float delay = 0.1f;
	const GACHA_INFO& memory = GachaManager::sharedManager().getGachaObjInfo(memoryId);
	const std::string id = std::to_string(memoryId);
	if(memory.isRare)
		VantoGameData::saveEventInfoForCrossScene(isFromList ? RareMemoryFromList : RareMemoryDrawn,
			EventManager::createGachaMemoryPath(memory.memoryKey), id);
	else
		VantoGameData::saveEventInfoForCrossScene(isFromList ? MemoryFromList : MemoryDrawn, id, "");
	return {.scene = memory.isRare ? SceneId::Event : SceneId::PlayMtg, .delay = delay, .mask = white};
}
