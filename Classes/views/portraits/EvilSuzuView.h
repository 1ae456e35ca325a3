#pragma once

#include "AlphaLayer.h"

// The mascot with a plate on which it says what it thinks.
class EvilSuzuView : public AlphaLayer
{
public:
	bool init();
	void reDrawMsg(std::string_view text);
};
