/*
 * Plays a short mark of ring and text at a given place; initPos moves it there and starts the
 * animation afresh, so one cursor can serve again and again.
 */
#include "QbEnemyTargetCursor.h"

#include "ScreenPlaces.h"
#include "ViewHelper.h"

bool QbEnemyTargetCursor::init()
{
	constexpr Size size = {60, 60};
	constexpr Vec2 middle = {30, 30};
	ViewHelper::setContentSize(this, size.width, size.height);
	ViewHelper::setCenter(this, 160, ScreenPlaces::middle());
	ring_ = put({.picture = "Images/common/target_cursor/target_cursor_ring.png",
		.size = size,
		.centre = middle,
		.opacity = 0});
	text_ = put({.picture = "Images/common/target_cursor/target_cursor_text.png",
		.size = size,
		.centre = middle,
		.opacity = 0});
	return true;
}

void QbEnemyTargetCursor::initPos(Vec2 place)
{
	ViewHelper::setCenter(this, place.x, place.y);
	exexAnim();
}

void QbEnemyTargetCursor::exexAnim()
{
	constexpr float shown = 58.0f / 60;
	for(Node* part : {ring_, text_})
	{
		// A run still under way would otherwise go on fading the parts during the new one.
		part->stopActions();
		part->setOpacity(0);
	}
	text_->setScale(2);
	text_->run(action::scaleTo(0.1f, 1, 1));
	fadeIn(text_, {.seconds = 0.1f});
	ring_->setRotation(0);
	ring_->setScale(0.9f);
	ring_->run(action::scaleTo(0.2f, 1, 1));
	ring_->run(action::rotateBy(0.25f, 90));
	fadeIn(ring_);
	// The fade-out waits about 0.97 seconds and takes 0.3, so the mark is gone after some 1.27
	// seconds.
	for(Node* part : {ring_, text_})
		fadeOut(part, {.seconds = 0.3f, .delay = shown});
}
