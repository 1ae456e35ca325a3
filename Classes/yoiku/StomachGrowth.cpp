/*
 * Turns the foods of a meal into experience: of() only reckons, and save() writes the outcome into
 * the character's record.
 */
#include "StomachGrowth.h"

#include "YoikuManager.h"

#include <algorithm>

StomachGrowth StomachGrowth::of(int charaId, const std::map<int, int>& foodPoints)
{
	YoikuManager& raising = YoikuManager::sharedManager();
	const CHARA_MASTER_YOIKU_INFO& record = raising.getCharaYoikuInfo(charaId);
	StomachGrowth growth = {.charaId = charaId,
		.before = record.yiExp,
		.needed = raising.getLvUpExp(record.yiLevel),
		.level = record.yiLevel};
	for(const auto& [foodId, foodPoint] : foodPoints)
		growth.gained += experienceOf(foodId, foodPoint);
	// From 80, with 50 gained and 100 needed, after is 100, while gained stays 50 in full; save()
	// then starts the next level at 0.
	growth.after = std::min(growth.before + growth.gained, growth.needed);
	return growth;
}

int StomachGrowth::experienceOf(int foodId, int foodPoint)
{
	const int liking = YoikuManager::convertFoodResultPointType(foodPoint);
	const float exact =
		YoikuManager::convertFoodResultExpCoef(liking) * static_cast<float>(YoikuManager::getFoodInfo(foodId).foodExp);
	// Cut down for each food and not for the sum: two foods of 1.5 give 2, not 3.
	return static_cast<int>(exact);
}

void StomachGrowth::save() const
{
	if(isHighest())
		return;
	YoikuManager& raising = YoikuManager::sharedManager();
	CHARA_MASTER_YOIKU_INFO& record = raising.getCharaYoikuInfo(charaId);
	// Set from what of() read and not added to the record, so a second save writes the same, but a
	// change between of() and save() is overwritten.
	record.yiExp = isLevelUp() ? 0 : after;
	record.yiLevel = isLevelUp() ? level + 1 : level;
	raising.saveCharaYoikuInfoAsCurrent(charaId);
}
