/*
 * Pulses a single ring image by restarting a GlowPulse every 1.4 s; the ring stays transparent
 * until startIdleAnim is called.
 */
#include "CommonIdleRingEffect.h"

#include "Fades.h"
#include "GameViewUtil.h"
#include "GlowPulse.h"
#include "ViewHelper.h"

namespace {
constexpr int glowTag = 10000;
constexpr float pulsePeriod = 1.4f;
}

bool CommonIdleRingEffect::init(const Options& options)
{
	const float size = 100 * options.sizeCoef;
	ViewHelper::setContentSize(this, size, size);
	put({.frame = StaticEffects::getEftImagePath(12),
		.size = {size, size},
		.centre = {size / 2, size / 2 + 1},
		.colour = {200, 255, 200},
		.opacity = 0,
		.tag = glowTag});
	return true;
}

void CommonIdleRingEffect::startIdleAnim()
{
	GlowPulse().run(child(glowTag));
	after(pulsePeriod, [this] { startIdleAnim(); });
}

void CommonIdleRingEffect::stopAnim()
{
	// Must come before the fade: stopping the actions afterwards would stop the fade as well.
	stopActions();
	fadeOut(this);
}

void CommonIdleRingEffect::changeEftColor(Colour colour)
{
	child(glowTag)->setColour(colour);
}
