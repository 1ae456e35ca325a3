/*
 * Draws the four tab buttons, the button home and the ring, and turns presses into the events
 * pressed and home. The ring stands where current_ says, whether a press or a call of mark set it.
 * addCurrentIcon has to come after init and before anything that moves or colours the ring,
 * presses included, because ring_ is null until then.
 */
#include "InfoFooter.h"

#include "CommonJewelButton.h"
#include "ScreenPlaces.h"
#include "ViewHelper.h"

#include <cmath>

namespace {
constexpr std::array<std::string_view, 4> keys = {"i_item", "i_mtg", "i_memory", "i_confi"};
constexpr std::string_view ringPicture = "Images/common/jewel_button_eft.png";
constexpr Colour locked = {80, 80, 80};
}

bool InfoFooter::init()
{
	// Set before the buttons are made, as placeOf measures from it.
	height_ = std::trunc(ScreenPlaces::getFooterOdd(20) + 90);
	ViewHelper::setContentSize(this, 320, height_);
	ViewHelper::setOrigin(this, 0, height_);
	put({
		{.picture = "Images/util/simple_white_poly.png",
			.size = {320, height_ - 38},
			.origin = {0, height_ - 38},
			.colour = {56, 13, 11}},
		{.picture = "Images/info/info_footer.png", .size = {320, 90}, .origin = {0, height_}},
	});
	// Tabs count from 1 and the arrays from 0. Each button captures its own tab by value.
	for(int tab = 1; tab <= tabs; ++tab)
		buttons_[static_cast<size_t>(tab - 1)] = put<CommonJewelButton>(
			{.view = create<CommonJewelButton>(
				 {.size = 50, .name = keys[static_cast<size_t>(tab - 1)], .onPress = [this, tab] { onButton(tab); }}),
				.centre = placeOf(tab)});
	home_ = put<CommonJewelButton>(
		{.view = create<CommonJewelButton>({.size = 72, .name = "back", .onPress = [this] { tell(home); }}),
			.centre = {287, height_ - 49}});
	return true;
}

void InfoFooter::addCurrentIcon()
{
	ring_ = put({.picture = ringPicture, .size = {50, 50}});
	reDrawCurrentIcon();
}

void InfoFooter::setCurrentIconColor(Colour colour)
{
	ring_->setColour(colour);
}

void InfoFooter::reDrawCurrentIcon()
{
	const Vec2 place = placeOf(current_);
	ViewHelper::setCenter(ring_, place.x, place.y);
}

// They stand in a zigzag.
Vec2 InfoFooter::placeOf(int tab) const
{
	// Tab 1 lies at x 22.5 and 55 below height_, tab 2 at x 68.5 and 63 below it.
	return {22.5f + 46 * static_cast<float>(tab - 1), height_ - (tab % 2 ? 55 : 63)};
}

void InfoFooter::onButton(int tab)
{
	tell(pressed, tab);
	mark(tab);
}

void InfoFooter::mark(int tab)
{
	current_ = tab;
	reDrawCurrentIcon();
}

void InfoFooter::enableButtons(bool isEnabled)
{
	// A tab locked on its own stays off when the others are switched on again.
	for(size_t i = 0; i < buttons_.size(); ++i)
		buttons_[i]->enableButton(isEnabled && !isLocked_[i]);
	home_->enableButton(isEnabled);
}

void InfoFooter::disableSingleButton(int tab, bool isGrey)
{
	const size_t i = static_cast<size_t>(tab - 1);
	// Remembered, or the next enableButtons(true) would wake this tab.
	isLocked_[i] = true;
	buttons_[i]->enableButton(false);
	if(isGrey)
		buttons_[i]->setColour(locked);
}

void InfoFooter::enableSingleButton(int tab)
{
	const size_t i = static_cast<size_t>(tab - 1);
	isLocked_[i] = false;
	buttons_[i]->enableButton(true);
	// White takes away the grey that disableSingleButton may have given it.
	buttons_[i]->setColour(white);
}

void InfoFooter::drawActiveEffect(int tab)
{
	flash({.picture = ringPicture, .size = {80, 80}, .centre = placeOf(tab), .colour = {255, 128, 128}},
		{.growth = 0.5f});
}
