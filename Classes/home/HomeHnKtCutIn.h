#pragma once

#include "AlphaLayer.h"

// A narrow band with somebody's card: the face, and what the card does.
class HomeHnKtCutIn : public AlphaLayer
{
public:
	struct Options
	{
		int ktId = 0;
	};
	// It comes by itself.
	bool init(const Options& options);
	void drawStartWithDelay(float delay);

private:
	void drawStart();

	int ktId_ = 0;
};
