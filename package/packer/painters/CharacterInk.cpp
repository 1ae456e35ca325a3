/*
 * Turns lists of points into smooth curves and paints them with cairo. handles gives the bend of
 * one segment; trace puts these Bézier curves on the current path, while sampled breaks the same
 * curves into points, from which pen builds a band of changing width. Inside and Moved save
 * cairo's state before they clip or move it.
 */
#include "CharacterInk.h"

#include <cmath>

namespace ink {
namespace {

Spot direction(Spot from, Spot to)
{
	const Spot way = to - from;
	const double size = length(way);
	// Points that coincide have no direction; the zero vector avoids a division by zero and leaves
	// the handles on their points.
	return size > 1e-9 ? Spot{way.x / size, way.y / size} : Spot{};
}

// The two control points between neighbours `b` and `c`; `a` and `d` are the points before and after them.
struct Handles
{
	Spot first;
	Spot second;
};

Handles handles(const Line& line, size_t index, bool closed)
{
	const size_t count = line.size();
	const Spot b = line[index];
	const Spot c = line[(index + 1) % count];
	const bool hasBefore = (closed || index > 0) && !b.corner;
	const bool hasAfter = (closed || index + 2 < count) && !c.corner;
	// The tangent at a point runs parallel to the line between its neighbours. At a corner or an
	// open end the point replaces its missing neighbour, so between corners at 0 and 100 the
	// handles lie at 36 and 64, on a straight line.
	const Spot a = hasBefore ? line[(index + count - 1) % count] : b;
	const Spot d = hasAfter ? line[(index + 2) % count] : c;
	const double reach = length(c - b) * 0.36;
	return {b + direction(a, c) * reach, c - direction(b, d) * reach};
}

}

double length(Spot vector)
{
	return std::hypot(vector.x, vector.y);
}

Spot between(Spot from, Spot to, double share)
{
	return {from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share};
}

Line sampled(const Line& line, bool closed, int steps)
{
	Line result;
	const size_t segments = closed ? line.size() : line.size() - 1;
	for(size_t i = 0; i < segments; ++i)
	{
		const auto [first, second] = handles(line, i, closed);
		const Spot from = line[i];
		const Spot to = line[(i + 1) % line.size()];
		// t stops short of 1 because the next segment begins with that point. With 10 steps, an
		// open line of three points gives 2 * 10 + 1 = 21.
		for(int step = 0; step < steps; ++step)
		{
			const double t = static_cast<double>(step) / steps;
			const double u = 1 - t;
			result.push_back(
				from * (u * u * u) + first * (3 * u * u * t) + second * (3 * u * t * t) + to * (t * t * t));
		}
	}
	if(!closed)
		result.push_back(line.back());
	return result;
}

void trace(cairo_t* cairo, const Line& line, bool closed)
{
	if(line.size() < 2)
		return;
	// Starts a subpath without clearing the current path, which lets drawHead combine a face with
	// a rectangle in one fill.
	cairo_move_to(cairo, line[0].x, line[0].y);
	const size_t segments = closed ? line.size() : line.size() - 1;
	for(size_t i = 0; i < segments; ++i)
	{
		const auto [first, second] = handles(line, i, closed);
		const Spot to = line[(i + 1) % line.size()];
		cairo_curve_to(cairo, first.x, first.y, second.x, second.y, to.x, to.y);
	}
	if(closed)
		cairo_close_path(cairo);
}

void setPaint(cairo_t* cairo, Paint paint)
{
	cairo_set_source_rgba(cairo, paint.red, paint.green, paint.blue, paint.alpha);
}

void fill(cairo_t* cairo, const Line& line, Paint paint)
{
	trace(cairo, line);
	setPaint(cairo, paint);
	cairo_fill(cairo);
}

void fill(cairo_t* cairo, const Line& line, Paint top, Paint bottom, double yTop, double yBottom)
{
	cairo_pattern_t* pattern = cairo_pattern_create_linear(0, yTop, 0, yBottom);
	cairo_pattern_add_color_stop_rgba(pattern, 0, top.red, top.green, top.blue, top.alpha);
	cairo_pattern_add_color_stop_rgba(pattern, 1, bottom.red, bottom.green, bottom.blue, bottom.alpha);
	trace(cairo, line);
	// The context keeps its own reference, so the pattern can be released below. Beyond yTop and
	// yBottom cairo continues the end colours.
	cairo_set_source(cairo, pattern);
	cairo_fill(cairo);
	cairo_pattern_destroy(pattern);
}

void contour(cairo_t* cairo, const Line& line, Paint paint, double width, bool closed)
{
	trace(cairo, line, closed);
	cairo_set_line_join(cairo, CAIRO_LINE_JOIN_ROUND);
	cairo_set_line_cap(cairo, CAIRO_LINE_CAP_ROUND);
	cairo_set_line_width(cairo, width);
	setPaint(cairo, paint);
	cairo_stroke(cairo);
}

void pen(cairo_t* cairo, const Line& line, std::initializer_list<double> widths, Paint paint)
{
	const Line way = sampled(line);
	const std::vector<double> sizes(widths);
	Line left;
	Line right;
	for(size_t i = 0; i < way.size(); ++i)
	{
		const Spot along = direction(way[i > 0 ? i - 1 : 0], way[std::min(i + 1, way.size() - 1)]);
		// With widths 0.3, 1.7 and 0.5, a quarter of the way gives a place of 0.5 and a width of
		// 1.0. The cap on `index` leaves a pair to interpolate at the last point, so at least two
		// widths are needed.
		const double place = static_cast<double>(i) / (way.size() - 1) * (sizes.size() - 1);
		const size_t index = std::min(static_cast<size_t>(place), sizes.size() - 2);
		const double half = (sizes[index] + (sizes[index + 1] - sizes[index]) * (place - index)) / 2;
		left.push_back({way[i].x - along.y * half, way[i].y + along.x * half});
		right.push_back({way[i].x + along.y * half, way[i].y - along.x * half});
	}
	cairo_move_to(cairo, left[0].x, left[0].y);
	for(const Spot& spot : left)
		cairo_line_to(cairo, spot.x, spot.y);
	for(size_t i = right.size(); i-- > 0;)
		cairo_line_to(cairo, right[i].x, right[i].y);
	cairo_close_path(cairo);
	setPaint(cairo, paint);
	// Winding keeps the band solid where it overlaps itself in a tight bend.
	cairo_set_fill_rule(cairo, CAIRO_FILL_RULE_WINDING);
	cairo_fill(cairo);
}

void shape(cairo_t* cairo, const Line& line, Paint paint, double lineWidth)
{
	fill(cairo, line, paint);
	contour(cairo, line, outline(paint), lineWidth);
}

void ellipse(cairo_t* cairo, double x, double y, double radiusX, double radiusY, Paint paint, double turn)
{
	cairo_save(cairo);
	cairo_translate(cairo, x, y);
	cairo_rotate(cairo, turn);
	cairo_scale(cairo, radiusX, radiusY);
	cairo_new_sub_path(cairo);
	cairo_arc(cairo, 0, 0, 1, 0, 2 * M_PI);
	// Restoring drops the scale but keeps the path, which cairo does not count as saved state.
	cairo_restore(cairo);
	setPaint(cairo, paint);
	cairo_fill(cairo);
}

void shift(cairo_pattern_t* pattern, const cairo_matrix_t& still, double x, double y)
{
	cairo_matrix_t moved;
	// A pattern's matrix leads from user space to the pattern, so moving it by x and y takes the
	// negative offset. Starting from `still` keeps repeated shifts from adding up.
	cairo_matrix_init_translate(&moved, -x, -y);
	cairo_matrix_multiply(&moved, &moved, &still);
	cairo_pattern_set_matrix(pattern, &moved);
}

void glow(cairo_t* cairo, double x, double y, double radiusX, double radiusY, Paint paint)
{
	cairo_save(cairo);
	cairo_translate(cairo, x, y);
	cairo_scale(cairo, radiusX, radiusY);
	cairo_pattern_t* pattern = cairo_pattern_create_radial(0, 0, 0, 0, 0, 1);
	cairo_pattern_add_color_stop_rgba(pattern, 0, paint.red, paint.green, paint.blue, paint.alpha);
	cairo_pattern_add_color_stop_rgba(pattern, 0.45, paint.red, paint.green, paint.blue, paint.alpha * 0.7);
	cairo_pattern_add_color_stop_rgba(pattern, 1, paint.red, paint.green, paint.blue, 0);
	// Set under the scale, which stretches the round gradient into an ellipse. The fill must
	// precede the restore, which brings back the former source.
	cairo_set_source(cairo, pattern);
	cairo_arc(cairo, 0, 0, 1, 0, 2 * M_PI);
	cairo_fill(cairo);
	cairo_pattern_destroy(pattern);
	cairo_restore(cairo);
}

Inside::Inside(cairo_t* cairo, const Line& line) : cairo_(cairo)
{
	// Saved before clipping, because a further clip can only narrow the present one.
	cairo_save(cairo);
	trace(cairo, line);
	cairo_clip(cairo);
}

Moved::Moved(cairo_t* cairo, double x, double y, double turn, double scaleX, double scaleY) : cairo_(cairo)
{
	cairo_save(cairo);
	cairo_translate(cairo, x, y);
	cairo_rotate(cairo, turn);
	// Points are scaled first, then turned, then moved. A scaleY of 0 stands for the same scale
	// both ways.
	cairo_scale(cairo, scaleX, scaleY == 0 ? scaleX : scaleY);
}

}
