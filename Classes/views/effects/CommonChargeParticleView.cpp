/*
 * Alternates two mirrored glows in one place, each call of startIdleAnim pulsing one and
 * scheduling the next; init starts the chain.
 */
#include "CommonChargeParticleView.h"

#include "GameViewUtil.h"
#include "GlowPulse.h"
#include "ViewHelper.h"

namespace {
constexpr int firstGlowTag = 10000;
}

bool CommonChargeParticleView::init(const Options& options)
{
	pulseSeconds_ = options.animSpeed;
	const float size = 100 * options.sizeCoef;
	ViewHelper::setContentSize(this, size, size);
	for(const int i : {0, 1})
		put({.frame = StaticEffects::getEftImagePath(4),
			.size = {size, size},
			.centre = {size / 2, size / 2},
			.opacity = 0,
			.flippedX = i == 1,
			.tag = firstGlowTag + i});
	startIdleAnim();
	return true;
}

void CommonChargeParticleView::startIdleAnim()
{
	GlowPulse{.from = 2, .to = 1, .seconds = 2 * pulseSeconds_}.run(child(firstGlowTag + next_));
	next_ = 1 - next_;
	// With pulseSeconds_ at 1, one glow is given 2 s at 0, the other starts at 1.01 and the first
	// again at 2.02, so they overlap but a glow's own pulses do not.
	after(pulseSeconds_ + 0.01f, [this] { startIdleAnim(); });
}

void CommonChargeParticleView::changeEftColor(Colour colour)
{
	for(const int i : {0, 1})
		child(firstGlowTag + i)->setColour(colour);
}

void CommonChargeParticleView::changeEftImage(std::string_view path)
{
	for(const int i : {0, 1})
		ViewHelper::setSpriteTexture(child<Sprite>(firstGlowTag + i), path);
}
