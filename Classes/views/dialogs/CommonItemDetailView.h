#pragma once

#include "ModalView.h"

// Shows one thing that the player has or has just found, on a brush stroke across the screen. A touch closes it.
class CommonItemDetailView : public ModalView, public VantoCallBack
{
public:
	// With the thing's id.
	static constexpr std::string_view finished = "onCommonItemDetailViewFinish";
	enum ItemType
	{
		Tool = 1,
		DiaryPage = 3,
		Orb = 4,
		Charm = 5,
		Food = 6,
		Memory = 7,
	};
	enum ViewMode
	{
		Plain = 0,
		// Just obtained: with a title.
		Obtained = 1,
	};

	// "objId", "itemType", "viewMode", "stock" (-1 was never held), "posY" (0 is the middle).
	bool init(const Params& params, VantoCallBack* owner);
	void drawContent();
	void onDrawFinish();
	void reDrawStockWithAnim(int stock, float delay);
	void reDrawStock();
	void drawMultiStockLabel(int count, float delay);
	void onRemove();
	void onDiaryDetail() {}
	void onTouchEnded(const Touch&) override;
	void eventFromView(std::string_view, const Data&) override {}

private:
	struct Content
	{
		Ref<Node> icon;
		std::string name;
		std::string text;
	};
	Content contentOfType() const;
	void addTitle();
	void addMemoryLabels(Node& layer);

	int objId_ = 0;
	int itemType_ = 0;
	int stock_ = 0;
	int viewMode_ = Plain;
	bool isNewFind_ = false;
	bool isTouchReady_ = false;
	float posY_ = 0;
	float bandHeight_ = 0;
};
