#pragma once

#include "AlphaLayer.h"

#include <set>

// Runs around the ring, one step each time it is told to, and stumbles where it is held up.
class Qb_ReelNeedle : public AlphaLayer
{
public:
	bool init();
	// One frame.
	void step();
	void onStartNeedle();
	void onStopNeedle();
	// Degrees a step, before the player's difficulty slows it down.
	void setNeedleSpeed(float speed);
	// Holds it up over a place's first piece.
	void addDebuffRad(int placeDegrees);
	void clearDebuffRad() { stallCentres_.clear(); }
	float angle() const { return angle_; }

private:
	void calcPos();

	float angle_ = 0;
	float speed_ = 10;
	int stallFrames_ = 0;
	bool isStarted_ = false;
	std::set<int> stallCentres_;
};
