/*
 * Draws the camp's shop room with its jewels and carries out what they offer: tools for the house
 * from a list, and upgrades of circle and leak. A press goes to the list or to a yes/no dialog.
 * The list reports back through eventFromView, the dialog through its two callbacks. Prices and
 * levels are read afresh from TOOL_OFFER and HOUSE_UPGRADE, so the view keeps only nodes to
 * redraw.
 */
#include "FacilityShopView_SHome.h"

#include "CommonEffectCreator.h"
#include "FacilityShop_SHomeDialog.h"
#include "HomeCalc.h"
#include "HomeFacilityManager.h"
#include "Lesson.h"
#include "RichJewelButtonView.h"
#include "ShoppingInstTableView.h"
#include "SimpleDialogView.h"
#include "SoundProManager.h"
#include "VantoScreenConfig.h"

namespace {
constexpr float centreY = HomeCalc::getShoppingViewCenterY();
// The jewels stand here and the particles of an upgrade burst here, so both move together.
constexpr Vec2 circlePlace = {160, centreY - 70};
constexpr Vec2 leakPlace = {70, centreY - 110};

enum Button
{
	HousesButton = 6,
	CircleButton,
	LeakButton,
};
}

void FacilityShopView_SHome::onStart()
{
	constexpr Jewel jewels[] = {
		{SpeedUpButton, "ad_movie", 70, {46, 338}},
		{BackButton, "redback", 65, {160, 62}},
		{MaterialsButton, "sozaiget", 65, {258, 118}},
		{DailyBonusButton, "dailybonus", 80, {272, 332}},
		{HousesButton, "kaichiku", 80, {160, 250}},
		{CircleButton, "rensei", 70, circlePlace},
		{LeakButton, "reiro", 70, leakPlace},
	};
	hold("Images/home/home_facility_icons_v3.plist");
	drawRoom({.picture = "Images/shopping/shopping_bg_shome.jpg",
				 .size = {320, 320},
				 .centre = {160, centreY},
				 .colour = dusk},
		dimming);
	for(const Jewel& jewel : jewels)
		addJewel(jewel);
	for(const auto& [kind, number] :
		{std::pair{HOUSE_UPGRADE::Circle, CircleButton}, {HOUSE_UPGRADE::SpiritLeak, LeakButton}})
		levels_[kind] = addNote(*jewel(number), "Lv\n 1", {0.95f, 0.3f}, 0.85f);
	newMark_ = jewel(HousesButton)->put({.frame = "home_new_inst_icon_v3.png", .size = {30, 27}, .centre = {68, 68}});
	FacilityShopView::onStart();
	// Both redraws use newMark_ and levels_ unchecked, so they come after these are filled.
	reDrawNewIconState();
	reDrawButtonLvTexts();
	addSequelSign();
}

void FacilityShopView_SHome::reDrawNewIconState()
{
	newMark_->setVisible(HomeFacilityManager::sharedManager().isSomeAbleOpenFacility_V3());
}

void FacilityShopView_SHome::reDrawButtonLvTexts()
{
	for(const auto& [kind, label] : levels_)
		label->setText("Lv\n " + std::to_string(HOUSE_UPGRADE::of(kind).level));
}

void FacilityShopView_SHome::onFacilityButton(int number)
{
	// Whatever is neither HousesButton nor CircleButton counts as the leak; a further button needs
	// its own case.
	if(number == HousesButton)
		drawV3InstList();
	else
		askForUpgrade(number == CircleButton ? HOUSE_UPGRADE::Circle : HOUSE_UPGRADE::SpiritLeak);
}

void FacilityShopView_SHome::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<FacilityShopView_SHome> events[] = {
		{ShoppingInstTableView::purchased, &FacilityShopView_SHome::onFacilityPuchased},
		{ShoppingInstTableView::closedList, &FacilityShopView_SHome::onListClosed},
	};
	if(!hear(*this, events, event, data))
		FacilityShopView::eventFromView(event, data);
}

// --- Houses

void FacilityShopView_SHome::drawV3InstList()
{
	const auto houses = create<ShoppingInstTableView>({.list = TOOL_OFFER::House}, this);
	// Doesn't own the list. Set only while the list is open, and cleared in onListClosed().
	houses_ = houses.get();
	openList(houses, besideTools);
	tell(lessonDue, Lesson::CampFacilities);
}

void FacilityShopView_SHome::onListClosed()
{
	houses_ = nullptr;
	FacilityShopView::onListClosed();
	reDrawNewIconState();
}

void FacilityShopView_SHome::onFacilityPuchased(int facilityId)
{
	// When learn() fails, neither purse nor talk follows. After a success the rows are reloaded
	// only once the talk is done.
	if(!TOOL_OFFER::of(TOOL_OFFER::House, facilityId).learn())
		return;
	onMoneyChanged();
	drawFacilityPurchaseTalk(facilityId);
}

void FacilityShopView_SHome::onFacilityPurchaseTalkDone()
{
	// The list may have been closed while the talk was running.
	if(houses_)
		houses_->reloadTableData();
}

// --- Upgrades

void FacilityShopView_SHome::askForUpgrade(int kind)
{
	// The purse makes room for the dialog, so both answers have to bring it back: refusal at once,
	// consent in onPurchaseShomeDialog().
	movePurse(betweenAnswers);
	add(create<FacilityShop_SHomeDialog>({.kind = kind,
		.onAgreed = [this, kind] { onPurchaseShomeDialog(kind); },
		.onRefused = [this] { movePurse({pursePlace()}); }}));
}

void FacilityShopView_SHome::onPurchaseShomeDialog(int kind)
{
	movePurse({pursePlace()});
	// raise() checks level and cost again, so a failure leaves labels and home untouched.
	if(!HOUSE_UPGRADE::of(kind).raise())
		return;
	const bool isCircle = kind == HOUSE_UPGRADE::Circle;
	reDrawButtonLvTexts();
	RichJewelButtonView* button = jewel(isCircle ? CircleButton : LeakButton);
	button->setOpacity(0);
	fadeIn(button, {.delay = 0.2f});
	CommonEffectCreator::createCE_HugeParticle_Rect(
		this, isCircle ? circlePlace : leakPlace, 0.5f, {0.5f, 0.5f}, {255, 240, 255}, 0);
	SoundProManager::sharedManager().playSe("Sounds/se/evt/se_ev_wadaiko.mp3", true);
	// Locked for the second that the effect takes; the callback below holds the matching unlock.
	VantoScreenConfig::lockScreen();
	after(1, [this, isCircle] {
		VantoScreenConfig::unLockScreen();
		SimpleDialogCalc::createSimpleDialogWithText(
			this, this, isCircle ? "錬成陣を強化しました" : "霊漏を強化しました", 18, 120, ownZ);
		tell(homeImproved, 0);
	});
}
