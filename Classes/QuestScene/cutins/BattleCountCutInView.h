#pragma once

#include "AlphaLayer.h"

// Says which wave of a battle begins, and of how many.
class BattleCountCutInView : public AlphaLayer
{
public:
	struct Options
	{
		// From 1 on.
		int currentCount = 1;
		int maxCount = 1;
	};
	bool init(const Options& options);

private:
	void drawBand(float y);
	void drawCount(const Options& options, float y);
	void onRemove();
};
