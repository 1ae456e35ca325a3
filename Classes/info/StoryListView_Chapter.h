#pragma once

#include "AlphaLayer.h"

// The chapters that the player has reached, to read again what happened in them.
class StoryListView_Chapter : public AlphaLayer, public VantoCallBack
{
public:
	static constexpr Event<int> selected = "onStoryChapterSelect";

	bool init();
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void onChapterSelected(int chapter);
};
