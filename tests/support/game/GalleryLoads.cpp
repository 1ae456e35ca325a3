/*
 * Fills the screen with two heavy scenes for measuring: turning clips, looping effects, and in one
 * of them also reels, faces, texts and sparks. The motions run forever, so the load doesn't fade
 * with time. Places come from fixed formulas, not from chance, so each run lays out the same
 * scene, and the sheet's number is not used. The small helpers make a single background, effect or
 * clip, and the two scenes repeat them in loops.
 */
#include "CharaManager.h"
#include "CommonJewelButton.h"
#include "FullCharaView.h"
#include "Gallery.h"
#include "GameViewUtil.h"
#include "MiniCharaView.h"
#include "MtgItemIcon.h"
#include "SheetCache.h"
#include "SimpleFlashEffectView.h"
#include "VantoUtil.h"

#include <array>

// Screens as full as the game's fullest moments, for the benchmark.

namespace {
constexpr float middle = 240;

void background(Gallery& page)
{
	const float top = VantoUtil::getScreenTop();
	// View::put has to be named in full, because Gallery's own put, which sets things in rows,
	// hides it.
	page.View::put({.picture = "Images/common/main_title.jpg", .size = {320, 750}, .centre = {160, top / 2}});
}

void effect(Gallery& page, Vec2 place, float scale)
{
	// Scale and loop mode are set before the effect starts to play.
	const auto made = create<SimpleFlashEffectView>({.filePath = "common/bt_huge_particle/bt_huge_particle.sam"});
	made->setEffectScale(scale);
	made->loopMode = SimpleFlashEffectView::Repeat;
	made->playDefault(0);
	page.View::put({.view = made, .centre = place});
}

ClipNode* turningClip(Gallery& page, Vec2 place, Size size)
{
	// The clip makes one full turn in ten seconds, without end, and what the caller puts into it
	// turns along. The plain pointer returned relies on the page, which has been given the clip.
	const auto clip = GameViewUtil::createClipImage("Images/common/cutin/cutin_fude_mask_l_m.png", size);
	page.View::put({.view = clip, .centre = place});
	clip->run(action::forever(action::rotateBy(10, 360)));
	return clip.get();
}

// Six who speak, five reels of nine, twenty texts, three effects, 200 sparks, four clips over a full background.
void battle(Gallery& page, int)
{
	background(page);
	// Two by two clips: i % 2 picks the column at 80 or 240, i / 2 the row at 120 or 280. The
	// picture is larger than its mask, so there is something to cut off.
	for(int i = 0; i < 4; ++i)
		putInto(*turningClip(page, {80.0f + static_cast<float>(i % 2) * 160, 120.0f + static_cast<float>(i / 2) * 160},
					{120, 80}),
			{.picture = "Images/common/common_grad_gauge_bg.png", .size = {200, 120}, .centre = {60, 40}});
	constexpr int balls = 9;
	for(int reel = 0; reel < 5; ++reel)
	{
		// A reel is an empty node that turns, with its nine balls as children, so one action moves
		// them all. The radii go from 60 to 140 in steps of 20, and neighbouring reels turn in
		// opposite directions.
		Node* ring = page.View::put({.view = create<Node>(), .centre = {160, middle}});
		ring->run(action::forever(action::rotateBy(4, reel % 2 ? 360 : -360)));
		const std::vector<Vec2> places =
			GameViewUtil::createRotatePosList(balls, {}, 60 + 20 * static_cast<float>(reel));
		for(size_t i = 0; i < balls; ++i)
			putInto(*ring, {.picture = "Images/common/jewel_button_add.png", .size = {36, 36}, .centre = places[i]});
	}
	for(int i = 0; i < 6; ++i)
	{
		const auto face = create<MiniCharaView>({.charaId = i + 1, .sizeCoef = 0.7f, .autoBlink = true});
		page.View::put({.view = face, .centre = {30 + i * 52, 40}});
		face->execSpeak(100000, 0, 0.1f);
	}
	// Four texts to a row in five rows. The whole-number division is intended: i = 6 gives column
	// 2 and row 1, at 190 and 330. The changing number keeps the texts different.
	for(int i = 0; i < 20; ++i)
		page.View::put({.text = "言魂の力 " + std::to_string(i * 37),
			.font = "app_fonts/mincho_font.fnt",
			.fontScale = 0.5f,
			.centre = {60 + i % 4 * 65, 300 + i / 4 * 30}});
	for(int i = 0; i < 3; ++i)
		effect(page, {80.0f + static_cast<float>(i) * 80, 380}, 0.5f);
	// The remainders scatter the sparks without chance: i = 10 lands at 370 % 320 = 50 and 710 %
	// 480 = 230. Each moves away and back by the same step, so none drifts off.
	for(int i = 0; i < 200; ++i)
		page.View::put({.frame = "common_particle1.png",
						   .size = {14, 14},
						   .centre = {i * 37 % 320, i * 71 % 480},
						   .opacity = 160})
			->run(action::forever(action::sequence(action::moveBy(1, {6, 12}), action::moveBy(1, {-6, -12}))));
}

// Seven large clips, nine effects, four layers over the whole screen.
void combo(Gallery& page, int)
{
	background(page);
	// The red part is 0, 60, 120 and 180. It must fit in eight bits, so more than five layers
	// would need a smaller step.
	for(int i = 0; i < 4; ++i)
		page.add(GameViewUtil::createFadeMaskLayer({static_cast<uint8_t>(60 * i), 20, 80}, 60));
	for(int i = 0; i < 7; ++i)
		putInto(*turningClip(page, {160, 60.0f + static_cast<float>(i) * 60}, {320, 160}),
			{.picture = "Images/common/common_gradation_image.png", .size = {400, 200}, .centre = {160, 80}});
	// Three by three effects, at 60, 160 and 260 across and 100, 240 and 380 up.
	for(int i = 0; i < 9; ++i)
		effect(page, {60.0f + static_cast<float>(i % 3) * 100, 100.0f + static_cast<float>(i / 3) * 140}, 0.8f);
}

constexpr std::array pages = {GalleryPage{"battle", battle}, GalleryPage{"combo", combo}};
}

std::span<const GalleryPage> galleryLoads()
{
	return pages;
}
