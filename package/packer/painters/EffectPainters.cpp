/*
 * Paints the pieces of which animated effects are made, each by a function listed with its word in
 * the table at the end. Two ways of working appear: some painters hand ui::shade a formula that
 * turns a position into a paint of some opacity, the others build paths on the canvas and fill or
 * stroke them. Sizes are taken as shares of the canvas, so a picture scales with it. Where chance
 * is needed it comes from seeded noise or from the canvas after seeding, so that a picture can be
 * repeated.
 */
#include "InterfaceOrnaments.h"
#include "Painters.h"

#include <array>
#include <string>

// What the animated effects are made of. Nearly everything is white: animations and the game colour it.
namespace {
using ui::pi;
using ui::smooth;

// Noise that closes when the angle has gone round.
double ringNoise(double angle, double hills, unsigned seed)
{
	return ui::noise(30 + std::cos(angle) * hills, 30 + std::sin(angle) * hills, seed);
}

// The path of a blade through the air: sharp ahead, with hair streaks behind. `slash [bend=]`
void slash(Canvas& canvas, const Arguments& arguments)
{
	const double bend = arguments.namedNumber("bend", 0.9);
	ui::shade(canvas, [&](double x, double y) {
		const double u = 2 * x / canvas.width() - 1;
		const double v = 2 * y / canvas.height() - 1;
		// 1 in the middle and 0 at both tips. The maximum keeps the base of the powers below from
		// turning negative, which would give no number.
		const double run = std::max(0.0, 1 - u * u);
		// Height of the leading edge. With a bend of 0.9 it lies at -0.62 in the middle and at
		// 0.28 at the tips, so the path is an arch.
		const double edge = bend * u * u - 0.62;
		// The tail grows from left to right, as the second factor goes from 0.1 to 1. In the
		// middle it is 0.78 * 0.55 + 0.02 = 0.449 thick. The 0.02 keeps the division below from
		// meeting zero at the tips.
		const double thick = 0.78 * std::pow(run, 0.8) * (0.55 + 0.45 * u) + 0.02;
		const double depth = (v - edge) / thick;
		// Slow change along the path and quick change across it stretch the noise into long hairs.
		const double streaks = ui::noise(u * 2.2 + 5, depth * 13, 9);
		const double body = depth < 0 ? 0 : std::pow(std::max(0.0, 1 - depth), 1.3) * (0.35 + 0.75 * streaks);
		const double blade = std::exp(-std::pow((v - edge - 0.03) / (0.035 + 0.05 * run), 2)) * smooth(0, 0.25, run);
		const double halo = 0.25 * std::exp(-std::pow((v - edge) / (0.3 * run + 0.01), 2)) * smooth(0, 0.5, run);
		// Tail, bright edge and halo are added up and can pass 1, hence the clamp.
		return palette::snow.faded(std::clamp(body * smooth(0, 0.2, run) + blade + halo, 0.0, 1.0));
	});
}

// A blow lands: a torn star, its heart open. `impact [rays=] [seed=]`
void impact(Canvas& canvas, const Arguments& arguments)
{
	const double rays = arguments.namedNumber("rays", 15);
	const auto seed = static_cast<unsigned>(arguments.namedNumber("seed", 3));
	ui::shade(canvas, [&](double x, double y) {
		const double u = 2 * x / canvas.width() - 1;
		const double v = 2 * y / canvas.height() - 1;
		const double away = std::hypot(u, v);
		const double angle = std::atan2(v, u);
		// How far from the middle of its ray: points are sharp, and every other ray is short.
		const double turn = (angle / (2 * pi) + 0.5) * rays + 0.5 * (ringNoise(angle, 2, seed) - 0.5);
		// 0 on the axis of a ray and 1 halfway to the next. A turn of 4.25 belongs to ray 4 and
		// gives 0.25 * 2 = 0.5.
		const double aside = std::abs(turn - std::round(turn)) * 2;
		// The noise is read at the rounded number, not at the angle itself, so one ray has one
		// length over its whole breadth.
		const double length = 0.3 + 0.42 * ringNoise(std::round(turn) / rays * 2 * pi, 3.7, seed + 1);
		const double reach = 0.22 + length * std::pow(1 - aside, 2.4);
		// The larger bound comes first, so the value falls with distance: full inside the reach,
		// nothing beyond it, with a soft rim between. The same order is used elsewhere here for
		// fading out.
		const double body = smooth(reach + 0.012, reach - 0.03, away);
		const double hollow = 0.55 + 0.45 * smooth(0.08, 0.34, away);
		return palette::snow.faded(std::min(1.0, body * hollow + 0.35 * std::pow(smooth(0.95, 0.1, away), 2)));
	});
}

// Lightning from top to bottom. `bolt [seed=]`
void bolt(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	// The seed contains the argument, so the same word gives the same bolt and another number
	// another one.
	canvas.seed("bolt" + std::string(arguments.named("seed")));
	// The first list is the main stroke, any later ones are its side branches.
	std::vector<std::vector<Vec2>> branches(1);
	double x = w / 2;
	double y = h * 0.02;
	while(y < h * 0.97)
	{
		branches[0].push_back({static_cast<float>(x), static_cast<float>(y)});
		// Long slanting runs, and short steps back.
		const double side = branches[0].size() % 2 == 0 ? -1 : 1;
		// A step that leads further from the middle is cut to 0.4, one that leads back or starts
		// in the middle keeps its full length. So the bolt zigzags without drifting to one side.
		const double run = side * (x - w / 2) > 0 ? 0.4 : 1;
		x = std::clamp(x + side * w * run * (0.14 + 0.3 * canvas.random()), w * 0.2, w * 0.8);
		// Even a short step moves down by at least 0.4 * 0.08 = 0.032 of the height, which makes
		// sure the loop ends.
		y += h * run * (0.08 + 0.1 * canvas.random());
		// A branch starts at the second point, the fifth, the eighth and so on.
		if(branches[0].size() % 3 == 2)
		{
			// A copy, because push_back on the outer list may move the lists and leave a reference
			// dangling.
			const Vec2 root = branches[0].back();
			const auto at = [&](double across, double down) {
				// The minus sends the branch to the side opposite to the next step of the main
				// stroke, so the two part.
				return Vec2{static_cast<float>(root.x - side * w * across), static_cast<float>(root.y + h * down)};
			};
			branches.push_back({root, at(0.1, 0.06), at(0.08, 0.1), at(0.26, 0.2)});
		}
	}
	// Brings the end back to the middle at the bottom, wherever the last step left it.
	branches[0].push_back({static_cast<float>(w / 2), static_cast<float>(h * 0.98)});
	// Takes its target as a parameter because it runs twice over the same points: first wide on
	// the soft layer for the glow, then thin and sharp on the canvas itself.
	const auto trace = [&](Canvas& target, double width, Paint paint) {
		for(size_t i = 0; i < branches.size(); i++)
		{
			cairo_t* cairo = target.cairo();
			// Branches may run outside the picture, so x is held between 8% and 92% of the width
			// here.
			for(const Vec2 point : branches[i])
				cairo_line_to(cairo, std::clamp<double>(point.x, w * 0.08, w * 0.92), point.y);
			target.stroke(paint, i == 0 ? width : width * 0.45);
		}
	};
	ui::drawSoft(canvas, w * 0.06, [&](Canvas& layer) { trace(layer, w * 0.12, palette::snow); });
	trace(canvas, w * 0.045, palette::snow);
}

// A paper charm with a written word. `paper-charm 封`
void paperCharm(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	canvas.rectangle(w * 0.08, h * 0.04, w * 0.84, h * 0.92, w * 0.04);
	// The last argument keeps the path, so that the stroke after it follows the same outline.
	// Without it there would be nothing left to stroke.
	canvas.fillVertical(rgb(0xffffff), rgb(0xe4dcc8), true);
	canvas.stroke(rgb(0x5a4a40), w * 0.04);
	canvas.rectangle(w * 0.17, h * 0.08, w * 0.66, h * 0.84);
	canvas.stroke(rgb(0xb03028), w * 0.035);
	// Falls back to 封 when no word is given. The text is centred a little above the middle to
	// leave room for the red dot below.
	canvas.column(arguments.word(0, "封"), w / 2, h * 0.46, w * 0.6, palette::ink, Canvas::Face::Brush);
	canvas.ellipse(w / 2, h * 0.83, w * 0.11, w * 0.11);
	canvas.fill(rgb(0xb03028));
}

// One petal, with the light on its rim.
void petal(Canvas& canvas, const Arguments&)
{
	const double w = canvas.width();
	const double h = canvas.height();
	// The petal stands on its base near the lower edge and takes up 92% of the height.
	ui::petalPath(canvas, w / 2, h * 0.97, h * 0.92, 0);
	canvas.fillVertical(palette::snow, rgb(0xd6d6d6), true);
	canvas.stroke(palette::snow.faded(0.8), w * 0.05);
}

// A line of light: bright head above, thin tail below.
void streak(Canvas& canvas, const Arguments&)
{
	ui::shade(canvas, [&](double x, double y) {
		const double u = 2 * x / canvas.width() - 1;
		const double way = y / canvas.height();
		// Swells quickly below the top and then thins out downward. The 0.06 keeps the tail
		// visible and the division in the next step away from zero.
		const double width = 0.06 + 0.42 * std::pow(smooth(1, 0.1, way), 2) * smooth(0, 0.22, way);
		// The second factor brings the light to nothing at the side edges, where the bell curve
		// alone would be cut off.
		const double line = std::exp(-std::pow(u / width, 2) * 2) * smooth(1, 0.75, std::abs(u));
		return palette::snow.faded(line * smooth(1, 0.2, way) * smooth(0, 0.12, way));
	});
}

// A circle drawn in one breath with a large brush. `ink-circle [colour=]`
void inkCircle(Canvas& canvas, const Arguments& arguments)
{
	const Paint paint = ui::named(arguments.named("colour"));
	// Both axes use half the width, so the canvas is expected to be square.
	const double half = canvas.width() / 2;
	ui::shade(canvas, [&](double x, double y) {
		const double u = x / half - 1;
		const double v = y / half - 1;
		const double away = std::hypot(u, v);
		// From the lower left round to nearly there again.
		double way = std::atan2(u, -v) / (2 * pi) + 0.36;
		// Wraps the position along the stroke into 0 to 1. It grows clockwise from the lower left:
		// the top lies at 0.36, the right at 0.61 and the bottom at 0.86, shortly before the
		// stroke fades out.
		way -= std::floor(way);
		// Reaches 1 at 0.93 and stays there, so that 1 - run in the next power cannot go below
		// zero.
		const double run = std::min(1.0, way / 0.93);
		// The brush lands broad, at 0.165, and ends at about 0.057, with a slow swing of the
		// pressure between.
		const double width = 0.045 + 0.12 * std::pow(1 - run, 0.6) + 0.03 * std::sin(run * 9);
		const double middle = 0.76 + 0.025 * std::sin(run * 5 + 1);
		const double across = (away - middle) / width;
		const double hairs = ui::noise(across * 9 + 20, way * 5, 4);
		// The threshold rises along the way. At the start even the weakest hair carries full ink,
		// at the end those below about 0.7 are dry and the paper shows through.
		const double ink = smooth(run * 0.95 - 0.25, run * 0.95 - 0.05, hairs);
		const double ends = smooth(0, 0.015, way) * smooth(0.95, 0.86, way + 0.06 * hairs);
		return paint.faded(smooth(1, 0.82, std::abs(across)) * ink * ends);
	});
}

// Leaves a hexagon with a corner at the top as the current path; filling and stroking are left to
// the caller. The radius reaches to the corners.
void hexagon(Canvas& canvas, double x, double y, double radius)
{
	std::vector<Vec2> points;
	for(int i = 0; i < 6; i++)
		points.push_back({static_cast<float>(x + std::sin(i * pi / 3) * radius),
			static_cast<float>(y - std::cos(i * pi / 3) * radius)});
	canvas.polygon(points);
}

// A barrier like a tortoise's shell.
void ward(Canvas& canvas, const Arguments&)
{
	const double half = canvas.width() / 2;
	const double cell = half * 0.21;
	// Width of a hexagon that stands on its corner. With rows 1.5 radii apart and every other row
	// shifted by half a step, the cells form a honeycomb.
	const double step = cell * std::sqrt(3.0);
	for(int row = -2; row <= 2; row++)
	{
		for(int column = -2; column <= 2; column++)
		{
			// For row -1 the remainder is -1, not 1, so the test compares with 0 and shifts
			// negative odd rows too.
			const double x = (column + (row % 2 == 0 ? 0 : 0.5)) * step;
			const double y = row * cell * 1.5;
			const double away = std::hypot(x, y) / half;
			// Rounds the grid off: rows of 3, 4, 5, 4 and 3 cells remain. In the odd rows this
			// drops column 2, at 2.5 steps or about 0.91, which makes them symmetric again.
			if(away > 0.76)
				continue;
			// Drawn at 92% of the cell, which leaves a gap between neighbours.
			hexagon(canvas, half + x, half + y, cell * 0.92);
			// Towards the rim the filling grows denser while the outline below grows fainter.
			canvas.fillVertical(palette::snow.faded(0.1 + 0.35 * away), palette::snow.faded(0.05 + 0.15 * away), true);
			canvas.stroke(palette::snow.faded(0.95 - 0.4 * away), half * 0.02);
		}
	}
}

// Two strokes that point up. `rising`
void rising(Canvas& canvas, const Arguments&)
{
	const double w = canvas.width();
	const double h = canvas.height();
	for(const double top : {0.1, 0.46})
	{
		const double alpha = top < 0.3 ? 1 : 0.6;
		const auto at = [&](double x, double y) {
			return Vec2{static_cast<float>(w * x), static_cast<float>(h * (top + y))};
		};
		// A chevron 0.44 high, so the second one, starting at 0.46, ends at 0.9 of the height.
		canvas.polygon({at(0.5, 0), at(0.92, 0.32), at(0.86, 0.44), at(0.5, 0.19), at(0.14, 0.44), at(0.08, 0.32)});
		canvas.fillVertical(palette::snow.faded(alpha), rgb(0xc8c8c8, alpha));
	}
}

// A drop, round below.
void drop(Canvas& canvas, const Arguments&)
{
	const double w = canvas.width();
	const double h = canvas.height();
	cairo_t* cairo = canvas.cairo();
	cairo_move_to(cairo, w / 2, h * 0.03);
	cairo_curve_to(cairo, w * 0.58, h * 0.34, w * 0.94, h * 0.46, w * 0.94, h * 0.68);
	// The control points lie below the canvas at 1.07, but the curve itself goes down only to
	// about 0.97 of the height. They stand straight below the ends, so the sides run on without a
	// kink.
	cairo_curve_to(cairo, w * 0.94, h * 1.07, w * 0.06, h * 1.07, w * 0.06, h * 0.68);
	cairo_curve_to(cairo, w * 0.06, h * 0.46, w * 0.42, h * 0.34, w / 2, h * 0.03);
	canvas.fillVertical(rgb(0xffffff), rgb(0xb0b0b0));
	canvas.glow(w * 0.36, h * 0.68, w * 0.22, palette::snow);
}

// A splinter with one lit face.
void splinter(Canvas& canvas, const Arguments&)
{
	const auto w = static_cast<float>(canvas.width());
	const auto h = static_cast<float>(canvas.height());
	canvas.polygon({{w * 0.46F, h * 0.02F}, {w * 0.96F, h * 0.62F}, {w * 0.3F, h * 0.97F}, {w * 0.05F, h * 0.4F}});
	canvas.fill(rgb(0xc4c4c4));
	// Shares three corners with the shape before and covers its left part. The fourth, at 0.42 and
	// 0.6, lies inside and forms the ridge between the lit and the dark face.
	canvas.polygon({{w * 0.46F, h * 0.02F}, {w * 0.42F, h * 0.6F}, {w * 0.3F, h * 0.97F}, {w * 0.05F, h * 0.4F}});
	canvas.fill(palette::snow);
}

// A sparrow seen from its side, looking right: `sparrow sit|peck|up|down`, the last two with spread wings.
void sparrow(Canvas& canvas, const Arguments& arguments)
{
	const std::string_view pose = arguments.word(0, "sit");
	const double size = canvas.width();
	constexpr Paint brown = rgb(0x8a5a3a);
	constexpr Paint dark = rgb(0x3a2a26);
	const auto at = [&](double x, double y) {
		return Vec2{static_cast<float>(size * x), static_cast<float>(size * y)};
	};
	CanvasState state(canvas);
	const bool flies = pose == "up" || pose == "down";
	// Tips the whole bird forward by 0.62 radians, about 36 degrees, around a point in its body.
	// The legs turn with it, since they are drawn afterwards.
	if(pose == "peck")
	{
		cairo_translate(canvas.cairo(), size / 2, size * 0.62);
		cairo_rotate(canvas.cairo(), 0.62);
		cairo_translate(canvas.cairo(), -size / 2, -size * 0.62);
	}
	if(!flies)
	{
		canvas.polygon({at(0.47, 0.78), at(0.46, 0.92), at(0.53, 0.92)});
		canvas.stroke(dark, size * 0.025);
		canvas.polygon({at(0.56, 0.78), at(0.56, 0.92), at(0.63, 0.92)});
		canvas.stroke(dark, size * 0.025);
	}
	// Tail and legs come before the body, which covers their inner ends.
	canvas.polygon({at(0.3, 0.56), at(0.03, 0.5), at(0.05, 0.61), at(0.3, 0.7)});
	canvas.fill(dark.mixed(brown, 0.3));
	canvas.curve(
		{at(0.2, 0.6), at(0.36, 0.45), at(0.56, 0.42), at(0.75, 0.5), at(0.75, 0.68), at(0.57, 0.82), at(0.36, 0.77)},
		true);
	canvas.fillVertical(rgb(0xb98a60), rgb(0xf2e6d0), true);
	canvas.stroke(dark, size * 0.02);
	canvas.ellipse(size * 0.71, size * 0.42, size * 0.155, size * 0.145);
	canvas.fillVertical(rgb(0x9c5230), rgb(0xf6ecda), true);
	canvas.stroke(dark, size * 0.02);
	canvas.polygon({at(0.85, 0.39), at(0.96, 0.44), at(0.84, 0.47)});
	canvas.fill(dark);
	canvas.ellipse(size * 0.765, size * 0.4, size * 0.022, size * 0.025);
	canvas.fill(dark);
	canvas.ellipse(size * 0.7, size * 0.47, size * 0.035, size * 0.028);
	canvas.fill(dark.faded(0.8));
	// The wing comes last and lies over the body. A word other than `up` and `down` gives the
	// folded wing, so an unknown pose looks like sitting.
	if(pose == "up")
		canvas.curve({at(0.58, 0.54), at(0.5, 0.28), at(0.3, 0.05), at(0.26, 0.3), at(0.36, 0.55)}, true);
	else if(pose == "down")
		canvas.curve({at(0.58, 0.56), at(0.54, 0.76), at(0.36, 0.96), at(0.28, 0.78), at(0.36, 0.56)}, true);
	else
		canvas.curve({at(0.6, 0.56), at(0.46, 0.74), at(0.15, 0.64), at(0.34, 0.52)}, true);
	canvas.fillVertical(brown, dark.mixed(brown, 0.4), true);
	canvas.stroke(dark, size * 0.018);
}

// The word on the left is what selects a painter; it may differ from the function's name, as with
// `splinter-light`.
constexpr std::array painters{
	PainterRow{"slash", slash},
	PainterRow{"impact", impact},
	PainterRow{"bolt", bolt},
	PainterRow{"paper-charm", paperCharm},
	PainterRow{"petal", petal},
	PainterRow{"streak", streak},
	PainterRow{"ink-circle", inkCircle},
	PainterRow{"ward", ward},
	PainterRow{"rising", rising},
	PainterRow{"drop", drop},
	PainterRow{"splinter-light", splinter},
	PainterRow{"sparrow", sparrow},
};
}

// The span points into the table above, which lives as long as the program, so it can be kept.
std::span<const PainterRow> effectPainters()
{
	return painters;
}
