/*
 * Paints the insides of houses: walls that fill the scene, and doors, windows and furniture that
 * stand on their own foot. Walls share layWall, work in the canvas's points and light their paints
 * themselves; other pieces draw into a Site where the foot is y = 0, up is negative and 100 is
 * about full height. Views through openings are painted inside a clip that ends with its block,
 * after which bars, doors and rims go on top. Within a piece the order of calls decides what hides
 * what. The table at the end ties each name to its painter and to the kind of call it needs.
 */
#include "PlaceScene.h"

#include <array>

// Walls, doors and furniture of rooms, seen from the front.
namespace places {
namespace {

using things::at;
using things::darkWood;
using things::Places;
using things::wood;

constexpr Paint paperWhite = rgb(0xfbf4e2);
constexpr Paint frame = rgb(0x6b4632);

// A plain wall over the whole picture with a soft shade below the ceiling; its beams stand at every `size` points.
void layWall(Scene& scene, const Spot& spot, Paint paint, Paint beam, double rough)
{
	const double h = scene.canvas.height();
	// Without a foot above 0 the wall runs to the bottom of the picture.
	const double foot = spot.foot > 0 ? spot.foot : h;
	ui::shade(scene.canvas, [&](double x, double y) {
		const double grain = ui::cloud(x / 24, y / 24, 5) - 0.5;
		// Two shades meet here: 0.2 at the ceiling, fading out at half height, and 0.1 at the
		// foot, beginning at 0.86 of the height. Between them the wall keeps its own tone.
		const double shade = 0.2 * ui::smooth(foot * 0.5, 0, y) + 0.1 * ui::smooth(foot * 0.86, foot, y);
		// Positive grain lightens and negative grain darkens, both scaled by `rough`, so 0.12
		// gives a smooth wall and 0.4 a coarse one. Beyond the foot the paint is transparent.
		return lit(scene.light, (grain > 0 ? paint.lighter(grain * rough) : paint.darker(-grain * rough)).darker(shade))
			.faded(y < foot ? 1 : 0);
	});
	things::Pen pen(scene.canvas, 0.8);
	const Paint shown = lit(scene.light, beam);
	// A size of 0 means no uprights, and the test also keeps the loop from standing still with a
	// step of 0.
	if(spot.size > 0)
	{
		for(double x = spot.x; x <= scene.canvas.width(); x += spot.size)
		{
			pen.box(x - 3.5, -4, 7, foot + 8, shown, 0);
		}
	}
	pen.box(-4, foot - 9, scene.canvas.width() + 8, 12, shown.darker(0.1), 0);
	pen.box(-4, foot * 0.13, scene.canvas.width() + 8, 7, shown, 0);
}

void clayWall(Scene& scene, const Spot& spot)
{
	layWall(scene, spot, rgb(0xdcc49a), frame, 0.3);
}

void whiteWall(Scene& scene, const Spot& spot)
{
	layWall(scene, spot, rgb(0xf2ead8), rgb(0xb08a64), 0.12);
}

void greenWall(Scene& scene, const Spot& spot)
{
	layWall(scene, spot, rgb(0xb9c4a4), rgb(0xe8dcc4), 0.12);
}

void plankWall(Scene& scene, const Spot& spot)
{
	layWall(scene, spot, rgb(0xa87a54), frame, 0.4);
	// The 9 is where layWall begins its lower beam. With a foot at 260 the seams end at 251,
	// exactly on the beam's upper edge, so both numbers belong together.
	const double foot = (spot.foot > 0 ? spot.foot : scene.canvas.height()) - 9;
	for(double x = 0; x < scene.canvas.width(); x += 16)
	{
		scene.canvas.rectangle(x, foot * 0.13 + 7, 1.2, foot * 0.87 - 7);
		scene.canvas.fill(lit(scene.light, frame.darker(0.3)));
	}
}

void shoji(Site& site)
{
	for(const double x : {-60.0, 0.0})
	{
		site.pen.box(x, -100, 60, 101, frame, 0);
		// The paper measures 52 by 72, and the bars below divide it into 4 panes of 13 across and
		// 6 of 12 down. A new size needs new steps.
		site.window(x + 4, -96, 52, 72, paperWhite);
		site.pen.box(x + 4, -22, 52, 18, rgb(0xb98a5e), 0);
		for(int i = 1; i < 4; ++i)
		{
			site.pen.mark({at(x + 4 + i * 13, -96), at(x + 4 + i * 13, -24)}, 1, frame);
		}
		for(int i = 1; i < 6; ++i)
		{
			site.pen.mark({at(x + 4, -96 + i * 12), at(x + 56, -96 + i * 12)}, 1, frame);
		}
	}
}

// Sliding doors painted with gold clouds and a pine.
void fusuma(Site& site)
{
	site.pen.box(-60, -100, 120, 101, things::shadow, 0);
	{
		// The painting runs over both doors as one picture and beyond their edges; the clip cuts
		// it to the frame, and the dark gap drawn after this block divides it.
		CanvasState state(site.canvas);
		site.canvas.rectangle(-57, -97, 114, 94);
		cairo_clip(site.canvas.cairo());
		site.canvas.rectangle(-57, -97, 114, 94);
		site.canvas.fillVertical(rgb(0xf2dca0), rgb(0xe0bc70));
		site.canvas.curve({{-70, -30}, {-34, -52}, {-4, -30}, {26, -46}, {70, -24}, {70, 10}, {-70, 10}}, true);
		site.canvas.fill(rgb(0x6f9a88, 0.75));
		site.canvas.brush({{44, 0}, {36, -26}, {48, -48}, {34, -70}}, {8, 6, 5, 2}, rgb(0x5c4030), 0.1);
		for(const auto& [x, y] : Places{{20, -70}, {48, -76}, {28, -50}, {58, -54}, {-2, -60}})
		{
			site.leaves(x, y, 16, 6, rgb(0x3f6f54), 2.2, 50);
		}
		for(const auto& [x, y] : Places{{-34, -84}, {10, -90}, {-40, -20}, {30, -14}})
		{
			ui::cloudBank(site.canvas, x, y, 46, 10, rgb(0xfff0c0, 0.95));
		}
	}
	site.pen.box(-1.4, -98, 2.8, 98, things::shadow, 0);
	site.pen.disc(-8, -44, 3, 3, palette::gold).disc(8, -44, 3, 3, palette::gold);
}

// The alcove with its scroll and a branch in a vase.
void alcove(Site& site)
{
	site.pen.box(-46, -100, 92, 101, rgb(0xc9ae82), 0);
	// Dark paint that fades to nothing over the top 30 points makes the alcove look deep.
	site.canvas.rectangle(-46, -100, 92, 30);
	site.canvas.fillVertical(rgb(0x4a3428, 0.5), rgb(0x4a3428, 0));
	site.pen.box(-46, -10, 92, 11, rgb(0x7d5238), 0)
		.box(40, -101, 7, 102, rgb(0x8a5f42), 0)
		.box(-47, -101, 7, 102, rgb(0x8a5f42), 0);
	site.pen.box(-18, -92, 36, 70, rgb(0x8f9f88), 0)
		.box(-14, -84, 28, 52, paperWhite, 0)
		.box(-20, -24, 40, 3, darkWood, 1);
	// The writing is centred at y = -58, the middle of the paper, which reaches from -84 to -32.
	site.canvas.column("黄昏", 0, -58, 20, palette::ink, Canvas::Face::Brush);
	site.pen.mark({{27, -18}, {30, -38}, {24, -52}}, 1.4, darkWood).mark({{29, -34}, {36, -46}}, 1.2, darkWood);
	for(const auto& [x, y] : Places{{24, -54}, {36, -48}, {28, -42}, {31, -30}})
	{
		// Passing x as the last argument gives each blossom a value of its own without using up a
		// random number.
		ui::blossom(site.canvas, x, y, 4.4, rgb(0xf2a8bc), x);
	}
	// The vase follows the branch, so that the stem's end at y = -18 disappears inside it.
	site.pen.blob({{23, -10}, {21, -18}, {26, -23}, {32, -23}, {36, -18}, {34, -10}}, palette::indigo);
}

void roundWindow(Site& site)
{
	site.pen.disc(0, -50, 48, 48, frame);
	{
		CanvasState state(site.canvas);
		site.canvas.ellipse(0, -50, 43, 43);
		cairo_clip(site.canvas.cairo());
		// The sky is one point larger than the clip, so no seam of frame colour shows at the edge.
		// Its colours come from the scene's light.
		site.canvas.ellipse(0, -50, 44, 44);
		site.canvas.fillVertical(site.light.middle, site.light.low);
		site.canvas.ellipse(14, -62, 11, 11);
		site.canvas.fill(rgb(0xfff4cc));
		site.canvas.brush({{-46, -30}, {-18, -44}, {10, -40}, {34, -52}}, {6, 4, 3, 1}, darkWood, 0);
		for(const auto& [x, y] : Places{{-30, -46}, {-6, -50}, {12, -36}, {28, -54}, {-16, -34}})
		{
			site.leaves(x, y, 12, 6, rgb(0xdc6a42), 2, 40);
		}
	}
	// The rim is drawn after the clip has ended; inside it, the outer half of the line would be
	// cut away.
	site.canvas.ellipse(0, -50, 43, 43);
	site.canvas.stroke(palette::ink, 1);
}

// Open doors to the garden.
template <bool Spring>
void gardenDoor(Site& site)
{
	site.pen.box(-78, -100, 156, 101, frame, 0);
	{
		CanvasState state(site.canvas);
		site.canvas.rectangle(-74, -96, 148, 93);
		cairo_clip(site.canvas.cairo());
		site.canvas.rectangle(-74, -96, 148, 70);
		site.canvas.fillVertical(site.light.middle, site.light.low);
		// The ground starts at -32, while the sky runs on to -26, so no gap can open between them.
		site.canvas.rectangle(-74, -32, 148, 32);
		site.canvas.fillVertical(rgb(0xb4c886), rgb(0x7fa05e));
		site.pen.box(-80, -46, 160, 16, rgb(0xf2e8d4), 0).box(-80, -52, 160, 8, rgb(0x5b6377), 0);
		site.leaves(-44, -62, 24, 16, rgb(0x5f8f54), 3.4, 80);
		site.leaves(40, -66, 26, 18, Spring ? rgb(0xf3b4c6) : rgb(0xdc6a42), 3.4, 90);
		site.pen.mark({{40, -52}, {42, -26}}, 4, darkWood);
		site.pen.box(-9, -26, 8, 14, things::stone, 0)
			.box(-14, -36, 18, 11, things::stone, 1)
			.shape({{-19, -36}, {-5, -45}, {9, -36}}, things::stone);
		site.leaves(-30, -14, 20, 9, rgb(0x6f9a52), 3, 50);
		site.leaves(56, -16, 22, 9, rgb(0x6f9a52), 3, 50);
	}
	// The doors are pushed aside and cover 28 points at each end, which leaves the garden visible
	// from -46 to 46.
	for(const double x : {-74.0, 46.0})
	{
		site.pen.box(x, -97, 28, 95, frame, 0);
		site.window(x + 2.4, -94, 23, 74, paperWhite);
		for(int i = 1; i < 6; ++i)
		{
			// Six rows of 12.3 make 73.8, which nearly fills the paper's height of 74.
			site.pen.mark({at(x + 2.4, -94 + i * 12.3), at(x + 25.4, -94 + i * 12.3)}, 0.9, frame);
		}
		site.pen.mark({at(x + 14, -94), at(x + 14, -20)}, 0.9, frame);
	}
}

// A window of today with its curtains.
void casement(Site& site)
{
	site.pen.box(-72, -100, 144, 101, palette::snow, 0);
	site.canvas.rectangle(-68, -96, 136, 93);
	site.canvas.fillVertical(site.light.middle, site.light.low);
	const Paint far = lit(site.light, rgb(0x8a9cc0), 0.4);
	for(int i = 0; i < 12; ++i)
	{
		// Houses are 16 to 50 high and stand on the window's lower edge. Twelve steps of 11.3 make
		// 135.6, just inside the 136 of the pane, so no clip is needed.
		const double h = 16 + 34 * site.canvas.random();
		site.canvas.rectangle(-68 + i * 11.3, -3 - h, 10.6, h);
		// The remainder by 3 gives neighbouring houses different tones, darker by 0, 0.12 or 0.24.
		site.canvas.fill(far.darker(0.12 * (i % 3)));
	}
	site.pen.box(-1.6, -97, 3.2, 94, palette::snow, 0).box(-70, -52, 140, 2.6, palette::snow, 0);
	for(const double side : {-1.0, 1.0})
	{
		site.pen.blob({at(side * 84, -104), at(side * 40, -104), at(side * 46, -60), at(side * 64, -34),
						  at(side * 60, 2), at(side * 84, 2)},
			rgb(0xe0a878));
		for(const double x : {52.0, 62.0, 72.0})
		{
			site.pen.mark({at(side * x, -102), at(side * (x + 4), -50), at(side * (x + 6), -2)}, 1.2, rgb(0xb07850));
		}
		// A box is given by its left edge, so multiplying by `side` would not mirror it. The left
		// tie runs from -84 to -54, the right from 54 to 84.
		site.pen.box(side < 0 ? -84 : 54, -38, 30, 5, palette::vermilion, 2);
	}
	site.pen.box(-90, -108, 180, 5, darkWood, 2);
}

// Sliding doors of frosted glass. Thirteen desks stand behind them, seven before six.
void frostedDoors(Site& site)
{
	things::Pen& pen = site.pen;
	pen.box(-66, -100, 132, 101, frame, 0);
	site.window(-62, -94, 124, 62, rgb(0xe4ecea));
	for(int i = 0; i < 13; ++i)
	{
		// The first six desks form the far row and are painted first; the seven after them are
		// larger, lower and darker.
		const bool isNear = i > 5;
		// Each row is centred on its own middle index: 9 for the near row, which spans -52.2 to
		// 52.2, and 2.5 for the far one, which spans -43.5 to 43.5.
		const double x = isNear ? (i - 9) * 17.4 : (i - 2.5) * 17.4;
		const double top = isNear ? -55 : -74;
		const double half = isNear ? 6.4 : 5;
		// A blurred edge, then the shadow itself.
		for(const double edge : {0.8, 0.0})
		{
			// Top and legs are gathered into one path and filled once, so the half-clear paint has
			// the same strength throughout. The legs begin exactly where the top ends.
			site.canvas.rectangle(x - half - edge, top - edge, 2 * (half + edge), half + 2 * edge);
			for(const double side : {-1.0, 1.0})
				site.canvas.rectangle(
					x + side * (half - 1.4) - 0.9 - edge, top + half + edge, 1.8 + 2 * edge, 2.3 * half);
			site.canvas.fill(rgb(0x3c4660, (edge > 0 ? 0.3 : 0.5) * (isNear ? 1 : 0.7)));
		}
	}
	pen.box(-62, -32, 124, 28, rgb(0xb98a5e), 0).box(-2, -98, 4, 98, frame, 0);
	pen.disc(-5, -40, 1.4, 4, things::shadow).disc(5, -40, 1.4, 4, things::shadow);
}

void board(Site& site)
{
	site.pen.box(-90, -100, 180, 90, rgb(0x9a6f4a), 1).box(-86, -96, 172, 82, rgb(0x2f5c4c), 0);
	site.canvas.text("本日の日直　凪", 48, -80, 9, rgb(0xf4f4e4, 0.85));
	site.canvas.text("十二支の競走", -34, -66, 15, rgb(0xf4f4e4, 0.9), Canvas::Face::Brush);
	site.pen.mark({{-70, -42}, {-40, -36}, {-8, -46}, {30, -34}, {70, -44}}, 1, rgb(0xf2c4c4, 0.8));
	site.pen.mark({{-66, -28}, {-20, -28}}, 1, rgb(0xf4f4e4, 0.7));
	// Chalk and duster both end at y = -12, the upper edge of this ledge, so they move with it.
	site.pen.box(-88, -12, 176, 5, rgb(0xb98a5e), 0)
		.box(30, -15, 12, 3, palette::snow, 0)
		.box(48, -16, 16, 4, palette::indigo, 1);
}

void shelves(Site& site)
{
	site.pen.box(-52, -100, 104, 101, rgb(0x7d5238), 0);
	constexpr std::array colours{
		palette::indigo, rgb(0xa8503c), rgb(0xd8c08c), palette::pine, palette::violet, rgb(0xe8dcc0)};
	for(int row = 0; row < 4; ++row)
	{
		site.canvas.rectangle(-48, -96 + row * 24, 96, 21);
		site.canvas.fill(rgb(0x3f2a22));
		// Books are set side by side until x reaches 40. The last starts before that and is at
		// most 9 wide, so it ends before 49, inside the case's edge at 52.
		for(double x = -47; x < 40;)
		{
			const double w = 4 + 5 * site.canvas.random();
			const double h = 13 + 6 * site.canvas.random();
			// The factor 5.99 keeps the index between 0 and 5 even if the random number is a full
			// 1. It must follow the number of colours. Heights of 13 to 19 fit under the 21 of the
			// shelf.
			site.pen.box(x, -75 + row * 24 - h, w, h, colours[static_cast<size_t>(site.canvas.random() * 5.99)], 0.5);
			// About one book in seven is followed by a gap of 9, as if some had been taken out.
			x += w + (site.canvas.random() < 0.15 ? 9 : 0.4);
		}
	}
}

// Bowls, jars and plates of a kitchen.
void dishes(Site& site)
{
	things::Pen& pen = site.pen;
	pen.box(-52, -100, 104, 101, rgb(0x8f5f40), 0);
	constexpr std::array glazes{palette::indigo, rgb(0xc0604a), rgb(0xe8dcc0), rgb(0x7f9a80), rgb(0xd8a860)};
	for(int row = 0; row < 3; ++row)
	{
		const double foot = -68 + row * 32;
		site.canvas.rectangle(-48, foot - 28, 96, 28);
		site.canvas.fill(rgb(0x4a3226));
		for(int i = 0; i < 4; ++i)
		{
			const double x = -36 + i * 24;
			// The glazes are spread by a fixed rule, so the cupboard looks the same each time: row
			// 1 and i = 2 give 7 % 5 = 2, the third glaze.
			const Paint paint = glazes[static_cast<size_t>(row * 3 + i * 2) % glazes.size()];
			// Stacked bowls and lidded jars alternate along a row and also from one row to the
			// next.
			if((row + i) % 2 == 0)
			{
				pen.bowl(x, foot - 9, 10, 9, paint).bowl(x, foot - 15, 10, 7, paint.lighter(0.2));
			}
			else
			{
				pen.blob({at(x - 7, foot), at(x - 10, foot - 11), at(x - 5, foot - 20), at(x + 5, foot - 20),
							 at(x + 10, foot - 11), at(x + 7, foot)},
					paint);
				pen.box(x - 5, foot - 24, 10, 4, wood, 1);
			}
		}
	}
}

// Pigeonholes full of rolled records.
void records(Site& site)
{
	site.pen.box(-62, -100, 124, 101, rgb(0x8a5f42), 0);
	for(int row = 0; row < 5; ++row)
	{
		for(int i = 0; i < 6; ++i)
		{
			const double x = -58 + i * 19.6;
			const double y = -96 + row * 19;
			site.canvas.rectangle(x, y, 17.6, 16.6);
			site.canvas.fill(rgb(0x3f2a22));
			// Three rolls lie at the bottom and two rest in the hollows between them.
			for(const auto& [right, down] : Places{{4, 12.6}, {9, 12.6}, {14, 12.6}, {6.6, 8.2}, {11.4, 8.2}})
			{
				// Each roll is there four times in five, and about a quarter of those present are
				// red. A missing roll draws no number for its colour, so the chances of later ones
				// shift.
				if(site.canvas.random() < 0.8)
				{
					site.pen.disc(
						x + right, y + down, 2.4, 2.4, site.canvas.random() < 0.25 ? rgb(0xc8604c) : rgb(0xf0e2c0));
				}
			}
		}
	}
}

void chest(Site& site)
{
	site.pen.box(-56, -100, 112, 101, rgb(0x8f5a3c), 1);
	for(int row = 0; row < 4; ++row)
	{
		for(const double x : {-52.0, 2.0})
		{
			// The handle begins 18 in and is 14 wide, which centres it on a drawer of 50.
			site.pen.box(x, -95 + row * 24, 50, 21, rgb(0xa86e48), 1)
				.box(x + 18, -86 + row * 24, 14, 3.4, palette::ink, 1);
		}
	}
}

void lamp(Site& site)
{
	site.pen.box(-26, -6, 52, 7, things::shadow, 1).box(-21, -92, 42, 86, things::shadow, 1);
	site.window(-17, -86, 34, 74, rgb(0xfbeac0));
	site.pen.mark({{0, -86}, {0, -12}}, 1.6, things::shadow).mark({{-17, -50}, {17, -50}}, 1.6, things::shadow);
	// The glow goes last, so that it lies over the frame as well as the paper.
	site.shine(0, -50, 130);
}

void desk(Site& site)
{
	site.pen.box(-50, -64, 5, 65, things::iron, 0).box(45, -64, 5, 65, things::iron, 0);
	// The top and its iron tray follow the legs and cover their upper ends.
	site.pen.shape({{-46, -98}, {46, -98}, {58, -78}, {-58, -78}}, rgb(0xd8aa74))
		.box(-58, -78, 116, 8, rgb(0xb98a5e), 0)
		.box(-50, -70, 100, 14, things::iron, 0);
	site.pen.shape({{-12, -94}, {14, -94}, {18, -83}, {-12, -83}}, paperWhite);
}

void kitchen(Site& site)
{
	site.pen.box(-110, -46, 220, 47, rgb(0xe8dcc8), 0).box(-114, -52, 228, 7, rgb(0x9fb0b8), 1);
	for(int i = 0; i < 5; ++i)
	{
		// Five doors at steps of 43 end at 66 + 40 = 106, within the counter's edge at 110.
		site.pen.box(-106 + i * 43, -42, 40, 38, rgb(0xf4eada), 1).box(-90 + i * 43, -39, 10, 2.4, things::iron, 1);
	}
	site.pen.box(-110, -100, 84, 26, rgb(0xf4eada), 1)
		.box(26, -100, 84, 26, rgb(0xf4eada), 1)
		.shape({{-16, -100}, {16, -100}, {22, -80}, {-22, -80}}, things::iron);
	site.pen.box(-16, -66, 32, 14, rgb(0xc8503c), 3)
		.box(-20, -69, 40, 4, rgb(0xd86a54), 2)
		.mark({{-64, -52}, {-64, -68}, {-52, -68}, {-52, -62}}, 3, things::steel);
	things::drawThing(site.canvas, "gozen", 66, -62, 24, 0.7);
}

// The clay stove of an old kitchen with two pots.
void stove(Site& site)
{
	site.pen.blob({{-88, 2}, {-84, -48}, {84, -48}, {88, 2}}, rgb(0xcfa983));
	for(const double x : {-42.0, 42.0})
	{
		site.pen.blob({at(x - 17, 1), at(x - 15, -20), at(x, -28), at(x + 15, -20), at(x + 17, 1)}, things::shadow);
		// The outline is switched off so the fire has no ink around it, then set again to 1 or 0.6
		// depending on the piece's size. The pen keeps this setting, so without the second call
		// the pots would lose their outline.
		site.pen.line(0)
			.blob({at(x - 9, 0), at(x - 6, -11), at(x, -20), at(x + 7, -10), at(x + 9, 0)}, rgb(0xf58a3c))
			.line(site.spot.size > 60 ? 1 : 0.6);
		site.pen.box(x - 28, -64, 56, 16, things::iron, 3)
			.box(x - 24, -74, 48, 10, wood, 2)
			.box(x - 4, -81, 8, 8, darkWood, 1);
		site.shine(x, -10, 60);
		site.pen.mark({at(x - 6, -84), at(x - 10, -92), at(x - 4, -100)}, 2, palette::snow.faded(0.7));
	}
}

void hearth(Site& site)
{
	site.pen.shape({{-90, -46}, {90, -46}, {116, 2}, {-116, 2}}, rgb(0x7d5238))
		.shape({{-78, -41}, {78, -41}, {98, -6}, {-98, -6}}, rgb(0xa8a09a));
	// Embers, legs, kettle and lid follow one another from back to front; the kettle hides the
	// upper ends of the legs.
	site.pen.disc(0, -22, 34, 9, rgb(0xe8703a))
		.mark({{-24, -44}, {-40, -12}}, 4, things::shadow)
		.mark({{24, -44}, {40, -12}}, 4, things::shadow)
		.blob({{-30, -42}, {-34, -62}, {34, -62}, {30, -42}, {0, -30}}, things::iron)
		.disc(0, -63, 36, 7, darkWood);
	site.shine(0, -24, 130);
}

void folding(Site& site)
{
	for(int i = 0; i < 4; ++i)
	{
		const double x = -88 + i * 44;
		// The ends of the panels lie at 0 and -7 in turn. An even panel goes from 0 to -7 and the
		// next from -7 back to 0, so neighbours share an edge and the screen appears folded.
		const double left = i % 2 == 0 ? 0 : -7;
		const double right = -7 - left;
		site.pen.shape({at(x, left), at(x, left - 94), at(x + 44, right - 94), at(x + 44, right)}, rgb(0xe8c470));
		site.canvas.polygon({at(x + 3, left - 4), at(x + 3, left - 90), at(x + 41, right - 90), at(x + 41, right - 4)});
		site.canvas.stroke(things::shadow, 1.6);
	}
	// The branch crosses all four panels, so it can only be painted once they are all there.
	site.canvas.brush({{-84, -20}, {-40, -40}, {6, -34}, {50, -58}, {80, -54}}, {9, 7, 5, 4, 1}, darkWood, 0.2);
	for(const auto& [x, y] :
		Places{{-60, -44}, {-30, -52}, {-6, -44}, {22, -56}, {46, -70}, {70, -62}, {-72, -22}, {34, -40}})
	{
		ui::blossom(site.canvas, x, y, 7, rgb(0xe86a6a), x);
	}
	ui::cloudBank(site.canvas, 44, -18, 60, 12, rgb(0xfff0c0, 0.9));
	ui::cloudBank(site.canvas, -40, -80, 60, 12, rgb(0xfff0c0, 0.9));
}

void crates(Site& site)
{
	// The third crate has its foot at -46, the height of one crate, and so rests on the two below,
	// bridging the gap between them.
	for(const auto& [x, foot] : Places{{-44, 0}, {14, 0}, {-14, -46}})
	{
		site.pen.box(x - 28, foot - 46, 56, 46, wood, 0)
			.box(x - 28, foot - 46, 56, 7, wood.darker(0.2), 0)
			.box(x - 28, foot - 7, 56, 7, wood.darker(0.2), 0);
		site.pen.mark({at(x - 26, foot - 38), at(x + 26, foot - 8)}, 4, wood.darker(0.25));
	}
	site.pen.blob({{50, 0}, {44, -22}, {50, -46}, {78, -46}, {84, -22}, {78, 0}}, rgb(0xb07c50))
		.mark({{45, -34}, {64, -31}, {83, -34}}, 2.4, things::shadow)
		.mark({{45, -12}, {64, -9}, {83, -12}}, 2.4, things::shadow);
}

// A bath of cypress wood.
void tub(Site& site)
{
	site.pen.box(-96, -56, 192, 57, rgb(0xd8aa74), 3);
	// The seams come before rim, water and hoop, which then cover their ends.
	for(double x = -84; x < 96; x += 13)
	{
		site.pen.mark({at(x, -55), at(x, 0)}, 0.9, rgb(0x9a6f4a));
	}
	// The water is a smaller ellipse one point lower, and what remains of the larger one forms the
	// rim.
	site.pen.disc(0, -56, 96, 13, rgb(0xe8c08a))
		.disc(0, -55, 86, 9.6, things::water)
		.box(-97, -26, 194, 4, things::iron, 0);
	for(const double x : {-44.0, 4.0, 48.0})
	{
		site.canvas.brush(
			{at(x, -62), at(x - 8, -76), at(x + 6, -88), at(x - 2, -102)}, {4, 9, 8, 2}, palette::snow.faded(0.5), 0);
	}
}

// The clock of the calendar's office: water runs down three tubs and lifts the sun on its rod. It has stopped.
void waterClock(Site& site)
{
	things::Pen& pen = site.pen;
	// Each stand is 26 lower than the one before and 36 further right, so the tubs go down like
	// stairs. `up` is the height of the stand, and the tub sits on it.
	for(const auto& [x, up] : Places{{-44, 58}, {-8, 32}, {28, 6}})
	{
		pen.box(x - 20, -up, 40, up + 1, rgb(0x7d5238), 0).box(x - 22, -up - 3, 44, 5, rgb(0x9a6a46), 0);
		pen.shape(
			{at(x - 15, -up - 3), at(x - 17, -up - 27), at(x + 17, -up - 27), at(x + 15, -up - 3)}, rgb(0xa83c30));
		pen.mark({at(x - 16, -up - 10), at(x + 16, -up - 10)}, 1.6, palette::gold)
			.mark({at(x - 16.6, -up - 21), at(x + 16.6, -up - 21)}, 1.6, palette::gold);
		pen.disc(x, -up - 27, 17, 4, things::water);
	}
	// The pipes are fixed numbers that fit the table above: the first leaves the first tub at x =
	// -28 and ends at y = -62, close above the water of the second at -59. Moving a tub means
	// moving its pipes.
	pen.cord({{-28, -78}, {-16, -72}, {-14, -62}}, 2, things::straw)
		.cord({{8, -52}, {20, -46}, {22, -36}}, 2, things::straw);
	// The rod ends at y = -32, about the water of the lowest tub at -33, so the sun appears to be
	// carried by it.
	pen.box(27, -88, 2.4, 56, things::darkWood, 0).disc(28, -92, 9, 9, palette::vermilion);
	site.canvas.ellipse(28, -92, 5.6, 5.6);
	site.canvas.stroke(ui::goldLight, 1);
}

// One sliding door of gold paper, as tall as a room, and the sill on which it runs.
void doorLeaf(Site& site)
{
	// The leaf is 38.8 wide for a height of 100.
	const double half = 0.194 * 100;
	site.pen.box(-half, -99.6, half * 2, 99.4, things::shadow, 0);
	{
		CanvasState state(site.canvas);
		// Clouds, hill and branch run past the leaf's edges; the clip leaves a dark border of 1.4
		// at the sides.
		site.canvas.rectangle(-half + 1.4, -98, half * 2 - 2.8, 96);
		cairo_clip(site.canvas.cairo());
		site.canvas.rectangle(-half, -100, half * 2, 100);
		site.canvas.fillVertical(rgb(0xf6e6ba), rgb(0xe4c27c));
		site.canvas.curve({{-24, -22}, {-10, -32}, {4, -24}, {24, -36}, {24, 4}, {-24, 4}}, true);
		site.canvas.fill(rgb(0x6f9a88, 0.6));
		site.canvas.brush({{12, 2}, {8, -18}, {14, -40}, {6, -62}}, {5, 4, 3, 1}, rgb(0x5c4030), 0.1);
		for(const auto& [x, y] : Places{{0, -60}, {13, -52}, {2, -42}, {16, -34}, {8, -70}})
		{
			site.leaves(x, y, 10, 3.6, rgb(0x3f6f54), 1.3, 50);
		}
		ui::cloudBank(site.canvas, -6, -86, 26, 5, rgb(0xfff2c8, 0.95));
		ui::cloudBank(site.canvas, 8, -12, 26, 5, rgb(0xfff2c8, 0.95));
	}
	site.pen.disc(-half + 5, -44, 1.7, 1.7, palette::gold);
}

void sill(Site& site)
{
	// Half the picture's width in the piece's own units, taking `size` as 100 of them: a canvas of
	// 320 and a size of 80 give 200. Thus the sill spans the picture at any size above 0, with 4
	// to spare at each end when it stands in the middle.
	const double half = site.canvas.width() / site.spot.size * 50;
	site.pen.box(-half - 4, -99, half * 2 + 8, 46, rgb(0xa87450), 0)
		.box(-half - 4, -53, half * 2 + 8, 52, rgb(0x7d5238), 0);
	for(const double y : {-88.0, -74.0})
	{
		site.pen.mark({at(-half - 4, y), at(half + 4, y)}, 3, rgb(0x5c3c2c));
	}
}

// A cushion to sit on, as it lies on the floor; its number is its colour.
void cushion(Site& site)
{
	constexpr Paint cloths[] = {rgb(0x8c3a4a), rgb(0x3f5a86), rgb(0x5c7a52), rgb(0xc08a3c)};
	// The remainder wraps larger numbers round the four cloths: 5 gives the second one.
	const Paint cloth = cloths[static_cast<size_t>(site.spot.extra) % std::size(cloths)];
	site.pen.blob({{-118, -12}, {-96, -88}, {0, -98}, {96, -88}, {118, -12}, {0, 0}}, cloth)
		.mark({{-92, -76}, {0, -84}, {92, -76}}, 5, cloth.lighter(0.3))
		.dot(0, -50, 9, 5, palette::gold);
	for(const auto& [x, y] : Places{{-112, -10}, {112, -10}})
		site.pen.mark({at(x, y), at(x * 1.1, y + 12)}, 7, palette::gold);
}

// Walls fill the first slot and take the Scene, all others the second and take a Site. Only the
// round window and the frosted doors set the fourth field; the rest leave it at its default.
constexpr Piece pieces[] = {
	{"cushion", nullptr, cushion},
	{"dishes", nullptr, dishes},
	{"water-clock", nullptr, waterClock},
	{"door-leaf", nullptr, doorLeaf},
	{"sill", nullptr, sill},
	{"clay-wall", clayWall, nullptr},
	{"white-wall", whiteWall, nullptr},
	{"green-wall", greenWall, nullptr},
	{"plank-wall", plankWall, nullptr},
	{"shoji", nullptr, shoji},
	{"fusuma", nullptr, fusuma},
	{"alcove", nullptr, alcove},
	{"round-window", nullptr, roundWindow, true},
	{"garden-door", nullptr, gardenDoor<false>},
	{"spring-door", nullptr, gardenDoor<true>},
	{"casement", nullptr, casement},
	{"frosted-doors", nullptr, frostedDoors, true},
	{"blackboard", nullptr, board},
	{"shelves", nullptr, shelves},
	{"records", nullptr, records},
	{"chest", nullptr, chest},
	{"andon", nullptr, lamp},
	{"desk", nullptr, desk},
	{"kitchen", nullptr, kitchen},
	{"stove", nullptr, stove},
	{"fireplace", nullptr, hearth},
	{"folding-screen", nullptr, folding},
	{"crates", nullptr, crates},
	{"tub", nullptr, tub},
};

}

std::span<const Piece> roomPieces()
{
	// The span only views the table, which is constant and lives as long as the program, so
	// callers may keep it.
	return pieces;
}

}
