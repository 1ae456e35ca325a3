/*
 * Paints clouds, playground things, stamps and a few sights of the sky, each around an origin in
 * the middle. The clouds are lists of balls given to puffs: balls of one call melt into a single
 * body, while a later call lies in front with an outline of its own. Splitting or joining such
 * calls therefore changes which parts look separate. The other painters stack plain shapes from
 * back to front. The table at the end gives each painter its name, and skyDrawings hands that
 * table out.
 */
#include "ThingInk.h"

#include <cmath>

// What stands about in the memories that look up: clouds of all kinds, a seesaw, and a card with stamps.
namespace things {
namespace {

constexpr Paint cloudShade = rgb(0xc9dcec);
constexpr Paint painted = rgb(0xd8574a);
constexpr Paint lit = rgb(0xffdf8e);
constexpr Paint wall = rgb(0x8d7a9a);

// --- Clouds

// Balls of vapour that have grown together: X, Y and how large.
void puffs(Pen& pen, const Poses& balls)
{
	// Each layer goes over the whole list before the next begins. Ink for all balls comes first,
	// and the shade then hides it wherever balls overlap, leaving a line of 1.6 around the joined
	// shape. One loop for all three layers would draw lines between the balls.
	for(const auto& [x, y, radius] : balls)
		pen.dot(x, y, radius + 1.6, radius + 1.6, palette::ink);
	for(const auto& [x, y, radius] : balls)
		pen.dot(x, y, radius, radius, cloudShade);
	// The white is smaller and moved up and left. For a radius of 10 it ends about 10 above the
	// centre but only 7.2 below, so a strip of shade 2.8 high remains underneath.
	for(const auto& [x, y, radius] : balls)
		pen.dot(x - radius * 0.08, y - radius * 0.14, radius * 0.88, radius * 0.86, palette::snow);
}

// It has legs, and is late for something.
void radishCloud(Pen& pen)
{
	// Each side is a call of its own, so the two leaves keep separate outlines.
	for(const double side : {-1.0, 1.0})
		puffs(pen, {{side * 5, -29, 6}, {side * 11, -34, 6.4}, {side * 18, -37, 6}, {side * 25, -37, 5},
					   {side * 31, -34, 3.6}});
	puffs(pen, {{0, -31, 6.4}, {0, -39, 6.4}, {0, -45, 4}});
	puffs(pen, {{-8, 17, 9.5}, {-16, 25, 7.4}, {-25, 28, 5.8}, {-33, 25, 4.2}, {-38, 20, 3}});
	// The trunk comes after the leaves and the raised leg and covers the places where they join
	// it.
	puffs(pen, {{0, -14, 17}, {0, -6, 17}, {0, 2, 16}, {1, 10, 14}, {7, 18, 10}, {14, 26, 7.6}, {18, 34, 6},
				   {25, 40, 4.4}, {32, 41, 3}});
	for(const auto& [x, y] : Places{{-9, -13}, {8, -4}, {-8, 5}})
		pen.mark({at(x - 4, y), at(x, y + 1.2), at(x + 4, y)}, 1.6, cloudShade.darker(0.25));
}

// A cloud that steams.
void kettleCloud(Pen& pen)
{
	// The handle and spout lie behind the body, which hides their ends. The knob of the lid
	// follows the body, so its outline shows on it, and the steam floats free.
	puffs(pen, {{-26, -8, 4.4}, {-27, -18, 4.4}, {-23, -28, 4.4}, {-14, -35, 4.4}, {-4, -37, 4.4}, {6, -35, 4.4},
				   {14, -28, 4.4}, {17, -18, 4.4}, {16, -8, 4.4}});
	puffs(pen, {{20, 8, 7}, {27, 2, 6}, {32, -5, 5}, {36, -11, 4}});
	puffs(pen, {{-20, 8, 14}, {-22, 20, 13}, {-8, -1, 14}, {6, 2, 14}, {-6, 16, 18}, {12, 14, 14}, {10, 24, 11},
				   {-10, 26, 11}});
	puffs(pen, {{-6, -15, 4.5}});
	puffs(pen, {{40, -22, 4}, {45, -29, 3}, {38, -31, 3.4}, {43, -39, 2.4}});
}

// A dragon in all its glory, or an eel. Twice as wide as high.
void dragonCloud(Pen& pen)
{
	Poses body;
	for(int i = 0; i <= 34; ++i)
	{
		// Share runs from 0 at the tail to 1 at the neck over 35 balls, carrying x from -46 to 24.
		// The root makes the body thicken quickly at first: a quarter of the way along, the radius
		// is already 2.2 + 5.6 * 0.5 = 5.
		const double share = i / 34.0;
		body.emplace_back(-46 + share * 70, 3 + 9 * std::sin(share * 9.4), 2.2 + 5.6 * std::sqrt(share));
	}
	puffs(pen, {{-22, 16, 2.6}, {-25, 19, 2}, {-21, 20, 2}, {6, 17, 3}, {3, 20.5, 2}, {8, 21, 2}});
	puffs(pen, body);
	// Eight dots follow the back. (x + 46) / 70 turns x into the share used for the body, so 46,
	// 70, 9.4, 3 and 9 must stay equal to the numbers there. The last term lifts the dots further
	// as the body gets thicker.
	for(double x = -34; x < 20; x += 7)
		pen.dot(x, 3 + 9 * std::sin((x + 46) / 70 * 9.4) - 4 - (x + 46) * 0.05, 1.5, 1.9, cloudShade);
	// Its horns, and a head that looks ahead.
	puffs(pen, {{21, -14, 2.4}, {17.5, -18, 2}, {14.5, -21, 1.5}});
	puffs(pen, {{28, -14, 2.4}, {26, -18.5, 2}, {24, -22, 1.5}});
	puffs(pen, {{24, -5, 8.5}, {32, -5, 6.5}, {38, -3, 5}, {42, -3, 3.6}, {30, 1, 5}});
	pen.mark({{26.5, -8}, {29, -9.4}, {31.5, -8}}, 1.1);
	pen.mark({{33, 0.6}, {38, 1}, {43, -0.4}}, 0.9);
	pen.mark({{42, -4}, {46, -9}, {48.5, -8}}, 0.9, palette::snow)
		.mark({{41, 1}, {45, 5}, {48.5, 4}}, 0.9, palette::snow);
}

// Nobody says what it looks like.
void sittingCloud(Pen& pen)
{
	// Three groups from back to front: the curled tail, the body, and the head with its ears.
	puffs(pen, {{20, 34, 6.5}, {29, 32, 6}, {36, 26, 5.5}, {39, 18, 5}, {37, 10, 4.4}, {32, 5, 3.8}});
	puffs(pen, {{0, 6, 15}, {-9, 16, 15}, {9, 16, 15}, {-12, 29, 13}, {12, 29, 13}, {0, 30, 14}});
	puffs(pen, {{-13, -29, 6}, {-15, -36, 4}, {-16, -41, 2.4}, {13, -29, 6}, {15, -36, 4}, {16, -41, 2.4},
				   {-9, -17, 13}, {9, -17, 13}, {0, -15, 15}, {0, -22, 11}});
}

// --- A playground

void seesawBoard(Pen& pen)
{
	// The board is centred on the origin, so turning the picture about its middle tips it evenly.
	// Its lines are thin because it is just 3.2 high.
	pen.line(0.9).box(-48.5, -1.6, 97, 3.2, painted, 1.2).line(0.7);
	for(const double side : {-1.0, 1.0})
		pen.cord({at(side * 31, -1.6), at(side * 31, -5.4), at(side * 28.6, -5.4)}, 1, steel);
}

void seesawPost(Pen& pen)
{
	pen.shape({{-9, -40}, {9, -40}, {34, 44}, {17, 44}, {0, -12}, {-17, 44}, {-34, 44}}, iron);
	pen.disc(0, -36, 11, 11, steel).box(-42, 40, 84, 8, stone, 3);
}

void barrel(Pen& pen)
{
	pen.blob({{-32, -34}, {-40, 0}, {-32, 40}, {32, 40}, {40, 0}, {32, -34}}, wood);
	// The staves spread by a fifth halfway down, from 20 to 24 for the outer ones, and follow the
	// belly of the barrel.
	for(const double x : {-20.0, -7.0, 7.0, 20.0})
		pen.mark({at(x, -32), at(x * 1.2, 2), at(x, 38)}, 1.8, darkWood);
	pen.cord({{-36, -17}, {0, -11}, {36, -17}}, 5, straw).cord({{-37, 21}, {0, 27}, {37, 21}}, 5, straw);
	// The water is drawn after the staves and hides their upper ends, which makes the barrel look
	// open.
	pen.disc(0, -34, 32, 10, water).shine(-10, -36, 9, 2.4);
}

// What comes out of a barrel with a hole.
void jet(Pen& pen)
{
	pen.cord({{40, -34}, {8, -30}, {-18, -6}, {-28, 40}}, 9, water)
		.mark({{30, -33}, {4, -27}, {-17, -4}}, 2.5, palette::snow);
	for(const auto& [x, y] : Places{{-40, 34}, {-14, 36}, {-44, 44}})
		pen.disc(x, y, 4, 4, water);
}

// Rain for one place alone, with its cloud. Higher than wide.
void privateRain(Pen& pen)
{
	for(int i = 0; i < 26; ++i)
	{
		// The fractions of multiples of 0.618 spread evenly without repeating, so the drops look
		// scattered yet are the same each time. Drop 1 falls at x 0.618 * 32 - 16 = 3.8 and drop 2
		// at -8.4. A second factor for y keeps them off a common line.
		const double x = std::fmod(i * 0.618034, 1) * 32 - 16;
		const double y = std::fmod(i * 0.754878, 1) * 62 - 20;
		pen.mark({at(x, y), at(x - 0.8, y + 8)}, 1.3, water);
	}
	puffs(pen, {{-15, -31, 6}, {-7, -37, 8}, {4, -39, 8.5}, {13, -33, 7}, {-4, -30, 7}, {6, -30, 7}});
}

void vendingMachine(Pen& pen)
{
	pen.box(-30, -48, 60, 94, painted, 4).box(-24, -41, 48, 40, palette::paper, 2);
	int colour = 0;
	constexpr Paint drinks[] = {leaf, palette::gold, palette::indigo, palette::vermilion};
	pen.line(1.6);
	// Two shelves of four; as there are also four colours, both shelves show them in the same
	// order. The bottles start 11 apart and are 7 wide, filling -20 to 20.
	for(const double y : {-37.0, -19.0})
		for(const double x : {-20.0, -9.0, 2.0, 13.0})
			pen.box(x, y, 7, 13, drinks[colour++ % 4], 2);
	pen.line(3).box(-22, 22, 44, 16, shadow, 2).box(12, 5, 9, 11, steel, 1).box(-22, 46, 10, 4, iron, 1);
	pen.box(12, 46, 10, 4, iron, 1);
}

// Somebody has got up from the table to look out. Twice as wide as high.
void faceInWindow(Pen& pen)
{
	const Paint dark = wall.darker(0.5);
	pen.line(4).box(-46, -23, 92, 46, lit, 2);
	// Head and shoulders share one dark colour and read as a silhouette; the shoulders stop at y
	// 21, inside the window's lower edge at 23.
	pen.shape({{-22, 21}, {-17, 9}, {17, 9}, {22, 21}}, dark).disc(0, -3, 12, 12, dark);
}

// --- Morning exercises

// A board with room for ten stamps; seven are there.
void stampBoard(Pen& pen)
{
	pen.box(-34, 20, 7, 30, darkWood, 1).box(27, 20, 7, 30, darkWood, 1);
	pen.box(-48, -40, 96, 66, wood, 2).line(2).box(-43, -35, 86, 56, palette::paper, 1);
	pen.canvas().text("朝の体操", 0, -28, 10, palette::ink, Canvas::Face::Brush);
	for(int i = 0; i < 10; ++i)
	{
		// The remainder gives the column, from -32 to 32 in steps of 16, and the first five fields
		// form the upper row. Field 6 lands at x -16, y 6 and is the last one stamped.
		const double x = -32 + i % 5 * 16;
		const double y = i < 5 ? -12 : 6;
		pen.line(1.2).box(x - 7, y - 7, 14, 14, palette::snow, 1);
		if(i < 7)
			ui::blossom(pen.canvas(), x, y, 6, palette::vermilion);
	}
}

void blossomStamp(Pen& pen)
{
	ui::blossom(pen.canvas(), 0, 0, 44, palette::vermilion);
}

// Nobody knows what the large one is for.
void largeStamp(Pen& pen)
{
	pen.blob({{-12, -46}, {-18, -34}, {-9, -18}, {-10, 6}, {10, 6}, {9, -18}, {18, -34}, {12, -46}}, wood);
	pen.box(-34, 5, 68, 26, darkWood, 4).box(-30, 31, 60, 9, palette::vermilion, 2).shine(-6, -33, 3, 6);
}

void littleMore(Pen& pen)
{
	// The paper disc covers the red one except for a ring 6 wide.
	pen.dot(0, 0, 47, 47, palette::vermilion).dot(0, 0, 41, 41, palette::paper);
	pen.canvas().text("もう", 0, -15, 31, palette::vermilion, Canvas::Face::Gothic);
	pen.canvas().text("すこし", 0, 15, 25, palette::vermilion, Canvas::Face::Gothic);
}

// The cloud that lies before the sun, and what lies on whoever sleeps: both of one piece. Wider than high.
void thickCloud(Pen& pen)
{
	// All balls go into one call, so no line divides the cloud.
	puffs(pen, {{-40, 2, 7}, {-32, -4, 9}, {-22, 5, 10}, {-18, -6, 10}, {-7, 3, 12}, {-2, -8, 10}, {8, 4, 12},
				   {14, -7, 10}, {22, 3, 11}, {31, -3, 9}, {36, 5, 8}, {42, 2, 6}});
	pen.mark({{-34, 6}, {-24, 9}, {-15, 6}}, 1.2, cloudShade.darker(0.12));
	pen.mark({{4, 9}, {14, 11}, {24, 8}}, 1.2, cloudShade.darker(0.12));
}

void quilt(Pen& pen)
{
	pen.line(1.2).blob({{-46, 14}, {-43, 2}, {-26, -8}, {0, -12}, {26, -8}, {43, 2}, {46, 14}, {0, 15}},
		palette::indigo.lighter(0.25));
	// Three overlapping dots make a small cloud, with the middle one larger and higher.
	for(const auto& [x, y] : Places{{-26, 4}, {0, -2}, {26, 4}, {-12, 9}, {13, 9}})
		pen.dot(x - 3, y, 3, 2.2, palette::snow)
			.dot(x + 1, y - 1.4, 3.6, 2.8, palette::snow)
			.dot(x + 5, y, 2.6, 2, palette::snow);
	// The light hem follows the upper left edge of the quilt from 1 to 1.5 further down, so it
	// must move with the points above.
	pen.mark({{-43, 3}, {-26, -6.5}, {0, -10.5}}, 2.6, palette::paper);
}

void risingSun(Pen& pen)
{
	pen.canvas().glow(0, 0, 49, rgb(0xffc25a).faded(0.9));
	pen.line(0).dot(0, 0, 25, 25, palette::vermilion.lighter(0.12));
}

constexpr Drawing all[] = {
	{"kumo_daikon", radishCloud},
	{"kumo_yakan", kettleCloud},
	{"kumo_ryu", dragonCloud},
	{"kumo_fumei", sittingCloud},
	{"gittan", seesawBoard},
	{"gittan_dai", seesawPost},
	{"taru", barrel},
	{"taru_mizu", jet},
	{"ama_kumo", privateRain},
	{"jihanki", vendingMachine},
	{"mado_hito", faceInWindow},
	{"hanko_fuda", stampBoard},
	{"hanko_hana", blossomStamp},
	{"hanko_dai", largeStamp},
	{"hanko_sukoshi", littleMore},
	{"atsugumo", thickCloud},
	{"kumobuton", quilt},
	{"asahi", risingSun},
};

}

// The table lives as long as the program, and so does what the span points at.
std::span<const Drawing> skyDrawings()
{
	return all;
}

}
