#pragma once

#include "AlphaLayer.h"

// Where something bought could stand at home: its shadow on the ground.
class HomeProductView : public AlphaLayer
{
public:
	struct Options
	{
		int productId = 0;
	};
	bool init(const Options& options);
	int productId() const { return productId_; }

private:
	int productId_ = 0;
};
