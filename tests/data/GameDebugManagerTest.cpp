/*
 * Tries the developer's switches and the shortcuts that put a save into a given state, on the
 * shipped tables. The shortcuts are static and write through the item, quest, creation and world
 * line managers, so their effect is read back from those. They run in sequence on one save, and
 * later checks build on what earlier calls left.
 */
#include "GameDebugManager.h"

#include "CreationManager.h"
#include "ItemManager.h"
#include "QuestManager.h"
#include "ShippedContent.h"
#include "VantoGameData.h"

namespace {
class Developer : public testing::Test
{
protected:
	Developer() { VantoGameData::initGameData(); }

	ShippedContent package_;
};

TEST_F(Developer, FindsEverySwitchByItsName)
{
	GameDebugManager& developer = GameDebugManager::sharedManager();
	for(const GameDebugManager::Switch& one : GameDebugManager::switches)
	{
		// Each value must still be 0 here, so two names that lead to the same member would fail at
		// the second.
		EXPECT_EQ(developer.*one.value, 0) << one.name;
		EXPECT_TRUE(developer.turnOn(one.name));
		EXPECT_EQ(developer.*one.value, 1) << one.name;
	}
	EXPECT_FALSE(developer.turnOn("everything"));
	developer.init();
	EXPECT_EQ(developer.richMode, 0);
}

TEST_F(Developer, PutsTheSaveIntoAState)
{
	GameDebugManager::debugObtainAllInst();
	EXPECT_EQ(ItemManager::getItemStock(100), 30);
	GameDebugManager::debugClearAllItem();
	// -1 means never obtained, which is different from a stock of 0.
	EXPECT_EQ(ItemManager::getItemStock(100), -1);

	// Nothing is taken back.
	QuestManager::setQuestStageProgress(2, 3, QUEST_STAGE_INFO::Cleared);
	GameDebugManager::debugOpenAllQuest(2);
	EXPECT_EQ(QuestManager::getQuestStageProgress(2, 3), QUEST_STAGE_INFO::Cleared);
	EXPECT_EQ(QuestManager::getQuestStageProgress(2, 30), QUEST_STAGE_INFO::Open);
	EXPECT_EQ(QuestManager::getQuestStageProgress(1, 1), QUEST_STAGE_INFO::Locked);

	GameDebugManager::debugBeforeClearWorldLine1();
	EXPECT_TRUE(ItemManager::isHarunote(14));
	EXPECT_EQ(QuestManager::getQuestStageProgress(0, 0), QUEST_STAGE_INFO::Cleared);
	EXPECT_EQ(CreationManager::getMtgState(1), MTG_INFO::Done);
	// Who has the last page is beyond that already.
	QuestManager::setQuestStageProgress(9, 1, QUEST_STAGE_INFO::Open);
	VantoGameData::setCurrentWorldLine(2);
	GameDebugManager::debugBeforeClearWorldLine1();
	EXPECT_EQ(VantoGameData::getCurrentWorldLine(), 2);
}
}
