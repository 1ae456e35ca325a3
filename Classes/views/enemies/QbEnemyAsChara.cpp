/*
 * Shows an enemy as a character portrait whose eyes and mouth follow the fight. The portrait is
 * built into the base's main node, and the attack and hit methods add a face to the movements of
 * the base. Attacking and hurt faces go back to the calm one after a countdown in update, or
 * earlier when the attack finishes.
 */
#include "QbEnemyAsChara.h"

#include "CharaManager.h"
#include "Fades.h"
#include "FullCharaView.h"

#include <array>

namespace {
constexpr int portraitTag = 1;
// Counted in calls of update, not in seconds.
constexpr int faceSeconds = 60;
constexpr Colour shaded = {230, 180, 180};
constexpr Colour ominous = {80, 0, 0};
constexpr std::string_view blackCat = "shion_w372";

using enum CharaPortrait::Eye;
using enum CharaPortrait::Mouth;

struct Look
{
	int eye = NormalEye;
	int mouth = NormalMouth;
};

struct Faces
{
	int charaId = 0;
	// Calm, attacking, hurt.
	std::array<Look, 3> looks;
};

// The row for anybody else must stay the last, since the search falls back on it.
constexpr std::array faces = {
	Faces{5, {{{NormalEye, PoutingMouth}, {NarrowEye, PoutingMouth}, {ClosedEye, PoutingMouth}}}},
	Faces{9, {{{NarrowEye, PoutingMouth}, {NarrowEye, OpenMouth}, {ClosedEye, PoutingMouth}}}},
	// Anybody else.
	Faces{0, {{{NormalEye, NormalMouth}, {NarrowEye, PoutingMouth}, {ClosedEye, PoutingMouth}}}},
};
}

bool QbEnemyAsChara::init(const Options& options)
{
	begin(options, 1.05f, 1.1f);
	charaId_ = options.enemyViewInfo.charaId;
	FullCharaView* portrait =
		getMainNode()->add(create<FullCharaView>({.charaId = charaId_, .sizeCoef = lookScale_.x}), ownZ, portraitTag);
	portrait->setAllColor(shaded);

	constexpr int tenta = 9;
	// Number 9 is left out, so that portrait turns only when isFlip_ is set and gets no ominous
	// outline.
	const bool isSpirit = charaId_ >= 1 && charaId_ <= CharaManager::mainCharacters && charaId_ != tenta;
	// Its face is elsewhere once it looks the other way.
	portrait->setFlip(isSpirit || isFlip_);
	portrait->setPosForFaceCenter(middle, {0.5f, 0.5f}, false);
	if(isSpirit)
	{
		Sprite* outline = portrait->createSuperFrameImage(0);
		outline->setColour(ominous);
		outline->setOpacity(200);
	}
	else if(options.enemyViewInfo.name == blackCat)
		portrait->createSuperFrameImage(1);
	finishBuilding();
	showFace(Idle);
	return true;
}

FullCharaView* QbEnemyAsChara::portrait() const
{
	return getMainNode()->child<FullCharaView>(portraitTag);
}

void QbEnemyAsChara::showFace(Face face)
{
	// The search stops before the last row and returns that one when no number matches, so the
	// result can always be read.
	const auto row = std::find_if(
		faces.begin(), faces.end() - 1, [this](const Faces& candidate) { return candidate.charaId == charaId_; });
	// The order of Face is the order of the looks: 0 calm, 1 attacking, 2 hurt.
	const Look look = row->looks[face];
	portrait()->reDrawEye(look.eye);
	portrait()->reDrawMouse(look.mouth);
	faceFrames_ = face == Idle ? 0 : faceSeconds;
}

void QbEnemyAsChara::_execAppearAnim()
{
	fadeIn(this, {.delay = 1});
	burst(0.7f, 0.2f);
}

void QbEnemyAsChara::onEnemyAtk(float delay)
{
	strike(delay, action::together(action::moveTo(0.2f, position() - Vec2{20, 0}), scaleBy(0.2f, attackScale())));
	showFace(Attacking);
}

void QbEnemyAsChara::onEnemyAtk_Finish(float delay)
{
	QbEnemyBase::onEnemyAtk_Finish(delay);
	// The face is calm at once, while the way back still waits for the delay.
	showFace(Idle);
}

void QbEnemyAsChara::onReceiveBattleHitEvent()
{
	QbEnemyBase::onReceiveBattleHitEvent();
	// The face changes, and its countdown starts anew, even for a hit that the base passes over
	// because another came just before.
	showFace(Hurt);
}

void QbEnemyAsChara::update()
{
	QbEnemyBase::update();
	if(faceFrames_ > 0 && --faceFrames_ == 0)
		showFace(Idle);
}
