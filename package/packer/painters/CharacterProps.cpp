/*
 * Draws the things a figure holds, plus the hand or fist that holds them and a round crest.
 * drawProp picks one private painter by the prop, and that painter builds its picture around the
 * point (0, 0) of the current cairo matrix, with negative y pointing up. The caller therefore has
 * to move the matrix to the right spot first, and carryOf sorts the same props into ways of
 * carrying. Later strokes cover earlier ones, so the order of calls inside a painter decides what
 * lies in front. Colours come partly from the CharacterLook, so a prop matches its owner's
 * clothes.
 */
#include "CharacterBody.h"

#include "Lettering.h"

#include <cmath>

using ink::corner;
using ink::Line;

namespace {

constexpr Paint wood = rgb(0x9a6a42);
constexpr Paint steel = rgb(0xc9d2dc);

// An upright rod centred on x = 0. The lighter line sits left of the middle: with a width of 10
// the body spans -5 to 5 and the line runs at -2, 2.2 wide. It stops 4 short of both ends, so a
// rod needs to be clearly longer than 8.
void pole(cairo_t* cairo, double top, double bottom, double width, Paint paint)
{
	ink::shape(cairo,
		{corner(-width / 2, top), corner(width / 2, top), corner(width / 2, bottom), corner(-width / 2, bottom)}, paint,
		1.6);
	ink::pen(
		cairo, {{-width * 0.2, top + 4}, {-width * 0.2, bottom - 4}}, {width * 0.22, width * 0.22}, paint.lighter(0.4));
}

// Hangs down from (x, y). The cord takes the first 40% of the length and the skirt the rest, so a
// length of 74 gives about 30 of cord and 44 of skirt.
void tassel(cairo_t* cairo, double x, double y, double length, Paint paint)
{
	ink::pen(cairo, {{x, y}, {x + 2, y + length * 0.4}}, {2, 2}, paint.darker(0.3));
	ink::shape(cairo,
		{{x - 2, y + length * 0.4}, {x + 6, y + length * 0.4}, corner(x + 10, y + length), corner(x - 5, y + length)},
		paint, 1.3);
	ink::pen(cairo, {{x + 2, y + length * 0.5}, {x + 2, y + length - 2}}, {1, 0.6}, paint.darker(0.4));
}

void drawFan(cairo_t* cairo, const CharacterLook& look)
{
	// Tilts the fan and lowers its pivot. The ribs below meet at (0, 0) of this moved matrix.
	const ink::Moved moved(cairo, 0, 8, -0.28);
	Line leaf = {corner(-30, -34)};
	for(int i = 0; i <= 10; ++i)
	{
		// Eleven points on an arc of radius 96. The angles run from -2.52 to -2.52 + 10 * 0.19 =
		// -0.62, whose middle is -1.57, straight up, so the leaf is symmetric. The same formula
		// returns for the folds and the ribs and has to stay equal in the three loops.
		const double angle = -2.52 + i * 0.19;
		// The third value makes the two ends of the arc sharp corners while the points between
		// them stay rounded.
		leaf.push_back({std::cos(angle) * 96, std::sin(angle) * 96, i == 0 || i == 10});
	}
	leaf.push_back(corner(30, -34));
	leaf.push_back({0, -44});
	ink::fill(cairo, leaf, palette::paper.lighter(0.4), look.lining.mixed(palette::paper, 0.25), -40, -100);
	{
		// The extra braces end this clip before the ribs are drawn. The folds reach from radius 30
		// to 98, beyond the leaf on both sides, and are cut off at its edge.
		const ink::Inside inside(cairo, leaf);
		ink::ellipse(cairo, 10, -80, 22, 22, palette::vermilion.faded(0.85));
		for(int i = 0; i <= 10; ++i)
		{
			const double angle = -2.52 + i * 0.19;
			ink::pen(cairo,
				{{std::cos(angle) * 30, std::sin(angle) * 30}, {std::cos(angle) * 98, std::sin(angle) * 98}},
				{1.1, 1.1}, palette::inkBrown.faded(0.45));
		}
	}
	// Every second angle gets a rib, which makes six. They reach radius 46, just past the inner
	// edge of the leaf at 44, so no gap shows between wood and paper.
	for(int i = 0; i <= 10; i += 2)
	{
		const double angle = -2.52 + i * 0.19;
		ink::pen(cairo, {{0, 0}, {std::cos(angle) * 46, std::sin(angle) * 46}}, {3, 3.4}, wood.darker(0.2));
	}
	ink::contour(cairo, leaf, palette::ink, 1.6);
}

void drawSword(cairo_t* cairo, const CharacterLook& look)
{
	// The whole sword is built upright, hilt above and scabbard below, and leans through this one
	// turn.
	const ink::Moved moved(cairo, 0, 0, -1.0);
	const Paint lacquer = look.sash.mixed(rgb(0x201a26), 0.72);
	// The scabbard: its mouth starts at y = 8, where the guard drawn next ends, and it tapers down
	// to 262.
	ink::shape(
		cairo, {corner(-7, 8), corner(7, 8), {10, 120}, {4, 250}, corner(-3, 262), {-6, 240}, {-2, 120}}, lacquer, 1.7);
	ink::pen(cairo, {{-2, 16}, {2, 120}, {-1, 236}}, {1.4, 2.2, 0.5}, lacquer.lighter(0.45));
	ink::shape(cairo, {{-18, -2}, {0, -5}, {18, -2}, {18, 6}, {0, 8}, {-18, 6}}, palette::gold, 1.6);
	ink::shape(cairo, {corner(-6, -70), corner(6, -70), corner(7, -3), corner(-7, -3)}, rgb(0xf2ead6), 1.6);
	// Diamonds of the hilt's wrapping. Each is 11 high and the step is 11 too, so they touch at
	// their tips: the first spans -66 to -55, the last -11 to 0.
	for(int i = 0; i < 6; ++i)
		ink::shape(cairo,
			{corner(0, -66 + i * 11), corner(7, -60.5 + i * 11), corner(0, -55 + i * 11), corner(-7, -60.5 + i * 11)},
			look.sash.mixed(look.robe, 0.5), 0.8);
	ink::shape(cairo, {{-7, -76}, {7, -76}, {7, -69}, {-7, -69}}, palette::gold, 1.4);
	ink::pen(cairo, {{6, 24}, {26, 40}, {22, 76}, {34, 100}}, {3, 4, 4, 2}, look.sash);
}

void drawStaff(cairo_t* cairo, const CharacterLook& look)
{
	// Far longer than the other props, from 300 above the origin to 700 below it, so the shaft
	// passes the holding point and goes on downward.
	pole(cairo, -300, 700, 10, wood.darker(0.15));
	if(look.ears == Ears::Dragon)
	{
		// A jewel between two clouds.
		ink::shape(cairo,
			{{-30, -300}, {-40, -330}, {-22, -352}, {0, -338}, {22, -352}, {40, -330}, {30, -300}, {0, -292}},
			palette::gold, 1.7);
		// ink::ellipse gives a filled disc, so an outline is made of two: 23 in ink below 21 in
		// colour leaves a rim of 2. The ball and the bells use the same trick.
		ink::ellipse(cairo, 0, -346, 23, 23, palette::ink);
		ink::ellipse(cairo, 0, -346, 21, 21, look.hairTip);
		ink::glow(cairo, -6, -353, 14, 14, palette::snow.faded(0.95));
		tassel(cairo, -24, -300, 74, look.sash);
		// The dragon's staff ends here and gets none of the gold rings below.
		return;
	}
	// The y values are the upper edges of rings 16 high, 14 wide against a shaft of 10, so they
	// stand out by 2 on both sides.
	for(const double y : {-292.0, -40.0, 60.0})
		ink::shape(cairo, {{-7, y}, {7, y}, {7, y + 16}, {-7, y + 16}}, palette::gold, 1.4);
}

void drawSpear(cairo_t* cairo, const CharacterLook& look)
{
	pole(cairo, -250, 700, 9, look.sash.mixed(rgb(0x2a1c22), 0.7));
	const Line blade = {corner(-9, -256), {-15, -300}, corner(0, -376), {15, -300}, corner(9, -256)};
	// The last two numbers are the heights between which the paint changes, here from the bright
	// point at -376 to the darker foot at -250.
	ink::fill(cairo, blade, steel.lighter(0.5), steel.darker(0.1), -376, -250);
	ink::contour(cairo, blade, palette::ink, 1.7);
	ink::pen(cairo, {{0, -262}, {0, -300}, {0, -360}}, {2, 1.8, 0.4}, steel.darker(0.4));
	// Covers the joint: the blade ends at -256 and the shaft begins at -250, both behind this band
	// from -258 to -240. It must come after the two.
	ink::shape(cairo, {{-11, -258}, {11, -258}, {9, -240}, {-9, -240}}, palette::gold, 1.6);
	ink::shape(cairo,
		{corner(-9, -238), corner(9, -238), {22, -206}, corner(16, -170), {8, -188}, corner(0, -164), {-8, -188},
			corner(-16, -172), {-22, -206}},
		palette::vermilion, 1.6);
}

void drawScroll(cairo_t* cairo)
{
	// Besides its shift and turn this prop is shrunk to 0.88, so the numbers below are larger than
	// what appears.
	const ink::Moved moved(cairo, -44, -14, 0.12, 0.88);
	const Line sheet = {corner(-74, -46), {-20, -54}, corner(50, -46), corner(50, 44), {-20, 36}, corner(-74, 44)};
	ink::fill(cairo, sheet, palette::paper.lighter(0.5), palette::paper, -50, 44);
	ink::contour(cairo, sheet, palette::inkBrown, 1.5);
	// Six columns of pretended writing, 17 apart. The remainder by 3 varies their lower ends, 10,
	// 18, 26 and again, so the text looks uneven.
	for(int i = 0; i < 6; ++i)
		ink::pen(cairo, {{-54 + i * 17.0, -36}, {-53 + i * 17.0, -10}, {-54 + i * 17.0, 10 + (i % 3) * 8.0}},
			{2.4, 1.6, 2.2}, palette::ink.faded(0.75));
	// The rollers are 12 wide and centred on -78 and 54, so they cover the sheet's side edges at
	// -74 and 50. Drawn before the sheet they would lie behind it.
	for(const double x : {-78.0, 54.0})
	{
		ink::shape(cairo, {corner(x - 6, -54), corner(x + 6, -54), corner(x + 6, 52), corner(x - 6, 52)},
			palette::indigo, 1.5);
		ink::shape(cairo, {corner(x - 4, -63), corner(x + 4, -63), corner(x + 4, -54), corner(x - 4, -54)},
			palette::gold, 1.3);
		ink::shape(
			cairo, {corner(x - 4, 52), corner(x + 4, 52), corner(x + 4, 61), corner(x - 4, 61)}, palette::gold, 1.3);
	}
}

void drawFlute(cairo_t* cairo, const CharacterLook& look)
{
	const ink::Moved moved(cairo, 0, 0, -1.12);
	pole(cairo, -96, 96, 10, rgb(0x6a3a30));
	// Finger holes from -66 to 19, which stay clear of the gold rings at -92 and 40.
	for(int i = 0; i < 6; ++i)
		ink::ellipse(cairo, 0, -66 + i * 17, 2.1, 2.8, palette::ink);
	for(const double y : {-92.0, 40.0, 88.0})
		ink::shape(
			cairo, {corner(-6, y - 4), corner(6, y - 4), corner(6, y + 4), corner(-6, y + 4)}, palette::gold, 1.1);
	tassel(cairo, 0, 90, 48, look.sash);
}

void drawParasol(cairo_t* cairo, const CharacterLook& look)
{
	const ink::Moved moved(cairo, 0, 0, 0.30);
	// The stick goes first because the roof has to hide its upper part, which reaches up to -250.
	pole(cairo, -250, 90, 7, wood);
	const Paint paper = look.lining.mixed(palette::vermilion, 0.62);
	// The upper points form the dome. Along the hem, corners alternate with rounded points about
	// 10 higher, which gives the scalloped edge.
	const Line roof = {corner(-186, -196), {-120, -256}, {0, -292}, {120, -256}, corner(186, -196), {150, -204},
		corner(124, -194), {92, -204}, corner(62, -192), {30, -203}, corner(0, -192), {-30, -203}, corner(-62, -192),
		{-92, -204}, corner(-124, -194), {-150, -204}};
	ink::fill(cairo, roof, paper.lighter(0.15), paper.darker(0.12), -290, -190);
	{
		const ink::Inside inside(cairo, roof);
		// The stripe starts and ends at x = -190 and 190, outside the roof, so that the clip cuts
		// it cleanly at the rim. The false leaves the line open; closed, it would also draw a
		// chord across the paper.
		ink::contour(cairo, {{-190, -216}, {-110, -262}, {0, -282}, {110, -262}, {190, -216}},
			palette::paper.faded(0.85), 11, false);
	}
	// These x values are the hem's inner corners, so each rib ends in a tip of the edge. Whoever
	// moves the hem points has to move these as well.
	for(const double x : {-124.0, -62.0, 0.0, 62.0, 124.0})
		ink::pen(cairo, {{0, -292}, {x * 0.62, -256}, {x, -194}}, {0.8, 1.4, 1.4}, paper.darker(0.45));
	ink::contour(cairo, roof, palette::ink, 1.7);
	ink::shape(cairo, {{-6, -306}, {6, -306}, {8, -288}, {-8, -288}}, palette::ink, 1.2);
}

void drawGourd(cairo_t* cairo, const CharacterLook& look)
{
	// The cord starts above the origin and ends at the gourd's neck at y = 34, so the gourd hangs
	// below the point where it is held.
	ink::pen(cairo, {{0, -12}, {10, 14}, {2, 34}}, {3, 3, 3}, palette::vermilion);
	const Line gourd = {{-7, 34}, {-20, 52}, {-13, 72}, {-32, 100}, {-20, 134}, {6, 142}, {32, 130}, {38, 100},
		{18, 72}, {24, 52}, {11, 34}};
	ink::fill(cairo, gourd, rgb(0xd89a4a), rgb(0xa8622c), 34, 140);
	ink::contour(cairo, gourd, palette::ink, 1.7);
	ink::pen(cairo, {{-18, 96}, {-16, 116}, {-4, 128}}, {0.5, 6, 0.5}, rgb(0xffe0a8, 0.8));
	// A string around the waist. The outline is narrowest at y = 72, from -13 to 18, and the
	// string goes one unit further on both sides.
	ink::contour(cairo, {{-14, 72}, {2, 78}, {19, 72}}, palette::vermilion, 4.5, false);
	ink::shape(cairo, {{-4, 22}, {8, 22}, {9, 35}, {-5, 35}}, wood.darker(0.3), 1.4);
	tassel(cairo, 16, 76, 40, look.sash);
}

void drawBall(cairo_t* cairo, const CharacterLook& look)
{
	const ink::Moved moved(cairo, -6, -34);
	ink::ellipse(cairo, 0, 0, 40, 40, palette::ink);
	ink::ellipse(cairo, 0, 0, 38.3, 38.3, palette::vermilion.mixed(look.robe, 0.2));
	const Line round = {{-38, 0}, {0, -38}, {38, 0}, {0, 38}};
	// This clip lasts to the end of the function, so the threads and the gleam both stay on the
	// ball.
	const ink::Inside inside(cairo, round);
	const Paint threads[] = {palette::gold, palette::paper, rgb(0x6fb08a)};
	for(int i = 0; i < 6; ++i)
	{
		// The flat loop looks the same after half a turn, so six steps of 30 degrees cover all
		// directions. Each colour comes twice, at i and i + 3, which are 90 degrees apart and
		// cross at right angles.
		const ink::Moved turned(cairo, 0, 0, i * M_PI / 6);
		ink::contour(cairo, {{-38, 0}, {0, -13}, {38, 0}, {0, 13}}, threads[i % 3], 2.2);
	}
	ink::glow(cairo, -14, -16, 20, 16, palette::snow.faded(0.5));
}

void drawBrush(cairo_t* cairo)
{
	const ink::Moved moved(cairo, 0, 0, 0.42);
	pole(cairo, -84, 44, 8, rgb(0x7a3a30));
	const Line tip = {corner(-5, 44), {-9, 58}, {-5, 74}, corner(1, 94), {8, 72}, {9, 58}, corner(5, 44)};
	// Pale hair down to y = 50 that darkens to full ink at 80, as if the brush had just been
	// dipped.
	ink::fill(cairo, tip, rgb(0xf4ead2), palette::ink, 50, 80);
	ink::contour(cairo, tip, palette::ink, 1.5);
	// The gold ring from 36 to 46 hides the seam at 44 between handle and hair, so it is drawn
	// last.
	ink::shape(cairo, {corner(-5, 36), corner(5, 36), corner(5, 46), corner(-5, 46)}, palette::gold, 1.2);
}

void drawAbacus(cairo_t* cairo)
{
	const ink::Moved moved(cairo, -20, -26, -0.2);
	ink::shape(cairo, {corner(-66, -26), corner(66, -26), corner(66, 26), corner(-66, 26)}, wood, 1.7);
	ink::fill(cairo, {corner(-60, -20), corner(60, -20), corner(60, 20), corner(-60, 20)}, palette::paper);
	for(int i = 0; i < 9; ++i)
	{
		const double x = -53 + i * 13.2;
		ink::pen(cairo, {{x, -20}, {x, 20}}, {1.4, 1.4}, palette::inkBrown);
		// One bead above the bar at -7 and three below it. The middle two shift with the rod so
		// that the abacus seems to show a number: rod 5 has them at 2 + 1 * 3 = 5 and 8 + 2 * 2 =
		// 12.
		for(const double y : {-14.0, 2.0 + i % 2 * 3, 8.0 + i % 3 * 2, 15.0})
			ink::ellipse(cairo, x, y, 5.2, 2.8, rgb(0x6a2f24));
	}
	ink::pen(cairo, {{-60, -7}, {60, -7}}, {2.6, 2.6}, wood.darker(0.2));
}

void drawBell(cairo_t* cairo, const CharacterLook& look)
{
	pole(cairo, -26, 34, 8, palette::vermilion);
	for(const double x : {-15.0, 0.0, 15.0})
	{
		for(const double y : {-52.0, -36.0})
		{
			// The upper row is drawn closer together, at -9, 0 and 9 instead of -15, 0 and 15, so
			// the cluster narrows towards its top.
			const double shift = y < -40 ? x * 0.6 : x;
			ink::ellipse(cairo, shift, y, 10, 10, palette::ink);
			ink::ellipse(cairo, shift, y, 8.4, 8.4, palette::gold);
			ink::ellipse(cairo, shift - 2.6, y - 3, 2.4, 2, rgb(0xfff4cc));
			ink::pen(cairo, {{shift - 7, y + 2}, {shift, y + 3.6}, {shift + 7, y + 2}}, {1, 1.4, 1}, rgb(0x6a4418));
		}
	}
	ink::pen(cairo, {{0, 32}, {-16, 64}, {4, 96}, {-10, 140}}, {5, 8, 8, 3}, look.sash);
	ink::pen(cairo, {{2, 32}, {16, 60}, {8, 100}, {24, 128}}, {5, 7, 7, 3}, look.lining);
}

void drawCharm(cairo_t* cairo, const CharacterLook& look)
{
	// Three strips turned about the same point, 0.32 apart, like cards in a hand. Each later one
	// lies over the one before.
	for(const double turn : {-0.42, -0.10, 0.22})
	{
		const ink::Moved moved(cairo, 0, 0, turn);
		ink::shape(cairo, {corner(-13, -92), corner(13, -92), corner(13, -8), corner(-13, -8)},
			palette::paper.lighter(0.45), 1.5);
		ink::pen(cairo, {{0, -84}, {0, -62}}, {4.5, 3.5}, palette::vermilion);
		ink::pen(cairo, {{-6, -54}, {6, -50}, {-6, -40}, {6, -34}, {-4, -22}}, {2.6, 2, 2.6, 2, 1}, palette::ink);
	}
	ink::glow(cairo, 0, -60, 66, 66, look.sash.lighter(0.5).faded(0.35));
}

}

// Tells how a prop is carried. Having no prop counts as Hip. A prop without a case of its own
// falls to Raised, so a new long one has to be added here by hand.
Carry carryOf(Prop prop)
{
	switch(prop)
	{
	case Prop::Staff:
	case Prop::Spear:
	case Prop::Parasol:
		return Carry::Out;
	case Prop::Sword:
	case Prop::Gourd:
	case Prop::None:
		return Carry::Hip;
	default:
		return Carry::Raised;
	}
}

// There is no default on purpose of use: a compiler that checks switches over enums can then warn
// when a new prop has no painter.
void drawProp(cairo_t* cairo, const CharacterLook& look, Prop prop)
{
	switch(prop)
	{
	case Prop::Fan:
		return drawFan(cairo, look);
	case Prop::Sword:
		return drawSword(cairo, look);
	case Prop::Staff:
		return drawStaff(cairo, look);
	case Prop::Scroll:
		return drawScroll(cairo);
	case Prop::Flute:
		return drawFlute(cairo, look);
	case Prop::Parasol:
		return drawParasol(cairo, look);
	case Prop::Gourd:
		return drawGourd(cairo, look);
	case Prop::Ball:
		return drawBall(cairo, look);
	case Prop::Brush:
		return drawBrush(cairo);
	case Prop::Abacus:
		return drawAbacus(cairo);
	case Prop::Spear:
		return drawSpear(cairo, look);
	case Prop::Bell:
		return drawBell(cairo, look);
	case Prop::Charm:
		return drawCharm(cairo, look);
	case Prop::None:
		return;
	}
}

// The closed hand, centred on (x, y) before the turn. The finger lines come before the thumb,
// since the thumb folds over them.
void drawFist(cairo_t* cairo, double x, double y, double turn, Paint skin)
{
	const ink::Moved moved(cairo, x, y, turn, 1.14);
	const Line fist = {{-13, -12}, {0, -16}, {13, -11}, {17, 0}, {13, 13}, {0, 16}, {-13, 12}, {-16, 0}};
	ink::fill(cairo, fist, skin, skin.mixed(rgb(0xd9786c), 0.3), -4, 20);
	ink::contour(cairo, fist, ink::outline(skin).mixed(rgb(0x7a3a34), 0.3), 1.5);
	for(const double at : {-6.0, 1.0, 7.5})
		ink::pen(cairo, {{-9, at}, {2, at + 1}, {14, at}}, {0.3, 1.2, 1.3}, rgb(0x7a3a34, 0.8));
	ink::shape(cairo, {{-15, -8}, {-2, -14}, {6, -9}, {2, -3}, {-12, 1}}, skin, 1.3);
}

// An open hand that hangs down from the wrist: the wrist is at y = -12 and the fingertips reach
// about 51, before the scale of 1.24.
void drawHand(cairo_t* cairo, double x, double y, double turn, Paint skin)
{
	struct Finger
	{
		Line line;
		double width = 7;
	};
	const ink::Moved moved(cairo, x, y, turn, 1.24);
	const Paint edge = ink::outline(skin).mixed(rgb(0x7a3a34), 0.3);
	const Paint shade = skin.mixed(rgb(0xd9786c), 0.22);
	// A relaxed hand: the little finger curls most and lies behind the others.
	for(const Finger& finger : {Finger{{{9, 16}, {12, 28}, {9, 39}}, 6}, Finger{{{5, 18}, {8, 34}, {6, 47}}, 6.8},
			Finger{{{-0.5, 18}, {2, 36}, {1, 51}}, 7.2}, Finger{{{-6.5, 18}, {-5.5, 34}, {-5, 47}}, 7}})
	{
		// A finger is one thick line drawn twice. The edge is 2.6 wider than the skin, which
		// leaves an outline of 1.3 on either side. Finishing one finger before the next lets each
		// overlap its neighbour.
		ink::contour(cairo, finger.line, edge, finger.width + 2.6, false);
		ink::contour(cairo, finger.line, shade, finger.width, false);
	}
	const Line thumb = {{-9, 4}, {-15, 15}, {-14, 27}};
	// The thumb is split around the palm: its edge goes below and its skin, further down, above.
	// This way the palm hides the edge at the root and thumb and palm join without a line.
	ink::contour(cairo, thumb, edge, 9.4, false);
	const Line palm = {corner(-10.5, -12), {-12.5, 4}, {-10.5, 20}, {0, 24}, {11, 19}, {13, 4}, corner(10.5, -12)};
	ink::fill(cairo, palm, skin, shade, 0, 26);
	// The palm is outlined only at its sides. A closed contour would draw lines across the wrist
	// and over the roots of the fingers.
	ink::contour(cairo, {{13, 16}, {13, 4}, corner(10.5, -12)}, edge, 1.3, false);
	ink::contour(cairo, {corner(-10.5, -12), {-12, 0}}, edge, 1.3, false);
	ink::contour(cairo, thumb, skin, 6.8, false);
	ink::pen(cairo, {{-10, 24}, {-8, 16}, {-7, 10}}, {1.3, 1, 0.2}, edge);
}

// A ring with a sign in it, both in one paint. For a radius of 10 the ring is 1.3 thick and the
// sign 13.6 high. The characters of the sign are set on the same spot, so it should hold just one;
// an empty sign leaves the bare ring.
void drawCrest(cairo_t* cairo, std::string_view sign, double x, double y, double radius, Paint paint)
{
	// Without this, cairo would join a leftover path to the start of the arc with a straight line.
	cairo_new_path(cairo);
	cairo_arc(cairo, x, y, radius, 0, 2 * M_PI);
	ink::setPaint(cairo, paint);
	cairo_set_line_width(cairo, radius * 0.13);
	// The stroke also clears the path, so the fill at the end colours the sign and not the whole
	// disc.
	cairo_stroke(cairo);
	const double size = radius * 1.36;
	for(const char32_t character : lettering::characters(sign))
		lettering::addCharacter(cairo, Canvas::Face::Brush, character, x - size / 2, y + size * 0.38, size);
	ink::setPaint(cairo, paint);
	cairo_fill(cairo);
}
