#pragma once

#include "View.h"

// The base of nearly every view: placed by its upper left corner, and whatever fades it fades all of it.
class AlphaLayer : public View
{
public:
	AlphaLayer();
};
