#pragma once

#include "Geometry.h"

class Node;
struct Touch;

// Where things lie on this window: its heights as screens know them, touches, distances and directions.
class ScreenPlaces
{
public:
	// --- Places. Logical points: 320 wide, from the lower left corner of the scene.
	static Vec2 getActualPosForTouch(const Touch& touch);
	static Vec2 getActualPosFromDeviceTouch(const Touch& touch);
	static float convert480WidthToScreenWidth(float x);
	static float getScreenTop();
	static float getDialogCenter();
	static float middle() { return getScreenTop() / 2; }
	// Where a height on a screen of 480 points lies on this one; with `clamp` no more than a quarter higher.
	static float heightOf(float y) { return convert480HeightToScreenHeight(y, false); }
	static float convert480HeightToScreenHeight(float y, bool clamp);
	static float getFooterOdd(float limit);
	static Size conver320_568();

	// --- Geometry.
	static bool isRectHit(Vec2 point, const Rect& rect);
	static bool isRectHitForAnchor_0_1(Vec2 point, const Rect& edges);
	static Vec2 getRandomCrossVec(int rangeX, int rangeY, int minimumX, int minimumY);
	static Vec2 getVerticalVector(Vec2 vector, bool normalise);
	static float checkViewDistance(Vec2 point, const Node& node);
	static double getInnerProduct(Vec2 a, Vec2 b);
	static int calc2pointRelation(Vec2 from, Vec2 to);
};
