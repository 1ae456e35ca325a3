#pragma once

#include "DebugTextListView.h"

// The battles that a text sets up, to choose one of them.
class DebugBattleConfigListView : public DebugTextListView
{
public:
	// With its place in the list, from 0 on.
	static constexpr Event<int> changed = "onBattleChanged";

	void onObjSelected(int row) override { tell(changed, row); }
};
