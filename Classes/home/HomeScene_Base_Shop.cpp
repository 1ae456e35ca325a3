/*
 * Runs the shop that lies over home, carries its purchases back to what stands there, and frames
 * the reward video. drawShoppingView locks the buttons and sets shop_; closeShoppingView clears it
 * and undoes the changes. For a video, execPlayMovie lays a cover and tells the director, and the
 * outcome comes back through onAdMovieFinish or onAdMovieCancel. Both work with or without an open
 * shop, so they test shop_ and cover_ first.
 */
#include "HomeScene_Base.h"

#include "CommonMoneyWindow.h"
#include "DailyBonus.h"
#include "GameViewUtil.h"
#include "HomeHouchiFastButton.h"
#include "HomePrizeLayer.h"
#include "Lesson.h"
#include "ShopWindow.h"
#include "SimpleDialogView.h"
#include "VantoGameData.h"

namespace {
constexpr float moneySeconds = 0.3f;
}

// --- The shop lies over home, and home makes room for it

void HomeScene_Base::drawShoppingView()
{
	isBusy_ = true;
	enableButtons(false);
	hideSurroundings();
	shop_ = add(ShopWindow::ofCurrentAge(this), ShopZ);
	parentScene()->tellDirector(rootEvents::hideFooterForAWhile);
	playTutorial(lessonAt(Lesson::InTheShop));
}

void HomeScene_Base::closeShoppingView()
{
	// From here on the video's outcome no longer reaches the shop.
	shop_ = nullptr;
	showSurroundings();
	movePurse(pursePlace);
	parentScene()->tellDirector(rootEvents::showFooterForAWhile);
	after(0.2f, [this] { goOn(); });
	onShopClosed();
	markNews(false);
}

void HomeScene_Base::movePurse(Vec2 place)
{
	money_->fadeAndReDrawPos(moneySeconds, place);
}

void HomeScene_Base::moveOrbs(Vec2 shift)
{
	money_->setNijiTweakPos(shift);
}

void HomeScene_Base::updateMoney()
{
	money_->updateMoneyWithEft(0.2f);
}

void HomeScene_Base::updateFastItem()
{
	speedUp_->updateCount();
}

void HomeScene_Base::updateDateForShopItemPurchase(int kind)
{
	// hnMax_ is a copy, so a raised limit counts here only once it is read again.
	hnMax_ = VantoGameData::getHounouMax(-1);
	prizes_->updateAppearMax();
	onHomeImproved(kind);
}

// What was found may have been the last piece that something new asks for.
void HomeScene_Base::onHomePrizeUpdated()
{
	markNews(false);
}

void HomeScene_Base::markNews(bool isAnimated)
{
	// News alone is not enough: the story must have opened the shop, too.
	button(HomeFuncButtons::Shop).reDrawNewShopItemIcon(open_.shop && ShopWindow::hasNews(), isAnimated);
}

// --- A video for the daily reward

void HomeScene_Base::execPlayMovie(int reward)
{
	cover_ = add(GameViewUtil::createFadeMaskLayer(black), CoverZ);
	// Starts clear, so that the fade has something to raise.
	cover_->setOpacity(0);
	fadeIn(cover_, {.seconds = 0.3f});
	parentScene()->tellDirector(rootEvents::playMovie, reward);
}

void HomeScene_Base::onAdMovieFinish(int reward)
{
	if(!reward)
		return;
	DailyBonus::receive(reward);
	updateFastItem();
	// The member is emptied before the fade, so a later call cannot fade the same cover twice.
	if(cover_)
		fadeAway(std::exchange(cover_, nullptr), {.seconds = 0.3f});
	if(shop_)
		shop_->onAdMovieSuccess();
	SimpleDialogCalc::createSimpleDialogWithText(this, this,
		reward == DailyBonus::SpeedUps ? "霊力加速を受領しました。" : "五行の護符を受領しました。", 18, 120, DialogZ);
}

void HomeScene_Base::onAdMovieCancel()
{
	if(cover_)
		fadeAway(std::exchange(cover_, nullptr), {.seconds = 0.3f});
	if(shop_)
		shop_->onAdMovieCancel();
}
