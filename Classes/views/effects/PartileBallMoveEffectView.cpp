#include "PartileBallMoveEffectView.h"

#include "Children.h"
#include "GameViewUtil.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

namespace {
constexpr int ballTag = 10000;
}

bool PartileBallMoveEffectView::init(const Params& params)
{
	flightSeconds_ = valueOf(params, "speed").real();
	colour_ = valueOf(params, "color").recordOrEmpty<Colour>();
	ballSize_ = valueOf(params, "ballSize").real();
	const Data& sparkSize = valueOf(params, "particleSize");
	sparkSize_ = sparkSize.isNothing() ? ballSize_ : sparkSize.real();
	from_ = valueOf(params, "initPos").recordOrEmpty<Vec2>();
	to_ = valueOf(params, "targetPos").recordOrEmpty<Vec2>();
	setOpacity(0);
	if(const Data& delay = valueOf(params, "delay"); !delay.isNothing())
		GameViewUtil::execDelayCallBack(this, delay.real(), [this] { createBall(); });
	else
		createBall();
	return true;
}

void PartileBallMoveEffectView::createBall()
{
	putChild(*this, {.frame = StaticEffects::getEftImagePath(5),
						.size = {ballSize_, ballSize_},
						.centre = from_,
						.colour = colour_,
						.tag = ballTag});
	moveBall();
	ViewHelper::viewFade(this, 0.2f, true);
}

void PartileBallMoveEffectView::moveBall()
{
	const Vec2 way = ViewHelper::getScalePos(to_.x - from_.x, to_.y - from_.y);
	const Vec2 bend = VantoUtil::getRandomCrossVec(20, 5, 0, 0);
	Node* ball = child(ballTag);
	ball->run(action::easeInOut(
		action::bezierBy(flightSeconds_, way * 0.3f + Vec2{-bend.x, bend.y}, way * 0.7f + Vec2{bend.x, -bend.y}, way),
		2));
	ball->run(action::scaleTo(flightSeconds_, ball->scale().x * 0.4f, ball->scale().y * 0.4f));
	for(const float share : {0.3f, 0.9f})
		GameViewUtil::execDelayCallBack(this, share * flightSeconds_, [this] { drawParticle(); });
	GameViewUtil::execDelayCallBack(this, flightSeconds_, [this] { ballMoveFinish(); });
}

void PartileBallMoveEffectView::drawParticle()
{
	Node* spark = putChild(*this, {.frame = StaticEffects::getEftImagePath(8),
									  .size = {sparkSize_, sparkSize_},
									  .colour = GameViewUtil::createAddColor(colour_, 30),
									  .opacity = 0});
	// It trails behind the ball.
	spark->setAnchor({0.5f, from_.y < to_.y ? 0.9f : 0.1f});
	spark->setPosition(child(ballTag)->position());
	const Vec2 grown = spark->scale() * 1.5f;
	spark->run(action::together(GameViewUtil::createFadeInOutSequence(flightSeconds_ / 2, flightSeconds_ / 2, 0),
		action::scaleTo(flightSeconds_, grown.x, grown.y)));
}

void PartileBallMoveEffectView::ballMoveFinish()
{
	ViewHelper::viewFadeWithCallBack(this, 0.2f, false, [this] { onFinish(); });
}
