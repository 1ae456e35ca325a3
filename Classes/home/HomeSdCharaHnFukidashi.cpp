/*
 * A speech bubble that slides in with a text and fades out by itself. reDrawMessage restarts the
 * entrance and sets a countdown, which update runs down frame by frame. flipWindow and
 * setRotate180 change the picture and also the side from which the next entrance comes.
 */
#include "HomeSdCharaHnFukidashi.h"

#include "ViewHelper.h"

bool HomeSdCharaHnFukidashi::init(float letters)
{
	constexpr int boldFont = 1;
	constexpr Vec2 middle = {size.width / 2, size.height / 2};
	ViewHelper::setContentSize(this, size.width, size.height);
	window_ = put<Sprite>({.picture = "Images/feed/feed_fukidashi.png", .size = size, .centre = middle});
	text_ =
		put<Label>({.view = ViewHelper::createTextLabel(" ", boldFont, black, letters), .centre = middle - Vec2{0, 2}});
	text_->setAlign(Align::Centre);
	setUpdating(true);
	return true;
}

void HomeSdCharaHnFukidashi::reDrawMessage(std::string_view text, float delay)
{
	constexpr int readingFrames = 90;
	constexpr float seconds = 0.2f;
	// The resting place is read before the shift below, as the move has to end there.
	const Vec2 place = ViewHelper::getDownScalePos(position().x, position().y);
	stopActions();
	setOpacity(0);
	setScale(0.95f);
	// Begins 5 left and 5 up; a flipped bubble begins 5 right, one upside down 5 lower.
	setPosition(position() + ViewHelper::getScalePos(isFlipped_ ? 5 : -5, isUpsideDown_ ? -5 : 5));
	text_->setText(text);
	// Counted from this call, so a delay shortens the time for reading.
	framesLeft_ = readingFrames;
	runAfter(this, delay, action::scaleTo(seconds, 1, 1));
	fadeIn(this, {.seconds = seconds, .delay = delay});
	moveTo(this, place, {.seconds = seconds, .delay = delay});
}

void HomeSdCharaHnFukidashi::update()
{
	// Stops at 0, so the fade starts once for each message.
	if(framesLeft_ > 0 && --framesLeft_ == 0)
		fadeOut(this);
}

void HomeSdCharaHnFukidashi::flipWindow(bool flipped)
{
	window_->setFlippedX(flipped);
	isFlipped_ = flipped;
}

void HomeSdCharaHnFukidashi::setRotate180()
{
	ViewHelper::setSpriteTexture(window_, "Images/feed/feed_fukidashi_180.png");
	ViewHelper::setScale(window_, size.width, size.height);
	ViewHelper::setCenter(text_, size.width / 2, size.height / 2 + 4);
	isUpsideDown_ = true;
}
