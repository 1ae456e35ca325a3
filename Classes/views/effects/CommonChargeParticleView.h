#pragma once

#include "AlphaLayer.h"

// Two glows that take turns in shrinking toward their middle, as if power was gathered there.
class CommonChargeParticleView : public AlphaLayer
{
public:
	struct Options
	{
		float sizeCoef = 1;
		// Seconds of a pulse.
		float animSpeed = 1;
	};
	bool init(const Options& options);
	void startIdleAnim();
	void changeEftColor(Colour colour);
	void changeEftImage(std::string_view path);

private:
	float pulseSeconds_ = 0;
	int next_ = 0;
};
