#pragma once

// Where the story has its last battle. One more chapter follows.
namespace lastBattle {
inline constexpr int chapter = 14;
inline constexpr int stage = 16;

constexpr bool isOn(int chapterId, int stageId)
{
	return chapterId == chapter && stageId == stage;
}
}
