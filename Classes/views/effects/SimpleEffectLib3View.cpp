#include "SimpleEffectLib3View.h"

#include "GameViewUtil.h"
#include "Stage.h"

#include <cmath>

Ref<SimpleEffectLib3View> SimpleEffectLib3View::createSimpleEffect(
	Vec2 position, std::string_view fileKey, VantoCallBack* owner, bool isAutoLoop)
{
	return createSimpleEffectWithTarget(position, position, fileKey, owner, isAutoLoop);
}

Ref<SimpleEffectLib3View> SimpleEffectLib3View::createSimpleEffectWithTarget(
	Vec2 position, Vec2 target, std::string_view fileKey, VantoCallBack* owner, bool isAutoLoop)
{
	return create<SimpleEffectLib3View>(position, target, fileKey, owner, isAutoLoop);
}

bool SimpleEffectLib3View::init(
	Vec2 position, Vec2 target, std::string_view fileKey, VantoCallBack* owner, bool isAutoLoop)
{
	const auto whole = [](Vec2 place) { return Vec2{std::trunc(place.x), std::trunc(place.y)}; };
	EffectLib3BaseView::init(fileKey, whole(position), whole(target), owner);
	if(isAutoLoop)
		startAutoLoop();
	return true;
}

void SimpleEffectLib3View::onStart(float delay)
{
	if(delay > 0)
		GameViewUtil::execDelayCallBack(this, delay, [this] { startAutoLoop(); });
	else
		startAutoLoop();
}

void SimpleEffectLib3View::onFrame()
{
	// The game's time, which stands still in the background as the actions do.
	onFrameCallBack(static_cast<double>(Stage::shared().steps()) / 60);
}
