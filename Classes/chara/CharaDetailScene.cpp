/*
 * Runs a visit to one companion. init builds the portrait, the speech window, the footer and the
 * status, and from then on touches and events drive them. A tap picks a phrase, which say hands to
 * the window and the portrait alike. While power leaks, touches reach leak_ too, until
 * onFinishSuperMode lets go of it. Feeding haruno is a chain from a question over execHarunoFeed
 * and a tale to onHarunoFeed_Finish, with input shut at its start and opened again at its end. The
 * ways out go through leaveFor.
 */
#include "CharaDetailScene.h"

#include "CharaDetailCharaView.h"
#include "CharaDetailPhraseView.h"
#include "CharaDetailStatusInfo.h"
#include "CharaManager.h"
#include "CharaSuperModeView.h"
#include "CommonEffectCreator.h"
#include "CommonFooterBar.h"
#include "CompanionStory.h"
#include "FlowParticleBgView.h"
#include "FullCharaView.h"
#include "HarunoPower.h"
#include "KotodamaManager.h"
#include "Lesson.h"
#include "MtgUnLockView.h"
#include "QuestManager.h"
#include "Random.h"
#include "ScreenPlaces.h"
#include "SimpleDialogView.h"
#include "SimpleDialogYesNoView.h"
#include "SoundProManager.h"
#include "VantoGameData.h"
#include "VantoUtil.h"
#include "WorldLine.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace {
// What has the higher number lies in front. Those without one count on from PortraitZ, so
// ParticlesZ is 5 and TaleZ 14; an entry put in between moves all that follow.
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
	QuestionZ,
	TaleZ,
};
constexpr int closedMouth = 5;
constexpr std::array<std::string_view, 3> backgrounds = {"zul_data/Images/event/bg/bg_jinja_keidai_noon.jpg",
	"zul_data/Images/event/bg/bg_inaka_mura2.jpg", "zul_data/Images/event/bg/bg_s_living2.jpg"};

// The twins take turns, once both have joined.
int whoIsThere(int charaId)
{
	// Each call that gets past the check below uses up a turn, so it must be made once per visit.
	// After twin comes secondTwin; after secondTwin, or anything else, comes twin.
	int& last = VantoGameData::sharedManager().detailPairCharaId;
	if(charaId != CharaManager::twin || !CharaManager::isJoinedChara(CharaManager::secondTwin))
		return charaId;
	return last = last == CharaManager::twin ? CharaManager::secondTwin : CharaManager::twin;
}
}

std::vector<std::string> CharaDetailScene::sheets(const std::vector<int>& arguments)
{
	// Takes the id as it is given; whoIsThere would use up a turn here.
	const int charaId = arguments.empty() ? CharaManager::getValidDefaultCharaId(0) : arguments[0];
	return {"Images/effect_images/ce_image_sheet.plist", std::string(VantoGameData::ofWorldLine(backgrounds)),
		CharaManager::createFullCharaImagePath(CharaManager::getCharaPrefixFromId(charaId))};
}

void CharaDetailScene::comeBackTo(int charaId)
{
	// With secondTwin noted as the last one, the next whoIsThere(twin) gives twin again.
	// secondTwin needs no such help, as whoIsThere returns any other id unchanged.
	if(charaId == CharaManager::twin)
		VantoGameData::sharedManager().detailPairCharaId = CharaManager::secondTwin;
}

bool CharaDetailScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	// Settled before all else, because the portrait, phrases, footer and status depend on who it
	// is.
	charaId_ = whoIsThere(start.arguments.empty() ? CharaManager::getValidDefaultCharaId(0) : start.arguments[0]);
	hold("Images/effect_images/ce_image_sheet.plist");
	background_ = put({.picture = VantoGameData::ofWorldLine(backgrounds),
		.size = ScreenPlaces::conver320_568(),
		.centre = {160, ScreenPlaces::middle()},
		.colour = {180, 180, 180},
		.z = BackgroundZ});
	portrait_ = add(create<CharaDetailCharaView>({.charaId = charaId_}), PortraitZ);
	put({.view = create<FlowParticleBgView>({.posY = ScreenPlaces::heightOf(140)}), .z = ParticlesZ});
	addFooter();
	phrases_ = CHARA_DETAIL_PHRASE_INFO::loadPhraseMaster(charaId_);
	window_ = add(create<CharaDetailPhraseView>({.charaId = charaId_}), WindowZ);
	if(charaId_ == CharaManager::haruno)
		harunosStatus_ = add(create<CharaDetailStatusInfo_Haruno>(nullptr), StatusZ);
	else
		add(create<CharaDetailStatusInfo>({.charaId = charaId_}), StatusZ);
	if(CharaManager::recordOwner(charaId_) == VantoGameData::getCharaSuperModeState().charaId)
		startSuperMode();
	// Needs phrases_, window_ and portrait_, so it comes after all three.
	drawSomeMessage(0.3f);
	if(charaId_ == CharaManager::haruno)
		parentScene()->teach(Lesson::HarunosPower);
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
	if(!checkUnReadKizunaStory())
		return;
	footer_->addGlow(1, {255, 128, 255});
	footer_->put({.text = "※未閲覧の絆語アリ", .fontSize = 13, .origin = {90, height - 75}, .colour = {255, 230, 255}});
}

bool CharaDetailScene::checkUnReadKizunaStory() const
{
	std::vector<CompanionStory> stories = CompanionStory::all(charaId_, false);
	for(const CompanionStory& story : CompanionStory::all(charaId_, true))
		stories.push_back(story);
	// A story that isn't open yet doesn't count as unread.
	return std::any_of(
		stories.begin(), stories.end(), [](const CompanionStory& story) { return story.isOpen() && !story.isRead(); });
}

// --- What it says

void CharaDetailScene::drawSomeMessage(float delay)
{
	// Not the same again, unless there is nothing else to say.
	std::vector<const CHARA_DETAIL_PHRASE_INFO*> others;
	// Numbers start at 1 and lastPhraseNo_ at -1, so the first choice is among all. With 3, 7 and
	// 9 to choose from and 7 said last, 3 and 9 are left; a single phrase is repeated. Without any
	// phrases the window stays unseen.
	for(const CHARA_DETAIL_PHRASE_INFO& phrase : phrases_)
		if(phrase.no != lastPhraseNo_ || phrases_.size() == 1)
			others.push_back(&phrase);
	if(others.empty())
		return;
	const CHARA_DETAIL_PHRASE_INFO& phrase = *others[static_cast<size_t>(Random::next()) % others.size()];
	lastPhraseNo_ = phrase.no;
	say(phrase, delay);
}

void CharaDetailScene::say(const CHARA_DETAIL_PHRASE_INFO& phrase, float delay)
{
	// Only the window waits for the delay; the face changes at once.
	window_->drawMessage(phrase, delay);
	portrait_->setCharaEye(phrase.eyeState);
	portrait_->setCharaMouth(phrase.mouthState);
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
	if(!isTouchEnabled_)
		return;
	const Vec2 point = ScreenPlaces::getActualPosForTouch(touch);
	// Comes first, so that a touch on the mark repeats the voice and doesn't bring a new phrase as
	// well.
	if(window_->isReplayTouched(point))
		return window_->onReplayVoice();
	const Vec2 way = point - touchBeganPos_;
	// A tap is told from a swipe by the distance between start and end: 12 across and 12 up make
	// about 17 and count, 15 and 15 make about 21 and don't.
	if(point.y >= ScreenPlaces::heightOf(100) && point.y <= ScreenPlaces::heightOf(320) &&
		std::hypot(way.x, way.y) < still)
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
	parentScene()->teach(Lesson::SpiritLeak);
}

void CharaDetailScene::onFinishSuperMode()
{
	// Let go first, so that later touches no longer go to it.
	leak_ = nullptr;
	portrait_->removeCharaFrameEffect();
	SoundProManager::sharedManager().playSe("Sounds/se/util/se_ut_super_mode_done.mp3", true);
	KotodamaManager& cards = KotodamaManager::sharedManager();
	// One that is ready again stays among them, with 0.
	const auto& rests = cards.spComboTimers();
	// With rests of 0 and 0 there is nothing to restore and no message; with 0 and 3 all are
	// cleared and the message appears.
	if(std::none_of(rests.begin(), rests.end(), [](const auto& rest) { return rest.second != 0; }))
		return;
	cards.clearSpComboTimer();
	CommonEffectCreator::createCE_CutInMessage(
		this, "必殺連携全回復", ScreenPlaces::getDialogCenter(), 0, black, {255, 200, 255}, CutInZ);
}

// --- 春乃's power

void CharaDetailScene::drawHarunoFeedView()
{
	const HarunoPower power = HarunoPower::current();
	const std::string price = VantoUtil::createCommaSepartedNumberString(power.cost.money);
	const std::string held =
		"\n(現在手持ち" + VantoUtil::createCommaSepartedNumberString(VantoGameData::getGameMoney()) + ")";
	// Asked before the price, so that whoever is at the limit hears of that and not of missing
	// power.
	if(power.isFull())
		return tellWhyNot(power.level == HarunoPower::highest
							  ? "既に最大レベルです。\n現時点ではこれ以上は上がりません。"
							  : "春乃のレベルは現在の最大Lvです。\nクエストをクリアする事で\n最大Lvが上昇します。",
			140);
	if(!power.cost.missing().isNothing())
		return tellWhyNot("霊力が足りません。\n次のレベルの為には霊力が\n" + price + "必要です。" + held, 140);
	const std::string offer = "霊力を" + price + "消費して、\n春乃のレベルを上げる事ができます。" + held;
	add(create<SimpleDialogYesNoView>({.height = 180,
			.headline = {"春乃に霊力を贈りますか？", 40},
			.lines = {{offer, -20}},
			.onAgreed = [this] { execHarunoFeed(); }}),
		QuestionZ);
}

// Reached only through the "harupower" button, which the footer has for haruno alone, so
// harunosStatus_ isn't null here.
void CharaDetailScene::execHarunoFeed()
{
	// Read anew, as the question may have stood for a while. If raise fails, the scene is left as
	// it was.
	const HarunoPower power = HarunoPower::current();
	if(!power.raise())
		return;
	// Input stays shut and the music silent until MtgUnLockView::finished brings on
	// onHarunoFeed_Finish. A step added here that has to be taken back belongs there.
	isTouchEnabled_ = false;
	footer_->enableButtons(false);
	fadeOut(harunosStatus_, {.seconds = 0.3f});
	portrait_->drawCharaFrameEffect(1);
	background_->run(action::tintTo(0.5f, {128, 128, 128}));
	SoundProManager::sharedManager().playSe("Sounds/se/util/se_ut_suzu_light.mp3", true);
	SoundProManager::sharedManager().stopBGM();
	// Without a voiceName the window shows the words in silence. lastPhraseNo_ isn't touched, so
	// the murmurs don't affect the next choice.
	const auto murmur = [this](std::string_view words) {
		say({.text = std::string(words), .eyeState = CharaPortrait::ClosedEye, .mouthState = closedMouth});
	};
	murmur("むっ…これは…");
	// murmur is copied into the step, since the local one is gone by the time it runs. The tale's
	// number is likewise fetched now and not when the tale is shown.
	timeline({
		{1.2f, [murmur] { murmur("力が湧いてくる……"); }},
		{2.4f, [this, tale = power.nextTale()] { drawTale(tale); }},
	});
}

void CharaDetailScene::drawTale(int taleId)
{
	MtgUnLockView* tale = add(create<MtgUnLockView>({.mtgIds = {taleId}}, this), TaleZ);
	tale->addTalkBg(black, 128);
	tale->onStartWithDelay(0.5f);
}

void CharaDetailScene::onHarunoFeed_Finish()
{
	constexpr std::array thanks = {
		"力が出てくるね♪", "いやぁ助かるね♪", "ふふ、ありがとね♪", "いやぁどうもどうも♪", "いい霊力してるねぇ♪"};
	SoundProManager::sharedManager().playBGM(SoundProManager::homeMusic);
	// Redrawn while still faded out, so that it comes back with the new values.
	harunosStatus_->reDrawInfo();
	fadeIn(harunosStatus_, {.seconds = 0.3f});
	portrait_->removeCharaFrameEffect();
	background_->run(action::tintTo(0.5f, white));
	say({.text = thanks[static_cast<size_t>(Random::next()) % thanks.size()],
		.eyeState = CharaPortrait::SmilingEye,
		.mouthState = CharaPortrait::SmilingMouth});
	footer_->enableButtons(true);
	isTouchEnabled_ = true;
	parentScene()->teach(Lesson::HarunoHasGrown);
}

// --- The ways out

void CharaDetailScene::eventFromView(std::string_view event, const Data& data)
{
	// The footer has two buttons or three, and a press on either kind leads to onFooter.
	static const Heard<CharaDetailScene> events[] = {
		{CommonFooterButtons2::pressed, &CharaDetailScene::onFooter},
		{CommonFooterButtons3::pressed, &CharaDetailScene::onFooter},
		{CharaSuperModeView::finished, &CharaDetailScene::onFinishSuperMode},
		{MtgUnLockView::finished, &CharaDetailScene::onHarunoFeed_Finish},
	};
	hear(*this, events, event, data);
}

void CharaDetailScene::onFooter(std::string_view key)
{
	// Any key but the three named here leads home, "back" among them.
	if(key == "harupower")
		drawHarunoFeedView();
	else if(key == "detail")
		drawCharaAbilityDetail();
	else if(key == "yoiku")
		drawCharaFoodMode();
	else
		leaveFor(SceneId::Home);
}

void CharaDetailScene::drawCharaAbilityDetail()
{
	leaveFor(SceneId::CharaProfile);
}

void CharaDetailScene::drawCharaFoodMode()
{
	// shino may always go; the others only once the lesson on food has been taught.
	if(charaId_ != CharaManager::shino && !isTaught(Lesson::SpiritFood))
		return tellWhyNot("篠以外はまだ「霊食」を行えません。\n先に篠の所へ行って、\n霊食の説明を進めましょう。");
	leaveFor(SceneId::Yoiku);
}

void CharaDetailScene::leaveFor(SceneId scene)
{
	// Shut at once, so that another tap can't ask for a second change while the first waits for
	// its delay. The next scene is told who is really here, which for the twins may not be the one
	// that was asked for.
	isTouchEnabled_ = false;
	footer_->enableButtons(false);
	parentScene()->changeSceneWithFade({.scene = scene, .delay = 0.2f, .arguments = {charaId_}});
}

void CharaDetailScene::tellWhyNot(std::string_view text, int height)
{
	SimpleDialogCalc::createSimpleDialogWithText(this, this, text, 18, height, DialogZ);
}
