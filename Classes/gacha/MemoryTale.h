#pragma once

#include "SceneDirector.h"

// A memory's tale on its way through three scenes: the tea party hands it over, another scene plays it and comes back,
// and the tea party goes on where it stopped.
struct MemoryTale
{
	// The party that is a lesson always brings this one.
	static constexpr int firstMemory = 1;

	int memoryId = 0;
	// Read again, and not just drawn.
	bool isFromList = false;

	static MemoryTale drawn(int memoryId) { return {memoryId, false}; }
	static MemoryTale fromList(int memoryId) { return {memoryId, true}; }
	// The one from which the game comes back; without a memory when it comes from elsewhere.
	static MemoryTale comingBack();

	// Saves it for the scene that plays it, and answers the wish for that scene.
	SceneRequest handOver() const;
};
