/*
 * Plays the scene of belongings, diaries and stories as a player would, by tapping on words that
 * are on the screen. Each test prepares a save first, then enters the scene and waits for it to
 * settle before it touches anything. Two helpers open the second chapter's list and read a story
 * through until the scene is back. The checks are about what survives such a trip, what a tap
 * asks, and what is shown for things not yet held.
 */
#include "InfoScene.h"

#include "InfoItemListView.h"
#include "ItemManager.h"
#include "PlayedGame.h"
#include "QuestManager.h"
#include "SimpleDialogYesNoView.h"
#include "StoryListView.h"

#include <gtest/gtest.h>

namespace {
// In the list of what can be read again, for somebody who has played part one.
void openSecondChapter(PlayedGame& game)
{
	// The save and its value have to be set before the scene is entered, because the chapters on
	// offer depend on progress.
	game.useSave(1);
	game.put("SKATA", 2);
	game.wait(1);
	game.scene({static_cast<int>(SceneId::Info)});
	game.wait(1);
	EXPECT_TRUE(game.tapOn("回"));
	game.wait(1);
	EXPECT_TRUE(game.tapOn("二章"));
}

// Touches until the menu is there again.
void readToTheEnd(PlayedGame& game)
{
	// The bound makes a story that never ends fail the test instead of hanging it: 400 touches at
	// 0.4 seconds are 160 seconds of play.
	for(int touches = 0; touches < 400 && game.root().currentSceneId() != SceneId::Info; ++touches)
	{
		game.tap({160, 200});
		game.wait(0.4);
	}
	game.wait(1);
	EXPECT_EQ(game.root().currentSceneId(), SceneId::Info);
}

TEST(DiaryMenu, LeadsBackToWhatWasReadAgain)
{
	PlayedGame game(PlayedGame::Player::Known, {.window = {640, 960}});
	openSecondChapter(game);
	game.tapOn("一章");
	game.wait(1.5);
	game.drag({160, 200}, {160, 330}, 0.3);
	game.wait(1);
	// Taken after the drag has come to rest. The list built anew after the story must stand within
	// one unit of it.
	const float offset = game.find<StoryListView>()->getContentOffsetY();
	ASSERT_TRUE(game.tapOn("鶏、鳴く"));
	// Tapped again without a wait between, so the second tap meets a list that has just been
	// asked.
	game.tapOn("鶏、鳴く");
	game.wait(1);
	ASSERT_TRUE(game.shows("「鶏、鳴く」を"));
	EXPECT_EQ(game.find<StoryListView>()->all<SimpleDialogYesNoView>().size(), 1u)
		<< "whoever taps twice is asked once";
	ASSERT_TRUE(game.tapOn("了"));
	game.wait(2);
	readToTheEnd(game);
	ASSERT_TRUE(game.find<StoryListView>());
	EXPECT_TRUE(game.shows("二章回想"));
	EXPECT_NEAR(game.find<StoryListView>()->getContentOffsetY(), offset, 1);

	// Its own way back shows the tabs again.
	ASSERT_TRUE(game.tapOn("戻"));
	game.wait(1);
	ASSERT_TRUE(game.tapOn("持"));
	game.wait(1);
	EXPECT_TRUE(game.shows("所持数"));
}

// The list of another age may be too short for where this one was left.
TEST(DiaryMenu, BeginsAnewWhenTheGameWasClosedOverATale)
{
	PlayedGame game;
	// Left in the save before the scene opens, like a place in the story list. The scene must
	// still begin with the belongings.
	game.put("SAVED_KEY_INFO_SCENE_FLAG", "2+-1900");
	game.wait(1);
	game.scene({static_cast<int>(SceneId::Info)});
	game.wait(1);
	EXPECT_TRUE(game.shows("持ち物一覧"));
}

TEST(DiaryMenu, AsksAlsoWhenTheListGlidesOn)
{
	PlayedGame game(PlayedGame::Player::Known, {.window = {640, 960}});
	openSecondChapter(game);
	game.wait(1.5);
	ASSERT_TRUE(game.tapOn("鶏、鳴く"));
	// Moves the list while the question is still on its way. The question must come, and its
	// button must answer.
	game.find<StoryListView>()->setContentOffsetY(1000);
	game.wait(1);
	EXPECT_TRUE(game.shows("「鶏、鳴く」を"));
	EXPECT_TRUE(game.tapOn("承")) << "nothing is locked any more";
}

TEST(DiaryMenu, HasRoomForAllChaptersOnALowScreen)
{
	PlayedGame game(PlayedGame::Player::Known, {.window = {640, 960}});
	// One cleared stage in each chapter is enough to bring up all the tabs, the eighth being the
	// one that has to be within reach.
	for(int chapter = 1; chapter <= QuestManager::chapterCount; ++chapter)
		QuestManager::setQuestStageProgress(chapter, 1, QUEST_STAGE_INFO::Cleared);
	game.wait(1);
	game.scene({static_cast<int>(SceneId::Info)});
	game.wait(1);
	ASSERT_TRUE(game.tapOn("回"));
	game.wait(2);
	ASSERT_TRUE(game.tapOn("八章"));
	game.wait(1);
	EXPECT_TRUE(game.shows("八章回想"));
}

TEST(DiaryMenu, ShowsWhatWasNeverHeldNowhere)
{
	PlayedGame game;
	game.wait(1);
	// Note 2 is given without note 1. Entry 0 then shows 日記 その2, so the index passed below isn't
	// the note's number.
	ItemManager::addHarunote(2);
	game.scene({static_cast<int>(SceneId::Info)});
	game.wait(1);
	EXPECT_TRUE(game.shows("まだ未取得です"));
	game.find<InfoItemListView>()->setAsDiaryCurrent(0);
	game.wait(0.2);
	EXPECT_TRUE(game.shows("日記 その2"));
	EXPECT_FALSE(game.shows("まだ未取得です"));
	ASSERT_TRUE(game.tapOn("ル"));
	game.wait(1);
	EXPECT_TRUE(game.shows("ゾルム語りは"));
}
}
