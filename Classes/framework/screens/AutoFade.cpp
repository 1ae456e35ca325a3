/*
 * Builds the sequence of waits and fades for a short-lived view, leaving out steps that are too
 * short.
 */
#include "AutoFade.h"

namespace {
bool counts(float seconds)
{
	// 0.005 seconds gives 0 and is skipped; 0.5 gives 50.
	return static_cast<int>(seconds * 100) > 0;
}
}

bool AutoFade::hasDelay() const
{
	return counts(delay);
}

ActionPtr AutoFade::action(std::function<void()> whenGone) const
{
	std::vector<ActionPtr> steps;
	if(counts(delay))
		steps.push_back(action::wait(delay));
	if(counts(fadeIn))
		steps.push_back(action::fadeTo(fadeIn, 255));
	if(counts(hold))
		steps.push_back(action::wait(hold));
	if(counts(fadeOut))
		steps.push_back(action::fadeTo(fadeOut, 0));
	// Added even when all steps are skipped, so `whenGone` still gets its call.
	steps.push_back(action::call(std::move(whenGone)));
	return action::sequence(std::move(steps));
}
