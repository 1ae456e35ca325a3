/*
 * Paints shrine buildings, gates, walls, houses and bridges from plain shapes, and lists them by
 * name in one table that shrinePieces hands out. Nearly all the painters take a Site and work in
 * its units, where the ground is at y 0, up is negative and 100 units make the spot's size. Things
 * are laid down from back to front, so the order of the calls decides what covers what. The tea
 * porch alone takes the whole Scene and works in the canvas's own coordinates.
 */
#include "PlaceScene.h"

#include <array>

// Shrines, gates and houses of the old kind.
namespace places {
namespace {

using things::at;
using things::Places;

constexpr Paint tiles = rgb(0x5b6377);
constexpr Paint plaster = rgb(0xf6efe0);
constexpr Paint timber = rgb(0x8a5a3c);
constexpr Paint red = rgb(0xc8402f);

// Both posts come from one shape. The middle of a post is mirrored by side, but its half width is
// added the same way for both, so the posts lean inwards from 41 at the foot to 37 at the top, and
// thin from 8.8 to 7.2 units. The beams are drawn afterwards and lie over them.
void torii(Site& site)
{
	for(const double side : {-1.0, 1.0})
	{
		site.pen.shape(
			{at(side * 37 - 3.6, -82), at(side * 37 + 3.6, -82), at(side * 41 + 4.4, 0), at(side * 41 - 4.4, 0)}, red);
		site.pen.box(side * 41 - 5.4, -7, 10.8, 8, things::shadow, 1);
	}
	site.pen.box(-48, -72, 96, 6.4, red, 0.6);
	site.pen.box(-6, -82, 12, 15, palette::indigo.darker(0.3), 0.8);
	// The box has been painted already, so its outline is laid again as a path for the gold rim.
	site.canvas.rectangle(-6, -82, 12, 15, 0.8);
	site.canvas.stroke(palette::gold, 1);
	site.pen.blob({{-58, -95}, {0, -90}, {58, -95}, {54, -83}, {0, -80.6}, {-54, -83}}, red);
	site.pen.blob(
		{{-61, -101}, {0, -95}, {61, -101}, {58, -92.6}, {0, -89.6}, {-58, -92.6}}, things::shadow.lighter(0.12));
	site.pen.cord({{-38, -63}, {0, -57}, {38, -63}}, 2.4, things::straw);
	for(const double x : {-22.0, 0.0, 22.0})
	{
		site.pen.shape({at(x - 2, -59), at(x + 2, -59), at(x, -53), at(x + 3, -47), at(x - 1.4, -47), at(x - 3, -53)},
			palette::snow);
	}
}

void stepsUp(Site& site)
{
	// Nine steps, the farthest and narrowest first. Each is 11.6 high but only 11.2 below the
	// last, so they overlap by 0.4 and no gap shows between them. Half widths run from 34 to 77.2,
	// and the stone gets less light towards the eye, from 0.2 down to 0.04.
	for(int i = 0; i < 9; ++i)
	{
		const double y = -100 + i * 11.2;
		const double half = 34 + i * 5.4;
		site.pen.box(-half, y, half * 2, 11.6, rgb(0xb9b3ac).lighter(0.2 - 0.02 * i), 0);
		site.canvas.rectangle(-half, y, half * 2, 3);
		site.canvas.fill(rgb(0xe6e0d2, 0.8));
	}
	for(const double side : {-1.0, 1.0})
	{
		// The side slabs follow the widening of the steps and are drawn last, to cover the steps'
		// ragged ends.
		site.pen.shape({at(side * 33, -103), at(side * 39, -103), at(side * 91, 2), at(side * 80, 2)}, rgb(0x98938e));
	}
}

// The prayer hall with its rope and box.
void hall(Site& site)
{
	things::Pen& pen = site.pen;
	pen.box(-78, -10, 156, 11, rgb(0xa8a29c), 0);
	pen.box(-70, -17, 140, 8, timber.darker(0.1), 0);
	pen.box(-58, -50, 116, 34, plaster, 0);
	site.canvas.rectangle(-18, -48, 36, 32);
	site.canvas.fillVertical(rgb(0x3a2a30), rgb(0x5c4038));
	for(const double x : {-54.0, -36.5, 20.5, 38.0})
	{
		site.window(x, -44, 16, 24, rgb(0xf4e8cc));
		// Three bars each way cut the 16 by 24 window into four by four panes of 4 by 6. The two
		// directions share one count, so a change of the window's size needs both spacings
		// changed.
		for(int i = 1; i < 4; ++i)
		{
			pen.mark({at(x + i * 4, -44), at(x + i * 4, -20)}, 0.7, timber.darker(0.3));
			pen.mark({at(x, -44 + i * 6), at(x + 16, -44 + i * 6)}, 0.7, timber.darker(0.3));
		}
	}
	site.shine(0, -32, 46);
	for(const double x : {-60.0, -39.0, -19.0, 19.0, 39.0, 60.0})
	{
		pen.box(x - 2, -52, 4, 44, red, 0);
	}
	for(const double x : {-1.0, 1.0})
	{
		// The rails run from -70 to -24 and from 24 to 70, which leaves the middle open for the
		// steps and the money box.
		pen.box(x < 0 ? -70 : 24, -25, 46, 2.4, red, 0).box(x < 0 ? -70 : 24, -20, 46, 1.8, red, 0);
	}
	for(int i = 0; i < 3; ++i)
	{
		pen.box(-20 - i * 3, -16 + i * 5.4, 40 + i * 6, 6, rgb(0xcbb591), 0);
	}
	site.roof(0, -48, 196, 40, tiles);
	pen.shape(
		{{-34, -50}, {-15, -66}, {0, -76}, {15, -66}, {34, -50}, {17, -55}, {0, -58}, {-17, -55}}, tiles.darker(0.1));
	pen.shape({{-16, -57}, {0, -69}, {16, -57}}, plaster).disc(0, -60, 2.6, 2.6, palette::gold);
	for(const double side : {-1.0, 1.0})
	{
		pen.mark({at(side * 50, -92), at(side * 58, -100)}, 3, palette::ink)
			.mark({at(side * 50, -92), at(side * 57, -99)}, 1.6, palette::gold);
	}
	pen.cord({{-26, -46}, {0, -41}, {26, -46}}, 3, things::straw);
	pen.mark({{0, -42}, {0, -20}}, 2.2, red).disc(0, -42, 3, 3, palette::gold);
	pen.box(-11, -15, 22, 8, timber, 0.5);
}

void lantern(Site& site)
{
	const Paint stone = rgb(0xa9a59c);
	things::Pen& pen = site.pen;
	pen.box(-20, -8, 40, 9, stone, 1).shape({{-8, -8}, {-6, -46}, {6, -46}, {8, -8}}, stone);
	pen.shape({{-18, -46}, {-14, -54}, {14, -54}, {18, -46}}, stone).box(-12, -73, 24, 19, stone, 0);
	site.window(-6, -71, 12, 15, rgb(0xf6e4b8));
	site.shine(0, -63, 46);
	pen.shape({{-26, -74}, {-11, -86}, {11, -86}, {26, -74}, {14, -72}, {-14, -72}}, stone.darker(0.1));
	pen.blob({{-5, -87}, {0, -99}, {5, -87}}, stone);
	site.leaves(-14, -2, 9, 3, rgb(0x6f9a52), 1.6, 24);
}

void pagoda(Site& site)
{
	// The foot of the storey now being built. It rises by 16 for each of the five, to -80, and the
	// spire and its rings are then placed from that last value. The widths shrink from 48 to 26.4,
	// and the parts of a storey are shares of its width, so they shrink with it.
	double foot = 0;
	for(int floor = 0; floor < 5; ++floor)
	{
		const double w = 48 - floor * 5.4;
		site.pen.box(-w * 0.3, foot - 13, w * 0.6, 13, plaster, 0);
		site.window(-w * 0.08, foot - 10, w * 0.16, 8, rgb(0xd8b890));
		// The four posts gather in one path, which is filled once after the loop.
		for(const double x : {-0.3, -0.12, 0.09, 0.27})
		{
			site.canvas.rectangle(x * w, foot - 13, w * 0.04, 13);
		}
		site.canvas.fill(red);
		site.roof(0, foot - 11, w, 6.4, tiles);
		foot -= 16;
	}
	site.pen.box(-0.7, foot - 19, 1.4, 20, palette::gold, 0);
	for(int ring = 0; ring < 5; ++ring)
	{
		site.pen.box(-2.6, foot - 5 - ring * 2.6, 5.2, 1, palette::gold, 0);
	}
}

// A two-storeyed gate of the capital, with its name.
void namedGate(Site& site, std::string_view name)
{
	// The three gates differ only in the name handed in here. The lower roof is painted before the
	// upper storey, whose wall then stands on it, and the upper roof comes after that storey.
	things::Pen& pen = site.pen;
	pen.box(-74, -5, 148, 6, rgb(0xa8a29c), 0);
	for(const double side : {-1.0, 1.0})
	{
		pen.box(side < 0 ? -64 : 24, -44, 40, 39, plaster, 0);
		for(int i = 0; i < 7; ++i)
		{
			// Seven bars, 5 apart, start 15 to the left of the panel's middle at 44 or -44, so
			// they stay centred on both sides, as from -59 to -29 on the left.
			pen.mark({at(side * 44 - 15 + i * 5, -38), at(side * 44 - 15 + i * 5, -8)}, 1.5, red.darker(0.2));
		}
	}
	for(const double x : {-64.0, -24.0, 24.0, 64.0})
	{
		pen.box(x - 3, -46, 6, 42, red, 0);
	}
	pen.box(-68, -49, 136, 5, red, 0);
	site.roof(0, -46, 170, 14, tiles);
	pen.box(-52, -74, 104, 16, plaster, 0);
	for(int i = 0; i < 8; ++i)
	{
		site.window(-47 + i * 12.2, -71, 8.6, 10, rgb(0xead8b0));
		pen.box(-50 + i * 13.4, -74, 2.6, 16, red, 0);
	}
	pen.box(-62, -61, 124, 2.4, red, 0);
	site.roof(0, -72, 156, 22, tiles);
	pen.box(-10, -70, 20, 12, palette::indigo.darker(0.4), 0.8);
	// The size of the name is in bytes, not letters. In UTF-8 each of these letters takes three,
	// so the two of the first gate make 6 and get 7.6, while the three of the others make 9 and
	// get the smaller 6, to fit the same board.
	site.canvas.text(name, 0, -64, name.size() > 6 ? 6 : 7.6, ui::goldLight, Canvas::Face::Brush);
	site.shine(-36, -28, 24);
	site.shine(36, -28, 24);
}

void gate(Site& site)
{
	namedGate(site, "暦寮");
}

void southGate(Site& site)
{
	namedGate(site, "羅城門");
}

void palaceGate(Site& site)
{
	namedGate(site, "朱雀門");
}

void wallRun(Site& site)
{
	// Half the length, turned from the spot's own measure into units of a hundredth of its size:
	// an extra of 300 at a size of 50 gives 300. Without an extra the run is 400 units long. The
	// size divides here, so it must not be zero when an extra is given.
	const double half = site.spot.extra > 0 ? site.spot.extra / 2 / site.spot.size * 100 : 200;
	site.pen.box(-half, -70, half * 2, 71, plaster, 0);
	site.pen.box(-half, -14, half * 2, 15, rgb(0xa8a29c), 0);
	// Posts stand 60 apart, the first one 30 from the left end. At a half of 200 they fall on
	// -170, -110 and so on up to 190.
	for(double x = -half + 30; x < half; x += 60)
	{
		site.pen.box(x - 3, -70, 6, 57, timber, 0);
	}
	for(const double y : {-56.0, -44.0, -32.0})
	{
		site.pen.mark({at(-half, y), at(half, y)}, 1.4, rgb(0xc8bba2));
	}
	site.pen.shape({at(-half - 6, -68), at(-half, -94), at(half, -94), at(half + 6, -68)}, tiles);
	for(double x = -half; x < half; x += 9)
	{
		// The joints between the tiles are lines over the slope. The ridge is drawn after them and
		// hides their upper ends.
		site.pen.mark({at(x, -93), at(x, -69)}, 1.2, tiles.darker(0.4));
	}
	site.pen.box(-half - 2, -101, half * 2 + 4, 9, tiles.darker(0.25), 2);
}

// The colour is a template argument so that each fence is a plain function of a Site, as the table
// below needs. The white one has caps in the colour of its posts, the red one has gold caps.
template <bool White>
void fence(Site& site)
{
	const Paint rail = White ? palette::snow : red;
	const double half = site.spot.extra > 0 ? site.spot.extra / 2 / site.spot.size * 100 : 200;
	// Posts are counted from the left end, so the right end need not have one: at a half of 200
	// the last stands at 190 and the rails go on for 10 more.
	for(double x = -half; x <= half; x += 26)
	{
		site.pen.box(x - 3.4, -96, 6.8, 97, rail, 0).box(x - 4.6, -101, 9.2, 8, White ? rail : palette::gold, 2);
	}
	site.pen.box(-half, -84, half * 2, 7, rail, 0).box(-half, -46, half * 2, 6, rail, 0);
}

// A merchant's house with lattice, curtain and lantern.
void shop(Site& site)
{
	things::Pen& pen = site.pen;
	constexpr std::array walls{rgb(0xb07c50), rgb(0xe4d4b4), rgb(0x8f6248), rgb(0xc8a070)};
	constexpr std::array cloths{palette::indigo, palette::vermilion, palette::pine, palette::violet};
	// The look hangs on the place alone, so a shop is the same each time it is drawn. With x 100
	// and foot 250 the sum 350 gives 50, and 50 % 4 picks the third wall and the third cloth. Both
	// arrays are read with this index and must stay of equal length. The sum must not be negative,
	// since it is cast to an unsigned type.
	const auto kind = static_cast<size_t>(std::abs(site.spot.x) + site.spot.foot) / 7 % walls.size();
	pen.box(-46, -62, 92, 63, walls[kind], 0);
	for(const double x : {-42.0, 14.0})
	{
		site.window(x, -36, 28, 30, rgb(0xf4e6c4));
		for(int i = 0; i <= 9; ++i)
		{
			pen.mark({at(x + i * 3.1, -36), at(x + i * 3.1, -6)}, 0.9, timber.darker(0.35));
		}
	}
	site.window(-11, -38, 22, 37, rgb(0x6a4a3c));
	// Three strips of curtain, each 8 wide at the rod but 7 at the hem, so that thin gaps open
	// between them towards the foot.
	for(int i = 0; i < 3; ++i)
	{
		pen.shape(
			{at(-12 + i * 8, -40), at(-4 + i * 8, -40), at(-4.6 + i * 8, -21), at(-11.6 + i * 8, -21)}, cloths[kind]);
	}
	pen.disc(0, -31, 3.4, 3.4, palette::snow);
	// The lower roof comes before the upper window and the upper roof, which overlap it.
	site.roof(0, -41, 108, 9, tiles);
	site.window(-34, -64, 68, 10, rgb(0xf4e6c4));
	for(int i = 0; i <= 22; ++i)
	{
		pen.mark({at(-34 + i * 3.1, -64), at(-34 + i * 3.1, -54)}, 0.9, timber.darker(0.35));
	}
	site.roof(0, -66, 116, 27, tiles);
	pen.box(40, -36, 8, 15, red, 3);
	site.shine(44, -28, 34);
}

void cottage(Site& site)
{
	things::Pen& pen = site.pen;
	pen.box(-48, -42, 96, 43, rgb(0xd8bc90), 0);
	site.window(-38, -32, 26, 22, rgb(0xf6ead0));
	site.window(8, -36, 30, 36, rgb(0xf6ead0));
	// One count serves both windows, with spacings of a quarter of their widths: 6.5 for the 26 of
	// the left one, 7.5 for the 30 of the right.
	for(int i = 0; i <= 4; ++i)
	{
		pen.mark({at(-38 + i * 6.5, -32), at(-38 + i * 6.5, -10)}, 0.9, timber);
		pen.mark({at(8 + i * 7.5, -36), at(8 + i * 7.5, 0)}, 1, timber);
	}
	for(const double x : {-48.0, -8.0, 4.0, 44.0})
	{
		pen.box(x, -42, 4, 43, timber, 0);
	}
	pen.box(-54, -5, 108, 6, timber.darker(0.2), 0);
	const Paint thatch = rgb(0xc2a068);
	pen.blob({{-74, -34}, {-52, -62}, {-30, -92}, {30, -92}, {52, -62}, {74, -34}, {36, -38}, {-36, -38}}, thatch);
	for(int i = 0; i < 34; ++i)
	{
		// Runs from -1 at the first straw to 1 at the last (33 / 16.5 = 2). Multiplied by 30, 52
		// and 66 it spreads the straws like a fan down the slope.
		const double side = -1 + i / 16.5;
		pen.mark({at(side * 30, -90), at(side * 52, -62), at(side * 66, -39)}, 0.7, thatch.darker(0.32).faded(0.7));
	}
	pen.box(-34, -97, 68, 8, rgb(0x8c6a48), 3);
	for(const double x : {-24.0, -8.0, 8.0, 24.0})
	{
		pen.cord({at(x - 4, -86), at(x, -100), at(x + 4, -86)}, 1.6, timber);
	}
}

// A noble's long hall, open to the garden.
void manor(Site& site)
{
	things::Pen& pen = site.pen;
	pen.box(-112, -9, 224, 6, timber, 0);
	for(double x = -104; x <= 104; x += 16)
	{
		pen.box(x - 1.4, -8, 2.8, 10, timber.darker(0.3), 0);
	}
	pen.box(-104, -46, 208, 38, plaster, 0);
	for(int i = 0; i < 8; ++i)
	{
		const double x = -102 + i * 26;
		// The two middle bays stand open, with only a green blind across their top quarter and
		// more. They get no lattice, hence the continue.
		if(i == 3 || i == 4)
		{
			site.window(x, -40, 23, 32, rgb(0xf2dca0));
			pen.shape({at(x, -40), at(x + 23, -40), at(x + 23, -30), at(x, -30)}, rgb(0x8fae6a));
			continue;
		}
		site.window(x, -40, 23, 32, rgb(0xfbf4e0));
		// Four lines each way make five parts of 4.6 across and 6.4 down, from a screen of 23 by
		// 32.
		for(int line = 1; line < 5; ++line)
		{
			pen.mark({at(x + line * 4.6, -40), at(x + line * 4.6, -8)}, 0.6, timber);
			pen.mark({at(x, -40 + line * 6.4), at(x + 23, -40 + line * 6.4)}, 0.6, timber);
		}
	}
	// Pillars stand 26 apart like the bays, and come after the screens so that they cover the
	// joints between them.
	for(double x = -104; x <= 104; x += 26)
	{
		pen.box(x - 1.8, -47, 3.6, 42, red.darker(0.1), 0);
	}
	site.roof(0, -44, 252, 44, rgb(0x7c6a58));
	pen.shape({{-22, -8}, {22, -8}, {28, 3}, {-28, 3}}, rgb(0xcbb591));
}

void bellTower(Site& site)
{
	things::Pen& pen = site.pen;
	pen.shape({{-52, 1}, {-44, -16}, {44, -16}, {52, 1}}, rgb(0xa8a29c));
	pen.box(-1, -64, 2, 12, palette::ink, 0);
	pen.blob({{-13, -20}, {-12, -44}, {-7, -54}, {7, -54}, {12, -44}, {13, -20}, {0, -18}}, rgb(0x5f8077));
	pen.mark({{-12.6, -27}, {0, -25}, {12.6, -27}}, 1.2, rgb(0x35524e))
		.mark({{-11.6, -43}, {11.6, -43}}, 1.2, rgb(0x35524e));
	pen.disc(0, -33, 3, 3, palette::gold);
	// The striking beam hangs by two cords and ends at -18, a few units short of the bell, whose
	// side is near -13.
	pen.box(-44, -39, 26, 4, timber, 2).mark({{-40, -60}, {-40, -39}}, 0.8).mark({{-24, -60}, {-24, -39}}, 0.8);
	for(const double side : {-1.0, 1.0})
	{
		pen.shape(
			{at(side * 30 - 3, -64), at(side * 30 + 3, -64), at(side * 36 + 3, -15), at(side * 36 - 3, -15)}, timber);
	}
	pen.box(-42, -64, 84, 5, timber, 0);
	site.roof(0, -62, 116, 32, tiles);
}

void castle(Site& site)
{
	things::Pen& pen = site.pen;
	pen.blob({{-64, 2}, {-50, -16}, {-42, -30}, {42, -30}, {50, -16}, {64, 2}}, rgb(0x98938e));
	// Strokes for the joints of the stones, in columns of five: i % 5 gives the row and i / 5 the
	// column, and odd ones are moved 5 to the right. For i = 7 that is row 2 of column 1, so y is
	// -14 and x is -19.
	for(int i = 0; i < 26; ++i)
	{
		const double y = -26 + 6 * (i % 5);
		const double x = -40 + 16 * (i / 5) + 5 * (i % 2);
		pen.mark({at(x, y), at(x + 8, y + 1)}, 0.7, palette::ink.faded(0.4));
	}
	double foot = -30;
	// Three storeys, each 22 above the last and 18 narrower. After the loop foot is -96, and the
	// gold ornaments on the top roof are set from it.
	for(const double half : {39.0, 30.0, 21.0})
	{
		pen.box(-half, foot - 14, half * 2, 14, plaster, 0);
		// The bound keeps a window of 4.6 inside the wall: at a half of 39 the last begins at 29
		// and ends at 33.6.
		for(double x = -half + 5; x < half - 6; x += 9)
		{
			site.window(x, foot - 10, 4.6, 5, rgb(0x6f6a78));
		}
		site.roof(0, foot - 13, half * 2 + 22, 10, tiles);
		foot -= 22;
	}
	pen.shape({{-14, -62}, {0, -72}, {14, -62}}, plaster);
	for(const double side : {-1.0, 1.0})
	{
		pen.cord({at(side * 14, foot - 2), at(side * 17, foot - 7)}, 1.6, palette::gold);
	}
}

// People in a row, whose feet are behind the rail.
void queue(things::Pen& pen)
{
	constexpr Paint cloths[] = {rgb(0x6c7c9c), rgb(0xb07050), rgb(0x7c8c5c), rgb(0x8c6c8c), rgb(0xc09c60)};
	// The pen belongs to bridge, which goes on drawing with it, so this setting stays in force for
	// the posts and rails.
	pen.line(1.8);
	for(int i = 0; i < 10; ++i)
	{
		const double x = -99 + 22 * i;
		// Feet follow the arch of the bridge by the same power curve that bridge uses for its
		// posts. If the arch changes, both formulas and the points of way must change together. At
		// x -99 the foot is near -31.8.
		const double foot = -57 + 40 * std::pow(std::abs(x) / 128, 1.8);
		// The % and * bind before the minus, so the heights differ by 0, 9, 6 and 3 units in turn
		// and the heads don't make a line.
		const double shoulders = foot - 38 - i * 7 % 4 * 3;
		pen.blob(
			{at(x - 9, foot), at(x - 8, shoulders + 6), at(x, shoulders), at(x + 8, shoulders + 6), at(x + 9, foot)},
			cloths[i * 3 % 5]);
		pen.disc(x, shoulders - 7, 7, 7.6, rgb(0xf0cdb0)).disc(x + 2, shoulders - 13, 3.4, 3, palette::inkBrown);
		pen.blob({at(x - 7, shoulders - 8), at(x - 5, shoulders - 15), at(x + 4, shoulders - 15),
					 at(x + 8, shoulders - 6), at(x + 4, shoulders - 1), at(x + 2, shoulders - 9)},
			palette::inkBrown);
	}
}

template <bool Crowded>
void bridge(Site& site)
{
	things::Pen& pen = site.pen;
	const std::vector<Vec2> way{{-128, -16}, {-64, -48}, {0, -58}, {64, -48}, {128, -16}};
	for(const double x : {-72.0, -24.0, 24.0, 72.0})
	{
		// The piers follow the arch too: at 72 from the middle the top is -41.6, and the height of
		// 6 - top brings the foot to 6, just below the ground line.
		const double top = -56 + std::abs(x) * 0.2;
		pen.box(x - 3.4, top, 6.8, 6 - top, timber.darker(0.3), 0);
	}
	pen.cord(way, 9, timber.lighter(0.2));
	// The people must come after the deck and before the posts and rails, which then hide their
	// feet.
	if(Crowded)
		queue(pen);
	for(int i = 0; i <= 10; ++i)
	{
		const double x = -120 + 24 * i;
		const double y = -58 + 40 * std::pow(std::abs(x) / 128, 1.8);
		pen.box(x - 2.4, y - 32, 4.8, 31, red, 0).disc(x, y - 34, 3.6, 3.6, palette::gold);
	}
	for(const double up : {-12.0, -27.0})
	{
		// Each rail is a copy of the deck's line moved up, by 12 and by 27, so the rails keep
		// parallel to it.
		std::vector<Vec2> rail = way;
		for(Vec2& point : rail)
		{
			point.y += static_cast<float>(up);
		}
		pen.cord(rail, 3.2, red);
	}
}

// A barrier across a road: a tall gate with its doors open, its name, and stakes to both sides.
void barrier(Site& site)
{
	things::Pen& pen = site.pen;
	const Paint beam = timber.darker(0.35);
	for(double x = -100; x <= 100; x += 5)
		if(std::abs(x) > 40)
			pen.shape({at(x - 2, 1), at(x - 2, -44), at(x, -48), at(x + 2, -44), at(x + 2, 1)}, timber);
	for(const double y : {-34.0, -14.0})
		pen.box(-100, y, 62, 3, beam, 0).box(38, y, 62, 3, beam, 0);
	for(const double side : {-1.0, 1.0})
	{
		// An open door seen aslant: its free edge at 25 reaches lower than its hinged edge at 36.
		// The gatepost, from 35 to 41, is drawn later and hides the hinges.
		pen.shape({at(side * 36, -78), at(side * 25, -72), at(side * 25, 5), at(side * 36, 0)}, timber.darker(0.15));
		for(const double y : {-62.0, -36.0, -10.0})
			pen.mark({at(side * 35, y - 2), at(side * 26, y + 1)}, 1.6, palette::ink);
		pen.box(side * 38 - 3, -90, 6, 91, beam, 0);
	}
	pen.box(-50, -86, 100, 6, beam, 0);
	site.roof(0, -90, 104, 9, tiles);
	pen.box(-13, -95, 26, 13, rgb(0xe8d4ac), 0.6);
	site.canvas.text("関所", 0, -88.4, 9.6, palette::ink, Canvas::Face::Brush);
}

// Below the eaves of a teahouse, with a view of what lies before it: reeds, a curtain, and a bench with a felt.
void teaPorch(Scene& scene, const Spot&)
{
	Canvas& canvas = scene.canvas;
	things::Pen pen(canvas, 0.9);
	// There is no Site here, so each colour is passed through the scene's light by hand. A colour
	// added without this would ignore the hour of the day.
	const auto shown = [&](Paint paint) { return lit(scene.light, paint); };
	for(const double x : {4.0, 304.0})
		pen.box(x, 0, 12, canvas.height(), shown(timber), 0);
	pen.box(-4, -4, 328, 56, shown(timber.darker(0.2)), 0);
	// The reeds end at uneven heights, from 36 to 44, and differ in shade. Both come from the
	// canvas's random numbers.
	for(double x = -2; x < 324; x += 2.6)
		pen.mark(
			{at(x, 0), at(x + 1, 36 + 8 * canvas.random())}, 3, shown(rgb(0xc2a068).darker(0.35 * canvas.random())));
	constexpr std::array<std::string_view, 3> letters{"だ", "ん", "ご"};
	for(int i = 0; i < 3; ++i)
	{
		const double x = 24 + i * 31;
		pen.shape({at(x, 51), at(x + 30, 51), at(x + 29, 92), at(x + 1, 94)}, shown(palette::indigo.lighter(0.12)));
		canvas.text(letters[static_cast<size_t>(i)], x + 15, 72, 21, shown(palette::snow), Canvas::Face::Brush);
	}
	for(const double x : {52.0, 256.0})
		pen.box(x, 392, 8, 34, shown(timber.darker(0.2)), 0);
	pen.shape({{44, 362}, {276, 362}, {292, 380}, {28, 380}}, shown(red.lighter(0.12)))
		.box(28, 380, 264, 15, shown(red.darker(0.2)), 0);
}

// The first function takes the whole Scene and its Spot, the second a Site. Each row fills just
// one of the two and leaves the other null.
constexpr Piece pieces[] = {
	{"torii", nullptr, torii},
	{"steps", nullptr, stepsUp},
	{"hall", nullptr, hall},
	{"lantern", nullptr, lantern},
	{"pagoda", nullptr, pagoda},
	{"gate", nullptr, gate},
	{"rajomon", nullptr, southGate},
	{"suzakumon", nullptr, palaceGate},
	{"barrier", nullptr, barrier},
	{"tea-porch", teaPorch, nullptr},
	{"wall", nullptr, wallRun},
	{"fence", nullptr, fence<false>},
	{"white-fence", nullptr, fence<true>},
	{"shop", nullptr, shop},
	{"cottage", nullptr, cottage},
	{"manor", nullptr, manor},
	{"bell", nullptr, bellTower},
	{"castle", nullptr, castle},
	{"bridge", nullptr, bridge<false>},
	{"bridge-queue", nullptr, bridge<true>},
};

}

// The table has static storage, so the span stays valid after the call.
std::span<const Piece> shrinePieces()
{
	return pieces;
}

}
