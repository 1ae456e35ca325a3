#pragma once

#include "AlphaLayer.h"

// The flash over temple and floor with which the spell that hurries time takes effect.
class HomeHnKtLaunchEffect : public AlphaLayer
{
public:
	bool init();
	void drawStartWithDelay(float delay);

private:
	void drawStart();
};
