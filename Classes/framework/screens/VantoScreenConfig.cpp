/*
 * Works out from the stage's visible area how 320 logical points lie on it, and blocks touches
 * with layers below the lock root. Each lock adds a layer and each unlock removes one, found by
 * its tag.
 */
#include "VantoScreenConfig.h"

#include "Stage.h"

#include <cmath>
#include <utility>

VantoScreenConfig& VantoScreenConfig::sharedManager()
{
	static VantoScreenConfig screen;
	return screen;
}

void VantoScreenConfig::initScreenConfig()
{
	const Rect visible = Stage::shared().visibleArea();
	visibleOrigin_ = visible.origin();
	margins_ = {(Stage::size.width - visible.width) / 2, (Stage::size.height - visible.height) / 2};
	scale_ = visible.width / 320;
	// Scenes stand on a whole engine point; what that cuts off on the left is added on the right.
	const float cut = visible.x - std::trunc(visible.x);
	// Less than a hundredth of a point is ignored. With visible.x at 10.5 and a width of 640, the
	// scale of 2 grows by 0.5 / 640.
	if(static_cast<int>(cut * 100) != 0)
		scale_ += cut / visible.width;
}

Size VantoScreenConfig::getWinSize()
{
	return Stage::size;
}

void VantoScreenConfig::lockScreen()
{
	if(Node* root = sharedManager().lockRoot())
		root->add(create<ScreenLockLayer>(), 0, ScreenLockLayer::tag);
}

void VantoScreenConfig::lockScreenFor(float seconds, std::function<void()> then)
{
	Node* root = sharedManager().lockRoot();
	// Without a lock root `then` is never called.
	if(!root)
		return;
	ScreenLockLayer* lock = root->add(create<ScreenLockLayer>(), 0, ScreenLockLayer::tag);
	lock->after(seconds, [lock, then = std::move(then)] {
		lock->removeLayer();
		then();
	});
}

void VantoScreenConfig::unLockScreen()
{
	Node* root = sharedManager().lockRoot();
	if(auto* lock = root ? root->child<ScreenLockLayer>(ScreenLockLayer::tag) : nullptr)
		lock->removeLayer();
}

ScreenLockLayer::ScreenLockLayer()
{
	listenToTouchesFirst(-128);
	// Ends a touch that began before the lock.
	Stage::shared().touchCancelled();
}

void ScreenLockLayer::removeLayer()
{
	remove();
}
