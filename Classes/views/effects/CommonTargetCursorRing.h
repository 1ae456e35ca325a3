#pragma once

#include "AlphaLayer.h"

#include <array>

// Marks a target: a ring and a caption spin in, stay a moment and fade. It can be played again.
class CommonTargetCursorRing : public AlphaLayer
{
public:
	enum Type
	{
		Plain = 1,
		SpiritTool = 2,
	};

	static Ref<CommonTargetCursorRing> createCommonTargetCursor(int type, float scaleCoef);
	// "type", "scaleCoef".
	static Ref<CommonTargetCursorRing> createWithParam(const Params& params)
	{
		return create<CommonTargetCursorRing>(params);
	}
	bool init(const Params& params);
	void startWithDelay(float delay);
	void onStart();
	void onFinish();

	float displayTime = 0.5f;
	bool isRemoveOnFinish = false;

private:
	// Of the ring and the caption.
	std::array<Vec2, 2> baseScales_;
};
