#pragma once

#include "CommonTableView.h"

class GachaItemIcon;

// One memory: its photo, what it shows, and the way to read it.
class GachaMemoryTableView_Parts : public CommonTableView_Parts
{
public:
	bool init() override;
	void reDrawObj(int memoryId) override;

private:
	Label* name_ = nullptr;
	GachaItemIcon* photo_ = nullptr;
	Label* caption_ = nullptr;
	Node* unread_ = nullptr;
};

// The memories of one kind of tea party that have come back.
class GachaMemoryTableView : public CommonTableView
{
public:
	static constexpr Event<int> chosen = "onGcMemorySelected";
	static constexpr Event<> cheersWanted = "onDrawChKtList";
	static constexpr Event<> switched = "onSwitchDrawMode";
	static constexpr Event<> closedList = "onCloseGachaMemory";

	struct Options
	{
		// One of `GachaMemoryListView::Mode`.
		int mode = 0;
	};
	bool init(const Options& options);
	void onSwitchDrawMode(int mode);

	void calcData() override;
	void onFooterButton(std::string_view key) override;
	Ref<CommonTableView_Parts> createTableView_Parts() override;
	void onObjSelected(int memoryId) override { tell(chosen, memoryId); }

private:
	using CommonTableView::init;
};
