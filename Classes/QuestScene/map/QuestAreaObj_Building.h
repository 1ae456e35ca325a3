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
	// Nothing when neither the map nor this class says how large it is.
	static Size sizeOf(const QUEST_BUILDING_OBJ& record);

private:
	float height_ = 0;
};
