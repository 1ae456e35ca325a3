/*
 * Plays through the developer screens as a person would, by taps, typed text and waiting, and
 * checks what is on the screen afterwards. One test opens the scenes one after another under
 * several saves and watches the log; the others each take one tool, from the event list and the
 * battle bench to the quest map. The waits are part of the checks: a screen needs time to open or
 * a fight to play before it can be looked at. The reading of a battle from a text runs without a
 * game.
 */
#include "BattleConfig.h"
#include "CharaManager.h"
#include "DebugBattleView.h"
#include "DebugEventListView.h"
#include "DebugQuestMapScene.h"
#include "GameDebugManager.h"
#include "KtMtgParserView.h"
#include "Log.h"
#include "PlayedGame.h"
#include "QuestAreaIcon.h"
#include "QuestFieldView.h"
#include "QuestManager.h"
#include "SceneTable.h"
#include "SmallPackage.h"
#include "TalkTutorialImage.h"
#include "VantoGameData.h"

#include <gmock/gmock.h>

namespace {
using testing::ElementsAre;
using testing::IsEmpty;

// By the packaged save with which they open, one of each age.
class AllScenes : public testing::TestWithParam<int>
{};

TEST_P(AllScenes, OpenAndFindTheirFiles)
{
	PlayedGame game;
	game.useSave(GetParam());
	game.put("SKATA", 2);
	game.wait(1);
	for(int id = 1; id < 60; ++id)
	{
		// Which scenes there are depends on the world line of the loaded save, so the save must be
		// running before this is asked.
		if(!scenes::exists(static_cast<SceneId>(id), VantoGameData::getCurrentWorldLine()))
			continue;
		// A scene is opened once without and once with an argument, as both ways must work.
		for(const std::vector<int>& request : {std::vector{id}, std::vector{id, 1}})
		{
			ASSERT_TRUE(game.scene(request));
			game.wait(2);
			// Going home in between gives the next request the same starting point.
			ASSERT_TRUE(game.scene({static_cast<int>(SceneId::Home)}));
			game.wait(0.2);
			// Checked after each visit and ending the test at once, so that the scene named is the
			// one that caused the entry.
			ASSERT_THAT(Log::problems(), IsEmpty()) << "scene " << id;
		}
	}
}

INSTANTIATE_TEST_SUITE_P(OfEachAge, AllScenes, testing::Values(1, 4, 9));

TEST(DeveloperTools, PlayWhatWasChosenAndLeadBackToItsPage)
{
	PlayedGame game;
	game.wait(1);
	game.scene({static_cast<int>(SceneId::DebugEvent)});
	game.wait(0.5);
	ASSERT_TRUE(game.tapOn("KT会議"));
	game.wait(0.5);
	const Vec2 previous = {30, 45};
	// Going back from the first page leads round to the last, where the event wanted is listed.
	game.tap(previous);
	game.wait(0.1);
	ASSERT_TRUE(game.tapOn("yowa")) << "before the first page comes the last";
	game.wait(2);
	EXPECT_TRUE(game.find<KtMtgParserView>());
	ASSERT_TRUE(game.tapOn("Cancel"));
	game.wait(2);
	EXPECT_TRUE(game.find<DebugEventListView>());
	// Seeing the event again shows that the list has come back on the page it was left on, and not
	// on its first.
	EXPECT_TRUE(game.shows("yowa"));
}

TEST(DeveloperTools, ReadABattleFromAText)
{
	const SmallPackage package;
	package.write("zul_data/blance_debug/battle_config/try.txt",
		"//PLAYER_LEVEL = 90\nPLAYER_LEVEL\nPLAYER_LEVEL \t= 5\r\nPLAYER_DECK = nagi,nobody,mikoto\r\n"
		"ENEMY_LV_IDX = 3,1\nENEMY_LV_IDX = 5,2\nkosuke = tea\nnagi = tea+erase\nBG_COLOR = 0,64,900\nWHAT = 1\n");
	// Lines behind slashes, without an equals sign or with an unknown key are passed over. Tabs
	// and carriage returns around a value do not count, so the level is 5.
	const BattleConfig config = BattleConfig::read("try.txt");
	EXPECT_EQ(config.level, 5);
	// The unknown name is dropped and the rest of the party stays.
	EXPECT_THAT(config.party.members(), ElementsAre(1, 3));
	// A repeated key adds a wave here instead of replacing the one before.
	ASSERT_EQ(config.battle.waves.size(), 2u);
	EXPECT_EQ(config.battle.waves[1].patternNo, 2);
	// The character with a single card is left out; the one with two keeps both.
	ASSERT_EQ(config.cards.size(), 1u) << "two cards or none";
	EXPECT_EQ(config.cards[0].black, "erase");
	EXPECT_EQ(config.background.green, 64);
	// The text names no chapter, so the default remains.
	EXPECT_EQ(config.chapter, 1);
}

TEST(DeveloperTools, LetCardsFlyOnTheBench)
{
	PlayedGame game;
	game.wait(1);
	game.scene({static_cast<int>(SceneId::DebugAdjustBattle)});
	game.wait(1);
	const DebugBattleView* bench = game.find<DebugBattleView>();
	ASSERT_TRUE(bench);
	// Adds up the health that one side has lost, so 0 means that nobody there is hurt.
	const auto wounds = [&](bool ofEnemies) {
		int sum = 0;
		for(const auto& fighter : bench->sides().of(ofEnemies).fighters())
			sum += fighter->maxHp - fighter->hp;
		return sum;
	};
	ASSERT_TRUE(game.tapOn("Player"));
	game.wait(8);
	EXPECT_GT(wounds(true), 0);
	// The first volley must hurt the enemies alone; otherwise the next check would prove nothing
	// about their own cards.
	EXPECT_EQ(wounds(false), 0);
	ASSERT_TRUE(game.tapOn("Enemy"));
	game.wait(8);
	EXPECT_GT(wounds(false), 0);
	ASSERT_TRUE(game.tapOn("全回復"));
	game.wait(0.1);
	// Neither side can be below 0 unless someone has more than full health, so the sum of 0 stands
	// for both being healed.
	EXPECT_EQ(wounds(true) + wounds(false), 0);
}

TEST(DeveloperTools, ShowTheLessonsOneAfterTheOther)
{
	PlayedGame game;
	game.wait(1);
	game.scene({static_cast<int>(SceneId::Debug)});
	game.wait(0.5);
	// Gives null if no lesson is on the screen when the four seconds are over.
	const auto nextPage = [&] {
		game.tap({160, 400});
		game.wait(4);
		return game.find<TalkTutorialImage>();
	};
	ASSERT_TRUE(nextPage());
	// The first lesson is closed by its own button. The second page is gone before the wait ends,
	// so the tap after it brings up the third.
	game.tapButtonIn(*game.find<TalkTutorialImage>());
	game.wait(1);
	EXPECT_FALSE(nextPage()) << "the white page goes by itself";
	EXPECT_TRUE(nextPage());
}

TEST(DeveloperTools, PutThePartyOnAnySquare)
{
	PlayedGame game;
	game.useSave(1);
	game.put("SKATA", 2);
	game.wait(1);
	game.scene({static_cast<int>(SceneId::DebugQuestMap)});
	game.wait(1);
	const QuestFieldView* board = game.find<DebugQuestMapScene>()->field();
	// Finds a square by its id and taps its centre. A failed ASSERT in here leaves just the
	// lambda, and the test goes on after the call.
	const auto touch = [&](int areaId) {
		const Node* place = game.findNode([=](const Node& node) {
			// The cast gives null for nodes that are no squares, so they are skipped.
			const auto* square = dynamic_cast<const QuestAreaIcon*>(&node);
			return square && square->areaId() == areaId;
		});
		ASSERT_TRUE(place);
		game.tap(game.centre(*place));
		game.wait(1);
		EXPECT_EQ(board->currentAreaId(), areaId);
	};
	touch(2);
	// Scrolls the board so that the far square comes within reach of a tap.
	game.drag({160, 450}, {160, 100}, 0.5);
	game.wait(1);
	constexpr int goal = 8;
	touch(goal);
	ASSERT_TRUE(game.tapOn("RELOAD"));
	game.wait(1);
	// The scene is looked up anew, since the board found earlier belongs to the one from before
	// the reload.
	EXPECT_TRUE(game.find<DebugQuestMapScene>());
}

TEST(DeveloperTools, SetUpAQuestFromWithin)
{
	// Set before the game is started, so that the quest offers its debug button.
	GameDebugManager::sharedManager().questDebugButtons = 1;
	PlayedGame game;
	game.wait(1);
	ASSERT_TRUE(game.setOut(1, 1));
	game.wait(4);
	ASSERT_TRUE(game.tapOn("DEBUG"));
	game.wait(0.5);
	ASSERT_TRUE(game.tapOn("現在位置"));
	game.type("3");
	ASSERT_TRUE(game.tapOn("移動"));
	game.wait(3);
	// Moved away from the start on purpose: the 1 expected at the end then shows that the quest
	// was set up afresh.
	EXPECT_EQ(game.find<QuestFieldView>()->currentAreaId(), 3);

	ASSERT_TRUE(game.tapOn("DEBUG"));
	game.wait(0.5);
	ASSERT_TRUE(game.tapOn("shrine_a"));
	game.wait(3);
	// The expected values are read from the same settings, so changing the level or party there
	// does not break the test.
	const BattleConfig config = BattleConfig::read(BattleConfig::standard);
	EXPECT_EQ(CharaManager::sharedManager().getCharaBaseInfo(1).loveLevel, config.level);
	EXPECT_EQ(QuestManager::getDeckCharaIds(false).members(), config.party.members());
	EXPECT_EQ(game.find<QuestFieldView>()->currentAreaId(), 1);
}
}
