#pragma once

#include "AlphaLayer.h"

#include <array>

// Beside a grid of tools: whether all of them are to be seen, or only those that can be used now.
class MtgItemList_GridCategory : public AlphaLayer
{
public:
	// With whether it is all of them.
	static constexpr Event<bool> changed = "onMtgItemCategoryChanged";

	bool init();
	void enableButtons(bool enabled) { setEnabled(enabled); }

private:
	enum Category
	{
		All,
		OnlyValid,
	};
	void onButton(Category category);
	void updateCurrent();

	Category current_ = All;
	std::array<Node*, 2> buttons_ = {};
	Node* marker_ = nullptr;
};
