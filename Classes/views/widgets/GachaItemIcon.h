#pragma once

#include "RedrawnIcon.h"

// A memory of the tea party: the photo of a place with those who were there.
class GachaItemIcon : public RedrawnIcon
{
public:
	// Half as wide again as it is high.
	bool init(int height);
	void reDrawIcon(int memoryId);
};
