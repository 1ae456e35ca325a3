#pragma once

#include "AlphaLayer.h"

// A strip that says that a new tale can be heard.
class MtgUnLockView_Parts : public AlphaLayer
{
public:
	bool init();
};
