#pragma once

#include "Cost.h"

// The next level of the menu that can be bought: the lowest of which some food is still unknown.
struct FoodMenu
{
	// 0 when everything is known.
	int level = 0;
	int foods = 0;
	int known = 0;
	// Less by the share of its foods that are known already.
	Cost cost = {};

	static FoodMenu next();
	// Of a whole level, before any of its foods is known.
	static int fullPrice(int level);
	// Paid, and all its foods known. False, and nothing happens, when it can't be had.
	bool buy() const;
	bool isDiscounted() const { return known > 0; }
};
