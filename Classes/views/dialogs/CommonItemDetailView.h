#pragma once

#include "TapClosedView.h"
#include "Thing.h"

// Shows one thing that the player has or has just found, on a brush stroke across the screen. A touch closes it.
class CommonItemDetailView : public TapClosedView
{
public:
	// With the thing's id.
	static constexpr Event<int> finished = "onCommonItemDetailViewFinish";
	enum ViewMode
	{
		Plain = 0,
		// Just obtained: with a title.
		Obtained = 1,
	};

	struct Options
	{
		int objId = 0;
		// A thing's kind.
		int itemType = Thing::Item;
		int viewMode = Plain;
		// -1 was never held.
		int stock = 0;
		// 0 is the screen's middle.
		float posY = 0;
	};
	bool init(const Options& options);
	void drawContent();
	void reDrawStockWithAnim(int stock, float delay);
	void reDrawStock();
	void drawMultiStockLabel(int count, float delay);
	// There was no room for all that was found.
	void markAsFull();
	void onRemove();
	void onDiaryDetail() {}

private:
	struct Content
	{
		Ref<Node> icon;
		std::string name;
		std::string text;
	};
	Content contentOfType();
	std::string title() const;
	void onTap() override { onRemove(); }
	void addMemoryLabels(View& layer);

	int objId_ = 0;
	int itemType_ = 0;
	int stock_ = 0;
	int viewMode_ = Plain;
	bool isNewFind_ = false;
	float posY_ = 0;
};
