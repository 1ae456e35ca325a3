#include "InterfaceFamilies.h"
#include "InterfaceOrnaments.h"
#include "InterfaceStroke.h"

#include <array>
#include <string>

namespace ui {
namespace {

// Draws of the recipes' strokes differ by this number alone.
unsigned seedOf(const Arguments& arguments)
{
	return static_cast<unsigned>(arguments.namedNumber("seed", 1));
}

Stroke strokeOver(const Canvas& canvas, const Arguments& arguments, double margin = 0)
{
	const std::string_view open = arguments.named("open");
	return {.left = margin,
		.top = margin,
		.width = canvas.width() - 2 * margin,
		.height = canvas.height() - 2 * margin,
		.dryness = arguments.namedNumber("dry", 0.45),
		.openStart = open == "both" || open == "start",
		.openEnd = open == "both" || open == "end",
		.seed = seedOf(arguments)};
}

// One stroke over the whole picture: `brush-line [colour] [dry=] [open=both|start|end] [seed=]`.
void brushLine(Canvas& canvas, const Arguments& arguments)
{
	drawStroke(canvas, strokeOver(canvas, arguments), named(arguments.word(0)));
}

// The light that lies around such a stroke: the same one, a little fuller and blurred.
void brushGlow(Canvas& canvas, const Arguments& arguments)
{
	const Paint paint = named(arguments.word(0));
	Stroke stroke = strokeOver(canvas, arguments);
	stroke.dryness *= 0.5;
	drawSoft(canvas, 1.6, [&](Canvas& layer) { drawStroke(layer, stroke, paint); });
	drawStroke(canvas, stroke, paint.faded(0.55));
}

// A white stroke over its own soft shadow, for names.
void brushPlate(Canvas& canvas, const Arguments& arguments)
{
	Stroke stroke = strokeOver(canvas, arguments, canvas.height() * 0.08);
	drawSoft(
		canvas, canvas.height() * 0.08, [&](Canvas& layer) { drawStroke(layer, stroke, rgb(0)); }, 0.7);
	stroke.top -= canvas.height() * 0.04;
	drawStroke(canvas, stroke, named(arguments.word(0)));
}

// The shape of a band between two slanted strokes: `brush-mask l|r|level`. The strokes that the game lays along its
// edges fall by 2 and rise by 3 degrees towards the far side.
void brushMask(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const std::string_view side = arguments.word(0, "l");
	const bool level = side == "level";
	shade(canvas, [&](double x, double y) {
		const double way = (side == "r" ? w - x : x) + 50;
		const double top = (level ? 2 + 0.035 * (w - x) : 0.035 * way) + 1.5 * noise(x / 9, 0, 3);
		const double bottom = h - (level ? 1 + 0.035 * x * 0.3 : 0.052 * way) - 1.5 * noise(x / 9, 5, 3);
		return palette::snow.faded(smooth(top - 0.3, top + 0.3, y) * smooth(bottom + 0.3, bottom - 0.3, y));
	});
}

// An arrow in two strokes: `brush-arrow [colour] [left]`.
void brushArrow(Canvas& canvas, const Arguments& arguments)
{
	const float w = static_cast<float>(canvas.width());
	const float h = static_cast<float>(canvas.height());
	const Paint paint = named(arguments.word(0));
	canvas.brush({{w * 0.05f, h * 0.54f}, {w * 0.4f, h * 0.47f}, {w * 0.88f, h * 0.5f}}, {h * 0.26, h * 0.2, h * 0.24},
		paint, 0.25);
	canvas.brush(
		{{w * 0.62f, h * 0.1f}, {w * 0.78f, h * 0.3f}, {w * 0.96f, h * 0.5f}}, {h * 0.16, h * 0.24}, paint, 0.1);
	canvas.brush(
		{{w * 0.96f, h * 0.48f}, {w * 0.8f, h * 0.7f}, {w * 0.6f, h * 0.92f}}, {h * 0.24, h * 0.1}, paint, 0.3);
}

// A tick, short stroke and long stroke.
void checkMark(Canvas& canvas, const Arguments& arguments)
{
	const float w = static_cast<float>(canvas.width());
	const float h = static_cast<float>(canvas.height());
	canvas.brush({{w * 0.1f, h * 0.5f}, {w * 0.24f, h * 0.64f}, {w * 0.36f, h * 0.88f}, {w * 0.56f, h * 0.46f},
					 {w * 0.92f, h * 0.1f}},
		{w * 0.07, w * 0.17, w * 0.2, w * 0.15, w * 0.05}, named(arguments.word(0)), 0.25);
}

// A puff of ink smoke.
void puff(Canvas& canvas, const Arguments& arguments)
{
	const Paint paint = named(arguments.word(0));
	shade(canvas, [&](double x, double y) {
		const double u = 2 * x / canvas.width() - 1;
		const double v = 2 * y / canvas.height() - 1;
		const double billow = cloud(u * 3 + 7, v * 3 + 3, 4);
		const double away = std::hypot(u, v) + (billow - 0.5) * 0.55;
		return paint.faded(smooth(0.9, 0.25, away) * smooth(1, 0.86, std::max(std::abs(u), std::abs(v))));
	});
}

// A seal of vermilion, pressed a little unevenly: `stamp 済 [shape=round|square] [colour=]`.
void stamp(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const double side = std::min(w, h);
	const Paint paint = named(arguments.named("colour"), palette::vermilion);
	const std::string words(arguments.word(0, "済"));
	const size_t count = std::max<size_t>(1, words.size() / 3);
	{
		CanvasState state(canvas);
		cairo_translate(canvas.cairo(), w / 2, h / 2);
		cairo_rotate(canvas.cairo(), -8 * pi / 180);
		const double reachX = w / 2 - side * 0.1;
		const double reachY = h / 2 - side * 0.1;
		const bool round = arguments.named("shape", "round") == "round";
		const double corner = round ? side : side * 0.08;
		canvas.rectangle(-reachX, -reachY, 2 * reachX, 2 * reachY, corner);
		canvas.fill(palette::paper.faded(0.88), true);
		canvas.stroke(paint, side * 0.06);
		const double inner = side * 0.07;
		canvas.rectangle(
			-reachX + inner, -reachY + inner, 2 * (reachX - inner), 2 * (reachY - inner), round ? corner : corner / 2);
		canvas.stroke(paint, side * 0.02);
		const double size = count == 1 ? side * 0.52 : std::min(side * 0.5, 1.5 * reachY / double(count));
		canvas.column(words, 0, 0, size, paint, Canvas::Face::Brush, paint, size * 0.015);
	}
	fade(canvas, [](double x, double y) { return 0.78 + 0.22 * smooth(0.28, 0.5, cloud(x / 3, y / 3, 9)); });
}

// Words written with the brush that step in with a drum: dark ink, a white edge, a red breath around them.
// `brush-words 語 [colour=] [edge=] [glow=] [share=of the width]`. Tall pictures get a column.
void brushWords(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const std::string words(arguments.word(0));
	const double count = std::max(1.0, double(words.size()) / 3);
	const bool tall = h > w * 1.05;
	const double size = (tall ? std::min(w, h / count) : std::min(h, w / count)) * arguments.namedNumber("share", 0.84);
	const Paint ink = named(arguments.named("colour"), palette::ink);
	const Paint edge = named(arguments.named("edge"), palette::snow);
	const Paint glow = named(arguments.named("glow"), palette::vermilion);
	auto write = [&](Canvas& target, Paint paint, Paint outline, double width) {
		tall ? target.column(words, w / 2, h / 2, size, paint, Canvas::Face::Brush, outline, width)
			 : target.text(words, w / 2, h / 2, size, paint, Canvas::Face::Brush, outline, width);
	};
	drawSoft(
		canvas, size * 0.06, [&](Canvas& layer) { write(layer, glow, glow, size * 0.07); }, 1, size * 0.25);
	write(canvas, ink, edge, size * 0.04);
	write(canvas, ink, ink, size * 0.008);
}

// A dab of ink that carries a short word: `ink-dab [colour] [words]`.
void inkDab(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const Paint paint = named(arguments.word(0, "ink"));
	const Stroke upper{
		.left = w * 0.02, .top = h * 0.03, .width = w * 0.92, .height = h * 0.56, .dryness = 0.35, .seed = 5};
	const Stroke lower{
		.left = w * 0.06, .top = h * 0.4, .width = w * 0.93, .height = h * 0.56, .dryness = 0.45, .seed = 9};
	drawSoft(canvas, h * 0.05, [&](Canvas& layer) {
		drawStroke(layer, upper, palette::snow.faded(0.8));
		drawStroke(layer, lower, palette::snow.faded(0.8));
	});
	drawStroke(canvas, upper, paint);
	drawStroke(canvas, lower, paint);
	const std::string words(arguments.word(1));
	if(!words.empty())
	{
		const double size = std::min(h * 0.5, w * 0.8 / (double(words.size()) / 3));
		canvas.text(
			words, w * 0.5, h * 0.5, size, named(arguments.named("colour")), Canvas::Face::Brush, paint, size * 0.06);
	}
}

// A title on one broad stroke: `brush-title 攻撃ノ言魂 [colour=]`. The words are white and stand to the left.
void brushTitle(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const Paint paint = named(arguments.named("colour"), palette::vermilion);
	const std::string words(arguments.word(0));
	const Stroke stroke{.left = -8,
		.top = h * 0.2,
		.width = w * 1.02,
		.height = h * 0.66,
		.dryness = 0.5,
		.openStart = true,
		.seed = 8};
	drawSoft(
		canvas, 2, [&](Canvas& layer) { drawStroke(layer, stroke, rgb(0)); }, 0.7);
	drawStroke(canvas, stroke, paint);
	const double size = std::min(h * 0.46, w * 0.74 / std::max(1.0, double(words.size()) / 3));
	canvas.text(words, w * 0.43, h * 0.52, size, palette::snow, Canvas::Face::Brush, palette::ink, size * 0.07);
}

constexpr std::array rows{
	PainterRow{"brush-line", brushLine},
	PainterRow{"brush-glow", brushGlow},
	PainterRow{"brush-plate", brushPlate},
	PainterRow{"brush-mask", brushMask},
	PainterRow{"brush-arrow", within<brushArrow>},
	PainterRow{"check-mark", checkMark},
	PainterRow{"ink-puff", puff},
	PainterRow{"stamp", stamp},
	PainterRow{"brush-words", within<brushWords>},
	PainterRow{"ink-dab", inkDab},
	PainterRow{"brush-title", brushTitle},
};

}

std::span<const PainterRow> brushPainters()
{
	return rows;
}

}
