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
	const double reach = ring == 0 ? 0 : (ring == 1 ? 0.22 : (ring == 2 ? 0.48 : 1.3));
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

// One large splinter of clear glass.
void splinterPainter(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const double kind = arguments.number(0, 1);
	std::vector<Vec2> points;
	constexpr int corners = 7;
	for(int i = 0; i < corners; ++i)
	{
		const double angle = (i + 0.6 * ui::noise(i * 1.9, kind * 3.3)) * 2 * ui::pi / corners;
		const double reach = (i % 2 == 0 ? 0.42 : 0.2) + 0.07 * ui::noise(i * 2.7, kind * 5.1, 9);
		points.push_back(at(w * (0.5 + reach * std::cos(angle)), h * (0.5 + reach * std::sin(angle))));
	}
	const Vec2 middle = at(w * (0.42 + 0.04 * kind), h * (0.55 - 0.03 * kind));
	for(int i = 0; i < corners; ++i)
	{
		canvas.polygon({middle, points[i], points[(i + 1) % corners]});
		canvas.fillHorizontal(rgb(0xe8f4ff, 0.22 + 0.4 * ui::noise(i * 3.7, kind)), rgb(0x9cc4e8, 0.35), true);
		canvas.stroke(palette::snow.faded(0.75), 1.2);
	}
	canvas.polygon(points);
	canvas.stroke(palette::snow, 2.4);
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
	static constexpr std::array<PainterRow, 5> painters{{
		{"combo-panel", panelPainter},
		{"combo-shout", shoutPainter},
		{"dark-pane", panePainter},
		{"splinter", splinterPainter},
		{"combo-roulette", roulettePainter},
	}};
	return painters;
}

}
