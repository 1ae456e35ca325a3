#pragma once

#include "Geometry.h"

#include <vector>

// A polygon on the playfield: the middle and size of its box, and its corners counted from the box's upper left
// corner, y downward. What would lie outside the playfield is moved to its border.
struct COLLISION_POLYGON
{
	Vec2 position;
	Size size;
	std::vector<Vec2> vertices;
};

// Which lines, circles and polygons meet on the playfield, and where. Edges that were met are written as rectangles:
// the origin is their first end, the size their second. Lists that nobody asks for may be null.
class VantoCollisionUtil
{
public:
	static bool checkLineLineHit(Vec2 a, Vec2 b, Vec2 e, Vec2 f, Vec2& crossing, bool segmentsOnly);
	// The crossing as shares s of AB and t of EF.
	static bool lineIntersect(Vec2 a, Vec2 b, Vec2 e, Vec2 f, float& s, float& t);
	static bool checkIsPointOnTheLine(Vec2 point, Vec2 a, Vec2 b);
	static bool checkLineCircleHit(
		Vec2 centre, float radius, Vec2 start, Vec2 direction, Vec2* near = nullptr, Vec2* far = nullptr);
	static Rect convertRectByCenterPos(Vec2 first, Vec2 second, Vec2 centre);
	// True when the point lies outside the playfield; with `clamp` it is moved to the border.
	static bool checkOutOfBounds(Vec2& point, bool clamp);
	static bool checkCollisionForCircleVsPolygon(Vec2 centre, float radius, const COLLISION_POLYGON& polygon,
		std::vector<Vec2>* points, std::vector<Rect>* edges);
	static bool checkCollisionForLineVsPoly(
		Vec2 a, Vec2 b, const COLLISION_POLYGON& polygon, std::vector<Vec2>* points, std::vector<Rect>* edges);
	static bool checkCollisionForPolyVsPoly(const COLLISION_POLYGON& first, const COLLISION_POLYGON& second,
		std::vector<Vec2>* points, std::vector<Rect>* edges);
	static bool getCrossPosForCircleVsCircle(Vec2 centre1, float radius1, Vec2 centre2, float radius2,
		std::vector<Vec2>* points, std::vector<Rect>* crossings);
	static Vec2 calcReflectVec(Vec2 vector, Vec2 line);
};
