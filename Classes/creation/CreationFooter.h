#pragma once

#include "AlphaLayer.h"

// The foot of the creation room: what belongs to the grid of tools, and the way to the tales' hints.
class CreationFooter : public AlphaLayer, public VantoCallBack
{
public:
	static constexpr Event<> closed = {"onCreationFooterClose"};
	static constexpr Event<> hint = {"onCreationFooterHint"};

	bool init();
	void eventFromView(std::string_view event, const Data& data) override;
	void enableButtons(bool enabled) { setEnabled(enabled); }
};
