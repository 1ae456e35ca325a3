#pragma once

#include "AlphaLayer.h"
#include "QuestRecords.h"

// A piece of scenery beside the way: a house, a hill, a bridge.
class QuestAreaObj_Building : public AlphaLayer
{
public:
	struct Options
	{
		const QUEST_BUILDING_OBJ& record;
	};
	bool init(const Options& options);
	void setPos(Vec2 place);

private:
	float height_ = 0;
};
