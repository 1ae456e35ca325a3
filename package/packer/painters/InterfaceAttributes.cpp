/*
 * Paints small icons for what a card does, the arrows, ground and frame that go with them, and a
 * word for the corner. An icon is drawn in fixed coordinates from 0 to 100, and the painters that
 * take a canvas of real size scale it before they call the drawing. The drawings share `finish`,
 * which turns the current path into a filled shape with an ink rim, and some reuse each other, as
 * the broken seal does with the heart. The table `icons` links names to drawings, the table `rows`
 * links words to painters.
 */
#include "InterfaceFamilies.h"
#include "InterfaceSymbols.h"

#include <array>
#include <string>

namespace ui {
namespace {

// Drawn in a square of 100, light with an ink outline, because a coloured ground lies below them.
constexpr Paint bone = rgb(0xfff7e6);
constexpr Paint steel = rgb(0xdfe7f0);

// Needs a path that is already laid out. The stroke is twice as wide as asked and keeps the path,
// then the fill covers its inner half: an outline of 5 is stroked with 10 and shows 5 outside the
// shape. In reverse order the ink would eat into the shape.
void finish(Canvas& canvas, Paint paint, double outline = 5)
{
	canvas.stroke(palette::ink, outline * 2, true);
	canvas.fillVertical(paint.lighter(0.2), paint.darker(0.12));
}

// Built around (0, 0) and moved to the middle of the square, so the turn goes around its centre.
// At 0 the point looks up; sword() turns it by 45 degrees to the upper right.
void blade(Canvas& canvas, double turn)
{
	CanvasState state(canvas);
	cairo_translate(canvas.cairo(), 50, 50);
	cairo_rotate(canvas.cairo(), turn);
	canvas.polygon({{-6, 14}, {-6, -30}, {0, -44}, {6, -30}, {6, 14}});
	finish(canvas, steel);
	canvas.rectangle(-16, 13, 32, 7, 2);
	finish(canvas, palette::gold);
	canvas.rectangle(-4.5, 20, 9, 20, 3);
	finish(canvas, palette::vermilion);
}

void sword(Canvas& canvas)
{
	blade(canvas, pi / 4);
}

void fist(Canvas& canvas)
{
	canvas.curve(
		{{22, 40}, {24, 24}, {40, 20}, {62, 18}, {78, 26}, {82, 48}, {76, 66}, {60, 80}, {36, 78}, {24, 62}}, true);
	finish(canvas, rgb(0xffd9b8));
	for(const float x : {38.0f, 52.0f, 66.0f})
	{
		canvas.brush({{x, 22}, {x + 1, 34}, {x, 46}}, {3, 4, 2}, palette::ink, 0);
	}
	canvas.brush({{26, 52}, {46, 50}, {58, 56}, {54, 66}}, {3, 5, 5, 3}, palette::ink, 0);
}

void slash(Canvas& canvas)
{
	for(const float shift : {-14.0f, 6.0f})
	{
		const std::vector<Vec2> cut{{78 + shift, 12}, {54 + shift, 40}, {22 + shift, 88}};
		// Ink 24 wide below steel 13 wide leaves a dark edge of about 5.5 on both sides.
		canvas.brush(cut, {4, 24, 4}, palette::ink, 0);
		canvas.brush(cut, {1, 13, 1}, steel, 0);
	}
}

void flame(Canvas& canvas)
{
	// One sign in three sizes: the ink one at 90 shows as a rim around the coloured one at 76, and
	// the small pale one sits lower, as the core of the flame.
	elementSign(canvas, "fire", 50, 50, 90, palette::ink);
	elementSign(canvas, "fire", 50, 51, 76, rgb(0xc78af0));
	elementSign(canvas, "fire", 50, 62, 40, bone);
}

void emptyRing(Canvas& canvas)
{
	canvas.ellipse(50, 50, 28, 28);
	// Keeps the ring's path for the paler stroke. 20 below 11 leaves 4.5 of ink inside and
	// outside.
	canvas.stroke(palette::ink, 20, true);
	canvas.stroke(bone, 11);
	canvas.ellipse(50, 50, 7, 7);
	canvas.fill(palette::ink);
}

void shield(Canvas& canvas)
{
	canvas.curve(
		{{50, 10}, {68, 18}, {84, 20}, {82, 54}, {68, 76}, {50, 90}, {32, 76}, {18, 54}, {16, 20}, {32, 18}}, true);
	finish(canvas, rgb(0x8fb8ea));
	canvas.ellipse(50, 46, 17, 17);
	canvas.stroke(bone, 5);
}

// A charm in front of the shield that names what it keeps away.
void guard(Canvas& canvas, std::string_view word, Paint paint)
{
	canvas.rectangle(27, 8, 46, 84, 3);
	finish(canvas, bone);
	canvas.rectangle(32, 13, 36, 74, 2);
	canvas.stroke(paint, 3);
	canvas.text(word, 50, 50, 36, paint, Canvas::Face::Brush, paint, 1);
}

void heart(Canvas& canvas)
{
	symbol(canvas, "heart", 50, 50, 92);
}

// A heart that beats for the shadows: whoever stops on it heals them.
void shadowHeart(Canvas& canvas)
{
	cairo_t* cairo = canvas.cairo();
	cairo_move_to(cairo, 50, 87);
	cairo_curve_to(cairo, -9, 46, 13, 8, 50, 33);
	cairo_curve_to(cairo, 87, 8, 109, 46, 50, 87);
	cairo_close_path(cairo);
	finish(canvas, palette::violet);
	// Multiplying by -1 and 1 mirrors a shape about x = 50, so both eyes come from one set of
	// numbers. The wings in phoenix() work the same way.
	for(const float side : {-1.0f, 1.0f})
	{
		canvas.polygon({{50 + side * 25, 36}, {50 + side * 5, 48}, {50 + side * 20, 53}});
		canvas.fill(goldLight);
	}
}

void brokenSeal(Canvas& canvas)
{
	heart(canvas);
	canvas.rectangle(36, 26, 28, 50, 2);
	finish(canvas, bone, 3);
	canvas.text("封", 50, 51, 24, palette::vermilion, Canvas::Face::Brush);
	canvas.brush({{20, 78}, {50, 50}, {80, 20}}, {3, 8, 3}, palette::ink, 0);
}

void arrow(Canvas& canvas, double x, double y, double size, bool up, Paint paint)
{
	CanvasState state(canvas);
	cairo_translate(canvas.cairo(), x, y);
	// A negative scale mirrors the arrow to make it point down. The outline of 8 below makes up
	// for the shrinking: at a size of 58 it appears as about 4.6, close to the usual 5.
	cairo_scale(canvas.cairo(), size / 100, up ? size / 100 : -size / 100);
	canvas.polygon({{0, -46}, {40, -2}, {17, -2}, {17, 44}, {-17, 44}, {-17, -2}, {-40, -2}});
	finish(canvas, paint, 8);
}

// Strokes that one attack gives, and "弱" for the weaker kind.
void hits(Canvas& canvas, int count, bool weak)
{
	blade(canvas, 0.5);
	const Paint paint = weak ? rgb(0x9fb0c8) : rgb(0xffb43a);
	for(int i = 0; i < count; ++i)
	{
		// The marks stand 20 apart and reach 18 to each side, so they overlap and later ones lie
		// in front. Three of them end at 66 + 18 = 84, still within the square.
		const double x = 26 + i * 20;
		canvas.polygon({{float(x), 58}, {float(x + 7), 72}, {float(x + 18), 76}, {float(x + 7), 81}, {float(x), 95},
			{float(x - 7), 81}, {float(x - 18), 76}, {float(x - 7), 72}});
		finish(canvas, paint, 3);
	}
}

void miracle(Canvas& canvas, bool heals)
{
	// Twelve rays, 30 degrees apart, are gathered in one path and filled together after the loop.
	for(int i = 0; i < 12; ++i)
	{
		const double angle = i * pi / 6;
		canvas.polygon({{float(50 + std::cos(angle) * 47), float(50 + std::sin(angle) * 47)},
			{float(50 + std::cos(angle + 0.13) * 28), float(50 + std::sin(angle + 0.13) * 28)},
			{float(50 + std::cos(angle - 0.13) * 28), float(50 + std::sin(angle - 0.13) * 28)}});
	}
	canvas.fill(goldLight);
	if(heals)
	{
		symbol(canvas, "heart", 50, 52, 62);
		return;
	}
	CanvasState state(canvas);
	// Shrinks the shield around the middle of the square: 50 becomes 18 + 50 * 0.64 = 50.
	cairo_translate(canvas.cairo(), 18, 18);
	cairo_scale(canvas.cairo(), 0.64, 0.64);
	shield(canvas);
}

void phoenix(Canvas& canvas)
{
	symbol(canvas, "heart", 50, 58, 62);
	for(const float side : {-1.0f, 1.0f})
	{
		canvas.curve({{50 + side * 8, 52}, {50 + side * 24, 20}, {50 + side * 46, 8}, {50 + side * 40, 28},
						 {50 + side * 44, 42}, {50 + side * 30, 46}, {50 + side * 28, 60}},
			true);
		finish(canvas, bone, 3);
	}
}

void leaf(Canvas& canvas)
{
	elementSign(canvas, "wood", 50, 50, 90, palette::ink);
	elementSign(canvas, "wood", 50, 49, 74, rgb(0x8fd48a));
	canvas.brush({{24, 72}, {44, 50}, {68, 26}}, {4, 4, 2}, palette::ink, 0);
}

void wheel(Canvas& canvas)
{
	canvas.ellipse(50, 50, 38, 38);
	finish(canvas, bone);
	for(int i = 0; i < 5; ++i)
	{
		// Five spokes, 72 degrees apart; taking off a quarter turn lets the first one point up.
		// The hub drawn later hides where they meet.
		const double angle = i * 2 * pi / 5 - pi / 2;
		cairo_move_to(canvas.cairo(), 50, 50);
		cairo_line_to(canvas.cairo(), 50 + std::cos(angle) * 38, 50 + std::sin(angle) * 38);
	}
	canvas.stroke(palette::ink, 4);
	canvas.ellipse(50, 50, 9, 9);
	finish(canvas, palette::vermilion, 3);
}

void question(Canvas& canvas)
{
	canvas.text("？", 50, 50, 86, bone, Canvas::Face::Gothic, palette::ink, 7);
}

// Holds a plain function pointer, so the lambdas in the table below must not capture anything.
struct IconRow
{
	std::string_view name;
	void (*draw)(Canvas&) = nullptr;
};

// Must stay constexpr, since the table is also passed as a template argument further down. The
// search takes the first row with a matching name, so a second row of the same name would never be
// reached.
constexpr std::array icons{
	IconRow{"atk", sword},
	IconRow{"atk_goo", fist},
	IconRow{"atk_choki", slash},
	IconRow{"atk_par", flame},
	IconRow{"atk_zero", emptyRing},
	IconRow{"dfc", shield},
	IconRow{"debuff_guard", [](Canvas& canvas) { guard(canvas, "護", palette::indigo); }},
	IconRow{"debuff_guard_poison", [](Canvas& canvas) { guard(canvas, "穢", palette::violet); }},
	IconRow{"debuff_guard_blind", [](Canvas& canvas) { guard(canvas, "暗", palette::ink); }},
	IconRow{"debuff_guard_seal", [](Canvas& canvas) { guard(canvas, "封", palette::vermilion); }},
	IconRow{"debuff_guard_weak", [](Canvas& canvas) { guard(canvas, "弱", palette::pine); }},
	IconRow{"heart", heart},
	IconRow{"enemy_heal", shadowHeart},
	IconRow{"seal_heal", brokenSeal},
	IconRow{"hatena", question},
	IconRow{"en_hit_1", [](Canvas& canvas) { hits(canvas, 2, false); }},
	IconRow{"en_hit_2", [](Canvas& canvas) { hits(canvas, 3, false); }},
	IconRow{"en_hit_1_w", [](Canvas& canvas) { hits(canvas, 2, true); }},
	IconRow{"en_hit_2_w", [](Canvas& canvas) { hits(canvas, 3, true); }},
	IconRow{"miracle_heal", [](Canvas& canvas) { miracle(canvas, true); }},
	IconRow{"miracle_guard", [](Canvas& canvas) { miracle(canvas, false); }},
	IconRow{"reborn", phoenix},
	IconRow{"rejene", leaf},
	IconRow{"reel", wheel},
};

// What a card does: `attribute atk`.
void attribute(Canvas& canvas, const Arguments& arguments)
{
	const auto found =
		std::find_if(icons.begin(), icons.end(), [&](const auto& row) { return row.name == arguments.word(0); });
	// An unknown or missing name leaves the canvas untouched.
	if(found == icons.end())
	{
		return;
	}
	CanvasState state(canvas);
	// Width and height are scaled separately, so a canvas that is not square stretches the icon.
	cairo_scale(canvas.cairo(), canvas.width() / 100, canvas.height() / 100);
	found->draw(canvas);
}

// A strengthened attack or defence with its arrow: `attribute-change sword|shield up|down`.
void attributeChange(Canvas& canvas, const Arguments& arguments)
{
	CanvasState state(canvas);
	cairo_scale(canvas.cairo(), canvas.width() / 100, canvas.height() / 100);
	// A first word other than `shield` gives the sword, and below a second word other than `up`
	// gives the arrow down.
	arguments.word(0) == "shield" ? shield(canvas) : sword(canvas);
	const bool up = arguments.word(1) == "up";
	arrow(canvas, 72, up ? 66 : 68, 58, up, up ? rgb(0xff7a4a) : rgb(0x5a8ae0));
}

// The ground and the frame behind these icons: `attribute-square ground|frame`; tinted.
void square(Canvas& canvas, const Arguments& arguments)
{
	const double s = canvas.width();
	if(arguments.word(0) == "ground")
	{
		// Half a unit of inset on each side keeps the edge within the canvas. Any word but
		// `ground` skips this and gives the frame.
		canvas.rectangle(0.5, 0.5, s - 1, s - 1, s * 0.08);
		canvas.fillVertical(rgb(0xffffff), rgb(0x8c8c8c));
		return;
	}
	canvas.rectangle(s * 0.05, s * 0.05, s * 0.9, s * 0.9, s * 0.09);
	goldThread(canvas, s * 0.05);
}

// A word in a corner of the icon: `attribute-word 全 [colour=]`.
void word(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const std::string words(arguments.word(0));
	// Estimates the letters from the bytes, as a Japanese character commonly takes three in UTF-8:
	// 全 gives 1, two such characters 2. The lower bound of 1 also covers an empty word, which
	// would otherwise divide by zero below.
	const double letters = std::max(1.0, double(words.size()) / 3);
	const Paint paint = named(arguments.named("colour"), palette::vermilion);
	canvas.rectangle(h * 0.06, h * 0.06, w - h * 0.12, h * 0.88, h * 0.24);
	canvas.fillVertical(paint.lighter(0.15), paint.darker(0.25), true);
	canvas.stroke(palette::snow, h * 0.06);
	// Limited by height for short words and by width for long ones. On 100 by 40, two characters
	// get min(29.6, 42) = 29.6 and four get min(29.6, 21) = 21.
	const double size = std::min(h * 0.74, w * 0.84 / letters);
	canvas.text(words, w / 2, h / 2, size, palette::snow, Canvas::Face::Gothic, palette::ink.faded(0.8), size * 0.06);
}

constexpr std::array rows{
	PainterRow{"attribute", attribute, unknownRow<icons>},
	PainterRow{"attribute-change", attributeChange},
	PainterRow{"attribute-square", square},
	PainterRow{"attribute-word", word},
};

}

// The span refers to a table with static lifetime, so the caller need not copy it.
std::span<const PainterRow> attributePainters()
{
	return rows;
}

}
