#pragma once

#include "AlphaLayer.h"

#include <array>

// A band of petals that drifts to the left without end.
class SakuraBgView : public AlphaLayer
{
public:
	struct Options
	{
		float centerPosY = 0;
		// Points a frame.
		float speed = 1;
		float sizeH = 400;
	};
	bool init(const Options& options);
	void update() override;

private:
	float speed_ = 0;
	std::array<Vec2, 2> tiles_;
};
