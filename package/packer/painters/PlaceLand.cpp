#include "PlaceScene.h"

#include <array>

// The land as old folding screens show it: from high above and at a slant, without a horizon, between banks of cloud
// with a gilded rim. It lies behind the quest map, under a grey veil that lets a third of each colour through. So its
// colours are strong, and its shapes are calm: nobody shall take one of these roofs for a house of the map.
namespace places {
namespace {

using things::at;
using ui::smooth;

// Two directions on the ground: one runs slightly up to the right, the other down to the right.
constexpr Vec2 across{0.94f, -0.34f};
constexpr Vec2 down{0.62f, 0.62f};
constexpr Vec2 origin{-60, 180};
// How far a picture reaches in them.
constexpr double left = -270;
constexpr double right = 450;
constexpr double far = -200;
constexpr double near = 640;

// Where a place on the ground, or above it, lies in the picture.
Vec2 see(double x, double y, double up = 0)
{
	return origin + across * static_cast<float>(x) + down * static_cast<float>(y) - at(0, up);
}

// A rectangle of the ground: its far left corner, its width and its depth.
struct Plot
{
	double x = 0;
	double y = 0;
	double w = 0;
	double d = 0;
};

// Divides the land into plots with streets between them, and fills them, the far ones first.
template <typename Fill>
void divide(double w, double d, double street, Fill fill)
{
	for(double y = far; y < near; y += d + street)
		for(double x = right; x > left; x -= w + street)
			fill(Plot{x, y, w, d});
}

void layFlat(Canvas& canvas, const Plot& plot, Paint paint, double up = 0)
{
	canvas.polygon({see(plot.x, plot.y, up), see(plot.x + plot.w, plot.y, up),
		see(plot.x + plot.w, plot.y + plot.d, up), see(plot.x, plot.y + plot.d, up)});
	canvas.fill(paint);
}

void raiseWall(Canvas& canvas, Vec2 from, Vec2 to, double low, double high, Paint paint)
{
	canvas.polygon({see(from.x, from.y, low), see(to.x, to.y, low), see(to.x, to.y, high), see(from.x, from.y, high)});
	canvas.fill(paint);
}

// Walls, a fence or a curtain around a plot, darker at the side that lies in the shade. `fill` draws what they hide.
template <typename Fill>
void enclose(Canvas& canvas, const Plot& plot, double height, Paint paint, Paint cap, Fill fill)
{
	auto corner = [&](double x, double y) {
		for(const auto& [low, face] : {std::pair{0.0, paint}, std::pair{height * 0.7, cap}})
		{
			raiseWall(canvas, at(x, plot.y), at(x, plot.y + plot.d), low, height, face.darker(0.25));
			raiseWall(canvas, at(plot.x, y), at(plot.x + plot.w, y), low, height, face);
		}
	};
	corner(plot.x + plot.w, plot.y);
	fill();
	corner(plot.x, plot.y + plot.d);
}

// The ground itself: two colours in long soft patches.
void wash(Canvas& canvas, Paint dark, Paint bright)
{
	ui::shade(canvas, [&](double x, double y) {
		const double patch = ui::cloud((x + y) / 130, (y - x * 0.36) / 44, 4);
		return dark.mixed(bright, smooth(0.3, 0.7, patch + 0.12 * (ui::noise(x / 5, y / 1.6, 5) - 0.5)));
	});
}

// The steps of a slope, about `wide` points each, with a dark edge that bends by so many points: fields, bare rock, or
// what is left of them.
void terraces(Canvas& canvas, double wide, double bend, Paint low, Paint high, Paint edge)
{
	ui::shade(canvas, [&](double x, double y) {
		const double bends = bend * (ui::noise(x / 105, y / 95, 8) + 0.14 * ui::noise(x / 28, y / 24, 9));
		const double height = (y + x * 0.2 + bends) / wide;
		const double step = std::floor(height);
		const double tone = smooth(0.3, 0.7, ui::noise(step * 3.7, x / 160, 2));
		return low.mixed(high, tone)
			.lighter(0.16 * (height - step))
			.mixed(edge, smooth(3, 1.6, (height - step) * wide));
	});
}

// The sun of these lands stands low beyond their upper left corner.
constexpr Paint lateShade = rgb(0x20101c, 0.36);

// The long shadow of a house of that height.
void shadePlot(Canvas& canvas, const Plot& plot, double height)
{
	canvas.polygon({see(plot.x + plot.w, plot.y), see(plot.x + plot.w, plot.y, height),
		see(plot.x + plot.w + height * 0.7, plot.y + height),
		see(plot.x + plot.w + height * 0.7, plot.y + plot.d + height * 1.6),
		see(plot.x + height * 0.7, plot.y + plot.d + height * 1.6), see(plot.x, plot.y + plot.d)});
	canvas.fill(lateShade);
}

// A tree from above: clumps of leaves, the upper left ones in the light.
void drawCrown(Canvas& canvas, Vec2 place, double size, Paint leaf)
{
	canvas.polygon({place + at(-size * 0.5, size * 0.6), place + at(size * 0.6, -size * 0.4),
		place + at(size * 2.6, size * 1.3), place + at(size * 1.9, size * 1.8)});
	canvas.fill(lateShade);
	for(int i = 0; i < 12; ++i)
	{
		const double light = i / 11.0;
		const double away = size * 0.66 * (1 - light);
		canvas.ellipse(place.x + away * std::cos(i * 2.4) - size * 0.2 * light,
			place.y + away * 0.8 * std::sin(i * 2.4) - size * 0.3 * light, size * 0.46, size * 0.38);
		canvas.fill(leaf.darker(0.4 * (1 - light)).lighter(0.2 * light * light));
	}
}

// A long house with its ridge along the street: the walls and the two slopes that can be seen.
void drawHouse(Canvas& canvas, const Plot& plot, Paint roof, Paint wall)
{
	constexpr double eaves = 11;
	const double ridge = eaves + plot.d * 0.3;
	const double middle = plot.y + plot.d / 2;
	const double front = plot.y + plot.d;
	const double end = plot.x + plot.w;
	shadePlot(canvas, plot, ridge * 0.5);
	raiseWall(canvas, at(plot.x, front), at(end, front), 0, eaves, wall);
	canvas.polygon({see(plot.x, plot.y), see(plot.x, front), see(plot.x, front, eaves), see(plot.x, middle, ridge),
		see(plot.x, plot.y, eaves)});
	canvas.fill(wall.darker(0.3));
	for(const auto& [edge, paint] : {std::pair{plot.y - 3, roof.darker(0.35)}, std::pair{front + 4, roof}})
	{
		canvas.polygon({see(plot.x - 3, edge, eaves - 1), see(end, edge, eaves - 1), see(end, middle, ridge),
			see(plot.x - 3, middle, ridge)});
		canvas.fill(paint);
	}
	for(double x = plot.x; x < end; x += 4)
	{
		canvas.polygon({see(x, middle, ridge), see(x, front + 4, eaves - 1)});
		canvas.stroke(roof.darker(0.22), 0.6);
	}
	canvas.polygon({see(plot.x - 3, middle, ridge), see(end, middle, ridge)});
	canvas.stroke(roof.lighter(0.3), 1.4);
}

// Rows of kitchen gardens with a hedge behind and lanterns before them. The board puts its own houses there.
void town(Scene& scene, const Spot&)
{
	Canvas& canvas = scene.canvas;
	wash(canvas, rgb(0xc04c38), rgb(0xf89858));
	divide(206, 58, 30, [&](const Plot& plot) {
		layFlat(canvas, {plot.x, plot.y, plot.w, 18}, rgb(0x606c28));
		for(double x = plot.w - 8; x > 0; x -= 18 + 26 * canvas.random())
			drawCrown(canvas, see(plot.x + x, plot.y + 7), 6 + 4 * canvas.random(), rgb(0x409040));
		for(double x = plot.w, width = 0; x > 26; x -= width + 1)
		{
			width = std::min(x, 26 + 34 * canvas.random());
			const Paint soil = rgb(0x783050).mixed(rgb(0xc85038), canvas.random()).mixed(scene.light.low, 0.12);
			const Plot bed{plot.x + x - width, plot.y + 18, width, 40};
			layFlat(canvas, bed, soil);
			for(double y = 4; y < bed.d - 3; y += 7)
				layFlat(canvas, {bed.x + 3, bed.y + y, bed.w - 6, 3}, soil.mixed(rgb(0x70a040), 0.6));
			const Vec2 lantern = see(plot.x + x - width / 2, plot.y + 66, 6);
			canvas.glow(lantern.x, lantern.y, 17, rgb(0xffd850));
		}
	});
}

// The old capital: a grid of wide avenues, and behind each white wall a manor with its garden.
void capital(Scene& scene, const Spot&)
{
	Canvas& canvas = scene.canvas;
	wash(canvas, rgb(0xf0a058), rgb(0xffdc98));
	divide(146, 124, 44, [&](const Plot& plot) {
		layFlat(canvas, plot, rgb(0x78b048));
		enclose(canvas, plot, 9, rgb(0xfff0d8), rgb(0x70606c), [&] {
			for(double x = 14; x < plot.w; x += 28)
				drawCrown(canvas, see(plot.x + x, plot.y + 16), 8 + 3 * canvas.random(),
					canvas.random() < 0.4 ? rgb(0xff90a8) : rgb(0x3c9048));
			drawHouse(canvas, {plot.x + 34, plot.y + 34, 78, 42}, rgb(0xb05830), rgb(0xffe0a0));
			const Vec2 pond = see(plot.x + 88, plot.y + 100);
			canvas.ellipse(pond.x, pond.y, 26, 9);
			canvas.fill(rgb(0x40a8d0));
		});
	});
}

// Tents around fires, with a long curtain about them.
void camp(Scene& scene, const Spot&)
{
	Canvas& canvas = scene.canvas;
	wash(canvas, rgb(0x401c58), rgb(0x9c5054));
	divide(170, 130, 60, [&](const Plot& plot) {
		layFlat(canvas, plot, rgb(0xc87840, 0.5));
		enclose(canvas, plot, 16, rgb(0xffe8d0), rgb(0x2838a0), [&] {
			for(const double x : {96.0, 24.0})
				drawHouse(canvas, {plot.x + x, plot.y + 24, 48, 40}, rgb(0xd0b090), rgb(0xc08c68));
			const Vec2 fire = see(plot.x + 80, plot.y + 96);
			canvas.glow(fire.x, fire.y, 60, rgb(0xff9030, 0.8));
			canvas.glow(fire.x, fire.y, 12, rgb(0xffffa0));
		});
	});
}

// Raked gravel, ways of flagstones, and moss behind vermilion fences.
void precinct(Scene& scene, const Spot&)
{
	Canvas& canvas = scene.canvas;
	wash(canvas, rgb(0xe89060), rgb(0xffc898));
	for(double y = far; y < near; y += 7)
	{
		canvas.polygon({see(left, y), see(right, y)});
		canvas.stroke(rgb(0x9c4850, 0.5), 1);
	}
	divide(23, 29, 1, [&](const Plot& stone) {
		const double column = std::fmod(right - stone.x, 216);
		if(column > 40 && column < 80)
			layFlat(canvas, stone, rgb(0x8c68a0).lighter(0.35 * canvas.random()));
	});
	divide(132, 126, 84, [&](const Plot& plot) {
		layFlat(canvas, plot, rgb(0x50802c));
		enclose(canvas, plot, 12, rgb(0xf83018), rgb(0x601838), [&] {
			for(double y = 16; y < plot.d - 10; y += 15)
				drawCrown(canvas, see(plot.x + 16 + 100 * canvas.random(), plot.y + y), 10 + 6 * canvas.random(),
					canvas.random() < 0.35 ? rgb(0xff6c20) : rgb(0x388040));
		});
	});
}

// A paved lot with a raised rim, and what the signs of its house throw on it.
void drawLot(Canvas& canvas, const Plot& plot, Paint paint, bool isLit)
{
	constexpr double rim = 3;
	constexpr Paint lights[] = {rgb(0xff4890), rgb(0x40f0ff), rgb(0xffe048), rgb(0xa070ff)};
	const double front = plot.y + plot.d;
	raiseWall(canvas, at(plot.x, plot.y), at(plot.x, front), 0, rim, paint.darker(0.5));
	raiseWall(canvas, at(plot.x, front), at(plot.x + plot.w, front), 0, rim, paint.darker(0.3));
	layFlat(canvas, plot, paint, rim);
	layFlat(canvas, {plot.x + 8, plot.y + 8, 20, 16}, paint.lighter(0.25), rim);
	const Paint glow = lights[static_cast<size_t>(canvas.random() * std::size(lights))];
	const Vec2 sign = see(plot.x + plot.w * (0.15 + 0.6 * canvas.random()), front);
	if(isLit)
		canvas.glow(sign.x, sign.y, 14, glow.faded(0.7));
}

// Streets with lanes and crossings around blocks of four lots, where the board puts its own towers; x is 1 at night.
void city(Scene& scene, const Spot& spot)
{
	Canvas& canvas = scene.canvas;
	const bool isLate = spot.x > 0;
	const Paint road = isLate ? rgb(0x401c6c) : rgb(0x784890);
	const Paint wall = isLate ? rgb(0x7c3c94) : rgb(0xe08878);
	const Paint line = rgb(0xffe8c0, 0.8);
	wash(canvas, road, road.mixed(rgb(0xff8050), 0.4));
	divide(146, 126, 44, [&](const Plot& block) {
		for(double x = -44; x < block.w; x += 14)
			layFlat(canvas, {block.x + x, block.y - 23, 8, 2}, line);
		for(double y = 6; y < 54; y += 8)
			layFlat(canvas, {block.x - 38, block.y + y, 30, 4}, line);
		layFlat(canvas, {block.x - 4, block.y - 4, block.w + 6, block.d + 6}, road.lighter(0.24));
		for(const double y : {2.0, 62.0})
			for(const double x : {74.0, 2.0})
			{
				const Paint paint = wall.mixed(rgb(0x30a0d0), 0.6 * canvas.random());
				drawLot(canvas, {block.x + x, block.y + y, 64, 54}, paint, canvas.random() < (isLate ? 0.7 : 0.35));
			}
	});
}

void strewTrees(Canvas& canvas, double gap)
{
	for(double y = 0; y < canvas.height(); y += gap)
		drawCrown(canvas, at(canvas.width() * canvas.random(), y), 7 + 6 * canvas.random(), rgb(0x388038));
}

void fields(Scene& scene, const Spot&)
{
	terraces(scene.canvas, 24, 60, rgb(0x4c8838), rgb(0xff9c68), rgb(0x501c2c));
	strewTrees(scene.canvas, 22);
}

// Bare rock with crystals that shine.
void cavern(Scene& scene, const Spot&)
{
	Canvas& canvas = scene.canvas;
	terraces(canvas, 40, 150, rgb(0x38186c), rgb(0x9858b8), rgb(0x100428));
	for(double y = 0; y < canvas.height(); y += 36)
	{
		const Vec2 foot = at(canvas.width() * canvas.random(), y);
		canvas.glow(foot.x, foot.y, 40, rgb(0x60d0ff, 0.5));
		for(const double lean : {-7.0, 6.0, 0.0})
		{
			canvas.polygon({foot + at(lean - 3, 0), foot + at(lean * 1.7 - 1, -14), foot + at(lean + 3, 1)});
			canvas.fill(rgb(0xa0f0ff).darker(lean < 0 ? 0.3 : 0));
		}
	}
}

void cursed(Scene& scene, const Spot&)
{
	terraces(scene.canvas, 44, 170, rgb(0x180018), rgb(0x901030), rgb(0xff5818));
}

// Moss and fallen leaves, roots that wind through them, and crowns that close towards the sides.
void wood(Scene& scene, const Spot&)
{
	Canvas& canvas = scene.canvas;
	wash(canvas, rgb(0x286c34), rgb(0xd89038));
	for(int i = 0; i < 15; ++i)
	{
		std::vector<Vec2> root;
		for(double x = -10; x < 140; x += 24)
			root.push_back(at(i % 2 == 0 ? x : 320 - x, i * 40 + x / 8 + 13 * std::sin(x / 22 + i * 2)));
		canvas.brush(root, {11, 8, 5, 3, 1}, rgb(0x581c24), 0);
		canvas.brush(root, {4, 3, 2, 1, 0.4}, rgb(0xd08048), 0.1);
	}
	for(double y = -10; y < 600; y += 17)
		for(double x = 24 * canvas.random() - 10; x < 340; x += 27)
			if(ui::noise(x / 70, y / 60, 21) + std::abs(x - 160) / 400 > 0.78)
				drawCrown(
					canvas, at(x, y), 17 + 6 * canvas.random(), canvas.random() < 0.2 ? rgb(0xf07820) : rgb(0x387c38));
}

// Bars with round ends one below the other, grown together: a bank of cloud or of sand. Its number says how many.
class Bank
{
public:
	Bank(Canvas& canvas, const Spot& spot) : thick_(7 + spot.size / 50)
	{
		const int count = std::max(1, static_cast<int>(spot.extra));
		for(int i = 0; i < count; ++i)
		{
			const double half = spot.size / 2 * (i == count / 2 ? 1 : 0.3 + 0.5 * canvas.random());
			const double aside = (spot.size / 2 - half) * (i % 2 == 0 ? 1 : -1) * (0.2 + 0.8 * canvas.random());
			bars_.push_back({spot.x + aside, spot.foot + (i - count / 2) * thick_ * 1.5, half - thick_});
		}
	}

	// How deep a place lies inside; below 0 it lies outside.
	double depth(double x, double y) const
	{
		double away = 1000;
		for(const Bar& bar : bars_)
		{
			const double next = std::hypot(std::max(0.0, std::abs(x - bar.x) - bar.half), y - bar.y) - thick_;
			// Where two bars meet, the corner is round.
			const double both = std::max(0.0, 1 - std::abs(away - next) / 10);
			away = std::min(away, next) - 2.5 * both * both;
		}
		return -away;
	}

private:
	struct Bar
	{
		double x = 0;
		double y = 0;
		double half = 0;
	};
	std::vector<Bar> bars_;
	double thick_ = 0;
};

struct Water
{
	Paint rim = rgb(0xffb868);
	Paint shallow = rgb(0x60c8c0);
	Paint deep = rgb(0x1858a0);
	Paint crest = rgb(0xffd8a0);
};

// Water by its depth, which is below 0 on land: sand at its rim, shallows, and the lines of its current.
template <typename DepthAt>
void flood(Canvas& canvas, DepthAt depthAt, const Water& water = {})
{
	ui::shade(canvas, [&](double x, double y) {
		const double depth = depthAt(x, y);
		if(depth < 0)
			return water.rim.faded(smooth(-16, -8, depth));
		const double line = depth / 9 + 3 * ui::cloud(x / 90, y / 50, 31);
		const double crest = smooth(0.12, 0.04, std::abs(line - std::round(line)));
		return water.shallow.mixed(water.deep, smooth(0, 26, depth)).mixed(water.crest, 0.55 * crest);
	});
}

// A broad river whose arms part and meet again around long islands.
void river(Scene& scene, const Spot&)
{
	struct Arm
	{
		double x = 0;
		double reach = 0;
		double length = 0;
		double half = 0;
	};
	constexpr Arm arms[] = {{70, 62, 74, 44}, {168, 74, 96, 40}, {266, -66, 82, 46}};
	terraces(scene.canvas, 46, 130, rgb(0x609038), rgb(0xffa060), rgb(0x803820));
	strewTrees(scene.canvas, 15);
	flood(scene.canvas, [&](double x, double y) {
		double depth = -100;
		for(const Arm& arm : arms)
		{
			const double aside = std::abs(x - arm.x - arm.reach * std::sin(y / arm.length));
			const double slope = arm.reach / arm.length * std::cos(y / arm.length);
			depth = std::max(depth, arm.half + 8 * std::sin(y / 37) - aside / std::hypot(1, slope));
		}
		return depth;
	});
}

// One that never sees the sky.
void darkRiver(Scene& scene, const Spot&)
{
	const auto depthAt = [](double x, double y) {
		return 44 + 8 * std::sin(y / 37) - 0.9 * std::abs(x - 190 - 60 * std::sin(y / 105));
	};
	flood(scene.canvas, depthAt, {rgb(0x1c0c40), rgb(0x285078), rgb(0x081838), rgb(0x60a0d0)});
}

// Quays between basins, with what ships have brought.
void harbour(Scene& scene, const Spot&)
{
	constexpr Paint crates[] = {rgb(0xd84838), rgb(0x3878b8), rgb(0xf0a030), rgb(0x50a070)};
	Canvas& canvas = scene.canvas;
	flood(canvas, [](double x, double y) { return 20 + 0.8 * y + 0.3 * x; });
	divide(250, 104, 66, [&](const Plot& quay) {
		raiseWall(canvas, at(quay.x, quay.y), at(quay.x, quay.y + quay.d), -9, 0, rgb(0x602c48));
		raiseWall(canvas, at(quay.x, quay.y + quay.d), at(quay.x + quay.w, quay.y + quay.d), -9, 0, rgb(0x803c50));
		layFlat(canvas, quay, rgb(0xe89878));
		for(const double y : {14.0, 56.0})
			for(double x = quay.w - 44; x > 8; x -= 38)
				if(canvas.random() < 0.62)
				{
					const Plot crate{quay.x + x, quay.y + y, 32, 15};
					const Paint paint = crates[static_cast<size_t>(canvas.random() * std::size(crates))];
					shadePlot(canvas, crate, 12);
					raiseWall(canvas, at(crate.x, crate.y), at(crate.x, crate.y + crate.d), 0, 12, paint.darker(0.5));
					raiseWall(canvas, at(crate.x, crate.y + crate.d), at(crate.x + crate.w, crate.y + crate.d), 0, 12,
						paint.darker(0.28));
					layFlat(canvas, crate, paint, 12);
				}
	});
}

// Pampas grass as far as one sees, bent by the wind, with paths that somebody has trodden.
void plumes(Scene& scene, const Spot&)
{
	Canvas& canvas = scene.canvas;
	terraces(canvas, 90, 120, rgb(0xa85018), rgb(0xff9c28), rgb(0x602010));
	for(double y = 4; y < canvas.height() + 16; y += 7)
		for(double x = 20 * canvas.random() - 10; x < canvas.width(); x += 12 + 16 * canvas.random())
		{
			const double wind = 0.5 + ui::cloud(x / 70, y / 50, 6);
			if(wind < 0.98)
				continue;
			const Vec2 foot = at(x, y + 7 * canvas.random());
			const Vec2 tip = foot + at(8 * wind, -15);
			canvas.curve({foot, foot + at(1, -7), tip});
			canvas.stroke(rgb(0x784820), 1.1);
			canvas.curve({foot + at(3, -10), tip, tip + at(6 * wind, 3)});
			canvas.stroke(rgb(0xffe0a0), 3.2);
		}
}

// Banks of sand with pines, and open water between them.
void lake(Scene& scene, const Spot&)
{
	Canvas& canvas = scene.canvas;
	const std::array banks{Bank(canvas, {20, 60, 210, 4}), Bank(canvas, {310, 210, 230, 5}),
		Bank(canvas, {0, 350, 190, 4}), Bank(canvas, {290, 500, 250, 5})};
	wash(canvas, rgb(0xd89048), rgb(0xffb868));
	flood(canvas, [&](double x, double y) {
		double depth = 1000;
		for(const Bank& bank : banks)
			depth = std::min(depth, -bank.depth(x, y));
		return depth;
	});
	for(const auto& [x, y] : things::Places{{18, 46}, {44, 66}, {300, 190}, {268, 214}, {310, 226}, {14, 344},
			{38, 362}, {286, 480}, {250, 506}, {306, 512}})
		drawCrown(canvas, at(x, y), 9 + 6 * canvas.random(), rgb(0x3c7050));
}

// A bank of cloud with a gilded rim: pale, because gold itself turns into mud under the veil, and a shadow on the land
// below.
void goldCloud(Scene& scene, const Spot& spot)
{
	const Bank bank(scene.canvas, spot);
	const Paint high = rgb(0xfff4dc);
	const Paint low = rgb(0xffc888).mixed(scene.light.middle, 0.12);
	ui::shade(scene.canvas, [&](double x, double y) {
		const double depth = bank.depth(x, y);
		if(depth < 0)
			return rgb(0x2a1020, 0.5 * smooth(-9, 3, bank.depth(x - 1, y - 6)));
		return low.mixed(high, smooth(18, -26, y - spot.foot + 12 * ui::cloud(x / 60, y / 14, 12) - 6))
			.mixed(rgb(0xffb020), smooth(1.4, 0.7, std::abs(depth - 2.4)))
			.mixed(rgb(0x702c30), smooth(1.4, 0.7, depth));
	});
}

// What the board's veil takes from the colours is given to them before: they are stronger than they will be seen.
void beforeVeil(Scene& scene, const Spot&)
{
	ui::eachPixel(scene.canvas, [](uint32_t& pixel, double, double) {
		const std::array shown{pixel >> 16 & 255, pixel >> 8 & 255, pixel & 255};
		const double grey = 0.3 * shown[0] + 0.59 * shown[1] + 0.11 * shown[2];
		uint32_t strong = pixel >> 24;
		for(const uint32_t part : shown)
			strong =
				strong << 8 | static_cast<uint32_t>(std::clamp((grey + (part - grey) * 1.5) * 1.06 + 8, 0.0, 255.0));
		pixel = strong;
	});
}

// The light of the hour upon the land, which keeps its colours strong: bright where the sun stands, deep in the far
// corner. With a number, a strip of pale sky lies across it at that height.
void lateLight(Scene& scene, const Spot& spot)
{
	cairo_t* cairo = scene.canvas.cairo();
	CanvasState state(scene.canvas);
	cairo_set_operator(cairo, CAIRO_OPERATOR_OVERLAY);
	const auto paint = [&](cairo_pattern_t* pattern, std::initializer_list<std::pair<double, Paint>> stops) {
		for(const auto& [place, colour] : stops)
			cairo_pattern_add_color_stop_rgba(pattern, place, colour.red, colour.green, colour.blue, colour.alpha);
		cairo_set_source(cairo, pattern);
		cairo_paint(cairo);
		cairo_pattern_destroy(pattern);
	};
	const Paint bright = scene.light.low;
	const Paint deep = scene.light.top;
	paint(cairo_pattern_create_radial(30, -40, 40, 30, -40, 660),
		{{0, bright}, {0.6, bright.faded(0)}, {0.6, deep.faded(0)}, {1, deep.faded(0.7)}});
	if(spot.x <= 0)
		return;
	cairo_set_operator(cairo, CAIRO_OPERATOR_OVER);
	paint(cairo_pattern_create_linear(0, spot.x - 50, 33, spot.x + 42),
		{{0, bright.faded(0)}, {0.4, bright.faded(0.55)}, {0.6, bright.faded(0.55)}, {1, bright.faded(0)}});
}

constexpr Piece pieces[] = {
	{"late-light", lateLight, nullptr},
	{"harbour-land", harbour, nullptr},
	{"plume-land", plumes, nullptr},
	{"town-land", town, nullptr},
	{"capital-land", capital, nullptr},
	{"camp-land", camp, nullptr},
	{"shrine-land", precinct, nullptr},
	{"city-land", city, nullptr},
	{"field-land", fields, nullptr},
	{"cave-land", cavern, nullptr},
	{"cursed-land", cursed, nullptr},
	{"wood-land", wood, nullptr},
	{"river-land", river, nullptr},
	{"dark-river", darkRiver, nullptr},
	{"lake-land", lake, nullptr},
	{"gold-cloud", goldCloud, nullptr},
	{"before-veil", beforeVeil, nullptr},
};

}

std::span<const Piece> landPieces()
{
	return pieces;
}

}
