/*
 * Turns a name into a picture: drawThing() looks it up among the families, falls back to the
 * symbols of the interface, and otherwise runs the drawing with a new Pen. The outlined shapes of
 * the pen only build a path and leave the rest to finish(), which fills, shades and inks it.
 * Cords, marks and dots stroke or fill directly and get no shading.
 */
#include "ThingInk.h"

#include "InterfaceSymbols.h"

namespace things {
namespace {

constexpr Paint shade = rgb(0x2d1a48, 0.26);
constexpr Paint light = rgb(0xffffff, 0.3);

}

// Fills everything outside the moved copy of the path: with the even-odd rule the copy is a hole
// in the huge rectangle. Only the caller's clip reduces this to a crescent. The fill rule stays
// changed, so call it within a saved state.
void crescent(cairo_t* cairo, const cairo_path_t* path, double x, double y, Paint paint)
{
	cairo_new_path(cairo);
	cairo_save(cairo);
	cairo_translate(cairo, x, y);
	cairo_append_path(cairo, path);
	// Brings back only the matrix. The path is not part of the saved state and keeps its moved
	// place.
	cairo_restore(cairo);
	cairo_rectangle(cairo, -2000, -2000, 4000, 4000);
	cairo_set_fill_rule(cairo, CAIRO_FILL_RULE_EVEN_ODD);
	cairo_set_source_rgba(cairo, paint.red, paint.green, paint.blue, paint.alpha);
	cairo_fill(cairo);
}

Pen& Pen::line(double width)
{
	line_ = width * weight_;
	return *this;
}

Pen& Pen::finish(Paint paint)
{
	cairo_t* c = cairo();
	double left = 0;
	double top = 0;
	double right = 0;
	double bottom = 0;
	cairo_path_extents(c, &left, &top, &right, &bottom);
	// A seventh of the shorter side, at most 8. A disc of 84 by 26 gets min(12, 3.7, 8) = 3.7.
	const double depth = std::min({(right - left) / 7, (bottom - top) / 7, 8.0});
	cairo_path_t* path = cairo_copy_path(c);
	canvas_.fill(paint, true);
	{
		CanvasState state(canvas_);
		cairo_clip(c);
		// The copy moved up and left leaves the lower right edge dark; the next one, moved the
		// other way, leaves the upper left edge bright. That one adds a share of the line width,
		// because the ink will cover the inner half of its own width.
		crescent(c, path, -depth, -depth, shade.faded(paint.alpha));
		crescent(c, path, depth * 0.45 + line_ * 0.3, depth * 0.45 + line_ * 0.3, light.faded(paint.alpha));
	}
	// The clip and the fills have used up the path, so the copy is put back for the outline.
	cairo_new_path(c);
	cairo_append_path(c, path);
	cairo_path_destroy(path);
	if(line_ > 0)
	{
		canvas_.stroke(palette::ink, line_);
	}
	cairo_new_path(c);
	return *this;
}

Pen& Pen::shape(const std::vector<Vec2>& points, Paint paint)
{
	canvas_.polygon(points);
	return finish(paint);
}

Pen& Pen::blob(const std::vector<Vec2>& points, Paint paint)
{
	canvas_.curve(points, true);
	return finish(paint);
}

Pen& Pen::disc(double x, double y, double radiusX, double radiusY, Paint paint)
{
	canvas_.ellipse(x, y, radiusX, radiusY);
	return finish(paint);
}

Pen& Pen::box(double x, double y, double w, double h, Paint paint, double radius)
{
	canvas_.rectangle(x, y, w, h, radius);
	return finish(paint);
}

Pen& Pen::bowl(double x, double y, double radiusX, double radiusY, Paint paint)
{
	{
		CanvasState state(canvas_);
		cairo_translate(cairo(), x, y);
		// The matrix is stretched for the path alone. It is restored before finish(), or the
		// outline would be stretched too and differ in width. With y pointing down, the arc from 0
		// to pi is the lower half.
		cairo_scale(cairo(), radiusX, radiusY);
		cairo_new_sub_path(cairo());
		cairo_arc(cairo(), 0, 0, 1, 0, ui::pi);
		cairo_close_path(cairo());
	}
	return finish(paint);
}

Pen& Pen::cord(const std::vector<Vec2>& points, double width, Paint paint)
{
	cairo_set_line_cap(cairo(), CAIRO_LINE_CAP_ROUND);
	canvas_.curve(points);
	// One path stroked three times, each narrower. A cord of 3 with a line of 4.5 gets 10.65 of
	// ink, which leaves about 3.8 on each side.
	canvas_.stroke(palette::ink, width + line_ * 1.7, true);
	canvas_.stroke(paint, width, true);
	canvas_.stroke(paint.lighter(0.25), width * 0.35);
	return *this;
}

Pen& Pen::mark(const std::vector<Vec2>& points, double width, Paint paint)
{
	cairo_set_line_cap(cairo(), CAIRO_LINE_CAP_ROUND);
	canvas_.curve(points);
	canvas_.stroke(paint, width);
	return *this;
}

Pen& Pen::dot(double x, double y, double radiusX, double radiusY, Paint paint)
{
	canvas_.ellipse(x, y, radiusX, radiusY);
	canvas_.fill(paint);
	return *this;
}

Pen& Pen::shine(double x, double y, double radiusX, double radiusY)
{
	return dot(x, y, radiusX, radiusY, palette::snow.faded(0.75));
}

const Drawing* drawing(std::string_view name)
{
	for(const auto family : {materialDrawings(), findDrawings(), toolDrawings(), toyDrawings(), foodDrawings(),
			placeDrawings(), storyDrawings(), seatDrawings(), memoryDrawings(), skyDrawings(), errandDrawings(),
			noonDrawings(), raceDrawings(), choreDrawings(), lessonDrawings(), outingDrawings(), warDrawings(),
			dawnDrawings(), taleDrawings(), waysideDrawings(), companionDrawings()})
	{
		const auto found = std::ranges::find(family, name, &Drawing::name);
		if(found != family.end())
		{
			// Points into the family's own array, not into the local span.
			return &*found;
		}
	}
	return nullptr;
}

bool isThing(std::string_view name)
{
	return drawing(name) != nullptr || ui::isSymbol(name);
}

void drawThing(Canvas& canvas, std::string_view name, double x, double y, double size, double weight)
{
	const Drawing* found = drawing(name);
	if(found == nullptr)
	{
		ui::symbol(canvas, name, x, y, size);
		return;
	}
	CanvasState state(canvas);
	cairo_translate(canvas.cairo(), x, y);
	// Drawings are made for a square of 100, so at size 50 an outline of 4.5 comes out 2.25 wide.
	cairo_scale(canvas.cairo(), size / 100, size / 100);
	cairo_set_line_join(canvas.cairo(), CAIRO_LINE_JOIN_ROUND);
	Pen pen(canvas, 4.5, weight);
	found->draw(pen);
}

}
