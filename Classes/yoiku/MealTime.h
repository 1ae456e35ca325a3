#pragma once

// The time of day at which somebody is fed, by the numbers that the companions' words know.
struct MealTime
{
	enum Zone
	{
		Night = 0,
		Morning = 1,
		Day = 2,
		Evening = 3,
		LateNight = 5,
	};

	static constexpr int at(int hour)
	{
		return hour < 5 ? LateNight : hour < 12 ? Morning : hour < 17 ? Day : hour < 19 ? Evening : Night;
	}
};
