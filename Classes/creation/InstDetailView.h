#pragma once

#include "TapClosedView.h"

struct ITEM_INFO;

// Shows one spirit tool on a brush stroke across the screen: what it brings, what it is made of. A touch closes it.
class InstDetailView : public TapClosedView
{
public:
	// With the tool.
	static constexpr Event<int> closed = "onInstDetailViewClose";
	enum ViewMode
	{
		Learned = 1,
		Plain = 2,
		RecipeLearned = 3,
		Built = 4,
	};

	struct Options
	{
		int instId = 0;
		int viewMode = Plain;
		bool hasDrum = false;
		// The owner takes it away itself.
		bool isRemoveByParent = false;
		float delay = 0;
	};
	bool init(const Options& options);

private:
	void onStart();
	void drawContents(const ITEM_INFO& tool, float y);
	void onTap() override;

	Options options_;
};
