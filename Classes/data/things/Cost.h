#pragma once

#include "Thing.h"

#include <functional>
#include <map>

// What something costs. It is paid as a whole or not at all, and saved together with what it buys.
struct Cost
{
	int money = 0;
	// How many of each.
	std::map<Thing, int> things = {};

	// Materials or tools by their ids, as the tables name them.
	static std::map<Thing, int> items(const std::map<int, int>& counts);

	bool isNothing() const;
	// What the player hasn't got of it, as a cost of its own.
	Cost missing() const;
	// False, and nothing happens, when something is missing. The purchase gives what is bought.
	bool pay(const std::function<void()>& purchase = [] {}) const;
};
