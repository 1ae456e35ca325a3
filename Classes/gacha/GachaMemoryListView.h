#pragma once

#include "AlphaLayer.h"

class GachaMemoryTableView;
class Label;

// The memories that have come back, those of one kind of tea party at a time. What hasn't been read yet still has
// something to give.
class GachaMemoryListView : public AlphaLayer, public VantoCallBack
{
public:
	// With the memory, once the player has agreed. The list stays.
	static constexpr Event<int> memoryRead = "onGachaMemoryRead";
	// Whose memories it shows.
	enum Mode
	{
		Normal = 0,
		Festival = 1,
		YinYang = 2,
	};

	bool init();
	void eventFromView(std::string_view event, const Data& data) override;
	// The memories as they are now.
	void reDrawTableView();
	// How many there are.
	void reDrawInfo();
	static bool isOfMode(int gachaType, int mode);

private:
	void onSwitchDrawMode();
	void onDrawChKtList();
	void onSelected(int objId);
	void onRead(int objId);
	void onClose();

	int mode_ = Normal;
	GachaMemoryTableView* table_ = nullptr;
	Label* title_ = nullptr;
	Label* found_ = nullptr;
	Label* unread_ = nullptr;
	Node* nothing_ = nullptr;
};
