#include "QuestScene.h"
#include "BegunStory.h"
#include "CommonItemDetailView.h"
#include "EventManager.h"
#include "ItemManager.h"
#include "PlayedGame.h"
#include "QuestAreaIcon.h"
#include "QuestBottomDeckView.h"
#include "QuestBottomDeck_ActCount.h"
#include "QuestEventBattleScene.h"
#include "QuestFieldView.h"
#include "QuestManager.h"
#include "QuestMenu_Config.h"
#include "QuestSelectBranchRouteButton.h"
#include "QuestStageFiles.h"

#include <gtest/gtest.h>

// A story leads to a battle, and the battle's end leads on.

namespace {
constexpr int chapter = 1;
// In the middle of one stage, and at the goal of another.
constexpr int river = 4;
constexpr int riverSquare = 16;
constexpr int riverStory = 17;
constexpr int stairs = 9;
constexpr int stairsGoal = 8;
constexpr int stairsStory = 14;

// Where the player is after the battle has told its end.
SceneId after(PlayedGame& game, int stage, int square, int story, std::string_view ending, const Data& data = {})
{
	RunningQuest& quest = QuestManager::sharedManager().quest;
	quest.setQuestContinueInfo(0, 0, 0);
	quest.initQuestSaveData(chapter, stage);
	quest.areaId = square;
	quest.saveEventTrigger(square, QuestFieldView::OnArrival);
	quest.beforeBattleEventId = story;
	quest.battle = {.waves = {{101, 1}}};
	game.scene({static_cast<int>(SceneId::EventBattle)});
	game.wait(3);
	auto* scene = game.find<QuestEventBattleScene>();
	if(!scene)
		return SceneId::None;
	game.ask([&](RootScene&) {
		if(data.flag())
			scene->eventFromView(QuestBattleView::victory, {});
		scene->eventFromView(ending, data);
	});
	game.wait(5);
	return game.root().currentSceneId();
}

TEST(EventBattles, LeadBackToTheStageTheyInterrupted)
{
	PlayedGame game;
	game.wait(1);
	EXPECT_EQ(after(game, river, riverSquare, riverStory, QuestBattleView::finished, 0), SceneId::Home) << "lost";
	EXPECT_FALSE(EventManager::getEventReadFlag(riverStory));

	// Won, the party stands where it fought, also when the last enemy has dropped a page.
	const std::pair<std::string_view, int> victories[] = {
		{QuestBattleView::finished, 1}, {QuestBattleView::finishedAsHarunote, 1}};
	for(const auto& [ending, value] : victories)
	{
		EXPECT_EQ(after(game, river, riverSquare, riverStory, ending, value), SceneId::Quest);
		ASSERT_TRUE(game.find<QuestScene>());
		EXPECT_EQ(game.find<QuestScene>()->field()->currentAreaId(), riverSquare);
		EXPECT_TRUE(EventManager::getEventReadFlag(riverStory));
		EXPECT_FALSE(QuestManager::isStageCleared(chapter, river));
	}
}

TEST(Stage, KeepsWhoJoinedWhenAStoryInterruptsIt)
{
	PlayedGame game;
	game.wait(1);
	// Three set out there, and somebody joins on the way.
	constexpr int gate = 1;
	RunningQuest& quest = QuestManager::sharedManager().quest;
	for(const bool isBackFromStory : {true, false})
	{
		QuestManager::saveDeckCharaIds({1, 2, 3, 4});
		quest.setQuestContinueInfo(0, 0, 0);
		quest.initQuestSaveData(chapter, gate);
		if(isBackFromStory)
			quest.saveEventTrigger(5, QuestFieldView::AfterAct);
		game.scene({static_cast<int>(SceneId::Quest)});
		game.wait(4);
		ASSERT_TRUE(game.find<QuestScene>());
		EXPECT_EQ(game.find<QuestScene>()->party(), isBackFromStory ? Party({1, 2, 3, 4}) : Party({1, 2, 3}));
	}
}

TEST(Stage, HasGuestsWhoAreAMatchForIt)
{
	PlayedGame game;
	game.wait(1);
	// Nobody else may come along there, and at home nobody can raise them.
	ASSERT_TRUE(game.setOut(8, 10));
	game.wait(2);
	ASSERT_TRUE(game.find<QuestScene>());
	const std::vector<int> guests = game.find<QuestScene>()->party().members();
	EXPECT_EQ(guests.size(), 4);
	for(const int charaId : guests)
		EXPECT_GE(QuestManager::sharedManager().quest.getCharaQuestState(charaId)->hp, 400) << charaId;
}

// A story behind an enemy on the way begins with the victory, but not when the party walks on and leaves it.
TEST(Stage, BeginsNoStoryThatIsPassed)
{
	PlayedGame game;
	game.wait(1);
	constexpr int enemy = 3;
	const std::string story = QuestStageFiles::createAreaEventTriggerKey(enemy, QuestFieldView::AfterAct);
	for(const int stepsLeft : {1, 0})
	{
		ASSERT_TRUE(game.setOut(chapter, 2));
		game.wait(2);
		QuestScene* quest = game.find<QuestScene>();
		ASSERT_TRUE(quest);
		const_cast<QUEST_STAGE_CONF&>(quest->getStageConf()).triggerEvents[story] = {
			.kind = QUEST_TRIGGER_EVENT_INFO::Story, .id = riverStory};
		game.ask([&](RootScene&) { quest->field()->onActCountSelected(enemy - 1 + stepsLeft); });
		game.wait(8);
		ASSERT_TRUE(quest->battle());
		game.ask([&](RootScene&) { quest->eventFromView(QuestBattleView::victory, {}); });
		EXPECT_EQ(BegunStory::isThere(), stepsLeft == 0);
	}
}

// Members can be changed on the road and during a battle.
TEST(Stage, GoesOnWithWhoeverWasChosen)
{
	PlayedGame game;
	game.wait(1);
	ASSERT_TRUE(game.setOut(chapter, 2));
	game.wait(2);
	QuestScene* quest = game.find<QuestScene>();
	ASSERT_TRUE(quest);
	const Party walkers = {2, 3};
	QuestManager::saveDeckCharaIds(walkers);
	game.ask([&](RootScene&) { quest->eventFromView(QuestMenu_Config::closed, {}); });
	EXPECT_EQ(quest->party(), walkers);
	game.ask([&](RootScene&) { quest->field()->onActCountSelected(2); });
	game.wait(8);
	ASSERT_TRUE(quest->battle());
	const Party winners = {3, 1, 4};
	QuestManager::saveDeckCharaIds(winners);
	game.ask([&](RootScene&) { quest->eventFromView(QuestBattleView::finished, true); });
	game.wait(2);
	EXPECT_EQ(quest->party(), winners);
}

// Sets out at a choice of ways, and answers the first arrow that is shown then.
const Node* firstArrow(PlayedGame& game, int chapterId, int stageId, int crossing)
{
	game.wait(1);
	EXPECT_TRUE(game.setOut(chapterId, stageId, 0, crossing));
	game.wait(2);
	game.ask([&](RootScene&) { game.find<QuestScene>()->field()->onActCountSelected(1); });
	game.wait(2);
	return game.find<QuestSelectBranchRouteButton>();
}

TEST(Stage, ShowsTheArrowsOfACrossingOnATallScreen)
{
	PlayedGame game(PlayedGame::Player::Known, {.window = {540, 1200}});
	// One of its ways leads straight up.
	const Node* arrow = firstArrow(game, 10, 5, 9);
	const Node* counter = game.find<QuestActCountIcon>();
	ASSERT_TRUE(counter && arrow);
	// Half the height of each.
	EXPECT_GT(game.centre(*counter).y - 50, game.centre(*arrow).y + 20);
}

TEST(Stage, ShowsWhatStandsStraightAheadOfACrossing)
{
	PlayedGame game(PlayedGame::Player::Known);
	ASSERT_TRUE(firstArrow(game, 10, 4, 2));
	const Node* counter = game.find<QuestActCountIcon>();
	const Node* ahead = game.findNode([](const Node& node) {
		const auto* square = dynamic_cast<const QuestAreaIcon*>(&node);
		return square && square->areaId() == 3;
	});
	ASSERT_TRUE(counter && ahead);
	// Half the height of the disc, and the enemy on its plate.
	EXPECT_GT(game.centre(*counter).y - 50, game.centre(*ahead).y + 40);
}

TEST(Stage, ShowsEveryArrowOfACrossingInALowWindow)
{
	PlayedGame game(PlayedGame::Player::Known, {.window = {640, 960}});
	// Its first way leads straight down, towards the panel.
	const Node* arrow = firstArrow(game, 4, 9, 9);
	ASSERT_TRUE(arrow);
	EXPECT_TRUE(game.tapOn(*arrow));
	game.wait(2);
	EXPECT_EQ(game.find<QuestScene>()->field()->currentAreaId(), 10);
}

TEST(Stage, MayHaveEmptyBoxes)
{
	PlayedGame game;
	game.wait(1);
	// Beside the road of the story there is only what one knows already, for a new player nothing.
	ASSERT_TRUE(game.setOut(chapter, 10));
	game.wait(2);
	QuestScene* quest = game.find<QuestScene>();
	ASSERT_TRUE(quest);
	EXPECT_TRUE(quest->getStageConf().treasureWeights.empty());
	quest->panel()->setStateToActing();
	game.ask([&](RootScene&) {
		quest->eventFromView(QuestFieldView::obtainedTreasure, std::vector<int>{0, QUEST_AREA_INFO::Treasure});
	});
	game.wait(1);
	EXPECT_FALSE(game.find<CommonItemDetailView>());
	EXPECT_TRUE(quest->panel()->isWaiting());
	EXPECT_LE(ItemManager::getItemStock(0), 0);
}

TEST(Stage, SaysHowMuchIsHeldWhenABoxBringsTooMuch)
{
	PlayedGame game;
	game.wait(1);
	ASSERT_TRUE(game.setOut(chapter, river));
	game.wait(2);
	constexpr int paper = 1;
	ItemManager::setItemStock(paper, ItemManager::stockMaximum);
	game.ask([&](RootScene&) {
		game.find<QuestScene>()->eventFromView(
			QuestFieldView::obtainedTreasure, std::vector<int>{paper, QUEST_AREA_INFO::Treasure});
	});
	game.wait(1);
	EXPECT_TRUE(game.shows("所持数 " + std::to_string(ItemManager::stockMaximum)));
	EXPECT_TRUE(game.shows("最大数"));
}

TEST(Stage, WarnsOnlyOfWhoIsWeak)
{
	PlayedGame game;
	game.wait(1);
	constexpr std::string_view warning = "体力低下";
	ASSERT_TRUE(game.setOut(chapter, river));
	game.wait(2);
	ASSERT_TRUE(game.find<QuestScene>());
	QuestManager::sharedManager().quest.getCharaQuestState(1)->hp = 1;
	for(int frames = 0; frames < 90 && !game.shows(warning); ++frames)
		game.wait(PlayedGame::frame);
	EXPECT_TRUE(game.shows(warning));
	// Somebody else takes that place while the warning comes.
	game.ask([&](RootScene&) { game.find<QuestScene>()->panel()->initCharaDeck({2, 1}); });
	game.wait(0.5);
	EXPECT_FALSE(game.shows(warning));
}

TEST(EventBattles, EndTheStageAtItsGoal)
{
	PlayedGame game;
	game.wait(1);
	EXPECT_EQ(after(game, stairs, stairsGoal, stairsStory, QuestBattleView::escaped), SceneId::Home);
	EXPECT_FALSE(QuestManager::isStageCleared(chapter, stairs));

	const SceneId next = after(game, stairs, stairsGoal, stairsStory, QuestBattleView::finished, 1);
	EXPECT_TRUE(QuestManager::isStageCleared(chapter, stairs));
	EXPECT_TRUE(EventManager::getEventReadFlag(stairsStory)) << "what led to the battle";
	EXPECT_EQ(next, SceneId::Event) << "what follows it";

	EXPECT_EQ(after(game, stairs, stairsGoal, stairsStory, QuestBattleView::finishedAsHarunote, 1), SceneId::Harunote);
}
}
