/*
 * Paints small pictures out of filled and stroked shapes and offers them as a table that pairs a
 * name with a drawing function. Coordinates run from about -50 to 50 with y growing downwards, and
 * later shapes cover earlier ones, so the order of the calls decides what stands in front. The
 * crowds share one path: `row` places a person function twelve times at a quarter of its size and
 * hands it a number, from which the person picks its colours. `soldier` is the common base of two
 * figures, which add face and headgear after it.
 */
#include "ThingInk.h"

#include <array>
#include <cmath>

// Whom and what stories meet by the wayside: rows of people without names, an old dog, a well, a sign.
namespace things {
namespace {

constexpr Paint skin = rgb(0xf6d8c0);

enum class Folk
{
	Officials,
	Travellers,
	Diggers,
};

// Somebody from afar, as high as the square; officials look pale, diggers have been in the mud.
template <Folk Kind>
void somebody(Pen& pen, int place)
{
	// The added `place / 4` keeps the coats from repeating every four places: places 0 to 3 give
	// 0, 5, 10, 15, so cloths 0, 1, 2, 3, while places 4 to 7 give 21, 26, 31, 36, so cloths 1, 2,
	// 3, 0.
	const int number = place * 5 + place / 4;
	// The three lists need the same length, since both branches of `?:` must have one type and the
	// `% 4` below counts on four colours.
	constexpr std::array cloths =
		Kind == Folk::Officials ? std::array{rgb(0x53617c), rgb(0x6a5a78), rgb(0x4f6a6c), rgb(0x5c5c70)}
		: Kind == Folk::Diggers ? std::array{rgb(0x8a6a4c), rgb(0x7a5a40), rgb(0x94785a), rgb(0x6e5644)}
								: std::array{rgb(0x3f6a8c), rgb(0xb0584c), rgb(0x6a8a52), rgb(0xc08a3c)};
	const Paint face = Kind == Folk::Officials ? rgb(0xc4d4c4) : Kind == Folk::Diggers ? rgb(0xd0a888) : skin;
	pen.blob({{-15, 47}, {-20, 14}, {-11, -4}, {11, -4}, {20, 14}, {15, 47}}, cloths[number % 4]);
	pen.mark({{-7, -3}, {0, 9}, {7, -3}}, 3.4, Kind == Folk::Diggers ? rgb(0xb89a78) : palette::snow);
	pen.disc(0, -18, 14, 15, face);
	pen.dot(-5, -16, 1.8, 2.2, shadow).dot(5, -16, 1.8, 2.2, shadow);
	// Officials get a mouth that bends down and a tall cap, and leave here, so the hats, mud and
	// bundles below concern only the other two kinds.
	if(Kind == Folk::Officials)
	{
		pen.mark({{-4, -8}, {0, -10}, {4, -8}}, 1.8, shadow);
		pen.blob({{-14, -24}, {-9, -34}, {-8, -47}, {5, -48}, {9, -34}, {14, -24}, {0, -28}}, shadow);
		return;
	}
	pen.mark({{-3, -10}, {0, -8.6}, {3, -10}}, 1.8, shadow);
	// Among travellers, places 0, 3, 4, 7, 8 and 11 have a number divisible by three and wear the
	// straw hat; the others show their hair.
	if(Kind == Folk::Diggers || number % 3 == 0)
		pen.blob({{-23, -22}, {0, -42}, {23, -22}, {0, -26}}, straw);
	else
		pen.blob({{-15, -18}, {-12, -34}, {0, -41}, {12, -34}, {15, -18}, {0, -29}}, shadow);
	if(Kind == Folk::Diggers)
		pen.dot(-8, 22, 5, 3.4, rgb(0x54402e)).dot(7, 34, 6, 4, rgb(0x54402e)).dot(8, -11, 3, 2, rgb(0x54402e));
	else
		pen.blob({{-12, 30}, {-13, 14}, {0, 8}, {13, 14}, {12, 30}}, cloths[(number + 2) % 4].lighter(0.35));
}

// Twelve of them side by side, in the lower half of the square. Each is drawn by its number.
template <void (*Person)(Pen&, int)>
void row(Pen& pen)
{
	pen.line(0.5);
	// The places run from -44.6 to 44.5, so the row is centred. Neighbours stand 8.1 apart but a
	// figure is over 10 wide at this scale, so each overlaps the one to its left. The sine moves
	// them up or down by at most 0.8, so that the heads make no straight line.
	for(int i = 0; i < 12; ++i)
		pen.placed(-44.6 + i * 8.1, 35 + 0.8 * std::sin(i * 2.4), 0, 0.25, [i](Pen& inner) { Person(inner, i); });
}

// A foot soldier up to his hat; the hat and the armour have the colour of his army.
void soldier(Pen& pen, Paint army)
{
	pen.blob({{-13, 47}, {-16, 24}, {16, 24}, {13, 47}}, rgb(0x5c5450)).mark({{0, 34}, {0, 46}}, 2);
	for(const double side : {-1.0, 1.0})
		pen.blob(
			{at(side * 8, -3), at(side * 19, 2), at(side * 22, 22), at(side * 13, 24)}, palette::paper.darker(0.12));
	pen.blob({{-14, 28}, {-15, 6}, {-9, -4}, {9, -4}, {15, 6}, {14, 28}}, army);
	for(const double y : {6.0, 14.0, 22.0})
		pen.mark({at(-13, y), at(0, y + 1), at(13, y)}, 1.6, palette::gold);
	// The face stays blank here. Both callers add eyes, mouth and what covers the head afterwards,
	// because this disc would hide them if they came first.
	pen.disc(0, -18, 14, 15, skin);
}

// Those of two armies, who have lowered their spears.
void ashigaru(Pen& pen, int number)
{
	// The numbers come from `row`, so the left six are of one army and the right six of the other.
	const Paint army = number < 6 ? rgb(0xb4473c) : rgb(0x40608c);
	// The spear comes before the soldier and so stands behind him, its steel pointing at the
	// ground. The shaft begins at -62, higher than the other figures reach; it fits because `row`
	// shrinks it, to about 19.5 in the finished picture.
	pen.cord({{23, -62}, {20, 34}}, 2.6, darkWood).shape({{17, 34}, {23, 34}, {20, 48}}, steel);
	soldier(pen, army);
	pen.dot(-5, -15, 1.8, 2.2, shadow).dot(5, -15, 1.8, 2.2, shadow).mark({{-3, -9}, {0, -7.6}, {3, -9}}, 1.8, shadow);
	pen.shape({{-25, -21}, {0, -43}, {25, -21}, {0, -17}}, army.darker(0.2)).dot(0, -28, 3.4, 3.4, palette::gold);
}

// One of them whom nobody has called for a hundred days: bearded, with leaves in his hair and an acorn left.
void yoichi(Pen& pen)
{
	pen.line(2);
	soldier(pen, rgb(0xb4473c));
	pen.blob({{-17, -18}, {-17, -36}, {-4, -45}, {10, -43}, {18, -32}, {16, -16}, {9, -30}, {-8, -31}}, shadow);
	// The beard has to come before the mouth, which lies wholly inside it.
	pen.blob({{-14, -14}, {0, -9}, {14, -14}, {11, 3}, {2, 10}, {-8, 6}}, shadow);
	pen.mark({{-8, -21}, {-5, -24}, {-2, -21}}, 2.2, shadow).mark({{2, -21}, {5, -24}, {8, -21}}, 2.2, shadow);
	pen.blob({{-7, -11}, {7, -11}, {4, -2}, {-4, -2}}, rgb(0xb84c48));
	// The leaf is drawn around its own origin, so that a pose can turn it in place before it lands
	// in the hair.
	for(const auto& [x, y, turn] : Poses{{-14, -36, -40}, {4, -45, 20}, {16, -28, 70}})
		pen.placed(x, y, turn, 1, [](Pen& inner) { inner.blob({{-7, 0}, {0, -4}, {7, 0}, {0, 4}}, leaf); });
	pen.disc(23, 20, 5, 6, rgb(0xb98a4c)).blob({{17, 17}, {23, 11}, {29, 17}}, darkWood);
}

// White, old and tucked up.
void oldDog(Pen& pen)
{
	constexpr Paint fur = rgb(0xf4f1ea);
	// The tail goes first, so that the body covers its root; blanket, paw, head and ear follow
	// from back to front.
	pen.line(2).cord({{36, 38}, {47, 34}, {47, 24}}, 7, fur);
	pen.blob({{-26, 46}, {-24, 20}, {-4, 8}, {26, 10}, {42, 28}, {40, 46}}, fur);
	pen.blob({{-12, 47}, {-16, 20}, {-2, 4}, {26, 6}, {45, 28}, {43, 47}, {14, 44}}, rgb(0xa8586a));
	// The stripes begin at 11, 12.4 and 13.8, a little lower each time, as the blanket's upper
	// edge falls towards the tail.
	for(const double x : {0.0, 14.0, 28.0})
		pen.mark({at(x - 6, 11 + x * 0.1), at(x - 2, 28), at(x - 4, 43)}, 2.4, rgb(0xe8c8a0));
	pen.blob({{-46, 47}, {-45, 39}, {-24, 36}, {-14, 47}}, fur);
	pen.blob({{-49, 31}, {-44, 22}, {-35, 8}, {-20, 6}, {-10, 18}, {-15, 34}, {-36, 39}}, fur);
	pen.blob({{-22, 8}, {-12, 6}, {-5, 22}, {-11, 32}, {-18, 22}}, rgb(0xd8d0c6));
	pen.dot(-47, 28, 3.6, 3, shadow).mark({{-37, 21}, {-33, 23}, {-29, 20}}, 1.8, shadow);
	pen.mark({{-44, 34}, {-37, 35}, {-31, 32}}, 1.4, shadow);
}

// With its bucket beside it. It has snowed.
void well(Pen& pen)
{
	pen.line(2);
	// Posts, beam, wheel and rope are centred on x = -3 instead of 0, which leaves room for the
	// bucket on the right.
	for(const double x : {-36.0, 24.0})
		pen.box(x, -40, 6, 56, darkWood, 1);
	pen.box(-44, -45, 82, 7, wood, 1).disc(-3, -32, 6, 6, darkWood).mark({{-3, -26}, {-3, 8}}, 2, straw);
	pen.shape({{-44, 12}, {-36, 2}, {30, 2}, {38, 12}}, wood).shape({{-33, 10}, {-28, 5}, {22, 5}, {27, 10}}, shadow);
	// Three courses of 11 fill the height from 12 to 45, each a shade darker than the one above.
	for(int i = 0; i < 3; ++i)
		pen.box(-42, 12 + i * 11, 78, 11, wood.darker(0.08 * i), 1);
	// Snow comes after the beam and the rim, as it lies on their upper edges.
	pen.mark({{-42, -47}, {-3, -48}, {36, -47}}, 4, palette::snow)
		.mark({{-41, 12}, {-3, 13}, {35, 12}}, 3, palette::snow);
	pen.blob({{30, 26}, {50, 26}, {47, 47}, {33, 47}}, wood.lighter(0.15)).disc(40, 26, 10, 3, shadow);
}

// What a druggist shouldn't write on it.
void poisonSign(Pen& pen)
{
	pen.line(2);
	// The posts start at 20 and the board ends at 26, so the board, drawn next, hides their tops.
	for(const double x : {-26.0, 20.0})
		pen.box(x, 20, 6, 28, darkWood, 1);
	pen.box(-36, -46, 72, 72, wood.lighter(0.2), 2);
	// Upright Japanese columns are read from right to left, hence the falling x: 19, then -2, then
	// -20.
	pen.canvas().column("くすり", 19, -10, 19, palette::ink, Canvas::Face::Brush);
	pen.canvas().column("毒も", -2, -17, 15, palette::vermilion, Canvas::Face::Brush);
	pen.canvas().column("あります", -20, -10, 15, palette::vermilion, Canvas::Face::Brush);
}

// A father with three hairs, by somebody small.
void childsPortrait(Pen& pen)
{
	// Paper and face are drawn by the same inner pen, so they tilt together.
	pen.placed(0, 0, -5, 1, [](Pen& inner) {
		inner.box(-38, -42, 76, 84, palette::paper, 1);
		std::vector<Vec2> face;
		// Seventeen points go once around, the last falling on the first at (0, -14). The wobble
		// changes only the half width, between 21.6 and 24.4, and it is multiplied by zero at both
		// ends, so the outline still closes.
		for(int i = 0; i <= 16; ++i)
			face.push_back(
				at((23 + 1.4 * std::sin(i * 2.0)) * std::sin(i * ui::pi / 8), 8 - 22 * std::cos(i * ui::pi / 8)));
		inner.mark(face, 3).dot(-8, 5, 2.8, 3.2, palette::ink).dot(9, 4, 2.8, 3.2, palette::ink);
		// The hairs start at the crown, y = -14, and spread as they rise: the one for 10 goes
		// through x = 8, 13 and 15.
		for(const double x : {-9.0, 0.0, 10.0})
			inner.mark({at(x * 0.8, -14), at(x * 1.1 + 2, -22), at(x * 1.5, -32)}, 2.6);
	});
}

// With boxes that are to arrive tomorrow.
void handcart(Pen& pen)
{
	pen.cord({{34, 30}, {44, -14}}, 4, iron).cord({{39, -14}, {49, -13}}, 4, darkWood);
	// The third number of a pose is the width of a box here, not a turn. The third box ends at y =
	// -4 and so rests on the two below, whose tops are at -6 and -4.
	for(const auto& [x, y, size] : Poses{{-40, -6, 36}, {-3, -4, 34}, {-25, -38, 32}})
	{
		pen.box(x, y, size, 34, rgb(0xc89a62), 1).mark({at(x, y + 9), at(x + size, y + 9)}, 2.4, straw.darker(0.3));
		// The label covers the straw cord where they cross. Its middle is x + size / 2 and y + 6 +
		// 23 / 2 = y + 17.5, where the writing goes.
		pen.box(x + size / 2 - 7, y + 6, 14, 23, palette::paper, 0.6);
		pen.canvas().column("明日", x + size / 2, y + 17.5, 10, palette::ink, Canvas::Face::Brush);
	}
	pen.box(-46, 29, 86, 7, wood, 1);
	for(const double x : {-30.0, 24.0})
		pen.disc(x, 40, 8, 8, shadow).disc(x, 40, 3, 3, steel);
}

// Somebody small who waits on a fence of bamboo.
void childOnFence(Pen& pen)
{
	constexpr Paint bamboo = rgb(0xb8b068);
	pen.line(1.6);
	// Every other stake starts 2 lower and is 2 shorter, so that all of them end at 48.
	for(int i = 0; i < 11; ++i)
		pen.box(-48 + i * 9, 8 + i % 2 * 2, 6, 40 - i % 2 * 2, bamboo, 1);
	pen.blob({{-15, 12}, {-14, -10}, {-7, -18}, {7, -18}, {14, -10}, {15, 12}}, rgb(0xd8705c));
	pen.mark({{-5, -17}, {0, -10}, {5, -17}}, 3, palette::snow);
	// The rails come between body and legs: the upper one hides the hem of the coat, and the legs
	// then hang over it, which makes the child sit on the fence.
	pen.box(-49, 10, 98, 6, bamboo.darker(0.12), 2).box(-49, 34, 98, 5, bamboo.darker(0.12), 2);
	for(const double side : {-1.0, 1.0})
		pen.blob({at(side * 3, 10), at(side * 12, 10), at(side * 10, 27), at(side * 5, 27)}, skin);
	pen.disc(0, -31, 15, 14, skin).blob({{-16, -30}, {-13, -44}, {0, -49}, {13, -44}, {16, -30}, {0, -39}}, shadow);
	pen.dot(-5, -29, 1.8, 2.4, shadow).dot(5, -29, 1.8, 2.4, shadow).dot(0, -22, 2.4, 1.8, rgb(0xb84c48));
}

// An instantiated template such as `row<ashigaru>` is an ordinary function, so crowds and single
// drawings fit in the same table.
constexpr Drawing all[] = {
	{"yakunin_retsu", row<somebody<Folk::Officials>>},
	{"tabibito_retsu", row<somebody<Folk::Travellers>>},
	{"doro_retsu", row<somebody<Folk::Diggers>>},
	{"gunzei", row<ashigaru>},
	{"yoichi", yoichi},
	{"shiroi_inu", oldDog},
	{"ido", well},
	{"daisha", handcart},
	{"doku_kanban", poisonSign},
	{"otou_no_e", childsPortrait},
	{"kakine_no_ko", childOnFence},
};

}

std::span<const Drawing> waysideDrawings()
{
	// The span only points at `all`, which lasts as long as the program, so it stays valid for the
	// caller.
	return all;
}

}
