/*
 * Checks the rules behind the home by calling them directly with times, counts and ids, so no
 * scene has to run. Clock, log and glow are stepped by hand, which makes their results repeatable.
 * The tests of offerings need a tool, opinions about it and companions, which their fixture lays
 * down before each test; they then read the effects back from the purse and from the companions'
 * records.
 */
#include "BondLevels.h"
#include "CharaManager.h"
#include "GameDebugManager.h"
#include "HomeBgObjects.h"
#include "HomeCalc.h"
#include "HomeClock.h"
#include "HomeLogLayer.h"
#include "Offering.h"
#include "SmallPackage.h"
#include "VantoGameData.h"

#include <gmock/gmock.h>

#include <set>

// What happens at home, without a screen.

namespace {
using testing::ElementsAre;

TEST(HomeClock, BringsAnOfferingForEachWholeInterval)
{
	struct Case
	{
		unsigned away = 0;
		int count = 0;
		int expected = 0;
	};
	// Exactly 80 brings nothing yet, but beyond that each full 80 counts, so 400 brings 5. What is
	// already there is added: 159 holds one interval and turns 3 into 4. The sum stops at 7, for
	// 8000 as well as for a difference that wrapped below zero.
	for(const Case& row : std::initializer_list<Case>{
			{80, 0, 0}, {81, 0, 1}, {159, 3, 4}, {400, 0, 5}, {8000, 2, 7}, {81, 7, 7}, {0u - 5, 1, 7}})
		EXPECT_EQ(HomeClock::offeringsAfter(row.away, row.count, 7), row.expected) << row.away;
}

TEST(HomeClock, LetsTheSpiritsTakeTurns)
{
	const auto next = [](int previous, const std::set<int>& joined) {
		return HomeClock::nextSuperChara(previous, [&](int charaId) { return joined.contains(charaId); });
	};
	// The search goes upwards from the previous one, passes over those who haven't joined and
	// starts again at 1 after 12. From 2 it passes 3 and 4 and finds 5; from 5 it gets round to 1.
	EXPECT_EQ(next(2, {1, 2, 5}), 5);
	EXPECT_EQ(next(5, {1, 2, 5}), 1);
	EXPECT_EQ(next(11, {3, 11}), 3);
	EXPECT_EQ(next(0, {}), 0);
	// Somebody who isn't among the twelve stands in no home.
	EXPECT_EQ(next(12, {4, 13}), 4);
	// The last one alone has to wait a turn.
	EXPECT_EQ(next(12, {12}), 0);
	// With 0 as the previous one nobody is left out, so the twelfth can be chosen even when alone.
	EXPECT_EQ(next(0, {12}), 12);
}

TEST(HomeLog, ShowsLinesOneByOneAndClearsThemTogether)
{
	LogPace pace(10);
	int waiting = 3;
	for(int line = 0; line < waiting; ++line)
		pace.onAdded();
	std::vector<double> shown;
	double cleared = 0;
	// Time advances by 0.05 up to 20, long after the lines have gone, so that a second clearing
	// would be noticed. The pace is told at each step whether anything is still waiting.
	for(double now = 10; now < 20; now += 0.05)
		switch(pace.step(now, waiting == 0))
		{
		case LogPace::ShowNext:
			--waiting;
			shown.push_back(now);
			break;
		case LogPace::ClearAll:
			EXPECT_EQ(cleared, 0) << "once is enough";
			cleared = now;
			break;
		case LogPace::Wait:
			break;
		}
	using testing::DoubleNear;
	// A line can come up to one step late and the next is timed from it, so the tolerance grows by
	// 0.05 with each line.
	EXPECT_THAT(shown, ElementsAre(DoubleNear(10.25, 0.06), DoubleNear(10.5, 0.11), DoubleNear(10.75, 0.16)));
	EXPECT_NEAR(cleared, shown.back() + 3, 0.06);
}

TEST(HomeGlow, RisesAndFallsInTwoSeconds)
{
	SlowGlow glow(10);
	std::vector<int> peaks;
	int before = 0;
	bool isRising = false;
	for(int frame = 0; frame < 750; ++frame)
	{
		const int now = glow.step();
		if(isRising && now < before)
			peaks.push_back(before);
		// Equal values keep the rise alive, so a flat top is recorded once, at the first frame
		// that falls below it.
		isRising = now > before || (isRising && now == before);
		before = now;
		if(frame == 8)
		{
			EXPECT_EQ(now, 0) << "it begins after a while";
		}
	}
	EXPECT_THAT(peaks, ElementsAre(240, 238, 238));
}

TEST(HomePlaces, KeepTheCompanionsApart)
{
	for(const int worldLine : {0, 1, 2})
		for(int one = 1; one <= CharaManager::mainCharacters; ++one)
			for(int other = one + 1; other <= CharaManager::mainCharacters; ++other)
			{
				const Vec2 way = HomeCalc::getHomeNormalModeCharaPos(one, worldLine).place -
								 HomeCalc::getHomeNormalModeCharaPos(other, worldLine).place;
				EXPECT_GE(std::hypot(way.x, way.y), 28) << worldLine << ": " << one << " and " << other;
			}
	// Index 7 lies in the second row, 30 to the left of the given point and 40 further along y.
	EXPECT_EQ(HomeCalc::calcHomePrizePos({100, 100}, 7), (Vec2{70, 140})) << "five in a row";
	EXPECT_EQ(HomeCalc::getHomeFeedModeCharaPos(13).place, Vec2{});
	EXPECT_EQ(HomeCalc::getHomeFeedModeCharaPos(20).place, HomeCalc::getHomeFeedModeCharaPos(4).place);
}

TEST(BondLevels, GrowWithTheChapters)
{
	struct Case
	{
		int worldLine = 0;
		int chapter = 0;
		int level = 0;
	};
	// A chapter past the last step of its world line raises nothing more: chapter 9 stays at 20 in
	// the first, chapter 12 at 45 in the second.
	for(const Case& row : std::initializer_list<Case>{{0, 1, 8}, {0, 2, 12}, {0, 3, 20}, {0, 9, 20}, {1, 4, 27},
			{1, 8, 45}, {1, 12, 45}, {2, 9, 50}, {2, 15, 99}})
		EXPECT_EQ(BondLevels::highest(row.worldLine, row.chapter), row.level) << row.worldLine << " " << row.chapter;
}

class Offerings : public testing::Test
{
protected:
	static constexpr int bell = 100;

	Offerings()
	{
		package_.table("item_master", "id:int,name:text,prefix:text,kind:text,experience:int,money:int,materials:text,"
									  "world:int\n100,鈴,bell,f,70,200,0,0\n");
		std::string opinions = "reaction:int,a:text,b:text,c:text,d:text,e:text\n";
		// The rows belong to companions 1 to 5 in this order, so companion 2 thinks 119 of the
		// bell. The plus sign stands for a line break in the message.
		for(const int reaction : {120, 119, 101, 100, 99})
			opinions += std::to_string(reaction) + ",い+い,い+い,い+い,い+い,い+い\n";
		package_.table("inst_eft/isef_bell", opinions);
		CharaManager::sharedManager().initData();
	}

	SmallPackage package_;
};

TEST_F(Offerings, GivePowerByWhatIsThoughtOfThem)
{
	struct Case
	{
		int charaId = 0;
		int reaction = 0;
		int voice = 0;
		int power = 0;
	};
	// The bell is worth 200. A reaction of 120 makes it 300, 100 to 119 make it 240, less leaves
	// 200. The voice has other limits: above 100, exactly 100 and below. Companion 9 has no row
	// and so gets reaction 0, no message and the plain 200.
	for(const Case& row : std::initializer_list<Case>{
			{1, 120, 3, 300}, {2, 119, 3, 240}, {3, 101, 3, 240}, {4, 100, 2, 240}, {5, 99, 1, 200}, {9, 0, 1, 200}})
	{
		SCOPED_TRACE(row.charaId);
		const int before = VantoGameData::getGameMoney();
		const Offering offering = Offering::make(row.charaId, bell);
		EXPECT_EQ(offering.opinion.reaction, row.reaction);
		EXPECT_EQ(offering.opinion.message, row.reaction ? "い\nい" : "");
		EXPECT_EQ(Offering::voiceKind(row.reaction), row.voice);
		EXPECT_EQ(offering.power, row.power);
		EXPECT_EQ(VantoGameData::getGameMoney() - before, row.power);
	}
	EXPECT_EQ(Offering::make(1, 7).power, 0) << "no such tool";
}

TEST_F(Offerings, LetTheBondGrowByOneLevelAtMost)
{
	CharaManager& characters = CharaManager::sharedManager();
	const CHARA_MASTER_BASE_INFO& record = characters.getCharaBaseInfo(1);
	const auto stand = [&](int level, int experience, int next) {
		characters.changeForNow(1, [=](CHARA_MASTER_BASE_INFO& changed) { changed.loveLevel = level; });
		characters.changeForNow(1, [=](CHARA_MASTER_BASE_INFO& changed) {
			changed.loveExp = experience;
			changed.nextLvExp = next;
		});
	};
	// The bell gives 70: 10 + 70 = 80 stays one short of 81. The second bell would make 150, which
	// brings level 4 and starts again from 0.
	stand(3, 10, 81);
	EXPECT_FALSE(Offering::make(1, bell).growth);
	EXPECT_EQ(record.loveExp, 80);
	// What is beyond the level is lost.
	EXPECT_TRUE(Offering::make(1, bell).growth);
	EXPECT_EQ(record.loveLevel, 4);
	EXPECT_EQ(record.loveExp, 0);
	EXPECT_EQ(CharaManager::getSavedCharaBaseInfo(1).loveLevel, 4);
	// Without a next level there is nothing to reach.
	stand(4, 0, 0);
	EXPECT_FALSE(Offering::make(1, bell).growth);

	stand(BondLevels::highestNow(), 0, 10);
	const Offering beyond = Offering::make(1, bell);
	EXPECT_EQ(beyond.experience, 0) << "nobody grows beyond the chapter";
	EXPECT_FALSE(beyond.growth);
	EXPECT_EQ(beyond.power, 300);

	stand(3, 0, 0);
	GameDebugManager& developer = GameDebugManager::sharedManager();
	EXPECT_TRUE(developer.turnOn("expSuperUp"));
	EXPECT_EQ(Offering::make(1, bell).experience, 999999);
	EXPECT_TRUE(developer.turnOn("expMinimum"));
	// The first switch is still on here, so the minimum wins over it.
	EXPECT_EQ(Offering::make(1, bell).experience, 1);
	EXPECT_FALSE(developer.turnOn("expNothing"));
}
}
