#include "PlaceScene.h"

#include <array>

// Sky, mountains, mist, ground and water: what fills a picture from side to side.
namespace places {
namespace {

using ui::smooth;

Paint skyAt(const Light& light, double share)
{
	return share < 0.55 ? light.top.mixed(light.middle, smooth(0, 0.55, share))
						: light.middle.mixed(light.low, smooth(0.55, 1, share));
}

void sky(Scene& scene, const Spot&)
{
	const double depth = std::max(scene.horizon, 1.0);
	ui::shade(scene.canvas, [&](double, double y) { return skyAt(scene.light, std::min(1.0, y / depth)); });
}

// Sun or moon: its middle and its radius.
void sun(Scene& scene, const Spot& spot)
{
	const bool moon = scene.light.name == "night";
	scene.sunX = spot.x;
	const Paint face = moon                          ? rgb(0xfff6d8)
					   : scene.light.name == "curse" ? rgb(0xf0402c)
					   : scene.light.lamps > 0.7     ? rgb(0xffe9b0)
													 : rgb(0xfffdf0);
	Canvas& canvas = scene.canvas;
	canvas.glow(spot.x, spot.foot, spot.size * 4.5, face.faded(0.35));
	canvas.glow(spot.x, spot.foot, spot.size * 2, face.faded(0.6));
	canvas.ellipse(spot.x, spot.foot, spot.size, spot.size);
	canvas.fill(face);
}

// Banks of cloud whose lower rim catches the light: their lowest line, their height, how thick they are.
void clouds(Scene& scene, const Spot& spot)
{
	const auto seed = static_cast<unsigned>(spot.x);
	const double cover = spot.extra > 0 ? spot.extra : 0.5;
	const bool low = scene.light.lamps > 0.7;
	const double wide = low ? 100 : 78;
	const double high = low ? 20 : 34;
	ui::shade(scene.canvas, [&](double x, double y) {
		const double inside =
			smooth(spot.foot - spot.size, spot.foot - spot.size * 0.5, y) * smooth(spot.foot, spot.foot - 18, y);
		if(inside <= 0)
		{
			return Paint{0, 0, 0, 0};
		}
		const double bank = ui::cloud(x / wide, y / high, seed);
		const double share = smooth(0.66 - 0.26 * cover, 0.84 - 0.26 * cover, bank);
		const double below = ui::cloud(x / wide + 0.05, (y + (low ? 5 : -7)) / high, seed);
		const Paint shade = skyAt(scene.light, y / scene.horizon).darker(low ? 0.24 : 0.1);
		const Paint lit = low ? scene.light.low.lighter(0.2) : scene.light.low.lighter(0.75);
		return shade.mixed(lit, smooth(-0.05, 0.06, bank - below)).faded(0.86 * share * inside);
	});
}

// The shadow of a tree that stands behind the picture's upper edge: its foot, its length, and how far it leans.
void longShadow(Scene& scene, const Spot& spot)
{
	Canvas& canvas = scene.canvas;
	const Vec2 foot = things::at(spot.x, spot.foot);
	const Vec2 crown = things::at(spot.x + spot.extra, spot.foot + spot.size * 0.7);
	const double half = spot.size * 0.07;
	const Paint shade = rgb(0x40203c);
	cairo_push_group(canvas.cairo());
	canvas.polygon({foot - things::at(half * 0.5, 0), foot + things::at(half * 0.5, 0), crown + things::at(half, 0),
		crown - things::at(half, 0)});
	canvas.fill(shade);
	for(int i = 0; i < 14; ++i)
	{
		const double turn = i * 2.4;
		const double away = std::sqrt(i / 14.0);
		canvas.ellipse(crown.x + spot.size * 0.2 * away * std::cos(turn),
			crown.y + spot.size * 0.3 * away * std::sin(turn), spot.size * 0.1, spot.size * 0.08);
		canvas.fill(shade);
	}
	cairo_pop_group_to_source(canvas.cairo());
	cairo_paint_with_alpha(canvas.cairo(), 0.2);
}

// Stars down to the height x.
void stars(Scene& scene, const Spot& spot)
{
	for(int i = 0; i < 110; ++i)
	{
		const double y = scene.canvas.random() * spot.x;
		scene.canvas.glow(scene.canvas.random() * scene.canvas.width(), y, 0.7 + scene.canvas.random() * 1.5,
			rgb(0xfff8e0, 0.9 * (1 - y / spot.x)));
	}
}

// Smoke of a hearth: where it leaves the roof, and how high it rises; its number is how far the wind takes it.
void smoke(Scene& scene, const Spot& spot)
{
	const Paint paint = scene.light.low.lighter(0.5);
	for(int i = 0; i < 26; ++i)
	{
		const double share = i / 26.0;
		const double x = spot.x + spot.extra * share * share + spot.size * 0.05 * std::sin(share * 9) * (0.4 + share);
		scene.canvas.glow(
			x, spot.foot - spot.size * share, spot.size * (0.035 + 0.12 * share), paint.faded(0.34 * (1 - share)));
	}
}

// Birds on their way home: the middle of their flock, its width, and how many they are.
void birds(Scene& scene, const Spot& spot)
{
	things::Pen pen(scene.canvas, 0.8);
	for(int i = 0; i < spot.extra; ++i)
	{
		const double side = i % 2 == 0 ? 1 : -1;
		const int rank = (i + 1) / 2;
		const double x = spot.x + side * rank * spot.size / spot.extra;
		const double y = spot.foot + rank * spot.size / spot.extra * 0.42 + 2 * scene.canvas.random();
		const double wing = 3.4 + 1.2 * scene.canvas.random();
		pen.mark({things::at(x - wing, y - wing * 0.5), things::at(x - wing * 0.4, y - wing * 0.6), things::at(x, y),
					 things::at(x + wing * 0.4, y - wing * 0.6), things::at(x + wing, y - wing * 0.5)},
			1.1, scene.light.top.darker(0.55).faded(0.85));
	}
}

// A mountain chain: its foot, its height, how far away (0 to 1); x chooses its shape.
void ridge(Scene& scene, const Spot& spot)
{
	const auto seed = static_cast<unsigned>(spot.x);
	const double wide = 42 + spot.size * 0.55;
	const Paint slope = rgb(0x4a7a66).mixed(rgb(0x4f74c4), spot.extra);
	const Paint body = lit(scene.light, slope, 0.08 + 0.62 * spot.extra);
	ui::shade(scene.canvas, [&](double x, double y) {
		if(y < spot.foot - spot.size || y > spot.foot + 40)
		{
			return Paint{0, 0, 0, 0};
		}
		const double top = spot.foot - spot.size * (0.1 + 0.95 * ui::cloud(x / wide, 0.5, seed));
		const double fold = ui::cloud(x / 17 + (y - top) / 30, (y - top) / 34, seed + 5);
		const Paint face = body.mixed(scene.light.low, 0.2 * smooth(0.5, 0.68, fold) * (1 - spot.extra))
							   .darker(0.12 * smooth(0.5, 0.3, fold) * (1 - spot.extra));
		const Paint misty = face.mixed(scene.light.haze, 0.72 * smooth(spot.foot - spot.size * 0.45, spot.foot, y));
		return misty.faded(smooth(top - 0.5, top + 0.5, y) * smooth(spot.foot + 40, spot.foot + 10, y));
	});
}

// The one great mountain: its middle, its foot, its height, how far away.
void peak(Scene& scene, const Spot& spot)
{
	const Paint body = lit(scene.light, rgb(0x5c7a9c), 0.25 + 0.5 * spot.extra);
	const Paint snow = lit(scene.light, palette::snow, 0.2);
	ui::shade(scene.canvas, [&](double x, double y) {
		const double away = std::abs(x - spot.x) / spot.size;
		const double top = spot.foot - spot.size * std::clamp(1.04 / (1 + 3.1 * std::pow(away, 1.35)) - 0.2, 0.0, 0.8);
		const double depth = (y - top) / spot.size;
		const double line = 0.16 + 0.16 * ui::cloud(x / 9, y / 60, 3) - away * 0.3;
		const double side = smooth(-3, 3, x - spot.x + 12 * (ui::cloud(x / 20, y / 12, 8) - 0.5));
		const Paint face = (depth < line ? snow : body).darker(0.16 * side);
		return face.mixed(scene.light.haze, 0.8 * smooth(spot.foot - spot.size * 0.4, spot.foot, y))
			.faded(smooth(top - 0.5, top + 0.5, y) * smooth(spot.foot + 1, spot.foot - 1, y));
	});
}

// Mist around a height: its middle, its thickness, how dense.
void mist(Scene& scene, const Spot& spot)
{
	const double dense = spot.extra > 0 ? spot.extra : 0.6;
	ui::shade(scene.canvas, [&](double x, double y) {
		const double away = std::abs(y - spot.foot) / spot.size;
		return away >= 1 ? Paint{0, 0, 0, 0}
						 : scene.light.haze.lighter(0.12).faded(
							   dense * smooth(1, 0, away) * (0.35 + 0.9 * ui::cloud(x / 80, y / 15, 41)));
	});
}

// Plain haze between two heights, soft at its upper edge.
void veil(Scene& scene, const Spot& spot)
{
	ui::shade(scene.canvas, [&](double, double y) {
		return scene.light.haze.faded(
			smooth(spot.foot - spot.size, spot.foot - spot.size + 9, y) * (y < spot.foot ? 1 : 0));
	});
}

struct Ground
{
	std::string_view name;
	Paint near;
	Paint far;
	double grain = 0;
	double size = 1;
};
constexpr std::array<Ground, 8> grounds{{
	{"grass", rgb(0x6a9a52), rgb(0xafc97e), 0.34, 1.8},
	{"gravel", rgb(0xcdc2b0), rgb(0xece4d4), 0.2, 3.4},
	{"earth", rgb(0xb08a62), rgb(0xd8bb92), 0.24, 2},
	{"paving", rgb(0x8d8a94), rgb(0xc4c0c2), 0.14, 1.6},
	{"snow", rgb(0xc8d8ea), rgb(0xffffff), 0.1, 0.7},
	{"marsh", rgb(0x64607a), rgb(0xa594b4), 0.3, 1},
	{"rockfloor", rgb(0x6c6476), rgb(0x988ca0), 0.34, 1.4},
	{"moss", rgb(0x4d7a48), rgb(0x9ab870), 0.4, 1.5},
}};

// Ground from a line down to the lower edge, with its grain in perspective.
void layGround(Scene& scene, const Spot& spot, const Ground& ground)
{
	const double from = spot.foot != 0 ? spot.foot : scene.horizon;
	const double depth = spot.size > 0 ? spot.size : scene.canvas.height() - from;
	const double middle = scene.canvas.width() / 2;
	const Light& light = scene.light;
	ui::shade(scene.canvas, [&](double x, double y) {
		if(y < from - 1)
		{
			return Paint{0, 0, 0, 0};
		}
		const double near = (y - from) / depth;
		const double away = 1 / (near + 0.12);
		const double across = (x - middle) * away * 0.05 * ground.size;
		const double grain = 0.65 * ui::cloud(across, away * 16 * ground.size, 17) +
							 0.35 * ui::noise(across * 11, away * 120 * ground.size, 18) - 0.5;
		const Paint plain =
			ground.far.mixed(ground.near, smooth(0, 1, near)).lighter(std::max(0.0, grain) * ground.grain);
		const Paint paint = plain.darker(std::max(0.0, -grain) * ground.grain * 1.4);
		return lit(light, paint, 0.75 * smooth(0.3, 0, near)).faded(smooth(from - 0.6, from + 0.6, y));
	});
}

template <size_t Index>
void groundOf(Scene& scene, const Spot& spot)
{
	layGround(scene, spot, grounds[Index]);
}

// Still water: its far edge, its depth in the picture; the sky and a path of light lie upon it.
void water(Scene& scene, const Spot& spot)
{
	const double bottom = std::min(spot.foot + spot.size, scene.canvas.height() + 40);
	const Light& light = scene.light;
	const Paint deep = lit(light, rgb(0x355c80));
	ui::shade(scene.canvas, [&](double x, double y) {
		if(y < spot.foot - 1 || y > bottom + 12)
		{
			return Paint{0, 0, 0, 0};
		}
		const double near = (y - spot.foot) / spot.size;
		const double away = 1 / (near + 0.1);
		const double wave = ui::cloud((x - 160) * away * 0.011 + 7, away * 26, 23);
		const Paint mirror = skyAt(light, 1 - 0.75 * near).mixed(deep, 0.28 + 0.42 * near);
		const Paint face = mirror.lighter(0.4 * smooth(0.56, 0.7, wave)).darker(0.2 * smooth(0.46, 0.3, wave));
		const double column = spot.x > 0 ? std::exp(-std::pow((x - spot.x) / (10 + 46 * near), 2)) : 0;
		const double shore = 7 * (ui::cloud(x / 30, 2, 3) - 0.5);
		return face.mixed(light.low.lighter(0.5), column * (0.25 + 0.75 * smooth(0.48, 0.6, wave)))
			.faded(smooth(spot.foot - 0.6, spot.foot + 0.6, y) * smooth(bottom + 1 + shore, bottom - 1 + shore, y));
	});
}

// A way, or a ditch full of water, that runs to the lower edge: its far end, its width below; the extra number is the
// width there.
template <bool Water>
void way(Scene& scene, const Spot& spot)
{
	const double depth = scene.canvas.height() - spot.foot;
	const double far = spot.extra > 0 ? spot.extra : 10;
	const Light& light = scene.light;
	ui::shade(scene.canvas, [&](double x, double y) {
		const double near = (y - spot.foot) / depth;
		if(near < 0)
		{
			return Paint{0, 0, 0, 0};
		}
		const double middle =
			spot.x + (160 - spot.x) * smooth(0, 1, near) + 16 * std::sin(near * 5) * near * (1 - near);
		const double half = (far + (spot.size - far) * std::pow(near, 1.25)) / 2;
		const double rough = ui::cloud(x / 26, y / 9, 37);
		const double edge = half * (0.9 + 0.2 * rough);
		const Paint paint = (Water ? rgb(0xc4e4ee) : rgb(0xe6d2ab))
								.mixed(Water ? rgb(0x6aa6c6) : rgb(0xc6a67c), near)
								.darker(0.06 * smooth(0.6, 0.3, rough) + 0.07 * ui::noise(x / 1.6, y / 1.1, 6));
		return lit(light, paint, 0.5 * smooth(0.25, 0, near))
			.faded(0.92 * smooth(edge + 1.5, edge - 1.5, std::abs(x - middle)));
	});
}

// Shafts of light that fall from a place: how far they reach, how strong they are.
void rays(Scene& scene, const Spot& spot)
{
	const double strength = spot.extra > 0 ? spot.extra : 0.3;
	ui::shade(scene.canvas, [&](double x, double y) {
		const double away = std::hypot(x - spot.x, y - spot.foot);
		const double turn = std::atan2(x - spot.x, std::abs(y - spot.foot));
		const double shaft = smooth(0.45, 0.7, ui::noise(turn * 9 + 40, 0.5, 7));
		return rgb(0xfff4cc).faded(strength * shaft * smooth(spot.size, 0, away));
	});
}

// outflow:x,foot,width: the evening runs across the sky like water, and out of it at (x, foot).
void outflow(Scene& scene, const Spot& spot)
{
	constexpr std::array tones{rgb(0xffeeb4, 0.8), rgb(0xffc868, 0.7), rgb(0xff9c54, 0.7)};
	// A strand of the stream: from its inner edge (0) to its outer one (1).
	const auto strand = [&](double outward, const std::vector<double>& widths, Paint paint, double dryness) {
		const double x = spot.x + (outward - 0.5) * spot.size;
		const double y = spot.foot - 126 - outward * 74;
		scene.canvas.brush(
			{things::at(-20, y + 16 - 16 * outward), things::at(spot.x * 0.5, y - 4), things::at(x - 34, y + 8),
				things::at(x - 4, y + 44), things::at(x, spot.foot - 50), things::at(x + 2, spot.foot)},
			widths, paint, dryness);
	};
	scene.canvas.glow(spot.x, spot.foot - 60, spot.size * 1.3, rgb(0xffd890, 0.7));
	for(const double outward : {0.12, 0.37, 0.62, 0.87})
		strand(outward, {14, 20, 19, 15, 13, 14}, rgb(0xf08a4c, 0.5), 0);
	for(int i = 0; i < 15; ++i)
		strand(
			i / 14.0, {0.4, 2 + i % 4 * 0.8, 3, 2 + i % 3 * 0.9, 3}, tones[static_cast<size_t>(i) % tones.size()], 0.4);
}

// What drifts through the air: petals, sparks, snow; x says how many.
void drift(Scene& scene, Paint paint, double size, double count, bool glowing)
{
	Canvas& canvas = scene.canvas;
	for(int i = 0; i < count; ++i)
	{
		const double near = canvas.random();
		const double x = canvas.random() * canvas.width();
		const double y = canvas.random() * canvas.height();
		if(glowing)
		{
			canvas.glow(x, y, size * (0.5 + near * 1.4), paint.faded(0.9));
			continue;
		}
		ui::petalPath(canvas, x, y, size * (0.45 + near * 0.8), canvas.random() * 2 * ui::pi);
		canvas.fill(paint.faded(0.45 + 0.5 * near));
	}
}

void petals(Scene& scene, const Spot& spot)
{
	drift(scene, rgb(0xffd3dc), 8, spot.x, false);
}

void maples(Scene& scene, const Spot& spot)
{
	drift(scene, rgb(0xe8743a), 8, spot.x, false);
}

void fireflies(Scene& scene, const Spot& spot)
{
	drift(scene, rgb(0xe8ff9a), 6, spot.x, true);
}

void flakes(Scene& scene, const Spot& spot)
{
	drift(scene, rgb(0xffffff), 3, spot.x, true);
}

void embers(Scene& scene, const Spot& spot)
{
	drift(scene, rgb(0xff8a4a), 4, spot.x, true);
}

// Darkness at the sides and below, as strong as x says in hundredths.
void frame(Scene& scene, const Spot& spot)
{
	const double w = scene.canvas.width();
	const double h = scene.canvas.height();
	const Paint dark = scene.light.top.darker(0.7);
	ui::shade(scene.canvas, [&](double x, double y) {
		const double away = std::hypot((x / w - 0.5) * 1.5, (y / h - 0.45) * 1.2);
		return dark.faded(spot.x / 100 * smooth(0.45, 1.05, away));
	});
}

constexpr Piece pieces[] = {
	{"veil", veil, nullptr},
	{"sky", sky, nullptr},
	{"sun", sun, nullptr},
	{"clouds", clouds, nullptr},
	{"stars", stars, nullptr},
	{"long-shadow", longShadow, nullptr},
	{"smoke", smoke, nullptr},
	{"birds", birds, nullptr},
	{"ridge", ridge, nullptr},
	{"peak", peak, nullptr},
	{"mist", mist, nullptr},
	{"grass", groundOf<0>, nullptr},
	{"gravel", groundOf<1>, nullptr},
	{"earth", groundOf<2>, nullptr},
	{"paving", groundOf<3>, nullptr},
	{"snow", groundOf<4>, nullptr},
	{"marsh", groundOf<5>, nullptr},
	{"rockfloor", groundOf<6>, nullptr},
	{"moss", groundOf<7>, nullptr},
	{"water", water, nullptr},
	{"way", way<false>, nullptr},
	{"ditch", way<true>, nullptr},
	{"rays", rays, nullptr},
	{"outflow", outflow, nullptr},
	{"petals", petals, nullptr},
	{"maples", maples, nullptr},
	{"fireflies", fireflies, nullptr},
	{"flakes", flakes, nullptr},
	{"embers", embers, nullptr},
	{"frame", frame, nullptr},
};

}

std::span<const Piece> airPieces()
{
	return pieces;
}

}
