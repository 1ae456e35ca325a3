#pragma once

#include "CommonTableView.h"
#include "EventManager.h"

// The stories of one chapter, the first at the top.
class StoryListView : public CommonTableView
{
public:
	static constexpr Event<> listClosed = "onStoryListClose";
	// A story that the player wants to read again.
	static constexpr Event<int> selected = "onEventSelected";

	struct Options
	{
		int chapter = 1;
	};
	bool init(const Options& options);
	void calcData() override;
	Ref<CommonTableView_Parts> createTableView_Parts() override;
	void onObjSelected(int eventId) override;
	// It slides in from the right.
	void execInitAnim();
	// As it was when that story was chosen.
	void setPrevEventInfo(int eventId, int offsetY);
	// Null for one of another chapter.
	const EVENT_INFO* getEventFromId(int eventId) const;

private:
	std::vector<EVENT_INFO> stories_;
};
