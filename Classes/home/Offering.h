#pragma once

#include "CharaRecords.h"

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

// A spirit tool given to a companion, and what came of it. Nothing here draws.
struct Offering
{
	HN_INST_EFT_INFO opinion;
	// By how much the bond grew: not at all for who can't grow any further.
	int experience = 0;
	// What the player got for it.
	int power = 0;
	// What a new level has brought. It is one at most, and the experience beyond it is lost.
	std::optional<BATTLE_TRI_INFO> growth;

	// Gives all of it. Who asks for that has taken the tool, and saves both together.
	static Offering make(int charaId, int toolId);
	static HN_INST_EFT_INFO loadInstEftInfo(int itemId, int charaId);
	// Of the voice: 1 displeased, 2 content, 3 pleased.
	static int voiceKind(int reaction) { return reaction < 100 ? 1 : reaction == 100 ? 2 : 3; }
};
