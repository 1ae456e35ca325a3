/*
 * Holds what the shops with jewels have in common. A jewel's number decides what a press does:
 * four numbers are handled here, the rest go to onFacilityButton. After a purchase the list's
 * talkWanted starts a chain in which each view's onClosed opens the next: talk 'a', the tool, talk
 * 'b', and at last onFacilityPurchaseTalkDone. A derived shop must have added its jewels before it
 * calls onStart.
 */
#include "FacilityShopView.h"

#include "FacilityListView.h"
#include "HomeFacilityManager.h"
#include "InstDetailView.h"
#include "ItemManager.h"
#include "RichJewelButtonView.h"
#include "ScreenPlaces.h"
#include "TalkParserView.h"
#include "VantoGameData.h"
#include "ViewHelper.h"

#include <cmath>

namespace {
// The file of a talk: in the last age its name tells with which part of the story the house came.
std::string talkNameOf(const HOME_FACILITY_INFO& facility)
{
	// Here the facility's own prefix is enough; below, the name is put together from a version and
	// the prefix of its tool.
	if(VantoGameData::getCurrentWorldLine() == WorldLine::Heian)
		return facility.prefix;
	constexpr std::pair<int, std::string_view> versions[] = {{16, "v3"}, {24, "v35"}, {31, "v36"}, {37, "v37"}};
	std::string name;
	// The limits ascend and the first one that fits wins, as name is no longer empty after it. Id
	// 20 is past 16 but within 24, so it gets "v35".
	for(const auto& [lastId, version] : versions)
		if(name.empty() && facility.facilityId <= lastId)
			name = version;
	return name + "_" + ItemManager::getItemInfo(facility.instItemId).prefix;
}
}

void FacilityShopView::onStart()
{
	// Dereferences the jewel without a check, so the daily bonus jewel must exist by now.
	dailyBonus_ = addNote(*jewel(DailyBonusButton), "00:00", {0.5f, 0.33f}, 0.6f);
	// Comes after dailyBonus_ is set, because update dereferences it.
	setUpdating(true);
}

void FacilityShopView::update()
{
	reDrawDailyBonusTime(*dailyBonus_, "実行可");
}

RichJewelButtonView* FacilityShopView::addJewel(const Jewel& jewel)
{
	auto* button = put<RichJewelButtonView>(
		{.view = create<RichJewelButtonView>(
			 {.buttonSize = jewel.size, .buttonName = jewel.key, .speed = 2, .buttonId = jewel.number}, this),
			.centre = jewel.centre,
			.opacity = 0});
	// Put in with opacity 0, the jewel waits 0.3 seconds and is fully visible after 0.6.
	fadeIn(button, {.seconds = 0.3f, .delay = 0.3f});
	return button;
}

// Null if no jewel has this number, which happens when a shop leaves one out.
RichJewelButtonView* FacilityShopView::jewel(int number) const
{
	for(const Ref<RichJewelButtonView>& button : all<RichJewelButtonView>())
		if(button->buttonId == number)
			return button.get();
	return nullptr;
}

Label* FacilityShopView::addNote(RichJewelButtonView& jewel, std::string_view text, Vec2 centre, float scale)
{
	// centre is given in fractions of the jewel: {0.5, 0.33} on one of 80 × 80 lands at 40 and
	// about 26.
	const Size size = ViewHelper::getDownScale(&jewel);
	return jewel.put<Label>({.text = text,
		.font = "app_fonts/mincho_sink_font.fnt",
		.fontScale = scale,
		.centre = {size.width * centre.x, size.height * centre.y},
		.colour = {230, 230, 230}});
}

void FacilityShopView::enableButtons(bool isEnabled)
{
	for(const Ref<RichJewelButtonView>& button : all<RichJewelButtonView>())
		button->setButtonState(isEnabled);
}

void FacilityShopView::onMoneyChanged()
{
	// Not set back here, so it stays true for all later lists of the same visit.
	isMoneyUpdated_ = true;
	ShopWindow::onMoneyChanged();
}

void FacilityShopView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<FacilityShopView> events[] = {
		{RichJewelButtonView::pressed, &FacilityShopView::onJewel},
		{FacilityListView::talkWanted, &FacilityShopView::drawFacilityPurchaseTalk},
		{FacilityListView::closed, &FacilityShopView::onListClosed},
		{FacilityListView::asking, &FacilityShopView::onListAsks},
	};
	if(!hear(*this, events, event, data))
		ShopWindow::eventFromView(event, data);
}

void FacilityShopView::onJewel(RichJewelButtonView* jewel)
{
	switch(jewel->buttonId)
	{
	case SpeedUpButton:
		return onSelectFastItem();
	case BackButton:
		return onClose();
	case MaterialsButton:
		return onSelectSozai();
	case DailyBonusButton:
		return onSelectDailyBonus();
	default:
		// Any number not named above belongs to the derived shop.
		return onFacilityButton(jewel->buttonId);
	}
}

void FacilityShopView::onListAsks(bool isAsking)
{
	movePurse(isAsking ? betweenAnswers : besideList);
}

// --- What is said about a new building

void FacilityShopView::drawFacilityPurchaseTalk(int facilityId)
{
	// The one check of the id in this chain. drawFacilityInstDetail and playTalk dereference the
	// same lookup unasked, so they need an id that exists.
	if(HomeFacilityManager::sharedManager().getHomeFacilityInfo(facilityId))
		playTalk(facilityId, 'a', [=, this] { drawFacilityInstDetail(facilityId); });
}

void FacilityShopView::drawFacilityInstDetail(int facilityId)
{
	const HOME_FACILITY_INFO& facility = *HomeFacilityManager::sharedManager().getHomeFacilityInfo(facilityId);
	// Only the id is carried on into the callback; playTalk looks the facility up again.
	add(create<InstDetailView>(
			{.instId = facility.instItemId, .viewMode = InstDetailView::Built, .hasDrum = true, .delay = 0.1f}))
		->onClosed = [=, this] { playTalk(facilityId, 'b', [this] { onFacilityPurchaseTalkDone(); }); };
}

std::string FacilityShopView::talkAbout(const HOME_FACILITY_INFO& facility, char part)
{
	// For a talk name "abc" and part 'a' this gives "facility/fct_abc_a.vocht".
	return "facility/fct_" + talkNameOf(facility) + "_" + part + ".vocht";
}

void FacilityShopView::playTalk(int facilityId, char part, const std::function<void()>& next)
{
	const HOME_FACILITY_INFO& facility = *HomeFacilityManager::sharedManager().getHomeFacilityInfo(facilityId);
	TalkParserView* talk = add(create<TalkParserView>({.talkEventId = talkAbout(facility, part),
		.firstDelay = 0,
		.basePosY = std::trunc(ScreenPlaces::getDialogCenter())}));
	talk->addBg(black);
	talk->onClosed = next;
}
