#pragma once

#include "CharaRecords.h"
#include "ItemManager.h"

#include <optional>
#include <string>

// What somebody thinks of a spirit tool.
struct HN_INST_EFT_INFO
{
	int itemId = 0;
	int charaId = 0;
	// 100 is fair, 120 a delight. 0 for what nobody has an opinion on.
	int reaction = 0;
	std::string message;
};

// What comes of offering a spirit tool to a companion. Nothing here draws.
struct Offering
{
	static HN_INST_EFT_INFO loadInstEftInfo(int itemId, int charaId);
	// With the cheering cards' share. Nothing for who can't grow any further.
	static int experience(const ITEM_INFO& tool, bool isHighest);
	static int money(const ITEM_INFO& tool, int reaction);
	// Of the voice: 1 displeased, 2 content, 3 pleased.
	static int voiceKind(int reaction) { return reaction < 100 ? 1 : reaction == 100 ? 2 : 3; }
	// Answers what a new level has brought. It is one at most, and what is beyond it is lost.
	static std::optional<BATTLE_TRI_INFO> grow(int charaId, int experience);
};
