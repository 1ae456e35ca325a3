/*
 * Draws the things that can be found, one function for each picture, about 50 units each way from
 * a centre at 0, 0. The table at the end ties each picture to a key, and findDrawings gives the
 * table out. The functions there take nothing but the Pen; magatama and flask also want a colour
 * and are therefore called through small functions that choose one. What is drawn later lies on
 * top, so the order of the strokes builds up front and back. No function remembers anything
 * between calls.
 */
#include "ThingInk.h"

// What the older days offer: found in fields, woods and traps, or carried by an army.
namespace things {
namespace {

void clayLump(Pen& pen)
{
	pen.blob({{-42, 30}, {-36, 4}, {-16, -6}, {-6, -30}, {18, -28}, {26, -4}, {42, 10}, {40, 34}, {0, 40}}, clay);
	pen.mark({{-20, 8}, {-4, 2}, {8, 8}}, 4, clay.darker(0.35)).mark({{10, -14}, {18, -6}}, 4, clay.darker(0.35));
	pen.shine(-2, -20, 6, 4);
}

void deadLeaf(Pen& pen)
{
	// Leaf and veins are drawn upright and turned together by 20, so the veins can be placed on a
	// straight middle line at x 0.
	pen.placed(4, 4, 20, 1, [](Pen& inner) {
		inner.blob(
			{{0, 40}, {-26, 26}, {-40, 0}, {-24, -14}, {-16, -40}, {0, -30}, {18, -44}, {24, -14}, {40, -2}, {28, 24}},
			palette::dusk.darker(0.08));
		inner.mark({{0, 48}, {0, 10}, {0, -26}}, 4, rgb(0x8a3f22));
		inner.mark({{0, 18}, {-24, 2}}, 3, rgb(0x8a3f22)).mark({{0, 18}, {24, 0}}, 3, rgb(0x8a3f22));
	});
}

// Shared by the broken and the whole one, so that both look cut from the same stone.
constexpr Paint jade = rgb(0x3fa37a);

void magatama(Pen& pen, Paint paint)
{
	cairo_t* cairo = pen.cairo();
	// Drops whatever path is still pending on the context; otherwise it would be painted along
	// with the stone.
	cairo_new_path(cairo);
	// The path starts at the tip of the tail, climbs the outer side, rounds the head, and comes
	// back along the hollow side. Each curve begins where the last one ended and gives two control
	// points before its own end.
	cairo_move_to(cairo, -4, 42);
	cairo_curve_to(cairo, 38, 42, 50, -4, 28, -28);
	cairo_curve_to(cairo, 8, -50, -34, -42, -34, -12);
	cairo_curve_to(cairo, -34, 12, -8, 16, 4, 6);
	cairo_curve_to(cairo, 12, 18, 6, 32, -4, 42);
	// The last curve already ends at the start, but closing the path joins the outline at the tip
	// instead of leaving two loose ends.
	cairo_close_path(cairo);
	pen.finish(paint);
	pen.disc(-8, -14, 7, 7, palette::ink).shine(14, -24, 8, 5).shine(30, 2, 3, 7);
}

// The head of a broken one.
void magatamaPiece(Pen& pen)
{
	// The upper points follow the rounded head; the lower ones jump between y -6 and 12 to make
	// the jagged break. The hole stays at -8, -14, as in the whole one.
	pen.shape({{-33, -16}, {-26, -34}, {-6, -40}, {16, -36}, {32, -20}, {37, 0}, {24, -6}, {16, 8}, {4, -2}, {-6, 12},
				  {-20, 6}},
		jade);
	pen.disc(-8, -14, 7, 7, palette::ink).shine(14, -26, 8, 4);
}

void magatamaWhole(Pen& pen)
{
	pen.canvas().glow(0, 0, 49, rgb(0xffd27a, 0.9));
	// The cord starts at the hole, but the stone is drawn over it, so it shows only from the
	// stone's edge outwards.
	pen.cord({{-8, -14}, {-26, -34}, {-40, -42}}, 3, palette::gold);
	magatama(pen, jade);
}

void manure(Pen& pen)
{
	pen.blob({{-45, 38}, {-34, 12}, {-16, -6}, {2, -12}, {20, -4}, {36, 14}, {45, 38}}, rgb(0x7c5236));
	pen.mark({{-26, 14}, {-12, 8}}, 3.5, straw)
		.mark({{-4, 24}, {12, 18}}, 3.5, straw)
		.mark({{14, 6}, {24, 14}}, 3.5, straw);
	pen.mark({{-30, 28}, {-18, 30}}, 3.5, straw).mark({{22, 28}, {33, 27}}, 3.5, straw);
	// The sprout's stem starts at y -10, a little inside the heap, so that there is no gap beneath
	// it.
	pen.cord({{2, -10}, {0, -26}}, 3, leaf).disc(-10, -31, 10, 6, leaf).disc(11, -34, 10, 6, leaf.lighter(0.15));
}

void mushroom(Pen& pen)
{
	pen.blob({{-12, 0}, {-15, 36}, {0, 44}, {15, 36}, {12, 0}}, palette::paper);
	// The cap follows the stem and hides its flat top, since it hangs down to y 10 in the middle.
	pen.blob({{-42, 4}, {-32, -28}, {0, -44}, {32, -28}, {42, 4}, {0, 10}}, rgb(0xb0563a));
	pen.dot(-16, -20, 7, 5, palette::paper).dot(12, -27, 6, 4, palette::paper).dot(22, -8, 6, 4, palette::paper);
}

void ash(Pen& pen)
{
	pen.blob({{-40, 6}, {-20, -14}, {0, -30}, {18, -16}, {40, 6}, {0, 12}}, rgb(0xc9c7cf));
	pen.dot(-8, -10, 3, 2, iron).dot(10, -4, 3, 2, iron).dot(0, -18, 2, 2, iron);
	// The heap goes down to y 12, below the bowl's mouth at 6; the bowl then covers that part, and
	// the ash seems to lie in it.
	pen.bowl(0, 6, 44, 34, darkWood).box(-18, 36, 36, 7, darkWood, 2);
	pen.mark({{-6, -36}, {-12, -42}, {-4, -48}}, 4, palette::snow.faded(0.8));
}

void tailHair(Pen& pen)
{
	pen.blob(
		{{-10, -22}, {-34, 10}, {-30, 44}, {-10, 36}, {2, 46}, {14, 34}, {32, 42}, {34, 8}, {10, -22}}, rgb(0x5f4638));
	pen.mark({{-6, -14}, {-20, 28}}, 3, straw).mark({{0, -14}, {2, 30}}, 3, straw);
	pen.mark({{6, -14}, {22, 26}}, 3, straw);
	// The band covers the place where the hair begins, and the tuft above starts exactly on its
	// upper edge at -34.
	pen.box(-13, -34, 26, 14, palette::vermilion, 4);
	pen.blob({{-8, -34}, {-12, -46}, {0, -41}, {12, -46}, {8, -34}}, rgb(0x5f4638));
}

void pebbles(Pen& pen)
{
	pen.blob({{-40, 34}, {-38, 4}, {-14, -10}, {10, 2}, {12, 34}}, stone);
	pen.blob({{2, 38}, {4, 14}, {26, 6}, {44, 22}, {40, 38}}, stone.darker(0.2));
	// Drawn last, so this stone rests on the other two.
	pen.blob({{-8, -8}, {-4, -32}, {20, -34}, {30, -12}, {12, 2}}, stone.lighter(0.25));
	pen.mark({{-28, 10}, {-18, 18}, {-20, 28}}, 3, stone.darker(0.4));
}

void glue(Pen& pen)
{
	pen.placed(0, 0, -24, 1, [](Pen& inner) {
		// The bars are 15 high and 19 apart, which leaves 4 between them; their left ends differ
		// by a few units so the bundle isn't too neat.
		inner.box(-38, -24, 76, 15, rgb(0xd9932f), 3).box(-40, -5, 76, 15, rgb(0xe3a442), 3);
		inner.box(-36, 14, 76, 15, rgb(0xd08a2a), 3);
		inner.shine(-18, -19, 14, 2).shine(-20, 0, 14, 2).shine(-14, 19, 14, 2);
		// The string comes last and runs a little past the bars at both ends, so it seems to go
		// round them.
		inner.cord({{0, -28}, {2, 0}, {0, 33}}, 5, straw);
	});
}

void salt(Pen& pen)
{
	pen.blob({{-28, 18}, {-8, -28}, {0, -38}, {8, -28}, {28, 18}}, palette::snow);
	pen.shape({{-44, 18}, {44, 18}, {36, 32}, {-36, 32}}, rgb(0x9cb4d4)).box(-16, 32, 32, 9, rgb(0x9cb4d4), 2);
	// The grains need a colour of their own, because white ones would vanish on the heap.
	pen.dot(-4, -12, 2, 2, palette::sky).dot(6, 2, 2, 2, palette::sky).dot(-10, 6, 2, 2, palette::sky);
}

void claw(Pen& pen)
{
	for(const double x : {-26.0, 0.0, 26.0})
	{
		pen.blob({at(x - 12, -28), at(x + 10, -32), at(x + 14, 0), at(x - 4, 42), at(x - 2, 4)}, palette::paper);
		pen.mark({at(x + 3, -20), at(x + 6, 0), at(x + 2, 16)}, 3, palette::paperShade);
	}
	// The strip lies over the upper ends of the claws and holds the three together.
	pen.box(-42, -42, 84, 14, darkWood, 5);
}

void kunai(Pen& pen)
{
	pen.placed(0, 0, 45, 1, [](Pen& inner) {
		// The hole in the ring is painted in the colour of paper, not cut out, so it keeps that
		// colour on any ground.
		inner.disc(0, 44, 8, 8, iron).dot(0, 44, 3.5, 3.5, palette::paper);
		inner.box(-5, 10, 10, 27, palette::vermilion, 2);
		inner.shape({{0, -54}, {15, -2}, {6, 12}, {-6, 12}, {-15, -2}}, steel);
		// Covers the left half of the blade with a darker metal, which gives it a ridge down the
		// middle. The rust has to follow, or this half would hide some of it.
		inner.shape({{0, -52}, {0, 10}, {-6, 12}, {-14, -2}}, iron);
		const Paint rust = rgb(0xb0622e);
		inner.dot(5, -24, 3, 6, rust).dot(-5, -6, 4, 5, rust).dot(7, 0, 4, 4, rust).dot(-2, -36, 2, 4, rust);
	});
}

void flask(Pen& pen, Paint inside)
{
	pen.blob({{-9, -26}, {-30, 4}, {-30, 32}, {0, 42}, {30, 32}, {30, 4}, {9, -26}}, rgb(0xdfeaea));
	// The liquid gets no outline, and it stops short of the glass so that a pale border remains.
	// The width is put back to 4.5 afterwards because it would otherwise stay at 0 for the
	// stopper.
	pen.line(0).blob({{-26, 10}, {-24, 30}, {0, 37}, {24, 30}, {26, 10}, {0, 14}}, inside).line(4.5);
	// The bubbles are mixed from the liquid's colour and so suit whatever is passed in.
	pen.dot(-8, 18, 4, 4, inside.lighter(0.5)).dot(8, 24, 3, 3, inside.lighter(0.5));
	pen.box(-11, -42, 22, 17, darkWood, 3).shine(-18, 6, 4, 10);
}

void oniFluid(Pen& pen)
{
	flask(pen, rgb(0x9ac03c));
}

void oniStone(Pen& pen)
{
	pen.shape({{-6, -44}, {28, -28}, {40, 8}, {16, 40}, {-26, 34}, {-42, 0}, {-30, -30}}, rgb(0x7d3f8c));
	// The facets reuse corners of the outline and meet at 8, -8. If one of these points moves, it
	// has to move in each shape that names it.
	pen.shape({{-6, -44}, {28, -28}, {8, -8}, {-30, -30}}, rgb(0xa868b8));
	pen.shape({{8, -8}, {40, 8}, {16, 40}, {-6, 14}}, rgb(0x5c2c6c)).shine(-6, -28, 7, 3);
}

void mane(Pen& pen)
{
	pen.blob({{-44, 14}, {-30, -24}, {0, -38}, {32, -24}, {44, 12}, {30, 4}, {24, 30}, {10, 12}, {0, 40}, {-12, 12},
				 {-26, 30}, {-30, 4}},
		rgb(0xd98a3a));
	pen.mark({{-22, -8}, {-28, 14}}, 3, rgb(0x8a4a22)).mark({{0, -20}, {0, 18}}, 3, rgb(0x8a4a22));
	pen.mark({{22, -8}, {26, 14}}, 3, rgb(0x8a4a22)).shine(-6, -28, 12, 3);
}

void nails(Pen& pen)
{
	for(const double turn : {-32.0, 0.0, 32.0})
	{
		// The turn also sets the place: a nail turned by -32 stands at x -16, the middle one at 0,
		// the last at 16.
		pen.placed(turn * 0.5, 4, turn, 1, [](Pen& inner) {
			inner.shape({{-5, -32}, {5, -32}, {1, 42}, {-1, 42}}, iron).box(-12, -42, 24, 10, steel, 2);
		});
	}
}

void flowerScissors(Pen& pen)
{
	pen.cord({{-6, 0}, {-34, 10}, {-34, 38}, {-14, 40}, {-4, 10}}, 6, rgb(0x3c3c4a));
	pen.cord({{6, 0}, {34, 10}, {34, 38}, {14, 40}, {4, 10}}, 6, rgb(0x3c3c4a));
	pen.shape({{-12, 4}, {2, -44}, {10, 4}}, steel).shape({{12, 4}, {-6, -46}, {-10, 4}}, steel.lighter(0.3));
	// The pivot comes after both blades and hides where they cross.
	pen.disc(0, 0, 6, 6, palette::gold);
	ui::blossom(pen.canvas(), 30, -28, 14, palette::blossom);
}

void skewers(Pen& pen)
{
	for(const double turn : {-24.0, 0.0, 24.0})
	{
		pen.placed(0, 8, turn, 1, [](Pen& inner) {
			inner.shape({{-3, 36}, {-3, -36}, {0, -50}, {3, -36}, {3, 36}}, steel).disc(0, 36, 8, 8, iron);
			inner.dot(0, 36, 3.5, 3.5, palette::paper);
		});
	}
}

void turnip(Pen& pen)
{
	pen.blob({{0, -4}, {-20, -28}, {-26, -46}, {-6, -36}, {0, -48}, {8, -36}, {26, -44}, {18, -26}}, leaf);
	// The root is drawn over the leaves, whose lower end at y -4 lies beneath its top at -14.
	pen.blob({{0, 46}, {-10, 34}, {-34, 20}, {-32, -6}, {0, -14}, {32, -6}, {34, 20}, {10, 34}}, palette::snow);
	pen.mark({{-14, 16}, {-4, 20}}, 3, palette::paperShade).mark({{8, 26}, {16, 22}}, 3, palette::paperShade);
}

void logs(Pen& pen)
{
	// The two lower logs come first, so the third at y -12 lies upon them.
	for(const auto& [x, y] : Places{{-22.0, 22.0}, {22.0, 22.0}, {0.0, -12.0}})
	{
		pen.disc(x, y, 21, 20, darkWood).disc(x, y, 14, 13, straw);
		// Only the innermost ring has the thinner line; going back to 4.5 keeps the next log's
		// outer rings as thick as the first one's.
		pen.line(2.5).disc(x, y, 6, 5, wood.lighter(0.2)).line(4.5);
	}
}

void planks(Pen& pen)
{
	for(int i = 0; i < 3; ++i)
	{
		// Each plank lies 20 higher than the one before and is 0.12 lighter: the left corner goes
		// from -46, 20 to -38, -20, and the lightening from 0.1 to 0.34.
		pen.shape({at(-46 + i * 4, 20 - i * 20), at(22 + i * 4, 6 - i * 20), at(46 - i * 2, 16 - i * 20),
					  at(-24 + i * 4, 36 - i * 20)},
			wood.lighter(0.1 + i * 0.12));
	}
	pen.mark({{-22, -14}, {12, -22}}, 2.5, darkWood).mark({{-8, -10}, {24, -17}}, 2.5, darkWood);
}

void nuts(Pen& pen)
{
	for(const auto& [x, y, turn] : Poses{{-18.0, 10.0, -20.0}, {20.0, 14.0, 24.0}})
	{
		pen.placed(x, y, turn, 1, [](Pen& inner) {
			inner.blob({{-16, -6}, {-14, 18}, {0, 32}, {14, 18}, {16, -6}}, rgb(0xc98a3c)).shine(-6, 8, 3, 8);
			// The cup reaches over the nut's upper edge at y -6 and so hides it.
			inner.blob({{-20, -4}, {-14, -20}, {14, -20}, {20, -4}, {0, 0}}, darkWood).mark({{0, -20}, {3, -30}}, 5);
		});
	}
}

void riverFish(Pen& pen)
{
	pen.placed(0, 0, -22, 1, [](Pen& inner) {
		// The fish is drawn level, facing left, and then tilted as a whole. Its tail comes first,
		// so that the body covers the root of it.
		inner.shape({{28, 0}, {48, -18}, {44, 0}, {48, 18}}, rgb(0x7fa0b0));
		inner.blob({{-46, 2}, {-20, -16}, {14, -14}, {34, 0}, {14, 14}, {-20, 16}}, rgb(0x9fc0cc));
		inner.blob({{-8, -15}, {4, -28}, {16, -14}}, rgb(0x7fa0b0));
		inner.mark({{-22, -10}, {-18, 0}, {-22, 10}}, 3).disc(-32, -3, 4, 4, palette::snow);
		inner.dot(-32, -3, 2, 2, palette::ink).dot(0, -4, 3, 2, iron).dot(12, -3, 3, 2, iron);
	});
}

void shell(Pen& pen)
{
	pen.blob({{-8, 38}, {-36, 14}, {-42, -10}, {-22, -34}, {0, -40}, {22, -34}, {42, -10}, {36, 14}, {8, 38}},
		palette::paper);
	for(const double x : {-26.0, -9.0, 9.0, 26.0})
	{
		// One x serves for the whole rib: for -26 it goes from -5.2 by -20.8 to -26. So the ribs
		// stand close at the hinge and spread towards the rim.
		pen.mark({at(x * 0.2, 30), at(x * 0.8, -4), at(x, -24)}, 3, rgb(0xb09884));
	}
	pen.box(-14, 32, 28, 10, palette::paper, 4);
}

// Some of them on a spit of sand.
void shellBeach(Pen& pen)
{
	pen.line(1.4).blob({{-49, 6}, {-34, -6}, {-16, -9}, {-4, -17}, {16, -15}, {28, -6}, {49, -2}, {38, 9}, {14, 12},
						   {2, 20}, {-20, 17}},
		rgb(0xb98b5c));
	pen.line(0).blob({{-36, 4}, {-14, -4}, {4, -12}, {20, -8}, {34, 0}, {8, 6}, {-10, 11}}, rgb(0xcda070)).line(3);
	// The finished shell is used again as a small stamp: at 0.15 its width of 84 becomes 12.6. A
	// change to shell therefore shows up here, too.
	pen.placed(-20, 4, -24, 0.15, shell).placed(-3, 9, 12, 0.13, shell).placed(4, -8, 8, 0.12, shell);
	pen.placed(22, 2, 30, 0.16, shell);
}

void crystal(Pen& pen)
{
	pen.shape({{-34, 34}, {-38, -4}, {-26, -20}, {-14, -2}, {-10, 34}}, rgb(0xa8c8ec));
	pen.shape({{10, 36}, {12, 2}, {26, -16}, {38, 4}, {34, 36}}, rgb(0x90b4e0));
	pen.shape({{-16, 40}, {-16, -24}, {0, -48}, {16, -24}, {16, 40}}, rgb(0xc8e0f8));
	// The second line follows the shoulders of the middle crystal at y -24 and dips to -16, which
	// separates its point from its shaft.
	pen.mark({{-4, 34}, {-4, -20}, {0, -42}}, 3, palette::snow).mark({{-16, -24}, {0, -16}, {16, -24}}, 2.5);
}

void ironIngot(Pen& pen)
{
	pen.shape({{-44, 32}, {-34, 2}, {26, 2}, {42, 32}}, iron);
	// The upper face shares the edge from -34, 2 to 26, 2 with the front, and the second ingot
	// stands on its back edge at y -10.
	pen.shape({{-34, 2}, {-22, -10}, {34, -10}, {26, 2}}, steel);
	// The sign means iron.
	pen.canvas().text("鉄", -2, 18, 20, palette::ink, Canvas::Face::Brush);
	pen.shape({{-20, -10}, {-12, -30}, {32, -30}, {40, -10}}, iron.lighter(0.15)).shine(4, -24, 14, 2);
}

void powder(Pen& pen)
{
	pen.blob({{-28, -28}, {-36, 6}, {-28, 40}, {28, 40}, {36, 6}, {28, -28}}, darkWood);
	pen.box(-34, -18, 68, 9, iron, 2).box(-34, 20, 68, 9, iron, 2).disc(0, -29, 28, 9, wood);
	// The sign means fire. It comes after the bands so that they can't cut into it.
	pen.canvas().text("火", 0, 6, 26, palette::vermilion, Canvas::Face::Brush, palette::paper, 3);
	pen.cord({{4, -30}, {12, -42}, {26, -42}}, 3, straw);
	pen.canvas().glow(28, -42, 13, palette::dusk);
}

void herbs(Pen& pen)
{
	for(const double turn : {-34.0, 0.0, 34.0})
	{
		pen.placed(0, 30, turn, 1, [](Pen& inner) {
			inner.mark({{0, 10}, {0, -60}}, 5, palette::pine).line(3.5);
			for(const double y : {-18.0, -36.0, -54.0})
			{
				// The right leaf of a pair sits 6 higher than the left, so they don't face each
				// other stiffly.
				inner.disc(-9, y, 9, 5, leaf).disc(9, y - 6, 9, 5, leaf.lighter(0.15));
			}
		});
	}
	// The three stems fan out from 0, 30; the band from y 20 to 32 hides the point where they
	// meet.
	pen.box(-14, 20, 28, 12, palette::vermilion, 4);
}

void rope(Pen& pen)
{
	// From the lowest coil to the highest, so each new one lies on the last.
	for(const double y : {26.0, 8.0, -10.0})
	{
		pen.disc(0, y, 40, 17, straw);
		for(int i = -3; i <= 3; ++i)
		{
			// Strokes further out start higher, to follow the coil's curve: 14 below its centre in
			// the middle, but only 8.6 at i = 3.
			pen.mark({at(i * 11 - 4, y + 14 - std::abs(i) * 1.8), at(i * 11 + 4, y + 6)}, 3, rgb(0xa3783a));
		}
	}
	pen.disc(0, -12, 20, 7, shadow).cord({{34, -4}, {44, -24}, {32, -38}}, 7, straw);
}

// The strings are what leaves this file, so a function may be renamed freely but its key may not.
// The key "stone" leads to pebbles, because stone is already the name of a paint here.
constexpr Drawing all[] = {
	{"nendo", clayLump},
	{"kareha", deadLeaf},
	{"maga1", magatamaPiece},
	{"maga2", magatamaWhole},
	{"unk", manure},
	{"fung", mushroom},
	{"ash", ash},
	{"tailhair", tailHair},
	{"stone", pebbles},
	{"nikawa", glue},
	{"salt", salt},
	{"tsume", claw},
	{"kunai", kunai},
	{"oniieki", oniFluid},
	{"oniiseki", oniStone},
	{"tategami", mane},
	{"wakugi", nails},
	{"hanabasami", flowerScissors},
	{"tetsukushi", skewers},
	{"kabu", turnip},
	{"maki", logs},
	{"hinoki", planks},
	{"kinomi", nuts},
	{"kawazakana", riverFish},
	{"kai", shell},
	{"shell_beach", shellBeach},
	{"suisho", crystal},
	{"tetsu", ironIngot},
	{"kayaku", powder},
	{"yakusou", herbs},
	{"nawa", rope},
};

}

std::span<const Drawing> findDrawings()
{
	// Only a view of the constant table, which exists for the whole run; nothing has to be freed.
	return all;
}

}
