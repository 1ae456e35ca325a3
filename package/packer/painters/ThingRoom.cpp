/*
 * Paints furniture and surroundings for rooms, from a low table to a hot spring, a great parasol
 * and a dark veil. Places are given as shares of the picture's width and height, so a drawing
 * follows the size it is given, while line widths and some small offsets stay in points. Every
 * painter works from back to front and lets later shapes hide the ends of earlier ones. Some take
 * the colour of their wood, cloth or paper from the recipe, with a paint to fall back on. The
 * table at the end makes them known by name.
 */
#include "ThingFamilies.h"
#include "ThingInk.h"

// Furniture for tea and talk.
namespace things {
namespace {

// As thin as the lines of the rooms in which it stands.
constexpr double roomLine = 1.1;

// A low table seen from the front, a little from above.
void tablePainter(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const Paint paint = ui::named(arguments.named("wood"), wood);
	cairo_set_line_join(canvas.cairo(), CAIRO_LINE_JOIN_ROUND);
	Pen pen(canvas, roomLine);
	// The legs come first: they begin at 0.5 of the height, and the top and its front edge, down
	// to 0.67, then hide where they start.
	for(const double x : {0.14, 0.78})
	{
		pen.box(w * x, h * 0.5, w * 0.08, h * 0.46, paint.darker(0.35), 1.5);
	}
	pen.shape(
		{at(w * 0.13, h * 0.08), at(w * 0.87, h * 0.08), at(w * 0.985, h * 0.54), at(w * 0.015, h * 0.54)}, paint);
	for(const double y : {0.2, 0.32, 0.44})
	{
		// The lines of the grain widen towards the viewer as the table top does: at 0.2 they run
		// from 0.16 to 0.84 of the width, at 0.44 from about 0.11 to 0.89.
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
	Pen pen(canvas, roomLine);
	pen.blob({at(w * 0.02, h * 0.66), at(w * 0.16, h * 0.16), at(w * 0.5, h * 0.1), at(w * 0.84, h * 0.16),
				 at(w * 0.98, h * 0.66), at(w * 0.8, h * 0.92), at(w * 0.2, h * 0.92)},
		paint);
	pen.mark({at(w * 0.07, h * 0.62), at(w * 0.5, h * 0.74), at(w * 0.93, h * 0.62)}, 1.2, paint.lighter(0.4));
	// The radii of the button and the tassels are in points, so they keep their size when the
	// cushion grows.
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
	Pen pen(canvas, roomLine);
	// The same disc twice, the darker one 0.06 of the height lower: what shows below the upper one
	// is the tray's thickness.
	pen.disc(w * 0.5, h * 0.76, w * 0.48, h * 0.2, palette::vermilion.darker(0.25));
	pen.disc(w * 0.5, h * 0.7, w * 0.48, h * 0.2, palette::vermilion);
	// Placed by its middle and its height: 0.4 plus half of 0.84 puts the foot at 0.82 of the
	// height, on the upper disc.
	drawThing(canvas, "chaki", w * 0.46, h * 0.4, h * 0.84, 0.8);
	for(const double x : {0.74, 0.86})
	{
		// Sized by the height in both directions, so a wider tray does not stretch the cups. The
		// right one stands 0.08 lower, as if nearer, and is drawn last.
		pen.box(w * x - h * 0.12, h * (x > 0.8 ? 0.5 : 0.42), h * 0.24, h * 0.26, leaf.lighter(0.4), 2);
	}
}

// A hot spring: its water, and the rocks at the far edge.
void springPainter(Canvas& canvas, const Arguments&)
{
	const double w = canvas.width();
	const double h = canvas.height();
	cairo_set_line_join(canvas.cairo(), CAIRO_LINE_JOIN_ROUND);
	Pen pen(canvas, roomLine);
	canvas.rectangle(0, h * 0.34, w, h * 0.66);
	canvas.fillVertical(rgb(0xcfe8ee), water);
	constexpr int count = 11;
	for(int i = 0; i < count; ++i)
	{
		// Eleven ripples from 0.03 to 0.97 of the width, stepping through three rows at 0.7, 0.79
		// and 0.88 of the height so that they do not line up.
		const double x = w * (0.03 + 0.094 * i);
		const double y = h * (0.7 + 0.09 * (i % 3));
		pen.mark({at(x, y), at(x + 8, y - 2), at(x + 16, y)}, 1.2, palette::snow);
	}
	for(int i = 0; i < count; ++i)
	{
		const double x = w * (i + 0.5) / count;
		// A little more than half the spacing: rocks are 1.12 spacings wide at the foot, so
		// neighbours overlap and the water's upper edge does not show between their feet.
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

// A soft shadow on the floor.
void drawShadow(Canvas& canvas, double x, double y, double half, double deep)
{
	CanvasState state(canvas);
	cairo_translate(canvas.cairo(), x, y);
	// Flattens the round glow: `half` remains its reach to the sides, and `deep` becomes its reach
	// up and down.
	cairo_scale(canvas.cairo(), 1, deep / half);
	canvas.glow(0, 0, half, shadow.faded(0.7));
}

// The great paper umbrella over a tea party: panels between its ribs, and painted rings.
void greatParasolPainter(Canvas& canvas, const Arguments& arguments)
{
	constexpr int ribs = 16;
	const double w = canvas.width();
	const double h = canvas.height();
	const Paint paint = ui::named(arguments.named("paper"), palette::vermilion);
	// A place on the side that can be seen: so many ribs from its right end, and so far from the top to the rim.
	auto cover = [&](double rib, double share) {
		// The ribs cover half a turn: rib 0 ends at 0.99 of the width, rib 16 at 0.01, and rib 8
		// hangs lowest in the middle, at 0.45 of the height. At share 0 they all meet at (0.5,
		// 0.06). The last sine lifts the stretch between top and rim, which bows the cover.
		const double turn = rib * ui::pi / ribs;
		return at(w * (0.5 + 0.49 * share * std::cos(turn)),
			h * (0.06 + 0.27 * share + 0.12 * share * std::sin(turn) - 0.07 * std::sin(share * ui::pi)));
	};
	auto ring = [&](double from, double to, Paint band) {
		for(int i = 0; i < ribs; ++i)
		{
			// Light from the left of the middle: darkest at panel 0 on the right, about -0.82, and
			// brightest at panel 9, almost 1. Below 0 the sign is turned, because darker() is
			// given a positive amount.
			const double light = std::sin((i + 0.5) * 1.4 * ui::pi / ribs - 1.1);
			// Starts with the point halfway between two ribs. On the rim it is drawn in to 0.98,
			// so the paper sags between rib ends; inner bands keep their own share.
			std::vector<Vec2> panel{cover(i + 0.5, to < 1 ? to : 0.98)};
			for(int step = 0; step <= 4; ++step)
			{
				const double share = to + (from - to) * step / 4;
				// One side grows at the front of the list and the other at the back, so the points
				// run around the panel without crossing. For the whole cover the shares are 1,
				// 0.75, 0.5, 0.25 and 0.
				panel.insert(panel.begin(), cover(i, share));
				panel.push_back(cover(i + 1, share));
			}
			canvas.polygon(panel);
			canvas.fill(light > 0 ? band.lighter(0.1 * light) : band.darker(-0.3 * light));
		}
	};
	drawShadow(canvas, w * 0.5, h * 0.95, w * 0.22, h * 0.045);
	Pen pen(canvas, 1.2);
	pen.disc(w * 0.5, h * 0.94, w * 0.07, h * 0.025, darkWood);
	pen.box(w * 0.488, h * 0.3, w * 0.024, h * 0.64, darkWood, 1);
	canvas.rectangle(w * 0.488, h * 0.3, w * 0.024, h * 0.3);
	// The shade of the cover on the pole, fading out at 0.6 of the height; the cover itself is
	// painted over its upper part.
	canvas.fillVertical(shadow, shadow.faded(0));
	for(const double y : {0.62, 0.78})
		pen.box(w * 0.484, h * y, w * 0.032, h * 0.014, palette::gold, 1);
	ring(0, 1, paint);
	ring(0.58, 0.72, palette::paper);
	ring(0.75, 0.77, palette::gold);
	ring(0.93, 0.95, palette::gold);
	std::vector<Vec2> edge;
	for(int i = 0; i <= ribs; ++i)
	{
		canvas.curve({cover(i, 0), cover(i, 0.25), cover(i, 0.5), cover(i, 0.75), cover(i, 1)});
		canvas.stroke(paint.darker(0.5).faded(0.8), 0.7);
		edge.push_back(cover(i, 1));
		if(i < ribs)
			edge.push_back(cover(i + 0.5, 0.98));
	}
	// Closes the outline over the top: -9 to -1 climb the left rib from 0.9 to 0.1, 0 is the top,
	// and 1 to 9 go down the right rib. The rim before it runs from right to left, so the ends
	// meet.
	for(int i = -9; i < 10; ++i)
		edge.push_back(cover(i < 0 ? ribs : 0, std::abs(i) / 10.0));
	canvas.polygon(edge);
	cairo_close_path(canvas.cairo());
	canvas.stroke(palette::ink, 1.2);
	pen.box(w * 0.482, h * 0.02, w * 0.036, h * 0.06, shadow, 2);
}

// A felt carpet over a low bench: diamonds between two borders, and a side that hangs down in folds.
void carpetPainter(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const Paint paint = ui::named(arguments.named("cloth"), palette::vermilion);
	// From the far left corner (0, 0) to the near right one (1, 1).
	auto place = [&](double x, double y) {
		// The far edge takes 0.8 of the width and the near one 0.97, between 0.04 and 0.6 of the
		// height.
		return at(w * (0.5 + (x - 0.5) * (0.8 + 0.17 * y)), h * (0.04 + 0.56 * y));
	};
	auto area = [&](double inset) {
		// The inset counts three times in depth, where the carpet is foreshortened: 0.045 from the
		// sides is 0.135 from the far and near edges.
		canvas.polygon({place(inset, inset * 3), place(1 - inset, inset * 3), place(1 - inset, 1 - inset * 3),
			place(inset, 1 - inset * 3)});
		cairo_close_path(canvas.cairo());
	};
	drawShadow(canvas, w * 0.5, h * 0.93, w * 0.5, h * 0.07);
	Pen pen(canvas, 1.2);
	for(const double x : {0.07, 0.5, 0.9})
		pen.box(w * x, h * 0.8, w * 0.03, h * 0.16, darkWood, 1);
	area(0);
	canvas.fillVertical(paint.darker(0.12), paint.lighter(0.08));
	{
		// Holds the clip for the threads alone; the borders after this block need to be drawn
		// without it.
		CanvasState state(canvas);
		area(0.045);
		cairo_clip(canvas.cairo());
		for(int i = -8; i < 16; ++i)
		{
			for(const bool back : {false, true})
			{
				// A thread moves half the carpet's width on its way to the near edge, and its
				// mirror image crosses it into diamonds. Starting at -8 fills the near left
				// corner: that thread begins at -0.5 and arrives at 0.
				auto thread = [&](double y) { return place(back ? 1 - i / 16.0 - y / 2 : i / 16.0 + y / 2, y); };
				canvas.curve({thread(0), thread(0.5), thread(1)});
				canvas.stroke(paint.lighter(0.3).faded(0.5), 0.8);
			}
		}
	}
	area(0.045);
	canvas.stroke(palette::paper.faded(0.85), 1);
	area(0.018);
	canvas.stroke(palette::gold, 1.2);
	canvas.rectangle(w * 0.015, h * 0.6, w * 0.97, h * 0.26);
	canvas.fillVertical(paint.darker(0.2), paint.darker(0.38));
	// The random part spaces the folds unevenly, and 0.06 is added to every step to keep them
	// apart.
	for(double x = 0.05; x < 0.97; x += 0.06 + 0.05 * canvas.random())
		pen.mark(
			{at(w * x, h * 0.64), at(w * x + 1.5, h * 0.74), at(w * x, h * 0.85)}, 2.2, paint.darker(0.5).faded(0.5));
	canvas.rectangle(w * 0.015, h * 0.81, w * 0.97, h * 0.014);
	canvas.fill(palette::gold);
	canvas.rectangle(w * 0.015, h * 0.6, w * 0.97, h * 0.26);
	canvas.stroke(palette::ink, 1.2);
	area(0);
	canvas.stroke(palette::ink, 1.2);
	canvas.grain(0.1);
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
		// The middle keeps 0.35 of the paint, so the room shows through, and the edges rise
		// towards 0.9. The cloud shifts the distance and makes the border between them uneven.
		return 0.35 + 0.55 * ui::smooth(0.3, 1.2, away + 0.5 * (ui::cloud(x / w * 4, y / h * 4, 7) - 0.5));
	});
}

constexpr PainterRow painters[] = {
	{"low-table", tablePainter},
	{"cushion", cushionPainter},
	{"tea-tray", ui::within<trayPainter>},
	{"hot-spring", springPainter},
	{"great-parasol", ui::within<greatParasolPainter>},
	{"felt-carpet", carpetPainter},
	{"evil-veil", evilVeilPainter},
};

}

std::span<const PainterRow> roomPainters()
{
	// Refers to a table with static storage, so the caller may keep the span.
	return painters;
}

}
