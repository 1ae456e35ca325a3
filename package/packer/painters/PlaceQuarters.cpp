/*
 * Paints the rooms of a castle camp in two ways. The wall covers the scene in the canvas's own
 * points, lights its paints itself and takes its measures from the Spot; the other pieces draw
 * into a Site around their own foot at y = 0, with negative y going up. All build from back to
 * front, so moving a call changes what hides what. The table at the end records which kind each
 * piece is, by the slot its function fills.
 */
#include "PlaceScene.h"

// Rooms of a castle in which a camp lives: white plaster between dark timber, arms in their racks, and openings towards
// the keep.
namespace places {
namespace {

using things::at;
using things::darkWood;

constexpr Paint timber = rgb(0x553a2c);
constexpr Paint lacquered = rgb(0x33293a);

// The wall over the whole picture, down to its foot: plaster above, boards below.
void quartersWall(Scene& scene, const Spot& spot)
{
	const double w = scene.canvas.width();
	// A foot of 0 or less means that the wall reaches the bottom of the picture.
	const double foot = spot.foot > 0 ? spot.foot : scene.canvas.height();
	ui::shade(scene.canvas, [&](double x, double y) {
		const double grain = ui::cloud(x / 24, y / 24, 5) - 0.5;
		// The edges of the shade are given in falling order, so it grows from none at half the
		// wall's height to its full 0.2 at the top.
		const Paint plaster = rgb(0xf1e8d4).darker(0.1 * std::max(0.0, -grain) + 0.2 * ui::smooth(foot * 0.5, 0, y));
		// Points below the foot become fully transparent, which leaves whatever was painted there.
		return lit(scene.light, plaster).faded(y < foot ? 1 : 0);
	});
	things::Pen pen(scene.canvas, 0.8);
	const Paint beam = lit(scene.light, timber);
	// Boards fill the lowest 32 hundredths: a foot at 250 starts them at y = 170. The rail painted
	// later from 166 to 172 covers that joint.
	const double boards = foot * 0.68;
	for(double x = -6; x < w; x += 19)
		pen.box(x, boards, 19, foot - boards, lit(scene.light, rgb(0x8f6444).darker(0.1 * scene.canvas.random())), 0);
	// The step is at least 30, so a size of 0 still moves x onwards and the loop ends.
	for(double x = spot.x; x <= w; x += std::max(30.0, spot.size))
		pen.box(x - 5, -4, 10, foot + 8, beam, 0);
	pen.box(-4, foot * 0.1, w + 8, 9, beam, 0).box(-4, boards - 4, w + 8, 6, beam, 0);
	pen.box(-4, foot - 8, w + 8, 12, beam.darker(0.15), 0);
}

// A wide opening with its shutter propped up: the keep, the valley and the camp's banners.
void lookout(Site& site)
{
	things::Pen& pen = site.pen;
	Canvas& canvas = site.canvas;
	pen.box(-84, -100, 168, 101, timber, 0);
	{
		const CanvasState state(canvas);
		// The first rectangle is used up by the clip; the second is a new path for the sky.
		// Everything in this block may run past the opening, and the clip ends with the block.
		canvas.rectangle(-78, -94, 156, 88);
		cairo_clip(canvas.cairo());
		canvas.rectangle(-78, -94, 156, 90);
		canvas.fillVertical(site.light.top, rgb(0xffd0a0));
		for(const auto& [x, y, half] : things::Poses{{-50, -78, 34}, {20, -84, 44}, {66, -70, 26}})
			ui::cloudBank(canvas, x, y, half, 6, rgb(0xfff2e2, 0.85));
		canvas.curve({{-90, -34}, {-52, -54}, {-20, -40}, {14, -50}, {50, -38}, {90, -48}, {90, 0}, {-90, 0}}, true);
		canvas.fill(rgb(0x9fb4a8));
		// The keep: three white storeys under dark roofs, on their stone foot.
		pen.shape({{-8, -6}, {0, -28}, {52, -28}, {60, -6}}, things::stone);
		// Each storey is half its width, its foot and its height. The first tops out at -28 - 15 =
		// -43 and its roof at -48, so the next, with its foot at -47, stands in that roof. Change
		// one and those above must follow.
		for(const auto& [half, foot, high] : things::Poses{{25, -28, 15}, {18, -47, 12}, {11, -63, 10}})
		{
			pen.box(26 - half, foot - high, half * 2, high, rgb(0xfaf4e6), 0);
			// The row of windows fits itself to the storey: half widths of 25, 18 and 11 give
			// five, four and two.
			for(double x = 26 - half + 5; x < 26 + half - 5; x += 8)
				pen.dot(x + 1.5, foot - high * 0.5, 1.5, 2.4, timber);
			pen.shape({at(26 - half - 6, foot - high + 2), at(26 - half + 3, foot - high - 5),
						  at(26 + half - 3, foot - high - 5), at(26 + half + 6, foot - high + 2)},
				rgb(0x55607a));
		}
		pen.shape({{17, -77}, {26, -87}, {35, -77}}, rgb(0x55607a));
		// The meadow comes after the keep and hides the bottom of its stone foot.
		canvas.curve({{-90, -18}, {-40, -24}, {0, -14}, {50, -19}, {90, -14}, {90, 4}, {-90, 4}}, true);
		canvas.fill(rgb(0x8fae66));
		for(const auto& [x, foot, red] : things::Poses{{-62, -8, 1}, {-44, -10, 0}, {-26, -7, 1}})
		{
			pen.box(x, foot - 40, 1.6, 40, darkWood, 0);
			pen.shape({at(x + 1.6, foot - 39), at(x + 13, foot - 39), at(x + 12, foot - 14), at(x + 1.6, foot - 15)},
				red > 0 ? palette::vermilion : palette::indigo);
			pen.dot(x + 7, foot - 27, 2.8, 2.8, palette::paper);
		}
	}
	for(const double x : {-40.0, 0.0, 40.0})
		pen.box(x - 1.6, -95, 3.2, 90, timber, 0);
	// The camp's cloth is drawn aside before it.
	for(const double side : {-1.0, 1.0})
	{
		// Both cloths come from one set of points, mirrored by `side`. Their outer edge at 96 lies
		// past the frame's 84, and the rod painted at the end covers their top.
		pen.blob({at(side * 96, -106), at(side * 42, -106), at(side * 52, -78), at(side * 72, -50), at(side * 68, -8),
					 at(side * 94, -4)},
			rgb(0xf6eee0));
		{
			const CanvasState state(canvas);
			canvas.polygon({at(side * 96, -92), at(side * 46, -92), at(side * 52, -80), at(side * 96, -80)});
			canvas.fill(palette::indigo);
		}
		for(const double x : {62.0, 74.0, 85.0})
			pen.mark({at(side * x, -78), at(side * (x + 6), -48), at(side * (x + 3), -10)}, 1, rgb(0xb0a493));
		pen.cord({at(side * 70, -50), at(side * 82, -46), at(side * 96, -48)}, 3, palette::vermilion);
	}
	pen.box(-100, -110, 200, 6, darkWood, 2).box(-90, -5, 180, 7, rgb(0x8f6444), 0);
}

// Armour on its chest, as it waits in a corner.
void armour(Site& site)
{
	things::Pen& pen = site.pen;
	pen.box(-30, -26, 60, 27, rgb(0x6f3a30), 2).box(-9, -18, 18, 9, palette::gold, 1);
	for(const double side : {-1.0, 1.0})
	{
		pen.shape({at(side * 17, -70), at(side * 38, -66), at(side * 42, -44), at(side * 24, -42)}, palette::vermilion);
		for(const double y : {-60.0, -53.0})
			pen.mark({at(side * 20, y), at(side * 40, y + 2)}, 1.6, lacquered);
		pen.shape({at(side * 2, -36), at(side * 25, -36), at(side * 30, -20), at(side * 3, -18)}, palette::vermilion);
		pen.mark({at(side * 4, -27), at(side * 27, -28)}, 1.6, lacquered);
	}
	// The breastplate follows the shoulder pieces and skirts and covers their inner edges, which
	// would otherwise show as gaps.
	pen.blob({{-21, -72}, {21, -72}, {24, -36}, {0, -32}, {-24, -36}}, lacquered);
	for(const double y : {-62.0, -54.0, -46.0})
		pen.mark({at(-20, y), at(0, y + 2), at(20, y)}, 1.8, palette::gold);
	pen.disc(0, -78, 11, 9, rgb(0x4a3440));
	pen.mark({{-5, -77}, {5, -77}}, 1.6, palette::paper);
	pen.blob({{-17, -82}, {-13, -96}, {0, -101}, {13, -96}, {17, -82}, {24, -76}, {0, -83}, {-24, -76}}, lacquered);
	pen.shape({{-3, -90}, {-17, -112}, {-7, -98}, {0, -94}, {7, -98}, {17, -112}, {3, -90}}, palette::gold);
}

// Spears and a bow in a rack below the beam.
void spears(Site& site)
{
	things::Pen& pen = site.pen;
	for(const double x : {-30.0, -15.0, 0.0, 15.0})
	{
		// The two outer shafts, at -30 and 15, are red; the two between keep the colour of timber.
		pen.box(x - 1.3, -88, 2.6, 87, x < -20 || x > 10 ? palette::vermilion.darker(0.25) : timber.lighter(0.15), 0);
		pen.shape({at(x - 3, -87), at(x, -106), at(x + 3, -87)}, things::steel)
			.box(x - 2.4, -88, 4.8, 4, palette::gold, 0);
	}
	pen.cord({{30, -96}, {38, -74}, {33, -50}, {38, -26}, {30, -4}}, 2.4, rgb(0x8a3a2c));
	pen.mark({{30, -95}, {30, -5}}, 0.7, palette::ink);
	// Rails and posts come after the weapons, so that these stand behind them in the rack.
	pen.box(-42, -66, 88, 6, darkWood, 1).box(-42, -20, 88, 6, darkWood, 1);
	for(const double x : {-41.0, 41.0})
		pen.box(x - 2, -70, 4, 71, darkWood, 1);
}

// The wall fills the first slot, which takes the Scene and a Spot; the rest fill the second, which
// takes a Site.
constexpr Piece pieces[] = {
	{"quarters-wall", quartersWall, nullptr},
	{"lookout", nullptr, lookout},
	{"armour", nullptr, armour},
	{"spears", nullptr, spears},
};

}

std::span<const Piece> quartersPieces()
{
	return pieces;
}

}
