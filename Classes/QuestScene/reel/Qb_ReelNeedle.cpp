/*
 * Moves the needle by one step per call of step(), and places and turns it by its angle. Over a
 * held-up piece it pauses after each step. Stopping only fades it; it stands still because its
 * owner calls step() no more.
 */
#include "Qb_ReelNeedle.h"

#include "Fades.h"
#include "Random.h"
#include "ReelRing.h"
#include "VantoGameData.h"
#include "ViewHelper.h"

namespace {
constexpr float radius = 90;
constexpr int halfPiece = static_cast<int>(KtReel::pieceDegrees / 2);
constexpr int longestStall = 10;
// What the difficulties from 0 on take off its speed.
constexpr std::array<float, 3> slower = {0, 3, 6};
}

bool Qb_ReelNeedle::init()
{
	angle_ = static_cast<float>(Random::next() % 45);
	ViewHelper::setContentSize(this, 40, 40);
	put({.frame = "qb_reel_needle.png", .size = {40, 40}, .centre = {20, 20}});
	calcPos();
	setOpacity(0);
	return true;
}

void Qb_ReelNeedle::setNeedleSpeed(float speed)
{
	const int difficulty = VantoGameData::sharedManager().rouletteDifficulty;
	const bool isKnown = difficulty >= 0 && difficulty < std::ssize(slower);
	// From 10, difficulty 2 leaves 4 degrees a step; an unknown difficulty takes nothing off.
	speed_ = speed - (isKnown ? slower[static_cast<size_t>(difficulty)] : 0);
}

void Qb_ReelNeedle::calcPos()
{
	const Vec2 place = reelRing::at(radius, angle_);
	ViewHelper::setCenter(this, place.x, place.y);
	setRotation(angle_);
}

void Qb_ReelNeedle::step()
{
	if(!isStarted_)
		return;
	if(stallFrames_ > 0)
	{
		--stallFrames_;
		return;
	}
	angle_ += speed_;
	if(angle_ >= 360)
		angle_ -= 360;
	calcPos();
	// With 72 passed to addDebuffRad() the centre is 90, so each step that ends between 72 and 108
	// costs 1 to 10 frames.
	for(const int centre : stallCentres_)
		if(std::abs(angle_ - static_cast<float>(centre)) < halfPiece)
			stallFrames_ = Random::next() % longestStall + 1;
}

void Qb_ReelNeedle::addDebuffRad(int placeDegrees)
{
	stallCentres_.insert(placeDegrees + halfPiece);
}

void Qb_ReelNeedle::onStartNeedle()
{
	isStarted_ = true;
	stopActions();
	setOpacity(0);
	fadeIn(this);
}

void Qb_ReelNeedle::onStopNeedle()
{
	fadeOut(this, {.seconds = 0.4f, .delay = 0.2f});
}
