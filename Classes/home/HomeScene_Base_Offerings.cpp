#include "HomeScene_Base.h"

#include "BondLevels.h"
#include "CharaManager.h"
#include "CommonEffectCreator.h"
#include "CommonMoneyWindow.h"
#include "GameDebugManager.h"
#include "HomeCalc.h"
#include "HomeCharaLayer.h"
#include "HomeHnHealTimer.h"
#include "HomeHonouView.h"
#include "HomeHounouViewBg.h"
#include "HomeSdChara_LvUpAnim.h"
#include "Lesson.h"
#include "QuestManager.h"
#include "ScreenPlaces.h"
#include "VantoDBUtil.h"
#include "VantoGameData.h"
#include "VantoScreenConfig.h"

#include <algorithm>

namespace {
// The orbs stand closer to the purse than elsewhere.
constexpr Vec2 closer = {0, -3};
// In a low window the purse is smaller, so that the number above a gauge can be read below it.
constexpr float smallPurse = 0.8f;

// In sight also in a low window, whose upper edge lies lower by the banner.
Vec2 purseAtOfferings()
{
	// For the orbs, too, which are counted above it, and short of the gauges below.
	constexpr float room = 37 * smallPurse;
	const float top = ScreenPlaces::getScreenTop() - VantoScreenConfig::bannerHeight;
	return {270, std::min(HomeCalc::getHomeFeedViewPosY() - 10, top - room)};
}

float purseScale()
{
	return purseAtOfferings().y < HomeCalc::getHomeFeedViewPosY() - 10 ? smallPurse : 1;
}
}

// --- The companions come into the room below, and home makes room for it

void HomeScene_Base::drawHounouView()
{
	isBusy_ = true;
	enableButtons(false);
	characters_->gotoHounouMode();
	hideSurroundings();
	moveOrbs(closer);
	movePurse(purseAtOfferings());
	after(0.3f, [this] {
		if(!honouBg_)
			return;
		dial_->gotoHounouMode();
		money_->setWindowScale(purseScale());
	});
	honouBg_ = add(create<HomeHounouViewBg>(nullptr), OfferingRoomZ);
	honouBg_->setCascadesColour(true);
	honouBg_->setColour(light());
	add(create<HomeHonouView>({.offeringsLeft = [this] { return hnCount_; },
								  .touchAbove = [this](Vec2 place) { characters_->onHnFeedCharaTouched(place); }},
			this),
		OfferingsZ);
	playTutorial(lessonAt(Lesson::AtTheOffering));
}

void HomeScene_Base::closeHounouView()
{
	characters_->finishHounouMode();
	fadeAway(std::exchange(honouBg_, nullptr));
	showSurroundings();
	fadeAndHide(dial_);
	moveOrbs({});
	movePurse(pursePlace);
	markNews(false);
	after(0.3f, [this] { money_->setWindowScale(1); });
	after(0.2f, [this] {
		dial_->finishHounouMode();
		goOn();
	});
}

void HomeScene_Base::hideMoney()
{
	fadeAndHide(money_);
}

void HomeScene_Base::showMoney()
{
	showAgain(money_);
}

void HomeScene_Base::hideTimer()
{
	fadeAndHide(dial_);
}

void HomeScene_Base::showTimer()
{
	showAgain(dial_);
}

// --- What an offering brings

void HomeScene_Base::execPutHnInst(int itemId)
{
	VantoDBUtil::together([&] {
		setHnCount(std::max(hnCount_ - (GameDebugManager::sharedManager().freeOfferings ? 0 : 1), 0));
		characters_->execPutHnInst(itemId);
	});
}

void HomeScene_Base::onObtainMoney(int amount, int x, int y)
{
	constexpr Colour pink = {255, 240, 255};
	constexpr int effectZ = 10;
	const Vec2 place = {static_cast<float>(x), static_cast<float>(y)};
	const Vec2 purse = purseAtOfferings();
	CommonEffectCreator::createCE_Touch(this, place, {40, 40}, pink, 0, effectZ);
	CommonEffectCreator::createCE_ParticleMoveBall(
		this, place, purse + ScreenPlaces::getRandomCrossVec(40, 0, 0, 0), 0.5f, 80, 40, pink, 0.1f, effectZ);
	money_->updateMoneyWithEft(0.5f);
	flash({.text = "霊力 +" + std::to_string(amount),
			  .font = "app_fonts/mincho_frame_bold_font.fnt",
			  .fontScale = 0.9f,
			  // Beside the orbs; the largest amount begins where the counter ends.
			  .origin = purse + Vec2{-42, 22 * purseScale()},
			  .anchor = {1, 0.5f},
			  .colour = {200, 200, 255},
			  .z = LogZ},
		{.delay = 0.6f, .rise = 4});
}

void HomeScene_Base::execCharaLvUp(int charaId, int levels, int hp, int attack, int defence)
{
	const auto levelUp = create<HomeSdChara_LvUpAnim>(
		{.charaId = charaId, .addLv = levels, .addHp = hp, .addAtk = attack, .addDfc = defence}, this);
	add(levelUp, LaunchZ)->onStartWithDelay(0.7f);
}

void HomeScene_Base::onLvUpDone()
{
	playTutorial(Lesson::LevelUp);
}

// Once in an age.
void HomeScene_Base::drawMaxLvAlert(int charaId)
{
	constexpr int chapterOfSecondPart = 4;
	constexpr int chapterOfThirdPart = 9;
	if(std::exchange(VantoGameData::sharedManager().maxLvAlertShown, 1))
		return;
	const int worldLine = VantoGameData::getCurrentWorldLine();
	const int chapter = QuestManager::getCurrentProgressCahpter();
	std::string text = "現在の章では最大Lv" + std::to_string(BondLevels::highestNow()) +
					   "です。\n最大Lvのゾルムに奉納した場合、\n霊力だけ取得することになります。";
	const auto addLimit = [&](std::string_view part) {
		text += "\n(" + std::string(part) + "の世界ではLv" + std::to_string(BondLevels::highestOfPart(worldLine)) +
				"が限界です)";
	};
	if(worldLine == WorldLine::Kyoto && chapter >= chapterOfSecondPart)
		addLimit("第一部");
	else if(worldLine == WorldLine::Heian && chapter >= chapterOfThirdPart)
		addLimit("第二部");
	tellNotYet(CharaManager::getCharaNameFromId(charaId) + "は最大Lvです。", text);
}
