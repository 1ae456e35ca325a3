#pragma once

#include "TapClosedView.h"

// A tale that can't be heard yet, and what it waits for: in red what is still missing.
class FutureMtgListView_Parts : public AlphaLayer
{
public:
	bool init(int mtgId);
};

// The next three tales that will be heard. As an announcement it waits for a touch, and its owner takes it away.
class FutureMtgListView : public TapClosedView
{
public:
	static constexpr Event<> finished = "onFinishFutureMtgListView";

	struct Options
	{
		// The first three count.
		std::vector<int> mtgIds;
	};
	bool init(const Options& options);
	void onStartWithDelay(float delay);
	// Those of one companion, at once and without asking for a touch.
	void drawAsConfirmMode(int charaId);

private:
	void onStart();
	void onTap() override;
	// Each below the one before, from this height on. Answers the place below the last.
	float addCards(float y, Timing timing, float step);

	std::vector<int> mtgIds_;
};
