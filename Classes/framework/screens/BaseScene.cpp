#include "BaseScene.h"

#include "VantoScreenConfig.h"
#include "ViewHelper.h"

#include <cmath>

bool BaseScene::init(const SceneStart& start)
{
	parentScene_ = start.director;
	ViewHelper::setContentSize(this, 320, 480);
	const Vec2 origin = VantoScreenConfig::sharedManager().visibleOrigin();
	setPosition({std::trunc(origin.x), origin.y});
	listenToTouches(false);
	return true;
}
