#pragma once

#include "Arguments.h"
#include "Geometry.h"

#include <cairo.h>

#include <string_view>
#include <vector>

// Paint with its opacity, 0 to 1 each.
struct Paint
{
	double red = 0;
	double green = 0;
	double blue = 0;
	double alpha = 1;

	constexpr Paint faded(double factor) const { return {red, green, blue, alpha * factor}; }
	// `share` of the other paint mixed in.
	constexpr Paint mixed(Paint other, double share) const
	{
		return {red + (other.red - red) * share, green + (other.green - green) * share,
			blue + (other.blue - blue) * share, alpha + (other.alpha - alpha) * share};
	}
	constexpr Paint lighter(double share) const { return mixed({1, 1, 1, alpha}, share); }
	constexpr Paint darker(double share) const { return mixed({0, 0, 0, alpha}, share); }
};

constexpr Paint rgb(unsigned value, double alpha = 1)
{
	return {(value >> 16 & 255) / 255.0, (value >> 8 & 255) / 255.0, (value & 255) / 255.0, alpha};
}

// The colours of the whole game: ink, paper and a few strong ones.
namespace palette {
inline constexpr Paint ink = rgb(0x1f1b24);
inline constexpr Paint inkBrown = rgb(0x4a3528);
inline constexpr Paint paper = rgb(0xf5ecd8);
inline constexpr Paint paperShade = rgb(0xe0d0ae);
inline constexpr Paint vermilion = rgb(0xc8372d);
inline constexpr Paint gold = rgb(0xd9a441);
inline constexpr Paint indigo = rgb(0x2b3a67);
inline constexpr Paint violet = rgb(0x6b3f7c);
inline constexpr Paint pine = rgb(0x3f6b4f);
inline constexpr Paint sky = rgb(0x7fb2c9);
inline constexpr Paint blossom = rgb(0xf2b8c6);
inline constexpr Paint dusk = rgb(0xe8935a);
inline constexpr Paint snow = rgb(0xffffff);
}

// A picture in the making, measured in logical points with y growing downward from the top edge. It is drawn at
// `scale` pixels a point. A `margin` around it keeps what would be cut off; width and height don't count it.
class Canvas
{
public:
	Canvas(double width, double height, double scale = 2, double margin = 0);
	~Canvas();
	Canvas(const Canvas&) = delete;
	Canvas& operator=(const Canvas&) = delete;

	double width() const { return width_; }
	double height() const { return height_; }
	double scale() const { return scale_; }
	double margin() const { return margin_; }
	// For whatever the helpers below don't do.
	cairo_t* cairo() const { return cairo_; }
	cairo_surface_t* surface() const { return surface_; }

	// Shapes are added to the current path, and `fill` or `stroke` paints and ends it.
	Canvas& rectangle(double x, double y, double w, double h, double radius = 0);
	Canvas& ellipse(double x, double y, double radiusX, double radiusY);
	Canvas& polygon(const std::vector<Vec2>& points);
	// A closed or open smooth curve through the points.
	Canvas& curve(const std::vector<Vec2>& points, bool closed = false);
	void fill(Paint paint, bool keepPath = false);
	void stroke(Paint paint, double lineWidth, bool keepPath = false);
	// Fills the path from `top` to `bottom` over its own height, or from the centre outward.
	void fillVertical(Paint top, Paint bottom, bool keepPath = false);
	void fillHorizontal(Paint left, Paint right, bool keepPath = false);
	void fillRadial(Paint centre, Paint edge, bool keepPath = false);

	// A stroke of a brush through the points, as wide as `widths` says along its way (two or more values, spread
	// evenly), with dry streaks where the brush runs out of ink (0 = wet, 1 = very dry).
	void brush(const std::vector<Vec2>& points, const std::vector<double>& widths, Paint paint, double dryness = 0.3);
	// Paper grain over everything drawn so far, within its opaque area.
	void grain(double strength);
	// Soft light around a point.
	void glow(double x, double y, double radius, Paint paint);

	enum class Face
	{
		Mincho,
		Gothic,
		Brush,
	};
	// Text with its centre at (x, y); `size` is the height of a full-width character. Columns run downward.
	void text(std::string_view words, double x, double y, double size, Paint paint, Face face = Face::Mincho,
		Paint outline = {0, 0, 0, 0}, double outlineWidth = 0);
	void column(std::string_view words, double x, double y, double size, Paint paint, Face face = Face::Mincho,
		Paint outline = {0, 0, 0, 0}, double outlineWidth = 0);

	// The same picture always gets the same noise: 0 to 1, from a stream seeded with the picture's path.
	double random();
	void seed(std::string_view path);

private:
	double width_ = 0;
	double height_ = 0;
	double scale_ = 2;
	double margin_ = 0;
	uint64_t noise_ = 1;
	cairo_surface_t* surface_ = nullptr;
	cairo_t* cairo_ = nullptr;
};

// Restores transform, clip and sources at the end of the block.
class CanvasState
{
public:
	explicit CanvasState(const Canvas& canvas) : cairo_(canvas.cairo()) { cairo_save(cairo_); }
	~CanvasState() { cairo_restore(cairo_); }
	CanvasState(const CanvasState&) = delete;
	CanvasState& operator=(const CanvasState&) = delete;

private:
	cairo_t* cairo_ = nullptr;
};
