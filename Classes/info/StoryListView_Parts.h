#pragma once

#include "CommonTableView.h"
#include "EventManager.h"

#include <functional>

// A framed row of the stories: a chapter, or one of its stories, whose name nobody knows before it was read.
class StoryListView_Parts : public CommonTableView_Parts
{
public:
	struct Options
	{
		Size size = {320, 48};
		// Whose rows it shows, by their numbers; without it `reDrawInfo` says what stands there.
		std::function<const EVENT_INFO*(int id)> rowOf;
	};
	bool init(const Options& options);
	void reDrawInfo(const EVENT_INFO& story);
	void reDrawObj(int id) override;

private:
	void onTouched();

	std::function<const EVENT_INFO*(int id)> rowOf_;
	bool isRead_ = false;
	Label* title_ = nullptr;
};
