#include "PlaceScene.h"

// What stands on the board of a quest beside its way, besides the trees and houses of other places: mountains, waters
// and the things of later ages.
namespace places {
namespace {

using things::at;
using things::Places;
using ui::smooth;

// Washed with a broad brush: clear at its top, lost in the mist at its foot. With a number it has snow on it.
void mount(Site& site)
{
	Canvas& canvas = site.canvas;
	const bool isHigh = site.spot.extra > 0;
	const Paint rockface = isHigh ? rgb(0x5f7ea0) : rgb(0x5f8a68);
	const std::vector<Vec2> ridge = {{-104, 0}, {-82, -18}, {-66, -30}, {-52, -52}, {-34, -66}, {-20, -88}, {-4, -100},
		{10, -90}, {22, -72}, {40, -58}, {54, -38}, {74, -24}, {106, 0}};
	canvas.polygon(ridge);
	canvas.fillVertical(rockface, rockface.lighter(0.5).faded(0));
	// The side away from the light, and its folds.
	canvas.polygon({{-4, -99}, {10, -90}, {22, -72}, {40, -58}, {54, -38}, {74, -24}, {100, -2}, {40, -8}, {24, -30},
		{14, -48}, {8, -70}});
	canvas.fillVertical(rockface.darker(0.35).faded(0.7), rockface.faded(0));
	for(const auto& [x, y] : Places{{-52, -52}, {-24, -84}, {-8, -92}, {30, -64}, {58, -36}})
		site.pen.mark({at(x, y + 4), at(x - 6, y + 20), at(x - 1, y + 36)}, 1.8, rockface.darker(0.45).faded(0.5));
	if(isHigh)
	{
		canvas.polygon(
			{{-4, -100}, {10, -90}, {21, -73}, {14, -66}, {8, -74}, {0, -62}, {-8, -74}, {-16, -64}, {-24, -82}});
		canvas.fill(palette::snow);
	}
	canvas.brush({ridge.begin() + 1, ridge.end() - 1}, {1, 3.4, 4.2, 2.4, 1}, palette::ink.faded(0.85), 0.2);
	for(int i = 0; i < 26 && !isHigh; ++i)
	{
		const double x = -74 + 148 * canvas.random();
		site.leaves(x, -6 - (78 - std::abs(x)) * 0.34 * canvas.random(), 5, 4, rgb(0x4f7d52), 1.6, 9);
	}
}

void hill(Site& site)
{
	const Paint grass = rgb(0x86a868);
	site.canvas.polygon(
		{{-104, 0}, {-90, -34}, {-60, -70}, {-20, -94}, {14, -96}, {50, -78}, {84, -42}, {104, 0}, {50, 8}, {-50, 8}});
	site.canvas.fillVertical(grass.lighter(0.14), grass.darker(0.1).faded(0.6));
	site.canvas.brush({{-96, -18}, {-60, -70}, {-20, -94}, {14, -96}, {50, -78}, {96, -20}}, {1, 3, 3.6, 3, 1},
		palette::ink.faded(0.7), 0.2);
	for(const auto& [x, y] : Places{{-40, -40}, {20, -56}, {50, -24}, {-66, -14}, {0, -16}})
		site.leaves(x, y, 16, 6, grass, 2.4, 26);
}

void ripples(Site& site, double half, double height, int count)
{
	for(int i = 0; i < count; ++i)
	{
		const double y = -height * (0.2 + 0.6 * site.canvas.random());
		const double x = half * (1.3 * site.canvas.random() - 0.65);
		const double length = half * (0.16 + 0.2 * site.canvas.random());
		site.pen.mark({at(x - length, y), at(x, y - 1.4), at(x + length, y)}, 1.3, rgb(0xffffff, 0.65));
	}
}

void mere(Site& site)
{
	site.canvas.curve({{-88, -40}, {-66, -76}, {-20, -92}, {34, -88}, {76, -70}, {88, -34}, {64, -8}, {10, -2},
						  {-48, -4}, {-78, -18}},
		true);
	site.canvas.fillVertical(rgb(0xb7d9e4), rgb(0x5f9bbb), true);
	site.canvas.stroke(rgb(0x4d6a58), 3.4);
	ripples(site, 80, 90, 9);
	for(const auto& [x, y] : Places{{-80, -24}, {-62, -74}, {72, -66}, {66, -6}, {-30, -2}})
		site.leaves(x, y, 15, 6, rgb(0x7d9f5c), 2.4, 30);
}

// Open water: it has no shore.
void sea(Site& site)
{
	for(const double share : {1.0, 0.82})
	{
		std::vector<Vec2> rim = {{-110, -50}, {-70, -86}, {-10, -78}, {40, -92}, {96, -74}, {112, -36}, {70, -8},
			{20, -14}, {-40, -2}, {-92, -14}};
		for(Vec2& point : rim)
			point = at(point.x * share, -46 + (point.y + 46) * share);
		site.canvas.curve(rim, true);
		site.canvas.fillVertical(rgb(0x8fc0d8, 0.5), rgb(0x4f86ac, 0.6));
	}
	for(const auto& [x, y] : Places{{-60, -54}, {10, -62}, {64, -46}, {-20, -28}, {44, -20}})
		site.pen.mark({at(x - 22, y + 4), at(x - 10, y - 5), at(x, y + 2), at(x + 11, y - 5), at(x + 22, y + 4)}, 3,
			rgb(0xf4fbff, 0.9));
}

// Under water; its number is 1 as long as nobody has planted it.
void paddy(Site& site)
{
	for(int row = 0; row < 3; ++row)
	{
		const double y = -6 - row * 26;
		const double half = 62 - row * 9;
		site.pen.shape({at(-half, y), at(-half + 8, y - 22), at(half - 4, y - 22), at(half + 4, y)}, rgb(0xa9c6b8));
		for(double x = -half + 10; x < half - 4 && site.spot.extra == 0; x += 9)
			site.pen.mark({at(x, y - 3), at(x + 1, y - 13)}, 2.4, rgb(0x6f9a4a));
	}
}

// Floors with balconies, and washing on some of them. Not everybody is at home.
void flats(Site& site)
{
	const Paint wall = rgb(0xcfc2b2);
	constexpr Paint washing[] = {rgb(0xf6f1e6), rgb(0x7fa3c4), rgb(0xd98a8a), rgb(0xe8c56a)};
	site.pen.box(-44, -100, 88, 101, wall, 0);
	for(int floor = 0; floor < 5; ++floor)
	{
		const double y = -94 + floor * 18;
		for(int flat = 0; flat < 4; ++flat)
		{
			const double x = -39 + flat * 20.6;
			const int number = floor * 7 + flat * 3;
			site.canvas.rectangle(x, y, 16, 12);
			site.canvas.fill(rgb(0x4c5468));
			if(number % 5 != 1)
				site.window(x, y, 16, 12, rgb(0x7d94ac));
			if(number % 4 == 2)
				for(int piece = 0; piece < 3; ++piece)
				{
					site.canvas.rectangle(x + 1 + piece * 5, y + 2, 4, 5 + piece % 2 * 2);
					site.canvas.fill(washing[(number + piece) % std::size(washing)]);
				}
		}
		site.canvas.rectangle(-43, y + 13, 86, 2.4);
		site.canvas.fill(wall.darker(0.5));
		site.pen.box(-45, y + 7.6, 90, 5.6, wall.lighter(0.16), 0);
	}
	site.pen.box(-46, -102, 92, 4, wall.lighter(0.1), 0);
}

void prefab(Site& site)
{
	site.pen.box(-56, -62, 112, 63, rgb(0xdfe2dc), 0);
	site.pen.shape({{-62, -60}, {-52, -84}, {52, -84}, {62, -60}}, rgb(0x7892a4));
	for(const double x : {-44.0, -14.0, 16.0})
		site.window(x, -46, 20, 16, rgb(0x86a0b4));
	site.pen.box(40, -40, 12, 41, rgb(0x8f9a9e), 0);
}

// A box of the harbour; its number is its colour.
void container(Site& site)
{
	constexpr Paint paints[] = {rgb(0xb4553f), rgb(0x6f8594), rgb(0x6f8a5c)};
	const Paint paint = paints[static_cast<size_t>(site.spot.extra) % std::size(paints)];
	site.pen.shape({{-52, 0}, {-52, -66}, {34, -66}, {34, 0}}, paint);
	site.pen.shape({{34, 0}, {34, -66}, {56, -78}, {56, -14}}, paint.darker(0.3));
	site.pen.shape({{-52, -66}, {-30, -78}, {56, -78}, {34, -66}}, paint.lighter(0.25));
	for(double x = -44; x < 30; x += 9)
		site.pen.mark({at(x, -60), at(x, -6)}, 2, paint.darker(0.3).faded(0.7));
}

void drum(Site& site)
{
	site.pen.box(-28, -88, 56, 88, rgb(0x8a5a44), 7);
	site.pen.disc(0, -88, 28, 9, rgb(0xa8745a));
	for(const double y : {-62.0, -32.0})
		site.pen.mark({at(-27, y), at(0, y + 6), at(27, y)}, 3, rgb(0x5c3a2c));
}

// Ripples where something stands in the water.
void wake(Site& site, double half)
{
	for(const double share : {1.0, 0.7})
	{
		const double x = half * share;
		site.pen.mark(
			{at(-x, -1), at(-x * 0.5, 3 * share), at(x * 0.4, 3 * share), at(x, -2)}, 1.6, rgb(0xcfe4e4, 0.7 * share));
	}
}

// Reeds and lilies that stand in the water, without a shore.
void reedBed(Site& site)
{
	wake(site, 76);
	for(int i = 0; i < 15; ++i)
	{
		const double x = -62 + 9 * i + 5 * site.canvas.random();
		const double high = 52 + 44 * site.canvas.random() - std::abs(x) * 0.3;
		site.pen.mark(
			{at(x, 0), at(x + 2, -high * 0.6), at(x + 9, -high)}, 3, i % 3 == 0 ? rgb(0x6d8a4c) : rgb(0x93a65c));
		if(i % 3 == 1)
			site.pen.mark({at(x + 5, -high * 0.82), at(x + 8, -high * 1.02)}, 7, rgb(0x7a4a30));
	}
	for(const auto& [x, y] : Places{{-70, 2}, {54, 4}, {78, -3}})
		site.pen.disc(x, y, 13, 4.5, rgb(0x6f9a5e));
	site.pen.disc(56, -1, 5, 4.5, palette::blossom);
}

// An island of the lake: rocks that hold a few pines, with the water around their feet.
void islet(Site& site)
{
	wake(site, 92);
	site.pen.blob({{-78, 0}, {-70, -17}, {-38, -26}, {8, -30}, {52, -24}, {78, -10}, {74, 1}, {10, 6}}, rgb(0xb09c8c));
	site.canvas.curve({{-66, -15}, {-30, -28}, {20, -30}, {60, -20}, {30, -15}, {-20, -13}}, true);
	site.canvas.fill(rgb(0x8da05e));
	for(const auto& [x, y] : Places{{-48, -4}, {-14, 0}, {28, -2}, {56, -6}})
		site.pen.mark({at(x, y), at(x + 5, y - 9), at(x + 15, y - 11)}, 1.8, rgb(0x6a5850));
}

// The patch of earth on which the others stand; its number is its width. It has the colour that sand has under the
// map's veil, light where the sun comes from: on land a yard, in water an island.
void soil(Scene& scene, const Spot& spot)
{
	const double half = spot.extra / 2;
	const double deep = spot.size / 2;
	ui::shade(scene.canvas, [&](double x, double y) {
		const double aside = (x - spot.x) / half;
		const double below = (y - spot.foot) / deep;
		const double away = std::hypot(aside, below) + 0.24 * (ui::noise(x / 9, y / 5, 14) - 0.5);
		return rgb(0x9c8062).mixed(rgb(0x5a463e), smooth(-0.9, 1, aside + below)).faded(smooth(0.94, 0.76, away));
	});
}

constexpr Piece pieces[] = {
	{"soil", soil, nullptr},
	{"reed-bed", nullptr, reedBed},
	{"islet", nullptr, islet},
	{"mount", nullptr, mount},
	{"hill", nullptr, hill},
	{"mere", nullptr, mere},
	{"sea", nullptr, sea},
	{"paddy", nullptr, paddy},
	{"flats", nullptr, flats},
	{"prefab", nullptr, prefab},
	{"container", nullptr, container},
	{"drum", nullptr, drum},
};
}

std::span<const Piece> sceneryPieces()
{
	return pieces;
}

}
