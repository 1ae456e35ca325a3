/*
 * Takes named events from overlays, scenes and the host, and passes their outcome on to the shown
 * scene as further named events. A tutorial runs in a loop: execTutorialEvent stores its id in
 * rootTutorialId_ and puts up an overlay, whose finishing event comes back to eventFromView and
 * marks that id read. A video does the same: playMovie sets moviePending_ and locks the screen,
 * the host's word arrives in eventFromNative, and drawAdMovieCallBack unlocks and then either
 * tells the scene or asks for another try.
 */
#include "Children.h"
#include "CreationManager.h"
#include "GameViewUtil.h"
#include "RootScene.h"
#include "SimpleDialogYesNoView.h"
#include "StandInScene.h"
#include "VantoGameData.h"
#include "VantoScreenConfig.h"
#include "VantoUtil.h"

#include <array>

// What reaches the root scene from its own overlays, from scenes and from the host.

namespace {
constexpr int overlayZ = 104;
constexpr int questionZ = 105;
constexpr float bannerHeight = 50;
// Marks the talks that tutorials start: tutorial 12 goes out as "rt+12", and cutting off these
// three characters gives the 12 back when the talk ends.
constexpr std::string_view rootTalk = "rt+";
// The kind of question that the yes/no dialog brings back.
constexpr int retryMovie = 1;

// Only MovieFailed and MovieDone end the wait for a video. The other two unlock the screen and
// leave moviePending_ as it was.
enum MovieResult
{
	MovieFailed = -1,
	MovieUnknown = 0,
	MovieDone = 2,
	MovieReady = 3,
};

struct Word
{
	std::string_view name;
	std::string_view event;
};

constexpr std::array interstitialEvents = {Word{"Success", "onInterAdSuccess"}, Word{"Failed", "onInterAdFailed"},
	Word{"Dismissed", "onInterAdClosed"}, Word{"Clicked", "onInterAdClicked"}};
}

void RootScene::eventFromView(std::string_view event, const Data& data)
{
	// Yes and No arrive under the same names for any such dialog, so the first entry of the list
	// tells which question was answered. The list is tested for emptiness before that entry is
	// read.
	const bool isRetryQuestion = !data.list().empty() && data.list()[0].number() == retryMovie;
	if(event == "addParentView")
	{
		if(Node* view = data.node())
			addChild(view);
	}
	else if(event == "onTalkFinish")
	{
		// The mark comes before the scene is told. A scene that starts another tutorial in reply
		// changes rootTutorialId_, and a later mark would hit the wrong one.
		markTutorialRead();
		// The number is cut from a view into talk, so talk has to be a string of its own that
		// lives until the call is done.
		if(const std::string talk = data.text(); talk.starts_with(rootTalk))
			tellScene("onRootTutorial_TalkFinish", VantoUtil::toInt(std::string_view(talk).substr(rootTalk.size())));
	}
	else if(event == "onFinishMtgUnLockView")
	{
		markTutorialRead();
		tellScene("onRootTutorial_MtgFinish", data.number());
	}
	else if(event == "onFinishSpTutorialView_Place")
	{
		markTutorialRead();
		tellScene("onRootTutorial_PlaceMtgFinish");
	}
	else if(event == "showAdFooterAndTweakScreen" || event == "hideAdFooterAndTweakScreen")
	{
		const bool show = event.starts_with("show");
		VantoScreenConfig::sharedManager().setBannerOffset(show ? bannerHeight : 0);
		AdxPlugin::hideFooter(!show);
	}
	else if(event == "showAdFooter" || event == "hideAdFooter")
	{
		// Remembers which state is wanted for good; the temp events further down switch the footer
		// without touching this.
		footerWanted_ = event == "showAdFooter";
		AdxPlugin::hideFooter(!footerWanted_);
	}
	else if(event == "ad_execPlayMovie")
	{
		// Kept through a failed try, so a retry still reports to the same requester.
		movieRequester_ = data.number();
		playMovie();
	}
	else if(event == "onSimpleDialog_Yes" && isRetryQuestion)
		playMovie();
	else if(event == "onSimpleDialog_No" && isRetryQuestion)
		tellScene("onAdMovieCancel");
	else if(event == "removeAdFooter")
	{
		footerShownOnce_ = false;
		AdxPlugin::hideFooter(true);
	}
	else if(event == "tempShowAdFooter" || event == "tempHideAdFooter")
		AdxPlugin::hideFooter(event == "tempHideAdFooter");
}

void RootScene::eventFromNative(std::string_view event, std::string_view value, int)
{
	if(event == "InterAd")
	{
		// A word that isn't in the table tells the scene nothing.
		for(const Word& word : interstitialEvents)
			if(word.name == value)
				tellScene(word.event);
	}
	else if(event == "Banner" && value == "Failed")
		footerShownOnce_ = false;
	else if(event == "Admob")
	{
		const int result = value == "MovieDone"    ? MovieDone
						   : value == "MovieReady" ? MovieReady
						   : value == "MovieError" ? MovieFailed
												   : MovieUnknown;
		// The result is copied into the callback, which runs after this method has returned.
		GameViewUtil::execDelayCallBack(this, 0.1f, [this, result] { drawAdMovieCallBack(result); });
	}
}

void RootScene::drawAdMovieCallBack(int result)
{
	// Stands before the checks, so that a result nobody waits for still frees the screen.
	VantoScreenConfig::unLockScreen();
	if(!currentScene_ || !moviePending_ || (result != MovieFailed && result != MovieDone))
		return;
	// Cleared before anyone is told: a second result for the same video then stops at the check
	// above, and a new playMovie from the scene's reply keeps its own flag.
	moviePending_ = false;
	if(result == MovieFailed)
		return askToRetryMovie();
	// The scene may ask for the next video when it hears.
	tellScene("onAdMovieFinish", std::exchange(movieRequester_, 0));
}

void RootScene::askToRetryMovie()
{
	const int middle = static_cast<int>(VantoUtil::getDialogCenter());
	SimpleDialogYesNoView* dialog =
		add(SimpleDialogYesNoView::createSimpleDialogYesNo(160, middle, "retry", "quit", this, 160, false), questionZ);
	dialog->dialogKind = retryMovie;
	const float y = static_cast<float>(middle);
	addChildren(*dialog,
		{
			{.text = "通信に失敗しました。", .fontSize = 20, .centre = {{160, y + 40}}, .colour = {255, 255, 200}},
			{.text = "端末の通信状況を確認し、\nゲームの再起動をし試行をお願いします。\n続けて失敗する際は広告切れの\n"
					 "可能性もございますがご了承下さい。",
				.fontSize = 17,
				.centre = {{160, y - 10}}},
		});
}

// Flag and lock are set before the plugin is called, so even a quick result finds moviePending_
// set and a lock to release.
void RootScene::playMovie()
{
	moviePending_ = true;
	VantoScreenConfig::lockScreen();
	AdxPlugin::playAdmobMovie();
}

void RootScene::execPlayAdMovie(int)
{
	playMovie();
}

void RootScene::tellScene(std::string_view event, const Data& data)
{
	if(currentScene_)
		tellOwner(currentScene_, this, event, data);
}

void RootScene::markTutorialRead()
{
	VantoGameData::setTutorialReadState(rootTutorialId_);
}

void RootScene::execTutorialEvent(const GAME_TUTORIAL_INFO& tutorial)
{
	// Id 0 stands for no tutorial, and one that was read isn't shown again.
	if(!tutorial.id || VantoGameData::getTutorialReadState(tutorial.id))
		return;
	rootTutorialId_ = tutorial.id;
	switch(tutorial.kind)
	{
	case GAME_TUTORIAL_INFO::Talk:
	case GAME_TUTORIAL_INFO::ChapterTalk:
		add(create<StandInView>("tutorial/tuto_" + tutorial.name, this, "onTalkFinish",
				std::string(rootTalk) + std::to_string(tutorial.id)),
			overlayZ);
		break;
	case GAME_TUTORIAL_INFO::Tale:
	case GAME_TUTORIAL_INFO::TaleFull:
		// For tales the name holds a number: "5" becomes the list {5}.
		execMtgUnlockEvent({VantoUtil::toInt(tutorial.name)});
		break;
	case GAME_TUTORIAL_INFO::Place:
		add(create<StandInView>(tutorial.name, this, "onFinishSpTutorialView_Place"), overlayZ);
		break;
	case GAME_TUTORIAL_INFO::ChapterPicture:
		add(create<StandInView>(tutorial.name, this, "onCloseTutorialImage"), overlayZ);
		// Closing the picture has no branch in eventFromView, so the mark has to be set as soon as
		// it is shown.
		markTutorialRead();
		break;
	default:
		break;
	}

	// These two tell of a tale that can be held from now on.
	if(tutorial.id == 9)
		CreationManager::sharedManager().setMtgState(2, 1);
	else if(tutorial.id == 3)
		CreationManager::sharedManager().setMtgState(1, 1);
}

void RootScene::execMtgUnlockEvent(const std::vector<int>& taleIds)
{
	// One id per line: {3, 5} becomes "3", a line break and "5".
	std::string names;
	for(const int id : taleIds)
		names += (names.empty() ? "" : "\n") + std::to_string(id);
	// Only the first id travels back with the finishing event, or 0 when the list is empty.
	add(create<StandInView>(names, this, "onFinishMtgUnLockView", taleIds.empty() ? 0 : taleIds.front()), overlayZ);
}

void RootScene::showFooterAd(bool show)
{
	AdxPlugin::hideFooter(!show);
}

void RootScene::onClickInterAd()
{
	tellScene("onInterAdClosed");
}

void RootScene::onReadyInterAd()
{
	tellScene("onInterAdReady");
}

void RootScene::onFailedInterAd()
{
	tellScene("onInterAdFailed");
}
