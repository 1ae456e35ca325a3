#pragma once

#include "RedrawnIcon.h"

// A paper charm of one of the five elements, nearly twice as high as wide.
class GofuIconView : public RedrawnIcon
{
public:
	bool init(int width);
	// Elements are 1 to 5; 0 hides it.
	void reDrawIconAttr(int element);
	void addEft();
};
