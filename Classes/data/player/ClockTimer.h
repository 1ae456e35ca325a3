#pragma once

#include "Saved.h"

// Something that is due every so many seconds, also while the game is closed. A clock that was set back makes it due at
// once.
struct ClockTimer
{
	const Saved<int>& stamp;
	unsigned interval = 0;

	unsigned elapsed(unsigned now) const { return now - static_cast<unsigned>(stamp.get()); }
	// Not yet in the very second.
	bool isDue(unsigned now) const { return elapsed(now) > interval; }
	// The rest of a started interval is lost.
	void restart(unsigned now) const { stamp = static_cast<int>(now); }
};
