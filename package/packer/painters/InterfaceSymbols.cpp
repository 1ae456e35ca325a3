/*
 * Draws a fixed set of small pictures and five one-coloured signs as vector shapes. symbol finds a
 * name in one constant table, moves and scales the canvas so that the square around (0, 0) lands
 * at the wanted place, and calls the function of that row; isSymbol and unknownSymbol ask the same
 * table. Within a picture the order of calls is the order of layers, so what lies behind is drawn
 * first. Shapes that need an ink outline go through finish. The element signs stay outside the
 * table because they take their paint from the caller.
 */
#include "InterfaceSymbols.h"

#include <array>

namespace ui {
namespace {

// All symbols are drawn in a square of 100 around (0, 0).
constexpr double outline = 5;

// Works on the path that the caller has just built. The fill gets true to keep that path, since
// the stroke right after it needs the same one.
void finish(Canvas& canvas, Paint paint)
{
	canvas.fillVertical(paint.lighter(0.14), paint.darker(0.14), true);
	canvas.stroke(palette::ink, outline);
}

void scroll(Canvas& canvas)
{
	canvas.polygon({{-34, -26}, {34, -34}, {36, 24}, {-32, 32}});
	finish(canvas, palette::paper);
	for(const float y : {-14.0f, 0.0f, 14.0f})
	{
		canvas.brush({{-20, y + 2}, {0, y}, {22, y - 3}}, {4, 5, 3}, palette::ink.faded(0.75), 0.2);
	}
	for(const double x : {-36.0, 36.0})
	{
		// The state lasts for one round, so the second roller is moved from the origin again and
		// not from the place of the first.
		CanvasState state(canvas);
		// The rollers cover the slanting sides of the paper at their middles: the left side runs
		// from -26 to 32, middle 3, the right one from -34 to 24, middle -5.
		cairo_translate(canvas.cairo(), x, x < 0 ? 3 : -5);
		canvas.rectangle(-4, -44, 8, 88, 4);
		finish(canvas, palette::gold);
		canvas.rectangle(-8, -34, 16, 68, 5);
		finish(canvas, palette::vermilion);
	}
}

void cup(Canvas& canvas)
{
	canvas.curve({{-12, -30}, {-17, -38}, {-8, -44}, {-13, -50}});
	canvas.stroke(palette::snow.faded(0.85), 5);
	canvas.curve({{12, -30}, {7, -38}, {16, -44}, {11, -50}});
	canvas.stroke(palette::snow.faded(0.85), 5);
	canvas.polygon({{-34, -20}, {34, -20}, {26, 40}, {-26, 40}});
	finish(canvas, palette::pine.lighter(0.25));
	// The surface of the tea comes after the body, because it has to cover the straight top edge
	// at y -20.
	canvas.ellipse(0, -20, 34, 9);
	finish(canvas, rgb(0x9fb35a));
	canvas.brush({{-26, 6}, {0, 12}, {27, 4}}, {5, 7, 4}, palette::paper, 0.2);
}

void teapot(Canvas& canvas)
{
	canvas.polygon({{30, -4}, {48, -20}, {50, -12}, {34, 16}});
	finish(canvas, rgb(0x5b4a52));
	canvas.ellipse(0, 10, 38, 30);
	finish(canvas, rgb(0x5b4a52));
	canvas.ellipse(0, -18, 24, 7);
	finish(canvas, rgb(0x7a646d));
	canvas.ellipse(0, -27, 6, 6);
	finish(canvas, palette::gold);
	// cairo_arc joins a line from the current point if there is one; the new sub-path keeps the
	// handle free of it. With y pointing down, the negative angles lead over the top.
	cairo_new_sub_path(canvas.cairo());
	cairo_arc(canvas.cairo(), 0, -10, 34, -pi * 0.9, -pi * 0.1);
	// The wide ink stroke keeps the path for the narrow gold one over it: (9 - 4) / 2 leaves 2.5
	// of ink on each side.
	canvas.stroke(palette::ink, 9, true);
	canvas.stroke(palette::gold, 4);
	canvas.brush({{-24, 4}, {0, -2}, {22, 2}}, {2, 5, 2}, palette::snow.faded(0.6), 0.3);
}

void charm(Canvas& canvas)
{
	canvas.polygon({{-20, -46}, {20, -46}, {20, 46}, {-20, 46}});
	finish(canvas, palette::paper);
	canvas.ellipse(0, -24, 11, 11);
	canvas.stroke(palette::vermilion, 5);
	canvas.brush({{0, -6}, {-1, 14}, {1, 36}}, {8, 5, 3}, palette::ink, 0.1);
	canvas.brush({{-11, 6}, {0, 3}, {12, 6}}, {4, 5, 3}, palette::ink, 0.1);
	canvas.brush({{-11, 22}, {0, 19}, {12, 22}}, {4, 5, 3}, palette::ink, 0.1);
}

void charms(Canvas& canvas)
{
	constexpr std::array colours{rgb(0xe8e0cc), rgb(0xf2b0a4), rgb(0xb4c8f0), rgb(0xb8dfae), rgb(0xf1de95)};
	for(int i = 0; i < 5; ++i)
	{
		CanvasState state(canvas);
		// The strips turn about a point at the lower edge, like cards held in a hand: angles from
		// -0.6 to 0.6 radians in steps of 0.3. Each one overlaps the one before it.
		cairo_translate(canvas.cairo(), 0, 50);
		cairo_rotate(canvas.cairo(), (i - 2) * 0.3);
		canvas.rectangle(-11, -84, 22, 66, 2);
		finish(canvas, colours[i]);
		canvas.brush({{0, -74}, {0, -52}, {0, -32}}, {7, 5, 3}, palette::ink, 0.1);
	}
}

void torii(Canvas& canvas)
{
	const Paint red = palette::vermilion;
	for(const double x : {-26.0, 26.0})
	{
		// The factor 1.1 makes the posts lean outward: the right one is centred on 26 at the top
		// and on 28.6 at the foot, and widens from 10 to 12.
		canvas.polygon({{float(x - 5), -30}, {float(x + 5), -30}, {float(x * 1.1 + 6), 46}, {float(x * 1.1 - 6), 46}});
		finish(canvas, red);
	}
	canvas.rectangle(-38, -14, 76, 10, 1);
	finish(canvas, red);
	// The curve stays open here, so that the straight lines go on from its last point and close
	// the lintel below.
	canvas.curve({{-48, -46}, {-20, -38}, {20, -38}, {48, -46}});
	cairo_line_to(canvas.cairo(), 44, -30);
	cairo_line_to(canvas.cairo(), -44, -30);
	cairo_close_path(canvas.cairo());
	finish(canvas, red.darker(0.25));
}

void book(Canvas& canvas)
{
	canvas.rectangle(-32, -42, 66, 84, 3);
	finish(canvas, palette::indigo.lighter(0.12));
	canvas.rectangle(-6, -32, 26, 50, 1);
	finish(canvas, palette::paper);
	canvas.brush({{7, -24}, {7, -6}, {7, 10}}, {6, 4, 3}, palette::ink, 0.1);
	// The stitches and the long seam gather in one path, and the single stroke at the end draws
	// them together.
	for(const double y : {-28.0, -9.0, 9.0, 28.0})
	{
		cairo_move_to(canvas.cairo(), -32, y);
		cairo_line_to(canvas.cairo(), -22, y);
	}
	cairo_move_to(canvas.cairo(), -22, -40);
	cairo_line_to(canvas.cairo(), -22, 40);
	canvas.stroke(palette::paper, 3);
}

void bag(Canvas& canvas)
{
	canvas.curve({{-14, -18}, {-38, 14}, {-30, 42}, {0, 46}, {30, 42}, {38, 14}, {14, -18}}, true);
	finish(canvas, palette::violet.lighter(0.15));
	canvas.polygon({{-14, -20}, {-24, -44}, {-8, -36}, {0, -46}, {8, -36}, {24, -44}, {14, -20}});
	finish(canvas, palette::violet.lighter(0.25));
	canvas.rectangle(-18, -22, 36, 9, 4);
	finish(canvas, palette::gold);
	blossom(canvas, 0, 18, 15, palette::blossom);
}

void lantern(Canvas& canvas)
{
	canvas.ellipse(0, 0, 30, 36);
	finish(canvas, rgb(0xf0a648));
	canvas.glow(0, 2, 28, goldLight.faded(0.8));
	for(const double y : {-20.0, -7.0, 7.0, 20.0})
	{
		// The bands end on the outline of the ellipse: 900 and 1296 are the squares of its radii
		// 30 and 36. For y = 20 the half width is about 24.9. A y beyond 36 would ask for the root
		// of a negative number.
		cairo_move_to(canvas.cairo(), -std::sqrt(900 * (1 - y * y / 1296)), y);
		cairo_line_to(canvas.cairo(), std::sqrt(900 * (1 - y * y / 1296)), y);
	}
	canvas.stroke(palette::vermilion.faded(0.7), 2.5);
	for(const double y : {-42.0, 32.0})
	{
		canvas.rectangle(-17, y, 34, 10, 2);
		finish(canvas, palette::ink.lighter(0.2));
	}
}

void fan(Canvas& canvas)
{
	cairo_t* cairo = canvas.cairo();
	cairo_new_sub_path(cairo);
	// The outer arc runs one way and the inner one back, so that closing the path gives a piece of
	// a ring and not a crossed shape.
	cairo_arc(cairo, 0, 34, 76, -pi * 0.83, -pi * 0.17);
	cairo_arc_negative(cairo, 0, 34, 26, -pi * 0.17, -pi * 0.83);
	cairo_close_path(cairo);
	finish(canvas, palette::vermilion);
	canvas.ellipse(0, -14, 15, 15);
	canvas.fill(goldLight);
	for(int i = 0; i <= 6; ++i)
	{
		// Seven ribs share the opening evenly: i = 0 gives 0.83 pi and i = 6 gives 0.17 pi, the
		// same limits as the arcs. Their length of 74 ends just inside the outer radius of 76.
		const double angle = -pi * (0.83 - 0.11 * i);
		cairo_move_to(cairo, 0, 36);
		cairo_line_to(cairo, std::cos(angle) * 74, 34 + std::sin(angle) * 74);
	}
	canvas.stroke(palette::ink.faded(0.6), 2.5);
	canvas.ellipse(0, 36, 5, 5);
	finish(canvas, palette::gold);
}

void bowl(Canvas& canvas)
{
	// The rice is drawn first, since the bowl has to hide its lower edge.
	canvas.curve({{-34, -2}, {-24, -30}, {0, -40}, {24, -30}, {34, -2}}, true);
	finish(canvas, palette::snow);
	cairo_new_sub_path(canvas.cairo());
	// With y pointing down, 0 to pi is the lower half of the circle; closing the path draws the
	// straight rim.
	cairo_arc(canvas.cairo(), 0, -4, 42, 0, pi);
	cairo_close_path(canvas.cairo());
	finish(canvas, palette::vermilion);
	canvas.rectangle(-15, 36, 30, 9, 2);
	finish(canvas, palette::vermilion.darker(0.2));
	canvas.brush({{-30, 8}, {0, 16}, {30, 8}}, {3, 5, 3}, goldLight, 0.1);
}

void speech(Canvas& canvas)
{
	canvas.curve(
		{{-42, -6}, {-30, -34}, {0, -40}, {32, -32}, {42, -6}, {30, 18}, {2, 24}, {-12, 24}, {-26, 44}, {-26, 20}},
		true);
	finish(canvas, palette::paper);
	// The three dots collect in one path, which the fill after the loop paints at once.
	for(const double x : {-18.0, 0.0, 18.0})
	{
		canvas.ellipse(x, -8, 5, 5);
	}
	canvas.fill(palette::ink);
}

void heart(Canvas& canvas)
{
	cairo_t* cairo = canvas.cairo();
	cairo_move_to(cairo, 0, 40);
	cairo_curve_to(cairo, -64, -4, -40, -46, 0, -18);
	cairo_curve_to(cairo, 40, -46, 64, -4, 0, 40);
	cairo_close_path(cairo);
	finish(canvas, rgb(0xe8607a));
	canvas.ellipse(-18, -14, 9, 6);
	canvas.fill(palette::snow.faded(0.8));
}

void lock(Canvas& canvas)
{
	cairo_new_sub_path(canvas.cairo());
	cairo_arc(canvas.cairo(), 0, -12, 20, -pi, 0);
	canvas.stroke(palette::ink, 17, true);
	canvas.stroke(rgb(0xc9c2b4), 8);
	canvas.rectangle(-32, -10, 64, 52, 6);
	finish(canvas, palette::gold);
	canvas.ellipse(0, 10, 7, 7);
	canvas.rectangle(-3, 10, 6, 18, 2);
	canvas.fill(palette::ink);
}

void shop(Canvas& canvas)
{
	canvas.rectangle(-34, -14, 68, 56, 2);
	finish(canvas, rgb(0xa06a42));
	for(int i = 0; i < 4; ++i)
	{
		// Four stripes of 17 fill the wall's width of 68 exactly. The roof follows them and covers
		// nothing below y -14 but its own outline.
		canvas.rectangle(-34 + i * 17, -14, 17, 30, 2);
		finish(canvas, i % 2 == 0 ? palette::indigo.lighter(0.1) : palette::indigo.lighter(0.3));
	}
	canvas.polygon({{-46, -14}, {-30, -42}, {30, -42}, {46, -14}});
	finish(canvas, rgb(0x5a5560));
}

void field(Canvas& canvas)
{
	canvas.polygon({{-44, 30}, {-30, 8}, {30, 8}, {44, 30}, {36, 44}, {-36, 44}});
	finish(canvas, rgb(0x8a5a3a));
	for(const double x : {-22.0, 0.0, 22.0})
	{
		canvas.brush({{float(x), 16}, {float(x), 0}, {float(x), -14}}, {5, 5, 3}, palette::pine, 0);
		canvas.curve({{float(x), -4}, {float(x - 15), -14}, {float(x - 12), -28}, {float(x), -14}, {float(x + 12), -28},
						 {float(x + 15), -14}},
			true);
		finish(canvas, palette::pine.lighter(0.25));
	}
}

void room(Canvas& canvas)
{
	canvas.rectangle(-42, -38, 84, 78, 3);
	finish(canvas, rgb(0xa06a42));
	// Two panels of 33 leave a post of 6 between them, from -3 to 3. The lattice of each is
	// stroked within its own round, before the next panel is filled.
	for(const double x : {-36.0, 3.0})
	{
		canvas.rectangle(x, -32, 33, 66, 1);
		finish(canvas, palette::paper);
		for(const double y : {-12.0, 8.0})
		{
			cairo_move_to(canvas.cairo(), x, y);
			cairo_line_to(canvas.cairo(), x + 33, y);
		}
		cairo_move_to(canvas.cairo(), x + 16, -32);
		cairo_line_to(canvas.cairo(), x + 16, 34);
		canvas.stroke(rgb(0xa06a42), 3);
	}
}

void gear(Canvas& canvas)
{
	std::vector<Vec2> points;
	for(int i = 0; i < 32; ++i)
	{
		// Four points make one tooth, two outside at 42 and two inside at 31, so 32 points give
		// eight teeth.
		const double radius = i % 4 < 2 ? 42 : 31;
		// Each pair is drawn together, which slants the flanks: points 0 and 1 lie at 0.15 and
		// 0.85 steps, point 2 only at 2.15. A tooth's top so spans 0.7 steps and a flank 1.3.
		// Without the shift both would take one step.
		const double angle = (i + (i % 2 == 0 ? 0.15 : -0.15)) * pi / 16;
		points.push_back({float(std::cos(angle) * radius), float(std::sin(angle) * radius)});
	}
	canvas.polygon(points);
	finish(canvas, rgb(0xb9b2a8));
	canvas.ellipse(0, 0, 13, 13);
	finish(canvas, palette::ink.lighter(0.25));
}

void toys(Canvas& canvas)
{
	canvas.ellipse(-8, 6, 36, 36);
	finish(canvas, palette::vermilion);
	canvas.brush({{-40, -4}, {-8, 14}, {24, -4}}, {5, 6, 4}, goldLight, 0);
	canvas.brush({{-8, -28}, {-20, 6}, {-8, 40}}, {5, 6, 4}, palette::snow, 0);
	canvas.brush({{-8, -28}, {6, 6}, {-8, 40}}, {5, 6, 4}, palette::snow, 0);
	blossom(canvas, 30, -26, 18, palette::blossom);
}

void parcel(Canvas& canvas)
{
	canvas.rectangle(-38, -22, 76, 60, 3);
	finish(canvas, rgb(0xc89a5e));
	canvas.rectangle(-42, -34, 84, 16, 3);
	finish(canvas, rgb(0xdab277));
	canvas.rectangle(-7, -34, 14, 72, 1);
	finish(canvas, palette::vermilion);
	// The bow comes last, because its knot at (0, -34) lies on the upper end of the ribbon.
	canvas.curve({{0, -34}, {-22, -50}, {-26, -36}, {0, -34}, {26, -36}, {22, -50}}, true);
	finish(canvas, palette::vermilion);
}

void hand(Canvas& canvas)
{
	const Paint skin = rgb(0xffe0c4);
	canvas.rectangle(-22, 26, 44, 22, 4);
	finish(canvas, palette::vermilion);
	canvas.curve({{-18, 32}, {-30, 8}, {-38, -6}, {-30, -14}, {-18, -4}, {-14, 2}, {-14, -38}, {-6, -46}, {2, -38},
					 {3, -12}, {14, -14}, {20, -6}, {28, -8}, {33, 0}, {30, 18}, {20, 32}},
		true);
	finish(canvas, skin);
	for(const float x : {4.0f, 18.0f})
	{
		canvas.brush({{x, -10}, {x + 1, 0}, {x, 10}}, {3, 4, 2}, palette::ink, 0);
	}
}

void medal(Canvas& canvas)
{
	// Both ribbons precede the disc, which hides where they cross and begin.
	canvas.polygon({{-20, 6}, {-30, 46}, {-12, 38}, {-2, 48}, {2, 12}});
	finish(canvas, palette::vermilion);
	canvas.polygon({{20, 6}, {30, 46}, {12, 38}, {2, 48}, {-2, 12}});
	finish(canvas, palette::vermilion.darker(0.15));
	canvas.ellipse(0, -12, 32, 32);
	finish(canvas, palette::gold);
	blossom(canvas, 0, -12, 22, palette::paper);
}

// Ties a name to the function that draws it. The function gets nothing but the canvas, so a
// picture carries its own colours, and place and size have to be set beforehand.
struct SymbolRow
{
	std::string_view name;
	void (*draw)(Canvas&) = nullptr;
};

// Gives yinYang, which wants more than a canvas, the form that a row of the table needs.
void darkAndLight(Canvas& canvas)
{
	yinYang(canvas, 0, 0, 46, palette::paper, palette::ink);
}

// Searched from the front by exact name, so of two equal names the first would win. A new row is
// enough to make a picture known to symbol, isSymbol and unknownSymbol alike.
constexpr std::array symbols{
	SymbolRow{"scroll", scroll},
	SymbolRow{"cup", cup},
	SymbolRow{"teapot", teapot},
	SymbolRow{"charm", charm},
	SymbolRow{"charms", charms},
	SymbolRow{"torii", torii},
	SymbolRow{"book", book},
	SymbolRow{"bag", bag},
	SymbolRow{"lantern", lantern},
	SymbolRow{"fan", fan},
	SymbolRow{"bowl", bowl},
	SymbolRow{"speech", speech},
	SymbolRow{"heart", heart},
	SymbolRow{"lock", lock},
	SymbolRow{"shop", shop},
	SymbolRow{"field", field},
	SymbolRow{"room", room},
	SymbolRow{"gear", gear},
	SymbolRow{"toys", toys},
	SymbolRow{"parcel", parcel},
	SymbolRow{"hand", hand},
	SymbolRow{"medal", medal},
	SymbolRow{"yinyang", darkAndLight},
};

// This sign and the next four leave out finish: they fill and brush with the given paint alone and
// have no ink outline.
void earthSign(Canvas& canvas, Paint paint)
{
	canvas.brush({{-38, 34}, {0, 30}, {40, 34}}, {13, 10, 12}, paint, 0.1);
	canvas.polygon({{-34, 22}, {-10, -34}, {4, -8}, {14, -22}, {36, 22}});
	canvas.fill(paint);
}

void fireSign(Canvas& canvas, Paint paint)
{
	canvas.curve({{0, 44}, {-30, 30}, {-34, 2}, {-16, -16}, {-14, 2}, {-2, -46}, {16, -20}, {22, 0}, {30, -10},
					 {36, 14}, {26, 36}},
		true);
	canvas.fill(paint);
}

void waterSign(Canvas& canvas, Paint paint)
{
	cairo_t* cairo = canvas.cairo();
	// The drop starts and ends at its tip; the two curves on the left mirror those on the right,
	// so a change on one side needs its counterpart.
	cairo_move_to(cairo, 0, -46);
	cairo_curve_to(cairo, 8, -20, 34, -4, 32, 18);
	cairo_curve_to(cairo, 30, 40, 12, 46, 0, 46);
	cairo_curve_to(cairo, -12, 46, -30, 40, -32, 18);
	cairo_curve_to(cairo, -34, -4, -8, -20, 0, -46);
	canvas.fill(paint);
}

void woodSign(Canvas& canvas, Paint paint)
{
	canvas.curve({{-30, 40}, {-38, 0}, {-14, -34}, {36, -44}, {38, 0}, {10, 28}, {-18, 30}}, true);
	canvas.fill(paint);
	canvas.brush({{-40, 48}, {-20, 22}, {2, 0}}, {9, 6, 4}, paint, 0);
}

void metalSign(Canvas& canvas, Paint paint)
{
	canvas.ellipse(0, 0, 42, 42);
	cairo_new_sub_path(canvas.cairo());
	canvas.rectangle(-13, -13, 26, 26);
	// Under the even-odd rule the square inside the disc counts twice and stays empty, as the hole
	// of a coin. The rule belongs to the cairo state, and the CanvasState in elementSign takes it
	// back afterwards.
	cairo_set_fill_rule(canvas.cairo(), CAIRO_FILL_RULE_EVEN_ODD);
	canvas.fill(paint);
}

}

void symbol(Canvas& canvas, std::string_view name, double x, double y, double size)
{
	const auto found = std::find_if(symbols.begin(), symbols.end(), [&](const auto& row) { return row.name == name; });
	if(found == symbols.end())
	{
		return;
	}
	// Taken only after the name is found; an unknown one leaves before the canvas is touched.
	CanvasState state(canvas);
	cairo_translate(canvas.cairo(), x, y);
	// Dividing by 104 and not by 100 keeps a little room for the outlines: at size 52 the scale is
	// 0.5, and a point at 50 lies 25 from the middle, one short of the half size of 26.
	cairo_scale(canvas.cairo(), size / 104, size / 104);
	found->draw(canvas);
}

bool isSymbol(std::string_view name)
{
	return std::any_of(symbols.begin(), symbols.end(), [&](const auto& row) { return row.name == name; });
}

std::string_view unknownSymbol(const Arguments& arguments)
{
	// The test uses the table that symbol searches, so a name that passes here is one that symbol
	// can draw.
	const std::string_view name = arguments.named("symbol");
	return isSymbol(name) ? "" : name;
}

void elementSign(Canvas& canvas, std::string_view element, double x, double y, double size, Paint paint)
{
	CanvasState state(canvas);
	cairo_translate(canvas.cairo(), x, y);
	// These signs have no outline to make room for, so the square of 100 fills the whole size.
	cairo_scale(canvas.cairo(), size / 100, size / 100);
	// The last branch takes whatever is left: not only "metal" but also a misspelt element gets
	// the metal sign.
	const auto draw = element == "earth"   ? earthSign
					  : element == "fire"  ? fireSign
					  : element == "water" ? waterSign
					  : element == "wood"  ? woodSign
										   : metalSign;
	draw(canvas, paint);
}

}
