/*
 * Paints household objects as small vector pictures, one function per picture, on a Pen that is
 * passed in. Coordinates lie around the origin, reach about 50 units to each side and grow
 * downwards in y. Later calls cover earlier ones, so the order of calls inside a function is the
 * depth order, and swapping two of them changes what is hidden. The functions are private to the
 * file; a constant table pairs them with names, and toolDrawings() hands that table out as a span.
 */
#include "ThingInk.h"

// Spirit tools for the table and the house.
namespace things {
namespace {

void teaSet(Pen& pen)
{
	pen.cord({{-28, -18}, {-14, -46}, {16, -46}, {28, -18}}, 5, wood);
	// The spout goes down before the body, whose right side reaches x 32 to 34 and so hides the
	// spout's inner edge at x 26 to 30.
	pen.shape({{26, 0}, {48, -20}, {46, -4}, {30, 22}}, rgb(0x8a4a3c));
	pen.blob({{-32, -6}, {-34, 20}, {-18, 34}, {18, 34}, {34, 20}, {32, -6}, {0, -16}}, rgb(0x8a4a3c));
	pen.disc(0, -14, 20, 6, rgb(0xa8604c)).disc(0, -21, 5, 5, palette::gold).shine(-20, 4, 4, 9);
	pen.shape({{-46, 18}, {-18, 18}, {-22, 44}, {-42, 44}}, leaf.lighter(0.35)).disc(-32, 18, 14, 5, rgb(0x9ab04a));
}

void stackedBoxes(Pen& pen)
{
	pen.shape({{-38, -24}, {6, -40}, {42, -26}, {-2, -8}}, palette::ink.lighter(0.22));
	for(int i = 0; i < 3; ++i)
	{
		// The tiers start at y -24, -5 and 14. A side face is 17 high at its outer edge and 18 at
		// the shared corner x = -2, so the step of 19 leaves a narrow seam between tiers. The
		// first tier's upper corners must match the top face drawn before the loop.
		const double y = -24 + i * 19;
		pen.shape({at(-38, y), at(-2, y + 16), at(-2, y + 34), at(-38, y + 17)}, palette::vermilion);
		pen.shape({at(42, y - 2), at(-2, y + 16), at(-2, y + 34), at(42, y + 15)}, palette::vermilion.darker(0.3));
	}
	ui::blossom(pen.canvas(), 2, -25, 11, palette::gold);
	ui::blossom(pen.canvas(), -20, 20, 7, ui::goldLight);
	ui::blossom(pen.canvas(), 20, 22, 7, ui::goldLight);
}

void windChime(Pen& pen)
{
	pen.mark({{0, -50}, {0, 14}}, 3);
	pen.blob({{-30, 6}, {-32, -18}, {-14, -36}, {14, -36}, {32, -18}, {30, 6}}, rgb(0x93c8c0));
	pen.mark({{-30, -4}, {0, -1}, {30, -4}}, 3, rgb(0x5f9a98)).shine(-16, -24, 7, 4);
	pen.mark({{-28, 6}, {28, 6}}, 4, rgb(0x5f9a98)).disc(0, 10, 5, 5, palette::gold);
	// The callback draws around its own origin, which placed() moves to (4, 30), turns by -8
	// degrees and scales by 1. The paper strip and its stroke thus tilt together.
	pen.placed(4, 30, -8, 1, [](Pen& inner) {
		inner.box(-9, -14, 18, 36, palette::paper, 1).mark({{0, -8}, {0, 14}}, 3, palette::indigo);
	});
}

void foldingFan(Pen& pen)
{
	cairo_t* cairo = pen.cairo();
	// The first pass fills the whole leaf from radius 20 to 54, the second lays a golden rim from
	// 42 to 54 over it. In the other order the rim would vanish.
	for(const double inner : {20.0, 42.0})
	{
		// Without a new sub-path, cairo would join the arc's start to a current point left by
		// earlier drawing.
		cairo_new_sub_path(cairo);
		cairo_arc(cairo, 0, 32, 54, -ui::pi * 0.88, -ui::pi * 0.12);
		// Running back along the inner radius in the opposite direction makes closing the path
		// yield a ring segment instead of a pie slice.
		cairo_arc_negative(cairo, 0, 32, inner, -ui::pi * 0.12, -ui::pi * 0.88);
		cairo_close_path(cairo);
		pen.finish(inner < 30 ? palette::indigo.lighter(0.2) : ui::goldLight);
	}
	for(int i = 0; i <= 6; ++i)
	{
		// Seven ribs share the leaf's span: 0.88 - 0.1267 * 6 is about 0.12, the angle where the
		// arcs end. If the arcs or the number of ribs change, this step must follow.
		const double angle = -ui::pi * (0.88 - 0.1267 * i);
		pen.mark({at(0, 32), at(std::cos(angle) * 51, 32 + std::sin(angle) * 51)}, 2.5, palette::ink.faded(0.7));
	}
	pen.disc(0, 1, 10, 10, palette::vermilion).disc(0, 32, 5, 5, palette::gold);
}

void paperLantern(Pen& pen)
{
	pen.canvas().glow(0, 0, 49, palette::dusk.faded(0.7));
	pen.cord({{0, -36}, {0, -48}}, 3, darkWood);
	pen.disc(0, 0, 32, 34, rgb(0xf6c468));
	for(const double y : {-20.0, -7.0, 7.0, 20.0})
	{
		// Half the lantern's width at height y, from the ellipse equation; 1156 is 34 squared, the
		// disc's vertical radius. At y = 20 this gives about 25. The factor 31 instead of 32 keeps
		// the ribs just inside the outline, and y must stay within 34 or the root gets a negative
		// number.
		const double half = 31 * std::sqrt(1 - y * y / 1156);
		pen.mark({at(-half, y), at(0, y + 3), at(half, y)}, 2.5, palette::vermilion.faded(0.8));
	}
	pen.canvas().text("灯", 0, 0, 30, palette::ink, Canvas::Face::Brush);
	// The two caps come last to cover the top and bottom of the disc, which ends at y -34 and 34.
	pen.box(-16, -40, 32, 9, shadow, 2).box(-16, 31, 32, 9, shadow, 2);
}

void paperUmbrella(Pen& pen)
{
	pen.cord({{0, -30}, {0, 36}, {8, 44}}, 4, wood);
	pen.blob({{-48, 6}, {-32, -24}, {0, -38}, {32, -24}, {48, 6}, {24, 0}, {0, 8}, {-24, 0}}, palette::vermilion);
	pen.mark({{0, -38}, {-22, -2}}, 2.5).mark({{0, -38}, {0, 6}}, 2.5).mark({{0, -38}, {22, -2}}, 2.5);
	// The cap is painted after the ribs because it hides the point (0, -38) where they all meet.
	pen.mark({{-36, -12}, {0, -18}, {36, -12}}, 6, palette::paper).box(-5, -46, 10, 12, shadow, 3);
}

void seafoodTray(Pen& pen)
{
	pen.shape({{-46, 14}, {46, 14}, {36, 40}, {-36, 40}}, straw).disc(0, 14, 46, 13, straw);
	for(const double x : {-28.0, -14.0, 0.0, 14.0, 28.0})
		pen.mark({at(x, 29), at(x * 0.85, 38)}, 2.5, darkWood);
	pen.mark({{-38, 34}, {0, 35}, {38, 34}}, 2.5, darkWood);
	pen.blob({{-36, 2}, {-16, -18}, {10, -18}, {26, -4}, {8, 10}, {-18, 12}}, rgb(0x9fc0cc));
	pen.shape({{22, -4}, {44, -22}, {40, -2}, {44, 10}}, rgb(0x7fa0b0)).disc(-24, -4, 4, 4, palette::snow);
	pen.dot(-24, -4, 2, 2, palette::ink).mark({{-10, -14}, {-6, -2}, {-10, 8}}, 2.5).shine(6, -12, 8, 2);
	pen.blob({{-30, -14}, {-40, -34}, {-22, -44}, {-12, -30}}, leaf).mark({{-22, -18}, {-28, -36}}, 2.5, palette::pine);
}

void knifeAndPan(Pen& pen)
{
	pen.disc(-8, 12, 36, 30, iron).disc(-8, 10, 28, 22, shadow.lighter(0.15));
	// The handle starts inside the pan at (0, 10); the disc painted after it covers that end.
	pen.cord({{0, 10}, {20, -12}, {44, -36}}, 5, wood).disc(-4, 14, 13, 9, wood.lighter(0.15));
	pen.placed(-22, -8, -20, 0.78, [](Pen& inner) {
		inner.box(-5, 14, 10, 32, wood, 4).shape({{-13, 16}, {-13, -44}, {5, -40}, {13, 16}}, steel);
	});
}

void sakeServer(Pen& pen)
{
	pen.blob({{-8, -40}, {-10, -20}, {-28, 2}, {-26, 34}, {0, 40}, {18, 34}, {20, 2}, {4, -20}, {2, -40}}, porcelain);
	pen.box(-13, -46, 20, 8, porcelain, 3).mark({{-24, 8}, {-4, 13}, {17, 8}}, 5, palette::indigo);
	pen.mark({{-24, 18}, {-4, 23}, {17, 18}}, 2.5, palette::indigo);
	// The liquid's disc takes the bowl's centre and half width, 32, 24 and 15, so that it fills
	// the opening exactly. Move both together.
	pen.bowl(32, 24, 15, 17, porcelain).disc(32, 24, 15, 5, water);
}

void bronzeMirror(Pen& pen)
{
	pen.box(-8, 24, 16, 24, palette::vermilion, 4);
	pen.disc(0, -8, 37, 37, palette::gold).disc(0, -8, 28, 28, rgb(0xd8ecf0));
	pen.mark({{-16, 0}, {2, -24}}, 6, palette::snow).mark({{-4, 6}, {14, -16}}, 4, palette::snow);
	for(int i = 0; i < 8; ++i)
	{
		// Eight studs, 45 degrees apart, sit at radius 32.5, midway between the glass at 28 and
		// the frame's edge at 37.
		pen.dot(32.5 * std::cos(i * ui::pi / 4), -8 + 32.5 * std::sin(i * ui::pi / 4), 2.5, 2.5, palette::ink);
	}
}

void inkStone(Pen& pen)
{
	pen.shape({{-44, -4}, {12, -18}, {40, 14}, {-18, 34}}, iron.darker(0.35));
	pen.shape({{-32, -1}, {9, -11}, {26, 10}, {-14, 23}}, rgb(0x17151c)).shine(-10, 2, 10, 2);
	// The brush is drawn upright and then turned by 42 degrees. Its tip at (0, 34) lands near (-5,
	// 13), inside the dark hollow.
	pen.placed(18, -12, 42, 1, [](Pen& inner) {
		inner.box(-4, -42, 8, 52, wood, 3).blob({{-6, 10}, {0, 34}, {6, 10}}, palette::paper);
		inner.dot(0, 27, 3, 6, palette::ink);
	});
}

void incense(Pen& pen)
{
	pen.mark({{2, -18}, {-10, -30}, {8, -38}, {-2, -50}}, 5, palette::snow.faded(0.85));
	pen.blob({{-24, 14}, {-30, 44}, {-18, 40}, {-12, 26}}, palette::pine);
	pen.blob({{24, 14}, {30, 44}, {18, 40}, {12, 26}}, palette::pine);
	pen.bowl(0, 2, 38, 32, palette::pine.lighter(0.25)).disc(0, 2, 38, 9, palette::gold);
	pen.blob({{-24, 0}, {-12, -16}, {12, -16}, {24, 0}}, palette::gold).disc(0, -18, 5, 5, palette::gold);
	pen.mark({{-18, 16}, {0, 22}, {18, 16}}, 4, ui::goldLight);
}

void jar(Pen& pen)
{
	pen.blob({{-14, -34}, {-36, -8}, {-30, 28}, {-14, 42}, {14, 42}, {30, 28}, {36, -8}, {14, -34}}, rgb(0x9a6a44));
	// A line width holds for the calls after it: 0 lets the glaze run without an outline, and 4.5
	// brings the outline back for the lid.
	pen.line(0)
		.blob(
			{{-26, -20}, {-30, 4}, {-18, -2}, {-10, 14}, {0, -4}, {12, 8}, {20, -4}, {31, 4}, {26, -20}}, rgb(0x6fa088))
		.line(4.5);
	pen.box(-18, -44, 36, 12, rgb(0x6fa088), 4).shine(-20, -8, 4, 8);
}

void lacquerBox(Pen& pen)
{
	pen.box(-40, -4, 80, 40, palette::ink.lighter(0.18), 5).box(-43, -24, 86, 24, palette::ink.lighter(0.24), 6);
	pen.mark({{-30, 26}, {-10, 14}, {12, 22}, {34, 10}}, 4, palette::gold);
	pen.disc(20, -12, 7, 7, palette::gold).mark({{-32, -8}, {-16, -15}, {2, -10}}, 3, palette::gold);
	pen.cord({{0, -24}, {0, 36}}, 5, palette::vermilion).disc(-7, -3, 7, 5, palette::vermilion);
	pen.disc(7, -3, 7, 5, palette::vermilion);
}

void campPot(Pen& pen)
{
	pen.mark({{-12, -26}, {-18, -36}, {-10, -44}}, 5, palette::snow.faded(0.85));
	pen.mark({{12, -26}, {6, -36}, {14, -44}}, 5, palette::snow.faded(0.85));
	// The flames come before the pot, whose bottom at y 30 hides their inner tip at y 14.
	pen.blob({{-18, 42}, {-26, 32}, {-8, 24}, {0, 14}, {10, 26}, {26, 32}, {18, 42}}, palette::dusk);
	pen.bowl(0, -8, 42, 38, iron.darker(0.3)).disc(0, -8, 42, 11, rgb(0xd9a05a));
	pen.line(3).disc(-14, -10, 9, 4, palette::snow).disc(10, -7, 8, 4, palette::vermilion).disc(2, -13, 8, 3, leaf);
}

void helmet(Pen& pen)
{
	pen.blob({{-8, -30}, {-42, -46}, {-30, -20}, {-10, -14}}, palette::gold);
	pen.blob({{8, -30}, {42, -46}, {30, -20}, {10, -14}}, palette::gold);
	pen.shape({{-36, 8}, {36, 8}, {46, 38}, {22, 34}, {-22, 34}, {-46, 38}}, palette::vermilion.darker(0.2));
	pen.mark({{-38, 20}, {38, 20}}, 3);
	pen.blob({{-36, 12}, {-32, -18}, {0, -34}, {32, -18}, {36, 12}, {0, 18}}, iron.darker(0.2));
	pen.mark({{0, -32}, {0, 10}}, 3).mark({{-12, -28}, {-18, 8}}, 2.5).mark({{12, -28}, {18, 8}}, 2.5);
	pen.disc(0, -8, 9, 9, palette::gold);
}

void banner(Pen& pen)
{
	pen.cord({{-24, -44}, {-24, 46}}, 5, wood).cord({{-24, -40}, {28, -40}}, 4, wood);
	pen.shape({{-18, -36}, {30, -36}, {27, 0}, {31, 34}, {-18, 34}}, palette::paper);
	// The band stays two units inside the cloth at the left, right and bottom, so the outline
	// already painted there remains visible.
	pen.line(0).shape({{-16, 14}, {28, 14}, {29, 32}, {-16, 32}}, palette::indigo).line(4.5);
	pen.disc(6, -11, 14, 14, palette::vermilion);
}

void spyglass(Pen& pen)
{
	pen.placed(0, 0, -32, 1, [](Pen& inner) {
		inner.box(-46, -8, 28, 16, palette::gold, 3).box(-22, -11, 32, 22, darkWood, 3);
		inner.box(6, -15, 38, 30, darkWood.lighter(0.1), 3).box(38, -18, 9, 36, palette::gold, 3);
		// This ring covers the joint where the two dark tubes overlap between x 6 and 10.
		inner.box(4, -15, 6, 30, palette::gold, 2);
	});
	// The lens is drawn outside the turned space to keep its ellipse upright. The tube's end at x
	// 47, turned by -32 degrees, lies near (40, -25), so a different turn needs a new position
	// here.
	pen.disc(40, -26, 6, 13, water);
}

void tub(Pen& pen)
{
	pen.mark({{-14, -24}, {-20, -34}, {-12, -44}}, 5, palette::snow.faded(0.85));
	pen.mark({{14, -24}, {8, -34}, {16, -44}}, 5, palette::snow.faded(0.85));
	pen.shape({{-44, -8}, {44, -8}, {38, 40}, {-38, 40}}, wood).disc(0, -8, 44, 13, water);
	pen.mark({{-18, -6}, {-18, 38}}, 2.5, darkWood).mark({{4, 4}, {4, 38}}, 2.5, darkWood);
	pen.mark({{24, 2}, {22, 38}}, 2.5, darkWood).box(-43, 8, 86, 8, palette::gold, 2).shine(-12, -10, 12, 3);
}

// The table refers to the functions by address, so they have to be declared above it. One function
// may serve several names, as tub does.
constexpr Drawing all[] = {
	{"chaki", teaSet},
	{"jubako", stackedBoxes},
	{"furin", windChime},
	{"sensu", foldingFan},
	{"chochin", paperLantern},
	{"bangasa", paperUmbrella},
	{"gyokai_tool", seafoodTray},
	{"chorikigu_tool", knifeAndPan},
	{"tokkuri", sakeServer},
	{"kagami", bronzeMirror},
	{"suzuri", inkStone},
	{"kouro", incense},
	{"tsubo", jar},
	{"makie", lacquerBox},
	{"jinnabe", campPot},
	{"kabuto", helmet},
	{"hata", banner},
	{"toumegane", spyglass},
	{"yuoke", tub},
	{"bath", tub},
};

}

std::span<const Drawing> toolDrawings()
{
	// The array has static storage, so the span stays valid after the return.
	return all;
}

}
