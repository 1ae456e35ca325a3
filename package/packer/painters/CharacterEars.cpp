/*
 * Draws what a character wears or has grown on its head: ears, horns, feathers, or ornaments such
 * as bells and bows. drawEars looks up the character's kind in a table and calls the function
 * found there. Most of these describe one right-hand piece around its root, with negative y
 * pointing up, and let onBothSides place, mirror and shrink it. Within a piece the order matters,
 * as later shapes cover earlier ones; tufts of hair come last to hide the roots.
 */
#include "CharacterHair.h"

#include <algorithm>
#include <cmath>

using ink::corner;
using ink::Line;
using ink::Spot;

namespace {

constexpr Paint flesh = rgb(0xf2b0a8);
constexpr Paint ivory = rgb(0xefe2c4);
constexpr Paint redCord = rgb(0xc8372d);

void furEar(cairo_t* cairo, const Line& outer, const Line& inner, Paint fur, Paint lining)
{
	ink::shape(cairo, outer, fur, 1.7);
	// The gradient runs from -50 to the root at 0, where the lining is half mixed with fur.
	ink::fill(cairo, inner, lining, lining.mixed(fur, 0.5), -50, 0);
}

// Hair that grows over the root of an ear.
void rootTuft(cairo_t* cairo, const CharacterLook& look, double width)
{
	const Line tuft = {corner(-width, 12), {-width * 0.8, -2}, corner(-width * 0.35, -13), {-width * 0.2, -3},
		corner(width * 0.15, -10), {width * 0.3, 0}, corner(width * 0.75, -4), {width * 0.8, 6}, corner(width, 14)};
	ink::fill(cairo, tuft, look.hair);
	// Left open, so that no line crosses the hair at the bottom.
	ink::contour(cairo, tuft, ink::outline(look.hair), 1.6, false);
	// A patch without an outline that covers the lower ends of the tuft's line and lets it run
	// into the hair of the head.
	ink::fill(cairo, {{-width, 10}, {width, 10}, {width * 0.7, 24}, {-width * 0.7, 24}}, look.hair);
}

// Draws on both sides of the head; the right one is mirrored to the left. What rises `tall` above the crown grows
// smaller and leans outward where the picture has no room for it.
template <typename Draw>
void onBothSides(cairo_t* cairo, const HeadPose& pose, double x, double y, double lean, double tall, Draw draw)
{
	// A room of 34 for something 64 tall gives 0.5, and a room of 66 or more leaves it at full
	// size. Below 0.48 nothing shrinks further. A `tall` of 0 is for pieces that don't need room
	// above the crown.
	const double fit = tall > 0 ? std::clamp((pose.room - 2) / tall, 0.48, 1.0) : 1;
	for(const double side : {-1.0, 1.0})
	{
		// A smaller piece is also rooted a little lower: 0.07 head units at a fit of 0.5.
		const Spot root = pose.at(side * x, y + (1 - fit) * 0.14, 0.3);
		// The height shrinks by the fit but the width by its root, so that a piece at 0.5 keeps
		// about 0.71 of its width. It also leans 0.3 further outward.
		const ink::Moved moved(cairo, root.x, root.y, side * (lean + (1 - fit) * 0.6), side * std::sqrt(fit), fit);
		// The side is passed on for pieces that aren't the same left and right, as with the
		// rabbit.
		draw(side);
	}
}

void drawHorn(cairo_t* cairo, const Line& line, double width, Paint light, Paint dark)
{
	// Wider than the horn by about the same amount along its length, and at the tip still 2.4
	// against 0.4, so the outline closes around the point.
	ink::pen(cairo, line, {width + 3.6, width * 0.86 + 3.6, width * 0.5 + 3.4, 2.4}, ink::outline(dark));
	ink::pen(cairo, line, {width, width * 0.86, width * 0.5, 0.4}, light);
	// The dark side is the same line moved to the right and down by a part of the width. In a
	// mirrored horn it falls to the left.
	Line shade = line;
	for(Spot& spot : shade)
		spot = spot + Spot{width * 0.16, width * 0.10};
	ink::pen(cairo, shade, {width * 0.45, width * 0.4, width * 0.2, 0.2}, dark.faded(0.55));
}

void drawRamHorn(cairo_t* cairo)
{
	Line spiral;
	for(int i = 0; i <= 22; ++i)
	{
		// The angle grows by 6.6 over the 22 steps, a little more than a full turn, while the
		// radius falls from 33 to about 8.4.
		const double turn = -1.9 + i * 0.30;
		const double radius = 33 - i * 1.12;
		spiral.push_back({12 + std::cos(turn) * radius, 18 + std::sin(turn) * radius * 0.98});
	}
	// Three strokes over the same points: the outline, the horn and a narrow light along its
	// middle. Their widths taper together towards the inner end.
	ink::pen(cairo, spiral, {26, 25, 21, 16, 10, 3}, ink::outline(rgb(0x8a6a4a)));
	ink::pen(cairo, spiral, {22.5, 21.5, 17.5, 12.5, 6.5, 0.5}, rgb(0xd8b98a));
	ink::pen(cairo, spiral, {8, 8, 6, 4, 2, 0.2}, rgb(0xf3dfb8, 0.7));
	// Ridges across the horn at every second point. Angle and radius must be computed as for the
	// spiral, or they would slip off it. Half their length shrinks from 10.6 to 3.9, and they stop
	// before the thin end.
	for(int i = 1; i < 18; i += 2)
	{
		const double turn = -1.9 + i * 0.30;
		const double radius = 33 - i * 1.12;
		const double half = 11 - i * 0.42;
		const Spot out = {std::cos(turn), std::sin(turn)};
		ink::pen(cairo,
			{{12 + out.x * (radius - half), 18 + out.y * (radius - half)},
				{12 + out.x * (radius + half), 18 + out.y * (radius + half)}},
			{0.4, 1.8}, rgb(0x8a6a4a, 0.85));
	}
}

void drawFeather(cairo_t* cairo, double x, double y, double turn, double size, Paint paint)
{
	const ink::Moved moved(cairo, x, y, turn, size);
	// The quill sits at the origin and the tip points up, so a turn swings the feather around its
	// root.
	const Line feather = {corner(0, 6), {-10, -14}, {-9, -36}, corner(3, -58), {11, -34}, {9, -12}};
	ink::fill(cairo, feather, paint.lighter(0.18), paint.darker(0.12), -58, 6);
	ink::contour(cairo, feather, ink::outline(paint), 1.9);
	ink::pen(cairo, {{0, 6}, {0, -20}, {2, -48}}, {1.6, 1.4, 0.3}, paint.darker(0.4));
}

void drawBell(cairo_t* cairo, double x, double y, double size)
{
	const ink::Moved moved(cairo, x, y, 0, size);
	ink::shape(
		cairo, {{-12, 0}, {-8, -10}, {0, -13}, {8, -10}, {12, 0}, {8, 10}, {0, 13}, {-8, 10}}, palette::gold, 1.6);
	ink::ellipse(cairo, -4, -5, 3.6, 2.6, rgb(0xfff0c0, 0.9));
	ink::pen(cairo, {{-11, 2}, {0, 4}, {11, 2}}, {1.8, 2.2, 1.8}, rgb(0x7a4f1c));
	ink::pen(cairo, {{0, 5}, {0, 11}}, {2, 3.4}, rgb(0x5a3814));
}

void drawBlossom(cairo_t* cairo, double x, double y, double size, Paint paint)
{
	const ink::Moved moved(cairo, x, y, 0.2, size);
	for(int i = 0; i < 5; ++i)
	{
		// The petals start at the centre and are a fifth of a turn apart. The gold disc comes last
		// and hides where they meet.
		const ink::Moved petal(cairo, 0, 0, i * 2 * M_PI / 5);
		ink::shape(cairo, {corner(0, 0), {-8, -9}, {-6, -18}, corner(0, -16), {6, -18}, {8, -9}}, paint, 1.4);
	}
	ink::ellipse(cairo, 0, 0, 3.4, 3.4, palette::gold);
}

void drawBow(cairo_t* cairo, double size, Paint paint)
{
	const ink::Moved moved(cairo, 0, 0, 0, size);
	for(const double side : {-1.0, 1.0})
	{
		const ink::Moved half(cairo, 0, 0, 0, side, 1);
		// The hanging ends come first, then the loops over them; the knot follows after both sides
		// and covers the place where they join.
		ink::shape(cairo, {corner(2, 2), {10, 22}, {16, 40}, corner(26, 36), {18, 16}}, paint.darker(0.12), 1.8);
		ink::shape(cairo, {corner(0, 0), {14, -14}, {32, -18}, {38, -4}, {30, 10}, {12, 8}}, paint, 1.9);
		ink::pen(cairo, {{4, -1}, {16, -5}, {27, -6}}, {2.4, 1.6, 0.2}, paint.darker(0.35));
	}
	ink::shape(cairo, {{-6, -6}, {6, -6}, {7, 6}, {-7, 6}}, paint.lighter(0.1), 1.8);
}

void drawMouseEars(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose)
{
	// The ear reaches 45 above its root, but the root lies below the crown, so a smaller height of
	// 28 counts for the room it needs.
	onBothSides(cairo, pose, 0.86, -0.82, 0.42, 28, [&](double) {
		furEar(cairo, {{-19, 6}, {-27, -14}, {-18, -37}, {4, -45}, {25, -32}, {28, -6}, {17, 12}},
			{{-11, 0}, {-18, -14}, {-11, -29}, {4, -35}, {17, -25}, {18, -6}, {9, 4}}, look.hair, flesh);
		// Fine hair inside the ear, drawn before the tuft that covers its lower ends.
		for(const double step : {-7.0, 0.0, 7.0})
			ink::pen(cairo, {{step, 4}, {step * 1.3 - 2, -10}, {step * 1.4 + 1, -20}}, {4, 2.4, 0.2},
				look.hairTip.lighter(0.5));
		rootTuft(cairo, look, 19);
	});
}

void drawOxEars(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose)
{
	onBothSides(cairo, pose, 0.66, -0.92, 0.10, 64, [&](double) {
		drawHorn(cairo, {{0, 8}, {24, -10}, {36, -38}, {24, -70}}, 25, ivory, rgb(0x6a4a34));
		rootTuft(cairo, look, 20);
	});
	// The ears point sideways below the horns and need no room above, hence the height of 0.
	onBothSides(cairo, pose, 1.10, -0.52, 0.0, 0, [&](double) {
		furEar(cairo, {corner(-8, -8), {20, -20}, {50, -12}, corner(62, 6), {36, 16}, {8, 14}},
			{corner(4, -3), {24, -9}, corner(48, 3), {28, 8}}, look.hair, flesh);
	});
}

void drawTigerEars(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose)
{
	onBothSides(cairo, pose, 0.72, -0.92, 0.20, 42, [&](double) {
		furEar(cairo, {{-24, 6}, {-26, -24}, {-8, -48}, {18, -44}, {30, -18}, {24, 10}},
			{{-13, 0}, {-14, -20}, {-4, -34}, {13, -31}, {19, -14}, {12, 4}}, look.hair, rgb(0xfff2dc));
		// A dark rim along the upper edge, thinning out at both ends.
		ink::pen(cairo, {{-24, -26}, {-7, -47}, {18, -43}, {29, -20}}, {1, 8, 8, 1}, rgb(0x4a2a20));
		rootTuft(cairo, look, 20);
	});
	// Two stripes on each side of the head, the second 0.17 higher. They are placed in head units
	// and not in the space of an ear, so they keep to the head however much the ears shrink.
	for(const double side : {-1.0, 1.0})
	{
		for(const double step : {0.0, 0.17})
			ink::pen(cairo,
				{pose.at(side * (1.19 - step * 0.1), -0.48 - step), pose.at(side * 0.98, -0.50 - step),
					pose.at(side * 0.80, -0.58 - step)},
				{7, 6, 0.3}, rgb(0x4a2a20));
	}
}

void drawRabbitEars(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose)
{
	const Paint fur = look.hair;
	onBothSides(cairo, pose, 0.52, -0.96, 0.0, 0, [&](double side) {
		// They rise a little and fall to the sides, one lower than the other.
		const double drop = side < 0 ? 0 : 20;
		// The small figures get shorter ears: the lower tip at 192 comes up to about 138.
		const double fall = pose.chibi ? 0.72 : 1;
		// The two ears also turn slightly differently, which together with the drop of 20 keeps
		// them from looking like mirror images.
		const ink::Moved shorter(cairo, 0, 0, side < 0 ? 0.04 : -0.04, 1, fall);
		furEar(cairo,
			{{-16, 12}, {-13, -14}, {8, -27}, {38, -22}, {62, 8}, {76, 66}, {80, 130 + drop}, {66, 172 + drop},
				{48, 166 + drop}, {38, 124 + drop}, {36, 70}, {26, 26}, {10, 18}},
			{{46, 26}, {60, 70}, {65, 128 + drop}, {60, 156 + drop}, {52, 150 + drop}, {47, 118 + drop}, {46, 66}}, fur,
			flesh);
		// The crease where the ear bends over, drawn on the fur.
		ink::pen(cairo, {{0, -12}, {20, -8}, {34, 10}, {42, 34}}, {0.4, 1.6, 1.4, 0.3}, ink::outline(fur));
		rootTuft(cairo, look, 18);
	});
}

void drawDragonEars(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose)
{
	onBothSides(cairo, pose, 0.50, -0.98, 0.24, 86, [&](double) {
		// The short branch is drawn before the main horn, which then covers its root.
		drawHorn(cairo, {{12, -34}, {24, -46}, {30, -64}}, 11, rgb(0xf4dfa0), rgb(0x9a6a24));
		drawHorn(cairo, {{0, 8}, {6, -26}, {4, -58}, {16, -92}}, 17, rgb(0xf4dfa0), rgb(0x9a6a24));
		rootTuft(cairo, look, 15);
	});
	onBothSides(cairo, pose, 1.06, -0.10, 0.0, 0, [&](double) {
		// The fins at the sides take the colour of the hair's tips, and their ribs a darker shade
		// of it.
		const Paint fin = look.hairTip;
		ink::shape(cairo,
			{corner(-6, -12), {16, -30}, corner(44, -46), {34, -24}, corner(50, -16), {30, -4}, corner(38, 10),
				{10, 12}},
			fin, 1.9);
		ink::pen(cairo, {{0, -6}, {20, -20}, {36, -36}}, {1.8, 1.4, 0.3}, fin.darker(0.4));
		ink::pen(cairo, {{0, 0}, {18, -8}, {38, -14}}, {1.8, 1.4, 0.3}, fin.darker(0.4));
	});
}

void drawSnakeEars(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose)
{
	// Ears of skin instead of fur, low at the sides of the head; so they need neither a tuft nor
	// room above the crown.
	onBothSides(cairo, pose, 1.00, 0.02, -0.10, 0, [&](double) {
		furEar(cairo, {corner(-6, -16), {16, -26}, corner(46, -34), {30, -4}, {10, 18}, corner(-6, 16)},
			{corner(2, -10), {16, -17}, corner(34, -24), {20, -4}, {6, 8}}, look.skin,
			look.skin.mixed(rgb(0xd9786c), 0.5));
	});
}

void drawHorseEars(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose)
{
	onBothSides(cairo, pose, 0.60, -0.96, 0.20, 72, [&](double) {
		furEar(cairo, {{-16, 8}, {-20, -22}, {-8, -54}, corner(6, -74), {18, -46}, {20, -16}, {15, 8}},
			{{-7, -2}, {-10, -24}, {-2, -46}, corner(6, -58), {10, -40}, {11, -16}, {6, -2}}, look.hair, rgb(0x5a2420));
		rootTuft(cairo, look, 17);
	});
}

void drawSheepHorns(cairo_t* cairo, const CharacterLook&, const HeadPose& pose)
{
	onBothSides(cairo, pose, 1.04, -0.66, 0.0, 0, [&](double) { drawRamHorn(cairo); });
}

void drawMonkeyEars(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose)
{
	// Placed and coloured much like the snake's, but round, and with slightly more red in the
	// lining.
	onBothSides(cairo, pose, 1.06, -0.06, 0.0, 0, [&](double) {
		furEar(cairo, {{-8, -18}, {10, -32}, {32, -24}, {38, 0}, {26, 20}, {4, 20}},
			{{0, -10}, {12, -20}, {26, -14}, {28, 0}, {18, 11}, {4, 10}}, look.skin,
			look.skin.mixed(rgb(0xd9786c), 0.55));
	});
}

void drawRoosterComb(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose)
{
	const Paint fur = look.hair;
	// The comb isn't drawn by onBothSides and so fits itself to the room: 66 or more gives full
	// size, 33 or less gives half.
	const double fit = std::clamp(pose.room / 66, 0.5, 1.0);
	// The outer feathers come first and the upright one last, so that it lies in front.
	for(const double turn : {-0.62, 0.62, -0.30, 0.30, 0.0})
	{
		// The roots spread with the turn, and move together when there is little room.
		const Spot root = pose.at(turn * 0.7 * fit, -1.02, 0.3);
		// The upright feather has a size of 1.16 and the outermost about 0.94. At a fit of 0.5
		// both are reduced to about 0.53 of that.
		drawFeather(cairo, root.x, root.y + 9, turn,
			(1.16 - std::abs(turn) * 0.35) * std::sqrt(fit) * (0.5 + 0.5 * fit), look.hairTip);
	}
	// Two more feathers at each side, the one in the plain hair colour over the tinted one.
	onBothSides(cairo, pose, 1.06, -0.30, 0.9, 0, [&](double) {
		drawFeather(cairo, 0, 8, 0.34, 0.95, fur.mixed(look.hairTip, 0.15));
		drawFeather(cairo, 0, 6, -0.06, 0.85, fur);
	});
}

void drawDogEars(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose)
{
	const Paint fur = look.hair;
	onBothSides(cairo, pose, 0.72, -0.92, 0.16, 54, [&](double) {
		furEar(cairo,
			{{-24, 8}, {-24, -26}, {-8, -54}, corner(8, -60), {26, -40}, {44, -10}, corner(44, 2), {24, -8}, {20, 12}},
			{{-13, 0}, {-13, -24}, {-2, -42}, {8, -40}, {10, -14}, {8, 2}}, fur, rgb(0xf7e4d2));
		// The folded tip hangs over the front of the ear, so it has to follow the ear and its
		// lining.
		ink::shape(
			cairo, {corner(-6, -55), {10, -62}, {30, -42}, corner(46, 4), {24, -4}, {8, -26}}, fur.darker(0.08), 1.6);
		rootTuft(cairo, look, 20);
	});
}

// The same when they hear what they have waited for.
void drawPrickedEars(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose)
{
	onBothSides(cairo, pose, 0.66, -0.94, 0.04, 62, [&](double) {
		furEar(cairo, {{-25, 8}, {-23, -30}, corner(-3, -72), {20, -38}, {27, 8}},
			{{-14, 0}, {-12, -26}, corner(-2, -54), {12, -26}, {14, 2}}, look.hair, rgb(0xf7e4d2));
		rootTuft(cairo, look, 21);
	});
}

void drawBoarEars(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose)
{
	onBothSides(cairo, pose, 0.76, -0.90, 0.34, 46, [&](double) {
		furEar(cairo,
			{{-22, 8}, {-22, -16}, corner(-12, -34), {-8, -34}, corner(8, -58), {18, -34}, corner(26, -32), {24, -12},
				{20, 8}},
			{{-11, 0}, {-11, -18}, corner(6, -42), {13, -18}, {10, 2}}, look.hair, flesh);
		// A dark tip, drawn over the point of the ear.
		ink::pen(cairo, {{2, -44}, {8, -58}, {14, -42}}, {1, 7, 1}, rgb(0x3a2430));
		rootTuft(cairo, look, 19);
	});
}

void drawCatEars(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose)
{
	onBothSides(cairo, pose, 0.68, -0.90, 0.18, 52, [&](double) {
		furEar(cairo, {{-26, 8}, {-22, -26}, corner(2, -62), {22, -32}, {27, 8}},
			{{-14, 0}, {-11, -22}, corner(2, -46), {13, -22}, {14, 2}}, look.hair, flesh);
		rootTuft(cairo, look, 22);
	});
}

void drawBells(cairo_t* cairo, const CharacterLook&, const HeadPose& pose)
{
	onBothSides(cairo, pose, 0.94, -0.74, 0.34, 0, [&](double) {
		drawBow(cairo, 0.85, redCord);
		// The bell comes after the bow and hangs 16 below its knot, over the hanging ends.
		drawBell(cairo, 0, 16, 1.1);
	});
}

void drawBlossoms(cairo_t* cairo, const CharacterLook&, const HeadPose& pose)
{
	// The flowers sit on one side: on the left for a positive turn, otherwise on the right, also
	// for a head that isn't turned.
	const double side = pose.turn > 0 ? -1 : 1;
	const Spot root = pose.at(side * 0.94, -0.62, 0.3);
	drawBlossom(cairo, root.x - side * 16, root.y - 18, 0.9, palette::blossom.lighter(0.3));
	drawBlossom(cairo, root.x + side * 6, root.y + 8, 0.8, palette::blossom);
	// The largest blossom is drawn last and overlaps the other two.
	drawBlossom(cairo, root.x, root.y - 6, 1.25, palette::blossom.lighter(0.15));
}

void drawRibbon(cairo_t* cairo, const CharacterLook&, const HeadPose& pose)
{
	onBothSides(cairo, pose, 1.00, -0.66, 0.30, 0, [&](double) { drawBow(cairo, 0.95, redCord); });
}

// What each of them has.
struct EarsRow
{
	Ears ears = Ears::None;
	void (*draw)(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose) = nullptr;
};

// A new kind needs a row here. Kinds without one, such as Ears::None, draw nothing.
constexpr EarsRow rows[] = {{Ears::Mouse, drawMouseEars}, {Ears::Ox, drawOxEars}, {Ears::Tiger, drawTigerEars},
	{Ears::Rabbit, drawRabbitEars}, {Ears::Dragon, drawDragonEars}, {Ears::Snake, drawSnakeEars},
	{Ears::Horse, drawHorseEars}, {Ears::Sheep, drawSheepHorns}, {Ears::Monkey, drawMonkeyEars},
	{Ears::Rooster, drawRoosterComb}, {Ears::Dog, drawDogEars}, {Ears::DogPricked, drawPrickedEars},
	{Ears::Boar, drawBoarEars}, {Ears::Cat, drawCatEars}, {Ears::Bells, drawBells}, {Ears::Blossom, drawBlossoms},
	{Ears::Ribbon, drawRibbon}};
}

void drawEars(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose)
{
	// The search doesn't stop at a match, so a kind must have one row at most, or it would be
	// painted twice.
	for(const EarsRow& row : rows)
		if(row.ears == look.ears)
			row.draw(cairo, look, pose);
}
