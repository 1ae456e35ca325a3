#pragma once

#include "AlphaLayer.h"

// A glowing ball that flies in a curve to its target, drops two sparks on the way, and vanishes.
class PartileBallMoveEffectView : public AlphaLayer
{
public:
	struct Options
	{
		// Seconds of flight.
		float speed = 1;
		float ballSize = 0;
		// As large as the ball when it isn't given.
		float particleSize = 0;
		Colour color;
		Vec2 initPos;
		Vec2 targetPos;
		float delay = 0;
	};
	bool init(const Options& options);
	void createBall();
	void moveBall();
	void ballMoveFinish();
	void drawParticle();
	void onFinish() { remove(); }

private:
	Options options_;
};
