#pragma once

#include "AlphaLayer.h"

#include <vector>

class DebugTextListView;

// Chooses a chapter and then one of its stages.
class DQM_SelectChapterView : public AlphaLayer, public VantoCallBack
{
public:
	// With the chapter and the stage.
	static constexpr Event<int, int> selected = "onStageSelect";

	struct Options
	{
		int chapter = 1;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void onChosen(int row);
	void showStages();

	int chapter_ = 0;
	// Of the stages that are seen.
	std::vector<int> stageIds_;
	DebugTextListView* list_ = nullptr;
};
