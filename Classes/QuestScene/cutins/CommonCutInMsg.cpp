/*
 * Lays out a strip and its text unseen, fades both in after the delay, and on removal, timed or
 * asked for by the owner, slides the text off while the whole layer fades.
 */
#include "CommonCutInMsg.h"

#include "ScreenPlaces.h"
#include "ViewHelper.h"

bool CommonCutInMsg::init(const Options& options)
{
	const float y = options.posY.value_or(ScreenPlaces::middle() - 20);
	band_ = put({.picture = "Images/util/simple_white_poly.png",
		.size = {320, 60},
		.centre = {160, y},
		.colour = {128, 0, 0},
		.opacity = 0});
	text_ = put({.text = options.text, .font = fonts::styled, .fontScale = 1.2f, .centre = {140, y}, .opacity = 0});
	after(options.delay, [this, stay = options.removeAfter] { enter(stay); });
	return true;
}

void CommonCutInMsg::enter(std::optional<float> removeAfter)
{
	fadeTo(band_, 200);
	fadeIn(text_);
	// A quick 20 in 0.2 seconds, then a slow drift of 10 more over 4 seconds.
	text_->run(action::sequence(
		action::moveBy(0.2f, ViewHelper::getScalePos(20, 0)), action::moveBy(4, ViewHelper::getScalePos(10, 0))));
	if(removeAfter)
		after(*removeAfter, [this] { onRemove(); });
}

void CommonCutInMsg::onRemove()
{
	text_->run(action::moveBy(0.3f, ViewHelper::getScalePos(320, 0)));
	fadeOut(text_, {.seconds = 0.3f});
	fadeAway(this, {.seconds = 0.5f});
}
