/*
 * Paints maps in layers with cairo: a region name picks stored outlines, the outlines are
 * roughened into coasts, and land, lakes and rivers are laid down back to front. Grass and roads
 * follow, the upper and lower edges are faded, and pieces, names and a title slip go on last, so
 * the fade leaves them sharp. A second painter covers the whole canvas with aged paper instead.
 * Both painters and the small pieces leave through tables handed out as spans. Texture comes from
 * noise sampled by position, scatter from the canvas's own random numbers.
 */
#include "PlaceScene.h"

#include <array>
#include <numbers>
#include <sstream>

// Maps painted with the brush: they lie on old paper, and the game puts its marks upon them.
namespace places {
namespace {

// Small names on a map are printed boldly: a brush can't be read at that size.
constexpr Paint mapInk = rgb(0x5a3a24);

using things::at;
using ui::smooth;

// A coast as a closed line in points of 320 × 360. What lies outside the picture is open land.
struct Region
{
	std::string_view name;
	// Outlines are joined from last point to first, so the first point isn't repeated. An empty
	// list means no coast: drawLand then fills the picture with a plain wash.
	std::vector<std::vector<Vec2>> land;
	std::vector<std::vector<Vec2>> lakes;
	// Open lines, unlike land and lakes. Their point order matters, because the brush widens from
	// the first point to the last.
	std::vector<std::vector<Vec2>> rivers;
};

// Built on the first call and kept until the program ends, so the iterator regionPainter takes
// from it stays valid. The names are views of string literals.
const std::vector<Region>& regions()
{
	static const std::vector<Region> all{
		{"kinki",
			{{{-20, 66}, {34, 52}, {72, 34}, {108, 46}, {132, 26}, {166, 46}, {202, 28}, {246, 20}, {345, 26},
				 {345, 148}, {276, 158}, {262, 188}, {284, 206}, {302, 240}, {286, 264}, {262, 274}, {250, 302},
				 {216, 330}, {180, 346}, {150, 330}, {128, 300}, {118, 270}, {130, 246}, {150, 226}, {150, 202},
				 {128, 188}, {96, 192}, {58, 198}, {18, 206}, {-20, 202}},
				{{86, 212}, {106, 208}, {102, 236}, {84, 260}, {70, 250}, {74, 228}}},
			{{{212, 94}, {232, 76}, {248, 94}, {240, 124}, {222, 150}, {212, 138}}},
			{{{220, 150}, {204, 172}, {180, 184}, {152, 200}}, {{250, 270}, {232, 262}, {214, 270}}}},
		{"kanto",
			{{{-20, -20}, {296, -20}, {284, 60}, {272, 112}, {302, 152}, {318, 174}, {284, 192}, {268, 232}, {250, 272},
				{222, 304}, {204, 308}, {206, 286}, {222, 262}, {214, 238}, {196, 224}, {176, 232}, {166, 250},
				{174, 280}, {160, 298}, {144, 284}, {100, 288}, {70, 304}, {50, 344}, {28, 350}, {8, 322}, {-20, 314}}},
			{{{240, 130}, {262, 122}, {272, 134}, {252, 144}}},
			{{{60, 40}, {110, 80}, {170, 110}, {220, 140}, {296, 164}},
				{{30, 140}, {90, 170}, {150, 200}, {188, 224}}}},
		{"tokyo",
			{{{-20, -20}, {345, -20}, {345, 176}, {292, 196}, {268, 226}, {242, 218}, {226, 246}, {204, 234},
				{188, 262}, {168, 262}, {164, 300}, {150, 332}, {136, 380}, {-20, 380}}},
			{},
			{{{214, -10}, {204, 50}, {222, 110}, {202, 168}, {206, 236}},
				{{300, -10}, {286, 70}, {296, 130}, {282, 206}}, {{-10, 240}, {60, 250}, {120, 238}, {186, 262}}}},
		{"heian", {}, {{{56, 262}, {92, 254}, {104, 276}, {76, 290}, {52, 282}}},
			{{{214, 20}, {226, 100}, {210, 180}, {230, 270}, {214, 346}}, {{70, 20}, {84, 120}, {74, 200}, {82, 256}}}},
		{"heiankyo", {}, {},
			{{{268, 18}, {276, 120}, {262, 220}, {274, 346}}, {{44, 16}, {36, 140}, {48, 250}, {40, 346}}}},
		{"shizawa", {},
			{{{96, 150}, {148, 128}, {208, 150}, {214, 196}, {164, 222}, {106, 204}},
				{{220, 244}, {256, 236}, {266, 262}, {234, 274}},
				{{22, 264}, {44, 248}, {76, 256}, {74, 280}, {38, 284}}},
			{{{170, 30}, {182, 80}, {156, 130}}, {{160, 220}, {140, 270}, {160, 340}},
				{{214, 190}, {240, 214}, {244, 240}}}},
		{"kimetsu",
			{{{40, 90}, {96, 44}, {170, 30}, {244, 52}, {288, 110}, {300, 190}, {264, 270}, {196, 320}, {120, 318},
				 {54, 270}, {22, 186}},
				{{250, 318}, {288, 306}, {306, 330}, {280, 350}, {252, 342}},
				{{10, 300}, {36, 308}, {34, 336}, {10, 334}}},
			{{{140, 156}, {170, 148}, {190, 166}, {172, 184}, {144, 180}}}, {{{150, 184}, {138, 240}, {156, 318}}}},
		{"shiharu",
			{{{-20, -20}, {345, -20}, {345, 250}, {300, 262}, {262, 246}, {226, 270}, {204, 306}, {160, 318},
				 {130, 292}, {90, 300}, {62, 270}, {20, 280}, {-20, 262}},
				{{232, 312}, {262, 304}, {276, 324}, {246, 336}}},
			{{{50, 90}, {96, 80}, {110, 108}, {74, 124}}}, {{{100, 108}, {150, 140}, {170, 200}, {150, 300}}}},
		{"kumo", {}, {{{206, 250}, {238, 244}, {246, 264}, {216, 272}}},
			{{{120, 26}, {138, 110}, {118, 200}, {150, 260}, {140, 340}}}},
		{"restart", {}, {},
			{{{160, 60}, {236, 100}, {250, 190}, {190, 250}, {110, 236}, {90, 170}, {130, 130}, {172, 150}}}},
		{"jp",
			{{{224, 30}, {250, 22}, {272, 38}, {306, 48}, {296, 72}, {262, 80}, {244, 96}, {226, 88}, {236, 62}},
				{{226, 108}, {248, 112}, {258, 146}, {250, 186}, {238, 218}, {226, 232}, {206, 236}, {190, 252},
					{170, 250}, {164, 276}, {148, 284}, {138, 264}, {114, 262}, {82, 270}, {58, 280}, {46, 268},
					{76, 248}, {112, 238}, {140, 226}, {160, 200}, {176, 202}, {196, 186}, {214, 154}},
				{{84, 284}, {116, 274}, {126, 288}, {104, 304}, {84, 306}},
				{{30, 286}, {56, 290}, {62, 310}, {46, 336}, {30, 330}, {20, 304}}},
			{}, {}}};
	return all;
}

// A coast with its capes and coves: the curve through the points, shaken a little.
std::vector<Vec2> ragged(const std::vector<Vec2>& line, double reach)
{
	// The points are treated as a ring, so an empty line gives an empty result and the modulo is
	// never reached with a count of zero.
	std::vector<Vec2> result;
	const auto count = line.size();
	for(size_t i = 0; i < count; ++i)
	{
		// Adding count first keeps the unsigned index from wrapping at i = 0: with 25 points it
		// gives 24, the last one.
		const Vec2 before = line[(i + count - 1) % count];
		const Vec2 from = line[i];
		const Vec2 to = line[(i + 1) % count];
		const Vec2 after = line[(i + 2) % count];
		// About one step per 6 units, and at least 2. From (-20, 66) to (34, 52) is about 55.8
		// units, which gives 9 steps.
		const int steps = std::max(2, static_cast<int>(std::hypot(to.x - from.x, to.y - from.y) / 6));
		// Stops short of t = 1, since that point is the start of the next stretch and would appear
		// twice.
		for(int step = 0; step < steps; ++step)
		{
			const float t = static_cast<float>(step) / static_cast<float>(steps);
			// A Catmull-Rom curve: t = 0 gives from and t = 1 gives to, while before and after set
			// the slopes. The coast therefore passes through the listed points before it is
			// shaken.
			Vec2 point = (from * 2 + (to - before) * t + (before * 2 - from * 5 + to * 4 - after) * (t * t) +
							 (from * 3 - before - to * 3 + after) * (t * t * t)) *
						 0.5f;
			// Two different seeds move x and y independently. A cloud value of 0.75 with a reach
			// of 16 shifts the point by 4; a value of 0.5 leaves it in place.
			const double right = ui::cloud(point.x / 13, point.y / 13, 51) - 0.5;
			const double under = ui::cloud(point.x / 13, point.y / 13, 77) - 0.5;
			result.push_back(point + at(right * reach, under * reach));
		}
	}
	return result;
}

// An island or a shore: the sea in lines along it, the land in a wash that is darker at its rim, and the coast itself
// with a brush that presses now more, now less.
void drawCoasts(Canvas& canvas, const std::vector<std::vector<Vec2>>& coasts, Paint wash)
{
	cairo_t* cairo = canvas.cairo();
	for(const auto& coast : coasts)
	{
		// The strokes are centred on the coast, so they reach 17, 12 and 7 units out to sea. Where
		// they overlap the tint adds up, which makes the water deepest in colour at the shore.
		for(const double reach : {34.0, 24.0, 14.0})
		{
			canvas.polygon(coast);
			cairo_close_path(cairo);
			canvas.stroke(rgb(0x2f6f96, 0.1), reach);
		}
	}
	// A separate pass after the sea of all coasts; in one loop, the water around one island would
	// tint land already painted for its neighbour.
	for(const auto& coast : coasts)
	{
		CanvasState state(canvas);
		// The wash is translucent, so it has to replace the inner half of the sea strokes; blended
		// over them, it would leave the land bluish near the coast.
		cairo_set_operator(cairo, CAIRO_OPERATOR_SOURCE);
		canvas.polygon(coast);
		canvas.fill(wash);
	}
	for(const auto& coast : coasts)
	{
		CanvasState state(canvas);
		canvas.polygon(coast);
		// The clip hides the outer half of the rim strokes, leaving bands 13, 8 and 4 units wide
		// inside the coast. Preserving the path lets the same outline be stroked afterwards.
		cairo_clip_preserve(cairo);
		for(const double rim : {26.0, 16.0, 8.0})
		{
			canvas.stroke(rgb(0x8a7a48, 0.13), rim, true);
		}
		// Restoring a cairo state doesn't restore or clear the path, so the outline kept by the
		// strokes must be dropped here or it would join the next shape.
		cairo_new_path(cairo);
	}
	// The coast is stroked in short separate pieces of differing width; round caps cover the
	// joints between them.
	cairo_set_line_cap(cairo, CAIRO_LINE_CAP_ROUND);
	for(const auto& coast : coasts)
	{
		for(size_t i = 0; i < coast.size(); ++i)
		{
			// One stroke has one width, hence a stroke per segment. A noise value of 0.5 gives a
			// width of 2.3.
			canvas.polygon({coast[i], coast[(i + 1) % coast.size()]});
			canvas.stroke(palette::inkBrown.darker(0.25), 1 + 2.6 * ui::noise(coast[i].x / 22, coast[i].y / 22, 5));
		}
	}
}

// Inland, the painter's wash just ends.
void drawPlain(const Canvas& canvas, Paint wash)
{
	const double w = canvas.width();
	const double h = canvas.height();
	ui::shade(canvas, [&](double x, double y) {
		// Distance from the centre as a share of the picture: 0 in the middle, 0.5 at the nearest
		// border. Taking the larger of both axes makes the outline a rectangle rather than an
		// oval.
		const double edge = std::max(std::abs(x / w - 0.5), std::abs(y / h - 0.5));
		// The bounds are given high to low, so cover falls as edge rises from 0.4 to 0.5. The
		// noise shifts that limit from place to place, which frays the border.
		const double cover = smooth(0.5, 0.4, edge + 0.14 * (ui::cloud(x / 20, y / 20, 3) - 0.5));
		return wash.darker(0.3 * smooth(0.36, 0.46, edge) + 0.16 * (ui::cloud(x / 40, y / 40, 8) - 0.5)).faded(cover);
	});
}

void drawLand(Canvas& canvas, const Region& region, Paint wash)
{
	// No return is needed here: without land the coast list stays empty and drawCoasts paints
	// nothing, while lakes and rivers still go on top of the plain wash.
	if(region.land.empty())
	{
		drawPlain(canvas, wash);
	}
	std::vector<std::vector<Vec2>> coasts;
	for(const auto& coast : region.land)
	{
		// Roughened once, before drawing, so that sea, wash, rim and ink line share exactly the
		// same outline.
		coasts.push_back(ragged(coast, 16));
	}
	drawCoasts(canvas, coasts, wash);
	for(const auto& lake : region.lakes)
	{
		canvas.polygon(ragged(lake, 8));
		canvas.fillVertical(rgb(0x8fb8c8), rgb(0x5f8fae), true);
		canvas.stroke(palette::inkBrown, 1.5);
	}
	for(const auto& river : region.rivers)
	{
		// Painted after the lakes, so a river that enters one runs over its outline instead of
		// being cut by it.
		canvas.brush(river, {2, 4, 5}, rgb(0x6f9cb6), 0.1);
	}
}

// Mountains in three strokes of the brush, with a wash on their dark side.
void peaks(Scene& scene, const Spot& spot)
{
	Canvas& canvas = scene.canvas;
	const double h = spot.size;
	// extra is the number of peaks; zero, negative or fractional values below 1 still give one.
	const auto count = std::max(1, static_cast<int>(spot.extra));
	for(int i = 0; i < count; ++i)
	{
		// The row is centred on spot.x. Three peaks of size 40 stand at -34, 0 and +34, with
		// heights 40, 29.6 and 40. Their feet are 1.32 sizes wide but only 0.85 apart, so later
		// peaks overlap earlier ones.
		const double x = spot.x + (i - (count - 1) / 2.0) * h * 0.85;
		const double top = spot.foot - h * (i % 2 == 0 ? 1 : 0.74);
		const double half = h * 0.66;
		canvas.polygon({at(x - half, spot.foot), at(x - h * 0.04, top), at(x + half, spot.foot)});
		canvas.fillVertical(rgb(0x6f9480), rgb(0xb9bd8c, 0.05));
		// The shadow covers the right flank and fades out towards the foot, so it must lie over
		// the body and under the ink strokes.
		canvas.polygon(
			{at(x, top + 1), at(x + half, spot.foot), at(x + h * 0.12, spot.foot), at(x + h * 0.06, top + h * 0.4)});
		canvas.fillVertical(rgb(0x3f5650, 0.7), rgb(0x4c5f58, 0));
		canvas.brush({at(x - half, spot.foot), at(x - half * 0.4, top + h * 0.4), at(x, top),
						 at(x + half * 0.46, top + h * 0.46), at(x + half, spot.foot)},
			{0.8, 1.8, 3.2, 1.8, 0.6}, palette::ink.faded(0.88), 0.25);
		canvas.brush(
			{at(x + h * 0.02, top + h * 0.16), at(x + h * 0.14, top + h * 0.5), at(x + h * 0.1, top + h * 0.8)},
			{1.6, 1, 0.4}, palette::ink.faded(0.6), 0.3);
	}
}

void woods(Scene& scene, const Spot& spot)
{
	Canvas& canvas = scene.canvas;
	// extra serves as a switch here: above zero the crowns are pink, otherwise green.
	const Paint paint = spot.extra > 0 ? rgb(0xeaa0b4) : rgb(0x6f9468);
	for(int i = 0; i < 9; ++i)
	{
		const double x = spot.x + spot.size * (canvas.random() - 0.5) * 1.7;
		// The rows move down as i grows, so nearer trees are painted over those behind. With size
		// 45 the heights run from 18 above the foot to 2 above it.
		const double y = spot.foot - spot.size * 0.4 + spot.size * 0.4 * i / 9;
		const double r = spot.size * (0.13 + 0.05 * canvas.random());
		// The trunk starts at the crown's centre and is drawn first, so the crown hides its upper
		// part.
		canvas.polygon({at(x, y), at(x, y + r * 1.7)});
		canvas.stroke(palette::inkBrown, 1);
		canvas.ellipse(x, y, r, r * 0.9);
		canvas.fillVertical(paint.lighter(0.24), paint.darker(0.14), true);
		canvas.stroke(palette::inkBrown.faded(0.8), 0.8);
	}
}

// The capital's chequered streets.
void streets(Scene& scene, const Spot& spot)
{
	Canvas& canvas = scene.canvas;
	// extra is the width of the city and size its height, measured up from the foot.
	const double w = spot.extra;
	const double top = spot.foot - spot.size;
	canvas.rectangle(spot.x - w / 2, top, w, spot.size);
	canvas.fill(rgb(0xe8d6a8, 0.9), true);
	canvas.stroke(palette::inkBrown, 1.8);
	// Blocks are about 21 units wide, with at least three in a row. A width of 126 gives 6 columns
	// at a pitch of 20.5, so blocks of 17.5 with streets of 3 between them and along both sides.
	const int columns = std::max(3, static_cast<int>(w / 21));
	const int rows = std::max(3, static_cast<int>(spot.size / 21));
	for(int column = 0; column < columns; ++column)
	{
		for(int row = 0; row < rows; ++row)
		{
			const double x = spot.x - w / 2 + 3 + column * (w - 3) / columns;
			const double y = top + 3 + row * (spot.size - 3) / rows;
			canvas.rectangle(x, y, (w - 3) / columns - 3, (spot.size - 3) / rows - 3);
			canvas.fill(
				scene.canvas.random() < 0.22 ? rgb(0xa9bd8a, 0.8) : rgb(0xcfae7c, 0.5 + 0.4 * scene.canvas.random()),
				true);
			canvas.stroke(palette::inkBrown.faded(0.45), 0.6);
		}
	}
}

// The name of a region on a red slip, its column centred.
void title(Canvas& canvas, std::string_view words, double x, double y)
{
	// The length is in bytes, and the kanji and kana in common use take three each in UTF-8. Two
	// such characters are 6 bytes, which makes a slip 50 high; plain Latin letters count for a
	// third of that.
	const double h = 12.0 + 19 * static_cast<double>(words.size()) / 3;
	canvas.rectangle(x - 15, y - h / 2, 30, h, 2);
	canvas.fillVertical(palette::vermilion, palette::vermilion.darker(0.22), true);
	canvas.stroke(palette::ink, 1.2);
	canvas.rectangle(x - 12.4, y - h / 2 + 2.6, 24.8, h - 5.2, 1);
	canvas.stroke(palette::gold, 0.9);
	canvas.column(words, x, y, 19, palette::paper, Canvas::Face::Brush);
}

// The twelve hours around the tower where the sun is held.
void hours(Scene& scene, const Spot& spot)
{
	constexpr std::array<std::string_view, 12> signs{
		"子", "丑", "寅", "卯", "辰", "巳", "午", "未", "申", "酉", "戌", "亥"};
	for(size_t i = 0; i < signs.size(); ++i)
	{
		// Steps of 30 degrees. Sine for x and minus cosine for y put the first sign at the top and
		// go clockwise, because y grows downwards; the fourth sign stands at the right. Here
		// spot.foot is the centre of the ring, not its base.
		const double turn = static_cast<double>(i) * std::numbers::pi / 6;
		const double x = spot.x + spot.size * std::sin(turn);
		const double y = spot.foot - spot.size * std::cos(turn);
		scene.canvas.ellipse(x, y, 12, 12);
		scene.canvas.fill(rgb(0xf2e6c8, 0.9), true);
		scene.canvas.stroke(palette::vermilion.faded(0.9), 1.5);
		scene.canvas.text(signs[i], x, y, 14, palette::ink, Canvas::Face::Brush);
	}
}

void compass(Scene& scene, const Spot& spot)
{
	Canvas& canvas = scene.canvas;
	canvas.ellipse(spot.x, spot.foot, spot.size, spot.size);
	canvas.stroke(palette::inkBrown.faded(0.8), 1.1);
	for(int i = 0; i < 8; ++i)
	{
		const double turn = i * std::numbers::pi / 4;
		// Even points pass beyond the ring and odd ones stay inside it: for size 20 they reach
		// 24.8 and 14.
		const double reach = spot.size * (i % 2 == 0 ? 1.24 : 0.7);
		// A quarter turn from the point's direction, used to place the base corners 3 units to
		// either side of the centre.
		const double side = turn + std::numbers::pi / 2;
		canvas.polygon({at(spot.x + reach * std::sin(turn), spot.foot - reach * std::cos(turn)),
			at(spot.x + 3 * std::sin(side), spot.foot - 3 * std::cos(side)),
			at(spot.x - 3 * std::sin(side), spot.foot + 3 * std::cos(side))});
		// The first point faces up and is the red one, matching the sign for north above it.
		canvas.fill(i == 0 ? palette::vermilion : palette::inkBrown);
	}
	canvas.text("北", spot.x, spot.foot - spot.size * 1.24 - 6, 10, mapInk, Canvas::Face::Mincho, mapInk, 0.3);
}

// Has static storage, so the span returned by mapPieces() stays valid after the call. A new piece
// needs a row here to be included in that span.
constexpr Piece pieces[] = {
	{"peaks", peaks, nullptr},
	{"woods", woods, nullptr},
	{"streets", streets, nullptr},
	{"hours", hours, nullptr},
	{"compass", compass, nullptr},
};

// "X,Y;X,Y;…", and with "+" several of them.
std::vector<std::vector<Vec2>> waysOf(std::string_view text)
{
	// Starts with one empty way, so empty text still gives a list of one; roads() skips it as too
	// short.
	std::vector<std::vector<Vec2>> ways(1);
	std::istringstream numbers{std::string(text)};
	double x = 0;
	double y = 0;
	// Reading ends at the first pair that can't be read in full, and the ways found so far are
	// kept. The character between the two numbers isn't checked.
	for(char between = 0; numbers >> x >> between >> y;)
	{
		ways.back().push_back(at(x, y));
		// "10,20;30,40+50,60;70,80" gives two ways of two points. Any separator but '+' continues
		// the current way; at the end of the text this read fails and the loop stops with it.
		if(numbers >> between && between == '+')
			ways.emplace_back();
	}
	return ways;
}

// Trodden from place to place: a pale track with ink dots along it.
void roads(Canvas& canvas, std::string_view text)
{
	for(const std::vector<Vec2>& way : waysOf(text))
	{
		// A single point has no direction to draw a line in.
		if(way.size() < 2)
			continue;
		canvas.curve(way);
		// Keeps the path, so the dashes run along exactly the same curve.
		canvas.stroke(rgb(0xf6e8c0, 0.85), 6, true);
		const double dashes[] = {5, 4};
		// Ends with this way, so the dash pattern doesn't reach the pale track of the next one.
		CanvasState state(canvas);
		cairo_set_dash(canvas.cairo(), dashes, 2, 0);
		canvas.stroke(rgb(0x7a4e30), 2);
	}
}

// Grass and dust on the wash, and names in small brush letters: "WORD,X,Y;…".
void grain(Canvas& canvas)
{
	for(int i = 0; i < 420; ++i)
	{
		const double x = canvas.width() * canvas.random();
		const double y = canvas.height() * canvas.random();
		const double length = 2 + 3 * canvas.random();
		canvas.polygon({at(x, y), at(x + length, y - 0.6)});
		CanvasState state(canvas);
		// Paints in proportion to what is already there and leaves its opacity unchanged, so no
		// blades appear on bare canvas. This is why the land has to be drawn first.
		cairo_set_operator(canvas.cairo(), CAIRO_OPERATOR_ATOP);
		canvas.stroke((i % 3 == 0 ? rgb(0xfff4cc) : rgb(0x7c7440)).faded(0.26), 0.9);
	}
}

void names(Canvas& canvas, std::string_view text)
{
	std::istringstream entries{std::string(text)};
	for(std::string entry; std::getline(entries, entry, ';');)
	{
		const size_t comma = entry.find(',');
		const size_t second = entry.find(',', comma + 1);
		// Skips entries with fewer than two commas. With none at all, comma + 1 wraps round to 0
		// and the second search fails too, so one test covers both cases.
		if(second == std::string::npos)
			continue;
		// strtod stops at the first character that isn't part of a number: "WORD,120,80" yields
		// 120 and then 80 without cutting the text up.
		canvas.text(entry.substr(0, comma), std::strtod(entry.c_str() + comma + 1, nullptr),
			std::strtod(entry.c_str() + second + 1, nullptr), 13, mapInk, Canvas::Face::Mincho, rgb(0xf8edcc, 0.85), 3);
	}
}

// region-map REGION PIECE:… title=NAME at=X,Y wash=COLOUR road=X,Y;… names=WORD,X,Y;…: its land with its roads, then
// pieces as in a place.
void regionPainter(Canvas& canvas, const Arguments& arguments)
{
	const auto& all = regions();
	const auto region = std::ranges::find(all, arguments.word(0, "jp"), &Region::name);
	// The opacity of 0.62 lets the layer beneath the map show through the land.
	const Paint wash = ui::named(arguments.named("wash"), rgb(0xc9c592)).faded(0.62);
	// An unknown region leaves out the land alone; roads, pieces, names and title are still drawn.
	if(region != all.end())
	{
		drawLand(canvas, *region, wash);
	}
	// The map ends softly above and below; at its sides the screen ends.
	grain(canvas);
	roads(canvas, arguments.named("road"));
	// Its place in the order matters: land, grain and roads fade over the outer 16 units, while
	// whatever is drawn below keeps its full strength there.
	ui::fade(
		canvas, [&](double, double y) { return smooth(0, 16, y) * smooth(canvas.height(), canvas.height() - 16, y); });
	Scene scene{canvas, light("map"), 0};
	// Starts at word 1, since word 0 is the region's name.
	drawPieces(scene, arguments, 1);
	names(canvas, arguments.named("names"));
	const std::string_view place = arguments.named("at", "290,60");
	const double x = std::strtod(std::string(place).c_str(), nullptr);
	// A view needn't end in a null, so strtod gets a string copy. Without a comma, find() + 1
	// wraps to 0 and the whole text is read again: "50" puts the title at 50, 50.
	const double y = std::strtod(std::string(place.substr(place.find(',') + 1)).c_str(), nullptr);
	if(!arguments.named("title").empty())
	{
		title(canvas, arguments.named("title"), x, y);
	}
}

// Old paper with stains, and gold clouds at its upper and lower edge.
void oldPaperPainter(Canvas& canvas, const Arguments&)
{
	const double w = canvas.width();
	const double h = canvas.height();
	ui::shade(canvas, [&](double x, double y) {
		const double stain = ui::cloud(x / 70, y / 70, 4);
		// Darkening sets in at 0.42 of the way from the centre, where 0.5 is the border; the stain
		// noise moves that limit, so the brown rim is uneven.
		const double edge =
			smooth(0.42, 0.56, std::max(std::abs(x / w - 0.5), std::abs(y / h - 0.5)) + 0.08 * (stain - 0.5));
		// Sampled far more finely across than down, which stretches the noise into narrow upright
		// fibres. Negative values are cut off below, so fibres can lighten the paper but not
		// darken it.
		const double fibre = ui::noise(x / 1.4, y / 9, 9) - 0.5;
		return rgb(0xf0e0bc)
			.mixed(rgb(0xd9bd88), 0.75 * smooth(0.4, 0.72, stain))
			.mixed(rgb(0x9a6f42), 0.6 * edge)
			.lighter(std::max(0.0, fibre) * 0.12);
	});
	// Fold lines at the quarters of the height, at 100, 200 and 300 for a height of 400. A dark
	// line with a light one just under it reads as a crease.
	for(const double line : {0.25, 0.5, 0.75})
	{
		canvas.rectangle(0, h * line, w, 1);
		canvas.fill(rgb(0x8a6238, 0.22));
		canvas.rectangle(0, h * line + 1, w, 1);
		canvas.fill(rgb(0xffffff, 0.3));
	}
	for(int i = 0; i < 9; ++i)
	{
		// Banks alternate, five above and four below, with centres 12 to 56 units from their edge.
		const bool above = i % 2 == 0;
		const double x = w * canvas.random();
		const double y = above ? 12 + 44 * canvas.random() : h - 12 - 44 * canvas.random();
		ui::cloudBank(canvas, x, y, 150, 18, rgb(0xe6c274, 0.8));
	}
	// Confines the clip to the rest of this function, so later drawing on the canvas isn't cut to
	// the two bands.
	CanvasState state(canvas);
	canvas.rectangle(0, 0, w, 70);
	canvas.rectangle(0, h - 70, w, 70);
	// Both rectangles belong to one path, so the clip is the two 70-unit bands together and the
	// flecks stay off the middle of the paper.
	cairo_clip(canvas.cairo());
	ui::goldFlecks(canvas, 130, rgb(0xf8e0a0));
}

// The row for old paper leaves its third member at the default, as that painter ignores its
// arguments and draws no pieces.
constexpr PainterRow painters[] = {{"region-map", regionPainter, unknownPiece}, {"old-paper", oldPaperPainter}};

}

std::span<const Piece> mapPieces()
{
	return pieces;
}

std::span<const PainterRow> mapPainters()
{
	return painters;
}

}
