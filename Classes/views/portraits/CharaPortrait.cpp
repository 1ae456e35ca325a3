/*
 * Lays an eye and a mouth sprite over a body sprite and exchanges their frames to blink, speak and
 * change expression. A subclass fills a Look and hands it to show(), which has to run before
 * anything touches the sprites. baseEyeState_ and baseMouthState_ hold the expression that was
 * set, while blinking and speaking change only what is drawn and then go back to it. Blinks form a
 * chain of delayed calls, and each finish starts the next as long as autoBlink_ holds.
 */
#include "CharaPortrait.h"

#include "CharaManager.h"
#include "Fades.h"
#include "ViewHelper.h"

#include <algorithm>
#include <utility>

namespace {
constexpr float blinkSeconds = 0.1f;
constexpr float blinkPause = 3;
constexpr float secondBlinkPause = 1;
constexpr int blinksToSecond = 5;
constexpr float fadeSeconds = 0.2f;

Rect around(const Rect& one, const Rect& other)
{
	const float x = std::min(one.x, other.x);
	const float y = std::min(one.y, other.y);
	return {x, y, std::max(one.x + one.width, other.x + other.width) - x,
		std::max(one.y + one.height, other.y + other.height) - y};
}

// What is longer than the room comes into its middle.
float wayInto(float from, float length, float roomFrom, float roomLength)
{
	// The result is a shift, not a place. With a room from 20 to 120, a length of 50 at 10 gives
	// last = 70 and a shift of +10. A length of 120 gives last = 0, so it is put at 10 and stands
	// out by 10 on both sides.
	const float last = roomFrom + roomLength - length;
	return (last < roomFrom ? (roomFrom + last) / 2 : std::clamp(from, roomFrom, last)) - from;
}
}

void CharaPortrait::show(Look look)
{
	look_ = std::move(look);
	charaId_ = look_.charaId;
	if(!getBodyImage())
	{
		// Lets a colour or tint set on the portrait reach the three sprites.
		setCascadesColour(true);
		for(const int tag : {BodyTag, EyeTag, MouthTag})
			add(create<Sprite>(), 0, tag);
	}
	ViewHelper::setContentSize(this, look_.size.width, look_.size.height);

	Sprite* body = getBodyImage();
	ViewHelper::reDrawImageForSpriteSheet(body, look_.bodyFrame);
	ViewHelper::setScale(body, look_.size.width, look_.size.height);
	ViewHelper::setCenter(body, look_.size.width / 2, look_.size.height / 2);
	ViewHelper::reDrawImageForSpriteSheet(getEyeImage(), look_.eyeStem + "normal.png");
	ViewHelper::reDrawImageForSpriteSheet(getMouseImage(), look_.mouthStem + "normal.png");
	// Called by its qualified name, so that an override doesn't run: FullCharaView's needs the
	// layer of emotions, which is added only after show().
	CharaPortrait::setFlip(isFlipped_);
}

void CharaPortrait::placePart(Sprite* part, const Rect& rect) const
{
	part->setFlippedX(isFlipped_);
	ViewHelper::setScale(part, rect.width, rect.height);
	// Rects count from the upper left corner down, the sprites' places from the bottom up.
	// Mirrored in a width of 200, a part at x 30 with width 40 lands at 200 - 30 - 40 = 130.
	const float x = isFlipped_ ? look_.size.width - rect.x - rect.width : rect.x;
	ViewHelper::setOrigin(part, x, look_.size.height - rect.y);
}

void CharaPortrait::setFlip(bool flipped)
{
	isFlipped_ = flipped;
	getBodyImage()->setFlippedX(flipped);
	placePart(getEyeImage(), look_.eye);
	placePart(getMouseImage(), look_.mouth);
	moveIntoRoom();
}

void CharaPortrait::keepFaceWithin(const Rect& room)
{
	const Vec2 corner = ViewHelper::getScalePos(room.x, room.y);
	const Vec2 size = ViewHelper::getScalePos(room.width, room.height);
	room_ = {corner.x, corner.y, size.x, size.y};
	// The present position counts as the one the caller chose, so no earlier shift may be taken
	// back from it.
	wayIntoRoom_ = {};
	moveIntoRoom();
}

void CharaPortrait::moveIntoRoom()
{
	if(!room_)
		return;
	// Takes back the last shift first. Otherwise shifts would add up with each flip or change of
	// character, and the face would be measured from the wrong place.
	setPosition(position() - wayIntoRoom_);
	// Brows may be hidden, and the skin below the lips.
	constexpr float seen = 0.75f;
	Rect eyes = getEyeImage()->boundingBox();
	eyes.height *= seen;
	Rect mouth = getMouseImage()->boundingBox();
	mouth.y += mouth.height * (1 - seen);
	mouth.height *= seen;
	const auto inParent = [this](const Rect& part) {
		return Transform{.x = part.x, .y = part.y}.then(toParent()).around(part.size());
	};
	const Rect face = inParent(around(eyes, mouth));
	// If eyes and mouth together are taller than the room, the eyes alone decide, on both axes.
	const Rect shown = face.height > room_->height ? inParent(eyes) : face;
	wayIntoRoom_ = {
		wayInto(shown.x, shown.width, room_->x, room_->width), wayInto(shown.y, shown.height, room_->y, room_->height)};
	setPosition(position() + wayIntoRoom_);
}

void CharaPortrait::setAutoBlink(bool blinks)
{
	// Switching it off cancels nothing: a blink already scheduled still happens, and
	// onBlinkFinish() then schedules no more.
	autoBlink_ = blinks;
	if(blinks)
		execBlinkWithDelay(blinkPause);
}

void CharaPortrait::execBlinkWithDelay(float delay)
{
	after(delay, [this] { execBlink(); });
}

void CharaPortrait::execBlink()
{
	// A smiling eye isn't closed, but the finish is scheduled all the same, or the chain would
	// break here.
	if(baseEyeState_ != SmilingEye)
		reDrawEye(ClosedEye, false);
	after(blinkSeconds, [this] { onBlinkFinish(); });
}

void CharaPortrait::onBlinkFinish()
{
	// Reads the base only now, so an expression set during the blink appears when the eye opens.
	reDrawEye(baseEyeState_, false);
	if(!autoBlink_)
		return;
	// Every fifth blink is soon followed by another.
	const bool isSecond = ++blinkCount_ == blinksToSecond;
	// The extra blink, 1 second later, already counts as the first of the next five.
	if(isSecond)
		blinkCount_ = 0;
	execBlinkWithDelay(isSecond ? secondBlinkPause : blinkPause);
}

void CharaPortrait::reDrawEye(int state, bool keepAsBase)
{
	// Replaced before it is kept, so that a blink also returns to the narrow eye.
	if(state == AngryEye && !look_.hasAngryEye)
		state = NarrowEye;
	if(keepAsBase)
		baseEyeState_ = state;
	ViewHelper::reDrawImageForSpriteSheet(
		getEyeImage(), look_.eyeStem + CharaManager::getCharaEyeImagePrefix(state) + ".png");
	placePart(getEyeImage(), look_.eye);
}

void CharaPortrait::reDrawMouse(int state)
{
	// Only this method changes the base; execSpeak() goes through showMouth() and so can find its
	// way back.
	baseMouthState_ = state;
	showMouth(state);
}

void CharaPortrait::showMouth(int state)
{
	ViewHelper::reDrawImageForSpriteSheet(
		getMouseImage(), look_.mouthStem + CharaManager::getCharaMouthImagePrefix(state) + ".png");
	placePart(getMouseImage(), look_.mouth);
}

void CharaPortrait::reDrawEyeWithDelay(int state, float delay)
{
	after(delay, [this, state] { reDrawEye(state); });
}

void CharaPortrait::reDrawMouseWithDelay(int state, float delay)
{
	after(delay, [this, state] { reDrawMouse(state); });
}

void CharaPortrait::reDrawAllParts(const std::map<int, int>& parts)
{
	if(const int eye = valueOf(parts, 2))
		reDrawEye(eye);
	if(const int mouth = valueOf(parts, 1))
		reDrawMouse(mouth);
}

void CharaPortrait::execSpeak(int count, float startDelay, float interval)
{
	Sprite* mouth = getMouseImage();
	// Ends an earlier speech, whose steps would otherwise mix with the new ones.
	mouth->stopActions();
	std::vector<ActionPtr> steps;
	steps.push_back(action::wait(startDelay));
	// Each round takes two intervals: a count of 3 with 0.1 s after a delay of 0.5 s lasts 1.1 s.
	// An OpenMouth base closes to NormalMouth, as no movement would be seen otherwise.
	for(int i = 0; i < count; ++i)
	{
		steps.push_back(action::call([this] { showMouth(OpenMouth); }));
		steps.push_back(action::wait(interval));
		// It may have been set anew meanwhile.
		steps.push_back(action::call(
			[this] { showMouth(baseMouthState_ == OpenMouth ? static_cast<int>(NormalMouth) : baseMouthState_); }));
		steps.push_back(action::wait(interval));
	}
	mouth->run(action::sequence(std::move(steps)));
}

void CharaPortrait::setAllColorWithAnim(Colour colour, float duration, float delay)
{
	runAfter(this, delay, action::tintTo(duration, colour));
}

void CharaPortrait::viewFade(bool shown)
{
	if(shown)
	{
		// An earlier fade out has left the portrait hidden.
		setVisible(true);
		fadeIn(this, {.seconds = fadeSeconds});
	}
	else
		fadeOut(this, {.seconds = fadeSeconds, .then = [this] { viewFadeDone(); }});
}
