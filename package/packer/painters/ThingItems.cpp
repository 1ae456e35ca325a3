/*
 * Paints single things and the orbs as pictures of their own, and offers both painters in a table.
 * thingPainter() works out from the view and the size where the thing goes, and wraps that in one
 * function that draws on whatever canvas it is given. This lets closeUp() and cutOut() draw the
 * thing on a separate layer of the same size first, make a shadow or an edge from it, and lay the
 * results on the canvas from back to front.
 */
#include "InterfaceSymbols.h"
#include "ThingFamilies.h"
#include "ThingInk.h"

#include <array>
#include <cmath>
#include <sstream>

namespace things {
namespace {

// The part of a drawing's square that a picture shows: "left,top,width,height".
struct View
{
	double left = -50;
	double top = -50;
	double width = 100;
	double height = 100;
};

// Reads all four numbers or none: if one is missing or unreadable, the whole default view is
// returned instead of a half-filled one. Whatever single character stands between the numbers is
// skipped. Width and height must not be 0, since thingPainter() divides by them.
View view(const Arguments& arguments)
{
	View result;
	std::istringstream words{std::string(arguments.named("view"))};
	char comma = 0;
	words >> result.left >> comma >> result.top >> comma >> result.width >> comma >> result.height;
	return words ? result : View{};
}

// A tile of coloured paper below an icon.
void ground(Canvas& canvas, Paint paint)
{
	const double edge = 0.04 * canvas.width();
	canvas.rectangle(edge, edge, canvas.width() - 2 * edge, canvas.height() - 2 * edge, 0.14 * canvas.width());
	{
		CanvasState state(canvas);
		canvas.fillVertical(paint.lighter(0.35), paint, true);
		// The clip keeps the waves inside the rounded tile. It uses up the path, which is why the
		// same rectangle is built again below for the gold thread.
		cairo_clip(canvas.cairo());
		ui::waves(canvas, 0.24 * canvas.width(), palette::snow.faded(0.3), 0.02 * canvas.width());
	}
	canvas.rectangle(edge, edge, canvas.width() - 2 * edge, canvas.height() - 2 * edge, 0.14 * canvas.width());
	ui::goldThread(canvas, 0.03 * canvas.width());
}

// As something is seen that lies in the hand: with a grain, light from above, and a shadow below it.
template <class Draw>
void closeUp(Canvas& canvas, Draw draw)
{
	Canvas thing(canvas.width(), canvas.height(), canvas.scale(), canvas.width() / 3);
	draw(thing);
	thing.grain(0.35);
	{
		const CanvasState state(thing);
		// Atop paints only where the thing already has colour, so the light and the dark stay
		// within its outline and the ground around it remains clear.
		cairo_set_operator(thing.cairo(), CAIRO_OPERATOR_ATOP);
		thing.rectangle(0, 0, thing.width(), thing.height());
		thing.fillVertical(palette::snow.faded(0.22), palette::ink.faded(0.34));
	}
	const double depth = canvas.width() * 0.035;
	ui::drawSoft(
		canvas, depth,
		[&](Canvas& layer) {
			// The shadow is the thing itself, dyed in ink and moved down and a little to the
			// right: on a canvas 200 wide, by 3.5 and 9.8. It has to be on the canvas before the
			// thing is laid over it.
			ui::lay(layer, thing, 1, depth * 0.5, depth * 1.4);
			ui::dye(layer, palette::ink, palette::ink);
		},
		0.5);
	ui::lay(canvas, thing);
}

// Cut out of paper: a pale edge about its outline, which keeps it clear on dark grounds, however small it is.
template <class Draw>
void cutOut(Canvas& canvas, Draw draw)
{
	Canvas thing(canvas.width(), canvas.height(), canvas.scale());
	draw(thing);
	Canvas edge(canvas.width(), canvas.height(), canvas.scale());
	const double width = canvas.width() * 0.03;
	constexpr int steps = 12;
	// Twelve copies, 30 degrees apart on a small circle, together make the shape wider on all
	// sides, by 3 on a canvas 100 wide. They need a layer of their own, because the dye recolours
	// all that is on it.
	for(int i = 0; i < steps; ++i)
	{
		const double angle = 2 * ui::pi * i / steps;
		ui::lay(edge, thing, 1, std::cos(angle) * width, std::sin(angle) * width);
	}
	ui::dye(edge, palette::paper.lighter(0.4), palette::paper);
	ui::lay(canvas, edge);
	ui::lay(canvas, thing);
}

// thing NAME [ground=COLOUR] [size=SHARE] [view=LEFT,TOP,WIDTH,HEIGHT] [line=WEIGHT OF ITS OUTLINES]
// [close-up=yes] [cut-out=yes]
void thingPainter(Canvas& canvas, const Arguments& arguments)
{
	const View part = view(arguments);
	double share = arguments.namedNumber("size", 0.92);
	if(!arguments.named("ground").empty())
	{
		ground(canvas, ui::named(arguments.named("ground")));
		// Asked again only for the smaller default, which keeps the thing clear of the tile's
		// edge; a size that is given counts in both cases.
		share = arguments.namedNumber("size", 0.78);
	}
	const double scale = share * std::min(canvas.width() / part.width, canvas.height() / part.height);
	const auto draw = [&](Canvas& layer) {
		// Puts the middle of the view on the middle of the canvas. With the view 0,-50,50,50 on a
		// canvas of 200 by 200 the scale is 0.92 * 4 = 3.68, the thing is drawn 368 high around
		// (8, 192), and its upper right quarter fills the picture. Nothing here clips to the view,
		// so neighbouring parts can show in the margin.
		drawThing(layer, arguments.word(0), canvas.width() / 2 - (part.left + part.width / 2) * scale,
			canvas.height() / 2 - (part.top + part.height / 2) * scale, 100 * scale, arguments.namedNumber("line", 1));
	};
	// If both are asked for, the close-up wins.
	if(arguments.named("close-up") == "yes")
		closeUp(canvas, draw);
	else if(arguments.named("cut-out") == "yes")
		cutOut(canvas, draw);
	else
		draw(canvas);
}

// The spirit orbs: 1 earth, 2 fire, 3 water, 4 wood, 5 metal.
void orbPainter(Canvas& canvas, const Arguments& arguments)
{
	struct Element
	{
		std::string_view name;
		Paint colour;
	};
	constexpr std::array<Element, 5> elements{{{"earth", rgb(0xc08a3e)}, {"fire", rgb(0xd8402c)},
		{"water", rgb(0x2f6fc0)}, {"wood", rgb(0x3c9a54)}, {"metal", rgb(0xd0b85a)}}};
	// Numbers out of range take the nearest element, and fractions are cut off: 0 gives earth, 2.7
	// fire, 9 metal. The order of the array is therefore part of the recipe format.
	const auto& [name, colour] = elements[std::clamp(static_cast<int>(arguments.number(0, 1)), 1, 5) - 1];
	const double size = std::min(canvas.width(), canvas.height());
	cairo_translate(canvas.cairo(), canvas.width() / 2, canvas.height() / 2);
	// From here on the picture is a square of 100 around (0, 0), whatever the canvas measures; the
	// glow just reaches its edges.
	cairo_scale(canvas.cairo(), size / 100, size / 100);
	canvas.glow(0, 0, 50, colour.lighter(0.3).faded(0.9));
	canvas.ellipse(0, 0, 37, 37);
	canvas.fillRadial(colour.lighter(0.45), colour.darker(0.35), true);
	canvas.stroke(palette::ink, 4);
	ui::elementSign(canvas, name, 0, 1, 44, palette::snow.faded(0.95));
	// The reflections come after the sign, so that it seems to lie inside the ball.
	canvas.ellipse(-14, -21, 13, 7);
	canvas.fill(palette::snow.faded(0.6));
	canvas.curve({{-22, 20}, {0, 31}, {22, 20}});
	canvas.stroke(palette::snow.faded(0.45), 3);
}

// The check of the first row hands back the first word if neither a drawing nor a symbol bears it.
// The orb needs none, since its number is forced into range.
constexpr PainterRow painters[] = {
	{"thing", ui::within<thingPainter>,
		[](const Arguments& arguments) { return isThing(arguments.word(0)) ? "" : arguments.word(0); }},
	{"spirit-orb", orbPainter},
};

}

std::span<const PainterRow> itemPainters()
{
	return painters;
}

}
