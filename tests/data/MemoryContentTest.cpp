#include "EventManager.h"
#include "FlashBackFileParser.h"
#include "GachaManager.h"
#include "ShippedContent.h"

// A memory drawn at a tea party leads from its moments over its tale to what is said of it: none may be missing.

namespace {
TEST(MemoryContent, EveryMemoryIsToldFromItsFirstMomentToItsLastWord)
{
	const ShippedContent package;
	const auto& memories = GachaManager::sharedManager().objectTable();
	EXPECT_GE(std::distance(memories.begin(), memories.end()), 26);
	for(const auto& [id, memory] : memories)
	{
		SCOPED_TRACE(memory.memoryKey);
		const std::string tale = memory.isRare
									 ? "zul_data/event_data/" + EventManager::createGachaMemoryPath(memory.memoryKey)
									 : "zul_data/gc_meeting/txt/gc_" + memory.memoryKey + ".vomtg";
		EXPECT_TRUE(files::exists(tale)) << tale;
		EXPECT_TRUE(files::exists("zul_data/talk_data/gctalk/gct_" + memory.memoryKey + ".vocht"));
		EXPECT_EQ(FlashBackFileParser::loadFlashBackFile(false, memory.memoryKey).scenes.size(), 3u);
		const bool bringsCheer = memory.isRare && memory.cheerKtId;
		EXPECT_EQ(FlashBackFileParser::loadFlashBackFile(true, memory.memoryKey).scenes.size(), bringsCheer ? 4u : 0u);
	}
	EXPECT_TRUE(files::exists("zul_data/talk_data/gctalk/gct_nagi_kosu_tuto.vocht"));
}
}
