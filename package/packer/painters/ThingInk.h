#pragma once

#include "InterfaceOrnaments.h"

#include <span>
#include <tuple>
#include <utility>
#include <vector>

// How all things are drawn: an ink outline, one flat colour, one soft shade from the upper left.
namespace things {

// The colours that many things share.
inline constexpr Paint wood = rgb(0xb98252);
inline constexpr Paint darkWood = rgb(0x7c4f33);
inline constexpr Paint iron = rgb(0x666b7a);
inline constexpr Paint steel = rgb(0xc3cad6);
inline constexpr Paint clay = rgb(0xc7744a);
inline constexpr Paint stone = rgb(0xa39d94);
inline constexpr Paint leaf = rgb(0x6f9b4e);
inline constexpr Paint straw = rgb(0xe0bf72);
inline constexpr Paint water = rgb(0x8fc4dc);
inline constexpr Paint porcelain = rgb(0xf4f4f0);
inline constexpr Paint shadow = rgb(0x2c2438);

// A place from computed numbers.
inline Vec2 at(double x, double y)
{
	return {static_cast<float>(x), static_cast<float>(y)};
}

// Several places, and places with a third number of their own (a turn, a height).
using Places = std::vector<std::pair<double, double>>;
using Poses = std::vector<std::tuple<double, double, double>>;

// A pen for outlined shapes. Each operation draws at once, later ones on top.
class Pen
{
public:
	// `weight` thins or thickens all outlines of a drawing.
	explicit Pen(Canvas& canvas, double line = 4.5, double weight = 1)
		: canvas_(canvas), weight_(weight), line_(line * weight)
	{}

	Canvas& canvas() const { return canvas_; }
	cairo_t* cairo() const { return canvas_.cairo(); }
	// The width of the ink outline from now on.
	Pen& line(double width);

	// With corners, round, elliptic, rectangular (by its top left corner).
	Pen& shape(const std::vector<Vec2>& points, Paint paint);
	Pen& blob(const std::vector<Vec2>& points, Paint paint);
	Pen& disc(double x, double y, double radiusX, double radiusY, Paint paint);
	Pen& box(double x, double y, double w, double h, Paint paint, double radius = 3);
	// The lower half of an ellipse: bowls and boats.
	Pen& bowl(double x, double y, double radiusX, double radiusY, Paint paint);
	// Ends whatever path has been built on the canvas.
	Pen& finish(Paint paint);

	// A coloured thread with ink on both sides, and a plain soft stroke.
	Pen& cord(const std::vector<Vec2>& points, double width, Paint paint);
	Pen& mark(const std::vector<Vec2>& points, double width, Paint paint = palette::ink);
	// A spot without an outline, and a bright one.
	Pen& dot(double x, double y, double radiusX, double radiusY, Paint paint);
	Pen& shine(double x, double y, double radiusX, double radiusY);

	// Draws with `draw(pen)` moved, turned (in degrees) and scaled.
	template <typename Draw>
	Pen& placed(double x, double y, double degrees, double scale, Draw draw)
	{
		CanvasState state(canvas_);
		cairo_translate(cairo(), x, y);
		cairo_rotate(cairo(), degrees * ui::pi / 180);
		cairo_scale(cairo(), scale, scale);
		Pen inner(canvas_, line_ / weight_, weight_ / scale);
		draw(inner);
		return *this;
	}

private:
	Canvas& canvas_;
	double weight_ = 1;
	double line_ = 4.5;
};

// Paints what a shape loses when it is moved aside: within a clip to it, a crescent along one of its edges.
void crescent(cairo_t* cairo, const cairo_path_t* path, double x, double y, Paint paint);

// A thing that stands in a square of 100 around (0, 0).
struct Drawing
{
	std::string_view name;
	void (*draw)(Pen&) = nullptr;
};

// All drawings, by the files that hold them.
std::span<const Drawing> materialDrawings();
std::span<const Drawing> findDrawings();
std::span<const Drawing> toolDrawings();
std::span<const Drawing> toyDrawings();
std::span<const Drawing> foodDrawings();
std::span<const Drawing> placeDrawings();
std::span<const Drawing> storyDrawings();
std::span<const Drawing> seatDrawings();
std::span<const Drawing> memoryDrawings();
std::span<const Drawing> skyDrawings();
std::span<const Drawing> errandDrawings();
std::span<const Drawing> noonDrawings();
std::span<const Drawing> raceDrawings();
std::span<const Drawing> lessonDrawings();
std::span<const Drawing> choreDrawings();
std::span<const Drawing> outingDrawings();
std::span<const Drawing> dawnDrawings();
std::span<const Drawing> warDrawings();
std::span<const Drawing> taleDrawings();
std::span<const Drawing> waysideDrawings();
std::span<const Drawing> companionDrawings();

// The drawing of a name, or nothing.
const Drawing* drawing(std::string_view name);
// Whether there is a drawing or a symbol of the interface of that name, and draws it `size` high around (x, y).
bool isThing(std::string_view name);
void drawThing(Canvas& canvas, std::string_view name, double x, double y, double size, double weight = 1);

// The first piece of a recipe, each written NAME:NUMBERS, that is neither known nor a thing; or nothing.
template <typename Known>
std::string_view unknownPiece(const Arguments& arguments, size_t first, Known known)
{
	for(size_t i = first; i < arguments.count(); ++i)
	{
		const std::string_view name = arguments.word(i).substr(0, arguments.word(i).find(':'));
		if(!known(name) && !isThing(name))
		{
			return name;
		}
	}
	return {};
}

}
