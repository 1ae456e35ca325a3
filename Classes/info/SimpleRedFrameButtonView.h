#pragma once

#include "AlphaLayer.h"

class Button;

// A wide button in a red frame, lit while it is pressed.
class SimpleRedFrameButtonView : public AlphaLayer
{
public:
	// With the button's number.
	static constexpr Event<int> pressed = "onRedFrameButton";
	static constexpr Size size = {320, 50};

	struct Options
	{
		int buttonId = 0;
	};
	bool init(const Options& options);
	void enableButton(bool isEnabled);

private:
	Button* button_ = nullptr;
};
