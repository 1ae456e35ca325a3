#include "ThingInk.h"

#include <cmath>
#include <tuple>

// What stands about on short ways and in memories of them: a base in the storehouse, a field in autumn, a road out of
// town, a market's stalls.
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

// Between four stones, to be watched through the night.
void campfire(Pen& pen)
{
	pen.canvas().glow(0, 0, 50, rgb(0xffa850, 0.5));
	pen.cord({{-32, 40}, {20, 22}}, 9, darkWood).cord({{32, 40}, {-20, 22}}, 9, darkWood);
	pen.line(2.5).blob({{-24, 32}, {-27, 8}, {-16, 12}, {-12, -18}, {-4, -8}, {2, -44}, {13, -14}, {18, -20}, {20, 6},
						   {27, 4}, {24, 32}},
		rgb(0xf07a34));
	pen.line(0).blob({{-13, 32}, {-14, 14}, {-7, 4}, {1, -18}, {8, 6}, {15, 14}, {13, 32}}, rgb(0xffdc80));
	pen.line(3);
	for(const auto& [x, y] : Places{{-36, 36}, {36, 36}, {-14, 42}, {14, 42}})
		pen.disc(x, y, 10, 6.5, stone);
}

// What somebody sells from, 32 high, with its name on a cloth.
void counter(Pen& pen, std::string_view name, Paint cloth)
{
	pen.line(2).box(-46, 8, 92, 8, wood, 1).box(-42, 16, 84, 24, cloth, 0);
	pen.canvas().text(name, 0, 28, 14, palette::paper, Canvas::Face::Brush);
}

void rainCounter(Pen& pen)
{
	counter(pen, "雨 あります", palette::indigo);
}

// The same below a mat of straw, 80 high.
void stall(Pen& pen, std::string_view name, Paint cloth)
{
	pen.line(2);
	for(const double x : {-43.0, 39.0})
		pen.box(x, -24, 4, 64, darkWood, 0);
	pen.shape({{-42, -40}, {42, -40}, {50, -20}, {-50, -20}}, straw);
	for(int i = -5; i <= 5; ++i)
		pen.mark({at(i * 7.6, -39), at(i * 9, -21)}, 1, straw.darker(0.25));
	counter(pen, name, cloth);
}

void dumplingStall(Pen& pen)
{
	stall(pen, "だんご", palette::vermilion);
	for(const double x : {-30.0, -15.0, 0.0, 15.0, 30.0})
	{
		pen.line(1.4).mark({at(x, 10), at(x, -11)}, 1.6, darkWood);
		for(const double y : {5.0, -1.0, -7.0})
			pen.disc(x, y, 4, 3.6, porcelain);
	}
}

void combStall(Pen& pen)
{
	stall(pen, "くし", palette::indigo);
	for(const auto& [x, colour] : {std::pair{-28.0, palette::vermilion}, {0.0, palette::gold}, {28.0, darkWood}})
	{
		for(int i = -4; i <= 4; ++i)
			pen.mark({at(x + i * 2.2, -4), at(x + i * 2.2, 8)}, 1.1, colour);
		pen.line(1.4).blob({at(x - 11, -1), at(x - 8, -9), at(x, -12), at(x + 8, -9), at(x + 11, -1)}, colour);
	}
}

// A noble lady who sits on the grass. One wears plum, one wisteria.
void lady(Pen& pen, Paint robe)
{
	pen.line(3).blob({{-18, -30}, {-26, 10}, {-22, 40}, {22, 40}, {26, 10}, {18, -30}, {0, -46}}, shadow);
	pen.blob({{-46, 42}, {-34, 16}, {-14, -8}, {14, -8}, {34, 16}, {46, 42}, {0, 46}}, robe);
	for(const auto& [out, colour] : {std::pair{4.0, palette::snow}, {10.0, palette::gold}})
		pen.mark({at(-9 - out, -4 + out * 0.2), at(0, 12 + out), at(9 + out, -4 + out * 0.2)}, 3.4, colour);
	pen.disc(0, -22, 14, 15, rgb(0xffe6d2));
	pen.line(0).blob({{-16, -16}, {-15, -36}, {0, -42}, {15, -36}, {16, -16}, {9, -27}, {0, -31}, {-9, -27}}, shadow);
	pen.dot(-5, -20, 1.6, 2.2, shadow).dot(5, -20, 1.6, 2.2, shadow).dot(0, -13, 2, 1.4, palette::vermilion);
}

void plumLady(Pen& pen)
{
	lady(pen, rgb(0xd8607c));
}

void wisteriaLady(Pen& pen)
{
	lady(pen, rgb(0x9a7cc8));
}

enum class Lid
{
	Off,
	Ajar,
	Shut,
};

// A snake charmer's basket. Its lid is off; somebody has pulled it down and looks out; or somebody naps in it.
template <Lid Place>
void basket(Pen& pen)
{
	pen.line(3).blob({{-38, -2}, {38, -2}, {33, 40}, {0, 46}, {-33, 40}}, straw);
	for(double y = 10; y < 40; y += 7)
		pen.mark({at(-33, y), at(0, y + 2.5), at(33, y)}, 1.4, straw.darker(0.28));
	pen.disc(0, -2, 39, 9, shadow);
	if(Place == Lid::Ajar)
		pen.dot(-9, -5, 3, 3, palette::gold).dot(9, -5, 3, 3, palette::gold);
	if(Place == Lid::Shut)
		pen.cord({{30, -4}, {46, 4}, {44, 22}, {48, 30}}, 6, rgb(0xa6b4cc));
	const double y = Place == Lid::Off ? -18 : Place == Lid::Ajar ? -11 : -2;
	pen.placed(0, y, Place == Lid::Off ? 16 : 0, 1, [](Pen& inner) {
		inner.blob({{-42, 0}, {-34, -17}, {0, -24}, {34, -17}, {42, 0}, {0, 4}}, straw);
		inner.mark({{-34, -5}, {0, -1}, {34, -5}}, 1.4, straw.darker(0.28))
			.mark({{-28, -12}, {0, -9}, {28, -12}}, 1.4, straw.darker(0.28));
	});
}

// Where an ox has stood in a rice field, until the autumn.
void standingPlace(Pen& pen)
{
	const Paint mud = rgb(0x8a6242);
	for(const double side : {-1.0, 1.0})
	{
		pen.line(1).blob({at(side * 30, -8), at(side * 14, -6), at(side * 12, 2), at(side * 20, 10), at(side * 32, 10),
							 at(side * 36, 0)},
			mud);
		for(int i = 0; i < 5; ++i)
			pen.disc(side * (14 + i * 5.2), -12 + i * 0.9, 3.4 - i * 0.4, 2.6 - i * 0.3, mud);
	}
}

// The evening behind a door that isn't quite shut, four fingers wide: lies over `tobira`.
void gapOfADoor(Pen& pen)
{
	pen.line(1).box(18, -56, 8, 116, rgb(0xf0a070), 0).box(18, 24, 8, 36, rgb(0x8a5a68), 0);
}

// Whatever went missing in the house, on one heap: an abacus on top, a sword's guard, a bookmark, one sandal of two.
void lostThings(Pen& pen)
{
	for(const auto& [name, x, y, size] : {std::tuple{"kokeshi", -24.0, 14.0, 44.0},
			std::tuple{"temari", 30.0, 20.0, 34.0}, std::tuple{"furin", 4.0, 12.0, 40.0},
			std::tuple{"waraji", 16.0, 34.0, 36.0}, std::tuple{"kagi", -12.0, 34.0, 34.0}})
		drawThing(pen.canvas(), name, x, y, size, 0.5);
	pen.line(1.6);
	pen.disc(-36, 38, 11, 10, iron).disc(-36, 38, 2.4, 5, palette::ink).dot(-36, 31, 5, 1.2, palette::gold);
	pen.placed(38, 41, 24, 1, [](Pen& bookmark) {
		bookmark.cord({{-13, 0}, {-19, -5}, {-22, 2}}, 1.2, palette::vermilion)
			.box(-13, -4, 27, 8, palette::paper, 0.6);
	});
	pen.placed(2, -8, -9, 1, [](Pen& abacus) {
		abacus.box(-33, -12, 66, 24, darkWood, 1.4).box(-30, -9, 60, 18, palette::paper.darker(0.12), 0);
		for(double x = -26; x < 28; x += 6.5)
		{
			abacus.mark({at(x, -9), at(x, 9)}, 0.9, darkWood);
			for(const double y : {-6.4, 0.6, 3.6, 6.6})
				abacus.dot(x, y, 2.7, 1.5, rgb(0x8a4a34));
		}
		abacus.box(-30, -3.6, 60, 1.8, darkWood, 0);
	});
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
	{"takibi", campfire},
	{"ume_hime", plumLady},
	{"fuji_hime", wisteriaLady},
	{"mise_dango", dumplingStall},
	{"mise_kushi", combStall},
	{"mise_ame", rainCounter},
	{"kago", basket<Lid::Off>},
	{"kago_me", basket<Lid::Ajar>},
	{"kago_hirune", basket<Lid::Shut>},
	{"tachiato", standingPlace},
	{"sukima", gapOfADoor},
	{"nakushimono", lostThings},
};

}

std::span<const Drawing> outingDrawings()
{
	return all;
}

}
