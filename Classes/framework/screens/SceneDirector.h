#pragma once

#include "Geometry.h"
#include "VantoCallBack.h"

#include <string_view>
#include <vector>

class BaseScene;
class ModalView;
struct GAME_TUTORIAL_INFO;

// The screens, by the numbers under which saves and scripts know them.
enum class SceneId
{
	None = 0,
	Title = 1,
	// Looks different in each world line.
	Home = 2,
	Creation = 3,
	CharaDetail = 4,
	CharaProfile = 5,
	Quest = 9,
	EventBattle = 10,
	DebugQuest = 11,
	DebugQuestMap = 12,
	SelectQuest = 13,
	Event = 14,
	Info = 23,
	YourName = 25,
	PlayMovie = 26,
	Harunote = 27,
	PlayMtg = 28,
	IntervalAd = 29,
	NextVersion = 30,
	Debug = 31,
	DebugEvent = 32,
	DebugGachiBattle = 33,
	DebugAdjustBattle = 34,
	DebugEnemyViewer = 35,
	DebugChat = 36,
	DebugTalk = 37,
	DebugKtCombo = 38,
	DebugHarunote = 40,
	DebugKtCutIn = 41,
	DebugCheck = 42,
	Gacha = 44,
	Yoiku = 45,
};

// Why a scene hands a story over to the next one, which is also where the game goes when that story has ended.
enum EventCase
{
	NoEventCase = 0,
	// Read again from the info menu.
	ReplayFromInfo = 1,
	// Before a stage, in the middle of one, and after its goal.
	BeforeStage = 2,
	WithinStage = 3,
	AfterStage = 4,
	BeforeEventBattle = 5,
	// After a battle that was fought from a story: the stage goes on, or it was its end.
	StageGoesOn = 6,
	BeforeNextEventBattle = 7,
	AfterEventBattle = 8,
	DemoBattle = 9,
	StoryThenHome = 10,
	CharaStory = 11,
	FromEventBrowser = 12,
	FromDebugQuestMap = 13,
	InputName = 14,
	EndOfPrologue = 15,
	// The hand-over that every start begins with.
	FirstStart = 16,
	EndOfPart = 17,
	ChapterOpening = 18,
	// Memories of the tea party, drawn just now or chosen from the list; the rare ones are stories.
	MemoryDrawn = 19,
	MemoryFromList = 20,
	RareMemoryDrawn = 21,
	RareMemoryFromList = 22,
	FestivalStory = 23,
	DirectBattle = 29,
};

// A wish for another screen: changeSceneWithFade({.scene = SceneId::Event, .delay = 0.2f, .arguments = {3}}).
struct SceneRequest
{
	SceneId scene = SceneId::None;
	// Seconds before the fade begins.
	float delay = 0;
	std::vector<int> arguments = {};
	// The mask between the two.
	Colour mask = black;
};

// What the root scene hears from scenes, and what the current scene hears from it.
namespace rootEvents {
inline constexpr Event<Node*> addView = "addParentView";
// With a number that comes back with the end of the video.
inline constexpr Event<int> playMovie = "ad_execPlayMovie";
inline constexpr Event<> showFooter = "showAdFooter";
inline constexpr Event<> hideFooter = "hideAdFooter";
inline constexpr Event<> showFooterForAWhile = "tempShowAdFooter";
inline constexpr Event<> hideFooterForAWhile = "tempHideAdFooter";
inline constexpr Event<> removeFooter = "removeAdFooter";
inline constexpr Event<> lockUpperTab = "lockUpperTab";
// The scene moves up with the banner strip, and down again.
inline constexpr Event<> showFooterAndRaise = "showAdFooterAndTweakScreen";
inline constexpr Event<> hideFooterAndLower = "hideAdFooterAndTweakScreen";

inline constexpr Event<int> movieFinished = "onAdMovieFinish";
inline constexpr Event<> movieCancelled = "onAdMovieCancel";
// With the tutorial's id, with the tale's, and with nothing.
inline constexpr Event<int> tutorialTalkFinished = "onRootTutorial_TalkFinish";
inline constexpr Event<int> taleUnlockFinished = "onRootTutorial_MtgFinish";
inline constexpr Event<> placeTutorialFinished = "onRootTutorial_PlaceMtgFinish";
inline constexpr Event<> interstitialSucceeded = "onInterAdSuccess";
inline constexpr Event<> interstitialFailed = "onInterAdFailed";
inline constexpr Event<> interstitialClosed = "onInterAdClosed";
inline constexpr Event<> interstitialClicked = "onInterAdClicked";
}

// What scenes and views ask of whoever stands above all scenes. The root scene is it.
class SceneDirector
{
public:
	// The one that was registered last; null before the game stands.
	static SceneDirector* shared();
	static void setShared(SceneDirector* director);

	// At once.
	virtual void changeScene(const SceneRequest& request) = 0;
	// Behind a mask, with all touches blocked meanwhile.
	virtual void changeSceneWithFade(const SceneRequest& request) = 0;
	virtual BaseScene* currentScene() const = 0;

	// What a lesson has to say, unless the player knows it.
	virtual void execTutorialEvent(const GAME_TUTORIAL_INFO& tutorial) = 0;
	virtual void teach(int lesson) = 0;
	virtual void execMtgUnlockEvent(const std::vector<int>& taleIds) = 0;
	// The terms of use, only to be read.
	virtual ModalView& showTerms() = 0;
	// One of the texts in csv_data/help.
	virtual void showHelp(std::string_view name) = 0;
	// Gets a reward video ready, so that it starts at once when it is asked for.
	virtual void preloadMovie() = 0;
	// One of `rootEvents`.
	template <class... Carried>
	void tellDirector(const Event<Carried...>& event, const std::type_identity_t<Carried>&... values)
	{
		passToDirector(event.name, event.pack(values...));
	}
	// One that came from below, as it came.
	virtual void passToDirector(std::string_view event, const Data& data) = 0;

protected:
	~SceneDirector() = default;
};
