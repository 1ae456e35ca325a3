/*
 * Draws dishes around (0, 0) and lists them by name for drawing() to find. A function builds its
 * picture from back to front, so the order of its calls decides what hides what. The pen carries
 * one setting from call to call, the outline width: it starts at 4.5, and line() changes it for
 * everything after. Dishes for the bowl begin with filled(), whose surface fits the mouth of
 * bowl(); so the two can be separate pictures laid on each other, or be drawn with one pen as the
 * functions for served dishes do.
 */
#include "ThingInk.h"

// Dishes without their plate: the plate below (`fd_plate_base`) has its middle at y = 26, the bowl (`fd_plate_don`)
// its rim at y = 2.
namespace things {
namespace {

constexpr Paint nori = rgb(0x24352e);
constexpr Paint broth = rgb(0xd99a4e);

// The second wisp is the first moved 28 to the right, not mirrored. Dishes call this last, so that
// it passes in front of the food; it reaches the upper edge of the square at y = -49.
void steam(Pen& pen)
{
	pen.mark({{-14, -30}, {-19, -37}, {-10, -42}, {-14, -49}}, 4, palette::snow.faded(0.85));
	pen.mark({{14, -30}, {9, -37}, {18, -42}, {14, -49}}, 4, palette::snow.faded(0.85));
}

void filled(Pen& pen, Paint paint)
{
	// Same middle as the mouth of bowl(), but 42 by 13 against 47 by 15: a dark ring of 5 at the
	// sides and 2 above and below stays visible as the inside of the bowl.
	pen.disc(0, 2, 42, 13, paint);
}

void plate(Pen& pen)
{
	// The bluish disc lies 3 lower and shows only as the thickness of the rim. The thinner line
	// applies from the inner disc on and stays set when this returns, so food drawn with the same
	// pen afterwards would get it too.
	pen.disc(0, 29, 48, 17, rgb(0x88a4c8)).disc(0, 26, 48, 17, porcelain).line(2).disc(0, 26, 35, 11, rgb(0xdfe6ee));
}

void bowl(Pen& pen)
{
	// The foot comes first: the body reaches down to y = 43 and hides the top 5 of the foot, which
	// starts at 38, so no gap can show between them.
	pen.box(-17, 38, 34, 9, palette::vermilion.darker(0.25), 2).bowl(0, 2, 47, 41, palette::vermilion);
	pen.disc(0, 2, 47, 15, shadow.lighter(0.1)).mark({{-35, 18}, {0, 28}, {35, 18}}, 4, palette::gold);
}

void riceBall(Pen& pen)
{
	const auto ball = [&](double x, double y) {
		pen.blob({at(x, y - 26), at(x - 25, y + 14), at(x - 14, y + 21), at(x + 14, y + 21), at(x + 25, y + 14)},
			palette::snow);
		pen.box(x - 10, y + 1, 20, 19, nori, 1);
	};
	// The ball at the back comes first; the one in front, lower and to the left, covers part of
	// it.
	ball(18, -6);
	ball(-16, 8);
	pen.disc(32, 24, 10, 5, rgb(0xf0cf3c));
}

void grilledFish(Pen& pen)
{
	// The stick goes first, so that the fish hides its middle and only the ends stick out. It
	// rises 28 over a length of 88, about 18 degrees, which is why the fish is turned by -16: with
	// y pointing down, a negative turn lifts the right end.
	pen.cord({{-44, 20}, {44, -8}}, 3, straw);
	pen.placed(0, 4, -16, 1, [](Pen& inner) {
		inner.shape({{26, 0}, {44, -14}, {40, 0}, {44, 14}}, rgb(0xb07a3c));
		inner.blob({{-42, 2}, {-18, -15}, {14, -13}, {32, 0}, {14, 13}, {-18, 15}}, rgb(0xd9a55a));
		inner.mark({{-8, -9}, {-2, 9}}, 4, rgb(0x7a4520)).mark({{6, -9}, {12, 8}}, 4, rgb(0x7a4520));
		inner.disc(-30, -2, 3.5, 3.5, palette::snow).dot(-30, -2, 1.8, 1.8, palette::ink);
	});
	pen.shape({{20, 20}, {40, 16}, {34, 32}}, rgb(0xf2d750)).disc(-26, 30, 9, 5, palette::snow);
}

void herbSoup(Pen& pen)
{
	filled(pen, rgb(0xc9a45c));
	// Small pieces get a thinner outline, or the ink would swallow them. It holds for the leaf and
	// the pale disc below as well.
	pen.line(3.5).disc(-18, -2, 11, 7, rgb(0x8c5a38)).disc(14, -4, 10, 6, rgb(0xf0902c));
	pen.blob({{-6, 8}, {-12, -14}, {-2, -10}, {4, -20}, {8, 4}}, leaf).disc(22, 6, 8, 4, palette::paper);
	steam(pen);
}

void eggRoll(Pen& pen)
{
	// From right to left, so that each slice overlaps the one before it: a slice is about 34 wide,
	// but the step is only 22.
	for(const double x : {20.0, -2.0, -24.0})
	{
		pen.blob({at(x - 14, 24), at(x - 16, 0), at(x - 6, -16), at(x + 12, -14), at(x + 18, 6), at(x + 12, 26)},
			rgb(0xf6cf4e));
		pen.mark({at(x - 5, 14), at(x - 8, 2), at(x + 3, -4), at(x + 7, 6), at(x + 1, 9)}, 3, rgb(0xc98a22));
	}
	pen.disc(34, 28, 10, 6, palette::snow).blob({{-42, 30}, {-34, 14}, {-24, 32}}, leaf);
}

void boarPot(Pen& pen)
{
	filled(pen, rgb(0xb86a3c));
	// Six petals around (-10, -4), each 9 from the middle and turned 60 degrees further. The thin
	// line is set on the inner pen, which ends with its petal, so the outer pen keeps its own
	// width. The small disc afterwards covers the place where the petals meet.
	for(int i = 0; i < 6; ++i)
	{
		pen.placed(-10, -4, i * 60, 1, [](Pen& inner) { inner.line(2.5).disc(0, -9, 7, 8, rgb(0xe0706a)); });
	}
	pen.line(3.5).disc(-10, -4, 5, 5, palette::paper).box(12, -14, 16, 14, palette::snow, 2);
	pen.blob({{20, 8}, {18, -6}, {32, -10}, {36, 2}}, leaf);
	steam(pen);
}

void moonDumplings(Pen& pen)
{
	// A pyramid from the bottom row to the top, each row in front of the one below it. The test
	// for the yellow one needs both halves: (0, 22) also has x = 0, and only (0, -22) lies above
	// the middle.
	for(const auto& [x, y] :
		Places{{-26.0, 18.0}, {0.0, 22.0}, {26.0, 18.0}, {-13.0, -2.0}, {13.0, -2.0}, {0.0, -22.0}})
	{
		pen.disc(x, y, 15, 14, x == 0 && y < 0 ? rgb(0xf8e48a) : palette::snow).shine(x - 5, y - 5, 4, 3);
	}
}

void fullTray(Pen& pen)
{
	pen.box(-46, 2, 92, 32, palette::ink.lighter(0.2), 4).box(-42, 6, 84, 24, palette::vermilion, 2);
	// The rice ends at y = 4, exactly on the flat top edge of its bowl. The other bowl gets a disc
	// of the same half width, 16, at the same height, so that its contents meet the rim without a
	// step.
	pen.line(3.5).bowl(-24, 4, 16, 18, shadow).blob({{-39, 4}, {-32, -12}, {-16, -12}, {-9, 4}}, palette::snow);
	pen.bowl(24, 4, 16, 18, palette::gold).disc(24, 4, 16, 5, rgb(0xc9a45c)).disc(20, 3, 5, 3, leaf);
	pen.disc(0, 18, 15, 8, porcelain).blob({{-10, 16}, {0, 8}, {10, 16}, {0, 20}}, rgb(0xe0625a));
	pen.disc(0, -14, 13, 9, rgb(0xf6cf4e)).disc(0, -14, 6, 4, palette::dusk);
}

void leafSushi(Pen& pen)
{
	// The middle piece comes last because it stands in front, 14 lower than the two at the sides.
	// Comparing x with 0 exactly works, since the values are literals and not computed.
	for(const double x : {-24.0, 24.0, 0.0})
	{
		const double y = x == 0 ? 12 : -2;
		// The topping reaches 4 below the upper edge of the rice and is 1 wider on each side, so
		// it seems to hang over it.
		pen.box(x - 19, y - 6, 38, 22, palette::snow, 5).box(x - 20, y - 18, 40, 16, rgb(0xf08a66), 6);
		pen.mark({at(x - 10, y - 14), at(x - 4, y - 7)}, 2.5, palette::snow);
		pen.mark({at(x + 2, y - 14), at(x + 8, y - 7)}, 2.5, palette::snow);
	}
	pen.blob({{-46, 30}, {-20, 18}, {8, 28}, {-16, 40}}, palette::pine.lighter(0.15));
}

void burger(Pen& pen)
{
	pen.blob({{-34, 20}, {-36, -2}, {0, -14}, {36, -2}, {34, 20}, {0, 28}}, rgb(0x8a4a2a));
	// The lower edge goes up and down between y = 6 and y = 20, which makes the cheese look as if
	// it runs down the meat.
	pen.blob({{-28, -2}, {0, -13}, {28, -2}, {30, 12}, {18, 6}, {10, 20}, {0, 8}, {-14, 16}, {-22, 6}, {-32, 8}},
		rgb(0xf8d25a));
	pen.line(3.5).disc(-38, 24, 9, 7, leaf).disc(38, 24, 9, 7, palette::dusk);
	steam(pen);
}

void friedPrawn(Pen& pen)
{
	for(const auto& [x, turn] : Places{{18.0, 16.0}, {-12.0, -4.0}})
	{
		pen.placed(x, 4, turn, 1, [](Pen& inner) {
			// The tail comes before the body, which covers its root: the body starts at y = -26,
			// the tail ends at -24.
			inner.shape({{0, -24}, {-14, -44}, {0, -38}, {14, -44}}, rgb(0xe0452f));
			inner.blob({{-9, -26}, {-14, 0}, {-10, 24}, {10, 24}, {14, 0}, {9, -26}}, rgb(0xe8a848));
			inner.dot(-4, -10, 2.5, 2, rgb(0xa8621e))
				.dot(5, 0, 2.5, 2, rgb(0xa8621e))
				.dot(-3, 12, 2.5, 2, rgb(0xa8621e));
		});
	}
	pen.blob({{-44, 30}, {-40, 12}, {-26, 14}, {-22, 30}}, leaf).shape({{24, 22}, {44, 18}, {38, 34}}, rgb(0xf2d750));
}

void stew(Pen& pen)
{
	filled(pen, rgb(0xf6ecd0));
	pen.line(3.5).disc(-18, -3, 11, 7, palette::dusk).box(4, -14, 17, 12, rgb(0xf0d98a), 3);
	pen.blob({{20, 8}, {16, -4}, {26, -12}, {36, -2}}, leaf).disc(-2, 6, 9, 5, rgb(0xe0a08a));
	steam(pen);
}

void dumplings(Pen& pen)
{
	// The crisp skirt that holds them together.
	pen.blob({{-47, 22}, {-26, 12}, {26, 12}, {47, 22}, {26, 33}, {-26, 33}}, rgb(0xe0b068));
	// From right to left with a step of 17 for pieces about 31 wide, so each hides the right
	// neighbour's left side.
	for(const double x : {26.0, 9.0, -8.0, -25.0})
	{
		pen.blob({at(x - 14, 22), at(x - 15, 0), at(x, -16), at(x + 16, 0), at(x + 14, 22)}, rgb(0xf2dfb0));
		pen.mark({at(x - 7, -6), at(x - 6, 2)}, 2.5, rgb(0xb88848))
			.mark({at(x + 1, -10), at(x + 1, 0)}, 2.5, rgb(0xb88848));
		// With a width of 0 finish() leaves the ink out, and the browned base melts into the
		// dough. The width must go back to 4.5 here, or the next dumpling would lose its outline.
		pen.line(0).blob({at(x - 12, 21), at(x - 10, 13), at(x + 10, 13), at(x + 12, 21)}, rgb(0xc07a30)).line(4.5);
	}
}

void noodles(Pen& pen)
{
	filled(pen, broth);
	// The heap lies on the broth and rises far above the rim, to about y = -32; the strands, the
	// sheet and the slices follow on top of it.
	pen.blob({{-34, 2}, {-26, -20}, {0, -32}, {26, -20}, {34, 2}, {0, 8}}, rgb(0xdfe8b8));
	pen.mark({{-18, -12}, {-4, -24}}, 3, leaf)
		.mark({{0, -10}, {14, -20}}, 3, leaf)
		.mark({{-22, -2}, {-8, -8}}, 3, leaf);
	pen.line(3.5).box(18, -32, 16, 26, nori, 2).disc(-20, 2, 14, 8, rgb(0xd98a72)).disc(-20, 2, 5, 3, palette::paper);
	pen.disc(12, 4, 11, 7, palette::snow).disc(12, 4, 6, 4, rgb(0xf4a02c));
}

void curry(Pen& pen)
{
	// Rice first: the sauce overlaps its right side between about x = -8 and 6. There is no
	// filled() here, as this dish lies flat and not in a bowl.
	pen.blob({{-42, 26}, {-34, 2}, {-12, -8}, {6, 6}, {4, 30}}, palette::snow);
	pen.blob({{-6, 32}, {-8, 8}, {8, 0}, {34, 8}, {42, 26}, {20, 36}}, rgb(0xb0702a));
	pen.line(3.5)
		.disc(12, 16, 8, 5, palette::dusk)
		.disc(26, 22, 7, 5, rgb(0xf0d98a))
		.disc(-22, 4, 6, 4, palette::vermilion);
	steam(pen);
}

void udon(Pen& pen)
{
	filled(pen, broth);
	pen.mark({{-30, 4}, {-16, -4}, {0, 6}, {16, -2}, {30, 4}}, 5, palette::snow);
	pen.mark({{-24, 9}, {-8, 2}, {8, 10}, {24, 8}}, 5, palette::snow);
	pen.shape({{-26, -2}, {-2, -18}, {14, 0}}, rgb(0xd99434)).line(3).disc(22, -4, 8, 5, palette::blossom);
	steam(pen);
}

void riceCake(Pen& pen)
{
	// One leaf behind the cake and a lighter one in front of it, so that the cake looks wrapped.
	pen.blob({{-40, 30}, {-30, 6}, {0, -14}, {30, 6}, {40, 30}, {0, 36}}, leaf);
	pen.blob({{-28, 18}, {-24, -8}, {0, -18}, {24, -8}, {28, 18}, {0, 24}}, palette::blossom);
	pen.blob({{-36, 30}, {-10, 6}, {4, 20}, {0, 36}}, leaf.lighter(0.1)).shine(4, -8, 8, 4);
}

void persimmon(Pen& pen)
{
	pen.blob({{0, -16}, {-26, -22}, {-40, 4}, {-26, 30}, {0, 34}, {26, 30}, {40, 4}, {26, -22}}, rgb(0xf07a24));
	pen.shape({{0, -8}, {-20, -8}, {-10, -18}, {-14, -32}, {0, -22}, {14, -32}, {10, -18}, {20, -8}}, leaf);
	pen.cord({{0, -20}, {4, -38}}, 3, darkWood).shine(-20, 0, 5, 8);
}

void riceFull(Pen& pen)
{
	// The level of rice has the colour of the heap, so only the ink line of the heap parts them.
	filled(pen, palette::snow);
	pen.blob({{-38, 2}, {-28, -26}, {0, -40}, {28, -26}, {38, 2}, {0, 12}}, palette::snow);
	pen.dot(-10, -18, 3.5, 2, palette::paperShade).dot(8, -24, 3.5, 2, palette::paperShade);
	pen.dot(14, -6, 3.5, 2, palette::paperShade).dot(-18, -2, 3.5, 2, palette::paperShade);
}

void riceHalf(Pen& pen)
{
	// No filled() before this: the little rice lies between about y = -6 and 13, within the mouth
	// of bowl(), whose dark inside stays visible around it.
	pen.line(3.5).blob({{-34, 5}, {-20, -3}, {6, -6}, {30, 5}, {0, 13}}, palette::snow);
	pen.dot(-8, 3, 3.5, 1.8, palette::paperShade).dot(10, 4, 3.5, 1.8, palette::paperShade);
}

// Has a flat top edge at y = -4 and no opening of its own. Whatever is to be seen inside must be
// drawn before the call, so that the front wall covers its lower part.
void clayBowl(Pen& pen)
{
	pen.box(-14, 30, 28, 8, rgb(0x9a5236), 2).bowl(0, -4, 38, 38, rgb(0xcf7a4c));
	// The stripes draw together towards the foot as the bowl narrows: the one at x = 24 passes
	// 19.2 and ends at 12.
	for(const double x : {-24.0, -8.0, 8.0, 24.0})
		pen.mark({at(x, 4), at(x * 0.8, 13), at(x * 0.5, 23)}, 2.4, palette::paper.faded(0.8));
	pen.mark({{-35, 1}, {0, 2}, {35, 1}}, 2.4, rgb(0x8a4630));
}

// As it was sent, a thousand years ago: empty, and in straw.
void bowlInStraw(Pen& pen)
{
	pen.disc(0, -4, 38, 10, rgb(0x9a5236));
	clayBowl(pen);
	pen.blob({{-46, 10}, {-24, 22}, {0, 25}, {24, 22}, {46, 10}, {40, 36}, {0, 45}, {-40, 36}}, straw);
	// The square of i lifts the outer stalks along the sagging edge of the straw. The middle one
	// runs from (0, 24) to (2, 41), the leftmost from (-40, 14.4) to (-32, 34.6).
	for(int i = -4; i <= 4; ++i)
		pen.mark({at(i * 10, 24 - i * i * 0.6), at(i * 8.5 + 2, 41 - i * i * 0.4)}, 1.6, straw.darker(0.28));
}

// The same in its bowl, as somebody holds it out.
void riceInBowl(Pen& pen)
{
	// The heap reaches down to about y = 6, below the rim at -4; the bowl drawn afterwards cuts it
	// off cleanly.
	pen.blob({{-34, -4}, {-26, -26}, {-8, -38}, {10, -38}, {27, -25}, {34, -4}, {0, 6}}, palette::snow);
	for(const auto& [x, y, turn] : Poses{
			{-14, -22, 20}, {-2, -29, -30}, {12, -24, 10}, {-20, -10, -15}, {4, -16, 35}, {20, -12, -20}, {-6, -9, 5}})
		pen.placed(x, y, turn, 1, [](Pen& inner) { inner.dot(0, 0, 3, 1.5, palette::paperShade.lighter(0.2)); });
	clayBowl(pen);
	for(const double x : {-12.0, 10.0})
		pen.canvas().brush({at(x, -42), at(x - 4, -46), at(x + 3, -49)}, {1, 3, 1}, palette::snow.faded(0.7), 0);
}

// The same in their bowls, for those who hold them out.
void stewInBowl(Pen& pen)
{
	// The bowl must come first, or its dark mouth would cover the food. It never changes the
	// outline width, so the stew looks the same as when it is drawn alone.
	bowl(pen);
	stew(pen);
}

void noodlesInBowl(Pen& pen)
{
	bowl(pen);
	noodles(pen);
}

// Names must differ from those of the other families too: drawing() takes the first match in its
// own order, and a later one would never be reached.
constexpr Drawing all[] = {
	{"plate_base", plate},
	{"plate_don", bowl},
	{"musubi", riceBall},
	{"ayu", grilledFish},
	{"sansai", herbSoup},
	{"tamago", eggRoll},
	{"nabe", boarPot},
	{"dango", moonDumplings},
	{"gozen", fullTray},
	{"kakizushi", leafSushi},
	{"cheeseburg", burger},
	{"ebifry", friedPrawn},
	{"stew", stew},
	{"gyoza", dumplings},
	{"ramen", noodles},
	{"curry", curry},
	{"udon", udon},
	{"sakuramochi", riceCake},
	{"kaki", persimmon},
	{"gohan_full", riceFull},
	{"gohan_half", riceHalf},
	{"gohan_chawan", riceInBowl},
	{"wara_chawan", bowlInStraw},
	{"stew_don", stewInBowl},
	{"ramen_don", noodlesInBowl},
};

}

std::span<const Drawing> foodDrawings()
{
	// The span points into an array that lives as long as the program, so the pointers that
	// drawing() hands out stay valid.
	return all;
}

}
