#pragma once

#include "Geometry.h"

// Where things lie over the board, whatever is seen of it.
class QuestCalcUtil
{
public:
	// The steps that are left, and what the party says on its way.
	static Vec2 getActCountDrawPos();
};
