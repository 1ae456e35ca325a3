/*
 * Paints the title picture, the lettering of the logo and the round emblem, and offers them as a
 * table of names and functions through titlePainters. The logo is built from the same lettering
 * written several times with ever thinner edges, while its shadow is a separate, blurred picture.
 * Both logo and emblem choose their variant by the first word of the arguments and derive their
 * measures from the canvas.
 */
#include "InterfaceFamilies.h"
#include "InterfaceStroke.h"
#include "InterfaceSymbols.h"
#include "InterfaceTitleArt.h"

#include <array>

namespace ui {
namespace {

void titleArt(Canvas& canvas, const Arguments&)
{
	drawTitleArt(canvas);
}

// The name of the game: its first line stands on the logo of the title, the second below it.
void writeName(Canvas& canvas, Paint paint, Paint edge, double width)
{
	const double w = canvas.width();
	const double h = canvas.height();
	// The lettering is laid out for 270 by 80, and the tighter side decides: 540 by 120 gives
	// min(2, 1.5) = 1.5.
	const double unit = std::min(w / 270, h / 80);
	CanvasState state(canvas);
	cairo_translate(canvas.cairo(), w / 2, h / 2);
	cairo_scale(canvas.cairo(), unit * 0.94, unit * 0.94);
	canvas.text("黄昏", -83, -10, 52, paint, Canvas::Face::Brush, edge, width);
	canvas.text("の", -19, 3, 27, paint, Canvas::Face::Brush, edge, width);
	canvas.text("十二支", 64, -9, 45, paint, Canvas::Face::Brush, edge, width);
	canvas.text("ゾルミラ", 0, 29, 18, paint, Canvas::Face::Mincho, edge, width * 0.7);
}

// The logo: `logo` in gold on ink, `logo shadow` the dark breath below it.
void logo(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	if(arguments.word(0) == "shadow")
	{
		drawSoft(canvas, 5, [&](Canvas& layer) {
			writeName(layer, rgb(0x12061a), rgb(0x12061a), 7);
			drawStroke(layer,
				{.left = w * 0.02, .top = h * 0.2, .width = w * 0.96, .height = h * 0.62, .dryness = 0.2, .seed = 2},
				rgb(0x12061a, 0.75));
		});
		// The blurred ink must not end in a hard line at the border, so it fades over 12 units at
		// the sides and 7 above and below.
		fade(canvas,
			[&](double x, double y) { return smooth(0, 12, std::min(x, w - x)) * smooth(0, 7, std::min(y, h - y)); });
		return;
	}
	// Three layers from wide to narrow: the dark edge shows around the vermilion, and the
	// vermilion around the gold.
	writeName(canvas, palette::ink, rgb(0x2a0a12), 3.6);
	writeName(canvas, palette::vermilion, palette::vermilion, 1.8);
	// dye recolours everything that its canvas holds. On a layer of its own it reaches the top
	// lettering and spares the two layers below.
	Canvas gold(w, h, canvas.scale());
	writeName(gold, palette::snow, palette::snow, 0.35);
	dye(gold, rgb(0xfffbe8), rgb(0xf8d98a), rgb(0xd0862e));
	lay(canvas, gold);
	const double y = h / 2 + 28 * std::min(w / 270, h / 80);
	for(const double side : {-1.0, 1.0})
	{
		cairo_move_to(canvas.cairo(), w / 2 + side * w * 0.19, y);
		cairo_line_to(canvas.cairo(), w / 2 + side * w * 0.42, y);
		goldThread(canvas, 1.1);
	}
}

// The sign of the game: yin and yang within the ring of the twelve, or `emblem plain` without their names.
void emblem(Canvas& canvas, const Arguments& arguments)
{
	// Only the width is used, also for the vertical middle, so the canvas is expected to be
	// square.
	const double half = canvas.width() / 2;
	if(arguments.word(0) == "plain")
	{
		canvas.ellipse(half, half, half * 0.9, half * 0.9);
		canvas.fillVertical(goldLight, goldDark, true);
		canvas.stroke(palette::ink, half * 0.08);
		yinYang(canvas, half, half, half * 0.7, palette::paper, palette::indigo.darker(0.3), -0.5);
		return;
	}
	canvas.ellipse(half, half, half * 0.96, half * 0.96);
	lacquerFill(canvas);
	canvas.ellipse(half, half, half * 0.94, half * 0.94);
	goldThread(canvas, half * 0.045);
	constexpr std::array<std::string_view, 12> years{
		"子", "丑", "寅", "卯", "辰", "巳", "午", "未", "申", "酉", "戌", "亥"};
	for(int i = 0; i < 12; ++i)
	{
		// Sine for x and minus cosine for y start at the top and go clockwise: i = 3 stands at the
		// right. The radius 0.77 is the middle between the rings at 0.6 and 0.94.
		const double angle = i * pi / 6;
		canvas.text(years[i], half + std::sin(angle) * half * 0.77, half - std::cos(angle) * half * 0.77, half * 0.22,
			goldLight, Canvas::Face::Mincho);
	}
	canvas.ellipse(half, half, half * 0.6, half * 0.6);
	goldThread(canvas, half * 0.03);
	yinYang(canvas, half, half, half * 0.55, palette::paper, palette::ink, -0.5);
}

constexpr std::array rows{
	PainterRow{"title-art", titleArt},
	PainterRow{"logo", logo},
	PainterRow{"emblem", emblem},
};

}

std::span<const PainterRow> titlePainters()
{
	// The span points into a constant of static lifetime, so callers may keep it.
	return rows;
}

}
