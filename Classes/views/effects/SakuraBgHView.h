#pragma once

#include "AlphaLayer.h"

#include <vector>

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
	// Their upper edges; one follows the other, however high the screen is.
	std::vector<float> tiles_;
};
