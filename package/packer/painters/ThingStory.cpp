/*
 * Draws small props as vector pictures around the origin, with y pointing down, and lists them in
 * a table of names and functions. Nothing is shared between the painters except the pen they are
 * given, with its line width and the cairo context below it. Later strokes cover earlier ones, so
 * the order of calls inside a painter is its depth. Tilted things are drawn upright inside
 * pen.placed(), which takes a position, a turn in degrees and a scale. Variants are template
 * parameters, so that each one is a plain function the table can point to. Everything but
 * storyDrawings() stays in an unnamed namespace.
 */
#include "ThingInk.h"

#include <cmath>

// What the story shows in the hand or on the table.
namespace things {
namespace {

void greatBell(Pen& pen)
{
	pen.cord({{-12, -38}, {0, -48}, {12, -38}}, 6, rgb(0x5c7a6a));
	pen.blob({{-20, -36}, {-32, -14}, {-36, 34}, {0, 42}, {36, 34}, {32, -14}, {20, -36}, {0, -41}}, rgb(0x6f9683));
	pen.mark({{-33, -8}, {0, -2}, {33, -8}}, 4, rgb(0x3f5f52)).mark({{-35, 20}, {0, 27}, {35, 20}}, 4, rgb(0x3f5f52));
	for(int i = 0; i < 9; ++i)
	{
		// Two mirrored fields of three by three studs. i % 3 is the column and i / 3 the row, and
		// the integer division has to happen before the factor is applied. Each row moves 1.5
		// further out, as the bell widens: the left field starts at x = -20, -21.5 and -23.
		pen.dot(-20 + i % 3 * 6.5 - i / 3 * 1.5, -27 + i / 3 * 6.5, 2, 2, palette::ink);
		pen.dot(7 + i % 3 * 6.5 + i / 3 * 1.5, -27 + i / 3 * 6.5, 2, 2, palette::ink);
	}
	pen.disc(0, 10, 10, 10, palette::gold).box(-38, 32, 76, 9, rgb(0x5c7a6a), 4);
}

// To 春乃, or the news of a race.
template <bool ToHaruno>
void letter(Pen& pen)
{
	pen.placed(0, 0, -10, 1, [](Pen& inner) {
		inner.box(-22, -44, 44, 88, palette::paper, 1)
			.shape({{-22, -44}, {22, -44}, {22, -30}, {-22, -22}}, palette::snow);
		// Two characters at size 22 are about 44 high, four at 13 are 52. The middles at 8 and 13
		// let both columns begin just below the cord, at about y = -14.
		inner.canvas().column(ToHaruno ? "春乃" : "お知らせ", 0, ToHaruno ? 8 : 13, ToHaruno ? 22 : 13, palette::ink,
			Canvas::Face::Brush);
		inner.cord({{-22, -16}, {22, -16}}, 4, palette::vermilion);
	});
	// Outside placed(), so the blossom isn't tilted with the envelope.
	ui::blossom(pen.canvas(), 26, 30, 16, palette::blossom);
}

// One that has been carried about for a thousand years: brown, and its corners are round.
void oldLetter(Pen& pen)
{
	pen.placed(0, 0, -10, 1, [](Pen& inner) {
		inner.box(-24, -44, 48, 88, rgb(0xd2ac7c), 12)
			.blob({{-20, -42}, {20, -42}, {22, -30}, {0, -18}, {-22, -30}}, rgb(0xe0c094));
		inner.canvas().column("お知らせ", 0, 12, 12, rgb(0x5c3c28), Canvas::Face::Brush);
		inner.dot(15, 34, 6, 4, rgb(0xb08858)).dot(-17, -6, 3, 5, rgb(0xb08858));
	});
}

void notebook(Pen& pen)
{
	pen.placed(0, 0, 8, 1, [](Pen& inner) {
		// The pages come first and the cover lies over them, 4 further left and ending 4 higher,
		// so a strip of paper shows on the right and at the bottom.
		inner.box(-30, -42, 66, 86, palette::paper, 2).box(-34, -44, 66, 84, palette::violet.lighter(0.1), 2);
		inner.box(-4, -36, 26, 52, palette::paper, 1);
		inner.canvas().column("手記", 9, -10, 21, palette::ink, Canvas::Face::Brush);
		// All values in such a braced list have to be doubles: a plain 10 among them would keep
		// the type of the list from being deduced.
		for(const double y : {-32.0, -10.0, 10.0, 30.0})
		{
			inner.mark({at(-34, y), at(-24, y)}, 3.5, palette::paper);
		}
	});
}

void paperCharm(Pen& pen)
{
	pen.box(-19, -46, 38, 92, palette::paper, 1);
	pen.canvas().column("急々如", 0, -10, 20, palette::ink, Canvas::Face::Brush);
	pen.mark({{-10, 30}, {0, 20}, {10, 30}, {-10, 24}, {10, 24}}, 3, palette::vermilion);
	pen.mark({{-13, -39}, {13, -39}}, 4, palette::vermilion);
}

void waterClock(Pen& pen)
{
	// Three basins, each lower and further right than the last. Every water surface below is
	// centred on the top edge of its box: the first box begins at x = -44 and is 32 wide, so its
	// disc is at -28.
	pen.box(-44, -36, 32, 30, wood, 2).box(-16, -10, 32, 26, wood, 2).box(12, 14, 32, 30, wood, 2);
	pen.disc(-28, -36, 14, 4, water).disc(0, -10, 14, 4, water).disc(28, 14, 14, 4, water);
	// The rod goes in after the water of the lowest basin, so that it seems to stand in it; the
	// flag hangs from its upper end.
	pen.cord({{28, 12}, {28, -30}}, 3, palette::paper).mark({{-10, -18}, {-6, -10}}, 4, water);
	pen.mark({{18, 4}, {22, 12}}, 4, water).shape({{28, -30}, {46, -24}, {28, -16}}, palette::vermilion);
}

void catCollar(Pen& pen)
{
	// The dark opening sits 4 higher than the red ring, which makes the band look thicker in
	// front: 12 at the bottom (16 against 4), but only 4 at the top (-36 against -32).
	pen.disc(0, -10, 40, 26, palette::vermilion).disc(0, -14, 31, 18, rgb(0x4a1420));
	pen.disc(0, 24, 19, 19, palette::gold).mark({{-18, 22}, {18, 22}}, 4).dot(0, 29, 4, 4, palette::ink);
	pen.mark({{0, 30}, {0, 42}}, 3.5).shine(-7, 14, 5, 3);
}

void roomKey(Pen& pen)
{
	pen.placed(0, 0, 40, 1, [](Pen& inner) {
		inner.box(-5, -14, 10, 58, palette::gold, 2)
			.box(2, 24, 18, 8, palette::gold, 1)
			.box(2, 36, 14, 8, palette::gold, 1);
		// The hole is a brown disc painted on the gold, not a real opening, so whatever lies
		// behind the key doesn't show through.
		inner.disc(0, -28, 19, 17, palette::gold).disc(0, -28, 9, 8, rgb(0x6b3f1c));
	});
	// The ribbon isn't turned with the key, so its start has to be worked out by hand: the middle
	// of the ring, (0, -28), turned by 40 degrees comes to about (18, -21). Change the angle and
	// this point has to move too.
	pen.cord({{19, -22}, {2, -34}, {-16, -30}, {-30, -12}, {-24, 8}}, 4, palette::vermilion);
}

void sword(Pen& pen)
{
	// Upright the sword runs from y = -62 to 59. Turned by 45 degrees its ends come to about (47,
	// -41) and (-42, 42), so the long blade fits across the diagonal.
	pen.placed(0, 0, 45, 1, [](Pen& inner) {
		inner.blob({{-4, 20}, {-7, -20}, {4, -62}, {3, -20}, {4, 20}}, steel)
			.mark({{1, -48}, {-2, -16}, {1, 14}}, 1.6, palette::snow);
		inner.box(-12, 18, 24, 5, palette::gold, 2).box(-5, 23, 10, 36, palette::indigo, 3);
		for(const double y : {28.0, 37.0, 46.0})
		{
			inner.mark({at(-4, y), at(4, y + 5)}, 2, palette::snow);
		}
	});
}

// Its guard has a tiger's ears.
void woodenSword(Pen& pen)
{
	pen.placed(0, 0, 45, 1, [](Pen& inner) {
		inner.blob({{-5, 20}, {-8, -20}, {3, -60}, {6, -20}, {6, 20}}, wood.lighter(0.12));
		inner.mark({{1, -44}, {-2, -16}, {0, 12}}, 1.6, wood);
		// The ears reach from y = 9 to 23 and the guard drawn next begins at 18, so it hides their
		// lower part and they seem to grow out of it.
		inner.disc(-13, 16, 7, 7, wood).disc(13, 16, 7, 7, wood);
		inner.box(-14, 18, 28, 7, wood, 3).box(-5, 25, 10, 34, wood.lighter(0.1), 3);
	});
}

void paperDoll(Pen& pen)
{
	pen.disc(0, -32, 14, 14, palette::snow);
	pen.shape({{-8, -20}, {8, -20}, {46, -14}, {40, 6}, {16, 2}, {26, 44}, {4, 36}, {-4, 36}, {-26, 44}, {-16, 2},
				  {-40, 6}, {-46, -14}},
		palette::snow);
	pen.canvas().text("式", 0, 6, 22, palette::vermilion, Canvas::Face::Brush);
	pen.dot(-5, -33, 2, 3, palette::ink).dot(5, -33, 2, 3, palette::ink);
}

// Bundles, tied crosswise.
void strawDoll(Pen& pen)
{
	const auto bundle = [&pen](Vec2 from, Vec2 to, double thickness) {
		pen.cord({from, to}, thickness, straw).mark({from, to}, 1.2, straw.darker(0.25));
	};
	// Legs and arms first, the thick trunk last, so that it covers the places where they meet.
	bundle(at(-4, 6), at(-18, 44), 12);
	bundle(at(4, 6), at(18, 44), 12);
	bundle(at(-40, -8), at(40, -8), 12);
	bundle(at(0, -42), at(0, 12), 18);
	for(const double y : {-20.0, 8.0})
	{
		pen.mark({at(-10, y), at(10, y)}, 3, darkWood);
	}
	for(const double x : {-32.0, 32.0})
	{
		// The arms lie at y = -8 and are 12 thick, so a tie from -14 to -2 goes exactly across
		// them.
		pen.mark({at(x, -14), at(x, -2)}, 3, darkWood);
	}
}

// Somebody has slept with it in his arms: it's bent in the middle.
void strawSandal(Pen& pen)
{
	pen.blob({{-17, -40}, {-13, 0}, {-17, 40}, {0, 46}, {17, 40}, {23, 0}, {15, -40}, {0, -46}}, straw);
	for(int i = 0; i < 11; ++i)
	{
		// Moves the plaits to the right with the outline: 0 at both ends (i = 0 and 10) and 5 in
		// the middle (i = 5). A change to the waist of the blob above needs a change here.
		const double bend = 5 - std::abs(i - 5);
		pen.mark({at(-14 + bend, -35 + i * 7), at(13 + bend, -35 + i * 7)}, 1.6, straw.darker(0.28));
	}
	// The two ends of the strap are at -11 and 19, so their middle is at 4 and not at 0, because
	// the sole bends to the right there.
	pen.cord({{0, -30}, {-11, 6}}, 4, rgb(0xb0402c)).cord({{0, -30}, {19, 6}}, 4, rgb(0xb0402c));
}

// It comes up the beach and stands there.
void blackWave(Pen& pen)
{
	pen.line(1.2).blob({{-70, 40}, {-64, 4}, {-48, -7}, {-33, 1}, {-19, -14}, {-2, -3}, {13, -19}, {30, -5}, {46, -11},
						   {63, 3}, {70, 40}},
		rgb(0x1a1024));
	for(const double x : {-48.0, -18.0, 14.0, 46.0})
	{
		// Two crests for each x: the second is lower, further right and darker, which makes the
		// water look deep without a gradient.
		pen.mark({at(x - 11, 4), at(x - 2, -2), at(x + 8, 4)}, 1.5, rgb(0x6d4c80));
		pen.mark({at(x - 4, 13), at(x + 6, 8), at(x + 15, 13)}, 1.2, rgb(0x4c3460));
	}
}

// On the ground, heads towards the eye: a girl and a hare who hold hands.
void shadowsHandInHand(Pen& pen)
{
	// One colour for every part, so that overlapping limbs run together into two silhouettes.
	// Heads have the larger y, and the long stroke from x = -18 to 18 is the pair of joined arms.
	const Paint dusk = rgb(0x3a2148);
	pen.mark({{-18, -24}, {-18, 2}}, 9, dusk).mark({{-25, -2}, {-18, -18}, {-11, -2}}, 7, dusk);
	pen.dot(-18, 12, 8, 7, dusk).mark({{-18, -2}, {0, -9}, {18, -4}}, 3.5, dusk);
	pen.mark({{18, -24}, {18, -4}}, 8, dusk).mark({{12, -6}, {18, -18}, {24, -6}}, 6, dusk);
	pen.dot(18, 4, 7, 6, dusk).mark({{14, 7}, {11, 22}}, 4, dusk).mark({{22, 7}, {25, 22}}, 4, dusk);
}

// So many bowls in a row.
template <int Bowls>
void bowls(Pen& pen)
{
	pen.line(1.1);
	for(int i = 0; i < Bowls; ++i)
	{
		// Bowls stand 7 apart and alternate between y = -6 and -2. Thirteen of them run from x =
		// -42 to 42; twelve end at 35, as the row starts at the left and isn't centred. With none
		// the loop does nothing and only the line width is set.
		pen.bowl(-42 + i * 7, -6 + i % 2 * 4, 3, 3.4, rgb(0x8a3a34))
			.disc(-42 + i * 7, -6 + i % 2 * 4, 3, 1, rgb(0xd8a860));
	}
}

// A door on legs, with so many bowls.
template <int Bowls>
void doorTable(Pen& pen)
{
	pen.line(1.1);
	for(const double x : {-43.0, 38.0})
	{
		// box() takes the left edge, so -43 and 38 are mirror images for a leg 5 wide. The legs
		// start at y = 2, above the front edge of the top at 3, which is drawn over them.
		pen.box(x, 2, 5, 15, darkWood, 1);
	}
	pen.shape({{-45, -9}, {45, -9}, {49, 3}, {-49, 3}}, wood)
		.shape({{-38, -7}, {26, -7}, {28, 1}, {-41, 1}}, palette::paper);
	for(int i = 1; i < 9; ++i)
	{
		// The paper is narrower at the back (64) than in front (69), so the bars need two
		// different steps, about a ninth of each width. Only the eight inner ones are drawn, since
		// the edges of the paper close the first and last panes.
		pen.mark({at(-38 + i * 7.1, -7), at(-41 + i * 7.7, 1)}, 0.7, wood);
	}
	// Halfway between the back and front edges of the paper, so its ends are the averages of the
	// corners: (-38 - 41) / 2 = -39.5 and (26 + 28) / 2 = 27.
	pen.mark({{-39.5, -3}, {27, -3}}, 0.7, wood);
	bowls<Bowls>(pen);
}

void brush(Pen& pen)
{
	pen.placed(0, 0, 58, 1, [](Pen& inner) {
		inner.cord({{0, -44}, {0, 16}}, 6, wood).mark({{0, -40}, {0, -30}}, 4, palette::vermilion);
		inner.blob({{-5, 15}, {5, 15}, {7, 26}, {0, 45}, {-7, 26}}, palette::paper)
			.blob({{-6, 28}, {6, 28}, {0, 45}}, palette::ink);
	});
}

// Half of a shell with a picture in it: the sun is over the sea, or halfway below it.
void paintedShell(Pen& pen, Paint sky, Paint sea, double sun)
{
	pen.blob({{0, 36}, {-34, 28}, {-46, 4}, {-16, -34}, {0, -40}, {16, -34}, {46, 4}, {34, 28}}, palette::paper);
	pen.mark({{-40, 10}, {-30, 24}, {0, 31}, {30, 24}, {40, 10}}, 1.4, rgb(0xb8a890));
	pen.disc(0, 0, 31, 24, palette::gold);
	// Has to live until the end of the function: cairo can only narrow a clip, so the saved state
	// is what gets rid of it again. The gold rim above is drawn before, because it's wider than
	// the clip.
	const CanvasState state(pen.canvas());
	pen.canvas().ellipse(0, 0, 27, 20);
	cairo_clip(pen.cairo());
	// The sea is painted after the sun and its upper edge is at y = 14 - 16 / 2 = 6. With sun = -6
	// the disc ends at 4 and is clear of the water; with sun = 6 its middle is on the horizon and
	// the lower half disappears.
	pen.dot(0, 0, 26, 21, sky).dot(0, sun, 10, 10, palette::vermilion);
	pen.mark({{-30, 14}, {30, 14}}, 16, sea).mark({{-14, 10}, {6, 10}}, 1.6, palette::paper);
}

void morningShell(Pen& pen)
{
	paintedShell(pen, rgb(0xcfe8f4), rgb(0x6aa8c8), -6);
}

void eveningShell(Pen& pen)
{
	paintedShell(pen, rgb(0xf0a860), rgb(0x6a4a78), 6);
}

void skewer(Pen& pen)
{
	pen.placed(0, 0, 38, 1, [](Pen& inner) {
		inner.cord({{0, -46}, {0, 48}}, 3.5, straw);
		// From the bottom up, 24 apart and 27 high, so each dumpling overlaps the one below it by
		// 3. The stick is drawn first and shows mostly at the lower end.
		for(const double y : {16.0, -8.0, -32.0})
		{
			inner.disc(0, y, 15, 13.5, porcelain.darker(0.04)).shine(-5, y - 5, 4, 3);
		}
	});
}

// With sauce, and somebody has left the better half of the first one.
void bittenSkewer(Pen& pen)
{
	pen.placed(0, 0, 38, 1.25, [](Pen& inner) {
		constexpr Paint sauce = rgb(0xa8561e);
		inner.cord({{0, -46}, {0, 48}}, 3.5, straw);
		for(const double y : {16.0, -8.0})
		{
			inner.disc(0, y, 15, 13.5, porcelain.darker(0.04));
			// The sauce has no outline of its own. The width is set back to 4.5 afterwards,
			// because the next dumpling and the bitten piece after the loop need theirs.
			inner.line(0).blob(
				{at(-14, y - 3), at(0, y - 13), at(14, y - 3), at(9, y + 5), at(2, y), at(-6, y + 7)}, sauce);
			inner.line(4.5).shine(-5, y - 6, 4, 2.4);
		}
		inner.blob(
			{{-15, -31}, {-11, -42}, {-4, -37}, {1, -39}, {3, -30}, {9, -29}, {12, -22}, {0, -19}, {-11, -22}}, sauce);
		inner.shine(-8, -32, 3, 3);
	});
}

// Who sits on the emperor's seat, below a blind: a child whose feet don't reach the floor.
void smallEmperor(Pen& pen)
{
	pen.line(1.6);
	// Legs before the robe, whose hem then covers their upper ends. The feet end at about y = 23.
	for(const double x : {-4.5, 4.5})
		pen.box(x - 2.4, 12, 4.8, 8, rgb(0xf0e8f0), 1).disc(x, 21, 3.2, 2, palette::snow);
	pen.disc(0, -9, 7, 8, rgb(0xf8dcc8))
		.blob({{-12, 15}, {-14, 6}, {-7, -4}, {0, -1}, {7, -4}, {14, 6}, {12, 15}, {0, 17}}, palette::vermilion);
	// The blind comes after the face and reaches down to y = -9, so of a head from -17 to -1 only
	// the lower half can be seen.
	pen.mark({{-3, -2}, {0, 4}, {3, -2}}, 1.6, palette::snow).box(-13, -20, 26, 11, rgb(0xa8b070), 0);
	for(const double y : {-17.5, -14.5, -11.5})
		pen.mark({at(-13, y), at(13, y)}, 0.7, rgb(0x6c7444));
}

// A sheet, still empty or with the first stroke of a name.
template <bool Begun>
void sheet(Pen& pen)
{
	pen.placed(0, 0, -7, 1, [](Pen& inner) {
		inner.shape({{-34, -42}, {32, -44}, {35, 40}, {10, 43}, {-32, 42}}, palette::paper)
			.mark({{-30, -10}, {-12, 2}, {6, -6}, {30, 8}}, 1.2, stone)
			.mark({{-14, 38}, {-6, 18}, {-18, 4}}, 1.2, stone);
		if(Begun)
			inner.mark({{0, -10}, {1, 8}}, 5, palette::ink);
	});
}

void walnut(Pen& pen)
{
	pen.disc(0, 0, 36, 32, rgb(0xb98252)).mark({{-2, -31}, {4, -10}, {-3, 10}, {2, 31}}, 4, darkWood);
	pen.mark({{-26, -12}, {-16, -4}, {-24, 10}}, 3, darkWood).mark({{24, -14}, {15, 0}, {24, 12}}, 3, darkWood);
}

// Twenty-five of them, laid out to be counted.
void walnuts(Pen& pen)
{
	pen.line(0.45);
	for(int i = 0; i < 25; ++i)
	{
		// Thirteen in the upper row and twelve in the lower, which is moved by about half a step
		// to fill the gaps: the upper row runs from x = -46 to 46.4, the lower from -42.2 to 42.5.
		const double x = -46 + i % 13 * 7.7 + (i < 13 ? 0 : 3.8);
		const double y = i < 13 ? -2.4 : 2.4;
		pen.disc(x, y, 2.3, 2, rgb(0xc88c50))
			.mark({at(x - 0.3, y - 1.6), at(x + 0.3, y), at(x - 0.1, y + 1.6)}, 0.4, darkWood);
	}
}

// What stays in the hair of somebody who has run through the whole capital.
void caughtLeaves(Pen& pen)
{
	const Poses leaves{{-38, 6, -50}, {-20, -14, 20}, {2, 4, 75}, {22, -16, -25}, {40, 4, 40}};
	// Goes with the leaves by index, so a further leaf needs a further colour here; the loop below
	// counts only the leaves.
	constexpr Paint colours[] = {leaf, rgb(0xe0a83c), rgb(0xdc6a42), leaf.lighter(0.2), rgb(0xe8c454)};
	for(size_t i = 0; i < leaves.size(); ++i)
	{
		const auto& [x, y, turn] = leaves[i];
		pen.placed(x, y, turn, 1, [&](Pen& inner) {
			inner.line(2)
				.blob({{0, -13}, {7, -2}, {0, 12}, {-7, -2}}, colours[i])
				.mark({{0, -8}, {0, 17}}, 1.2, darkWood);
		});
	}
}

// Everybody's height on a pillar. Somebody has grown by the thickness of the line.
template <bool Grown>
void heights(Pen& pen)
{
	pen.box(-24, -49, 48, 98, wood, 0).mark({{-14, -47}, {-12, 0}, {-15, 47}}, 1.4, darkWood);
	for(const double y : {-40.0, -32.0, -27.0, -14.0, -3.0, 12.0, 19.0, 34.0})
	{
		pen.mark({at(-22, y), at(9, y)}, 1.8, shadow);
	}
	if(Grown)
	{
		// Covers y = -9.75 to -3.25 and so joins the mark at -3, which now seems to have grown
		// upwards. It also reaches 3 further right than the others.
		pen.mark({{-22, -6.5}, {12, -6.5}}, 6.5, shadow);
	}
}

// The red and white cloth of a wedding.
void weddingCloth(Pen& pen)
{
	pen.line(2);
	for(int i = 0; i < 9; ++i)
	{
		// Nine strips of 11 make 99, hence the start at -49.5 to keep the cloth centred. Even
		// strips are red, so that both outer ones are.
		pen.box(-49.5 + i * 11, -10, 11, 60, i % 2 == 0 ? palette::vermilion : palette::snow, 0);
	}
}

// On its way along somebody's horn.
void snail(Pen& pen)
{
	pen.mark({{-50, 36}, {-10, 34}}, 5, rgb(0xf4f0e0, 0.8));
	pen.blob({{-34, 34}, {-10, 20}, {24, 18}, {30, -6}, {42, -6}, {44, 16}, {34, 34}}, rgb(0xe6cfa0));
	pen.mark({{33, -6}, {28, -22}}, 4, palette::inkBrown).mark({{39, -6}, {44, -22}}, 4, palette::inkBrown);
	pen.disc(-6, 0, 28, 27, rgb(0xb87a4c))
		.mark({{-6, 2}, {0, -4}, {-6, -12}, {-18, -4}, {-14, 12}, {4, 14}}, 4, rgb(0x6a4630));
}

// What a dog brings back: a stick from y = -10 to 10.
void fetchedStick(Pen& pen)
{
	// The side twig is drawn before the stick, which hides where it is joined. The leaf below
	// begins at the twig's free end, (-22, -8).
	pen.line(1.6).cord({{-14, 0}, {-22, -8}}, 3, darkWood).cord({{-48, 2}, {0, -1}, {48, 2}}, 5, wood.darker(0.15));
	pen.blob({{-22, -8}, {-32, -10}, {-26, -4}}, leaf);
}

// What comes off on the cheek of somebody who has slept on a diary.
void mirroredWords(Pen& pen)
{
	const CanvasState state(pen.canvas());
	// Flips the glyphs as well as the positions: the column given at x = 20 appears at -20, on the
	// left. The saved state above keeps the flip from reaching whatever is drawn next.
	cairo_scale(pen.cairo(), -1, 1);
	pen.canvas().column("夕方", 20, 0, 40, palette::ink, Canvas::Face::Brush);
	pen.canvas().column("静か", -22, 0, 40, palette::ink, Canvas::Face::Brush);
}

// The sheets of a picture that grows to the right, each 80 wide: supper, a pillar and who stands behind it, a door, a
// corridor.
void paintedSupper(Pen& pen)
{
	// The pillar is split between two sheets: 7 wide at the right edge here, and 7 at the left
	// edge of paintedPillar(). Side by side they make one of 14, so both have to change together.
	// The grey piece is drawn before it and shows only from x = 28 to 33, beside the pillar.
	pen.line(2).box(-40, -44, 80, 88, palette::paper, 0).box(28, -4, 10, 26, stone, 4).box(33, -44, 7, 88, wood, 0);
	constexpr Paint hair[] = {rgb(0x86a0c8), rgb(0x7a5238), rgb(0xe8993c), rgb(0xf0a8c0)};
	for(int i = 0; i < 4; ++i)
	{
		const double x = -31 + i * 17;
		// Clothes, hair, then a smaller face set 3 lower, which leaves the hair as a rim that is
		// widest at the top.
		pen.dot(x, 4, 8, 12, hair[i].darker(0.25)).dot(x, -13, 8, 8, hair[i]).dot(x, -10, 5.5, 5, rgb(0xffe6d2));
	}
	// The table hides the lower part of the four people, and the bowls need a loop of their own
	// because they have to come after it.
	pen.box(-40, 10, 68, 9, wood, 0);
	for(int i = 0; i < 4; ++i)
		pen.bowl(-31 + i * 17, 5, 6, 5, palette::vermilion);
}

void paintedPillar(Pen& pen)
{
	pen.line(2).box(-40, -44, 80, 88, palette::paper, 0).box(-40, -44, 7, 88, wood, 0);
	pen.blob({{-18, 34}, {-14, -6}, {-4, -10}, {6, -6}, {10, 34}}, stone).dot(-4, -19, 10, 11, shadow);
	pen.dot(-3, -17, 6.5, 7, rgb(0xffe6d2));
}

void paintedDoor(Pen& pen)
{
	pen.line(2).box(-40, -44, 80, 88, palette::paper, 0).box(-22, -30, 44, 64, darkWood, 0);
	// Ends at y = 34 like the dark frame, which therefore shows on three sides only and leaves the
	// doorway without a sill.
	pen.box(-17, -25, 34, 59, rgb(0xf0a070), 0);
}

void paintedCorridor(Pen& pen)
{
	// The floor narrows from 68 in front to 16 at the back, and the joints between the boards
	// close in with it, which gives the corridor its depth.
	pen.line(2).box(-40, -44, 80, 88, palette::paper, 0).shape({{-8, -8}, {8, -8}, {34, 43}, {-34, 43}}, wood);
	pen.mark({{-3, -8}, {-12, 43}}, 2, darkWood).mark({{3, -8}, {12, 43}}, 2, darkWood);
}

void cracker(Pen& pen)
{
	pen.disc(0, 22, 42, 15, porcelain).disc(0, 19, 31, 9, porcelain.darker(0.12));
	pen.disc(0, -8, 34, 32, rgb(0xcf8f4c)).disc(0, -8, 27, 25, rgb(0xdda868));
	pen.shape({{-12, -36}, {12, -36}, {13, 20}, {-13, 20}}, rgb(0x2f4238)).shine(-18, -20, 5, 4);
}

// A radish that seems to walk.
void walkingRadish(Pen& pen)
{
	pen.blob({{-6, -22}, {-22, -40}, {-34, -44}, {-20, -28}, {-8, -18}}, leaf)
		.blob({{6, -22}, {20, -42}, {34, -42}, {22, -26}, {8, -18}}, leaf)
		.blob({{-5, -20}, {-6, -40}, {0, -49}, {7, -40}, {5, -20}}, leaf.lighter(0.15));
	// One outline for body and legs: it rises to (0, 14) between the feet, and that notch is what
	// makes the radish walk. The leaves are drawn earlier, so the body covers their stems.
	pen.blob({{-16, -20}, {0, -24}, {16, -20}, {19, 0}, {22, 16}, {34, 32}, {42, 44}, {24, 38}, {8, 24}, {0, 14},
				 {-6, 26}, {-20, 40}, {-36, 46}, {-26, 30}, {-20, 14}, {-19, 0}},
		porcelain);
	pen.mark({{-12, -10}, {-3, -8}}, 1.6, stone)
		.mark({{4, 0}, {13, -2}}, 1.6, stone)
		.mark({{-14, 10}, {-6, 9}}, 1.6, stone);
}

void butterfly(Pen& pen)
{
	pen.placed(0, 0, 14, 1, [](Pen& inner) {
		// Multiplying every x by side draws one wing and its mirror image. The body comes after
		// the loop and covers the wing roots at x = -3 and 3.
		for(const double side : {-1.0, 1.0})
		{
			inner.blob({at(side * 3, 2), at(side * 12, 30), at(side * 26, 32), at(side * 28, 14)}, rgb(0xf0c050))
				.blob({at(side * 3, 0), at(side * 16, -34), at(side * 42, -38), at(side * 38, -8), at(side * 20, 6)},
					rgb(0xf8dc78))
				.dot(side * 30, -24, 4, 5, rgb(0xc8683c))
				.mark({at(side * 1, -18), at(side * 6, -32), at(side * 12, -36)}, 2, shadow);
		}
		inner.disc(0, 2, 3.5, 18, darkWood);
	});
}

// A boat folded from a leaf of bamboo grass, with a letter aboard.
void leafBoat(Pen& pen)
{
	// The letter comes before the hull, which then overlaps its lower edge, so that it seems to
	// lie inside the boat.
	pen.shape({{-12, -8}, {-8, -30}, {16, -26}, {12, -4}}, palette::paper);
	for(const double x : {-2.0, 6.0})
		pen.mark({at(x, -22), at(x - 2, -8)}, 2, palette::ink);
	pen.blob({{-46, -12}, {-30, -6}, {30, -6}, {46, -14}, {32, 18}, {-30, 18}}, leaf)
		.mark({{-34, 4}, {0, 8}, {34, 2}}, 2.4, leaf.darker(0.25))
		.mark({{-28, 11}, {0, 14}, {28, 10}}, 1.6, leaf.darker(0.25));
}

// The thirteenth cushion, without a name.
void thirteenthCushion(Pen& pen)
{
	constexpr Paint cloth = palette::violet;
	pen.blob({{-44, 14}, {-30, -20}, {0, -24}, {30, -20}, {44, 14}, {34, 30}, {0, 33}, {-34, 30}}, cloth)
		.mark({{-39, 16}, {0, 22}, {39, 16}}, 2.4, cloth.lighter(0.4))
		.disc(0, -3, 4, 2.4, palette::gold);
	for(const double side : {-1.0, 1.0})
		pen.cord({at(side * 39, 22), at(side * 44, 34)}, 3, palette::gold);
}

void unknown(Pen& pen)
{
	pen.blob({{-34, -20}, {-42, 14}, {-26, 40}, {26, 40}, {42, 14}, {34, -20}, {0, -42}}, rgb(0x5a5364));
	pen.canvas().text("？", 0, 4, 56, palette::paper, Canvas::Face::Brush, palette::ink, 6);
}

// The sweets of a tea party, three to a plate: the one in front is drawn last.
template <class Sweet>
void threeOf(Pen& pen, Sweet sweet)
{
	// The callable is run three times, each time around its own origin, so it has to draw the same
	// thing on every call and keep no count of its own.
	pen.placed(-27, -4, -8, 1, sweet).placed(27, -6, 8, 1, sweet).placed(0, 12, 0, 1.12, sweet);
}

void sweetFlower(Pen& pen)
{
	threeOf(pen, [](Pen& flower) {
		flower.line(2.5);
		// Each petal is turned around the middle of its flower, on top of the tilt that threeOf()
		// has already applied. All five begin at (0, 0), which the golden disc covers at the end.
		for(int i = 0; i < 5; ++i)
			flower.placed(0, 0, i * 72, 1, [](Pen& petal) {
				petal.blob({{0, 0}, {-12, -12}, {-7, -23}, {0, -19}, {7, -23}, {12, -12}}, palette::blossom);
				petal.mark({{0, -8}, {0, -14}}, 2, rgb(0xd9708c));
			});
		flower.disc(0, 0, 6, 6, ui::goldLight);
	});
}

void sweetLeaf(Pen& pen)
{
	threeOf(pen, [](Pen& cake) {
		cake.line(2.5).blob({{-24, 10}, {-16, -2}, {16, -2}, {25, 8}, {14, 18}, {-14, 18}}, palette::pine);
		cake.disc(0, -2, 18, 15, rgb(0xf4b5c0)).shine(-5, -10, 7, 3);
		cake.blob({{-17, 8}, {-8, -2}, {10, 0}, {19, 8}, {4, 16}}, rgb(0x6f9a52))
			.mark({{-12, 9}, {14, 8}}, 2, palette::pine);
	});
}

void sweetJelly(Pen& pen)
{
	// Wider than the other sweets, so there are only two of them, placed without threeOf(). The
	// top and the right side are drawn first, and the front then covers their inner edges.
	const auto slab = [](Pen& jelly) {
		jelly.line(2.5).shape({{-24, -8}, {-14, -20}, {26, -20}, {24, -8}}, rgb(0xd4f0fa));
		jelly.shape({{24, -8}, {26, -20}, {28, 8}, {24, 18}}, rgb(0x5fa9cc)).box(-24, -8, 48, 26, rgb(0x9ad8ee), 2);
		jelly.blob({{-12, 5}, {-2, -1}, {6, 4}, {14, -2}, {13, 12}, {6, 7}, {-2, 11}}, palette::vermilion);
		jelly.shine(-14, -3, 9, 2);
	};
	pen.placed(-24, -2, 0, 1, slab).placed(24, 10, 0, 1, slab);
}

void sweetRabbit(Pen& pen)
{
	threeOf(pen, [](Pen& rabbit) {
		rabbit.line(2.5).disc(0, 0, 21, 15, palette::snow);
		rabbit.blob({{-6, -10}, {2, -22}, {14, -18}, {4, -6}}, rgb(0x6f9a52));
		rabbit.blob({{2, -8}, {14, -16}, {23, -9}, {8, -3}}, rgb(0x6f9a52));
		rabbit.dot(-12, -2, 2.6, 2.6, palette::vermilion).shine(2, 4, 8, 2);
	});
}

// Ties the name of each drawing to its painter. A new painter can't be reached until it has a line
// here, and a template needs one line for every variant that is wanted.
constexpr Drawing all[] = {
	{"kane", greatBell},
	{"tegami", letter<true>},
	{"shirase", letter<false>},
	{"furui_fumi", oldLetter},
	{"shuki", notebook},
	{"ofuda", paperCharm},
	{"rokoku", waterClock},
	{"kubiwa", catCollar},
	{"kagi", roomKey},
	{"katana", sword},
	{"kigatana", woodenSword},
	{"hitogata", paperDoll},
	{"waraningyo", strawDoll},
	{"waraji", strawSandal},
	{"kuronami", blackWave},
	{"kage_futari", shadowsHandInHand},
	{"to_no_zen", doorTable<0>},
	{"to_no_zen_wan", doorTable<13>},
	{"kushidango", skewer},
	{"kajiri_dango", bittenSkewer},
	{"mikado", smallEmperor},
	{"chou", butterfly},
	{"kohaku", weddingCloth},
	{"ikkaku", sheet<true>},
	{"hakushi", sheet<false>},
	{"kurumi", walnut},
	{"kurumi_retsu", walnuts},
	{"konoha", caughtLeaves},
	{"takekurabe", heights<false>},
	{"takekurabe_nobita", heights<true>},
	{"katatsumuri", snail},
	{"eda", fetchedStick},
	{"utsutta_ji", mirroredWords},
	{"e_yuuhan", paintedSupper},
	{"e_hashira", paintedPillar},
	{"e_toguchi", paintedDoor},
	{"e_rouka", paintedCorridor},
	{"senbei", cracker},
	{"aruku_daikon", walkingRadish},
	{"sasabune", leafBoat},
	{"zabuton_jusan", thirteenthCushion},
	{"wan_juni", bowls<12>},
	{"fude", brush},
	{"kai_asa", morningShell},
	{"kai_yuu", eveningShell},
	{"unknown", unknown},
	{"sweet1", sweetFlower},
	{"sweet2", sweetLeaf},
	{"sweet3", sweetJelly},
	{"sweet4", sweetRabbit},
};

}

std::span<const Drawing> storyDrawings()
{
	// A view of the table and not a copy. The array has static storage, so the span stays valid
	// for as long as the program runs.
	return all;
}

}
