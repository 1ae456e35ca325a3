/*
 * Turns engine points into the logical points of the screens by dividing by the scale of
 * VantoScreenConfig, and works out distances and directions. Dialog centre, footer and the
 * 480-point heights all build on getScreenTop, so they are right only after initScreenConfig has
 * set the scale.
 */
#include "ScreenPlaces.h"

#include "Random.h"
#include "Stage.h"
#include "VantoScreenConfig.h"

#include <algorithm>
#include <cmath>

namespace {
float scale()
{
	return VantoScreenConfig::sharedManager().scale();
}

float length(Vec2 vector)
{
	return std::sqrt(vector.x * vector.x + vector.y * vector.y);
}

float randomOffset(int range, int minimum)
{
	// A range of 0 gives 0 and ignores the minimum. With range 5 and minimum 10, a draw of 7 gives
	// 10 + 7 % 5 = 12; a second draw picks the sign.
	const int magnitude = range == 0 ? 0 : minimum + Random::next() % range;
	return static_cast<float>(Random::next() % 2 == 0 ? -magnitude : magnitude);
}
}

Vec2 ScreenPlaces::getActualPosForTouch(const Touch& touch)
{
	const VantoScreenConfig& screen = VantoScreenConfig::sharedManager();
	// The margins are engine points and go before the division, the banner offset is in logical
	// points and goes after it.
	return (touch.position - screen.margins()) / screen.scale() - Vec2{0, screen.bannerOffset()};
}

Vec2 ScreenPlaces::getActualPosFromDeviceTouch(const Touch& touch)
{
	return (touch.position - Vec2{0, VantoScreenConfig::sharedManager().margins().y}) / scale();
}

float ScreenPlaces::convert480WidthToScreenWidth(float x)
{
	return x / 480 * (VantoScreenConfig::getWinSize().width / scale());
}

float ScreenPlaces::getScreenTop()
{
	return VantoScreenConfig::getWinSize().height / scale();
}

float ScreenPlaces::getDialogCenter()
{
	return std::min(getScreenTop() * 0.5f, 300.0f);
}

float ScreenPlaces::convert480HeightToScreenHeight(float y, bool clamp)
{
	constexpr float tallest = 1.25f;
	float height = getScreenTop();
	if(clamp && y >= 0 && height >= tallest * y)
		height = tallest * y;
	return y / 480 * height;
}

float ScreenPlaces::getFooterOdd(float limit)
{
	// A height of 650 is 50 above 600, which a limit of 30 cuts to 30.
	return std::min(std::max(getScreenTop() - 600, 0.0f), limit);
}

Size ScreenPlaces::conver320_568()
{
	const float height = std::max(getScreenTop(), 568.0f);
	return {height / 568 * 320, height};
}

bool ScreenPlaces::isRectHit(Vec2 point, const Rect& rect)
{
	return rect.contains(point);
}

bool ScreenPlaces::isRectHitForAnchor_0_1(Vec2 point, const Rect& edges)
{
	// Left, top, right and bottom.
	return point.x >= edges.x && point.x <= edges.width && point.y >= edges.height && point.y <= edges.y;
}

Vec2 ScreenPlaces::getRandomCrossVec(int rangeX, int rangeY, int minimumX, int minimumY)
{
	const float x = randomOffset(rangeX, minimumX);
	return {x, randomOffset(rangeY, minimumY)};
}

Vec2 ScreenPlaces::getVerticalVector(Vec2 vector, bool normalise)
{
	// A quarter turn to the left: (3, 4) becomes (-4, 3), or (-0.8, 0.6) when normalised. A vector
	// of length 0 comes back as it is, since it can't be divided.
	const Vec2 turned = {-vector.y, vector.x};
	const float size = length(turned);
	return normalise && size > 0 ? turned / size : turned;
}

float ScreenPlaces::checkViewDistance(Vec2 point, const Node& node)
{
	// Takes the node's position as its lower left corner; `point` is already in logical points.
	const Vec2 half = {node.contentSize().width / 2, node.contentSize().height / 2};
	return length(point - (node.position() + half) / scale());
}

double ScreenPlaces::getInnerProduct(Vec2 a, Vec2 b)
{
	// Dividing by both lengths leaves the cosine of the angle between them; a vector without
	// length gives 0.
	const float lengths = length(a) * length(b);
	return lengths == 0 ? 0 : (a.x * b.x + a.y * b.y) / lengths;
}

int ScreenPlaces::calc2pointRelation(Vec2 from, Vec2 to)
{
	// Whole degrees, cut towards zero, so no angle falls between the bounds: 44.9 counts as 44 and
	// gives 1. With y upwards, 1 is right, 2 up, 3 left and 4 down; two equal points give 1.
	const int angle = static_cast<int>(std::atan2(to.y - from.y, to.x - from.x) * 57.29578f);
	if(angle >= -45 && angle <= 44)
		return 1;
	if(angle >= 45 && angle <= 134)
		return 2;
	return angle >= -135 && angle <= -46 ? 4 : 3;
}
