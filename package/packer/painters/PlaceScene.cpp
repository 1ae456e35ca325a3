/*
 * Draws the named pieces of a recipe into a picture, taking each into the colours of one hour and
 * the haze of its distance. A recipe word becomes a name and a spot. A standing piece is then
 * painted on an empty layer of its own through a site, which notes lit windows and lanterns in a
 * list of lamps. The order of the last steps matters: shadows go onto the picture first, then the
 * graded layer covers them, and the glow of the lamps comes on top, untinted. Pieces that lie in
 * the picture skip all this and paint on it directly.
 */
#include "PlaceScene.h"

#include <array>
#include <cstdlib>
#include <sstream>

namespace places {
namespace {

// The evening that doesn't end has a face for each of its regions: amber, a strip of pale sky, glass and neon.
constexpr std::array<Light, 16> hours{{
	{"day", rgb(0x6fb2de), rgb(0xb5dcee), rgb(0xf3efdc), rgb(0xd9e9ec), rgb(0xffffff), 0},
	{"home", rgb(0xb5dcff), rgb(0xf2ddd8), rgb(0xffd9a6), rgb(0xf3dccb), rgb(0xfff6ea), 0.55},
	{"old", rgb(0xb9e9ff), rgb(0xdff0ea), rgb(0xfdeec6), rgb(0xe6ecd6), rgb(0xfffcee), 0.2},
	{"dusk", rgb(0x54488a), rgb(0xd2708a), rgb(0xffc684), rgb(0xeea285), rgb(0xf6c3b0), 0.85, 0.8},
	{"low-sun", rgb(0xb5dcff), rgb(0xf9cdb4), rgb(0xffc070), rgb(0xf4bf98), rgb(0xffdcb4), 0.85, 1},
	{"amber", rgb(0x74609c), rgb(0xea8d66), rgb(0xffd27a), rgb(0xf2aa78), rgb(0xfbcda0), 0.85, 1},
	{"pale-strip", rgb(0x343a6c), rgb(0x8d6f9e), rgb(0xfff0cc), rgb(0xcaa6b4), rgb(0xdfbcc2), 0.9, 1},
	{"neon", rgb(0x2b1a60), rgb(0x8c3c92), rgb(0xff9070), rgb(0xa05c9c), rgb(0xcfa6d0), 1, 0.8},
	{"evening", rgb(0x1d1a46), rgb(0x70396f), rgb(0xee8759), rgb(0x8f5273), rgb(0x9f7f9f), 1},
	{"night", rgb(0x0d1434), rgb(0x22336a), rgb(0x56709c), rgb(0x3b5186), rgb(0x7b8fc4), 1},
	{"dawn", rgb(0x8dc0e4), rgb(0xf8d6cc), rgb(0xfff0c2), rgb(0xfae0cc), rgb(0xfff0e2), 0.2},
	{"mist", rgb(0xa9b8bd), rgb(0xc9d3d1), rgb(0xe3e5da), rgb(0xd0d9d6), rgb(0xdfe8e6), 0.6},
	{"wood", rgb(0x86ad74), rgb(0xbcd79a), rgb(0xf0f3c4), rgb(0xbdd6a0), rgb(0xe6f0d2), 0.2},
	{"cave", rgb(0x120f1c), rgb(0x241d33), rgb(0x3a2f4a), rgb(0x2c2440), rgb(0x8d84a8), 1},
	{"map", rgb(0xf0e0bc), rgb(0xf0e0bc), rgb(0xf0e0bc), rgb(0xe6d4ae), rgb(0xfff0d4), 0},
	{"curse", rgb(0x140818), rgb(0x4e1030), rgb(0xc23a34), rgb(0x5c1c38), rgb(0xa06a82), 1},
}};

// Which pixels lie in a lit window.
std::vector<bool> litPixels(const Canvas& layer, const std::vector<Lamp>& lamps)
{
	// The extra column and row leave room for places at the far edge. grade() indexes the result
	// with the same width, so both sums must change together.
	const auto width = static_cast<size_t>(layer.width() * layer.scale()) + 1;
	const auto height = static_cast<size_t>(layer.height() * layer.scale()) + 1;
	std::vector<bool> pixels(width * height);
	// Turns points into pixels and holds them within the grid. At scale 2, a lamp with x 10 and w
	// 4 covers columns 20 to 27. Lanterns have no width or height and so mark nothing.
	auto pixel = [&](double place, size_t limit) {
		return std::min(static_cast<size_t>(std::max(0.0, place * layer.scale())), limit);
	};
	for(const Lamp& lamp : lamps)
	{
		const size_t right = pixel(lamp.x + lamp.w, width);
		for(size_t row = pixel(lamp.y, height); row < pixel(lamp.y + lamp.h, height); ++row)
		{
			for(size_t column = pixel(lamp.x, width); column < right; ++column)
			{
				pixels[row * width + column] = true;
			}
		}
	}
	return pixels;
}

// Takes a piece into the light of the hour and into the haze of its distance. Lit windows keep their own light, and
// their bars stay dark before it.
void grade(const Canvas& layer, const Light& hour, double haze, const std::vector<Lamp>& lamps)
{
	const Paint far = hour.haze;
	const Paint inside = hour.tint.mixed(rgb(0xffd992), hour.lamps);
	const std::vector<bool> shining = litPixels(layer, lamps);
	const auto width = static_cast<size_t>(layer.width() * layer.scale()) + 1;
	// Colours here are premultiplied by alpha, so the air is multiplied by alpha too and no
	// channel may exceed it. With alpha 255, a channel of 200, tint 0.5, air 1 and share 0.2, the
	// value 100 moves to 131.
	auto mix = [](uint32_t pixel, int shift, double tint, double air, double alpha, double share) {
		const double value = (pixel >> shift & 255) * tint;
		return static_cast<uint32_t>(std::clamp(value + (air * alpha - value) * share, 0.0, alpha)) << shift;
	};
	ui::eachPixel(layer, [&](uint32_t& pixel, double x, double y) {
		const uint32_t alpha = pixel >> 24;
		if(alpha == 0)
		{
			return;
		}
		const size_t place = static_cast<size_t>(y * layer.scale()) * width + static_cast<size_t>(x * layer.scale());
		const bool bright = shining[place];
		const Paint& tint = bright ? inside : hour.tint;
		// Haze dims a lit window less than the wall around it.
		const double share = bright ? haze * 0.6 : haze;
		pixel = alpha << 24 | mix(pixel, 16, tint.red, far.red, alpha, share) |
				mix(pixel, 8, tint.green, far.green, alpha, share) | mix(pixel, 0, tint.blue, far.blue, alpha, share);
	});
}

// The shadow that a piece casts where it touches the ground: one below each foot.
void shadeFeet(Canvas& canvas, const Canvas& layer, double foot)
{
	// Cairo must finish its pending drawing before the pixel memory is read directly.
	cairo_surface_flush(layer.surface());
	const int width = cairo_image_surface_get_width(layer.surface());
	const int row = static_cast<int>((foot - 1) * layer.scale());
	if(row < 0 || row >= cairo_image_surface_get_height(layer.surface()))
	{
		return;
	}
	const auto* pixels = reinterpret_cast<const uint32_t*>(
		cairo_image_surface_get_data(layer.surface()) +
		static_cast<ptrdiff_t>(row) * cairo_image_surface_get_stride(layer.surface()));
	int from = -1;
	// Goes one step past the last column, where nothing counts as solid, so that a run touching
	// the right edge is closed as well.
	for(int column = 0; column <= width; ++column)
	{
		const bool solid = column < width && pixels[column] >> 24 > 100;
		if(solid && from < 0)
		{
			from = column;
		}
		if(!solid && from >= 0)
		{
			const double half = (column - from) / layer.scale() / 2;
			// Runs of 2.4 points or less, such as stalks, get no shadow.
			if(half > 1.2)
			{
				// The glow is a circle squashed into a flat ellipse. A foot 40 points wide has
				// half 20, so its radius is 27 and its depth 3.2.
				const double deep = std::clamp(half * 0.16, 1.4, 7.0);
				CanvasState state(canvas);
				cairo_translate(canvas.cairo(), from / layer.scale() + half, foot);
				cairo_scale(canvas.cairo(), 1, deep / (half * 1.25 + 2));
				canvas.glow(0, 0, half * 1.25 + 2, rgb(0x1c1428, 0.5));
			}
			from = -1;
		}
	}
}

// A low sun stands behind the picture: whatever stands on the ground throws its shape towards the eye, paler and softer
// the farther it reaches.
void throwShadow(const Scene& scene, const Canvas& layer, const Spot& spot)
{
	const double foot = spot.foot - 1;
	const double scale = layer.scale();
	CanvasState state(scene.canvas);
	cairo_t* cairo = scene.canvas.cairo();
	cairo_rectangle(cairo, 0, foot, scene.canvas.width(), scene.canvas.height());
	cairo_clip(cairo);
	// The sun is no point: several thin shadows, a little apart.
	for(const double part : {-2.0, -1.0, 0.0, 1.0, 2.0})
	{
		// The matrix below divides by this length, so the light's shadows must be above 0; draw()
		// checks that.
		const double length = scene.light.shadows * (1 + 0.035 * part);
		// Shadows lean away from the sun: 130 points to its right gives 0.5.
		const double lean = std::clamp((spot.x - scene.sunX) / 260, -0.7, 0.7) + 0.025 * part;
		cairo_pattern_t* shade = cairo_pattern_create_linear(0, foot, 0, foot + spot.size * length);
		// The five shadows overlap, so together they reach an opacity of about 0.46 at the foot
		// and 0.1 at the far end.
		cairo_pattern_add_color_stop_rgba(shade, 0, 0.16, 0.07, 0.2, 0.116);
		cairo_pattern_add_color_stop_rgba(shade, 1, 0.16, 0.07, 0.2, 0.021);
		cairo_pattern_t* shape = cairo_pattern_create_for_surface(layer.surface());
		// Maps a place in the picture back to the layer pixel that shades it. With length 0.8 and
		// lean 0.5, a place 40 points below the foot reads the layer 50 points above it and 25
		// points to the left.
		const cairo_matrix_t mirrored{scale, 0, -scale * lean / length, -scale / length, scale * lean * foot / length,
			scale * (foot + foot / length)};
		cairo_pattern_set_matrix(shape, &mirrored);
		cairo_set_source(cairo, shade);
		cairo_mask(cairo, shape);
		cairo_pattern_destroy(shape);
		cairo_pattern_destroy(shade);
	}
}

void lightLamps(Canvas& canvas, const std::vector<Lamp>& lamps, double strength)
{
	for(const Lamp& lamp : lamps)
	{
		// Windows are stored with radius 0: grade() has already lit them, and they get no glow.
		if(lamp.radius > 0)
		{
			canvas.glow(lamp.x, lamp.y, lamp.radius, lamp.paint.faded(0.55 * strength));
			canvas.glow(lamp.x, lamp.y, lamp.radius * 0.3, lamp.paint.lighter(0.7).faded(0.8 * strength));
		}
	}
}

// The first family that knows the name wins. The result points into that family's own array, which
// must outlive its use; null means the name is no piece.
const Piece* findPiece(std::string_view name)
{
	for(const auto family : {airPieces(), plantPieces(), shrinePieces(), townPieces(), roomPieces(), floorPieces(),
			yardPieces(), mapPieces(), sceneryPieces(), landPieces(), breakfastPieces(), quartersPieces()})
	{
		const auto piece = std::ranges::find(family, name, &Piece::name);
		if(piece != family.end())
		{
			return &*piece;
		}
	}
	return nullptr;
}

}

const Light& light(std::string_view name)
{
	const auto found = std::ranges::find(hours, name, &Light::name);
	// An unknown name gets the first row, so that row has to stay the plain day.
	return found != hours.end() ? *found : hours[0];
}

// Does for one paint what grade() does for pixels: tint first, then haze, so directly painted
// parts match the graded ones.
Paint lit(const Light& light, Paint paint, double haze)
{
	const Paint shown{
		paint.red * light.tint.red, paint.green * light.tint.green, paint.blue * light.tint.blue, paint.alpha};
	return shown.mixed(light.haze.faded(paint.alpha), haze);
}

// Moves the origin to the foot before scaling, so that the spot stays in points of the picture.
// The site keeps references to its arguments, which must outlive it, and leaves the canvas
// transformed; the caller restores it.
Site::Site(Canvas& layer, const Light& hour, const Spot& place, std::vector<Lamp>& lamps)
	: canvas(layer), pen(layer, std::clamp(place.size * 0.008, 0.5, 1.1), 100 / place.size), light(hour), spot(place),
	  lamps_(lamps)
{
	cairo_translate(canvas.cairo(), place.x, place.foot);
	cairo_scale(canvas.cairo(), place.size / 100, place.size / 100);
	cairo_set_line_join(canvas.cairo(), CAIRO_LINE_JOIN_ROUND);
}

void Site::window(double x, double y, double w, double h, Paint byDay)
{
	canvas.rectangle(x, y, w, h);
	// The paper look begins above 0.7, but the window counts as lit from above 0.4. At 0.55 it
	// keeps its day paint and still gets the warm tint in grade().
	canvas.fill(byDay.mixed(palette::paper, light.lamps > 0.7 ? light.lamps : 0));
	if(light.lamps > 0.4)
	{
		const Vec2 corner = onPicture(x, y);
		const Vec2 other = onPicture(x + w, y + h);
		// Recorded in points of the picture, because the site's transform is gone when grade()
		// runs. A piece may mirror itself sideways, hence the smaller x and the absolute width.
		lamps_.push_back(
			{std::min(corner.x, other.x), corner.y, std::abs(other.x - corner.x), other.y - corner.y, 0, {}});
	}
}

void Site::shine(double x, double y, double radius, Paint paint)
{
	const Vec2 place = onPicture(x, y);
	// The radius follows the size of the piece: 20 in a piece 50 points high becomes 10 points.
	lamps_.push_back({place.x, place.y, 0, 0, radius * spot.size / 100, paint});
}

Vec2 Site::onPicture(double x, double y) const
{
	cairo_user_to_device(canvas.cairo(), &x, &y);
	return things::at(x / canvas.scale(), y / canvas.scale());
}

void Site::leaves(double x, double y, double radiusX, double radiusY, Paint paint, double dab, int count)
{
	struct Layer
	{
		double right = 0;
		double up = 0;
		double spread = 1;
		Paint paint;
		double share = 1;
	};
	// Each pass is smaller, lighter and further up to the left than the one before, as if lit from
	// there. A count of 70 gives 91, 70, 49 and 25 dabs.
	const std::array layers{Layer{0, 0, 1, paint.darker(0.42), 1.3}, Layer{-0.08, 0.12, 0.88, paint.darker(0.16), 1},
		Layer{-0.16, 0.28, 0.7, paint.lighter(0.1), 0.7}, Layer{-0.22, 0.42, 0.5, paint.lighter(0.34), 0.35}};
	canvas.ellipse(x, y, radiusX * 0.86, radiusY * 0.84);
	canvas.fill(paint.darker(0.4));
	for(const Layer& layer : layers)
	{
		for(int i = 0; i < count * layer.share; ++i)
		{
			const double turn = canvas.random() * 2 * ui::pi;
			// The square root spreads the dabs evenly over the area; without it they would crowd
			// in the middle.
			const double away = std::sqrt(canvas.random()) * layer.spread;
			const double size = dab * (0.6 + 0.7 * canvas.random());
			canvas.ellipse(x + radiusX * (layer.right + away * std::cos(turn)),
				y + radiusY * (away * std::sin(turn) - layer.up), size, size * 0.66);
		}
		canvas.fill(layer.paint);
	}
}

void Site::roof(double x, double eaves, double w, double h, Paint paint)
{
	cairo_t* cairo = canvas.cairo();
	const double half = w / 2;
	const double top = eaves - h;
	canvas.rectangle(x - half * 0.86, eaves - h * 0.08, w * 0.86, h * 0.2);
	canvas.fill(paint.darker(0.62));
	cairo_move_to(cairo, x - half, eaves - h * 0.14);
	cairo_curve_to(cairo, x - half * 0.74, eaves - h * 0.2, x - half * 0.62, eaves - h * 0.6, x - half * 0.52, top);
	cairo_line_to(cairo, x + half * 0.52, top);
	cairo_curve_to(
		cairo, x + half * 0.62, eaves - h * 0.6, x + half * 0.74, eaves - h * 0.2, x + half, eaves - h * 0.14);
	cairo_curve_to(cairo, x + half * 0.7, eaves + h * 0.06, x + half * 0.4, eaves + h * 0.07, x, eaves + h * 0.07);
	cairo_curve_to(
		cairo, x - half * 0.4, eaves + h * 0.07, x - half * 0.7, eaves + h * 0.06, x - half, eaves - h * 0.14);
	cairo_close_path(cairo);
	pen.finish(paint);
	// A roof 100 wide gets 14 divisions, and so 13 ribs.
	const int ribs = std::clamp(static_cast<int>(w / 7), 8, 30);
	for(int i = 1; i < ribs; ++i)
	{
		const double side = 2.0 * i / ribs - 1;
		cairo_move_to(cairo, x + half * 0.52 * side, top);
		// The squared term lifts the outer ribs' lower ends along the upturned eaves: 0.05 of the
		// height below them in the middle, above them near the corners.
		cairo_curve_to(cairo, x + half * 0.6 * side, eaves - h * 0.6, x + half * 0.74 * side, eaves - h * 0.2,
			x + half * 0.94 * side, eaves + h * (0.05 - 0.16 * side * side));
	}
	canvas.stroke(paint.darker(0.45).faded(0.7), w * 0.006);
	pen.box(x - half * 0.56, top - h * 0.1, w * 0.56, h * 0.15, paint.darker(0.25), 1);
}

void draw(Scene& scene, std::string_view name, const Spot& spot, double haze)
{
	if(const Piece* piece = findPiece(name))
	{
		// Such a piece gets neither haze, grading nor lamps from here and has to bring the light
		// into its own paints.
		if(piece->lay != nullptr)
		{
			piece->lay(scene, spot);
			return;
		}
		Canvas layer(scene.canvas.width(), scene.canvas.height(), scene.canvas.scale());
		// Seeded by name and place, so a piece looks the same each time it is drawn there, while
		// its neighbours of the same kind differ.
		layer.seed(std::string(name) + std::to_string(std::lround(spot.x * 7 + spot.foot)));
		std::vector<Lamp> lamps;
		{
			CanvasState state(layer);
			Site site(layer, scene.light, spot, lamps);
			piece->stand(site);
		}
		// 0 at the horizon and 1 at the bottom edge; the lower bound of 1 prevents a division by
		// zero.
		const double near = (spot.foot - scene.horizon) / std::max(1.0, scene.canvas.height() - scene.horizon);
		// What hangs far above the ground hangs before the eye.
		const bool hanging = spot.foot < scene.horizon * 0.75;
		// A given haze wins. Otherwise it is strongest near the horizon, at most 0.55, and gone at
		// 0.36 of the way down: foot 272 for a horizon at 200 in a picture 400 high.
		const double distance = haze >= 0 ? haze : hanging ? 0 : 0.55 * ui::smooth(0.36, -0.02, near);
		// A horizon of 0 means a picture without ground to take shadows.
		if(!hanging && !piece->inWall && scene.horizon > 0)
		{
			if(scene.light.shadows > 0)
			{
				throwShadow(scene, layer, spot);
			}
			shadeFeet(scene.canvas, layer, spot.foot);
		}
		grade(layer, scene.light, distance, lamps);
		ui::lay(scene.canvas, layer);
		// Distant lamps glow more weakly: at haze 0.55 they keep 0.725 of their strength.
		lightLamps(scene.canvas, lamps, scene.light.lamps * (1 - 0.5 * distance));
		return;
	}
	Canvas layer(scene.canvas.width(), scene.canvas.height(), scene.canvas.scale());
	// A thing is placed by its middle, hence half its size above the foot. It casts no shadow, and
	// a negative haze counts as none.
	things::drawThing(layer, name, spot.x, spot.foot - spot.size / 2, spot.size, std::min(0.7, 28 / spot.size));
	grade(layer, scene.light, std::max(haze, 0.0), {});
	ui::lay(scene.canvas, layer);
}

std::string_view unknownPiece(const Arguments& arguments)
{
	return things::unknownPiece(arguments, 1, [](std::string_view name) { return findPiece(name) != nullptr; });
}

void drawPieces(Scene& scene, const Arguments& arguments, size_t first)
{
	const double unit = scene.unit;
	for(size_t i = first; i < arguments.count(); ++i)
	{
		const std::string_view word = arguments.word(i);
		const size_t colon = word.find(':');
		std::istringstream numbers{colon == std::string_view::npos ? "" : std::string(word.substr(colon + 1))};
		std::vector<double> values;
		for(std::string number; std::getline(numbers, number, ',');)
		{
			values.push_back(std::strtod(number.c_str(), nullptr));
		}
		// Must be read before the resize, which fills missing numbers with 0: that would mean no
		// haze instead of haze by distance.
		const double haze = values.size() > 4 ? values[4] : -1;
		values.resize(5);
		// The unit scales the first four numbers but not the haze, which is a share.
		draw(scene, word.substr(0, colon), {values[0] * unit, values[1] * unit, values[2] * unit, values[3] * unit},
			haze);
	}
}

}
