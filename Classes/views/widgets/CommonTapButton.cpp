/*
 * Stacks a backdrop, the button's picture and a glow, and lets the glow pulse for as long as a
 * touch is awaited. `appearAt` places the mark, starts the pulses and fades it in; `stopAnim` ends
 * them and fades it out. The colour setters need the children that `init` makes.
 */
#include "CommonTapButton.h"

#include "Fades.h"
#include "GameViewUtil.h"
#include "GlowPulse.h"
#include "ViewHelper.h"

namespace {
constexpr float usualSize = 25;
constexpr int backTag = 10000;
constexpr int glowTag = 10002;
constexpr float pulsePeriod = 1.4f;
}

bool CommonTapButton::init(float sizeFactor)
{
	const float size = usualSize * sizeFactor;
	const Vec2 middle = {size / 2, size / 2};
	ViewHelper::setContentSize(this, size, size);
	put({
		{.frame = StaticEffects::getEftImagePath(5),
			.size = {size * 1.3f, size * 1.3f},
			.centre = middle,
			.tag = backTag},
		{.picture = "Images/common/common_tap_button.png", .size = {size, size}, .centre = middle},
		{.frame = StaticEffects::getEftImagePath(12),
			.size = {size, size},
			.centre = middle + Vec2{0, 1},
			.colour = {200, 255, 200},
			.tag = glowTag},
	});
	return true;
}

void CommonTapButton::startIdleAnim()
{
	GlowPulse{.to = pulseScale}.run(child(glowTag));
	// Each round starts the next one, and `pulseScale` is read anew each time, so a change shows
	// from the next pulse on.
	after(pulsePeriod, [this] { startIdleAnim(); });
}

void CommonTapButton::appearAt(Vec2 middle)
{
	ViewHelper::setCenter(this, middle.x, middle.y);
	// Has to come before the new pulse and fade, which it would otherwise stop as well.
	stopActions();
	startIdleAnim();
	setOpacity(0);
	fadeIn(this);
}

void CommonTapButton::stopAnim()
{
	stopActions();
	fadeOut(this);
}

void CommonTapButton::changeBgColor(Colour colour)
{
	child(backTag)->setColour(colour);
}

void CommonTapButton::changeEftColor(Colour colour)
{
	child(glowTag)->setColour(colour);
}

void CommonTapButton::setBasicParam()
{
	pulseScale = 2.5f;
	changeBgColor({0, 100, 160});
	changeEftColor({70, 140, 140});
}
