/*
 * Works out what a gift does and applies it to the companion's record and the player's money.
 * Offering::make() looks up the opinion first, since its reaction sets the money, then the
 * experience, which grow() turns into progress or one new level. A companion at the highest level
 * gains no experience, but the money is still paid.
 */
#include "Offering.h"

#include "BondLevels.h"
#include "CharaManager.h"
#include "GameDebugManager.h"
#include "ItemManager.h"
#include "KotodamaManager.h"
#include "MasterTable.h"
#include "Random.h"
#include "VantoGameData.h"

namespace {
constexpr int experiencePower = 7;
constexpr int moneyPower = 8;

// With the cheering cards' share.
int experienceOf(const ITEM_INFO& tool, bool isHighest)
{
	constexpr int boosted = 999999;
	if(isHighest)
		return 0;
	const GameDebugManager& developer = GameDebugManager::sharedManager();
	if(developer.expMinimum)
		return 1;
	if(developer.expSuperUp)
		return boosted;
	// The bonus is a percentage, cut to a whole number before it is added: 33 with a power of 10
	// gives 33 + 3 = 36.
	const float power = static_cast<float>(KotodamaManager::getChKtPower(experiencePower));
	return tool.hnExp + static_cast<int>(static_cast<double>(static_cast<float>(tool.hnExp) * power) * 0.01);
}

// The reaction's factor and the percentage multiply: 200 at reaction 120 with a power of 50 gives
// 200 * 1.5 * 1.5 = 450. Fractions are dropped.
int powerOf(const ITEM_INFO& tool, int reaction)
{
	float factor = reaction >= 120 ? 1.5f : reaction >= 100 ? 1.2f : 1.0f;
	if(const int power = KotodamaManager::getChKtPower(moneyPower))
		factor = static_cast<float>((1 + power * 0.01) * static_cast<double>(factor));
	return static_cast<int>(factor * static_cast<float>(tool.hnMoney));
}

std::optional<BATTLE_TRI_INFO> grow(int charaId, int experience)
{
	CharaManager& characters = CharaManager::sharedManager();
	const CHARA_MASTER_BASE_INFO& record = characters.getCharaBaseInfo(charaId);
	// Somebody without a next level stays as he is.
	if(experience <= 0 || record.nextLvExp <= 0)
		return {};
	// Reaching nextLvExp exactly is enough. With 80 of 100, a gift of 30 raises the level and
	// leaves 0, not 10.
	if(record.loveExp + experience < record.nextLvExp)
	{
		characters.change(charaId, [=](CHARA_MASTER_BASE_INFO& grown) { grown.loveExp += experience; });
		return {};
	}
	// Must be read before the change, as the result is the difference between the two.
	const BATTLE_TRI_INFO before = characters.getCharaTriInfo(charaId);
	characters.change(charaId, [](CHARA_MASTER_BASE_INFO& grown) {
		grown.loveExp = 0;
		++grown.loveLevel;
	});
	const BATTLE_TRI_INFO after = characters.getCharaTriInfo(charaId);
	return BATTLE_TRI_INFO{after.hp - before.hp, after.atk - before.atk, after.dfc - before.dfc};
}
}

Offering Offering::make(int charaId, int toolId)
{
	const ITEM_INFO& tool = ItemManager::getItemInfo(toolId);
	const bool isHighest =
		CharaManager::sharedManager().getCharaBaseInfo(charaId).loveLevel >= BondLevels::highestNow();
	Offering offering = {.opinion = loadInstEftInfo(toolId, charaId), .experience = experienceOf(tool, isHighest)};
	offering.power = powerOf(tool, offering.opinion.reaction);
	offering.growth = grow(charaId, offering.experience);
	VantoGameData::addGameMoney(offering.power);
	return offering;
}

HN_INST_EFT_INFO Offering::loadInstEftInfo(int itemId, int charaId)
{
	constexpr int messages = 5;
	HN_INST_EFT_INFO info = {.itemId = itemId, .charaId = charaId};
	const std::string& prefix = ItemManager::getItemInfo(itemId).prefix;
	if(prefix.empty())
		return info;
	// One row for each character, in their order.
	const MasterTable table("csv_data/inst_eft/isef_" + prefix + ".vobin", 1 + messages);
	// Characters count from 1, rows from 0. For a number outside the table the reaction stays 0
	// and the message empty.
	if(charaId < 1 || charaId > table.count())
		return info;
	const MasterRow& row = table[charaId - 1];
	info.reaction = row.number(0);
	// Column 0 holds the reaction, columns 1 to 5 the messages, one of which is picked at random.
	info.message = row.lines(1 + Random::next() % messages);
	return info;
}
