#pragma once

#include "AlphaLayer.h"

class Sprite;

// A jewel button inside a magic ring.
class MagicRingButtonView : public AlphaLayer
{
public:
	// With the button's id.
	static constexpr std::string_view pressed = "onMagicRingButton";

	// "buttonSize", "ringType" (0 or 1), "buttonName".
	bool init(const Params& params, VantoCallBack* owner);
	void onButton();
	void setButtonState(bool on);
	Sprite* getFrameImage() const;

	int buttonId = 0;

private:
	VantoCallBack* owner_ = nullptr;
};
