#pragma once

#include "AlphaLayer.h"

// A rectangle that begins to shine, and bursts.
class CreationExecAnim_SquareEft : public AlphaLayer
{
public:
	struct Options
	{
		// Its middle and its size.
		Rect rect;
		// Until it shines.
		float delay = 0;
	};
	bool init(const Options& options);
	void drawStart();
	// The lines around it go out.
	void execExplode();

private:
	Size size_;
};
