#include "ThingFamilies.h"
#include "ThingInk.h"

#include <array>

// Furniture for tea and talk.
namespace things {
namespace {

// A low table seen from the front, a little from above.
void tablePainter(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const Paint paint = ui::named(arguments.named("wood"), wood);
	cairo_set_line_join(canvas.cairo(), CAIRO_LINE_JOIN_ROUND);
	Pen pen(canvas, 2);
	for(const double x : {0.14, 0.78})
	{
		pen.box(w * x, h * 0.5, w * 0.08, h * 0.46, paint.darker(0.35), 1.5);
	}
	pen.shape(
		{at(w * 0.13, h * 0.08), at(w * 0.87, h * 0.08), at(w * 0.985, h * 0.54), at(w * 0.015, h * 0.54)}, paint);
	for(const double y : {0.2, 0.32, 0.44})
	{
		pen.mark({at(w * (0.2 - y * 0.2), h * y), at(w * 0.45, h * (y + 0.02)), at(w * (0.8 + y * 0.2), h * y)}, 0.9,
			paint.darker(0.25));
	}
	pen.box(w * 0.015, h * 0.54, w * 0.97, h * 0.13, paint.darker(0.15), 1);
}

void cushionPainter(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const Paint paint = ui::named(arguments.named("cloth"), palette::violet);
	Pen pen(canvas, 1.8);
	pen.blob({at(w * 0.02, h * 0.66), at(w * 0.16, h * 0.16), at(w * 0.5, h * 0.1), at(w * 0.84, h * 0.16),
				 at(w * 0.98, h * 0.66), at(w * 0.8, h * 0.92), at(w * 0.2, h * 0.92)},
		paint);
	pen.mark({at(w * 0.07, h * 0.62), at(w * 0.5, h * 0.74), at(w * 0.93, h * 0.62)}, 1.2, paint.lighter(0.4));
	pen.dot(w * 0.5, h * 0.38, 3.2, 1.6, palette::gold);
	for(const double x : {0.07, 0.93})
	{
		pen.dot(w * x, h * 0.78, 2, 2.4, palette::gold);
	}
}

// A tray with a pot and two cups.
void trayPainter(Canvas& canvas, const Arguments&)
{
	const double w = canvas.width();
	const double h = canvas.height();
	Pen pen(canvas, 1.6);
	pen.disc(w * 0.5, h * 0.76, w * 0.48, h * 0.2, palette::vermilion.darker(0.25));
	pen.disc(w * 0.5, h * 0.7, w * 0.48, h * 0.2, palette::vermilion);
	drawThing(canvas, "chaki", w * 0.46, h * 0.4, h * 0.84);
	for(const double x : {0.74, 0.86})
	{
		pen.box(w * x - h * 0.12, h * (x > 0.8 ? 0.5 : 0.42), h * 0.24, h * 0.26, leaf.lighter(0.4), 2);
	}
}

// A hot spring: its water, and the rocks at the far edge.
void springPainter(Canvas& canvas, const Arguments&)
{
	const double w = canvas.width();
	const double h = canvas.height();
	cairo_set_line_join(canvas.cairo(), CAIRO_LINE_JOIN_ROUND);
	Pen pen(canvas, 1.8);
	canvas.rectangle(0, h * 0.34, w, h * 0.66);
	canvas.fillVertical(rgb(0xcfe8ee), water);
	constexpr int count = 11;
	for(int i = 0; i < count; ++i)
	{
		const double x = w * (0.03 + 0.094 * i);
		const double y = h * (0.7 + 0.09 * (i % 3));
		pen.mark({at(x, y), at(x + 8, y - 2), at(x + 16, y)}, 1.2, palette::snow);
	}
	for(int i = 0; i < count; ++i)
	{
		const double x = w * (i + 0.5) / count;
		const double half = w / count * 0.56;
		const double top = h * (0.06 + 0.3 * ui::noise(i * 1.7, 4));
		const double foot = h * (0.48 + 0.06 * (i % 2));
		const Paint paint = stone.mixed(iron, 0.5 * ui::noise(i * 3.3, 2));
		pen.shape({at(x - half, foot), at(x - half * 0.8, (top + foot) / 2), at(x - half * 0.2, top),
					  at(x + half * 0.5, top + 2), at(x + half, foot)},
			paint);
		pen.mark({at(x + half * 0.1, top + 6), at(x + half * 0.25, foot - 4)}, 1, palette::ink.faded(0.5));
	}
}

// The great paper umbrella over a tea party in the open.
void parasolPainter(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const Paint paint = ui::named(arguments.named("paper"), palette::vermilion);
	cairo_set_line_join(canvas.cairo(), CAIRO_LINE_JOIN_ROUND);
	Pen pen(canvas, 2.4);
	pen.box(w * 0.49, h * 0.2, w * 0.024, h * 0.78, wood, 2);
	std::vector<Vec2> edge{at(w * 0.02, h * 0.5), at(w * 0.2, h * 0.2), at(w * 0.5, h * 0.05), at(w * 0.8, h * 0.2),
		at(w * 0.98, h * 0.5)};
	canvas.curve(edge);
	for(int i = 7; i >= 0; --i)
	{
		const double x = w * (0.02 + 0.12 * i);
		cairo_curve_to(canvas.cairo(), x + w * 0.08, h * 0.44, x + w * 0.04, h * 0.44, x,
			h * (0.5 + 0.03 * std::sin(i * ui::pi / 8)));
	}
	cairo_close_path(canvas.cairo());
	pen.finish(paint);
	for(int i = 1; i < 8; ++i)
	{
		pen.mark({at(w * 0.5, h * 0.05), at(w * (0.26 + 0.06 * i), h * 0.24), at(w * (0.02 + 0.12 * i), h * 0.48)}, 1.3,
			paint.darker(0.45));
	}
	pen.mark({at(w * 0.16, h * 0.33), at(w * 0.5, h * 0.22), at(w * 0.84, h * 0.33)}, 5, palette::paper.faded(0.9));
	pen.box(w * 0.475, h * 0.005, w * 0.05, h * 0.07, shadow, 3);
}

// A felt carpet over a low bench.
void carpetPainter(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const Paint paint = ui::named(arguments.named("cloth"), palette::vermilion);
	cairo_set_line_join(canvas.cairo(), CAIRO_LINE_JOIN_ROUND);
	Pen pen(canvas, 2.2);
	for(const double x : {0.08, 0.88})
	{
		pen.box(w * x, h * 0.7, w * 0.04, h * 0.27, darkWood, 1);
	}
	pen.shape({at(w * 0.1, h * 0.06), at(w * 0.9, h * 0.06), at(w * 0.99, h * 0.56), at(w * 0.01, h * 0.56)}, paint);
	pen.shape({at(w * 0.01, h * 0.56), at(w * 0.99, h * 0.56), at(w * 0.98, h * 0.84), at(w * 0.02, h * 0.84)},
		paint.darker(0.2));
	pen.mark({at(w * 0.03, h * 0.77), at(w * 0.97, h * 0.77)}, 2, palette::gold);
	pen.mark({at(w * 0.13, h * 0.12), at(w * 0.87, h * 0.12)}, 1.2, palette::gold.faded(0.8));
	canvas.grain(0.12);
}

// A veil that turns a room evil: dark edges and a red light.
void evilVeilPainter(Canvas& canvas, const Arguments&)
{
	const double w = canvas.width();
	const double h = canvas.height();
	canvas.rectangle(0, 0, w, h);
	canvas.fill(rgb(0x2a0616));
	ui::fade(canvas, [&](double x, double y) {
		const double away = std::hypot(x / w - 0.5, y / h - 0.5) * 2;
		return 0.35 + 0.55 * ui::smooth(0.3, 1.2, away + 0.5 * (ui::cloud(x / w * 4, y / h * 4, 7) - 0.5));
	});
}

constexpr std::array<PainterRow, 7> painters{{
	{"low-table", tablePainter},
	{"cushion", cushionPainter},
	{"tea-tray", ui::within<trayPainter>},
	{"hot-spring", springPainter},
	{"great-parasol", ui::within<parasolPainter>},
	{"felt-carpet", carpetPainter},
	{"evil-veil", evilVeilPainter},
}};

}

std::span<const PainterRow> roomPainters()
{
	return painters;
}

}
