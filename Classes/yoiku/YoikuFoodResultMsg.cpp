/*
 * Pops up a small message window, keeps it for a moment and fades it out again. init leaves it
 * transparent; the owner sets the text and the place, then calls execDrawWithDelay, and the rest
 * runs on timers.
 */
#include "YoikuFoodResultMsg.h"

#include "VantoUtil.h"
#include "ViewHelper.h"

bool YoikuFoodResultMsg::init()
{
	constexpr Size size = {187, 64};
	ViewHelper::setContentSize(this, size.width, size.height);
	put({.picture = "Images/yoiku/yoiku_msg_window.png", .size = size, .centre = {93.5f, 32}});
	text_ = put<Label>({.text = " ", .fontSize = 13, .centre = {88.5f, 32}, .colour = black, .opacity = 0});
	setOpacity(0);
	return true;
}

void YoikuFoodResultMsg::reDrawMessage(const std::string& text)
{
	text_->setText(VantoUtil::changeSeparatorToChLine(text, "+", 0));
}

void YoikuFoodResultMsg::execDrawWithDelay(float delay)
{
	after(delay, [this] { execDraw(); });
}

void YoikuFoodResultMsg::execDraw()
{
	constexpr float seconds = 0.15f;
	// Long enough to read two lines.
	constexpr float staysFor = 1.8f;
	// Read when the drawing starts, not when the delay does; the window grows towards this place
	// from 30 to the right and 30 below.
	const Vec2 rest = position();
	setScale(0.5f);
	setPosition(rest + Vec2{30, -30});
	run(action::together(action::scaleTo(seconds, 1, 1), action::moveTo(seconds, rest), action::fadeTo(seconds, 255)));
	fadeIn(text_, {.delay = 0.2f});
	after(staysFor, [this] { execRemove(); });
}

void YoikuFoodResultMsg::execRemove()
{
	fadeAway(this);
}
