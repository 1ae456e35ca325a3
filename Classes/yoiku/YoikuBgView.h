#pragma once

#include "AlphaLayer.h"

// Where a companion is fed: a house with open doors, or a garden in the past. The sky follows the real day.
class YoikuBgView : public AlphaLayer
{
public:
	struct Options
	{
		int timeZone = 0;
	};
	bool init(const Options& options);

private:
	void drawObjAsHeian();
	void drawObjAsPresent();
};
