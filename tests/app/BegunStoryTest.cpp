/*
 * Plays to a chosen point, ends the game there and starts it again on the same save, to see that a
 * begun story is taken up and a finished one isn't. Each play() is one such start, with an
 * optional setup before and an optional look at the end. The plays of a test build on each other
 * through the shared folder, so their order matters.
 */
#include "KilledGame.h"
#include "OwnFolder.h"
#include "PlayedGame.h"
#include "Qb_Result_Win.h"
#include "QuestBattleView.h"
#include "QuestManager.h"
#include "QuestScene.h"
#include "game/Newcomer.h"

#include <functional>

// The game is killed while a story is told for the first time.

namespace {
using Act = std::function<void(PlayedGame&)>;
using Question = std::function<bool(PlayedGame&)>;

Question isIn(SceneId scene)
{
	// Takes the scene by value, since the question is asked long after this call has returned.
	return [scene](PlayedGame& game) { return game.root().currentSceneId() == scene && !game.locked(); };
}

// The next blow decides.
void weakenEnemies(PlayedGame& game)
{
	// Outside a battle nothing happens. The minimum keeps the fallen at 0 instead of raising them
	// to 1.
	if(const auto* battle = game.find<QuestBattleView>())
		for(const auto& enemy : battle->sides().enemies.fighters())
			enemy->hp = std::min(enemy->hp, 1);
}

class BegunStories : public testing::Test
{
protected:
	// Plays from a start to its killing, by touches; answers the scenes on the way.
	std::string play(const Question& isReached, const Act& begin = {}, const Act& look = {})
	{
		return killedAfter([&] {
			PlayedGame game(PlayedGame::Player::Known, {.saveFolder = folder_.path});
			game.wait(0.5);
			if(begin)
				begin(game);
			std::string way;
			SceneId last = SceneId::None;
			const auto isThere = [&] {
				// Notes a scene only when it changes between two checks, so 1, 14, 14, 30 gives "1
				// 14 30 " with a space at the end.
				if(const SceneId now = game.root().currentSceneId(); now != std::exchange(last, now))
					way += std::to_string(static_cast<int>(now)) + " ";
				return isReached(game);
			};
			EXPECT_GE(Newcomer(game, 1).playUntil(isThere), 0);
			// Has to come before the game ends, while its state can still be asked.
			if(look)
				look(game);
			return way;
		});
	}

private:
	// Each test gets a fixture and so a folder of its own; only plays within one test share
	// progress.
	const OwnFolder folder_;
};

// With the victory the stage is done, and all that its last story brings is still to come.
TEST_F(BegunStories, APartIsToldToItsEnd)
{
	const Question isWon = [](PlayedGame&) { return QuestManager::isStageCleared(3, 10); };
	play(isWon, [](PlayedGame& game) { ASSERT_TRUE(game.setOut(3, 10, 80, 10)); });
	// The last id is the scene waited for: 14 is the story, 30 the next version, 2 home.
	EXPECT_EQ(play(isIn(SceneId::Event)), "1 14 ");
	EXPECT_EQ(play(isIn(SceneId::NextVersion)), "1 14 30 ");
	bool hasNews = false;
	const Question isHome = [&](PlayedGame& game) {
		// Remembered over all checks, because the text may be gone by the time home is reached.
		hasNews = hasNews || game.shows("第二部解禁");
		return isIn(SceneId::Home)(game);
	};
	EXPECT_EQ(play(isHome, {}, [&](PlayedGame&) { EXPECT_TRUE(hasNews); }), "1 14 30 2 ");
	EXPECT_EQ(play(isIn(SceneId::Home)), "1 2 ") << "it is over";
}

TEST_F(BegunStories, TheLastBattleIsNotFoughtTwiceForItsStory)
{
	const Act setOut = [](PlayedGame& game) {
		RunningQuest& quest = QuestManager::sharedManager().quest;
		quest.setOut(14, 16);
		quest.areaId = 13;
		quest.battle = {.waves = {{1402, 1}}};
		game.scene({static_cast<int>(SceneId::EventBattle)});
	};
	// This question also acts: every check weakens the enemies again, so later waves are covered
	// too.
	const Question isWon = [](PlayedGame& game) {
		weakenEnemies(game);
		return QuestManager::isStageCleared(14, 16);
	};
	play(isWon, setOut);
	// The way holds no battle scene: the start goes straight to the story.
	EXPECT_EQ(play(isIn(SceneId::Event)), "1 14 ");
}

TEST_F(BegunStories, WhoWinsABattleOutOfAStoryStaysOnItsSquare)
{
	constexpr int beforeTheBell = 6;
	const Question isWon = [](PlayedGame& game) {
		weakenEnemies(game);
		return game.find<Qb_Result_Win>() != nullptr;
	};
	const Act setOut = [](PlayedGame& game) { ASSERT_TRUE(game.setOut(1, 9, 60, beforeTheBell)); };
	play(isWon, setOut, [](PlayedGame&) {
		EXPECT_EQ(QuestManager::sharedManager().quest.getContinuePointAreaId(), beforeTheBell + 1);
	});
}

// A story waits on this square.
constexpr int square = 13;

TEST_F(BegunStories, AStageGoesOnBehindItsStory)
{
	// Ends the square's act directly instead of walking there, and kills the game once the story
	// is on.
	play(isIn(SceneId::Event), [](PlayedGame& game) {
		ASSERT_TRUE(game.setOut(1, 4, 0, square));
		game.wait(1);
		game.ask([&](RootScene&) { game.find<QuestScene>()->field()->onAreaActFinish(); });
	});
	const Act look = [](PlayedGame& game) {
		EXPECT_EQ(QuestManager::sharedManager().quest.stage, 4);
		EXPECT_EQ(game.find<QuestScene>()->field()->currentAreaId(), square);
	};
	EXPECT_EQ(play(isIn(SceneId::Quest), {}, look), "1 14 9 ");
	// The stage was resumed once, after the story; the next start leads home.
	EXPECT_EQ(play(isIn(SceneId::Home)), "1 2 ");
}
}
