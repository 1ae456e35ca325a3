#pragma once

#include "Thing.h"

#include <map>

// What a video brings once a day.
struct DailyBonus
{
	enum Reward
	{
		SpeedUps = 1,
		// One of each element.
		Charms = 2,
	};

	// A moment in the future counts as long past.
	static bool isDue() { return secondsLeft() <= 0; }
	// Until the next one; below 0 afterwards.
	static int secondsLeft();
	static std::map<Thing, int> contents(int reward);
	// The next one is due a day from now.
	static void receive(int reward);
};
