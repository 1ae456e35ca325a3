#include "CommonChargeParticleView.h"

#include "Children.h"
#include "GameViewUtil.h"
#include "GlowPulse.h"
#include "ViewHelper.h"

namespace {
constexpr int firstGlowTag = 10000;
}

bool CommonChargeParticleView::init(const Params& params)
{
	pulseSeconds_ = valueOf(params, "animSpeed").real();
	const float size = 100 * valueOf(params, "sizeCoef").real();
	ViewHelper::setContentSize(this, size, size);
	for(const int i : {0, 1})
		glowScale_ = putChild(*this, {.frame = StaticEffects::getEftImagePath(4),
										 .size = {size, size},
										 .centre = {{size / 2, size / 2}},
										 .opacity = 0,
										 .flippedX = i == 1,
										 .tag = firstGlowTag + i})
						 ->scale();
	startIdleAnim();
	return true;
}

void CommonChargeParticleView::startIdleAnim()
{
	GlowPulse{.from = 2, .to = 1, .seconds = 2 * pulseSeconds_}.run(child(firstGlowTag + next_), glowScale_);
	next_ = 1 - next_;
	GameViewUtil::execDelayCallBack(this, pulseSeconds_ + 0.01f, [this] { startIdleAnim(); });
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
