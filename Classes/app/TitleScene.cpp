/*
 * Shows the title screen and decides where the game goes from there. On a first start init leads
 * through the terms and a notice before drawTitle; otherwise the title is drawn at once. Its
 * timeline lets touches count only in the last step. An accepted touch darkens the screen and sets
 * leaving_, and the next update calls gotoNextScene. That chooses between the prologue, a point
 * within it, Home and an event, by eventCase_, which init reads once, and by the saved progress.
 */
#include "TitleScene.h"

#include "AppTermView.h"
#include "BegunStory.h"
#include "CommonTapButton.h"
#include "EventManager.h"
#include "EvilSuzuView.h"
#include "Fades.h"
#include "GameDebugManager.h"
#include "GameRecoverView.h"
#include "GameViewUtil.h"
#include "Lesson.h"
#include "QuestManager.h"
#include "Random.h"
#include "SaveRepairs.h"
#include "SaveTransfer.h"
#include "ScreenPlaces.h"
#include "SelectQuestJingleView.h"
#include "SoundProManager.h"
#include "VantoGameData.h"
#include "ViewHelper.h"

#include <array>

namespace {
constexpr std::array titleVoices = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 20, 13, 16, 15};
constexpr int titleMusic = 14;

constexpr int tapTag = 1;
constexpr int noticeTag = 2;

constexpr float noticeSeconds = 3;
constexpr float logoDelay = 1.2f;
constexpr float tapDelay = 2.5f;
constexpr int boldSystemFont = 1;
// Small print that leaves the picture alone.
constexpr Colour printColour = {255, 236, 214};
}

bool TitleScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	eventCase_ = VantoGameData::getEventInfoForCrossScene().eventCase;

	SoundProManager& sound = SoundProManager::sharedManager();
	sound.preloadBGM(titleMusic);
	// The cast to an unsigned type comes before the remainder, so even a negative random number
	// would give an index from 0 to 15. The path is kept in a member because the voice is played
	// later, from the timeline.
	titleVoice_ =
		sound.createCharaVoiceFilePath(titleVoices[static_cast<size_t>(Random::next()) % titleVoices.size()], "title");

	hold(titleVoice_);

	// The debug switch passes over the terms as well as the notice, since drawTutoInfo is what
	// asks for both here.
	if(!GameDebugManager::sharedManager().skipFirstStartInfo && eventCase_ == FirstStart)
		drawTutoInfo();
	else
		drawTitle();
	repairSave();
	setUpdating(true);
	return true;
}

void TitleScene::eventFromView(std::string_view event, const Data& data)
{
	// Ties two child views to the step that follows them: the end of the jingle starts the first
	// event, and agreeing to the terms brings up the notice.
	static const Heard<TitleScene> events[] = {
		{SelectQuestJingleView::finished, &TitleScene::gotoFirstEvent},
		{AppTermView::agreed, &TitleScene::onAgreed},
	};
	hear(*this, events, event, data);
}

void TitleScene::onAgreed()
{
	// Goes through drawTutoInfo again instead of straight to the notice, so the saved agreement is
	// checked once more. Without it the terms would simply come back.
	after(0.5f, [this] { drawTutoInfo(); });
}

void TitleScene::drawTutoInfo()
{
	// Nothing else is scheduled while the terms are open. The way on is onAgreed, which calls this
	// method a second time.
	if(!VantoGameData::termsAreAgreed())
		return showTerms();

	const float y = ScreenPlaces::middle();
	const auto notice = ViewHelper::createBaseLayer();
	notice->put({
		{.picture = "Images/tutorial/tuto_warning2.png", .size = {320, 450}, .centre = {160, y}},
		{.view = create<EvilSuzuView>(this), .centre = {85, y - 38}},
	});
	fadeIn(put({.view = notice, .opacity = 0, .tag = noticeTag}), {.seconds = 0.3f, .delay = 0.3f});
	// The three seconds count from here and not from the end of the fade. The fade waits 0.3
	// seconds and takes another 0.3, so the notice stands in full for about 2.4 seconds.
	after(noticeSeconds, [this] { drawAdInfo_Done(); });
}

void TitleScene::showTerms()
{
	fadeIn(put({.view = create<AppTermView>({.mode = AppTermView::Consent}, this), .opacity = 0}));
}

void TitleScene::drawFirstKiyaku()
{
	if(!VantoGameData::termsAreAgreed())
		showTerms();
}

void TitleScene::drawAdInfo_Done()
{
	if(Node* notice = child(noticeTag))
		fadeAway(notice);
	drawTitle();
}

void TitleScene::drawTitle()
{
	const float y = ScreenPlaces::middle();
	const float top = ScreenPlaces::getScreenTop();
	const std::string version = "Build Ver " + std::to_string(VantoGameData::getInternalGameVersion());
	fadeIn(put({.picture = "Images/common/title_stripe_bg.png", .size = {320, top}, .centre = {160, y}, .opacity = 0}));
	fadeIn(put({.picture = "Images/common/main_title.jpg", .size = {320, 750}, .centre = {160, y}, .opacity = 0}));
	// Both logos lie on the same spot and appear together. Their delay also times the voice in the
	// timeline below, so a change to logoDelay moves both.
	for(const char* logo : {"Images/common/main_logo_s.png", "Images/common/main_logo.png"})
		fadeIn(put({.picture = logo, .size = {270, 80}, .centre = {160, y}, .opacity = 0}),
			{.seconds = 0.3f, .delay = logoDelay});

	SoundProManager& sound = SoundProManager::sharedManager();
	sound.fadeBgm(true);
	sound.playBGM(titleMusic);

	const auto versionLabel = ViewHelper::createTextLabel(version, boldSystemFont, printColour, 11);
	versionLabel->setShadow({1, -1});
	reveal({.view = versionLabel, .origin = {2, top - 20}});
	drawUserId(top);
	// Half the size taken off the edges sets the button flush into the top right corner: its
	// centre is at 265 across and 30.25 below the top.
	reveal({.picture = "Images/info/game_hikitsugi_button.png",
		.size = {110, 60.5f},
		.centre = {320 - 110 / 2, top - 60.5f / 2},
		.onPress = [this] { onHikitsugi(); }});

	auto* tap = put<CommonTapButton>(
		{.view = create<CommonTapButton>(2.0f), .centre = {160, y - 120}, .opacity = 0, .tag = tapTag});
	tap->setBasicParam();
	// The times all count from now: the voice at 1.2 seconds, the prompt at 2.5 and touches from
	// 3.0 on, when the prompt's fade of 0.3 seconds is over. The prompt is captured as a bare
	// pointer, so it has to stay in the scene until its step has run.
	timeline({
		{logoDelay, [this] { SoundProManager::sharedManager().playVoice(titleVoice_, false); }},
		{tapDelay,
			[tap] {
				tap->startIdleAnim();
				fadeIn(tap, {.seconds = 0.3f});
			}},
		{tapDelay + 0.5f, [this] { touchAccepted_ = true; }},
	});
}

void TitleScene::drawUserId(float top)
{
	const std::string id = SaveTransfer::id();
	fadeTo(put({.picture = "Images/common/common_white_rect_no_edge_h.png",
			   .size = {140, 15},
			   .origin = {-15, top - 40},
			   .colour = black,
			   .opacity = 0}),
		90);
	// An empty id is shown as "UID:None".
	Label* label =
		add(ViewHelper::createTextLabel("UID:" + (id.empty() ? "None" : id), boldSystemFont, printColour, 12));
	ViewHelper::setOrigin(label, 2, top - 40);
	label->setOpacity(0);
	fadeIn(label);
}

void TitleScene::onTouchEnded(const Touch&)
{
	// Reading the flag also clears it, so a second tap can't start the way out again, and a touch
	// before the timeline's last step does nothing.
	if(std::exchange(touchAccepted_, false))
		gotoNextScene_Ready();
}

void TitleScene::gotoNextScene_Ready()
{
	SoundProManager& sound = SoundProManager::sharedManager();
	sound.fadeBgm(false);
	sound.playCommonButtonSE();
	// The button that it hides can't be pressed any more.
	Node* darkness = add(GameViewUtil::createFadeMaskLayer(black, 0));
	darkness->listenToTouches();
	fadeIn(darkness, {.seconds = 0.4f});
	// Only a flag is set here; the change itself is left to update(), which clears it again and so
	// calls gotoNextScene once.
	leaving_ = true;
}

void TitleScene::update()
{
	if(std::exchange(leaving_, false))
		gotoNextScene();
}

void TitleScene::gotoNextScene()
{
	const EventManager& events = EventManager::sharedManager();
	// Either sign is enough: the lesson about Home has been taught, or the prologue's event ep_0_3
	// has been read.
	const bool isPrologueOver =
		isTaught(Lesson::Home) || EventManager::getEventReadFlag(events.getEventIdFromPrefix("ep_0/ep_0_3"));
	if(eventCase_ != FirstStart || isPrologueOver)
		return parentScene()->changeSceneWithFade(
			{.scene = BegunStory::tellAnew() ? SceneId::Event : SceneId::Home, .delay = 2});
	// It goes on where it was interrupted: after her name, or after the battle.
	if(const int progress = QuestManager::getQuestStageProgress(0, 1))
	{
		// Progress 0 skips this block and starts the prologue from its beginning. Cleared goes on
		// with ep_0_3, and any other value with ep_0_2.
		const bool hasName = progress == QUEST_STAGE_INFO::Cleared;
		VantoGameData::saveEventInfoForCrossScene(hasName ? EndOfPrologue : AfterStage,
			hasName ? "main_events/ep_0/ep_0_3.voevt" : "main_events/ep_0/ep_0_2.voevt", "");
		return parentScene()->changeSceneWithFade({.scene = SceneId::Event, .delay = 2});
	}
	// The scene doesn't change yet. When the jingle view reports that it has finished,
	// eventFromView calls gotoFirstEvent, which does that.
	after(2.2f, [this] { add(create<SelectQuestJingleView>({.chapterNumber = 0}, this)); });
}

void TitleScene::gotoFirstEvent()
{
	VantoGameData::saveEventInfoForCrossScene(FirstStart, "main_events/ep_0/ep_0_1.voevt", "");
	parentScene()->changeSceneWithFade({.scene = SceneId::Event, .delay = 1});
}

void TitleScene::onHikitsugi()
{
	add(create<GameRecoverView>({.mode = GameRecoverView::Receive}, this));
}
