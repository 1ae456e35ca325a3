#pragma once

#include "AlphaLayer.h"

// The mark that asks for a touch. It only shows: whoever waits takes the touch.
class CommonTapButton : public AlphaLayer
{
public:
	// 25 points square times a factor.
	bool init(float sizeFactor);
	void startIdleAnim();
	// Asks for a touch at this place.
	void appearAt(Vec2 middle);
	// Fades it out; it may be started again.
	void stopAnim();
	void changeBgColor(Colour colour);
	void changeEftColor(Colour colour);
	// The look that nearly every screen gives it.
	void setBasicParam();

	// How far the glow grows in one pulse.
	float pulseScale = 1.5f;
};
