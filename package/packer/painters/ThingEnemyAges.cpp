/*
 * Paints nine shadows and hands them out as a table. A shadow is a pair of functions: the body
 * draws the figure with its limbs and props, and the face adds features at fixed coordinates that
 * fit that one body. Both use the same space, with the middle near 0, 0 and y growing downwards.
 * Later strokes lie over earlier ones, so the order of calls is part of the picture. The functions
 * keep nothing between calls and change only the pen they are given. From outside they are reached
 * through laterSpirits.
 */
#include "ThingShadow.h"

#include <array>

// The shadows of other roads and other ages: what travellers left behind, what a city of glass forgot to switch off,
// what the old capital and the years of war still long for.
namespace things {
namespace {

constexpr Paint glass = rgb(0x9fd0d8);
// Six figures share this red, from the umbrella's iris to the banner's eye, so a new value
// recolours them all.
constexpr Paint red = rgb(0xd8392f);

// Hangs one triangle from height y at each given x, 6 wide, with its tip length further down.
// Places less than 6 apart overlap: -13 and -5 still leave 2 free between them. An empty list
// draws nothing.
void fangs(Pen& pen, const std::vector<double>& places, double y, double length, Paint paint = palette::snow)
{
	for(const double x : places)
		pen.shape({at(x - 3, y), at(x + 3, y), at(x, y + length)}, paint);
}

// An umbrella that nobody came back for.
void umbrellaBody(Pen& pen)
{
	wisp(pen, {{-16, 18}, {-34, 26}, {-46, 18}}, 6);
	wisp(pen, {{16, 18}, {34, 28}, {47, 22}}, 6);
	// The shaft starts at 20, just above the canopy's hem at 21, and comes before the canopy so
	// that its upper end is hidden. The narrow light stroke on the wide dark one leaves an edge on
	// both sides.
	pen.mark({{0, 20}, {1, 34}, {0, 43}}, 5.5, darkWood).mark({{0, 20}, {1, 34}, {0, 43}}, 2.5, wood);
	pen.line(1.8).box(-11, 42, 22, 4, wood, 1).box(-8, 46, 4, 4, darkWood, 0.5).box(4, 46, 4, 4, darkWood, 0.5);
	washed(pen,
		{{0, -48}, {-9, -30}, {-23, -2}, {-33, 22}, {-22, 19}, {-12, 25}, {0, 21}, {12, 25}, {22, 19}, {33, 22},
			{23, -2}, {9, -30}},
		rgb(0xc4506a), rgb(0x5e2440));
	// The factor 0.55 bends the ribs slightly outwards. The outermost passes 12.1 at height -12,
	// where a straight line from the tip to 22, 19 would pass about 11.5.
	for(const double x : {-22.0, -11.0, 0.0, 11.0, 22.0})
		pen.mark({at(0, -46), at(x * 0.55, -12), at(x, 19)}, 0.9, rgb(0x2d1222, 0.8));
	pen.canvas().brush({{-17, 5}, {0, 11}, {17, 5}}, {1, 3.5, 1}, rgb(0xf0c8a0, 0.55), 0.5);
	pen.dot(0, -48, 2.4, 2.6, palette::ink);
}

void umbrellaFace(Pen& pen)
{
	pen.line(2).disc(0, -12, 10, 8.5, palette::snow).disc(1, -11, 4.6, 5.4, red).dot(-1, -13, 1.5, 1.7, palette::snow);
	pen.canvas().brush({{-12, -20}, {0, -25}, {12, -20}}, {1, 3, 1}, palette::ink, 0.1);
	pen.blob({{-13, 3}, {0, 7}, {13, 3}, {8, 13}, {0, 15}, {-8, 13}}, rgb(0x2a0d14));
	// The tongue begins at 10, inside the mouth that ends at 15, and hangs to 34 over the shaft.
	// It has to follow the mouth, or the mouth would cut off its root.
	pen.blob({{-3, 10}, {-5, 24}, {1, 34}, {8, 28}, {6, 10}}, rgb(0xe0606a))
		.mark({{1, 13}, {2, 26}}, 1.1, red.darker(0.3));
}

// A milestone that has counted the steps of everybody who went away.
void stoneBody(Pen& pen)
{
	wisp(pen, {{-22, 40}, {-38, 46}, {-49, 38}}, 8);
	wisp(pen, {{22, 40}, {36, 47}, {48, 42}}, 8);
	ink(pen, {{-22, 2}, {-38, 6}, {-46, 20}, {-40, 26}, {-34, 18}, {-22, 16}});
	ink(pen, {{22, 0}, {36, -6}, {40, -20}, {46, -16}, {44, 2}, {24, 14}});
	washed(pen,
		{{-6, -45}, {-21, -36}, {-25, -14}, {-24, 16}, {-30, 42}, {30, 42}, {25, 14}, {25, -16}, {20, -37}, {6, -46}},
		rgb(0xa8a49c), rgb(0x4f4a55));
	// The moss shares its two lowest points with the outline of the stone, so both end flush at
	// 42. Move them together.
	pen.blob({{-24, 30}, {-12, 25}, {0, 31}, {12, 26}, {26, 31}, {30, 42}, {-30, 42}}, rgb(0x5f7f4c));
	pen.mark({{-18, -30}, {-10, -22}, {-14, -10}}, 1.2, rgb(0x3a3640))
		.mark({{16, 2}, {10, 12}, {15, 20}}, 1.2, rgb(0x3a3640));
	// Somebody has given it a bib.
	pen.line(1.6).blob({{-20, -4}, {0, 0}, {20, -4}, {16, 14}, {0, 20}, {-16, 14}}, red);
}

void stoneFace(Pen& pen)
{
	eye(pen, -9, -21, 4.4, 2.4);
	eye(pen, 9, -21, 4.4, 2.4);
	pen.mark({{-15, -27}, {-4, -24}}, 2.2).mark({{15, -27}, {4, -24}}, 2.2);
	pen.canvas().brush({{-8, -9}, {0, -12}, {8, -9}}, {1, 2.6, 1}, palette::ink, 0);
	// The light characters stand on the red bib that stoneBody paints last, and need it as their
	// background.
	pen.canvas().column("十里", 0, 8, 8, palette::paper, Canvas::Face::Brush);
}

// A traffic light in whose city the evening stays amber.
void signalBody(Pen& pen)
{
	wisp(pen, {{2, 36}, {-16, 46}, {-36, 42}}, 9);
	wisp(pen, {{4, 36}, {22, 47}, {42, 44}}, 8);
	pen.canvas().brush({{4, 42}, {0, 20}, {6, 2}, {2, -12}}, {9, 6, 5, 4}, dark, 0.1);
	pen.mark({{4, 40}, {1, 20}, {6, 2}}, 1.2, rim);
	ink(pen, {{-40, -10}, {-47, 6}, {-44, 24}, {-38, 26}, {-38, 10}, {-32, 0}});
	ink(pen, {{40, -10}, {47, 4}, {46, 22}, {40, 26}, {38, 10}, {32, 0}});
	washed(pen, {{-42, -32}, {0, -34}, {42, -32}, {45, -16}, {42, 0}, {0, 2}, {-42, 0}, {-45, -16}}, rgb(0x717a8c),
		rgb(0x2a2f3d));
	// Sockets of radius 11 at -28, 0 and 28, with a hood over each. signalFace puts its lamps on
	// the same three centres, so the two lists must agree.
	for(const double x : {-28.0, 0.0, 28.0})
		pen.line(1.6).disc(x, -15, 11, 11, rgb(0x14161f)).mark({at(x - 12, -19), at(x, -28), at(x + 12, -19)}, 3);
}

void signalFace(Pen& pen)
{
	// The outer lamps are dull and have radius 8; the middle one is lit and has 9. All of them
	// leave a dark ring of the socket visible.
	pen.dot(-28, -15, 8, 8, rgb(0x1f5a50)).dot(28, -15, 8, 8, rgb(0x5a1f22));
	// The glow comes before the lit lamp, so that the lamp and its narrow pupil stay crisp on top
	// of it.
	pen.canvas().glow(0, -15, 26, ember.faded(0.9));
	pen.dot(0, -15, 9, 9, rgb(0xffc860)).dot(0, -15, 3, 7, rgb(0x3a1408));
	pen.mark({{-34, -18}, {-23, -13}}, 2, rim).mark({{34, -18}, {23, -13}}, 2, rim);
	pen.line(1.6).blob({{-14, 6}, {0, 9}, {14, 6}, {8, 15}, {-8, 15}}, rgb(0x14090e));
	fangs(pen, {-8, 0, 8}, 8, 6, ember);
}

// A ticket gate that lets nobody go home.
void gateBody(Pen& pen)
{
	wisp(pen, {{-24, 40}, {-38, 47}, {-49, 40}}, 9);
	wisp(pen, {{24, 40}, {38, 48}, {49, 42}}, 9);
	ink(pen, {{-20, 10}, {-8, 14}, {0, 30}, {8, 14}, {20, 10}, {18, 42}, {-18, 42}});
	// Multiplying x by side mirrors one half onto the other. The door leaves end at 1 on both
	// sides, which leaves a slit 2 wide in the middle.
	for(const double side : {-1.0, 1.0})
	{
		washed(pen, {at(side * 16, -24), at(side * 40, -30), at(side * 43, 38), at(side * 18, 42)}, rgb(0xc3cad6),
			rgb(0x5a6274));
		pen.line(1.4).shape(
			{at(side * 21, -19), at(side * 36, -23), at(side * 37, -9), at(side * 21, -6)}, rgb(0x1b2430));
		pen.mark({at(side * 22, 4), at(side * 39, 0)}, 1.6, glass)
			.mark({at(side * 22, 12), at(side * 39, 9)}, 1.6, glass);
		// The doors that shut.
		pen.line(2).shape({at(side * 18, 2), at(side * 1, 8), at(side * 1, 19), at(side * 18, 17)}, red);
	}
	ink(pen, {{-30, -28}, {-34, -42}, {-24, -47}, {-18, -34}});
	ink(pen, {{30, -28}, {34, -42}, {24, -47}, {18, -34}});
}

void gateFace(Pen& pen)
{
	for(const double side : {-1.0, 1.0})
	{
		// The crosses for eyes lie inside the dark screens of gateBody, which span 21 to 37
		// sideways.
		pen.canvas().glow(side * 29, -14, 16, red.faded(0.6));
		pen.mark({at(side * 24, -18), at(side * 33, -11)}, 2.4, rgb(0xff8a70));
		pen.mark({at(side * 33, -20), at(side * 24, -10)}, 2.4, rgb(0xff8a70));
	}
	// The doors end at 17 on the outside and 19 on the inside, so teeth hung from 17 seem to grow
	// from their lower edge.
	fangs(pen, {-13, -5, 5, 13}, 17, 7);
	pen.line(1.4).shape({{-7, 30}, {9, 27}, {11, 40}, {-5, 43}}, palette::paper);
	// The point 2, 35 is the mean of the ticket's four corners, so the word for a one-way trip
	// sits in its middle. Shift the ticket and the text must follow.
	pen.canvas().text("片道", 2, 35, 6, palette::ink, Canvas::Face::Gothic);
}

// A clock tower whose hands have forgotten how to go on. It fills its street.
void towerBody(Pen& pen)
{
	for(const double side : {-1.0, 1.0})
	{
		wisp(pen, {at(side * 20, 42), at(side * 36, 48), at(side * 50, 40)}, 11);
		ink(pen, {at(side * 20, -2), at(side * 36, -8), at(side * 46, -24), at(side * 50, -20), at(side * 48, 2),
					 at(side * 36, 12), at(side * 22, 16)});
	}
	washed(pen, {{-22, -20}, {-25, 44}, {25, 44}, {22, -20}, {24, -30}, {0, -50}, {-24, -30}}, rgb(0x8f7f96),
		rgb(0x2f2740));
	// Sixteen windows, with rows at 17, 24, 31 and 38, between the ledge and the foot at 44. The
	// noise for column and row decides which are lit: above 0.45 a window glows, otherwise it
	// stays dark.
	for(int row = 0; row < 4; ++row)
		for(const double x : {-15.0, -5.0, 5.0, 15.0})
			pen.dot(x, 17 + row * 7, 2.6, 2.2, ui::noise(x, row) > 0.45 ? ember : rgb(0x1c1626));
	pen.mark({{-24, 11}, {0, 13}, {24, 11}}, 2).mark({{-24, -28}, {0, -26}, {24, -28}}, 2);
	pen.mark({{0, -50}, {0, -54}}, 1.6);
}

void towerFace(Pen& pen)
{
	pen.canvas().glow(0, -8, 34, ember.faded(0.85));
	pen.line(2.6).disc(0, -8, 17, 17, rgb(0xffe2a0));
	for(int hour = 0; hour < 12; ++hour)
	{
		// Twelve steps of 30 degrees, measured clockwise from the top: sine gives x and the
		// negative cosine gives y. Hour 3 becomes a stroke from 13, -8 to 15.5, -8. Hours
		// divisible by three get the thicker stroke.
		const double angle = hour * ui::pi / 6;
		pen.mark({at(13 * std::sin(angle), -8 - 13 * std::cos(angle)),
					 at(15.5 * std::sin(angle), -8 - 15.5 * std::cos(angle))},
			hour % 3 ? 1 : 2);
	}
	eye(pen, -6, -12, 3, 2.6);
	eye(pen, 6, -12, 3, 2.6);
	// Six o'clock.
	pen.mark({{0, -8}, {0, -20}}, 1.8).mark({{0, -8}, {0, 1}}, 2.8).dot(0, -8, 2.2, 2.2, red);
	// The mouth starts at 2, just below the end of the short hand at 1, so the two do not touch.
	pen.canvas().brush({{-9, 2}, {0, 6}, {9, 2}}, {0.8, 2.4, 0.8}, red.darker(0.3), 0);
}

// The wheel of a carriage that arrived too late.
void wheelBody(Pen& pen)
{
	for(int i = 0; i < 9; ++i)
	{
		// Nine flames 40 degrees apart, turned by 0.2 so that none starts exactly at the right.
		const double angle = i * ui::pi / 4.5 + 0.2;
		const Vec2 from = at(31 * std::cos(angle), 31 * std::sin(angle));
		// The two outer points swing on by 0.5 and 0.9 radians and are raised by 6 and 13. That
		// makes the flames trail round the wheel and still rise, while their width shrinks from 10
		// to 0.6.
		pen.canvas().brush({from, from + at(7 * std::cos(angle + 0.5), 7 * std::sin(angle + 0.5) - 6),
							   from + at(12 * std::cos(angle + 0.9), 12 * std::sin(angle + 0.9) - 13)},
			{10, 6, 0.6}, rgb(i % 2 ? 0xe86a2a : 0xffb04a, 0.9), 0.2);
	}
	// The rim follows the flames because they start at radius 31, inside its edge at 36, and their
	// roots should vanish behind it.
	ink(pen, {{0, -36}, {-26, -26}, {-36, 0}, {-26, 26}, {0, 36}, {26, 26}, {36, 0}, {26, -26}}, {0, -0.5f});
	pen.line(2).disc(0, 0, 27, 27, rgb(0x221728));
	for(int i = 0; i < 12; ++i)
	{
		// The spokes run from 10 to 29. The outer ends reach into the rim, and the hub of radius
		// 17, painted afterwards, covers the inner ones.
		const double angle = i * ui::pi / 6;
		pen.cord(
			{at(10 * std::cos(angle), 10 * std::sin(angle)), at(29 * std::cos(angle), 29 * std::sin(angle))}, 3, wood);
	}
	pen.disc(0, 0, 17, 17, rgb(0xd8a070));
}

void wheelFace(Pen& pen)
{
	eye(pen, -6.5, -4, 4, 3.2);
	eye(pen, 6.5, -4, 4, 3.2);
	pen.mark({{-13, -12}, {-3, -8}}, 2.6).mark({{13, -12}, {3, -8}}, 2.6);
	pen.line(1.5).blob({{-9, 5}, {0, 7}, {9, 5}, {6, 12}, {-6, 12}}, rgb(0x2a0d14));
	// Tips end at 11, just short of the mouth's lower edge at 12.
	fangs(pen, {-5, 5}, 6, 5);
}

// A fan behind which somebody once laughed.
void fanBody(Pen& pen)
{
	for(const double side : {-1.0, 1.0})
		ink(pen, {at(side * 6, -8), at(side * 22, 4), at(side * 26, 26), at(side * 38, 44), at(side * 22, 40),
					 at(side * 12, 46), at(side * 3, 20)});
	constexpr int ribs = 8;
	// The pivot is the first point, so rib i ends at index i + 1.
	std::vector<Vec2> leaf = {at(0, 26)};
	for(int i = 0; i <= ribs; ++i)
	{
		// Nine points for eight folds, from -68 to 68 degrees in steps of 17. Both ends are
		// included.
		const double angle = (-68 + 136.0 / ribs * i) * ui::pi / 180;
		// Alternating between 70 and 66 gives the zigzag edge. As the number of folds is even,
		// both outer ribs get the long radius.
		const double radius = i % 2 ? 66 : 70;
		// The factor 0.72 narrows the fan without lowering it. The outermost points land near 46.7
		// to either side instead of 65, while the middle rib still reaches -44.
		leaf.push_back(at(radius * std::sin(angle) * 0.72, 26 - radius * std::cos(angle)));
	}
	pen.line(2).shape(leaf, rgb(0x7a3a6a));
	for(int i = 0; i <= ribs; ++i)
		pen.mark({at(0, 26), leaf[static_cast<size_t>(i) + 1]}, 1.1, palette::gold);
	pen.canvas().glow(0, -22, 22, rgb(0xf2b8c6, 0.5));
	pen.dot(-20, -22, 5, 4, rgb(0xf6d070, 0.9)).dot(22, -20, 4, 3.4, rgb(0xf6d070, 0.7));
}

void fanFace(Pen& pen)
{
	pen.line(1.8).blob({{-13, -24}, {0, -34}, {13, -24}, {12, -6}, {0, 3}, {-12, -6}}, palette::snow);
	// The hair is brushed over the upper edge of the white face, so it must come after it.
	pen.canvas().brush({{-13, -22}, {-6, -31}, {0, -33}, {6, -31}, {13, -22}}, {3, 6, 7, 6, 3}, palette::ink, 0.1);
	pen.dot(-5, -22, 2.2, 1.4, palette::ink).dot(5, -22, 2.2, 1.4, palette::ink);
	pen.mark({{-9, -13}, {-3, -12}}, 1.6, red).mark({{9, -13}, {3, -12}}, 1.6, red);
	pen.dot(0, -4, 2.2, 1.5, red);
}

// Armour that still stands guard over somebody.
void armourBody(Pen& pen)
{
	wisp(pen, {{-12, 38}, {-28, 47}, {-44, 42}}, 9);
	wisp(pen, {{12, 38}, {28, 48}, {44, 44}}, 9);
	ink(pen, {{-14, -16}, {14, -16}, {22, 10}, {18, 42}, {0, 36}, {-18, 42}, {-22, 10}});
	for(const double side : {-1.0, 1.0})
	{
		washed(pen, {at(side * 17, -14), at(side * 36, -8), at(side * 41, 14), at(side * 22, 13)}, rgb(0x8f2f3a),
			rgb(0x3f1422));
		// The gold lines rise by 3 towards the body, roughly as the shoulder plate slopes.
		for(const double y : {-3.0, 4.0, 11.0})
			pen.mark({at(side * 19, y - 3), at(side * 39, y)}, 1, palette::gold);
	}
	washed(pen, {{-16, -10}, {16, -10}, {19, 18}, {0, 22}, {-19, 18}}, rgb(0x3a4260), rgb(0x171a2c));
	for(const double y : {-2.0, 6.0, 14.0})
		pen.mark({at(-17, y), at(0, y + 3), at(17, y)}, 1.2, palette::gold);
	washed(pen, {{-20, -18}, {-17, -33}, {0, -42}, {17, -33}, {20, -18}, {25, -12}, {-25, -12}}, rgb(0x454c66),
		rgb(0x191c2e));
	// The horns come after the helmet, because they are rooted on its front at -34 and not behind
	// it.
	for(const double side : {-1.0, 1.0})
		pen.line(1.6).shape(
			{at(side * 4, -34), at(side * 16, -40), at(side * 20, -53), at(side * 26, -44), at(side * 18, -32)},
			palette::gold);
}

void armourFace(Pen& pen)
{
	// The dark opening overlaps the helmet's brim at -12, so the eyes look out from under the
	// metal.
	pen.line(1.6).blob({{-13, -22}, {0, -25}, {13, -22}, {10, -10}, {0, -6}, {-10, -10}}, rgb(0x0d0812));
	eye(pen, -5.5, -17, 3.4, 2.2);
	eye(pen, 5.5, -17, 3.4, 2.2);
	pen.mark({{-9, -9}, {0, -12}, {9, -9}}, 1.4, ember);
}

// A banner for which nobody is left to rally.
void bannerBody(Pen& pen)
{
	wisp(pen, {{-14, 40}, {-30, 47}, {-46, 44}}, 8);
	wisp(pen, {{-10, 40}, {10, 48}, {34, 44}}, 8);
	// Pole and crossbar come first, so that the cloth hangs in front of the bar.
	pen.cord({{-20, 46}, {-18, 0}, {-19, -49}}, 3.4, wood).cord({{-21, -45}, {22, -42}}, 2.6, wood);
	// The lower edge jumps between 24 and 36, which makes the hem look torn.
	washed(pen, {{-17, -43}, {22, -40}, {25, -14}, {20, 10}, {26, 30}, {15, 26}, {8, 36}, {0, 27}, {-9, 34}, {-17, 24}},
		rgb(0xe8dcc0), rgb(0x8a6a70));
	pen.canvas().brush({{-14, 20}, {4, 24}, {22, 22}}, {9, 12, 8}, dark.faded(0.85), 0.6);
	// The arms start at the side edges of the cloth and are painted over it, so they seem to grow
	// out of it.
	ink(pen, {{22, -24}, {36, -28}, {46, -20}, {48, -6}, {42, -8}, {36, -14}, {24, -12}});
	ink(pen, {{-18, -8}, {-32, -4}, {-44, 8}, {-42, 16}, {-34, 8}, {-18, 4}});
}

void bannerFace(Pen& pen)
{
	// The eye and the characters below it share the axis x = 3, the middle of the cloth; only the
	// pupil sits 1 further right.
	pen.line(2).disc(3, -20, 12, 12, red).disc(3, -20, 7.5, 6, palette::snow).dot(4, -20, 3, 4, palette::ink);
	pen.canvas().column("帰陣", 3, 6, 9, palette::ink, Canvas::Face::Brush);
}

// A row ties a name to a body and the face made for it. A swapped face would compile and land in
// the wrong places. The size is written out: an extra row fails to compile, but a missing one
// leaves an empty entry at the end.
constexpr std::array<Spirit, 9> spirits{{
	{"karakasa", umbrellaBody, umbrellaFace},
	{"ichirizuka", stoneBody, stoneFace},
	{"shingo", signalBody, signalFace},
	{"kaisatsu", gateBody, gateFace},
	{"tokeito", towerBody, towerFace},
	{"wanyudo", wheelBody, wheelFace},
	{"ogi", fanBody, fanFace},
	{"yoroi", armourBody, armourFace},
	{"nobori", bannerBody, bannerFace},
}};

}

// The span points into a constant table that lives as long as the program, so callers may keep it.
std::span<const Spirit> laterSpirits()
{
	return spirits;
}

}
