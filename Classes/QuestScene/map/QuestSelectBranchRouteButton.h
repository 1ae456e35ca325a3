#pragma once

#include "AlphaLayer.h"

// An arrow at a crossing, towards one of the ways on.
class QuestSelectBranchRouteButton : public AlphaLayer
{
public:
	// With the square to which it leads.
	static constexpr Event<int> pressed = "onBranchSelected";

	struct Options
	{
		int areaId = 0;
		Vec2 areaPos;
		Vec2 currentAreaPos;
		// About which the arrows stand.
		Vec2 basePos;
	};
	bool init(const Options& options);
	int areaId() const { return areaId_; }
	// A second press while it fades does nothing.
	void onRemove();

private:
	int areaId_ = 0;
};
