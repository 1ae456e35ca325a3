#pragma once

#include <functional>
#include <map>

// What something costs. It is paid as a whole or not at all, and saved together with what it buys.
struct Cost
{
	int money = 0;
	// How many of each thing.
	std::map<int, int> items = {};

	bool moneySuffices() const;
	bool itemsSuffice() const;
	// False, and nothing happens, when something is missing.
	bool pay(const std::function<void()>& purchase) const;
};
