/*
 * Puts an enemy together from picture parts on the base's two layers and keeps it alive with
 * breath and smoke. Each has its own counter in update, which starts the movement at 0 and wraps
 * round, so both begin with the first update and then repeat at different intervals.
 */
#include "QbEnemyNormal.h"

#include "Fades.h"
#include "ViewHelper.h"

namespace {
constexpr int breathPeriod = 242;
constexpr int puffPeriod = 122;
constexpr Colour poweredUp = {255, 0, 255};
}

bool QbEnemyNormal::init(const Options& options)
{
	begin(options, 1.1f, 1.3f);
	for(const ENEMY_PARTS_INFO& part : options.enemyViewInfo.partsList)
	{
		// Offsets count from the middle. For a flipped enemy a part at 30 goes to -30, and its
		// picture is mirrored as well.
		const Vec2 offset = {part.rect.x * lookScale_.x * (isFlip_ ? -1.0f : 1.0f), part.rect.y * lookScale_.y};
		putInto(part.isSubLayer ? *getSmokeNode() : *getMainNode(),
			{.picture = "Images/enemy/" + part.name,
				.size = {part.rect.width * lookScale_.x, part.rect.height * lookScale_.y},
				.centre = middle + offset,
				.colour = part.color,
				.opacity = part.opacity,
				.flippedX = isFlip_});
	}
	finishBuilding();
	return true;
}

void QbEnemyNormal::_execAppearAnim()
{
	fadeIn(this, {.seconds = 2, .delay = 0.4f});
	burst(0.7f, 0.2f);
}

void QbEnemyNormal::onEnemyAtk(float delay)
{
	// Each attacker goes to the same x but keeps its own height.
	const Vec2 place = ViewHelper::getScalePos(200, placementPos().y);
	strike(delay, action::together(action::moveTo(0.2f, place), scaleBy(0.2f, attackScale())));
}

void QbEnemyNormal::onBossPowerUpEvent()
{
	// The parts are coloured and not their layer, whose colour the hit flash and setActiveColor
	// overwrite.
	for(const Ref<Node>& part : getMainNode()->children())
		part->setColour(poweredUp);
}

void QbEnemyNormal::update()
{
	QbEnemyBase::update();
	if(breathFrames_++ == 0)
		breathe();
	if(puffFrames_++ == 0)
		puff();
	breathFrames_ %= breathPeriod;
	puffFrames_ %= puffPeriod;
}

void QbEnemyNormal::breathe()
{
	// Starting from the plain size keeps the breaths alike, even if the last one hadn't quite
	// ended.
	getMainNode()->setScale(1);
	getMainNode()->run(action::sequence(action::scaleTo(2, 1.01f, 1.02f), action::scaleTo(2, 1, 1)));
}

// It rises while it grows and fades.
void QbEnemyNormal::puff()
{
	Node* smoke = getSmokeNode();
	smoke->setScale(1);
	// A puff ends transparent, which hides this jump back to the start.
	smoke->setPosition({});
	smoke->run(
		action::together(action::scaleTo(2, 1.1f, 1.1f), action::sequence(action::fadeTo(1, 255), action::fadeTo(1, 0)),
			action::moveTo(2, ViewHelper::getScalePos(0, 15))));
}
