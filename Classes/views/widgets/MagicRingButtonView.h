#pragma once

#include "AlphaLayer.h"

class Sprite;

// A jewel button inside a magic ring.
class MagicRingButtonView : public AlphaLayer
{
public:
	// With the button's id.
	static constexpr Event<int> pressed = "onMagicRingButton";

	struct Options
	{
		int buttonSize = 0;
		std::string_view buttonName;
		// 0 or 1.
		int ringType = 0;
	};
	bool init(const Options& options);
	void onButton();
	void setButtonState(bool on);
	Sprite* getFrameImage() const;

	int buttonId = 0;
};
