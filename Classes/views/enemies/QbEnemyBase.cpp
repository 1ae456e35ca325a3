/*
 * Holds what the enemy views share: two layers for their pictures and the movements between their
 * place and the attack. A derived view calls begin, fills the layers and then calls
 * finishBuilding, which hides it and starts the updates. After the entrance onEnemyReady brings it
 * to its place and size; strike and onEnemyAtk_Finish lead it out and back. Death hides the view
 * without removing it, so a rebirth can show it again.
 */
#include "QbEnemyBase.h"

#include "CommonEffectCreator.h"
#include "EnemyPlaces.h"
#include "Fades.h"
#include "GameViewUtil.h"
#include "ViewHelper.h"

namespace {
constexpr float startScale = 0.8f;
constexpr int attackZ = 10000;
// Frames in which no second flash begins.
constexpr int hitRest = 6;
constexpr Colour struck = {255, 0, 0};
constexpr Colour waiting = {128, 128, 128};
}

void QbEnemyBase::begin(const Options& options, float readyScale, float attackScale)
{
	ViewHelper::setContentSize(this, area.width, area.height);
	look_ = options.enemyViewInfo;
	indexNumber_ = options.indexNumber;
	isFlip_ = options.detailInfo.isFlip;
	// This stays unscaled; each movement to it goes through getScalePos first.
	placementPos_ = enemyPlaces::start + options.detailInfo.pos;
	lookScale_ = options.detailInfo.scale * look_.scale;
	readyScale_ = readyScale;
	attackScale_ = attackScale;
	// The layers pass their colour on to their children, so tinting the main one for a hit or a
	// waiting enemy reaches the pictures in it.
	for(const int tag : {mainTag, smokeTag})
		add(ViewHelper::createBaseLayer(), ownZ, tag)->setCascadesColour(true);
}

void QbEnemyBase::finishBuilding()
{
	setAnchor({0.5f, 0.5f});
	setOpacity(0);
	setScale(startScale);
	setUpdating(true);
}

ActionPtr QbEnemyBase::scaleBy(float seconds, float factor) const
{
	return action::scaleTo(seconds, factor, factor);
}

void QbEnemyBase::burst(float speed, float delay)
{
	CommonEffectCreator::createCE_HugeParticle_Rect(this, middle - Vec2{0, 40}, speed, {1.2f, 1.2f}, black, delay);
}

void QbEnemyBase::showAtOnce(float delay, float seconds)
{
	fadeIn(this, {.seconds = seconds, .delay = delay});
	// Size and place are set directly, so only the fade is seen and onEnemyReady isn't needed to
	// bring it there.
	setScale(readyScale_);
	setPosition(ViewHelper::getScalePos(placementPos_.x, placementPos_.y));
	burst(1, 0);
}

void QbEnemyBase::execAppearAnim(float delay)
{
	after(delay, [this] { _execAppearAnim(); });
}

void QbEnemyBase::onEnemyReady()
{
	const Vec2 place = ViewHelper::getScalePos(placementPos_.x, placementPos_.y);
	run(action::easeOut(action::moveTo(0.3f, place), 2));
	run(scaleBy(0.4f, readyScale_));
	burst(0.5f, 0.1f);
}

void QbEnemyBase::strike(float delay, ActionPtr move)
{
	// It comes to the front only after the wait, right before it moves.
	run(action::sequence(
		action::wait(delay), action::call([this] { setZ(attackZ); }), action::easeOut(std::move(move), 4)));
}

void QbEnemyBase::onEnemyAtk_Finish(float delay)
{
	const Vec2 place = ViewHelper::getScalePos(placementPos_.x, placementPos_.y);
	// The old z order returns last, so that it doesn't slip behind the others on its way back.
	run(action::sequence(action::wait(delay), action::together(action::moveTo(0.2f, place), scaleBy(0.2f, readyScale_)),
		action::call([this] { setZ(baseZ_); })));
}

void QbEnemyBase::onReceiveBattleHitEvent()
{
	// After a hit the next six updates must pass before another can flash and shake, so quick hits
	// don't pile up actions.
	if(hitCooldown_ > 0)
		return;
	hitCooldown_ = hitRest;
	getMainNode()->run(action::sequence(action::tintTo(0.1f, struck), action::tintTo(0.3f, white)));
	run(GameViewUtil::createShakeAnim(ViewHelper::getScalePos(placementPos_.x, placementPos_.y), 0.05f, {3, 5}));
}

void QbEnemyBase::onEnemyDead()
{
	if(isDead_)
		return;
	isDead_ = true;
	fadeOut(this, {.seconds = 0.4f});
	// The flag is read when the time is up, not now: an enemy reborn within the half second stays
	// visible. The fade of 0.4 seconds is over by then.
	after(0.5f, [this] { setVisible(!isDead_); });
}

void QbEnemyBase::onEnemyReborn()
{
	isDead_ = false;
	setVisible(true);
	fadeIn(this, {.seconds = 0.3f});
}

void QbEnemyBase::execFade(bool in, float delay)
{
	fadeTo(this, in ? 255 : 0, {.delay = delay});
}

void QbEnemyBase::setActiveColor(bool active)
{
	getMainNode()->setColour(active ? white : waiting);
}

void QbEnemyBase::initZOrder(int z)
{
	baseZ_ = z;
	setZ(z);
}

void QbEnemyBase::update()
{
	if(hitCooldown_ > 0)
		--hitCooldown_;
}
