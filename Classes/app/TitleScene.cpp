#include "TitleScene.h"

#include "AppTermView.h"
#include "Children.h"
#include "CommonTapButton.h"
#include "EvilSuzuView.h"
#include "GameDebugManager.h"
#include "GameViewUtil.h"
#include "Random.h"
#include "SaveRepairs.h"
#include "SceneTable.h"
#include "SoundProManager.h"
#include "StandInScene.h"
#include "VantoGameData.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <array>

namespace {
constexpr std::array titleVoices = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 20, 13, 16, 15};
constexpr int titleMusic = 14;
// The hand-over of a start; any other leads home.
constexpr int startCase = 16;
constexpr int firstTutorial = 1;

constexpr int tapTag = 1;
constexpr int noticeTag = 2;

constexpr float noticeSeconds = 3;
constexpr float logoDelay = 1.2f;
constexpr float tapDelay = 2.5f;
constexpr int boldSystemFont = 1;

float middle()
{
	return VantoUtil::convert480HeightToScreenHeight(240, false);
}

bool termsAgreed()
{
	return VantoUtil::getIntValueUserDefault("SAVED_KEY_INTERNAL_GAME_VER") ==
		   VantoUtil::getIntValueUserDefault("SKATA");
}
}

bool TitleScene::init(const Params& params)
{
	if(!BaseScene::init(params))
		return false;
	eventCase_ = valueOf(VantoGameData::getEventInfoForCrossScene(), "eventCase").number();

	SoundProManager& sound = SoundProManager::sharedManager();
	sound.preloadBGM(titleMusic);
	titleVoice_ =
		sound.createCharaVoiceFilePath(titleVoices[static_cast<size_t>(Random::next()) % titleVoices.size()], "title");

	if(!GameDebugManager::sharedManager().titleFlag && eventCase_ == startCase)
		drawTutoInfo();
	else
		drawTitle();
	repairSave();
	setUpdating(true);
	return true;
}

void TitleScene::onEnd()
{
	SoundProManager::sharedManager().unloadSound(titleVoice_);
}

void TitleScene::eventFromView(std::string_view event, const Data&)
{
	if(event == "onQuestJingileFinish")
		gotoFirstEvent();
	else if(event == AppTermView::agreed)
		GameViewUtil::execDelayCallBack(this, 0.5f, [this] { drawTutoInfo(); });
}

void TitleScene::drawTutoInfo()
{
	if(!termsAgreed())
		return showTerms();

	const float y = middle();
	Layer* notice = add(ViewHelper::createBaseLayer(), 0, noticeTag);
	notice->setOpacity(0);
	putChild(*notice, {.picture = "Images/tutorial/tuto_warning2.png", .size = {320, 450}, .centre = {{160, y}}});
	ViewHelper::setCenter(notice->add(create<EvilSuzuView>(Params{}, this)), 85, y - 38);
	ViewHelper::viewFadeWithDelay(notice, 0.3f, 0.3f, true);
	GameViewUtil::execDelayCallBack(this, noticeSeconds, [this] { drawAdInfo_Done(); });
}

void TitleScene::showTerms()
{
	AppTermView* terms = add(create<AppTermView>(AppTermView::Consent, this));
	terms->setOpacity(0);
	ViewHelper::viewFade(terms, 0.2f, true);
}

void TitleScene::drawFirstKiyaku()
{
	if(!termsAgreed())
		showTerms();
}

void TitleScene::drawAdInfo_Done()
{
	if(Node* notice = child(noticeTag))
		ViewHelper::viewFadeOutAndRemove(notice, 0.2f);
	drawTitle();
}

void TitleScene::drawTitle()
{
	const float y = middle();
	const float top = VantoUtil::getScreenTop();
	const auto fadeIn = [this](const Child& picture, float delay, float seconds) {
		ViewHelper::viewFadeWithDelay(putChild(*this, picture), delay, seconds, true);
	};
	fadeIn({.picture = "Images/common/title_stripe_bg.png", .size = {320, top}, .centre = {{160, y}}, .opacity = 0}, 0,
		0.2f);
	fadeIn(
		{.picture = "Images/common/main_title.jpg", .size = {320, 750}, .centre = {{160, y}}, .opacity = 0}, 0, 0.2f);
	for(const char* logo : {"Images/common/main_logo_s.png", "Images/common/main_logo.png"})
		fadeIn({.picture = logo, .size = {270, 80}, .centre = {{160, y}}, .opacity = 0}, logoDelay, 0.3f);

	SoundProManager& sound = SoundProManager::sharedManager();
	sound.fadeBgm(true);
	sound.playBGM(titleMusic);

	Label* version = add(ViewHelper::createTextLabel(
		"Build Ver " + std::to_string(VantoGameData::getInternalGameVersion()), boldSystemFont, {255, 128, 255}, 11));
	version->setShadow({1, -1});
	ViewHelper::setOrigin(version, 2, top - 20);
	drawUserId(top);

	const auto transfer = ViewHelper::createImageButtonAsSingle(
		"Images/info/game_hikitsugi_button.png", [this](Button&) { onHikitsugi(); }, {110, 60.5f});
	ViewHelper::setButtonCenter(add(transfer), 320 - 110 / 2, top - 60.5f / 2);

	CommonTapButton* tap = add(create<CommonTapButton>(2.0f), 0, tapTag);
	ViewHelper::setCenter(tap, 160, y - 120);
	tap->setBasicParam();
	tap->setOpacity(0);

	timeline(*this, {
						{logoDelay, [this] { SoundProManager::sharedManager().playVoice(titleVoice_, false); }},
						{tapDelay,
							[tap] {
								tap->startIdleAnim();
								ViewHelper::viewFade(tap, 0.3f, true);
							}},
						{tapDelay + 0.5f, [this] { touchAccepted_ = true; }},
					});
}

void TitleScene::drawUserId(float top)
{
	Data id;
	VantoUtil::getValueFromUserDefault("SAVED_KEY_TRANSFER_ID", VantoUtil::Text, id);
	putChild(*this,
		{.picture = "Images/common/common_white_rect_no_edge_h.png", .size = {140, 15}, .origin = {{-15, top - 40}}});
	Label* label =
		add(ViewHelper::createTextLabel("UID:" + (id.text().empty() ? "None" : id.text()), boldSystemFont, black, 12));
	ViewHelper::setOrigin(label, 2, top - 40);
}

void TitleScene::onTouchEnded(const Touch&)
{
	if(std::exchange(touchAccepted_, false))
		gotoNextScene_Ready();
}

void TitleScene::gotoNextScene_Ready()
{
	SoundProManager& sound = SoundProManager::sharedManager();
	sound.fadeBgm(false);
	sound.playCommonButtonSE();
	ViewHelper::viewFade(add(GameViewUtil::createFadeMaskLayer(black, 0)), 0.4f, true);
	leaving_ = true;
}

void TitleScene::mainLoop()
{
	if(std::exchange(leaving_, false))
		gotoNextScene();
}

void TitleScene::gotoNextScene()
{
	if(eventCase_ != startCase || VantoGameData::getTutorialReadState(firstTutorial))
		return parentScene()->changeSceneWithFade({scenes::home, 200}, true);
	GameViewUtil::execDelayCallBack(
		this, 2.2f, [this] { add(create<StandInView>("第零章", this, "onQuestJingileFinish")); });
}

void TitleScene::gotoFirstEvent()
{
	VantoGameData::saveEventInfoForCrossScene(startCase, "main_events/ep_0/ep_0_1.voevt", "");
	parentScene()->changeSceneWithFade({scenes::event, 100}, true);
}

void TitleScene::onHikitsugi()
{
	add(create<StandInView>("データ引き継ぎ", this, ""));
}
