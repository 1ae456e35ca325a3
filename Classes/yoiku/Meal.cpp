/*
 * Reckons a meal from the character's present powers, its stomach level and the chosen foods;
 * serve() then hands the result to YoikuManager. Dishes are taken in order, and one that takes
 * hold changes what the next is measured against.
 */
#include "Meal.h"

#include "CharaManager.h"
#include "YoikuManager.h"

Meal Meal::of(int charaId, const std::vector<int>& foodIds)
{
	YoikuManager& raising = YoikuManager::sharedManager();
	const auto isKnown = [&](int power) { return raising.getFoodAttrMaster(power).foodAttrId != 0; };
	Meal meal = {.charaId = charaId, .powers = CharaManager::sharedManager().getCharaFoodPowerInfo(charaId)};
	std::erase_if(meal.powers, [&](const auto& power) { return !isKnown(power.first); });
	for(const auto& [kind, count] : YoikuManager::getMealCost(foodIds))
		meal.cost.things[{Thing::Charm, kind}] = count;
	const int level = raising.getCharaYoikuInfo(charaId).yiLevel;
	for(const int foodId : foodIds)
	{
		const FOOD_INFO& food = YoikuManager::getFoodInfo(foodId);
		// An empty plate, or a food that there is no more.
		if(!food.foodId)
			continue;
		const auto inForce = meal.powers.find(food.powerAttrId);
		const bool isTooRich = food.foodLv > level;
		// An equal power is ignored too. From a power of 5, a dish of 8 takes hold, and a later
		// one of 6 is measured against 8 and ignored.
		const bool isWeaker =
			inForce != meal.powers.end() && inForce->second != 0 && food.powerValue <= inForce->second;
		meal.isTooRich |= isTooRich;
		// When both objections hold, the stomach's is given. A dish with an objection still stays
		// in the meal.
		meal.dishes.push_back({foodId, isTooRich  ? "胃Lv不足で効果が発動しません"
									   : isWeaker ? "上位効果が発生中なので無視されます"
												  : ""});
		if(meal.dishes.back().objection.empty() && food.powerValue && isKnown(food.powerAttrId))
			meal.powers[food.powerAttrId] = food.powerValue;
	}
	return meal;
}

void Meal::serve(const std::map<int, int>& chosenPowers) const
{
	YoikuManager& raising = YoikuManager::sharedManager();
	raising.cacheCharaId = charaId;
	// Emptied first, so that no earlier meal is left in it. Foods that of() passed over aren't
	// among the dishes and don't get here.
	raising.cacheFoodIds.clear();
	for(const Dish& dish : dishes)
		raising.cacheFoodIds.push_back(dish.foodId);
	raising.cachePowers = chosenPowers;
}
