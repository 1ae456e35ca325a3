// What the recipes of other families may call, each with a character's name:
//   character-head NAME [EYE [MOUTH]]      head with a face, as large as the canvas allows
//   character-figure NAME [EYE [MOUTH]] [in=group] [hair=combed]    standing figure with a face
//   character-chibi NAME [EYE [MOUTH]]     small figure with a large head
// The grounds are transparent. The rest draws the parts of the game's own portraits.
#include "Painters.h"

#include "CharaDrawTable.h"
#include "CharacterBody.h"
#include "CharacterChibi.h"
#include "CharacterPictures.h"
#include "InterfaceTools.h"

#include <algorithm>

namespace {

const CHARA_MASTER_DRAW_INFO& drawInfo(std::string_view prefix)
{
	const auto& table = charaDrawTable();
	const auto row = std::ranges::find(table, prefix, &CHARA_MASTER_DRAW_INFO::charaPrefix);
	return row != table.end() ? *row : table.front();
}

// A head in one kind of picture, with the rectangles of its parts.
struct Portrait
{
	Size size;
	Rect eyes;
	Rect mouth;
	HeadPose pose;
};

Portrait portrait(const CharacterLook& look, Size size, const Rect& eyes, const Rect& mouth, bool chibi = false)
{
	return {size, eyes, mouth, headPose(look, eyes, mouth, chibi)};
}

Portrait fullPortrait(const CharacterLook& look)
{
	const auto& info = drawInfo(look.prefix);
	Portrait full = portrait(look, info.fullImageSize, info.fullEyeRect, info.fullMouthRect);
	full.pose.windy = info.fullImageSize.width >= windyWidth;
	return full;
}

Portrait facePortrait(const CharacterLook& look)
{
	const auto& info = drawInfo(look.prefix);
	return portrait(look, {200, 200}, info.faceEyeRect, info.faceMouthRect);
}

Portrait bathPortrait(const CharacterLook& look)
{
	const auto& info = drawInfo(look.prefix);
	const BathPlaces places = bathPlaces(info.charaId);
	return portrait(look, {360, 360}, {places.eyes.x, places.eyes.y, info.fullEyeRect.width, info.fullEyeRect.height},
		{places.mouth.x, places.mouth.y, info.fullMouthRect.width, info.fullMouthRect.height});
}

constexpr float smallSize = 150;

Portrait smallPortrait(const CharacterLook& look)
{
	const auto& table = charaSmallFaceTable();
	const auto row = table.find(drawInfo(look.prefix).charaId);
	const CHARA_FACE_PARTS_INFO& parts = row != table.end() ? row->second : table.begin()->second;
	const auto scaled = [](const Rect& share) {
		return Rect{share.x * smallSize, share.y * smallSize, share.width * smallSize, share.height * smallSize};
	};
	Portrait small = portrait(look, {smallSize, smallSize}, scaled(parts.eyeRect), scaled(parts.mouthRect), true);
	// However wide the eyes are cut out, the head is no larger than its hair finds room.
	constexpr float width = 46;
	if(small.eyes.width > width)
		small.pose = headPose(
			look, {small.eyes.centre().x - width / 2, small.eyes.y, width, small.eyes.height}, small.mouth, true);
	return small;
}

// Draws one part of a portrait into a canvas of that part's size: "eye WORD", "mouth WORD" or, with `base`, the rest.
template <typename Base>
void drawPart(Canvas& canvas, const Arguments& arguments, const Portrait& portrait, Base base)
{
	const CharacterLook& look = characterLook(arguments.word(0));
	const std::string_view part = arguments.word(1, "base");
	const Rect whole = {0, 0, portrait.size.width, portrait.size.height};
	const Rect& area = part == "eye" ? portrait.eyes : part == "mouth" ? portrait.mouth : whole;
	cairo_t* cairo = canvas.cairo();
	const CanvasState state(canvas);
	cairo_scale(cairo, canvas.width() / area.width, canvas.height() / area.height);
	cairo_translate(cairo, -area.x, -area.y);
	if(part == "eye")
		drawEyes(cairo, look, portrait.pose, arguments.word(2, "normal"));
	else if(part == "mouth")
		drawMouth(cairo, look, portrait.pose, arguments.word(2, "normal"));
	else
		base(cairo, look, portrait.pose);
}

void fullPainter(Canvas& canvas, const Arguments& arguments)
{
	const Portrait full = fullPortrait(characterLook(arguments.word(0)));
	auto* body = drawFigure;
	if(arguments.word(1) == "ease")
		body = drawAtEase;
	else if(arguments.word(1) == "bare-handed")
		body = drawBareHanded;
	else if(arguments.word(1) == "pricked")
		body = drawPricked;
	drawPart(canvas, arguments, full, body);
}

void bathPainter(Canvas& canvas, const Arguments& arguments)
{
	drawPart(canvas, arguments, bathPortrait(characterLook(arguments.word(0))), drawBather);
}

// What reaches past the picture's upper, left and right edges fades there instead of ending in a straight cut.
void taperEdges(const Canvas& canvas)
{
	const double size = canvas.width();
	ui::eachPixel(canvas, [size](uint32_t& pixel, double x, double y) {
		const double side = ui::smooth(0, size * 0.12, std::min(x, size - x));
		pixel = ui::faded(pixel, side * ui::smooth(0, size * 0.08, y));
	});
}

void facePainter(Canvas& canvas, const Arguments& arguments)
{
	drawPart(canvas, arguments, facePortrait(characterLook(arguments.word(0))), drawFigure);
	if(arguments.word(1, "base") == "base")
		taperEdges(canvas);
}

void smallPainter(Canvas& canvas, const Arguments& arguments)
{
	drawPart(canvas, arguments, smallPortrait(characterLook(arguments.word(0))),
		[](cairo_t* cairo, const CharacterLook& look, const HeadPose& pose) { drawChibi(cairo, look, pose); });
}

// "sweat", "dere" or "dark_face", laid over the full portrait at the place that the drawing table gives.
void emotionPainter(Canvas& canvas, const Arguments& arguments)
{
	const CharacterLook& look = characterLook(arguments.word(0));
	const auto& info = drawInfo(look.prefix);
	const HeadPose pose = fullPortrait(look).pose;
	const std::string_view word = arguments.word(1);
	const CanvasState state(canvas);
	cairo_t* cairo = canvas.cairo();
	if(word == "dark_face")
	{
		cairo_translate(cairo, -info.specialFaceRect.x, -info.specialFaceRect.y);
		drawDarkFace(cairo, look, pose);
		return;
	}
	cairo_translate(cairo, -info.emotionRect.x, -info.emotionRect.y);
	drawEmotion(cairo, pose, word);
}

// Scales a portrait so that `area` fills the canvas, its middle in the canvas's.
void fitInto(const Canvas& canvas, const Rect& area)
{
	const double scale = std::min(canvas.width() / area.width, canvas.height() / area.height);
	cairo_translate(canvas.cairo(), canvas.width() / 2, canvas.height() / 2);
	cairo_scale(canvas.cairo(), scale, scale);
	cairo_translate(canvas.cairo(), -area.centre().x, -area.centre().y);
}

void drawFace(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose, const Arguments& arguments)
{
	drawEyes(cairo, look, pose, arguments.word(1, "normal"));
	drawMouth(cairo, look, pose, arguments.word(2, "normal"));
}

HeadPose plainPose(const CharacterLook& look, bool chibi = false)
{
	return chibi ? chibiPose(look, {129, 134}) : headPose(look, {544, 140, 112, 64}, {582, 206, 48, 32});
}

void headPainter(Canvas& canvas, const Arguments& arguments)
{
	const CharacterLook& look = characterLook(arguments.word(0));
	const HeadPose pose = plainPose(look);
	const CanvasState state(canvas);
	fitInto(canvas, {490, 16, 220, 250});
	drawHeadBehind(canvas.cairo(), look, pose);
	drawHead(canvas.cairo(), look, pose);
	drawFace(canvas.cairo(), look, pose, arguments);
}

void figurePainter(Canvas& canvas, const Arguments& arguments)
{
	CharacterLook look = characterLook(arguments.word(0));
	// What is held out beside the body would cover whoever stands there.
	if(arguments.named("in") == "group" && carryOf(look.prop) == Carry::Out)
		look.prop = Prop::None;
	if(arguments.named("hair") == "combed")
	{
		look.bangs = Bangs::Parted;
		look.back = Back::LowTail;
		look.mark = Mark::None;
		look.prop = Prop::None;
		look.stance = Stance::Tender;
	}
	const HeadPose pose = plainPose(look);
	const CanvasState state(canvas);
	fitInto(canvas, {320, 0, 560, 800});
	drawFigure(canvas.cairo(), look, pose);
	drawFace(canvas.cairo(), look, pose, arguments);
}

void chibiPainter(Canvas& canvas, const Arguments& arguments)
{
	const CharacterLook& look = characterLook(arguments.word(0));
	const HeadPose pose = plainPose(look, true);
	const CanvasState state(canvas);
	fitInto(canvas, {0, 0, 250, 250});
	drawChibi(canvas.cairo(), look, pose);
	drawFace(canvas.cairo(), look, pose, arguments);
}

std::string_view unknownCharacter(const Arguments& arguments)
{
	const std::string_view prefix = arguments.word(0);
	return characterLook(prefix).prefix == prefix ? "" : prefix;
}

constexpr PainterRow painters[] = {
	{"character-head", headPainter, unknownCharacter},
	{"character-figure", figurePainter, unknownCharacter},
	{"character-chibi", ui::within<chibiPainter>, unknownCharacter},
	{"character-full", fullPainter, unknownCharacter},
	{"character-bath", bathPainter, unknownCharacter},
	{"character-face", facePainter, unknownCharacter},
	{"character-small", smallPainter, unknownCharacter},
	{"character-emotion", emotionPainter, unknownCharacter},
	{"character-outline", outlinePainter, unknownCharacter},
	{"character-chibi-part", chibiPartPainter, unknownCharacter},
	{"character-chibi-outline", chibiOutlinePainter, unknownCharacter},
	{"character-whole", wholePainter, unknownCharacter},
	{"character-rough", roughPainter, unknownCharacter},
	{"character-mask", maskPainter, unknownCharacter},
	{"heroine-icon", heroineIconPainter},
	{"mascot", ui::within<mascotPainter>},
};

}

std::span<const PainterRow> characterPainters()
{
	return painters;
}
