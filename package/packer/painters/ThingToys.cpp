/*
 * Paints games, toys and instruments in the same way as the household objects: one private
 * function per picture, layered from back to front around the origin. Motifs that occur twice are
 * shared, either as a helper function such as the board under two games and the drum with and
 * without sticks, or as a local lambda that places a piece several times. Tilted objects are drawn
 * straight inside placed() and turned as a whole. A table pairs names with functions, and
 * toyDrawings() returns it as a span.
 */
#include "ThingInk.h"

// Spirit tools to play with: games, toys, instruments.
namespace things {
namespace {

void woodenDoll(Pen& pen)
{
	pen.blob({{-18, 0}, {-24, 42}, {24, 42}, {18, 0}}, palette::vermilion);
	ui::blossom(pen.canvas(), 0, 24, 13, palette::paper);
	pen.disc(0, -18, 27, 25, rgb(0xf6dcb4));
	// The hair follows the face because its lower edge, rising to y -26 at the sides and dipping
	// to -22 in the middle, cuts out the forehead.
	pen.blob({{-28, -16}, {-24, -40}, {0, -47}, {24, -40}, {28, -16}, {14, -26}, {0, -22}, {-14, -26}}, shadow);
	pen.mark({{-13, -13}, {-9, -11}, {-5, -13}}, 3).mark({{5, -13}, {9, -11}, {13, -13}}, 3);
	pen.dot(0, -4, 3, 2, palette::vermilion).dot(-16, -6, 4, 3, palette::blossom).dot(16, -6, 4, 3, palette::blossom);
}

// A thick board, seen from a corner.
void board(Pen& pen)
{
	pen.shape({{-46, -2}, {0, -22}, {46, -2}, {0, 20}}, rgb(0xe8c07a));
	// Both side faces are the top's front edges moved down by 20, and they share the corner line
	// from (0, 20) to (0, 40).
	pen.shape({{-46, -2}, {0, 20}, {0, 40}, {-46, 18}}, wood).shape({{46, -2}, {0, 20}, {0, 40}, {46, 18}}, darkWood);
	for(const double part : {0.25, 0.5, 0.75})
	{
		// Each pass draws one line in either direction between opposite edges of the top. For part
		// 0.5 these run from (-23, -12) to (23, 9) and from (23, -12) to (-23, 9). Three passes
		// divide the top into four by four fields. The end points derive from the top's corners
		// and must change with them.
		pen.mark({at(-46 + 46 * part, -2 - 20 * part), at(46 * part, 20 - 22 * part)}, 1.6);
		pen.mark({at(46 * part, -22 + 20 * part), at(-46 + 46 * part, -2 + 22 * part)}, 1.6);
	}
}

void chessPieces(Pen& pen)
{
	board(pen);
	const auto piece = [&](double x, double y, double turn, double size, const char* word, Paint ink) {
		// The inner callback holds the lambda's parameters by reference, so it may only run while
		// placed() is still active and must not be stored.
		pen.placed(x, y, turn, size, [&](Pen& inner) {
			inner.shape({{0, -32}, {18, -20}, {24, 28}, {-24, 28}, {-18, -20}}, rgb(0xeac88a));
			inner.canvas().text(word, 0, 6, 30, ink, Canvas::Face::Brush);
		});
	};
	// The smaller, farther piece comes first so that the nearer one can overlap it.
	piece(16, -22, 14, 0.62, "歩", palette::vermilion);
	piece(-12, -12, -8, 0.7, "王", palette::ink);
}

void spinningTop(Pen& pen)
{
	pen.placed(0, 0, 14, 1, [](Pen& inner) {
		inner.box(-4, -44, 8, 34, wood, 3);
		inner.shape({{-40, -6}, {40, -6}, {6, 44}, {-6, 44}}, palette::indigo.lighter(0.2));
		// Three discs share one centre and shrink from 42 to 12, so the largest must come first.
		// It also hides the cone's flat upper edge at y -6.
		inner.disc(0, -8, 42, 15, palette::vermilion).disc(0, -8, 27, 9, straw).disc(0, -8, 12, 4, palette::pine);
	});
	pen.mark({{-42, 34}, {-30, 40}}, 4).mark({{30, 40}, {44, 32}}, 4);
}

void threadBall(Pen& pen)
{
	pen.disc(0, 0, 42, 42, palette::vermilion);
	for(int i = 0; i < 6; ++i)
	{
		// Six petals stand 60 degrees apart, gold at the even steps and pink at the odd ones. They
		// reach 39 units out, which keeps them inside the ball's radius of 42, and the small disc
		// after the loop covers the centre where they meet.
		pen.placed(0, 0, i * 60, 1, [&](Pen& inner) {
			inner.line(2.5).blob(
				{{0, 0}, {-13, -18}, {0, -39}, {13, -18}}, i % 2 == 0 ? palette::gold : palette::blossom);
		});
	}
	pen.disc(0, 0, 7, 7, palette::paper).shine(-18, -28, 7, 4);
}

void cupAndBall(Pen& pen)
{
	// The string lies below the rest: its start disappears under the cup and its end under the
	// ball.
	pen.mark({{4, 10}, {30, 26}, {34, -4}, {22, -22}}, 3);
	pen.placed(-8, 8, -14, 1, [](Pen& inner) {
		inner.box(-5, -30, 10, 72, wood, 4).shape({{0, -46}, {5, -28}, {-5, -28}}, wood);
		inner.shape({{-26, -12}, {-18, -2}, {18, -2}, {26, -12}, {18, 10}, {-18, 10}}, wood.lighter(0.15));
	});
	pen.disc(24, -26, 19, 19, palette::vermilion).shine(18, -33, 6, 4).dot(24, -10, 4, 2, palette::ink);
}

void kite(Pen& pen)
{
	pen.mark({{-10, 32}, {-22, 40}, {-12, 50}}, 4, palette::vermilion);
	pen.mark({{18, 30}, {10, 40}, {20, 50}}, 4, palette::vermilion);
	pen.placed(0, -6, 8, 1, [](Pen& inner) {
		inner.box(-32, -40, 64, 78, palette::paper, 2);
		// The coloured bands have no outline and stay two units inside the paper, which leaves the
		// paper's own outline intact.
		inner.line(0).box(-30, -38, 60, 16, palette::vermilion, 0).box(-30, 22, 60, 14, palette::indigo, 0);
		inner.canvas().text("竜", 0, 0, 42, palette::ink, Canvas::Face::Brush);
	});
}

// Of lacquered bronze, with a key in its back.
void clockworkCrab(Pen& pen)
{
	const Paint lacquer = rgb(0xe2573f);
	pen.cord({{0, -14}, {0, -30}}, 4, straw).disc(-8, -36, 9, 8, palette::gold).disc(8, -36, 9, 8, palette::gold);
	// The factor side mirrors x only, so one set of points serves both halves of the body.
	for(const double side : {-1.0, 1.0})
	{
		for(const double leg : {0.0, 1.0, 2.0})
			pen.cord({at(side * 26, 14 + leg * 5), at(side * (46 - leg * 5), 18 + leg * 8),
						 at(side * (48 - leg * 7), 32 + leg * 6)},
				4, lacquer.darker(0.15));
		pen.cord({at(side * 26, 2), at(side * 42, -8)}, 6, lacquer.darker(0.15));
		pen.blob({at(side * 34, -8), at(side * 28, -28), at(side * 38, -44), at(side * 39, -26), at(side * 50, -38),
					 at(side * 50, -14)},
			lacquer);
	}
	// The shell is painted over the inner ends of legs and arms and over the foot of the key, so
	// it has to follow them.
	pen.blob({{-36, 10}, {-26, -12}, {0, -18}, {26, -12}, {36, 10}, {20, 32}, {-20, 32}}, lacquer);
	pen.disc(-12, 2, 7, 8, palette::snow).disc(12, 2, 7, 8, palette::snow);
	pen.dot(-11, 3, 3, 4, palette::ink).dot(11, 3, 3, 4, palette::ink);
	pen.mark({{-6, 18}, {0, 21}, {6, 18}}, 3).dot(-22, 14, 3, 3, palette::gold).dot(22, 14, 3, 3, palette::gold);
}

void flute(Pen& pen)
{
	pen.placed(0, 0, -34, 1, [](Pen& inner) {
		inner.box(-52, -8, 104, 16, rgb(0xa0522d), 6);
		for(const double x : {-32.0, -2.0, 10.0, 22.0, 34.0})
		{
			inner.dot(x, -1, 3.5, 3, palette::ink);
		}
		inner.box(-20, -9, 7, 18, palette::gold, 1).box(42, -9, 6, 18, palette::gold, 1);
	});
	// The cord and tassel are drawn outside the turned space so that they hang straight down.
	// Their start at (34, -22) lies on the tilted tube and has to be moved by hand if the turn
	// changes.
	pen.cord({{34, -22}, {40, 0}, {34, 14}}, 3, palette::vermilion)
		.shape({{29, 14}, {39, 14}, {42, 34}, {27, 34}}, palette::vermilion);
}

void lute(Pen& pen)
{
	pen.placed(0, 4, 30, 1, [](Pen& inner) {
		inner.box(-5, -52, 10, 36, darkWood, 2);
		inner.blob({{0, -26}, {-22, 4}, {-26, 30}, {0, 44}, {26, 30}, {22, 4}}, rgb(0xc27c3e));
		inner.mark({{-12, 8}, {-15, 18}, {-11, 26}}, 3.5).mark({{12, 8}, {15, 18}, {11, 26}}, 3.5);
		inner.box(-12, 30, 24, 5, shadow, 1);
		for(const double string : {-1.5, -0.5, 0.5, 1.5})
			inner.mark({at(string * 2, -46), at(string * 5, 30)}, 1.4, palette::paper);
		inner.mark({{-14, -44}, {14, -44}}, 5, darkWood).mark({{-14, -36}, {14, -36}}, 5, darkWood);
	});
}

void shellGame(Pen& pen)
{
	const auto half = [&](double x, double y, double turn, Paint paint) {
		pen.placed(x, y, turn, 1, [&](Pen& inner) {
			inner.blob({{0, 22}, {-28, 10}, {-26, -12}, {0, -24}, {26, -12}, {28, 10}}, palette::paper);
			// Only the coloured field goes without an outline; the width is set back to 4.5 before
			// the blossom.
			inner.line(0).disc(0, 0, 18, 13, paint).line(4.5);
			ui::blossom(inner.canvas(), 0, 0, 10, palette::blossom);
		});
	};
	half(14, -20, 14, palette::gold);
	half(-12, 18, -12, palette::indigo.lighter(0.3));
}

void bow(Pen& pen)
{
	pen.placed(3, -4, 45, 1, [](Pen& inner) {
		// String, bow and arrow are laid out level and symmetric to x = 0, then turned together by
		// 45 degrees. The string's middle at (0, 28) meets the arrow's tail, and the feathers
		// painted last cover that spot.
		inner.mark({{-46, 14}, {0, 28}, {46, 14}}, 3);
		inner.cord({{-48, 14}, {-34, -8}, {-12, -14}, {0, -9}, {12, -14}, {34, -8}, {48, 14}}, 6, palette::vermilion);
		inner.box(-2, -34, 4, 64, wood, 1).shape({{0, -52}, {8, -32}, {-8, -32}}, steel);
		inner.shape({{0, 24}, {8, 18}, {8, 36}, {0, 32}, {-8, 36}, {-8, 18}}, palette::snow);
	});
}

// Its whorls climb to the left up to the golden mouthpiece, its wide mouth opens to the right.
void conch(Pen& pen)
{
	const Paint shell = rgb(0xfbf1dc);
	const Paint bands = rgb(0x9c5a34);
	pen.cord({{-40, -32}, {-32, 22}, {-4, 44}, {16, 36}}, 4, palette::vermilion);
	pen.shape({{-52, -42}, {-42, -49}, {-28, -34}, {-36, -25}}, palette::gold);
	// The whorls grow from left to right, each one covering the edge of the one before. Their
	// shade lightens along the way, from 0.14 darker through 0.07 to the plain shell colour.
	pen.blob({{-36, -32}, {-24, -38}, {-16, -24}, {-26, -12}, {-36, -20}}, shell.darker(0.14));
	pen.blob({{-26, -32}, {-10, -42}, {4, -20}, {-8, 0}, {-26, -10}}, shell.darker(0.07));
	pen.blob({{-12, -34}, {8, -46}, {34, -38}, {50, -8}, {44, 34}, {26, 45}, {0, 26}, {-14, 0}}, shell);
	// The lip rolls outward around a dark slit.
	pen.blob({{30, -26}, {45, -8}, {41, 28}, {27, 40}, {18, 26}, {22, 0}}, rgb(0xf6bf94));
	pen.line(0).blob({{32, -14}, {37, -4}, {34, 22}, {27, 31}, {25, 20}, {28, 0}}, rgb(0x4a2c3a)).line(4.5);
	pen.mark({{-21, -22}, {-18, -30}}, 4, bands).mark({{-8, -12}, {-4, -24}, {-8, -34}}, 4.5, bands);
	pen.mark({{4, 18}, {10, 2}, {8, -14}}, 5, bands).mark({{8, -24}, {4, -34}}, 4.5, bands);
	pen.mark({{18, -20}, {22, -32}}, 4.5, bands);
}

void drumWithoutSticks(Pen& pen)
{
	pen.blob({{-36, -22}, {-42, 8}, {-36, 36}, {0, 44}, {36, 36}, {42, 8}, {36, -22}}, palette::vermilion.darker(0.08));
	pen.disc(0, -20, 38, 15, palette::paper);
	for(const double x : {-32.0, -16.0, 0.0, 16.0, 32.0})
	{
		// The cosine bends the row of studs like the drum's front rim: y is 5 in the middle, about
		// 3 at x = 16 and about -1 at x = 32.
		pen.dot(x, -2 + 7 * std::cos(x / 22), 3, 3, palette::gold);
	}
	pen.disc(0, -20, 10, 4, shadow);
}

void drum(Pen& pen)
{
	// The sticks are added on top of the finished drum, so a change to the plain drum shows in
	// both pictures.
	drumWithoutSticks(pen);
	pen.cord({{-6, -22}, {-30, -46}}, 5, wood).cord({{10, -22}, {38, -46}}, 5, wood);
}

void boardGame(Pen& pen)
{
	board(pen);
	// Stones are flattened to 8 by 5 to match the slanted view of the board.
	pen.line(3).disc(-12, -5, 8, 5, shadow).disc(8, 4, 8, 5, palette::snow).disc(12, -9, 8, 5, shadow);
	pen.disc(-4, 9, 8, 5, palette::snow);
}

void dice(Pen& pen)
{
	const auto cube = [&](double x, double y, double turn, int eyes) {
		pen.placed(x, y, turn, 1, [&](Pen& inner) {
			inner.box(-20, -20, 40, 40, palette::paper, 7);
			// A value of 1 gives the single large red eye; any other value draws five, so a
			// further count would need its own branch.
			if(eyes == 1)
			{
				inner.dot(0, 0, 8, 8, palette::vermilion);
			}
			else
			{
				inner.dot(-9, -9, 4, 4, palette::ink).dot(9, -9, 4, 4, palette::ink).dot(0, 0, 4, 4, palette::ink);
				inner.dot(-9, 9, 4, 4, palette::ink).dot(9, 9, 4, 4, palette::ink);
			}
		});
	};
	cube(18, -18, 16, 5);
	cube(-16, 18, -12, 1);
}

// The array shares its name with the one for the household tools; the unnamed namespace keeps the
// two apart.
constexpr Drawing all[] = {
	{"kokeshi", woodenDoll},
	{"shogi", chessPieces},
	{"koma", spinningTop},
	{"temari", threadBall},
	{"kendama", cupAndBall},
	{"tako", kite},
	{"kani", clockworkCrab},
	{"fue", flute},
	{"biwa", lute},
	{"kaiawase", shellGame},
	{"yumi", bow},
	{"sugoroku", dice},
	{"horagai", conch},
	{"taiko", drum},
	{"kodaiko", drumWithoutSticks},
	{"igo", boardGame},
};

}

std::span<const Drawing> toyDrawings()
{
	return all;
}

}
