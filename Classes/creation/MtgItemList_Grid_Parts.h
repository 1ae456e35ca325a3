#pragma once

#include "AlphaLayer.h"

#include <vector>

class Label;
class RedrawnIcon;

// How an item of the grid stands at the moment.
struct GridItemState
{
	// It is there, can be made, or can be paid for.
	bool isPossible = false;
	bool isSelected = false;
};

// One cell of the grid of tools and foods: what it is, how many there are, and what it takes.
class MtgItemList_Grid_Parts : public AlphaLayer
{
public:
	// With the item.
	static constexpr Event<int> addStock = "onAddStock";
	static constexpr Event<int> hatena = "onInstHatenaButton";

	int itemId() const { return itemId_; }
	// 0 hides it.
	void reDrawInfo(int itemId, GridItemState state);
	void setPos(Vec2 corner);
	bool checkInRect(Vec2 point) const;
	Vec2 getCenter() const { return corner_ + Vec2{size_.width, -size_.height} * 0.5f; }
	void execAnim(float delay);

	void onButtonGrabbed();
	void onButtonReleased();
	void onButtonPressed();
	// A touch that asks for one more.
	void onStock();
	void execAlertAnim();
	void drawChangeStockEft(bool up);
	void redrawCopyOrPutMode(bool isCopy);

protected:
	// What every cell has below and above its own things.
	void build(Size size, const Ref<RedrawnIcon>& icon, Vec2 iconPlace);
	void finish(Vec2 selectedMark);
	virtual void drawContent(int itemId, bool isPossible) = 0;
	Size size() const { return size_; }

private:
	int itemId_ = 0;
	bool isPossible_ = false;
	Size size_;
	Vec2 corner_;
	Node* glow_ = nullptr;
	Node* icon_ = nullptr;
	Node* shade_ = nullptr;
	Node* frame_ = nullptr;
	Node* selected_ = nullptr;
	Vec2 iconRest_;
};

// A thing that the item takes, and how much of it.
template <class Icon>
struct GridCost
{
	Icon* icon = nullptr;
	Label* count = nullptr;
};

class MtgItemIcon;
class CommonIcon;

class MtgItemList_Grid_Parts_Inst : public MtgItemList_Grid_Parts
{
public:
	struct Options
	{
		// With what it brings when it is offered.
		bool isOffering = false;
	};
	bool init(const Options& options);

private:
	void drawContent(int itemId, bool isPossible) override;

	MtgItemIcon* picture_ = nullptr;
	Label* name_ = nullptr;
	Label* stock_ = nullptr;
	Label* exp_ = nullptr;
	Label* money_ = nullptr;
	Node* expIcon_ = nullptr;
	Node* moneyIcon_ = nullptr;
	std::vector<GridCost<MtgItemIcon>> parts_;
};

class FoodItemIcon;

class MtgItemList_Grid_Parts_Food : public MtgItemList_Grid_Parts
{
public:
	bool init();

private:
	void drawContent(int foodId, bool isPossible) override;

	FoodItemIcon* picture_ = nullptr;
	Label* name_ = nullptr;
	Label* power_ = nullptr;
	Label* exp_ = nullptr;
	Label* level_ = nullptr;
	std::vector<GridCost<CommonIcon>> charms_;
};
