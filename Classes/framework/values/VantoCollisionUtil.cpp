/*
 * Tests lines, circles and polygons against each other and collects where they meet. Polygons are
 * first turned into placed edges by `edgesOf`; each edge then goes through the line or circle
 * test, and `note` stores the contacts in the lists that the caller gave. When no edge is met,
 * `isInside` decides whether one shape lies within the other. Contacts are appended, so lists keep
 * what they held before.
 */
#include "VantoCollisionUtil.h"

#include <cmath>

namespace {
constexpr Vec2 lowest = {25, 100};
constexpr Vec2 highest = {295, 455};

struct Edge
{
	Vec2 from;
	Vec2 to;

	Vec2 middle() const { return (from + to) * 0.5f; }
};

float cross(Vec2 a, Vec2 b)
{
	return a.x * b.y - a.y * b.x;
}

float dot(Vec2 a, Vec2 b)
{
	return a.x * b.x + a.y * b.y;
}

float length(Vec2 vector)
{
	return std::sqrt(dot(vector, vector));
}

Vec2 normalised(Vec2 vector)
{
	const float size = length(vector);
	// A zero vector comes back as it is, which avoids a division by zero.
	return size == 0 ? vector : vector / size;
}

Rect record(Vec2 first, Vec2 second)
{
	return {first.x, first.y, second.x, second.y};
}

std::vector<Edge> edgesOf(const COLLISION_POLYGON& polygon)
{
	// Here y grows upward, but the vertices count it downward, hence the changed sign below. With
	// the middle at (100, 200) and a 40 by 20 box the corner is (80, 210), and vertex (10, 5)
	// lands on (90, 205).
	const Vec2 corner = polygon.position + Vec2{-polygon.size.width / 2, polygon.size.height / 2};
	std::vector<Vec2> placed;
	for(const Vec2 vertex : polygon.vertices)
	{
		Vec2& point = placed.emplace_back(corner + Vec2{vertex.x, -vertex.y});
		VantoCollisionUtil::checkOutOfBounds(point, true);
	}
	std::vector<Edge> edges;
	// The remainder leads the last corner back to the first. A single corner gives one edge
	// without length.
	for(size_t i = 0; i < placed.size(); ++i)
		edges.push_back({placed[i], placed[(i + 1) % placed.size()]});
	return edges;
}

// Whether the point lies on the same side of all edges.
bool isInside(Vec2 point, const std::vector<Edge>& edges)
{
	// Each edge votes -1 or 1, and only a unanimous vote reaches the number of edges. Taking the
	// absolute value lets the corners run either way round. A point exactly on an edge's line
	// votes 1.
	int sum = 0;
	for(const Edge& edge : edges)
		sum += cross(edge.to - edge.from, point - edge.from) < 0 ? -1 : 1;
	return std::abs(sum) == static_cast<int>(edges.size());
}

void note(Vec2 point, Rect edge, std::vector<Vec2>* points, std::vector<Rect>* edges)
{
	if(points)
		points->push_back(point);
	if(edges)
		edges->push_back(edge);
}

bool crosses(Vec2 a, Vec2 b, const std::vector<Edge>& polygon, std::vector<Vec2>* points, std::vector<Rect>* edges)
{
	bool hit = false;
	// Goes on after a hit, so that the contacts with all edges are noted.
	for(const Edge& edge : polygon)
	{
		Vec2 crossing;
		if(!VantoCollisionUtil::checkLineLineHit(a, b, edge.from, edge.to, crossing, true))
			continue;
		note(crossing, record(edge.from, edge.to), points, edges);
		hit = true;
	}
	return hit;
}
}

bool VantoCollisionUtil::checkLineLineHit(Vec2 a, Vec2 b, Vec2 e, Vec2 f, Vec2& crossing, bool segmentsOnly)
{
	if(a == b || e == f)
		return false;
	const float denominator = cross(b - a, f - e);
	// The crossing's share of the way from a to b, once divided. For (0,0)-(10,0) and (5,-5)-(5,5)
	// it is 50 / 100, which gives (5, 0). Parallel lines miss unless they lie on one another; a
	// share of 0 then makes a the crossing.
	float share = cross(f - e, a - e);
	if(denominator != 0)
		share /= denominator;
	else if(share != 0 && cross(b - a, a - e) != 0)
		return false;
	crossing = a + (b - a) * share;
	return !segmentsOnly || (checkIsPointOnTheLine(crossing, a, b) && checkIsPointOnTheLine(crossing, e, f));
}

bool VantoCollisionUtil::lineIntersect(Vec2 a, Vec2 b, Vec2 e, Vec2 f, float& s, float& t)
{
	if(a == b || e == f)
		return false;
	s = cross(f - e, a - e);
	t = cross(b - a, a - e);
	const float denominator = cross(b - a, f - e);
	// Parallel lines can't be divided out: s and t stay raw cross products, and the answer only
	// tells whether the lines coincide.
	if(denominator == 0)
		return s == 0 || t == 0;
	s /= denominator;
	t /= denominator;
	return true;
}

bool VantoCollisionUtil::checkIsPointOnTheLine(Vec2 point, Vec2 a, Vec2 b)
{
	// Compares only the distance from the segment's middle, so the point must already be on the
	// line through a and b. The ends count.
	return length(point - (a + b) * 0.5f) <= length(b - a) / 2;
}

bool VantoCollisionUtil::checkLineCircleHit(
	Vec2 centre, float radius, Vec2 start, Vec2 direction, Vec2* near, Vec2* far)
{
	if(radius < 0 || direction == Vec2())
		return false;
	const Vec2 unit = normalised(direction);
	const Vec2 way = start - centre;
	// The line is endless both ways. Radius 5 around (0, 0), from (-10, 3) along x: `along` is
	// -10, `rest` 25 + 100 - 109 = 16, so the points are (-4, 3) and (4, 3).
	const float along = dot(unit, way);
	float rest = radius * radius + along * along - dot(way, way);
	// Rounding could push a tangent just below 0 and lose the hit.
	if(std::abs(rest) < 0.000001f)
		rest = 0;
	if(rest < 0)
		return false;
	const float half = std::sqrt(rest);
	if(near)
		*near = start + unit * (-along - half);
	if(far)
		*far = start + unit * (half - along);
	return true;
}

Rect VantoCollisionUtil::convertRectByCenterPos(Vec2 first, Vec2 second, Vec2 centre)
{
	const Vec2 size = second - first;
	return {centre.x - size.x / 2, centre.y + size.y / 2, size.x, size.y};
}

bool VantoCollisionUtil::checkOutOfBounds(Vec2& point, bool clamp)
{
	const Vec2 inside = {std::clamp(point.x, lowest.x, highest.x), std::clamp(point.y, lowest.y, highest.y)};
	// Compared before the point is overwritten; a point on the border counts as inside.
	const bool outside = inside != point;
	if(clamp)
		point = inside;
	return outside;
}

bool VantoCollisionUtil::checkCollisionForCircleVsPolygon(
	Vec2 centre, float radius, const COLLISION_POLYGON& polygon, std::vector<Vec2>* points, std::vector<Rect>* edges)
{
	const std::vector<Edge> placed = edgesOf(polygon);
	bool hit = false;
	for(const Edge& edge : placed)
	{
		Vec2 near;
		Vec2 far;
		if(!checkLineCircleHit(centre, radius, edge.from, edge.to - edge.from, &near, &far))
			continue;
		const float half = length(edge.to - edge.from) / 2;
		const bool hasNear = length(near - edge.middle()) < half;
		const bool hasFar = length(far - edge.middle()) < half;
		if(!hasNear && !hasFar)
			continue;
		// The middle of the chord when both points lie on the edge, otherwise the one that does.
		const Vec2 contact = hasNear && hasFar ? (near + far) * 0.5f : hasNear ? near : far;
		note(contact, record(edge.from, edge.to), points, edges);
		hit = true;
	}
	return hit || isInside(centre, placed);
}

bool VantoCollisionUtil::checkCollisionForLineVsPoly(
	Vec2 a, Vec2 b, const COLLISION_POLYGON& polygon, std::vector<Vec2>* points, std::vector<Rect>* edges)
{
	const std::vector<Edge> placed = edgesOf(polygon);
	const bool hit = crosses(a, b, placed, points, edges);
	return hit || isInside((a + b) * 0.5f, placed);
}

bool VantoCollisionUtil::checkCollisionForPolyVsPoly(const COLLISION_POLYGON& first, const COLLISION_POLYGON& second,
	std::vector<Vec2>* points, std::vector<Rect>* edges)
{
	const std::vector<Edge> placed = edgesOf(second);
	if(first.vertices.empty())
		return placed.empty();
	bool hit = false;
	// `crosses` stands before `hit`, or the short circuit would skip the contacts of later edges.
	for(const Edge& edge : edgesOf(first))
		hit = crosses(edge.from, edge.to, placed, points, edges) || hit;
	// A lone point counts wherever it lies.
	return hit || (first.vertices.size() == 1 && !placed.empty()) || isInside(first.position, placed);
}

bool VantoCollisionUtil::getCrossPosForCircleVsCircle(
	Vec2 centre1, float radius1, Vec2 centre2, float radius2, std::vector<Vec2>* points, std::vector<Rect>* crossings)
{
	const Vec2 way = centre2 - centre1;
	const float square = dot(way, way);
	// Scaled by the squared distance to put off the division until the centres are known to
	// differ. Two radii of 5 with centres 6 apart on x: `along` 18, `rest` 576, middle (3, 0),
	// crossings (3, -4) and (3, 4).
	const float along = (radius1 * radius1 + square - radius2 * radius2) / 2;
	const float rest = radius1 * radius1 * square - along * along;
	if(square == 0 || rest < 0)
		return false;
	const Vec2 middle = centre1 + way * (along / square);
	const Vec2 aside = Vec2{way.y, -way.x} * (std::sqrt(rest) / square);
	note(middle, record(middle + aside, middle - aside), points, crossings);
	return true;
}

Vec2 VantoCollisionUtil::calcReflectVec(Vec2 vector, Vec2 line)
{
	const Vec2 from = normalised(vector);
	const Vec2 to = normalised(line);
	// Turning the line onward by the angle between vector and line mirrors the vector at it: (1,
	// -1) along (1, 0) gives about (0.71, 0.71). The result has length 1, whatever the vector's
	// was.
	const float angle = std::atan2(cross(from, to), dot(from, to));
	const float sine = std::sin(angle);
	const float cosine = std::cos(angle);
	return {to.x * cosine - to.y * sine, to.x * sine + to.y * cosine};
}
