/*
 * Turns picture recipes into pixels and the pixels into file bytes. A single picture is painted on
 * its own canvas and then encoded as PNG or JPEG, both of which read cairo's premultiplied 32-bit
 * pixels. For a sheet, the layout is worked out first from the frames' sizes, and that same layout
 * then has to go to both the drawing and the property list, since the two match frames to places
 * by index.
 */
#include "Pictures.h"

#include <png.h>

#include <cstdio>
#include <cstdlib>

#include <jpeglib.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <numeric>

namespace packing {
namespace {
constexpr int jpegQuality = 90;
// Clear pixels between frames, so that none of them shows its neighbour's edge when it is scaled.
constexpr int gap = 2;

// A borrowed view of a canvas's memory: it owns nothing and must not outlive the canvas.
struct Pixels
{
	const unsigned char* data = nullptr;
	int width = 0;
	int height = 0;
	int stride = 0;

	const uint32_t* row(int y) const
	{
		// The stride counts bytes and may exceed four times the width, so the row is found in
		// bytes before the cast.
		return reinterpret_cast<const uint32_t*>(data + static_cast<size_t>(y) * static_cast<size_t>(stride));
	}
};

Pixels pixelsOf(const Canvas& canvas)
{
	// Cairo asks for a flush before its pixels are read directly, because drawing may still be
	// pending.
	cairo_surface_flush(canvas.surface());
	return {cairo_image_surface_get_data(canvas.surface()), cairo_image_surface_get_width(canvas.surface()),
		cairo_image_surface_get_height(canvas.surface()), cairo_image_surface_get_stride(canvas.surface())};
}

int sideInPixels(double points, double scale)
{
	// At least one pixel: 0.2 points at scale 2 give 0.4, which would round to 0.
	return std::max(1, static_cast<int>(std::lround(points * scale)));
}

// Puts the frames on shelves of the given width, the tallest first.
SheetLayout layOutShelves(const std::vector<Size>& sizes, const std::vector<size_t>& order, int width)
{
	// With a width of 128, frames of 100x50 and 60x40 go to (2,2) and (2,54), as 104 + 60 + 2 is
	// more than 128. The layout becomes 104 wide and 54 + 40 + 2 = 96 high.
	SheetLayout layout;
	layout.frames.resize(sizes.size());
	int x = gap;
	int y = gap;
	int shelf = 0;
	for(const size_t i : order)
	{
		const int w = static_cast<int>(sizes[i].width);
		const int h = static_cast<int>(sizes[i].height);
		// The second test keeps a frame wider than the shelf from leaving an empty shelf above it.
		if(x + w + gap > width && x > gap)
		{
			x = gap;
			y += shelf + gap;
			shelf = 0;
		}
		// Stored under the recipe's index, not the sorted one, so that callers can pair frames and
		// places.
		layout.frames[i] = {static_cast<float>(x), static_cast<float>(y), sizes[i].width, sizes[i].height};
		layout.width = std::max(layout.width, x + w + gap);
		x += w + gap;
		shelf = std::max(shelf, h);
	}
	layout.height = y + shelf + gap;
	return layout;
}
}

std::unique_ptr<Canvas> draw(const PictureRecipe& recipe)
{
	auto canvas = std::make_unique<Canvas>(recipe.width, recipe.height, recipe.scale);
	// Seeded by path before painting, so the seed doesn't depend on which pictures were drawn
	// earlier.
	canvas->seed(recipe.path);
	recipe.painter->paint(*canvas, Arguments(recipe.words));
	return canvas;
}

std::string encodePng(const Canvas& canvas)
{
	const Pixels pixels = pixelsOf(canvas);
	bool opaque = true;
	// One pixel that isn't fully opaque settles it, and the file then needs an alpha channel.
	for(int y = 0; y < pixels.height && opaque; y++)
		opaque = std::all_of(pixels.row(y), pixels.row(y) + pixels.width, [](uint32_t p) { return p >> 24 == 255; });
	const int channels = opaque ? 3 : 4;
	std::vector<unsigned char> plain;
	plain.reserve(static_cast<size_t>(pixels.width) * static_cast<size_t>(pixels.height) * 4);
	for(int y = 0; y < pixels.height; y++)
	{
		for(int x = 0; x < pixels.width; x++)
		{
			const uint32_t pixel = pixels.row(y)[x];
			const uint32_t alpha = pixel >> 24;
			for(const int shift : {16, 8, 0})
			{
				const uint32_t value = pixel >> shift & 255;
				// Cairo stores colours multiplied by alpha and PNG wants them plain. Half the
				// alpha is added for rounding: 64 at alpha 128 gives (16320 + 64) / 128 = 128.
				// Alpha 0 would divide by zero.
				plain.push_back(
					static_cast<unsigned char>(alpha == 0 ? 0 : std::min(255U, (value * 255 + alpha / 2) / alpha)));
			}
			if(!opaque)
				plain.push_back(static_cast<unsigned char>(alpha));
		}
	}
	png_image image = {};
	image.version = PNG_IMAGE_VERSION;
	image.width = static_cast<png_uint_32>(pixels.width);
	image.height = static_cast<png_uint_32>(pixels.height);
	image.format = opaque ? PNG_FORMAT_RGB : PNG_FORMAT_RGBA;
	// An upper bound for the buffer; writing replaces it with the true size, to which the string
	// is cut. A failed write yields an empty string.
	png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
	std::string bytes(size, '\0');
	if(!png_image_write_to_memory(&image, bytes.data(), &size, 0, plain.data(), pixels.width * channels, nullptr))
		return {};
	bytes.resize(size);
	return bytes;
}

std::string encodeJpeg(const Canvas& canvas)
{
	const Pixels pixels = pixelsOf(canvas);
	jpeg_compress_struct encoder = {};
	jpeg_error_mgr errors = {};
	// The standard handler ends the process on a fatal error, so this function has no failure
	// result.
	encoder.err = jpeg_std_error(&errors);
	jpeg_create_compress(&encoder);
	unsigned char* memory = nullptr;
	unsigned long size = 0;
	// Starting from null and 0, libjpeg allocates the buffer itself and leaves it to the caller to
	// free.
	jpeg_mem_dest(&encoder, &memory, &size);
	encoder.image_width = static_cast<JDIMENSION>(pixels.width);
	encoder.image_height = static_cast<JDIMENSION>(pixels.height);
	encoder.input_components = 3;
	encoder.in_color_space = JCS_RGB;
	// The defaults depend on the input colour space and also set a quality, so they stand between
	// the two.
	jpeg_set_defaults(&encoder);
	jpeg_set_quality(&encoder, jpegQuality, TRUE);
	jpeg_start_compress(&encoder, TRUE);
	std::vector<JSAMPLE> row(static_cast<size_t>(pixels.width) * 3);
	for(int y = 0; y < pixels.height; y++)
	{
		for(int x = 0; x < pixels.width; x++)
		{
			const uint32_t pixel = pixels.row(y)[x];
			// Adding the missing opacity to a premultiplied colour lays it over white: red 128 at
			// alpha 128 becomes 255, 127, 127.
			const uint32_t clear = 255 - (pixel >> 24);
			for(int channel = 0; channel < 3; channel++)
				row[static_cast<size_t>(x * 3 + channel)] =
					static_cast<JSAMPLE>((pixel >> (16 - channel * 8) & 255) + clear);
		}
		JSAMPROW rows[] = {row.data()};
		jpeg_write_scanlines(&encoder, rows, 1);
	}
	// Finishing writes the last bytes and sets the final size, so the buffer is read after it.
	jpeg_finish_compress(&encoder);
	jpeg_destroy_compress(&encoder);
	std::string bytes(reinterpret_cast<const char*>(memory), size);
	std::free(memory);
	return bytes;
}

SheetLayout layOut(const SheetRecipe& sheet)
{
	std::vector<Size> sizes;
	int widest = 1;
	for(const auto& frame : sheet.frames)
	{
		const int width = sideInPixels(frame.width, frame.scale);
		sizes.push_back({static_cast<float>(width), static_cast<float>(sideInPixels(frame.height, frame.scale))});
		// With a gap on both sides, so that the widest frame fits on a shelf of the narrowest
		// width tried.
		widest = std::max(widest, width + 2 * gap);
	}
	std::vector<size_t> order(sizes.size());
	std::iota(order.begin(), order.end(), 0);
	// Stable, so that frames of equal height keep the order of the recipe.
	std::stable_sort(order.begin(), order.end(), [&](size_t a, size_t b) { return sizes[a].height > sizes[b].height; });

	// The smallest picture of a few widths, with long thin ones counted as worse.
	SheetLayout best;
	double bestCost = 0;
	// Widths grow by an eighth but at least 32: 64, 96, 128 and so on, then 256, 288, 324. If the
	// widest frame needs more than 4096, that one width is tried.
	for(int width = std::max(widest, 64); width <= std::max(widest, 4096); width += std::max(32, width / 8))
	{
		SheetLayout layout = layOutShelves(sizes, order, width);
		const double area = static_cast<double>(layout.width) * layout.height;
		const int side = std::max(layout.width, layout.height);
		// At equal area the square wins: 1024x1024 costs 1310720, 2048x512 costs 2097152. A side
		// above 4096 weighs forty times as much.
		const double cost = area + static_cast<double>(side) * side * (side > 4096 ? 10 : 0.25);
		if(best.width == 0 || cost < bestCost)
		{
			best = std::move(layout);
			bestCost = cost;
		}
	}
	return best;
}

std::string propertyList(const SheetRecipe& sheet, const SheetLayout& layout)
{
	const std::string picture = std::filesystem::path(sheet.path).replace_extension(".png").filename().string();
	std::string text =
		"<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<plist version=\"1.0\">\n<dict>\n<key>frames</key>\n<dict>\n";
	for(size_t i = 0; i < sheet.frames.size(); i++)
	{
		const Rect& frame = layout.frames[i];
		// The layout holds whole pixels in floats, so the cast drops nothing.
		const auto number = [](float value) { return std::to_string(static_cast<int>(value)); };
		text += "<key>" + sheet.frames[i].path + "</key><string>{{" + number(frame.x) + "," + number(frame.y) + "},{" +
				number(frame.width) + "," + number(frame.height) + "}}</string>\n";
	}
	char scale[32];
	std::snprintf(scale, sizeof scale, "%g", sheet.scale);
	return text + "</dict>\n<key>metadata</key>\n<dict>\n<key>textureFileName</key><string>" + picture +
		   "</string>\n<key>scale</key><real>" + scale + "</real>\n</dict>\n</dict>\n</plist>\n";
}

std::unique_ptr<Canvas> draw(const SheetRecipe& sheet, const SheetLayout& layout)
{
	// The scale is 1 because the layout already counts pixels.
	auto whole = std::make_unique<Canvas>(layout.width, layout.height, 1);
	cairo_t* cairo = whole->cairo();
	// Replaces what is there instead of blending, so half-clear pixels arrive unchanged.
	cairo_set_operator(cairo, CAIRO_OPERATOR_SOURCE);
	for(size_t i = 0; i < sheet.frames.size(); i++)
	{
		const auto frame = draw(sheet.frames[i]);
		const Rect& place = layout.frames[i];
		// The edge is repeated one pixel outward, as it would be around a picture of its own.
		cairo_set_source_surface(cairo, frame->surface(), place.x, place.y);
		// Set anew for each frame, since a new source surface brings a new pattern. With a gap of
		// 2, the repeated edges of neighbours on a shelf meet but don't overlap: a frame at 2 of
		// width 100 fills up to 103, where the next one's edge begins.
		cairo_pattern_set_extend(cairo_get_source(cairo), CAIRO_EXTEND_PAD);
		cairo_pattern_set_filter(cairo_get_source(cairo), CAIRO_FILTER_NEAREST);
		cairo_rectangle(cairo, place.x - 1, place.y - 1, place.width + 2, place.height + 2);
		cairo_fill(cairo);
	}
	return whole;
}
}
