/*
 * Shows a small dial whose needle turns with the share it is given. It rests on the sign for
 * offerings; gotoHounouMode() and finishHounouMode() move it into the room and back, both through
 * stand(). updateTimer() colours the two parts, while stand() colours the whole.
 */
#include "HomeHnHealTimer.h"

#include "HomeCalc.h"
#include "VantoGameData.h"
#include "ViewHelper.h"

#include <array>

namespace {
// Small enough to leave the word beside it free.
constexpr float onSign = 0.85f;
}

bool HomeHnHealTimer::init()
{
	constexpr float size = 15;
	// On the sign for offerings, below the number.
	constexpr std::array<Vec2, 3> places = {{{263.5f, 94.5f}, {293.5f, 99.5f}, {293.5f, 114.5f}}};
	const Vec2 place = VantoGameData::ofWorldLine(places);
	// The table counts downward from the line: 284 - 94.5 = 189.5 in the first home.
	rest_ = {place.x, HomeCalc::getBgObjBaseY() - place.y};
	setCascadesColour(true);
	ViewHelper::setContentSize(this, size, size);
	dial_ = put({.frame = "home_hn_feed_timer.png", .size = {size, size}, .centre = {size / 2, size / 2}});
	needle_ = put({.frame = "home_hn_feed_timer_needle.png", .size = {size, size}, .centre = {size / 2, size / 2}});
	setScale(onSign);
	ViewHelper::setCenter(this, rest_.x, rest_.y);
	return true;
}

void HomeHnHealTimer::updateTimer(float share, bool isFull)
{
	constexpr double soon = 0.9;
	constexpr Colour pink = {255, 128, 255};
	// Compared as double: 0.9f is slightly less than 0.9, so it isn't pointed out yet.
	const bool isPointedOut = isFull || static_cast<double>(share) >= soon;
	// A share of 0.25 gives 90 degrees; a full stock puts the needle at 0 whatever the share.
	needle_->setRotation(isFull ? 0 : share * 360);
	for(Node* part : {dial_, needle_})
		part->setColour(isPointedOut ? pink : white);
}

void HomeHnHealTimer::stand(Vec2 place, float factor, Colour colour)
{
	setColour(colour);
	setScale(factor);
	// Moved before it is shown again, so that it appears at the new place.
	ViewHelper::setCenter(this, place.x, place.y);
	showAgain(this);
}

void HomeHnHealTimer::gotoHounouMode()
{
	stand({15, HomeCalc::getHomeFeedViewPosY() - 29}, 1.2f, {255, 255, 0});
}

void HomeHnHealTimer::finishHounouMode()
{
	stand(rest_, onSign, white);
}
