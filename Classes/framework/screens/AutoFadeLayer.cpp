/*
 * Removes the layer after a delay, faded or at once; both ways end in the virtual
 * `execFadeOutDone`, which subclasses can override.
 */
#include "AutoFadeLayer.h"

void AutoFadeLayer::execFadeOut(float delay, float duration)
{
	run(action::sequence(
		action::wait(delay), action::fadeTo(duration, 0), action::call([this] { execFadeOutDone(); })));
}

void AutoFadeLayer::execQuickRemove(float delay)
{
	after(delay, [this] { execFadeOutDone(); });
}

void AutoFadeLayer::execFadeOutDone()
{
	remove();
}
