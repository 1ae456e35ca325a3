#include "ThingInk.h"

#include <cmath>

// What stands about in two memories in which somebody runs: to a hill in the evening, and ahead of the thunder.
namespace things {
namespace {

constexpr Paint hareEar = rgb(0xf6d9e2);
constexpr Paint hareEarInside = rgb(0xf0b8bc);
constexpr Paint horn = rgb(0xeadfc4);
constexpr Paint eveningSun = rgb(0xffc268);
constexpr Paint drumSkin = rgb(0xf4e6c4);

void ear(Pen& pen, double length)
{
	pen.blob({at(-9, 0), at(-12, -length * 0.55), at(-3, -length), at(9, -length * 0.72), at(10, 0)}, hareEar);
	pen.line(0).blob(
		{at(-4, -4), at(-6, -length * 0.52), at(-1, -length * 0.84), at(4, -length * 0.6), at(5, -4)}, hareEarInside);
}

// A leaf of butterbur, round like an umbrella.
void butterbur(Pen& pen, Paint paint)
{
	pen.blob({{0, -3}, {-12, -14}, {-25, -4}, {-22, 10}, {0, 17}, {22, 10}, {25, -4}, {12, -14}}, paint);
	for(const auto& [x, y] : Places{{-18, -2}, {-12, 9}, {0, 12}, {12, 9}, {18, -2}})
		pen.mark({at(0, 0), at(x, y)}, 1.6, paint.lighter(0.35));
}

// Somebody has been covered up in passing, a leaf each time.
void leavesWithEars(Pen& pen)
{
	pen.placed(-10, 4, -14, 1, [](Pen& inner) { ear(inner, 48); });
	pen.placed(11, 4, 17, 1, [](Pen& inner) { ear(inner, 44); });
	constexpr std::tuple<double, double, double, double> heap[] = {{-19, 6, -16, 0.72}, {20, 7, 14, 0.72},
		{-31, 22, -10, 0.74}, {0, 10, 4, 0.84}, {31, 23, 12, 0.74}, {-15, 25, -6, 0.86}, {17, 26, 8, 0.86},
		{-34, 36, -4, 0.64}, {34, 37, 6, 0.64}, {0, 37, 0, 0.86}};
	int number = 0;
	for(const auto& [x, y, turn, size] : heap)
	{
		const Paint paint = number++ % 3 ? leaf : leaf.darker(0.14);
		pen.placed(x, y, turn, size, [paint](Pen& inner) { butterbur(inner, paint); });
	}
}

// Who is first before the evening sun: a horn and, by so much, an ear.
void earBeforeTheSun(Pen& pen)
{
	pen.canvas().glow(26, 2, 62, palette::dusk.faded(0.8));
	pen.line(0).dot(30, 2, 32, 32, eveningSun).dot(30, 2, 26, 26, eveningSun.lighter(0.3)).line(4.5);
	pen.blob({{-60, 16}, {-34, 17}, {-14, 26}, {-5, 41}, {-22, 40}, {-40, 34}, {-60, 36}}, horn);
	pen.placed(-58, -2, 84, 1, [](Pen& inner) { ear(inner, 66); });
}

// The dragon's drums, in an arc over whoever beats them.
void thunderDrums(Pen& pen)
{
	std::vector<Vec2> hoop;
	for(int degrees = 150; degrees <= 390; degrees += 10)
		hoop.push_back(at(39 * std::cos(degrees * ui::pi / 180), 8 + 39 * std::sin(degrees * ui::pi / 180)));
	pen.cord(hoop, 3.5, palette::gold);
	for(int degrees = 150; degrees <= 390; degrees += 40)
	{
		const double x = 39 * std::cos(degrees * ui::pi / 180);
		const double y = 8 + 39 * std::sin(degrees * ui::pi / 180);
		pen.disc(x, y, 10.5, 10.5, palette::vermilion).line(1.5).disc(x, y, 7.5, 7.5, drumSkin).line(4.5);
		// Three commas that chase each other.
		for(int turn = 0; turn < 360; turn += 120)
			pen.placed(x, y, turn, 1, [](Pen& inner) {
				inner.dot(0, -3.2, 1.7, 1.7, palette::indigo)
					.mark({{1, -4.2}, {3.6, -3}, {4.4, 0}}, 1.2, palette::indigo);
			});
	}
}

// A runner's lantern, so far away that only its light is seen.
void farLantern(Pen& pen)
{
	pen.canvas().glow(0, 0, 46, rgb(0xffb860, 0.85));
	pen.dot(0, 0, 15, 15, rgb(0xfff0c0));
}

constexpr Drawing all[] = {
	{"happa_mimi", leavesWithEars},
	{"mimi_yuhi", earBeforeTheSun},
	{"raiko", thunderDrums},
	{"toobi", farLantern},
};

}

std::span<const Drawing> raceDrawings()
{
	return all;
}

}
