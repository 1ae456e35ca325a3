/*
 * Works out strength from plain numbers and keeps no state. adjustLvParamForChara bends the common
 * level numbers by the character's gift, scaled by the band its level falls in. calcCharaTriInfo
 * takes those numbers later from the record, adds the lasting bonuses, and puts food and cheering
 * on top.
 */
#include "CharaStats.h"

#include <algorithm>
#include <array>

namespace {
// What one step of a character's gift is worth at a range of levels.
struct Band
{
	int lastLevel = 0;
	int power = 0;
	int health = 0;
	int guard = 0;
};

// The last band's 0 isn't a limit: it serves all levels above 20.
constexpr std::array<Band, 5> bands = {{{5, 1, 3, 1}, {10, 2, 5, 2}, {15, 3, 8, 2}, {20, 4, 10, 3}, {0, 5, 10, 6}}};

// In steps of the band. The gifts that aren't named are none.
struct Gift
{
	int charaId = 0;
	double hpByHealth = 0;
	double hpByPower = 0;
	double atkByPower = 0;
	double dfcByGuard = 0;
	// Whole points, the same at each level.
	int atk = 0;
};

constexpr std::array<Gift, 16> gifts = {{
	{.charaId = 1, .atkByPower = 1},
	{.charaId = 2, .dfcByGuard = 1},
	{.charaId = 3, .hpByHealth = 1},
	{.charaId = 4, .hpByHealth = -1, .atkByPower = -1},
	{.charaId = 5, .atkByPower = 1.5, .dfcByGuard = 0.5},
	{.charaId = 6, .hpByHealth = -0.3, .atk = 1},
	{.charaId = 7, .hpByHealth = -0.6, .atkByPower = 1.5},
	{.charaId = 8, .hpByHealth = -0.3, .atkByPower = 1},
	{.charaId = 9, .hpByHealth = -1, .atkByPower = -1.8, .dfcByGuard = -0.5},
	{.charaId = 10, .hpByHealth = -0.7, .atkByPower = 1.2},
	{.charaId = 11, .atkByPower = 1.7, .dfcByGuard = 1.5},
	{.charaId = 12, .hpByPower = 0.3, .atkByPower = 0.3, .dfcByGuard = 0.3},
	{.charaId = 15, .hpByHealth = 1},
	{.charaId = 17, .atkByPower = 1.5, .dfcByGuard = 0.5},
	{.charaId = 18, .hpByHealth = -1, .atkByPower = -1},
	{.charaId = 19, .atkByPower = 1.5, .dfcByGuard = 0.5},
}};

const Band& bandOfLevel(int level)
{
	// The search stops before the last band, so a level that fits none ends on it and the result
	// always exists. Level 7 gets the second band, level 21 the last.
	return *std::find_if(bands.begin(), bands.end() - 1, [level](const Band& band) { return level <= band.lastLevel; });
}

int raised(int value, double by)
{
	// The sum is cut, not the bonus: 100 with -1.5 is 98.5 and gives 98, where cutting the bonus
	// first would give 99.
	return static_cast<int>(value + by);
}

enum FoodPower
{
	MoreHp = 1,
	MoreDfc = 6,
	MoreAtk = 21,
	MoreDfcAndAtk = 22,
};

// Totals and percentages of a damaged save stay within what the arithmetic can take.
constexpr int largestTotal = 9999999;
// 9999999 at 9999 percent is about 1,000,000,000. Two such powers on one stat still fit an int.
constexpr int largestPercent = 9999;
}

// Character 5 at level 12 has the band up to 15: attack gains 1.5 * 3 = 4.5, so 20 becomes 24, and
// defence gains 0.5 * 2 = 1. Without a gift the numbers stay as they are.
CHARA_LV_PARAM adjustLvParamForChara(CHARA_LV_PARAM param, int charaId)
{
	const auto gift = std::find_if(
		gifts.begin(), gifts.end(), [charaId](const Gift& candidate) { return candidate.charaId == charaId; });
	if(gift == gifts.end())
		return param;
	const Band& band = bandOfLevel(param.level);
	param.hp = raised(param.hp, gift->hpByHealth * band.health + gift->hpByPower * band.power);
	param.atk = raised(param.atk + gift->atk, gift->atkByPower * band.power);
	param.dfc = raised(param.dfc, gift->dfcByGuard * band.guard);
	return param;
}

// With lvHp 90, add_Hp 10, 10 percent food and 20 percent cheering, the total is 100, food gives
// 10, cheering makes that 12, and the result is 112.
BATTLE_TRI_INFO calcCharaTriInfo(
	const CHARA_MASTER_BASE_INFO& base, const std::map<int, int>& foodPowers, CheeringBoost cheering)
{
	const auto total = [](int level, int bonus) { return std::clamp(level + bonus, -largestTotal, largestTotal); };
	const BATTLE_TRI_INFO totals = {
		total(base.lvHp, base.add_Hp), total(base.lvAtk, base.add_Atk), total(base.lvDfc, base.add_Dfc)};

	// In single precision, and cut to whole points after each power, as the players' numbers have always been.
	const auto fed = [&](int power, int whole, int bonus) {
		const auto found = foodPowers.find(power);
		const int percent = found == foodPowers.end() ? 0 : std::clamp(found->second, -largestPercent, largestPercent);
		const float share = static_cast<float>(percent * 0.01);
		return static_cast<int>(static_cast<float>(whole) * share + static_cast<float>(bonus));
	};
	int hp = fed(MoreHp, totals.hp, 0);
	int dfc = fed(MoreDfc, totals.dfc, 0);
	int atk = fed(MoreAtk, totals.atk, 0);
	// Takes its share from the total, not from the raised value, so percentages add up: defence
	// 100 with 10 and 5 percent gains 10, then 15 in all.
	dfc = fed(MoreDfcAndAtk, totals.dfc, dfc);
	atk = fed(MoreDfcAndAtk, totals.atk, atk);

	// Cheering raises what food gives, not the whole.
	hp = static_cast<int>(cheering.hp * 0.01 * hp + hp);
	dfc = static_cast<int>(cheering.dfc * 0.01 * dfc + dfc);
	return {totals.hp + hp, totals.atk + atk, totals.dfc + dfc};
}
