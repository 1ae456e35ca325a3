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
	bool init(const Options& options);

private:
	void drawStart(int ktId);
};
