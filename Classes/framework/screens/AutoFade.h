#pragma once

#include "Action.h"

#include <functional>

// The life of things that pop up and vanish, in seconds; what is shorter than a hundredth is left out.
struct AutoFade
{
	float delay = 0;
	float hold = 0;
	float fadeIn = 0;
	float fadeOut = 0;

	// Waits, fades in, holds and fades out, then calls.
	ActionPtr action(std::function<void()> whenGone) const;
	bool hasDelay() const;
	// From the first glimpse on.
	float shownSeconds() const { return hold + fadeIn + fadeOut; }
};
