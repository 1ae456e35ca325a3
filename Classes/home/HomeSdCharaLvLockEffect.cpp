/*
 * Lets two pairs of nodes, lights and signs, rise and fade in turn for as long as the layer
 * updates. update() asks each Pair whether a node is due, and rise() or showSign() then resets
 * that node and starts its two-second actions with slightly random size.
 */
#include "HomeSdCharaLvLockEffect.h"

#include "GameViewUtil.h"
#include "Random.h"
#include "ScreenPlaces.h"
#include "ViewHelper.h"

namespace {
constexpr float seconds = 2;
}

bool HomeSdCharaLvLockEffect::init()
{
	ViewHelper::setContentSize(this, 100, 100);
	for(Node*& light : lights_.nodes)
		light = put({.frame = StaticEffects::getEftImagePath(5),
			.size = {100, 80},
			.origin = {50, 0},
			.anchor = {0.5f, 0},
			.colour = {255, 200, 255},
			.opacity = 0});
	for(Node*& sign : signs_.nodes)
		sign =
			put({.picture = "Images/feed/chara_lv_lock_text.png", .size = {17, 31}, .centre = {50, 50}, .opacity = 0});
	// The negative start holds back the first sign for 20 to 49 updates, while the first light
	// starts at once.
	signs_.frame = -20 - Random::next() % 30;
	setUpdating(true);
	return true;
}

// Due when the counter stands at 0, then once every 60 calls. The two nodes alternate, so each has
// 120 calls before its next turn.
Node* HomeSdCharaLvLockEffect::Pair::step()
{
	constexpr int period = 60;
	const bool isDue = frame == 0;
	if(++frame == period)
		frame = 0;
	return isDue ? nodes[next++ % nodes.size()] : nullptr;
}

void HomeSdCharaLvLockEffect::update()
{
	if(Node* light = lights_.step())
		rise(light);
	if(Node* sign = signs_.step())
		showSign(sign);
}

void HomeSdCharaLvLockEffect::rise(Node* light)
{
	const Vec2 chance = ScreenPlaces::getRandomCrossVec(10, 10, 0, 0) * 0.01f;
	light->stopActions();
	light->setOpacity(0);
	light->setScale(1, 0.8f - chance.y);
	// moveBy is relative: without this reset the light would climb further with each turn.
	ViewHelper::setOrigin(light, 50, 0, true);
	light->run(GameViewUtil::createFadeInOutSequence(1, 1, 0));
	light->run(action::scaleTo(seconds, 1.3f + chance.x, 2 + chance.y));
	light->run(action::moveBy(seconds, {0, ViewHelper::getScalePosY(3 + 2 * chance.y)}));
}

void HomeSdCharaLvLockEffect::showSign(Node* sign)
{
	const Vec2 place = Vec2{50, 50} + ScreenPlaces::getRandomCrossVec(30, 20, 0, 0);
	const Vec2 chance = ScreenPlaces::getRandomCrossVec(10, 10, 0, 0);
	sign->stopActions();
	sign->setOpacity(0);
	sign->setScale(1 + 0.02f * chance.x, 1 + 0.01f * chance.y);
	ViewHelper::setCenter(sign, place.x, place.y);
	sign->run(GameViewUtil::createFadeInOutSequence(1, 1, 0));
	sign->run(action::moveBy(seconds, {0, ViewHelper::getScalePosY(10)}));
}
