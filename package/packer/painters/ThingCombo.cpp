#include "ThingFamilies.h"
#include "ThingInk.h"

#include <array>

// The great attack of two spirits: their pictures side by side, and the world that breaks like glass.
namespace things {
namespace {

// Where the border between the two pictures crosses a height of the screen (320 × 480).
double border(double y)
{
	return 196 - 64 * (y / 480);
}

struct Panel
{
	double left = 0;
	double top = 0;
	double width = 0;
	double height = 0;
};

constexpr std::array<Panel, 2> panels{{{-1, 73, 200, 340}, {122, 45, 200, 350}}};

// One of the two pictures' outlines on the screen.
std::vector<Vec2> panelCorners(int number)
{
	const Panel& panel = panels[number - 1];
	const double top = panel.top + 6;
	const double bottom = panel.top + panel.height - 6;
	if(number == 1)
	{
		return {at(0, top + 14), at(border(top) - 3, top), at(border(bottom) - 3, bottom - 16), at(0, bottom)};
	}
	return {at(border(top) + 3, top + 12), at(320, top), at(320, bottom - 12), at(border(bottom) + 3, bottom)};
}

// combo-panel 1, 2 (masks) or frame (both borders on the whole screen)
void panelPainter(Canvas& canvas, const Arguments& arguments)
{
	cairo_set_line_join(canvas.cairo(), CAIRO_LINE_JOIN_ROUND);
	if(arguments.word(0) != "frame")
	{
		const int number = arguments.word(0) == "2" ? 2 : 1;
		cairo_translate(canvas.cairo(), -panels[number - 1].left, -panels[number - 1].top);
		canvas.polygon(panelCorners(number));
		canvas.fill(palette::snow);
		return;
	}
	for(const int number : {1, 2})
	{
		canvas.polygon(panelCorners(number));
		canvas.stroke(palette::ink, 7, true);
		canvas.stroke(ui::goldDark, 3.4, true);
		canvas.stroke(ui::goldLight, 1.2);
	}
}

// A shout: a jagged bubble that points to its speaker, the lower one up to the left, the upper one down to the right.
void shoutPainter(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const bool upper = arguments.word(0) == "2";
	std::vector<Vec2> points;
	constexpr int teeth = 22;
	for(int i = 0; i < teeth * 2; ++i)
	{
		const double angle = i * ui::pi / teeth;
		const double reach = i % 2 == 0 ? 0.47 : 0.39 + 0.03 * ui::noise(i, 2);
		points.push_back(at(w / 2 + w * reach * std::cos(angle), h / 2 + h * (reach - 0.02) * std::sin(angle)));
	}
	points[upper ? 8 : 30] = at(w * (upper ? 0.76 : 0.24), upper ? h - 3 : 3);
	cairo_set_line_join(canvas.cairo(), CAIRO_LINE_JOIN_ROUND);
	canvas.polygon(points);
	canvas.fillVertical(palette::snow, palette::paper, true);
	canvas.stroke(palette::ink, 3);
}

// A corner of the broken pane: even steps around its middle, at uneven distances.
Vec2 shardCorner(const Canvas& canvas, int spoke, int ring, int count)
{
	const double angle = (spoke % count + 0.5 * ui::noise(spoke % count * 1.3, ring * 2.1)) * 2 * ui::pi / count;
	const double reach = (ring == 0 ? 0 : (ring == 1 ? 0.22 : (ring == 2 ? 0.48 : 1.3))) *
						 (0.7 + 0.6 * ui::noise(spoke % count * 2.9, ring * 4.3, 5));
	return at(canvas.width() * (0.5 + reach * std::cos(angle)), canvas.height() * (0.48 + reach * std::sin(angle)));
}

// A dark pane with cracks; of its 36 pieces, four more are missing with each number from 2 on.
void panePainter(Canvas& canvas, const Arguments& arguments)
{
	const int missing = (static_cast<int>(arguments.number(0, 1)) - 1) * 4;
	constexpr int spokes = 12;
	cairo_set_line_join(canvas.cairo(), CAIRO_LINE_JOIN_ROUND);
	for(int ring = 0; ring < 3; ++ring)
	{
		for(int spoke = 0; spoke < spokes; ++spoke)
		{
			const int order = (spoke * 7 + ring * 12 + spoke / 5) % 36;
			if(order < missing)
			{
				continue;
			}
			canvas.polygon({shardCorner(canvas, spoke, ring, spokes), shardCorner(canvas, spoke, ring + 1, spokes),
				shardCorner(canvas, spoke + 1, ring + 1, spokes), shardCorner(canvas, spoke + 1, ring, spokes)});
			const double light = 0.04 + 0.2 * ui::noise(spoke * 3.1, ring * 1.7, 4);
			canvas.fillVertical(rgb(0x1a1626).lighter(light), rgb(0x0c0a12), true);
			canvas.stroke(rgb(0xcfe0f4, 0.8), 1.1);
		}
	}
}

// Where clear glass was struck: cracks run out from there and thin away, and between them splinters catch the light.
void splinterPainter(Canvas& canvas, const Arguments& arguments)
{
	const double kind = arguments.number(0, 1);
	constexpr int spokes = 13;
	constexpr std::array rings{0.0, 0.09, 0.2, 0.33, 0.48};
	const auto corner = [&](int spoke, size_t ring) {
		spoke %= spokes;
		const double bend = 0.7 * ui::noise(spoke * 1.9, kind * 3.3) + 0.3 * ui::noise(spoke * 2.3, ring * 1.7);
		const double angle = (spoke + bend) * 2 * ui::pi / spokes;
		const double reach = rings[ring] * (0.72 + 0.34 * ui::noise(spoke * 2.7, ring * 1.3 + kind * 5.1, 9));
		return at(canvas.width() * (0.5 + reach * std::cos(angle)), canvas.height() * (0.5 + reach * std::sin(angle)));
	};
	const auto crack = [&](Vec2 from, Vec2 to, double thick, double thin) {
		const double length = std::max(1.0, std::hypot(double(to.x - from.x), double(to.y - from.y)));
		const Vec2 side = at((from.y - to.y) / length / 2, (to.x - from.x) / length / 2);
		canvas.polygon(
			{from + side * float(thick), to + side * float(thin), to - side * float(thin), from - side * float(thick)});
		canvas.fill(palette::snow);
	};
	const auto thickness = [&](size_t ring) { return 3.4 * (1 - rings[ring] / rings.back()); };
	for(size_t ring = 0; ring + 1 < rings.size(); ++ring)
		for(int spoke = 0; spoke < spokes; ++spoke)
		{
			const double light = ui::noise(spoke * 3.7, ring * 2.9, static_cast<unsigned>(kind));
			const double strength = (light > 0.6 ? 0.75 : 0.3 * light) * (1 - rings[ring] / 0.4);
			canvas.polygon(
				{corner(spoke, ring), corner(spoke, ring + 1), corner(spoke + 1, ring + 1), corner(spoke + 1, ring)});
			canvas.fillVertical(rgb(0xf4faff, strength), rgb(0x8cb8e0, strength * 0.4));
			crack(corner(spoke, ring), corner(spoke, ring + 1), thickness(ring), thickness(ring + 1));
			if(ring && light > 0.3)
				crack(corner(spoke, ring), corner(spoke + 1, ring), thickness(ring) * 0.6, thickness(ring) * 0.25);
		}
	canvas.glow(canvas.width() / 2, canvas.height() / 2, canvas.width() * 0.07, palette::snow);
}

// A row of the roulette of great attacks, and the round window in which it turns.
void roulettePainter(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const std::string_view part = arguments.word(0);
	if(part == "mask")
	{
		// A band that leans like the roulette's way.
		canvas.polygon({at(w * 0.1, 2), at(w - 2, 2), at(w - 2, h - 2), at(2, h - 2)});
		canvas.fill(palette::snow);
		ui::fade(canvas, [&](double, double y) { return ui::smooth(0, 0.12, y / h) * ui::smooth(1, 0.88, y / h); });
		return;
	}
	canvas.polygon({at(16, 3), at(w - 3, 3), at(w - 3, h - 3), at(3, h - 3)});
	if(part == "ground")
	{
		canvas.fillHorizontal(palette::snow, rgb(0xd4d4d4));
		return;
	}
	canvas.stroke(palette::ink, 4, true);
	canvas.stroke(palette::gold, 2, true);
	canvas.stroke(ui::goldLight, 0.8);
}

}

std::span<const PainterRow> comboPainters()
{
	static constexpr PainterRow painters[] = {
		{"combo-panel", panelPainter},
		{"combo-shout", shoutPainter},
		{"dark-pane", panePainter},
		{"splinter", splinterPainter},
		{"combo-roulette", roulettePainter},
	};
	return painters;
}

}
