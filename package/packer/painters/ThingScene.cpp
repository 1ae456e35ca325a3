/*
 * Puts a small photograph together from the words of a recipe. The painter lays sky, backdrop and
 * ground by the chosen light, then walks through the words, turns each into a place in points and
 * looks its name up in a table of pieces. A piece draws itself in shares of that place, so it
 * serves at any size, and a name the table lacks is handed to the general drawing of things. A
 * warm tint and grain go over everything at the end. The check for unknown names searches the same
 * table as the painter.
 */
#include "ThingFamilies.h"
#include "ThingInk.h"

#include <array>
#include <sstream>

// What stands in a small photograph: its recipe puts it together from a few pieces.
namespace things {
namespace {

// Where a piece stands, in points: its middle, its foot, its size.
struct Place
{
	// `x` is the middle and `foot` the lower edge. The scene painter first fills these fields with
	// shares of the picture and then turns them into points; the pieces are given points.
	double x = 0;
	double foot = 0;
	double w = 0;
	double h = 0;

	// `right` runs from -0.5 to 0.5 across the width, `up` from 0 at the foot to 1 at the top,
	// against the picture's y. With x 100, foot 80, w 40 and h 30, point(-0.5, 1) is (80, 50).
	Vec2 point(double right, double up) const { return at(x + right * w, foot - up * h); }
};

void mountain(Pen& pen, const Place& place, Paint paint, Paint cap)
{
	pen.canvas().curve({place.point(-0.5, 0), place.point(-0.28, 0.42), place.point(-0.1, 0.86), place.point(0.02, 1),
		place.point(0.14, 0.8), place.point(0.3, 0.46), place.point(0.5, 0)});
	// The curve is open at the foot; closing it draws the straight base before the shape is
	// finished.
	cairo_close_path(pen.cairo());
	pen.finish(paint);
	// The cap stays just under the summit, at 0.98 instead of 1, and is filled without an outline
	// of its own, so the mountain's line remains around it.
	pen.canvas().polygon({place.point(-0.12, 0.8), place.point(0.02, 0.98), place.point(0.16, 0.76),
		place.point(0.08, 0.64), place.point(0.03, 0.76), place.point(-0.04, 0.62)});
	pen.canvas().fill(cap);
	pen.mark({place.point(0.1, 0.6), place.point(0.16, 0.36), place.point(0.13, 0.14)}, 1.2, palette::ink.faded(0.55));
	pen.mark({place.point(-0.16, 0.5), place.point(-0.2, 0.3), place.point(-0.14, 0.1)}, 1.2, palette::ink.faded(0.55));
}

void greenPeak(Pen& pen, const Place& place)
{
	mountain(pen, place, rgb(0x7ba07a), rgb(0xbcd4a4));
}

void bluePeak(Pen& pen, const Place& place)
{
	mountain(pen, place, rgb(0x7890b0), palette::snow);
}

void hill(Pen& pen, const Place& place)
{
	pen.canvas().curve(
		{place.point(-0.5, 0), place.point(-0.3, 0.7), place.point(0, 1), place.point(0.3, 0.7), place.point(0.5, 0)});
	cairo_close_path(pen.cairo());
	pen.finish(rgb(0xa0bc78));
	for(const double x : {-0.2, 0.04, 0.24})
	{
		pen.mark({place.point(x, 0.36), place.point(x + 0.02, 0.52)}, 1.2, palette::pine);
		pen.mark({place.point(x + 0.05, 0.36), place.point(x + 0.06, 0.48)}, 1.2, palette::pine);
	}
}

void roundTree(Pen& pen, const Place& place)
{
	pen.shape({place.point(-0.1, 0), place.point(-0.07, 0.4), place.point(0.07, 0.4), place.point(0.1, 0)}, darkWood);
	// The crown reaches down to 0.26 and the trunk up to 0.4, so the crown has to come second to
	// hide the trunk's end.
	pen.blob({place.point(-0.47, 0.48), place.point(-0.36, 0.8), place.point(0, 0.98), place.point(0.36, 0.8),
				 place.point(0.47, 0.48), place.point(0.2, 0.26), place.point(-0.2, 0.26)},
		leaf);
	pen.mark({place.point(-0.22, 0.66), place.point(-0.06, 0.8)}, 1.6, leaf.lighter(0.45));
}

void pineTree(Pen& pen, const Place& place)
{
	pen.shape({place.point(-0.09, 0), place.point(-0.06, 0.3), place.point(0.06, 0.3), place.point(0.09, 0)}, darkWood);
	// Three tiers from the lowest up, 0.36 high each. The second begins at 0.44 while the first
	// ends at 0.56, so every tier covers the tip of the one below.
	for(const auto& [up, half] : Places{{0.2, 0.48}, {0.44, 0.38}, {0.66, 0.26}})
	{
		pen.shape(
			{place.point(-half, up), place.point(0, up + 0.36), place.point(half, up)}, palette::pine.lighter(0.15));
	}
}

void rock(Pen& pen, const Place& place)
{
	pen.shape({place.point(-0.5, 0), place.point(-0.42, 0.55), place.point(-0.14, 0.98), place.point(0.22, 0.84),
				  place.point(0.42, 0.4), place.point(0.5, 0)},
		stone);
	// The lit face of the rock, without an outline so that it reads as light and not as another
	// stone.
	pen.canvas().polygon(
		{place.point(-0.14, 0.96), place.point(0.2, 0.82), place.point(0.04, 0.56), place.point(-0.3, 0.62)});
	pen.canvas().fill(stone.lighter(0.4));
	pen.mark({place.point(0.04, 0.54), place.point(0.1, 0.2)}, 1.2, palette::ink.faded(0.6));
}

void house(Pen& pen, const Place& place)
{
	pen.shape(
		{place.point(-0.36, 0), place.point(-0.36, 0.5), place.point(0.36, 0.5), place.point(0.36, 0)}, palette::paper);
	pen.canvas().polygon(
		{place.point(-0.1, 0), place.point(-0.1, 0.32), place.point(0.14, 0.32), place.point(0.14, 0)});
	pen.canvas().fill(darkWood);
	// The eaves at 0.42 hang over the walls, which end at 0.5; drawing the roof last hides the
	// upper edge.
	pen.shape(
		{place.point(-0.5, 0.42), place.point(-0.26, 0.96), place.point(0.26, 0.96), place.point(0.5, 0.42)}, iron);
	pen.mark({place.point(-0.12, 0.9), place.point(-0.2, 0.48)}, 0.9)
		.mark({place.point(0.12, 0.9), place.point(0.2, 0.48)}, 0.9);
}

void thatched(Pen& pen, const Place& place)
{
	pen.shape({place.point(-0.34, 0), place.point(-0.34, 0.44), place.point(0.34, 0.44), place.point(0.34, 0)},
		rgb(0xd9b98a));
	pen.blob({place.point(-0.5, 0.34), place.point(-0.2, 0.92), place.point(0.2, 0.92), place.point(0.5, 0.34)}, straw);
	pen.mark({place.point(-0.2, 0.9), place.point(0.2, 0.9)}, 2, darkWood);
}

void castle(Pen& pen, const Place& place)
{
	pen.shape({place.point(-0.48, 0), place.point(-0.36, 0.26), place.point(0.36, 0.26), place.point(0.48, 0)}, stone);
	// Storeys from the ground up, each a wall and then a roof. The first wall ends at 0.42, its
	// roof spans 0.38 to 0.52, and the next wall begins at 0.5 in front of the roof's top. With a
	// half width of 0.34 the roof is 0.46 to either side at the eaves and about 0.24 at the top.
	for(const auto& [up, half] : Places{{0.26, 0.34}, {0.5, 0.25}, {0.72, 0.16}})
	{
		pen.shape({place.point(-half, up), place.point(-half, up + 0.16), place.point(half, up + 0.16),
					  place.point(half, up)},
			palette::snow);
		pen.shape({place.point(-half - 0.12, up + 0.12), place.point(-half * 0.7, up + 0.26),
					  place.point(half * 0.7, up + 0.26), place.point(half + 0.12, up + 0.12)},
			palette::indigo);
	}
}

void torii(Pen& pen, const Place& place)
{
	// These are left edges: posts 0.08 wide from -0.28 and from 0.2 stand evenly about the middle.
	for(const double x : {-0.28, 0.2})
	{
		pen.shape({place.point(x, 0), place.point(x, 0.8), place.point(x + 0.08, 0.8), place.point(x + 0.08, 0)},
			palette::vermilion);
	}
	pen.shape({place.point(-0.38, 0.56), place.point(-0.38, 0.66), place.point(0.38, 0.66), place.point(0.38, 0.56)},
		palette::vermilion);
	pen.shape({place.point(-0.42, 0.78), place.point(-0.5, 0.98), place.point(0, 0.92), place.point(0.5, 0.98),
				  place.point(0.42, 0.78)},
		palette::vermilion.darker(0.2));
}

void lake(Pen& pen, const Place& place)
{
	pen.blob({place.point(-0.49, 0.4), place.point(-0.34, 0.84), place.point(0.06, 0.97), place.point(0.42, 0.8),
				 place.point(0.49, 0.42), place.point(0.2, 0.06), place.point(-0.26, 0.05)},
		water);
	for(const auto& [x, up] : Places{{-0.2, 0.6}, {0.1, 0.36}, {0.16, 0.7}})
	{
		pen.mark({place.point(x - 0.1, up), place.point(x, up + 0.06), place.point(x + 0.1, up)}, 1.4, palette::snow);
	}
}

void waves(Pen& pen, const Place& place)
{
	// From the far row to the near one, so that each hides the lower edge of the row behind it.
	for(const double up : {0.66, 0.34, 0.02})
	{
		std::vector<Vec2> crests;
		for(int i = 0; i <= 8; ++i)
		{
			// Nine points, high at the odd ones, which the curve rounds into four crests between
			// -0.48 and 0.48.
			crests.push_back(place.point(-0.48 + i * 0.12, up + (i % 2 == 0 ? 0.1 : 0.32)));
		}
		pen.canvas().curve(crests);
		cairo_line_to(pen.cairo(), place.point(0.44, 0).x, place.point(0.44, up).y);
		cairo_line_to(pen.cairo(), place.point(-0.44, 0).x, place.point(-0.44, up).y);
		cairo_close_path(pen.cairo());
		// The higher and farther a row, the darker: about 0.2 for the first and next to nothing
		// for the last.
		pen.finish(water.darker(up * 0.3));
	}
}

void office(Pen& pen, const Place& place)
{
	pen.shape({place.point(-0.46, 0), place.point(-0.46, 0.92), place.point(0.2, 0.98), place.point(0.2, 0.04)},
		rgb(0xc9ccd8));
	pen.shape({place.point(0.2, 0.04), place.point(0.2, 0.98), place.point(0.47, 0.88), place.point(0.47, 0.02)},
		rgb(0x8a90a8));
	// The step is 5.5 points whatever the height, so a taller office gets more rows of windows and
	// not larger gaps. At a height of 50 the step is 0.11 and gives six rows from 0.8 to 0.25, the
	// upper three of them lit.
	for(double up = 0.8; up > 0.15; up -= 5.5 / place.h)
	{
		pen.mark(
			{place.point(-0.36, up), place.point(0.1, up + 0.03)}, 1.8, up > 0.5 ? ui::goldLight : palette::indigo);
	}
}

void apartment(Pen& pen, const Place& place)
{
	pen.shape({place.point(-0.47, 0), place.point(-0.47, 0.86), place.point(0.47, 0.86), place.point(0.47, 0)},
		rgb(0xe8dcc4));
	pen.shape(
		{place.point(-0.5, 0.84), place.point(-0.44, 0.98), place.point(0.44, 0.98), place.point(0.5, 0.84)}, clay);
	for(const double x : {-0.28, 0.0, 0.28})
	{
		for(const double up : {0.2, 0.52})
		{
			// A window is one short, thick line. Its thickness is in points, so it is taken from
			// the height to grow with the house.
			pen.mark(
				{place.point(x - 0.07, up + 0.08), place.point(x + 0.07, up + 0.08)}, 0.13 * place.h, palette::indigo);
		}
	}
}

void barrack(Pen& pen, const Place& place)
{
	pen.shape({place.point(-0.48, 0), place.point(-0.48, 0.66), place.point(0.48, 0.66), place.point(0.48, 0)},
		rgb(0xd4dbe0));
	pen.shape({place.point(-0.5, 0.6), place.point(-0.34, 0.96), place.point(0.5, 0.96), place.point(0.5, 0.6)},
		rgb(0x5a8fa8));
	pen.mark({place.point(-0.3, 0.2), place.point(-0.3, 0.42)}, 4, darkWood);
	pen.mark({place.point(0.05, 0.36), place.point(0.3, 0.36)}, 4, palette::indigo);
}

void crate(Pen& pen, const Place& place, Paint paint)
{
	// The three faces meet at (0.14, 0.58), and the same paint, darker on the right and lighter on
	// top, makes the box solid. A corner moved here must move in the neighbouring faces too.
	pen.shape(
		{place.point(-0.48, 0.14), place.point(-0.48, 0.74), place.point(0.14, 0.58), place.point(0.14, 0)}, paint);
	pen.shape({place.point(0.14, 0), place.point(0.14, 0.58), place.point(0.48, 0.72), place.point(0.48, 0.16)},
		paint.darker(0.3));
	pen.shape({place.point(-0.48, 0.74), place.point(-0.12, 0.96), place.point(0.48, 0.72), place.point(0.14, 0.58)},
		paint.lighter(0.3));
	for(const double x : {-0.34, -0.2, -0.05})
	{
		pen.mark({place.point(x, 0.14), place.point(x, 0.64)}, 1.1, palette::ink.faded(0.5));
	}
}

void redCrate(Pen& pen, const Place& place)
{
	crate(pen, place, palette::vermilion);
}

void blueCrate(Pen& pen, const Place& place)
{
	crate(pen, place, rgb(0x3f78b0));
}

void greenCrate(Pen& pen, const Place& place)
{
	crate(pen, place, rgb(0x4f9068));
}

void barrel(Pen& pen, const Place& place)
{
	pen.shape({place.point(-0.4, 0.08), place.point(-0.4, 0.88), place.point(0.4, 0.88), place.point(0.4, 0.08)},
		rgb(0x3f78b0));
	pen.mark({place.point(-0.4, 0.34), place.point(0.4, 0.34)}, 1.8)
		.mark({place.point(-0.4, 0.6), place.point(0.4, 0.6)}, 1.8);
	// The lid is centred on the body's upper edge at 0.88 and as wide as the body, so it turns the
	// straight edge into a round one.
	pen.disc(place.x, place.foot - 0.88 * place.h, 0.4 * place.w, 0.1 * place.h, rgb(0x7fa8d0));
}

void ship(Pen& pen, const Place& place)
{
	// A box is given by its top left corner and its size, hence the sums instead of point(). The
	// mast ends at 0.26, behind the hull, which is drawn last.
	pen.box(place.x - 0.03 * place.w, place.foot - place.h * 0.96, 0.03 * place.w, place.h * 0.7, darkWood, 0);
	pen.blob({place.point(-0.24, 0.4), place.point(-0.26, 0.84), place.point(0.16, 0.9), place.point(0.24, 0.42)},
		palette::paper);
	pen.mark({place.point(-0.2, 0.62), place.point(0.19, 0.64)}, 2.4, palette::vermilion);
	pen.shape({place.point(-0.48, 0.4), place.point(-0.34, 0.04), place.point(0.32, 0.04), place.point(0.49, 0.5),
				  place.point(0.34, 0.34), place.point(-0.36, 0.3)},
		wood);
}

void bridge(Pen& pen, const Place& place)
{
	const std::vector<Vec2> way{place.point(-0.46, 0.3), place.point(-0.2, 0.66), place.point(0, 0.74),
		place.point(0.2, 0.66), place.point(0.46, 0.3)};
	for(const double x : {-0.3, 0.0, 0.3})
	{
		// Twice the same line, the second narrower: the first remains as an outline of about 1
		// point on either side. The outer posts end lower, 0.45 against 0.6, because the bridge
		// arches, and the deck covers their tops.
		pen.mark({place.point(x, 0.04), place.point(x, 0.6 - std::abs(x) * 0.5)}, 4.5);
		pen.mark({place.point(x, 0.04), place.point(x, 0.6 - std::abs(x) * 0.5)}, 2.4, darkWood);
	}
	pen.cord(way, 7, wood);
	std::vector<Vec2> rail = way;
	for(Vec2& point : rail)
	{
		// Lifts the copied deck line by a fifth of the height to make the rail. The point is
		// changed in place, so the post drawn next runs from the rail back down to the deck.
		point.y -= static_cast<float>(0.2 * place.h);
		pen.mark({point, {point.x, point.y + static_cast<float>(0.2 * place.h)}}, 2, palette::vermilion.darker(0.2));
	}
	pen.cord(rail, 2, palette::vermilion);
}

void crop(Pen& pen, const Place& place)
{
	for(const double up : {0.62, 0.34, 0.04})
	{
		// The farthest bed is drawn first, and its plants at once after it, so that the next bed
		// comes to lie in front of both.
		pen.shape(
			{place.point(-0.48, up), place.point(-0.42, up + 0.2), place.point(0.42, up + 0.2), place.point(0.48, up)},
			rgb(0x9a6f4a));
		for(const double x : {-0.3, -0.1, 0.1, 0.3})
		{
			pen.dot(place.x + x * place.w, place.foot - (up + 0.22) * place.h, 0.08 * place.w, 0.09 * place.h,
				leaf.darker(0.15));
		}
	}
}

void grass(Pen& pen, const Place& place)
{
	pen.dot(place.x, place.foot - place.h * 0.4, place.w * 0.48, place.h * 0.36, rgb(0xb4c887, 0.75));
	for(const auto& [x, up] : Places{{-0.28, 0.36}, {-0.02, 0.52}, {0.24, 0.32}, {0.06, 0.2}})
	{
		// Three blades from one root, leaning left, upright and right.
		for(const double lean : {-0.05, 0.0, 0.05})
		{
			pen.mark({place.point(x, up), place.point(x + lean, up + 0.2)}, 1.4, palette::pine);
		}
	}
	pen.dot(place.x - 0.14 * place.w, place.foot - 0.32 * place.h, 1.6, 1.6, palette::vermilion);
}

struct Piece
{
	std::string_view name;
	// The signature every drawing function in the table shares. Pieces that need a paint, such as
	// the crates, are wrapped in functions that supply it.
	void (*draw)(Pen&, const Place&) = nullptr;
};
// The names are the words of the recipes and are matched exactly. The search takes the first
// match, so a name must not appear twice; otherwise the order of rows does not matter.
constexpr Piece pieces[] = {
	{"green", greenPeak},
	{"blue", bluePeak},
	{"hill", hill},
	{"tree", roundTree},
	{"pine", pineTree},
	{"rock", rock},
	{"house", house},
	{"hut", thatched},
	{"castle", castle},
	{"torii", torii},
	{"lake", lake},
	{"waves", waves},
	{"office", office},
	{"flats", apartment},
	{"barrack", barrack},
	{"red", redCrate},
	{"steel", blueCrate},
	{"moss", greenCrate},
	{"barrel", barrel},
	{"ship", ship},
	{"bridge", bridge},
	{"crop", crop},
	{"grass", grass},
};

// NAME:X,WIDTH,HEIGHT[,FOOT] …: pieces in shares of the picture, those in front last. Any other thing may stand among
// them, as high as it says.
void scenePainter(Canvas& canvas, const Arguments& arguments)
{
	cairo_set_line_join(canvas.cairo(), CAIRO_LINE_JOIN_ROUND);
	Pen pen(canvas, 1.5);
	for(size_t i = 0; i < arguments.count(); ++i)
	{
		const std::string_view word = arguments.word(i);
		const size_t colon = word.find(':');
		// A word without a colon fills the whole picture: middle 0.5, full width and height, foot
		// at the bottom edge.
		Place place{0.5, 1, 1, 1};
		if(colon != std::string_view::npos)
		{
			std::istringstream numbers{std::string(word.substr(colon + 1))};
			// Takes whatever single character stands between two numbers.
			char comma = 0;
			numbers >> place.x >> comma >> place.w >> comma >> place.h;
			if(!(numbers >> comma >> place.foot))
			{
				// The foot may be left out. A failed read can leave 0 in the number, which would
				// put the piece at the top of the picture, so the default is set again.
				place.foot = 1;
			}
		}
		// Turns shares into points and leaves a margin for the outline: a piece of full size stays
		// 1 point from the sides and 1.2 from top and bottom. On a picture of 200 by 100,
		// tree:0.3,0.2,0.4 becomes x 60, foot 98.8, width 38 and height 37.6.
		place = {place.x * canvas.width(), place.foot * canvas.height() - 1.2, place.w * canvas.width() - 2,
			place.h * canvas.height() - 2.4};
		// Without a colon the length is npos, and substr gives the whole word.
		const std::string_view name = word.substr(0, colon);
		const auto piece = std::ranges::find(pieces, name, &Piece::name);
		if(piece != std::end(pieces))
		{
			piece->draw(pen, place);
		}
		else
		{
			// Things are placed by their middle, so half the height is taken off the foot. The
			// width of the recipe has no effect here.
			drawThing(canvas, name, place.x, place.foot - place.h / 2, place.h);
		}
	}
}

struct Light
{
	std::string_view name;
	// The sky runs from `above` to `below`; `ground` is the paint from the horizon down.
	Paint above;
	Paint below;
	Paint ground;
};
// The first row also serves for a light that is not found, so "day" has to stay in front. The
// backdrop compares these names too.
constexpr std::array<Light, 5> lights{{
	{"day", rgb(0x8cc4e0), rgb(0xf4ecd0), rgb(0xb9c98a)},
	{"dusk", rgb(0x6c5a94), rgb(0xf8b070), rgb(0x9a8a68)},
	{"night", rgb(0x1c2148), rgb(0x5a5f98), rgb(0x4c5a5c)},
	{"room", rgb(0xe8d8b4), rgb(0xd8c294), rgb(0xb4b87c)},
	{"cave", rgb(0x1a1622), rgb(0x3c3348), rgb(0x4a4250)},
}};

// What hangs in the air or on the wall behind a memory.
void backdrop(Canvas& canvas, const Light& light, double horizon)
{
	const double w = canvas.width();
	const double h = canvas.height();
	if(light.name == "room")
	{
		Pen pen(canvas, 1.2);
		for(int i = 0; i < 4; ++i)
		{
			// Four paper panels, 0.2 wide and 0.24 apart, from 0.04 to 0.96 of the width. They end
			// at the horizon, where the ground begins.
			pen.box(w * (0.04 + 0.24 * i), h * 0.12, w * 0.2, h * horizon - h * 0.12, palette::paper, 0);
			pen.mark({at(w * (0.14 + 0.24 * i), h * 0.12), at(w * (0.14 + 0.24 * i), h * horizon)}, 1, darkWood);
			pen.mark({at(w * (0.04 + 0.24 * i), h * 0.34), at(w * (0.24 + 0.24 * i), h * 0.34)}, 1, darkWood);
		}
		return;
	}
	if(light.name == "cave")
	{
		// The mouth of the cave is centred on the horizon. Its lower half disappears when the
		// ground is painted over it, which leaves an arch.
		canvas.ellipse(w * 0.5, h * horizon, w * 0.2, h * 0.46);
		canvas.fillVertical(rgb(0xf8d8a0), rgb(0xe89a5a));
		canvas.glow(w * 0.5, h * horizon, w * 0.4, palette::dusk.faded(0.5));
		return;
	}
	// Only day, dusk and night come this far, as the room and the cave have returned. They share
	// the disc and the clouds and differ in the disc's paint; at night the clouds are fainter.
	const bool night = light.name == "night";
	canvas.glow(w * 0.76, h * 0.3, h * 0.4, palette::paper.faded(0.6));
	canvas.ellipse(w * 0.76, h * 0.3, h * 0.1, h * 0.1);
	canvas.fill(night ? palette::paper : light.name == "dusk" ? rgb(0xe8502f) : palette::snow);
	ui::cloudBank(canvas, w * 0.26, h * 0.2, w * 0.34, h * 0.12, palette::snow.faded(night ? 0.25 : 0.7));
	ui::cloudBank(canvas, w * 0.72, h * 0.44, w * 0.28, h * 0.08, palette::snow.faded(night ? 0.2 : 0.55));
}

// A small photograph of a place: photo light=WORD horizon=SHARE, then its pieces.
void photoPainter(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const double horizon = arguments.namedNumber("horizon", 0.66);
	// A recipe without a light asks for "day" by name.
	const auto found = std::ranges::find(lights, arguments.named("light", "day"), &Light::name);
	const Light& light = found != lights.end() ? *found : lights[0];
	canvas.rectangle(0, 0, w, h);
	canvas.fillVertical(light.above, light.below);
	backdrop(canvas, light, horizon);
	// After the backdrop, to cover what reaches below the horizon, and before the pieces, which
	// stand on it.
	canvas.rectangle(0, h * horizon, w, h * (1 - horizon));
	canvas.fillVertical(light.ground, light.ground.darker(0.22));
	scenePainter(canvas, arguments);
	canvas.rectangle(0, 0, w, h);
	// A thin warm layer over sky and pieces alike makes them look like one print; the grain has to
	// follow it to lie on top.
	canvas.fill(rgb(0xe8a860, 0.12));
	canvas.grain(0.2);
}

std::string_view unknownIn(const Arguments& arguments)
{
	// Tells which names are drawn from the table here. It searches the same rows as the scene
	// painter, so a new piece becomes known to both at once.
	return unknownPiece(arguments, 0,
		[](std::string_view name) { return std::ranges::find(pieces, name, &Piece::name) != std::end(pieces); });
}

// The third entry lets the names in a photo's recipe be checked without painting it.
constexpr std::array painters = {PainterRow{"photo", photoPainter, unknownIn}};

}

std::span<const PainterRow> scenePainters()
{
	// The array lives as long as the program, so the span made from it does not dangle.
	return painters;
}

}
