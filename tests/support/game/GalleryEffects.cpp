/*
 * Plays the game's effects, titles, messages and particles, so that they can be seen next to each
 * other. Places are mostly reckoned down from the screen's top or from its middle, so the sheets
 * follow the screen's height. The helpers come in two sorts: many take the page and put the effect
 * there themselves, while others return a view that the caller has to add. Views with a start call
 * are placed and set up before it.
 */
#include "CommonChargeParticleView.h"
#include "CommonEffectCreator.h"
#include "CommonIdleRingEffect.h"
#include "CommonTargetCursorRing.h"
#include "DeluxeFudeLabelView.h"
#include "FlowParticleBgView.h"
#include "Gallery.h"
#include "GameViewUtil.h"
#include "SakuraBgHView.h"
#include "SakuraBgView.h"
#include "ScreenPlaces.h"
#include "SimpleEffectLib3View.h"
#include "SimpleFudeCutInView.h"
#include "ViewHelper.h"

#include <array>

namespace {
using Effects = CommonEffectCreator;

void sparks(Gallery& page, int)
{
	const float top = ScreenPlaces::getScreenTop();
	constexpr Colour pink = {255, 200, 230};
	Effects::createCE_Touch(&page, {50, top - 50}, {60, 60}, pink, 0.2f, 1);
	Effects::createCE_JewelButtonTouch(&page, {130, top - 50}, {50, 50}, pink, 0.2f, 1);
	Effects::createCE_ScaleImage("common_star.png", &page, {200, top - 50}, {40, 40}, pink, 0.8f, 2, 0.2f, 1, true);
	// This one returns its view, so it is added here, unlike its neighbours, which are given the
	// page.
	page.add(Effects::createCE_NewTypeStar({50, 50}, {270, top - 50}, 0.4f, pink));
	Effects::createCE_BlackVoltex(&page, {60, top - 150}, 70, pink, StaticEffects::getEftImagePath(1), 1);
	Effects::createCE_ParticleMoveBall(&page, {120, top - 200}, {300, top - 110}, 1, 40, 30, pink, 0, 1);
	Effects::createCE_ChargeBall(&page, {60, top - 250}, 0.7f, 0.5f, pink);
	CommonIdleRingEffect* ring = page.add(create<CommonIdleRingEffect>({.sizeCoef = 0.7f}));
	ViewHelper::setCenter(ring, 160, top - 250);
	ring->startIdleAnim();
	for(const int type : {1, 2})
	{
		// Type 1 stands at the right beside the idle ring, type 2 one row lower at the left. The
		// display time is set before the start.
		CommonTargetCursorRing* target = page.add(create<CommonTargetCursorRing>({.type = type, .scaleCoef = 0.9f}));
		target->displayTime = 5;
		ViewHelper::setCenter(target, type == 1 ? 240 : 60, type == 1 ? top - 250 : top - 360);
		target->startWithDelay(0.1f);
	}
	Effects::createCE_HugeParticle_Rect(&page, {220, top - 360}, 1, {1, 1}, pink, 0.2f);
	Effects::createCE_HugeParticle_W(&page, {160, top - 430}, 1, {1, 1}, pink, 0.2f);
}

void titles(Gallery& page, int number)
{
	const float top = ScreenPlaces::getScreenTop();
	// Any number but 1 gives the longer text, which is drawn at a scale of 0.8 further down.
	const std::string_view text = number == 1 ? "攻撃強化" : "全員の攻撃が強化されます";
	float y = top - 40;
	for(const int font : {1, 2, 3})
	{
		DeluxeFudeLabelView* title = page.add(create<DeluxeFudeLabelView>(
			{.str = text, .labelScale = number == 1 ? 1 : 0.8f, .fudeSize = {200, 40}, .fontType = font}));
		// Switched off before the start, so that the title stays to be looked at.
		title->isAutoHide = false;
		ViewHelper::setCenter(title, 160, y);
		title->startWithDelay(0.1f);
		y -= 60;
	}
	// y goes on from the titles. They stand at 40, 100 and 160 below the top and leave y at 220
	// below it, so the windows have their centres at 270 and 405 below.
	for(const bool left : {true, false})
	{
		SimpleFudeCutInView* window = page.add(create<SimpleFudeCutInView>({.isLeft = left, .isDeco = true}));
		ViewHelper::setCenter(window, 160, y - 50);
		window->setWindowColor({150, 90, 160});
		window->execAnim();
		y -= 135;
	}
}

void messages(Gallery& page, int number)
{
	const float top = ScreenPlaces::getScreenTop();
	const std::string_view text = number == 1 ? "最大数です。" : "虹の珠が不足しています";
	Effects::createCE_CutInMessage(&page, text, top - 40, 0, black, {255, 80, 80}, 1);
	// The second version returns its view to be added; the other messages get the page directly.
	page.add(Effects::createCE_CutInMessageV2(text, top - 110, 0, 0.8f, {80, 0, 40}, white));
	Effects::createCE_CutInMessageWithImage(
		&page, text, "Images/common/common_white_rect_no_edge_h.png", {300, 40}, {160, top - 180}, 0);
	Effects::createCE_DrawLeftWindowCutIn(&page, text, 240, top - 240, 0, 1);
	Effects::createCE_NotEnoughMoney(&page, {160, top - 290}, 0, 1);
	Effects::createCE_DrawFudeCutIn(&page, top - 320, top - 380, 0);
}

// The bands of brush strokes in their five sizes.
void bands(Gallery& page, int sizeClass)
{
	const float y = ScreenPlaces::middle();
	// Odd sizes pass true and even ones false, so going through the sheets shows both cases. The
	// decoration below goes on the band's child(1), so it depends on how the band is built.
	Layer* band = GameViewUtil::drawCutInFudeLine(&page, sizeClass, y, sizeClass % 2 != 0, true, 0);
	GameViewUtil::addCutInFudeLineDeco(band->child(1), 2, sizeClass, {255, 200, 255}, 0);
}

void petals(Gallery& page, int number)
{
	const float middle = ScreenPlaces::middle();
	// 1 and 2 are the two kinds of petals, and any other number gives the flowing particles.
	if(number == 1)
		page.add(create<SakuraBgView>({.centerPosY = middle, .speed = 1, .sizeH = 200}));
	else if(number == 2)
		page.add(create<SakuraBgHView>({.speed = 1}))->setSakuraColor({255, 150, 180});
	else
		page.add(create<FlowParticleBgView>({.posY = middle}));
}

// A composite effect each second from a higher place.
void timelines(Gallery& page, int)
{
	// The effect's data are loaded before the views, which name it by "spirit_flight" alone.
	EffectLib3Manager::loadEffectVoeftData("voeft/spirit_flight.voeft", true);
	const float top = ScreenPlaces::getScreenTop();
	for(int i = 0; i < 10; ++i)
	{
		// The starts climb from 40 to 400 in steps of 40. The target lies 160 higher, but at most
		// 40 below the top: with a top of 480, the last one goes from 400 to 440 instead of 560.
		const float y = 40 + static_cast<float>(i) * 40;
		page.add(create<SimpleEffectLib3View>({.filePath = "spirit_flight",
												  .startPos = {50, y},
												  .targetPos = {250, std::min(y + 160, top - 40)},
												  .isAutoLoop = false},
					 &page))
			->onStart(static_cast<float>(i));
	}
}

constexpr std::array pages = {GalleryPage{"sparks", sparks}, GalleryPage{"titles", titles},
	GalleryPage{"messages", messages}, GalleryPage{"bands", bands}, GalleryPage{"petals", petals},
	GalleryPage{"timelines", timelines}};
}

std::span<const GalleryPage> galleryEffects()
{
	return pages;
}
