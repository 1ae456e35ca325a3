/*
 * Goes through the memories of the shipped game and checks that the files they lead to exist and
 * can be parsed. The second test follows the combos of normal memories to their attack, its
 * members and its script. Both begin with the shipped package, from which the managers read.
 */
#include "ComboRules.h"
#include "EventManager.h"
#include "FlashBackFileParser.h"
#include "GachaManager.h"
#include "ShippedContent.h"
#include "TagTeamManager.h"

#include <set>

// A memory drawn at a tea party leads from its moments over its tale to what is said of it: none may be missing.

namespace {
TEST(MemoryContent, EveryMemoryIsToldFromItsFirstMomentToItsLastWord)
{
	const ShippedContent package;
	const auto& memories = GachaManager::sharedManager().objectTable();
	EXPECT_GE(std::distance(memories.begin(), memories.end()), 42);
	for(const auto& [id, memory] : memories)
	{
		SCOPED_TRACE(memory.memoryKey);
		// Rare memories have their tale among the events, the others in a folder of their own.
		const std::string tale = memory.isRare
									 ? "zul_data/event_data/" + EventManager::createGachaMemoryPath(memory.memoryKey)
									 : "zul_data/gc_meeting/txt/gc_" + memory.memoryKey + ".vomtg";
		EXPECT_TRUE(files::exists(tale)) << tale;
		EXPECT_TRUE(files::exists("zul_data/talk_data/gctalk/gct_" + memory.memoryKey + ".vocht"));
		EXPECT_EQ(FlashBackFileParser::loadFlashBackFile(false, memory.memoryKey).scenes.size(), 3u);
		const bool bringsCheer = memory.isRare && memory.cheerKtId;
		// Four scenes if a rare memory brings a cheering card; otherwise nothing may be found
		// there.
		EXPECT_EQ(FlashBackFileParser::loadFlashBackFile(true, memory.memoryKey).scenes.size(), bringsCheer ? 4u : 0u);
	}
	EXPECT_TRUE(files::exists("zul_data/talk_data/gctalk/gct_nagi_kosu_tuto.vocht"));
}

TEST(MemoryContent, EachPairLearnsAnAttackOfItsOwn)
{
	const ShippedContent package;
	std::set<int> teams;
	std::set<std::string> names;
	for(const auto& [id, memory] : GachaManager::sharedManager().objectTable())
	{
		if(memory.gachaType != GachaManager::Normal)
			continue;
		for(const auto& [team, combo] : memory.spComboTable)
		{
			const ComboAttack attack = comboFromId(combo);
			SCOPED_TRACE(memory.memoryKey + ", " + attack.name);
			EXPECT_EQ(attack.members, TagTeamManager::getTagCharaIdFromTeamId(team));
			EXPECT_TRUE(files::exists("zul_data/talk_data/" + attack.script)) << attack.script;
			EXPECT_TRUE(names.insert(attack.name).second) << "two have this name";
			teams.insert(team);
		}
	}
	// Several memories may teach the same pair, so pairs are counted once. If one learnt nothing,
	// the set would be too small.
	EXPECT_EQ(std::ssize(teams), TagTeamManager::teamCount);
}
}
