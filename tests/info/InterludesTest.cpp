/*
 * Plays the passages between the parts of the story: the news after a part's end, the opening of a
 * new part, and the interval. The name of the story just seen is stored first and the scene
 * entered afterwards, which is how the scene learns where it stands. The tests then touch until
 * home is reached and compare the news, the rewards and the world line.
 */
#include "EventManager.h"
#include "ItemManager.h"
#include "PlayedGame.h"
#include "SaveRepairs.h"
#include "SimpleDialogView.h"
#include "VantoGameData.h"
#include "WorldLine.h"
#include "game/Newcomer.h"

#include <gmock/gmock.h>

namespace {
using testing::ElementsAre;
using testing::IsEmpty;

// The news at the end of a part, one touch each, until the game is home again.
std::vector<std::string> newsAfter(PlayedGame& game, std::string_view story)
{
	VantoGameData::saveEventInfoForCrossScene(EndOfPart, story, "");
	game.scene({static_cast<int>(SceneId::NextVersion)});
	game.wait(6);
	game.tap({160, 100});
	game.wait(0.5);
	EXPECT_FALSE(game.find<SimpleDialogView>()) << "nothing has asked for a touch yet";
	game.wait(1.5);
	game.tap({160, 100});
	std::vector<std::string> news;
	// At most 20 rounds, one dialog closed in each. Titles are gathered in the order they appear,
	// and dialogs with other titles are closed without being noted, so an empty result means none
	// of these six was seen.
	for(int seconds = 0; seconds < 20 && game.root().currentSceneId() != SceneId::Home; ++seconds)
	{
		game.wait(1);
		if(const auto* dialog = game.find<SimpleDialogView>())
		{
			for(const std::string_view title :
				{"黒装束の男", "第一部クリア特典", "第二部解禁", "第二部クリア特典", "第三部解禁", "エピローグ解禁"})
				if(game.shows(title))
					news.emplace_back(title);
			game.tapButtonIn(*dialog);
		}
	}
	EXPECT_EQ(game.root().currentSceneId(), SceneId::Home);
	return news;
}

TEST(PartEnds, TellWhatTheyHaveBrought)
{
	PlayedGame game;
	game.wait(1);
	EXPECT_THAT(newsAfter(game, "ep_11_haruno/haruno_2"), ElementsAre("黒装束の男", "第一部クリア特典", "第二部解禁"));
	EXPECT_TRUE(ItemManager::isHarunote(14));
	// The same story again in the same game: what was given and unlocked the first time must not
	// be announced twice.
	EXPECT_THAT(newsAfter(game, "ep_11_haruno/haruno_2"), IsEmpty()) << "all of it is known";
	EXPECT_THAT(newsAfter(game, "ep_37_hiei/ep_37_hiei_6"), ElementsAre("第二部クリア特典", "第三部解禁"));
	EXPECT_THAT(newsAfter(game, "ep_82_last/ep_82_last_6"), ElementsAre("エピローグ解禁"));
	EXPECT_THAT(newsAfter(game, "ep_0/ep_0_1"), IsEmpty()) << "no part ends there, and yet there is a way home";
}

// From the last step before the last light on.
TEST(PartEnds, FollowTheirLastBattle)
{
	PlayedGame game;
	game.wait(1);
	ASSERT_TRUE(game.setOut(3, 10, 80, 10));
	bool hasNews = false;
	// Asked again and again during play, so it also looks for the news on the way. By the time
	// home is reached, the dialog is gone.
	const auto isHome = [&] {
		hasNews = hasNews || game.shows("第二部解禁");
		return game.root().currentSceneId() == SceneId::Home;
	};
	// A negative result fails the test; home has to come within the limit of 600.
	EXPECT_GE(Newcomer(game, 1).playUntil(isHome, 600), 0);
	EXPECT_TRUE(hasNews);
	EXPECT_TRUE(ItemManager::isHarunote(14));
}

// Whoever leaves before home has taught anything comes back to the part that has begun, and can read its opening again.
TEST(PartBeginnings, AreKept)
{
	PlayedGame game;
	game.wait(1);
	VantoGameData::setCurrentWorldLine(WorldLine::Heian);
	VantoGameData::setSelectedChapId(4);
	// World line, chapter and story are all set before the scene is entered.
	VantoGameData::saveEventInfoForCrossScene(ChapterOpening, "main_events/ep_12_kaikoku/ep_12_1.voevt", "");
	game.scene({static_cast<int>(SceneId::Event)});
	for(int touches = 0; touches < 300 && game.root().currentSceneId() != SceneId::Home; ++touches)
	{
		game.wait(1);
		game.tap({160, 240});
	}
	ASSERT_EQ(game.root().currentSceneId(), SceneId::Home);
	EXPECT_TRUE(EventManager::getEventReadFlag(41));
	// Mending the save must not take the part just begun for a mistake and put the player back
	// into the earlier world line.
	repairSave();
	EXPECT_EQ(VantoGameData::getCurrentWorldLine(), WorldLine::Heian);
}

TEST(Interval, LeadsHomeWithoutAnyAdvertisement)
{
	PlayedGame game;
	game.scene({static_cast<int>(SceneId::IntervalAd)});
	game.wait(2);
	EXPECT_EQ(game.root().currentSceneId(), SceneId::Home);
}
}
