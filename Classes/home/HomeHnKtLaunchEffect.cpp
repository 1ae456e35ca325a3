/*
 * Lays pink lights over the home, plays one sound and fades away. init just holds the sound, so
 * nothing is seen or heard until somebody calls drawStartWithDelay. The age decides which pictures
 * join the common light.
 */
#include "HomeHnKtLaunchEffect.h"

#include "GameViewUtil.h"
#include "HomeCalc.h"
#include "SoundProManager.h"
#include "VantoGameData.h"

namespace {
constexpr std::string_view sound = "Sounds/se/battle/se_launch_combo.mp3";
constexpr Colour pink = {255, 200, 255};
}

bool HomeHnKtLaunchEffect::init()
{
	hold(sound);
	return true;
}

void HomeHnKtLaunchEffect::drawStartWithDelay(float delay)
{
	after(delay, [this] { drawStart(); });
}

void HomeHnKtLaunchEffect::drawStart()
{
	constexpr float smokeSeconds = 1.5f;
	constexpr float shownSeconds = 1.8f;
	// Colour and opacity are set here for all lights, so whatever a caller puts into these two is
	// overwritten.
	const auto shine = [this](Child light, Vec2 growth) {
		light.colour = pink;
		light.opacity = 0;
		GameViewUtil::execLikeSmokeAnim(put(light), smokeSeconds, Vec2{1, 1}, growth);
	};
	// The anchor is the middle of the lower edge, so a light that grows keeps its foot and spreads
	// upward.
	const auto shineUpward = [&](std::string_view frame, Size size, float x, Vec2 growth) {
		shine({.frame = frame, .size = size, .origin = {x, 0}, .anchor = {0.5f, 0}}, growth);
	};
	constexpr Vec2 little = {1.2f, 1.2f};
	shineUpward(StaticEffects::getEftImagePath(5), {320, 140}, 180, {1.2f, 3});
	switch(VantoGameData::getCurrentWorldLine())
	{
	case WorldLine::Kyoto:
		shine(
			{.frame = "home_hn_kt_eft1.png", .size = {165, 230}, .centre = HomeCalc::getHomeTempleCenterPos()}, little);
		shine(
			{.frame = "home_hn_kt_eft2.png", .size = {320, 210}, .centre = HomeCalc::getHomeFloorCenterPos()}, little);
		break;
	case WorldLine::Heian:
		shineUpward("hn_kt_eft_v2.png", {320, 270}, 160, little);
		break;
	default:
		shineUpward("hn_kt_eft_v3.png", {320, 270}, 160, little);
	}
	SoundProManager::sharedManager().playSe(sound, false);
	// The lights need 1.5 seconds, so the fading starts after them and ends 2.1 seconds after the
	// drawing.
	after(shownSeconds, [this] { fadeAway(this, {.seconds = 0.3f}); });
}
