#pragma once

#include "AlphaLayer.h"

// The twelve, to choose one of them.
class DebugCharaListView : public AlphaLayer
{
public:
	static constexpr Event<int> selected = "onCharaSelected";
	static constexpr Event<> closed = "onCloseCharaList";

	DebugCharaListView() { listenToTouches(); }
	bool init();

private:
	void select(int charaId);
};
