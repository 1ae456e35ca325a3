/*
 * Paints the small figures, either whole or as the single pictures that an animation puts
 * together. chibiPartPainter takes a character and a part from its arguments, builds a head pose
 * with chibiPose where the part needs one, and hands over to the matching drawing function. Whole
 * figures are layered from back to front, with the body hung below the chin and scaled by the
 * head. Bodies and arms use the neck and the shoulder as their origins, so callers move the canvas
 * before they draw them.
 */
#include "CharacterChibi.h"

#include "CharacterBody.h"
#include "CharacterHair.h"
#include "CharacterPictures.h"
#include "ChibiSizes.h"

#include <algorithm>
#include <charconv>

using ink::corner;
using ink::Line;
using ink::Spot;

namespace {

// Mixed into a cloth's colour for the lower end of its gradient. It has the value of cloth::dusk,
// so change both if the shadows are to stay alike.
constexpr Paint dusk = rgb(0x3a2450);

// Two whole numbers parted by exactly one character, whichever it is: "120x80" gives 120 and 80. A
// number that can't be read stays 0.
Size sizeOf(std::string_view text)
{
	int width = 0;
	int height = 0;
	const char* end = text.data() + text.size();
	const auto wide = std::from_chars(text.data(), end, width);
	std::from_chars(wide.ptr + 1, end, height);
	return {static_cast<float>(width), static_cast<float>(height)};
}

// The eyes of the animated figures lie so far below the middle of their picture, which leaves room for the brows.
constexpr double eyesBelowMiddle = 3;

// The toes point to the right for both feet, as neither is mirrored. The sole is drawn 4.4 below
// y, just under the lower edge of the shoe.
void drawFoot(cairo_t* cairo, double x, double y)
{
	ink::shape(cairo, {{x - 9, y}, {x - 7, y - 7}, {x + 3, y - 8}, {x + 11, y - 2}, {x + 10, y + 4}, {x - 8, y + 4}},
		rgb(0xfaf6ee), 1.5);
	ink::pen(cairo, {{x - 9, y + 4.4}, {x + 11, y + 4.4}}, {3, 3}, rgb(0x7a4a34));
	ink::pen(cairo, {{x - 2, y - 7}, {x + 4, y - 1}}, {1.8, 1.6}, palette::vermilion);
}

// What a head of its own name wears: 1 a headband for hard work, 2 a wreath of flowers, 3 a bandage.
void drawHeadwear(cairo_t* cairo, const HeadPose& pose, std::string_view word)
{
	// Without a word the head stays bare.
	if(word.empty())
		return;
	const HeadSpace space(cairo, pose);
	// A word other than "2" and "3" gets the vermilion band, just as "1" does.
	const Paint cloth = word == "3" ? rgb(0xfaf6ee) : word == "2" ? rgb(0x7fa860) : palette::vermilion;
	const Line line = {pose.at(-1.18, -0.42), pose.at(-0.6, -0.60, 1), pose.at(0, -0.64, 1), pose.at(0.6, -0.60, 1),
		pose.at(1.18, -0.42)};
	const double width = word == "2" ? 6 : 15;
	// The outline is the same line drawn 3 wider, so it has to come before the cloth, which covers
	// all but its rims.
	ink::pen(cairo, line, {width + 3, width + 3, width + 3}, ink::outline(cloth));
	ink::pen(cairo, line, {width, width, width}, cloth);
	if(word != "2")
		return;
	// The flowers sit on points along the band and so follow its bend. In each the ink disc of 10
	// shows as a rim of 1.4 around the blossom of 8.6.
	for(const Spot& spot : ink::sampled(line, false, 2))
	{
		ink::ellipse(cairo, spot.x, spot.y, 10, 10, palette::ink);
		ink::ellipse(cairo, spot.x, spot.y, 8.6, 8.6, palette::blossom);
		ink::ellipse(cairo, spot.x, spot.y, 3.2, 3.2, palette::gold);
	}
}

void drawBroom(cairo_t* cairo)
{
	ink::shape(cairo, {corner(-3, -72), corner(3, -72), corner(3, 34), corner(-3, 34)}, rgb(0xc99a5c), 1.5);
	// The twigs begin at 32 and the stick ends at 34, so they are drawn later and hide its end.
	const Line twigs = {corner(-6, 32), {-13, 50}, corner(-17, 72), {0, 74}, corner(17, 72), {13, 50}, corner(6, 32)};
	ink::shape(cairo, twigs, rgb(0x9a6c3a), 1.5);
	// The strands fan out downward: the one for -10 starts at -5 under the binding and ends at
	// -10.
	for(const double x : {-10.0, -4.0, 3.0, 9.0})
		ink::pen(cairo, {{x * 0.5, 42}, {x, 71}}, {1, 1.4}, rgb(0x5a3a1c));
	ink::pen(cairo, {{-8, 40}, {8, 40}}, {4, 4}, palette::vermilion);
}

void drawRice(cairo_t* cairo)
{
	ink::shape(cairo, {{0, -11}, {9, 0}, {11, 9}, {0, 11}, {-11, 9}, {-9, 0}}, palette::snow, 1.5);
	ink::shape(cairo, {corner(-5, 2), corner(5, 2), corner(6, 11), corner(-6, 11)}, rgb(0x2c3a30), 1);
}

void drawSlash(cairo_t* cairo)
{
	const Line arc = {corner(-44, -38), {6, -30}, {42, 0}, corner(40, 40), {24, 8}, {-4, -16}};
	ink::fill(cairo, arc, palette::snow.faded(0.95));
	ink::contour(cairo, arc, palette::sky, 2);
}

void drawDiceCup(cairo_t* cairo)
{
	ink::shape(cairo, {corner(-10, -11), corner(10, -11), {12, 8}, {0, 13}, {-12, 8}}, rgb(0xa8683a), 1.5);
	ink::pen(cairo, {{-11, -4}, {0, -2}, {11, -4}}, {2, 2, 2}, palette::vermilion);
}

void drawFoxMask(cairo_t* cairo)
{
	ink::shape(cairo,
		{corner(-38, -35), {-20, -26}, {0, -28}, {20, -26}, corner(38, -35), {42, 2}, {20, 26}, {0, 35}, {-20, 26},
			{-42, 2}},
		rgb(0xfdf8ee), 1.8);
	for(const double side : {-1.0, 1.0})
	{
		// The marks are given for the right half; a side of -1 mirrors them, so (33, -9) lands at
		// (-33, -9).
		const ink::Moved half(cairo, 0, 0, 0, side, 1);
		ink::pen(cairo, {{9, 4}, {20, -4}, {33, -9}}, {1, 6, 0.4}, palette::ink);
		ink::pen(cairo, {{12, -12}, {22, -19}, {33, -23}}, {0.5, 4, 0.5}, palette::vermilion);
		ink::pen(cairo, {{34, 8}, {22, 12}}, {3, 0.5}, palette::vermilion);
	}
	ink::ellipse(cairo, 0, 22, 4, 2.6, palette::ink);
}

// What the small figures use in their motions, about the picture's middle. False for another word.
bool drawThing(cairo_t* cairo, const CharacterLook& look, Spot middle, std::string_view part)
{
	// The shapes are drawn around their own origin, which this puts in the middle of the picture.
	const ink::Moved moved(cairo, middle.x, middle.y);
	if(part == "broom")
		drawBroom(cairo);
	else if(part == "rice")
		drawRice(cairo);
	else if(part == "slash")
		drawSlash(cairo);
	else if(part == "cup")
		drawDiceCup(cairo);
	else if(part == "mask")
		drawFoxMask(cairo);
	else if(part == "sleep")
	{
		// Four corners in one open stroke make a Z. The broad pale stroke goes first and stays
		// visible as a border around the dark one.
		const Line letter = {corner(-7, -8), corner(8, -8), corner(-7, 8), corner(8, 8)};
		ink::contour(cairo, letter, palette::snow, 7, false);
		ink::contour(cairo, letter, palette::indigo, 3.4, false);
	}
	else if(part == "veil")
	{
		// White, for the game to tint; only one character has it.
		if(chibiSizes(look.prefix).veil != "veil")
			ink::glow(cairo, 0, 0, 50, 25, palette::snow.faded(0.5));
	}
	else
		return false;
	// Also reached when "veil" has painted nothing for a character. The word is still known, and
	// false would make chibiPartPainter draw a body instead.
	return true;
}

// Body and arms, as large as the head asks for.
void drawBelowHead(cairo_t* cairo, const CharacterLook& look, const HeadPose& head, ChibiBody kind)
{
	// A head scale of 0.93 gives the body its own size, and 1.86 would double it.
	const double size = head.scale / 0.93;
	// The neck lies 4 to the left of the eyes, which is why poses for whole heads put the eyes 4
	// to the right of the middle. It starts 5 head units above the chin, so that no gap opens
	// between them.
	const ink::Moved moved(cairo, head.eyes.x - 4 * size, head.eyes.y + (head.chin - 5) * head.scale, 0, size);
	drawChibiWithArms(cairo, look, kind);
}

// Somebody who has turned away: the hair falls from the crown over all of the head, and the collar can't be seen.
void drawFromBehind(cairo_t* cairo, const CharacterLook& look, const HeadPose& head)
{
	drawBelowHead(cairo, look, head, ChibiBody::Standing);
	{
		const ink::Moved moved(cairo, head.eyes.x, head.eyes.y + head.chin * head.scale);
		// Hides the crossed collar that drawChibiBody has just painted. The gradient has the
		// colours of the chest, so the patch blends in with it.
		ink::fill(cairo, {{-13, -8}, {13, -8}, {13, 15}, {-13, 15}}, look.robe, look.robe.mixed(dusk, 0.16), 0, 36);
	}
	// Comes after the body here, unlike in drawChibi, because from behind the hair falls over the
	// back.
	drawHeadBehind(cairo, look, head);
	const HeadSpace space(cairo, head);
	// The outline of the head, clockwise from the crown and symmetrical. Filled with hair it takes
	// the place of the face, so drawHead isn't called.
	const Line round = {head.at(0, -1.12), head.at(0.54, -1.03), head.at(0.98, -0.78), head.at(1.19, -0.4),
		head.at(1.14, 0.2), head.at(0.8, 0.72), head.at(0, 0.86), head.at(-0.8, 0.72), head.at(-1.14, 0.2),
		head.at(-1.19, -0.4), head.at(-0.98, -0.78), head.at(-0.54, -1.03)};
	ink::shape(cairo, round, look.hair);
	// Ordered from the sides to the middle, since later locks lie over earlier ones.
	constexpr Lock locks[] = {
		{-0.40, -0.92, -1.16, 0.62, 0.44, -0.10},
		{0.46, -0.92, 1.16, 0.66, 0.44, 0.10},
		{-0.26, -0.96, -0.84, 0.88, 0.50, -0.12},
		{0.32, -0.96, 0.88, 0.92, 0.50, 0.12},
		{0.14, -0.98, 0.44, 1.04, 0.52, 0.10},
		{-0.08, -0.98, -0.40, 1.06, 0.56, -0.06},
		{0.02, -0.98, 0.06, 0.96, 0.40, 0.06},
	};
	for(const Lock& lock : locks)
		drawLock(cairo, head, lock, hairTint(look), 0);
}

}

void drawChibiBody(cairo_t* cairo, const CharacterLook& look, ChibiBody kind)
{
	// A bather has a pale robe without a motif, a skirt derived from that robe, and a sash in the
	// colour of the lining. That lining keeps a share of the character's own robe colour.
	const bool bather = kind == ChibiBody::Bather;
	const Paint robe = bather ? rgb(0xf4f2ec) : look.robe;
	const Paint lining = bather ? palette::indigo.mixed(look.robe, 0.35) : look.lining;
	const Paint skirt = bather ? robe.darker(0.05) : look.skirt;
	const Paint sash = bather ? lining : look.sash;
	if(kind == ChibiBody::Seated)
	{
		// The lap ends at 60 like the legs of a standing figure but spreads to 50 on both sides
		// instead of 33. No feet are drawn with it.
		const Line lap = {{-20, 14}, {-42, 30}, {-50, 46}, {-40, 57}, {0, 60}, {40, 57}, {50, 46}, {42, 30}, {20, 14}};
		ink::fill(cairo, lap, skirt, skirt.mixed(dusk, 0.25), 16, 60);
		ink::contour(cairo, lap, ink::outline(skirt), 1.7);
		ink::pen(cairo, {{-2, 30}, {-4, 44}, {0, 58}}, {0.5, 1.8, 1.2}, ink::outline(skirt));
		ink::pen(cairo, {{-38, 44}, {-22, 50}, {-8, 48}}, {0.3, 1.6, 0.3}, ink::outline(skirt));
		ink::pen(cairo, {{38, 44}, {22, 50}, {8, 48}}, {0.3, 1.6, 0.3}, ink::outline(skirt));
	}
	else
	{
		// The feet come first, so that the hem at 56 to 60 covers their upper parts.
		drawFoot(cairo, -12, 60);
		drawFoot(cairo, 12, 60);
		const Line legs = {
			corner(-20, 20), {-27, 40}, corner(-33, 56), {0, 60}, corner(33, 56), {27, 40}, corner(20, 20)};
		ink::fill(cairo, legs, skirt, skirt.mixed(dusk, 0.22), 24, 60);
		ink::contour(cairo, legs, ink::outline(skirt), 1.7);
		// The pleats spread with the skirt: the one at 10 ends at 15.
		for(const double x : {-10.0, 0.0, 10.0})
			ink::pen(cairo, {{x, 30}, {x * 1.5, 57}}, {0.6, 1.5}, ink::outline(skirt).faded(0.8));
	}
	const Line chest = {corner(-11, -6), {-20, 2}, {-23, 14}, corner(-24, 34), {0, 38}, corner(24, 34), {23, 14},
		{20, 2}, corner(11, -6)};
	ink::fill(cairo, chest, robe, robe.mixed(dusk, 0.16), 0, 36);
	{
		// The shadow under the head is wider than the chest and the motif's area is a plain
		// rectangle, so both need the clip. It ends before the contour, which would otherwise lose
		// its outer half.
		const ink::Inside inside(cairo, chest);
		ink::fill(cairo, {{-26, -8}, {26, -8}, {16, 8}, {0, 11}, {-16, 8}}, robe.mixed(dusk, 0.4).faded(0.5));
		if(!bather)
			drawMotif(cairo, look.motif, {-24, 8, 50, 30}, look.lining.mixed(robe, 0.3).faded(0.6), 0.32);
	}
	ink::contour(cairo, chest, ink::outline(robe), 1.7);
	// Each collar band runs from its shoulder across the middle to the other side. The one from
	// the right shoulder is drawn second and lies on top.
	for(const double side : {-1.0, 1.0})
	{
		ink::pen(cairo, {{side * 11, -7}, {side * 6, 5}, {-side * 7, 19}}, {7.4, 7.4, 7}, ink::outline(lining));
		ink::pen(cairo, {{side * 11, -7}, {side * 6, 5}, {-side * 7, 19}}, {4.8, 4.8, 4.4}, lining);
	}
	// Slightly wider than the chest, 25 against 24, so that it wraps around the chest's outline.
	// The knot and its hanging end follow on top.
	const Line belt = {corner(-24.5, 19), {0, 23}, corner(24.5, 19), corner(25, 28), {0, 32}, corner(-25, 28)};
	ink::shape(cairo, belt, sash, 1.6);
	ink::shape(cairo, {{-5, 21}, {5, 21}, {6, 33}, {-6, 33}}, sash.lighter(0.15), 1.5);
	ink::shape(cairo, {corner(-3, 33), corner(3, 33), {8, 42}, corner(9, 50), corner(2, 50)}, sash, 1.4);
}

void drawChibiArm(cairo_t* cairo, const CharacterLook& look, bool bather)
{
	const Paint robe = bather ? rgb(0xf4f2ec) : look.robe;
	// The hand is drawn before the sleeve, which covers its upper part; of its reach down to 39
	// about 7 stay visible below the opening.
	ink::shape(cairo, {{-6, 27}, {-6, 35}, {0, 39}, {6, 35}, {6, 27}}, look.skin, 1.5);
	const Line sleeve = {{-5, -5}, {5, -5}, {11, 8}, corner(15, 28), {0, 32}, corner(-13, 28), {-10, 8}};
	ink::fill(cairo, sleeve, robe, robe.mixed(dusk, 0.2), 0, 32);
	{
		// The trim runs along the lower edge, and the clip leaves the half of it that lies on the
		// cloth.
		const ink::Inside inside(cairo, sleeve);
		ink::contour(
			cairo, {corner(15, 28), {0, 32}, corner(-13, 28)}, bather ? palette::indigo : look.lining, 7, false);
	}
	ink::contour(cairo, sleeve, ink::outline(robe), 1.6);
}

void drawChibiWithArms(cairo_t* cairo, const CharacterLook& look, ChibiBody kind, double spread)
{
	drawChibiBody(cairo, look, kind);
	for(const double side : {-1.0, 1.0})
	{
		// The turn has the opposite sign of the side, which swings both arms outward. With 0.42
		// the tip of the hand, 39 below the shoulder, moves about 16 away from the body.
		const ink::Moved arm(cairo, side * 21, 5, -side * spread, side, 1);
		drawChibiArm(cairo, look, kind == ChibiBody::Bather);
	}
}

void drawChibi(cairo_t* cairo, const CharacterLook& look, const HeadPose& head, ChibiBody kind)
{
	// From back to front: hair behind the head, then the body, then the head, which covers the
	// neck.
	drawHeadBehind(cairo, look, head);
	drawBelowHead(cairo, look, head, kind);
	drawHead(cairo, look, head);
}

HeadPose chibiPose(const CharacterLook& look, ink::Spot eyes)
{
	const ChibiSizes sizes = chibiSizes(look.prefix);
	const Size eye = sizeOf(sizes.eyes);
	const Size mouth = sizeOf(sizes.mouth);
	// All heads are equally large, however wide the eyes are cut out.
	constexpr float width = 104;
	const auto x = static_cast<float>(eyes.x);
	const auto y = static_cast<float>(eyes.y);
	// The box for the eyes has the fixed width, so only its height comes from the character's
	// sizes. The mouth is centred 2 to the right of the eyes and 25 below them.
	HeadPose pose = headPose(look, {x - width / 2, y - eye.height * 0.58F, width, eye.height},
		{x + 2 - mouth.width / 2, y + 25 - mouth.height / 2, mouth.width, mouth.height}, true);
	// The real width of the eye picture in head units, at most 112: at a scale of 1 a picture 90
	// wide gives 90, one 130 wide gives 112.
	pose.span = std::min(112.0, eye.width / pose.scale);
	// The eyes lie 3 below the middle, so a picture 60 high at a scale of 1 leaves 33 above them
	// and 27 below.
	pose.eyeRoomAbove = (eye.height / 2 + eyesBelowMiddle) / pose.scale;
	pose.eyeRoomBelow = (eye.height / 2 - eyesBelowMiddle) / pose.scale;
	return pose;
}

void chibiPartPainter(Canvas& canvas, const Arguments& arguments)
{
	const CharacterLook& look = characterLook(arguments.word(0));
	const std::string_view part = arguments.word(1);
	const Spot middle = {canvas.width() / 2, canvas.height() / 2};
	cairo_t* cairo = canvas.cairo();
	const CanvasState state(canvas);
	if(part == "head")
	{
		// The rest of the picture is for long hair: ears and horns take no more room than this.
		constexpr double height = 220;
		// Centres a band of 220 in the picture. The pose then has its eyes at 150 whatever the
		// height of the canvas, and they end up 40 below the middle of the picture.
		const ink::Moved moved(cairo, 0, middle.y - height / 2);
		const HeadPose pose = chibiPose(look, {middle.x + 4, height / 2 + 40});
		drawHead(cairo, look, pose);
		drawHeadwear(cairo, pose, arguments.word(2));
	}
	else if(part == "hair")
		drawHeadBehind(cairo, look, chibiPose(look, middle + Spot{4, -10}));
	else if(part == "eye")
		drawEyes(cairo, look, chibiPose(look, middle + Spot{0, eyesBelowMiddle}), arguments.word(2, "normal"));
	else if(part == "mouth")
	{
		// chibiPose sets the mouth 2 to the right and 25 below the eyes. Moving the eyes back by
		// as much brings the mouth to the middle, so both places must change together.
		HeadPose pose = chibiPose(look, {0, 0});
		pose.eyes = middle - Spot{2, 25};
		drawMouth(cairo, look, pose, arguments.word(2, "normal"));
	}
	else if(part == "arm")
	{
		// The shoulder lies 7 below the upper edge because the sleeve rises 5 above its origin;
		// the rest is room for its outline.
		cairo_translate(cairo, middle.x, 7);
		drawChibiArm(cairo, look, arguments.word(2) == "bather");
	}
	else if(part == "back")
		drawFromBehind(cairo, look, chibiPose(look, middle + Spot{4, 1}));
	else if(!drawThing(cairo, look, middle, part))
	{
		// Sets the neck 34 above the middle, so that the soles at about 64 end some 30 below it.
		cairo_translate(cairo, middle.x, middle.y - 34);
		// The fallback for every word not handled above: an unknown one gives a standing body.
		drawChibiBody(cairo, look,
			part == "seat"     ? ChibiBody::Seated
			: part == "bather" ? ChibiBody::Bather
							   : ChibiBody::Standing);
	}
}
