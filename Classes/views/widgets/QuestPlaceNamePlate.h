#pragma once

#include "AlphaLayer.h"

#include <string_view>

// A wooden plate with the name of a place, written downward in one or two columns.
class QuestPlaceNamePlate : public AlphaLayer
{
public:
	// "/" parts the columns.
	bool init(std::string_view placeName);
	void setPlateScale(float factor);
};
