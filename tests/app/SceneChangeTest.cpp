/*
 * Follows the root scene through changes of scene: how many frames each part takes, what becomes
 * of two requests at once, when the old scene ends, what stays loaded and what a refused request
 * leaves behind. watchChange measures a faded change by stepping the game one frame at a time and
 * noting when each moment is first seen. The remaining tests ask for a change and look at the
 * scene, the lock, the log or the banner afterwards.
 */
#include "EventScene.h"
#include "GameEnvironmentVariables.h"
#include "HomeScene_Heian.h"
#include "HomeScene_Kyoto.h"
#include "HomeScene_Shino.h"
#include "HostActivity.h"
#include "Lesson.h"
#include "Log.h"
#include "LoopbackServer.h"
#include "PlayedGame.h"
#include "TextEventView.h"
#include "Texture.h"
#include "VantoGameData.h"

#include <gmock/gmock.h>

namespace {
// When a player sees and feels what, in steps of a sixtieth of a second after the request.
struct Moments
{
	// Steps are counted from 1, so 0 means that the moment hasn't been seen.
	int covered = 0;
	int swapped = 0;
	int uncovered = 0;
	int touchable = 0;

	bool operator==(const Moments&) const = default;
};

// GoogleTest finds this function through the type's namespace and uses it to print the numbers
// when a comparison fails.
void PrintTo(const Moments& moments, std::ostream* out)
{
	*out << moments.covered << ' ' << moments.swapped << ' ' << moments.uncovered << ' ' << moments.touchable;
}

Moments watchChange(PlayedGame& game, const SceneRequest& request)
{
	constexpr int maskTag = 106;
	RootScene& root = game.root();
	game.ask([&](RootScene& director) { director.changeSceneWithFade(request); });
	// Locked from the request on, even while a delay is still running.
	EXPECT_TRUE(game.locked());
	Moments moments;
	// Ends with the first step in which touches are let through. After 599 steps it gives up, and
	// touchable stays 0.
	for(int step = 1; step < 600 && !moments.touchable; ++step)
	{
		game.wait(PlayedGame::frame);
		const Node* mask = root.child(maskTag);
		if(!moments.covered && mask && mask->opacity() == 255)
		{
			EXPECT_EQ(mask->colour(), request.mask);
			moments.covered = step;
		}
		if(!moments.swapped && root.currentSceneId() == request.scene)
			moments.swapped = step;
		// Asked only after the swap, because the mask is missing or clear before the fade, too.
		// Afterwards a removed mask counts as much as a transparent one.
		if(moments.swapped && !moments.uncovered && (!mask || mask->opacity() == 0))
			moments.uncovered = step;
		if(!game.locked())
			moments.touchable = step;
	}
	return moments;
}

TEST(SceneChange, TakesItsExactTimes)
{
	PlayedGame game;
	game.scene({2});
	// The delay of 0.2 seconds is 12 frames, and each moment comes exactly 12 steps later than in
	// the change below. Without it, covering takes 12 steps, the swap 3 more and uncovering
	// another 12; touches are let through in that last step.
	EXPECT_EQ(watchChange(game, {.scene = SceneId::CharaDetail, .delay = 0.2f}), (Moments{24, 27, 39, 39}));
	EXPECT_EQ(watchChange(game, {.scene = SceneId::Creation, .mask = white}), (Moments{12, 15, 27, 27}));
}

// Another that is asked for meanwhile is neither refused nor queued.
TEST(SceneChange, TwoAtOnceBothRun)
{
	PlayedGame game;
	game.scene({2});
	game.ask([](RootScene& root) {
		root.changeSceneWithFade({.scene = SceneId::Creation});
		root.changeSceneWithFade({.scene = SceneId::CharaDetail, .delay = 0.5f});
	});
	// The first change swaps after 15 frames, or 0.25 seconds, so it is done by now. The second
	// adds its delay of 0.5 and swaps at 0.75, just before the look at 0.8.
	game.wait(0.3);
	EXPECT_EQ(game.root().currentSceneId(), SceneId::Creation);
	game.wait(0.5);
	EXPECT_EQ(game.root().currentSceneId(), SceneId::CharaDetail);
	game.wait(1);
	EXPECT_FALSE(game.locked());
}

// Notes at its end whether another scene stands already.
class LastWitness : public Node
{
public:
	bool init(std::string& seen)
	{
		// Only the address is kept, so the string has to outlive the node and the scene that owns
		// it.
		seen_ = &seen;
		return true;
	}

protected:
	// Appends instead of assigning: a second end would give "alonealone" and fail the comparison.
	void onEnd() override { *seen_ += SceneDirector::shared()->currentScene() ? "there is another" : "alone"; }

private:
	std::string* seen_ = nullptr;
};

TEST(SceneChange, TheOldSceneIsGoneBeforeTheNewOneIsBuilt)
{
	PlayedGame game;
	game.scene({3});
	std::string seen;
	game.root().currentScene()->add(create<LastWitness>(seen));
	game.scene({4});
	EXPECT_EQ(seen, "alone");
}

// A story loads its pictures ahead of time, and shows most of them much later.
TEST(SceneChange, KeepsWhatTheNewSceneHasLoaded)
{
	PlayedGame game;
	game.start();
	VantoGameData::saveEventInfoForCrossScene(StoryThenHome, "15", "");
	game.scene({14});
	int backgrounds = 0;
	for(const std::string& file : EventScene::sheets({}))
		if(file.ends_with(".jpg"))
		{
			EXPECT_TRUE(TextureCache::shared().holds(file)) << file;
			++backgrounds;
		}
	// Makes sure that the loop has looked at something, and at more than a single first
	// background.
	EXPECT_GT(backgrounds, 1);
}

// The next one comes a moment later.
TEST(SceneChange, AStoryStandsUntilTheNextBegins)
{
	PlayedGame game;
	game.start();
	VantoGameData::saveEventInfoForCrossScene(StoryThenHome, "main_events/ep_10/ep_10_bow.voevt", "");
	game.scene({14});
	game.wait(1);
	// Remembered before the story is cancelled, since it is what tells this story from the one
	// that follows.
	const std::string next = game.find<TextEventView>()->story().nextEvent;
	game.find<TextEventView>()->eventFromView(TextEventView::cancelEvent, {});
	for(int frames = 0; frames < 12; ++frames)
	{
		game.wait(PlayedGame::frame);
		// Looked up anew in each frame, as another view takes the place of the first one; not a
		// single frame may be without any.
		ASSERT_TRUE(game.find<TextEventView>()) << frames;
	}
	EXPECT_NE(game.find<TextEventView>()->story().nextEvent, next);
}

TEST(SceneChange, WhatIsUnknownIsRefused)
{
	PlayedGame game;
	game.scene({3});
	Log::clear();
	size_t problems = 0;
	const auto refuses = [&](int id) {
		const SceneRequest request = {.scene = static_cast<SceneId>(id)};
		game.ask([&](RootScene& root) {
			root.changeScene(request);
			root.changeSceneWithFade(request);
		});
		// Both ways of asking log one problem each. The log isn't cleared between the ids, so the
		// expected number keeps growing.
		problems += 2;
		EXPECT_THAT(Log::problems(), testing::SizeIs(problems));
		EXPECT_FALSE(game.locked());
		EXPECT_EQ(game.root().currentSceneId(), SceneId::Creation);
	};
	for(const int id : {0, -1, 6, 999})
		refuses(id);
	// There is no home in a fourth world line.
	VantoGameData::setCurrentWorldLine(3);
	refuses(2);
	Log::clear();
}

TEST(SceneChange, HomeStandsOnTheBanner)
{
	PlayedGame game;
	const VantoScreenConfig& screen = VantoScreenConfig::sharedManager();
	const auto height = [&] {
		// Where the scene's origin lies above the visible edge, divided by the scale, so that the
		// 50 below is in the same units as the banner's offset.
		return (game.root().currentScene()->toStage().apply({0, 0}).y - screen.visibleOrigin().y) / screen.scale();
	};
	for(int worldLine = 0; worldLine < 3; ++worldLine)
	{
		game.start();
		VantoGameData::setCurrentWorldLine(worldLine);
		// A lesson takes the banner's place.
		VantoGameData::setTutorialReadState(Lesson::PastAge);
		VantoGameData::setTutorialReadState(Lesson::LastAge);
		game.scene({2});
		EXPECT_EQ(game.find<HomeScene_Kyoto>() != nullptr, worldLine == 0);
		EXPECT_EQ(game.find<HomeScene_Heian>() != nullptr, worldLine == 1);
		EXPECT_EQ(game.find<HomeScene_Shino>() != nullptr, worldLine == 2);
		EXPECT_FLOAT_EQ(height(), 50);
		EXPECT_EQ(screen.bannerOffset(), 50);
		EXPECT_TRUE(HostActivity::shared().bannerShown());
		// This scene has no banner, so the room has to be given back as well as the banner hidden.
		game.scene({4});
		EXPECT_FLOAT_EQ(height(), 0);
		EXPECT_EQ(screen.bannerOffset(), 0);
		EXPECT_FALSE(HostActivity::shared().bannerShown());
	}
}

TEST(SceneChange, NothingRunsInTheBackground)
{
	PlayedGame game;
	game.scene({2});
	game.ask([](RootScene& root) { root.changeSceneWithFade({.scene = SceneId::CharaDetail, .delay = 0.2f}); });
	// Just the delay has passed, 12 of the 27 frames before the swap. A minute in the background
	// must not count; the 0.3 seconds after it are 18 frames, enough for the 15 that are left.
	game.wait(0.2);
	game.background();
	game.wait(60);
	EXPECT_EQ(game.root().currentSceneId(), SceneId::Home);
	game.foreground();
	game.wait(0.3);
	EXPECT_EQ(game.root().currentSceneId(), SceneId::CharaDetail);
}

// A developer changes them on the server and goes to the next scene.
TEST(SceneChange, ReadsTheTrialValuesAnew)
{
	PlayedGame game;
	game.scene({3});
	// One answer for each visit, with different values: a value kept from the first visit would
	// show in the second.
	const LoopbackServer server({httpAnswer("200 OK", "speed=3"), httpAnswer("200 OK", "speed=4")});
	GameEnvironmentVariables& environment = GameEnvironmentVariables::sharedManager();
	environment.dataRoot = server.address("/");
	environment.dataSource = DataSource::Web;
	for(const int speed : {3, 4})
	{
		// A scene without tables of its own, which would be asked for, too.
		game.scene({static_cast<int>(SceneId::DebugCheck)});
		EXPECT_EQ(environment.getTempVal_Int("speed"), speed);
	}
	EXPECT_THAT(server.asked(), testing::HasSubstr("GET /blance_debug/temp_vals.txt"));
	// The environment is shared and outlives the server, so it has to stop asking there.
	environment.dataSource = DataSource::Package;
	game.scene({3});
	EXPECT_EQ(environment.getTempVal_Int("speed"), 0);
}
}
