/*
 * Draws small pictures of places and tools out of a pen's simple shapes, and pairs each with a
 * name in the table that placeDrawings returns. The shapes stand around (0, 0), mostly within 48
 * to each side, with y growing downward. Depth comes from order alone: a later shape covers an
 * earlier one, so moving a call changes what lies in front. The pen remembers its outline width,
 * and pen.line changes it for the shapes that follow.
 */
#include "ThingInk.h"

// What stands around the old home: fields, water, trees, traps, and the rooms of the camp.
namespace things {
namespace {

// The two that follow fill a wide band only, from y = -18 to 18.
void field(Pen& pen)
{
	pen.shape({{-48, 14}, {-38, -6}, {38, -6}, {48, 14}}, rgb(0x8a5f3e));
	pen.line(2.5);
	for(const double x : {-30.0, -10.0, 10.0, 30.0})
	{
		pen.mark({at(x, 8), at(x, -4)}, 2.5, palette::pine);
		// The leaves reach 11 to either side of the stem and the stems stand 20 apart, so
		// neighbouring plants overlap by 2 and read as one row.
		pen.disc(x - 5, -5, 6, 4, leaf).disc(x + 5, -8, 6, 4, leaf.lighter(0.15));
	}
}

void logPile(Pen& pen)
{
	for(const auto& [x, y] : Places{{0.0, 14.0}, {0.0, -10.0}})
	{
		// The sign of y tells the logs apart: the lower one (14) runs from -42 to 36, the upper
		// one (-10) from -34 to 30, with its cut end moved from 34 to 27 to match.
		pen.box(-42 + (y < 0 ? 8 : 0), y - 13, 78 - (y < 0 ? 14 : 0), 25, darkWood.lighter(0.1), 10);
		pen.disc(x + 34 - (y < 0 ? 7 : 0), y, 10, 12, straw);
		pen.mark({at(-28, y - 3), at(8, y - 4)}, 2.5, shadow);
	}
}

void pond(Pen& pen)
{
	pen.blob({{-48, 2}, {-30, -12}, {0, -15}, {32, -12}, {48, 2}, {30, 14}, {-4, 16}, {-34, 13}}, water);
	pen.mark({{-24, -2}, {-12, -5}, {0, -2}}, 1.8, palette::snow).mark({{6, 6}, {18, 3}, {30, 6}}, 1.8, palette::snow);
	// The stones come after the water so that they break its edge.
	pen.line(2.5).disc(-40, 9, 6, 4, stone).disc(-30, 13, 7, 4, stone.lighter(0.2)).disc(38, 10, 7, 4, stone);
	pen.disc(27, 13, 5, 3, stone.lighter(0.2)).disc(40, -8, 5, 3, stone);
	pen.mark({{-38, -6}, {-40, -18}}, 2, palette::pine).mark({{-35, -6}, {-34, -17}}, 2, palette::pine);
}

// Boards that lead out over the water, for whoever washes or fishes there; y = -9 is the bank.
void landing(Pen& pen)
{
	pen.line(2.5).disc(-3, 13, 13, 4.5, stone.lighter(0.2));
	pen.shape({{-31, 3}, {31, 3}, {31, 8}, {-31, 8}}, darkWood);
	pen.shape({{-25, -15}, {25, -15}, {31, 3}, {-31, 3}}, wood);
	// Each x is a share of the deck's half width, 25 at the bank and 31 in front. The seam at 0.6
	// runs from 15 to 18.6 and so spreads like the sides.
	for(const double x : {-0.6, -0.2, 0.2, 0.6})
		pen.mark({at(x * 25, -13), at(x * 31, 1)}, 1.6, darkWood);
}

void boat(Pen& pen)
{
	pen.shape({{-48, -10}, {48, -12}, {34, 16}, {-32, 16}}, wood);
	pen.shape({{-46, -10}, {46, -12}, {36, -5}, {-34, -4}}, darkWood).mark({{-38, 4}, {38, 3}}, 2.5, darkWood);
	pen.cord({{8, -20}, {38, 14}}, 3, straw);
}

void pit(Pen& pen)
{
	pen.blob({{-47, 4}, {-30, -15}, {0, -20}, {32, -15}, {47, 4}, {28, 18}, {-28, 18}}, rgb(0xa07850));
	pen.disc(0, 2, 34, 12, rgb(0x1d1720));
	// The poles have to follow the dark hole to lie across it, and the leaves follow the poles.
	pen.cord({{-38, -4}, {22, 14}}, 3, wood).cord({{-20, -14}, {36, 4}}, 3, wood).line(2.5);
	pen.disc(-14, -4, 9, 5, leaf).disc(14, 8, 10, 5, palette::dusk);
}

void ironAxe(Pen& pen)
{
	// The axe is laid out upright around x = 0 and turned by 24 degrees as a whole, so its parts
	// can be changed without working out slanted points.
	pen.placed(0, 0, 24, 1, [](Pen& inner) {
		inner.box(-6, -40, 12, 86, wood, 5);
		inner.blob({{-4, -36}, {-30, -44}, {-36, -22}, {-28, -4}, {-4, -16}}, steel).shine(-26, -24, 3, 9);
	});
}

void stoneAxe(Pen& pen)
{
	pen.placed(0, 0, -18, 1, [](Pen& inner) {
		inner.box(-6, -38, 12, 84, darkWood, 5);
		inner.blob({{-28, -32}, {0, -44}, {32, -36}, {34, -18}, {0, -14}, {-26, -18}}, stone);
		// The two cords cross over haft and head, so they come last.
		inner.cord({{-9, -42}, {9, -16}}, 4, straw).cord({{9, -42}, {-9, -16}}, 4, straw);
	});
}

void fishingRod(Pen& pen)
{
	// The line starts at the rod's tip, (30, -44), and the hook below starts at the line's end,
	// (32, 22); move these points together.
	pen.cord({{-30, 46}, {-6, 2}, {30, -44}}, 4, straw).mark({{30, -44}, {36, -4}, {32, 22}}, 2);
	pen.disc(33, 12, 6, 7, palette::vermilion).mark({{32, 22}, {34, 34}, {26, 34}}, 3, iron);
	pen.shape({{-10, 18}, {20, 18}, {16, 44}, {-6, 44}}, wood).disc(5, 18, 15, 5, darkWood);
}

void stake(Pen& pen)
{
	pen.shape({{-20, 40}, {-20, -22}, {0, -48}, {20, -22}, {20, 40}}, wood).cord({{-20, 2}, {0, 8}, {20, 2}}, 6, straw);
	// The leaves cover the stake's lower edge at y = 40, so that it seems to stand in the ground.
	pen.blob({{-34, 44}, {-26, 32}, {0, 36}, {26, 32}, {34, 44}}, leaf);
}

void spiritTree(Pen& pen)
{
	pen.blob({{-10, 0}, {-12, 28}, {-26, 44}, {26, 44}, {12, 28}, {10, 0}}, darkWood);
	// The crown is built from the outside in: the darker side discs first, the lightest in the
	// middle last. Together they hide the top of the trunk.
	pen.disc(-24, -2, 20, 15, leaf.darker(0.1)).disc(24, -2, 20, 15, leaf.darker(0.1));
	pen.disc(-15, -23, 20, 16, leaf).disc(17, -22, 20, 16, leaf).disc(0, -9, 22, 17, leaf.lighter(0.12));
	pen.mark({{-24, -18}, {-12, -28}}, 5, leaf.lighter(0.4)).mark({{8, -24}, {18, -32}}, 5, leaf.lighter(0.4));
	pen.cord({{-12, 22}, {0, 27}, {12, 22}}, 5, straw);
	pen.line(2.5).shape({{-6, 26}, {0, 28}, {-4, 34}, {2, 40}, {-8, 38}}, palette::snow);
}

void rocks(Pen& pen)
{
	pen.shape({{-46, 38}, {-36, 0}, {-14, -14}, {6, 10}, {10, 38}}, stone.darker(0.1));
	pen.shape({{-12, 38}, {-6, -24}, {16, -44}, {38, -18}, {46, 38}}, stone.lighter(0.1));
	// Shares the corners (16, -44) and (38, -18) with the rock above, so the light face stays on
	// its edge only if both change together.
	pen.shape({{16, -44}, {38, -18}, {24, -6}, {10, -20}}, stone.lighter(0.4));
	pen.mark({{10, -20}, {6, 12}}, 3).mark({{24, -6}, {28, 20}}, 3);
	pen.blob({{-44, 40}, {-36, 30}, {-20, 34}, {-10, 40}}, leaf);
}

void hearth(Pen& pen)
{
	pen.blob({{-42, 42}, {-40, 2}, {40, 2}, {42, 42}}, rgb(0xd2b08a));
	pen.blob({{-20, 42}, {-18, 20}, {0, 12}, {18, 20}, {20, 42}}, shadow);
	// The thin outline is for the flame alone; line(4.5) sets the thicker one for the pot and lid
	// that follow.
	pen.line(3).blob({{-11, 41}, {-10, 30}, {0, 18}, {10, 30}, {11, 41}}, palette::dusk).line(4.5);
	pen.bowl(0, -6, 32, 16, iron).disc(0, -8, 34, 8, darkWood).box(-5, -20, 10, 9, wood, 2);
	pen.mark({{-18, -24}, {-23, -33}, {-14, -42}}, 4, palette::snow)
		.mark({{20, -24}, {15, -33}, {24, -42}}, 4, palette::snow);
}

void storehouse(Pen& pen)
{
	pen.box(-32, -14, 64, 56, palette::paper, 1);
	// The roof comes after the wall and hides its upper edge at y = -14.
	pen.shape({{-48, -10}, {0, -44}, {48, -10}, {34, -6}, {-34, -6}}, palette::indigo);
	// The door follows the grey base because it reaches down through it to the same lower edge, y
	// = 42.
	pen.box(-32, 24, 64, 18, rgb(0x55606e), 0).box(-12, 4, 24, 38, darkWood, 1).disc(0, 24, 4, 4, palette::gold);
}

void watchTower(Pen& pen)
{
	pen.cord({{-24, 46}, {-14, -10}}, 5, wood).cord({{24, 46}, {14, -10}}, 5, wood);
	pen.cord({{-22, 32}, {18, 8}}, 4, darkWood).cord({{22, 32}, {-18, 8}}, 4, darkWood);
	// The platform spans y = -14 to 2 and so covers the upper ends of the legs at -10.
	pen.box(-24, -14, 48, 16, wood, 1).shape({{-34, -22}, {0, -46}, {34, -22}}, straw);
	// The flag starts at x = 21, the right edge of the pole (18 + 3).
	pen.box(18, -34, 3, 22, darkWood, 0).shape({{21, -38}, {46, -32}, {21, -24}}, palette::vermilion);
}

void garden(Pen& pen)
{
	pen.disc(0, 30, 46, 15, leaf.lighter(0.3));
	// The lantern's head reaches down to y = 4 and covers the top of its post at 2; the foot,
	// drawn later, hides the post's lower end in the same way.
	pen.box(-7, 2, 14, 28, stone, 1).box(-14, -16, 28, 20, stone.lighter(0.2), 2).dot(0, -6, 6, 6, ui::goldLight);
	pen.shape({{-26, -16}, {0, -34}, {26, -16}}, stone).disc(0, -35, 5, 6, stone).box(-16, 26, 32, 8, stone, 2);
	pen.disc(-30, 28, 12, 10, leaf)
		.disc(32, 30, 11, 9, palette::pine.lighter(0.2))
		.disc(28, 18, 4, 4, palette::blossom);
}

void teaRoom(Pen& pen)
{
	pen.box(-42, -38, 84, 50, palette::paper, 2);
	for(const double x : {-14.0, 14.0})
	{
		pen.mark({at(x, -38), at(x, 12)}, 3, darkWood);
	}
	// The floor begins at y = 12, where the wall ends, and widens toward the viewer from 46 to 48
	// on each side.
	pen.mark({{-42, -14}, {42, -14}}, 3, darkWood).shape({{-46, 12}, {46, 12}, {48, 42}, {-48, 42}}, rgb(0xb8c080));
	pen.mark({{0, 12}, {0, 42}}, 4, palette::pine).mark({{-47, 27}, {47, 27}}, 4, palette::pine);
}

void smithy(Pen& pen)
{
	pen.shape({{-40, -18}, {40, -18}, {24, 0}, {14, 6}, {18, 26}, {-18, 26}, {-14, 6}, {-24, 0}}, iron);
	pen.box(-24, 26, 48, 16, darkWood, 2);
	// The hammer has its own origin, which is set at (8, -26), turned by 50 degrees and shrunk to
	// 0.8, so its head of 40 becomes 32 long. The head follows the handle to cover its upper end.
	pen.placed(
		8, -26, 50, 0.8, [](Pen& inner) { inner.box(-5, -10, 10, 50, wood, 3).box(-20, -28, 40, 20, steel, 3); });
	// Comes last so that the glow also falls on the anvil and the hammer.
	pen.canvas().glow(-18, -22, 18, palette::dusk);
}

// The name in the row is what counts, and it may differ from the function's: wood_axe is drawn by
// ironAxe, tower by watchTower.
constexpr Drawing all[] = {
	{"field", field},
	{"log_pile", logPile},
	{"pond", pond},
	{"landing", landing},
	{"boat", boat},
	{"pit", pit},
	{"wood_axe", ironAxe},
	{"stone_axe", stoneAxe},
	{"fishing_rod", fishingRod},
	{"stake", stake},
	{"spirit_tree", spiritTree},
	{"rocks", rocks},
	{"hearth", hearth},
	{"storehouse", storehouse},
	{"tower", watchTower},
	{"garden", garden},
	{"tea_room", teaRoom},
	{"smithy", smithy},
};

}

std::span<const Drawing> placeDrawings()
{
	return all;
}

}
