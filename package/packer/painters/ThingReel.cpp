/*
 * Paints the parts of a battle's reel: slices in several looks, the round ring, its needle and the
 * coin. A slice recipe is read into two radii and an angle, and these numbers both trace the
 * outline and place what is painted on it. Slices keep the ring's middle at (0, radius), while the
 * other pictures move the origin to their own middle. Shapes are laid as a path and then filled or
 * stroked, so the order of calls is the order of layers. A table at the end ties recipe names to
 * painters.
 */
#include "ThingFamilies.h"
#include "ThingInk.h"

namespace things {
namespace {

constexpr Paint nightLacquer = rgb(0x2a1c38);

// A slice of the battle's reel as the game places it: the picture's top left corner is the point of the ring straight
// above its middle, and the slice runs clockwise from there.
struct Slice
{
	// In points and degrees. 36 degrees is a tenth of a turn, so ten such slices close the ring;
	// an inner radius of 0 makes a wedge with a tip.
	double radius = 94;
	double inner = 0;
	double degrees = 36;

	// The point at a share of the slice's angle and at a distance from the ring's middle.
	Vec2 point(double share, double distance) const
	{
		// Share 0 is the edge straight above the middle. With radius 94 and 36 degrees, point(0.5,
		// 94) has an angle of 18 degrees and lands near (29, 4.6), on the rim.
		const double angle = share * degrees * ui::pi / 180;
		return at(distance * std::sin(angle), radius - distance * std::cos(angle));
	}
};

Slice slice(const Arguments& arguments)
{
	// The fallbacks repeat the defaults of Slice, because filling the fields here overrides those;
	// change both together.
	return {arguments.namedNumber("radius", 94), arguments.namedNumber("inner", 0), arguments.namedNumber("span", 36)};
}

// Adds the slice's outline, `inset` points within its edges.
void addPath(Canvas& canvas, const Slice& part, double inset = 0)
{
	cairo_t* cairo = canvas.cairo();
	const double outer = part.radius - inset;
	const double inner = part.inner > 0 ? part.inner + inset : 0;
	const double half = part.degrees * ui::pi / 360;
	// Cairo counts angles from the right, clockwise on screen, so a quarter turn is taken off to
	// start at the top. For 36 degrees the slice's middle line lies at 18 - 90 = -72 degrees.
	const double turn = half - ui::pi / 2;
	cairo_new_sub_path(cairo);
	// The sides move inward by a distance, not by an angle, so the angle to cut depends on the
	// radius. An inset of 1.5 at radius 92.5 takes about 0.9 degrees from either end. The cap of 1
	// keeps the arcsine defined when the inset outgrows the radius.
	const double outerHalf = half - std::asin(std::min(1.0, inset / outer));
	cairo_arc(cairo, 0, part.radius, outer, turn - outerHalf, turn + outerHalf);
	if(inner > 0)
	{
		const double innerHalf = half - std::asin(std::min(1.0, inset / inner));
		// Runs backwards, so that cairo joins the two arcs along the sides into one closed band.
		// The same inset takes a wider angle here than on the rim, which keeps the sides parallel
		// to the slice's edges.
		cairo_arc_negative(cairo, 0, part.radius, inner, turn + innerHalf, turn - innerHalf);
	}
	else
	{
		// Without an inner arc the two inset sides meet on the slice's middle line, at inset /
		// sin(half) from the ring's middle. For 1.5 and 18 degrees that is about 4.9; with no
		// inset it is the middle itself.
		const double tip = inset / std::sin(half);
		cairo_line_to(cairo, tip * std::sin(half), part.radius - tip * std::cos(half));
	}
	cairo_close_path(cairo);
}

// Light and dark as on a bowed plate, measured from the ring's middle.
void fillSlice(Canvas& canvas, const Slice& part, Paint inside, Paint outside)
{
	cairo_pattern_t* pattern = cairo_pattern_create_radial(0, part.radius, part.inner, 0, part.radius, part.radius);
	cairo_pattern_add_color_stop_rgba(pattern, 0, inside.red, inside.green, inside.blue, inside.alpha);
	cairo_pattern_add_color_stop_rgba(pattern, 1, outside.red, outside.green, outside.blue, outside.alpha);
	cairo_set_source(canvas.cairo(), pattern);
	cairo_fill(canvas.cairo());
	// The context holds its own reference to the pattern, so this gives back just the one made
	// above; without it every filled slice would leak a pattern.
	cairo_pattern_destroy(pattern);
}

void thorns(Canvas& canvas, const Slice& part)
{
	std::vector<Vec2> vine;
	for(int i = 0; i <= 8; ++i)
	{
		vine.push_back(part.point(0.06 + 0.11 * i, part.radius - 12 + (i % 2 == 0 ? 5 : -5)));
	}
	canvas.curve(vine);
	canvas.stroke(palette::snow, 4);
	for(int i = 1; i < 8; ++i)
	{
		const double share = 0.06 + 0.11 * i;
		// Must stay the same formula as the vine's, or the thorns come loose from it. Even ones
		// point outward and odd ones inward, and the two ends of the vine carry none.
		const double root = part.radius - 12 + (i % 2 == 0 ? 5 : -5);
		const double tip = root + (i % 2 == 0 ? 11 : -15);
		// An outward thorn would end at 87 + 11 = 98 on a radius of 94, so it is held one point
		// within the rim.
		canvas.polygon({part.point(share - 0.033, root), part.point(share, std::min(tip, part.radius - 1)),
			part.point(share + 0.033, root)});
		canvas.fill(palette::snow);
	}
}

void drips(Canvas& canvas, const Slice& part)
{
	addPath(canvas, part, 1.5);
	fillSlice(canvas, part, rgb(0x3d1052, 0.25), rgb(0x7a1f9c, 0.85));
	for(int i = 0; i < 9; ++i)
	{
		const double share = 0.1 + 0.1 * i;
		const double depth = part.radius - 20 - 24 * ui::noise(i * 1.7, 3);
		canvas.brush({part.point(share, part.radius - 6), part.point(share, (part.radius + depth) / 2),
						 part.point(share, depth)},
			{7, 4, 6}, rgb(0xb050d8, 0.9), 0);
	}
	for(int i = 0; i < 6; ++i)
	{
		const Vec2 place = part.point(0.15 + 0.14 * i, 34 + 22 * ui::noise(i * 2.3, 8));
		// The drops, 3 to 5 points in radius, gather in one path and are filled together after the
		// loop.
		canvas.ellipse(place.x, place.y, 3 + i % 3, 3 + i % 3);
	}
	canvas.fill(rgb(0xd89af0, 0.75));
}

void charms(Canvas& canvas, const Slice& part)
{
	addPath(canvas, part, 1.5);
	canvas.fill(rgb(0x14101c, 0.72));
	for(const auto& [share, distance, turn] : Poses{{0.5, 76, 90}, {0.5, 46, 0}})
	{
		const Vec2 place = part.point(share, distance);
		// Undoes the shift and turn after every charm; otherwise the second would be placed from
		// the first.
		CanvasState state(canvas);
		cairo_translate(canvas.cairo(), place.x, place.y);
		// 18 degrees is half of the default span, so a turn of 0 sets the charm along the slice's
		// middle line and 90 lays it across.
		cairo_rotate(canvas.cairo(), (turn + 18) * ui::pi / 180);
		canvas.rectangle(-7, -17, 14, 34, 1);
		canvas.fill(palette::paper, true);
		canvas.stroke(palette::ink, 1.4);
		canvas.column("封印", 0, 0, 12, palette::vermilion, Canvas::Face::Brush);
	}
}

// A cloud of ink around the slice's middle.
void blot(Canvas& canvas)
{
	const double w = canvas.width();
	const double h = canvas.height();
	canvas.rectangle(0, 0, w, h);
	canvas.fill(rgb(0x0d0a12));
	ui::fade(canvas, [&](double x, double y) {
		// Measured in halves of the picture: 0 in the middle, 1 where an edge is nearest, about
		// 1.41 in the corners. The cloud frays the first factor; the second leaves it out, so the
		// noise has no say in how the blot ends at the border.
		const double distance = std::hypot((x - w / 2) / w, (y - h / 2) / h) * 2;
		return ui::smooth(1.0, 0.8, distance + 0.3 * (ui::cloud(x / 14, y / 14, 5) - 0.5)) *
			   ui::smooth(1, 0.9, distance);
	});
}

// reel-slice LOOK radius=… inner=… span=DEGREES
void slicePainter(Canvas& canvas, const Arguments& arguments)
{
	const Slice part = slice(arguments);
	const std::string_view look = arguments.word(0, "mask");
	if(look == "thorns")
	{
		thorns(canvas, part);
	}
	else if(look == "drips")
	{
		drips(canvas, part);
	}
	else if(look == "charms")
	{
		charms(canvas, part);
	}
	else if(look == "blot")
	{
		blot(canvas);
	}
	else if(look == "veil")
	{
		addPath(canvas, part, 0.8);
		canvas.fill(rgb(0x0c0a10, 0.78));
	}
	else if(look == "light")
	{
		addPath(canvas, part, 1.2);
		fillSlice(canvas, part, palette::snow.faded(0.35), palette::snow);
	}
	else if(look == "plate" || look == "lacquer")
	{
		addPath(canvas, part, 0.6);
		// The game tints the outer ones with pure colours: dark lacquer takes the glare from them.
		const bool dark = look == "lacquer";
		fillSlice(canvas, part, rgb(dark ? 0x786464 : 0xb8b8b8), dark ? rgb(0xc8b0a6) : palette::snow);
	}
	else
	{
		// The default word "mask" has no branch of its own and ends here, as does an unknown look:
		// the whole slice in plain white, without inset.
		addPath(canvas, part);
		canvas.fill(palette::snow);
	}
}

void rays(const Canvas& canvas, double inner, double outer, int first, int step)
{
	// Counts tenths of a turn and just adds lines to the path, which the caller strokes. Starting
	// at 1 in steps of 2 gives 36, 108, 180, 252 and 324 degrees; starting at 0 gives the five
	// between them.
	for(int i = first; i < 10; i += step)
	{
		const double angle = i * ui::pi / 5;
		cairo_move_to(canvas.cairo(), inner * std::sin(angle), -inner * std::cos(angle));
		cairo_line_to(canvas.cairo(), outer * std::sin(angle), -outer * std::cos(angle));
	}
}

void ringGround(Canvas& canvas)
{
	canvas.ellipse(0, 0, 97, 97);
	canvas.fillRadial(nightLacquer.lighter(0.22), nightLacquer.darker(0.35));
	canvas.ellipse(0, 0, 74, 74);
	canvas.ellipse(0, 0, 55, 55);
	canvas.stroke(ui::goldLight.faded(0.25), 0.8);
	// Keeps the clip to this block, so that the waves end at 95 and later drawing is free of it.
	CanvasState state(canvas);
	canvas.ellipse(0, 0, 95, 95);
	cairo_clip(canvas.cairo());
	ui::waves(canvas, 15, ui::goldLight.faded(0.08), 0.7);
}

void ringFrame(Canvas& canvas)
{
	rays(canvas, 36, 95, 1, 2);
	canvas.stroke(palette::ink, 2.6, true);
	canvas.stroke(palette::gold, 1.1);
	rays(canvas, 22, 96, 0, 2);
	// Strokes one path three times, from wide to narrow; `true` keeps the path for the next
	// stroke. 5.4 under 3.6 leaves 0.9 points of ink showing on either side.
	canvas.stroke(palette::ink, 5.4, true);
	canvas.stroke(ui::goldDark, 3.6, true);
	canvas.stroke(ui::goldLight, 1.5);
	for(const auto& [radius, width] : Places{{36.5, 2.4}, {97.6, 2.2}})
	{
		canvas.ellipse(0, 0, radius, radius);
		canvas.stroke(palette::ink, width + 2, true);
		canvas.stroke(ui::goldDark, width, true);
		canvas.stroke(ui::goldLight, width * 0.4);
	}
	for(int i = 0; i < 5; ++i)
	{
		const double angle = i * ui::pi * 0.4;
		// At steps of 72 degrees the jewels sit on the outer ends of the thick rays, so they come
		// after both rays and rings.
		ui::jewel(canvas, 96 * std::sin(angle), -96 * std::cos(angle), 3.6, palette::vermilion);
	}
}

void ringGlow(Canvas& canvas)
{
	ui::drawSoft(canvas, 3, [](Canvas& layer) {
		cairo_translate(layer.cairo(), layer.width() / 2, layer.height() / 2);
		layer.ellipse(0, 0, 93, 93);
		layer.stroke(palette::snow, 6);
	});
}

// reel-ring ground, frame or glow: 200 points wide, five characters with two words each.
void ringPainter(Canvas& canvas, const Arguments& arguments)
{
	if(arguments.word(0) == "glow")
	{
		// Leaves before the shift below, since the glow moves the origin of its own layer. It is
		// not scaled: its radius of 93 is in points of the picture.
		ringGlow(canvas);
		return;
	}
	CanvasState state(canvas);
	cairo_translate(canvas.cairo(), canvas.width() / 2, canvas.height() / 2);
	cairo_scale(canvas.cairo(), canvas.width() / 200, canvas.height() / 200);
	arguments.word(0) == "frame" ? ringFrame(canvas) : ringGround(canvas);
}

// The needle points outward, to the top of its picture.
void needlePainter(Canvas& canvas, const Arguments&)
{
	cairo_translate(canvas.cairo(), canvas.width() / 2, canvas.height() / 2);
	cairo_scale(canvas.cairo(), canvas.width() / 100, canvas.height() / 100);
	cairo_set_line_join(canvas.cairo(), CAIRO_LINE_JOIN_ROUND);
	canvas.glow(0, 0, 50, ui::goldLight.faded(0.8));
	// The tip is at -44 because y grows downward. The glow lies beneath and the jewel on top,
	// hence the order.
	Pen(canvas, 6).shape({{0, -44}, {-24, 14}, {-13, 40}, {0, 30}, {13, 40}, {24, 14}}, palette::vermilion);
	ui::jewel(canvas, 0, 8, 11, palette::gold);
}

// The money in the ring's middle: a coin as its ground, a wreath as its frame.
void coinPainter(Canvas& canvas, const Arguments& arguments)
{
	cairo_translate(canvas.cairo(), canvas.width() / 2, canvas.height() / 2);
	cairo_scale(canvas.cairo(), canvas.width() / 100, canvas.height() / 100);
	if(arguments.word(0) == "ground")
	{
		canvas.ellipse(0, 0, 48, 48);
		canvas.fillRadial(palette::snow, rgb(0x8a8a8a));
		ui::yinYang(canvas, 0, 0, 40, palette::snow.faded(0.5), rgb(0x606060, 0.5));
		return;
	}
	// As narrow as it can be: the faces of the party look out behind it.
	canvas.ellipse(0, 0, 37, 37);
	// A ring of 37 with a stroke of 7 covers 33.5 to 40.5, and the twelve beads below sit on the
	// same radius.
	canvas.stroke(palette::ink, 7, true);
	canvas.stroke(ui::goldLight, 3.2);
	for(int i = 0; i < 12; ++i)
	{
		const double angle = i * ui::pi / 6;
		canvas.ellipse(37 * std::sin(angle), -37 * std::cos(angle), 3.6, 3.6);
	}
	canvas.fill(palette::gold, true);
	canvas.stroke(palette::ink, 1.5);
}

constexpr PainterRow painters[] = {
	{"reel-slice", slicePainter},
	{"reel-ring", ringPainter},
	{"reel-needle", needlePainter},
	{"reel-coin", coinPainter},
};

}

std::span<const PainterRow> reelPainters()
{
	// The table has static storage, so the span stays valid after the return.
	return painters;
}

}
