/*
 * Paints a character's body and joins it to a head drawn elsewhere, in layers from back to front.
 * A pose derived from the head gives the neck's place, the scales and the facing side; most
 * clothes are drawn in coordinates that start at the neck, with y growing downwards. The order
 * matters, since later layers hide the raw ends of earlier ones. The full figure is collected in a
 * cairo group, so that its light stays off the background. Variants alter a copy of the look and
 * take the same path, except the bather, who has a shorter one.
 */
#include "CharacterBody.h"

#include "CharacterCloth.h"
#include "CharacterHair.h"

#include <algorithm>
#include <cmath>

using ink::corner;
using ink::Line;
using ink::Spot;
using namespace cloth;

namespace {

// What the collars leave open.
void drawThroat(cairo_t* cairo, const CharacterLook& look)
{
	const Line throat = {corner(-22, -34), corner(22, -34), {26, 10}, corner(-1, 92), {-26, 10}};
	// The skin goes over the torso and is wider than what stays visible; the collars drawn next
	// cover its sides.
	ink::fill(cairo, throat, look.skin);
	const ink::Inside inside(cairo, throat);
	// The head's shadow, reaching down to the height of the neck's origin.
	ink::fill(cairo, {corner(-60, -50), corner(60, -50), {34, -12}, {0, 0}, {-34, -12}},
		look.skin.mixed(rgb(0xc9685f), 0.45));
	ink::pen(cairo, {{-20, 16}, {-9, 22}, {-4, 21}}, {0.4, 1.4, 0.4}, rgb(0x7a3a34, 0.5));
	ink::pen(cairo, {{20, 16}, {9, 22}, {4, 21}}, {0.4, 1.4, 0.4}, rgb(0x7a3a34, 0.5));
}

Line torsoLine()
{
	// Mirrored around x = 0, with the last point dipping the neckline. The hem at 304 lies below
	// the skirt's upper edge at 286, so no gap opens between them.
	return {corner(-30, -16), {-72, 2}, {-104, 20}, {-122, 74}, {-112, 200}, {-98, 296}, corner(-98, 304),
		corner(98, 304), {98, 296}, {112, 200}, {122, 74}, {104, 20}, {72, 2}, corner(30, -16), {0, 30}};
}

void drawTorso(cairo_t* cairo, const CharacterLook& look, Paint cloth)
{
	// The cloth is a parameter because under a coat it isn't the robe's colour. drawCollars calls
	// this a second time to cover part of its own work, so the same arguments have to give the
	// same picture.
	const Line torso = torsoLine();
	ink::fill(cairo, torso, cloth, cloth.mixed(dusk, 0.12), 0, 300);
	{
		const ink::Inside inside(cairo, torso);
		// The head's shadow.
		ink::fill(cairo, {{-60, -20}, {60, -20}, {50, 40}, {0, 62}, {-44, 40}}, shadeOf(cloth).faded(0.4));
		rimLight(cairo, torso, cloth);
		// Light comes from the upper left.
		ink::fill(cairo, {corner(150, 0), {104, 60}, {84, 160}, {70, 240}, corner(60, 310), corner(150, 310)},
			shadeOf(cloth).faded(0.42));
		// The lit side gets a weaker shade that starts lower, at 120, and so leaves the shoulder
		// bright.
		ink::fill(cairo, {corner(-150, 120), {-112, 150}, {-100, 230}, corner(-88, 310), corner(-150, 310)},
			shadeOf(cloth).faded(0.36));
		// Creases that rise from the sash and thin out from 7 to 0.3. For x = -58 they run from
		// -63.8 through -52.2 to -55.7.
		for(const double x : {-58.0, -30.0, 34.0, 62.0})
			ink::pen(cairo, {{x * 1.1, 262}, {x * 0.9, 232}, {x * 0.96, 196}}, {7, 4, 0.3}, shadeOf(cloth).faded(0.5));
		if(look.dress == Dress::Layers)
			drawMotif(cairo, look.motif, {-130, 120, 260, 180}, look.lining.mixed(cloth, 0.35).faded(0.5), 0.8);
	}
	fold(cairo, {{-70, 120}, {-56, 200}, {-64, 290}}, 10, cloth);
	fold(cairo, {{72, 110}, {58, 200}, {66, 290}}, 10, cloth);
	// The outline comes last, over the edges of the fills and folds.
	ink::contour(cairo, torso, ink::outline(cloth), 1.8);
}

// Collars cross in front. The wearer's left side lies on top and hides the end of the other collar.
void drawCollars(
	cairo_t* cairo, const CharacterLook& look, Paint cloth, std::initializer_list<Paint> paints, double width)
{
	for(const double side : {-1.0, 1.0})
	{
		if(side > 0)
		{
			// Before the second collar, the torso is painted again to the right of that collar's
			// path. This wipes out the first collar's end where it has crossed the middle. The
			// block ends before the bands, which are not meant to be cut by this shape.
			const ink::Inside inside(
				cairo, {corner(24, -34), {28, 8}, {-8, 132}, corner(-56, 290), corner(150, 290), corner(150, -34)});
			drawTorso(cairo, look, cloth);
		}
		// Distance of the current band from the innermost one. The first paint lies nearest the
		// neck; at width 15 the second starts at 16, which moves its upper end from 21 to 21 +
		// 11.2 = 32.2.
		double inner = 0;
		for(const Paint& paint : paints)
		{
			const Line line = {{side * (21 + inner * 0.7), -35}, {side * (28 + inner), -4 + inner * 0.3},
				{side * (8 + inner * 0.9), 74 + inner * 0.9}, {-side * (16 - inner * 0.8), 160 + inner * 1.1},
				{-side * (56 - inner * 0.6), 280}};
			band(cairo, line, width, paint);
			inner += width + 1;
		}
	}
}

void drawSkirt(cairo_t* cairo, const CharacterLook& look)
{
	const Paint cloth = look.skirt;
	const Line skirt = {corner(-100, 286), {-126, 400}, {-158, 560}, corner(-182, 740), {0, 752}, corner(182, 740),
		{158, 560}, {126, 400}, corner(100, 286)};
	ink::fill(cairo, skirt, cloth, cloth.mixed(dusk, 0.2), 300, 740);
	{
		const ink::Inside inside(cairo, skirt);
		// Pleats spread towards the hem by the factors 1.45 and 1.9: the one at x = 20 shades from
		// 27 to 35 at height 460. The loop further down repeats these six values, so that its
		// line, there at 29, falls into the shade. Change both together.
		for(const double x : {-76.0, -44.0, -14.0, 20.0, 52.0, 82.0})
			ink::fill(cairo,
				{corner(x, 290), {x * 1.45 + 6, 460}, corner(x * 1.9 + 16, 750), corner(x * 1.9 - 10, 750),
					{x * 1.45 - 2, 460}},
				shadeOf(cloth).faded(0.5));
		rimLight(cairo, skirt, cloth);
		drawMotif(cairo, look.motif, {-190, 600, 380, 150}, look.lining.mixed(cloth, 0.5).faded(0.6));
	}
	for(const double x : {-76.0, -44.0, -14.0, 20.0, 52.0, 82.0})
	{
		// Dark cloth gets a pale line three units beside the pleat's dark one, which alone would
		// hardly show.
		if(isDark(cloth))
			ink::pen(cairo, {{x + 3, 292}, {x * 1.45 + 3, 460}, {x * 1.9 + 3, 740}}, {0.6, 3, 4},
				cloth.lighter(0.5).faded(0.22));
		ink::pen(cairo, {{x, 292}, {x * 1.45, 460}, {x * 1.9, 740}}, {0.9, 1.3, 1.3}, ink::outline(cloth));
	}
	ink::contour(cairo, skirt, ink::outline(cloth), 1.8);
}

void drawSash(cairo_t* cairo, const CharacterLook& look)
{
	const Paint cloth = look.sash;
	// The upper edge moves while the lower one stays: a height of 62 starts at 238, one of 36 at
	// 264.
	const double height = look.dress == Dress::Layers || look.dress == Dress::Shrine ? 62 : 36;
	const double top = 300 - height;
	// Its ends blow to the side.
	ink::shape(cairo,
		{corner(-20, 296), {-46, 350}, {-40, 420}, corner(-66, 486), corner(-36, 494), {-14, 420}, {-12, 350},
			corner(6, 300)},
		cloth.darker(0.12), 1.7);
	ink::shape(cairo,
		{corner(-8, 296), {-6, 350}, {14, 410}, corner(6, 468), corner(36, 462), {40, 400}, {18, 340}, corner(16, 298)},
		cloth, 1.7);
	// Drawn after the hanging ends, whose upper parts vanish beneath it, and before the knot,
	// which lies on top.
	ink::shape(cairo,
		{corner(-101, top), {0, top + 8}, corner(101, top), corner(101, 302), {0, 312}, corner(-101, 302)}, cloth, 1.8);
	ink::pen(cairo, {{-96, top + 9}, {0, top + 17}, {96, top + 9}}, {1.2, 1.6, 1.2}, cloth.darker(0.35));
	ink::pen(cairo, {{-96, 294}, {0, 303}, {96, 294}}, {1.2, 1.6, 1.2}, cloth.darker(0.35));
	ink::shape(cairo, {{-24, top + 12}, {0, top + 4}, {20, top + 12}, {22, 306}, {0, 314}, {-24, 306}},
		cloth.lighter(0.14), 1.7);
	ink::pen(cairo, {{-10, top + 14}, {-6, 290}}, {2.4, 0.4}, cloth.darker(0.3));
	ink::pen(cairo, {{9, top + 14}, {6, 290}}, {2.4, 0.4}, cloth.darker(0.3));
}

// A cord with a knot and two tassels.
void drawCord(cairo_t* cairo, double y, double spread, Paint paint)
{
	// The spread is half the cord's length. At 0 no cord runs to the sides, and the knot with its
	// tassels is left.
	ink::pen(cairo, {{-spread, y - 8}, {0, y + 6}, {spread, y - 8}}, {4, 4.4, 4}, paint.darker(0.2));
	for(const double side : {-1.0, 1.0})
	{
		ink::contour(cairo, {{0, y + 5}, {side * 17, y - 6}, {side * 22, y + 10}, {side * 8, y + 12}}, paint, 3.6);
		// The strand ends at y + 58 and the tassel starts at y + 56, so that they overlap.
		ink::pen(cairo, {{side * 2, y + 8}, {side * 8, y + 34}, {side * 6, y + 58}}, {3.6, 3.6, 3.6}, paint);
		ink::shape(cairo,
			{{side * 6 - 4, y + 56}, {side * 6 + 4, y + 56}, corner(side * 6 + 7, y + 84),
				corner(side * 6 - 7, y + 84)},
			paint, 1.3);
	}
}

void drawCourtFront(cairo_t* cairo, const CharacterLook& look)
{
	const Paint cloth = look.robe;
	// Starts at 292, above the sash's lower edge, and is drawn before the sash, which hides the
	// seam.
	const Line front = {
		corner(-92, 292), corner(92, 292), {102, 380}, corner(112, 486), {0, 500}, corner(-112, 486), {-102, 380}};
	ink::fill(cairo, front, cloth, cloth.mixed(dusk, 0.16), 300, 490);
	{
		const ink::Inside inside(cairo, front);
		drawMotif(cairo, look.motif, {-120, 350, 240, 140}, look.lining.mixed(cloth, 0.25).faded(0.75));
		// Both strokes repeat the lower points of `front` and have to follow it if it changes. The
		// narrow one lies on the wide one and leaves a border on either side.
		ink::contour(cairo, {corner(112, 486), {0, 500}, corner(-112, 486)}, look.lining, 18, false);
		ink::contour(cairo, {corner(112, 486), {0, 500}, corner(-112, 486)}, look.sash, 6, false);
	}
	fold(cairo, {{-44, 300}, {-52, 390}, {-50, 484}}, 10, cloth);
	fold(cairo, {{48, 300}, {54, 390}, {58, 484}}, 10, cloth);
	ink::contour(cairo, front, ink::outline(cloth), 1.8);
}

void drawCourtCollar(cairo_t* cairo, const CharacterLook& look)
{
	// A round collar with a white one under it, closed by a cord.
	band(cairo, {{-31, -30}, {0, 4}, {31, -30}}, 13, look.lining);
	band(cairo, {{-38, -24}, {0, 15}, {38, -24}}, 13, look.robe.mixed(look.sash, 0.2));
	ink::pen(cairo, {{28, 4}, {44, 90}, {40, 250}}, {1, 1.8, 1.2}, ink::outline(look.robe));
	// A spread of 0, since the collar itself takes the place of the cord.
	drawCord(cairo, 34, 0, look.sash);
}

void drawCoatPanels(cairo_t* cairo, const CharacterLook& look)
{
	const Paint cloth = look.robe;
	for(const double side : {-1.0, 1.0})
	{
		// One panel is written down for positive x, and the second pass mirrors it.
		const ink::Moved half(cairo, 0, 0, 0, side, 1);
		const Line panel = {corner(34, -20), {84, 4}, {124, 26}, {138, 80}, {122, 240}, {132, 420}, corner(146, 600),
			{112, 612}, corner(74, 606), {62, 420}, {52, 240}, {46, 100}};
		ink::fill(cairo, panel, cloth, cloth.mixed(dusk, 0.18), 60, 600);
		{
			const ink::Inside inside(cairo, panel);
			rimLight(cairo, panel, cloth);
			drawMotif(cairo, look.motif, {40, 380, 110, 220}, look.lining.mixed(cloth, 0.2).faded(0.8));
			ink::contour(cairo, {{34, -24}, {46, 100}, {52, 240}, {62, 420}, {74, 612}}, look.lining.mixed(cloth, 0.15),
				24, false);
			ink::contour(
				cairo, {{50, -24}, {59, 100}, {65, 240}, {75, 420}, {87, 612}}, ink::outline(cloth), 1.4, false);
		}
		fold(cairo, {{108, 220}, {104, 340}, {114, 590}}, 12, cloth);
		ink::contour(cairo, panel, ink::outline(cloth), 1.8);
	}
	// After both panels, so that it ties them: their front edges are at 46 at height 100 and at 52
	// at height 240, close to the spread of 50.
	drawCord(cairo, 196, 50, look.sash);
}

void drawArmour(cairo_t* cairo, const CharacterLook& look)
{
	// Laced plates on one shoulder and a cord that ties the sleeves back.
	const Paint cord = look.sash.mixed(palette::vermilion, 0.3).lighter(0.15);
	for(const double side : {-1.0, 1.0})
	{
		// The same line twice: 9.5 wide in the outline's colour, then 6.5 in the cord's, which
		// leaves a rim of 1.5 on either side.
		const Line loop = {{side * 46, -12}, {side * 78, 46}, {side * 99, 124}};
		ink::pen(cairo, loop, {9.5, 9.5, 9.5}, ink::outline(cord));
		ink::pen(cairo, loop, {6.5, 6.5, 6.5}, cord);
	}
	// From the lowest plate up, so that each one overlaps the next lower. They are 27 apart but
	// span 70 from top to bottom.
	for(int i = 3; i >= 0; --i)
	{
		const double y = 26 + i * 27;
		// Lower plates stand further out, from 0 for the top one to 18 for the lowest.
		const double out = i * 6;
		const Line plate = {corner(68 + out * 0.5, y - 24), {112 + out, y - 10}, corner(156 + out, y + 16),
			{158 + out, y + 34}, corner(150 + out, y + 46), {110 + out, y + 24}, corner(66 + out * 0.5, y + 10)};
		ink::fill(
			cairo, plate, look.robe.mixed(rgb(0x2a2430), 0.55), look.robe.mixed(rgb(0x2a2430), 0.75), y - 20, y + 40);
		// Eight laces, from 74 to 144. The factors let them sink with the plate's slant: the last
		// starts at y + 6.4, the first at y - 16.
		for(double x = 74; x < 150; x += 10)
			ink::pen(cairo, {{x + out * 0.7, y - 16 + (x - 74) * 0.32}, {x + out * 0.7, y + 4 + (x - 74) * 0.40}},
				{3.4, 3.4}, look.lining.mixed(palette::vermilion, 0.45));
		ink::contour(cairo, plate, palette::ink, 1.7);
		ink::pen(
			cairo, {{70 + out * 0.5, y - 20}, {112 + out, y - 7}, {154 + out, y + 18}}, {1.4, 2, 1.4}, palette::gold);
	}
}

void drawStole(cairo_t* cairo, const CharacterLook& look)
{
	// Runs from one shoulder across the chest to the opposite side of the waist.
	const Line stole = {
		corner(-96, 8), {-40, 90}, {40, 196}, corner(102, 290), corner(102, 236), {66, 160}, {0, 66}, corner(-50, -4)};
	ink::fill(cairo, stole, look.sash, look.sash.darker(0.15), 0, 290);
	{
		const ink::Inside inside(cairo, stole);
		// The stole has a pattern of its own and doesn't follow the look's motif.
		drawMotif(cairo, Motif::Diamonds, {-110, 0, 220, 300}, look.lining.faded(0.6), 0.7);
	}
	ink::contour(cairo, stole, palette::ink, 1.7);
	// 23 beads hang on half a sine wave: the first at (-46, 8), the middle one at (0, 158), the
	// last at (46, 8).
	for(int i = 0; i <= 22; ++i)
	{
		const double t = i / 22.0;
		const double x = -46 + 92 * t;
		const double y = 8 + 150 * std::sin(t * M_PI);
		ink::ellipse(cairo, x, y, 6.4, 6.4, palette::ink);
		// Gold falls on beads 3, 9, 15 and 21.
		ink::ellipse(cairo, x, y, 5.1, 5.1, i % 6 == 3 ? palette::gold : rgb(0x7a3a2c));
		ink::ellipse(cairo, x - 1.6, y - 1.8, 1.4, 1.2, palette::snow.faded(0.8));
	}
}

// A long scarf that floats around the arms.
void drawScarf(cairo_t* cairo, Paint paint, bool behind)
{
	const Paint cloth = paint.faded(0.92);
	// Two separate pieces: the blown ends, for the layer behind the figure, or the wrap around the
	// neck, for the layer in front. A call draws one of them.
	if(behind)
	{
		const Line back = {corner(-150, 210), {-236, 150}, {-296, 210}, {-322, 330}, corner(-386, 420), {-300, 400},
			{-262, 300}, {-226, 220}, corner(-150, 262)};
		ink::fill(cairo, back, cloth, cloth.mixed(dusk, 0.2), 150, 420);
		ink::contour(cairo, back, ink::outline(paint), 1.6);
		const Line right = {corner(150, 180), {250, 110}, {330, 150}, {372, 250}, corner(452, 300), {364, 310},
			{300, 220}, {236, 180}, corner(160, 236)};
		ink::fill(cairo, right, cloth, cloth.mixed(dusk, 0.2), 110, 310);
		ink::contour(cairo, right, ink::outline(paint), 1.6);
		return;
	}
	ink::shape(cairo,
		{corner(-42, -44), {-30, -6}, {0, 16}, {30, -6}, corner(42, -44), {62, -16}, {50, 24}, {0, 52}, {-50, 24},
			{-62, -16}},
		paint, 1.7);
	ink::pen(cairo, {{-50, 0}, {0, 36}, {50, 0}}, {0.5, 3, 0.5}, shadeOf(paint).faded(0.7));
}

// The collar at the back of the neck.
void drawNape(cairo_t* cairo, Paint cloth, const BodyPose& pose)
{
	// Drawn before the neck, which covers its middle, and in the shade colour because it lies
	// behind.
	const ink::Moved moved(cairo, pose.neck.x, pose.neck.y, 0, pose.scaleX, pose.scaleY);
	ink::shape(cairo, {corner(-40, -20), {-31, -34}, {0, -40}, {31, -34}, corner(40, -20), {30, 10}, {-30, 10}},
		shadeOf(cloth), 1.5);
}

// A blown cloth behind the figure, with its lining showing at the hem.
void drawBlownCloth(cairo_t* cairo, const CharacterLook& look, const Line& cloth, const Line& hem, Paint paint)
{
	// Both ends of the gradient are mixed with dusk, which sets the cloth back behind the figure.
	ink::fill(cairo, cloth, paint.mixed(dusk, 0.18), paint.mixed(dusk, 0.34), 200, 760);
	{
		const ink::Inside inside(cairo, cloth);
		drawMotif(cairo, look.motif, {-480, 380, 440, 380}, look.lining.mixed(paint, 0.35).faded(0.6));
		// The hem has to repeat the matching points of `cloth`, so that the wide and the narrow
		// stroke follow its edge.
		ink::contour(cairo, hem, look.lining.mixed(dusk, 0.12), 26, false);
		ink::contour(cairo, hem, look.sash.mixed(dusk, 0.12), 8, false);
	}
	ink::contour(cairo, cloth, ink::outline(paint), 1.8);
}

// What the wind carries to the side that the figure turns its back to.
void drawWind(cairo_t* cairo, const CharacterLook& look, const BodyPose& pose)
{
	// The shapes are written for a figure with side 1, at negative x. A side of -1 turns the
	// horizontal scale negative and puts them on the right.
	const ink::Moved moved(cairo, pose.neck.x, pose.neck.y, 0, pose.scaleX * pose.side, pose.scaleY);
	switch(look.dress)
	{
	case Dress::Court:
	case Dress::Coat: {
		// A court robe has a long train.
		const ink::Moved raised(cairo, 0, look.dress == Dress::Court ? -130 : -40);
		drawBlownCloth(cairo, look,
			{corner(-40, 240), {-140, 320}, {-220, 440}, {-330, 520}, corner(-424, 548), {-400, 600}, {-352, 628},
				{-330, 690}, corner(-344, 742), {-280, 738}, {-220, 752}, corner(-150, 800), corner(-20, 800)},
			{corner(-424, 548), {-400, 600}, {-352, 628}, {-330, 690}, corner(-344, 742), {-280, 738}, {-220, 752},
				corner(-150, 800)},
			look.robe);
		for(const Line& line : {Line{{-130, 330}, {-200, 470}, {-330, 590}},
				Line{{-110, 380}, {-170, 560}, {-290, 700}}, Line{{-90, 420}, {-120, 600}, {-190, 740}}})
			fold(cairo, line, 16, look.robe.mixed(dusk, 0.25));
		break;
	}
	case Dress::Warrior:
	case Dress::Monk:
		// Two ribbons from one start. The darker one comes first and so lies behind; its drop
		// grows from 46 to 46 * 2.4 = 110.4 at the tip, which fans the two apart.
		for(const double drop : {46.0, 0.0})
		{
			const Line ribbon = {corner(-70, 270), {-150, 300 + drop}, {-226, 268 + drop * 1.6}, {-310, 300 + drop * 2},
				corner(-398, 262 + drop * 2.4), corner(-386, 300 + drop * 2.4), {-306, 338 + drop * 2},
				{-226, 308 + drop * 1.6}, {-146, 336 + drop}, corner(-70, 304)};
			const Paint cloth = drop > 0 ? look.sash.darker(0.2) : look.sash;
			ink::fill(cairo, ribbon, cloth);
			ink::pen(cairo, {{-150, 312 + drop}, {-226, 282 + drop * 1.6}, {-306, 316 + drop * 2}}, {0.5, 9, 0.5},
				shadeOf(cloth).faded(0.5));
			ink::contour(cairo, ribbon, ink::outline(cloth), 1.7);
		}
		break;
	case Dress::Student: {
		// The same mixture as the scarf in drawFacing, so that tail and wrap look like one cloth.
		// Keep the two equal.
		const Paint cloth = look.lining.mixed(look.sash, 0.4);
		const Line tail = {corner(-10, -20), {-90, -26}, {-170, 22}, {-256, 4}, {-326, 34}, corner(-412, 6), {-392, 44},
			corner(-400, 78), {-320, 92}, {-250, 62}, {-166, 84}, {-80, 44}, corner(-10, 30)};
		ink::fill(cairo, tail, cloth);
		ink::pen(cairo, {{-90, 14}, {-170, 54}, {-256, 34}, {-340, 62}}, {0.5, 12, 10, 0.5}, shadeOf(cloth).faded(0.5));
		ink::contour(cairo, tail, ink::outline(cloth), 1.8);
		break;
	}
	case Dress::Layers:
	case Dress::Shrine:
		drawScarf(cairo, look.lining.mixed(look.sash, 0.3), true);
		break;
	// Nothing to blow, even when the head is windy.
	case Dress::Plain:
		break;
	}
}

void drawNeck(cairo_t* cairo, const CharacterLook& look, const HeadPose& head)
{
	// Drawn in the head's space, so that the neck tilts with the head and not with the body.
	const HeadSpace space(cairo, head);
	// Builds up to 0.8 share a width of 21; a build of 1.0 gives 23.8.
	const double width = 21 + std::max(0.0, look.build - 0.8) * 14;
	// Starts 20 above the chin, where the head painted later hides the cut. The lower end at chin
	// + 52 reaches 20 past the origin that bodyPose sets at chin + 32, and so ends under the
	// clothes.
	const double top = head.chin - 20;
	const double x = head.mouth.x * 0.5;
	const Line neck = {corner(x - width, top), {x - width, head.chin + 12}, corner(x - width - 22, head.chin + 52),
		corner(x + width + 22, head.chin + 52), {x + width, head.chin + 12}, corner(x + width, top)};
	ink::fill(cairo, neck, look.skin);
	{
		const ink::Inside inside(cairo, neck);
		ink::fill(cairo,
			{{x - 70, top}, {x + 70, top}, {x + 44, head.chin + 8}, {x, head.chin + 22}, {x - 40, head.chin + 8}},
			look.skin.mixed(rgb(0xc9685f), 0.45));
	}
	ink::contour(cairo, neck, ink::outline(look.skin).mixed(rgb(0x7a3a34), 0.3), 1.7);
}

// The near arm carries the prop, the far one hangs.
void drawHangingArm(cairo_t* cairo, const CharacterLook& look, bool wide, Paint cloth)
{
	// The hand goes first and the sleeve covers its wrist. A wide sleeve reaches further, so its
	// hand sits lower and further out.
	drawHand(cairo, wide ? 196 : 180, wide ? 446 : 392, -0.12, look.skin);
	drawSleeve(cairo, look, hangingSleeve(wide), cloth);
}

void drawArms(cairo_t* cairo, const CharacterLook& look, bool wide, Paint cloth)
{
	{
		// Arms are written for positive x; the mirrored space lets the far arm use the same
		// shapes. It ends with this block, before the near arm.
		const ink::Moved far(cairo, 0, 0, 0, -1, 1);
		switch(look.stance)
		{
		case Stance::Proud:
			drawFist(cairo, 98, 278, 1.2, look.skin);
			drawSleeve(cairo, look, proudSleeve(wide), cloth);
			break;
		case Stance::Tender:
			drawHand(cairo, 72, 196, 2.3, look.skin);
			drawSleeve(cairo, look, raisedSleeve(wide), cloth);
			break;
		case Stance::Hanging:
			drawHangingArm(cairo, look, wide, cloth);
			break;
		}
	}
	// The near arm's pose comes from the prop, not from the stance.
	switch(carryOf(look.prop))
	{
	case Carry::Raised:
		// Sleeve, prop, fist: the fist closes over the prop. Its centre is four units below the
		// prop's origin.
		drawSleeve(cairo, look, raisedSleeve(wide), cloth);
		{
			const ink::Moved held(cairo, 46, 150);
			drawProp(cairo, look, look.prop);
		}
		drawFist(cairo, 46, 154, -1.3, look.skin);
		break;
	// The braces end the shift to the hand, so the fist below names the same point, (262, 150), in
	// full. Here the sleeve comes last, over the wrist.
	case Carry::Out: {
		const ink::Moved held(cairo, 262, 150);
		drawProp(cairo, look, look.prop);
	}
		drawFist(cairo, 262, 150, 0, look.skin);
		drawSleeve(cairo, look, reachingSleeve(wide), cloth);
		break;
	// The arm just hangs. A prop at the hip is drawn by drawClothes, outside the mirrored space.
	case Carry::Hip:
		drawHangingArm(cairo, look, wide, cloth);
		break;
	}
}

// What is mirrored with the figure.
void drawFacing(cairo_t* cairo, const CharacterLook& look, const BodyPose& pose, bool wide)
{
	// Mirrors without scaling, since the caller has already applied the pose's scales. Panels lie
	// under the sleeves, armour and scarf over them.
	const ink::Moved facing(cairo, 0, 0, 0, pose.side, 1);
	if(look.dress == Dress::Coat)
		drawCoatPanels(cairo, look);
	drawArms(cairo, look, wide, look.robe);
	if(look.dress == Dress::Warrior)
		drawArmour(cairo, look);
	if(look.dress == Dress::Student)
		drawScarf(cairo, look.lining.mixed(look.sash, 0.4), false);
}

void drawClothes(cairo_t* cairo, const CharacterLook& look, const BodyPose& pose)
{
	// The weight rests on one leg.
	const ink::Moved moved(cairo, pose.neck.x, pose.neck.y, pose.side * 0.022, pose.scaleX, pose.scaleY);
	const bool wide = look.dress == Dress::Court || look.dress == Dress::Layers || look.dress == Dress::Shrine;
	const bool coat = look.dress == Dress::Coat;
	// An open coat shows what is worn beneath it, so the torso takes a mixture of lining and skirt
	// there. The robe's colour is left for the coat's panels and sleeves.
	const Paint under = coat ? look.lining.mixed(look.skirt, 0.55) : look.robe;
	// The skirt comes first, because the torso and then the sash cover its upper edge.
	drawSkirt(cairo, look);
	drawTorso(cairo, look, under);
	if(look.dress == Dress::Court)
		drawCourtFront(cairo, look);
	if(look.dress != Dress::Court)
	{
		drawThroat(cairo, look);
		// Four collars at width 10 begin at 0, 11, 22 and 33; the usual two at width 15 begin at 0
		// and 16.
		if(look.dress == Dress::Layers)
			drawCollars(cairo, look, under, {look.lining, look.sash, look.skirt, look.robe.lighter(0.3)}, 10);
		else
			drawCollars(cairo, look, under, {look.lining, under.lighter(coat ? 0.2 : 0.14)}, 15);
	}
	drawSash(cairo, look);
	if(look.dress == Dress::Court)
		drawCourtCollar(cairo, look);
	if(look.dress == Dress::Monk)
		drawStole(cairo, look);
	if(carryOf(look.prop) == Carry::Hip && look.prop != Prop::None)
	{
		// At the wearer's left, whichever way the figure looks.
		const ink::Moved hip(cairo, 66, 290);
		drawProp(cairo, look, look.prop);
	}
	drawFacing(cairo, look, pose, wide);
	// The crest sits on the far sleeve, hence the minus before the side. It is placed here and not
	// in drawFacing so that it isn't mirrored itself, and its place has to follow the sleeve:
	// higher and further out for a bent arm.
	const bool isBent = look.stance != Stance::Hanging;
	drawCrest(cairo, look.crest, -pose.side * (isBent ? 148 : 130), isBent ? 130 : 172, 18,
		look.lining.mixed(look.robe, 0.1));
}

// Evening light on the whole figure: from the upper left, so that the far side and the hem lie in violet shade.
void drawLight(cairo_t* cairo, const BodyPose& pose)
{
	const double reach = 150 * pose.scaleX;
	// Tints what is already painted and leaves clear pixels clear. This relies on the group that
	// drawFigure opens; on a filled canvas the veils would colour the background too.
	cairo_set_operator(cairo, CAIRO_OPERATOR_ATOP);
	// Paints everywhere, not just between the two points: beyond them a cairo gradient keeps its
	// end colours.
	const auto veil = [&](double x0, double y0, double x1, double y1, Paint from, Paint to) {
		cairo_pattern_t* pattern = cairo_pattern_create_linear(x0, y0, x1, y1);
		cairo_pattern_add_color_stop_rgba(pattern, 0, from.red, from.green, from.blue, from.alpha);
		cairo_pattern_add_color_stop_rgba(pattern, 1, to.red, to.green, to.blue, to.alpha);
		cairo_set_source(cairo, pattern);
		cairo_paint(cairo);
		// The context holds its own reference until its source changes, so this one can go.
		cairo_pattern_destroy(pattern);
	};
	const Paint night = rgb(0x2a1a4a);
	veil(0, pose.neck.y + 40 * pose.scaleY, 0, pose.neck.y + 560 * pose.scaleY, night.faded(0), night.faded(0.34));
	veil(pose.neck.x + reach * 0.15, pose.neck.y, pose.neck.x + reach * 1.5, pose.neck.y + reach * 0.5, night.faded(0),
		night.faded(0.22));
	// Warm light, strongest at the upper left and gone shortly before the neck.
	veil(pose.neck.x - reach * 1.5, pose.neck.y - reach, pose.neck.x - reach * 0.2, pose.neck.y, rgb(0xffe2b0, 0.26),
		rgb(0xffe2b0, 0));
	// Back to normal painting, which the head drawn next depends on.
	cairo_set_operator(cairo, CAIRO_OPERATOR_OVER);
}

// The low sun stands behind the figure: its edge towards the upper left is lit, hair, cloth and skin alike.
void drawSunlitEdge(cairo_t* cairo, cairo_pattern_t* figure, double scale)
{
	// The pattern's matrix is moved twice below and must be put back before the last mask.
	cairo_matrix_t still;
	cairo_pattern_get_matrix(figure, &still);
	cairo_push_group(cairo);
	// Fills the slightly shifted silhouette with light, then cuts out the silhouette shifted
	// further. What remains is a strip, at scale 1 about 5.6 - 1.6 = 4 units wide and 3.4 - 1.2 =
	// 2.2 high.
	ink::shift(figure, still, 1.6 * scale, 1.2 * scale);
	ink::setPaint(cairo, rgb(0xffcf8a, 0.7));
	cairo_mask(cairo, figure);
	cairo_set_operator(cairo, CAIRO_OPERATOR_DEST_OUT);
	ink::shift(figure, still, 5.6 * scale, 3.4 * scale);
	cairo_set_source(cairo, figure);
	cairo_paint(cairo);
	cairo_set_operator(cairo, CAIRO_OPERATOR_OVER);
	// With the figure back in place, the last mask keeps the strip within its outline.
	cairo_pattern_set_matrix(figure, &still);
	cairo_pop_group_to_source(cairo);
	cairo_mask(cairo, figure);
}

}

BodyPose bodyPose(const CharacterLook& look, const HeadPose& head)
{
	BodyPose pose;
	const double cosine = std::cos(head.tilt);
	const double sine = std::sin(head.tilt);
	// The neck's origin in the head's space: 32 below the chin and halfway towards the mouth's x,
	// as in drawNeck.
	const Spot local = {head.mouth.x * 0.5, head.chin + 32};
	// Turned by the tilt and scaled. Without tilt, at scale 2, chin 60 and mouth x 10, the local
	// point (5, 92) lands at eyes + (10, 184).
	pose.neck = head.eyes + Spot{local.x * cosine - local.y * sine, local.x * sine + local.y * cosine} * head.scale;
	// A build below 1 shrinks the whole body, down to 0.7; one above 1 widens it without making it
	// taller. At scale 1, a build of 1.2 gives a height of 1 and a width of 1.2 * 0.92 = 1.104.
	const double size = std::clamp(look.build, 0.7, 1.0) * head.scale;
	pose.scaleY = size;
	pose.scaleX = size * std::max(look.build, 1.0) * 0.92;
	// A head that looks straight ahead, with turn 0, counts as side 1.
	pose.side = head.turn < 0 ? -1 : 1;
	return pose;
}

void drawFigure(cairo_t* cairo, const CharacterLook& look, const HeadPose& head)
{
	const BodyPose pose = bodyPose(look, head);
	// Collects the figure on a clear layer, which drawLight and drawSunlitEdge need to tell it
	// from the background.
	cairo_push_group(cairo);
	if(head.windy)
		drawWind(cairo, look, pose);
	drawHeadBehind(cairo, look, head);
	drawNape(cairo, look.lining, pose);
	drawNeck(cairo, look, head);
	drawClothes(cairo, look, pose);
	drawLight(cairo, pose);
	// After the light, so the veils darken the hair behind the neck and the clothes but not the
	// head in front.
	drawHead(cairo, look, head);
	// The popped pattern belongs to this function. It is painted first, then serves as the mask
	// for the lit edge, and is released after both.
	cairo_pattern_t* figure = cairo_pop_group(cairo);
	cairo_set_source(cairo, figure);
	cairo_paint(cairo);
	drawSunlitEdge(cairo, figure, head.scale);
	cairo_pattern_destroy(figure);
}

void drawAtEase(cairo_t* cairo, const CharacterLook& look, const HeadPose& head)
{
	CharacterLook plain = look;
	// A plain dress drops the parts tied to a kind of dress, such as armour, coat panels and
	// wind-blown cloth; colours, crest and stance stay.
	plain.dress = Dress::Plain;
	plain.prop = Prop::None;
	drawFigure(cairo, plain, head);
}

void drawBareHanded(cairo_t* cairo, const CharacterLook& look, const HeadPose& head)
{
	CharacterLook bare = look;
	bare.prop = Prop::None;
	drawFigure(cairo, bare, head);
}

void drawPricked(cairo_t* cairo, const CharacterLook& look, const HeadPose& head)
{
	// A copy, so that the caller's look keeps its own ears.
	CharacterLook listening = look;
	listening.ears = Ears::DogPricked;
	drawFigure(cairo, listening, head);
}

void drawBather(cairo_t* cairo, const CharacterLook& look, const HeadPose& head)
{
	// Paints straight onto the canvas without a group, and therefore without drawLight and the
	// sunlit edge, which depend on one. Skirt, hands, prop and wind are left out as well.
	const BodyPose pose = bodyPose(look, head);
	drawHeadBehind(cairo, look, head);
	// The same mixture as the lining below, so that the collar matches at the back and the front.
	drawNape(cairo, palette::indigo.mixed(look.robe, 0.35), pose);
	drawNeck(cairo, look, head);
	{
		const ink::Moved moved(cairo, pose.neck.x, pose.neck.y, 0, pose.scaleX, pose.scaleY);
		CharacterLook plain = look;
		plain.dress = Dress::Plain;
		// Takes the place of the character's own motif; the robe is a fixed pale colour, and the
		// look's robe merely tints the lining and the sash.
		plain.motif = Motif::Stripes;
		plain.robe = rgb(0xf4f2ec);
		plain.lining = palette::indigo.mixed(look.robe, 0.35);
		plain.sash = plain.lining;
		drawTorso(cairo, plain, plain.robe);
		drawThroat(cairo, look);
		drawCollars(cairo, plain, plain.robe, {plain.robe.darker(0.08), plain.lining}, 15);
		drawSash(cairo, plain);
		// Both sleeves hang alike, so the pose's side plays no part here.
		for(const double side : {-1.0, 1.0})
		{
			const ink::Moved half(cairo, 0, 0, 0, side, 1);
			drawSleeve(cairo, plain, hangingSleeve(false), plain.robe);
		}
	}
	// Last, so that the head covers the top of the neck.
	drawHead(cairo, look, head);
}
