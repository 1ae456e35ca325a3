#pragma once

#include "Painters.h"

#include <algorithm>
#include <cstdint>
#include <string_view>

// The tools that all painters of the interface share.
namespace ui {

// Lacquer has the colour of the plain ground that the game lays below its button bars.
inline constexpr Paint lacquer = rgb(0x380d0b);
inline constexpr Paint lacquerLight = rgb(0x8a2a20);
inline constexpr Paint goldLight = rgb(0xf8e2a0);
inline constexpr Paint goldDark = rgb(0x8c5c1e);
inline constexpr double pi = 3.14159265358979;

// A colour of the palette by its name, or "#rrggbb".
Paint named(std::string_view name, Paint fallback = palette::snow);

// 0 below `from`, 1 above `to`, a soft passage between them; `from` may be the greater one.
double smooth(double from, double to, double value);
// Soft noise from 0 to 1 with about one hill for each whole number.
double noise(double x, double y, unsigned seed = 0);
// Noise in four sizes, like smoke or clouds.
double cloud(double x, double y, unsigned seed = 0);

// Runs through the pixels of a canvas with their places in points.
template <typename Change>
void eachPixel(const Canvas& canvas, Change change)
{
	cairo_surface_t* surface = canvas.surface();
	cairo_surface_flush(surface);
	const int width = cairo_image_surface_get_width(surface);
	const int height = cairo_image_surface_get_height(surface);
	const int stride = cairo_image_surface_get_stride(surface);
	unsigned char* data = cairo_image_surface_get_data(surface);
	for(int row = 0; row < height; ++row)
	{
		auto* pixels = reinterpret_cast<uint32_t*>(data + static_cast<ptrdiff_t>(row) * stride);
		for(int column = 0; column < width; ++column)
		{
			change(pixels[column], (column + 0.5) / canvas.scale() - canvas.margin(),
				(row + 0.5) / canvas.scale() - canvas.margin());
		}
	}
	cairo_surface_mark_dirty(surface);
}

// Lays a paint over a pixel, and fades a pixel.
uint32_t laidOver(uint32_t pixel, Paint paint);
uint32_t faded(uint32_t pixel, double factor);

// Lays a colour that depends on the place over everything drawn so far: `at(x, y)` gives a `Paint`.
template <typename ColourAt>
void shade(const Canvas& canvas, ColourAt at)
{
	eachPixel(canvas, [&](uint32_t& pixel, double x, double y) { pixel = laidOver(pixel, at(x, y)); });
}

// Fades everything drawn so far by a share that depends on the place: `at(x, y)` gives 0 to 1.
template <typename ShareAt>
void fade(const Canvas& canvas, ShareAt at)
{
	eachPixel(canvas, [&](uint32_t& pixel, double x, double y) { pixel = faded(pixel, at(x, y)); });
}

// Blurs everything drawn so far.
void soften(const Canvas& canvas, double radius);
// Lays a canvas upon another one, its top left corner at (x, y).
void lay(Canvas& canvas, const Canvas& layer, double alpha = 1, double x = 0, double y = 0);
// Recolours all that is drawn, from top to bottom, and keeps its alpha.
void dye(const Canvas& canvas, Paint top, Paint bottom);
void dye(const Canvas& canvas, Paint top, Paint middle, Paint bottom);

// Draws with `draw(layer)` on a layer of its own, blurs that and lays it on the canvas. `margin` is how far beyond the
// canvas's edges the layer reaches.
template <typename Draw>
void drawSoft(Canvas& canvas, double radius, Draw draw, double alpha = 1, double margin = 0)
{
	Canvas layer(canvas.width(), canvas.height(), canvas.scale(), margin);
	draw(layer);
	soften(layer, radius);
	lay(canvas, layer, alpha);
}

// Moves and shrinks what will be drawn on the canvas so that all that the trial shows, its margin too, finds room.
void makeRoom(const Canvas& canvas, const Canvas& trial);

// A painter that lets nothing be cut off at the edges, in a table: `{"thing", within<thingPainter>}`.
template <Painter paint>
void within(Canvas& canvas, const Arguments& arguments)
{
	Canvas trial(canvas.width(), canvas.height(), canvas.scale(), std::max(canvas.width(), canvas.height()) / 3);
	paint(trial, arguments);
	const CanvasState state(canvas);
	makeRoom(canvas, trial);
	paint(canvas, arguments);
}

}
