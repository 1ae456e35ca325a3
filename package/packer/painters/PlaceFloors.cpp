/*
 * Paints ground and interiors by projecting quads measured in metres through an `Eye` into picture
 * points. A `Spot` gives an eye, either with a free vanishing point or worked out so that a far
 * wall lands exactly on the spot's foot and height. A `Floor` bundles scene, eye and extent, and
 * the tiling functions cover it from far to near, so nearer pieces overlap the edges of farther
 * ones. Whole rooms rely on that painter's order too: ceiling, floor, side walls, then the far
 * wall over their ends. `floorPieces` hands out the table that ties piece names to these
 * functions.
 */
#include "PlaceScene.h"

#include <array>
#include <cmath>
#include <numbers>

// Floors in perspective, and rooms that one looks into.
namespace places {
namespace {

using things::at;
using ui::smooth;

// Tiles one kind of floor from far to near: the eye's lines run to (x, y).
struct Floor
{
	// Both are references, so a `Floor` must not outlive the scene and eye it was built from; here
	// it lives just for one tiling call.
	Scene& scene;
	const Eye& eye;
	// Depth in metres at which the tiling starts, counted from the eye; it must stay above 0
	// because tiles divide by depth.
	double from = 2;
	// Half the width in metres. Only `flags` reads it; the other tilings have a fixed spread.
	double half = 6;

	// Takes its edges in metres. `line` is also in metres; at 0 the tile has no outline and `edge`
	// goes unused.
	void tile(double left, double right, double near, double far, Paint paint, Paint edge, double line) const
	{
		scene.canvas.polygon(
			{eye.see(left, 0, far), eye.see(right, 0, far), eye.see(right, 0, near), eye.see(left, 0, near)});
		const double haze = 0.3 * smooth(3, 14, near);
		// The second argument keeps the path alive for the stroke below; without it the outline
		// would have nothing to follow.
		scene.canvas.fill(lit(scene.light, paint, haze), line > 0);
		if(line > 0)
		{
			// Dividing by depth makes outlines thinner far away: 0.004 m at 2 m with a focus of
			// 300 is 0.6 points.
			scene.canvas.stroke(lit(scene.light, edge, haze), line * eye.focus / near);
		}
	}
};

// Mats lie in pairs, one pair across and the next into the depth, each with a border along its two long sides.
void mats(const Floor& floor)
{
	const Paint straw = rgb(0xc5c68a);
	const Paint border = rgb(0x3f5a48);
	constexpr double width = 0.75;
	constexpr double length = width * 2;
	constexpr double hem = 0.04;
	// `left` and `near` are the mat's nearest left corner. The border runs along the long sides,
	// so a mat lying across gets it at its near and far edge, the other kind at left and right.
	const auto mat = [&](double left, double near, bool across) {
		const double right = left + (across ? length : width);
		const double far = near + (across ? width : length);
		floor.tile(left, right, near, far, across ? straw : straw.darker(0.07), straw.darker(0.45), 0.004);
		if(across)
		{
			floor.tile(left, right, near, near + hem, border, palette::ink, 0);
			floor.tile(left, right, far - hem, far, border, palette::ink, 0);
			return;
		}
		floor.tile(left, left + hem, near, far, border, palette::ink, 0);
		floor.tile(right - hem, right, near, far, border, palette::ink, 0);
	};
	for(int row = 9; row >= 0; --row)
	{
		// Each cell is a square of 1.5 m holding two mats, and the direction changes from cell to
		// cell like a chessboard. The shift by `width` centres column 0 on the eye, from -0.75 to
		// 0.75.
		const double near = floor.from + row * length;
		for(int column = -6; column < 6; ++column)
		{
			const bool across = (column + row) % 2 == 0;
			const double left = column * length - width;
			// In a cell with mats lying across, the farther of the two is drawn first, to keep the
			// order from far to near.
			mat(left, across ? near + width : near, across);
			mat(across ? left : left + width, near, across);
		}
	}
}

void boards(const Floor& floor, Paint paint)
{
	for(int row = 7; row >= 0; --row)
	{
		for(int column = -36; column < 36; ++column)
		{
			// Planks are 2 m long, and every other column is moved by 1 m so that the joints don't
			// line up. Negative odd columns give -1 for the remainder, which is why the test is
			// against 0.
			const double near = floor.from + row * 2 + (column % 2 == 0 ? 0 : 1) - 1;
			const Paint plank =
				paint.mixed(column % 3 == 0 ? paint.darker(0.2) : paint.lighter(0.16), floor.scene.canvas.random());
			// The near end can fall at or behind the eye: with `from` at 0.9, row 0 of an even
			// column starts at -0.1. Raising it to 0.4 keeps the division by depth sound, while
			// the far end stays at 1.9.
			floor.tile(
				column * 0.16, column * 0.16 + 0.16, std::max(near, 0.4), near + 2, plank, paint.darker(0.42), 0.004);
		}
	}
}

void squares(const Floor& floor, Paint paint, Paint other, double size)
{
	// The counts are cut to whole tiles, so the covered area depends on the size: 0.8 gives 18
	// rows, 14.4 m deep, and 7 columns to each side, which is 5.6 m.
	for(int row = static_cast<int>(14 / size); row >= 0; --row)
	{
		const auto count = static_cast<int>(6 / size);
		for(int column = -count; column < count; ++column)
		{
			const double near = floor.from + row * size;
			const Paint tone = (column + row) % 2 == 0 ? paint : other;
			floor.tile(column * size, (column + 1) * size, near, near + size,
				tone.lighter(0.1 * floor.scene.canvas.random()), paint.darker(0.35), 0.008);
		}
	}
}

// Uneven flags, `half` metres to each side.
void flags(const Floor& floor)
{
	const Paint stone = rgb(0xc6bdb0);
	for(int row = 44; row >= 0; --row)
	{
		const double near = floor.from + row * 0.42;
		// Odd rows start 0.3 m further left, so that the joints are staggered.
		const double shift = row % 2 == 0 ? 0 : 0.3;
		for(double left = -floor.half - shift; left < floor.half; left += 0.62)
		{
			// A sliver at the side belongs to its neighbour, so that the edge stays straight.
			const double right = left + 0.72 > floor.half ? floor.half : left + 0.62;
			// The same rule at the left side: what begins before or just behind the edge is made
			// to start on it. At the right, with `half` at 1.9, an even row's flag from 1.2 is
			// stretched from 1.82 to 1.9, and the next one, starting at 1.82, fails the test below
			// and is skipped.
			const double start = left < 0.1 - floor.half ? -floor.half : left;
			if(right > 0.1 - floor.half && start < floor.half - 0.1)
			{
				// One number decides direction and strength: 0.25 darkens by 0.07, 0.75 lightens
				// by 0.075.
				const double tone = floor.scene.canvas.random();
				floor.tile(start, right, near, near + 0.42,
					tone < 0.5 ? stone.darker(0.14 * tone * 2) : stone.lighter(0.3 * (tone - 0.5)), rgb(0x8a807a),
					0.007);
			}
		}
	}
}

// NAME:x,y,depth[,half width]: the vanishing point; the floor begins `depth` points below it.
Eye floorEye(const Spot& spot, double height)
{
	// With a focus of 300, one metre spans 100 points at a depth of 3 m.
	return {spot.x, spot.foot, height, 300};
}

// Lays a tiling over the picture from `spot.size` points below the vanishing point down to the
// lower edge. The clip cuts off what lies farther away, and the state object confines it to this
// function.
void layFloor(Scene& scene, const Spot& spot, void (*tiles)(const Floor&))
{
	const Eye eye = floorEye(spot, 1.5);
	const double top = spot.foot + spot.size;
	CanvasState state(scene.canvas);
	scene.canvas.rectangle(0, top, scene.canvas.width(), scene.canvas.height() - top + 1);
	cairo_clip(scene.canvas.cairo());
	// The depth at which the floor meets the lower edge of the picture: for a height of 480 and a
	// foot of 180 it is 1.5 * 300 / 300 = 1.5 m. Tiling starts a tenth nearer so that no gap shows
	// there. The vanishing point has to lie above the lower edge, or this divides by zero or turns
	// negative.
	const double near = eye.up * eye.focus / (scene.canvas.height() - spot.foot);
	tiles({scene, eye, near * 0.9, spot.extra > 0 ? spot.extra : 6});
}

void tatami(Scene& scene, const Spot& spot)
{
	layFloor(scene, spot, mats);
}

void planks(Scene& scene, const Spot& spot)
{
	// `layFloor` takes a plain function pointer, so these lambdas can't capture; each colour has
	// to be written inside.
	layFloor(scene, spot, [](const Floor& floor) { boards(floor, rgb(0xb98558)); });
}

void darkPlanks(Scene& scene, const Spot& spot)
{
	layFloor(scene, spot, [](const Floor& floor) { boards(floor, rgb(0x85583c)); });
}

void tiles(Scene& scene, const Spot& spot)
{
	layFloor(scene, spot, [](const Floor& floor) { squares(floor, rgb(0xb6b0a8), rgb(0xa39c96), 0.6); });
}

void brightTiles(Scene& scene, const Spot& spot)
{
	layFloor(scene, spot, [](const Floor& floor) { squares(floor, rgb(0xd8cfc0), rgb(0xc4b6a4), 0.5); });
}

void flagstones(Scene& scene, const Spot& spot)
{
	layFloor(scene, spot, flags);
}

// A carpet in the middle of a floor.
void carpet(Scene& scene, const Spot& spot)
{
	Canvas& canvas = scene.canvas;
	const double half = spot.extra / 2;
	// A trapezoid set directly in points, without an eye: `spot.foot` is its near edge and the far
	// edge is 0.76 as wide. An inset moves the far edge half as much as the near one, to look
	// foreshortened: 6 points become 3 at the far side.
	auto shape = [&](double inset) {
		canvas.polygon({at(spot.x - half * 0.76 + inset * 1.3, spot.foot - spot.size + inset * 0.5),
			at(spot.x + half * 0.76 - inset * 1.3, spot.foot - spot.size + inset * 0.5),
			at(spot.x + half - inset * 1.5, spot.foot - inset), at(spot.x - half + inset * 1.5, spot.foot - inset)});
	};
	shape(0);
	canvas.fill(lit(scene.light, rgb(0xa84a44)), true);
	canvas.stroke(palette::ink, 1);
	shape(6);
	canvas.stroke(lit(scene.light, rgb(0xe8c070)), 1.6);
	shape(11);
	canvas.fill(lit(scene.light, rgb(0xc05c50)));
}

// What tells one room from another. `paper` chooses papered doors with lattice bars; otherwise the
// side walls get windows that start higher up.
struct Wall
{
	std::string_view name;
	Paint back;
	Paint side;
	Paint beam;
	Paint ceiling;
	void (*floor)(const Floor&) = nullptr;
	bool paper = false;
};
// `room` picks its row by position, so the order here has to match the indices in `pieces`.
constexpr std::array<Wall, 5> walls{{
	{"tatami-room", rgb(0xdcc49a), rgb(0xd2b98e), rgb(0x6b4632), rgb(0x9a7450), mats, true},
	{"class-room", rgb(0xf0e8d2), rgb(0xdfe0cc), rgb(0xb98a5e), rgb(0xe6e4da),
		[](const Floor& floor) { boards(floor, rgb(0xc89a68)); }, false},
	{"wood-room", rgb(0xb4845a), rgb(0xa67a54), rgb(0x5c3c2c), rgb(0x6f4c38),
		[](const Floor& floor) { boards(floor, rgb(0x9a6a46)); }, true},
	{"stone-room", rgb(0x8f8a94), rgb(0x7d7884), rgb(0x544e5c), rgb(0x4a4452),
		[](const Floor& floor) { squares(floor, rgb(0x8d8690), rgb(0x7a7480), 0.8); }, false},
	{"castle-room", rgb(0xf1e8d4), rgb(0xe6dcc6), rgb(0x553a2c), rgb(0x7d5a42),
		[](const Floor& floor) { boards(floor, rgb(0xa87650)); }, true},
}};

// The long side of a room: papered doors or windows between its posts.
void sideWall(Scene& scene, const Eye& eye, const Wall& wall, double side, double x, double far)
{
	Canvas& canvas = scene.canvas;
	// A rectangle on the wall's plane, between two depths and two heights in metres. The right
	// wall is slightly darker than the left.
	auto quad = [&](double near, double away, double low, double high, Paint paint, bool line) {
		canvas.polygon({eye.see(x, low, near), eye.see(x, high, near), eye.see(x, high, away), eye.see(x, low, away)});
		canvas.fill(lit(scene.light, side > 0 ? paint.darker(0.08) : paint), line);
		if(line)
		{
			canvas.stroke(palette::ink.faded(0.75), 0.9);
		}
	};
	quad(0.4, far, 0, 2.7, wall.side, false);
	// Bays of 1.8 m are counted from the far wall towards the eye, so the one cut short is the
	// nearest. At 6 m there are four, the last from 0.6 to 0.4.
	const int posts = static_cast<int>(far / 1.8) + 1;
	for(int i = 0; i < posts; ++i)
	{
		const double away = far - i * 1.8;
		const double near = std::max(0.4, away - 1.8);
		// The frame stops 0.06 m short at both ends, so a strip of bare wall, 0.12 m wide, remains
		// between two bays as a post.
		quad(near + 0.06, away - 0.06, wall.paper ? 0.06 : 0.9, 2.02, wall.beam, true);
		for(int pane = 0; pane < 2; ++pane)
		{
			// A full bay holds two panes of 0.7 m, starting 0.12 m and 1.02 m from its near end;
			// the frame shows between them.
			const double start = near + 0.12 + pane * (away - near) / 2;
			const double end = start + (away - near) / 2 - 0.2;
			const Paint glass = scene.light.middle.mixed(scene.light.low, 0.6);
			quad(start, end, wall.paper ? 0.45 : 0.98, 1.94, wall.paper ? rgb(0xfbf4e2) : glass, false);
			canvas.polygon(
				{eye.see(x, 0.45, start), eye.see(x, 1.94, start), eye.see(x, 1.94, end), eye.see(x, 0.45, end)});
			// Lamplight behind the paper, as strong as the hour's `lamps`. For windows the alpha
			// is 0, so this leaves no trace.
			canvas.fill(rgb(0xffd088, wall.paper ? 0.55 * scene.light.lamps : 0));
			for(int bar = 1; wall.paper && bar < 6; ++bar)
			{
				const double up = 0.45 + bar * 0.25;
				canvas.polygon({eye.see(x, up, start), eye.see(x, up, end)});
				canvas.stroke(lit(scene.light, wall.beam), 4 / start);
				canvas.polygon({eye.see(x, 0.45, start + bar * (end - start) / 6),
					eye.see(x, 1.94, start + bar * (end - start) / 6)});
				canvas.stroke(lit(scene.light, wall.beam), 3 / start);
			}
		}
	}
	quad(0.4, far, 2.02, 2.16, wall.beam, true);
}

// How many metres away a room's far wall stands, and the eye in the middle of the room.
double farWall(const Spot& spot)
{
	// Solves the projection for depth: a wall 2.7 m high that shall measure 135 points stands at 6
	// m. The same 2.7 is the ceiling's height in `sideWall`, `room` and `sunsets`, so they must
	// change together.
	return 2.7 * 300 / spot.size;
}

Eye roomEye(const Spot& spot)
{
	// Puts the eye's level where the floor at the far wall meets `spot.foot`: at 6 m that is 65
	// points above it.
	return {spot.x, spot.foot - 1.3 * 300 / farWall(spot), 1.3, 300};
}

// NAME:x,foot,height,width of the far wall in points.
template <size_t Index>
void room(Scene& scene, const Spot& spot)
{
	// The index is a template parameter so that each room is a plain function that fits into
	// `pieces`.
	const Wall& wall = walls[Index];
	const double far = farWall(spot);
	const Eye eye = roomEye(spot);
	// Turns the wall's width in points back into metres at its depth: 200 points at 6 m give 2 m
	// to each side.
	const double half = spot.extra / 2 * far / 300;
	Canvas& canvas = scene.canvas;
	// The ceiling's colour fills the whole picture first; floor and walls then cover what isn't
	// ceiling.
	canvas.rectangle(0, 0, canvas.width(), canvas.height());
	canvas.fill(lit(scene.light, wall.ceiling.darker(0.15)));
	for(double x = -6; x < 6; x += 0.45)
	{
		canvas.polygon(
			{eye.see(x, 2.7, 0.5), eye.see(x, 2.7, far), eye.see(x + 0.03, 2.7, far), eye.see(x + 0.03, 2.7, 0.5)});
		canvas.fill(lit(scene.light, wall.beam.darker(0.1)));
	}
	// The floor is laid wider and deeper than the room. The side walls and the far wall hide the
	// excess, so they have to come later.
	wall.floor({scene, eye, 0.9, 6});
	for(const double side : {-1.0, 1.0})
	{
		sideWall(scene, eye, wall, side, side * half, far);
	}
	const double left = spot.x - spot.extra / 2;
	canvas.rectangle(left, spot.foot - spot.size, spot.extra, spot.size);
	canvas.fillVertical(lit(scene.light, wall.back.darker(0.16)), lit(scene.light, wall.back));
	things::Pen pen(canvas, 0.9);
	pen.box(left, spot.foot - spot.size * 0.8, spot.extra, spot.size * 0.045, lit(scene.light, wall.beam), 0);
	pen.box(left, spot.foot - spot.size, spot.extra, spot.size * 0.05, lit(scene.light, wall.beam), 0);
	pen.box(left, spot.foot - spot.size * 0.03, spot.extra, spot.size * 0.03, lit(scene.light, wall.beam), 0);
	for(const double x : {left - 3, left + spot.extra - 3})
	{
		pen.box(x, spot.foot - spot.size, 6, spot.size, lit(scene.light, wall.beam), 0);
	}
	// Light from the doors lies on the floor, and the near corners are dim.
	ui::shade(canvas, [&](double x, double y) {
		// No dimming within about 125 points to the side of x = 160 or 137 points below the wall's
		// foot; beyond that it grows to an alpha of 0.34. The centre is fixed and doesn't follow
		// `spot.x`.
		const double corner = smooth(0.5, 1.15, std::hypot((x - 160) / 300, (y - spot.foot) / 330) * 1.2);
		return rgb(0x1c1020, 0.34 * corner);
	});
}

// loft:x,foot,height,width of the far gable in points: boards below bare rafters, where nobody stands upright.
void loft(Scene& scene, const Spot& spot)
{
	constexpr double ridge = 1.9;
	constexpr double up = 1.1;
	// As in `farWall`, but measured by the ridge: a gable of 95 points stands at 6 m.
	const double far = ridge * 300 / spot.size;
	const Eye eye{spot.x, spot.foot - up * 300 / far, up, 300};
	const double half = spot.extra / 2 * far / 300;
	const Paint roof = rgb(0x6f4c38);
	const Paint beam = rgb(0x9a7050);
	Canvas& canvas = scene.canvas;
	boards({scene, eye, 0.9, 6}, rgb(0x9a6a46));
	canvas.polygon({eye.see(-half, 0, far), eye.see(0, ridge, far), eye.see(half, 0, far)});
	canvas.fillVertical(lit(scene.light, roof.darker(0.2)), lit(scene.light, roof.lighter(0.12)));
	for(const double side : {-1.0, 1.0})
	{
		// A strip of one roof slope between two depths, from the ridge straight down to the floor,
		// as the loft has no upright side walls.
		const auto slope = [&](double away, double near, Paint paint) {
			canvas.polygon({eye.see(0, ridge, away), eye.see(side * half, 0, away), eye.see(side * half, 0, near),
				eye.see(0, ridge, near)});
			canvas.fill(lit(scene.light, side > 0 ? paint.darker(0.1) : paint), true);
			canvas.stroke(palette::ink, 0.9);
		};
		slope(far, 0.3, roof);
		// Rafters every 0.7 m, the far ones first. Stopping at 0.6 keeps their near edge in front
		// of the eye.
		for(double away = far; away > 0.6; away -= 0.7)
			slope(away, away - 0.14, beam);
	}
	// A beam from slope to slope, for heads to find, and the one that carries the ridge.
	for(const double away : {far * 0.8, far * 0.5})
	{
		// At a height of 1.33 the slopes leave 1 - 1.33 / 1.9 = 0.3 of the half width, and at 1.19
		// about 0.375, which is 0.3 * 1.25. A different `ridge` needs new numbers here, or the
		// beam ends leave the roof.
		const double reach = half * 0.3;
		canvas.polygon({eye.see(-reach, 1.33, away), eye.see(reach, 1.33, away), eye.see(reach * 1.25, 1.19, away),
			eye.see(-reach * 1.25, 1.19, away)});
		canvas.fill(lit(scene.light, beam.lighter(0.1)), true);
		canvas.stroke(palette::ink, 1.1);
	}
	// Drawn last so that it covers the upper ends of the rafters.
	canvas.polygon(
		{eye.see(-0.07, ridge, 0.3), eye.see(-0.07, ridge, far), eye.see(0.07, ridge, far), eye.see(0.07, ridge, 0.3)});
	canvas.fill(lit(scene.light, beam.darker(0.15)), true);
	canvas.stroke(palette::ink, 0.9);
}

// Painted sunsets, no two alike, above the doors and on the ceiling of the room with the same numbers.
void sunsets(Scene& scene, const Spot& spot)
{
	Canvas& canvas = scene.canvas;
	// Eye and depth come from the same helpers as in `room`, so the sheets lie on its ceiling and
	// far wall if both get the same spot.
	const Eye eye = roomEye(spot);
	const double far = farWall(spot);
	constexpr std::array skies{rgb(0xf08a4c), rgb(0xe8643c), rgb(0xf4ac5c), rgb(0xd8506c), rgb(0xf09a7c)};
	// A sheet's own places run from (0, 0) to (1, 1), downward.
	const auto sheet = [&](auto&& place) {
		const auto box = [&](double left, double top, double right, double bottom, Paint paint) {
			canvas.polygon({place(left, top), place(right, top), place(right, bottom), place(left, bottom)});
			canvas.fill(lit(scene.light, paint));
		};
		// The remainder keeps the index inside the array even if the product reached its size.
		const Paint sky = skies[static_cast<size_t>(canvas.random() * skies.size()) % skies.size()];
		const double sun = 0.3 + 0.3 * canvas.random();
		const double ground = 0.66 + 0.12 * canvas.random();
		box(0, 0, 1, 1, rgb(0xfbf4e2));
		box(0.07, 0.09, 0.93, 0.91, sky);
		box(0.07, 0.5, 0.93, 0.91, sky.lighter(0.3));
		std::vector<Vec2> disc;
		for(int i = 0; i < 16; ++i)
		{
			const double turn = i * std::numbers::pi / 8;
			// Going through `place` puts the disc into the sheet's perspective as well.
			disc.push_back(place(0.5 + 0.15 * std::cos(turn), sun + 0.2 * std::sin(turn)));
		}
		canvas.polygon(disc);
		canvas.fill(lit(scene.light, rgb(0xfff2c0)));
		// Painted after the sun, so a low one sets behind it: with its centre at 0.6 the disc
		// reaches down to 0.8, while the ground starts at 0.78 at the latest.
		box(0.07, ground, 0.93, 0.91, rgb(0x6c3a44));
	};
	for(double away = far - 0.5; away > 1.4; away -= 0.54)
	{
		for(int i = -3; i < 3; ++i)
		{
			// The jitter of at most 0.05 is less than the 0.08 m between sheets, so neighbours
			// never overlap. The six columns reach about 1.86 m to each side, whatever the room's
			// width.
			const double left = i * 0.62 + 0.03 + 0.05 * canvas.random();
			// `1 - y` turns the sheet's upper edge towards the far wall. The farthest row ends
			// 0.06 m before it.
			sheet([&](double x, double y) { return eye.see(left + x * 0.54, 2.7, away + (1 - y) * 0.44); });
		}
	}
	for(const double high : {2.53, 2.07})
	{
		for(int i = -3; i < 3; ++i)
		{
			const double left = i * 0.42 + 0.02 + 0.03 * canvas.random();
			// The upper row hangs down to 2.17 at the lowest and the lower one rises to 2.10 at
			// most, so the two rows stay apart.
			const double top = high + 0.03 * canvas.random();
			sheet([&](double x, double y) { return eye.see(left + x * 0.37, top - y * 0.36, far); });
		}
	}
}

constexpr Piece pieces[] = {
	{"loft", loft, nullptr},
	{"sunsets", sunsets, nullptr},
	{"tatami", tatami, nullptr},
	{"planks", planks, nullptr},
	{"dark-planks", darkPlanks, nullptr},
	{"tiles", tiles, nullptr},
	{"bright-tiles", brightTiles, nullptr},
	{"flagstones", flagstones, nullptr},
	{"carpet", carpet, nullptr},
	{"tatami-room", room<0>, nullptr},
	{"class-room", room<1>, nullptr},
	{"wood-room", room<2>, nullptr},
	{"stone-room", room<3>, nullptr},
	{"castle-room", room<4>, nullptr},
};

}

std::span<const Piece> floorPieces()
{
	// The table has static storage, so the span stays valid for the whole run.
	return pieces;
}

}
