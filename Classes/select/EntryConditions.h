#pragma once

#include "QuestRecords.h"

#include <string>

// What a stage asks before it may be entered.
struct EntryCondition
{
	// Always shown.
	std::string note;
	// Shown to who tries all the same; empty when the way is free.
	std::string refusal;

	static EntryCondition of(const QUEST_STAGE_INFO& stage, int chapter);
};
