#pragma once

#include "AlphaLayer.h"

#include <array>

// A band of petals that drifts to the left without end.
class SakuraBgView : public AlphaLayer
{
public:
	// "centerPosY", "speed" (points a frame); "sizeH" when present.
	bool init(const Params& params);
	void update() override;

private:
	float speed_ = 0;
	std::array<Vec2, 2> tiles_;
};
