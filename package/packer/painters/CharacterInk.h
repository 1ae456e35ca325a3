#pragma once

#include "Canvas.h"

#include <cairo.h>

#include <initializer_list>
#include <vector>

// Lines and shapes of the character pictures: smooth curves with corners, and strokes that swell and thin out like
// those of a pen.
namespace ink {

// A point of a line. A corner breaks the smooth curve.
struct Spot
{
	double x = 0;
	double y = 0;
	bool corner = false;

	constexpr Spot operator+(Spot other) const { return {x + other.x, y + other.y, corner}; }
	constexpr Spot operator-(Spot other) const { return {x - other.x, y - other.y, corner}; }
	constexpr Spot operator*(double factor) const { return {x * factor, y * factor, corner}; }
};

using Line = std::vector<Spot>;

// A corner at a place.
constexpr Spot corner(double x, double y)
{
	return {x, y, true};
}

// The colour of outlines: ink with a breath of what it surrounds.
constexpr Paint outline(Paint of)
{
	return palette::ink.mixed(of.darker(0.2), 0.40);
}

double length(Spot vector);
Spot between(Spot from, Spot to, double share);
// Points close enough together to be joined by straight lines.
Line sampled(const Line& line, bool closed = false, int steps = 8);

// Adds the smooth curve to the current path.
void trace(cairo_t* cairo, const Line& line, bool closed = true);
void setPaint(cairo_t* cairo, Paint paint);
void fill(cairo_t* cairo, const Line& line, Paint paint);
// Filled from one colour to the other between two heights.
void fill(cairo_t* cairo, const Line& line, Paint top, Paint bottom, double yTop, double yBottom);
// An even outline with round joints.
void contour(cairo_t* cairo, const Line& line, Paint paint, double width, bool closed = true);
// A pen stroke: as wide as `widths` say along its way, spread evenly.
void pen(cairo_t* cairo, const Line& line, std::initializer_list<double> widths, Paint paint);
// A filled shape with its outline.
void shape(cairo_t* cairo, const Line& line, Paint paint, double lineWidth = 1.7);
void ellipse(cairo_t* cairo, double x, double y, double radiusX, double radiusY, Paint paint, double turn = 0);

// Shows what a pattern holds so far to the right and down of where `still`, its own matrix, has it.
void shift(cairo_pattern_t* pattern, const cairo_matrix_t& still, double x, double y);

// A soft spot of colour that fades outward.
void glow(cairo_t* cairo, double x, double y, double radiusX, double radiusY, Paint paint);

// Everything until its end is drawn only inside the shape.
class Inside
{
public:
	Inside(cairo_t* cairo, const Line& line);
	~Inside() { cairo_restore(cairo_); }
	Inside(const Inside&) = delete;
	Inside& operator=(const Inside&) = delete;

private:
	cairo_t* cairo_ = nullptr;
};

// Keeps the transform until its end.
class Moved
{
public:
	Moved(cairo_t* cairo, double x, double y, double turn = 0, double scaleX = 1, double scaleY = 0);
	~Moved() { cairo_restore(cairo_); }
	Moved(const Moved&) = delete;
	Moved& operator=(const Moved&) = delete;

private:
	cairo_t* cairo_ = nullptr;
};

}
