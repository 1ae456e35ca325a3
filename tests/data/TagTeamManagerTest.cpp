/*
 * Checks how the pairs of twelve characters are numbered, how a pair's level becomes an effect
 * factor, and how levels, combos and cheering counts are held. The first two tests call static
 * functions with no package set up; the third has one, and its steps build on what the shared
 * manager already holds.
 */
#include "TagTeamManager.h"
#include "SmallPackage.h"

namespace {
TEST(TagTeams, NumbersOfThePairs)
{
	int expected = 0;
	// With 1 as the first, the pairs take 1 to 11; 2 with 3 is 12, and 11 with 12 is 66. The
	// number is asked with the larger first, yet the way back gives the smaller first.
	for(int first = 1; first < 12; ++first)
		for(int second = first + 1; second <= 12; ++second)
		{
			EXPECT_EQ(TagTeamManager::getTagTeamId(second, first), ++expected);
			EXPECT_EQ(TagTeamManager::getTagCharaIdFromTeamId(expected), (std::vector<int>{first, second}));
		}
	EXPECT_EQ(expected, TagTeamManager::teamCount);
	EXPECT_EQ(TagTeamManager::getTagTeamId(4, 4), 0);
	EXPECT_EQ(TagTeamManager::getTagTeamId(1, 20), 0);
	EXPECT_EQ(TagTeamManager::getTagTeamId(0, 5), 0);
	EXPECT_EQ(TagTeamManager::getTagCharaNamesFromTeamId(1, "と"), "凪と小助");
	EXPECT_EQ(TagTeamManager::getTagTeamNameFromId(66), "kuon_shino");

	using Ids = std::vector<int>;
	EXPECT_EQ(TagTeamManager::calcTagTeamIdsFromCharaIds({3, 1, 2}), (Ids{1, 2, 12}));
	EXPECT_EQ(TagTeamManager::calcTagTeamIdsFromCharaIds({1, 1}), Ids());
	// A character paired with itself is dropped, but a pair out of range stays in the list as 0.
	EXPECT_EQ(TagTeamManager::calcTagTeamIdsFromCharaIds({1, 20}), Ids{0});
}

TEST(TagTeams, LevelsRaiseEffects)
{
	EXPECT_EQ(TagTeamManager::calcTagTeamEftCoef(0), 0);
	EXPECT_EQ(TagTeamManager::calcTagTeamEftCoef(1), 1.3f);
	EXPECT_EQ(TagTeamManager::calcTagTeamEftCoef(2), static_cast<float>(1.39999999));
	// From level 1 on the factor is 1.3 plus 0.09999999 for each further level, so 6 gives about
	// 1.8. The sum is made in double and then narrowed, as the exact comparison needs the same
	// rounding.
	EXPECT_EQ(TagTeamManager::calcTagTeamEftCoef(6), static_cast<float>(5 * 0.09999999 + 1.3));
}

TEST(TagTeams, SavedLevelsAndCombos)
{
	const SmallPackage package;
	TagTeamManager& manager = TagTeamManager::sharedManager();
	manager.initData();
	EXPECT_EQ(TagTeamManager::getTagTeamLv(7), 0);
	manager.setTagTeamLv(7, 4);
	// Loading again shows that the level came from the save.
	manager.initData();
	EXPECT_EQ(TagTeamManager::getTagTeamLv(7), 4);
	EXPECT_EQ(TagTeamManager::getTagTeamLv(1000), 0);
	manager.setTagTeamLv(8, 2147483647);
	manager.initData();
	EXPECT_EQ(TagTeamManager::getTagTeamLv(8), 9999) << "a foreign save is held in bounds";

	using Ids = std::vector<int>;
	TagTeamManager::addTagTeamSpComboId(5, 103);
	EXPECT_EQ(TagTeamManager::getTagTeamObtainSpComboList(5), Ids{103});
	TagTeamManager::setTagTeamObtainSpComboList(5, {101, 103, 102});
	// Adding a combo that is already listed moves it to the front instead of doubling it.
	TagTeamManager::addTagTeamSpComboId(5, 103);
	EXPECT_EQ(TagTeamManager::getTagTeamObtainSpComboList(5), (Ids{103, 101, 102}));
	EXPECT_EQ(TagTeamManager::getTagTeamObtainSpComboList(6), Ids());

	TagTeamManager::addCharaCheeringKtCache(3, 9);
	EXPECT_EQ(TagTeamManager::getCharaCheeringKtCache(3), 9);
	TagTeamManager::clearCharaCheeringCache();
	EXPECT_EQ(TagTeamManager::getCharaCheeringKtCache(3), 0);
}
}
