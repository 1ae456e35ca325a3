/*
 * Paints eleven shadow figures and hands them out as one table. Each row joins a name to two
 * painters, one for the body and one for the face, and dawnSpirits gives callers a view of the
 * rows. The painters share no changing state, only the paints and the two shape helpers below.
 * They work around (0, 0) with y growing downward and reach about 50 units to each side. Within a
 * painter later shapes cover earlier ones, and the eyes sit on areas the body fills, so the body
 * has to be painted before the face.
 */
#include "ThingShadow.h"

#include <array>

// The last shadows: what waits for its other half, what stands still, what would not set, and what would not get up.
namespace things {
namespace {

constexpr Paint gold = rgb(0xffc24a);
constexpr Paint sunRed = rgb(0xf0603a);
constexpr Paint night = rgb(0x2a2f5c);

// Places on a part of a circle, angles in degrees from its right end.
void arc(std::vector<Vec2>& points, double x, double y, double radius, double from, double to)
{
	// Seven steps give eight points, both ends included. The points are added to what the list
	// already holds, so several calls make one outline, and the point where two arcs meet is in it
	// twice.
	constexpr int steps = 7;
	for(int i = 0; i <= steps; ++i)
	{
		// Because y grows downward, -90 is the top, 0 the right end and 90 the bottom. When from
		// is larger than to, the arc simply runs the other way round.
		const double angle = (from + (to - from) * i / steps) * ui::pi / 180;
		points.push_back(at(x + radius * std::cos(angle), y + radius * std::sin(angle)));
	}
}

// A blossom of five petals around (0, 0).
void blossom(Pen& pen, double radius, Paint paint, Paint deep)
{
	// One petal is drawn pointing up and turned in steps of 72 degrees. Its corners lie 45 degrees
	// to either side, more than its share of 36, so neighbours overlap without a gap. The middle
	// of the tip is at 0.8 of the radius between two lobes at 0.92, which makes the notch.
	for(int i = 0; i < 5; ++i)
		pen.placed(0, 0, i * 72.0, 1, [&](Pen& inner) {
			washed(inner,
				{at(0, 0), at(-radius * 0.5, -radius * 0.5), at(-radius * 0.42, -radius * 0.92), at(0, -radius * 0.8),
					at(radius * 0.42, -radius * 0.92), at(radius * 0.5, -radius * 0.5)},
				paint, deep);
		});
}

// One half of a pair of carps. The other is only a line in the water.
void carpBody(Pen& pen)
{
	wisp(pen, {{-30, 36}, {-44, 44}, {-52, 34}}, 7);
	wisp(pen, {{28, 40}, {42, 46}, {51, 36}}, 7);
	std::vector<Vec2> half;
	// The outline runs as one line: down the right side from (0, -40) to (0, 40), then out to the
	// left around the lower small circle to (0, 0).
	arc(half, 0, 0, 40, -90, 90);
	arc(half, 0, 20, 20, 90, 270);
	// This arc runs backward, from 90 to -90, through the right side of the upper small circle.
	// That cuts a hollow into the half where the lower arc made a bulge, and ends at the starting
	// point (0, -40).
	arc(half, 0, -20, 20, 90, -90);
	std::vector<Vec2> other;
	arc(other, 0, 0, 40, 90, 270);
	// Everything inside is tilted by 24 degrees and shrunk, so the radius of 40 becomes 37.2. The
	// two wisps above stay upright.
	pen.placed(0, 2, 24, 0.93, [&](Pen& inner) {
		inner.canvas().glow(-16, -16, 26, rgb(0xf4f0ff, 0.35));
		inner.canvas().brush(other, {0.4, 1.6, 0.8, 1.8, 0.8, 1.4, 0.4}, palette::snow.faded(0.7), 0.5);
		inner.canvas().brush({{-4, -17}, {-9, -21}, {-14, -17}}, {0.6, 1.6, 0.6}, palette::snow.faded(0.6), 0.3);
		ink(inner, {{36, 2}, {49, -2}, {52, 10}, {44, 18}, {35, 16}});
		ink(inner, {{-10, 34}, {-20, 47}, {-8, 50}, {4, 40}});
		washed(inner, half, rgb(0x4a4470), rgb(0x0f0c18));
		// Scales, and one red spot, as on the best of them.
		for(const auto& [x, y, size] :
			Poses{{22, -18, 5}, {30, -10, 5}, {22, -6, 5}, {32, 2, 5}, {24, 6, 5}, {16, -28, 4}})
		{
			// From 20 to 160 degrees only the lower edge of a circle is drawn. The first scale
			// runs from about (26.7, -16.3) down and back up to (17.3, -16.3).
			std::vector<Vec2> scale;
			arc(scale, x, y, size, 20, 160);
			inner.mark(scale, 1.3, gold.faded(0.75));
		}
		inner.blob({{20, 20}, {30, 14}, {34, 22}, {26, 30}}, sunRed);
		inner.mark({{2, -39}, {-6, -47}, {-17, -48}}, 3, dark).mark({{1, -38}, {4, -48}, {-3, -52}}, 3, dark);
	});
}

// The face is painted outside the tilted placement of carpBody, so its points are given where they
// end up. When the tilt, shift or scale there changes, these have to be moved by hand.
void carpFace(Pen& pen)
{
	eye(pen, -10, 17, 6, 5);
	pen.mark({{-24, 26}, {-33, 28}, {-38, 35}}, 1.6, rim).mark({{-23, 22}, {-34, 20}, {-42, 24}}, 1.6, rim);
	pen.line(1.4).blob({{-26, 20}, {-20, 22}, {-19, 28}, {-25, 28}}, rgb(0xb85a68));
}

// A sundial on which it has been the same hour for a thousand years.
void sundialBody(Pen& pen)
{
	// One list of points serves both sides: x is multiplied by side, which mirrors it. The other
	// painters with such a loop do the same.
	for(const double side : {-1.0, 1.0})
	{
		wisp(pen, {at(side * 18, 42), at(side * 34, 48), at(side * 48, 42)}, 8);
		ink(pen, {at(side * 20, 10), at(side * 36, 12), at(side * 45, 0), at(side * 49, 6), at(side * 42, 22),
					 at(side * 22, 24)});
	}
	washed(pen, {{-13, 8}, {13, 8}, {18, 40}, {24, 46}, {-24, 46}, {-18, 40}}, rgb(0x9c95a0), rgb(0x4a4458));
	washed(pen, {{-42, -6}, {-30, -20}, {0, -26}, {30, -20}, {42, -6}, {30, 9}, {0, 15}, {-30, 9}}, rgb(0xcfc6c0),
		rgb(0x80748a));
	for(int hour = 0; hour < 12; ++hour)
	{
		const double angle = hour * ui::pi / 6;
		// The factor 0.48 flattens the ring of hours to suit the plate, which is seen at a slant.
		// Hour 0 is at the far edge, and the count goes on to the right.
		const Vec2 way = at(std::sin(angle), -0.48 * std::cos(angle));
		// Hour 8 gives the way (-0.87, 0.24), so its red mark runs from about (-27.7, 1.7) to
		// (-32.9, 3.1). The shadow painted next has fixed points that end there; choosing another
		// hour means moving the shadow and the eyes of sundialFace too.
		pen.mark({at(way.x * 32, way.y * 32 - 6), at(way.x * 38, way.y * 38 - 6)}, hour == 8 ? 3.6 : 2,
			hour == 8 ? sunRed : palette::ink);
	}
	// The shadow that doesn't move.
	ink(pen, {{2, -6}, {-10, -11}, {-36, -2}, {-34, 6}, {-8, 2}});
	pen.line(1.8).shape({{-3, -6}, {15, -4}, {12, -46}}, gold);
	pen.mark({{9, -8}, {11, -36}}, 1.2, rgb(0xa8701c));
}

void sundialFace(Pen& pen)
{
	eye(pen, -15, -5, 4.2, 2.8);
	eye(pen, -26, -2, 3.6, 2.4);
	pen.canvas().text("酉", 0, 30, 12, ember, Canvas::Face::Brush, palette::ink, 1.6);
}

// The evening as its own emperor: a sun for a crown, and all its clouds for a robe.
void emperorBody(Pen& pen)
{
	pen.canvas().glow(0, -22, 44, rgb(0xff9a4a, 0.8));
	pen.line(2).disc(0, -18, 24.5, 24.5, sunRed).disc(0, -18, 20, 20, gold);
	for(int i = 0; i < 16; ++i)
	{
		// Sixteen rays stand 22.5 degrees apart around the centre of the sun at (0, -18). They
		// begin at 27, just outside the disc of 24.5.
		const Vec2 way = at(std::sin(i * ui::pi / 8), -std::cos(i * ui::pi / 8));
		pen.mark({at(way.x * 27, way.y * 27 - 18), at(way.x * 31.5, way.y * 31.5 - 18)}, 2.6, gold);
	}
	for(const double side : {-1.0, 1.0})
	{
		constexpr std::array<Paint, 4> clouds{rgb(0x5a3f86), rgb(0x9a4a86), rgb(0xe0607a), rgb(0xff9a62)};
		// The layers go from the outermost to the innermost. Their widest point shrinks from 48 to
		// 43, 38 and 33, so a rim of each stays visible; in the opposite order the large one would
		// hide the rest. The loop count has to match the number of clouds.
		for(int i = 0; i < 4; ++i)
			washed(pen,
				{at(side * 6, -2 + i * 3), at(side * (34 - i * 3), 2 + i * 4), at(side * (48 - i * 5), 18 + i * 3),
					at(side * (47 - i * 5), 34 - i), at(side * (47 - i * 6), 46 - i * 2), at(side * 4, 46 - i)},
				clouds[static_cast<size_t>(i)], clouds[static_cast<size_t>(i)].darker(0.4));
		for(const double y : {24.0, 33.0, 42.0})
			pen.mark({at(side * 40, y), at(side * 30, y - 2), at(side * 22, y)}, 1.3, gold);
	}
	ink(pen, {{-14, -22}, {14, -22}, {17, -4}, {9, 8}, {0, 11}, {-9, 8}, {-17, -4}}, {0, 0.1f});
	// Hat with beads, as only one may wear it.
	pen.line(1.8).box(-22, -37, 44, 6, night, 1).box(-10, -32, 20, 9, night, 2);
	// The strings hang at the sides and leave the middle free for the eyes at -7 and 7. Four beads
	// each go down from -27 to -13.8, gold first and then in turn with red.
	for(const double x : {-19.0, -12.0, 12.0, 19.0})
		for(int i = 0; i < 4; ++i)
			pen.dot(x, -27 + i * 4.4, 1.6, 1.6, i % 2 ? sunRed : gold);
	pen.placed(26, 26, 24, 1, [](Pen& inner) {
		inner.line(1.5).shape({{0, 12}, {-17, -8}, {-8, -16}, {4, -18}, {15, -12}}, rgb(0xf8ead0));
		inner.disc(-1, -8, 4.6, 4.6, sunRed);
	});
}

void emperorFace(Pen& pen)
{
	eye(pen, -7, -9, 5, 2.6);
	eye(pen, 7, -9, 5, 2.6);
	pen.mark({{-13, -15}, {-3, -13}}, 2.2, gold).mark({{13, -15}, {3, -13}}, 2.2, gold);
	pen.mark({{-5, 2}, {0, 0}, {5, 2}}, 2, ember);
}

// A swallow that was stopped between two beats of its wings.
void swallowBody(Pen& pen)
{
	for(const double x : {-34.0, -12.0, 18.0, 40.0})
		pen.canvas().brush({at(x, -50), at(x * 0.8, -20)}, {0.3, 1.1}, gold.faded(0.75), 0.2);
	ink(pen, {{10, 16}, {29, 27}, {46, 42}, {36, 41}, {24, 36}, {27, 47}, {12, 33}, {0, 24}});
	// Both wings and the tail come before the body, which covers their roots.
	washed(pen, {{4, -2}, {-10, -20}, {-34, -32}, {-47, -30}, {-33, -17}, {-26, -4}, {-10, 12}}, rgb(0x4a5fa8),
		rgb(0x151834));
	washed(
		pen, {{4, -4}, {14, -26}, {34, -40}, {47, -43}, {39, -25}, {34, -8}, {16, 12}}, rgb(0x4a5fa8), rgb(0x151834));
	washed(pen, {{-22, 4}, {-14, -7}, {2, -8}, {18, 4}, {22, 20}, {8, 24}, {-8, 20}, {-20, 14}}, rgb(0x3a4788),
		rgb(0x10122a));
	pen.blob({{-12, 12}, {2, 10}, {16, 14}, {14, 22}, {2, 22}}, palette::snow);
	pen.blob({{-21, 8}, {-12, 7}, {-8, 14}, {-15, 17}}, sunRed);
	pen.line(1.4).shape({{-21, 3}, {-33, 6}, {-21, 10}}, gold);
	// The moment around it has edges.
	for(const auto& [x, y, turn] : Poses{{-40, 30, 20}, {-28, 42, -30}, {44, 8, 50}})
		pen.placed(x, y, turn, 1, [](Pen& inner) {
			inner.line(1).blob({{0, -5}, {4, 0}, {0, 6}, {-4, 0}}, rgb(0xf8b8c8));
		});
}

void swallowFace(Pen& pen)
{
	// The beak points left and the bird is seen from the side, so there is one eye and one brow.
	eye(pen, -13, 0, 4.4, 3.6);
	pen.canvas().brush({{-17, -6}, {-8, -5}}, {1, 2.2}, rim, 0);
}

// Blossoms that have been falling for a thousand years, and aren't down yet.
void blossomBody(Pen& pen)
{
	// Each row is x, y, turn and size, one value more than Poses holds in the other loops. The 9
	// has to follow the list: with a row too few the array is filled up with zeros, and with a row
	// too many it doesn't compile.
	for(const auto& [x, y, turn, size] : std::array<std::array<double, 4>, 9>{
			{{-42, -30, 20, 1}, {-46, 4, 70, 0.8}, {-36, 34, 10, 1.1}, {-14, 46, 50, 0.8}, {16, 44, -20, 1},
				{40, 32, 30, 0.9}, {47, 0, -40, 1.1}, {40, -34, 60, 0.9}, {6, -48, 0, 0.8}}})
		pen.placed(x * 0.92, y * 0.92, turn, size, [](Pen& inner) {
			inner.line(1.2).blob({{0, -8}, {5, -3}, {4, 5}, {0, 8}, {-4, 5}, {-5, -3}}, rgb(0xf8c0d0));
		});
	ink(pen, {{-20, 18}, {-34, 14}, {-42, 20}, {-36, 26}, {-18, 28}});
	ink(pen, {{20, 18}, {32, 24}, {42, 20}, {38, 30}, {18, 30}});
	pen.canvas().glow(0, 0, 36, rgb(0xff9ac0, 0.4));
	blossom(pen, 38, rgb(0xffd6e2), rgb(0xc8688e));
	// The dark disc hides the point where the petals meet and is the ground for the face.
	pen.line(1.6).disc(0, 1, 13, 12, rgb(0x3a1830));
}

void blossomFace(Pen& pen)
{
	eye(pen, -5, 0, 3.6, 3.2);
	eye(pen, 5, 0, 3.6, 3.2);
	for(int i = 0; i < 10; ++i)
	{
		// Ten stamens, 36 degrees apart, start at 13, the half width of the dark disc, and carry
		// their gold tips at 20. The middle stays free for the eyes.
		const double angle = i * ui::pi / 5;
		const Vec2 way = at(std::sin(angle), std::cos(angle));
		pen.mark({at(way.x * 13, way.y * 13), at(way.x * 19, way.y * 19)}, 1, rgb(0x8a3058))
			.dot(way.x * 20, way.y * 20, 1.7, 1.7, gold);
	}
}

// A hand that has held one thing for too long.
void gripBody(Pen& pen)
{
	// What it holds: a black parasol with a sun below.
	pen.canvas().glow(0, -18, 40, rgb(0xffa850, 0.9));
	washed(pen,
		{{0, -50}, {-24, -44}, {-46, -26}, {-50, -14}, {-34, -19}, {-17, -15}, {0, -20}, {17, -15}, {34, -19},
			{50, -14}, {46, -26}, {24, -44}},
		rgb(0x55496a), rgb(0x1a1424));
	for(const double x : {-34.0, -17.0, 0.0, 17.0, 34.0})
		pen.mark({at(0, -49), at(x * 0.6, -36), at(x, -17)}, 1, gold.faded(0.6));
	// The handle is painted before the hand, so that palm, fingers and thumb can close over it.
	pen.line(2).box(-2.6, -20, 5.2, 68, darkWood, 1);
	// The wrist comes out of the ground.
	ink(pen, {{-20, 49}, {-22, 30}, {-27, 14}, {-22, 0}, {-8, -5}, {14, -5}, {25, 4}, {26, 20}, {20, 34}, {22, 49}},
		{0.1f, 0.3f});
	// Four fingers around the handle, and the thumb over them.
	for(int i = 0; i < 4; ++i)
	{
		// The fingers start at -2, 7.5, 17 and 26.5. Each reaches from y - 4 to y + 8, which is
		// more than the step of 9.5, so each lies a little over the one above it.
		const double y = -2 + i * 9.5;
		ink(pen,
			{at(-25, y), at(-6, y - 4), at(13, y - 3), at(17, y + 2), at(12, y + 6), at(-6, y + 6), at(-25, y + 8)},
			{0, 0.05f});
		pen.line(1).blob({at(10, y - 1), at(15, y + 1), at(11, y + 4), at(7, y + 2)}, rgb(0xc8b8d8));
	}
	ink(pen, {{26, 8}, {22, -10}, {10, -15}, {4, -10}, {12, -4}, {16, 10}}, {0, 0.05f});
}

void gripFace(Pen& pen)
{
	// The eyes are on the uppermost finger, and the mouth is on the third. They depend on the
	// spacing in gripBody.
	eye(pen, -14, 2.5, 4.6, 2.6);
	eye(pen, -1, 1.5, 4.6, 2.6);
	pen.canvas().brush({{-19, 22}, {-8, 20}, {4, 22}}, {1, 2.4, 1}, ember, 0.1);
	// It trembles.
	for(const double side : {-1.0, 1.0})
		pen.mark({at(side * 33, 4), at(side * 36, 10), at(side * 33, 16), at(side * 36, 22)}, 1.6, rim)
			.mark({at(side * 40, 8), at(side * 43, 14), at(side * 40, 20)}, 1.4, rim);
}

// Dumplings for a moon that doesn't rise.
void moonBody(Pen& pen)
{
	for(int i = 0; i < 14; ++i)
	{
		// The missing moon is a dashed ring of radius 34 around (0, -14). A step is about 0.45
		// radians and a dash covers 0.24 of it, so the gaps are nearly as long as the dashes.
		const double angle = i * ui::pi / 7;
		pen.canvas().brush({at(34 * std::sin(angle), -14 - 34 * std::cos(angle)),
							   at(34 * std::sin(angle + 0.24), -14 - 34 * std::cos(angle + 0.24))},
			{1.6, 1.6}, rgb(0xf0e8b0, 0.65), 0);
	}
	for(const double side : {-1.0, 1.0})
	{
		wisp(pen, {at(side * 20, 44), at(side * 36, 49), at(side * 49, 42)}, 8);
		ink(pen, {at(side * 18, 20), at(side * 33, 18), at(side * 40, 4), at(side * 45, 10), at(side * 41, 26),
					 at(side * 20, 30)});
		pen.mark({at(side * 30, 18), at(side * 38, -18), at(side * 30, -44)}, 1.8, rgb(0x8a7a48));
		pen.canvas().brush({at(side * 38, -20), at(side * 32, -40), at(side * 20, -48)}, {2, 7, 1}, straw, 0.5);
	}
	washed(pen, {{-20, 26}, {20, 26}, {23, 47}, {-23, 47}}, rgb(0xe0b684), rgb(0x8a5a34));
	pen.line(1.6).disc(0, 36, 6, 6, dark);
	washed(pen, {{-33, 18}, {33, 18}, {30, 27}, {-30, 27}}, rgb(0xf0cc98), rgb(0xa87044));
	const auto dumpling = [&](double x, double y) {
		pen.line(1.8).disc(x, y, 9.4, 8.8, porcelain);
		pen.canvas().brush({at(x - 6, y + 4), at(x, y + 6.4), at(x + 6, y + 3)}, {1, 3, 1}, rgb(0xa8a0c8, 0.6), 0.2);
	};
	// The pile is built from below: three, two, then one. The rows are about 15 apart while a
	// dumpling is 17.6 high, so each row overlaps the one under it. The top one is larger because
	// it carries the main face.
	for(const double x : {-20.0, 0.0, 20.0})
		dumpling(x, 10);
	for(const double x : {-10.0, 10.0})
		dumpling(x, -5);
	pen.line(2).disc(0, -21, 11.5, 10.8, porcelain);
}

void moonFace(Pen& pen)
{
	// It looks up.
	eye(pen, -4.4, -24, 3, 3);
	eye(pen, 4.4, -24, 3, 3);
	pen.mark({{-2, -16}, {0, -17.4}, {2, -16}}, 1.4);
	// The two dumplings of the middle row, at -10 and 10, get small eyes of their own, 2 to either
	// side of their centres.
	for(const double x : {-12.0, -8.0})
		pen.dot(x, -4, 1, 1.4, palette::ink);
	for(const double x : {8.0, 12.0})
		pen.dot(x, -4, 1, 1.4, palette::ink);
}

// A cage for fireflies. It has never been dark enough to see them.
void cageBody(Pen& pen)
{
	for(const double side : {-1.0, 1.0})
	{
		wisp(pen, {at(side * 20, 40), at(side * 36, 48), at(side * 50, 40)}, 8);
		ink(pen, {at(side * 24, 12), at(side * 38, 6), at(side * 42, -10), at(side * 48, -4), at(side * 45, 14),
					 at(side * 26, 24)});
	}
	// The same line is painted twice, wide and dark, then narrow and light. This leaves a dark rim
	// of 1.2 on both sides. The bars below are made in the same way.
	pen.mark({{-14, -34}, {-10, -48}, {10, -48}, {14, -34}}, 4.2, darkWood)
		.mark({{-14, -34}, {-10, -48}, {10, -48}, {14, -34}}, 1.8, straw);
	ink(pen, {{-24, -30}, {24, -30}, {29, 0}, {24, 36}, {-24, 36}, {-29, 0}}, {0, 0.05f});
	for(const auto& [x, y, size] : Poses{{-14, -16, 10}, {12, 22, 12}, {16, -14, 9}, {-12, 24, 8}})
	{
		pen.canvas().glow(x, y, size, rgb(0xb8f070, 0.8));
		pen.dot(x, y, 2, 2, rgb(0xf4ffc0));
	}
	// The bars bulge: the outermost is at 22.7 above and below but at 28.6 in the middle. There is
	// none at 0, which keeps a gap for the face. They come after the fireflies, so the lights are
	// behind them.
	for(const double x : {-27.0, -18.0, -9.0, 9.0, 18.0, 27.0})
		pen.mark({at(x * 0.84, -32), at(x * 1.06, 1), at(x * 0.84, 36)}, 2.8, rgb(0x6a5426))
			.mark({at(x * 0.84, -32), at(x * 1.06, 1), at(x * 0.84, 36)}, 1.3, rgb(0xd0c070));
	// Each pair is the height of a hoop and half its width. The upper and lower hoops cover the
	// ends of the bars at -32 and 36, so they have to come last.
	for(const auto& [y, half] : Places{{-33, 26}, {1, 31}, {37, 27}})
		pen.line(1.6).box(-half, y - 3, half * 2, 6, rgb(0xb89848), 2);
}

void cageFace(Pen& pen)
{
	eye(pen, -5, -11, 4.2, 4);
	eye(pen, 6, -11, 4.2, 4);
	pen.canvas().brush({{-5, 12}, {0, 10}, {6, 12}}, {0.8, 2, 0.8}, ember, 0);
}

// The last sunset, with somebody in its lap who would freeze without it.
void sunsetBody(Pen& pen)
{
	pen.canvas().glow(0, -6, 52, rgb(0xff8a3a, 0.9));
	pen.line(2.4).disc(0, -6, 41, 41, sunRed);
	// This second glow has to follow the disc, which would otherwise cover it. It lights the sun
	// from the upper left.
	pen.canvas().glow(-8, -16, 36, rgb(0xffd060, 0.95));
	// Poses is used here for a height and two ends, not for a place and a turn. The first streak
	// goes from -20 to 26 with its middle at x 3, raised by 1.4.
	for(const auto& [y, left, right] : Poses{{-30, -20, 26}, {-22, -36, 4}, {16, -6, 40}})
		pen.canvas().brush(
			{at(left, y), at((left + right) / 2, y - 1.4), at(right, y)}, {0.6, 3, 0.6}, rgb(0xffe8b0, 0.7), 0.3);
	// Arms of cloud around its lap.
	for(const double side : {-1.0, 1.0})
		washed(pen,
			{at(side * 36, -4), at(side * 46, 6), at(side * 47, 24), at(side * 36, 38), at(side * 12, 42),
				at(side * 6, 34), at(side * 26, 28), at(side * 36, 16)},
			rgb(0xf08a7a), rgb(0x6a3a7a));
	// Who sits there has the ears of a cat.
	ink(pen, {{-13, 40}, {-15, 24}, {-12, 14}, {-13, 2}, {-5, 8}, {5, 8}, {13, 2}, {12, 14}, {15, 24}, {13, 40}},
		{0, 0.05f});
	for(const double y : {43.0, 48.0})
		pen.canvas().brush({at(-50, y), at(-24, y - 2), at(0, y), at(24, y - 2), at(50, y)}, {1, 3.4, 1.4, 3.4, 1},
			rgb(0x4a4a90), 0.2);
}

void sunsetFace(Pen& pen)
{
	// Heavy lids.
	for(const double side : {-1.0, 1.0})
	{
		pen.line(1.8).blob(
			{at(side * 6, -15), at(side * 15, -20), at(side * 25, -15), at(side * 15, -9)}, palette::snow);
		pen.dot(side * 15, -13, 3.6, 3.6, rgb(0x5a1a20));
		// The lid comes last and cuts off the top of the pupil, which reaches up to -16.6 while
		// the lid ends at about -15. Painted earlier, it would leave the eye wide open.
		pen.blob({at(side * 5, -16), at(side * 15, -23), at(side * 26, -16), at(side * 15, -15)}, rgb(0xd84a34));
	}
	pen.canvas().brush({{-7, -2}, {0, 0}, {7, -2}}, {1, 2.6, 1}, rgb(0x5a1a20), 0.1);
	// These small eyes belong to the one in the lap; the larger ones above are the sun's.
	eye(pen, -5, 18, 2.6, 2.2);
	eye(pen, 5, 18, 2.6, 2.2);
}

// Bedding in which nobody wants to be missed. It asks for five minutes more.
void beddingBody(Pen& pen)
{
	for(const double side : {-1.0, 1.0})
		wisp(pen, {at(side * 26, 44), at(side * 40, 49), at(side * 51, 43)}, 9);
	washed(pen, {{-42, 27}, {42, 27}, {45, 44}, {-45, 44}}, rgb(0xf0e4d8), rgb(0x9a88a0));
	pen.mark({{-43, 36}, {0, 38}, {43, 36}}, 1.2, rgb(0x8a7898));
	ink(pen, {{-22, 4}, {-18, -14}, {0, -20}, {18, -14}, {22, 4}, {14, 14}, {-14, 14}}, {0, 0.1f});
	// Hair that has slept.
	for(const auto& [x, turn, length] : Poses{{-12, -50, 17}, {-4, -16, 22}, {5, 24, 18}, {13, 58, 15}})
		pen.placed(x, -16, turn, 1, [&](Pen& inner) {
			// A strand is drawn upward from its root, ends in a point at its own length, and gets
			// its direction from the turn.
			inner.canvas().brush({at(0, 2), at(2, -length * 0.6), at(-3, -length)}, {7, 5, 0.5}, dark, 0.2);
		});
	// The blanket comes after the head and covers its lower part. Its upper edge dips to 7 in the
	// middle, just below the mouth that beddingFace puts at 2.
	washed(pen, {{-43, 30}, {-38, 8}, {-20, 2}, {0, 7}, {20, 2}, {38, 8}, {43, 30}, {24, 35}, {0, 32}, {-24, 35}},
		rgb(0x5a8ac8), rgb(0x2a3a78));
	// The pattern reuses the large blossom: a radius of 34 at a scale of 0.16 is about 5.4.
	for(const auto& [x, y] : Places{{-28, 18}, {-10, 24}, {10, 18}, {29, 23}})
		pen.placed(x, y, 0, 0.16, [](Pen& inner) { blossom(inner, 34, palette::snow, rgb(0xa8c0e8)); });
	pen.canvas().brush({{-38, 9}, {-20, 3}, {0, 8}, {20, 3}, {38, 9}}, {3, 5, 4, 5, 3}, palette::snow, 0.1);
	// One hand, five fingers.
	ink(pen, {{30, 10}, {34, -10}, {42, -12}, {44, 10}}, {0, 0.1f});
	// All five fingers start from the same point in the palm, (38, -8); the pairs are their tips.
	for(const auto& [x, y] : Places{{29, -16}, {33, -24}, {39, -26}, {45, -23}, {49, -15}})
		pen.canvas().brush({at(38, -8), at(x, y)}, {4.5, 3.2}, dark, 0.05);
}

void beddingFace(Pen& pen)
{
	// The lines sag in the middle, from -5 to -2, and so look like closed lids. That is why eye
	// isn't used here.
	for(const double side : {-1.0, 1.0})
		pen.canvas().brush({at(side * 3.5, -5), at(side * 8, -2), at(side * 12.5, -5)}, {1, 2.8, 1}, ember, 0);
	pen.dot(0, 2, 2, 1.6, ember);
	// The words mean "five more minutes" and stand above the head, beside the hair.
	pen.canvas().text("あと五分", 9, -38, 9, palette::paper, Canvas::Face::Brush, dark, 2.2);
}

// A pot for rice. For a hundred days nobody has washed any for tomorrow.
void potBody(Pen& pen)
{
	for(const double side : {-1.0, 1.0})
	{
		wisp(pen, {at(side * 18, 42), at(side * 34, 49), at(side * 48, 43)}, 8);
		ink(pen, {at(side * 32, 8), at(side * 43, 0), at(side * 45, -14), at(side * 50, -8), at(side * 49, 8),
					 at(side * 36, 18)});
	}
	// Steam of nothing.
	for(const auto& [x, size] : Places{{-20, 7}, {2, 9}, {22, 6}})
		pen.canvas().brush({at(x, -34), at(x - size, -41), at(x + size * 0.5, -46), at(x, -52)}, {1, 4, 3, 0.5},
			palette::snow.faded(0.55), 0.4);
	pen.placed(0, -22, -8, 1, [](Pen& inner) {
		washed(inner, {{-31, -6}, {31, -6}, {31, 3}, {-31, 3}}, rgb(0xe0b078), rgb(0x9a6434));
		inner.line(1.6).box(-17, -13, 6, 8, wood, 1).box(11, -13, 6, 8, wood, 1);
	});
	// The dark opening has to come before the pot. The pot's upper edge sags from -8 to 0 and
	// covers the front of the opening, so only the part behind it stays visible.
	pen.line(2).blob({{-29, -10}, {0, -17}, {29, -10}, {24, 0}, {0, 3}, {-24, 0}}, rgb(0x100a12));
	washed(pen, {{-30, -8}, {0, 0}, {30, -8}, {33, 8}, {30, 28}, {16, 43}, {-16, 43}, {-30, 28}, {-33, 8}},
		rgb(0x6c6a7c), rgb(0x1c1a26));
	washed(pen, {{-44, 9}, {0, 14}, {44, 9}, {42, 16}, {0, 21}, {-42, 16}}, rgb(0x8c8a9c), rgb(0x34323f));
}

void potFace(Pen& pen)
{
	// The eyes look out of the dark opening, between the tilted lid and the edge of the pot. The
	// sign on the belly means "empty".
	eye(pen, -10, -8, 4, 3);
	eye(pen, 10, -8, 4, 3);
	pen.canvas().text("空", 0, 31, 13, ember, Canvas::Face::Brush, palette::ink, 1.6);
}

// The unnamed namespace keeps this array apart from the one of the same name in
// ThingEnemyPast.cpp. The 11 has to follow the rows: one too many doesn't compile, but one too few
// leaves an empty entry at the end.
constexpr std::array<Spirit, 11> spirits{{
	{"katagoi", carpBody, carpFace},
	{"hidokei", sundialBody, sundialFace},
	{"tasogare", emperorBody, emperorFace},
	{"tomatsubame", swallowBody, swallowFace},
	{"chirazu", blossomBody, blossomFace},
	{"nigirite", gripBody, gripFace},
	{"tsukimachi", moonBody, moonFace},
	{"hotarukago", cageBody, cageFace},
	{"yuhidaki", sunsetBody, sunsetFace},
	{"atogofun", beddingBody, beddingFace},
	{"karagama", potBody, potFace},
}};

}

// The span only points at the table and copies nothing. It stays valid for the whole run, because
// the array lives as long as the program.
std::span<const Spirit> dawnSpirits()
{
	return spirits;
}

}
