/*
 * Damages single saved values or the whole save file and checks that progress survives. The first
 * test repeats a start by calling startManagers and then repairSave; the second spoils the file
 * under a running game and expects a message.
 */
#include "AppDelegate.h"
#include "DamagedSave.h"
#include "Log.h"
#include "PlayedGame.h"
#include "QuestManager.h"
#include "SaveRepairs.h"
#include "ShippedContent.h"
#include "SimpleDialogView.h"
#include "VantoGameData.h"
#include "VantoUtil.h"

#include <gmock/gmock.h>

namespace {
void standInTheSixthChapter()
{
	// Removed first, so that nothing from the round before, damage included, is loaded by the
	// managers.
	VantoDBUtil::removeSaveData(VantoDBUtil::saveName);
	AppDelegate::startManagers();
	for(int chapter = 1; chapter <= 6; ++chapter)
		QuestManager::setQuestStageProgress(chapter, 1, 2);
	VantoGameData::setCurrentWorldLine(1);
	VantoGameData::setSelectedChapId(6);
	for(const int tutorial : {21, 50})
		VantoGameData::setTutorialReadState(tutorial);
}

// One value that turned bad once sent a player of the sixth chapter back to the third.
TEST(DamagedProgress, StaysWhereThePlayerIs)
{
	const ShippedContent package;
	for(const char* damaged : {"SAKTUTO50", "SAVED_KEY_CURRENT_WORLD_LINE", "SAVED_KEY_SELECTED_CHAP_ID", "SAKTUTO21",
			"SAVED_KEY_GAME_MONEY", "SAVED_KEY_SVD_RECOVER_FLAG"})
	{
		standInTheSixthChapter();
		// Who has taken a recovery name keeps it, and goes on.
		Saved<std::string>("SAVED_KEY_PLAYER_NAME") = "K58再建";
		Saved<int>("SAVED_KEY_SVD_RECOVER_FLAG") = 1;
		// Comes after all writing, as a later write would replace the damaged value.
		damageValue(damaged, VantoUtil::Number);

		AppDelegate::startManagers();
		repairSave();
		EXPECT_EQ(VantoGameData::getCurrentWorldLine(), 1) << damaged;
		EXPECT_EQ(VantoGameData::getSelectedChapId(), 6) << damaged;
	}
	// The log still holds the problem of the first round here.
	EXPECT_THAT(Log::problems(), testing::Contains("error: the saved value SAKTUTO50 can't be read"));

	// These can be read but lie just outside the valid range, one below 0 and one past the last.
	for(const int noWorldLine : {-1, WorldLine::count})
	{
		standInTheSixthChapter();
		Saved<int>("SAVED_KEY_CURRENT_WORLD_LINE") = noWorldLine;
		AppDelegate::startManagers();
		repairSave();
		EXPECT_EQ(VantoGameData::getCurrentWorldLine(), 1) << noWorldLine;
		EXPECT_EQ(VantoGameData::getSelectedChapId(), 6) << noWorldLine;
	}
}

TEST(DamagedProgress, ThePlayerHearsOfIt)
{
	PlayedGame game;
	VantoGameData::setGameMoney(123);
	// Read after the money was set; the replacement has the same length, so only content changes.
	std::string save = VantoDBUtil::readSaveFile();
	// The first page names the table.
	save.replace(0, 4096, std::string(4096, 'x'));
	ASSERT_TRUE(files::write(game.saveFolder() + "/svd.db", save));
	game.wait(0.5);
	EXPECT_TRUE(game.shows("冒険の記録に傷みが見つかりました"));
	EXPECT_EQ(VantoGameData::getGameMoney(), 123);
	game.find<SimpleDialogView>()->onCloseSimpleDialogView();
	game.wait(0.5);
	// The message must not come back once closed.
	EXPECT_FALSE(game.find<SimpleDialogView>());
}
}
