#pragma once

#include "BattleInfos.h"

#include <string>

// A joint attack, of all who can form it or of one tag team.
struct ComboAttack
{
	static constexpr int firstOfTagTeams = 100;

	int comboId = 0;
	std::string name;
	// Characters before the name's second line; 0 keeps one line.
	int nameBreakPos = 0;
	// What its members say.
	std::string script;
	// Nobody for an unknown one.
	std::vector<int> members;
	KT_ATTR_KEY_VAL effect;
	// Of its usual strength, in percent; 0 for those that aren't a tag team's own.
	int atkPercent = 0;

	bool isOfTagTeam() const { return comboId >= firstOfTagTeams; }
};
ComboAttack comboFromId(int comboId);

// What it does: an attack on all, and perhaps something else after it.
struct ComboRequests
{
	BT_EFFECT_INFO attack;
	// Without an attribute there is none.
	BT_EFFECT_INFO sideEffect;
};
ComboRequests requestsOf(const ComboAttack& combo);
