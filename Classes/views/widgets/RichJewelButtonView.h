#pragma once

#include "AlphaLayer.h"

// A jewel button with a pulsing glow behind it.
class RichJewelButtonView : public AlphaLayer
{
public:
	// With the view itself.
	static constexpr Event<RichJewelButtonView*> pressed = "onRichJewelButton";

	struct Options
	{
		int buttonSize = 0;
		std::string_view buttonName;
		// Seconds from pulse to pulse.
		float speed = 1;
		// Tells one button from another.
		int buttonId = 0;
	};
	bool init(const Options& options);
	void onButton();
	void startIdleAnim();
	// Pressable alone; it looks the same.
	void setButtonState(bool on);
	// Pressable and seen, or neither.
	void setStateWithAnim(bool on);
	void setStateNoAnim(bool on);

	int buttonId = 0;

private:
	float period_ = 0;
};
