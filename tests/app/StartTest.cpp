/*
 * Plays the start of the game through PlayedGame and checks, after given waits and touches, which
 * screen stands and what has been saved. A new player refuses the terms, agrees to them and goes
 * by the title to the first event; the other tests cover the way home and the terms at other
 * moments. The waits within a test add up, so changing one shifts every check after it.
 */
#include "AppTermView.h"
#include "GameRecoverView.h"
#include "HostActivity.h"
#include "Log.h"
#include "PlayedGame.h"
#include "ScreenPlaces.h"
#include "SelectQuestJingleView.h"
#include "SimpleDialogView.h"
#include "VantoGameData.h"
#include "VantoUtil.h"

#include <gmock/gmock.h>

namespace {
constexpr Vec2 openSea = {60, 120};

// The cast passes over nodes that carry the same tag without being buttons. A failed ASSERT leaves
// only this function, so the calling test goes on.
void press(PlayedGame& game, int tag)
{
	const Node* button = game.findNode(
		[tag](const Node& node) { return node.tag() == tag && dynamic_cast<const Button*>(&node) != nullptr; });
	ASSERT_TRUE(button);
	game.tap(game.centre(*button));
}

int agreedVersion()
{
	return VantoUtil::getIntValueUserDefault("SKATA");
}

TEST(Start, TheFirstOneLeadsThroughTheTermsToTheStory)
{
	PlayedGame game(PlayedGame::Player::New);
	game.wait(0.5);
	ASSERT_TRUE(game.find<AppTermView>());

	press(game, 2);
	game.wait(0.3);
	SimpleDialogView* refusal = game.find<SimpleDialogView>();
	ASSERT_TRUE(refusal);
	EXPECT_EQ(agreedVersion(), 0);
	refusal->onCloseSimpleDialogView();
	game.wait(0.5);
	EXPECT_FALSE(game.find<SimpleDialogView>());

	// Fetched and dropped, so that the list compared below holds only what the two presses cause.
	// Both presses together must report a single agreement.
	game.events();
	press(game, 1);
	press(game, 1);
	EXPECT_EQ(agreedVersion(), 2);
	EXPECT_THAT(game.events(), testing::ElementsAre("AppTermView onAppTermAgreed"));

	// Half a second later comes the notice, and after its three seconds the title.
	game.wait(3.3);
	// 0.5 s and 3 s make 3.5 s: at 3.3 s the title must still be missing, and 0.2 s later it
	// stands.
	EXPECT_FALSE(game.shows("Build Ver"));
	game.wait(0.2);
	EXPECT_TRUE(game.shows("Build Ver 54"));
	EXPECT_TRUE(game.shows("UID:None"));

	game.wait(2.7);
	game.tap(openSea);
	game.wait(3);
	EXPECT_FALSE(game.find<SelectQuestJingleView>()) << "a touch before the title took any";
	game.tap(openSea);
	game.tap(openSea);
	game.wait(1);
	game.tap({265, ScreenPlaces::getScreenTop() - 30});
	// With the second before it this makes 1.9 s since the touch, just short of the 2 s that the
	// title stays dark.
	game.wait(0.9);
	EXPECT_FALSE(game.find<GameRecoverView>()) << "a button in the dark";
	EXPECT_FALSE(game.find<SelectQuestJingleView>());
	game.wait(3);
	EXPECT_TRUE(game.shows("序\n章"));
	game.wait(3);
	EXPECT_EQ(game.root().currentSceneId(), SceneId::Event);
	const EVENT_HAND_OVER handOver = VantoGameData::getEventInfoForCrossScene();
	EXPECT_EQ(handOver.eventCase, 16);
	EXPECT_EQ(handOver.eventFilePath, "main_events/ep_0/ep_0_1.voevt");
	EXPECT_THAT(Log::problems(), testing::IsEmpty());
}

TEST(Start, ALaterOneLeadsHome)
{
	PlayedGame game;
	game.wait(2.9);
	EXPECT_FALSE(game.find<AppTermView>());
	EXPECT_FALSE(game.shows("Build Ver"));
	game.wait(3.2);
	EXPECT_TRUE(game.shows("Build Ver"));
	EXPECT_FALSE(HostActivity::shared().bannerShown());
	game.tap(openSea);
	// 2 s in the dark title, then the change.
	game.wait(2.5);
	EXPECT_EQ(game.root().currentSceneId(), SceneId::Home);
	EXPECT_TRUE(HostActivity::shared().bannerShown());
	EXPECT_THAT(Log::problems(), testing::IsEmpty());
}

// Nobody has agreed for the version that a brought-back save belongs to; a title reached in the game asks nothing.
TEST(Start, TheTermsStandAtTheStartOnly)
{
	PlayedGame game;
	game.put("SKATA", 0);
	game.wait(4);
	EXPECT_TRUE(game.find<AppTermView>());
	EXPECT_FALSE(game.shows("Build Ver"));

	VantoGameData::saveEventInfoForCrossScene(3, "", "");
	game.scene({1});
	game.wait(0.1);
	EXPECT_FALSE(game.find<AppTermView>());
	EXPECT_TRUE(game.shows("Build Ver"));
	game.wait(3);
	game.put("SAKTUTO1", 0);
	game.tap(openSea);
	game.wait(2.5);
	EXPECT_EQ(game.root().currentSceneId(), SceneId::Home);
}

TEST(Start, TermsThatAreOnlyRead)
{
	PlayedGame game;
	game.scene({3});
	game.ask([](RootScene& root) { root.showTerms(); });
	// Set to 0 after the terms were opened, so that an agreement saved by closing them would show.
	game.put("SKATA", 0);
	game.wait(0.3);
	game.events();
	game.tap(game.centre(*game.find<AppTermView>()->child(1)));
	game.wait(0.3);
	EXPECT_FALSE(game.find<AppTermView>());
	EXPECT_EQ(agreedVersion(), 0);
	EXPECT_THAT(game.events(), testing::Not(testing::Contains(testing::StartsWith("AppTermView"))));
}
}
