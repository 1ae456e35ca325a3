#pragma once

#include "Layer.h"

#include <functional>

// The one place that knows how the 320 points of every screen's width lie on this window.
class VantoScreenConfig : public Object
{
public:
	static VantoScreenConfig& sharedManager();
	bool init() { return true; }
	// Reads the stage; once, before the first scene.
	void initScreenConfig();

	// Engine points for one logical point.
	float scale() const { return scale_; }
	// Of the banner strip, in logical points.
	static constexpr float bannerHeight = 50;
	// By how much the scene is raised over it.
	float bannerOffset() const { return bannerOffset_; }
	void setBannerOffset(float offset) { bannerOffset_ = offset; }
	Vec2 visibleOrigin() const { return visibleOrigin_; }
	Vec2 margins() const { return margins_; }
	// Touch blockers are placed below it.
	void setLockRoot(Node* root) { lockRoot_ = root; }
	Node* lockRoot() const { return lockRoot_; }

	static Size getWinSize();
	// Blocks every touch until it is unlocked as often as it was locked.
	static void lockScreen();
	static void unLockScreen();
	// Unlocks by itself, and then goes on: whoever has asked for it may have left by then.
	static void lockScreenFor(float seconds, std::function<void()> then);

private:
	Node* lockRoot_ = nullptr;
	float scale_ = 1;
	float bannerOffset_ = 0;
	Vec2 visibleOrigin_;
	Vec2 margins_;
};

// Takes every touch before anything else hears of it.
class ScreenLockLayer : public Layer
{
public:
	static constexpr int tag = 10000;

	ScreenLockLayer();
	void removeLayer();
};
