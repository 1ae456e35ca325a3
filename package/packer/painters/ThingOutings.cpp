#include "ThingInk.h"

#include <cmath>

// What stands about in memories of short ways: a base in the storehouse, a field in autumn, a road out of town.
namespace things {
namespace {

constexpr Paint ripe = rgb(0xe8b83c);
constexpr Paint plumage = rgb(0x8f5a3c);
constexpr Paint earth = rgb(0xa98462);

// One of those that the secret base is built of, by its top left corner.
void crate(Pen& pen, double x, double y, double w, double h)
{
	pen.box(x, y, w, h, wood, 0.6);
	pen.mark({at(x + 1, y + h - 1.5), at(x + w - 1, y + 1.5)}, 1.6, wood.darker(0.25));
	pen.box(x, y, w, 2.6, wood.darker(0.2), 0.4).box(x, y + h - 2.6, w, 2.6, wood.darker(0.2), 0.4);
}

// From y = -33 to 33. Whoever is in it looks out between wall and roof. The roof has two gaps, and nobody says why.
void secretBase(Pen& pen)
{
	pen.line(1.1);
	for(const double x : {-50.0, 39.5})
	{
		crate(pen, x, -26, 10.5, 19.5);
		crate(pen, x, -6.5, 10.5, 19.5);
	}
	pen.box(-50, -26.6, 100, 2.4, darkWood, 0);
	for(const auto& [left, right] : Places{{-50, 0.9}, {7.3, 20.9}, {27.3, 50}})
		pen.box(left, -32.4, right - left, 6.4, wood.lighter(0.08), 0.8)
			.mark({at(left + 1.6, -29), at(right - 1.6, -29.4)}, 0.5, wood.darker(0.25));
	for(int i = 0; i < 4; ++i)
		crate(pen, -50 + 25 * i, 13, 25, 19.5);
	pen.placed(0, 22, -1.5, 1, [](Pen& sign) {
		sign.line(1.3).box(-41, -9.4, 82, 18, palette::paper, 1);
		sign.canvas().text("ひみつきち", 0, -0.4, 15.6, palette::vermilion, Canvas::Face::Brush);
		sign.dot(-38, -6.6, 0.9, 0.9, iron).dot(38, -6.6, 0.9, 0.9, iron);
	});
}

// A strip from y = -13 to 13: three rows of rice, heavy with grain, the nearest in front.
void ripeRice(Pen& pen)
{
	CanvasState state(pen.canvas());
	cairo_rectangle(pen.cairo(), -50, -13, 100, 26);
	cairo_clip(pen.cairo());
	for(int row = 0; row < 3; ++row)
	{
		const double foot = 3 + row * 5;
		const Paint shade = ripe.darker(0.2 - row * 0.1);
		std::vector<Vec2> mass = {{52, static_cast<float>(foot + 1)}, {-52, static_cast<float>(foot + 1)}};
		for(int i = 0; i <= 52; ++i)
			mass.push_back(at(-52 + i * 2, foot - 9.5 - std::sin(i * 1.9 + row * 2) * 0.8));
		pen.canvas().polygon(mass);
		pen.canvas().fillVertical(shade.darker(0.12), leaf.mixed(ripe, 0.4).darker(0.1));
		for(int i = 0; i < 44; ++i)
		{
			const double x = -52 + i * 2.35 + row * 0.8;
			const double lean = std::sin(i * 1.7 + row) * 0.8;
			const double top = foot - 12 - std::sin(i * 2.3 + row * 2) * 0.9;
			pen.mark({at(x, foot + 0.6), at(x + lean * 0.4, foot - 6), at(x + lean, top)}, 0.5, leaf.mixed(ripe, 0.6));
			// The ear bends over with what it carries.
			for(int grain = 0; grain < 6; ++grain)
			{
				const double way = grain / 5.0;
				const Vec2 place = at(x + lean + way * 2.4, top + way * way * 4.6);
				pen.dot(place.x, place.y + 0.1, 0.86, 1.08, palette::inkBrown.faded(0.5));
				pen.dot(place.x, place.y, 0.7, 0.92, shade.lighter(0.16));
			}
		}
	}
}

// The same field after the harvest.
void stubble(Pen& pen)
{
	CanvasState state(pen.canvas());
	cairo_rectangle(pen.cairo(), -50, -13, 100, 26);
	cairo_clip(pen.cairo());
	for(int row = 0; row < 3; ++row)
		for(int i = 0; i < 15; ++i)
		{
			const double x = -50 + i * 7.2 + row * 2.6;
			const double y = -1 + row * 6;
			pen.dot(x, y + 0.4, 2.4, 0.8, palette::inkBrown.faded(0.35));
			for(const double side : {-1.1, -0.4, 0.3, 1.0})
				pen.mark({at(x + side, y), at(x + side * 1.5, y - 2.8 - std::abs(side))}, 0.6, straw.darker(0.1));
		}
}

// It does what it can.
void scarecrow(Pen& pen)
{
	pen.cord({{0, 49}, {0, -20}}, 4, darkWood).cord({{-46, -2}, {46, -7}}, 4, darkWood);
	for(const double side : {-1.0, 1.0})
		for(const double drop : {-3.0, 0.0, 3.0})
			pen.mark({at(side * 38, -4 - side * 2), at(side * 48, -4 - side * 2 + drop * 1.6)}, 2, straw);
	pen.line(3).shape(
		{{-40, -9}, {-12, -13}, {12, -14}, {40, -14}, {40, 5}, {17, 6}, {19, 31}, {-18, 32}, {-16, 7}, {-40, 9}},
		palette::indigo.lighter(0.28));
	pen.mark({{-11, -12}, {1, 4}, {12, -13}}, 3, palette::paper).box(-18, 12, 36, 5, straw, 1);
	pen.shape({{20, 18}, {12, 27}, {3, 19}, {11, 12}}, palette::vermilion.lighter(0.2));
	pen.disc(0, -27, 15, 14, palette::paper);
	pen.mark({{-8, -29}, {-3, -29}}, 2).mark({{3, -29}, {8, -29}}, 2).mark({{-4, -20}, {0, -21}, {5, -19}}, 1.8);
	pen.shape({{-27, -32}, {0, -50}, {27, -33}, {0, -37}}, straw).mark({{-12, -38}, {0, -47}, {12, -39}}, 1.4, wood);
}

// Seen from the row behind: somebody who has come to watch.
void sparrowInTheStalls(Pen& pen)
{
	pen.shape({{-7, 24}, {-9, 47}, {0, 43}, {9, 47}, {7, 24}}, plumage.darker(0.3));
	pen.blob({{0, -18}, {-29, -4}, {-35, 18}, {-18, 35}, {18, 35}, {35, 18}, {29, -4}}, plumage.lighter(0.18));
	pen.blob({{-27, -2}, {-36, 16}, {-24, 33}, {-6, 30}, {-12, 6}}, plumage.darker(0.12));
	pen.blob({{27, -2}, {36, 16}, {24, 33}, {6, 30}, {12, 6}}, plumage.darker(0.12));
	pen.mark({{-26, 8}, {-16, 12}}, 3, palette::paper).mark({{26, 8}, {16, 12}}, 3, palette::paper);
	pen.disc(-19, -20, 8, 9, palette::snow).disc(19, -20, 8, 9, palette::snow);
	pen.disc(0, -25, 21, 19, plumage).mark({{-15, -10}, {0, -6}, {15, -10}}, 4, palette::paper);
}

// What a seat costs: a strip from y = -5 to 5 with a grain from each of the seven.
void admission(Pen& pen)
{
	for(int i = -3; i <= 3; ++i)
	{
		pen.dot(i * 14, 1.4, 4, 1.3, shadow.faded(0.3));
		pen.line(0.9).disc(i * 14, 0, 3.1, 1.9, ripe.lighter(0.35)).shine(i * 14 - 0.8, -0.6, 0.9, 0.4);
	}
}

// It can be seen from the other end of the road.
void wrappedLunch(Pen& pen)
{
	const Paint cloth = rgb(0xffc726);
	pen.blob({{-6, -18}, {-34, -44}, {-42, -24}, {-14, -9}}, cloth.darker(0.08));
	pen.blob({{6, -18}, {34, -44}, {42, -24}, {14, -9}}, cloth.darker(0.08));
	pen.blob({{0, -16}, {-34, -8}, {-44, 12}, {-40, 38}, {0, 42}, {40, 38}, {44, 12}, {34, -8}}, cloth);
	for(const auto& [x, y] : Places{{-27, 8}, {-9, 20}, {10, 7}, {28, 19}, {-25, 30}, {9, 33}})
		pen.dot(x, y, 5, 5, palette::vermilion);
	pen.mark({{-8, -8}, {-20, 0}, {-30, 0}}, 2.5, cloth.darker(0.3))
		.mark({{8, -8}, {20, 0}, {30, 0}}, 2.5, cloth.darker(0.3));
	pen.disc(0, -14, 10, 8, cloth.lighter(0.15));
}

// A stretch of road from y = -20 to 20 that goes on where it ends: its left edge fits its right one.
void roadOutOfTown(Pen& pen)
{
	CanvasState state(pen.canvas());
	cairo_rectangle(pen.cairo(), -50, -20, 100, 40);
	cairo_clip(pen.cairo());
	pen.canvas().rectangle(-50, -20, 100, 40);
	pen.canvas().fill(earth);
	const auto turns = [](double x, int times) { return std::sin(x / 100 * 2 * ui::pi * times); };
	for(const auto& [y, width] : Places{{-17, 9}, {19, 7}})
	{
		std::vector<Vec2> edge;
		for(int x = -60; x <= 60; x += 4)
			edge.push_back(at(x, y + turns(x, 2)));
		pen.mark(edge, width, leaf.mixed(earth, 0.35));
	}
	for(const double y : {-5.0, 7.0})
	{
		std::vector<Vec2> rut;
		for(int x = -60; x <= 60; x += 4)
			rut.push_back(at(x, y + turns(x + y * 3, 1) * 0.7));
		pen.mark(rut, 2.2, earth.darker(0.16));
	}
	pen.line(0.8);
	for(const auto& [x, y, size] : Poses{{-34, 1, 2.4}, {-12, 12, 1.7}, {9, -10, 1.9}, {30, 2, 1.5}, {38, 13, 2.2}})
		pen.disc(x, y, size * 1.4, size, stone.lighter(0.1));
	for(const double x : {-40.0, -21.0, 4.0, 22.0})
		for(const double side : {-1.6, 0.0, 1.6})
			pen.mark({at(x + side * 0.4, -13), at(x + side * 1.6, -18.5)}, 0.9, leaf);
}

constexpr Drawing all[] = {
	{"himitsukichi", secretBase},
	{"inaho", ripeRice},
	{"karita", stubble},
	{"kakashi", scarecrow},
	{"suzume_kyaku", sparrowInTheStalls},
	{"kidosen", admission},
	{"bento", wrappedLunch},
	{"hashiru_michi", roadOutOfTown},
};

}

std::span<const Drawing> outingDrawings()
{
	return all;
}

}
