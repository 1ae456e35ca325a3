/*
 * Works out how a head stands in a picture and paints it in layers with cairo. headPose turns the
 * rectangles of eyes and mouth into a pose in head lengths, HeadPose::at maps shares of the face
 * to places in them, and a HeadSpace carries those lengths onto the canvas while a drawing
 * function runs. The order of painting decides what covers what, so drawDarkFace has to draw the
 * front hair again over its shadow.
 */
#include "CharacterHead.h"

#include "CharacterHair.h"

#include <algorithm>
#include <cmath>

using ink::corner;
using ink::Line;
using ink::Spot;

namespace {

Line faceLine(const CharacterLook& look, const HeadPose& pose)
{
	// Both outlines run open from temple to temple by way of the chin, so the contour in drawHead
	// can leave out the top.
	if(pose.chibi)
	{
		return {pose.at(-0.92, -0.70), pose.at(-1.00, -0.10), pose.at(-1.01, 0.22), pose.at(-0.88, 0.62),
			pose.at(-0.50, 0.92), pose.at(0.00, 1.00), pose.at(0.50, 0.92), pose.at(0.88, 0.62), pose.at(1.01, 0.22),
			pose.at(1.00, -0.10), pose.at(0.92, -0.70)};
	}
	// A grown man's turns once at the jaw and runs straight to a narrow chin.
	const Spot cheek = Spot{0.86, 0.40} + Spot{0.02, 0.11} * look.jaw;
	const Spot jaw = Spot{0.59, 0.71} + Spot{0, 0.04} * look.jaw;
	const Spot chin = Spot{0.23, 0.94} + Spot{0.03, 0.04} * look.jaw;
	return {pose.at(-0.90, -0.70), pose.at(-0.985, -0.20), pose.at(-0.975, 0.10), pose.at(-cheek.x, cheek.y),
		pose.at(-jaw.x, jaw.y), pose.at(-chin.x, chin.y), pose.at(0.00, 1.00), pose.at(chin.x, chin.y),
		pose.at(jaw.x, jaw.y), pose.at(cheek.x, cheek.y), pose.at(0.975, 0.10), pose.at(0.985, -0.20),
		pose.at(0.90, -0.70)};
}

void drawNose(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose)
{
	if(pose.chibi)
		return;
	const double x = pose.mouth.x * 0.62 + pose.turn * 3;
	const double y = pose.mouth.y * 0.56;
	const double side = pose.turn < 0 ? -1 : 1;
	const Paint shade = look.skin.mixed(rgb(0xb4605a), 0.5);
	ink::fill(cairo, {corner(x + side * 0.5, y - 7), corner(x + side * 4, y + 1), corner(x - side * 2, y + 3)},
		shade.faded(0.4));
	ink::pen(cairo, {{x + side * 1.6, y - 4}, {x + side * 3, y + 1}, {x - side * 0.5, y + 3.2}}, {0.3, 1.7, 0.5},
		shade.darker(0.35));
	if(look.jaw > 0)
		ink::pen(cairo, {{x - side * 2, y * 0.24}, {x + side * 1.2, y - 6}}, {0.2, 1.6, 0.5}, shade.faded(look.jaw));
}

void drawMark(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose)
{
	const double y = pose.mouth.y;
	const double x = pose.turn * 3;
	const double half = pose.half;
	switch(look.mark)
	{
	case Mark::Scales:
		for(const double side : {-1.0, 1.0})
		{
			for(int i = 0; i < 5; ++i)
			{
				// Rows of three and two: `i % 3` steps 6.5 toward the nose, `i / 3` starts a
				// second row 3 further in. With half at 66, i = 4 gives 55.44 - 6.5 - 3 = 45.94.
				const double at = side * (half * 0.84 - (i % 3) * 6.5 - (i / 3) * 3);
				ink::fill(cairo,
					{{at - 3, y * 0.62 + (i / 3) * 6.0}, {at, y * 0.62 - 3.4 + (i / 3) * 6.0},
						{at + 3, y * 0.62 + (i / 3) * 6.0}, {at, y * 0.62 + 3.6 + (i / 3) * 6.0}},
					look.iris.lighter(0.35).faded(0.75));
			}
		}
		break;
	case Mark::Stripes:
		for(const double side : {-1.0, 1.0})
		{
			for(const double step : {0.0, 9.0})
			{
				ink::pen(cairo,
					{{side * half * 0.93, y * 0.45 + step}, {side * half * 0.76, y * 0.50 + step},
						{side * half * 0.60, y * 0.46 + step}},
					{3.4, 3.2, 0.2}, rgb(0x5a3024, 0.9));
			}
		}
		break;
	case Mark::Plaster: {
		// Below the large eyes of a small figure.
		const ink::Moved moved(cairo, -half * (pose.chibi ? 0.68 : 0.56) + x, y * (pose.chibi ? 1.02 : 0.72), -0.2);
		ink::shape(cairo, {{-9, -3}, {0, -4}, {9, -3}, {9, 3}, {0, 4}, {-9, 3}}, rgb(0xf7efe0), 1.2);
		ink::pen(cairo, {{-3, 0}, {3, 0}}, {1.2, 1.2}, rgb(0xc9b8a0));
		break;
	}
	case Mark::Beauty:
		ink::ellipse(cairo, half * 0.42 + pose.mouth.x, y * 0.92, 1.7, 1.7, rgb(0x4a2a2a));
		break;
	case Mark::Paint:
		for(const double side : {-1.0, 1.0})
			ink::pen(cairo, {{side * half * 0.86, 4}, {side * half * 0.72, 20}, {side * half * 0.52, 24}},
				{0.3, 4, 0.3}, palette::vermilion.faded(0.8));
		break;
	case Mark::Beard: {
		const ink::Moved moved(cairo, pose.mouth.x, y + (pose.chibi ? 11 : 14), 0, pose.chibi ? 0.5 : 1);
		ink::fill(cairo, {{-9, 3}, {0, 0}, {9, 3}, {5, 15}, corner(0, 27), {-5, 15}}, look.hair.mixed(look.skin, 0.1));
		break;
	}
	case Mark::Patch: {
		const Paint leather = rgb(0x2c2530);
		// The strap goes first so that the patch covers the stretch that crosses the eye.
		ink::pen(cairo, {pose.at(-1.02, 0.10), {0, -30}, pose.at(1.0, -0.55)}, {3, 3.4, 3}, leather);
		ink::shape(cairo,
			{{-half * 0.84, -12}, {-half * 0.46, -20}, {-half * 0.10, -13}, {-half * 0.18, 9}, {-half * 0.46, 19},
				{-half * 0.76, 9}},
			leather, 1.5);
		ink::pen(cairo, {{-half * 0.72, -8}, {-half * 0.46, -14}, {-half * 0.22, -9}}, {0.4, 1.6, 0.4}, palette::gold);
		break;
	}
	case Mark::Glasses:
		drawGlasses(cairo, look, pose);
		break;
	default:
		break;
	}
}

}

Spot HeadPose::at(double x, double y, double depth) const
{
	// What hangs below a chibi's chin is short, like its body.
	if(chibi && y > 1.5)
		y = 1.5 + (y - 1.5) * 0.3;
	if(chibi && std::abs(x) > 1.3)
		x = std::copysign(1.3 + (std::abs(x) - 1.3) * 0.5, x);
	// Negative y is cut to 0 because pow yields NaN for a negative base with the exponent 1.4.
	const double down = std::clamp(y, 0.0, 1.2);
	// The chin follows the mouth, and what stands out of the head moves ahead of it.
	const double shift = depth >= 0 ? mouth.x * std::pow(down, 1.4) : 0;
	// The offset for depth shrinks toward the sides, to 60 % at x = 1. Crown is negative, so y =
	// -1 yields the crown itself.
	return {x * half + shift + turn * depth * 9 * (1 - 0.4 * x * x), y < 0 ? -y * crown : y * chin};
}

HeadPose headPose(const CharacterLook& look, const Rect& eyes, const Rect& mouth, bool chibi)
{
	HeadPose pose;
	pose.chibi = chibi;
	pose.eyes = {eyes.x + eyes.width / 2, eyes.y + eyes.height * 0.58};
	const Spot way = Spot{mouth.x + mouth.width / 2, mouth.y + mouth.height / 2} - pose.eyes;
	const double byWidth = eyes.width / 112;
	const double byLength = ink::length(way) / (chibi ? 25 : 48);
	// The eyes' width and the way to the mouth are averaged, within 0.9 to 1.3 times the former.
	// Eyes 224 wide and a mouth 144 away suggest 2 and 3, hence 2.5 and a span of 89.6.
	pose.scale = chibi ? byWidth : std::clamp(0.5 * (byWidth + byLength), 0.9 * byWidth, 1.3 * byWidth);
	pose.span = eyes.width / pose.scale;
	// Only 0.4 of the lean from eyes to mouth becomes tilt; the rest stays in mouth.x and shows as
	// turn. With cairo's y axis pointing down, a mouth to the right needs a negative angle.
	pose.tilt = -std::clamp(std::atan2(way.x, way.y) * 0.4, -0.14, 0.14);
	// Undoes the rotation and scale that HeadSpace sets, so that what is drawn at pose.mouth lands
	// in the middle of the mouth's rectangle. Tilt and scale must be known by now.
	const double cosine = std::cos(pose.tilt) / pose.scale;
	const double sine = std::sin(pose.tilt) / pose.scale;
	pose.mouth = {way.x * cosine + way.y * sine, way.y * cosine - way.x * sine};
	pose.turn = std::clamp(pose.mouth.x / 12, -1.0, 1.0);
	pose.half = (chibi ? 80 : 66) * look.faceWidth;
	// A head near the picture's edge is a little flatter, so that its ears find room.
	pose.crown = chibi ? -116 : -std::clamp(pose.eyes.y / pose.scale - 24, 96.0, 110.0);
	pose.chin = pose.mouth.y + (chibi ? 24 : 31 * look.chin);
	pose.room = pose.eyes.y / pose.scale + pose.crown;
	pose.eyeRoomAbove = eyes.height * 0.58 / pose.scale;
	pose.eyeRoomBelow = eyes.height * 0.42 / pose.scale;
	// The tighter of width and height decides, and the first value caps the growth in a large
	// rectangle.
	pose.mouthFit = std::min({chibi ? 1.0 : 1.2, mouth.width / pose.scale / 30, mouth.height / pose.scale / 19});
	return pose;
}

void drawHeadBehind(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose)
{
	const HeadSpace space(cairo, pose);
	drawBackHair(cairo, look, pose);
}

void drawDarkFace(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose)
{
	const HeadSpace space(cairo, pose);
	const Paint night = rgb(0x1c1230);
	Line forehead = hairline(look, pose);
	// As corners, the two ends are joined by a straight chord when the line is closed, not by a
	// curve that swings past them.
	forehead.front().corner = true;
	forehead.back().corner = true;
	ink::fill(cairo, forehead, night.faded(0), night, -97, -78);
	{
		const ink::Inside inside(cairo, faceLine(look, pose));
		// Shade and streaks are gathered in a group and painted as one layer. The pop has to come
		// before `inside` ends, since cairo nests groups with its saved states.
		cairo_push_group(cairo);
		ink::fill(
			cairo, {{-120, -120}, {120, -120}, {120, 120}, {-120, 120}}, night.faded(0.96), night.faded(0.35), -10, 84);
		for(int i = 0; i < 9; ++i)
			ink::pen(cairo, {{-56 + i * 14.0, -60}, {-55 + i * 14.0, -8 + i % 3 * 14.0}}, {1.4, 0.3},
				night.lighter(0.35).faded(0.8));
		cairo_pop_group_to_source(cairo);
		cairo_paint(cairo);
	}
	for(const double side : {-1.0, 1.0})
	{
		// One eye serves both sides, mirrored by a scaleX of -1. The explicit scaleY of 1 matters:
		// 0 would repeat scaleX and turn the eye upside down too.
		const ink::Moved moved(cairo, side * pose.span * 0.31 + pose.turn * 3, 0, 0, side, 1);
		ink::glow(cairo, 0, 0, 30, 17, look.iris.lighter(0.4).faded(0.8));
		ink::fill(cairo, {corner(-18, 6), {-4, -5}, corner(20, -9), {6, 6}}, look.iris.lighter(0.75));
		ink::fill(cairo, {corner(1, -6), {4, 0}, corner(1, 6), {-2, 0}}, night);
	}
	ink::pen(cairo,
		{{pose.mouth.x - 19, pose.mouth.y - 5}, {pose.mouth.x, pose.mouth.y + 4},
			{pose.mouth.x + 20, pose.mouth.y - 7}},
		{0.4, 5, 0.4}, look.iris.lighter(0.75));
	// The hair stays in front of the shadow.
	drawSideHair(cairo, look, pose);
	drawBangs(cairo, look, pose);
}

void drawHead(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose)
{
	const HeadSpace space(cairo, pose);
	const Line face = faceLine(look, pose);
	const Paint shade = look.skin.mixed(rgb(0xd9786c), 0.36);
	ink::fill(cairo, face, look.skin);
	// For these bangs the skin is carried from the face line's top at -0.70 up to the crown.
	if(look.bangs == Bangs::Middle || look.bangs == Bangs::Parted || look.bangs == Bangs::Back)
		ink::fill(cairo,
			{pose.at(-0.9, -0.5), pose.at(-0.5, -0.85), pose.at(0, -1.0), pose.at(0.5, -0.85), pose.at(0.9, -0.5)},
			look.skin);
	{
		const ink::Inside inside(cairo, face);
		drawBangsShadow(cairo, look, pose, shade.faded(0.75));
		const double side = pose.turn > 0 ? -1 : 1;
		// The edge that is turned away from the light lies in shade.
		for(const double reach : {1.0, 0.5})
		{
			Line lit = face;
			for(Spot& spot : lit)
				spot = spot + Spot{-side * 8 * reach, -5 * reach};
			// Under the even-odd rule, the rectangle and the shifted face fill what lies outside
			// that face, and the clip leaves a crescent of it. Shifts of 8 and then 4 overlap, so
			// the rim is darkest.
			cairo_rectangle(cairo, -200, -200, 400, 400);
			ink::trace(cairo, lit);
			ink::setPaint(cairo, shade.faded(0.36));
			cairo_set_fill_rule(cairo, CAIRO_FILL_RULE_EVEN_ODD);
			cairo_fill(cairo);
			// The rule outlives the fill and ink::fill does not set its own, so it goes back to
			// winding.
			cairo_set_fill_rule(cairo, CAIRO_FILL_RULE_WINDING);
		}
		// The first case that fits sets the blush. In the last one it weakens with look.jaw: 0.06
		// at 0.5, none at 1.
		for(const double cheek : {-1.0, 1.0})
			ink::glow(cairo, cheek * pose.span * 0.35 + pose.turn * 3, pose.chibi ? 20 : 27, 17, 9,
				rgb(0xf2707e, pose.chibi              ? 0.5
							  : look.eyes.height > 34 ? 0.36
							  : look.eyes.lashes >= 5 ? 0.2
													  : 0.12 * (1 - look.jaw)));
	}
	ink::contour(cairo, face, rgb(0x6a342f).mixed(look.skin, 0.1), 1.6, false);
	// Later layers cover earlier ones: marks lie on the skin, then cap, ears, side hair and bangs
	// go over them in turn.
	drawNose(cairo, look, pose);
	drawMark(cairo, look, pose);
	drawCap(cairo, look, pose);
	drawEars(cairo, look, pose);
	drawSideHair(cairo, look, pose);
	drawBangs(cairo, look, pose);
}
