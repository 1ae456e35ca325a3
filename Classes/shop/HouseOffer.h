#pragma once

#include "Cost.h"

#include <string>
#include <vector>

// Something that can be built a thousand years ago: a facility of some kind, the next level of one that makes others
// yield more, or a building in which a spirit tool is made.
struct HOUSE_OFFER
{
	// A category of HOME_FACILITY_INFO.
	int listKind = 0;
	int id = 0;
	std::string name;
	// Frame of its picture.
	std::string picture;
	Cost cost;
	// Built, learned, or at its highest level.
	bool isDone = false;
	// Raised level by level; 0 is not built yet.
	bool hasLevels = false;
	int level = 0;
	// The tool that it brings, and the material that it yields.
	int toolId = 0;
	int gainId = 0;

	// Without an id when there is no such thing.
	static HOUSE_OFFER of(int listKind, int id);
	// What isn't built yet comes first.
	static std::vector<int> listed(int listKind);
	// Paid and built from now on. False, and nothing happens, when something is missing or it stands already.
	bool build() const;
};
