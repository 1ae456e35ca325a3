#pragma once

#include "QuestRecords.h"

#include <string>

// Several stages of one place are told apart by a word, which each screen joins in its own way.
enum class EpisodeStyle
{
	// "社 中編", "社 其の参"
	TitleCard,
	// "社 中編", "社 参"
	Unlock,
	// "社・中編", "社・参"
	Dialog,
};

// `count` is how many stages the place has.
std::string episodeName(const QUEST_STAGE_INFO& stage, int count, EpisodeStyle style);
