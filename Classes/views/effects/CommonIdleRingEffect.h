#pragma once

#include "AlphaLayer.h"

// A ring of light that pulses without end.
class CommonIdleRingEffect : public AlphaLayer
{
public:
	struct Options
	{
		// Of 100 points square.
		float sizeCoef = 1;
	};
	bool init(const Options& options);
	void startIdleAnim();
	void stopAnim();
	void changeEftColor(Colour colour);
};
