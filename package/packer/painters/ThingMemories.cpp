/*
 * Paints one small picture per function around the origin, back to front, mostly through the Pen
 * and in places straight on its canvas or cairo context. The painters don't depend on one another,
 * except that the two bowls share blackBowl() and differ in what they paint into and around it.
 * The table at the end gives each painter its key, and memoryDrawings() returns a view of it.
 */
#include "ThingInk.h"

#include <cmath>

// What stands about in the memories that come back at a tea party.
namespace things {
namespace {

constexpr Paint squash = rgb(0xd98a2b);
constexpr Paint nori = rgb(0x24352e);
// Shared by the whole, the chipped and the painted moon and by paintedRung(), so a change here
// shifts them together.
constexpr Paint moonlight = rgb(0xfaf0c4);

void oneRiceBall(Pen& pen)
{
	pen.blob({{0, -34}, {-36, 22}, {-22, 34}, {22, 34}, {36, 22}}, palette::snow).box(-14, 6, 28, 27, nori, 2);
}

// The left part; the right one is the same, turned round.
void halfRiceBall(Pen& pen)
{
	pen.blob(
		{{4, -30}, {-18, -4}, {-38, 22}, {-26, 34}, {14, 34}, {6, 20}, {14, 6}, {5, -8}, {12, -22}}, palette::snow);
	// The right edge steps in at (6, 20) just as the rice does, so the seaweed ends at the break
	// and doesn't hang over it.
	pen.line(2.5).shape({{-15, 8}, {12, 8}, {6, 20}, {13, 33}, {-15, 33}}, nori);
}

void moon(Pen& pen)
{
	pen.canvas().glow(0, 0, 49, moonlight.faded(0.55));
	pen.dot(0, 0, 34, 34, moonlight)
		.dot(-12, -8, 7, 6, moonlight.darker(0.08))
		.dot(10, 12, 9, 7, moonlight.darker(0.08));
	pen.dot(13, -14, 4, 4, moonlight.darker(0.08));
}

// A piece of it has come off, on the right above.
void chippedMoon(Pen& pen)
{
	std::vector<Vec2> edge = {{20, -26}, {12, -16}, {19, -10}, {14, -1}, {24, 1}, {33, 7}};
	// The list above holds the broken edge; this adds the round rest, clockwise since y grows
	// downwards. It runs from 15 degrees, about (33, 9), to 307, about (20, -27), close to where
	// the break ends and begins. Other limits would leave a step or a crossing there.
	for(int degrees = 15; degrees < 308; degrees += 4)
		edge.push_back(at(34 * std::cos(degrees * ui::pi / 180), 34 * std::sin(degrees * ui::pi / 180)));
	pen.canvas().polygon(edge).fill(moonlight);
	// The whole moon's third spot, at (13, -14), is left out, as it would lie across the broken
	// edge.
	pen.dot(-12, -8, 7, 6, moonlight.darker(0.08)).dot(8, 15, 9, 6, moonlight.darker(0.08));
}

// Somebody small has painted it on a wall; the brush has run.
void paintedMoon(Pen& pen)
{
	// The second dot bulges out at the lower left: at y 20 it reaches x -40, where the first ends
	// near -34.
	pen.dot(0, 0, 40, 37, moonlight.faded(0.92)).dot(-16, 20, 24, 20, moonlight.faded(0.92));
	pen.mark({{-30, -16}, {-10, -30}, {18, -28}}, 5, palette::snow.faded(0.8));
	pen.mark({{-28, 10}, {2, 4}, {32, 10}}, 4, palette::paperShade.faded(0.6));
}

void paintedRung(Pen& pen)
{
	// The uprights run the full height and end within 2 of the x they began at, so copies stacked
	// 100 apart nearly join.
	pen.mark({{-30, -50}, {-31, 50}}, 8, moonlight.faded(0.92)).mark({{30, -50}, {32, 50}}, 8, moonlight.faded(0.92));
	pen.mark({{-34, 4}, {36, 0}}, 9, moonlight.faded(0.92));
}

void cloud(Pen& pen)
{
	pen.blob({{-46, 14}, {-40, -2}, {-26, -4}, {-14, -20}, {8, -20}, {20, -6}, {38, -6}, {46, 10}, {34, 20}, {-34, 21}},
		palette::snow);
	pen.mark({{-20, 4}, {-10, -4}, {0, 2}}, 3, palette::sky).shine(6, -11, 8, 3);
}

// On somebody's arm, round a cut.
void paintedFlower(Pen& pen)
{
	ui::blossom(pen.canvas(), 0, 0, 44, palette::vermilion);
	pen.dot(0, 0, 9, 9, rgb(0xffd873));
}

// With a sword in it that won't come out.
void squashOnSword(Pen& pen)
{
	// The sword comes first, so that the squash hides its lower end. Scaled by 0.8 about y 16, the
	// middle disc begins near -6, while the blade goes down to 4.
	pen.shape({{-5, 4}, {5, 4}, {5, -30}, {-5, -30}}, steel).box(-13, -34, 26, 6, palette::gold, 2);
	pen.box(-5, -50, 10, 17, palette::indigo, 2);
	pen.placed(0, 16, 0, 0.8, [](Pen& inner) {
		inner.disc(-22, 6, 24, 31, squash).disc(22, 6, 24, 31, squash).disc(0, 6, 24, 34, squash.lighter(0.12));
		inner.shine(-12, -8, 5, 9);
	});
	pen.mark({{-8, -9}, {8, -9}}, 4, palette::inkBrown);
}

void halfSquash(Pen& pen)
{
	// The flesh sits 3 to the right of the middle, so the rind is 12 thick on the left and 6 on
	// the right.
	pen.disc(0, 6, 42, 30, squash).line(2.5).disc(3, 5, 33, 23, rgb(0xf4c552)).disc(4, 6, 17, 11, rgb(0xd99a3c));
	for(const auto& [x, y] : Places{{-4, 3}, {4, 9}, {11, 3}})
		pen.dot(x, y, 3, 2, palette::paper);
}

void fallenBlossoms(Pen& pen)
{
	// Scattered evenly over a strip, thickest in its middle.
	for(int i = 0; i < 700; ++i)
	{
		// Keeping the remainder of a steady step spreads the petals without random numbers, so the
		// picture comes out the same on each run. For i = 1, x is 11.8 and y 6.1; for i = 2, x is
		// -26.4 and y 0.2.
		const double x = std::fmod(i * 0.618034, 1) * 100 - 50;
		const double y = std::fmod(i * 0.754878, 1) * 24 - 12;
		// The strip narrows outwards: at x = 50 the factor is 0.64, so its half height drops from
		// 12 to under 8. One petal in three is lighter.
		pen.dot(x, y * (1 - std::abs(x) / 140), 0.95, 0.5, i % 3 ? palette::blossom : palette::blossom.lighter(0.5));
	}
}

// A portrait: the bank, and the dust of whoever has just run past.
void portraitOfDust(Pen& pen)
{
	pen.placed(0, 0, -4, 1, [](Pen& inner) {
		inner.box(-44, -34, 88, 68, palette::paper, 1);
		inner.mark({{-38, 14}, {0, 10}, {38, 16}}, 4, leaf).mark({{-38, 23}, {4, 19}, {38, 25}}, 3, straw);
		// Bigger puffs are lifted by half their radius, which keeps their feet nearly level, from
		// y 5.5 to 6.7.
		for(const auto& [x, radius] : Places{{-20, 5}, {-6, 7}, {9, 9}})
			inner.dot(x, 4 - radius / 2, radius, radius * 0.8, straw.lighter(0.3));
		inner.mark({{20, -4}, {30, -4}}, 2.5).mark({{22, 3}, {34, 3}}, 2.5).mark({{24, -11}, {33, -11}}, 2.5);
	});
}

// It laughs when it looks up and cries when it looks down.
void mask(Pen& pen)
{
	pen.blob({{0, -42}, {-27, -30}, {-30, 4}, {-14, 36}, {0, 43}, {14, 36}, {30, 4}, {27, -30}}, palette::paper);
	pen.mark({{-20, -7}, {-13, -10}, {-6, -7}}, 4).mark({{6, -7}, {13, -10}, {20, -7}}, 4);
	pen.dot(-13, -25, 6, 3, palette::inkBrown.faded(0.7)).dot(13, -25, 6, 3, palette::inkBrown.faded(0.7));
	// The mouth dips by just 1 in its middle. A deeper curve would settle whether the mask laughs
	// or cries.
	pen.mark({{0, -2}, {-3, 11}, {3, 12}}, 2.5, palette::inkBrown)
		.mark({{-9, 24}, {0, 25}, {9, 24}}, 5, palette::vermilion);
}

// The cloth round a camp, lit from behind.
void campCloth(Pen& pen)
{
	pen.line(1).shape({{-48, -11}, {48, -11}, {48, 11}, {-48, 11}}, palette::paper);
	{
		// The glow's radius is 46 but the cloth is only 22 high, so it has to be clipped. The
		// braces end the saved state, and the clip with it, before the seams are drawn.
		CanvasState state(pen.canvas());
		cairo_rectangle(pen.cairo(), -48, -11, 96, 22);
		cairo_clip(pen.cairo());
		pen.canvas().glow(0, 10, 46, palette::dusk.faded(0.75));
	}
	for(const double x : {-29.0, -10.0, 10.0, 29.0})
		pen.mark({at(x, -11), at(x, 11)}, 0.4, palette::paperShade);
	pen.mark({{-48, -8}, {48, -8}}, 1.6, palette::indigo);
}

// An old trunk with room for two. A storm has taken the rest.
void hollowTree(Pen& pen)
{
	const Paint bark = darkWood.darker(0.2);
	pen.shape({{-32, -34}, {-27, -50}, {-19, -38}, {-11, -46}, {-3, -34}, {7, -43}, {15, -31}, {25, -45}, {32, -30},
				  {31, -10}, {33, 8}, {38, 24}, {45, 37}, {50, 47}, {34, 45}, {18, 47}, {-18, 47}, {-34, 45}, {-50, 47},
				  {-45, 37}, {-38, 24}, {-33, 8}, {-31, -10}},
		bark);
	// Mirrored by the sign of `side`. The outer groove bends out to 29 at y 10 and so passes the
	// rim of the hollow, which is 28 wide at most and painted next.
	for(const double side : {-1.0, 1.0})
		pen.mark({at(side * 26, -30), at(side * 24, -14), at(side * 29, 10), at(side * 38, 34)}, 1.4, palette::inkBrown)
			.mark({at(side * 12, -30), at(side * 11, -24), at(side * 14, -17)}, 1.4, palette::inkBrown);
	pen.disc(0, 17, 28, 30, bark.lighter(0.16)).dot(0, 18, 23, 26, shadow.darker(0.35));
	pen.mark({{-24, -1}, {-14, -11}, {-1, -15}}, 3, leaf).mark({{-46, 44}, {-38, 42}, {-30, 44}}, 3, leaf);
	pen.mark({{30, 44}, {38, 42}, {45, 44}}, 3, leaf);
}

void raft(Pen& pen)
{
	// The logs are 14 high and 14 apart, so they touch without a gap: -13 to 1, 1 to 15, 15 to 29.
	for(const double y : {-6.0, 8.0, 22.0})
		pen.box(-48, y - 7, 96, 14, wood, 6).disc(45, y, 4, 6, straw);
	pen.cord({{-27, -12}, {-27, 28}}, 4, palette::paper).cord({{24, -12}, {24, 28}}, 4, palette::paper);
}

void sail(Pen& pen)
{
	pen.cord({{-34, 48}, {-34, -46}}, 5, darkWood);
	pen.shape({{-31, -42}, {42, -36}, {38, 30}, {-31, 34}}, palette::paper);
	pen.canvas().glow(4, 4, 30, palette::dusk.faded(0.7));
	pen.line(0)
		.dot(4, 6, 14, 14, palette::vermilion.lighter(0.1))
		.mark({{-26, 18}, {4, 14}, {34, 17}}, 5, palette::indigo);
}

// `inside` colours the mouth alone, which keeps the two bowls alike in shape. Anything lying in
// the bowl must be painted after this call.
void blackBowl(Pen& pen, Paint inside)
{
	pen.box(-14, 30, 28, 8, shadow, 2).bowl(0, -8, 40, 42, shadow.lighter(0.08));
	pen.disc(0, -8, 40, 13, inside);
	pen.shape({{14, -24}, {26, -24}, {21, -12}}, palette::inkBrown).shine(-24, 10, 4, 9);
}

// An envoy from the sea.
void lobster(Pen& pen)
{
	const Paint shell = palette::vermilion.lighter(0.08);
	// Feelers and legs come first, so that the body painted later lies over their roots.
	pen.cord({{-8, -22}, {-24, -40}, {-47, -44}}, 2.5, shell).cord({{8, -22}, {24, -40}, {47, -44}}, 2.5, shell);
	for(const double side : {-1.0, 1.0})
		for(const double y : {-8.0, 2.0, 12.0})
			pen.cord({at(side * 12, y), at(side * 28, y - 4), at(side * 33, y + 9)}, 2.5, shell);
	pen.shape({{-17, 44}, {-6, 32}, {6, 32}, {17, 44}, {6, 47}, {0, 43}, {-6, 47}}, shell);
	// From the fan towards the head, wider each time, so that each ring laps over the one behind
	// it.
	for(const auto& [y, radius] : Places{{32, 9}, {24, 11}, {15, 13}})
		pen.disc(0, y, radius, 7, shell);
	pen.blob({{0, -30}, {-15, -18}, {-16, 8}, {0, 14}, {16, 8}, {15, -18}}, shell);
	pen.disc(-8, -20, 3.5, 3.5, palette::snow).disc(8, -20, 3.5, 3.5, palette::snow);
	pen.dot(-8, -20, 1.6, 1.6, palette::ink).dot(8, -20, 1.6, 1.6, palette::ink);
}

void emptyBowl(Pen& pen)
{
	blackBowl(pen, shadow.darker(0.2));
}

void bowlOfSunset(Pen& pen)
{
	// The glow must come before the bowl, which would otherwise be tinted by it.
	pen.canvas().glow(0, -10, 49, palette::dusk.faded(0.8));
	blackBowl(pen, palette::dusk.lighter(0.15));
	pen.dot(-4, -9, 24, 6, rgb(0xffd873));
}

// What is to be seen of somebody who has hidden.
void monkeysTail(Pen& pen)
{
	pen.cord({{44, 22}, {16, 30}, {-12, 18}, {-14, -10}, {-32, -26}, {-40, -8}}, 9, rgb(0xc08a45));
}

constexpr Drawing all[] = {
	{"onigiri", oneRiceBall},
	{"hanbun", halfRiceBall},
	{"tsuki", moon},
	{"kake_tsuki", chippedMoon},
	{"e_tsuki", paintedMoon},
	{"e_hashigo", paintedRung},
	{"e_hana", paintedFlower},
	{"kumo", cloud},
	{"kabocha_tachi", squashOnSword},
	{"kabocha_hanbun", halfSquash},
	{"hanabira", fallenBlossoms},
	{"e_tsuchi", portraitOfDust},
	{"men", mask},
	{"shippo", monkeysTail},
	{"maku", campCloth},
	{"uro", hollowTree},
	{"ikada", raft},
	{"ho", sail},
	{"ebi", lobster},
	{"kuro_chawan", emptyBowl},
	{"yuhi_chawan", bowlOfSunset},
};

}

std::span<const Drawing> memoryDrawings()
{
	return all;
}

}
