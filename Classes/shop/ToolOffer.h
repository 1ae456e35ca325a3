#pragma once

#include "Cost.h"

#include <string>
#include <vector>

// A spirit tool that can be learned: from the shop's list, or, in the third age, from what the house can be given.
struct TOOL_OFFER
{
	enum List
	{
		Shop = 1,
		House = 2,
	};

	int id = 0;
	int itemId = 0;
	std::string name;
	std::string question;
	Cost cost;
	// Frame of a picture that isn't the tool's own.
	std::string picture;

	bool isOwned() const;
	// Paid and known from now on. False, and nothing happens, when something is missing.
	bool learn() const;
	static TOOL_OFFER of(int list, int id);
	// From the top of the list.
	static std::vector<int> listed(int list);
	static bool isNew(int list, int itemId);
};
