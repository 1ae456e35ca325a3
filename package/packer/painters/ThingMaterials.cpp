/*
 * Paints small pictures of goods around the origin, one function for each, within about 50 units
 * either way and with y growing downwards. A painter keeps nothing between calls: it takes a Pen
 * and lays strokes from back to front, so the order of the lines decides what covers what. The
 * table near the end ties a key to each painter, and materialDrawings() hands that table out.
 */
#include "ThingInk.h"

#include <array>

// What tools are made of in the capital at dusk.
namespace things {
namespace {

void paper(Pen& pen)
{
	// Three sheets, the hindmost first. Each later one sits higher and further left, so strips of
	// those below show at the right and the foot.
	pen.shape({{-34, -18}, {26, -30}, {40, 20}, {-20, 34}}, palette::blossom);
	pen.shape({{-38, -26}, {24, -34}, {34, 16}, {-28, 26}}, rgb(0xbcd6a0));
	pen.shape({{-40, -34}, {20, -38}, {26, 12}, {-34, 18}}, palette::paper);
	pen.mark({{-28, -24}, {8, -27}}, 3, palette::paperShade).mark({{-27, -12}, {14, -15}}, 3, palette::paperShade);
	pen.cord({{-5, -38}, {-4, -10}, {-6, 16}, {-2, 30}}, 5, palette::vermilion);
}

void inkStick(Pen& pen)
{
	// The stick is drawn upright about its own middle, from -42 to 42, and placed() tilts it
	// whole, writing included. The drops at the end stay outside and keep the pen's own
	// coordinates.
	pen.placed(0, 0, 28, 1, [](Pen& inner) {
		inner.box(-15, -42, 30, 84, rgb(0x3a3644), 4);
		inner.box(-9, -34, 18, 50, palette::gold, 2);
		inner.canvas().column("松煙", 0, -9, 17, palette::ink, Canvas::Face::Brush);
	});
	pen.dot(27, 34, 14, 5, palette::ink).dot(10, 41, 6, 3, palette::ink);
}

void bamboo(Pen& pen)
{
	for(const double x : {-24.0, 2.0, 26.0})
	{
		// Comparing doubles works here, since 2 is exact and comes straight from the list. The
		// height follows from the top, so the canes share a foot at y 44: the middle one is 88
		// high, the others 74.
		const double top = x == 2 ? -44 : -30;
		pen.box(x - 10, top, 20, 44 - top, leaf.lighter(0.12), 4);
		pen.disc(x, top + 2, 10, 5, rgb(0xdfe6a8));
		pen.mark({at(x - 9, top + 28), at(x, top + 31), at(x + 9, top + 28)}, 4, palette::pine);
		pen.mark({at(x - 9, top + 53), at(x, top + 56), at(x + 9, top + 53)}, 4, palette::pine);
	}
	pen.box(-38, 12, 78, 11, straw, 4);
}

void thread(Pen& pen)
{
	pen.box(-27, -41, 54, 13, wood, 4).box(-27, 28, 54, 13, wood, 4);
	pen.blob({{-20, -28}, {-26, 0}, {-20, 28}, {20, 28}, {26, 0}, {20, -28}}, palette::vermilion);
	for(int i = 0; i < 5; ++i)
	{
		pen.mark({at(-20, -18 + i * 10), at(20, -24 + i * 10)}, 2.5, palette::vermilion.darker(0.4));
	}
	pen.mark({{22, 18}, {40, 20}, {36, 38}, {46, 44}}, 4, palette::vermilion);
}

void cloth(Pen& pen)
{
	pen.shape({{-36, -4}, {36, -4}, {36, 38}, {-36, 38}}, palette::indigo.lighter(0.15));
	for(const double x : {-22.0, 0.0, 22.0})
	{
		ui::blossom(pen.canvas(), x, 18 + (x == 0 ? 8 : -2), 9, palette::blossom);
	}
	// Goes over the hanging part, whose upper edge at -4 disappears behind the roll's foot at 0.
	pen.box(-42, -28, 84, 28, palette::indigo.lighter(0.3), 13);
	pen.disc(38, -14, 8, 13, palette::paper);
	pen.mark({{39, -20}, {36, -14}, {39, -8}}, 3, palette::indigo);
}

void teaLeaves(Pen& pen)
{
	pen.blob({{0, 40}, {-6, 10}, {-3, -20}, {0, -46}, {11, -20}, {8, 12}}, leaf.lighter(0.2));
	pen.blob({{-2, 40}, {-34, 24}, {-44, -12}, {-18, -2}, {-4, 20}}, leaf);
	pen.blob({{2, 40}, {32, 28}, {46, -6}, {20, 0}, {6, 20}}, leaf.darker(0.12));
	pen.mark({{2, 34}, {3, -28}}, 2.5, palette::pine).mark({{-4, 34}, {-34, 0}}, 2.5, palette::pine);
	pen.mark({{6, 34}, {36, 6}}, 2.5, palette::pine);
}

void rice(Pen& pen)
{
	pen.blob({{-30, -12}, {-40, 16}, {-30, 40}, {30, 40}, {40, 16}, {30, -12}}, straw);
	for(const double y : {2.0, 22.0})
	{
		pen.cord({at(-36, y), at(0, y + 5), at(36, y)}, 3, rgb(0xb98a3e));
	}
	pen.blob({{-30, -10}, {-20, -26}, {0, -32}, {20, -26}, {30, -10}, {0, -4}}, palette::snow);
	pen.dot(-10, -18, 3, 1.8, palette::paperShade).dot(6, -22, 3, 1.8, palette::paperShade);
	pen.dot(12, -13, 3, 1.8, palette::paperShade).dot(-2, -12, 3, 1.8, palette::paperShade);
	pen.cord({{-12, -32}, {-16, -46}}, 3, leaf).cord({{0, -34}, {8, -48}}, 3, leaf);
}

void beans(Pen& pen)
{
	pen.bowl(0, 0, 42, 40, wood).disc(0, 0, 42, 13, darkWood);
	// Front row first (y about 0, then -10, then -20), so the beans higher on the heap lie over
	// those below.
	constexpr std::array<Vec2, 9> places{
		{{-26, -2}, {-10, 2}, {8, 3}, {25, -1}, {-18, -11}, {0, -8}, {17, -11}, {-8, -19}, {8, -20}}};
	for(const Vec2 place : places)
	{
		pen.line(3).disc(place.x, place.y, 9, 7, rgb(0xa8303a));
		pen.shine(place.x - 3, place.y - 2, 2, 1.5);
	}
}

void sugarStars(Pen& pen)
{
	// Read with the same index as `places`, so a new place needs a colour too.
	constexpr std::array colours{palette::blossom, rgb(0xf4e08a), rgb(0xa8d8ea), palette::snow};
	constexpr std::array<Vec2, 4> places{{{-20, -14}, {20, -20}, {-12, 24}, {26, 18}}};
	for(size_t i = 0; i < places.size(); ++i)
	{
		std::vector<Vec2> points;
		for(int corner = 0; corner < 16; ++corner)
		{
			const double radius = corner % 2 == 0 ? 23 : 15;
			// Sixteen corners at pi / 8, alternately far out and near, give eight points. Adding i
			// radians turns the stars differently: the shape repeats every 45 degrees, so i = 1,
			// about 57 degrees, looks like a turn of 12.
			const double angle = corner * ui::pi / 8 + static_cast<double>(i);
			points.push_back(at(places[i].x + radius * std::cos(angle), places[i].y + radius * std::sin(angle)));
		}
		pen.blob(points, colours[i]).shine(places[i].x - 5, places[i].y - 6, 5, 4);
	}
}

void lacquer(Pen& pen)
{
	pen.cord({{-32, -12}, {-20, -44}, {20, -44}, {32, -12}}, 5, iron);
	pen.shape({{-36, -16}, {36, -16}, {28, 42}, {-28, 42}}, wood);
	pen.box(-35, -2, 70, 8, straw, 2).box(-31, 24, 62, 8, straw, 2);
	pen.disc(0, -16, 36, 12, palette::vermilion.darker(0.1)).shine(-12, -19, 12, 3);
	// Starts at -10, inside the lid's disc that reaches down to -4, so the colour seems to run
	// over the rim.
	pen.blob({{12, -8}, {24, -10}, {25, 8}, {20, 20}, {15, 8}}, palette::vermilion);
}

void feather(Pen& pen)
{
	pen.blob({{-30, 34}, {-32, 4}, {-10, -26}, {32, -46}, {36, -14}, {14, 18}, {-16, 34}}, palette::snow);
	pen.blob({{14, -38}, {32, -46}, {36, -18}, {24, -12}}, rgb(0xd4deec));
	pen.mark({{-44, 46}, {-22, 20}, {4, -10}, {28, -38}}, 4, rgb(0x9fb2cc));
	pen.mark({{-4, -2}, {-18, -4}}, 3).mark({{6, -12}, {20, 6}}, 3).mark({{-16, 14}, {0, 24}}, 3);
}

void gourd(Pen& pen)
{
	pen.disc(0, 18, 30, 26, rgb(0xd99a48)).disc(0, -14, 19, 18, rgb(0xd99a48));
	pen.box(-6, -42, 12, 14, darkWood, 3);
	pen.cord({{-15, 0}, {0, 5}, {15, 0}, {34, 8}, {30, 28}}, 4, palette::vermilion);
	pen.shine(-12, 10, 6, 9).shine(-8, -20, 4, 5);
}

void bellMetal(Pen& pen)
{
	// The top one comes last: its foot at y 6 overlaps the upper faces of the lower two, which
	// span 0 to 8.
	for(const auto& [x, y] : Places{{-22.0, 18.0}, {22.0, 18.0}, {0.0, -12.0}})
	{
		pen.shape({at(x - 24, y + 18), at(x - 16, y - 10), at(x + 16, y - 10), at(x + 24, y + 18)}, rgb(0x5f9a98));
		pen.shape({at(x - 16, y - 10), at(x - 8, y - 18), at(x + 22, y - 18), at(x + 16, y - 10)}, rgb(0x93c8c0));
		pen.shine(x - 9, y - 3, 5, 2);
	}
}

void wax(Pen& pen)
{
	for(const auto& [x, height] : Places{{-24.0, 44.0}, {24.0, 50.0}, {0.0, 64.0}})
	{
		pen.shape({at(x - 9, 42), at(x - 12, 42 - height), at(x + 12, 42 - height), at(x + 9, 42)}, palette::snow);
		pen.mark({at(x, 42 - height), at(x, 34 - height)}, 4);
		pen.mark({at(x - 8, 30), at(x + 8, 30)}, 5, palette::vermilion);
	}
	pen.canvas().glow(0, -32, 18, palette::dusk);
	pen.line(3).blob({{0, -48}, {-8, -32}, {0, -25}, {8, -32}}, rgb(0xffb347));
}

// The painters have internal linkage, so one that is missing here can't be reached from other
// files.
constexpr Drawing all[] = {
	{"washi", paper},
	{"sumi", inkStick},
	{"take", bamboo},
	{"ito", thread},
	{"nuno", cloth},
	{"chaba", teaLeaves},
	{"kome", rice},
	{"azuki", beans},
	{"konpeito", sugarStars},
	{"urushi", lacquer},
	{"hane", feather},
	{"shimizu", gourd},
	{"karakane", bellMetal},
	{"rou", wax},
};

}

std::span<const Drawing> materialDrawings()
{
	return all;
}

}
