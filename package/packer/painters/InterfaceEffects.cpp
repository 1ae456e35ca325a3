/*
 * Paints the lights, rings, petals, ink and magic circles that effects are built from. A request
 * comes in through the table at the end, which ties a name to a function that takes the canvas and
 * its arguments. The lights are formulas: `light` measures where a pixel lies with `around`, asks
 * the painter's lambda for a strength and uses it as the opacity of `palette::snow`. The other
 * painters lay paths and fill or stroke them, often in layers from back to front. They share no
 * state but the canvas, whose `random()` places the scattered parts.
 */
#include "InterfaceFamilies.h"
#include "InterfaceOrnaments.h"

#include <array>
#include <string>

namespace ui {
namespace {

// Where a pixel lies, seen from the middle of the picture: the edge is 1 away.
struct Around
{
	// A corner is 1.41 away, so a light has to reach 0 by 1 if the border is not to cut it.
	double away = 0;
	// In radians from -pi to pi, with 0 to the right; it jumps at the left, where formulas must
	// close.
	double angle = 0;
	double u = 0;
	double v = 0;
};

// Both axes are scaled on their own, so a picture that is not square gets oval lights. In a width
// of 200, x = 150 gives u = 0.5.
Around around(const Canvas& canvas, double x, double y)
{
	const double u = 2 * x / canvas.width() - 1;
	const double v = 2 * y / canvas.height() - 1;
	return {std::hypot(u, v), std::atan2(v, u), u, v};
}

// Noise that closes when the angle has gone round.
double ringNoise(double angle, double hills, unsigned seed)
{
	// Walks a circle of radius `hills` through the noise plane, so both ends of the angle meet at
	// one point. A larger circle is a longer way and gives more bumps. The centre at 20 keeps the
	// coordinates positive while `hills` is below 20.
	return noise(20 + std::cos(angle) * hills, 20 + std::sin(angle) * hills, seed);
}

// A template, so that each painter's lambda is called directly for the pixels, without a wrapper
// around it.
template <typename Light>
void light(const Canvas& canvas, Light strength)
{
	shade(canvas, [&](double x, double y) { return palette::snow.faded(strength(around(canvas, x, y))); });
}

// A ball of light: `light-ball [core=] [rim=]`.
void lightBall(Canvas& canvas, const Arguments& arguments)
{
	const double core = arguments.namedNumber("core", 0.22);
	const double rim = arguments.namedNumber("rim");
	light(canvas, [&](const Around& place) {
		const double halo = std::pow(smooth(1, 0, place.away), 2.2);
		const double ring = rim * std::exp(-std::pow((place.away - 0.62) / 0.07, 2));
		// With the default core of 0.22 the heart is full up to 0.17 and gone at 0.34; halo and
		// ring are added to it.
		return smooth(core + 0.12, core - 0.05, place.away) + halo + ring;
	});
}

// Light that bursts out in many rays.
void burst(Canvas& canvas, const Arguments& arguments)
{
	const double hills = arguments.namedNumber("rays", 9);
	light(canvas, [&](const Around& place) {
		// Squaring the noise keeps most rays short and lets a few shoot out. Noise of 0.5 gives
		// 0.4 and a reach of 0.6; the cap at 1 ends the longest at 0.97, before the border.
		const double ray = std::pow(ringNoise(place.angle, hills, 3), 2) * 1.6;
		const double reach = 0.35 + 0.62 * std::min(1.0, ray);
		return smooth(reach, reach * 0.15, place.away) + std::pow(smooth(0.8, 0, place.away), 2);
	});
}

// A billow of lit smoke: `light-smoke [density=]`.
void lightSmoke(Canvas& canvas, const Arguments& arguments)
{
	const double density = arguments.namedNumber("density", 1);
	const auto seed = static_cast<unsigned>(arguments.namedNumber("seed", 2));
	light(canvas, [&](const Around& place) {
		const double billow = cloud(place.u * 2.6 + 5, place.v * 2.6 + 5, seed);
		// The billow moves the edge of the body: 0.5 leaves it, 1 counts the pixel as 0.35 further
		// out, 0 as 0.35 further in. That can carry smoke past the border, hence the last factor
		// below, which closes it between 0.85 and 1.
		const double body = smooth(0.95, 0.15, place.away + (billow - 0.5) * 0.7);
		return body * (0.35 + 0.65 * smooth(0.3, 0.7, billow)) * density * smooth(1, 0.85, place.away);
	});
}

// A wide soft light with dust dancing in it: `soft-light [dust=] [colour=]`.
void softLight(Canvas& canvas, const Arguments& arguments)
{
	light(canvas, [](const Around& place) { return 0.9 * std::pow(smooth(1, 0, place.away), 1.7); });
	const int count = static_cast<int>(arguments.namedNumber("dust", 26));
	for(int i = 0; i < count; ++i)
	{
		const double angle = canvas.random() * 2 * pi;
		// The root spreads the dust evenly over the area; without it the motes would crowd in the
		// middle. A draw of 0.25 lands at half the full 0.42, and the circle within holds a
		// quarter of the area.
		const double away = std::sqrt(canvas.random()) * 0.42;
		const double size = canvas.width() * (0.006 + 0.014 * canvas.random());
		canvas.glow(canvas.width() * (0.5 + away * std::cos(angle)), canvas.height() * (0.5 + away * std::sin(angle)),
			size * 2.4, palette::snow.faded(0.9));
	}
	// Light and dust are laid in snow first; the dye comes last so that it meets both.
	const Paint colour = named(arguments.named("colour"));
	dye(canvas, colour, colour);
}

// Joins eight points, by turns a tip at `reach` and a waist at a tenth of it. Angles start at the
// top and go clockwise, since y grows downward: i = 0 is the upper tip, i = 2 the right one.
void sparkle(Canvas& canvas, double x, double y, double reach, double alpha)
{
	const double waist = reach * 0.1;
	std::vector<Vec2> points;
	for(int i = 0; i < 8; ++i)
	{
		const double radius = i % 2 == 0 ? reach : waist;
		const double angle = i * pi / 4;
		points.push_back({float(x + std::sin(angle) * radius), float(y - std::cos(angle) * radius)});
	}
	canvas.polygon(points);
	canvas.fill(palette::snow.faded(alpha));
	canvas.glow(x, y, reach * 0.55, palette::snow.faded(alpha * 0.8));
}

// Many small four-pointed sparkles in a circle: `glitter [count=]`.
void glitter(Canvas& canvas, const Arguments& arguments)
{
	const int count = static_cast<int>(arguments.namedNumber("count", 22));
	const double half = canvas.width() / 2;
	for(int i = 0; i < count; ++i)
	{
		// Evenly over the circle, as seeds stand in a sunflower.
		const double away = std::sqrt((i + 0.5) / count) * half * 0.8;
		// 2.39996 is the golden angle in radians, which keeps neighbours from lining up in spokes;
		// the random part loosens the pattern.
		const double angle = i * 2.39996 + canvas.random() * 0.5;
		const double reach = half * (0.07 + 0.13 * canvas.random());
		sparkle(
			canvas, half + std::cos(angle) * away, half + std::sin(angle) * away, reach, 0.55 + 0.45 * canvas.random());
	}
}

// The long spark that a flying ball drops: bright near its foot, thin at its top.
void spark(Canvas& canvas, const Arguments&)
{
	light(canvas, [](const Around& place) {
		const double way = (place.v + 1) / 2;
		// Swells from 0.02 at the top to 0.18 between 0.78 and 0.86 of the way down, then narrows.
		// The 0.02 also keeps the division below from meeting zero.
		const double width = 0.02 + 0.16 * std::pow(smooth(0, 0.78, way), 2) * smooth(1, 0.86, way);
		return std::exp(-std::pow(place.u / width, 2)) * smooth(0.02, 0.35, way) * smooth(1, 0.9, way);
	});
	canvas.glow(canvas.width() / 2, canvas.height() * 0.8, canvas.width() * 0.18, palette::snow);
}

// Light that rises from the lower edge like a fan, with motes in it.
void shaft(Canvas& canvas, const Arguments&)
{
	light(canvas, [](const Around& place) {
		const double height = (1 - place.v) / 2;
		const double spread = 0.3 + 0.62 * height;
		// Dividing by the spread makes the streaks fan out with the beam: one at u = 0.15 at the
		// foot stands at 0.46 at the top. The fixed second coordinate keeps them straight.
		const double beam = 0.6 + 0.4 * noise(place.u / spread * 6 + 9, 0.5, 6);
		// Its foot fades as softly as its sides.
		return smooth(spread, spread * 0.25, std::abs(place.u)) * std::pow(smooth(0.98, 0, height), 1.4) *
			   smooth(0, 0.22, height) * beam;
	});
	for(int i = 0; i < 16; ++i)
	{
		// One draw rules place and brightness: higher motes scatter wider, from 0.35 to 0.85 of
		// the width, and fade from 1 to 0.4.
		const double height = canvas.random();
		const double x = canvas.width() * (0.5 + (canvas.random() - 0.5) * (0.35 + 0.5 * height));
		sparkle(canvas, x, canvas.height() * (0.94 - 0.8 * height), canvas.width() * (0.015 + 0.025 * canvas.random()),
			1 - 0.6 * height);
	}
}

// A ring as if struck with the side of the brush.
void hitRing(Canvas& canvas, const Arguments&)
{
	light(canvas, [](const Around& place) {
		// The ring wavers between 0.67 and 0.81, three times in a round. The factor must stay a
		// whole number, or the ring would not close.
		const double middle = 0.74 + 0.07 * std::sin(place.angle * 3);
		// The noise must not be negative here, since `pow` with the exponent 1.5 would give NaN.
		const double width = 0.03 + 0.13 * std::pow(ringNoise(place.angle, 2.5, 5), 1.5);
		const double hair = 0.55 + 0.45 * noise(place.away * 60, place.angle * 2, 8);
		return smooth(width, width * 0.4, std::abs(place.away - middle)) * hair * smooth(1, 0.94, place.away);
	});
}

// A thin bright ring with a wide glow: `light-ring [radius=] [width=]`.
void lightRing(Canvas& canvas, const Arguments& arguments)
{
	const double radius = arguments.namedNumber("radius", 0.74);
	const double width = arguments.namedNumber("width", 0.05);
	light(canvas, [&](const Around& place) {
		const double distance = std::abs(place.away - radius);
		// At the default width the line is full up to 0.015 from its middle and gone at 0.05,
		// while the glow still has about 0.2 at 0.13. `width` must be above 0, as the glow divides
		// by it.
		return smooth(width, width * 0.3, distance) +
			   0.55 * std::exp(-std::pow(distance / (width * 2.6), 2)) * smooth(1, 0.9, place.away);
	});
}

// A flash in the shape of a four-pointed star.
void star(Canvas& canvas, const Arguments&)
{
	light(canvas, [](const Around& place) {
		const double a = std::abs(place.u);
		const double b = std::abs(place.v);
		// Each arm fades along one axis and narrows across the other. 1.05 instead of 1 leaves the
		// arm a little width at the border, where a or b is 1, so nothing is divided by zero.
		const double arms = std::max(smooth(0.96, 0, a) * std::exp(-std::pow(b / (0.035 * (1.05 - a)), 2)),
			smooth(0.96, 0, b) * std::exp(-std::pow(a / (0.035 * (1.05 - b)), 2)));
		// Distances from the two diagonals; 1.414 is the root of 2. They turn the same cross by 45
		// degrees for the shorter arms.
		const double p = std::abs(place.u + place.v) / 1.414;
		const double q = std::abs(place.u - place.v) / 1.414;
		const double small = std::max(smooth(0.45, 0, p) * std::exp(-std::pow(q / 0.02, 2)),
			smooth(0.45, 0, q) * std::exp(-std::pow(p / 0.02, 2)));
		return arms + 0.7 * small + std::pow(smooth(0.5, 0, place.away), 2);
	});
}

// Cherry petals: `petals [count=] [size=share]`. None is cut by an edge, so that the picture can stand beside itself
// with any gap between.
void petals(Canvas& canvas, const Arguments& arguments)
{
	const int count = static_cast<int>(arguments.namedNumber("count", 46));
	for(int i = 0; i < count; ++i)
	{
		const double across = canvas.random();
		const double down = canvas.random();
		// One draw stands for nearness: a near petal is both larger, up to 1.4 times the given
		// size, and more opaque, up to 0.95.
		const double depth = canvas.random();
		const double length = canvas.width() * arguments.namedNumber("size", 0.052) * (0.4 + depth);
		const double turn = canvas.random() * 2 * pi;
		const double squeeze = 0.45 + 0.55 * canvas.random();
		const double alpha = 0.3 + 0.65 * depth;
		// Maps a share of 0 to 1 onto a centre that stays half a length from both edges: a length
		// of 10 in a side of 100 gives 5 to 95.
		const auto within = [&](double share, double side) { return length / 2 + share * (side - length); };
		const CanvasState state(canvas);
		cairo_translate(canvas.cairo(), within(across, canvas.width()), within(down, canvas.height()));
		// Cairo applies the last transform to the shape first, so the petal is squeezed across its
		// own width and then turned. The other order would skew it.
		cairo_rotate(canvas.cairo(), turn);
		cairo_scale(canvas.cairo(), squeeze, 1);
		petalPath(canvas, 0, length / 2, length, 0);
		canvas.fillVertical(palette::snow.faded(alpha), rgb(0xd8d8d8, alpha * 0.75));
	}
}

// Words that stand around the middle, their heads outward.
void ringOfSigns(Canvas& canvas, std::u32string_view signs, double radius, double size, Paint paint)
{
	// The centre uses `half` for both axes, so the picture is expected to be square; other round
	// figures here count on the same.
	const double half = canvas.width() / 2;
	for(size_t i = 0; i < signs.size(); ++i)
	{
		CanvasState state(canvas);
		cairo_translate(canvas.cairo(), half, half);
		// Each sign is written straight up in its own turned frame. The first stands at the top
		// and the rest follow clockwise, 30 degrees apart for twelve.
		cairo_rotate(canvas.cairo(), i * 2 * pi / signs.size());
		// Signs of the zodiac lie in the three-byte range of UTF-8.
		const char32_t sign = signs[i];
		// Packs 4, 6 and 6 bits: 子, U+5B50, becomes E5 AD 90. This holds from U+0800 to U+FFFF; a
		// sign outside would come out as wrong bytes.
		const std::string bytes{char(0xe0 | (sign >> 12)), char(0x80 | (sign >> 6 & 63)), char(0x80 | (sign & 63))};
		canvas.text(bytes, 0, -radius, size, paint, Canvas::Face::Mincho, paint, size * 0.02);
	}
}

// A magic ring to lay around a round button: `magic-ring zodiac|trigrams`. Four fifths of it are open.
void magicRing(Canvas& canvas, const Arguments& arguments)
{
	const double half = canvas.width() / 2;
	const Paint paint = palette::snow;
	for(const double share : {0.815, 0.965})
	{
		canvas.ellipse(half, half, half * share, half * share);
		canvas.stroke(paint, half * 0.02);
	}
	canvas.ellipse(half, half, half * 0.99, half * 0.99);
	canvas.stroke(paint.faded(0.6), half * 0.008);
	// Any other word, or none, leads to the trigrams. Both kinds are centred at 0.89, midway
	// between the rings at 0.815 and 0.965.
	if(arguments.word(0) == "zodiac")
	{
		ringOfSigns(canvas, U"子丑寅卯辰巳午未申酉戌亥", half * 0.89, half * 0.13, paint);
		return;
	}
	for(int i = 0; i < 8; ++i)
	{
		CanvasState state(canvas);
		cairo_translate(canvas.cairo(), half, half);
		cairo_rotate(canvas.cairo(), i * pi / 4);
		trigram(canvas, i, 0, -half * 0.89, half * 0.2, half * 0.1, paint);
		// Adds to the turn above: half of the 45 degrees between trigrams puts the dot midway to
		// the next.
		cairo_rotate(canvas.cairo(), pi / 8);
		canvas.ellipse(0, -half * 0.89, half * 0.022, half * 0.022);
		canvas.fill(paint);
	}
}

// The ground within that ring, also the shape that cuts faces.
void magicGround(Canvas& canvas, const Arguments&)
{
	const double half = canvas.width() / 2;
	canvas.ellipse(half, half, half * 0.95, half * 0.95);
	canvas.fillRadial(rgb(0xffffff), rgb(0xc8c8c8));
}

// Splashes of ink: `ink-splash [colour=] [seed=]`.
void splash(Canvas& canvas, const Arguments& arguments)
{
	const auto seed = static_cast<unsigned>(arguments.namedNumber("seed", 4));
	const Paint paint = named(arguments.named("colour"));
	shade(canvas, [&](double x, double y) {
		const Around place = around(canvas, x, y);
		// Coarse noise makes the arms and fine noise, with another seed, frays them. Where both
		// are 0.5 the reach is 0.24 + 0.62 * 0.25 = 0.395.
		const double reach = 0.24 + 0.62 * std::pow(ringNoise(place.angle, 3.4, seed), 2) *
										(0.75 + 0.5 * ringNoise(place.angle, 11, seed + 1));
		return paint.faded(smooth(reach + 0.01, reach - 0.02, place.away));
	});
	const double half = canvas.width() / 2;
	for(int i = 0; i < 34; ++i)
	{
		const double angle = canvas.random() * 2 * pi;
		const double away = half * (0.35 + 0.58 * canvas.random());
		// Drops shrink outward: the last factor is 0.9 at the nearest and 0.32 at the farthest.
		const double size = half * 0.065 * canvas.random() * (1.25 - away / half);
		canvas.ellipse(half + std::cos(angle) * away, half + std::sin(angle) * away, size, size);
	}
	canvas.fill(paint);
}

// An eight-sided sign: `octagon line|soft|fill|frame`.
void octagon(Canvas& canvas, const Arguments& arguments)
{
	const std::string_view kind = arguments.word(0, "line");
	const double half = canvas.width() / 2;
	// Takes the canvas to draw on, since the soft kind draws on a layer. The half step puts
	// corners at 22.5 degrees to either side of the top, so a flat side lies uppermost.
	auto outline = [&](Canvas& target, double radius) {
		std::vector<Vec2> points;
		for(int i = 0; i < 8; ++i)
		{
			const double angle = (i + 0.5) * pi / 4;
			points.push_back({float(half + std::sin(angle) * radius), float(half - std::cos(angle) * radius)});
		}
		target.polygon(points);
	};
	if(kind == "soft")
	{
		drawSoft(canvas, half * 0.12, [&](Canvas& layer) {
			outline(layer, half * 0.82);
			layer.fill(palette::snow);
		});
		return;
	}
	if(kind == "fill")
	{
		outline(canvas, half * 0.92);
		canvas.fillVertical(rgb(0xffffff), rgb(0xcfcfcf));
		return;
	}
	// "line", "frame" and unknown kinds come here; a frame only adds dots on the corners, at 0.9
	// between both outlines.
	outline(canvas, half * 0.94);
	canvas.stroke(palette::snow, half * 0.05);
	outline(canvas, half * 0.85);
	canvas.stroke(palette::snow.faded(0.8), half * 0.02);
	if(kind == "frame")
	{
		for(int i = 0; i < 8; ++i)
		{
			const double angle = (i + 0.5) * pi / 4;
			canvas.ellipse(
				half + std::sin(angle) * half * 0.9, half - std::cos(angle) * half * 0.9, half * 0.055, half * 0.055);
		}
		canvas.fill(palette::snow);
	}
}

// Two squares, one within the other, with a glow: results of barriers.
void squareFrame(Canvas& canvas, const Arguments&)
{
	const double w = canvas.width();
	// The blurred square goes first, so that the sharp lines lie on top of its glow.
	drawSoft(canvas, w * 0.03, [&](Canvas& layer) {
		layer.rectangle(w * 0.1, w * 0.1, w * 0.8, w * 0.8);
		layer.stroke(palette::snow, w * 0.05);
	});
	notchedRectangle(canvas, w * 0.1, w * 0.1, w * 0.8, w * 0.8, w * 0.08);
	canvas.stroke(palette::snow, w * 0.03);
	notchedRectangle(canvas, w * 0.17, w * 0.17, w * 0.66, w * 0.66, w * 0.06);
	canvas.stroke(palette::snow.faded(0.8), w * 0.012);
}

// A ring of written spells: `word-ring 天地玄黄…`.
void wordRing(Canvas& canvas, const Arguments&)
{
	const double half = canvas.width() / 2;
	for(const double share : {0.97, 0.72})
	{
		canvas.ellipse(half, half, half * share, half * share);
		canvas.stroke(palette::snow, half * 0.025);
	}
	ringOfSigns(canvas, U"臨兵闘者皆陣列在前急急如律令", half * 0.845, half * 0.2, palette::snow);
}

// Rings, dust and petals drifting over a cut-in.
void drift(Canvas& canvas, const Arguments& arguments)
{
	// Passes the arguments on, so `count=` and `size=` also rule the petals here.
	petals(canvas, arguments);
	for(int i = 0; i < 14; ++i)
	{
		const double radius = canvas.width() * (0.01 + 0.05 * canvas.random());
		// Keeps the whole ring inside the picture, as `petals` does with its own pieces.
		const double x = radius + canvas.random() * (canvas.width() - 2 * radius);
		const double y = radius + canvas.random() * (canvas.height() - 2 * radius);
		canvas.ellipse(x, y, radius * 0.9, radius * 0.9);
		canvas.stroke(palette::snow.faded(0.25 + 0.3 * canvas.random()), 0.8);
	}
}

// The length follows from the list, so a new painter needs only its row. Being in the unnamed
// namespace, the table does not clash with the `rows` of other files.
constexpr std::array rows{
	PainterRow{"light-ball", lightBall},
	PainterRow{"light-burst", burst},
	PainterRow{"light-smoke", lightSmoke},
	PainterRow{"soft-light", softLight},
	PainterRow{"glitter", glitter},
	PainterRow{"spark", spark},
	PainterRow{"light-shaft", shaft},
	PainterRow{"hit-ring", hitRing},
	PainterRow{"light-ring", lightRing},
	PainterRow{"star-flash", star},
	PainterRow{"petals", petals},
	PainterRow{"magic-ring", magicRing},
	PainterRow{"magic-ground", magicGround},
	PainterRow{"ink-splash", splash},
	PainterRow{"octagon", octagon},
	PainterRow{"square-frame", squareFrame},
	PainterRow{"word-ring", wordRing},
	PainterRow{"drift", drift},
};

}

// The span points at a table that lives as long as the program, so callers may keep it.
std::span<const PainterRow> effectPainters()
{
	return rows;
}

}
