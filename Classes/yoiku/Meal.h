#pragma once

#include "Cost.h"

#include <map>
#include <string_view>
#include <vector>

// What comes of a meal, before it is eaten. Nothing here draws.
struct Meal
{
	struct Dish
	{
		int foodId = 0;
		// Why its power doesn't take hold; empty when it does.
		std::string_view objection;
	};
	static constexpr size_t mostPowers = 3;

	int charaId = 0;
	std::vector<Dish> dishes = {};
	Cost cost = {};
	// All powers that the character could have afterwards, by kind.
	std::map<int, int> powers = {};
	// Some food asks for more than the character can stomach.
	bool isTooRich = false;

	static Meal of(int charaId, const std::vector<int>& foodIds);
	// For the scene that lets it be eaten.
	void serve(const std::map<int, int>& chosenPowers) const;
};
