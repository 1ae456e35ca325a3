#pragma once

#include "Painters.h"
#include "ThingInk.h"

#include <string_view>
#include <vector>

// How all places are put together: pieces drawn in plain daylight, then each laid into the picture in the light and
// the haze of its distance.
namespace places {

// The hour and the weather of a picture.
struct Light
{
	std::string_view name;
	Paint top;
	Paint middle;
	Paint low;
	Paint haze;
	// What white paper looks like in this light.
	Paint tint;
	// How much windows and lanterns shine, 0 to 1.
	double lamps = 0;
	// How far a low sun throws the shadows, in heights of what throws them.
	double shadows = 0;
};
const Light& light(std::string_view name);

// A colour in that light, mixed with the air of its distance (0 near, 1 lost in haze).
Paint lit(const Light& light, Paint paint, double haze = 0);

// An eye that looks along a street or into a room, measured in metres: its vanishing point, its height above the
// ground, and how large a metre is at one metre's distance.
struct Eye
{
	double x = 160;
	double y = 250;
	double up = 1.6;
	double focus = 300;

	Vec2 see(double right, double above, double away) const
	{
		return things::at(x + right * focus / away, y + (up - above) * focus / away);
	}
};

// Where a piece stands, in points: the middle of its foot, its height, and one number of its own.
struct Spot
{
	double x = 0;
	double foot = 0;
	double size = 100;
	double extra = 0;
};

// Something that shines: drawn after the light has been laid over its piece.
struct Lamp
{
	double x = 0;
	double y = 0;
	double w = 0;
	double h = 0;
	double radius = 0;
	Paint paint;
};

// A piece while it is drawn. Its foot's middle is (0, 0), y grows downward, and its height is 100.
class Site
{
public:
	Site(Canvas& layer, const Light& hour, const Spot& place, std::vector<Lamp>& lamps);

	Canvas& canvas;
	things::Pen pen;
	const Light& light;
	const Spot& spot;

	// Papered windows and doors: pale by day, bright in the evening.
	void window(double x, double y, double w, double h, Paint byDay = palette::paper);
	// The light of a lantern or a fire.
	void shine(double x, double y, double radius, Paint paint = rgb(0xffb860));
	// A clump of leaves around (x, y), in three tones from dark to light.
	void leaves(double x, double y, double radiusX, double radiusY, Paint paint, double dab = 4, int count = 70);
	// A curved tiled roof: the middle of its eaves, its width there and its height.
	void roof(double x, double eaves, double w, double h, Paint paint);

private:
	// A place of this site in points of the picture.
	Vec2 onPicture(double x, double y) const;

	std::vector<Lamp>& lamps_;
};

// A picture in the making.
struct Scene
{
	Canvas& canvas;
	const Light& light;
	double horizon = 0;
	// How many points of the picture a recipe's point is.
	double unit = 1;
	// Below what place the sun stands: shadows run away from it.
	double sunX = 160;
	// Whether the lanterns of a street are lit. Its windows shine in any case.
	bool lanternsLit = true;
};

// Pieces that lie in the picture as a whole (sky, ground, mist) draw on it directly; all others stand at a site.
struct Piece
{
	std::string_view name;
	void (*lay)(Scene&, const Spot&) = nullptr;
	void (*stand)(Site&) = nullptr;
	// Part of a wall: it casts no shadow on the ground.
	bool inWall = false;
};
std::span<const Piece> airPieces();
std::span<const Piece> plantPieces();
std::span<const Piece> shrinePieces();
std::span<const Piece> townPieces();
std::span<const Piece> roomPieces();
std::span<const Piece> floorPieces();
std::span<const Piece> yardPieces();
std::span<const Piece> mapPieces();
std::span<const Piece> sceneryPieces();
std::span<const Piece> landPieces();
std::span<const Piece> breakfastPieces();
std::span<const Piece> quartersPieces();

// Draws the piece of that name in the light of the scene; a word that is no piece is a thing's drawing. `haze` below
// 0 takes the distance from where the foot stands.
void draw(Scene& scene, std::string_view name, const Spot& spot, double haze = -1);

// Draws the pieces that a recipe names from its word `first` on: NAME:X,FOOT,HEIGHT[,NUMBER[,HAZE]], far ones first.
void drawPieces(Scene& scene, const Arguments& arguments, size_t first);
// The first name from the recipe's second word on that is neither a piece nor a thing, or nothing.
std::string_view unknownPiece(const Arguments& arguments);

// The painters by the files that hold them.
std::span<const PainterRow> homePainters();
std::span<const PainterRow> mapPainters();

}
