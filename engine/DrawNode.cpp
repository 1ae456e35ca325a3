/*
 * Keeps a list of polygons and, at each drawing, hands those with at least two points to the
 * renderer: first the fill, then one four-sided piece for each side of the border, if it has a
 * width. Colours and alphas are stored as given and meet the node's own shown colour and opacity
 * only while drawing.
 */
#include "DrawNode.h"

#include "Renderer.h"

#include <cmath>

namespace {
Shown painted(const Shown& shown, Colour colour, float alpha)
{
	// The product is an int, so it can't overflow a byte: 200 * 128 / 255 gives 100.
	const auto times = [](uint8_t a, uint8_t b) { return static_cast<uint8_t>(a * b / 255); };
	const Colour mixed = {times(shown.colour.red, colour.red), times(shown.colour.green, colour.green),
		times(shown.colour.blue, colour.blue)};
	return {shown.transform, mixed, static_cast<uint8_t>(std::lround(shown.opacity * std::clamp(alpha, 0.0f, 1.0f)))};
}

Vec2 unit(Vec2 distance)
{
	const float length = std::hypot(distance.x, distance.y);
	return length > 0 ? distance / length : Vec2{};
}

// How far a corner of the border lies from the corner of the polygon, so that neighbouring sides meet.
Vec2 corner(Vec2 before, Vec2 here, Vec2 after, float half)
{
	const Vec2 in = unit(here - before);
	const Vec2 out = unit(after - here);
	const Vec2 side = unit({-in.y - out.y, in.x + out.x});
	// The cosine between the corner's direction and the normal of the incoming side. At a right
	// angle it is 0.707, so a half width of 1 reaches 1.414 far; the floor of 0.25 keeps sharp
	// points within four half widths.
	const float share = side.x * -in.y + side.y * in.x;
	return side * (half / std::max(share, 0.25f));
}
}

void DrawNode::clear()
{
	polygons_.clear();
}

void DrawNode::addPolygon(
	std::vector<Vec2> points, Colour fill, float fillAlpha, Colour border, float borderAlpha, float borderWidth)
{
	polygons_.push_back({std::move(points), fill, fillAlpha, border, borderAlpha, borderWidth});
}

void DrawNode::draw(Renderer& renderer, const Shown& shown)
{
	for(const Polygon& polygon : polygons_)
	{
		const std::vector<Vec2>& points = polygon.points;
		const size_t count = points.size();
		if(count < 2)
			continue;
		renderer.polygon(points, painted(shown, polygon.fill, polygon.fillAlpha));
		if(polygon.borderWidth <= 0)
			continue;
		const Shown border = painted(shown, polygon.border, polygon.borderAlpha);
		const auto offset = [&](size_t i) {
			// Adding the count first keeps the unsigned index from wrapping: before point 0 of 4
			// comes point 3.
			return corner(points[(i + count - 1) % count], points[i], points[(i + 1) % count], polygon.borderWidth / 2);
		};
		for(size_t i = 0; i < count; i++)
		{
			const size_t next = (i + 1) % count;
			const Vec2 start = offset(i);
			const Vec2 end = offset(next);
			// Neighbouring pieces use the same offset at their common corner, so they share that
			// edge. Half of the width lies on either side of the outline.
			const Vec2 side[] = {points[i] + start, points[next] + end, points[next] - end, points[i] - start};
			renderer.polygon(side, border);
		}
	}
}
