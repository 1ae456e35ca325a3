/*
 * Connects overlays, scenes and the host with the scene that is shown, through typed events. What
 * views send is matched in eventFromView's table to one handler each, while the host's words are
 * translated in eventFromNative. A lesson passes from execTutorialEvent to an overlay and back to
 * a handler that marks rootTutorialId_ read and then tells the scene. A video passes from
 * playMovie, which sets moviePending_ and locks the screen, to drawAdMovieCallBack, which unlocks
 * it and reports the end or offers another try.
 */
#include "AppTermView.h"
#include "CreationManager.h"
#include "Fades.h"
#include "Lesson.h"
#include "MtgUnLockView.h"
#include "RootScene.h"
#include "ScreenPlaces.h"
#include "SimpleDialogYesNoView.h"
#include "SpTutorialView_Place.h"
#include "TalkParserView.h"
#include "TalkTutorialImage.h"
#include "Thing.h"
#include "VantoGameData.h"
#include "VantoScreenConfig.h"
#include "VantoUtil.h"

#include <array>

// What reaches the root scene from its own overlays, from scenes and from the host.

namespace {
constexpr int overlayZ = 104;
constexpr int questionZ = 105;
// Tells lesson talks from others: lesson 7 is named "rt+7", and onTalkFinish cuts off the prefix
// to get 7 again.
constexpr std::string_view rootTalk = "rt+";

// Failed and Done settle a video that is waited for; Unknown and Ready do no more than unlock the
// screen in drawAdMovieCallBack.
enum MovieResult
{
	MovieFailed = -1,
	MovieUnknown = 0,
	MovieDone = 2,
	MovieReady = 3,
};

// Pairs a word of the host with an event that carries no values, so that it can be told to the
// scene without arguments.
struct Word
{
	std::string_view name;
	Event<> event = "";
};

constexpr std::array interstitialEvents = {Word{"Success", rootEvents::interstitialSucceeded},
	Word{"Failed", rootEvents::interstitialFailed}, Word{"Dismissed", rootEvents::interstitialClosed},
	Word{"Clicked", rootEvents::interstitialClicked}};

// What a lesson leaves with the player: a tale that can be told from now on, or the first tool.
void receiveFrom(const GAME_TUTORIAL_INFO& lesson)
{
	constexpr int firstTool = 100;
	if(lesson.id == Lesson::SecondTale)
		CreationManager::setMtgState(2, MTG_INFO::Opened);
	else if(lesson.id == Lesson::FirstTale)
		CreationManager::setMtgState(1, MTG_INFO::Opened);
	else if(lesson.id == Lesson::FirstTool)
		Thing{Thing::Recipe, firstTool}.give();
}
}

// The carried types are taken from the event alone; type_identity_t keeps the values out of the
// deduction, so they convert to what the event declares. Without a current scene the event is
// dropped. The body stands in this source file, so calls from elsewhere would find no definition
// to instantiate.
template <class... Carried>
void RootScene::tellScene(const Event<Carried...>& event, const std::type_identity_t<Carried>&... values)
{
	if(currentScene_)
		Owner(currentScene_).tell(this, event, values...);
}

void RootScene::eventFromView(std::string_view event, const Data& data)
{
	// Static, so the table is built once, at the first event. A new event needs a row here and a
	// handler whose parameters fit what it carries, as onTaleUnlocked takes the tale's id.
	static const Heard<RootScene> events[] = {
		{rootEvents::addView, &RootScene::addParentView},
		{TalkParserView::finished, &RootScene::onTalkFinish},
		// What can't be told counts as told: the game goes on.
		{TalkParserView::invalid, &RootScene::onTalkFinish},
		{MtgUnLockView::finished, &RootScene::onTaleUnlocked},
		{SpTutorialView_Place::finished, &RootScene::onPlaceTutorialFinish},
		{rootEvents::showFooterAndRaise, &RootScene::showFooterAndRaise},
		{rootEvents::hideFooterAndLower, &RootScene::hideFooterAndLower},
		{rootEvents::showFooter, &RootScene::showFooter},
		{rootEvents::hideFooter, &RootScene::hideFooter},
		{rootEvents::playMovie, &RootScene::onMovieWanted},
		{rootEvents::removeFooter, &RootScene::removeFooter},
		{rootEvents::showFooterForAWhile, &RootScene::showFooterForAWhile},
		{rootEvents::hideFooterForAWhile, &RootScene::hideFooterForAWhile},
	};
	hear(*this, events, event, data);
}

void RootScene::addParentView(Node* view)
{
	if(view)
		addChild(view);
}

void RootScene::onTalkFinish(std::string_view talkId)
{
	// Has to come before the scene is told: if the scene answers with another lesson,
	// rootTutorialId_ already names that one. The mark is set for a talk without the prefix, too.
	markTutorialRead();
	if(talkId.starts_with(rootTalk))
		tellScene(rootEvents::tutorialTalkFinished, VantoUtil::toInt(talkId.substr(rootTalk.size())));
}

void RootScene::onTaleUnlocked(int taleId)
{
	markTutorialRead();
	tellScene(rootEvents::taleUnlockFinished, taleId);
}

void RootScene::onPlaceTutorialFinish()
{
	markTutorialRead();
	tellScene(rootEvents::placeTutorialFinished);
}

void RootScene::showFooterAndRaise()
{
	// Moves the layout for the banner as well as showing it, but leaves footerWanted_ alone.
	VantoScreenConfig::sharedManager().setBannerOffset(VantoScreenConfig::bannerHeight);
	showFooterForAWhile();
}

void RootScene::hideFooterAndLower()
{
	VantoScreenConfig::sharedManager().setBannerOffset(0);
	hideFooterForAWhile();
}

void RootScene::showFooter()
{
	// Here and in hideFooter the wish is stored along with the switch. The ForAWhile methods
	// change only what is seen, so the stored wish outlasts them.
	footerWanted_ = true;
	showFooterForAWhile();
}

void RootScene::hideFooter()
{
	footerWanted_ = false;
	hideFooterForAWhile();
}

void RootScene::removeFooter()
{
	footerShownOnce_ = false;
	hideFooterForAWhile();
}

void RootScene::showFooterForAWhile()
{
	// The plugin asks whether to hide, so false is what shows the footer.
	AdxPlugin::hideFooter(false);
}

void RootScene::hideFooterForAWhile()
{
	AdxPlugin::hideFooter(true);
}

void RootScene::onMovieWanted(int requester)
{
	// Stays set when a video fails, because the retry calls playMovie directly and the finished
	// event must still name who asked.
	movieRequester_ = requester;
	playMovie();
}

void RootScene::eventFromNative(std::string_view event, std::string_view value, int)
{
	if(event == "InterAd")
	{
		// Words without a row are passed over.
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
		// A copy of the result goes into the callback, as this method has long returned when it
		// runs.
		after(0.1f, [this, result] { drawAdMovieCallBack(result); });
	}
}

void RootScene::drawAdMovieCallBack(int result)
{
	// Done for each result, even one that the check below turns away; otherwise the player could
	// be left with a locked screen.
	VantoScreenConfig::unLockScreen();
	if(!currentScene_ || !moviePending_ || (result != MovieFailed && result != MovieDone))
		return;
	// Reset before the scene or the dialog gets its turn. A repeated result is then ignored, and a
	// video started from the reply isn't marked as over.
	moviePending_ = false;
	if(result == MovieFailed)
		return askToRetryMovie();
	// The scene may ask for the next video when it hears.
	tellScene(rootEvents::movieFinished, std::exchange(movieRequester_, 0));
}

// Agreeing plays again for the same requester. Refusing tells the scene that the video was
// cancelled; movieRequester_ then keeps its value until the next request replaces it.
void RootScene::askToRetryMovie()
{
	add(create<SimpleDialogYesNoView>({.height = 160,
			.lines = {{"通信に失敗しました。", 55, 20, {255, 255, 200}},
				{"端末の通信状況を確認し、\nゲームの再起動をし試行をお願いします。\n続けて失敗する際は広告切れの\n"
				 "可能性もございますがご了承下さい。",
					0, 15}},
			.yesButtonName = "retry",
			.onAgreed = [this] { playMovie(); },
			.onRefused = [this] { tellScene(rootEvents::movieCancelled); }}),
		questionZ);
}

void RootScene::playMovie()
{
	// The plugin comes last, so a result can't arrive before the flag that lets it count.
	moviePending_ = true;
	VantoScreenConfig::lockScreen();
	AdxPlugin::playAdmobMovie();
}

void RootScene::preloadMovie()
{
	AdxPlugin::loadAdmobMovie();
}

ModalView& RootScene::showTerms()
{
	// Starts at opacity 0 for fadeIn to raise, and at questionZ it stands above tutorial overlays.
	// The caller gets a reference to the view and must not use it once the view is gone.
	const auto terms = create<AppTermView>({.mode = AppTermView::Reading});
	fadeIn(put({.view = terms, .opacity = 0, .z = questionZ}));
	return *terms;
}

void RootScene::showHelp(std::string_view name)
{
	// The name is a path below help: "battle" leads to "help/battle".
	const std::string text = "help/" + std::string(name);
	fadeIn(put({.view = create<AppTermView>({.mode = AppTermView::Help, .text = text}), .opacity = 0, .z = questionZ}));
}

void RootScene::markTutorialRead()
{
	VantoGameData::setTutorialReadState(rootTutorialId_);
}

void RootScene::playTutorialTalk(const GAME_TUTORIAL_INFO& tutorial)
{
	TalkParserView* talk = add(create<TalkParserView>({.talkEventId = "tutorial/tuto_" + tutorial.name + ".vocht",
														  .basePosY = ScreenPlaces::getDialogCenter() + 40},
								   this),
		overlayZ);
	// This is the id that onTalkFinish reads, prefix and number together.
	talk->talkName = std::string(rootTalk) + std::to_string(tutorial.id);
	// That one speaks over a scene that must be seen.
	if(tutorial.id != Lesson::PastHome)
		talk->addBg(black);
}

void RootScene::teach(int lesson)
{
	execTutorialEvent(VantoGameData::getTutorialById(lesson));
}

void RootScene::execTutorialEvent(const GAME_TUTORIAL_INFO& tutorial)
{
	// Stops at id 0 and at lessons already taught, so neither gives anything or replaces
	// rootTutorialId_.
	if(!tutorial.id || isTaught(tutorial.id))
		return;
	rootTutorialId_ = tutorial.id;
	// The gift is handed over before the overlay opens, and so doesn't depend on the lesson being
	// watched to its end.
	receiveFrom(tutorial);
	switch(tutorial.kind)
	{
	case GAME_TUTORIAL_INFO::Talk:
	case GAME_TUTORIAL_INFO::ChapterTalk:
		playTutorialTalk(tutorial);
		break;
	case GAME_TUTORIAL_INFO::Tale:
		execMtgUnlockEvent({VantoUtil::toInt(tutorial.name)});
		break;
	case GAME_TUTORIAL_INFO::TaleFull:
		// The same view as for Tale, but started in full; execMtgUnlockEvent starts it as talk
		// only.
		addUnlockedTales({VantoUtil::toInt(tutorial.name)})->onStartWithDelay(0.2f);
		break;
	case GAME_TUTORIAL_INFO::Place:
		add(create<SpTutorialView_Place>({.place = tutorial.name}, this), overlayZ)->onStartWithDelay(0.5f);
		break;
	case GAME_TUTORIAL_INFO::ChapterPicture:
		add(create<TalkTutorialImage>({.pageId = VantoUtil::toInt(tutorial.name), .isRemoveByParent = false}, this),
			overlayZ);
		// The events table has no row for this picture's end, so it counts as read once it is put
		// up.
		markTutorialRead();
		break;
	default:
		break;
	}
}

// The view is returned without being started: each caller chooses the start and its delay.
MtgUnLockView* RootScene::addUnlockedTales(const std::vector<int>& taleIds)
{
	MtgUnLockView* view = add(create<MtgUnLockView>({.mtgIds = taleIds}, this), overlayZ);
	view->addTalkBg(black, 128);
	return view;
}

void RootScene::execMtgUnlockEvent(const std::vector<int>& taleIds)
{
	addUnlockedTales(taleIds)->onStartWithDelay_AsOnlyTalk(0.5f);
}
