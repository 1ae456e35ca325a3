/*
 * Puts GachaDraw::hold to work on a save and compares the memories it returns with what it leaves
 * behind: power, tea grounds, memory states, pair levels, strength and the list of unseen ids. The
 * draw takes party and means from the shared managers, not from its arguments, so both have to be
 * set beforehand. One large party makes new and known memories frequent, tiny ones force the rare
 * case, and another process is killed in the middle of a draw.
 */
#include "GachaDraw.h"
#include "CharaManager.h"
#include "GachaManager.h"
#include "KilledGame.h"
#include "Lesson.h"
#include "Possessions.h"
#include "ShippedContent.h"
#include "TagTeamManager.h"
#include "VantoGameData.h"

#include <gmock/gmock.h>

#include <thread>

namespace {
using testing::ElementsAre;
using testing::IsEmpty;

void teachAll()
{
	// Until this lesson is read, a single draw hands out memory 1 and leaves nothing to chance.
	VantoGameData::setTutorialReadState(Lesson::TeaPartyDone);
}

// A party of so many memories that they last for thousands of draws: most of one pair, some of none.
class GreatParty : public testing::Test
{
protected:
	GreatParty()
	{
		std::string rows =
			"id:int,key:text,title:text,rare:int,combos:text,cheer:int,photo:int,scene:text,lock:text,type:int\n";
		for(int id = 1; id <= 6000; ++id)
		{
			const std::string pair = id % 10 == 0 ? "0" : std::to_string(id % TagTeamManager::teamCount + 1) + "_1";
			const bool isRare = id % 3 == 0;
			// Every third memory is rare and ids above 3000 belong to the other type, so both
			// parties have 1000 rare ones among 3000.
			rows += std::to_string(id) + ",k,t," + (isRare ? "1," : "0,") + pair + ",0,1,0,0," +
					(id > 3000 ? "100" : "0") + "\n";
		}
		package_.table("gc_master", rows);
		TagTeamManager::sharedManager().initData();
	}

	SmallPackage package_;
	GachaManager& party_ = GachaManager::sharedManager();
};

int sumOfStrength()
{
	int sum = 0;
	for(int charaId = 1; charaId <= CharaManager::mainCharacters; ++charaId)
	{
		const CHARA_MASTER_BASE_INFO& record = CharaManager::sharedManager().getCharaBaseInfo(charaId);
		sum += record.add_Hp + record.add_Atk + record.add_Dfc;
	}
	return sum;
}

int sumOfTeamLevels()
{
	int sum = 0;
	for(int team = 1; team <= TagTeamManager::teamCount; ++team)
		sum += TagTeamManager::getTagTeamLv(team);
	return sum;
}

// Every draw against the rules told by hand.
TEST_F(GreatParty, TwoThousandDrawsKeepTheirRules)
{
	teachAll();
	int knownOnes = 0;
	std::map<int, int> states;
	for(int i = 0; i < 2000; ++i)
	{
		SCOPED_TRACE(i);
		party_.currentGachaType = i % 2 ? GachaManager::YinYang : GachaManager::Normal;
		const int kind = i % 3 + 1;
		const bool isFree = kind == GachaManager::Free;
		// A free draw takes the number of a term here, the others a switch for tea grounds. Free
		// ones come when i % 3 is 2, so i % 6 is 2 or 5 and the terms are 9 and 12.
		const int parameter = isFree ? 7 + i % 6 : i / 6 % 2;
		const bool wantsNew = parameter != 0;
		GachaManager::setGachaStock(10);
		GachaManager::setGcChakasuStock(20);
		const int levels = sumOfTeamLevels();
		const int strength = sumOfStrength();

		const std::vector<GACHA_RESULT_INFO> results = GachaDraw{kind, parameter}.hold();

		ASSERT_EQ(results.size(), kind == GachaManager::Five ? 5u : 1u);
		// The price in tea grounds is booked first, and the loop adds what comes back. Five
		// without grounds that bring two known and three new memories give 2 * 3 + 3 * 1 = 9, so
		// 20 become 29.
		int newGrounds = isFree || !parameter ? 0 : kind == GachaManager::Five ? -15 : -3;
		int newLevels = 0;
		int newStrength = 0;
		std::string ids;
		for(const GACHA_RESULT_INFO& result : results)
		{
			const GACHA_INFO& memory = party_.getGachaObjInfo(result.objId);
			ASSERT_EQ(memory.gachaType, party_.currentGachaType);
			// An id that hasn't been drawn yet is added to the map as 0, which has to be the value
			// of Missing. A memory that comes twice within the same five is known the second time,
			// because its entry is changed below.
			ASSERT_EQ(result.isNew, states[result.objId] == GACHA_INFO::Missing) << "the second time it is known";
			const bool isLastOfFive = kind == GachaManager::Five && &result == &results.back();
			if(isLastOfFive)
			{
				ASSERT_TRUE(memory.isRare);
			}
			if(wantsNew && kind != GachaManager::Five)
			{
				ASSERT_TRUE(result.isNew);
			}
			states[result.objId] = GACHA_INFO::Obtained;
			ASSERT_EQ(GachaManager::getGachaState(result.objId), GACHA_INFO::Obtained);
			newGrounds += !result.isNew ? 3 : parameter ? 0 : 1;
			newLevels += static_cast<int>(memory.spComboTable.size());
			if(!result.isNew && memory.gachaType == GachaManager::YinYang)
				newStrength += 50 * static_cast<int>(memory.charaIds.size());
			knownOnes += !result.isNew;
			ids += (ids.empty() ? "" : "+") + std::to_string(result.objId);
		}
		ASSERT_EQ(GachaManager::getGachaStock(), isFree ? 10 : kind == GachaManager::Five ? 0 : 8);
		ASSERT_EQ(GachaManager::getGcChakasuStock(), 20 + newGrounds);
		ASSERT_EQ(sumOfTeamLevels(), levels + newLevels);
		ASSERT_EQ(sumOfStrength(), strength + newStrength);
		ASSERT_EQ(GachaDraw::unseen.get(), ids);
		if(isFree)
		{
			ASSERT_EQ(GachaManager::getInyoFreeState(parameter), 1);
		}
	}
	EXPECT_GT(knownOnes, 300) << "otherwise half of the rules weren't asked";
}

TEST_F(GreatParty, TheFirstOneIsALesson)
{
	GachaManager::setGachaStock(3);
	EXPECT_THAT(
		GachaDraw{GachaManager::Single}.hold(), ElementsAre(testing::AllOf(testing::Field(&GACHA_RESULT_INFO::objId, 1),
													testing::Field(&GACHA_RESULT_INFO::isNew, true))));
	EXPECT_EQ(GachaManager::getGachaStock(), 1);
	EXPECT_EQ(GachaManager::getGcChakasuStock(), 1);
}

TEST_F(GreatParty, WhatCantBePaidOrFoundTakesNothing)
{
	teachAll();
	// Power and grounds are one short of the 10 for five and the 3 for a new memory. A plain
	// single draw could be paid, so the party without memories is refused for that reason alone.
	GachaManager::setGachaStock(9);
	GachaManager::setGcChakasuStock(2);
	const std::map<Thing, int> before = possessions();
	EXPECT_THAT((GachaDraw{GachaManager::Five}.hold()), IsEmpty());
	EXPECT_THAT((GachaDraw{GachaManager::Single, 1}.hold()), IsEmpty()) << "too few tea grounds";
	party_.currentGachaType = 3;
	EXPECT_THAT((GachaDraw{GachaManager::Single}.hold()), IsEmpty()) << "a party without memories";
	EXPECT_THAT((GachaDraw{GachaManager::Free, 7}.hold()), IsEmpty());
	EXPECT_THAT(changesSince(before), IsEmpty());
	EXPECT_EQ(GachaManager::getInyoFreeState(7), 0);
	EXPECT_EQ(GachaDraw::unseen.get(), "");
}

// Many parties of one plain memory and one rare one, which would often come before its turn.
TEST(SmallParties, TheLastOfFiveIsNewForWhoeverPaysForIt)
{
	SmallPackage package;
	std::string rows =
		"id:int,key:text,title:text,rare:int,combos:text,cheer:int,photo:int,scene:text,lock:text,type:int\n";
	constexpr int parties = 60;
	// Ids 1 and 2 make party 1, ids 119 and 120 party 60, and the odd one is rare. The fifth
	// memory has to be rare and new at once, so the first four must leave that one alone.
	for(int id = 1; id <= 2 * parties; ++id)
		rows +=
			std::to_string(id) + ",k,t," + std::to_string(id % 2) + ",0,0,1,0,0," + std::to_string((id + 1) / 2) + "\n";
	package.table("gc_master", rows);
	for(int party = 1; party <= parties; ++party)
	{
		GachaManager::sharedManager().currentGachaType = party;
		GachaManager::setGachaStock(10);
		GachaManager::setGcChakasuStock(15);
		const std::vector<GACHA_RESULT_INFO> results = GachaDraw{GachaManager::Five, 1}.hold();
		ASSERT_EQ(results.size(), 5u);
		ASSERT_TRUE(results.back().isNew) << party;
	}
}

// The game is closed somewhere between the decision and the first picture.
TEST_F(GreatParty, KilledAtAnyMomentItTakesNothingOrGivesAll)
{
	teachAll();
	GachaManager::setGachaStock(10);
	// The draw runs in another process. This one lets go of the save meanwhile and afterwards
	// reads what was really left in it.
	VantoDBUtil::closeSaveData();
	int held = 0;
	constexpr int attempts = 60;
	for(int i = 0; i < attempts; ++i)
	{
		killedAfter([&] {
			std::thread([i] {
				// The delay grows with the square, from 0 to 59 * 59 * 100 microseconds or about
				// 0.35 seconds, in small steps at first. The second of sleep after the draw
				// outlasts the longest delay.
				std::this_thread::sleep_for(std::chrono::microseconds(i * i * 100));
				kill(getpid(), SIGKILL);
			}).detach();
			GachaDraw{GachaManager::Five}.hold();
			std::this_thread::sleep_for(std::chrono::seconds(1));
			return "";
		});
		int drawn = 0;
		for(const auto& [id, memory] : party_.objectTable())
			drawn += GachaManager::getGachaState(id) != GACHA_INFO::Missing;
		const bool isHeld = GachaManager::getGachaStock() == 0;
		EXPECT_EQ(drawn > 0, isHeld) << i;
		EXPECT_EQ(!GachaDraw::unseen.get().empty(), isHeld) << i;
		// There were no grounds before, and a draw that isn't paid with them brings at least one
		// for each memory.
		EXPECT_EQ(GachaManager::getGcChakasuStock() > 0, isHeld) << i;
		VantoDBUtil::closeSaveData();
		held += isHeld;
		if(isHeld)
			break;
	}
	EXPECT_EQ(held, 1) << "it never came to an end";
}

// However unlucky somebody is, nothing that the game ships with stays away for good.
TEST(ShippedParty, EverythingCanBeObtained)
{
	const ShippedContent content;
	teachAll();
	TagTeamManager::sharedManager().initData();
	GachaManager& party = GachaManager::sharedManager();
	for(const int type : {GachaManager::Normal, GachaManager::YinYang})
	{
		party.currentGachaType = type;
		EXPECT_FALSE(party.getRareGachaCompState()) << "five at once need a rare one";
		// Without tea grounds nothing promises a new memory, so the limit ends the loop if one of
		// them can't come up.
		for(int draws = 0; !party.getAllGachaCompState(); ++draws)
		{
			ASSERT_LT(draws, 2000);
			GachaManager::setGachaStock(2);
			ASSERT_EQ(GachaDraw{GachaManager::Single}.hold().size(), 1u);
		}
	}
}
}
