#include "InterfaceStroke.h"
#include "ThingFamilies.h"
#include "ThingInk.h"

namespace things {
namespace {

// The outline of a member's window, 170 × 50: a slip of paper that is cut aslant.
void windowPath(Canvas& canvas, double inset)
{
	const double right = canvas.width() - 3 - inset;
	const double bottom = canvas.height() - 4 - inset;
	canvas.polygon({at(3 + inset, 4 + inset), at(right, 4 + inset), at(right - 13, bottom), at(3 + inset, bottom)});
}

// member-window ground, front or glow
void windowPainter(Canvas& canvas, const Arguments& arguments)
{
	cairo_set_line_join(canvas.cairo(), CAIRO_LINE_JOIN_ROUND);
	if(arguments.word(0) == "glow")
	{
		ui::drawSoft(canvas, 2, [](Canvas& layer) {
			windowPath(layer, 1);
			layer.stroke(palette::snow, 4);
		});
		return;
	}
	if(arguments.word(0) == "ground")
	{
		windowPath(canvas, 0);
		canvas.fillHorizontal(rgb(0xf4f4f4), rgb(0x8c8c8c), true);
		CanvasState state(canvas);
		cairo_clip(canvas.cairo());
		ui::waves(canvas, 18, palette::snow.faded(0.28), 0.8);
		return;
	}
	windowPath(canvas, 0);
	canvas.stroke(palette::ink, 4, true);
	canvas.stroke(ui::goldDark, 2, true);
	canvas.stroke(ui::goldLight, 0.8);
}

void drawHead(Canvas& canvas, std::string_view character)
{
	if(const PainterRow* head = findPainter("character-head"))
	{
		head->paint(canvas, Arguments({std::string(character)}));
	}
}

// A strip of somebody's face: eyes and brows, running out at both ends and, softly, into the ground above.
void eyeStripPainter(Canvas& canvas, const Arguments& arguments)
{
	const double side = canvas.width() * 0.95;
	Canvas head(side, side, canvas.scale());
	drawHead(head, arguments.word(0));
	// Hit points are written over its right half, and their bar lies over the lower edge.
	ui::lay(canvas, head, 1, canvas.width() * 0.37 - side / 2, canvas.height() / 2 - side * 0.63);
	const double w = canvas.width();
	const double h = canvas.height();
	ui::fade(canvas, [&](double x, double y) {
		return ui::smooth(0, 0.12, x / w) * ui::smooth(1, 0.76, x / w) * ui::smooth(0, 0.36, y / h) *
			   ui::smooth(1, 0.88, y / h);
	});
}

// Somebody's head as a white shadow: ears, horns and hair tell who it is.
void headMarkPainter(Canvas& canvas, const Arguments& arguments)
{
	drawHead(canvas, arguments.word(0));
	ui::dye(canvas, palette::snow, palette::snow);
}

// A bar for hit points, which the game shortens and tints; its ground; or the stroke between two numbers.
void lifeBarPainter(Canvas& canvas, const Arguments& arguments)
{
	if(arguments.word(0) == "slash")
	{
		const double middle = canvas.height() / 2;
		canvas.brush({at(1, middle), at(canvas.width() - 1, middle)}, {2.6, 3.4, 2}, palette::ink, 0);
		canvas.brush({at(2, middle), at(canvas.width() - 2, middle)}, {0.8, 1.7, 0.6}, palette::snow, 0);
		return;
	}
	const bool ground = arguments.word(0) == "ground";
	canvas.rectangle(0.5, 0.5, canvas.width() - 1, canvas.height() - 1, 2);
	ground ? canvas.fill(rgb(0x2c2833)) : canvas.fillVertical(palette::snow, rgb(0xb4b4b4));
}

// The veil over everything but the enemies who can be aimed at.
void aimVeilPainter(Canvas& canvas, const Arguments&)
{
	canvas.rectangle(0, 0, canvas.width(), canvas.height());
	canvas.fill(palette::snow);
	ui::fade(canvas, [&](double x, double y) {
		const double away = std::hypot((x / canvas.width() - 0.62) / 0.46, (y / canvas.height() - 0.3) / 0.25);
		return ui::smooth(0.75, 1.15, away);
	});
}

// An aiming mark: four corners and a ring.
void aimMarkPainter(Canvas& canvas, const Arguments&)
{
	cairo_translate(canvas.cairo(), canvas.width() / 2, canvas.height() / 2);
	cairo_scale(canvas.cairo(), canvas.width() / 100, canvas.height() / 100);
	canvas.ellipse(0, 0, 30, 30);
	canvas.stroke(palette::ink, 9, true);
	canvas.stroke(palette::vermilion, 4.5);
	for(int i = 0; i < 4; ++i)
	{
		cairo_rotate(canvas.cairo(), ui::pi / 2);
		canvas.polygon({{-9, -46}, {9, -46}, {0, -22}});
		canvas.fill(ui::goldLight, true);
		canvas.stroke(palette::ink, 3.5);
	}
}

// A guard of an enemy: a small shield of gold, or the light behind it.
void guardPainter(Canvas& canvas, const Arguments& arguments)
{
	cairo_translate(canvas.cairo(), canvas.width() / 2, canvas.height() / 2);
	cairo_scale(canvas.cairo(), canvas.width() / 100, canvas.height() / 100);
	if(arguments.word(0) == "glow")
	{
		canvas.glow(0, 0, 50, palette::snow);
		return;
	}
	Pen(canvas, 11).shape({{0, -40}, {34, -24}, {26, 22}, {0, 42}, {-26, 22}, {-34, -24}}, palette::gold);
}

// The panel of a short cut-in, and its edge. It is drawn for the right side, above; the game turns the edge itself.
void shortCutInPainter(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const std::string_view side = arguments.word(0);
	const bool edge = side == "edge";
	CanvasState state(canvas);
	cairo_translate(canvas.cairo(), w / 2, h / 2);
	cairo_scale(canvas.cairo(), side.starts_with('l') ? -1 : 1, side.ends_with('d') ? -1 : 1);
	const std::vector<Vec2> corners{
		at(-w * 0.38, -h * 0.46), at(w * 0.49, -h * 0.36), at(w * 0.49, h * 0.3), at(-w * 0.48, h * 0.44)};
	if(!edge)
	{
		canvas.polygon(corners);
		canvas.fill(palette::snow);
		return;
	}
	for(const auto& [from, to] : {std::pair{corners[0], corners[1]}, std::pair{corners[3], corners[2]}})
	{
		canvas.brush({from, (from + to) / 2, to}, {4, 8, 3}, palette::ink, 0.2);
		canvas.brush({from, (from + to) / 2, to}, {1, 3, 1}, ui::goldLight, 0.1);
	}
	canvas.brush({corners[3], corners[0]}, {5, 4}, palette::ink, 0.2);
}

constexpr PainterRow painters[] = {
	{"member-window", windowPainter},
	{"eye-strip", eyeStripPainter},
	{"head-mark", headMarkPainter},
	{"life-bar", lifeBarPainter},
	{"aim-veil", aimVeilPainter},
	{"aim-mark", aimMarkPainter},
	{"guard", guardPainter},
	{"short-cut-in", shortCutInPainter},
};

}

std::span<const PainterRow> battlePainters()
{
	return painters;
}

}
