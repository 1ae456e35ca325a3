#pragma once

#include "AlphaLayer.h"

// Where something bought could stand at home: its shadow on the ground.
class HomeProductView : public AlphaLayer
{
public:
	struct Options
	{
		int productId = 0;
		// Its place among them, and when it was bought.
		int indexNumber = 0;
		int purchaseTime = 0;
	};
	bool init(const Options& options);
	const Options& product() const { return product_; }

private:
	Options product_;
};
