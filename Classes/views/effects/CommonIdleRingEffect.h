#pragma once

#include "AlphaLayer.h"

// A ring of light that pulses without end.
class CommonIdleRingEffect : public AlphaLayer
{
public:
	// 100 points square times a factor.
	bool init(float sizeFactor);
	void startIdleAnim();
	void stopAnim();
	void changeEftColor(Colour colour);

private:
	Vec2 glowScale_;
};
