/*
 * Works out what a memory gives and hands it out once. The function of looks the memory up and
 * fills a MemoryReward; give applies it while the memory's state is Obtained and moves the state
 * on to StoryRead, so a second call does nothing. raiseCharacters stands outside that check and
 * raises the characters each time it's called.
 */
#include "MemoryReward.h"

#include "CharaManager.h"
#include "GachaManager.h"
#include "KotodamaManager.h"
#include "TagTeamManager.h"
#include "VantoDBUtil.h"
#include "YoikuManager.h"

namespace {
// By the memory that teaches them.
const std::map<int, int> dishes = {{2019, 29}, {2020, 30}, {2021, 31}, {2022, 32}, {2023, 33}};

int dishOf(int memoryId)
{
	return valueOf(dishes, memoryId);
}
}

MemoryReward MemoryReward::of(int memoryId)
{
	const GACHA_INFO& memory = GachaManager::sharedManager().getGachaObjInfo(memoryId);
	// Fields that a kind doesn't set stay 0 or empty and add nothing in give, which therefore
	// needn't know the kind. A rare memory 2020 of this kind gives 60 hit points, 40 strength and
	// dish 30.
	if(memory.gachaType == GachaManager::YinYang)
		return {.memoryId = memoryId,
			.charaIds = memory.charaIds,
			.hitPoints = memory.isRare ? 60 : 40,
			.strength = memory.isRare ? 40 : 20,
			.foodId = memory.isRare ? dishOf(memoryId) : 0};
	MemoryReward reward = {.memoryId = memoryId, .combos = memory.spComboTable, .cheerKtId = memory.cheerKtId};
	// Joint attacks without data are dropped here, before give could teach them.
	std::erase_if(reward.combos,
		[](const auto& learnt) { return !KotodamaManager::sharedManager().getSpComboFromId(learnt.second); });
	return reward;
}

void MemoryReward::give() const
{
	if(GachaManager::getGachaState(memoryId) != GACHA_INFO::Obtained)
		return;
	VantoDBUtil::together([this] {
		GachaManager::sharedManager().setGachaState(memoryId, GACHA_INFO::StoryRead);
		if(cheerKtId)
			KotodamaManager::sharedManager().onObtainChKt(cheerKtId);
		for(const auto& [team, combo] : combos)
		{
			TagTeamManager::addTagTeamSpComboId(team, combo);
			KotodamaManager::sharedManager().setSpComboTimer(combo, 0);
		}
		raiseCharacters(charaIds, hitPoints, strength);
		if(foodId)
			YoikuManager::sharedManager().onObtainFood(foodId);
	});
}

void raiseCharacters(const std::vector<int>& charaIds, int hitPoints, int strength)
{
	CharaManager& characters = CharaManager::sharedManager();
	for(const int charaId : charaIds)
	{
		characters.execCharaBaseParamPowerUp(charaId, CharaManager::HitPoints, hitPoints);
		characters.execCharaBaseParamPowerUp(charaId, CharaManager::Attack, strength);
		characters.execCharaBaseParamPowerUp(charaId, CharaManager::Defence, strength);
	}
}
