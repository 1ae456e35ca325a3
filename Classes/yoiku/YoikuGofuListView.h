#pragma once

#include "AlphaLayer.h"
#include "YoikuManager.h"

#include <array>
#include <map>

class Label;

// How many charms of each kind are left, and in red how many the foods on the table take.
class YoikuGofuListView : public AlphaLayer
{
public:
	bool init();
	// By kind; what isn't named costs nothing.
	void setCostInfo(const std::map<int, int>& costs);
	void reDrawStock();
	void resetAll();

private:
	// By kind.
	std::array<Label*, YoikuManager::gofuKinds> stocks_ = {};
	std::array<Label*, YoikuManager::gofuKinds> costs_ = {};
};
