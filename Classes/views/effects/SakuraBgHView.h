#pragma once

#include "AlphaLayer.h"

#include <array>

// Petals over the whole screen that drift upward without end.
class SakuraBgHView : public AlphaLayer
{
public:
	// "speed": points a frame.
	bool init(const Params& params);
	void update() override;
	void setSakuraColor(Colour colour);
	void onPauseAnim() { setUpdating(false); }
	void onResumeAnim() { setUpdating(true); }

private:
	float speed_ = 0;
	float wrapHeight_ = 0;
	std::array<Vec2, 2> tiles_;
};
