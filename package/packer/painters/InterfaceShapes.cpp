#include "InterfaceFamilies.h"
#include "InterfaceOrnaments.h"

#include <array>

namespace ui {
namespace {

// Nothing at all: buttons that lie invisibly over something else.
void blank(Canvas&, const Arguments&) {}

// One colour all over: `plain [colour] [radius=]`.
void plain(Canvas& canvas, const Arguments& arguments)
{
	canvas.rectangle(0, 0, canvas.width(), canvas.height(), arguments.namedNumber("radius"));
	canvas.fill(named(arguments.word(0)));
}

void disc(Canvas& canvas, const Arguments& arguments)
{
	canvas.ellipse(canvas.width() / 2, canvas.height() / 2, canvas.width() / 2 - 0.5, canvas.height() / 2 - 0.5);
	canvas.fill(named(arguments.word(0)));
}

// A white rectangle that fades out towards its sides: `soft-plate [x=share] [y=share]`.
void softPlate(Canvas& canvas, const Arguments& arguments)
{
	const double edgeX = canvas.width() * arguments.namedNumber("x") + 0.001;
	const double edgeY = canvas.height() * arguments.namedNumber("y") + 0.001;
	const Paint paint = named(arguments.word(0));
	shade(canvas, [&](double x, double y) {
		const double across = smooth(0, edgeX, std::min(x, canvas.width() - x));
		return paint.faded(across * smooth(0, edgeY, std::min(y, canvas.height() - y)));
	});
}

// White that runs out to one side: `run-out up|down|left|right`, the word naming the empty side.
void runOut(Canvas& canvas, const Arguments& arguments)
{
	const std::string_view side = arguments.word(0, "up");
	shade(canvas, [&](double x, double y) {
		const double across = x / canvas.width();
		const double down = y / canvas.height();
		const double share = side == "up" ? down : side == "down" ? 1 - down : side == "left" ? across : 1 - across;
		return palette::snow.faded(smooth(0, 0.92, share));
	});
}

// A soft shadow on the floor.
void shadow(Canvas& canvas, const Arguments&)
{
	shade(canvas, [&](double x, double y) {
		const double away = std::hypot(2 * x / canvas.width() - 1, 2 * y / canvas.height() - 1);
		return rgb(0, 0.6 * smooth(1, 0.25, away));
	});
}

// The lit ground of panels and brush bands. It is tinted, so its middle is white and its edges are grey.
// `lit-band [edge=grey] [x=share that fades out] [grain=]`.
void litBand(Canvas& canvas, const Arguments& arguments)
{
	const double edge = arguments.namedNumber("edge", 0.5);
	const double fadeX = canvas.width() * arguments.namedNumber("x") + 0.001;
	shade(canvas, [&](double x, double y) {
		const double middle = 1 - std::abs(2 * y / canvas.height() - 1);
		const double side = 1 - 0.18 * std::pow(std::abs(2 * x / canvas.width() - 1), 2);
		const double streak = 1 - 0.06 * noise(x / 90, y / 2.2, 5);
		const double grey = std::lerp(edge, 1.0, smooth(0, 0.9, middle)) * side * streak;
		return Paint{grey, grey, grey, smooth(0, fadeX, std::min(x, canvas.width() - x))};
	});
}

// A veil that leaves a portrait free at the left and bears writing at the right; tinted.
void sideVeil(Canvas& canvas, const Arguments&)
{
	// Grey, so that white words stand out on it in every tint.
	constexpr Paint veil = rgb(0x8a8a8a);
	shade(canvas, [&](double x, double y) {
		const double across = smooth(0.12, 0.56, x / canvas.width() + 0.06 * noise(y / 30, 0.5, 2));
		const double down = 0.55 * smooth(0.45, 1, y / canvas.height());
		return veil.faded(0.94 * std::max(across, down));
	});
}

// Slanted stripes of two lacquers behind the title.
void stripes(Canvas& canvas, const Arguments&)
{
	const double w = canvas.width();
	const double h = canvas.height();
	canvas.rectangle(0, 0, w, h);
	canvas.fillVertical(rgb(0x2a1030), lacquer);
	CanvasState state(canvas);
	for(double x = -h; x < w; x += 40)
	{
		canvas.polygon(
			{{float(x), float(h)}, {float(x + 20), float(h)}, {float(x + 20 + h * 0.6), 0}, {float(x + h * 0.6), 0}});
	}
	canvas.fill(rgb(0xffffff, 0.05));
	hempLeaves(canvas, 26, palette::gold.faded(0.1), 0.5);
}

// A black sweep of the brush that wipes the screen: its left edge is ragged, its right side full.
void wipe(Canvas& canvas, const Arguments&)
{
	const double w = canvas.width();
	shade(canvas, [&](double x, double y) {
		const double hair = noise(y / 1.6, 0, 3) * 0.6 + noise(y / 9.0, 1, 4) * 0.4;
		const double edge = w * (0.05 + 0.42 * hair);
		const double streak = smooth(0.3, 0.42, noise(x / 60, y / 1.3, 8) + x / w * 0.7);
		return rgb(0x0a0508, smooth(edge - 1.5, edge + 1.5, x) * std::max(streak, smooth(0.5, 0.8, x / w)));
	});
}

// The bar of a gauge, tinted by the game: `gauge-bar`. A round bar with light along its upper side.
void gaugeBar(Canvas& canvas, const Arguments&)
{
	const double h = canvas.height();
	canvas.rectangle(0, 0, canvas.width(), h, h * 0.28);
	canvas.fillVertical(rgb(0xffffff), rgb(0x9a9a9a));
	canvas.rectangle(h * 0.2, h * 0.14, canvas.width() - h * 0.4, h * 0.24, h * 0.12);
	canvas.fill(rgb(0xffffff, 0.85));
	canvas.rectangle(h * 0.2, h * 0.78, canvas.width() - h * 0.4, h * 0.1, h * 0.05);
	canvas.fill(rgb(0xffffff, 0.35));
}

// The frame around a gauge: a gold ring with a pointed jewel at both ends.
void gaugeFrame(Canvas& canvas, const Arguments&)
{
	const double w = canvas.width();
	const double h = canvas.height();
	canvas.rectangle(h * 0.12, h * 0.12, w - h * 0.24, h * 0.76, h * 0.3);
	goldThread(canvas, h * 0.1);
	for(const double x : {h * 0.22, w - h * 0.22})
	{
		const double r = h * 0.2;
		canvas.polygon({{float(x), float(h / 2 - r * 1.6)}, {float(x + r), float(h / 2)},
			{float(x), float(h / 2 + r * 1.6)}, {float(x - r), float(h / 2)}});
		canvas.fill(palette::vermilion, true);
		goldThread(canvas, h * 0.06);
	}
}

// A gauge that is one gradient, brighter to its right end.
void gradientGauge(Canvas& canvas, const Arguments&)
{
	const double h = canvas.height();
	canvas.rectangle(0, 0, canvas.width(), h, h * 0.2);
	canvas.fillHorizontal(rgb(0x9c9c9c), rgb(0xffffff), true);
	canvas.fillVertical(rgb(0xffffff, 0.5), rgb(0xffffff, 0));
}

// A full square for the first phases of words, kept between two soft lines of light.
void glowFrame(Canvas& canvas, const Arguments& arguments)
{
	const double inset = arguments.namedNumber("inset", 5);
	const double radius = arguments.namedNumber("radius", 4);
	const double w = canvas.width() - 2 * inset;
	const double h = canvas.height() - 2 * inset;
	const Paint paint = named(arguments.word(0));
	drawSoft(canvas, inset * 0.8, [&](Canvas& layer) {
		layer.rectangle(inset, inset, w, h, radius);
		layer.stroke(paint, inset * 0.9);
	});
	canvas.rectangle(inset, inset, w, h, radius);
	canvas.fill(paint.faded(arguments.namedNumber("fill", 0.12)), true);
	canvas.stroke(paint, arguments.namedNumber("line", 1.4));
}

constexpr std::array rows{
	PainterRow{"blank", blank},
	PainterRow{"plain", plain},
	PainterRow{"disc", disc},
	PainterRow{"soft-plate", softPlate},
	PainterRow{"run-out", runOut},
	PainterRow{"floor-shadow", shadow},
	PainterRow{"lit-band", litBand},
	PainterRow{"side-veil", sideVeil},
	PainterRow{"title-stripes", stripes},
	PainterRow{"wipe", wipe},
	PainterRow{"gauge-bar", gaugeBar},
	PainterRow{"gauge-frame", gaugeFrame},
	PainterRow{"gradient-gauge", gradientGauge},
	PainterRow{"glow-frame", glowFrame},
};

}

std::span<const PainterRow> shapePainters()
{
	return rows;
}

}
