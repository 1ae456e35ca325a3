#include "ThingInk.h"

#include <array>
#include <cmath>

// What stands in the years of war, in Nara and in the great clock.
namespace things {
namespace {

constexpr Paint patina = rgb(0x7f9a86);
constexpr Paint bronze = rgb(0x6a7f70);

// A giant of bronze who has time.
void buddha(Pen& pen)
{
	pen.blob({{-46, 44}, {-44, 34}, {0, 28}, {44, 34}, {46, 44}}, bronze.darker(0.2));
	pen.blob({{-40, 38}, {-44, 26}, {-26, 16}, {26, 16}, {44, 26}, {40, 38}, {0, 42}}, patina);
	pen.blob({{-30, 26}, {-33, -4}, {-20, -14}, {20, -14}, {33, -4}, {30, 26}}, patina);
	pen.mark({{-18, -12}, {-4, 12}, {22, 24}}, 2.4, bronze.darker(0.35));
	pen.mark({{18, -12}, {10, 0}, {0, 8}}, 2.4, bronze.darker(0.35));
	pen.blob({{-14, -12}, {-17, -28}, {-12, -40}, {12, -40}, {17, -28}, {14, -12}, {0, -8}}, patina.lighter(0.08));
	pen.blob({{-17, -30}, {-14, -42}, {-6, -46}, {0, -50}, {6, -46}, {14, -42}, {17, -30}, {0, -36}}, rgb(0x3f4f5a));
	pen.dot(0, -32, 1.8, 1.8, palette::gold);
	for(const double side : {-1.0, 1.0})
	{
		pen.mark({at(side * 4, -26), at(side * 8, -25), at(side * 11, -27)}, 1.6);
		pen.disc(side * 18, -23, 2.6, 7, patina);
	}
	pen.mark({{-4, -16}, {0, -15}, {4, -16}}, 1.6);
	// One hand greets, the other lies open on his knee.
	pen.blob({{-30, 8}, {-32, -8}, {-27, -14}, {-20, -10}, {-19, 6}}, patina.lighter(0.12));
	for(const double x : {-28.5, -25.0, -21.5})
		pen.mark({at(x, -10), at(x, -2)}, 1.1, bronze.darker(0.3));
	pen.blob({{6, 30}, {18, 24}, {34, 26}, {32, 33}, {14, 36}}, patina.lighter(0.12));
}

// The open hand itself, as whoever stands on it sees it. Once it has bent its fingers a little.
template <bool Bent>
void palm(Pen& pen)
{
	for(const auto& [x, high, aside] : Poses{{-27, -40, -4}, {-9, -48, -1}, {10, -47, 2}, {28, -37, 5}})
	{
		const double top = high + (Bent ? 4 : 0);
		const double lean = aside - (Bent ? x * 0.1 : 0);
		pen.blob({at(x - 8, 8), at(x - 8 + lean, top + 8), at(x + lean, top), at(x + 8 + lean, top + 8), at(x + 8, 8)},
			patina);
		for(const double share : {0.36, 0.66})
			pen.mark({at(x - 6 + lean * (1 - share), top + (8 - top) * share),
						 at(x + 6 + lean * (1 - share), top + (8 - top) * share)},
				1.2, bronze.darker(0.3));
	}
	pen.blob({{38, 30}, {45, 4}, {52, -14}, {58, -8}, {54, 18}, {46, 40}}, patina.lighter(0.05));
	pen.blob({{-40, 4}, {0, -4}, {40, 4}, {47, 26}, {38, 50}, {-38, 50}, {-46, 26}}, patina.lighter(0.12));
	pen.mark({{-36, 16}, {-8, 10}, {26, 20}}, 1.6, bronze.darker(0.25));
	pen.mark({{-30, 30}, {0, 22}, {34, 12}}, 1.6, bronze.darker(0.25));
	pen.mark({{22, 46}, {16, 30}, {32, 18}}, 1.6, bronze.darker(0.25));
}

// One of a thousand who bow for a biscuit.
void deer(Pen& pen)
{
	constexpr Paint coat = rgb(0xb87a48);
	for(const double x : {-16.0, -5.0, 14.0, 25.0})
		pen.box(x - 2.5, 14, 5, 32, coat.darker(0.2), 2);
	pen.blob({{-22, 4}, {0, -6}, {26, -3}, {34, 10}, {26, 22}, {-14, 22}}, coat);
	pen.shape({{32, 0}, {42, -4}, {37, 10}}, palette::snow);
	pen.blob({{-24, 18}, {-10, 0}, {-18, -26}, {-30, -24}, {-30, 0}}, coat);
	pen.blob({{-16, -34}, {-32, -36}, {-46, -22}, {-42, -14}, {-26, -16}}, coat.lighter(0.1));
	pen.blob({{-17, -30}, {-6, -40}, {-4, -32}, {-12, -24}}, coat);
	for(const auto& [x, y] : Places{{-4, 3}, {6, 0}, {16, 3}, {2, 11}, {13, 11}, {24, 9}})
		pen.dot(x, y, 2.6, 2, palette::snow.faded(0.85));
	pen.dot(-44, -19, 3, 2.6, palette::ink).dot(-30, -27, 2.6, 3.2, palette::ink);
}

// An ox in a pillar's hole, as he is seen from this side.
void halfAnOx(Pen& pen)
{
	pen.blob({{-46, 48}, {-46, -6}, {-30, -40}, {0, -48}, {30, -40}, {46, -6}, {46, 48}}, rgb(0x2a1c18));
	pen.blob({{-36, 36}, {-38, 0}, {-24, -28}, {0, -34}, {24, -28}, {38, 0}, {36, 36}, {0, 44}}, rgb(0x4a7040));
	pen.mark({{0, -30}, {2, 0}, {0, 40}}, 2, rgb(0x2c4a2c));
	pen.cord({{2, -18}, {16, -6}, {12, 12}, {22, 20}}, 4, rgb(0x7a4e30))
		.blob({{18, 16}, {28, 22}, {24, 34}, {16, 28}}, rgb(0x4a2c20));
}

// One of his soles.
void soleOfAnOx(Pen& pen)
{
	constexpr Paint skin = rgb(0xeec8a0);
	pen.blob({{-18, 42}, {-16, 6}, {-24, -18}, {0, -28}, {24, -18}, {16, 6}, {18, 42}, {0, 48}}, skin);
	for(const auto& [x, y, size] : Poses{{-18, -26, 8}, {-6, -34, 6.4}, {5, -35, 6}, {15, -31, 5.4}, {23, -24, 5}})
		pen.disc(x, y, size, size, skin);
	pen.dot(0, 34, 10, 8, rgb(0xe0a888)).dot(0, -12, 14, 7, rgb(0xe0a888));
}

// Two who have talked for a hundred days, and below their bench what one of them would have to leave with.
void longBench(Pen& pen)
{
	pen.line(1.2);
	for(const double x : {-42.0, 36.0})
		pen.box(x, 22, 6, 26, darkWood, 1);
	pen.blob({{-13, 48}, {-16, 38}, {-7, 32}, {7, 32}, {16, 38}, {13, 48}}, palette::pine.lighter(0.15));
	pen.blob({{0, 34}, {-11, 25}, {-3, 25}, {0, 30}, {4, 24}, {12, 26}}, palette::pine.lighter(0.15));
	for(const auto& [x, y, turn] :
		Poses{{-10, 35, 20}, {8, 34, -30}, {1, 39, 10}, {-14, 47, -15}, {3, 48, 30}, {14, 46, -20}})
		pen.placed(x, y, turn, 1, [](Pen& inner) {
			inner.line(0.8).blob({{-5, 0}, {0, -2.4}, {5, 0}, {0, 2.4}}, palette::dusk);
		});
	pen.box(-49, 15, 98, 8, wood, 1);
	for(const double side : {-1.0, 1.0})
	{
		const Paint cloth = side < 0 ? rgb(0x7a6a92) : rgb(0x8c5f4c);
		pen.placed(side * 31, 0, 0, 1, [&](Pen& inner) {
			inner.blob({{-13, 40}, {-13, 18}, {13, 18}, {13, 40}}, cloth.darker(0.15));
			inner.disc(-5, 42, 5, 3, palette::snow).disc(5, 42, 5, 3, palette::snow);
			inner.blob({{-16, 20}, {-14, -2}, {-6, -10}, {6, -10}, {14, -2}, {16, 20}}, cloth);
			inner.disc(-side * 3, -36, 6, 5, rgb(0xd8d4d0)).disc(0, -21, 13, 13, rgb(0xd8d4d0));
			inner.disc(-side * 2, -18, 10, 10, rgb(0xf6d8c0));
			for(const double eye : {-4.5, 4.5})
				inner.mark({at(-side * 3 + eye - 2, -18), at(-side * 3 + eye, -19.4), at(-side * 3 + eye + 2, -18)}, 1);
			inner.mark({at(-side * 3 - 1.6, -13), at(-side * 3, -12.2), at(-side * 3 + 1.6, -13)}, 0.9);
			inner.bowl(-side * 2, 6, 4.6, 6, porcelain);
		});
	}
}

// A pillar of a great hall, as high as four and a half times its width.
void pillar(Pen& pen)
{
	constexpr Paint cypress = rgb(0x8e6244);
	pen.box(-11.4, -49.6, 22.8, 99.2, cypress, 0);
	for(int i = 0; i < 9; ++i)
	{
		const double x = -9.6 + i * 2.4;
		const double from = 44 * ui::noise(i * 5.1, 2.7);
		pen.mark({at(x, -48 + from), at(x + 0.8, -20 + from), at(x - 0.2, 4 + from)}, 0.5, cypress.darker(0.25));
	}
	pen.mark({{8.8, -48}, {8.8, 48}}, 2.6, cypress.darker(0.2).faded(0.6));
}

enum class Tooth
{
	Old,
	Missing,
	New,
};

// A wooden wheel of a clock: whole, as somebody has left it, and mended.
template <Tooth Third>
void gear(Pen& pen)
{
	constexpr int teeth = 13;
	for(int i = 0; i < teeth; ++i)
	{
		if(i == 2 && Third == Tooth::Missing)
			continue;
		const Paint paint = i == 2 && Third == Tooth::New ? palette::snow : wood;
		pen.placed(0, 0, i * 360.0 / teeth, 1, [&](Pen& inner) {
			inner.shape({{-7, -34}, {-5, -48}, {5, -48}, {7, -34}}, paint);
		});
	}
	pen.disc(0, 0, 38, 38, wood).disc(0, 0, 25, 25, rgb(0x2a1c20));
	for(const double angle : {20.0, 110.0, 200.0, 290.0})
		pen.placed(0, 0, angle, 1, [](Pen& inner) { inner.box(-4, -27, 8, 24, wood, 1); });
	pen.disc(0, 0, 9, 9, palette::gold);
}

// The clock's face: the rat is midnight, the rooster dusk.
void dial(Pen& pen)
{
	pen.disc(0, 0, 47, 47, darkWood).disc(0, 0, 42, 42, palette::paper).disc(0, 0, 22, 22, rgb(0xe8b48a));
	constexpr std::array hours{"子", "丑", "寅", "卯", "辰", "巳", "午", "未", "申", "酉", "戌", "亥"};
	for(size_t i = 0; i < hours.size(); ++i)
	{
		const double angle = i * ui::pi / 6;
		pen.canvas().text(hours[i], 32 * std::sin(angle), -32 * std::cos(angle), 14, palette::ink, Canvas::Face::Brush);
	}
}

void hand(Pen& pen)
{
	pen.shape({{-3, 8}, {-3, -20}, {-8, -20}, {0, -34}, {8, -20}, {3, -20}, {3, 8}}, palette::vermilion)
		.disc(0, 0, 6, 6, palette::gold);
}

// A list of names with an empty column behind them.
void rollBook(Pen& pen)
{
	pen.placed(0, 0, 6, 1, [](Pen& inner) {
		inner.box(-36, -40, 74, 84, palette::paper, 2).box(-40, -43, 74, 84, rgb(0x3f5a7a), 2);
		inner.box(-18, -35, 30, 60, palette::paper, 1);
		inner.canvas().column("点呼", -3, -5, 23, palette::ink, Canvas::Face::Brush);
		for(const double y : {-32.0, -10.0, 10.0, 30.0})
			inner.mark({at(-40, y), at(-29, y)}, 3.5, palette::paper);
	});
}

// The last evening with everybody, sewn on by one who can't sew. Its sun is a real one; when the thread is pulled, its
// holes stay.
template <bool HasSun>
void sewnFlag(Pen& pen)
{
	constexpr Paint cloth = rgb(0xb83a44);
	std::vector<Vec2> edge;
	for(int x = -48; x <= 48; x += 4)
		edge.push_back(at(x, -18 + 1.6 * std::sin(x * 0.2)));
	for(int x = 48; x >= -48; x -= 4)
		edge.push_back(at(x * 0.98, 18 + 2.6 * std::sin(x * 0.28)));
	pen.line(1.4).shape(edge, cloth);
	for(const double x : {-38.0, -27.0, 16.0, 27.0, 38.0})
		pen.canvas().brush({at(x, 20), at(x + 1, 6), at(x - 2, -8)}, {4, 3, 0.6}, cloth.darker(0.25), 0);
	if(!HasSun)
	{
		for(int i = 0; i < 38; ++i)
			pen.dot((i % 2 ? 11.5 : 9.5) * std::sin(i * 0.1653), (i % 2 ? 10.5 : 8.5) * std::cos(i * 0.1653), 0.5, 0.5,
				palette::ink);
		return;
	}
	pen.canvas().glow(0, 0, 26, rgb(0xffc060, 0.9));
	pen.line(0.8).disc(0, 0, 10, 9, rgb(0xffb850)).dot(-2, -2, 5, 4, rgb(0xffe6a0));
	for(int i = 0; i < 14; ++i)
		pen.placed(0, 0, i * 25.7 + 6 * ui::noise(i * 3.1, 2), 1, [](Pen& inner) {
			inner.mark({{0, -12.4}, {1.2, -9}}, 0.8, palette::paper);
		});
}

// Given to a lantern with half a wish on it.
void soySauce(Pen& pen)
{
	pen.blob({{-22, 42}, {-30, 20}, {-20, -6}, {-10, -16}, {10, -16}, {20, -6}, {30, 20}, {22, 42}}, porcelain)
		.blob({{-21, 38}, {-26, 20}, {-19, 4}, {19, 4}, {26, 20}, {21, 38}}, rgb(0x5a2418))
		.shape({{22, -4}, {42, -16}, {38, -4}, {26, 8}}, porcelain)
		.disc(0, -18, 15, 6, palette::vermilion)
		.disc(0, -27, 5, 5, palette::vermilion)
		.shine(-14, 14, 3, 9);
}

constexpr Drawing drawings[] = {
	{"daibutsu", buddha},
	{"tenohira", palm<false>},
	{"tenohira_magari", palm<true>},
	{"shika", deer},
	{"hashira_ana", halfAnOx},
	{"hashira_ashi", soleOfAnOx},
	{"koshikake", longBench},
	{"haguruma_ki", gear<Tooth::Old>},
	{"haguruma_kake", gear<Tooth::Missing>},
	{"haguruma_naotta", gear<Tooth::New>},
	{"hashira", pillar},
	{"yuhi_hata", sewnFlag<true>},
	{"yuhi_hata_ana", sewnFlag<false>},
	{"shoyu", soySauce},
	{"jikoku", dial},
	{"jikoku_hari", hand},
	{"tenkobo", rollBook},
};

}

std::span<const Drawing> warDrawings()
{
	return drawings;
}

}
