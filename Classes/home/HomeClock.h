#pragma once

#include "ClockTimer.h"
#include "VantoGameData.h"

#include <algorithm>

// What time brings to the home.
struct HomeClock
{
	// An offering more.
	static ClockTimer offering() { return {VantoGameData::feedTimeStamp, 80}; }
	// The next spirit whose power leaks.
	static ClockTimer superMode() { return {VantoGameData::superTimeStamp, 1200}; }

	// Whole intervals count; a full stock takes no more.
	static int offeringsAfter(unsigned elapsed, int count, int most)
	{
		const ClockTimer timer = offering();
		return elapsed > timer.interval
				   ? static_cast<int>(std::min<unsigned>(static_cast<unsigned>(count) + elapsed / timer.interval,
						 static_cast<unsigned>(std::max(most, 0))))
				   : count;
	}
	// In turn, among those who are there; 0 when nobody is. The twelfth, when alone, waits a turn.
	template <class IsThere>
	static int nextSuperChara(int previous, IsThere isThere)
	{
		constexpr int last = 12;
		int charaId = previous + 1;
		for(int turn = 0; turn < last; ++turn)
		{
			if(charaId <= last && isThere(charaId))
				return charaId;
			charaId = charaId >= last ? 1 : charaId + 1;
		}
		return 0;
	}
};
