/*
 * Sends the root scene what views and the platform would send, and checks what it tells the
 * current scene, when it locks the input and which question it opens. The fixture goes to the home
 * scene and empties the list of events first. tell raises an event as a view does, host plays the
 * platform's part, and answer replies to the question that follows a failed video. Banner, music
 * and tutorials are tested through the same root scene.
 */
#include "CreationManager.h"
#include "HostActivity.h"
#include "Lesson.h"
#include "PlayedGame.h"
#include "SimpleDialogYesNoView.h"
#include "Sound.h"
#include "VantoGameData.h"

#include <gmock/gmock.h>

namespace {
using testing::ElementsAre;
using testing::IsEmpty;

class RootEvents : public testing::Test
{
protected:
	RootEvents()
	{
		game.scene({2});
		game.events();
	}
	void tell(std::string_view event, const Data& data = {})
	{
		game.ask([&](RootScene& root) { root.passToDirector(event, data); });
	}
	void answer(bool again)
	{
		auto* question = game.find<SimpleDialogYesNoView>();
		ASSERT_TRUE(question);
		// The question gets time to open before it is answered, and the scene time to react
		// afterwards.
		game.wait(0.3);
		game.ask([=](RootScene&) { again ? question->onYes() : question->onNo(); });
		game.wait(0.3);
	}

	PlayedGame game;
	HostActivity& host = HostActivity::shared();
};

TEST_F(RootEvents, TheHostIsHeard)
{
	struct Case
	{
		const char* event;
		const char* value;
		const char* told;
	};
	// An empty third text means that the scene must hear nothing, as with the end of a video that
	// nobody asked for.
	constexpr Case cases[] = {{"InterAd", "Success", "onInterAdSuccess"}, {"InterAd", "Failed", "onInterAdFailed"},
		{"InterAd", "Dismissed", "onInterAdClosed"}, {"InterAd", "Clicked", "onInterAdClicked"},
		{"InterAd", "Opened", ""}, {"Banner", "Failed", ""}, {"Admob", "MovieDone", ""}, {"Admob", "MovieError", ""},
		{"Weather", "Success", ""}};
	for(const auto& [event, value, told] : cases)
	{
		host.send(event, value, 1);
		game.wait(0.2);
		EXPECT_EQ(game.told(), *told ? std::vector<std::string>{told} : std::vector<std::string>()) << event << value;
		EXPECT_FALSE(game.find<SimpleDialogYesNoView>());
	}
	// Nobody else can speak for the host.
	NativeCallBacker::onSingletonCallBack(1234, "InterAd", "Success", 0);
	EXPECT_THAT(game.told(), IsEmpty());
}

TEST_F(RootEvents, AVideoThatWasWatched)
{
	// The 7 comes back with the answer, which tells for what the video was watched.
	tell("ad_execPlayMovie", 7);
	EXPECT_TRUE(host.moviePlaying());
	EXPECT_TRUE(game.locked());
	// The video ends by itself after about two seconds: there is nothing yet at 1.9, and the
	// answer has come by 2.3.
	game.wait(1.9);
	EXPECT_THAT(game.told(), IsEmpty());
	game.wait(0.4);
	EXPECT_THAT(game.told(), ElementsAre("onAdMovieFinish 7"));
	EXPECT_FALSE(game.locked());
}

TEST_F(RootEvents, AVideoThatFails)
{
	int asked = 0;
	// Takes the place of the host's own method. "()V" is the JNI signature of a method without
	// arguments or result.
	host.define("playAdmobMovie", "()V", [&](const HostActivity::Arguments&) {
		++asked;
		host.send("Admob", "MovieError", 0);
	});
	tell("ad_execPlayMovie", 2);
	game.wait(0.2);
	EXPECT_FALSE(game.locked());
	answer(true);
	// The first request and the repeated one. It stays at 2 below, since the method is gone by
	// then, yet a question has to come again.
	EXPECT_EQ(asked, 2);

	// A host that has no videos at all answers in the same way.
	host.undefine("playAdmobMovie");
	answer(true);
	EXPECT_EQ(asked, 2);
	EXPECT_FALSE(game.locked());
	EXPECT_THAT(game.told(), IsEmpty());

	host.define("playAdmobMovie", "()V", [&](const HostActivity::Arguments&) { host.send("Admob", "MovieDone", 0); });
	answer(true);
	// The 2 of the first request has outlasted the failed attempts.
	EXPECT_THAT(game.told(), ElementsAre("onAdMovieFinish 2"));

	host.undefine("playAdmobMovie");
	tell("ad_execPlayMovie", 5);
	game.wait(0.2);
	answer(false);
	EXPECT_THAT(game.told(), ElementsAre("onAdMovieCancel"));
	EXPECT_FALSE(game.find<SimpleDialogYesNoView>());

	// Other questions of the same kind of window are none of its business.
	for(const char* event : {"onSimpleDialog_Yes", "onSimpleDialog_No"})
		tell(event, std::vector<int>{2, 0});
	EXPECT_FALSE(game.locked());
	EXPECT_THAT(game.told(), IsEmpty());
}

TEST_F(RootEvents, TheBannerComesAndGoes)
{
	struct Case
	{
		const char* event;
		bool shown;
		float offset;
	};
	// Only hideAdFooterAndTweakScreen gives up the 50 units of room; the others that hide the
	// banner keep them. The rows run in one game, so their order matters: the 50 after that row
	// shows that the next one takes the room back.
	constexpr Case cases[] = {{"tempHideAdFooter", false, 50}, {"tempShowAdFooter", true, 50},
		{"hideAdFooterAndTweakScreen", false, 0}, {"showAdFooterAndTweakScreen", true, 50}, {"hideAdFooter", false, 50},
		{"showAdFooter", true, 50}, {"removeAdFooter", false, 50}, {"drawNativeAd", false, 50}};
	for(const auto& [event, shown, offset] : cases)
	{
		tell(event);
		EXPECT_EQ(host.bannerShown(), shown) << event;
		EXPECT_EQ(VantoScreenConfig::sharedManager().bannerOffset(), offset) << event;
	}
}

// Fifty steps of a fiftieth each end just short of the whole.
TEST_F(RootEvents, MusicFadesInFiftyOneSteps)
{
	// Divided by the coefficient of the music, so that a full fade goes from 0 to 1.
	const auto level = [] { return sound::musicVolume() / SoundProManager::sharedManager().bgmCoef(); };
	RootScene& root = game.root();
	for(const bool fadeIn : {true, false})
	{
		root.execBgmFade(fadeIn);
		game.wait(0.5);
		// Half a second is 30 frames: 30 fiftieths make 0.6 on the way up and leave 0.4 on the way
		// down.
		EXPECT_NEAR(level(), fadeIn ? 0.6 : 0.4, 0.001);
		// Begun again, it goes the whole way.
		root.execBgmFade(fadeIn);
		// Going on from 0.6, the fade would need only 20 steps more. Not being there after 50
		// shows that it began anew.
		game.wait(50 * PlayedGame::frame);
		EXPECT_NE(level(), fadeIn ? 1 : 0);
		game.wait(PlayedGame::frame);
		EXPECT_EQ(level(), fadeIn ? 1 : 0);
	}
	root.execBgmFade(true);
	game.wait(0.5);
	// Stops the fade where it is: the level stays at 0.6 and goes to neither end.
	root.clearBgmFade();
	game.wait(1);
	EXPECT_NEAR(level(), 0.6, 0.001);
}

TEST_F(RootEvents, TutorialsAreShownOnce)
{
	// Has to be unread, since a tutorial that was read isn't shown again.
	game.put("SAKTUTO3", 0);
	struct Case
	{
		GAME_TUTORIAL_INFO tutorial;
		const char* told;
	};
	// What comes back depends on the kind: a tale returns its second field, the number of the
	// tale, a talk returns the tutorial's id, and a place returns neither. The picture ends
	// without an event.
	const Case cases[] = {
		{{3, "1", GAME_TUTORIAL_INFO::Tale, {}}, "onRootTutorial_MtgFinish 1"},
		{{9, "2", GAME_TUTORIAL_INFO::TaleFull, {}}, "onRootTutorial_MtgFinish 2"},
		{{11, "new_words", GAME_TUTORIAL_INFO::Talk, {}}, "onRootTutorial_TalkFinish 11"},
		{{41, "chapter_1_end", GAME_TUTORIAL_INFO::ChapterTalk, {}}, "onRootTutorial_TalkFinish 41"},
		{{22, "hounou2", GAME_TUTORIAL_INFO::Place, {}}, "onRootTutorial_PlaceMtgFinish"},
		{{40, "20", GAME_TUTORIAL_INFO::ChapterPicture, {}}, ""},
	};
	for(const auto& [tutorial, told] : cases)
	{
		const auto show = [&] { game.ask([&](RootScene& root) { root.execTutorialEvent(tutorial); }); };
		show();
		// Only a picture counts as read before it is closed.
		EXPECT_EQ(isTaught(tutorial.id), !*told);
		// A talk may end with a page and its button, which isn't raised with the home scene.
		std::vector<std::string> heard;
		// Taps until the closing event is heard, 40 times at most. The picture has none, so for it
		// three taps have to do.
		for(int taps = 0; taps < 40 && heard.empty() && (*told || taps < 3); ++taps)
		{
			game.wait(0.7);
			// Alternates between two heights, so that a button that isn't under the first one is
			// reached as well.
			game.tap({160, taps % 2 ? 200.0f : 60.0f});
			heard = game.told();
		}
		EXPECT_TRUE(isTaught(tutorial.id));
		EXPECT_EQ(heard, *told ? std::vector<std::string>{told} : std::vector<std::string>()) << tutorial.id;
		game.wait(1);
		// Counted a second after the end, when the first view is gone; a tutorial shown again
		// would add a child.
		const size_t views = game.root().children().size();
		show();
		EXPECT_EQ(game.root().children().size(), views) << tutorial.id;
	}
	// The first two tales can be held once they have been told of.
	EXPECT_EQ(CreationManager::getMtgState(1), 1);
	EXPECT_EQ(CreationManager::getMtgState(2), 1);
}
}
