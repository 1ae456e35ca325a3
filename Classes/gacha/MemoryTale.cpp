#include "MemoryTale.h"

#include "EventManager.h"
#include "GachaManager.h"
#include "VantoGameData.h"

MemoryTale MemoryTale::comingBack()
{
	const Params told = VantoGameData::getEventInfoForCrossScene();
	const int memoryId = valueOf(told, "eventFilePath").number();
	const int rareMemoryId = valueOf(told, "context").number();
	switch(valueOf(told, "eventCase").number())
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
