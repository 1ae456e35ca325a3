#pragma once

#include "AlphaLayer.h"

// A small bar that flashes red when it changes.
class SimpleGaugeView_Left : public AlphaLayer
{
public:
	bool init(Size size);
	void setGaugeColor(Colour colour);
	void updateGauge(int value, int maximum, bool animate, float delay);

private:
	Colour colour_;
};
