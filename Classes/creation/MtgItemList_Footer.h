#pragma once

#include "AlphaLayer.h"

class Button;

// What stands beside the grid of tools: the way back, and the switch between giving and copying.
class MtgItemList_Footer : public AlphaLayer
{
public:
	static constexpr Event<> closed = "onMtgItemListFooter_Close";
	// With whether tools are copied now.
	static constexpr Event<bool> modeChanged = "onMtgItemListFooter_ChMode";

	bool init();
	void enableButtons(bool enabled) { setEnabled(enabled); }

private:
	void chMode();

	bool isCopy_ = false;
	Button* mode_ = nullptr;
};
