#pragma once

#include "AlphaLayer.h"

// The room of the tea party, with its parasol and carpet. Each kind of party has its own.
class GachaRoomView : public AlphaLayer
{
public:
	bool init();
	// Its edges.
	int lowerY() const { return lowerY_; }
	int upperY() const { return upperY_; }

private:
	int lowerY_ = 0;
	int upperY_ = 0;
};
