/*
 * Holds the shared means of painting: colours by name, smooth steps and repeatable noise,
 * arithmetic on single pixels, and operations on whole canvases such as blurring, stacking,
 * fitting and recolouring. noise builds on scatter and smooth, and cloud on noise, so a change in
 * scatter alters every texture made with them. The pixel functions expect 32-bit values with alpha
 * on top and colours already multiplied by it, as cairo keeps them.
 */
#include "InterfaceTools.h"

#include <array>
#include <cstdlib>
#include <string>
#include <utility>
#include <vector>

namespace ui {
namespace {

constexpr std::array<std::pair<std::string_view, Paint>, 17> colours{{
	{"ink", palette::ink},
	{"brown", palette::inkBrown},
	{"paper", palette::paper},
	{"shade", palette::paperShade},
	{"vermilion", palette::vermilion},
	{"gold", palette::gold},
	{"indigo", palette::indigo},
	{"violet", palette::violet},
	{"pine", palette::pine},
	{"sky", palette::sky},
	{"blossom", palette::blossom},
	{"dusk", palette::dusk},
	{"white", palette::snow},
	{"grey", rgb(0xb8b8b8)},
	{"lacquer", lacquer},
	{"pale-gold", goldLight},
	{"black", rgb(0x000000)},
}};

// A number from 0 to 1 that belongs to a whole place.
double scatter(int x, int y, unsigned seed)
{
	// Unsigned arithmetic wraps by definition, so negative places are fine and the same place and
	// seed give the same number again.
	uint32_t value = static_cast<uint32_t>(x) * 374761393u + static_cast<uint32_t>(y) * 668265263u + seed * 2246822519u;
	value = (value ^ (value >> 13)) * 1274126177u;
	value = (value ^ (value >> 15)) * 2654435761u;
	return ((value ^ (value >> 16)) & 0xffffff) / double(0xffffff);
}

// One pass of a running mean over a line of pixels, each colour apart.
void blurLine(uint32_t* pixels, int count, ptrdiff_t step, int reach, std::vector<uint32_t>& copy)
{
	// The line is overwritten while it is read, so the mean needs the old values. copy must hold
	// at least count entries.
	for(int i = 0; i < count; ++i)
	{
		copy[i] = pixels[i * step];
	}
	const int window = 2 * reach + 1;
	std::array<int, 4> sum{};
	// Places outside the line add nothing but still count in the window, so paint fades toward the
	// border.
	auto add = [&](int index, int sign) {
		if(index >= 0 && index < count)
		{
			for(int channel = 0; channel < 4; ++channel)
			{
				sum[channel] += sign * static_cast<int>(copy[index] >> (8 * channel) & 255);
			}
		}
	};
	// Fills the window for pixel 0 except for its last place, which the main loop adds before it
	// writes.
	for(int i = -reach; i < reach; ++i)
	{
		add(i, 1);
	}
	for(int i = 0; i < count; ++i)
	{
		add(i + reach, 1);
		uint32_t pixel = 0;
		for(int channel = 0; channel < 4; ++channel)
		{
			// Half a window is added to round. With reach 1 the values 0, 0, 255 give (255 + 1) /
			// 3 = 85 for the middle one.
			pixel |= static_cast<uint32_t>((sum[channel] + window / 2) / window) << (8 * channel);
		}
		pixels[i * step] = pixel;
		add(i - reach, -1);
	}
}

// Takes over the pattern and releases it, so callers must not use it again. The IN operator keeps
// the alpha already on the canvas as a mask and replaces the colour; the state brings the former
// operator back.
void dyeWith(const Canvas& canvas, cairo_pattern_t* pattern)
{
	cairo_t* cairo = canvas.cairo();
	CanvasState state(canvas);
	cairo_set_operator(cairo, CAIRO_OPERATOR_IN);
	cairo_set_source(cairo, pattern);
	cairo_paint(cairo);
	cairo_pattern_destroy(pattern);
}

void addStop(cairo_pattern_t* pattern, double place, Paint paint)
{
	cairo_pattern_add_color_stop_rgba(pattern, place, paint.red, paint.green, paint.blue, paint.alpha);
}

}

Paint named(std::string_view name, Paint fallback)
{
	if(name.size() == 7 && name.front() == '#')
	{
		// strtoul needs a terminated text, which a string_view does not promise, hence the copy.
		return rgb(static_cast<unsigned>(std::strtoul(std::string(name.substr(1)).c_str(), nullptr, 16)));
	}
	const auto found = std::find_if(colours.begin(), colours.end(), [&](const auto& row) { return row.first == name; });
	return found == colours.end() ? fallback : found->second;
}

double smooth(double from, double to, double value)
{
	// from and to must differ. They may stand in falling order, which turns the step round:
	// smooth(0, 10, 2.5) is about 0.16, smooth(10, 0, 2.5) about 0.84.
	const double share = std::clamp((value - from) / (to - from), 0.0, 1.0);
	return share * share * (3 - 2 * share);
}

double noise(double x, double y, unsigned seed)
{
	// floor and not a plain cast, since a cast rounds -0.3 to 0 and would spoil the share within
	// the cell for negative places.
	const int column = static_cast<int>(std::floor(x));
	const int row = static_cast<int>(std::floor(y));
	const double u = smooth(0, 1, x - column);
	const double v = smooth(0, 1, y - row);
	const double top = std::lerp(scatter(column, row, seed), scatter(column + 1, row, seed), u);
	const double bottom = std::lerp(scatter(column, row + 1, seed), scatter(column + 1, row + 1, seed), u);
	return std::lerp(top, bottom, v);
}

double cloud(double x, double y, unsigned seed)
{
	// The weights 8, 4, 2 and 1 add up to 15, so the result stays between 0 and 1. It uses the
	// seeds from seed to seed + 3; fields meant to differ need seeds further apart.
	return (noise(x, y, seed) * 8 + noise(x * 2.1, y * 2.1, seed + 1) * 4 + noise(x * 4.3, y * 4.3, seed + 2) * 2 +
			   noise(x * 8.9, y * 8.9, seed + 3)) /
		   15;
}

uint32_t laidOver(uint32_t pixel, Paint paint)
{
	const double alpha = std::clamp(paint.alpha, 0.0, 1.0);
	const double rest = 1 - alpha;
	auto mix = [&](int shift, double value) {
		// The pixel's colours already contain its alpha, the paint's do not, so only the latter
		// are multiplied. Red at alpha 0.5 over 0xff000000 gives 0xff800000.
		const double under = (pixel >> shift & 255) * rest;
		return static_cast<uint32_t>(std::clamp(std::lround(under + value * alpha * 255), 0L, 255L)) << shift;
	};
	return mix(24, 1) | mix(16, paint.red) | mix(8, paint.green) | mix(0, paint.blue);
}

uint32_t faded(uint32_t pixel, double factor)
{
	const double share = std::clamp(factor, 0.0, 1.0);
	uint32_t result = 0;
	for(int shift = 0; shift < 32; shift += 8)
	{
		// All four channels shrink alike, which keeps the colours in step with the alpha:
		// 0x80402010 at 0.5 becomes 0x40201008.
		result |= static_cast<uint32_t>(std::lround((pixel >> shift & 255) * share)) << shift;
	}
	return result;
}

void soften(const Canvas& canvas, double radius)
{
	cairo_surface_t* surface = canvas.surface();
	// The radius is in canvas units and the reach in pixels: radius 5 at scale 2 gives reach 5, a
	// window of 11. Below one pixel nothing changes.
	const int reach = static_cast<int>(std::lround(radius * canvas.scale() / 2));
	if(reach < 1)
	{
		return;
	}
	// cairo must finish its drawing before the pixels are read directly, and be told afterwards
	// that they have changed.
	cairo_surface_flush(surface);
	const int width = cairo_image_surface_get_width(surface);
	const int height = cairo_image_surface_get_height(surface);
	const ptrdiff_t step = cairo_image_surface_get_stride(surface) / 4;
	auto* pixels = reinterpret_cast<uint32_t*>(cairo_image_surface_get_data(surface));
	// One buffer serves rows and columns, so it takes the longer side.
	std::vector<uint32_t> copy(static_cast<size_t>(std::max(width, height)));
	// Three running means come close to a bell curve.
	for(int pass = 0; pass < 3; ++pass)
	{
		for(int row = 0; row < height; ++row)
		{
			blurLine(pixels + row * step, width, 1, reach, copy);
		}
		for(int column = 0; column < width; ++column)
		{
			blurLine(pixels + column, height, step, reach, copy);
		}
	}
	cairo_surface_mark_dirty(surface);
}

void lay(Canvas& canvas, const Canvas& layer, double alpha, double x, double y)
{
	CanvasState state(canvas);
	cairo_translate(canvas.cairo(), x, y);
	// The layer's surface is measured in pixels. This scale turns them back into units, so layers
	// of another resolution keep their size.
	cairo_scale(canvas.cairo(), 1 / layer.scale(), 1 / layer.scale());
	// Shifts the surface by its own margin, so that the layer's zero point and not its border
	// lands on (x, y).
	const double margin = -layer.margin() * layer.scale();
	cairo_set_source_surface(canvas.cairo(), layer.surface(), margin, margin);
	cairo_paint_with_alpha(canvas.cairo(), alpha);
}

// Measures the ink on the trial and then moves and shrinks the canvas for whatever is drawn next.
// The transform stays in force after the return, so this has to run before the real drawing.
void makeRoom(const Canvas& canvas, const Canvas& trial)
{
	// Soft light may fade at the edges; ink may not.
	constexpr uint32_t visible = 110;
	// The limits start crossed over; if no pixel is strong enough, left stays greater than right
	// and nothing is changed.
	double left = canvas.width();
	double right = 0;
	double top = canvas.height();
	double bottom = 0;
	eachPixel(trial, [&](uint32_t pixel, double x, double y) {
		if(pixel >> 24 < visible)
			return;
		left = std::min(left, x);
		right = std::max(right, x);
		top = std::min(top, y);
		bottom = std::max(bottom, y);
	});
	const double edge = 1 / canvas.scale();
	const auto fits = [&](double from, double to, double side) { return from >= edge && to <= side - edge; };
	if(left > right || (fits(left, right, canvas.width()) && fits(top, bottom, canvas.height())))
		return;
	const double room = 2.5 * edge;
	// Only ever shrinks. The added edge counts the width of the last pixel itself.
	const double scale = std::min({1.0, (canvas.width() - 2 * room) / (right - left + edge),
		(canvas.height() - 2 * room) / (bottom - top + edge)});
	// As near to where it was as the edges allow.
	const auto shift = [&](double from, double to, double side) {
		// Scales about the middle first, then pushes inward only as far as needed. On a width of
		// 100 at scale 1, ink from 10 to 100 keeps its size and moves by -2.5, to end at 97.5.
		const double middle = side / 2 * (1 - scale);
		return middle + std::max(0.0, room - (from * scale + middle)) -
			   std::max(0.0, to * scale + middle - (side - room));
	};
	cairo_translate(canvas.cairo(), shift(left, right, canvas.width()), shift(top, bottom, canvas.height()));
	cairo_scale(canvas.cairo(), scale, scale);
}

void dye(const Canvas& canvas, Paint top, Paint bottom)
{
	// The colours run over the full height of the canvas, not over that of the drawn shape.
	cairo_pattern_t* pattern = cairo_pattern_create_linear(0, 0, 0, canvas.height());
	addStop(pattern, 0, top);
	addStop(pattern, 1, bottom);
	dyeWith(canvas, pattern);
}

void dye(const Canvas& canvas, Paint top, Paint middle, Paint bottom)
{
	cairo_pattern_t* pattern = cairo_pattern_create_linear(0, 0, 0, canvas.height());
	addStop(pattern, 0, top);
	addStop(pattern, 0.5, middle);
	addStop(pattern, 1, bottom);
	dyeWith(canvas, pattern);
}

}
