#pragma once

#include "AlphaLayer.h"

// Marks a target: a ring and a caption spin in, stay a moment and fade. It can be played again.
class CommonTargetCursorRing : public AlphaLayer
{
public:
	enum Type
	{
		Plain = 1,
		SpiritTool = 2,
	};

	struct Options
	{
		int type = Plain;
		float scaleCoef = 1;
	};
	bool init(const Options& options);
	void startWithDelay(float delay);
	void onStart();
	void onFinish();

	float displayTime = 0.5f;
	bool isRemoveOnFinish = false;
};
