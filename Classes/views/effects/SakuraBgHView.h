#pragma once

#include "AlphaLayer.h"

#include <array>

// Petals over the whole screen that drift upward without end.
class SakuraBgHView : public AlphaLayer
{
public:
	struct Options
	{
		// Points a frame.
		float speed = 1;
	};
	bool init(const Options& options);
	void update() override;
	void setSakuraColor(Colour colour);
	void onPauseAnim() { setUpdating(false); }
	void onResumeAnim() { setUpdating(true); }

private:
	float speed_ = 0;
	float wrapHeight_ = 0;
	std::array<Vec2, 2> tiles_;
};
