#pragma once

#include "AlphaLayer.h"

class Label;

// One kind of charm to be refilled: all of it is a button.
class YoikuGofuGridView : public AlphaLayer
{
public:
	// With the kind.
	static constexpr Event<int> pressed = "onGofuButton";

	struct Options
	{
		int kind = 0;
	};
	bool init(const Options& options);
	void reDrawInfo();

private:
	int kind_ = 0;
	Label* stock_ = nullptr;
};
