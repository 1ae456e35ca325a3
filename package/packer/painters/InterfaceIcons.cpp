/*
 * Paints the small pictures of the interface: symbols, coins, orbs, elements, words, badges,
 * bands, charms and dials. A request finds its painter by name in the table at the end, and the
 * first word or named arguments pick the variant. Shapes are sized as shares of the canvas and
 * built from back to front, often a dark ink form first and a smaller coloured one over it, which
 * leaves a rim. Several painters lay one path and both fill and stroke it, so the flag that keeps
 * the path matters.
 */
#include "InterfaceFamilies.h"
#include "InterfaceStroke.h"
#include "InterfaceSymbols.h"

#include <array>
#include <string>

namespace ui {
namespace {

struct ElementRow
{
	std::string_view name;
	Paint paint;
};

// These names are matched exactly by `elementColour`.
constexpr std::array elements{
	ElementRow{"earth", rgb(0xb98a3e)},
	ElementRow{"fire", rgb(0xd9442f)},
	ElementRow{"water", rgb(0x3f7fce)},
	ElementRow{"wood", rgb(0x4c9a4f)},
	ElementRow{"metal", rgb(0xd6b04a)},
};

// An unknown or missing name gives gold and no error.
Paint elementColour(std::string_view name)
{
	const auto found =
		std::find_if(elements.begin(), elements.end(), [&](const auto& row) { return row.name == name; });
	return found == elements.end() ? palette::gold : found->paint;
}

// Any symbol by its name: `symbol scroll`.
void symbolPicture(Canvas& canvas, const Arguments& arguments)
{
	// The shorter side sets the size, so the symbol fits in wide and tall pictures alike.
	const double size = std::min(canvas.width(), canvas.height());
	symbol(canvas, arguments.word(0), canvas.width() / 2, canvas.height() / 2, size * 0.96);
}

// The money of the game, a coin of spirit force with the sign of yin and yang.
void spiritCoin(Canvas& canvas, const Arguments&)
{
	const double half = canvas.width() / 2;
	// The discs shrink from 0.96 to 0.9, 0.74 and 0.7 of `half`, so what remains of each is a rim:
	// ink 0.06 wide, gold 0.16, ink 0.04.
	canvas.ellipse(half, half, half * 0.96, half * 0.96);
	canvas.fill(palette::ink);
	canvas.ellipse(half, half, half * 0.9, half * 0.9);
	canvas.fillVertical(goldLight, goldDark);
	canvas.ellipse(half, half, half * 0.74, half * 0.74);
	canvas.fill(palette::ink);
	yinYang(canvas, half, half, half * 0.7, rgb(0xfdf3dc), rgb(0xa42a44), 0.4);
	// The gloss comes last, over everything, and runs out to nothing at its lower end, so no edge
	// shows across the coin.
	canvas.ellipse(half, half * 0.58, half * 0.5, half * 0.26);
	canvas.fillVertical(rgb(0xffffff, 0.5), rgb(0xffffff, 0));
}

// A pearl in which all colours of the rainbow run.
void rainbowOrb(Canvas& canvas, const Arguments& arguments)
{
	// The radius comes from the height and the middle from the width, so a wide picture holds a
	// round orb in its centre.
	const double half = canvas.height() / 2;
	const double middle = canvas.width() / 2;
	canvas.ellipse(middle, half, half * 0.94, half * 0.94);
	canvas.fill(palette::ink);
	shade(canvas, [&](double x, double y) {
		const double u = (x - middle) / half;
		const double v = (y - half) / half;
		const double away = std::hypot(u, v);
		// The distance added to the angle twists the colours into a spiral. The jump of `atan2` by
		// a full turn does not show, since only sines use it.
		const double turn = std::atan2(v, u) + away * 1.5;
		// The three sines stand about a third of a turn apart, so each colour peaks in another
		// direction. Middle and swing add up to 1 at most: 0.62 + 0.38 and 0.66 + 0.34.
		const Paint bow{
			0.62 + 0.38 * std::sin(turn), 0.62 + 0.38 * std::sin(turn + 2.1), 0.66 + 0.34 * std::sin(turn + 4.2)};
		// The highlight sits to the upper left; the shadow below grows with the distance from a
		// point near it.
		const double lit = smooth(0.75, 0, std::hypot(u + 0.28, v + 0.34));
		return bow.lighter(0.75 * lit)
			.darker(0.45 * smooth(0.4, 0.9, std::hypot(u + 0.2, v + 0.25) - 0.25))
			.faded(smooth(0.87, 0.84, away));
	});
	if(arguments.word(0) == "error")
	{
		canvas.text("不明", middle, half, half * 1.05, rgb(0xff6a5a), Canvas::Face::Gothic, palette::ink, half * 0.12);
	}
}

// The sign of an element: `element fire`.
void element(Canvas& canvas, const Arguments& arguments)
{
	const double half = canvas.width() / 2;
	const std::string_view name = arguments.word(0);
	// The same sign twice, ink beneath and colour above. The sizes 1.84 and 1.6 leave a dark
	// border of about 0.12 of `half` around it.
	elementSign(canvas, name, half, half, half * 1.84, palette::ink);
	elementSign(canvas, name, half, half, half * 1.6, elementColour(name).lighter(0.12));
}

// Tiny words such as "Lv": `tag Lv [colour=] [face=gothic|mincho|brush]`, as large as the picture allows.
void tag(Canvas& canvas, const Arguments& arguments)
{
	const std::string words(arguments.word(0));
	const std::string_view face = arguments.named("face", "gothic");
	// Counts bytes and takes three for a letter, which fits kanji and kana in UTF-8. Two kanji
	// give 2; "Lv" gives 0.67 and is raised to 1. `letters=` overrides this where the estimate
	// does not suit.
	const double letters = arguments.namedNumber("letters", std::max(1.0, double(words.size()) / 3));
	// Whichever side is tighter wins: two kanji in 60 by 40 get min(36.8, 28.2) = 28.2.
	const double size = std::min(canvas.height() * 0.92, canvas.width() * 0.94 / letters);
	const Paint edge = named(arguments.named("edge"), palette::ink);
	canvas.text(words, canvas.width() / 2, canvas.height() / 2, size, named(arguments.named("colour")),
		face == "brush"    ? Canvas::Face::Brush
		: face == "mincho" ? Canvas::Face::Mincho
						   : Canvas::Face::Gothic,
		edge, size * 0.09);
}

// A badge like a small sun with a word: `badge 新 [colour=] [shape=sun|slip|blossom]`.
void badge(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const Paint paint = named(arguments.named("colour"), palette::vermilion);
	const std::string words(arguments.word(0));
	// The same count of three bytes to a letter as in `tag`.
	const double letters = std::max(1.0, double(words.size()) / 3);
	const std::string_view shape = arguments.named("shape", "sun");
	if(shape == "sun")
	{
		std::vector<Vec2> points;
		// Sixteen rays: even points are tips at 0.48, odd ones notches at 0.41. Width and height
		// scale apart, so the sun stretches with the picture.
		for(int i = 0; i < 32; ++i)
		{
			const double angle = i * pi / 16;
			const double reach = i % 2 == 0 ? 0.48 : 0.41;
			points.push_back({float(w * (0.5 + reach * std::cos(angle))), float(h * (0.5 + reach * std::sin(angle)))});
		}
		canvas.polygon(points);
	}
	else
	{
		notchedRectangle(canvas, h * 0.06, h * 0.08, w - h * 0.12, h * 0.84, h * 0.14);
	}
	// The last argument keeps the path, as the stroke below outlines the same shape.
	canvas.fillVertical(paint.lighter(0.25), paint.darker(0.15), true);
	canvas.stroke(palette::ink, std::min(w, h) * 0.05);
	const double size = std::min(h * 0.62, w * 0.76 / letters);
	canvas.text(words, w / 2, h / 2, size, palette::snow, Canvas::Face::Brush, palette::ink, size * 0.08);
}

// The dark strip on which a number of money stands.
void moneyStrip(Canvas& canvas, const Arguments&)
{
	const double w = canvas.width();
	const double h = canvas.height();
	drawStroke(canvas, {.left = 0, .top = h * 0.08, .width = w, .height = h * 0.86, .dryness = 0.25, .seed = 7},
		rgb(0x2a0c10, 0.92));
	// The path is only laid here; `goldThread` draws it. The thread starts at 0.8 of the height,
	// not of the width, so its left gap stays the same on long strips.
	cairo_move_to(canvas.cairo(), h * 0.8, h * 0.84);
	cairo_line_to(canvas.cairo(), w * 0.9, h * 0.84);
	goldThread(canvas, h * 0.03);
}

// A band with a running spell: `spell-band line|text|shadow`.
void spellBand(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const std::string_view part = arguments.word(0, "line");
	if(part == "shadow")
	{
		shade(canvas,
			[&](double, double y) { return palette::snow.faded(0.8 * smooth(1, 0.25, std::abs(2 * y / h - 1))); });
		return;
	}
	if(part == "text")
	{
		// Begins and ends with half a gap, so that the strip follows itself without a seam.
		constexpr std::string_view spell = "天清浄　地清浄　内外清浄　六根清浄　急急如律令　";
		// The spell has 24 signs, wide gaps included, so letters of a 24th of the width fill the
		// strip from end to end. A spell of another length needs another divisor.
		canvas.text(spell, w / 2, h / 2, w / 24.0, goldLight, Canvas::Face::Mincho);
		return;
	}
	// Band and threads run past both sides, so that their ends lie outside and strips can be set
	// in a row.
	canvas.rectangle(-2, 0, w + 4, h);
	canvas.fillVertical(rgb(0x8c2a20), lacquer);
	for(const double y : {h * 0.09, h * 0.91})
	{
		cairo_move_to(canvas.cairo(), -3, y);
		cairo_line_to(canvas.cairo(), w + 3, y);
		goldThread(canvas, h * 0.05);
	}
}

// A paper charm on which the game writes: `charm-slip ground|shade|glow`; tinted by its element.
void charmSlip(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const std::string_view part = arguments.word(0, "ground");
	if(part == "glow")
	{
		drawSoft(canvas, w * 0.06, [&](Canvas& layer) {
			layer.rectangle(w * 0.1, h * 0.06, w * 0.8, h * 0.88);
			layer.stroke(palette::snow, w * 0.1);
		});
		return;
	}
	if(part == "shade")
	{
		// Fades the writing a little towards the lower end, as if the ink had run dry.
		shade(canvas, [&](double x, double y) {
			// The same bounds as the rectangle of the glow above, so shade stays on the paper.
			const bool inside = x > w * 0.1 && x < w * 0.9 && y > h * 0.06 && y < h * 0.94;
			// Nothing above 0.45 of the height; from there it grows to the lower end, broken up by
			// the cloud.
			return palette::snow.faded(inside ? 0.4 * smooth(0.45, 1, y / h) * cloud(x / 6, y / 6, 3) * 1.6 : 0);
		});
		return;
	}
	canvas.rectangle(w * 0.08, h * 0.045, w * 0.84, h * 0.91);
	canvas.fillVertical(rgb(0xffffff), rgb(0xe6e2dc));
	// The grain comes before the borders and the seal, so that it roughens the paper alone.
	canvas.grain(0.1);
	// Filling used up the path, so the same rectangle is laid again for its border.
	canvas.rectangle(w * 0.08, h * 0.045, w * 0.84, h * 0.91);
	canvas.stroke(rgb(0x6a5a52), w * 0.028);
	canvas.rectangle(w * 0.15, h * 0.085, w * 0.7, h * 0.83);
	canvas.stroke(rgb(0xa89a90), w * 0.014);
	// Both radii are taken from the width, which keeps the seal round on a tall slip.
	canvas.ellipse(w * 0.32, h * 0.17, w * 0.22, w * 0.22);
	canvas.fill(rgb(0xc05a50, 0.2));
	trigram(canvas, 5, w * 0.5, h * 0.85, w * 0.44, h * 0.075, rgb(0xc05a50));
}

// Six points of a star of which some are lit: `six-star 0…6`, or its ground with `six-star ground`.
void sixStar(Canvas& canvas, const Arguments& arguments)
{
	const double half = canvas.width() / 2;
	const bool ground = arguments.word(0) == "ground";
	const int lit = static_cast<int>(arguments.number(0));
	// The first point lies at `turn` from the top, the others a third of a round further.
	auto triangle = [&](double turn, double radius) {
		std::vector<Vec2> points;
		for(int i = 0; i < 3; ++i)
		{
			const double angle = turn + i * 2 * pi / 3;
			points.push_back({float(half + std::sin(angle) * radius), float(half - std::cos(angle) * radius)});
		}
		canvas.polygon(points);
	};
	if(ground)
	{
		// The second triangle is turned by 60 degrees and so points down; together they make the
		// six-pointed star.
		for(const double turn : {0.0, pi / 3})
		{
			triangle(turn, half * 0.82);
			// The wide dark stroke goes first and keeps the path, so the narrow gold one runs
			// along its middle.
			canvas.stroke(palette::ink.faded(0.7), half * 0.13, true);
			canvas.stroke(goldLight, half * 0.055);
		}
		return;
	}
	// Lights the points clockwise from the top, 60 degrees apart, close to the tips of the ground.
	// 0 paints nothing, and counts above 6 would go over the first points again.
	for(int i = 0; i < lit; ++i)
	{
		const double angle = i * pi / 3;
		const double x = half + std::sin(angle) * half * 0.78;
		const double y = half - std::cos(angle) * half * 0.78;
		canvas.glow(x, y, half * 0.3, rgb(0xffd0f0));
		canvas.ellipse(x, y, half * 0.12, half * 0.12);
		canvas.fill(palette::snow, true);
		canvas.stroke(rgb(0xd8509a), half * 0.04);
	}
}

// A small dial and its needle: `dial face|needle`; tinted.
void dial(Canvas& canvas, const Arguments& arguments)
{
	const double half = canvas.width() / 2;
	if(arguments.word(0) == "needle")
	{
		// The needle points up. Its base lies on the centre and is 0.32 of `half` wide, just
		// covered by the hub of radius 0.17.
		canvas.polygon(
			{{float(half), float(half * 0.24)}, {float(half * 1.16), float(half)}, {float(half * 0.84), float(half)}});
		canvas.fill(palette::ink);
		canvas.ellipse(half, half, half * 0.17, half * 0.17);
		canvas.fill(palette::ink);
		return;
	}
	canvas.ellipse(half, half, half * 0.9, half * 0.9);
	canvas.fill(palette::snow, true);
	canvas.stroke(palette::ink, half * 0.14);
	// The four dots gather in one path, filled once after the loop.
	for(int i = 0; i < 4; ++i)
	{
		canvas.ellipse(half + std::sin(i * pi / 2) * half * 0.64, half - std::cos(i * pi / 2) * half * 0.64,
			half * 0.07, half * 0.07);
	}
	canvas.fill(rgb(0x807880));
}

// A word with dots that waits: `waiting 読込中`.
void waiting(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	yinYang(canvas, h * 0.5, h * 0.5, h * 0.38, palette::paper, palette::vermilion, 0.5);
	// Centres the word in what the round sign leaves free: at 200 by 40 that is x = 120. Its size
	// follows the height alone, so a long word needs a wide picture.
	canvas.text(
		arguments.word(0), (w + h) / 2, h / 2, h * 0.6, palette::snow, Canvas::Face::Mincho, palette::ink, h * 0.06);
}

// A card of a place that is marked on maps: `place-mark black|red|done`.
void placeMark(Canvas& canvas, const Arguments& arguments)
{
	const std::string_view kind = arguments.word(0);
	const double half = canvas.width() / 2;
	// Kinds other than "red" and "done" get the dark paint, and further down the grey dot.
	const Paint paint = kind == "red" ? rgb(0xd23a2c) : kind == "done" ? rgb(0x3f6b4f) : rgb(0x3a343f);
	jewel(canvas, half, half, half * 0.92, paint);
	if(kind == "done")
	{
		canvas.text("済", half, half, half * 1.05, palette::snow, Canvas::Face::Brush, palette::ink, half * 0.08);
	}
	else
	{
		canvas.ellipse(half, half, half * 0.26, half * 0.26);
		canvas.fill(kind == "red" ? goldLight : rgb(0x8a8290));
	}
}

// The row of `symbol` has a third entry, a check that hands back the word when `isSymbol` does not
// know it. `tag` is entered through `within`, not directly.
constexpr std::array rows{
	PainterRow{"symbol", symbolPicture,
		[](const Arguments& arguments) { return isSymbol(arguments.word(0)) ? "" : arguments.word(0); }},
	PainterRow{"spirit-coin", spiritCoin},
	PainterRow{"rainbow-orb", rainbowOrb},
	PainterRow{"element", element},
	PainterRow{"tag", within<tag>},
	PainterRow{"badge", badge},
	PainterRow{"money-strip", moneyStrip},
	PainterRow{"spell-band", spellBand},
	PainterRow{"charm-slip", charmSlip},
	PainterRow{"six-star", sixStar},
	PainterRow{"dial", dial},
	PainterRow{"waiting", waiting},
	PainterRow{"place-mark", placeMark},
};

}

// The table has static storage, so the span stays valid after the return.
std::span<const PainterRow> iconPainters()
{
	return rows;
}

}
