#pragma once

#include "AlphaLayer.h"

#include <string>

// What somebody says while eating. It pops up when it is told to, and goes by itself.
class YoikuFoodResultMsg : public AlphaLayer
{
public:
	bool init();
	// A "+" breaks the line.
	void reDrawMessage(const std::string& text);
	void execDrawWithDelay(float delay);
	void execRemove();

private:
	void execDraw();

	Label* text_ = nullptr;
};
