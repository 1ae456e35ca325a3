#include "ThingInk.h"

#include <cmath>

// What tales turn on: what is cut, hatched, put on or found there.
namespace things {
namespace {

constexpr Paint rootShade = rgb(0xd9dccb);

// Lies on its side, the leaves to the right.
void radish(Pen& pen)
{
	for(const double y : {-16.0, -4.0, 9.0})
		pen.cord({at(22, -2), at(34, y * 0.7 - 2), at(46, y - 3)}, 4, leaf);
	pen.blob({{-47, 3}, {-30, -5}, {0, -11}, {22, -11}, {28, -2}, {22, 8}, {0, 9}, {-30, 6}}, palette::snow);
	for(const double x : {-22.0, -4.0, 12.0})
		pen.mark({at(x, -4), at(x + 5, -3)}, 1.6, rootShade);
}

// A board that was to carry a radish, and did.
template <bool Cut>
void choppingBoard(Pen& pen)
{
	pen.line(2.2);
	if(Cut)
	{
		pen.shape({{-49, 4}, {-13, 1}, {-7, 11}, {-48, 15}}, wood.lighter(0.2));
		pen.shape({{10, 1}, {49, 4}, {48, 15}, {15, 11}}, wood.lighter(0.2));
	}
	else
		pen.box(-49, 3, 98, 10, wood.lighter(0.2), 1);
	pen.placed(0, -5, 0, 0.78, radish);
}

// Between paving stones, and on the first day.
void sprouts(Pen& pen)
{
	pen.dot(0, 34, 44, 7, shadow.faded(0.35));
	for(const auto& [x, height, lean] : Poses{{-32, 34, -5}, {-17, 52, 4}, {-1, 42, -3}, {15, 56, 5}, {31, 38, 6}})
	{
		const double top = 34 - height;
		pen.line(2.6).cord({at(x, 34), at(x + lean * 0.2, top + height / 2), at(x + lean, top)}, 4.4, palette::snow);
		pen.blob({at(x + lean, top + 2), at(x + lean - 12, top - 3), at(x + lean - 9, top - 12), at(x + lean, top - 3),
					 at(x + lean + 9, top - 12), at(x + lean + 12, top - 3)},
			rgb(0xa9c95a));
	}
}

// Caught in somebody's hair.
void turnipLeaf(Pen& pen)
{
	pen.cord({{-46, 20}, {-26, 12}}, 4, leaf.lighter(0.3));
	pen.blob(
		{{-30, 14}, {-20, -8}, {-4, -10}, {6, -22}, {24, -20}, {45, -16}, {36, 2}, {18, 6}, {10, 18}, {-10, 18}}, leaf);
	pen.mark({{-28, 13}, {0, 2}, {34, -11}}, 2.6, leaf.lighter(0.4));
}

void pounded(Pen& pen)
{
	pen.disc(0, 14, 44, 30, palette::snow).shine(-14, 0, 12, 6);
	pen.mark({{-30, 30}, {0, 37}, {30, 30}}, 3, palette::paperShade);
}

void nest(Pen& pen)
{
	pen.blob({{-44, 12}, {-34, 36}, {0, 44}, {34, 36}, {44, 12}, {0, 20}}, straw.darker(0.12));
	for(const auto& [x, y, turn] : Poses{{-26, 24, 24}, {-8, 31, 6}, {10, 29, -10}, {27, 23, -28}, {-4, 38, -4}})
		pen.placed(x, y, turn, 1, [](Pen& inner) { inner.mark({{-12, 0}, {0, 2}, {12, 0}}, 2.4, darkWood); });
}

void nestWithEgg(Pen& pen)
{
	pen.blob({{0, -38}, {-19, -18}, {-24, 6}, {-14, 24}, {14, 24}, {24, 6}, {19, -18}}, porcelain);
	pen.dot(-6, -8, 2.4, 2, clay.lighter(0.3))
		.dot(8, -16, 2, 1.7, clay.lighter(0.3))
		.dot(7, 3, 2.6, 2, clay.lighter(0.3));
	nest(pen);
}

// Somebody who has just said "ぴい".
void nestWithChick(Pen& pen)
{
	constexpr Paint down = rgb(0xf6d764);
	pen.disc(0, 12, 30, 22, down).disc(0, -18, 24, 23, down);
	pen.dot(-9, -18, 3, 3.6, palette::ink).dot(9, -18, 3, 3.6, palette::ink);
	pen.line(2).shape({{-5, -12}, {5, -12}, {0, -4}}, palette::dusk);
	pen.line(3)
		.shape({{-15, -36}, {-8, -50}, {10, -51}, {17, -35}, {8, -40}, {0, -34}, {-7, -40}}, porcelain)
		.line(4.5);
	nest(pen);
}

// A mirror in which a town of glass stands, a thousand years from here. Somebody with a parasol is on a roof.
void mirrorOfTomorrow(Pen& pen)
{
	pen.line(2.4).box(-5, 33, 10, 16, palette::vermilion, 3);
	pen.disc(0, -6, 42, 42, palette::gold).disc(0, -6, 36, 36, rgb(0xf0a070));
	CanvasState state(pen.canvas());
	cairo_t* cairo = pen.cairo();
	cairo_arc(cairo, 0, -6, 35, 0, 2 * ui::pi);
	cairo_clip(cairo);
	pen.dot(0, -40, 46, 22, rgb(0x8a6aa8, 0.7)).dot(6, 6, 13, 13, rgb(0xffe2a0));
	pen.line(0.9);
	for(const auto& [x, top, width] : Poses{{-33, -8, 13}, {-19, -20, 12}, {-6, 2, 12}, {7, -4, 14}, {22, -26, 13}})
	{
		pen.box(x, top, width, 60, rgb(0x6f93b8), 0.5);
		for(double y = top + 4; y < 30; y += 6)
			pen.mark({at(x + 2.5, y), at(x + width - 2.5, y)}, 2, rgb(0xfff0b8, 0.9));
	}
	pen.shape({{-15, -20}, {-14, -29}, {-12, -29}, {-11, -20}}, palette::ink).dot(-13, -31, 2.2, 2.2, palette::ink);
	pen.shape({{-22, -33}, {-13, -40}, {-4, -33}}, palette::ink);
}

// A plan of battle: everybody shall go next door.
void planWithArrows(Pen& pen)
{
	pen.line(2.6).shape({{-47, -28}, {46, -31}, {47, 28}, {-45, 31}}, palette::paper);
	pen.mark({{-40, 20}, {-16, 6}, {10, 18}, {40, 8}}, 2, leaf);
	for(const auto& [x, y, turn] : Poses{{-26, -12, 8}, {2, -14, -6}, {-16, 10, -12}, {14, 6, 10}})
		pen.placed(x, y, turn, 1, [](Pen& inner) {
			inner.mark({{-12, 0}, {12, 0}}, 4, palette::vermilion);
			inner.mark({{4, -8}, {14, 0}, {4, 8}}, 4, palette::vermilion);
		});
	pen.line(1.5).shape({{34, -20}, {34, 2}, {44, -12}}, palette::indigo);
}

// The same after 一色 has had it: chopsticks on their way to a pot.
void planWithChopsticks(Pen& pen)
{
	pen.line(2.6).shape({{-47, -28}, {46, -31}, {47, 28}, {-45, 31}}, palette::paper);
	pen.mark({{-40, 20}, {-16, 6}, {10, 18}, {40, 8}}, 2, leaf);
	for(const auto& [x, y, turn] : Poses{{-30, -14, 24}, {-30, 13, -24}, {31, -14, 156}, {31, 13, 204}})
		pen.placed(x, y, turn, 1, [](Pen& inner) {
			inner.mark({{-13, -4}, {13, -1}}, 3, palette::vermilion).mark({{-13, 4}, {13, 1}}, 3, palette::vermilion);
		});
	pen.line(2).bowl(0, -2, 13, 13, iron).disc(0, -2, 13, 4, straw);
}

// 左京's clothes for the first morning, folded, with the tacking still in them.
void morningClothes(Pen& pen)
{
	pen.line(2.8);
	pen.shape({{-45, 26}, {-45, 12}, {45, 12}, {45, 26}}, palette::paperShade);
	pen.shape({{-45, 14}, {-38, -16}, {38, -16}, {45, 14}}, palette::snow);
	pen.shape({{-12, -16}, {0, 6}, {12, -16}, {6, -16}, {0, -6}, {-6, -16}}, rgb(0xe6ebf2));
	for(const double x : {-32.0, 32.0})
		for(int i = 0; i < 4; ++i)
			pen.mark({at(x, -10 + i * 6), at(x + x * 0.02, -7 + i * 6)}, 1.8, palette::vermilion);
	for(int i = 0; i < 8; ++i)
		pen.mark({at(-38 + i * 10, 20), at(-33 + i * 10, 20)}, 1.8, palette::vermilion);
}

// Hair that has grown for a thousand years: a strip from y = -3 to 3 that goes on at both ends.
void longHair(Pen& pen)
{
	constexpr Paint hair = rgb(0xf0a9b4);
	const auto strand = [&pen](double y, double width, Paint paint) {
		std::vector<Vec2> points;
		for(int i = 0; i <= 20; ++i)
			points.push_back(at(-56 + i * 5.6, y + 0.8 * std::sin(i * 0.7)));
		pen.mark(points, width, paint);
	};
	strand(0, 4.4, palette::ink.faded(0.8));
	strand(0, 3.7, hair);
	for(const double y : {-1.1, 0.1, 1.1})
		strand(y, 0.25, hair.darker(0.2));
	strand(-0.6, 0.4, hair.lighter(0.4));
}

// Laughter, burnt rice and a hundred evenings, as one thread: a strip from y = -8 to 8.
void threadOfLight(Pen& pen)
{
	std::vector<Vec2> points;
	for(int i = 0; i <= 40; ++i)
	{
		points.push_back(at(-50 + i * 2.5, 2.6 * std::sin(i * 0.42) + 1.3 * std::sin(i * 0.19)));
		pen.canvas().glow(points.back().x, points.back().y, 5, rgb(0xffd27a, 0.34));
	}
	pen.mark(points, 1, rgb(0xffe6a8)).mark(points, 0.45, palette::snow);
}

// A morning, painted by somebody who was asleep.
void paintedMorning(Pen& pen)
{
	pen.box(-46, -34, 92, 68, palette::paper, 1).line(1.5).box(-39, -27, 78, 54, rgb(0xf9c7a2), 0);
	for(const double degrees : {-68.0, -34.0, 0.0, 34.0, 68.0})
		pen.placed(0, 6, degrees, 1, [](Pen& inner) { inner.mark({{0, -20}, {0, -29}}, 2.6, palette::gold); });
	pen.disc(0, 6, 15, 15, palette::vermilion.lighter(0.1));
	pen.shape({{-39, 10}, {-22, 7}, {-2, 11}, {20, 7}, {39, 11}, {39, 27}, {-39, 27}}, leaf.lighter(0.15));
}

// A basket that falls on whoever takes what lies below it, as soon as somebody pulls the string.
void basketTrap(Pen& pen)
{
	pen.placed(-8, -2, -30, 1, [](Pen& inner) {
		inner.blob({{-41, 14}, {-36, -12}, {-16, -28}, {16, -28}, {36, -12}, {41, 14}, {0, 26}}, straw);
		for(const double x : {-26.0, -13.0, 0.0, 13.0, 26.0})
			inner.mark({at(x * 0.5, -26), at(x, -6), at(x * 1.1, 8)}, 2, wood);
		inner.mark({{-35, -10}, {0, -4}, {35, -10}}, 2, wood);
		inner.disc(0, 15, 42, 13, wood).dot(0, 16, 35, 9, shadow);
	});
	pen.cord({{26, 44}, {22, 0}}, 4, darkWood).cord({{25, 38}, {36, 44}, {49, 42}}, 1.5, palette::paper);
}

// A game for which a whole hill is the board. Squares higher up are farther away; the goal is at its foot.
void squaresDownTheHill(Pen& pen)
{
	const std::vector<Vec2> crest = {
		{-112, 40}, {-88, 12}, {-58, -22}, {-26, -43}, {6, -49}, {40, -40}, {70, -16}, {94, 14}, {112, 40}};
	pen.canvas().curve(crest).fillVertical(leaf.lighter(0.3), leaf.lighter(0.1));
	pen.mark(crest, 0.9, palette::ink.faded(0.6));
	constexpr int last = 17;
	pen.line(1.2);
	for(int i = 0; i <= last; ++i)
	{
		const double down = static_cast<double>(i) / last;
		const double half = i == last ? 17 : 3 + 5 * down;
		const double x = (14 + 36 * down) * std::sin(down * 3.2 * ui::pi);
		const double y = -43 + 97 * std::pow(down, 1.3);
		const Paint paint = i == last ? palette::vermilion : i % 3 == 1 ? rgb(0xffd873) : palette::paper;
		pen.shape({at(x - half * 0.8, y - half * 0.4), at(x + half * 0.8, y - half * 0.4), at(x + half, y + half * 0.4),
					  at(x - half, y + half * 0.4)},
			paint);
	}
}

// A hole that somebody has dug and forgotten, and the earth in front of it, which hides whoever sits in it up to the
// chin.
template <bool Front>
void pitfall(Pen& pen)
{
	const Paint earth = wood.mixed(darkWood, 0.5);
	pen.line(2.4);
	if(!Front)
	{
		pen.disc(0, 0, 47, 14, earth).dot(0, 1, 40, 10, shadow.darker(0.3));
		return;
	}
	pen.blob({{-48, 14}, {-43, 0}, {-33, -9}, {-21, -4}, {-7, -8}, {8, -3}, {20, -8}, {34, -7}, {44, 2}, {48, 14},
				 {22, 17}, {-22, 17}},
		earth);
	for(const auto& [x, y] : Places{{-34, 3}, {-18, 9}, {4, 6}, {20, 10}, {36, 4}})
		pen.dot(x, y, 3.4, 2, earth.darker(0.3));
}

// Roasted, and a pawn if it's called one.
void bean(Pen& pen)
{
	pen.disc(0, 0, 40, 32, rgb(0xfff0b8))
		.mark({{-22, 6}, {0, 12}, {22, 6}}, 5, straw.darker(0.2))
		.shine(-14, -12, 9, 5);
}

// Somebody's wife as he remembers her: from behind, small, the sash higher on the left, and the pot is burning.
void paintedWife(Pen& pen)
{
	constexpr Paint kimono = rgb(0x6f86a8);
	constexpr Paint smoke = rgb(0x3a343c, 0.85);
	pen.line(2).box(-40, -44, 80, 88, palette::paper, 0);
	pen.box(-32, 2, 64, 30, clay.lighter(0.35), 5).dot(-20, 24, 6, 6, rgb(0xf0a040));
	pen.mark({{21, -10}, {15, -19}, {23, -28}, {17, -40}}, 5, smoke).bowl(21, -7, 12, 11, iron);
	pen.blob({{-8, -9}, {6, -9}, {14, 12}, {10, 18}, {9, 39}, {-11, 39}, {-12, 18}, {-16, 12}}, kimono);
	pen.shape({{-12, 4}, {10, 10}, {10, 17}, {-12, 11}}, palette::vermilion).placed(-1, 10, 15, 1, [](Pen& knot) {
		knot.box(-5, -5, 10, 9, palette::vermilion.lighter(0.2), 2);
	});
	pen.dot(-1, -9, 4, 4, rgb(0xffe6d2)).disc(-1, -18, 9, 9, shadow).disc(-1, -28, 5, 4, shadow);
}

// 天太's grave, which he has written himself. Somebody adds a letter to it.
template <bool Longer>
void grave(Pen& pen)
{
	pen.blob({{-37, 47}, {-38, -22}, {-27, -42}, {0, -48}, {28, -41}, {38, -20}, {37, 47}}, stone.lighter(0.15));
	pen.canvas().column("天太", 23, -15, 19, palette::ink, Canvas::Face::Brush);
	pen.canvas().column("ここに", 1, -5.5, 19, palette::ink, Canvas::Face::Brush);
	pen.canvas().column("ねむる", -21, -5.5, 19, palette::ink, Canvas::Face::Brush);
	if(Longer)
		pen.canvas().text("な", -21, 32.5, 19, palette::vermilion, Canvas::Face::Brush);
	for(const double x : {-32.0, -18.0, 14.0, 30.0})
		pen.mark({at(x - 4, 41), at(x, 49), at(x + 4, 40)}, 2.4, leaf);
}

// An old woman below a straw hat, in the boat in which she waits for whoever comes last.
void ferrywoman(Pen& pen)
{
	pen.blob({{-25, -8}, {-24, -26}, {-14, -34}, {-3, -26}, {0, -8}}, straw.darker(0.3));
	for(const double x : {-19.0, -12.0, -5.0})
		pen.mark({at(x * 0.8 - 3, -26), at(x, -13)}, 1.4, darkWood);
	pen.disc(-12, -36, 7, 7, rgb(0xf2d3b8)).mark({{-9, -36}, {-6, -35}}, 1.2).mark({{-15, -36}, {-12, -35}}, 1.2);
	pen.shape({{-29, -39}, {-12, -53}, {5, -39}}, straw);
	drawThing(pen.canvas(), "boat", 0, 0, 100, 0.36);
}

// Somebody old, so far away that there is little to see of him.
void farOldMan(Pen& pen)
{
	pen.blob({{-10, -14}, {10, -14}, {17, 46}, {-17, 46}}, palette::indigo).disc(0, -28, 15, 15, rgb(0xf2d3b8));
	pen.cord({{-10, -8}, {-24, 12}}, 7, palette::indigo).cord({{10, -8}, {24, 12}}, 7, palette::indigo);
	pen.blob({{-16, -28}, {-12, -45}, {12, -45}, {16, -28}, {0, -36}}, palette::snow);
}

// A wish from underground, in earth and in haste.
void muddyNote(Pen& pen)
{
	constexpr Paint mud = rgb(0x8a6440);
	pen.line(3).shape({{-33, -45}, {31, -42}, {34, 42}, {-30, 45}}, palette::paper.mixed(mud, 0.2));
	for(const auto& [x, length] : Places{{20, 34}, {5, 60}, {-10, 52}, {-22, 24}})
		pen.mark({at(x, -30), at(x + 1, -30 + length)}, 4, palette::ink);
	for(const auto& [x, y, size] : Poses{{-15, 29, 10}, {21, 26, 7}, {-23, -34, 6}, {8, 35, 4}, {25, -32, 4}})
		pen.dot(x, y, size, size * 0.8, mud);
}

// 「不動」 on the wall of a room in which a tail wags.
void hangingScroll(Pen& pen)
{
	pen.line(2.4).mark({{-10, -42}, {0, -49}, {10, -42}}, 1.6, darkWood);
	pen.box(-17, -41, 34, 82, palette::indigo.lighter(0.25), 0).box(-12, -30, 24, 58, palette::paper, 0);
	pen.canvas().column("不動", 0, -1, 20, palette::ink, Canvas::Face::Brush);
	pen.box(-17, -43, 34, 4, darkWood, 1).box(-20, 39, 40, 6, darkWood, 2);
}

constexpr Drawing drawings[] = {
	{"mame", bean},
	{"manaita", choppingBoard<false>},
	{"manaita_nimai", choppingBoard<true>},
	{"moyashi", sprouts},
	{"kabu_ha", turnipLeaf},
	{"mochi", pounded},
	{"su_tamago", nestWithEgg},
	{"su_hiyoko", nestWithChick},
	{"kagami_machi", mirrorOfTomorrow},
	{"ezu_ya", planWithArrows},
	{"ezu_hashi", planWithChopsticks},
	{"asa_kimono", morningClothes},
	{"nagai_kami", longHair},
	{"hikari_ito", threadOfLight},
	{"e_asa", paintedMorning},
	{"wana", basketTrap},
	{"sugoroku_oka", squaresDownTheHill},
	{"otoshiana", pitfall<false>},
	{"otoshiana_mae", pitfall<true>},
	{"e_nyoubou", paintedWife},
	{"haka", grave<false>},
	{"haka_asa", grave<true>},
	{"watashimori", ferrywoman},
	{"toi_oyakata", farOldMan},
	{"doro_gami", muddyNote},
	{"kakejiku", hangingScroll},
};

}

std::span<const Drawing> taleDrawings()
{
	return drawings;
}

}
