/*
 * Paints the title scene from back to front: sky, sun and clouds, then ridges, the town, the gate,
 * the figures, and at last mist and petals. Each step paints over the ones before it, so the order
 * in drawTitleArt is what creates the depth. Sky, clouds, ridges and mist are computed per place
 * with shade, while buildings are paths. Places are fixed numbers for a picture of 320 by 750, and
 * canvas.random() varies stars, windows, houses and petals.
 */
#include "InterfaceTitleArt.h"

#include "InterfaceOrnaments.h"

#include <array>

namespace ui {
namespace {

// The sun that nobody lets set.
constexpr double sunX = 160;
constexpr double sunY = 262;
constexpr double sunRadius = 104;
constexpr double horizon = 470;

// A colour and the height at which it is reached. skyAt needs the rows in rising order and at
// least two of them.
struct SkyStop
{
	double place = 0;
	Paint paint;
};

constexpr std::array sky{
	SkyStop{0, rgb(0x1c1240)},
	SkyStop{180, rgb(0x482160)},
	SkyStop{300, rgb(0x8e3566)},
	SkyStop{390, rgb(0xd15a58)},
	SkyStop{450, rgb(0xf2935a)},
	SkyStop{490, rgb(0xffd08a)},
	SkyStop{750, rgb(0xffd08a)},
};

Paint skyAt(double y)
{
	size_t i = 0;
	// Stops at the last pair, so that i + 1 stays within the table. For y = 200 it ends at i = 1
	// and blends the colours of 180 and 300 with a share of about 0.07. Heights beyond the table
	// are held at its ends by smooth, which cloudAt needs when it looks 70 further down.
	while(i + 2 < sky.size() && y > sky[i + 1].place)
	{
		++i;
	}
	return sky[i].paint.mixed(sky[i + 1].paint, smooth(sky[i].place, sky[i + 1].place, y));
}

// Long banks of cloud, lit from below by the low sun.
Paint cloudAt(double x, double y)
{
	// Dividing x by 95 but y by 21 stretches the banks to more than four times their height.
	const double bank = cloud(x / 95 + 3, y / 21, 12);
	// Clouds fade in between 60 and 200 and out between 455 and 500. The 0.1 added further down
	// lets thinner places count as cloud there.
	const double cover = smooth(0.5, 0.7, bank + 0.1 * smooth(260, 430, y)) * smooth(60, 200, y) * smooth(500, 455, y);
	// The same field 5 lower: where the bank is denser here than below, this is its under edge,
	// which takes the light. The lit colour comes from the sky 70 further down.
	const double below = cloud(x / 95 + 3, (y + 5) / 21, 12);
	const Paint shadow = skyAt(y).darker(0.28);
	const Paint lit = skyAt(y + 70).lighter(0.25);
	return shadow.mixed(lit, smooth(-0.02, 0.05, bank - below)).faded(cover * 0.72);
}

void drawSky(Canvas& canvas)
{
	shade(canvas, [](double, double y) { return skyAt(y); });
	for(int i = 0; i < 36; ++i)
	{
		// The product of two random numbers gathers the stars near the top, with a mean of 50 out
		// of 200. Since y stays within 200, the alpha of 0.7 - y / 320 never falls below 0.075.
		const double y = canvas.random() * canvas.random() * 200;
		canvas.glow(canvas.random() * canvas.width(), y, 0.8 + canvas.random() * 1.2, rgb(0xfff4dc, 0.7 - y / 320));
	}
	canvas.glow(sunX, sunY, sunRadius * 2.4, rgb(0xff8a4a, 0.6));
	canvas.glow(sunX, sunY, sunRadius * 1.5, rgb(0xffd08a, 0.5));
	shade(canvas, [](double x, double y) {
		const double v = (y - sunY) / sunRadius;
		const Paint face = rgb(0xffe9ae).mixed(rgb(0xf4653c), smooth(-0.9, 1.1, v));
		// The edge of the disc softens over about 0.6 units to either side of the radius of 104.
		return face.faded(smooth(1.006, 0.994, std::hypot((x - sunX) / sunRadius, v)));
	});
	// The clouds come last, so that they pass in front of the sun and the stars.
	shade(canvas, cloudAt);
}

void drawHills(Canvas& canvas)
{
	struct Ridge
	{
		double y = 0;
		double height = 0;
		double width = 0;
		Paint paint;
	};
	// Ordered from far to near, as each ridge fills everything below its crest and covers the one
	// before. Heights and widths shrink and the colours darken toward the viewer.
	constexpr std::array ridges{
		Ridge{462, 46, 70, rgb(0x9a4468)},
		Ridge{486, 34, 46, rgb(0x6c2e5a)},
		Ridge{506, 22, 30, rgb(0x4a2148)},
	};
	for(const Ridge& ridge : ridges)
	{
		const auto seed = static_cast<unsigned>(ridge.y);
		shade(canvas, [&](double x, double y) {
			// cloud lies between 0 and 1, so a crest stays between y - height and y: 416 to 462
			// for the first ridge.
			const double top = ridge.y - ridge.height * cloud(x / ridge.width, 0.5, seed);
			const Paint misty = ridge.paint.mixed(rgb(0xf2935a), 0.42 * smooth(ridge.y - 8, ridge.y + 40, y));
			return misty.faded(smooth(top - 0.5, top + 0.5, y));
		});
	}
}

// A tiled roof whose eaves curve upward, `w` wide at the eaves that lie at `y`.
void roof(Canvas& canvas, double x, double y, double w, double h, Paint paint)
{
	cairo_t* cairo = canvas.cairo();
	cairo_move_to(cairo, x - w / 2, y - h * 0.16);
	cairo_curve_to(cairo, x - w * 0.34, y - h * 0.12, x - w * 0.24, y - h * 0.6, x - w * 0.2, y - h);
	cairo_line_to(cairo, x + w * 0.2, y - h);
	cairo_curve_to(cairo, x + w * 0.24, y - h * 0.6, x + w * 0.34, y - h * 0.12, x + w / 2, y - h * 0.16);
	cairo_curve_to(cairo, x + w * 0.4, y + h * 0.06, x + w * 0.2, y + h * 0.1, x, y + h * 0.1);
	cairo_curve_to(cairo, x - w * 0.2, y + h * 0.1, x - w * 0.4, y + h * 0.06, x - w / 2, y - h * 0.16);
	// The path is kept for the thin bright edge that follows.
	canvas.fillVertical(paint.lighter(0.1), paint.darker(0.3), true);
	canvas.stroke(rgb(0xf2935a, 0.5), 0.5);
	// Gives six ribs, from -0.16 to 0.16. The bound of 0.17 leaves slack for rounding in the
	// repeated sum, so the last one is not lost. At the eaves they spread by 2.3, to 0.368 of the
	// width.
	for(double rib = -0.16; rib < 0.17; rib += 0.064)
	{
		cairo_move_to(cairo, x + w * rib, y - h);
		cairo_curve_to(
			cairo, x + w * rib * 1.2, y - h * 0.6, x + w * rib * 1.8, y - h * 0.15, x + w * rib * 2.3, y + h * 0.04);
	}
	canvas.stroke(paint.darker(0.45), 0.5);
	canvas.rectangle(x - w * 0.22, y - h * 1.1, w * 0.44, h * 0.14, 1);
	canvas.fill(paint.darker(0.35));
}

void house(Canvas& canvas, double x, double ground, double w, double h, Paint paint)
{
	const double eaves = ground - h * 0.5;
	// The wall reaches a tenth of h below the ground line, and its upper edge disappears under the
	// roof, which is drawn last.
	canvas.rectangle(x - w * 0.36, eaves, w * 0.72, h * 0.6);
	canvas.fill(paint.darker(0.35));
	// A width of 86 gives five windows, one of 58 three; a narrow house still gets two. About
	// three in four are brightly lit.
	const int windows = std::max(2, static_cast<int>(w / 15));
	for(int i = 0; i < windows; ++i)
	{
		const double place = x - w * 0.32 + (i + 0.5) * w * 0.64 / windows;
		canvas.rectangle(place - 2.6, eaves + h * 0.14, 5.2, h * 0.22);
		canvas.fill(rgb(0xffc766, canvas.random() < 0.75 ? 0.95 : 0.25));
	}
	canvas.glow(x, eaves + h * 0.25, w * 0.4, rgb(0xffa040, 0.22));
	roof(canvas, x, eaves, w, h * 0.5, paint);
}

void pagoda(Canvas& canvas, double x, double ground)
{
	const Paint paint = rgb(0x4a2038);
	double y = ground;
	// Built from the ground up: each storey is 7 narrower and 22 higher, and its wall covers the
	// ridge of the roof below.
	for(int floor = 0; floor < 5; ++floor)
	{
		const double w = 58 - floor * 7;
		canvas.rectangle(x - w * 0.28, y - 20, w * 0.56, 20);
		canvas.fill(paint.darker(0.3));
		canvas.rectangle(x - 2.5, y - 9, 5, 8);
		canvas.fill(rgb(0xffc766, 0.9));
		roof(canvas, x, y - 14, w, 12, paint);
		y -= 22;
	}
	// After the loop y lies 110 above the ground. The mast starts 4 below that, in front of the
	// top roof, and the rings join its path for one fill.
	canvas.rectangle(x - 0.9, y - 24, 1.8, 28);
	for(int ring = 0; ring < 5; ++ring)
	{
		canvas.rectangle(x - 3, y - 6 - ring * 3.4, 6, 1.2);
	}
	canvas.fill(paint.darker(0.4));
}

void drawCapital(Canvas& canvas)
{
	// The far buildings come first, and the near row, larger and darker, stands 36 lower and
	// overlaps them.
	pagoda(canvas, 262, 536);
	const Paint far = rgb(0x5a2848);
	for(const double x : {18.0, 74.0, 132.0, 196.0, 300.0})
	{
		house(canvas, x, 536 + canvas.random() * 6, 58 + canvas.random() * 16, 34, far);
	}
	const Paint near = rgb(0x3c1a38);
	for(const double x : {-6.0, 52.0, 268.0, 326.0})
	{
		house(canvas, x, 572 + canvas.random() * 6, 86, 50, near);
	}
}

// The gate before which the twelve stand.
void drawGate(Canvas& canvas)
{
	const Paint red = rgb(0xb5302a);
	const Paint dark = rgb(0x54121a);
	for(const double side : {-1.0, 1.0})
	{
		const auto x = static_cast<float>(160 + side * 74);
		const auto lean = static_cast<float>(side * 6);
		canvas.polygon({{x - 6, 470}, {x + 6, 470}, {x + lean + 8, 640}, {x + lean - 8, 640}});
		// The two posts are mirrored: the dark side of each faces the opening.
		canvas.fillHorizontal(side < 0 ? red : dark, side < 0 ? dark : red);
	}
	canvas.rectangle(66, 492, 188, 11, 1);
	canvas.fillVertical(red, dark);
	canvas.polygon({{46, 450}, {104, 459}, {160, 461}, {216, 459}, {274, 450}, {268, 472}, {160, 476}, {52, 472}});
	canvas.fillVertical(rgb(0x3a1420), red);
	// The tablet is drawn after both beams, as it hangs over the gap between them; 149 + 22 / 2
	// puts it on the middle line at 160.
	canvas.rectangle(149, 470, 22, 26, 1);
	canvas.fill(rgb(0x2a1020), true);
	canvas.stroke(palette::gold, 1.2);
	canvas.column("黄昏", 160, 483, 10, goldLight, Canvas::Face::Brush);
}

void drawCast(Canvas& canvas)
{
	// The place between the gate's posts stays free: there the game shows its mark to tap.
	struct Stand
	{
		double x = 0;
		double ground = 0;
		double height = 0;
		const char* spirit = "";
		const char* eyes = "normal";
		const char* mouth = "normal";
	};
	// Listed from the back row to the front, because later figures cover earlier ones. Ground and
	// height grow together: 640 and 150 at the back, 716 and 176 in front. Rows that leave out
	// eyes or mouth keep "normal".
	constexpr std::array stands{Stand{112, 640, 150, "rin", "normal", "open"},
		Stand{208, 640, 150, "hitoshiki", "smile"}, Stand{70, 644, 148, "hisame", "hosome"},
		Stand{250, 644, 148, "sakyo"}, Stand{28, 650, 150, "tenta", "smile", "open"}, Stand{294, 650, 150, "kuon"},
		Stand{52, 706, 168, "tsumugi", "normal", "open"}, Stand{268, 706, 168, "shino", "normal", "smile"},
		Stand{96, 712, 172, "kosuke"}, Stand{224, 712, 172, "ibuki"}, Stand{138, 716, 176, "mikoto"},
		Stand{182, 716, 176, "nagi"}};
	// Looked up once by name. If it is not found, the layers stay empty and the scene is finished
	// without figures.
	const PainterRow* figure = findPainter("character-figure");
	for(const Stand& stand : stands)
	{
		const double w = stand.height * 0.72;
		Canvas layer(w, stand.height, canvas.scale());
		if(figure != nullptr)
		{
			figure->paint(layer, Arguments({stand.spirit, stand.eyes, stand.mouth, "in=group"}));
		}
		// The stand names the middle of the feet, while lay wants the upper left corner: x 112,
		// ground 640 and height 150 give a layer 108 wide at (58, 490).
		lay(canvas, layer, 1, stand.x - w / 2, stand.ground - stand.height);
	}
}

}

void drawTitleArt(Canvas& canvas)
{
	drawSky(canvas);
	drawHills(canvas);
	drawCapital(canvas);
	drawGate(canvas);
	canvas.rectangle(0, 590, canvas.width(), 160);
	// This darkening starts at alpha 0 at 590 and is opaque at the lower border. It lies over gate
	// and town but behind the figures.
	canvas.fillVertical(rgb(0x2a1230, 0), rgb(0x160a1c));
	drawCast(canvas);
	// Mist over the ground, so that nobody stands on an edge.
	shade(canvas, [](double x, double y) {
		// The drift runs from 0 to 26; taking off 13 below lets the upper edge of the mist wander
		// evenly up and down by up to 13.
		const double drift = 26 * cloud(x / 70, y / 24, 31);
		return rgb(0xd88a74).mixed(rgb(0x5a2450), smooth(690, 750, y)).faded(0.9 * smooth(660, 712, y + drift - 13));
	});
	for(int i = 0; i < 70; ++i)
	{
		// One number sets both size and strength, so that large petals are also the clear ones and
		// seem near.
		const double depth = canvas.random();
		petalPath(canvas, canvas.random() * 320, canvas.random() * 740, 3 + 7 * depth, canvas.random() * 6.3);
		canvas.fill(rgb(0xffd3dc, 0.35 + 0.6 * depth));
	}
}

}
