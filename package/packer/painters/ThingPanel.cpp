/*
 * Paints the pieces of the quest panel, each on a canvas of its own, and lists them by name in a
 * table that panelPainters hands out. The wheel's parts share one centre, the canvas's lower left
 * corner, and take their radius from its width, so they fit over each other only on square
 * canvases of equal size. Outlines are made by stroking one path several times, wide ink first and
 * narrow gold last. The order of the calls therefore matters throughout: what is painted later
 * covers what came before.
 */
#include "ThingFamilies.h"
#include "ThingInk.h"

// The bottom panel of a quest: a quarter of a wheel around the screen's lower left corner, and the party's strip.
namespace things {
namespace {

// Adds a quarter of a disc around the lower left corner.
void quarter(Canvas& canvas, double radius)
{
	cairo_t* cairo = canvas.cairo();
	// Without a fresh sub-path cairo_arc would draw a line from the path's last point to the start
	// of the arc.
	cairo_new_sub_path(cairo);
	// Cairo's angles grow clockwise on the screen, so this runs from straight above the corner
	// (-90 degrees) to its right (0).
	cairo_arc(cairo, 0, canvas.height(), radius, -ui::pi / 2, 0);
	cairo_line_to(cairo, 0, canvas.height());
	cairo_close_path(cairo);
}

// The true keeps the path for the next stroke; the last stroke uses it up. With a width of 3 the
// ink is 5.4 wide and shows 1.2 on either side of the gold.
void goldArc(Canvas& canvas, double radius, double width)
{
	cairo_t* cairo = canvas.cairo();
	cairo_new_path(cairo);
	cairo_arc(cairo, 0, canvas.height(), radius, -ui::pi / 2, 0);
	canvas.stroke(palette::ink, width + 2.4, true);
	canvas.stroke(ui::goldDark, width, true);
	canvas.stroke(ui::goldLight, width * 0.4);
}

void wheelGround(Canvas& canvas)
{
	const double size = canvas.width();
	quarter(canvas, size - 3);
	CanvasState state(canvas);
	canvas.fillRadial(rgb(0xd8d8d8), rgb(0x8a8a8a), true);
	// The path kept by the fill becomes the clip, so waves and spokes end at the rim. It is also
	// used up here, so the spokes' stroke does not draw the outline again.
	cairo_clip(canvas.cairo());
	ui::waves(canvas, size * 0.16, palette::snow.faded(0.35), 0.9);
	for(int i = 0; i <= 6; ++i)
	{
		// Angles count from the upright, hence the sine for x and the cosine for y. Steps of 15
		// degrees give seven spokes, from the left edge (i = 0) to the lower one (i = 6).
		const double angle = i * ui::pi / 12;
		cairo_move_to(canvas.cairo(), 0, size);
		cairo_line_to(canvas.cairo(), size * std::sin(angle), size - size * std::cos(angle));
	}
	canvas.stroke(palette::ink.faded(0.2), 1);
}

void wheelFrame(Canvas& canvas)
{
	const double size = canvas.width();
	goldArc(canvas, size - 4, 3.6);
	goldArc(canvas, size - 11, 1.2);
	goldArc(canvas, size * 0.5, 3);
	for(const double share : {0.0, 0.3333, 0.6667, 1.0})
	{
		// Squeezes the shares into 0.04 to 0.96 of the quarter, which puts the jewels at about
		// 3.6, 31.2, 58.8 and 86.4 degrees and keeps the outer two off the canvas edges. Their
		// radius, size - 7, lies between the two outer gold arcs.
		const double angle = (0.04 + share * 0.92) * ui::pi / 2;
		ui::jewel(canvas, (size - 7) * std::sin(angle), size - (size - 7) * std::cos(angle), 3.6, palette::vermilion);
	}
}

void wheelGlow(Canvas& canvas)
{
	ui::drawSoft(canvas, 3, [](Canvas& layer) {
		// Half of the stroke's 7 lies outside the radius, so the light ends 4.5 before the layer's
		// right edge.
		cairo_arc(layer.cairo(), 0, layer.height(), layer.width() - 8, -ui::pi / 2, 0);
		layer.stroke(palette::snow, 7);
	});
}

void wheelFlash(Canvas& canvas)
{
	quarter(canvas, canvas.width());
	canvas.fill(palette::snow);
	ui::fade(canvas,
		[&](double x, double y) { return ui::smooth(1, 0.55, std::hypot(x, canvas.height() - y) / canvas.width()); });
}

// The button in the corner, with its word.
void cornerButton(Canvas& canvas, std::string_view word, Paint paint)
{
	const double size = canvas.width();
	quarter(canvas, size - 4);
	{
		// The block ends the clip before the gold rim is drawn: its ink reaches out to size - 2.3,
		// beyond the clip's size - 4.
		CanvasState state(canvas);
		canvas.fillVertical(paint.lighter(0.2), paint.darker(0.3), true);
		cairo_clip(canvas.cairo());
		ui::waves(canvas, size * 0.22, ui::goldLight.faded(0.25), 0.8);
	}
	goldArc(canvas, size - 5, 3);
	canvas.text(word, size * 0.37, size * 0.62, size * 0.29, palette::snow, Canvas::Face::Brush, palette::ink, 3.4);
}

// quest-wheel ground, frame, glow, flash or button WORD colour=…
void wheelPainter(Canvas& canvas, const Arguments& arguments)
{
	const std::string_view part = arguments.word(0);
	if(part == "ground")
	{
		wheelGround(canvas);
	}
	else if(part == "frame")
	{
		wheelFrame(canvas);
	}
	else if(part == "glow")
	{
		wheelGlow(canvas);
	}
	else if(part == "flash")
	{
		wheelFlash(canvas);
	}
	else
	{
		// Whatever is not one of the four words above is painted as a button, not just the word
		// button itself.
		cornerButton(canvas, arguments.word(1), ui::named(arguments.named("colour"), palette::vermilion));
	}
}

// Colour that comes up from the left and from above, behind the party's strip.
void stripShadePainter(Canvas& canvas, const Arguments& arguments)
{
	canvas.rectangle(0, 0, canvas.width(), canvas.height());
	canvas.fill(ui::named(arguments.named("colour"), palette::vermilion));
	const double side = arguments.namedNumber("side", 0.45);
	ui::fade(canvas, [&](double x, double y) {
		// The ramps are multiplied, so the colour is full only where both are: from half the
		// height down and from side of the width on. A side of 0 or less leaves out the left ramp,
		// which would have no width to rise over.
		return ui::smooth(0, 0.5, y / canvas.height()) * (side > 0 ? ui::smooth(0, side, x / canvas.width()) : 1);
	});
}

// The frame of the money: a lacquer slip that leaves the screen on the right.
void moneySlipPainter(Canvas& canvas, const Arguments&)
{
	const double w = canvas.width();
	const double h = canvas.height();
	// Both ends lie 4 beyond the right edge and the path stays open, so neither an end nor a
	// closing line shows there.
	canvas.curve({at(w + 4, h * 0.05), at(w * 0.3, h * 0.05), at(w * 0.14, h * 0.14), at(w * 0.04, h * 0.36)});
	cairo_line_to(canvas.cairo(), w * 0.12, h * 0.48);
	cairo_line_to(canvas.cairo(), w + 4, h * 0.48);
	canvas.stroke(palette::ink, 4.4, true);
	canvas.stroke(ui::goldDark, 2.4, true);
	canvas.stroke(ui::goldLight, 0.9);
	ui::blossom(canvas, w * 0.1, h * 0.4, h * 0.13, palette::blossom);
}

// A square of the map: a stone plate seen from above, or the way between two of them.
void stonePainter(Canvas& canvas, const Arguments&)
{
	cairo_translate(canvas.cairo(), canvas.width() / 2, canvas.height() / 2);
	// From here on the plate is drawn on a grid of 104 by 64 with its middle at (0, 0); a canvas
	// of 208 by 128 doubles everything, strokes too. The translation has to come first, or its
	// half sizes would be scaled as well.
	cairo_scale(canvas.cairo(), canvas.width() / 104, canvas.height() / 64);
	// Sits 7 lower than the plate painted over it and reaches down to 30 instead of 24, which
	// gives the stone its thickness.
	canvas.ellipse(0, 5, 49, 25);
	canvas.fill(palette::ink);
	Pen(canvas, 3.5).disc(0, -2, 48, 26, rgb(0xe4dccb));
	canvas.ellipse(0, -2, 37, 19);
	canvas.stroke(rgb(0x9a8f7c), 2);
	ui::blossom(canvas, 0, -2, 13, rgb(0xc9bda6));
}

void routePainter(Canvas& canvas, const Arguments&)
{
	const double w = canvas.width();
	const double middle = canvas.height() / 2;
	for(double x = w * 0.05; x < w * 0.95; x += w * 0.15)
	{
		// Dashes start at 0.05, 0.2, 0.35, 0.5, 0.65 and 0.8 of the width. Rounding in the sum may
		// let in one more just below 0.95, and the cap keeps that one short.
		const double end = std::min(x + w * 0.1, w * 0.97);
		canvas.brush({at(x, middle), at(end, middle)}, {6.5, 5}, palette::ink.faded(0.55), 0);
		canvas.brush({at(x, middle), at(end, middle)}, {4, 3}, palette::paper, 0);
	}
}

// A name on a wooden post, written downward by the game.
void postPainter(Canvas& canvas, const Arguments&)
{
	const double w = canvas.width();
	const double h = canvas.height();
	cairo_set_line_join(canvas.cairo(), CAIRO_LINE_JOIN_ROUND);
	Pen pen(canvas, 1.8);
	pen.box(w * 0.12, h * 0.1, w * 0.76, h * 0.87, rgb(0xe2bf8a), 2);
	for(const double x : {0.28, 0.5, 0.72})
	{
		pen.mark({at(w * x, h * 0.2), at(w * (x + 0.03), h * 0.5), at(w * x, h * 0.9)}, 0.8, wood.faded(0.6));
	}
	// The first three points follow the roof's upper edge and the last three come back along the
	// lower one, which makes a bent band.
	pen.shape({at(w * 0.02, h * 0.14), at(w / 2, h * 0.02), at(w * 0.98, h * 0.14), at(w * 0.9, h * 0.17),
				  at(w / 2, h * 0.09), at(w * 0.1, h * 0.17)},
		palette::vermilion);
}

// gauge-slip ground, frame or bar: the level ring and life gauge of the party table.
void gaugePainter(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	if(arguments.word(0) == "bar")
	{
		canvas.rectangle(3, h * 0.5, w - 6, h * 0.32, 2);
		canvas.fillVertical(rgb(0xb8f08a), rgb(0x3c9a3c));
		return;
	}
	if(arguments.word(0) == "ground")
	{
		canvas.ellipse(w / 2, h / 2, w / 2 - 1, h / 2 - 1);
		canvas.fill(palette::snow);
		return;
	}
	// Any word other than bar and ground ends up here and gets the frame.
	canvas.rectangle(14, h * 0.46, w - 17, h * 0.4, 3);
	canvas.stroke(palette::ink, 2.6, true);
	canvas.stroke(ui::goldLight, 1);
	// The radius of 7.6 and half the ink's 2.8 make 9, the centre's distance from the left and
	// lower edges, so the ring just fits.
	canvas.ellipse(9, h - 9, 7.6, 7.6);
	canvas.stroke(palette::ink, 2.8, true);
	canvas.stroke(ui::goldLight, 1.2);
}

constexpr PainterRow painters[] = {
	{"quest-wheel", wheelPainter},
	{"strip-shade", stripShadePainter},
	{"money-slip", moneySlipPainter},
	{"map-stone", stonePainter},
	{"map-route", routePainter},
	{"name-post", postPainter},
	{"gauge-slip", gaugePainter},
};

}

std::span<const PainterRow> panelPainters()
{
	return painters;
}

}
