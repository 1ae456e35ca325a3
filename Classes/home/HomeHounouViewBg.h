#pragma once

#include "AlphaLayer.h"

// The room in which the companions take offerings, and the dusk around it. Home lays it below them (at 4).
class HomeHounouViewBg : public AlphaLayer
{
public:
	bool init();
	void onSwitchHnMode(bool isOn);

private:
	Node* dusk_ = nullptr;
	Node* room_ = nullptr;
};
