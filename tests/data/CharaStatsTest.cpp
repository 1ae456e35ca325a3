/*
 * Checks the two sums behind a character's strength, which need neither tables nor a save.
 * adjustLvParamForChara bends a common level row by the character's gifts, and calcCharaTriInfo
 * adds the gains and then the shares from food and cheering.
 */
#include "CharaStats.h"

#include <gtest/gtest.h>

namespace {
struct LevelCase
{
	int charaId;
	int level;
	BATTLE_TRI_INFO expected;
};

TEST(CharaStats, GiftsChangeTheCommonLevel)
{
	constexpr BATTLE_TRI_INFO common = {100, 50, 30};
	// Gifts grow in steps of levels: character 1 gains 1 attack at level 5 but 2 at level 6. Some
	// gifts take away, as for 4 and 9. Character 20 gets none here, since this function does not
	// swap the twin for 10.
	for(const LevelCase& test : {
			LevelCase{1, 5, {100, 51, 30}},
			LevelCase{1, 6, {100, 52, 30}},
			LevelCase{2, 16, {100, 50, 33}},
			LevelCase{4, 11, {92, 47, 30}},
			LevelCase{5, 1, {100, 51, 30}},
			LevelCase{6, 1, {99, 51, 30}},
			LevelCase{6, 30, {97, 51, 30}},
			LevelCase{7, 6, {97, 53, 30}},
			LevelCase{9, 21, {90, 41, 27}},
			LevelCase{10, 21, {93, 56, 30}},
			LevelCase{11, 21, {100, 58, 39}},
			LevelCase{12, 3, common},
			LevelCase{12, 21, {101, 51, 31}},
			LevelCase{13, 21, common},
			LevelCase{15, 20, {110, 50, 30}},
			LevelCase{20, 21, common},
		})
	{
		const CHARA_LV_PARAM param = adjustLvParamForChara(
			{.level = test.level, .nextLvExp = 7, .hp = common.hp, .atk = common.atk, .dfc = common.dfc}, test.charaId);
		EXPECT_EQ((BATTLE_TRI_INFO{param.hp, param.atk, param.dfc}), test.expected)
			<< "character " << test.charaId << " at level " << test.level;
		// The experience for the next level must pass through untouched.
		EXPECT_EQ(param.nextLvExp, 7);
	}
}

struct FoodCase
{
	std::map<int, int> powers;
	CheeringBoost cheering;
	BATTLE_TRI_INFO expected;
};

TEST(CharaStats, FoodAndCheeringRaiseTheTotals)
{
	const CHARA_MASTER_BASE_INFO base = {.charaId = 1,
		.add_Hp = 40,
		.add_Atk = 5,
		.add_Dfc = 10,
		.lvHp = 160,
		.lvAtk = 45,
		.lvDfc = 20,
		.abilityStr = {}};
	// The base is 160 + 40, 45 + 5 and 20 + 10. Food adds percents: 10 of 200 makes 220. Cheering
	// raises only the gain from food: with 50 the 20 become 30, so 230, and without food it does
	// nothing. In the sixth case defence gains 21 percent of 30, half as much again, cut to 9, so
	// 39.
	for(const FoodCase& test : {
			FoodCase{{}, {}, {200, 50, 30}},
			FoodCase{{}, {50, 50}, {200, 50, 30}},
			FoodCase{{{1, 10}, {21, 20}}, {}, {220, 60, 30}},
			FoodCase{{{1, 10}}, {.hp = 50}, {230, 50, 30}},
			FoodCase{{{22, 10}}, {}, {200, 55, 33}},
			FoodCase{{{6, 11}, {22, 10}}, {.dfc = 50}, {200, 55, 39}},
			FoodCase{{{2, 90}, {16, 1}}, {}, {200, 50, 30}},
		})
		EXPECT_EQ(calcCharaTriInfo(base, test.powers, test.cheering), test.expected);
}

TEST(CharaStats, ForeignNumbersDontOverflow)
{
	CHARA_MASTER_BASE_INFO base;
	base.lvHp = 2000000000;
	// Both the share and the base are near the limit of an int, so the product must be worked out
	// in a wider type or held back.
	const BATTLE_TRI_INFO info = calcCharaTriInfo(base, {{1, 2147483647}, {22, -2147483647}}, {});
	EXPECT_GT(info.hp, 0);
}
}
