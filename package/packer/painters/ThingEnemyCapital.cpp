/*
 * Paints eight shadows of furniture and courtly things and offers them as a table through
 * capitalSpirits. As with the other ages, a body function draws the figure and a face function
 * places features on coordinates taken from that body, often in a gap the body has left dark.
 * Things are stacked from back to front, so reordering calls changes what covers what. One helper,
 * cushion, is shared by three of the bodies, and changing its shape moves the edges their faces
 * rely on. Nothing is stored between calls.
 */
#include "ThingShadow.h"

#include <array>

// The shadows of the old capital, which miss whoever sat, looked out, wrote or slept there.
namespace things {
namespace {

constexpr Paint lacquer = rgb(0x5a2030);
// Used for cushions, the bands of the blind and the pillow, a stool's seat, the throne's mouth
// and, darkened, a character on the pillow. A new shade reaches all of them.
constexpr Paint silk = rgb(0xb8415c);

// A seat that is pressed in the middle, as often as somebody sat down on it.
void cushion(Pen& pen, double y, double half, double height, Paint paint)
{
	// Here half is half the width, and height is the distance from y to the corners. The upper
	// middle reaches only 0.74 of it, which makes the dent, and the lower middle 1.16, which makes
	// the sag. With y -3 and height 10 the upper corners are at -13, the dent at -10.4 and the
	// lowest point at 8.6.
	washed(pen,
		{at(-half, y), at(-half * 0.86, y - height), at(0, y - height * 0.74), at(half * 0.86, y - height), at(half, y),
			at(half * 0.86, y + height), at(0, y + height * 1.16), at(-half * 0.86, y + height)},
		paint, paint.darker(0.45));
	for(const double side : {-1.0, 1.0})
	{
		// The tassels stick out by 5 beyond half, so a cushion with half 35 is 80 wide in all.
		pen.mark({at(side * half * 0.94, y), at(side * (half + 5), y + 3), at(side * (half + 4), y + 9)}, 2.6,
			palette::gold);
	}
}

// Three cushions on which nobody sits any more.
void cushionsBody(Pen& pen)
{
	wisp(pen, {{-20, 36}, {-36, 46}, {-49, 40}}, 8);
	wisp(pen, {{20, 36}, {34, 47}, {48, 42}}, 8);
	ink(pen, {{-24, 6}, {-38, 4}, {-47, -12}, {-50, -8}, {-47, 10}, {-36, 18}, {-24, 16}});
	ink(pen, {{24, 6}, {38, 8}, {46, 22}, {50, 20}, {46, 4}, {36, -4}, {24, -2}});
	// The stack is painted from the bottom up, with a dark body between the first and the second
	// cushion. The second ends at about 8.6 and the first begins at 21, and the band left between
	// them is where cushionsFace puts its eyes.
	cushion(pen, 31, 35, 10, rgb(0x6a5aa8));
	ink(pen, {{-27, 4}, {27, 4}, {29, 18}, {0, 24}, {-29, 18}}, {0, 0.2f});
	cushion(pen, -3, 31, 10, rgb(0xd8a24a));
	cushion(pen, -24, 26, 9, silk);
	// Its middle keeps the mark of somebody.
	pen.canvas().brush({{-12, -29}, {0, -25}, {12, -29}}, {1, 5, 1}, rgb(0x5a1430, 0.8), 0.1);
	pen.mark({{0, -24}, {0, -18}}, 2.2, palette::gold);
}

void cushionsFace(Pen& pen)
{
	eye(pen, -11, 12, 4.2, 3);
	eye(pen, 11, 12, 4.2, 3);
	// These teeth point upwards: the base is at 21, on the upper corners of the lowest cushion,
	// and the tip at 15.
	for(const double x : {-20.0, -7.0, 7.0, 20.0})
		pen.line(1.4).shape({at(x - 3, 21), at(x + 3, 21), at(x, 15)}, palette::snow);
}

// A blind behind which somebody used to wait for a visitor.
void blindBody(Pen& pen)
{
	for(const double side : {-1.0, 1.0})
	{
		ink(pen, {at(side * 6, 20), at(side * 20, 22), at(side * 25, 38), at(side * 44, 45), at(side * 18, 47),
					 at(side * 4, 44)});
		// The ends of many sleeves, one colour below the other.
		for(int i = 0; i < 4; ++i)
		{
			// One colour for each pass of the loop, so the array and the bound of 4 have to change
			// together.
			constexpr std::array<Paint, 4> layers{rgb(0x4f8a6a), rgb(0xf0c46a), rgb(0xe88aa0), rgb(0xf6e8e4)};
			// Later sleeves are narrower and leave the earlier ones visible as borders. Along
			// their upper edge the first runs from 6 to 34, the last from 16.5 to 26.5.
			const double inner = 6 + i * 3.5;
			pen.line(1.2).shape({at(side * inner, 25 + i), at(side * (34 - i * 2.5), 26 + i * 1.5),
									at(side * (39 - i * 3), 42 - i * 2), at(side * (inner + 3), 39 - i * 1.5)},
				layers[static_cast<size_t>(i)]);
		}
	}
	// The blind follows the sleeves and reaches down to between 26 and 29, about where they begin,
	// so they seem to come out from under it.
	washed(pen, {{-33, -40}, {33, -40}, {35, 26}, {0, 29}, {-35, 26}}, rgb(0xc6cf86), rgb(0x5f7048));
	// Eighteen slats, the last at 24.8. The next would be at 28.2, so the small rounding errors of
	// the repeated addition cannot change their number.
	for(double y = -33; y < 26; y += 3.4)
		pen.mark({at(-34, y), at(0, y + 1.4), at(34, y)}, 0.8, rgb(0x46552f, 0.85));
	for(const double x : {-22.0, 0.0, 22.0})
		pen.mark({at(x, -40), at(x, 27)}, 3.2, silk).mark({at(x, -40), at(x, 27)}, 0.8, rgb(0xf0c0c8));
	// The beam covers -47 to -38 and so hides the upper ends of the blind and its bands at -40.
	pen.line(2).box(-39, -47, 78, 9, lacquer, 2);
	for(const double x : {-30.0, 30.0})
		pen.cord({at(x, -40), at(x, -18)}, 2, palette::vermilion).disc(x, -14, 3, 5, palette::vermilion);
	pen.line(1.4).disc(-13, -42.5, 2.4, 2.4, palette::gold).disc(13, -42.5, 2.4, 2.4, palette::gold);
}

void blindFace(Pen& pen)
{
	// Something has pushed two slats apart.
	pen.blob({{-20, -9}, {0, -15}, {20, -9}, {12, 0}, {0, 2}, {-12, 0}}, rgb(0x120c18));
	eye(pen, -8, -6, 4.4, 2.6);
	eye(pen, 8, -6, 4.4, 2.6);
	pen.canvas().brush({{-14, -12}, {-5, -12}}, {1, 2.4}, palette::ink, 0);
	pen.canvas().brush({{14, -12}, {5, -12}}, {1, 2.4}, palette::ink, 0);
	// The light stroke runs over only the upper 4 of the 9 units, so the lower ends stay dark. The
	// factors 1.1 and 1.06 spread the strokes a little towards the bottom.
	for(const double x : {-9.0, -3.0, 3.0, 9.0})
		pen.mark({at(x, 12), at(x * 1.1, 21)}, 3, dark).mark({at(x, 12), at(x * 1.06, 16)}, 1, rim);
}

// A letter that never got its answer. It still flies from door to door.
void letterBody(Pen& pen)
{
	wisp(pen, {{0, 30}, {-10, 42}, {-28, 46}}, 6);
	wisp(pen, {{2, 30}, {14, 42}, {30, 44}}, 6);
	// The branch and its blossoms come first, because the wings and the knotted paper have to lie
	// across them.
	pen.cord({{-40, 40}, {-14, 16}, {10, -4}, {34, -42}}, 4, darkWood);
	for(const auto& [x, y, size] : Poses{{-32, 26, 6}, {24, -30, 7}, {38, -34, 5}, {-18, 32, 5}})
	{
		for(int i = 0; i < 5; ++i)
		{
			// Five petals, 72 degrees apart, the first pointing up. Their centres lie 0.73 of size
			// from one another and their radius is 0.52, so neighbours overlap and leave no holes.
			const double angle = i * ui::pi / 2.5;
			pen.dot(x + size * 0.62 * std::sin(angle), y - size * 0.62 * std::cos(angle), size * 0.52, size * 0.52,
				rgb(0xf0a0b4));
		}
		pen.dot(x, y, size * 0.3, size * 0.3, palette::gold);
	}
	for(const double side : {-1.0, 1.0})
	{
		washed(pen,
			{at(side * 5, -4), at(side * 18, -24), at(side * 45, -34), at(side * 40, -18), at(side * 47, -6),
				at(side * 36, 2), at(side * 38, 14), at(side * 16, 12)},
			palette::snow, rgb(0xd8c0d8));
		pen.mark({at(side * 8, -2), at(side * 24, -14), at(side * 41, -20)}, 0.9, rgb(0x9a88a8));
		pen.mark({at(side * 9, 4), at(side * 24, 2), at(side * 38, 4)}, 0.9, rgb(0x9a88a8));
	}
	washed(pen, {{-9, -8}, {9, -8}, {12, 10}, {15, 40}, {0, 33}, {-15, 40}, {-12, 10}}, palette::snow, rgb(0xc8aec8));
	// The knot comes last, as it covers the inner ends of both wings and the top of the hanging
	// strip.
	washed(pen, {{-13, -11}, {13, -11}, {15, 0}, {13, 10}, {-13, 10}, {-15, 0}}, rgb(0xf8dce4), rgb(0xc890a8));
}

void letterFace(Pen& pen)
{
	pen.line(1.8).disc(0, -1, 8, 7, palette::snow).disc(0, 0, 3.4, 4.4, palette::vermilion);
	pen.dot(-1, -2, 1.1, 1.3, palette::snow);
	pen.canvas().brush({{-9, -8}, {0, -11}, {9, -8}}, {0.8, 2.4, 0.8}, palette::ink, 0.1);
	// The word for a reply stands on the hanging strip below the knot, which letterBody keeps free
	// for it.
	pen.canvas().column("返事", 0, 22, 8, palette::ink, Canvas::Face::Brush);
	// It has cried.
	pen.dot(-9, 9, 1.6, 2.6, rgb(0x7fb2d8)).dot(9, 12, 1.6, 2.6, rgb(0x7fb2d8));
}

// A pillow that nobody has slept on for long. It dreams by itself, with the nose of an eater of dreams.
void pillowBody(Pen& pen)
{
	wisp(pen, {{-26, 34}, {-40, 46}, {-50, 38}}, 8);
	wisp(pen, {{26, 34}, {38, 47}, {50, 42}}, 8);
	for(const double side : {-1.0, 1.0})
	{
		ink(pen, {at(side * 20, 26), at(side * 32, 30), at(side * 31, 45), at(side * 18, 45)});
		ink(pen, {at(side * 24, -20), at(side * 36, -36), at(side * 44, -30), at(side * 38, -10)});
	}
	washed(pen, {{-32, 0}, {32, 0}, {38, 36}, {0, 39}, {-38, 36}}, rgb(0x4a4f8a), rgb(0x1e1c3c));
	pen.mark({{-33, 8}, {0, 10}, {33, 8}}, 1.4, palette::gold).mark({{-37, 31}, {0, 34}, {37, 31}}, 1.4, palette::gold);
	// The cushion reaches from -24 to about 4 and so overlaps the upper edge of the box at 0.
	// Painted before the box, it would seem to stand behind it.
	cushion(pen, -11, 36, 13, rgb(0xf0dce0));
	// The bands bulge from 21 to about 23.5 in the middle, which makes the pillow look round.
	for(const double x : {-21.0, 21.0})
		pen.canvas().brush({at(x, -24), at(x * 1.12, -11), at(x, 3)}, {2.5, 4, 2.5}, silk, 0);
	// The nose.
	ink(pen, {{-7, -6}, {7, -6}, {9, 10}, {4, 24}, {12, 33}, {20, 28}, {22, 34}, {12, 42}, {-2, 36}, {-8, 14}},
		{0.2f, 0.1f});
}

void pillowFace(Pen& pen)
{
	for(const double side : {-1.0, 1.0})
	{
		pen.canvas().glow(side * 15, -11, 9, ember.faded(0.6));
		// The strokes sag in the middle, from -12 to -8, so the lids look shut; the short marks
		// below them are lashes.
		pen.canvas().brush({at(side * 8, -12), at(side * 15, -8), at(side * 22, -12)}, {1, 3, 1}, palette::ink, 0);
		pen.mark({at(side * 11, -9), at(side * 10, -5)}, 1.2).mark({at(side * 19, -9), at(side * 20, -5)}, 1.2);
		// The tusks begin 9 from the middle, beside the nose, which is 7 to 9 wide on either side
		// there.
		pen.line(1.4).blob({at(side * 9, 6), at(side * 13, 6), at(side * 17, 17), at(side * 11, 14)}, palette::snow);
	}
	// The character for a dream lies on the pillow, while the sound of snoring floats outside it
	// at the upper right.
	pen.canvas().text("夢", 0, -19, 9, silk.darker(0.2), Canvas::Face::Brush);
	pen.canvas().text("ぐう", 30, -42, 9, palette::paper, Canvas::Face::Brush, dark, 2.2);
}

// The highest seat of the land. Its curtains are open, and nobody is in.
void throneBody(Pen& pen)
{
	for(const double side : {-1.0, 1.0})
	{
		wisp(pen, {at(side * 28, 42), at(side * 40, 48), at(side * 50, 40)}, 10);
		ink(pen, {at(side * 24, 4), at(side * 36, -1), at(side * 41, -12), at(side * 46, -8), at(side * 45, 10),
					 at(side * 35, 19), at(side * 24, 18)});
	}
	washed(pen, {{-37, 33}, {37, 33}, {40, 46}, {-40, 46}}, rgb(0x8a2a34), rgb(0x3a0f1c));
	pen.mark({{-38, 38}, {38, 38}}, 1.6, palette::gold);
	washed(pen, {{-30, 24}, {30, 24}, {33, 33}, {-33, 33}}, rgb(0x3a3450), rgb(0x17131f));
	// The dark inside is painted before the curtains, posts and roof, which then frame it and
	// cover its edges.
	pen.line(2).shape({{-29, -20}, {29, -20}, {31, 25}, {-31, 25}}, rgb(0x0e0912));
	pen.canvas().glow(0, 10, 22, rgb(0x7a2038, 0.8));
	for(const double side : {-1.0, 1.0})
	{
		// The inner edge runs from 4 at the top to 21 at height 4, so the opening widens
		// downwards. At the height of the eyes it is about 14 on either side, just enough for what
		// throneFace puts there.
		washed(pen, {at(side * 4, -20), at(side * 30, -20), at(side * 32, 25), at(side * 24, 26), at(side * 21, 4)},
			rgb(0x9a5fb0), rgb(0x3f1f58));
		pen.mark({at(side * 19, 2), at(side * 29, 0)}, 2.4, palette::gold);
		// The box starts at its left edge, so the 2.5 is taken off after mirroring. Both posts are
		// then centred on 31; with side * 28.5 the left one would be shifted.
		pen.line(1.4).box(side * 31 - 2.5, -22, 5, 48, lacquer, 1);
	}
	washed(pen, {{-22, -36}, {22, -36}, {44, -20}, {39, -16}, {0, -19}, {-39, -16}, {-44, -20}}, rgb(0x4a4460),
		rgb(0x17131f));
	pen.mark({{-42, -18}, {0, -21}, {42, -18}}, 1.8, palette::gold);
	for(const double x : {-40.0, -20.0, 0.0, 20.0, 40.0})
	{
		// Lets the ornaments follow the rising eaves: -18 at the ends, -19.25 at 20 and -20.5 in
		// the middle.
		const double y = -18 - (40 - std::abs(x)) / 16;
		pen.mark({at(x, y), at(x, y + 7)}, 1, palette::gold).dot(x, y + 8, 2, 2.6, palette::gold);
	}
	// The bird on its roof.
	pen.line(1.4).blob({{-3, -37}, {-5, -43}, {0, -46}, {5, -43}, {3, -37}}, palette::gold);
	pen.shape({{-3, -43}, {-17, -50}, {-13, -44}, {-17, -41}, {-4, -39}}, palette::gold)
		.shape({{3, -43}, {17, -50}, {13, -44}, {17, -41}, {4, -39}}, palette::gold)
		.dot(0, -48, 2.2, 2.2, palette::gold);
}

void throneFace(Pen& pen)
{
	eye(pen, -8, -6, 5, 3.2);
	eye(pen, 8, -6, 5, 3.2);
	pen.mark({{-14, -13}, {-4, -10}}, 2, rim).mark({{14, -13}, {4, -10}}, 2, rim);
	// An empty cushion for a mouth.
	pen.line(1.5).blob({{-15, 14}, {0, 11}, {15, 14}, {13, 21}, {0, 23}, {-13, 21}}, silk);
	// The teeth start at 13 and hang over the cushion, so they have to come after it.
	for(const double x : {-9.0, -3.0, 3.0, 9.0})
		pen.shape({at(x - 2.4, 13), at(x + 2.4, 13), at(x, 18)}, palette::snow);
}

// A register in which one line is blotted out, and it is the line that looks.
void registerBody(Pen& pen)
{
	for(const double side : {-1.0, 1.0})
		ink(pen, {at(side * 30, -28), at(side * 42, -22), at(side * 50, -4), at(side * 46, 8), at(side * 40, 0),
					 at(side * 36, -12), at(side * 28, -18)});
	wisp(pen, {{-20, 40}, {-36, 48}, {-51, 42}}, 9);
	washed(pen,
		{{-30, -34}, {30, -34}, {28, -8}, {33, 16}, {27, 34}, {36, 44}, {12, 46}, {-8, 38}, {-28, 42}, {-27, 20},
			{-32, -6}},
		palette::snow, rgb(0xcdb48e));
	// The curled corner lies on top of the page: a broad stroke for the paper first, then a thin
	// line along its outer edge.
	pen.canvas().brush({{12, 45}, {30, 47}, {41, 40}, {36, 32}, {28, 36}}, {9, 8, 6, 4, 2}, rgb(0xd8c29c), 0);
	pen.mark({{12, 46}, {31, 48}, {42, 40}, {36, 31}, {28, 36}}, 1.6);
	// Twelve lines, read from the right.
	constexpr std::array<std::string_view, 12> names{
		"子", "丑", "寅", "卯", "辰", "巳", "午", "未", "申", "酉", "戌", "亥"};
	for(size_t i = 0; i < names.size(); ++i)
	{
		// Two rows of six, filled from right to left. Sign 0 lands on 25, -24, and sign 7, with
		// remainder 1, on 15, 27.
		const double x = 25 - static_cast<double>(i % 6) * 10;
		// The strokes under the upper row end at -14 and the lower row stands at 27. The space
		// between is left for the blot of registerFace.
		const double y = i < 6 ? -24 : 27;
		pen.canvas().text(names[i], x, y, 7, palette::ink, Canvas::Face::Brush);
		pen.mark({at(x, y + 5), at(x, y + 10)}, 0.8, rgb(0x6a5a58));
	}
	// The roller covers -46 to -33 and with it the upper edge of the page at -34.
	pen.line(2).box(-38, -46, 76, 13, lacquer, 5);
	for(const double side : {-1.0, 1.0})
		pen.disc(side * 42, -39.5, 5, 7, palette::gold);
	pen.mark({{-30, -42}, {30, -42}}, 1.4, rgb(0xa05a68));
}

void registerFace(Pen& pen)
{
	pen.canvas().brush({{-33, 3}, {-12, -3}, {10, 6}, {34, 0}}, {14, 22, 20, 12}, palette::ink, 0.25);
	pen.canvas().brush({{-29, 12}, {-4, 8}, {22, 12}}, {8, 14, 6}, palette::ink, 0.3);
	// One eye is 2 lower than the other, so that the face sits as crooked as the blot. The ink has
	// to be there first, since it is the ground for eyes and teeth.
	eye(pen, -10, 1, 5, 3.4);
	eye(pen, 10, 3, 5, 3.4);
	for(const double x : {-14.0, -6.0, 2.0, 10.0})
		pen.line(1).shape({at(x - 3, 12), at(x + 3, 12), at(x, 18)}, palette::paper);
	pen.mark({{-24, 14}, {-25, 25}}, 2.4).mark({{17, 14}, {18, 22}}, 2);
}

// The mask of a demon, carried by the fear of those who hunt it. Nobody is behind it.
void maskBody(Pen& pen)
{
	for(const double side : {-1.0, 1.0})
	{
		wisp(pen, {at(side * 14, 36), at(side * 28, 47), at(side * 44, 42)}, 9);
		ink(pen, {at(side * 20, 8), at(side * 34, 2), at(side * 42, -14), at(side * 47, -8), at(side * 45, 12),
					 at(side * 34, 22), at(side * 20, 22)});
	}
	ink(pen, {{-18, 8}, {18, 8}, {27, 34}, {16, 46}, {0, 40}, {-16, 46}, {-27, 34}});
	// Somebody has given it a tiger's skin, as in the pictures.
	washed(pen, {{-24, 27}, {0, 31}, {24, 27}, {28, 40}, {12, 45}, {0, 40}, {-12, 45}, {-28, 40}}, rgb(0xf0b840),
		rgb(0xa8641c));
	for(const double x : {-18.0, -8.0, 3.0, 13.0, 21.0})
		pen.canvas().brush({at(x, 29), at(x + 3, 35), at(x - 1, 41)}, {1, 3.4, 1}, palette::ink, 0.1);
	// Horns and hair are painted before the mask, which then hides their roots behind its brow.
	for(const double side : {-1.0, 1.0})
		washed(pen, {at(side * 9, -30), at(side * 15, -42), at(side * 27, -50), at(side * 26, -38), at(side * 21, -25)},
			rgb(0xf4e4b4), rgb(0xa07838));
	for(int i = 0; i < 9; ++i)
	{
		const double x = -24 + i * 6;
		// The further a lock is from the middle, the more it falls. At x 0 it stands up to -40; at
		// x -24 it passes -27.6, -30.8 and ends at -33.6, -23.2.
		pen.canvas().brush(
			{at(x * 0.8, -28), at(x * 1.15, -38 + std::abs(x) * 0.3), at(x * 1.4, -40 + std::abs(x) * 0.7)},
			{7, 5, 0.6}, dark, 0.2);
	}
	washed(pen, {{0, -33}, {-23, -27}, {-29, -6}, {-24, 12}, {-11, 25}, {11, 25}, {24, 12}, {29, -6}, {23, -27}},
		rgb(0xd83a30), rgb(0x7a1820));
	pen.mark({{-6, -28}, {-3, -20}}, 1.4, rgb(0x5a1018)).mark({{6, -28}, {3, -20}}, 1.4, rgb(0x5a1018));
	pen.line(1.6).blob({{-5, -4}, {5, -4}, {9, 5}, {0, 8}, {-9, 5}}, rgb(0xb82a28));
}

void maskFace(Pen& pen)
{
	for(const double side : {-1.0, 1.0})
	{
		// Behind the eyes there is only the evening.
		pen.line(1.6).blob(
			{at(side * 6, -8), at(side * 13, -14), at(side * 21, -12), at(side * 17, -4)}, rgb(0x120a16));
		pen.canvas().glow(side * 13, -9, 8, ember.faded(0.8));
		pen.canvas().brush({at(side * 4, -15), at(side * 13, -21), at(side * 24, -19)}, {2, 6, 2}, palette::gold, 0.1);
		// These tusks point upwards, from 13 to 0. The mouth painted after the loop covers their
		// roots.
		pen.line(1.3).shape({at(side * 9, 13), at(side * 15, 12), at(side * 13, 0)}, palette::snow);
	}
	pen.line(1.6).blob({{-17, 11}, {0, 13}, {17, 11}, {11, 20}, {-11, 20}}, rgb(0x1a0a10));
	for(const double x : {-6.0, 0.0, 6.0})
		pen.line(1).shape({at(x - 2.6, 13), at(x + 2.6, 13), at(x, 17)}, palette::gold);
}

// All the stolen seats of a capital, and on top the one that was never taken.
void seatsBody(Pen& pen)
{
	// The light comes first, so that it shines from behind the empty chair and not over it.
	pen.canvas().glow(0, -26, 30, rgb(0xffc070, 0.75));
	for(const double side : {-1.0, 1.0})
	{
		wisp(pen, {at(side * 32, 42), at(side * 42, 49), at(side * 51, 43)}, 9);
		ink(pen, {at(side * 26, 14), at(side * 38, 9), at(side * 43, -5), at(side * 47, 2), at(side * 44, 20),
					 at(side * 30, 26)});
	}
	// The dark mound holds the pile together, and its middle is the ground for the eyes of
	// seatsFace. Everything stacked on it follows.
	ink(pen, {{-42, 45}, {-34, 22}, {-22, 8}, {0, 2}, {22, 8}, {34, 22}, {42, 45}}, {0, 0.1f});
	cushion(pen, 38, 20, 7, rgb(0x6a5aa8));
	// What is placed is drawn around its own 0, 0, so the lambdas use local coordinates and need
	// to capture nothing.
	pen.placed(-28, 36, -14, 1, [](Pen& inner) { cushion(inner, 0, 15, 6, rgb(0xd8a24a)); });
	pen.placed(28, 36, 12, 1, [](Pen& inner) { cushion(inner, 0, 15, 6, rgb(0x4f8a6a)); });
	// A stool, upside down, and a folded one.
	pen.placed(-20, 20, 160, 1, [](Pen& inner) {
		// The legs start at 2, under a seat that reaches down to 3, and the seat comes after them
		// to hide the joint.
		inner.line(1.6)
			.box(-10, 2, 3.5, 11, darkWood, 1)
			.box(6.5, 2, 3.5, 11, darkWood, 1)
			.box(-13, -3, 26, 6, wood, 2);
	});
	pen.placed(22, 18, -14, 1, [](Pen& inner) {
		inner.cord({{-9, 11}, {9, -7}}, 2.6, wood).cord({{9, 11}, {-9, -7}}, 2.6, wood);
		inner.line(1.6).box(-12, -9, 24, 5, silk, 2);
	});
	// The upper corners of this cushion are at 3.5 and the posts of the chair end at 4, so the
	// chair stands on it. Moving one means moving the other.
	cushion(pen, 9, 17, 5.5, silk);
	// The empty chair.
	for(const double side : {-1.0, 1.0})
	{
		// As with the throne's posts, half the width is subtracted after mirroring, to keep both
		// sides equally far from the middle.
		pen.line(1.8).box(side * 14 - 2.2, -47, 4.4, 51, lacquer, 1);
		pen.box(side * 17 - 1.8, -18, 3.6, 12, lacquer, 1);
		pen.disc(side * 14, -48, 3, 3, palette::gold);
	}
	pen.shape({{-19, -44}, {19, -44}, {21, -38}, {-21, -38}}, lacquer).box(-13, -32, 26, 4, lacquer, 1);
	pen.box(-18, -12, 36, 6, lacquer, 2);
	// Comes after the seat board, whose upper edge at -12 it overlaps, so that it lies on the
	// chair.
	cushion(pen, -14.5, 14, 3.4, rgb(0xf4e4c8));
}

void seatsFace(Pen& pen)
{
	// The face looks out of the pile below the chair, and the chair itself stays empty.
	eye(pen, -8, 24, 5.4, 3.8);
	eye(pen, 8, 24, 5.4, 3.8);
	pen.mark({{-16, 17}, {-4, 20}}, 2, rim).mark({{16, 17}, {4, 20}}, 2, rim);
	// The teeth start at 31, level with the upper corners of the lowest cushion.
	for(const double x : {-9.0, -3.0, 3.0, 9.0})
		pen.line(1.2).shape({at(x - 2.6, 31), at(x + 2.6, 31), at(x, 36)}, palette::snow);
}

// The rows do not follow the order of the functions above: the mask stands before the throne. The
// unnamed namespace keeps this table apart from the one of the same name for the other ages.
constexpr std::array<Spirit, 8> spirits{{
	{"zabuton", cushionsBody, cushionsFace},
	{"misu", blindBody, blindFace},
	{"musubibumi", letterBody, letterFace},
	{"bakumakura", pillowBody, pillowFace},
	{"onimen", maskBody, maskFace},
	{"takamikura", throneBody, throneFace},
	{"meibo", registerBody, registerFace},
	{"kuseki", seatsBody, seatsFace},
}};

}

// Hands out a view of the constant table, in its order and without copying.
std::span<const Spirit> capitalSpirits()
{
	return spirits;
}

}
