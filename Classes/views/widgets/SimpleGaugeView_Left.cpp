/*
 * Draws a bar over a background of the same size and shows a value by the bar's horizontal scale.
 */
#include "SimpleGaugeView_Left.h"

#include "Fades.h"
#include "GameViewUtil.h"
#include "ViewHelper.h"

namespace {
constexpr int barTag = 1;
}

bool SimpleGaugeView_Left::init(Size size)
{
	ViewHelper::setContentSize(this, size.width, size.height);
	const Vec2 corner = {0, size.height};
	put({.picture = "Images/common/common_grad_gauge_bg.png", .size = size, .origin = corner});
	put({.picture = "Images/common/common_grad_gauge.png", .size = size, .origin = corner, .tag = barTag});
	return true;
}

void SimpleGaugeView_Left::setGaugeColor(Colour colour)
{
	// Kept as well as painted, since the flash in updateGauge needs a colour to end in.
	colour_ = colour;
	child(barTag)->setColour(colour);
}

void SimpleGaugeView_Left::updateGauge(int value, int maximum, bool animate, float delay)
{
	// A zero in either number gives an empty bar and avoids a division by zero; 30 of 120 gives
	// 0.25. Nothing is clamped, so the caller keeps the value within the maximum.
	const float share = value && maximum ? static_cast<float>(value) / static_cast<float>(maximum) : 0;
	Node* bar = child(barTag);
	if(!animate)
		return bar->setScale(share, 1);
	// The delay counts only on this path; without animation the scale changes at once.
	runAfter(bar, delay,
		action::together(action::scaleTo(0.2f, share, 1),
			GameViewUtil::createColorAnimSequence(0.1f, 0.1f, {180, 30, 30}, colour_, 0)));
}
