/*
 * Builds the shop's picture from room, landscape and jewels, and opens a list for the category of
 * the jewel pressed. Marks on the jewels show which categories have something new to build. When a
 * list closes, the marks are refreshed, and the landscape too if money has changed during the
 * visit.
 */
#include "FacilityShopView_Heian.h"

#include "FacilityGeoramaView.h"
#include "FacilityListView.h"
#include "HomeCalc.h"
#include "HomeFacilityManager.h"
#include "Lesson.h"
#include "RichJewelButtonView.h"
#include "ViewHelper.h"

namespace {
using Info = HOME_FACILITY_INFO;
constexpr float centreY = HomeCalc::getShoppingViewCenterY();
}

// The numbers from 6 on keep clear of those in Button, which onJewel handles itself. Entries
// without a category open no list and carry no mark.
const FacilityShopView::Jewel FacilityShopView_Heian::jewels[] = {
	{SpeedUpButton, "ad_movie", 70, {40, 322}},
	{BackButton, "redback", 65, {160, 82}},
	{MaterialsButton, "sozaiget", 65, {40, 112}},
	{DailyBonusButton, "dailybonus", 80, {276, 318}},
	{6, "fc_water", 65, {180, 170}, Info::Water},
	{7, "fc_wood", 65, {70, 232}, Info::SpiritTree},
	{8, "fc_trap", 65, {284, 132}, Info::Traps},
	{9, "fc_earth", 65, {234, 246}, Info::Field},
	{10, "ritsuinst", 65, {156, 318}, Info::ToolBuildings},
};

void FacilityShopView_Heian::onStart()
{
	constexpr Size size = FacilityGeoramaView::size;
	// The lower part of home's own picture.
	const auto room = create<Sprite>("Images/home/home_heian_image.jpg");
	// The picture has two pixels to a point. Its lowest 270 points are 540 pixels, so the cut
	// begins at 1136 - 540 = 596 and is 640 wide.
	room->setTextureRect(
		ViewHelper::convertTextureSize(room.get(), {0, 1136 - 2 * size.height, 2 * size.width, 2 * size.height}));
	drawRoom({.view = room, .size = size, .centre = {160, centreY}, .colour = dusk}, dimming);
	// Together with the room it stands in.
	landscape_ = put<FacilityGeoramaView>(
		{.view = create<FacilityGeoramaView>(nullptr), .centre = {160, centreY}, .opacity = 0});
	fadeTo(landscape_, 200, {.delay = 0.15f});
	for(const Jewel& jewel : jewels)
	{
		// Until that lesson has been taught the jewel is missing altogether, and newMarks_ has no
		// entry for its category.
		if(jewel.category == Info::ToolBuildings && !isTaught(Lesson::RitsusTools))
			continue;
		RichJewelButtonView* button = addJewel(jewel);
		// Places the mark towards a corner, whatever the jewel's size: at 65 it is centred on
		// 55.25 both ways.
		const float corner = 0.85f * static_cast<float>(jewel.size);
		if(jewel.category)
			newMarks_[jewel.category] = button->put(
				{.frame = "home_new_inst_icon_v2.png", .size = {30, 27}, .centre = {corner, corner}, .opacity = 220});
	}
	// Only after the loop, since it looks up the daily bonus jewel that was added there.
	FacilityShopView::onStart();
	reDrawAbleFacilityIcon();
	addSequelSign();
	tell(lessonDue, Lesson::PastFacilities);
}

void FacilityShopView_Heian::reDrawAbleFacilityIcon()
{
	// Only the keys matter here: a category that is absent has its mark hidden, so marks also
	// vanish once nothing is left to open.
	const std::map<int, int> open = HomeFacilityManager::sharedManager().isSomeAbleOpenFacility();
	for(const auto& [category, mark] : newMarks_)
		mark->setVisible(open.contains(category));
}

void FacilityShopView_Heian::onFacilityButton(int number)
{
	// A number that is not in the table opens nothing.
	if(const Jewel* pressed = firstOf(jewels, [=](const Jewel& one) { return one.number == number; }))
		openList(create<FacilityListView>({.listKind = pressed->category}, this));
}

void FacilityShopView_Heian::onListClosed()
{
	FacilityShopView::onListClosed();
	reDrawAbleFacilityIcon();
	// Without a change of money nothing was built, so the landscape can stay and home needs no
	// news.
	if(!isMoneyUpdated_)
		return;
	landscape_->reDrawAll();
	tell(homeImproved, 0);
}
