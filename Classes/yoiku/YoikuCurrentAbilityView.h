#pragma once

#include "AlphaLayer.h"

class Label;

// Who is being cooked for: how far the stomach has come, and which powers of food are in force.
class YoikuCurrentAbilityView : public AlphaLayer
{
public:
	struct Options
	{
		int charaId = 0;
	};
	bool init(const Options& options);
	void reDrawCurrentInfo();

private:
	int charaId_ = 0;
	Label* level_ = nullptr;
	Label* experience_ = nullptr;
	Label* powers_ = nullptr;
};
