#pragma once

#include "AlphaLayer.h"

// A jewel button with a pulsing glow behind it.
class RichJewelButtonView : public AlphaLayer
{
public:
	// With the view itself.
	static constexpr std::string_view pressed = "onRichJewelButton";

	// "buttonSize", "buttonName", and "speed": the seconds from pulse to pulse.
	bool init(const Params& params, VantoCallBack* owner);
	void onButton();
	void startIdleAnim();
	// Pressable alone; it looks the same.
	void setButtonState(bool on);
	// Pressable and seen, or neither.
	void setStateWithAnim(bool on);
	void setStateNoAnim(bool on);

private:
	VantoCallBack* owner_ = nullptr;
	float period_ = 0;
	Vec2 glowScale_;
};
