#include "ThingInk.h"

#include <array>

// What is seen on the way to the morning: wheels of a clock, a door without a wall, and small things in somebody's
// hand.
namespace things {
namespace {

void drawWheel(Pen& pen)
{
	constexpr int teeth = 12;
	std::vector<Vec2> rim;
	for(int i = 0; i < teeth; ++i)
		for(const auto& [part, radius] : Places{{-0.3, 40}, {-0.2, 48}, {0.2, 48}, {0.3, 40}})
		{
			const double angle = (i + part) * 2 * ui::pi / teeth;
			rim.push_back(at(radius * std::sin(angle), -radius * std::cos(angle)));
		}
	pen.shape(rim, rgb(0xc8924a));
	pen.line(2.6).disc(0, 0, 31, 31, rgb(0x4a2f2a));
	for(int i = 0; i < 3; ++i)
		pen.placed(0, 0, i * 60.0, 1, [](Pen& inner) { inner.line(2.2).box(-5, -32, 10, 64, rgb(0xb07a3c), 1); });
	pen.line(2.6).disc(0, 0, 11, 11, rgb(0xe8bc6a)).disc(0, 0, 4, 4, rgb(0x4a2f2a));
	pen.mark({{-30, -26}, {-14, -40}}, 3, rgb(0xf4dca0, 0.8));
}

// As high as 70 below and above (0, 0).
void drawDoor(Pen& pen)
{
	pen.box(-36, -66, 72, 10, darkWood, 1).box(-36, 60, 72, 9, darkWood, 1);
	pen.box(-34, -57, 8, 118, wood, 1).box(26, -57, 8, 118, wood, 1);
	pen.line(2.4).box(-26, -56, 52, 116, rgb(0xf2e2c4), 0);
	for(const double x : {-9.0, 9.0})
		pen.mark({at(x, -55), at(x, 26)}, 2, wood);
	for(const double y : {-36.0, -16.0, 4.0})
		pen.mark({at(-25, y), at(25, y)}, 2, wood);
	pen.box(-26, 26, 52, 34, rgb(0x9a6a42), 0);
	pen.line(1.6).disc(18, 16, 4, 6, iron);
	// Light on one side, evening on the other.
	pen.canvas().glow(-26, 0, 22, rgb(0xfff4d0, 0.5));
	pen.canvas().glow(26, 0, 22, rgb(0x5a3a88, 0.45));
}

// A larger and a smaller half.
void drawBun(Pen& pen)
{
	pen.disc(0, 8, 40, 31, rgb(0xf6ead6));
	pen.mark({{8, -22}, {3, -8}, {11, 6}, {5, 20}, {9, 37}}, 2.4, rgb(0x8a5a48));
	pen.canvas().brush({{11, -18}, {7, -8}, {14, 6}, {9, 20}, {12, 34}}, {1, 3, 3, 3, 1}, rgb(0x5a2430), 0.2);
	pen.canvas().brush({{-30, 24}, {-14, 34}, {0, 36}}, {1, 5, 1}, rgb(0xc8a888, 0.7), 0.2);
	pen.shine(-18, -6, 9, 5);
	pen.canvas().text("春", -14, 8, 19, rgb(0xc8503c), Canvas::Face::Brush);
}

// What is left of an emperor.
void drawSmallEvening(Pen& pen)
{
	pen.canvas().glow(0, 0, 48, rgb(0xffa04a, 0.9));
	pen.disc(0, 2, 27, 27, rgb(0xf0683c));
	pen.canvas().glow(-7, -6, 20, rgb(0xffe08a, 0.9));
	for(const double side : {-1.0, 1.0})
		pen.mark({at(side * 6, -1), at(side * 11, 2), at(side * 16, -1)}, 2.6, rgb(0x5a1a20));
	pen.mark({{-4, 11}, {0, 9}, {4, 11}}, 2.2, rgb(0x5a1a20));
	pen.line(2.4).blob(
		{{-44, 22}, {-30, 12}, {-16, 18}, {0, 14}, {16, 20}, {34, 14}, {45, 24}, {28, 33}, {-26, 33}}, rgb(0xc87aa0));
}

constexpr std::array<Drawing, 4> drawings{{
	{"daiguruma", drawWheel},
	{"tobira", drawDoor},
	{"manju", drawBun},
	{"koyuhi", drawSmallEvening},
}};

}

std::span<const Drawing> dawnDrawings()
{
	return drawings;
}

}
