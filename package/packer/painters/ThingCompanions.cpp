/*
 * Draws small pictures from simple shapes around (0, 0), with y growing downwards. What is drawn
 * later covers what came before, so the order of calls makes the depth: a stem goes before the pot
 * that holds it. Shapes that recur have functions of their own, which Pen::placed moves, turns and
 * scales. Where a picture has several states, a template argument chooses between them, so that
 * each state is a plain function which the table at the end can pair with a name.
 */
#include "CharacterChibi.h"
#include "ThingInk.h"

#include <cmath>

// What the companions' own stories turn on: a flower that waits for the morning, a hat, paper, a cart to sleep in, a
// kettle.
namespace things {
namespace {

constexpr Paint morningGlory = rgb(0x8a6ad0);

void heartLeaf(Pen& pen)
{
	// The notch between the two lobes lies close to (0, 0), so a turn swings the leaf about the
	// point where it hangs on the vine.
	pen.blob({{0, -2}, {-8, -8}, {-13, -1}, {-7, 10}, {0, 18}, {7, 10}, {13, -1}, {8, -8}}, leaf)
		.mark({{0, 1}, {0, 12}}, 1.2, leaf.darker(0.3));
}

// Twisted like a parasol, and about to open for three days.
void closedBud(Pen& pen)
{
	pen.blob({{-5, 0}, {-7, -12}, {-1, -29}, {6, -13}, {5, 0}}, morningGlory)
		.mark({{-5, -6}, {5, -13}}, 1.6, palette::snow)
		.mark({{-5, -14}, {3, -20}}, 1.6, palette::snow);
	// Comes after the petals, because it hides their flat lower edge at y = 0.
	pen.blob({{-6, -3}, {0, -7}, {6, -3}, {3, 5}, {-3, 5}}, leaf);
}

void pottedVine(Pen& pen)
{
	pen.line(2.4);
	for(const double side : {-1.0, 1.0})
		pen.cord({at(side * 13, 20), at(side * 11, -36)}, 2.2, straw);
	// The vine swings from side to side past the two sticks at x = 13 and -13, and lies in front
	// of them.
	pen.cord({{-1, 20}, {-16, 9}, {15, -1}, {-15, -12}, {13, -23}, {2, -28}}, 2.2, leaf);
	// Each leaf sits a little above and outside a bend of the vine: the bend at (-16, 9) has its
	// leaf at (-19, 5). Whoever moves a bend has to move its leaf too.
	for(const auto& [x, y, turn] : Poses{{-19, 5, 24}, {18, -6, -24}, {-18, -16, 30}, {17, -27, -30}})
		pen.placed(x, y, turn, 0.85, heartLeaf);
	pen.placed(0, -26, -6, 0.85, closedBud);
	// The pot is last, since its edge from y = 14 to 22 hides where the sticks and the vine end at
	// y = 20.
	pen.blob({{-24, 18}, {24, 18}, {19, 46}, {0, 48}, {-19, 46}}, rgb(0x5f9c8e)).box(-27, 14, 54, 8, rgb(0x78b4a4), 3);
}

// What has grown once around an ear.
void vineOnAnEar(Pen& pen)
{
	pen.line(3).cord({{-24, 10}, {-8, 21}, {12, 18}, {24, 4}}, 4, leaf);
	pen.placed(-24, 8, 50, 1, heartLeaf).placed(4, 20, -14, 1, heartLeaf).placed(25, 4, 24, 1.1, closedBud);
}

// A court hat that swims.
void hatInThePond(Pen& pen)
{
	pen.dot(0, 27, 46, 9, palette::snow.faded(0.55)).dot(0, 27, 38, 6, water);
	pen.line(3).placed(0, 0, -9, 1, [](Pen& hat) {
		hat.blob({{-27, 26}, {-25, -6}, {-12, -36}, {10, -40}, {21, -14}, {27, 26}}, rgb(0x2c2836))
			.mark({{-14, 14}, {-11, -10}, {-2, -30}}, 3, rgb(0x5c5670))
			.box(-29, 17, 58, 9, rgb(0x3c364a), 3);
	});
	// The near edge of the water follows the hat, so that it passes in front of the brim instead
	// of behind it.
	pen.mark({{-40, 29}, {-14, 33}, {14, 33}, {40, 29}}, 3, palette::snow);
}

// A basket that can't take any more of one and the same word.
void wastePaper(Pen& pen)
{
	const auto crumpled = [](Pen& sheet) {
		sheet.blob({{-14, -3}, {-9, -12}, {2, -10}, {11, -13}, {15, 1}, {7, 11}, {-8, 10}}, palette::paper)
			.mark({{-9, -4}, {0, 1}, {8, -7}}, 1.4, stone)
			.mark({{0, 1}, {-2, 8}}, 1.4, stone);
	};
	pen.line(2.6);
	for(const auto& [x, y, turn] : Poses{{-13, -25, 20}, {12, -27, 80}, {-26, -12, 200}, {26, -13, -30}, {0, -14, 0}})
		pen.placed(x, y, turn, 1, crumpled);
	// Covers the lower halves of the sheets drawn so far, which makes them lie inside. The last
	// sheet comes after the basket and therefore lies on the floor before it.
	pen.blob({{-35, -6}, {35, -6}, {27, 42}, {0, 45}, {-27, 42}}, straw);
	// The rows grow shorter downwards as the basket narrows: at y = 3 a row reaches 30.6 to each
	// side, at y = 35 only 26.1.
	for(double y = 3; y < 40; y += 8)
		pen.mark({at(-31 + y * 0.14, y), at(0, y + 2.5), at(31 - y * 0.14, y)}, 1.6, straw.darker(0.28));
	pen.placed(38, 36, 40, 0.9, crumpled);
}

void radish(Pen& pen)
{
	for(const double side : {-1.0, 0.0, 1.0})
		pen.blob({at(-3, -14), at(side * 8 - 4, -30), at(side * 11, -36), at(side * 8 + 4, -28), at(3, -14)}, leaf);
	// The root hides the lower ends of the leaves, which all start at y = -14.
	pen.blob({{-8, -14}, {0, -18}, {8, -14}, {8, 8}, {1, 30}, {-8, 8}}, porcelain).shine(-4, -4, 1.6, 6);
}

// A strip from y = -25 to 25. There is a place between the radishes, and somebody who can't sleep where it's quiet.
template <bool Taken>
void radishCart(Pen& pen)
{
	pen.line(1.2).cord({{30, 6}, {49, 3}}, 2.4, darkWood);
	// Leans the radishes outwards at both ends, which leaves the middle free for the sleeper. The
	// board follows later and covers their lower parts.
	for(const auto& [x, y, turn] : Poses{{-33, -4, -58}, {-25, -9, -70}, {29, -4, 56}, {22, -9, 70}, {-30, -1, -80}})
		pen.placed(x, y, turn, 0.46, radish);
	if(Taken)
	{
		const CharacterLook& look = characterLook("nagi");
		const HeadPose pose = chibiPose(look, {0, 0});
		pen.box(-19, -3, 30, 8, palette::paper, 3);
		// Has to live until the eyes are drawn, as head and eyes share this place and size. It
		// ends with the block, so the cart is drawn in the strip's own measure again.
		const ink::Moved moved(pen.cairo(), -3, -6, -1.1, 0.15);
		drawHeadBehind(pen.cairo(), look, pose);
		drawHead(pen.cairo(), look, pose);
		drawEyes(pen.cairo(), look, pose, "close");
	}
	pen.box(-42, 3, 78, 11, wood, 1).mark({{-40, 8.5}, {34, 8.5}}, 0.8, wood.darker(0.25));
	pen.disc(-3, 14, 10.5, 10.5, darkWood).disc(-3, 14, 7.6, 7.6, rgb(0xd8c09a));
	// Four strokes through the hub make eight spokes. For i = 1 the end is about (5.2, 5.2), so
	// the stroke runs from (-8.2, 8.8) to (2.2, 19.2), just inside the pale disc of 7.6.
	for(int i = 0; i < 4; ++i)
	{
		const Vec2 end = at(7.4 * std::cos(i * ui::pi / 4), 7.4 * std::sin(i * ui::pi / 4));
		pen.mark({at(-3 - end.x, 14 - end.y), at(-3 + end.x, 14 + end.y)}, 1.5, darkWood);
	}
	pen.disc(-3, 14, 2.2, 2.2, iron);
}

// Red ink, for holidays alone.
void redInk(Pen& pen)
{
	pen.blob({{-30, -10}, {-38, 14}, {-24, 38}, {24, 38}, {38, 14}, {30, -10}}, palette::vermilion);
	pen.disc(0, -13, 34, 10, palette::vermilion.darker(0.2)).disc(0, -24, 9, 7, palette::vermilion.darker(0.1));
	pen.box(-14, -1, 28, 30, palette::paper, 1).shine(-26, 8, 3, 8);
	pen.canvas().text("祝", 0, 14, 22, palette::vermilion.darker(0.1), Canvas::Face::Brush);
}

// One of two cups. The guest who was expected finds a note on his.
template <bool HasNote>
void cup(Pen& pen)
{
	pen.blob({{-30, -38}, {-27, 36}, {0, 43}, {27, 36}, {30, -38}}, rgb(0xe9e4d4)).disc(0, -38, 30, 8, rgb(0xb9ad98));
	pen.blob({{-30, -26}, {0, -19}, {30, -26}, {29, -12}, {0, -5}, {-29, -12}}, palette::indigo.lighter(0.25));
	if(HasNote)
		pen.placed(0, 4, -4, 1, [](Pen& note) {
			// Reaches from y = -32 to 34, so its middle is at y = 1, where the writing is set.
			note.box(-8, -32, 16, 66, palette::paper, 0.5);
			note.canvas().column("お使いの人へ", 0, 1, 9.6, palette::ink);
		});
}

// The first two share the embers and the glow, and Boiling adds only steam. Cold has grey ash and
// dark coals.
enum class Kettle
{
	OnTheFire,
	Boiling,
	Cold,
};

// Her hearth, and two cups beside it. The rope comes from the ceiling.
template <Kettle State>
void kettle(Pen& pen)
{
	// Must stay constexpr: the lambda for the coals uses it without capturing it.
	constexpr bool isHot = State != Kettle::Cold;
	pen.line(0.9).shape({{-38, 16}, {38, 16}, {49, 40}, {-49, 40}}, wood).box(-49, 40, 98, 6, darkWood, 0.6);
	pen.shape({{-31, 19}, {31, 19}, {38, 34}, {-38, 34}}, isHot ? rgb(0xb0a69c) : rgb(0x8e8a8c));
	if(isHot)
		pen.canvas().glow(0, 24, 40, rgb(0xff9a48, 0.8));
	for(const auto& [x, y, turn] : Poses{{-9, 25, 20}, {8, 25, -24}, {0, 28, 4}, {1, 22, -8}})
		pen.placed(x, y, turn, 1, [](Pen& coal) {
			coal.box(-8, -2, 16, 4, isHot ? rgb(0x8a3a28) : rgb(0x4c464c), 1.4);
			if(isHot)
				coal.dot(1, -0.6, 5, 1, rgb(0xffc060));
		});
	pen.cord({{0, -240}, {0, -24}}, 1.8, darkWood);
	pen.blob({{-15, -52}, {-5, -58}, {8, -54}, {16, -59}, {14, -52}, {16, -45}, {8, -50}, {-5, -46}}, darkWood)
		.dot(-9, -53, 1, 1, palette::gold);
	// The top of the handle at y = -25 meets the end of the rope at y = -24.
	pen.cord({{-13, -4}, {-11, -18}, {0, -25}, {11, -18}, {13, -4}}, 1.6, iron);
	pen.cord({{14, 6}, {23, 2}, {27, -7}}, 4, iron);
	pen.blob({{-14, -4}, {-19, 7}, {-12, 17}, {12, 17}, {19, 7}, {14, -4}, {0, -7}}, iron).shine(-10, 3, 1.8, 4);
	pen.disc(0, -5, 9, 2.2, iron.darker(0.2)).disc(0, -8, 2, 1.8, iron);
	// The third value is a size here, not a turn. The largest cloud starts just above the spout's
	// end at (27, -7), the other two at the lid; with size 0.5 one rises 16 instead of 32.
	if(State == Kettle::Boiling)
		for(const auto& [x, y, size] : Poses{{27, -9, 1}, {3, -9, 0.7}, {-6, -8, 0.5}})
			pen.canvas().brush({at(x, y), at(x + 5 * size, y - 10 * size), at(x - 2 * size, y - 20 * size),
								   at(x + 4 * size, y - 32 * size)},
				{0.8, 4 * size, 3 * size, 0.4}, palette::snow.faded(0.75), 0);
	pen.line(0.6).placed(-36, 35, 0, 0.2, cup<true>).placed(-21, 35, 0, 0.2, cup<false>);
}

constexpr Drawing all[] = {
	{"asagao", pottedVine},
	{"asagao_mimi", vineOnAnEar},
	{"eboshi", hatInThePond},
	{"kamikuzu", wastePaper},
	{"daikon_guruma", radishCart<false>},
	{"daikon_guruma_nagi", radishCart<true>},
	{"shuboku", redInk},
	{"yunomi_fuda", cup<true>},
	{"yakan", kettle<Kettle::OnTheFire>},
	{"yakan_waku", kettle<Kettle::Boiling>},
	{"yakan_sameta", kettle<Kettle::Cold>},
};

}

// The table lives as long as the program, so the span stays valid.
std::span<const Drawing> companionDrawings()
{
	return all;
}

}
