/*
 * Builds the home screen and runs it: purse, companions, floor prizes, function buttons and the
 * timer that refills offerings. init() works out open_ first, because buttons, prizes and timers
 * depend on it, and switches updates on last, when the views that update() uses exist. After that
 * control comes in by the frame, by the finger, and by events that eventFromView() hands to their
 * methods. isBusy_ holds off the finger while the card list or the spell runs, and hasLesson_ lets
 * one announcement in a visit keep others back.
 */
#include "HomeScene_Base.h"

#include "Addresses.h"
#include "CharaManager.h"
#include "Clock.h"
#include "CommonEffectCreator.h"
#include "CommonMoneyWindow.h"
#include "Cost.h"
#include "CreationManager.h"
#include "FlowParticleBgView.h"
#include "GameDebugManager.h"
#include "HomeCharaLayer.h"
#include "HomeClock.h"
#include "HomeFacilityManager.h"
#include "HomeHnHealTimer.h"
#include "HomeHnKtLaunchEffect.h"
#include "HomeHonouView.h"
#include "HomeHouchiFastButton.h"
#include "HomeLogLayer.h"
#include "HomePrizeLayer.h"
#include "HomeSdChara_LvUpAnim.h"
#include "HostActivity.h"
#include "ItemManager.h"
#include "KtListView.h"
#include "Lesson.h"
#include "MowaMowaEftButton.h"
#include "QuestManager.h"
#include "Random.h"
#include "ScreenPlaces.h"
#include "ShopWindow.h"
#include "SimpleDialogView.h"
#include "SimpleDialogYesNoView.h"
#include "SoundProManager.h"
#include "TalkTutorialImage.h"
#include "VantoDBUtil.h"
#include "VantoScreenConfig.h"
#include "ViewHelper.h"
#include "WorldLine.h"

namespace {
using Function = HomeFuncButtons::Function;

constexpr Colour pale = {255, 255, 200};
constexpr std::string_view errorSound = "Sounds/se/buttons/se_btn_error.mp3";
const Saved<int> savedOfferings("SAVED_KEY_HOME_FEED_COUNT");

unsigned unixNow()
{
	return static_cast<unsigned>(Clock::unixTime());
}
}

// --- How it begins

std::vector<std::string> HomeScene_Base::sheets(const std::vector<int>&)
{
	constexpr std::array<std::string_view, 3> backgrounds = {"Images/home/home_bg_image_present.plist",
		"Images/home/home_bg_image_past.plist", "Images/home/home_bg_image_shome.plist"};
	// Of the later ages' shops.
	constexpr std::array<std::string_view, 3> facilities = {
		"", "Images/home/home_facility_icons.plist", "Images/home/home_facility_icons_v3.plist"};
	// Tools and materials are offered, bought and found here.
	std::vector<std::string> sheets = ItemManager::pictureSheets();
	// ofWorldLine() picks one name from each array. The empty first entry of facilities means that
	// this age has no sheet for them, so it is left out.
	for(const std::string_view sheet : {std::string_view("Images/home/home_common_image.plist"),
			std::string_view("Images/effect_images/ce_image_sheet.plist"), CharaManager::miniSheet,
			VantoGameData::ofWorldLine(backgrounds), VantoGameData::ofWorldLine(facilities)})
		if(!sheet.empty())
			sheets.emplace_back(sheet);
	return sheets;
}

bool HomeScene_Base::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	// A stage may have opened more to build.
	HomeFacilityManager::sharedManager().loadHomeFacilityMasterData();
	open_ = whatIsOpen();
	hold(sheets());
	if(GameDebugManager::sharedManager().richMode)
		VantoGameData::setGameMoney(999999999);
	// The way costs power, and nothing brings any before the first offering, which in a later age needs a building.
	constexpr int enoughForTheWay = 300;
	// With offerings closed and 120 in the purse, helpOut() is asked for the 300 of the way; with
	// 300 or more, help stays 0. The amount is kept until the end of init(), as purse and log
	// don't exist yet.
	const int needed = open_.offerings ? HomeFacilityManager::sharedManager().firstPrice() : enoughForTheWay;
	const int help = VantoGameData::getGameMoney() < needed ? VantoGameData::helpOut(needed) : 0;
	drawBackground();
	characters_ = add(create<HomeCharaLayer>(this), CharactersZ);
	selectedCharaId_ = CharaManager::getValidDefaultCharaId(0);
	prizes_ = add(HomePrizeLayer::ofCurrentAge(this), PrizesZ);
	prizes_->setVisible(open_.shop);
	put({.view = create<FlowParticleBgView>({.posY = 80}), .z = ParticlesZ});
	addButtons();

	hnMax_ = VantoGameData::getHounouMax(-1);
	// A saved count is brought into 0 to hnMax_: 9 becomes 5 when the most is 5. Without a saved
	// one the player begins with hnMax_. The inner std::max keeps the upper bound from falling
	// below the lower, which std::clamp requires.
	hnCount_ = savedOfferings.exists() ? std::clamp(savedOfferings.get(), 0, std::max(hnMax_, 0)) : hnMax_;
	savedOfferings = hnCount_;
	button(Function::Offerings).reDrawHnCountLabel(hnCount_, false);
	markNews(true);
	startSuperMode();
	startMusic();
	arrive();
	showWhereToBegin();
	showFindings();
	VantoGameData::resetCrossSceneInfo();
	onArrival();
	if(help)
		showNewPower(help);
	parentScene()->preloadMovie();
	setUpdating(true);
	return true;
}

void HomeScene_Base::drawSky(float bottom, Colour colour)
{
	// Only a screen taller than the background needs it: with bottom 480 and top 568 a strip 88
	// high hangs from the top, and with top at 480 or less nothing is drawn.
	const float top = ScreenPlaces::getScreenTop();
	if(top > bottom)
		put({.picture = "Images/util/simple_white_poly.png",
			.size = {320, top - bottom},
			.origin = {0, top},
			.colour = colour,
			.z = SkyZ});
}

void HomeScene_Base::addButtons()
{
	buttonLayer_ = add(ViewHelper::createBaseLayer(), ButtonsZ);
	// So that fading the layer in hideSurroundings() takes the buttons on it along.
	buttonLayer_->setCascadesOpacity(true);
	for(size_t i = 0; i < buttons_.size(); ++i)
	{
		// Functions are counted from 1, the array from 0: buttons_[0] is function 1.
		const int function = static_cast<int>(i) + 1;
		buttons_[i] = buttonLayer_->add(create<HomeFuncButtons>({.funcType = function}, this));
		buttons_[i]->setStateColor(isOpen(function));
	}
	leaveButton_ = add(create<MowaMowaEftButton>({.kind = MowaMowaEftButton::HomeLeave}, this), LeaveZ);
	speedUp_ = add(create<HomeHouchiFastButton>(this), SpeedUpZ);
	// In Kyoto it shows from the start, in the other ages once the shop is open.
	speedUp_->setVisible(VantoGameData::getCurrentWorldLine() == WorldLine::Kyoto || open_.shop);
	log_ = add(create<HomeLogLayer>(nullptr), LogZ);
	dial_ = add(create<HomeHnHealTimer>(nullptr), DialZ);
	money_ = add(create<CommonMoneyWindow>(nullptr), MoneyZ);
	money_->initPos(pursePlace);
}

void HomeScene_Base::enableButtons(bool isEnabled)
{
	for(HomeFuncButtons* button : buttons_)
		button->enableButton(isEnabled);
	leaveButton_->enableButton(isEnabled);
	speedUp_->enableButton(isEnabled);
}

void HomeScene_Base::arrive()
{
	// A lesson that is due ends the arrival here, so neither new tales nor the wish for a review
	// are looked at.
	if(const int lesson = lessonAt(Lesson::AtHome))
		return teachOnArrival(lesson);
	announceTales();
	drawReviewRecommendDialog();
}

// The companions speak of rooms, not of signs: the sign glows until the first tale is over, the first tool learnt.
void HomeScene_Base::showWhereToBegin()
{
	if(QuestManager::isStageCleared(1, 1) && !isTaught(Lesson::TaleDone))
		button(Function::Creation).startEffectAnim();
	else if(open_.shop && !isTaught(Lesson::ToolLearnt))
		button(Function::Shop).startEffectAnim();
}

void HomeScene_Base::showFindings()
{
	const int orbs = QuestManager::takeNewOrbs();
	if(!orbs)
		return;
	money_->updatePItemWithEft(0.5f);
	log_->addLogText("虹の珠 +" + std::to_string(orbs));
}

void HomeScene_Base::showNewPower(int amount)
{
	money_->countUp(amount);
	log_->addLogText("霊力 +" + std::to_string(amount));
}

// Those that somebody's growth or an earlier tale has made known.
void HomeScene_Base::announceTales()
{
	const std::vector<int> tales = CreationManager::getJustOpenedMtgIds();
	if(tales.empty())
		return;
	// This keeps drawReviewRecommendDialog(), which arrive() calls next, from laying its dialog
	// over the news.
	hasLesson_ = true;
	parentScene()->execMtgUnlockEvent(tales);
}

// Once, at the end of the first chapter's great battle, and only when there is a place for reviews.
void HomeScene_Base::drawReviewRecommendDialog()
{
	const Saved<int> wasAsked("REVIEW_REC");
	// The question fits only between two stages: the eighth of the chapter is cleared and the
	// fourteenth not yet.
	if(hasLesson_ || Addresses::review.empty() || wasAsked ||
		QuestManager::getQuestStageProgress(1, 8) != QUEST_STAGE_INFO::Cleared || QuestManager::isStageCleared(1, 14))
		return;
	// Noted before the dialog opens, so that it isn't asked again whatever the answer.
	wasAsked = 1;
	add(create<SimpleDialogYesNoView>({.height = 160,
			.lines = {{"ここまでの冒険はいかがでしたか？", 45, 17},
				{"もし面白いと思っていただけたなら\nアプリを星５でレビューして\nいただければ助かります。", -20, 16,
					pale}},
			.onAgreed = [] { HostActivity::shared().openAddress(Addresses::review); }}),
		DialogZ);
}

void HomeScene_Base::teachOnArrival(int id)
{
	// The order matters: an id already taught returns without touching hasLesson_, while the
	// exchange claims the visit for this lesson and tells in the same step whether another had
	// claimed it.
	if(isTaught(id) || std::exchange(hasLesson_, true))
		return;
	playTutorial(id);
}

void HomeScene_Base::startMusic()
{
	SoundProManager& sounds = SoundProManager::sharedManager();
	if(open_.music)
		sounds.beginMusic(SoundProManager::homeMusic);
	else
		sounds.clearRootBgmVolume();
}

void HomeScene_Base::startSuperMode()
{
	CHARA_SUPER_MODE mode = VantoGameData::getCharaSuperModeState();
	const std::vector<int> here = CharaManager::getValidGameCharaList();
	// Where nobody lives yet it waits.
	if(!mode.charaId || here.empty())
		return;
	if(!characters_->getCharaView(mode.charaId))
	{
		// Somebody of another age: one of those who are here takes the place.
		mode.charaId = here[static_cast<size_t>(Random::next()) % here.size()];
		// Saved, so that the same one is met again at the next visit instead of a new draw.
		VantoGameData::saveCharaSuperModeState(mode);
	}
	characters_->setSuperModeChara(mode.charaId, false);
}

// --- What time brings

void HomeScene_Base::update()
{
	const unsigned now = unixNow();
	hnFeedCalcFrame(now);
	if(open_.offerings)
		charaSuperModeCalcFrame(now);
}

void HomeScene_Base::hnFeedCalcFrame(unsigned now)
{
	const ClockTimer timer = HomeClock::offering();
	// Taken before the restart and capped at one interval, so the dial shows its full turn in the
	// frame in which the timer is due: 1500 seconds with an interval of 600 count as 600 / 600 =
	// 1.
	const unsigned elapsed = std::min(timer.elapsed(now), timer.interval);
	if(timer.isDue(now))
	{
		// Here the elapsed time goes in uncapped, so the calculation sees a long absence whole.
		const int count = HomeClock::offeringsAfter(timer.elapsed(now), hnCount_, hnMax_);
		VantoDBUtil::together([&] {
			// The timer restarts even when the count stays the same; otherwise it would be due
			// again in the next frame.
			timer.restart(now);
			if(hnCount_ != count)
				setHnCount(count);
		});
	}
	dial_->updateTimer(static_cast<float>(elapsed) / static_cast<float>(timer.interval), hnCount_ >= hnMax_);
}

void HomeScene_Base::setHnCount(int count)
{
	// Member, save and label change together here, so a new count should be set through this
	// method.
	hnCount_ = count;
	savedOfferings = count;
	button(Function::Offerings).reDrawHnCountLabel(count, true);
}

void HomeScene_Base::charaSuperModeCalcFrame(unsigned now)
{
	const ClockTimer timer = HomeClock::superMode();
	// Nobody new is chosen while somebody still has the mode; the timer then stays due, and the
	// choice falls in the first frame that finds the state free.
	if(timer.isDue(now))
		if(CHARA_SUPER_MODE mode = VantoGameData::getCharaSuperModeState(); !mode.charaId)
		{
			mode.charaId = HomeClock::nextSuperChara(
				mode.prevCharaId, [this](int charaId) { return characters_->getCharaView(charaId) != nullptr; });
			// Remembered as the previous one too, which is what the next choice is given.
			mode.prevCharaId = mode.charaId;
			mode.count = VantoGameData::getReiroCount(-1);
			VantoGameData::saveCharaSuperModeState(mode);
			timer.restart(now);
			pendingSuperCharaId_ = mode.charaId;
		}
	// The choice is already saved but shows only when no offerings are being made. The exchange
	// clears it, so the animation runs once.
	if(pendingSuperCharaId_ && !characters_->isInHounouMode())
		characters_->setSuperModeChara(std::exchange(pendingSuperCharaId_, 0), true);
}

// --- The ways out

void HomeScene_Base::eventFromView(std::string_view event, const Data& data)
{
	// Built once, at the first event. A new event needs a row here and a method that takes what
	// the event carries.
	static const Heard<HomeScene_Base> events[] = {
		{HomeFuncButtons::pressed, &HomeScene_Base::onFuncButton},
		{MowaMowaEftButton::homeLeave, &HomeScene_Base::leave},
		{rootEvents::taleUnlockFinished, &HomeScene_Base::onTaleUnlocked},
		{rootEvents::tutorialTalkFinished, &HomeScene_Base::onTalkFinished},
		{rootEvents::placeTutorialFinished, &HomeScene_Base::onPlaceShown},
		{HomePrizeLayer::picked, &HomeScene_Base::onPickUpPrize},
		{HomePrizeLayer::updated, &HomeScene_Base::onHomePrizeUpdated},
		{KtListView::closed, &HomeScene_Base::closeKtEquipView},
		{HomeHonouView::itemSelected, &HomeScene_Base::execPutHnInst},
		{HomeHonouView::closed, &HomeScene_Base::closeHounouView},
		{HomeHonouView::hideMoney, &HomeScene_Base::hideMoney},
		{HomeHonouView::showMoney, &HomeScene_Base::showMoney},
		{HomeHonouView::hideTimer, &HomeScene_Base::hideTimer},
		{HomeHonouView::showTimer, &HomeScene_Base::showTimer},
		{HomeCharaLayer::obtainMoney, &HomeScene_Base::onObtainMoney},
		{HomeCharaLayer::levelUp, &HomeScene_Base::execCharaLvUp},
		{HomeCharaLayer::highestLevel, &HomeScene_Base::drawMaxLvAlert},
		{HomeSdChara_LvUpAnim::done, &HomeScene_Base::onLvUpDone},
		{ShopWindow::lessonDue, &HomeScene_Base::playTutorial},
		{ShopWindow::closed, &HomeScene_Base::closeShoppingView},
		{ShopWindow::purseMoved, &HomeScene_Base::movePurse},
		{ShopWindow::orbsMoved, &HomeScene_Base::moveOrbs},
		{ShopWindow::moneyChanged, &HomeScene_Base::updateMoney},
		{ShopWindow::speedUpsChanged, &HomeScene_Base::updateFastItem},
		{ShopWindow::homeImproved, &HomeScene_Base::updateDateForShopItemPurchase},
		{ShopWindow::videoWanted, &HomeScene_Base::execPlayMovie},
		{rootEvents::movieFinished, &HomeScene_Base::onAdMovieFinish},
		{rootEvents::movieCancelled, &HomeScene_Base::onAdMovieCancel},
	};
	hear(*this, events, event, data);
}

bool HomeScene_Base::isOpen(int function) const
{
	switch(function)
	{
	case Function::Offerings:
		return open_.offerings;
	case Function::Shop:
		return open_.shop;
	case Function::TeaParty:
		return open_.teaParty;
	// Functions such as Creation and Leave have no condition.
	default:
		return true;
	}
}

void HomeScene_Base::onFuncButton(int function)
{
	SoundProManager::sharedManager().playCommonButtonSE();
	const auto go = [this](SceneId scene) { parentScene()->changeSceneWithFade({.scene = scene, .delay = 0.2f}); };
	if(!isOpen(function))
		return tellNotYet("その機能はまだ使えません。", "「旅立つ」から物語を\n進めると使えるようになります。");
	switch(function)
	{
	case Function::Creation:
		return go(SceneId::Creation);
	case Function::Info:
		return go(SceneId::Info);
	case Function::Offerings:
		return drawHounouView();
	case Function::Shop:
		return drawShoppingView();
	case Function::TeaParty:
		// There are two locks: open_.teaParty was asked above, and in Heian the whole party must
		// be there as well.
		return isEverybodyHere() ? go(SceneId::Gacha) : tellWhoIsMissing();
	case Function::Kotodama:
		return drawKtEquipView();
	case Function::Leave:
		return leave();
	case Function::SpeedUp:
		return drawHouchiFastDialog();
	default:
		break;
	}
}

// A thousand years ago the party waits for all of them.
bool HomeScene_Base::isEverybodyHere()
{
	return VantoGameData::getCurrentWorldLine() != WorldLine::Heian ||
		   std::ssize(CharaManager::getValidGameCharaList()) >= CharaManager::mainCharacters;
}

void HomeScene_Base::tellWhoIsMissing()
{
	SimpleDialogCalc::createSimpleDialogWithText(this, this,
		"平安世界においては\nまだ１２人が集まっていないため、\n茶会の機能は使用ができません。\n"
		"クエスト画面の「章選択」から\n第一部に切り替えて、\n第一部にてご使用下さい。\n\n"
		"※１２人全員集まったら平安でも\nお茶会を行う事が可能になります。",
		17, 220, DialogZ);
	SoundProManager::sharedManager().playSe(errorSound, true);
}

void HomeScene_Base::leave()
{
	SoundProManager::sharedManager().playCommonButtonSE();
	parentScene()->changeSceneWithFade({.scene = SceneId::SelectQuest, .delay = 0.2f});
}

void HomeScene_Base::tellNotYet(std::string_view title, std::string_view text)
{
	SimpleDialogCalc::createNotYetDialog(this, title, text, DialogZ);
	SoundProManager::sharedManager().playSe(errorSound, true);
}

void HomeScene_Base::drawKtEquipView()
{
	// Stays set until the list reports that it is closed and closeKtEquipView() calls goOn();
	// without that the home would answer no finger.
	isBusy_ = true;
	enableButtons(false);
	parentScene()->tellDirector(rootEvents::hideFooterAndLower);
	// Home stands higher by the strip that has gone.
	put({.view = create<KtListView>({.drawMode = KtListView::Home, .charaId = selectedCharaId_}, this),
		.origin = {0, -VantoScreenConfig::bannerHeight},
		.anchor = {0, 0},
		.z = CardsZ});
}

void HomeScene_Base::closeKtEquipView(int charaId)
{
	selectedCharaId_ = charaId;
	parentScene()->tellDirector(rootEvents::showFooterAndRaise);
	goOn();
}

void HomeScene_Base::goOn()
{
	isBusy_ = false;
	enableButtons(true);
}

void HomeScene_Base::hideSurroundings()
{
	// The purse isn't among them; hideMoney() and showMoney() have their own events.
	for(Node* node : Nodes{dial_, prizes_, buttonLayer_, leaveButton_, speedUp_, log_})
		fadeAndHide(node);
}

void HomeScene_Base::showSurroundings()
{
	for(Node* node : Nodes{dial_, buttonLayer_, leaveButton_, speedUp_, log_})
		showAgain(node);
	// A closed shop keeps the prizes hidden, as in init().
	if(open_.shop)
		showAgain(prizes_);
}

// --- The finger: it takes what lies on the floor, or calls one of the companions

bool HomeScene_Base::onTouchBegan(const Touch& touch)
{
	// Set before the call below, so that its stretch begins and ends at the finger: a mere tap can
	// take an orb, and nothing is swept from where the last touch ended.
	fingerPlace_ = ScreenPlaces::getActualPosForTouch(touch);
	hasSwept_ = false;
	onTouchMoved(touch);
	return true;
}

void HomeScene_Base::onTouchMoved(const Touch& touch)
{
	// The whole stretch since the last report is swept, not just the new point, so a quick finger
	// doesn't jump over orbs.
	const Vec2 before = std::exchange(fingerPlace_, ScreenPlaces::getActualPosForTouch(touch));
	if(!isBusy_ && prizes_->visible() && prizes_->sweep(before, fingerPlace_))
		hasSwept_ = true;
}

void HomeScene_Base::onTouchEnded(const Touch& touch)
{
	// A finger that took something doesn't also call the companion behind it.
	if(!isBusy_ && !hasSwept_)
		execHitCheckAsChara(ScreenPlaces::getActualPosForTouch(touch));
}

void HomeScene_Base::onPickUpPrize(int itemId)
{
	const bool isFull = !Thing{Thing::Item, itemId}.give();
	log_->addLogText(ItemManager::getItemInfo(itemId).name + (isFull ? " 最大数" : ""));
}

bool HomeScene_Base::execHitCheckAsChara(Vec2 point)
{
	const int charaId = characters_->checkCharaTouch(point);
	if(!charaId)
		return false;
	SoundProManager::sharedManager().playCommonButtonSE();
	characters_->execNormalTouchAction(charaId);
	// Not cleared again here: the scene is about to change, and until then a second touch must not
	// ask for another.
	isBusy_ = true;
	gotoCharaDetailScene(charaId);
	return true;
}

void HomeScene_Base::gotoCharaDetailScene(int charaId)
{
	parentScene()->changeSceneWithFade({.scene = SceneId::CharaDetail, .delay = 0.3f, .arguments = {charaId}});
}

// --- The spell that hurries time

void HomeScene_Base::drawHouchiFastDialog()
{
	const bool hasFacilities = VantoGameData::getCurrentWorldLine() == WorldLine::Heian;
	const std::string_view text =
		hasFacilities ? "実行すると「奉納」と\n「各設備の素材発生」と「霊漏」の\n待ち時間が０になります。"
					  : "実行すると「奉納」と\n「錬成陣」と「霊漏」の\n待ち時間が０になります。";
	add(create<SimpleDialogYesNoView>({.height = 160,
			.headline = {"霊力加速を実行しますか？", 45},
			.lines = {{text, -20, 17, pale}},
			.onAgreed = [this] { execHouchiFast(); }}),
		DialogZ);
}

void HomeScene_Base::execHouchiFast()
{
	isBusy_ = true;
	enableButtons(false);
	fadeOut(speedUp_, {.seconds = 0.3f, .delay = 0.2f});
	CommonEffectCreator::createCE_CutInMessage(
		this, "霊力加速発動", ScreenPlaces::getDialogCenter(), 0.2f, black, {255, 80, 255}, LaunchZ);
	const auto launch = create<HomeHnKtLaunchEffect>(nullptr);
	launch->drawStartWithDelay(0.5f);
	add(launch, LaunchZ);
	// Time is hurried only 1 second in, under the effect, and the buttons come back at 1.4, so the
	// spell can't be started again while it runs.
	timeline({
		{1, [this] { applyHouchiFast(); }},
		{1.4f,
			[this] {
				goOn();
				fadeIn(speedUp_);
			}},
	});
}

// All of it is due with the next frame.
void HomeScene_Base::applyHouchiFast()
{
	// Not 0, which is that of a new save: the next start would let them begin now.
	constexpr int longAgo = 1;
	Cost{.things = {{{Thing::SpeedUp}, 1}}}.pay([=] {
		// With a start at 1 the elapsed time is nearly all of unixNow(), more than fifty years, so
		// both timers count as due when update() next asks.
		VantoGameData::feedTimeStamp = longAgo;
		VantoGameData::superTimeStamp = longAgo;
	});
	prizes_->execFast();
	speedUp_->updateCount();
}

// --- Lessons

void HomeScene_Base::playTutorial(int id)
{
	// 0 stands for no lesson, so callers can pass on the result of lessonAt() unchecked, as
	// onTalkFinished() does.
	if(!id || isTaught(id))
		return;
	// Its last page has a button where the strip would lie.
	parentScene()->tellDirector(rootEvents::hideFooter);
	parentScene()->teach(id);
}

void HomeScene_Base::drawTutorialPage(int page)
{
	add(create<TalkTutorialImage>({.pageId = page, .isRemoveByParent = false}, this), DialogZ);
}

// What a tale will bring is told as soon as the tale is known.
void HomeScene_Base::onTaleUnlocked(int mtgId)
{
	constexpr int rabbitAndSnake = 4;
	constexpr int jarInAutumn = 54;
	constexpr int fastHorse = 56;
	// The single pages are drawn without asking whether they were seen; only the lesson goes
	// through playTutorial() and is skipped once taught.
	if(mtgId == rabbitAndSnake)
		drawTutorialPage(24);
	else if(mtgId == jarInAutumn)
		playTutorial(Lesson::PastTales);
	else if(mtgId == fastHorse)
		drawTutorialPage(50);
}

int HomeScene_Base::isSomeNextTutorial(int tutorialId)
{
	return lessonAt(Lesson::AtHome, Lesson::AfterTerm, tutorialId);
}

void HomeScene_Base::onTalkFinished(int tutorialId)
{
	playTutorial(isSomeNextTutorial(tutorialId));
}

void HomeScene_Base::onPlaceShown()
{
	// The strip hidden by playTutorial() comes back first; with the shop open it gives way again.
	parentScene()->tellDirector(rootEvents::showFooter);
	// The shop has its foot where the strip lies.
	if(shop_)
		parentScene()->tellDirector(rootEvents::hideFooterForAWhile);
}

void HomeScene_Base::openTeaParty()
{
	// Its room opens with the words about it: when something else is told, at the next visit.
	if(isTaught(Lesson::TeaPartyOpens) || hasLesson_)
		return;
	// The check above has already found the lesson new and the visit free, so this does play it
	// and claims hasLesson_.
	teachOnArrival(Lesson::TeaPartyOpens);
	button(Function::TeaParty).setStateColor(true);
	button(Function::TeaParty).startEffectAnim();
	// From here on isOpen() lets the button through, in this visit too, without a new start of the
	// scene.
	open_.teaParty = true;
}
