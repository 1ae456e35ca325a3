/*
 * Gives shadows their wet ink and washed paper looks. Both ink and washed lay a closed curve, keep
 * a copy of its path, fill it, then clip to it for streaks and an edge crescent; the copy is
 * needed because clipping uses up the current path. The outline's direction matters to the fringe,
 * and points must not be empty for washed.
 */
#include "ThingShadow.h"

namespace things {
namespace {
// Tufts of wet ink along a closed way, leaning the way the shadow is blown.
void fringe(const Pen& pen, const cairo_path_t* way, Vec2 wind)
{
	Vec2 last;
	double rest = 0;
	int number = 0;
	// A header's length counts itself and its points, so each hop lands on the next command. A
	// closing command has no point to read and is skipped first.
	for(int i = 0; i < way->num_data; i += way->data[i].header.length)
	{
		if(way->data[i].header.type == CAIRO_PATH_CLOSE_PATH)
		{
			continue;
		}
		const Vec2 place = at(way->data[i + 1].point.x, way->data[i + 1].point.y);
		const Vec2 step = place - last;
		const double length = std::hypot(step.x, step.y);
		last = place;
		// The distance grows just for real line steps. With steps of 1 a tuft comes at every
		// third, when the sum 3 passes 2.6; length zero never reaches the division below.
		if(way->data[i].header.type == CAIRO_PATH_MOVE_TO || length <= 0 || (rest += length) < 2.6)
		{
			continue;
		}
		rest = 0;
		const double reach = 2 + 5 * ui::noise(++number * 1.37, 5);
		const Vec2 along = step / static_cast<float>(length);
		// The tip leans to the left of the walking direction, which is outwards when the points
		// run clockwise on screen.
		const Vec2 tip = place + at(along.y * reach * 0.55 + wind.x * reach, -along.x * reach * 0.55 + wind.y * reach);
		pen.canvas().polygon({place - along * 2.4f, tip, place + along * 2.4f});
	}
	pen.canvas().fill(dark);
}
}

void ink(Pen& pen, const std::vector<Vec2>& points, Vec2 wind)
{
	cairo_t* cairo = pen.cairo();
	pen.canvas().curve(points, true);
	// Flattening leaves only straight pieces, as fringe expects.
	cairo_path_t* way = cairo_copy_path_flat(cairo);
	cairo_new_path(cairo);
	// The tufts go first, so that the body covers their roots.
	fringe(pen, way, wind);
	cairo_append_path(cairo, way);
	double left = 0;
	double top = 0;
	double right = 0;
	double bottom = 0;
	cairo_path_extents(cairo, &left, &top, &right, &bottom);
	pen.canvas().fillVertical(rgb(0x33294a), rgb(0x0d0a13), true);
	CanvasState state(pen.canvas());
	cairo_clip(cairo);
	for(int i = 0; i < 7; ++i)
	{
		const double x = left + (right - left) * (0.08 + 0.14 * i);
		const double sway = 12 * ui::noise(i * 2.3, left) - 6;
		pen.canvas().brush({at(x, top + (bottom - top) * 0.1), at(x + sway, (top + bottom) / 2), at(x - sway, bottom)},
			{0.6, 3.4, 1.5}, rgb(0x7a68a8, 0.13), 0.8);
	}
	for(const auto& [depth, strength] : Places{{1.1, 0.85}, {2.6, 0.35}})
		crescent(cairo, way, depth, depth, rim.faded(strength));
	cairo_path_destroy(way);
}

void washed(Pen& pen, std::vector<Vec2> points, Paint paint, Paint deep)
{
	cairo_t* cairo = pen.cairo();
	pen.canvas().curve(points, true);
	cairo_path_t* way = cairo_copy_path(cairo);
	pen.canvas().fillVertical(paint, deep, true);
	{
		// The clip must end before the outline, or its outer half would be cut away.
		CanvasState state(pen.canvas());
		cairo_clip(cairo);
		for(int i = 0; i < 16; ++i)
		{
			const double x = -48 + i * 6.4;
			const double top = -50 + 60 * ui::noise(i * 1.7, 3);
			pen.canvas().brush({at(x, top), at(x + 5 * ui::noise(i, 7) - 2, top + 24), at(x + 2, top + 52)},
				{0.5, 4.5, 0.8}, deep.darker(0.35).faded(0.2), 0.8);
		}
		crescent(cairo, way, -4.5, -4, rgb(0x2d1a48, 0.34));
	}
	cairo_path_destroy(way);
	// The list is a copy, so closing it for the brush leaves the caller's points alone.
	points.push_back(points.front());
	pen.canvas().curve(points);
	pen.canvas().stroke(palette::ink, 1.2);
	pen.canvas().brush(points, {1.2, 3.2, 1.6, 3.6, 1.2, 2.8, 1.4, 3.4, 1.2}, palette::ink, 0.1);
}

void wisp(Pen& pen, const std::vector<Vec2>& points, double width)
{
	pen.canvas().brush(points, {width, width * 0.6, 0.4}, dark.lighter(0.06), 0.35);
}

void eye(Pen& pen, double x, double y, double w, double h)
{
	pen.canvas().glow(x, y, w * 2.4, ember.faded(0.75));
	pen.dot(x, y, w, h, rgb(0xfff0b8)).dot(x, y, w * 0.4, h * 0.7, palette::vermilion);
}

}
