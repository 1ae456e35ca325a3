#pragma once

#include "ScreenPlaces.h"

#include <algorithm>

// The places that the creation room shares with all who use it or its tools.
struct CreationCalc
{
	// The middle of the line where the wall meets the floor.
	static Vec2 getCreationRoomPos() { return {160, ScreenPlaces::getScreenTop() - ScreenPlaces::heightOf(162)}; }
	static constexpr float getCreationInstListHeight() { return 306; }
	// Of the floor's picture, which reaches down to the tools however tall the window is.
	static float getFloorHeight(float top)
	{
		return std::max(ScreenPlaces::getFooterOdd(40) + 120, top - getCreationInstListHeight());
	}
};
