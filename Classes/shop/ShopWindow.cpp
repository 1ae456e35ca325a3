/*
 * Opens the shop of the current age and does what the shops share: the room, the purse's moves,
 * lists laid over the window, speed-up refills and the daily bonus. Subclasses draw in onStart()
 * and call the helpers from their buttons. Dialogs and lists answer through eventFromView, and
 * what concerns home is passed on with tell(). openList() and onListClosed() belong together, the
 * second undoing what the first did.
 */
#include "ShopWindow.h"

#include "Addresses.h"
#include "CommonEffectCreator.h"
#include "DailyBonusDialogView.h"
#include "FacilityShopView_Heian.h"
#include "FacilityShopView_SHome.h"
#include "HomeFacilityManager.h"
#include "HostActivity.h"
#include "Lesson.h"
#include "PurchaseSomeItemDialog.h"
#include "RichJewelButtonView.h"
#include "ScreenPlaces.h"
#include "ShopManager.h"
#include "ShoppingPurchaseSozaiView.h"
#include "ShoppingView.h"
#include "SimpleDialogView.h"
#include "SoundProManager.h"
#include "Thing.h"
#include "VantoGameData.h"
#include "VantoScreenConfig.h"
#include "VantoUtil.h"
#include "WorldLine.h"

#include <cstdio>

Ref<ShopWindow> ShopWindow::ofCurrentAge(VantoCallBack* home)
{
	switch(VantoGameData::getCurrentWorldLine())
	{
	case WorldLine::Kyoto:
		return create<ShoppingView>(home);
	case WorldLine::Heian:
		return create<FacilityShopView_Heian>(home);
	default:
		return create<FacilityShopView_SHome>(home);
	}
}

// Has to tell the ages apart just as ofCurrentAge() does, or the news would be of another shop.
bool ShopWindow::hasNews()
{
	switch(VantoGameData::getCurrentWorldLine())
	{
	case WorldLine::Kyoto:
		return ShopManager::sharedManager().isSomeNewAbleOpenInst();
	case WorldLine::Heian:
		return !HomeFacilityManager::sharedManager().isSomeAbleOpenFacility().empty();
	default:
		return HomeFacilityManager::sharedManager().isSomeAbleOpenFacility_V3();
	}
}

bool ShopWindow::init()
{
	appear();
	// What onStart() builds doesn't exist until 0.2 seconds after init(), so it can't be used
	// right after creation.
	after(0.2f, [this] { onStart(); });
	return true;
}

void ShopWindow::drawRoom(const Child& picture, int dimming)
{
	const float half = picture.size.y / 2;
	// Around the room alone: behind it nothing is seen.
	constexpr float below = VantoScreenConfig::bannerHeight + 5;
	const float top = ScreenPlaces::getScreenTop() + 5;
	const float edge = picture.centre.y + half;
	// One strip below the picture, one above. A picture 320 high with its centre at 250 spans 90
	// to 410; with the screen's top at 480 the upper strip runs from 410 to 485. A picture that
	// reaches higher gets a strip of height 0.
	for(const auto& [from, height] :
		{std::pair{-below, picture.centre.y - half + below}, std::pair{edge, std::max(top - edge, 0.0f)}})
		fadeTo(put({.picture = "Images/util/simple_white_poly.png",
				   .size = {330, height},
				   .origin = {-5, from},
				   .anchor = {0, 0},
				   .colour = black,
				   .opacity = 0}),
			dimming);
	reveal(picture, {.delay = 0.15f});
	CommonEffectCreator::createCE_DrawFudeCutIn(this, picture.centre.y + half, picture.centre.y - half, 0);
}

// Beside the way back.
void ShopWindow::addSequelSign()
{
	if(Addresses::sequel.empty())
		return;
	reveal({.picture = "Images/shopping/zm2_button.png",
			   .size = {125, 55},
			   .origin = {2, 10},
			   .anchor = {0, 0},
			   .onPress = onZm2},
		{.delay = 0.2f});
}

void ShopWindow::onZm2()
{
	HostActivity::shared().openAddress(Addresses::sequel);
}

void ShopWindow::tellPlayer(std::string_view text)
{
	SimpleDialogCalc::createSimpleDialogWithText(this, this, text, 17, 120, ownZ);
}

void ShopWindow::tellNotYet()
{
	tellPlayer("まだその機能は使えません。");
}

void ShopWindow::eventFromView(std::string_view event, const Data& data)
{
	// onMoneyChanged and onListClosed are virtual, and calls through these pointers still reach a
	// subclass's override.
	static const Heard<ShopWindow> events[] = {
		{PurchaseSomeItemDialog::purchased, &ShopWindow::onRefilled},
		{DailyBonusDialogView::accepted, &ShopWindow::onVideoWanted},
		{ShopListView::moneyChanged, &ShopWindow::onMoneyChanged},
		{ShoppingPurchaseSozaiView::closed, &ShopWindow::onListClosed},
	};
	hear(*this, events, event, data);
}

void ShopWindow::movePurse(const PursePlace& place)
{
	// Purse and orbs move separately. A place given without orbs sends them back beside their
	// usual place.
	tell(purseMoved, place.purse);
	tell(orbsMoved, place.orbs);
}

void ShopWindow::openList(const Ref<View>& list, const PursePlace& purse)
{
	add(list);
	enableButtons(false);
	fadeGoods(0);
	movePurse(purse);
}

// An override has to call this one too, or the buttons stay disabled and invisible.
void ShopWindow::onListClosed()
{
	enableButtons(true);
	fadeGoods(255);
	movePurse({pursePlace()});
}

void ShopWindow::fadeGoods(int opacity)
{
	// Reaches only the jewels; a shop with other goods has to fade those in an override.
	for(const Ref<RichJewelButtonView>& button : all<RichJewelButtonView>())
		fadeTo(button.get(), opacity);
}

void ShopWindow::onClose()
{
	// Disabled first, so that nothing is pressed while the window closes.
	enableButtons(false);
	close(closed);
}

// --- What every shop has

void ShopWindow::onSelectFastItem()
{
	const Thing speedUp = {Thing::SpeedUp};
	if(!isTaught(Lesson::SpeedUpGift))
		tellNotYet();
	else if(speedUp.held() >= speedUp.most())
		tellPlayer("加速術は最大数です。\n最大６つまでのストックです。");
	else
		add(create<PurchaseSomeItemDialog>({.itemType = PurchaseSomeItemDialog::SpeedUp}, this));
}

void ShopWindow::onRefilled(int itemType, int)
{
	// The dialog sells other kinds too, and the spells' count at home changes only with this one.
	if(itemType != PurchaseSomeItemDialog::SpeedUp)
		return;
	tell(speedUpsChanged);
	tellPlayer("加速術を補充しました。");
}

void ShopWindow::onSelectDailyBonus()
{
	// Consent comes back as accepted and goes to home as videoWanted; home then reports the end
	// through onAdMovieSuccess() or onAdMovieCancel().
	add(create<DailyBonusDialogView>(this));
}

void ShopWindow::onSelectSozai()
{
	openList(create<ShoppingPurchaseSozaiView>(this));
}

// Gives no reward itself, as home does that; here the shop only becomes usable again.
void ShopWindow::onAdMovieSuccess()
{
	enableButtons(true);
	SoundProManager::sharedManager().playCommonButtonSE();
}

void ShopWindow::reDrawDailyBonusTime(Label& label, std::string_view whenDue)
{
	const int left = DailyBonus::secondsLeft();
	label.setColour(left < 0 ? Colour{255, 255, 128} : white);
	// Below 0 the reward is due; exactly 0 still shows 00:00:00. 3725 seconds read 01:02:05.
	// Negative values have left before the cast to unsigned.
	if(left < 0)
		return label.setText(whenDue);
	const std::map<std::string, int> parts = VantoUtil::separateSeconds(static_cast<unsigned>(left));
	char text[16] = "";
	std::snprintf(text, sizeof(text), "%02d:%02d:%02d", parts.at("h"), parts.at("m"), parts.at("s"));
	label.setText(text);
}
