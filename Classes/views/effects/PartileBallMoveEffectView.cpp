/*
 * Sends one ball from its start to its target and times the rest by that flight. Creating the
 * ball, at once or after the delay, starts the movement and fades the layer in. Timers set at the
 * same moment drop the sparks and end the flight, after which the layer fades out and removes
 * itself.
 */
#include "PartileBallMoveEffectView.h"

#include "Fades.h"
#include "GameViewUtil.h"
#include "ScreenPlaces.h"
#include "ViewHelper.h"

namespace {
constexpr int ballTag = 10000;
}

bool PartileBallMoveEffectView::init(const Options& options)
{
	options_ = options;
	if(options_.particleSize == 0)
		options_.particleSize = options_.ballSize;
	setOpacity(0);
	if(options.delay > 0)
		after(options.delay, [this] { createBall(); });
	else
		createBall();
	return true;
}

void PartileBallMoveEffectView::createBall()
{
	put({.frame = StaticEffects::getEftImagePath(5),
		.size = {options_.ballSize, options_.ballSize},
		.centre = options_.initPos,
		.colour = options_.color,
		.tag = ballTag});
	moveBall();
	fadeIn(this);
}

void PartileBallMoveEffectView::moveBall()
{
	const Vec2 way =
		ViewHelper::getScalePos(options_.targetPos.x - options_.initPos.x, options_.targetPos.y - options_.initPos.y);
	// The two control points are shifted in opposite directions, so the path sways to one side and
	// then to the other, differently each time.
	const Vec2 bend = ScreenPlaces::getRandomCrossVec(20, 5, 0, 0);
	Node* ball = child(ballTag);
	ball->run(action::easeInOut(
		action::bezierBy(options_.speed, way * 0.3f + Vec2{-bend.x, bend.y}, way * 0.7f + Vec2{bend.x, -bend.y}, way),
		2));
	ball->run(action::scaleTo(options_.speed, 0.4f, 0.4f));
	// With a flight of 2 seconds the sparks come at 0.6 and 1.8. The second would last until 3.8,
	// but goes with the layer when that fades out.
	for(const float share : {0.3f, 0.9f})
		after(share * options_.speed, [this] { drawParticle(); });
	after(options_.speed, [this] { ballMoveFinish(); });
}

void PartileBallMoveEffectView::drawParticle()
{
	Node* spark = put({.frame = StaticEffects::getEftImagePath(8),
		.size = {options_.particleSize, options_.particleSize},
		.colour = GameViewUtil::createAddColor(options_.color, 30),
		.opacity = 0});
	// It trails behind the ball.
	spark->setAnchor({0.5f, options_.initPos.y < options_.targetPos.y ? 0.9f : 0.1f});
	spark->setPosition(child(ballTag)->position());
	spark->run(action::together(GameViewUtil::createFadeInOutSequence(options_.speed / 2, options_.speed / 2, 0),
		action::scaleTo(options_.speed, 1.5f, 1.5f)));
}

void PartileBallMoveEffectView::ballMoveFinish()
{
	fadeOut(this, {.then = [this] { onFinish(); }});
}
