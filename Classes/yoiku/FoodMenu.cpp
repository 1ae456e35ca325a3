/*
 * Works out the level for sale and its price anew on each call of next(), so a menu is a snapshot
 * that buy() has to compare again.
 */
#include "FoodMenu.h"

#include "YoikuManager.h"

#include <array>

namespace {
constexpr int highestLevel = 9;
// From level 1 on.
constexpr std::array<int, highestLevel> prices = {0, 100000, 150000, 200000, 250000, 300000, 400000, 450000, 500000};
}

int FoodMenu::fullPrice(int level)
{
	return level >= 1 && level <= highestLevel ? prices[static_cast<size_t>(level) - 1] : 0;
}

FoodMenu FoodMenu::next()
{
	for(int level = 1; level <= highestLevel; ++level)
	{
		FoodMenu menu = {.level = level};
		for(const auto& [id, food] : YoikuManager::sharedManager().foods())
			if(food.foodLv == level)
			{
				++menu.foods;
				menu.known += Thing{Thing::Food, id}.held();
			}
		// A level without foods is passed over too, as 0 equals 0, which keeps a zero out of the
		// division below.
		if(menu.known == menu.foods)
			continue;
		const int price = fullPrice(level);
		const float knownShare = static_cast<float>(menu.known) / static_cast<float>(menu.foods);
		// With 1 of 4 foods of level 3 known, 150000 falls by 37500 to 112500.
		menu.cost.money = price - static_cast<int>(knownShare * static_cast<float>(price));
		return menu;
	}
	return {};
}

bool FoodMenu::buy() const
{
	// Level 0, and a menu whose level is no longer the next one, are refused before anything is
	// paid.
	return level && next().level == level && cost.pay([this] {
		for(const auto& [id, food] : YoikuManager::sharedManager().foods())
			if(food.foodLv == level)
				Thing{Thing::Food, id}.give();
	});
}
