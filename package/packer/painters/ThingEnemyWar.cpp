/*
 * Draws ten shadow enemies, each split into a function for the body and one for the face. A table
 * joins the two under a name, and warSpirits hands that table out. The functions keep nothing
 * between calls; all they work on is the Pen they are given. Coordinates run about 50 units each
 * way from a centre at 0, 0, with y growing downwards. Later strokes lie over earlier ones, so the
 * order within a body decides what is in front. Faces use fixed positions that fit their own body,
 * so a body part that moves has to take its face along.
 */
#include "ThingShadow.h"

#include <array>

// The shadows of the years of war, of Nara and of the great clock: they miss whoever is late, the rest of a sentence,
// and tomorrow.
namespace things {
namespace {

constexpr Paint lacquer = rgb(0x7a2030);
constexpr Paint bronze = rgb(0xb08a48);
// Only a short name for the palette's colour: a change there reaches the chopsticks, cords and
// clock hand drawn here.
constexpr Paint vermilion = palette::vermilion;

// Draws one triangle for each x, 5.6 wide with its base on y and its tip at y + length, so a
// positive length points down. Places 5 apart overlap by 0.6 and make a closed row; 6 apart leaves
// a gap of 0.4. An empty list draws nothing.
void teeth(Pen& pen, const std::vector<double>& places, double y, double length, Paint paint = palette::snow)
{
	for(const double x : places)
		pen.line(1.2).shape({at(x - 2.8, y), at(x + 2.8, y), at(x, y + length)}, paint);
}

// A supper that was put aside for somebody. It has been cold for a hundred days.
void supperBody(Pen& pen)
{
	wisp(pen, {{-22, 40}, {-36, 48}, {-50, 42}}, 8);
	wisp(pen, {{22, 40}, {36, 48}, {50, 42}}, 8);
	for(const double side : {-1.0, 1.0})
	{
		// The arms are written once for the right and mirrored by multiplying x with side; y stays
		// as it is. The same trick serves the other bodies wherever left and right match.
		ink(pen, {at(side * 20, 22), at(side * 32, 24), at(side * 34, 46), at(side * 22, 46)});
		ink(pen, {at(side * 28, 12), at(side * 40, 6), at(side * 44, -8), at(side * 49, -4), at(side * 47, 14),
					 at(side * 30, 24)});
		// A chopstick in each hand.
		pen.placed(side * 44, -10, side * 7, 1, [](Pen& inner) {
			// These points are relative to the hand: the stick reaches 12 below it and 34 above.
			// Because the turn is multiplied by side as well, the two sticks lean in opposite
			// directions.
			inner.line(1.4).shape({{-1.6, 12}, {1.6, 12}, {1, -34}, {-1, -34}}, vermilion);
		});
	}
	washed(pen, {{-40, 12}, {40, 12}, {37, 24}, {0, 27}, {-37, 24}}, lacquer, rgb(0x2d0c18));
	pen.mark({{-38, 14}, {0, 16}, {38, 14}}, 1.6, palette::gold);
	// Soup with a skin on it, and a pickled plum.
	pen.line(1.8).bowl(-27, 4, 11, 10, rgb(0x2a2030)).disc(-27, 4, 11, 3, rgb(0x8a6a4a));
	pen.disc(28, 10, 10, 3.4, porcelain).disc(28, 6, 4.6, 4.4, rgb(0xd0485a));
	// The heap of rice comes before its bowl, which then hides the lower edge from y -12 down.
	washed(pen, {{-21, -12}, {-15, -32}, {0, -42}, {15, -32}, {21, -12}, {0, -6}}, palette::snow, rgb(0xbfb4d4));
	// Both ends of a grain use the same two noise values, so it is a stroke of 2 across and 2 down
	// wherever it lands. Different values at the two ends would make long scratches of them.
	for(int i = 0; i < 16; ++i)
		pen.mark({at(-14 + 28 * ui::noise(i, 1), -30 + 18 * ui::noise(i, 4)),
					 at(-12 + 28 * ui::noise(i, 1), -28 + 18 * ui::noise(i, 4))},
			1.6, rgb(0xa89cc0));
	pen.line(2).bowl(0, -12, 23, 24, rgb(0x3f5a8a)).disc(0, -12, 23, 4.6, rgb(0xe8e4f0, 0.9));
	pen.mark({{-18, 0}, {0, 4}, {18, 0}}, 1.4, palette::snow);
	// What rises from it isn't steam any more.
	for(const double x : {-9.0, 8.0})
		pen.canvas().brush({at(x, -40), at(x + 5, -44), at(x - 2, -48), at(x + 4, -52)}, {1, 3, 2, 0.5}, dark, 0.4);
}

void supperFace(Pen& pen)
{
	// The eyes at y -24 look out of the rice, above the bowl's rim at -12, while the mouth from -8
	// to 2 lies on the side of the bowl.
	eye(pen, -8, -24, 4, 3);
	eye(pen, 8, -24, 4, 3);
	pen.mark({{-14, -30}, {-5, -28}}, 1.8).mark({{14, -30}, {5, -28}}, 1.8);
	pen.line(1.5).blob({{-10, -8}, {0, -6}, {10, -8}, {7, 2}, {-7, 2}}, rgb(0x1c0a14));
	teeth(pen, {-5, 0, 5}, -7, 5);
}

// A conch that was to call everybody back at nightfall.
void conchBody(Pen& pen)
{
	wisp(pen, {{-10, 38}, {-28, 47}, {-48, 42}}, 9);
	wisp(pen, {{14, 38}, {30, 48}, {50, 44}}, 9);
	ink(pen, {{-8, 18}, {16, 16}, {26, 44}, {6, 38}, {-14, 46}, {-18, 32}});
	ink(pen, {{-26, 2}, {-40, 8}, {-48, 24}, {-43, 30}, {-36, 20}, {-24, 14}});
	washed(pen,
		{{-34, -4}, {-30, -26}, {-10, -38}, {12, -36}, {32, -24}, {47, -40}, {44, -18}, {36, 4}, {20, 20}, {-6, 26},
			{-26, 16}},
		rgb(0xf6d8b0), rgb(0xa85a50));
	// Whorls towards the point.
	for(const auto& [x, y, size] : Poses{{12, -18, 14}, {24, -22, 10}, {34, -27, 7}})
		pen.canvas().brush(
			{at(x - size * 0.3, y - size), at(x + size * 0.5, y - size * 0.1), at(x - size * 0.2, y + size)}, {1, 3, 1},
			rgb(0x7a3a3a), 0.1);
	for(const auto& [x, y] : Places{{-14, -33}, {2, -36}, {16, -33}, {28, 6}, {14, 16}})
		pen.line(1.4).disc(x, y, 3.4, 3, rgb(0xe8a880));
	// The dark mouth of the shell, from x -30 to 2, is the ground on which conchFace puts its eyes
	// and lips.
	pen.line(2).blob({{-30, -12}, {-12, -24}, {2, -12}, {2, 8}, {-12, 19}, {-28, 8}}, rgb(0x2a0f1c));
	// The cord by which it was carried.
	pen.cord({{38, -34}, {46, -10}, {30, 18}, {34, 34}}, 2.6, vermilion);
	// Hung at y 38 with its upper edge 4 higher, the tassel begins at 34, just where the cord
	// ends.
	pen.placed(34, 38, 8, 1, [](Pen& inner) {
		inner.line(1.3).shape({{-4, -4}, {4, -4}, {6, 9}, {-6, 9}}, vermilion);
	});
	pen.line(1.5).shape({{42, -36}, {50, -48}, {54, -42}, {47, -32}}, bronze);
}

void conchFace(Pen& pen)
{
	eye(pen, -20, -7, 4.4, 3.2);
	eye(pen, -7, -8, 4.4, 3.2);
	// The brows get a paint of their own because they lie on the dark opening and not on the pale
	// shell.
	pen.mark({{-27, -13}, {-16, -12}}, 2, rim).mark({{0, -14}, {-11, -13}}, 2, rim);
	// It holds its breath.
	pen.line(1.4).disc(-13, 7, 5, 4.2, rgb(0xd86a60)).dot(-13, 7, 2.2, 1.6, rgb(0x2a0f1c));
	pen.dot(-23, 4, 3, 2, rgb(0xff8a70, 0.7)).dot(-4, 4, 3, 2, rgb(0xff8a70, 0.7));
}

// A flag on which somebody has sewn the last evening with everybody.
void flagBody(Pen& pen)
{
	for(const double side : {-1.0, 1.0})
		wisp(pen, {at(side * 16, 40), at(side * 34, 49), at(side * 52, 42)}, 9);
	// Pole and crossbar come before the cloth, whose upper edge at -41 then overlaps the bar, so
	// that the flag seems to hang in front of it.
	pen.cord({{-33, 50}, {-32, 0}, {-33, -46}}, 4, wood).cord({{-37, -43}, {38, -43}}, 3.4, wood);
	pen.line(1.4).disc(-33, -47.5, 3.4, 3.4, palette::gold).disc(39, -43, 3, 3, palette::gold);
	washed(pen,
		{{-30, -41}, {36, -41}, {38, -12}, {34, 14}, {39, 36}, {27, 31}, {18, 42}, {8, 33}, {-4, 43}, {-14, 33},
			{-26, 39}, {-31, 10}},
		rgb(0xf4e6cc), rgb(0x9a6a78));
	pen.canvas().glow(3, -8, 36, rgb(0xff9a4a, 0.85));
	// The sun's centre at 3, -8 and its radius of 25 are repeated as plain numbers in the stitches
	// and in flagFace; they have to change together.
	pen.line(2.2).disc(3, -8, 25, 25, rgb(0xf0602e));
	// Each point has its own width: 2 at the ends and 7 in the middle, so the highlight swells and
	// runs out.
	pen.canvas().brush({{-16, -20}, {2, -27}, {20, -20}}, {2, 7, 2}, rgb(0xffc070, 0.75), 0.3);
	// Large stitches by somebody who can't sew.
	for(int i = 0; i < 20; ++i)
	{
		// Twenty steps of 18 degrees go once round the sun. A different second argument to noise
		// for each quantity keeps length and slant from varying in step.
		const double angle = i * ui::pi / 10;
		// With a noise of 0 a stitch goes from 22.5 to 28 and so crosses the sun's edge at 25,
		// which is what makes it look sewn on.
		const double inner = 22.5 + 1.5 * ui::noise(i, 2);
		const double outer = 28 + 3 * ui::noise(i, 9);
		const double slant = 0.09 * ui::noise(i, 5);
		// Only the outer end gets the slant, so the stitches lean instead of pointing straight
		// away from the centre.
		pen.mark({at(3 + inner * std::cos(angle), -8 + inner * std::sin(angle)),
					 at(3 + outer * std::cos(angle + slant), -8 + outer * std::sin(angle + slant))},
			1.9, palette::ink);
	}
	ink(pen, {{34, -20}, {44, -18}, {50, -2}, {49, 14}, {43, 12}, {42, 0}, {34, -8}});
	// Needle and thread.
	pen.cord({{24, 18}, {34, 32}, {44, 26}, {45, 12}}, 1.2, rgb(0xffa050));
	// The needle's blunt end at y 10 meets the thread, which stops at 45, 12.
	pen.line(1.2).shape({{44, 10}, {47, 10}, {51, 38}, {49, 38}}, steel);
}

void flagFace(Pen& pen)
{
	for(const double side : {-1.0, 1.0})
	{
		// Mirrored about x 3, the middle of the sun, and not about 0: the eyes' glow lies at -6
		// and 12.
		pen.canvas().glow(3 + side * 9, -13, 9, rgb(0xfff0a0, 0.9));
		pen.line(1.6).blob(
			{at(3 + side * 3, -14), at(3 + side * 10, -20), at(3 + side * 17, -14), at(3 + side * 10, -9)},
			rgb(0xfff4c8));
		pen.dot(3 + side * 9, -14, 2.4, 3.8, palette::ink);
	}
	// Its mouth has been sewn up, too.
	pen.mark({{-10, 3}, {3, 7}, {16, 3}}, 2.6, rgb(0x3a0c10));
	for(const double x : {-7.0, -1.0, 5.0, 11.0})
		pen.mark({at(x, 0), at(x + 2, 10)}, 1.7, palette::ink);
}

// A deer that bows. Somebody used to answer with a biscuit.
void deerBody(Pen& pen)
{
	wisp(pen, {{-18, 42}, {-32, 48}, {-48, 43}}, 7);
	wisp(pen, {{24, 42}, {36, 48}, {50, 43}}, 7);
	for(const double x : {-14.0, -3.0, 18.0, 29.0})
		ink(pen, {at(x - 4, 14), at(x + 5, 14), at(x + 3, 46), at(x - 2, 46)}, {0, 0.2f});
	// The trunk follows the legs and covers their tops, which begin at y 14, well inside it.
	ink(pen, {{-18, 2}, {4, -6}, {28, -4}, {38, 8}, {35, 24}, {10, 28}, {-14, 24}});
	ink(pen, {{34, 0}, {44, -8}, {45, 2}, {38, 9}});
	for(const auto& [x, y] : Places{{0, 5}, {10, 0}, {20, 3}, {6, 13}, {17, 12}, {28, 10}})
		pen.dot(x, y, 2.3, 1.9, rgb(0xf0d8b8, 0.9));
	// The neck goes down into the bow.
	ink(pen, {{-20, 22}, {-10, 2}, {-22, -10}, {-34, -4}, {-36, 12}, {-28, 22}});
	// The head is laid over the neck, so the neck's outline doesn't run across the cheek.
	washed(pen, {{-22, -14}, {-38, -12}, {-47, 2}, {-46, 18}, {-38, 22}, {-28, 12}, {-18, 0}}, rgb(0xc08a5a),
		rgb(0x5a3428));
	ink(pen, {{-20, -8}, {-8, -14}, {-6, -6}, {-16, 0}}, {0, 0});
	// Its antlers are hung with wishes.
	for(const auto& [x, y, turn] : Poses{{-23, -13, 16}, {-34, -12, -10}})
		pen.placed(x, y, turn, 1, [](Pen& inner) {
			// Drawn upright from its root at 0, 0, so one drawing serves both antlers and only
			// place and turn differ. The two side branches start on the stem, at y -12 and -18.
			inner.line(1.2)
				.cord({{0, 0}, {2, -13}, {-2, -29}}, 3, rgb(0xe8d4a8))
				.cord({{1, -12}, {10, -20}}, 2.2, rgb(0xe8d4a8))
				.cord({{1, -18}, {-7, -25}}, 2.2, rgb(0xe8d4a8));
			// The corners are slightly uneven on purpose of the numbers: a tie at 7, -17 has its
			// upper edge from 3, -19 to 11, -18, so the papers hang a little askew.
			for(const auto& [tieX, tieY] : Places{{7, -17}, {-5, -23}, {1, -7}})
				inner.line(1).shape(
					{at(tieX - 4, tieY - 2), at(tieX + 4, tieY - 1), at(tieX + 3, tieY + 3), at(tieX - 3, tieY + 3)},
					palette::snow);
		});
}

void deerFace(Pen& pen)
{
	// One eye is enough, for the head is seen from the side, with its nose at the lower left.
	eye(pen, -31, 0, 3.8, 3);
	pen.mark({{-37, -6}, {-27, -4}}, 1.8);
	pen.dot(-43.5, 17, 3, 2.6, palette::ink);
	pen.mark({{-44, 21}, {-39, 22}, {-35, 18}}, 1.4);
	// The word imitates the sound or gesture of a quick bow.
	pen.canvas().text("ぺこり", -26, 33, 8, palette::paper, Canvas::Face::Brush, dark, 2.2);
}

// A votive tablet with the beginning of a wish.
void tabletBody(Pen& pen)
{
	wisp(pen, {{-14, 40}, {-30, 48}, {-47, 42}}, 8);
	wisp(pen, {{14, 40}, {30, 48}, {47, 42}}, 8);
	ink(pen, {{-16, 22}, {16, 22}, {22, 45}, {6, 40}, {0, 46}, {-6, 40}, {-22, 45}});
	for(const double side : {-1.0, 1.0})
		ink(pen, {at(side * 34, 2), at(side * 44, 8), at(side * 42, 26), at(side * 14, 34), at(side * 12, 28),
					 at(side * 34, 20)});
	washed(pen, {{0, -36}, {-40, -16}, {-38, 26}, {0, 28}, {38, 26}, {40, -16}}, rgb(0xecc78c), rgb(0xa8703c));
	for(const double y : {-8.0, 4.0, 17.0})
		pen.mark({at(-37, y), at(-10, y + 2), at(12, y - 1), at(37, y + 1)}, 0.8, rgb(0x9a6a3a, 0.6));
	// The roof comes after the board and covers its upper slopes; the cord and its hole follow, so
	// that they stay visible on top of the roof.
	washed(pen, {{0, -41}, {-46, -18}, {-43, -11}, {0, -31}, {43, -11}, {46, -18}}, rgb(0x9a5a38), rgb(0x54281c));
	pen.cord({{-8, -28}, {-4, -44}, {0, -50}, {4, -44}, {8, -28}}, 2.4, vermilion);
	pen.disc(0, -24, 3, 3, rgb(0x54281c));
}

void tabletFace(Pen& pen)
{
	// It says "please," and breaks off at the comma. Japanese columns run from right to left, so
	// the text stands at the right and the line still to be written at the left. Eyes and mouth
	// are moved to about x -5 to leave room for it.
	pen.canvas().column("どうか、", 26, 6, 8, palette::ink, Canvas::Face::Brush);
	eye(pen, -16, -5, 4.6, 3.2);
	eye(pen, 5, -5, 4.6, 3.2);
	pen.mark({{-23, -11}, {-11, -13}}, 2).mark({{12, -11}, {0, -13}}, 2);
	pen.line(1.5).blob({{-15, 9}, {-5, 6}, {5, 9}, {3, 18}, {-5, 20}, {-13, 18}}, rgb(0x2a0d14));
	teeth(pen, {-10, -5, 0}, 9, 5);
	// A line that is still empty.
	pen.mark({{-29, -4}, {-29, 22}}, 1.2, rgb(0x9a6a3a));
}

// A long letter whose writer stopped in the middle of a word.
void scrollBody(Pen& pen)
{
	// The glow has to come first, or it would tint the paper and the arms instead of shining out
	// behind them.
	pen.canvas().glow(0, -4, 42, rgb(0xffb060, 0.5));
	wisp(pen, {{-20, 42}, {-36, 49}, {-52, 42}}, 9);
	for(const double side : {-1.0, 1.0})
		ink(pen, {at(side * 26, -30), at(side * 40, -34), at(side * 50, -18), at(side * 50, 2), at(side * 44, 4),
					 at(side * 41, -12), at(side * 30, -20)});
	// It has wound itself round whoever waits.
	washed(pen, {{-38, 20}, {-10, 28}, {24, 22}, {46, 28}, {46, 42}, {22, 36}, {-8, 43}, {-40, 36}}, rgb(0xd8c4a0),
		rgb(0x8a6a70));
	// This turn of the paper overlaps the one below it, and the hanging sheet, drawn next,
	// overlaps this one in turn. Drawn in another order the windings would no longer seem to come
	// forward as they rise.
	washed(pen, {{38, 4}, {10, 12}, {-22, 6}, {-46, 14}, {-46, 28}, {-22, 21}, {12, 27}, {40, 20}}, rgb(0xe8d8b8),
		rgb(0xa88478));
	// Six strokes, 12 apart, stand for lines of writing. They must come after the winding they lie
	// on and before the sheet that may cover their tops.
	for(const double x : {-34.0, -22.0, -10.0, 2.0, 14.0, 26.0})
		pen.canvas().brush({at(x, 14), at(x + 1, 18), at(x - 1, 22)}, {0.8, 1.8, 0.6}, rgb(0x6a5060, 0.8), 0.3);
	washed(pen, {{-27, -38}, {27, -38}, {26, -12}, {29, 10}, {8, 15}, {-12, 9}, {-28, 14}, {-26, -10}}, palette::snow,
		rgb(0xd4bc9a));
	// The roller spans y -47 to -36 and so hides the sheet's upper edge at -38. Its knobs sit at
	// -41.5, half way down.
	pen.line(2).box(-35, -47, 70, 11, rgb(0x3f5a7a), 4);
	for(const double side : {-1.0, 1.0})
		pen.disc(side * 38, -41.5, 4.6, 6.6, palette::gold);
	pen.mark({{-28, -43}, {28, -43}}, 1.2, rgb(0x8fb0cc));
	// The brush is still wet.
	pen.placed(47, 12, 24, 1, [](Pen& inner) {
		inner.line(1.4).box(-1.8, -22, 3.6, 24, bronze, 1.4).blob({{-3, 1}, {3, 1}, {0, 13}}, palette::ink);
	});
}

void scrollFace(Pen& pen)
{
	// It says "when morning comes" and has no main clause. As on the tablet, the face moves to the
	// left of the column.
	pen.canvas().column("朝になったら", 19, -13, 7, palette::ink, Canvas::Face::Brush);
	eye(pen, -16, -22, 4.8, 3.4);
	eye(pen, 3, -22, 4.8, 3.4);
	pen.mark({{-23, -29}, {-11, -30}}, 2).mark({{10, -29}, {-2, -30}}, 2);
	pen.line(1.6).blob({{-17, -12}, {-6, -15}, {5, -12}, {4, -4}, {-6, -2}, {-16, -4}}, rgb(0x1c0a14));
	for(const double x : {-12.0, -6.0, 0.0})
		pen.dot(x, -8.5, 1.6, 1.6, palette::paper);
}

// A calendar that lets nobody tear off its page.
void calendarBody(Pen& pen)
{
	wisp(pen, {{-20, 40}, {-36, 48}, {-50, 41}}, 8);
	wisp(pen, {{20, 40}, {36, 48}, {50, 41}}, 8);
	ink(pen, {{-18, 28}, {18, 28}, {25, 45}, {8, 41}, {0, 46}, {-8, 41}, {-25, 45}});
	pen.line(1.8).shape({{-33, -36}, {33, -36}, {36, 33}, {-36, 33}}, rgb(0x8a3a44));
	// Counts down so that the lowest page is drawn first: i = 2 begins at -27, -29 in the darker
	// shade, and i = 0 at -29, -31 in white on top. Counting up would bury the white page.
	for(int i = 2; i >= 0; --i)
		pen.line(1.1).shape({at(-29 + i, -31 + i), at(29 + i, -31 + i), at(31 + i, 27 + i), at(-30 + i, 28 + i)},
			i ? rgb(0xd8ccb8) : palette::snow);
	washed(
		pen, {{-30, -33}, {30, -33}, {31, 10}, {26, 20}, {31, 27}, {4, 25}, {-31, 28}}, palette::snow, rgb(0xd8c4b0));
	// The binding reaches down to y -32 and hides the upper edges of the pages, which lie between
	// -33 and -29.
	pen.line(2).box(-36, -44, 72, 12, rgb(0x5a2030), 3);
	for(const double x : {-20.0, 20.0})
		pen.disc(x, -38, 2.6, 2.6, palette::gold);
	// Hands that hold it down.
	for(const double side : {-1.0, 1.0})
		ink(pen, {at(side * 34, -8), at(side * 46, -4), at(side * 49, 14), at(side * 42, 24), at(side * 25, 26),
					 at(side * 24, 19), at(side * 39, 14)});
}

void calendarFace(Pen& pen)
{
	// The page reads "today".
	pen.canvas().text("今日", 0, -16, 17, vermilion, Canvas::Face::Brush);
	eye(pen, -11, 2, 4.6, 3);
	eye(pen, 11, 2, 4.6, 3);
	pen.mark({{-18, -4}, {-6, -2}}, 2).mark({{18, -4}, {6, -2}}, 2);
	// The middle of the stroke is higher than its ends, and with y growing downwards that makes
	// the corners of the mouth droop.
	pen.canvas().brush({{-10, 14}, {0, 10}, {10, 14}}, {1.2, 3.2, 1.2}, palette::ink, 0);
	pen.mark({{-5, 13}, {-6, 16}}, 1.2).mark({{5, 13}, {6, 16}}, 1.2);
}

// A clock on a stand, which knows each hour by its animal and stays at one.
void clockBody(Pen& pen)
{
	for(const double side : {-1.0, 1.0})
	{
		wisp(pen, {at(side * 22, 42), at(side * 36, 49), at(side * 50, 43)}, 8);
		ink(pen, {at(side * 18, -12), at(side * 32, -18), at(side * 42, -32), at(side * 47, -27), at(side * 43, -8),
					 at(side * 30, 0), at(side * 18, 0)});
	}
	washed(pen, {{-17, 10}, {17, 10}, {29, 46}, {-29, 46}}, rgb(0x8a5a3c), rgb(0x3a2020));
	pen.mark({{-20, 20}, {20, 20}}, 1.4, palette::gold).mark({{-25, 36}, {25, 36}}, 1.4, palette::gold);
	// Weights on their cords.
	for(const auto& [x, y] : Places{{-9, 30}, {10, 25}})
		pen.mark({at(x, 10), at(x, y)}, 1, palette::paper).line(1.3).box(x - 3.4, y, 6.8, 10, bronze, 1.5);
	// The case reaches down to y 12 and is drawn after the weights, whose cords start at 10, so
	// they seem to come out from inside it.
	washed(pen, {{-23, -28}, {23, -28}, {24, 12}, {-24, 12}}, rgb(0xd0a85a), rgb(0x6a4420));
	pen.line(1.6).shape({{-27, -27}, {27, -27}, {22, -33}, {-22, -33}}, bronze);
	pen.line(2).blob({{-14, -34}, {-12, -46}, {0, -51}, {12, -46}, {14, -34}}, rgb(0xe8c878));
	pen.mark({{-10, -45}, {-2, -49}}, 1.6, palette::snow);
	// The balance above, stopped.
	pen.cord({{-34, -40}, {-14, -42}}, 1.8, iron).line(1.2).box(-38, -40, 5, 8, iron, 1);
}

void clockFace(Pen& pen)
{
	pen.canvas().glow(0, -8, 24, ember.faded(0.7));
	pen.line(2).disc(0, -8, 18, 18, rgb(0xfff0d0));
	// The twelve animal signs in their order from rat to boar. The position in the array sets the
	// place on the dial, so the order must not change.
	constexpr std::array<std::string_view, 12> hours{
		"子", "丑", "寅", "卯", "辰", "巳", "午", "未", "申", "酉", "戌", "亥"};
	for(size_t i = 0; i < hours.size(); ++i)
	{
		// Sine for x and minus cosine for y put index 0 at the top and go clockwise by 30 degrees.
		// The rooster has index 9, thus 270 degrees, and lands at -14, -8 on the left, where the
		// hand points.
		const double angle = static_cast<double>(i) * ui::pi / 6;
		pen.canvas().text(hours[i], 14 * std::sin(angle), -8 - 14 * std::cos(angle), 5.2,
			hours[i] == "酉" ? vermilion : palette::ink, Canvas::Face::Brush);
	}
	eye(pen, -5, -10, 3.2, 2.6);
	eye(pen, 5, -10, 3.2, 2.6);
	// It has stopped at the hour of the rooster.
	pen.mark({{0, -6}, {-11, -6.6}}, 2.2, vermilion).dot(0, -6, 1.8, 1.8, palette::ink);
	pen.canvas().brush({{-5, 0}, {0, -2}, {5, 0}}, {0.8, 2, 0.8}, palette::ink, 0);
}

// The gear of all hours. It had thirteen teeth, and one was broken out.
void gearBody(Pen& pen)
{
	// The circle is divided by thirteen although twelve teeth are drawn; the thirteenth place
	// stays free.
	constexpr int places = 13;
	constexpr std::array<std::string_view, 12> hours{
		"子", "丑", "寅", "卯", "辰", "巳", "午", "未", "申", "酉", "戌", "亥"};
	for(const double side : {-1.0, 1.0})
	{
		wisp(pen, {at(side * 20, 40), at(side * 38, 50), at(side * 53, 42)}, 10);
		ink(pen, {at(side * 22, 18), at(side * 36, 28), at(side * 46, 20), at(side * 47, 28), at(side * 38, 40),
					 at(side * 20, 36)});
	}
	// The gap is at its foot.
	const auto turn = [](double tooth) { return ui::pi / 2 + tooth * 2 * ui::pi / places; };
	// Starts at 1 because place 0 points straight down and is the gap. A step is about 27.7
	// degrees, and the count goes clockwise from the foot.
	for(int i = 1; i < places; ++i)
	{
		// Turns a distance from the gear's centre at 0, -4 and an offset in fractions of a step
		// into a point.
		const auto corner = [&](double away, double aside) {
			return at(away * std::cos(turn(i + aside)), -4 + away * std::sin(turn(i + aside)));
		};
		// A tooth takes 0.72 of a step at its root and 0.52 at its tip, so it narrows outwards and
		// leaves a space beside its neighbour.
		washed(pen, {corner(29, -0.36), corner(45, -0.26), corner(46, 0.26), corner(29, 0.36)}, rgb(0xc08a54),
			rgb(0x6a3c28));
	}
	// The wheel has a radius of 34 and the teeth begin at 29, so it covers their roots and no seam
	// shows.
	washed(
		pen,
		[] {
			// Sixteen points, 22.5 degrees apart, stand in for a circle, because washed takes a
			// list of points. Inside this lambda the name hides the paint used for the conch's
			// brows.
			std::vector<Vec2> rim;
			for(int i = 0; i < 16; ++i)
				rim.push_back(at(34 * std::cos(i * ui::pi / 8), -4 + 34 * std::sin(i * ui::pi / 8)));
			return rim;
		}(),
		rgb(0xb07a48), rgb(0x4a2a24));
	// Tooth i carries sign i - 1, as teeth count from 1 and the array from 0. The first sign lands
	// near -13, 21, just left of the gap. Radius 28 keeps the signs between the hub at 19 and the
	// wheel's edge at 34.
	for(int i = 1; i < places; ++i)
		pen.canvas().text(hours[static_cast<size_t>(i) - 1], 28 * std::cos(turn(i)), -4 + 28 * std::sin(turn(i)), 8,
			palette::ink, Canvas::Face::Brush, rgb(0xf0d0a0), 1.4);
	pen.line(2).disc(0, -4, 19, 19, rgb(0x2a1822));
	// Four spokes a quarter turn apart. Their inner ends, 5 from the centre, disappear under the
	// eye that gearFace draws there.
	for(const double angle : {0.4, 1.97, 3.54, 5.11})
		pen.cord(
			{at(5 * std::cos(angle), -4 + 5 * std::sin(angle)), at(19 * std::cos(angle), -4 + 19 * std::sin(angle))},
			3.6, bronze);
}

void gearFace(Pen& pen)
{
	pen.canvas().glow(0, -4, 20, ember.faded(0.9));
	pen.line(2).disc(0, -4, 11, 10, palette::snow).disc(0, -3, 5, 6.4, vermilion).dot(-2, -6, 1.7, 1.9, palette::snow);
	pen.canvas().brush({{-15, -12}, {0, -19}, {15, -12}}, {1.4, 4, 1.4}, palette::ink, 0.1);
	// Where the tooth is missing it bites.
	pen.line(1.8).blob({{-11, 25}, {0, 22}, {11, 25}, {9, 40}, {0, 44}, {-9, 40}}, rgb(0x1a0810));
	// The missing tooth would have reached from y 25 to 41; the mouth fills that space from 22 to
	// 44. The upper teeth end at 31 and the lower ones at 36, which leaves it 5 open.
	teeth(pen, {-6, 0, 6}, 25, 6, ember);
	for(const double x : {-4.0, 3.0})
		pen.line(1.2).shape({at(x - 2.6, 41), at(x + 2.6, 41), at(x, 36)}, ember);
}

// A stone lantern, lit for a wish that stops before its verb.
void stoneLanternBody(Pen& pen)
{
	const Paint stone = rgb(0xb4aca0);
	const Paint shade = rgb(0x55505c);
	wisp(pen, {{-20, 42}, {-36, 48}, {-49, 40}}, 8);
	wisp(pen, {{20, 42}, {36, 48}, {49, 42}}, 8);
	// The arms are written out singly, not mirrored, because the right one is held higher: it ends
	// near y 4, the left one near 16.
	ink(pen, {{-16, 18}, {-34, 22}, {-45, 10}, {-48, 16}, {-40, 32}, {-16, 28}});
	ink(pen, {{16, 18}, {34, 16}, {44, 0}, {48, 4}, {42, 26}, {16, 28}});
	pen.line(2)
		.shape({{-10, 14}, {10, 14}, {13, 38}, {-13, 38}}, stone)
		.shape({{-26, 37}, {26, 37}, {28, 46}, {-28, 46}}, shade);
	pen.line(2).shape({{-21, 6}, {21, 6}, {26, 15}, {-26, 15}}, stone);
	pen.line(2).box(-18, -18, 36, 24, dark, 2);
	// The roof comes after the dark fire chamber and covers its upper edge at y -18. The eyes at
	// -9 remain free beneath the eaves.
	washed(pen, {{-7, -34}, {-22, -30}, {-38, -16}, {0, -14}, {38, -16}, {22, -30}, {7, -34}}, stone, shade);
	pen.line(2).blob({{0, -49}, {-6, -39}, {0, -33}, {6, -39}}, stone);
	pen.line(1.4).blob({{-36, -17}, {-26, -22}, {-14, -17}, {-24, -13}}, rgb(0x5f7f4c));
}

void stoneLanternFace(Pen& pen)
{
	eye(pen, -9, -9, 4.6, 3);
	eye(pen, 9, -9, 4.6, 3);
	pen.canvas().brush({{-7, 1}, {0, -2}, {7, 1}}, {1, 2.6, 1}, ember, 0);
	// The strip lies on the post, from y 15 to 37. Its middle is 26, the same y that the word
	// "please" gets.
	pen.line(1.2).box(-5, 15, 10, 22, palette::paper, 0.5);
	pen.canvas().column("どうか", 0, 26, 6, palette::ink, Canvas::Face::Brush);
}

// Each row is a name, a body and its face. The count is part of the type: a row too many doesn't
// compile, but a row too few leaves an empty entry at the end, so change the 10 with the rows.
constexpr std::array<Spirit, 10> spirits{{
	{"sametazen", supperBody, supperFace},
	{"hikigai", conchBody, conchFace},
	{"nuihi", flagBody, flagFace},
	{"ojigi", deerBody, deerFace},
	{"ema", tabletBody, tabletFace},
	{"iisashi", scrollBody, scrollFace},
	{"himekuri", calendarBody, calendarFace},
	{"yaguradokei", clockBody, clockFace},
	{"haguruma", gearBody, gearFace},
	{"toronokage", stoneLanternBody, stoneLanternFace},
}};

}

std::span<const Spirit> warSpirits()
{
	// The span only points at the table, which lives as long as the program, so callers may keep
	// it.
	return spirits;
}

}
