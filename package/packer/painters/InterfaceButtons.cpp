/*
 * Paints the buttons of the interface, from round beads and small signs to wide plates and wooden
 * tablets. A painter gets a Canvas and the Arguments of its recipe, lays the ground first, then
 * rims and pictures, and puts words on last, since later drawing covers earlier. Round painters
 * take half the width as centre and measure on both axes, so they count on a square picture; wide
 * ones scale by width and height. Bead colours come from one table and lettering from one shared
 * helper. The painters keep no state between calls and are reached through the table at the end.
 */
#include "InterfaceFamilies.h"
#include "InterfaceStroke.h"
#include "InterfaceSymbols.h"

#include <array>

namespace ui {
namespace {

struct JewelColour
{
	std::string_view name;
	Paint paint;
};

constexpr std::array jewelColours{
	JewelColour{"blue", rgb(0x2a4fa3)},
	JewelColour{"green", rgb(0x2d7d4d)},
	JewelColour{"lblue", rgb(0x2b8fb0)},
	JewelColour{"pink", rgb(0xc64b86)},
	JewelColour{"purple", rgb(0x7440a0)},
	JewelColour{"red", rgb(0xb3281f)},
	JewelColour{"black", rgb(0x3b3440)},
};

// The table is searched first, so "red" gives the bead's own red and not what the general colour
// lookup would make of that word. A name without a row goes on to that lookup, with vermilion as
// the fallback.
Paint jewelColour(std::string_view name)
{
	const auto found =
		std::find_if(jewelColours.begin(), jewelColours.end(), [&](const auto& row) { return row.name == name; });
	return found == jewelColours.end() ? named(name, palette::vermilion) : found->paint;
}

// Estimates letters from bytes: kana and kanji take three bytes each in UTF-8, so 旅立つ has 9 bytes
// and counts as 3. Latin letters count as a third each. The floor of 1 keeps the division in label
// from meeting zero when the text is empty.
double lettersOf(std::string_view words)
{
	return std::max(1.0, double(words.size()) / 3);
}

// White words with a dark edge, on one or two lines ("+" parts them), that fill a width and a height.
void label(Canvas& canvas, std::string_view words, double x, double y, double width, double height,
	Paint paint = palette::snow, Paint edge = palette::ink, Canvas::Face face = Canvas::Face::Brush)
{
	// Only the first "+" parts the lines; a later one stays in the second line as a letter.
	// Without any, substr takes the whole text. A "+" at the very end leaves the second line
	// empty, and the first is then centred as a single line.
	const size_t cut = words.find('+');
	const std::string_view first = words.substr(0, cut);
	const std::string_view second = cut == std::string_view::npos ? "" : words.substr(cut + 1);
	const double lines = second.empty() ? 1 : 2;
	const double longest = std::max(lettersOf(first), lettersOf(second));
	// The tighter of the two limits decides, and both lines share the size. 同意+する in a box 70 wide
	// and 55 high has two lines of two letters: height allows 26.95, width 35, so 26.95 is taken,
	// and the lines stand 14.55 above and below y.
	const double size = std::min(height / lines * 0.98, width / longest);
	const double step = second.empty() ? 0 : size * 0.54;
	canvas.text(first, x, y - step, size, paint, face, edge, size * 0.07);
	if(!second.empty())
	{
		canvas.text(second, x, y + step, size, paint, face, edge, size * 0.07);
	}
}

// The standard button, a bead on which the game writes: `jewel blue|green|…`.
void jewelButton(Canvas& canvas, const Arguments& arguments)
{
	const double half = canvas.width() / 2;
	jewel(canvas, half, half, half - 0.5, jewelColour(arguments.word(0)));
}

// A bead with its word: `jewel-word green 同意+する [face=mincho]`.
void jewelWord(Canvas& canvas, const Arguments& arguments)
{
	const double half = canvas.width() / 2;
	jewel(canvas, half, half, half - 0.5, jewelColour(arguments.word(0)));
	const bool printed = arguments.named("face") == "mincho";
	// The corners of this box lie about 0.89 of half from the centre, so even words that fill it
	// stay within the round bead.
	label(canvas, arguments.word(1), half, half, half * 1.4, half * 1.1, palette::snow, palette::ink,
		printed ? Canvas::Face::Mincho : Canvas::Face::Brush);
}

// A bead with a picture in it: `jewel-picture green bag`.
void jewelPicture(Canvas& canvas, const Arguments& arguments)
{
	const double half = canvas.width() / 2;
	jewel(canvas, half, half, half - 0.5, jewelColour(arguments.word(0)));
	symbol(canvas, arguments.word(1), half, half, half * 1.22);
}

// The light around a pressed or chosen bead, whose word it leaves free; tinted.
void jewelGlow(Canvas& canvas, const Arguments&)
{
	const double half = canvas.width() / 2;
	shade(canvas, [&](double x, double y) {
		const double away = std::hypot(x - half, y - half) / half;
		// The first factor rises from 0.58 to 0.9 of the radius and the second falls from 0.9 to
		// 1, so the ring is strongest at 0.9, with 0.65 opacity, and the middle stays clear.
		return palette::snow.faded(0.65 * smooth(0.58, 0.9, away) * smooth(1, 0.9, away));
	});
}

// Small beads with a sign: `sign add|dec|hatena|close`.
void sign(Canvas& canvas, const Arguments& arguments)
{
	const std::string_view kind = arguments.word(0);
	const double half = canvas.width() / 2;
	// Any other word, hatena included, gets the purple bead; unless it is hatena, it then also
	// gets the plus.
	const std::string_view colour = kind == "add"     ? "red"
									: kind == "dec"   ? "blue"
									: kind == "close" ? "black"
													  : "purple";
	jewel(canvas, half, half, half * 0.94, jewelColour(colour));
	if(kind == "hatena")
	{
		label(canvas, "？", half, half, half * 1.4, half * 1.4, palette::snow, palette::ink, Canvas::Face::Gothic);
		return;
	}
	CanvasState state(canvas);
	cairo_translate(canvas.cairo(), half, half);
	if(kind == "close")
	{
		// The closing cross is the same plus, turned by 45 degrees about the centre, which is why
		// the origin has to be moved there first.
		cairo_rotate(canvas.cairo(), pi / 4);
	}
	const double reach = half * (kind == "close" ? 0.5 : 0.46);
	const double thick = half * 0.17;
	// Adds one or two bars to the path without painting them. Filled together, their crossing is
	// covered once; filled one by one, the half-transparent edge would be darker there. With half
	// at 50 an arm is 46 by 8.5, and the dark edge, grown by 2.5 on each side, 51 by 13.5.
	auto cross = [&](double grow) {
		canvas.rectangle(-reach - grow, -thick / 2 - grow, 2 * (reach + grow), thick + 2 * grow, thick / 2);
		if(kind != "dec")
		{
			canvas.rectangle(-thick / 2 - grow, -reach - grow, thick + 2 * grow, 2 * (reach + grow), thick / 2);
		}
	};
	cross(half * 0.05);
	canvas.fill(palette::ink.faded(0.7));
	cross(0);
	canvas.fill(palette::snow);
}

// A round lacquer plate with a brushed arrow: `page-arrow next|prev`.
void pageArrow(Canvas& canvas, const Arguments& arguments)
{
	const double half = canvas.width() / 2;
	canvas.ellipse(half, half, half * 0.9, half * 0.9);
	lacquerFill(canvas);
	canvas.ellipse(half, half, half * 0.86, half * 0.86);
	goldThread(canvas, half * 0.07);
	CanvasState state(canvas);
	cairo_translate(canvas.cairo(), half, half);
	if(arguments.word(0) == "prev")
	{
		// The arrow is described once, pointing right, and mirrored for prev. The origin already
		// lies in the centre, so the mirrored arrow stays on the plate. Any other word leaves it
		// pointing right.
		cairo_scale(canvas.cairo(), -1, 1);
	}
	const auto r = static_cast<float>(half);
	canvas.brush(
		{{-r * 0.16f, -r * 0.5f}, {r * 0.16f, -r * 0.22f}, {r * 0.38f, 0}}, {r * 0.14, r * 0.24}, goldLight, 0.1);
	canvas.brush(
		{{r * 0.38f, 0}, {r * 0.14f, r * 0.24f}, {-r * 0.2f, r * 0.54f}}, {r * 0.24, r * 0.12}, goldLight, 0.2);
}

// A ball of crumpled red paper, pasted together from segments, on which a small button sits.
void paperBall(Canvas& canvas, const Arguments&)
{
	const double half = canvas.width() / 2;
	const double radius = half * 0.96;
	canvas.ellipse(half, half, radius, radius);
	canvas.fillRadial(rgb(0xd24a3a), rgb(0x7a1712));
	{
		CanvasState state(canvas);
		canvas.ellipse(half, half, radius, radius);
		cairo_clip(canvas.cairo());
		for(int i = 0; i < 8; ++i)
		{
			const double angle = i * pi / 4 + 0.2;
			// Eight seams run from the centre to the rim, 45 degrees apart. The middle point is
			// turned 0.2 radians further than the end, so each seam bows like a pasted edge.
			canvas.curve({{float(half), float(half)},
				{float(half + std::cos(angle + 0.2) * radius * 0.5),
					float(half + std::sin(angle + 0.2) * radius * 0.5)},
				{float(half + std::cos(angle) * radius), float(half + std::sin(angle) * radius)}});
			canvas.stroke(goldLight.faded(0.4), half * 0.02);
		}
		shade(canvas, [&](double x, double y) {
			const double away = std::hypot(x - half, y - half);
			const double crease = noise(x / 5, y / 5, 3) - 0.5;
			const Paint tone = crease > 0 ? rgb(0xffffff) : rgb(0);
			// Noise above one half lightens and noise below it darkens, more strongly the further
			// it is from one half. The limit just inside the radius keeps creases off the rim.
			return tone.faded(away < radius - 0.7 ? std::abs(crease) * 0.28 : 0);
		});
	}
	// The rim is stroked after the clip has ended, because the clip follows the same circle and
	// would cut away the outer half of the line.
	canvas.ellipse(half, half, radius, radius);
	canvas.stroke(rgb(0x4a0d0a), half * 0.03);
}

// A wide plate with a picture and words: `plate 言葉+二行 [symbol=] [ground=lacquer|paper|indigo|…] [side=left]`.
void plate(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const std::string_view ground = arguments.named("ground", "lacquer");
	const bool paper = ground == "paper";
	const Paint base = ground == "lacquer" ? lacquerLight.darker(0.2) : named(ground);
	const double inset = h * 0.05;
	notchedRectangle(canvas, inset, inset, w - 2 * inset, h - 2 * inset, h * 0.12);
	canvas.fillVertical(base.lighter(paper ? 0 : 0.12), paper ? palette::paperShade : base.darker(0.45));
	{
		CanvasState state(canvas);
		// The outline is laid again because filling used up the first one; as a clip it keeps the
		// waves inside the notched corners.
		notchedRectangle(canvas, inset, inset, w - 2 * inset, h - 2 * inset, h * 0.12);
		cairo_clip(canvas.cairo());
		waves(canvas, h * 0.34, palette::gold.faded(paper ? 0.22 : 0.2), h * 0.012);
	}
	notchedRectangle(canvas, inset * 1.5, inset * 1.5, w - 3 * inset, h - 3 * inset, h * 0.12);
	goldThread(canvas, h * 0.035);

	const std::string_view picture = arguments.named("symbol");
	// Width set aside for the picture. On a plate of 300 by 100 it is 78: the words are centred at
	// 189 and get 186, from 96 to 282. Without a picture they are centred at 150 and get 264. With
	// a picture the plate has to be wider than 1.14 times its height, or no width is left for
	// words.
	const double taken = picture.empty() ? 0 : h * 0.78;
	if(!picture.empty())
	{
		symbol(canvas, picture, h * 0.52, h / 2, h * 0.66);
	}
	label(canvas, arguments.word(0), (w + taken) / 2, h / 2, w - taken - h * 0.36, h * 0.64,
		paper ? palette::ink : palette::snow, paper ? palette::paper : palette::ink);
}

// A picture over its word, without a ground: `picture-tab 素材 symbol=bag`.
void pictureTab(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	symbol(canvas, arguments.named("symbol"), w / 2, h * 0.4, std::min(h * 0.76, w * 0.94));
	label(canvas, arguments.word(0), w / 2, h * 0.82, w * 0.96, h * 0.34);
}

// A wooden shrine tablet with a picture and a word, as the buttons of the home screen:
// `tablet ゾルム語リ symbol=speech [wood=#rrggbb]`. With `room=yes` the right half stays free for a number.
void tablet(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const Paint wood = named(arguments.named("wood"), rgb(0xc99a62));
	const auto shape = [&](double inset) {
		canvas.polygon({{float(w * 0.04 + inset), float(h * 0.22 + inset * 0.6)},
			{float(w * 0.5), float(h * 0.06 + inset)}, {float(w * 0.96 - inset), float(h * 0.22 + inset * 0.6)},
			{float(w * 0.96 - inset), float(h * 0.97 - inset)}, {float(w * 0.04 + inset), float(h * 0.97 - inset)}});
	};
	shape(0);
	canvas.fillVertical(wood.lighter(0.22), wood.darker(0.16));
	{
		CanvasState state(canvas);
		shape(0);
		cairo_clip(canvas.cairo());
		shade(canvas, [&](double x, double y) {
			// Dividing x by 26 but y by 1.7 stretches the noise about fifteen times along the
			// width, which gives lying fibres. The inner noise shifts them up and down so that
			// they waver.
			const double ring = noise(x / 26, y / 1.7 + 2 * noise(x / 20, y / 9, 2), 4);
			return rgb(0x5a3416,
				x > w * 0.045 && x < w * 0.955 && y > h * 0.24 && y < h * 0.965 ? 0.3 * smooth(0.55, 0.8, ring) : 0);
		});
	}
	shape(0);
	canvas.stroke(palette::inkBrown.darker(0.3), h * 0.035);
	// The roof goes on after the wood and its outline. In the middle it reaches from 0.02 to 0.12
	// of the height and so hides the gable's tip at 0.06.
	canvas.polygon({{0, float(h * 0.26)}, {float(w * 0.5), float(h * 0.02)}, {float(w), float(h * 0.26)},
		{float(w * 0.98), float(h * 0.34)}, {float(w * 0.5), float(h * 0.12)}, {float(w * 0.02), float(h * 0.34)}});
	canvas.fill(palette::vermilion, true);
	canvas.stroke(palette::vermilion.darker(0.5), h * 0.02);

	const bool room = arguments.named("room") == "yes";
	// With room the picture moves left to 0.26 of the width, while the word below stays centred on
	// the whole tablet.
	symbol(canvas, arguments.named("symbol"), room ? w * 0.26 : w * 0.5, h * 0.46, h * 0.5);
	label(canvas, arguments.word(0), w / 2, h * 0.82, w * 0.86, h * 0.27, palette::ink, palette::paper);
}

// A large round button of lacquer and gold: `grand-button 旅立つ symbol=torii [colour=]`.
void grandButton(Canvas& canvas, const Arguments& arguments)
{
	const double half = canvas.width() / 2;
	const Paint colour = jewelColour(arguments.named("colour", "red"));
	canvas.ellipse(half, half, half * 0.92, half * 0.92);
	canvas.fillRadial(colour.lighter(0.12), colour.darker(0.62));
	{
		CanvasState state(canvas);
		canvas.ellipse(half, half, half * 0.9, half * 0.9);
		cairo_clip(canvas.cairo());
		waves(canvas, half * 0.42, goldLight.faded(0.22), half * 0.014);
		// A sheen on the upper part, white at 14 percent that fades to nothing. The ellipse
		// reaches above the button, and the clip trims it to the round.
		canvas.ellipse(half, half * 0.28, half * 0.78, half * 0.36);
		canvas.fillVertical(rgb(0xffffff, 0.14), rgb(0xffffff, 0));
	}
	canvas.ellipse(half, half, half * 0.9, half * 0.9);
	goldThread(canvas, half * 0.075);
	canvas.ellipse(half, half, half * 0.79, half * 0.79);
	goldThread(canvas, half * 0.02);
	for(int i = 0; i < 12; ++i)
	{
		// Sine for x and minus cosine for y start at the top and go clockwise: i = 3 gives the
		// rightmost bead. All twelve gather in one path and are filled together after the loop.
		const double angle = i * pi / 6;
		canvas.ellipse(
			half + std::sin(angle) * half * 0.9, half - std::cos(angle) * half * 0.9, half * 0.032, half * 0.032);
	}
	canvas.fill(goldLight);
	symbol(canvas, arguments.named("symbol"), half, half * 0.76, half * 0.82);
	label(canvas, arguments.word(0), half, half * 1.36, half * 1.3, half * 0.46);
}

// A word on a slanted stroke for fast forward: `skip-button スキップ`.
void skipButton(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	drawStroke(canvas,
		{.left = w * 0.01, .top = h * 0.08, .width = w * 0.97, .height = h * 0.84, .dryness = 0.3, .seed = 6},
		lacquerLight.darker(0.35));
	for(const double shift : {0.0, 0.12})
	{
		// The triangles start at 0.72 and 0.84 of the width and are 0.1 wide, which leaves a gap
		// of 0.02. The words' box ends at 0.68, clear of the first one.
		const double x = w * (0.72 + shift);
		canvas.polygon(
			{{float(x), float(h * 0.34)}, {float(x + w * 0.1), float(h * 0.5)}, {float(x), float(h * 0.66)}});
	}
	canvas.fill(goldLight);
	label(canvas, arguments.word(0), w * 0.4, h * 0.5, w * 0.56, h * 0.42, palette::snow, palette::ink,
		Canvas::Face::Mincho);
}

// The painters have internal linkage, so a new one needs a row here to be reached from outside.
// The third entry of jewel-picture returns the picture's name if no such symbol exists and an
// empty text otherwise; it has its own because its picture is the second word, not `symbol=`.
constexpr std::array rows{
	PainterRow{"jewel", jewelButton},
	PainterRow{"jewel-word", jewelWord},
	PainterRow{"jewel-picture", jewelPicture,
		[](const Arguments& arguments) { return isSymbol(arguments.word(1)) ? "" : arguments.word(1); }},
	PainterRow{"jewel-glow", jewelGlow},
	PainterRow{"sign", sign},
	PainterRow{"page-arrow", pageArrow},
	PainterRow{"paper-ball", paperBall},
	PainterRow{"plate", plate, unknownSymbol},
	PainterRow{"picture-tab", within<pictureTab>, unknownSymbol},
	PainterRow{"tablet", tablet, unknownSymbol},
	PainterRow{"grand-button", grandButton, unknownSymbol},
	PainterRow{"skip-button", skipButton},
};

}

// The span only points into the constant table, which lives as long as the program, so callers may
// keep it.
std::span<const PainterRow> buttonPainters()
{
	return rows;
}

}
