/*
 * Draws shapes, gradients, paper grain and writing onto one cairo image surface. Shape methods
 * lengthen the context's current path and return the canvas, so that calls chain; a fill or stroke
 * then paints that path and drops it unless told to keep it. Glow and writing start a new path, so
 * one left unpainted before them is lost. Writing goes through `lettering`, which adds glyph
 * outlines to the same context. Grain reworks the pixels drawn so far, with noise from the stream
 * that `seed` starts.
 */
#include "Canvas.h"

#include "Lettering.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {
constexpr double pi = std::numbers::pi;
// How far below its middle a full-width character's baseline lies, as a share of its size.
constexpr double baselineBelowMiddle = 0.38;
// Written sideways in a column.
constexpr std::u32string_view turnedInColumns = U"ー〜～—―…‥-=＝：；（）「」『』【】〈〉《》()[]";
// These sit low on the left of their square in a line of text; `column` shifts them towards the
// upper right.
constexpr std::u32string_view cornerInColumns = U"、。，．";
constexpr std::u32string_view smallKana = U"ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ";

void setSource(cairo_t* cairo, Paint paint)
{
	cairo_set_source_rgba(cairo, paint.red, paint.green, paint.blue, paint.alpha);
}

void addStop(cairo_pattern_t* pattern, double offset, Paint paint)
{
	cairo_pattern_add_color_stop_rgba(pattern, offset, paint.red, paint.green, paint.blue, paint.alpha);
}

// cairo_set_source takes a reference of its own, so the caller's is given up here and the pattern
// must not be used afterwards.
void finish(cairo_t* cairo, cairo_pattern_t* pattern, bool keepPath)
{
	cairo_set_source(cairo, pattern);
	cairo_pattern_destroy(pattern);
	keepPath ? cairo_fill_preserve(cairo) : cairo_fill(cairo);
}

struct Extents
{
	double left = 0;
	double top = 0;
	double right = 0;
	double bottom = 0;
};

// In the units of the current transform and without any line width; an empty path gives four
// zeros.
Extents pathExtents(cairo_t* cairo)
{
	Extents extents;
	cairo_path_extents(cairo, &extents.left, &extents.top, &extents.right, &extents.bottom);
	return extents;
}

void paintWriting(cairo_t* cairo, Paint paint, Paint outline, double outlineWidth)
{
	if(outlineWidth > 0 && outline.alpha > 0)
	{
		cairo_save(cairo);
		cairo_set_line_join(cairo, CAIRO_LINE_JOIN_ROUND);
		// Twice the width, because the fill that follows covers the inner half: an outline of 3 is
		// a line of 6 with 3 outside the letter.
		cairo_set_line_width(cairo, outlineWidth * 2);
		setSource(cairo, outline);
		cairo_stroke_preserve(cairo);
		cairo_restore(cairo);
	}
	setSource(cairo, paint);
	// Overlapping parts of a letter stay filled; under the even-odd rule they could turn into
	// holes.
	cairo_set_fill_rule(cairo, CAIRO_FILL_RULE_WINDING);
	cairo_fill(cairo);
}
}

Canvas::Canvas(double width, double height, double scale, double margin)
	: width_(width), height_(height), scale_(scale), margin_(margin)
{
	const auto pixels = [&](double side) {
		// The margin is in points and counts on both sides: 100 points with a margin of 5 at scale
		// 2 make 220 pixels.
		return std::max(1, static_cast<int>(std::lround((side + 2 * margin) * scale)));
	};
	surface_ = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, pixels(width), pixels(height));
	cairo_ = cairo_create(surface_);
	// Scaling before the shift makes the shift count in points, so (0, 0) lies margin * scale
	// pixels in from the corner.
	cairo_scale(cairo_, scale, scale);
	cairo_translate(cairo_, margin, margin);
	cairo_set_line_join(cairo_, CAIRO_LINE_JOIN_ROUND);
	cairo_set_line_cap(cairo_, CAIRO_LINE_CAP_ROUND);
}

Canvas::~Canvas()
{
	cairo_destroy(cairo_);
	cairo_surface_destroy(surface_);
}

Canvas& Canvas::rectangle(double x, double y, double w, double h, double radius)
{
	// A corner takes at most half of the shorter side: 10 by 40 with a radius of 8 gets 5.
	radius = std::min({radius, w / 2, h / 2});
	if(radius <= 0)
	{
		cairo_rectangle(cairo_, x, y, w, h);
		return *this;
	}
	// Keeps the first arc from being joined to the shape before it. The straight sides come from
	// cairo_arc, which draws a line from the current point to its own start.
	cairo_new_sub_path(cairo_);
	cairo_arc(cairo_, x + w - radius, y + radius, radius, -pi / 2, 0);
	cairo_arc(cairo_, x + w - radius, y + h - radius, radius, 0, pi / 2);
	cairo_arc(cairo_, x + radius, y + h - radius, radius, pi / 2, pi);
	cairo_arc(cairo_, x + radius, y + radius, radius, pi, pi * 3 / 2);
	cairo_close_path(cairo_);
	return *this;
}

Canvas& Canvas::ellipse(double x, double y, double radiusX, double radiusY)
{
	// A scale of zero can't be inverted and would leave the context in a lasting error state.
	if(radiusX <= 0 || radiusY <= 0)
		return *this;
	cairo_matrix_t before;
	cairo_get_matrix(cairo_, &before);
	cairo_new_sub_path(cairo_);
	cairo_translate(cairo_, x, y);
	cairo_scale(cairo_, radiusX, radiusY);
	cairo_arc(cairo_, 0, 0, 1, 0, 2 * pi);
	cairo_close_path(cairo_);
	// The path keeps its stretched form, while a later stroke gets an even line width.
	cairo_set_matrix(cairo_, &before);
	return *this;
}

Canvas& Canvas::polygon(const std::vector<Vec2>& points)
{
	cairo_new_sub_path(cairo_);
	// With no current point, the first cairo_line_to acts as a move.
	for(const auto point : points)
		cairo_line_to(cairo_, point.x, point.y);
	if(!points.empty())
		cairo_close_path(cairo_);
	return *this;
}

Canvas& Canvas::curve(const std::vector<Vec2>& points, bool closed)
{
	const auto count = static_cast<int>(points.size());
	if(count < 2)
		return *this;
	const auto at = [&](int index) {
		// A closed curve wraps around; an open one repeats its end points, so the neighbours asked
		// for below exist at both ends.
		return closed ? points[(index + count) % count] : points[std::clamp(index, 0, count - 1)];
	};
	cairo_new_sub_path(cairo_);
	cairo_move_to(cairo_, points[0].x, points[0].y);
	for(int i = 0; i < (closed ? count : count - 1); i++)
	{
		// The curve passes each point in the direction from its predecessor to its successor. For
		// an open curve through x = 0, 6, 12 the first piece has its controls at 0 + 6 / 6 = 1 and
		// 6 - 12 / 6 = 4.
		const Vec2 first = at(i) + (at(i + 1) - at(i - 1)) / 6;
		const Vec2 second = at(i + 1) - (at(i + 2) - at(i)) / 6;
		const Vec2 end = at(i + 1);
		cairo_curve_to(cairo_, first.x, first.y, second.x, second.y, end.x, end.y);
	}
	if(closed)
		cairo_close_path(cairo_);
	return *this;
}

void Canvas::fill(Paint paint, bool keepPath)
{
	setSource(cairo_, paint);
	keepPath ? cairo_fill_preserve(cairo_) : cairo_fill(cairo_);
}

void Canvas::stroke(Paint paint, double lineWidth, bool keepPath)
{
	setSource(cairo_, paint);
	cairo_set_line_width(cairo_, lineWidth);
	keepPath ? cairo_stroke_preserve(cairo_) : cairo_stroke(cairo_);
}

void Canvas::fillVertical(Paint top, Paint bottom, bool keepPath)
{
	const Extents extents = pathExtents(cairo_);
	cairo_pattern_t* pattern = cairo_pattern_create_linear(0, extents.top, 0, extents.bottom);
	addStop(pattern, 0, top);
	addStop(pattern, 1, bottom);
	finish(cairo_, pattern, keepPath);
}

void Canvas::fillHorizontal(Paint left, Paint right, bool keepPath)
{
	const Extents extents = pathExtents(cairo_);
	cairo_pattern_t* pattern = cairo_pattern_create_linear(extents.left, 0, extents.right, 0);
	addStop(pattern, 0, left);
	addStop(pattern, 1, right);
	finish(cairo_, pattern, keepPath);
}

void Canvas::fillRadial(Paint centre, Paint edge, bool keepPath)
{
	const Extents extents = pathExtents(cairo_);
	// A flat or empty path would otherwise divide by zero below.
	const double width = std::max(extents.right - extents.left, 0.01);
	const double height = std::max(extents.bottom - extents.top, 0.01);
	cairo_pattern_t* pattern = cairo_pattern_create_radial(0, 0, 0, 0, 0, 1);
	addStop(pattern, 0, centre);
	addStop(pattern, 1, edge);
	// The pattern's circle is stretched to the path's own box.
	cairo_matrix_t matrix;
	// A pattern's matrix leads from the canvas to the pattern, and the shift applies before the
	// scale. For a box from x = 10 to 30, x = 30 becomes (30 - 20) * 2 / 20 = 1, the circle's rim.
	// Corners lie beyond it and keep the edge colour.
	cairo_matrix_init_scale(&matrix, 2 / width, 2 / height);
	cairo_matrix_translate(&matrix, -(extents.left + extents.right) / 2, -(extents.top + extents.bottom) / 2);
	cairo_pattern_set_matrix(pattern, &matrix);
	finish(cairo_, pattern, keepPath);
}

void Canvas::grain(double strength)
{
	// Cairo must finish its pending drawing before the pixels are touched directly, and be told of
	// the change afterwards.
	cairo_surface_flush(surface_);
	unsigned char* data = cairo_image_surface_get_data(surface_);
	const int width = cairo_image_surface_get_width(surface_);
	const int height = cairo_image_surface_get_height(surface_);
	const int stride = cairo_image_surface_get_stride(surface_);
	// Each pixel's own speck on a slow wave from row to row, which reads as fibres.
	std::vector<double> fibre(width, 0);
	for(int y = 0; y < height; y++)
	{
		auto* row = reinterpret_cast<uint32_t*>(data + static_cast<size_t>(y) * stride);
		double along = 0;
		for(int x = 0; x < width; x++)
		{
			// Drawn for transparent pixels too, so the noise at a place doesn't depend on what has
			// been drawn elsewhere.
			const double speck = random() - 0.5;
			along = along * 0.8 + speck * 0.6;
			fibre[x] = fibre[x] * 0.6 + along * 0.6;
			const uint32_t pixel = row[x];
			const uint32_t alpha = pixel >> 24;
			if(alpha == 0)
				continue;
			const double factor = 1 + strength * 0.25 * (speck + fibre[x]);
			uint32_t result = alpha << 24;
			for(const int shift : {0, 8, 16})
			{
				const double value = (pixel >> shift & 255) * factor + 0.5;
				// Colours are stored multiplied by alpha and must not exceed it: at alpha 128, a
				// channel of 120 with factor 1.1 comes to 132.5 and is held at 128.
				result |= static_cast<uint32_t>(std::clamp(value, 0.0, static_cast<double>(alpha))) << shift;
			}
			row[x] = result;
		}
	}
	cairo_surface_mark_dirty(surface_);
}

void Canvas::glow(double x, double y, double radius, Paint paint)
{
	cairo_pattern_t* pattern = cairo_pattern_create_radial(x, y, 0, x, y, radius);
	for(int i = 0; i <= 8; i++)
	{
		const double way = i / 8.0;
		// Falls smoothly from full strength to nothing: half way out it is 0.25 * 2 * 0.8 = 0.4.
		addStop(pattern, way, paint.faded((1 - way) * (1 - way) * (1 + 2 * way) * (1 - way * 0.4)));
	}
	cairo_save(cairo_);
	cairo_new_path(cairo_);
	cairo_arc(cairo_, x, y, radius, 0, 2 * pi);
	finish(cairo_, pattern, false);
	cairo_restore(cairo_);
}

void Canvas::text(
	std::string_view words, double x, double y, double size, Paint paint, Face face, Paint outline, double outlineWidth)
{
	const std::u32string characters = lettering::characters(words);
	double length = 0;
	for(const char32_t character : characters)
		length += lettering::advance(face, character, size);
	double pen = x - length / 2;
	cairo_new_path(cairo_);
	for(const char32_t character : characters)
		pen += lettering::addCharacter(cairo_, face, character, pen, y + size * baselineBelowMiddle, size);
	paintWriting(cairo_, paint, outline, outlineWidth);
}

void Canvas::column(
	std::string_view words, double x, double y, double size, Paint paint, Face face, Paint outline, double outlineWidth)
{
	const std::u32string characters = lettering::characters(words);
	// The middle of the first character: three of size 20 around y = 100 stand at 80, 100 and 120.
	// The count becomes a double before the subtraction, so an empty text doesn't wrap around.
	double middle = y - size * (static_cast<double>(characters.size()) - 1) / 2;
	cairo_new_path(cairo_);
	for(const char32_t character : characters)
	{
		cairo_matrix_t before;
		cairo_get_matrix(cairo_, &before);
		// With the origin at the character's middle, the turn below leaves it in its place.
		cairo_translate(cairo_, x, middle);
		if(turnedInColumns.find(character) != std::u32string_view::npos)
			cairo_rotate(cairo_, pi / 2);
		else if(cornerInColumns.find(character) != std::u32string_view::npos)
			cairo_translate(cairo_, size * 0.6, -size * 0.6);
		else if(smallKana.find(character) != std::u32string_view::npos)
			cairo_translate(cairo_, size * 0.1, -size * 0.1);
		const double width = lettering::advance(face, character, size);
		lettering::addCharacter(cairo_, face, character, -width / 2, size * baselineBelowMiddle, size);
		cairo_set_matrix(cairo_, &before);
		middle += size;
	}
	paintWriting(cairo_, paint, outline, outlineWidth);
}

double Canvas::random()
{
	// A xorshift step; a state of zero would stay zero for ever.
	noise_ ^= noise_ >> 12;
	noise_ ^= noise_ << 25;
	noise_ ^= noise_ >> 27;
	// The top 53 bits, as many as a double holds exactly, divided by 2 to the 53rd: 0 can come up,
	// 1 can't.
	return static_cast<double>((noise_ * 0x2545f4914f6cdd1dULL) >> 11) / 9007199254740992.0;
}

void Canvas::seed(std::string_view path)
{
	noise_ = 0xcbf29ce484222325ULL;
	for(const char letter : path)
		noise_ = (noise_ ^ static_cast<unsigned char>(letter)) * 0x100000001b3ULL;
	// Keeps the state from being zero, which `random` could not leave.
	noise_ |= 1;
}
