/*
 * Puts a character's face in a slanted panel clipped to its frame, over a tinted ground and under
 * an outline. init picks one of four layouts by corner, builds the picture from back to front,
 * places it and starts its fade-in, so the owner has only to end it with onFinishWithDelay.
 * setBgColor recolours the ground that init put in, so init must come first.
 */
#include "KtShortCutIn.h"

#include "CharaManager.h"
#include "FullCharaView.h"
#include "GameViewUtil.h"
#include "KotodamaManager.h"
#include "ViewHelper.h"

#include <algorithm>
#include <array>

namespace {
struct Layout
{
	std::string_view frame;
	float centreX = 0;
	// Of the face, as a share of the panel.
	Vec2 face;
	bool isFlipped = false;
	float rotation = 0;
};
constexpr std::array layouts = {
	Layout{"qb_mini_cutin_clip_ru.png", 250, {0.5f, 0.75f}, false, 0},
	Layout{"qb_mini_cutin_clip_ld.png", 60, {0.5f, 0.35f}, false, 180},
	Layout{"qb_mini_cutin_clip_rd.png", 250, {0.5f, 0.35f}, true, 180},
	Layout{"qb_mini_cutin_clip_lu.png", 60, {0.45f, 0.75f}, true, 0},
};
}

bool KtShortCutIn::init(const Options& options)
{
	// Corners count from 1, so LeftDown, 2, takes entry 1. A value outside 1 to 4 falls to the
	// nearest corner instead of reading past the array.
	const Layout& layout = layouts[static_cast<size_t>(std::clamp(options.posType, 1, 4)) - 1];
	// At a scaleCoef of 1 the panel is about 359 by 168.
	const Size panel = {399 * options.scaleCoef * 0.9f, 280 * options.scaleCoef * 0.6f};
	const Vec2 middle = {panel.width / 2, panel.height / 2};
	const int charaId = KotodamaManager::speakerOf(KotodamaManager::cardOrEmpty(options.ktId), options.charaId);
	ViewHelper::setContentSize(this, panel.width, panel.height);

	const auto portrait = create<FullCharaView>({.charaId = charaId, .sizeCoef = 0.7f});
	// Taller than the others.
	const float lower = charaId == CharaManager::shino ? 20.0f : 0.0f;
	portrait->setPosForFaceCenter(
		{panel.width * layout.face.x, panel.height * layout.face.y - lower}, {0.5f, 0.8f}, false);
	// Between the slanted edges.
	portrait->keepFaceWithin({0, panel.height * 0.12f, panel.width, panel.height * 0.76f});
	portrait->reDrawMouseWithDelay(CharaPortrait::SmilingMouth, 0.3f);
	const auto clip = GameViewUtil::createClipImage(layout.frame, panel, true);
	clip->add(portrait);
	// Goes in before the clipped portrait, which would otherwise lie under it.
	ground_ = put({.frame = layout.frame, .size = panel, .centre = middle, .colour = {188, 60, 60}});
	put({{.view = clip, .centre = middle}, {.frame = "qb_mini_cutin_1_line.png",
											   .size = panel,
											   .centre = middle,
											   .rotation = layout.rotation,
											   .flippedX = layout.isFlipped}});
	ViewHelper::setCenter(this, layout.centreX, options.posY);
	setOpacity(0);
	fadeIn(this, {.delay = 0.1f});
	return true;
}

void KtShortCutIn::onFinishWithDelay(float delay)
{
	fadeAway(this, {.delay = delay});
}

void KtShortCutIn::setBgColor(Colour colour)
{
	ground_->setColour(colour);
}
