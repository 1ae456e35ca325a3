#pragma once

#include "AlphaLayer.h"

// The arrow that turns a page: it bobs and breathes smoke while it waits.
class SmokePageButton : public AlphaLayer
{
public:
	// With whether it leads on.
	static constexpr Event<bool> pressed = "onPageButton";

	struct Options
	{
		bool isForward = false;
	};
	bool init(const Options& options);
	bool isForward() const { return isForward_; }
	void setPos(Vec2 place);
	void startIdleAnim();
	void onButton();
	// Pressable and seen, or neither.
	void setStateWithAnim(bool on);
	void setStateNoAnim(bool on);
	// Pressable alone.
	void setButtonState(bool on);

private:
	bool isForward_ = false;
	Vec2 restPosition_;
};
