#pragma once

#include "KtReel.h"

#include <cmath>

// Where things lie on the ring of the reel: 200 points wide, degrees clockwise from straight up.
namespace reelRing {
inline constexpr float size = 200;
inline constexpr Vec2 middle = {size / 2, size / 2};

inline Vec2 polar(float radius, float degrees)
{
	const float angle = degrees * 3.14159265f / 180;
	return {radius * std::sin(angle), radius * std::cos(angle)};
}
inline Vec2 at(float radius, float degrees)
{
	return middle + polar(radius, degrees);
}
// Where a piece begins, and its middle.
inline float pieceStart(int piece)
{
	return static_cast<float>(piece) * KtReel::pieceDegrees;
}
inline float pieceMiddle(int piece)
{
	return pieceStart(piece) + KtReel::pieceDegrees / 2;
}
inline float placeStart(int place)
{
	return static_cast<float>(place) * KtReel::placeDegrees;
}
}
