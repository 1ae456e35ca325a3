/*
 * Places a scene at the window's visible origin and keeps its director, so parentScene() is null
 * until init has run.
 */
#include "BaseScene.h"

#include "ScreenPlaces.h"
#include "VantoScreenConfig.h"
#include "ViewHelper.h"

#include <cmath>

bool BaseScene::init(const SceneStart& start)
{
	parentScene_ = start.director;
	ViewHelper::setContentSize(this, 320, 480);
	const Vec2 origin = VantoScreenConfig::sharedManager().visibleOrigin();
	// Only x loses its fraction: 10.7 becomes 10, while y stays as it is.
	setPosition({std::trunc(origin.x), origin.y});
	listenToTouches(false);
	return true;
}

void BaseScene::putDeveloperButton(std::string_view text, float x, OnPress onPress)
{
	constexpr int topmost = 100000;
	put({.view = ViewHelper::createDebugStringButton(text, std::move(onPress), 0, {80, 60}),
		.centre = {x, ScreenPlaces::heightOf(460)},
		.z = topmost});
}
