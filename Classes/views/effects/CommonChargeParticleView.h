#pragma once

#include "AlphaLayer.h"

// Two glows that take turns in shrinking toward their middle, as if power was gathered there.
class CommonChargeParticleView : public AlphaLayer
{
public:
	// "sizeCoef", "animSpeed" (seconds).
	bool init(const Params& params);
	void startIdleAnim();
	void changeEftColor(Colour colour);
	void changeEftImage(std::string_view path);

private:
	float pulseSeconds_ = 0;
	int next_ = 0;
	Vec2 glowScale_;
};
