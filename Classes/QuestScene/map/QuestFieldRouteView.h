#pragma once

#include "AlphaLayer.h"

// A way between two squares of the board.
class QuestFieldRouteView : public AlphaLayer
{
public:
	struct End
	{
		int areaId = 0;
		Vec2 place;
	};
	struct Options
	{
		End area1;
		End area2;
	};
	bool init(const Options& options);
	bool isInclude(int areaId) const { return areaId == areas_[0] || areaId == areas_[1]; }

private:
	int areas_[2] = {};
};
