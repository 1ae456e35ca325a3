#pragma once

#include "AlphaLayer.h"

// A glowing ball that flies in a curve to its target, drops two sparks on the way, and vanishes.
class PartileBallMoveEffectView : public AlphaLayer
{
public:
	// "speed" (seconds of flight), "color" (a Colour), "ballSize", "initPos" and "targetPos" (points); "particleSize"
	// and "delay" when present.
	bool init(const Params& params);
	void createBall();
	void moveBall();
	void ballMoveFinish();
	void drawParticle();
	void onFinish() { remove(); }

private:
	float flightSeconds_ = 0;
	Colour colour_;
	float ballSize_ = 0;
	float sparkSize_ = 0;
	Vec2 from_;
	Vec2 to_;
};
