/*
 * Fades in a dark red band, writes the current and the greatest count on it in kanji with a
 * slanted stroke between them, and fades itself out after 1.5 seconds. init sets everything going
 * at once; the order in which the parts appear comes from their delays alone, which run from 0.2
 * to 0.7 seconds.
 */
#include "BattleCountCutInView.h"

#include "BattleSounds.h"
#include "GameViewUtil.h"
#include "SakuraBgView.h"
#include "ScreenPlaces.h"
#include "VantoUtil.h"

namespace {
constexpr Size band = {322, 140};
constexpr std::string_view countFont = "app_fonts/goryu_battle_count.fnt";
constexpr auto chargeSound = "Sounds/se/bt_eft/se_be_charge.mp3";

// Grows into its size from a factor of it while it appears.
void growIn(Node* node, float delay, float seconds, Vec2 from)
{
	// Set at once, so that the node stays unseen during the delay. From {2, 2} it shrinks into
	// place, from {0.1, 1} it grows along its length only.
	node->setOpacity(0);
	node->setScale(from.x, from.y);
	runAfter(node, delay, GameViewUtil::createFadeAndScaleAnim(seconds, true, {1, 1}));
}
}

bool BattleCountCutInView::init(const Options& options)
{
	const float y = ScreenPlaces::middle();
	// Loaded ahead, as onRemove plays it 1.5 seconds from now.
	BattleSounds::preloadBattleSound(chargeSound);
	BattleSounds::playBattleSeWithDelay("Sounds/se/evt/se_ev_doon.mp3", 0.3f);
	BattleSounds::playBattleSeWithDelay("Sounds/se/bt_eft/se_be_dfc_up.mp3", 0.6f);
	setOpacity(0);
	fadeIn(this, {.seconds = 0.3f});
	drawBand(y);
	drawCount(options, y);
	after(1.5f, [this] { onRemove(); });
	return true;
}

void BattleCountCutInView::drawBand(float y)
{
	const auto clip = GameViewUtil::createClipImage("Images/util/simple_white_poly.png", band);
	// Inside the clip places count from its own corner, so its middle is {161, 70}. The same 70
	// puts the two edge strokes above and below y.
	const Vec2 middle = {band.width / 2, band.height / 2};
	putInto(*clip, {{.picture = "Images/common/common_gradation_image_long.png",
						.size = band,
						.centre = middle,
						.colour = {60, 0, 0}},
					   {.view = create<SakuraBgView>({.centerPosY = middle.y, .speed = 0.1f})}});
	put({{.view = clip, .centre = {160, y}},
		{.picture = "Images/common/fude/fude_pattern5.png",
			.size = {band.width, 14},
			.centre = {160, y + middle.y},
			.colour = black},
		{.picture = "Images/common/fude/fude_pattern5.png",
			.size = {band.width, 14},
			.centre = {160, y - middle.y},
			.colour = black}});
}

void BattleCountCutInView::drawCount(const Options& options, float y)
{
	growIn(put({.text = "戦", .font = countFont, .fontScale = 2, .centre = {90, y}}), 0.2f, 0.1f, {2, 2});
	// The shadow goes in first, so that the black stroke lies over it. Both share place, angle and
	// timing.
	for(const bool isShadow : {true, false})
		growIn(put({.picture = isShadow ? "Images/common/fude/fude_pattern6_shadow.png"
										: "Images/common/fude/fude_pattern6.png",
				   .size = {120, 7},
				   .origin = {182, y - 40},
				   .colour = isShadow ? Colour{160, 140, 140} : black,
				   .rotation = -45}),
			0.4f, 0.15f, {0.1f, 1});
	reveal({.text = VantoUtil::convertNumberToKanji(options.currentCount, true),
			   .font = countFont,
			   .fontScale = 1.2f,
			   .centre = {180, y + 20}},
		{.delay = 0.6f});
	reveal({.text = VantoUtil::convertNumberToKanji(options.maxCount, true),
			   .font = countFont,
			   .fontScale = 1.2f,
			   .centre = {260, y - 20}},
		{.delay = 0.7f});
}

void BattleCountCutInView::onRemove()
{
	BattleSounds::playBattleSe(chargeSound);
	fadeAway(this, {.seconds = 0.3f});
}
