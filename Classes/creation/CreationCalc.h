#pragma once

#include "ScreenPlaces.h"

// The places that the creation room shares with all who use it or its tools.
struct CreationCalc
{
	// The middle of the line where the wall meets the floor.
	static Vec2 getCreationRoomPos()
	{
		return {160, ScreenPlaces::convert480HeightToScreenHeight(480, false) -
						 ScreenPlaces::convert480HeightToScreenHeight(162, false)};
	}
	static constexpr float getCreationInstListHeight() { return 306; }
};
