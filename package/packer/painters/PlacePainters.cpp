#include "PlaceScene.h"

#include <vector>

namespace places {
namespace {

// Turns all that is drawn into the brown of an old photograph.
void age(const Canvas& canvas)
{
	ui::eachPixel(canvas, [&](uint32_t& pixel, double x, double y) {
		const double grey = (0.3 * (pixel >> 16 & 255) + 0.59 * (pixel >> 8 & 255) + 0.11 * (pixel & 255)) / 255;
		const double edge = std::hypot(x / canvas.width() - 0.5, y / canvas.height() - 0.5);
		const Paint tone = rgb(0x3a2618).mixed(rgb(0xf8e6c4), ui::smooth(-0.05, 1.05, grey));
		pixel = ui::laidOver(pixel, tone.darker(0.5 * ui::smooth(0.42, 0.75, edge)));
	});
}

// place LIGHT PIECE… horizon=Y tone=sepia, in points of a picture 320 wide; `horizon` is where the ground begins.
void placePainter(Canvas& canvas, const Arguments& arguments)
{
	const double unit = canvas.width() / 320;
	Scene scene{canvas, light(arguments.word(0, "day")), arguments.namedNumber("horizon", 260) * unit, unit};
	draw(scene, "sky", {});
	drawPieces(scene, arguments, 1);
	canvas.grain(0.06);
	if(arguments.named("tone").starts_with("sepia"))
	{
		age(canvas);
	}
}

// props LIGHT PIECE…: the same without sky or paper, for what is laid upon a place.
void propsPainter(Canvas& canvas, const Arguments& arguments)
{
	Scene scene{canvas, light(arguments.word(0, "home")), -10000};
	drawPieces(scene, arguments, 1);
}

std::vector<PainterRow> allPainters()
{
	std::vector<PainterRow> rows{{"place", placePainter, unknownPiece}, {"props", propsPainter, unknownPiece}};
	for(const auto family : {homePainters(), mapPainters()})
	{
		rows.insert(rows.end(), family.begin(), family.end());
	}
	return rows;
}

}
}

std::span<const PainterRow> placePainters()
{
	static const std::vector<PainterRow> rows = places::allPainters();
	return rows;
}
