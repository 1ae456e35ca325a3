/*
 * Builds the small views that mark enemies in a battle: a glowing guard, an element icon and the
 * darkening shown while a target is chosen. All build their parts in init; the guard then animates
 * itself frame by frame, while guard and icon keep their last state, so that a repeated call with
 * the same value changes nothing.
 */
#include "EnemyMarks.h"

#include "BattleCalc.h"
#include "CommonEffectCreator.h"
#include "CommonKtAttrIcon.h"
#include "DeluxeFudeLabelView.h"
#include "EnemyElement.h"
#include "Fades.h"
#include "KotodamaManager.h"
#include "Label.h"
#include "ScreenPlaces.h"
#include "Sprite.h"
#include "ViewHelper.h"

#include <algorithm>
#include <utility>

namespace {
constexpr int glowPeriod = 120;

// Armour and mirrors have colours of their own.
struct ElementLook
{
	Colour picture = white;
	Colour ground;
	Colour frame = white;
};

ElementLook lookOf(int code)
{
	// The unknown code is sorted out before EnemyElement reads it. Mirror is asked before armour,
	// so a code with both gets the mirror's colours.
	if(code == QbEnemyElemIcon::unknown)
		return {.ground = {70, 70, 70}};
	const EnemyElement element = EnemyElement::of(code);
	if(element.isMirror)
		return {{128, 128, 255}, {50, 40, 50}, {160, 160, 255}};
	if(element.isArmoured)
		return {{255, 128, 128}, {40, 40, 40}, {255, 0, 0}};
	return {.ground = KotodamaManager::getKotodamaCategoryColor(1, 0)};
}
}

// --- Guards

bool QbEnemyGuardCountIcon::init()
{
	constexpr Points foot = {5, 1};
	ViewHelper::setContentSize(this, 10, 10);
	put({.frame = "qb_enemy_week_count_icon.png", .size = {10, 10}, .origin = foot, .anchor = {0.5f, 0}});
	for(Glow& glow : glows_)
		glow.node = put({.frame = "qb_enemy_week_count_icon_eft.png",
			.size = {12, 12},
			.origin = foot,
			.anchor = {0.5f, 0.2f},
			.colour = {255, 220, 220},
			.opacity = 0});
	// Half a period behind: it waits 60 frames below 0, so one glow is brightest while the other
	// is dark.
	glows_[1].frames = -glowPeriod / 2;
	setUpdating(true);
	return true;
}

void QbEnemyGuardCountIcon::update()
{
	constexpr float growth = 0.0004f;
	for(Glow& glow : glows_)
	{
		++glow.frames;
		if(glow.frames < 0)
			continue;
		const int half = glowPeriod / 2;
		// Rises from 0 to 60 at mid-period and falls back. Times five and clamped, the opacity is
		// full from frame 51 to 69 and 0 again at frame 120, so the jump back to the start size
		// isn't seen.
		const int level = half - std::abs(glow.frames - half);
		const float grown = growth * static_cast<float>(glow.frames);
		glow.node->setScale(1 + grown / glow.node->fit().x, 1 + grown / glow.node->fit().y);
		glow.node->setOpacity(std::clamp(level * 5, 0, 255));
		if(glow.frames >= glowPeriod)
			glow.frames = 0;
	}
}

void QbEnemyGuardCountIcon::show(bool isBroken)
{
	if(std::exchange(isBroken_, isBroken) != isBroken)
		fadeTo(this, isBroken ? 0 : 255);
}

// --- Elements

bool QbEnemyElemIcon::init()
{
	constexpr int size = 20;
	ViewHelper::setContentSize(this, size, size);
	const auto icon = create<CommonKtAttrIcon>(size);
	icon->addBgRect();
	icon->getBgRect()->setOpacity(240);
	icon_ = icon.get();
	put({.view = icon, .centre = {10, 10}});
	return true;
}

void QbEnemyElemIcon::reDrawElement(int code)
{
	const int before = std::exchange(code_, code);
	// As code_ starts at 0, a first call with 0 draws nothing.
	if(before == code)
		return;
	const ElementLook look = lookOf(code);
	if(code == unknown)
		icon_->reDrawIconAsUnknown();
	else
		icon_->reDrawKtAttrIcon({EnemyElement::of(code).element, 0, 0}, 1);
	icon_->getMainImage()->setColour(look.picture);
	icon_->getBgRect()->setColour(look.ground);
	icon_->getRectFrame()->setColour(look.frame);
	// The first drawing comes from 0 and has no sparkle; unknown is -1, so revealing an element
	// does.
	if(before)
		CommonEffectCreator::createCE_Touch(this, {10, 10}, {60, 60}, {250, 0, 0}, 0, 0);
}

// --- Aiming

bool QbEnemyTargetingMask::init()
{
	const float height = ScreenPlaces::getScreenTop();
	put({.frame = "qb_enemy_targeting_mask.png",
		.size = {320, height},
		.centre = {160, height / 2},
		.colour = black,
		.opacity = 128});
	const auto title = create<DeluxeFudeLabelView>({.str = "対象選択", .fudeSize = {200, 40}});
	title->isAutoHide = false;
	title->getFude()->setColour(black);
	title->getMainLabel()->setColour({255, 60, 60});
	title->onStart();
	put({.view = title,
		.centre = {200, BattleCalc::getBattleAreaTopY() - 0.7f * BattleCalc::getBattleAreaSize().height}});
	// Set after the parts are in, so that mask and title fade in together.
	setOpacity(0);
	fadeIn(this);
	return true;
}
