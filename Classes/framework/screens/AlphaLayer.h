#pragma once

#include "Layer.h"
#include "VantoCallBack.h"

// The base of nearly every view: placed by its upper left corner, and whatever fades it fades all of it.
class AlphaLayer : public Layer
{
public:
	AlphaLayer();
};
