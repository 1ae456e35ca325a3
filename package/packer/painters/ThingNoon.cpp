/*
 * Paints one small picture per function around the origin, from the back to the front. The fresh
 * and the cold noon are built from the same parcel() and seal() in different paints, and ravine()
 * calls rockWall() once for each side. Uneven details such as grain and grass come from fixed
 * arithmetic, not from random numbers, so a picture repeats exactly. The table at the end gives
 * the painters their keys, and noonDrawings() hands it out.
 */
#include "ThingInk.h"

#include <cmath>

// What stands about in two memories: a noon that is carried to the villages, and a log over a ravine.
namespace things {
namespace {

constexpr Paint noonlight = rgb(0xfff0a8);
constexpr Paint bark = rgb(0x8a5c3c);
constexpr Paint rushes = rgb(0xcdbf6a);
constexpr Paint mugwort = rgb(0x7d9a52);

// A sheet folded round something, with a seal on it.
void parcel(Pen& pen, Paint paper, Paint ink)
{
	// Sheet, flaps and writing tilt together because they share this one placed() call. The flaps
	// are tinted from `paper`, so a caller picks just two paints.
	pen.placed(0, 0, -7, 1, [=](Pen& inner) {
		inner.box(-27, -41, 54, 82, paper, 1);
		inner.line(2).shape({{-27, -41}, {27, -41}, {27, -34}, {-27, -24}}, paper.lighter(0.5));
		inner.shape({{-27, 41}, {27, 41}, {27, 33}, {-27, 27}}, paper.darker(0.07));
		inner.canvas().column("正午", 0, 1, 25, ink, Canvas::Face::Brush);
	});
}

void seal(Pen& pen, double x, double y, Paint paint)
{
	// Drawn about its own middle, so x and y name the seal's centre. Call it after parcel(), which
	// would cover it.
	pen.placed(x, y, 5, 1, [=](Pen& inner) {
		inner.line(0).box(-9, -9, 18, 18, paint, 3);
		inner.canvas().text("暦", 0, 0, 14, palette::paper, Canvas::Face::Brush);
	});
}

// Fresh: the light shows at all its edges.
void noon(Pen& pen)
{
	pen.canvas().glow(0, 0, 50, noonlight);
	for(int ray = 0; ray < 12; ++ray)
	{
		// Twelve rays, 30 degrees apart and shifted by 8 so that none stands quite upright or
		// level. Ray 0 goes from about (38, 5) to (45, 6). They come before the parcel, which
		// hides the inner ends of those above and below it.
		const double angle = (ray * 30 + 8) * ui::pi / 180;
		const double end = ray % 2 ? 49 : 45;
		pen.mark({at(38 * std::cos(angle), 38 * std::sin(angle)), at(end * std::cos(angle), end * std::sin(angle))},
			2.5, noonlight.mixed(palette::gold, 0.35));
	}
	parcel(pen, palette::paper.lighter(0.5), palette::ink);
	seal(pen, 19, 30, palette::vermilion);
}

// Six hours later. It has been in a river.
void coldNoon(Pen& pen)
{
	// The same sheet as the fresh one, with the seal in the same spot further down, so that only
	// paints and damage tell the two apart.
	parcel(pen, rgb(0xbfb9b4), rgb(0x5c5866));
	for(const auto& [x, y] : Places{{-16, 20}, {-10, 29}, {12, -29}})
		pen.dot(x, y, 6, 4, rgb(0x8a7a68, 0.7));
	pen.mark({{-24, -8}, {-12, -4}, {-4, -10}}, 1.5, rgb(0x8d8790))
		.mark({{22, 8}, {14, 2}, {18, -8}}, 1.5, rgb(0x8d8790));
	seal(pen, 19, 30, palette::vermilion.mixed(rgb(0x8a7a78), 0.55));
	pen.line(2).blob({{-30, -30}, {-20, -38}, {-10, -34}, {-18, -27}}, leaf).mark({{-28, -31}, {-13, -34}}, 1.2);
	pen.line(2).blob({{-12, 41}, {-8, 49}, {-4, 41}, {-8, 36}}, water);
}

// Unfolded, and a pinch of light is left in its creases.
void openNoon(Pen& pen)
{
	const Paint paper = rgb(0xa39ca6);
	pen.placed(0, 2, 4, 1, [=](Pen& inner) {
		inner.shape({{-44, -30}, {-12, -37}, {14, -33}, {44, -38}, {41, -4}, {46, 32}, {12, 37}, {-14, 33}, {-46, 37},
						{-42, 2}},
			paper);
		// The tinted panels meet along the creases drawn after them, near x -13 and 13 and y 0.
		// Whoever moves a crease has to move the panels' corners too.
		inner.line(0).shape({{-14, -36}, {14, -33}, {13, 0}, {-13, 1}}, paper.lighter(0.45));
		inner.shape({{-43, 2}, {-13, 1}, {-14, 33}, {-46, 36}}, paper.darker(0.08));
		inner.shape({{13, 0}, {41, -4}, {46, 31}, {12, 36}}, paper.darker(0.04));
		inner.mark({{-13, -36}, {-13, 33}}, 1.4, rgb(0x8d8790)).mark({{14, -33}, {12, 36}}, 1.4, rgb(0x8d8790));
		inner.mark({{-42, 2}, {41, -4}}, 1.4, rgb(0x8d8790));
	});
	// Three glows on one centre add up inwards: a point 40 away gets one of them, 25 away two, 10
	// away three.
	for(const double radius : {44.0, 30.0, 20.0})
		pen.canvas().glow(0, 8, radius, noonlight.lighter(0.6));
	for(int ray = 0; ray < 8; ++ray)
	{
		// Even rays point straight up, down or sideways and reach 25; the slanting ones stop at
		// 17. The 8 added to y is the centre of the glows, and starting at radius 10 leaves a gap
		// round the dot of radius 8.
		const double angle = ray * ui::pi / 4;
		const double end = ray % 2 ? 17 : 25;
		pen.mark(
			{at(10 * std::cos(angle), 8 + 10 * std::sin(angle)), at(end * std::cos(angle), 8 + end * std::sin(angle))},
			2.2, palette::snow);
	}
	pen.dot(0, 8, 8, 8, palette::snow);
}

// Torn from somebody's sleeve, and pleasantly cool.
void pieceOfShade(Pen& pen)
{
	const Paint shade = rgb(0x2a2234, 0.86);
	// One outline filled once. The paint lets the ground through, so overlapping pieces would show
	// as darker patches.
	pen.canvas().polygon({{-47, 10}, {-46, 0}, {-42, -10}, {-37, -17}, {-39, -41}, {-20, -27}, {-10, -30}, {0, -31},
		{10, -30}, {20, -27}, {39, -41}, {37, -17}, {42, -10}, {46, 0}, {47, 10}, {40, 6}, {34, 15}, {26, 8}, {18, 17},
		{9, 9}, {1, 16}, {-8, 9}, {-17, 17}, {-26, 8}, {-34, 15}, {-40, 6}});
	pen.canvas().fill(shade);
	pen.canvas().polygon({{-34, -18}, {-35, -31}, {-25, -23}}).fill(rgb(0x9a3fb0, 0.45));
	pen.canvas().polygon({{34, -18}, {35, -31}, {25, -23}}).fill(rgb(0x9a3fb0, 0.45));
}

// A tree that has fallen just right, seen from the side, wider than the stage.
void fallenLog(Pen& pen)
{
	pen.line(0.6).shape(
		{{-49.5, -3.6}, {-20, -3.9}, {10, -3.7}, {49.5, -4}, {49.5, 3.6}, {24, 4.1}, {-12, 3.9}, {-49.5, 4.2}}, bark);
	// The shaded underside ends 0.2 above the lower edge of the bark, which leaves the outline
	// mostly clear.
	pen.canvas()
		.polygon({{-49.5, 1.4}, {0, 1.8}, {49.5, 1.2}, {49.5, 3.4}, {24, 3.9}, {-12, 3.7}, {-49.5, 4}})
		.fill(bark.darker(0.3).faded(0.7));
	for(int line = 0; line < 22; ++line)
	{
		const double x = std::fmod(line * 61.8, 90) - 49;
		const double y = std::fmod(line * 2.9, 6) - 2.6;
		pen.mark({at(x, y), at(x + 4, y + 0.2), at(x + 8, y - 0.1)}, 0.3, palette::inkBrown.faded(0.7));
	}
	for(const auto& [x, y] : Places{{-33, 0.4}, {21, 0.8}})
		pen.line(0.4).disc(x, y, 2.1, 1.5, bark.lighter(0.25)).dot(x, y, 1, 0.7, palette::inkBrown);
	for(const auto& [x, half] : Places{{-43, 5}, {-6, 6}, {38, 7}})
		pen.dot(x, -3.2, half, 0.9, leaf).dot(x + 2, -2.7, half * 0.6, 1, leaf.darker(0.12));
	// It hasn't noticed yet that it has fallen.
	pen.line(0.4).cord({{35, -3.6}, {35.4, -6}, {36.4, -8}}, 0.4, leaf);
	pen.blob({{36.2, -7.6}, {34.4, -9.4}, {32.8, -9}, {34.4, -7.6}}, leaf.lighter(0.15));
	pen.blob({{36.4, -7.9}, {38, -9.6}, {39.7, -9.2}, {38.2, -7.8}}, leaf.lighter(0.15));
}

// One side of a gorge, a ledge below another; `side` is -1 on the left.
void rockWall(Pen& pen, double side, Paint rock, Paint haze)
{
	// Multiplying x by `side` mirrors the wall, so (38, -11) becomes (-38, -11) on the left. Pass
	// -1 or 1; other values would stretch it. The points go down the ledges inwards and return
	// along the foot.
	std::vector<Vec2> wall = {at(side * 49.5, -11)};
	for(const auto& [x, y] : Places{{38, -11}, {36.5, -7}, {33, -6.4}, {32, -1}, {28.5, 0}, {27, 6}, {22, 7.4},
			{20.5, 13}, {15, 15}, {14, 17}, {49.5, 17}})
		wall.push_back(at(side * x, y));
	pen.canvas().polygon(wall);
	// The stroke below has no polygon of its own, so the path must outlast this fill.
	pen.canvas().fillVertical(rock, rock.mixed(haze, 0.55), true);
	pen.canvas().stroke(palette::ink.faded(0.75), 0.5);
	// These three are corners of the wall above, repeated. If a ledge moves, its crack and tuft
	// have to move with it.
	for(const auto& [x, y] : Places{{33, -6.4}, {28.5, 0}, {22, 7.4}})
		pen.mark({at(side * x, y), at(side * (x + 7), y + 0.7), at(side * (x + 13), y + 0.1)}, 0.4,
			   palette::inkBrown.faded(0.6))
			.mark({at(side * (x + 0.6), y - 0.4), at(side * (x + 3.4), y - 0.5)}, 1, leaf);
	for(const auto& [x, y] : Places{{43, -9}, {39, -2}, {46, 3}, {34, 8}, {42, 11}})
		pen.mark({at(side * x, y), at(side * (x - 0.8), y + 2), at(side * (x + 0.2), y + 4)}, 0.4,
			palette::inkBrown.faded(0.5));
	pen.line(0.5).shape({at(side * 49.5, -11.6), at(side * 37, -11.6), at(side * 38.4, -9.4), at(side * 41, -10.2),
							at(side * 43.5, -8.8), at(side * 46.5, -10), at(side * 49.5, -9)},
		leaf);
}

// Between its walls it is so deep that the river is only a thread.
void ravine(Pen& pen)
{
	const Paint rock = rgb(0x8b8474);
	const Paint haze = rgb(0xc6dedb);
	pen.canvas().polygon({{-49.5, -12}, {49.5, -12}, {49.5, 17}, {-49.5, 17}});
	pen.canvas().fillVertical(rgb(0x6f8f7c), haze);
	for(int crack = 0; crack < 13; ++crack)
	{
		// Cracks stand 6 apart from -36 to 36 and end between y -4 and 3. For crack 1, x is -30,
		// the end is 2.18 and the middle point lies halfway at -4.41.
		const double x = crack * 6 - 36;
		const double end = -4 + std::fmod(crack * 6.18, 7);
		pen.mark({at(x, -11), at(x + 0.8, (end - 11) / 2), at(x - 0.3, end)}, 0.5, rgb(0x4f6a5c, 0.45));
	}
	for(const auto& [x, y, half] : Poses{{-8, 3, 17}, {12, 7, 15}, {-4, 11, 16}})
		pen.dot(x, y, half, 1.5, palette::snow.faded(0.45));
	// A wide pale stroke under a narrow one of water, which leaves light banks on both sides.
	pen.mark({{-9, 16.4}, {-3, 14.6}, {3, 14.2}, {7, 12.6}}, 1.8, palette::snow.faded(0.9));
	pen.mark({{-8, 16.4}, {-3, 14.9}, {3, 14.5}, {6.4, 12.9}}, 0.8, water.darker(0.1));
	pen.mark({{-39, -11.4}, {-12, -11.8}, {14, -11.3}, {39, -11.6}}, 1.5, leaf.darker(0.2));
	// Blades stand 1.5 apart from -39 to 37.5, about the width between the walls' upper edges,
	// with tips between -12.4 and -13.8.
	for(int blade = 0; blade < 52; ++blade)
		pen.mark({at(blade * 1.5 - 39, -11), at(blade * 1.5 - 38.6, -12.4 - std::fmod(blade * 0.618, 1) * 1.4)}, 0.7,
			blade % 3 ? leaf : leaf.darker(0.2));
	// The walls come last, to cover the sides of the backdrop. Between their feet, at -14 and 14,
	// the river stays in view.
	rockWall(pen, -1, rock, haze);
	rockWall(pen, 1, rock, haze);
}

// A mat for whoever sleeps anywhere.
void rushMat(Pen& pen)
{
	pen.line(1.6).shape({{-46, -5}, {44, -5}, {48, 6}, {-49, 6}}, rushes);
	// The feet are spaced wider than the tops, 6.6 against 6.2, as the mat broadens towards the
	// front. The outermost reeds vanish under the borders painted next.
	for(int reed = 0; reed < 15; ++reed)
		pen.mark({at(-44 + reed * 6.2, -4), at(-47 + reed * 6.6, 5)}, 0.9, rushes.darker(0.25));
	pen.line(1.2).shape({{-46, -5}, {-40, -5}, {-43, 6}, {-49, 6}}, palette::indigo);
	pen.shape({{38, -5}, {44, -5}, {48, 6}, {42, 6}}, palette::indigo);
}

// Rice cakes with mugwort, on bamboo bark.
void greenCakes(Pen& pen)
{
	pen.shape({{-46, 24}, {-36, 10}, {36, 10}, {46, 24}, {30, 33}, {-30, 33}}, straw.darker(0.1));
	// The back pair first: the front three begin at y 6 and cover its lower part, which reaches
	// 13.
	for(const auto& [x, y] : Places{{-14, 2}, {14, 2}, {-25, 17}, {0, 18}, {25, 17}})
		pen.disc(x, y, 14, 11, mugwort).shine(x - 4, y - 4, 3, 2);
}

constexpr Drawing all[] = {
	{"shogo", noon},
	{"sameta_shogo", coldNoon},
	{"hiraita_shogo", openNoon},
	{"hikage", pieceOfShade},
	{"maruki", fallenLog},
	{"tani", ravine},
	{"goza", rushMat},
	{"kusamochi", greenCakes},
};

}

std::span<const Drawing> noonDrawings()
{
	// The table lives as long as the program, so the span stays valid and the caller owns nothing.
	return all;
}

}
