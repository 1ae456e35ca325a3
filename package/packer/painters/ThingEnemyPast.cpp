#include "ThingShadow.h"

#include <array>

// The shadows of a thousand years ago. At noon they were short, and angry: a ball that nobody may drop, a place that is
// kept, half a shell, a door.
namespace things {
namespace {

constexpr Paint rose = rgb(0xd8708c);
constexpr Paint deepRose = rgb(0x6a2448);
constexpr Paint moss = rgb(0x7fa878);
constexpr Paint cream = rgb(0xf6e8c4);
constexpr Paint lilac = rgb(0xa78ad0);

// A ball that has been in the air since New Year, with the feet of those who keep it there.
void ballBody(Pen& pen)
{
	wisp(pen, {{-8, 30}, {-24, 44}, {-44, 40}}, 8);
	wisp(pen, {{8, 30}, {26, 46}, {46, 40}}, 8);
	for(const double side : {-1.0, 1.0})
	{
		ink(pen, {at(side * 8, 20), at(side * 20, 24), at(side * 22, 36), at(side * 16, 40), at(side * 9, 34)});
		// Lacquered court shoes.
		pen.line(1.8).blob(
			{at(side * 10, 36), at(side * 20, 33), at(side * 34, 40), at(side * 33, 46), at(side * 14, 46)},
			rgb(0x2a2030));
		pen.mark({at(side * 15, 39), at(side * 27, 41)}, 1.4, rim);
	}
	washed(pen, {{0, -46}, {-26, -38}, {-37, -14}, {-30, 12}, {0, 26}, {30, 12}, {37, -14}, {26, -38}}, cream,
		rgb(0x9c7a5c));
	// The strap around its waist, and the seams that run to it.
	washed(pen, {{-37, -16}, {0, -8}, {37, -16}, {36, -7}, {0, 2}, {-36, -7}}, rgb(0xb9503c), rgb(0x5e1e28));
	for(const double x : {-20.0, -7.0, 7.0, 20.0})
		pen.mark({at(x * 0.5, -42), at(x * 1.2, -28), at(x * 1.25, -14)}, 1, rgb(0x8a6a4a, 0.8));
}

void ballFace(Pen& pen)
{
	eye(pen, -13, -24, 5, 3.6);
	eye(pen, 13, -24, 5, 3.6);
	pen.mark({{-21, -31}, {-7, -28}}, 2.4).mark({{21, -31}, {7, -28}}, 2.4);
	pen.line(1.6).blob({{-14, 6}, {0, 9}, {14, 6}, {9, 17}, {-9, 17}}, rgb(0x2a0d14));
	for(const double x : {-8.0, 0.0, 8.0})
		pen.shape({at(x - 3, 7), at(x + 3, 7), at(x, 12)}, palette::snow);
}

// A blind behind which somebody used to sit.
void blindBody(Pen& pen)
{
	wisp(pen, {{-24, 38}, {-36, 47}, {-49, 42}}, 9);
	wisp(pen, {{24, 38}, {38, 48}, {49, 44}}, 9);
	ink(pen, {{-30, 6}, {-20, -20}, {0, -30}, {20, -20}, {30, 6}, {28, 40}, {0, 36}, {-28, 40}});
	// The hems of her robes still show below it.
	int layer = 0;
	for(const Paint paint : {lilac, moss, cream, rgb(0xd8643c), rose})
	{
		const double drop = 46 - layer * 3.6;
		pen.line(1.2).blob(
			{at(-27, 18), at(27, 18), at(33 - layer * 1.6, drop - 4), at(0, drop), at(-33 + layer * 1.6, drop - 4)},
			paint);
		++layer;
	}
	pen.line(2.2).shape({{-39, -40}, {39, -40}, {39, 24}, {-39, 24}}, rgb(0xc9b06a));
	for(int i = 0; i < 15; ++i)
		pen.mark({at(-38, -35 + i * 4.1), at(38, -35 + i * 4.1)}, 0.9, rgb(0x6a5a30, 0.75));
	pen.canvas().rectangle(-38, -6, 76, 30);
	pen.canvas().fillVertical(rgb(0x2d1a48, 0), rgb(0x2d1a48, 0.45));
	for(const double x : {-34.0, -11.0, 11.0, 34.0})
		pen.line(1.3).shape({at(x - 3, -40), at(x + 3, -40), at(x + 3, 24), at(x - 3, 24)}, rgb(0x5f8458));
	pen.line(2).shape({{-45, -48}, {45, -48}, {45, -37}, {-45, -37}}, rose);
	for(const double x : {-36.0, -18.0, 0.0, 18.0, 36.0})
		pen.dot(x, -42.5, 3, 2.6, cream);
	for(const double side : {-1.0, 1.0})
	{
		pen.cord({at(side * 23, -37), at(side * 24, -20), at(side * 22, -2)}, 2.2, palette::vermilion);
		pen.line(1.4).blob(
			{at(side * 20, -3), at(side * 24, -3), at(side * 27, 13), at(side * 18, 13)}, palette::vermilion);
	}
}

void blindFace(Pen& pen)
{
	pen.canvas().glow(0, -16, 26, ember.faded(0.4));
	eye(pen, -6, -18, 3.8, 3.2);
	eye(pen, 6, -18, 3.8, 3.2);
	// A fan hides her mouth.
	pen.line(1.5).shape({{0, 14}, {-15, -1}, {-9, -7}, {0, -9}, {9, -7}, {15, -1}}, palette::vermilion);
	for(const double x : {-9.0, -3.0, 3.0, 9.0})
		pen.mark({at(0, 13), at(x, -6 + std::abs(x) * 0.2)}, 0.9, palette::gold);
}

// One clog, which still looks for the other.
void clogBody(Pen& pen)
{
	wisp(pen, {{-10, 40}, {-26, 47}, {-44, 42}}, 8);
	wisp(pen, {{12, 40}, {28, 48}, {46, 42}}, 8);
	ink(pen, {{-10, 22}, {12, 22}, {16, 34}, {26, 44}, {8, 41}, {-2, 47}, {-10, 41}, {-24, 45}, {-14, 34}});
	// Its two teeth look out behind.
	for(const double y : {-24.0, 8.0})
		pen.line(2).shape({at(-30, y), at(30, y - 3), at(30, y + 7), at(-30, y + 10)}, darkWood);
	washed(pen,
		{{-14, -47}, {-24, -38}, {-25, 0}, {-23, 24}, {-10, 33}, {12, 32}, {23, 22}, {25, -4}, {23, -40}, {10, -48}},
		rgb(0xe0b07a), rgb(0x96643e));
	for(const double x : {-15.0, -5.0, 6.0, 16.0})
		pen.mark({at(x, -40), at(x + 2, -8), at(x - 1, 24)}, 0.9, rgb(0x7a4e30, 0.5));
	// One side of its thong is torn.
	pen.cord({{0, -32}, {-12, -20}, {-21, -2}}, 6, palette::vermilion)
		.cord({{0, -32}, {10, -22}, {18, -20}, {30, -30}}, 6, palette::vermilion)
		.cord({{30, -30}, {38, -33}, {43, -29}}, 2.4, palette::vermilion)
		.cord({{30, -30}, {35, -38}, {42, -40}}, 2.4, palette::vermilion);
	pen.dot(0, -33, 4, 4, palette::ink);
}

void clogFace(Pen& pen)
{
	pen.line(2).disc(2, 2, 11, 10, palette::snow).disc(3, 3, 5, 6, palette::vermilion);
	pen.dot(1, 0, 1.7, 1.9, palette::snow);
	pen.canvas().brush({{-12, -8}, {2, -12}, {15, -7}}, {1, 3.2, 1}, palette::ink, 0.1);
	pen.canvas().brush({{-7, 22}, {1, 18}, {9, 22}}, {0.8, 3, 0.8}, palette::ink, 0);
}

// An echo that has called for a hundred years.
void echoBody(Pen& pen)
{
	wisp(pen, {{-30, 40}, {-42, 47}, {-50, 40}}, 9);
	wisp(pen, {{30, 40}, {42, 47}, {50, 40}}, 9);
	ink(pen, {{-6, -46}, {-22, -26}, {-34, 0}, {-40, 40}, {-18, 36}, {0, 43}, {18, 36}, {40, 40}, {34, -2}, {20, -28},
				 {8, -38}});
	// Trees grow on it, as on any mountain.
	for(const auto& [x, y, size] : Poses{{-20, -26, 0.9}, {19, -28, 1}, {-33, 2, 1}, {33, 0, 0.9}, {0, -38, 0.8}})
		for(const double row : {0.0, 6.0, 12.0})
			pen.line(1).shape({at(x, y - (14 - row) * size), at(x - (4 + row * 0.4) * size, y - (5 - row) * size),
								  at(x + (4 + row * 0.4) * size, y - (5 - row) * size)},
				rgb(0x4d7a5c));
	// Two hands around a mouth.
	for(const double side : {-1.0, 1.0})
		ink(pen, {at(side * 38, 28), at(side * 28, 26), at(side * 18, 12), at(side * 20, -4), at(side * 26, -2),
					 at(side * 27, 10), at(side * 38, 16)});
}

void echoFace(Pen& pen)
{
	eye(pen, -10, -16, 3.8, 3.4);
	eye(pen, 10, -16, 3.8, 3.4);
	pen.line(2).disc(0, 12, 12, 14, rgb(0x2a0d14));
	pen.blob({{-8, 18}, {0, 14}, {8, 18}, {5, 25}, {-5, 25}}, rgb(0xd84a52));
	for(const double radius : {17.0, 22.0})
		for(const double side : {-1.0, 1.0})
			pen.mark({at(side * radius * 0.72, 12 - radius * 0.62), at(side * radius, 12),
						 at(side * radius * 0.72, 12 + radius * 0.62)},
				1.3, ember.faded(0.7));
}

// A robe of twelve layers that keeps a place for its lady. Nobody is in it.
void robeBody(Pen& pen)
{
	constexpr std::array layers = {lilac, cream, moss, rgb(0xe08a50), rose};
	for(const double side : {-1.0, 1.0})
	{
		wisp(pen, {at(side * 30, 42), at(side * 42, 48), at(side * 50, 42)}, 8);
		// Each layer of the sleeve shows below the one above it.
		double drop = 17;
		for(const Paint paint : layers)
		{
			pen.line(1.1).blob({at(side * 9, -28), at(side * 27, -20), at(side * 44, 0), at(side * 49, 16 + drop),
								   at(side * 27, 20 + drop), at(side * 15, 4)},
				paint);
			drop -= 4.2;
		}
		washed(pen,
			{at(side * 8, -29), at(side * 27, -21), at(side * 44, -1), at(side * 48, 14), at(side * 27, 17),
				at(side * 14, 4)},
			rose, deepRose);
		for(const auto& [x, y] : Places{{30, -4}, {39, 7}, {25, 8}})
			pen.dot(side * x, y, 3, 2.6, rgb(0xf6d0dc, 0.85));
	}
	double inset = 0;
	for(const Paint paint : {deepRose, rose, rgb(0xe08a50), moss, cream, lilac, rgb(0xb83448)})
	{
		pen.line(1.1).blob(
			{at(0, -34 + inset), at(-13 + inset * 0.3, -26 + inset), at(-24 + inset, 4),
				at(-40 + inset * 1.7, 44 - inset * 0.3), at(0, 49 - inset * 0.5),
				at(40 - inset * 1.7, 44 - inset * 0.3), at(24 - inset, 4), at(13 - inset * 0.3, -26 + inset)},
			paint);
		inset += 2.7;
	}
	// Where a face should be.
	ink(pen, {{-9, -31}, {-8, -42}, {0, -47}, {8, -42}, {9, -31}, {5, -20}, {0, -14}, {-5, -20}}, {0, -0.4f});
	pen.cord({{-11, -32}, {-6, -20}, {1, -9}}, 3.4, cream).cord({{11, -32}, {6, -20}, {-1, -9}}, 3.4, cream);
	// A year of petals lies on its shoulders.
	for(int i = 0; i < 16; ++i)
		pen.dot(-30 + i * 4 + 3 * ui::noise(i, 3), -30 + std::abs(i - 7.5) * 2.4 + 4 * ui::noise(i, 9), 2.4, 1.6,
			palette::blossom);
}

void robeFace(Pen& pen)
{
	eye(pen, -3.6, -34, 2.6, 2.2);
	eye(pen, 3.6, -34, 2.6, 2.2);
	// A folded letter in the sash: "I'll be right back".
	pen.line(1.5).shape({{-8, 4}, {7, 1}, {9, 13}, {-6, 16}}, palette::paper);
	pen.canvas().column("すぐ", 1, 8.5, 5, palette::ink, Canvas::Face::Brush);
	pen.mark({{-7, 8}, {8, 5}}, 1.6, palette::vermilion);
}

// Half a shell. Only one other in the world fits it.
void shellBody(Pen& pen)
{
	wisp(pen, {{-16, 32}, {-32, 46}, {-48, 40}}, 9);
	wisp(pen, {{16, 32}, {34, 47}, {49, 40}}, 9);
	ink(pen, {{-14, 22}, {14, 22}, {24, 42}, {8, 38}, {0, 46}, {-8, 38}, {-24, 42}});
	std::vector<Vec2> edge = {at(0, 32)};
	for(int i = 0; i <= 12; ++i)
	{
		const double angle = (-84 + 14.0 * i) * ui::pi / 180;
		const double radius = i % 2 ? 47 : 44;
		edge.push_back(at(radius * std::sin(angle), 2 - radius * std::cos(angle)));
	}
	washed(pen, edge, rgb(0xf0d8c4), rgb(0x8a6478));
	for(int i = 1; i < 12; ++i)
		pen.mark({at(0, 28), edge[static_cast<size_t>(i) + 1]}, 1, rgb(0x9a7068, 0.55));
	// Its inside is gold, with half a picture.
	pen.line(1.8).blob({{-25, -14}, {0, -33}, {25, -14}, {18, 8}, {0, 18}, {-18, 8}}, palette::gold);
	pen.canvas().brush({{-22, 0}, {-10, -6}, {0, -2}}, {1, 5, 3}, rgb(0x5f8f6a), 0.2);
	pen.dot(-8, -18, 6, 6, palette::vermilion);
	pen.canvas().brush({{0, -31}, {1, -8}, {0, 17}}, {1.4, 1, 1.4}, palette::ink, 0.3);
}

void shellFace(Pen& pen)
{
	pen.line(1.8).disc(11, -8, 8, 8, palette::snow).disc(12, -7, 3.8, 4.6, rgb(0x3a5aa8));
	pen.dot(10, -9, 1.4, 1.5, palette::snow);
	pen.canvas().brush({{2, -17}, {11, -20}, {20, -15}}, {1, 2.8, 1}, palette::ink, 0.1);
	pen.canvas().brush({{4, 7}, {9, 4}, {14, 6}}, {0.8, 2.2, 0.8}, palette::ink, 0);
	// A tear of sea water.
	pen.blob({{11, 1}, {8.5, 7}, {11, 10}, {13.5, 7}}, rgb(0x9fd4ec));
}

// A mirror of still water, for a face that doesn't come to it any more.
void poolBody(Pen& pen)
{
	for(const double side : {-1.0, 1.0})
		for(const double x : {30.0, 37.0, 43.0})
		{
			pen.canvas().brush({at(side * x, 44), at(side * (x + 1), 8), at(side * (x + 4), -26 + x * 0.4)},
				{3, 2.4, 0.6}, rgb(0x5f8f6a), 0.2);
			pen.canvas().brush({at(side * (x + 2), -8), at(side * (x + 4), -22 + x * 0.4)}, {5, 5}, rgb(0x6a4630), 0.1);
		}
	ink(pen, {{-36, 34}, {-18, 26}, {0, 30}, {18, 26}, {36, 34}, {44, 45}, {0, 47}, {-44, 45}});
	ink(pen, {{0, -46}, {-20, -38}, {-29, -12}, {-22, 16}, {0, 32}, {22, 16}, {29, -12}, {20, -38}}, {0, 0.7f});
	pen.line(2.2).disc(0, -10, 22, 26, rgb(0xc8a85a));
	pen.disc(0, -10, 18, 22, rgb(0x86bcd4));
	pen.canvas().brush({{-13, -20}, {-4, -27}, {7, -28}}, {1, 4, 1}, rgb(0xffffff, 0.75), 0.1);
	pen.canvas().brush({{-14, 2}, {0, 6}, {14, 1}}, {1, 3, 1}, rgb(0x4a7fa8, 0.8), 0.4);
	pen.canvas().brush({{-9, -4}, {2, -1}, {13, -6}}, {1, 2.4, 1}, rgb(0x4a7fa8, 0.6), 0.4);
}

void poolFace(Pen& pen)
{
	// Somebody's outline is still in it, without a face.
	pen.blob({{-7, -20}, {0, -26}, {7, -20}, {6, -10}, {0, -6}, {-6, -10}}, rgb(0x2f5a80, 0.85));
	pen.blob({{-13, 5}, {-7, -5}, {0, -3}, {7, -5}, {13, 5}, {0, 11}}, rgb(0x2f5a80, 0.85));
	eye(pen, -3, -16, 2.2, 1.8);
	eye(pen, 3, -16, 2.2, 1.8);
}

// The door that was shut on the first evening of the year. It has listened ever since.
void doorBody(Pen& pen)
{
	for(const double side : {-1.0, 1.0})
	{
		wisp(pen, {at(side * 28, 42), at(side * 42, 48), at(side * 50, 40)}, 10);
		ink(pen, {at(side * 28, -10), at(side * 42, -4), at(side * 49, 14), at(side * 47, 32), at(side * 40, 27),
					 at(side * 40, 12), at(side * 28, 6)});
	}
	pen.line(2.4).shape({{-35, -36}, {35, -36}, {35, 46}, {-35, 46}}, rgb(0x9a3a30));
	for(const double side : {-1.0, 1.0})
	{
		pen.line(2).shape({at(0, -28), at(side * 27, -28), at(side * 27, 41), at(0, 41)}, rgb(0xa87a50));
		for(const double x : {9.0, 18.0})
			pen.mark({at(side * x, -27), at(side * x, 40)}, 1, rgb(0x5a3824, 0.8));
		for(const double y : {-20.0, 0.0, 22.0})
			pen.line(1.3).shape({at(side * 3, y), at(side * 27, y), at(side * 27, y + 5), at(side * 3, y + 5)}, iron);
		for(const double y : {-17.5, 2.5, 24.5})
			for(const double x : {7.0, 15.0, 23.0})
				pen.dot(side * x, y, 1.3, 1.3, palette::ink);
	}
	pen.canvas().rectangle(-35, -36, 70, 82);
	pen.canvas().fillVertical(rgb(0x2d1a48, 0), rgb(0x1d1028, 0.55));
	// A roof of its own, such as gates have.
	washed(pen, {{-49, -29}, {-36, -39}, {0, -49}, {36, -39}, {49, -29}, {30, -33}, {0, -36}, {-30, -33}},
		rgb(0x6f7c9c), rgb(0x2a3250));
	// Where somebody has knocked, low down.
	for(const auto& [x, y] : Places{{-14, 32}, {-19, 31}, {-9, 31}, {-14, 37}})
		pen.dot(x, y, y > 35 ? 3.4 : 1.9, y > 35 ? 2.6 : 2.2, rgb(0xf0d8b0, 0.9));
}

void doorFace(Pen& pen)
{
	// Evening comes through the gap.
	pen.canvas().glow(0, 6, 28, ember.faded(0.9));
	pen.canvas().brush({{0, -27}, {0, 6}, {0, 40}}, {1, 4.4, 1}, rgb(0xffd890), 0);
	eye(pen, -13, -9, 5.4, 4);
	eye(pen, 13, -9, 5.4, 4);
	pen.mark({{-22, -17}, {-7, -13}}, 2.6).mark({{22, -17}, {7, -13}}, 2.6);
	// The bar.
	pen.line(2).shape({{-30, 9}, {30, 9}, {30, 17}, {-30, 17}}, wood);
	pen.line(1.4).shape({{-6, 4}, {6, 3}, {7, 23}, {-5, 24}}, palette::paper);
	pen.canvas().column("封", 0.5, 13.5, 9, palette::vermilion, Canvas::Face::Brush);
}

constexpr std::array<Spirit, 8> spirits{{
	{"marikage", ballBody, ballFace},
	{"sudare", blindBody, blindFace},
	{"katageta", clogBody, clogFace},
	{"yamabiko", echoBody, echoFace},
	{"utsusemi", robeBody, robeFace},
	{"katagai", shellBody, shellFace},
	{"mizukagami", poolBody, poolFace},
	{"akazu", doorBody, doorFace},
}};

}

std::span<const Spirit> pastSpirits()
{
	return spirits;
}

}
