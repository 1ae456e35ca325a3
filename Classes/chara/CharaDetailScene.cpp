#include "CharaDetailScene.h"

#include "CharaDetailCharaView.h"
#include "CharaDetailPhraseView.h"
#include "CharaDetailStatusInfo.h"
#include "CharaManager.h"
#include "CharaSuperModeView.h"
#include "CommonEffectCreator.h"
#include "CommonFooterBar.h"
#include "FlowParticleBgView.h"
#include "KotodamaManager.h"
#include "Lesson.h"
#include "QuestManager.h"
#include "Random.h"
#include "ScreenPlaces.h"
#include "SimpleDialogView.h"
#include "SoundProManager.h"
#include "VantoGameData.h"
#include "WorldLine.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace {
enum Z
{
	BackgroundZ = 1,
	PortraitZ = 4,
	ParticlesZ,
	LeakZ,
	FooterZ,
	WindowZ,
	StatusZ,
	SparkleZ,
	DialogZ,
	CutInZ,
};
constexpr std::array<std::string_view, 3> backgrounds = {"zul_data/Images/event/bg/bg_jinja_keidai_noon.jpg",
	"zul_data/Images/event/bg/bg_inaka_mura2.jpg", "zul_data/Images/event/bg/bg_s_living2.jpg"};

float heightOf(float y)
{
	return ScreenPlaces::convert480HeightToScreenHeight(y, false);
}

// The twins take turns, once both have joined.
int whoIsThere(int charaId)
{
	int& last = VantoGameData::sharedManager().detailPairCharaId;
	if(charaId != CharaManager::twin || !CharaManager::isJoinedChara(CharaManager::secondTwin))
		return charaId;
	return last = last == CharaManager::twin ? CharaManager::secondTwin : CharaManager::twin;
}
}

std::vector<std::string> CharaDetailScene::sheets(const std::vector<int>& arguments)
{
	const int charaId = arguments.empty() ? CharaManager::getValidDefaultCharaId(0) : arguments[0];
	return {"Images/effect_images/ce_image_sheet.plist", std::string(VantoGameData::ofWorldLine(backgrounds)),
		CharaManager::createFullCharaImagePath(CharaManager::getCharaPrefixFromId(charaId))};
}

bool CharaDetailScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	charaId_ = whoIsThere(start.arguments.empty() ? CharaManager::getValidDefaultCharaId(0) : start.arguments[0]);
	hold("Images/effect_images/ce_image_sheet.plist");
	const float height = ScreenPlaces::getScreenTop();
	put({.picture = VantoGameData::ofWorldLine(backgrounds),
		.size = {std::max(320.0f, height * 320 / 568), std::max(568.0f, height)},
		.centre = {160, height / 2},
		.colour = {180, 180, 180},
		.z = BackgroundZ});
	portrait_ = add(create<CharaDetailCharaView>({.charaId = charaId_}), PortraitZ);
	put({.view = create<FlowParticleBgView>({.posY = heightOf(140)}), .z = ParticlesZ});
	addFooter();
	phrases_ = CHARA_DETAIL_PHRASE_INFO::loadPhraseMaster(charaId_);
	window_ =
		add(create<CharaDetailPhraseView>({.charaId = charaId_, .place = {160, ScreenPlaces::getFooterOdd(20) + 180}}),
			WindowZ);
	if(charaId_ == CharaManager::haruno)
		add(create<CharaDetailStatusInfo_Haruno>(nullptr), StatusZ);
	else
		add(create<CharaDetailStatusInfo>({.charaId = charaId_}), StatusZ);
	if(CharaManager::recordOwner(charaId_) == VantoGameData::getCharaSuperModeState().charaId)
		startSuperMode();
	drawSomeMessage(0.3f);
	return true;
}

void CharaDetailScene::addFooter()
{
	const int height = static_cast<int>(ScreenPlaces::getFooterOdd(20) + 90);
	const bool canBeFed = charaId_ != CharaManager::haruno &&
						  VantoGameData::getCurrentWorldLine() != WorldLine::Kyoto &&
						  QuestManager::isStageCleared(6, 5);
	const std::string first = charaId_ == CharaManager::haruno ? "harupower" : "detail";
	const std::vector<std::string> keys =
		canBeFed ? std::vector<std::string>{first, "yoiku", "back"} : std::vector<std::string>{first, "back"};
	footer_ = put<CommonFooterBar>(
		{.view = CommonFooterBar::forButtons({.buttons = keys, .height = height, .bgType = 1}, this),
			.origin = {0, height},
			.z = FooterZ});
}

// --- What it says

void CharaDetailScene::drawSomeMessage(float delay)
{
	// Not the same again, unless there is nothing else to say.
	std::vector<const CHARA_DETAIL_PHRASE_INFO*> others;
	for(const CHARA_DETAIL_PHRASE_INFO& phrase : phrases_)
		if(phrase.no != lastPhraseNo_ || phrases_.size() == 1)
			others.push_back(&phrase);
	if(others.empty())
		return;
	const CHARA_DETAIL_PHRASE_INFO& phrase = *others[static_cast<size_t>(Random::next()) % others.size()];
	lastPhraseNo_ = phrase.no;
	window_->drawMessage(phrase, delay);
	portrait_->setFace(phrase.eyeState, phrase.mouthState);
}

// --- Touches

bool CharaDetailScene::onTouchBegan(const Touch& touch)
{
	touchBeganPos_ = ScreenPlaces::getActualPosForTouch(touch);
	return true;
}

void CharaDetailScene::onTouchMoved(const Touch& touch)
{
	if(leak_)
		leak_->onTouched(ScreenPlaces::getActualPosForTouch(touch));
}

void CharaDetailScene::onTouchEnded(const Touch& touch)
{
	constexpr float still = 20;
	if(isLeaving_)
		return;
	const Vec2 point = ScreenPlaces::getActualPosForTouch(touch);
	if(window_->isReplayTouched(point))
		return window_->onReplayVoice();
	const Vec2 way = point - touchBeganPos_;
	if(point.y >= heightOf(100) && point.y <= heightOf(320) && std::hypot(way.x, way.y) < still)
	{
		drawSomeMessage(0);
		CommonEffectCreator::createCE_Touch(this, point, {50, 50}, white, 0, SparkleZ);
	}
	if(leak_)
		leak_->onTouched(point);
}

// --- Its power leaks

void CharaDetailScene::startSuperMode()
{
	leak_ = add(create<CharaSuperModeView>(this), LeakZ);
	portrait_->drawCharaFrameEffect(1);
	SoundProManager::sharedManager().playSe("Sounds/se/util/se_ut_super_mode_start.mp3", true);
	parentScene()->execTutorialEvent(VantoGameData::getTutorialById(Lesson::SpiritLeak));
}

void CharaDetailScene::onFinishSuperMode()
{
	leak_ = nullptr;
	portrait_->removeCharaFrameEffect();
	SoundProManager::sharedManager().playSe("Sounds/se/util/se_ut_super_mode_done.mp3", true);
	KotodamaManager& cards = KotodamaManager::sharedManager();
	if(cards.spComboTimers().empty())
		return;
	cards.clearSpComboTimer();
	CommonEffectCreator::createCE_CutInMessage(
		this, "必殺連携全回復", ScreenPlaces::getDialogCenter(), 0, black, {255, 200, 255}, CutInZ);
}

// --- The ways out

void CharaDetailScene::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<CharaDetailScene> events[] = {
		{CommonFooterButtons2::pressed, &CharaDetailScene::onFooter},
		{CommonFooterButtons3::pressed, &CharaDetailScene::onFooter},
		{CharaSuperModeView::finished, &CharaDetailScene::onFinishSuperMode},
	};
	hear(*this, events, event, data);
}

void CharaDetailScene::onFooter(std::string_view key)
{
	if(key == "harupower")
		return tellNotYet("春乃への奉納は、準備中です。");
	if(key == "yoiku" && charaId_ != CharaManager::shino && !VantoGameData::getTutorialReadState(Lesson::SpiritFood))
		return tellNotYet("篠以外はまだ「霊食」を行えません。\n先に篠の所へ行って、\n霊食の説明を進めましょう。");
	const SceneId next = key == "detail" ? SceneId::CharaProfile : key == "yoiku" ? SceneId::Yoiku : SceneId::Home;
	isLeaving_ = true;
	footer_->enableButtons(false);
	parentScene()->changeSceneWithFade({.scene = next, .delay = 0.2f, .arguments = {charaId_}});
}

void CharaDetailScene::tellNotYet(std::string_view text)
{
	SimpleDialogCalc::createSimpleDialogWithText(this, this, text, 18, 150, DialogZ);
}
