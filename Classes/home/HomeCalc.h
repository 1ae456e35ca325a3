#pragma once

#include "Geometry.h"

// The fixed places of the home, in logical points, shared by all that stands there.
struct HomeCalc
{
	// Where a small figure has its feet, and whether it looks the other way.
	struct Spot
	{
		Vec2 place;
		bool isFlipped = false;
	};
	// On the home's floor. Who has no place there stands at 0, 0.
	static Spot getHomeNormalModeCharaPos(int charaId, int worldLine);
	// In the room where they take offerings, six at a time.
	static Spot getHomeFeedModeCharaPos(int charaId);
	// For their names there.
	static Vec2 getHomeFeedModeCharaInfoPos(int charaId);
	// For the mark of their mood beside them; flipped for a mark that points to the left.
	static Spot getHomeFeedModeEmotionPos(int charaId);

	// The line on which the backgrounds, the buttons and the dial are hung up.
	static constexpr float getBgObjBaseY() { return 284; }
	// The upper edge of the room for offerings, which is 180 high.
	static float getHomeFeedViewPosY();
	static constexpr float getHomeFeedViewBgH() { return 180; }
	static constexpr float getShoppingViewCenterY() { return 220; }
	static constexpr Vec2 getHomeFloorCenterPos() { return {160, 47}; }
	static constexpr Vec2 getHomeTempleCenterPos() { return {245.5f, 169}; }
	// The n-th of a heap, five in a row.
	static Vec2 calcHomePrizePos(Vec2 origin, int number);
	static constexpr bool isMultiCreatePrizeType(int kind) { return kind != 1 && kind != 2; }
};
