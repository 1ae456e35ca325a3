/*
 * Draws the brush band behind cut-ins and puffs of smoke from tables of band sizes and effect
 * pictures. drawCutInFudeLine puts a masked clip node on a new layer and has addEdgeStroke lay
 * strokes along both edges. Heights come from one table, which getCutInSizeH also reads, so
 * decorations can be lined up with the band. Strokes, gauge and decoration begin at opacity 0 and
 * appear through delayed actions.
 */
#include "Fades.h"
#include "GameViewUtil.h"
#include "ViewHelper.h"

#include <array>

namespace {
struct CutInBand
{
	float height = 220;
	std::string_view mask;
};

constexpr std::array cutInBands = {CutInBand{}, CutInBand{90, "ss"}, CutInBand{110, "s"}, CutInBand{160, "m"},
	CutInBand{210, "l"}, CutInBand{280, "ll"}};

const CutInBand& cutInBand(int sizeClass)
{
	// Class 3 gives the band 160 high with mask "m". Anything outside 1 to 5, such as 0, 6 or -1,
	// falls back to entry 0 with its height of 220.
	const auto index = static_cast<size_t>(sizeClass);
	return cutInBands[sizeClass > 0 && index < cutInBands.size() ? index : 0];
}

// A name's position is its number, so new names belong at the end. One put in between would shift
// those behind it, such as common_blood1.png at 19.
constexpr std::array<std::string_view, 21> effectNames = {"", "common_ball1.png", "common_ball2.png",
	"common_ball3.png", "common_particle1.png", "common_particle2.png", "common_particle4.png", "common_particle6.png",
	"common_particle8.png", "common_particle9.png", "common_hit4.png", "large_sakura_particle.png",
	"common_circle6.png", "common_star.png", "magic_ring4.png", "magic_ring5.png", "magic_ring5_bg.png", "", "",
	"common_blood1.png", "common_blood2.png"};
// An index into effectNames, where entry 11 is large_sakura_particle.png.
constexpr int petals = 11;

// One of the brush lines that shoot in along an edge of the band.
void addEdgeStroke(Layer* layer, bool line, bool left, float y, float rotation, float delay)
{
	const std::string_view picture =
		line ? "Images/common/cutin/cutin_fude_line.png" : "Images/common/cutin/cutin_fude_line_shadow.png";
	Sprite* stroke = layer->add(ViewHelper::createSimpleSprite(picture, {440, 20}, {}));
	// The anchor is the stroke's outer end, 50 points off the 320 wide screen, so growing from a
	// hundredth of the width makes it shoot inwards.
	stroke->setAnchor({left ? 0.0f : 1.0f, 0.5f});
	ViewHelper::setOrigin(stroke, left ? -50.0f : 370.0f, y, true);
	stroke->setRotation(rotation);
	if(line)
		stroke->setColour(black);
	stroke->setScale(0.01f, 1);
	stroke->setOpacity(0);
	runAfter(stroke, delay, GameViewUtil::createFadeAndScaleAnim(0.15f, true, {1, 1}));
}
}

float GameViewUtil::getCutInSizeH(int sizeClass)
{
	return cutInBand(sizeClass).height;
}

Layer* GameViewUtil::drawCutInFudeLine(Node* parent, int sizeClass, float y, bool left, bool withGauge, float delay)
{
	Layer* layer = parent->add(ViewHelper::createBaseLayer());
	const CutInBand& band = cutInBand(sizeClass);
	// Mask, gauge and strokes are all laid about this height, 3 points below the given y.
	const float middle = y - 3;
	const std::string mask =
		"Images/common/cutin/cutin_fude_mask_" + std::string(left ? "l_" : "r_") + std::string(band.mask) + ".png";
	// Only what is added to this clip, which has tag 1, is cut to the band; the strokes go on the
	// layer itself.
	ClipNode* clip = layer->add(createClipImage(mask, {320, band.height}), 0, 1);
	ViewHelper::setCenter(clip, 160, middle);
	if(withGauge)
	{
		Sprite* gauge = clip->add(ViewHelper::createSimpleSprite("Images/common/common_grad_gauge_bg.png",
									  {400, band.height}, {160, band.height / 2}),
			0, 1);
		gauge->setColour({128, 40, 40});
		gauge->setOpacity(0);
		fadeIn(gauge, {.delay = delay + 0.1f});
	}
	// Shadows are added first, so that the black lines are drawn over them.
	for(const bool line : {false, true})
	{
		// For class 3 at y 240 the middle is 237 and the edges lie at 317 and 157. The lower
		// stroke follows the upper by 0.08 seconds, and the tilt is mirrored with the side.
		addEdgeStroke(layer, line, left, middle + band.height / 2, left ? 2.0f : -2.0f, delay);
		addEdgeStroke(layer, line, left, middle - band.height / 2, left ? -3.0f : 3.0f, delay + 0.08f);
	}
	return layer;
}

void GameViewUtil::addCutInFudeLineDeco(Node* node, int zAndTag, int sizeClass, Colour colour, float delay)
{
	// Half the band's height is the middle only in a node as high as the band, such as the clip
	// from drawCutInFudeLine.
	const float y = getCutInSizeH(sizeClass) / 2;
	Sprite* deco = node->add(
		ViewHelper::createSimpleSprite(StaticEffects::getEftImagePath(petals), {320, 320}, {160, y}, true, true),
		zAndTag, zAndTag);
	deco->setColour(colour);
	deco->setOpacity(0);
	// The fade stops at 128, about half, after 0.4 seconds, while the drift goes on for 3.
	runAfter(deco, delay + 0.2f,
		action::together(action::fadeTo(0.4f, 128), action::moveBy(3, ViewHelper::getScalePos(10, 0))));
}

void GameViewUtil::drawSmoke(Node* parent, Vec2 position, Size size, Colour colour)
{
	constexpr float start = 0.9f;
	constexpr float full = 1 / start;
	// It has grown before it fades.
	flashIn(*parent,
		{.picture = "Images/util/simlple_smoke.png", .size = size * start, .centre = position, .colour = colour})
		->run(action::scaleTo(0.4f, full, full));
}

std::string_view StaticEffects::getEftImageName(int number)
{
	const auto index = static_cast<size_t>(number);
	// The last number is 20; 21 or -1 gives an empty name instead of a read outside the table.
	return number >= 0 && index < effectNames.size() ? effectNames[index] : "";
}

std::string_view StaticEffects::getEftImagePath(int number)
{
	return getEftImageName(number);
}
