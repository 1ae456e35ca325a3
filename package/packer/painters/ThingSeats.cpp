/*
 * Paints furniture, cushions, bedding and parcels as figures around an origin in the middle, with
 * y growing downwards. Small painters such as seat, chair, stool and bench draw one object in
 * their own frame, and larger scenes set them down with pen.placed, which takes a place, a turn
 * and a scale. Strokes cover what was drawn before, so the order of calls decides what lies in
 * front. The table at the end ties names to painters, and seatDrawings hands it out; a painter
 * missing there is reached just through the scenes.
 */
#include "ThingInk.h"

#include <array>
#include <cmath>

// What people sit, sleep and wait on.
namespace things {
namespace {

constexpr Paint lacquer = rgb(0x5a2030);

// Every measure is a share of half, the distance from the middle to a side corner, so one number
// resizes the cushion with its button and tassels. With half 24 the body runs from x -24 to 24 and
// from y -7.2 to about 8.2, while the tassels reach out to 26.9.
void seat(Pen& pen, double half, Paint paint)
{
	pen.blob({at(-half, 0), at(-half * 0.84, -half * 0.3), at(0, -half * 0.22), at(half * 0.84, -half * 0.3),
				 at(half, 0), at(half * 0.84, half * 0.3), at(0, half * 0.34), at(-half * 0.84, half * 0.3)},
		paint);
	pen.dot(0, -half * 0.06, half * 0.09, half * 0.07, palette::gold);
	for(const double side : {-1.0, 1.0})
		pen.mark({at(side * half * 0.96, 0), at(side * half * 1.12, half * 0.1), at(side * half * 1.1, half * 0.26)},
			half * 0.07, palette::gold);
}

// The chair of somebody high up, seen from the front.
void chair(Pen& pen)
{
	// Side is -1 and then 1 and mirrors x alone. Boxes start at their left edge, so half the width
	// is taken off after mirroring: 25 - 3.5 gives 21.5 to 28.5 on the right, and -28.5 to -21.5
	// on the left.
	for(const double side : {-1.0, 1.0})
	{
		pen.box(side * 25 - 3.5, -42, 7, 84, lacquer, 1).disc(side * 25, -43, 5, 5, palette::gold);
		pen.box(side * 31 - 3, -8, 6, 20, lacquer, 1);
	}
	pen.shape({{-35, -38}, {35, -38}, {38, -28}, {-38, -28}}, lacquer).box(-22, -18, 44, 6, lacquer, 1);
	pen.box(-33, 10, 66, 10, lacquer, 2).box(-22, 30, 44, 5, lacquer, 1);
	pen.placed(0, 7, 0, 1, [](Pen& inner) { seat(inner, 24, rgb(0xf4e4c8)); });
	pen.mark({{-30, -34}, {28, -34}}, 2, rgb(0xa05a68)).mark({{-28, 14}, {26, 14}}, 2, rgb(0xa05a68));
}

// The same alone and near: it stands on the ground, its lacquer worn at the edges.
void loneChair(Pen& pen)
{
	{
		// The block keeps the shift and the squashing to the glow; without it the chair below
		// would be flattened too.
		const CanvasState state(pen.canvas());
		cairo_translate(pen.cairo(), 0, 42);
		// The glow of radius 46 becomes a flat shadow about 6.4 high to either side of y 42, where
		// the posts end.
		cairo_scale(pen.cairo(), 1, 0.14);
		pen.canvas().glow(0, 0, 46, rgb(0x1c1028, 0.8));
	}
	chair(pen);
	for(const double side : {-1.0, 1.0})
	{
		// The highlight is moved by -2 on both sides instead of being mirrored, so both posts
		// catch light on their left.
		pen.mark({at(side * 25 - 2, -38), at(side * 25 - 2, 8)}, 0.5, rgb(0xb87080, 0.8));
		for(const double y : {-30.0, -14.0, 12.0, 33.0})
			pen.box(side * 25 - 4, y, 8, 2, palette::gold, 0.4);
	}
	// Five slats stand at x -14, -7, 0, 7 and 14. They start under the upper rail at y -12 and
	// stop at 0, where the cushion begins; since they are painted after it, longer ones would
	// cross it.
	for(int i = -2; i <= 2; ++i)
		pen.box(i * 7.0 - 0.8, -12, 1.6, 12, lacquer.lighter(0.06), 0);
	pen.mark({{-18, 6}, {-8, 8.4}, {8, 8.4}, {18, 6}}, 0.5, rgb(0xb09878))
		.mark({{-14, 2}, {-6, 3.4}}, 0.4, rgb(0xb09878));
}

// The emperor's: a hut of curtains with a bird on its roof, far too wide for one.
void throne(Pen& pen)
{
	pen.line(1.6);
	// Built from back to front: steps, floor, dark inside, cushion, then curtains and posts. The
	// roof comes after the curtains because its eaves at y -19 hide their upper ends at -22.
	pen.box(-46, 36, 92, 10, rgb(0x8a2a34), 1).mark({{-44, 41}, {44, 41}}, 1.4, palette::gold);
	pen.box(-38, 26, 76, 10, rgb(0x4a4460), 1).box(-30, -22, 60, 48, rgb(0x3a2440), 0);
	pen.placed(0, 18, 0, 1, [](Pen& inner) { seat(inner, 20, rgb(0xf4e4c8)); });
	for(const double side : {-1.0, 1.0})
	{
		// The curtains nearly meet at the top, at x 6, and part to 24 at the floor, which leaves
		// the cushion of half width 20 in view.
		pen.blob({at(side * 6, -22), at(side * 30, -22), at(side * 31, 25), at(side * 24, 25), at(side * 20, 4)},
			rgb(0x8a5aa8));
		pen.mark({at(side * 19, 2), at(side * 29, 0)}, 2, palette::gold).box(side * 32 - 2.5, -22, 5, 48, lacquer, 1);
	}
	pen.shape({{-24, -36}, {24, -36}, {45, -19}, {-45, -19}}, rgb(0x4a4460))
		.mark({{-42, -21}, {42, -21}}, 1.6, palette::gold);
	pen.shape({{-2, -41}, {-15, -47}, {-4, -36}}, palette::gold)
		.shape({{2, -41}, {15, -47}, {4, -36}}, palette::gold)
		.blob({{-4, -36}, {-3, -43}, {0, -47}, {3, -43}, {4, -36}}, palette::gold);
}

void stool(Pen& pen)
{
	// The crossed legs end at y -10, behind the seat that is painted over them from -17 to -8.
	pen.cord({{-18, 18}, {16, -10}}, 5, wood).cord({{18, 18}, {-16, -10}}, 5, wood);
	pen.box(-24, -17, 48, 9, rgb(0xb8415c), 3);
}

void bench(Pen& pen)
{
	for(const double x : {-26.0, 18.0})
		pen.box(x, -4, 8, 24, darkWood, 1);
	pen.box(-34, -12, 68, 11, wood, 3).mark({{-28, -8}, {26, -8}}, 2, wood.lighter(0.35));
}

// A mountain of seats, low and wide, and on top of it an empty chair.
void heap(Pen& pen)
{
	constexpr std::array<Paint, 6> colours{
		rgb(0x6a5aa8), rgb(0xd8a24a), rgb(0xb8415c), rgb(0x4f8a6a), rgb(0xd8c8b0), rgb(0x4a5f8a)};
	constexpr int rows = 7;
	for(int row = 0; row < rows; ++row)
	{
		// Rows hold 3, 5, 7 and so on up to 15 seats, 63 in all. Lower rows are painted later and
		// overlap the ones above.
		const int count = 3 + row * 2;
		for(int i = 0; i < count; ++i)
		{
			// One value picks the kind of seat and also shifts it sideways. It depends on i and
			// row alone, so moving a threshold below changes kinds but not places.
			const double chance = ui::noise(i * 3.7, row * 1.9);
			// Subtracting half of count - 1 centres the row: the first stands at -15, 0 and 15
			// before the shift, the last spans -105 to 105.
			const double x = (i - (count - 1) / 2.0) * 15 + 5 * chance;
			const double y = -30 + row * 12 + 4 * ui::noise(row, i);
			const double turn = 50 * ui::noise(i, row * 5.3) - 25;
			// Five steps through six colours come to one step back, so neighbours in a row differ:
			// row 0 takes 0, 5, 4. The sum is never negative, which the cast relies on.
			const Paint paint = colours[static_cast<size_t>(i * 5 + row * 3) % colours.size()];
			pen.placed(x, y, turn, chance < 0.2 ? 0.42 : 0.5, [&](Pen& inner) {
				if(chance < 0.2)
					chair(inner);
				else if(chance < 0.34)
					stool(inner);
				else if(chance < 0.46)
					bench(inner);
				else
					seat(inner, 25, paint);
			});
		}
	}
	// Painted last so that no seat covers its feet, which stand at -53 + 42 * 0.5 = -32, just
	// above the first row at -30.
	pen.placed(0, -53, 0, 0.5, chair);
}

// A few of them, beside the way.
void pile(Pen& pen)
{
	pen.placed(24, 2, 12, 0.8, chair);
	pen.placed(-26, 30, -6, 0.8, bench);
	// Cushions go from the lowest to the highest, each smaller and laid over the edge of the one
	// before.
	pen.placed(-22, 10, 4, 1, [](Pen& inner) { seat(inner, 26, rgb(0x6a5aa8)); });
	pen.placed(-24, -4, -5, 1, [](Pen& inner) { seat(inner, 24, rgb(0xd8a24a)); });
	pen.placed(-20, -17, 7, 1, [](Pen& inner) { seat(inner, 21, rgb(0xb8415c)); });
}

void pillow(Pen& pen)
{
	pen.shape({{-32, 4}, {32, 4}, {40, 36}, {-40, 36}}, palette::indigo);
	pen.mark({{-33, 12}, {33, 12}}, 3, palette::gold).mark({{-37, 29}, {37, 29}}, 3, palette::gold);
	pen.blob({{-38, -8}, {-34, -24}, {0, -27}, {34, -24}, {38, -8}, {34, 8}, {0, 11}, {-34, 8}}, rgb(0xf0dce0));
	for(const double x : {-22.0, 22.0})
		pen.mark({at(x, -25), at(x * 1.1, -8), at(x, 8)}, 5, palette::vermilion);
	pen.shine(-4, -18, 12, 4);
}

// Wrapped in straw and tied, with a label.
void parcel(Pen& pen)
{
	pen.blob({{-38, -18}, {-24, -30}, {24, -30}, {38, -18}, {40, 24}, {26, 36}, {-26, 36}, {-40, 24}}, straw);
	// Nine straws, the fifth in the middle at x 0. The spacing is 8 at the ends and 8.5 halfway,
	// so the outer ones bulge with the bale.
	for(int i = 0; i < 9; ++i)
		pen.mark({at(-32 + i * 8, -26), at(-34 + i * 8.5, 4), at(-32 + i * 8, 32)}, 1.6, straw.darker(0.3));
	pen.cord({{-40, 2}, {0, 6}, {40, 2}}, 4, wood).cord({{0, -30}, {0, 36}}, 4, wood);
	// Paper and writing share one placed frame and so tilt together. The label comes after the
	// cords and hides their crossing.
	pen.placed(14, -2, 8, 1, [](Pen& inner) {
		inner.box(-11, -24, 22, 46, palette::paper, 1);
		inner.canvas().column("明日", 0, -2, 17, palette::ink, Canvas::Face::Brush);
	});
	pen.cord({{-14, -34}, {0, -28}, {14, -36}}, 4, wood);
}

// Leaves sewn together, and the larger half of a rice ball.
void leafMat(Pen& pen)
{
	pen.line(1.6);
	for(int row = 0; row < 3; ++row)
	{
		for(int i = 0; i < 6; ++i)
		{
			// Each row is moved 3 further right than the one above, and the middle row leans the
			// other way: 8 instead of -8.
			pen.placed(-35 + i * 14 + (row - 1) * 3, 10 + row * 11, row % 2 * 16 - 8, 1, [&](Pen& inner) {
				inner.blob({{0, -11}, {8, -2}, {0, 11}, {-8, -2}}, leaf.lighter(0.1 * ((i + row) % 3)));
				inner.mark({{0, -8}, {0, 8}}, 1, leaf.darker(0.3));
			});
		}
	}
	// The seams run between the leaf rows, whose centres are at y 10, 21 and 32.
	for(const double y : {15.0, 26.0})
		pen.mark({at(-42, y), at(0, y + 2), at(42, y)}, 1.2, palette::paper);
	drawThing(pen.canvas(), "hanbun", 0, -6, 56, 0.6);
	for(const auto& [x, y] : Places{{-32, 12}, {-24, 32}, {28, 8}, {36, 28}, {20, 36}})
		pen.dot(x, y, 3, 2, palette::blossom);
}

// Painted on a floor with one stroke of a brush: a seat for somebody who would rather stand.
void paintedCircle(Pen& pen)
{
	std::vector<Vec2> ring;
	for(int i = 0; i <= 22; ++i)
	{
		// The last angle is 1.2 plus about 1.9 pi, short of a full turn, so the ring stays open by
		// some 19 degrees like a single stroke.
		const double angle = 1.2 + i * ui::pi / 11.6;
		ring.push_back(at(42 * std::cos(angle), 13 * std::sin(angle)));
	}
	pen.canvas().brush(ring, {3, 7, 5, 3.4, 5, 4, 1.4}, palette::ink.faded(0.86), 0.45);
}

constexpr Drawing all[] = {
	{"isu", loneChair},
	{"fude_maru", paintedCircle},
	{"takamikura", throne},
	{"happa_shiki", leafMat},
	{"isu_yama", heap},
	{"isu_kasane", pile},
	{"makura", pillow},
	{"nimotsu", parcel},
};

}

// The span points at a table of static lifetime, so callers may keep it.
std::span<const Drawing> seatDrawings()
{
	return all;
}

}
