#pragma once

#include "AlphaLayer.h"

// A tale's title on a small scroll that slides in from the left.
class CreationRecipeTitle : public AlphaLayer
{
public:
	struct Options
	{
		int mtgId = 0;
	};
	bool init(const Options& options);
	void onRemove() { fadeAway(this, {.seconds = 0.4f}); }
};
