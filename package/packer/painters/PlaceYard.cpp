/*
 * Draws outdoor props and grounds as vector shapes, in two kinds. Painters that take a Site work
 * in fixed local units around an origin at the foot, with the ground near y = 0 and negative y
 * upward. Painters that take a Scene and a Spot work in canvas coordinates: they read position,
 * foot, size and extra from the spot and tint their colours with the scene's light. A table at the
 * end ties each name to its painter, and yardPieces hands that table out. Shapes are painted back
 * to front, so the order of calls decides what covers what.
 */
#include "PlaceScene.h"

// What stands around the home: the stage, the altar's base, the terrace, ponds.
namespace places {
namespace {

using things::at;
using things::darkWood;
using things::Places;

// Shared by the stage's rail, the paper lantern's cord and the leave gate, so a change here
// recolours all three.
constexpr Paint red = rgb(0xc8402f);

void noticeBoard(Site& site)
{
	things::Pen& pen = site.pen;
	pen.box(-38, -84, 5, 85, darkWood, 0).box(33, -84, 5, 85, darkWood, 0).box(-42, -74, 84, 48, rgb(0xd3a878), 0);
	pen.shape({{-36, -68}, {-8, -69}, {-9, -36}, {-35, -34}}, palette::paper)
		.shape({{-4, -66}, {14, -67}, {15, -44}, {-3, -42}}, rgb(0xf6e2b8));
	pen.shape({{18, -68}, {37, -66}, {35, -32}, {17, -34}}, palette::paper);
	// One loop writes on both outer sheets: the left strokes run from x = -31 to -13, the right
	// ones from 21 to 33, each inside its paper.
	for(int i = 0; i < 4; ++i)
	{
		pen.mark({at(-31 + i * 6, -64), at(-31 + i * 6, -42)}, 1.3, palette::ink.faded(0.8));
		pen.mark({at(21 + i * 4, -62), at(21 + i * 4, -42)}, 1.1, palette::ink.faded(0.8));
	}
	// The width set after the disc stays on the site's own pen, since pen is only a reference to
	// it.
	pen.disc(5, -36, 5, 5, palette::vermilion).line(1);
	site.roof(0, -78, 104, 20, rgb(0x5b6377));
}

// The stage on which the spirits train and rest: 170 points wide, 170 high up to its far edge.
void stage(Site& site)
{
	things::Pen& pen = site.pen;
	for(const double x : {-76.0, -34.0, 10.0, 58.0})
	{
		// The tops climb with the sloping front beam, from -30 at x = -76 to about -47 at x = 58.
		// The beam is painted next and hides them.
		pen.box(x, -30 - (x + 76) * 0.13, 8, 26, darkWood, 0);
	}
	pen.shape({{-92, -36}, {80, -60}, {80, -46}, {-92, -20}}, rgb(0x8a5a3c));
	pen.shape({{-92, -166}, {56, -176}, {83, -62}, {-92, -37}}, rgb(0xd0a06c));
	for(int i = 1; i < 14; ++i)
	{
		// Seams run from the far edge to the near one, and the widths 148 and 175 match the deck's
		// corners. For i = 7 the share is 0.5 and the seam goes from (-18, -171) to (-4.5, -49.5).
		// Change the deck's shape and these numbers must follow.
		const double share = i / 14.0;
		const double far = -92 + 148 * share;
		const double near = -92 + 175 * share;
		pen.mark({at(far, -166 - 10 * share), at(near, -37 - 25 * share)}, 0.9, rgb(0x8a5a3c));
		if(i % 3 != 0)
		{
			const double place = 0.25 + 0.5 * site.canvas.random();
			const double x = far + (near - far) * place;
			// The joint starts on the seam itself, because 129 - 15 * share is the seam's full
			// drop. It reaches 11 to the right plus a little more toward the front, about one
			// board's width, and rises slightly with the deck's slope.
			pen.mark({at(x, -166 - 10 * share + (129 - 15 * share) * place),
						 at(x + 11 + place * 2, -166.6 - 10 * share + (128 - 15 * share) * place)},
				0.8, rgb(0x8a5a3c));
		}
	}
	// The rail along the far side.
	for(int i = 0; i <= 5; ++i)
	{
		// Six posts end at x = 53, where the rails end too. Each stands 1.8 higher than the last,
		// so their feet keep to the slanting far edge.
		const double x = -84 + 27.4 * i;
		pen.box(x - 2, -188 - i * 1.8, 4, 22, red, 0).disc(x, -190 - i * 1.8, 3, 3, palette::gold);
	}
	pen.cord({{-92, -182}, {53, -192}}, 2.4, red).cord({{-92, -174}, {53, -184}}, 1.8, red);
	pen.shape({{22, -46}, {66, -52}, {72, -30}, {26, -24}}, rgb(0xb98a5e))
		.shape({{26, -24}, {72, -30}, {72, -24}, {26, -17}}, rgb(0x8a5a3c));
}

// A post with an arm to hang a lantern from.
void lanternPost(Site& site)
{
	site.pen.box(-13, -101, 5, 102, darkWood, 0)
		.box(-17, -99, 31, 5, darkWood, 1)
		.cord({{-10, -82}, {0, -95}}, 2.4, darkWood);
	site.pen.mark({{6, -94}, {6, -86}}, 1.4, palette::gold);
}

void paperLantern(Site& site)
{
	site.pen.box(-15, -100, 30, 8, things::shadow, 2).box(-15, -14, 30, 8, things::shadow, 2);
	site.pen.blob({{-19, -92}, {-27, -54}, {-19, -14}, {19, -14}, {27, -54}, {19, -92}}, rgb(0xf6d8a0));
	for(const double y : {-80.0, -67.0, -53.0, -39.0, -26.0})
	{
		// The ribs narrow away from the belly to stay within the paper: half is 26 at y = -53 and
		// about 21.4 at y = -80 or -26.
		const double half = 26 - std::abs(y + 53) * 0.17;
		site.pen.mark({at(-half, y), at(0, y + 3), at(half, y)}, 1.2, rgb(0xb07840));
	}
	site.canvas.text("茶", 0, -52, 30, palette::vermilion.darker(0.2), Canvas::Face::Brush);
	site.pen.mark({{0, -6}, {0, 0}}, 3, red);
}

// The stone base of the altar with its steps.
void stoneBase(Site& site)
{
	const Paint stone = rgb(0xc2bbb0);
	site.pen.shape({{-70, -44}, {70, -44}, {79, -30}, {-79, -30}}, stone.lighter(0.3)).box(-79, -30, 158, 29, stone, 0);
	for(int row = 0; row < 2; ++row)
	{
		for(int i = 0; i < 7; ++i)
		{
			// The second row is shifted by 12, half a stone, so that upright joints do not line
			// up.
			const double x = -79 + i * 24.0 + row * 12;
			site.pen.mark({at(x, -30 + row * 14), at(x, -16 + row * 14)}, 0.8, palette::ink.faded(0.5));
		}
		site.pen.mark({at(-79, -16), at(79, -16)}, 0.8, palette::ink.faded(0.5));
	}
	for(int i = 0; i < 4; ++i)
	{
		// Lower steps are wider and darker. Each is 9.4 high but only 9 below the one before, so
		// they overlap and leave no gap.
		site.pen.box(-22 - i * 2.4, -36 + i * 9, 44 + i * 4.8, 9.4, stone.lighter(0.25 - 0.05 * i), 0);
	}
}

// A row of edge stones over the whole width: its middle line and the height of a stone.
void kerb(Scene& scene, const Spot& spot)
{
	things::Pen pen(scene.canvas, 0.9);
	double x = -6;
	while(x < scene.canvas.width())
	{
		// The size must be above zero, as x advances only by multiples of it and the loop would
		// otherwise never end.
		const double w = spot.size * (1.5 + scene.canvas.random());
		const double lift = spot.size * 0.16 * scene.canvas.random();
		// The lift is taken from the top and added to the height, so the tops vary while all lower
		// edges stay at foot + size / 2.
		pen.box(x, spot.foot - spot.size / 2 - lift, w, spot.size + lift,
			lit(scene.light, rgb(0xb6afa6).darker(0.12 * scene.canvas.random())), spot.size * 0.3);
		x += w;
	}
}

// A pond in the grass: its middle, half its depth, half its width.
void pond(Scene& scene, const Spot& spot)
{
	const Light& light = scene.light;
	ui::shade(scene.canvas, [&](double x, double y) {
		const double turn = std::atan2((y - spot.foot) / spot.size, (x - spot.x) / spot.extra);
		// The noise is read along a circle, so the wavy shore meets itself where the angle jumps
		// from pi to -pi.
		const double bent = 0.82 + 0.34 * ui::noise(3 + 2 * std::cos(turn), 3 + 2 * std::sin(turn), 9);
		// Distance in units of the bent shore: below 1 is water, above it a rim that fades out by
		// 1.12. With extra = 60 and bent = 1, a point 30 beside the middle gives 0.5. Size and
		// extra are divisors and must not be zero.
		const double away = std::hypot((x - spot.x) / spot.extra, (y - spot.foot) / spot.size) / bent;
		if(away > 1.2)
		{
			return Paint{0, 0, 0, 0};
		}
		const double wave = ui::cloud(x / 30, y / 3.6, 23);
		// The far side takes up more of the light's middle colour, 0.7 at the back edge against
		// 0.3 near the front.
		const Paint deep =
			lit(light, rgb(0x4f95b4)).mixed(light.middle, 0.3 + 0.4 * ui::smooth(0.3, -1, (y - spot.foot) / spot.size));
		const Paint face = deep.lighter(0.5 * ui::smooth(0.6, 0.72, wave)).darker(0.25 * ui::smooth(0.82, 1, away));
		return away < 1 ? face : lit(light, rgb(0xd8c8a0)).faded(ui::smooth(1.12, 1.02, away));
	});
}

// A stone embankment with grass upon it: its middle, its foot in the water, its height, its width.
void bank(Scene& scene, const Spot& spot)
{
	things::Pen pen(scene.canvas, 0.8);
	const double left = spot.x - spot.extra / 2;
	const double top = spot.foot - spot.size;
	// Runs from 0 at the horizon to 1 at the canvas's lower edge. Haze is strongest at 0 and gone
	// from 0.4 onward.
	const double near = (spot.foot - scene.horizon) / (scene.canvas.height() - scene.horizon);
	const double haze = 0.45 * ui::smooth(0.4, 0, near);
	scene.canvas.rectangle(left - 4, spot.foot - 2, spot.extra + 8, 5, 2);
	scene.canvas.fill(rgb(0x1c1428, 0.3));
	pen.box(left, top, spot.extra, spot.size, lit(scene.light, rgb(0x9a948e), haze), 1);
	// The minimum of 4 keeps the courses of a low bank apart: a size of 6 would give only 2.7. It
	// also keeps both loops below moving forward.
	const double stone = std::max(4.0, spot.size * 0.45);
	for(double y = top + stone * 0.6; y < spot.foot - 1; y += stone)
	{
		pen.mark({at(left, y), at(left + spot.extra, y)}, 0.6, lit(scene.light, palette::ink, haze).faded(0.6));
		for(double x = left + stone * (0.6 + scene.canvas.random()); x < left + spot.extra;
			x += stone * (1.4 + 0.8 * scene.canvas.random()))
		{
			// The last course may be cut short, so its joints stop at the foot.
			pen.mark({at(x, y), at(x, std::min(y + stone, spot.foot))}, 0.6,
				lit(scene.light, palette::ink, haze).faded(0.6));
		}
	}
	// Painted last to cover the wall's upper edge. For a size of 40 the grass reaches 8.8 above
	// the top and 4.8 below it.
	pen.box(
		left - 2, top - spot.size * 0.22, spot.extra + 4, spot.size * 0.34, lit(scene.light, rgb(0x7fa65a), haze), 2);
}

// Raked lines in gravel around a stone.
void raked(Scene& scene, const Spot& spot)
{
	for(int ring = 1; ring < 9; ++ring)
	{
		const double half = spot.size * (0.5 + ring * 0.22);
		scene.canvas.ellipse(spot.x, spot.foot, half * 1.7, half * 0.72);
		scene.canvas.stroke(lit(scene.light, rgb(0x9c907e)).faded(0.5 - ring * 0.045), 1.5);
		scene.canvas.ellipse(spot.x, spot.foot + 1.6, half * 1.7, half * 0.72);
		scene.canvas.stroke(rgb(0xffffff, 0.5 - ring * 0.05), 1.2);
	}
}

// Flat stones to step on, from (x, foot) toward the eye: their size, and how many there are (0 = to the lower edge).
void steppingStones(Scene& scene, const Spot& spot)
{
	things::Pen pen(scene.canvas, 0.9);
	const double lower = scene.canvas.height() + 20;
	double y = spot.foot;
	// With no count given, only the growing y ends the loop, which therefore needs a size above
	// zero.
	for(int number = 0; y < lower && (spot.extra <= 0 || number < spot.extra); ++number)
	{
		// The lower bound of 1 avoids dividing by zero when the foot lies on or below the canvas's
		// edge.
		const double near = (y - spot.foot) / std::max(1.0, scene.canvas.height() - spot.foot);
		const double side = (number % 2 == 0 ? 0.75 : -0.75) + 0.7 * (scene.canvas.random() - 0.5);
		const double half = spot.size * (0.75 + 0.5 * near) * (0.8 + 0.35 * scene.canvas.random());
		const double x = spot.x + spot.size * (side + 2 * std::sin(near * 4));
		pen.blob({at(x - half, y), at(x - half * 0.5, y - half * 0.42), at(x + half * 0.6, y - half * 0.4),
					 at(x + half, y + half * 0.05), at(x + half * 0.4, y + half * 0.42),
					 at(x - half * 0.6, y + half * 0.38)},
			lit(scene.light, rgb(0xc9c2b8)));
		// Larger stones lie farther apart. At size 20, near 0 and a random value of 0.5, half is
		// about 14.6 and the next stone comes 19 lower.
		y += half * 1.3;
	}
}

void snowBank(Site& site)
{
	site.pen.line(0).blob({{-110, 2}, {-74, -40}, {-30, -34}, {6, -78}, {52, -60}, {78, -24}, {116, 2}}, rgb(0xf6faff));
	site.canvas.curve({{6, -70}, {40, -46}, {60, -10}, {110, 2}, {30, 2}, {10, -30}}, true);
	site.canvas.fill(rgb(0xb4c8de, 0.55));
	site.canvas.curve({{-72, -34}, {-46, -22}, {-36, 2}, {-80, 2}}, true);
	site.canvas.fill(rgb(0xb4c8de, 0.35));
}

// A noble's carriage on two great wheels, its shafts on a rest.
void carriage(Site& site)
{
	things::Pen& pen = site.pen;
	pen.cord({{-40, -36}, {-104, -22}}, 4, darkWood).box(-104, -24, 4, 25, darkWood, 0);
	pen.box(-42, -82, 84, 46, rgb(0x4b3a5e), 2)
		.box(-34, -76, 30, 34, rgb(0xe8d49a), 1)
		.box(4, -76, 30, 34, rgb(0xe8d49a), 1);
	for(int i = 1; i < 6; ++i)
	{
		pen.mark({at(-34 + i * 5, -76), at(-34 + i * 5, -42)}, 0.8, darkWood)
			.mark({at(4 + i * 5, -76), at(4 + i * 5, -42)}, 0.8, darkWood);
	}
	pen.blob({{-54, -80}, {-40, -95}, {0, -100}, {40, -95}, {54, -80}, {0, -86}}, things::shadow)
		.box(-46, -39, 92, 6, palette::gold, 1);
	pen.disc(4, -27, 28, 28, things::shadow).disc(4, -27, 22, 22, rgb(0xd8c8a8));
	for(int i = 0; i < 8; ++i)
	{
		// Each line crosses the whole wheel, so eight of them over half a turn make sixteen
		// spokes. The gold hub then covers their crossing.
		const double turn = i * ui::pi / 8;
		pen.mark({at(4 - 21 * std::cos(turn), -27 - 21 * std::sin(turn)),
					 at(4 + 21 * std::cos(turn), -27 + 21 * std::sin(turn))},
			2.4, darkWood);
	}
	pen.disc(4, -27, 6, 6, palette::gold);
}

// The gate through which the party leaves: two braziers before it.
void leaveGate(Site& site)
{
	things::Pen& pen = site.pen;
	for(const double side : {-1.0, 1.0})
	{
		pen.shape(
			{at(side * 24 - 2.6, -72), at(side * 24 + 2.6, -72), at(side * 26 + 2.8, 0), at(side * 26 - 2.8, 0)}, red);
	}
	pen.box(-26, -62, 52, 4.4, red, 0);
	site.roof(0, -70, 55, 13, rgb(0x5b6377));
	pen.box(-7, -69, 14, 9, palette::indigo.darker(0.4), 0.6);
	site.canvas.text("旅立", 0, -64.4, 5.4, ui::goldLight, Canvas::Face::Brush);
	for(const auto& [x, y] : Places{{-10, -34}, {16, -24}})
	{
		// y is both the bowl's height and, negated, the pole's length, so every pole ends on the
		// ground. It has to be negative.
		pen.box(x - 0.8, y, 1.6, -y, darkWood, 0).bowl(x, y, 6, 5, things::iron);
	}
}

void sparrow(Site& site)
{
	things::Pen& pen = site.pen;
	pen.blob({{-40, -44}, {-18, -78}, {20, -70}, {38, -38}, {14, -12}, {-20, -14}}, rgb(0xa87048));
	pen.shape({{32, -40}, {48, -58}, {46, -34}}, rgb(0x7a4c34))
		.disc(-20, -66, 21, 20, rgb(0x8f5a3c))
		.disc(-24, -58, 10, 9, palette::paper);
	pen.shape({{-40, -68}, {-50, -62}, {-40, -58}}, things::shadow).dot(-28, -70, 4, 4, palette::ink);
	pen.blob({{-6, -46}, {18, -52}, {32, -36}, {8, -28}}, rgb(0x7a4c34))
		.mark({{-8, -12}, {-10, 0}}, 4)
		.mark({{8, -12}, {8, 0}}, 4);
}

// The parasol that the story is about, open, where somebody has put it down.
void parasol(Site& site)
{
	static const Arguments look({"lean=-48", "away=58", "sun=yes", "radius=0.46"});
	// Must stay a named local: it holds the canvas state until the end of the function, so the
	// scaling below does not reach later drawing.
	const CanvasState moved(site.canvas);
	const double picture = site.canvas.width();
	cairo_scale(site.canvas.cairo(), 100 / picture, 100 / picture);
	// Given in picture units because the scale is already set. At a width of 400 the picture's
	// point (200, 348) lands on the origin and the whole is 100 wide.
	cairo_translate(site.canvas.cairo(), -picture / 2, -0.87 * picture);
	// Relies on a painter registered under this name, as the result is used at once.
	findPainter("parasol")->paint(site.canvas, look);
}

// The first slot takes painters of a Scene and Spot, the second those of a Site. Every row fills
// exactly one and leaves the other null.
constexpr Piece pieces[] = {
	{"bank", bank, nullptr},
	{"parasol", nullptr, parasol},
	{"leave-gate", nullptr, leaveGate},
	{"sparrow", nullptr, sparrow},
	{"carriage", nullptr, carriage},
	{"notice-board", nullptr, noticeBoard},
	{"stage", nullptr, stage},
	{"lantern-post", nullptr, lanternPost},
	{"paper-lantern", nullptr, paperLantern},
	{"stone-base", nullptr, stoneBase},
	{"snow-bank", nullptr, snowBank},
	{"kerb", kerb, nullptr},
	{"pond", pond, nullptr},
	{"raked", raked, nullptr},
	{"stepping-stones", steppingStones, nullptr},
};

}

std::span<const Piece> yardPieces()
{
	// The array has static storage, so the span stays valid after the return.
	return pieces;
}

}
