/*
 * Checks how GachaManager draws memories, keeps their states, counts its currencies and answers
 * for the free-draw terms, against a table of five rows. The fixture writes that table first and
 * then sets up the tag teams, from which the character list of a memory is resolved. The draw
 * tests replay each seed twice, once through the manager and once through a rule written out by
 * hand, so the result and the use of the shared random sequence must both agree.
 */
#include "GachaManager.h"
#include "QuestManager.h"
#include "Random.h"
#include "SmallPackage.h"
#include "TagTeamManager.h"

#include <functional>
#include <set>

namespace {
class TeaParty : public testing::Test
{
protected:
	TeaParty()
	{
		// The rows are not in id order, but the pools expected below are: 5 and 7 are the rare
		// ones of type 0, 1 and 9 its common ones, and 2001 is alone in type 100.
		package_.table("gc_master", "id:int,key:text,title:text,rare:int,combos:text,cheer:int,photo:int,scene:text,"
									"lock:text,type:int\n"
									"9,i,い,0,0,0,1,0,0,0\n1,a,あ,0,12_3+12_5+66_7,2,3,光,stg_1_2_x,0\n"
									"5,r,れ,1,99_1,0,1,0,0,0\n7,s,す,1,1_1,0,1,0,0,0\n2001,y,や,0,1_1,0,1,0,0,100\n");
		TagTeamManager::sharedManager().initData();
	}
	// The draws of many seeds, each checked against the rule told by hand.
	void expectDraws(bool preferNew, bool forceRare, const std::function<int()>& rule) const
	{
		for(unsigned seed = 0; seed < 300; ++seed)
		{
			Random::fix(seed);
			const int drawn = party_.calcGachaObjId(preferNew, forceRare);
			// One more number is taken after the draw. It equals the one taken after the rule when
			// both consumed the same count of numbers.
			const int after = Random::next();
			Random::fix(seed);
			ASSERT_EQ(drawn, rule()) << seed;
			ASSERT_EQ(after, Random::next()) << "took another number of draws";
		}
	}
	static int one(const std::vector<int>& pool) { return pool[static_cast<size_t>(Random::next()) % pool.size()]; }

	SmallPackage package_;
	GachaManager& party_ = GachaManager::sharedManager();
};

TEST_F(TeaParty, MemoriesAndTheirTeams)
{
	const GACHA_INFO& memory = party_.getGachaObjInfo(1);
	// Team 12 stands twice in the row, and its later value 5 replaces the 3.
	EXPECT_EQ(memory.spComboTable, (std::map<int, int>{{12, 5}, {66, 7}}));
	EXPECT_EQ(memory.charaIds, (std::vector<int>{2, 3, 11, 12}));
	EXPECT_EQ(memory.sceneText, "光");
	EXPECT_EQ(memory.lockText, "stg_1_2_x");
	EXPECT_TRUE(party_.getGachaObjInfo(9).charaIds.empty());
	EXPECT_TRUE(party_.getGachaObjInfo(5).charaIds.empty()) << "there is no such team";
	EXPECT_EQ(party_.getGachaObjInfo(77).id, 0);
	EXPECT_EQ(party_.objectTable().count(), 5) << "a look-up leaves nothing behind";
}

TEST_F(TeaParty, StateOnlyRises)
{
	party_.setGachaState(1, 2);
	party_.setGachaState(1, 1);
	EXPECT_EQ(GachaManager::getGachaState(1), 2);
	EXPECT_EQ(party_.getGachaObjInfo(1).state, 2);
	// No row has the id 300, yet its state is kept, and row 1 stays as it was.
	party_.setGachaState(300, 1);
	EXPECT_EQ(GachaManager::getGachaState(300), 1);
	EXPECT_EQ(party_.getGachaObjInfo(1).state, 2);
}

TEST_F(TeaParty, TwelveOfAHundredAreRare)
{
	// The remainders 0 to 11 are the twelve; picking from the pool then takes a second number. A
	// forced rare draw skips the first one.
	expectDraws(false, false, [] { return Random::next() % 100 <= 11 ? one({5, 7}) : one({1, 9}); });
	expectDraws(false, true, [] { return one({5, 7}); });
	party_.setGachaState(7, 1);
	expectDraws(true, true, [] { return one({5}); });
	party_.setGachaState(5, 1);
	// With both rare ones owned the percentage number is still consumed, but a common one comes
	// whatever it says.
	expectDraws(false, false, [] { return Random::next(), one({1, 9}); });
	expectDraws(false, true, [] { return one({5, 7}); });
}

TEST_F(TeaParty, NewOnesFirst)
{
	party_.setGachaState(1, 1);
	expectDraws(true, false, [] { return Random::next() % 100 <= 11 ? one({5, 7}) : one({9}); });
	party_.setGachaState(9, 1);
	// Both common ones are owned now, so every roll leads to the rare pool.
	expectDraws(true, false, [] { return Random::next(), one({5, 7}); });
}

TEST_F(TeaParty, NothingToDrawIsNoMemory)
{
	party_.currentGachaType = GachaManager::YinYang;
	EXPECT_EQ(party_.calcGachaObjId(false, true), 0) << "no rare one of this kind";
	EXPECT_FALSE(party_.getAllGachaCompState());
	// A kind without rare rows has nothing left to collect and counts as complete.
	EXPECT_TRUE(party_.getRareGachaCompState());
	party_.setGachaState(2001, 1);
	EXPECT_TRUE(party_.getAllGachaCompState());
	EXPECT_EQ(party_.calcGachaObjId(true, false), 0);
	party_.currentGachaType = 3;
	EXPECT_TRUE(party_.getAllGachaCompState());
	EXPECT_EQ(party_.calcGachaObjId(false, false), 0);
}

TEST_F(TeaParty, StocksAndTerms)
{
	GachaManager::addGachaStock(12);
	GachaManager::addGachaStock(-GachaManager::getGachaCost(GachaManager::Five));
	EXPECT_EQ(GachaManager::getGachaStock(), 2);
	GachaManager::addGcChakasuStock(GachaManager::getGachaChakasuCost(GachaManager::Single));
	EXPECT_EQ(GachaManager::getGcChakasuStock(), 3);
	EXPECT_EQ(GachaManager::getGachaCost(GachaManager::Free), 0);
	GachaManager::setGachaStock(2147483647);
	// The plain sum would overflow an int, so the stock has to stop at the maximum.
	GachaManager::addGachaStock(3);
	EXPECT_EQ(GachaManager::getGachaStock(), 2147483647) << "a foreign save";

	EXPECT_EQ(party_.freeInyoTermTable().count(), 6);
	EXPECT_EQ(party_.getFreeInyoTerm(12).threshold, 3);
	GachaManager::setInyoFreeState(12);
	EXPECT_EQ(GachaManager::getInyoFreeState(12), 1);

	EXPECT_FALSE(GachaManager::isMikadoGachaValid());
	QuestManager::setQuestStageProgress(12, 2, 2);
	EXPECT_TRUE(GachaManager::isMikadoGachaValid());
	std::set<std::string> lines;
	for(int i = 0; i < 40; ++i)
		lines.insert(GachaManager::getGachaExecHelloMsg(20));
	// If the three lines are equally likely, forty tries miss one of them about once in 3.7
	// million runs.
	EXPECT_EQ(lines.size(), 3u);
	EXPECT_EQ(GachaManager::getGachaExecHelloMsg(13), "");
}
}
