#pragma once

#include "AlphaLayer.h"

// Three pictures for the kinds of things, and a ring around the one that is shown.
class AllItemTypeSelector : public AlphaLayer
{
public:
	static constexpr Event<int> changed = "onAllItemTypeSelector";

	struct Options
	{
		int defaultType = 1;
	};
	bool init(const Options& options);
	void setCurrent(int type);
	void enableButtons(bool isEnabled) { setEnabled(isEnabled); }

private:
	void onButton(int type);

	int current_ = 0;
	Node* ring_ = nullptr;
};
