#include "YoikuFoodResultMsg.h"

#include "VantoUtil.h"
#include "ViewHelper.h"

bool YoikuFoodResultMsg::init(const Options& options)
{
	constexpr Size size = {187, 64};
	ViewHelper::setContentSize(this, size.width, size.height);
	put({.picture = "Images/yoiku/yoiku_msg_window.png", .size = size, .centre = {93.5f, 32}});
	text_ = put({.text = VantoUtil::changeSeparatorToChLine(options.text, "+", 0),
		.fontSize = 13,
		.centre = {88.5f, 32},
		.colour = black,
		.opacity = 0});
	ViewHelper::setCenter(this, options.centre.x, options.centre.y);
	setOpacity(0);
	after(options.delay, [this] { execDraw(); });
	return true;
}

void YoikuFoodResultMsg::execDraw()
{
	constexpr float seconds = 0.15f;
	// Long enough to read two lines.
	constexpr float staysFor = 1.8f;
	const Vec2 rest = position();
	setScale(0.5f);
	setPosition(rest + Vec2{30, -30});
	run(action::together(action::scaleTo(seconds, 1, 1), action::moveTo(seconds, rest), action::fadeTo(seconds, 255)));
	fadeIn(text_, {.delay = 0.2f});
	fadeAway(this, {.delay = staysFor});
}
