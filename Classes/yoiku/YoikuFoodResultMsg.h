#pragma once

#include "AlphaLayer.h"

#include <string>

// What somebody says while eating. It pops up after the delay and goes by itself.
class YoikuFoodResultMsg : public AlphaLayer
{
public:
	struct Options
	{
		// A "+" breaks the line.
		std::string text;
		float delay = 0;
		Vec2 centre;
	};
	bool init(const Options& options);

private:
	void execDraw();

	Node* text_ = nullptr;
};
