#include "GlowPulse.h"

#include "GameViewUtil.h"

void GlowPulse::run(Node* glow, Vec2 baseScale) const
{
	glow->setOpacity(0);
	glow->setScale(baseScale.x * from, baseScale.y * from);
	glow->run(action::together(action::scaleTo(seconds, baseScale.x * to, baseScale.y * to),
		GameViewUtil::createFadeInOutSequence(seconds / 2, seconds / 2, 0)));
}
