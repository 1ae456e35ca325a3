/*
 * Scales the glow while it brightens and fades, each half taking 0.56 of 1.12 seconds.
 */
#include "GlowPulse.h"

#include "GameViewUtil.h"

void GlowPulse::run(Node* glow) const
{
	glow->setOpacity(0);
	glow->setScale(from);
	glow->run(action::together(
		action::scaleTo(seconds, to, to), GameViewUtil::createFadeInOutSequence(seconds / 2, seconds / 2, 0)));
}
