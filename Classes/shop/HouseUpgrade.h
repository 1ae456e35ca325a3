#pragma once

#include "Cost.h"

#include <string>

// What the camp's house has from the beginning, and can be given more of: materials that well up from the circle on its
// floor, or power that a leaking spirit gives.
struct HOUSE_UPGRADE
{
	enum Kind
	{
		Circle = 1,
		SpiritLeak = 2,
	};

	int kind = Circle;
	int level = 1;
	bool isHighest = false;
	// Of the next level.
	Cost cost;

	static HOUSE_UPGRADE of(int kind);
	// Paid and a level higher from now on. False, and nothing happens, when it can't be had.
	bool raise() const;

	// As the player reads it: the question, and what the next level brings.
	std::string title() const;
	std::string note() const;
};
