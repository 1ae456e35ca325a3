#pragma once

#include "ShopListView.h"

class CommonIcon;
class Label;
class MtgItemIcon;

// One material: how many there are, and what another one costs; in the later ages how many an orb brings.
class ShoppingPurchaseSozaiView_Parts : public AlphaLayer
{
public:
	// With the material.
	static constexpr Event<int> pressed = "onSozaiButton";

	bool init();
	void reDrawInfo(int materialId);
	// Red when it can't be paid for.
	void reDrawMoneyInfo();
	int materialId() const { return materialId_; }
	void drawBoughtOne();
	void drawNotEnoughMoney();
	void drawPurchaseEffect();

private:
	int materialId_ = 0;
	int shownNumber_ = 0;
	MtgItemIcon* icon_ = nullptr;
	CommonIcon* currency_ = nullptr;
	Label* name_ = nullptr;
	Label* number_ = nullptr;
	Label* stock_ = nullptr;
};

// The materials that the player has found once can be had here again: one by one for power, in the later ages by the
// handful for rainbow orbs.
class ShoppingPurchaseSozaiView : public ShopListView
{
public:
	static constexpr Event<> closed = "onCloseShoppingPurchaseSozaiView";

	bool init();
	void eventFromView(std::string_view event, const Data& data) override;
	// Power for one more. False, and nothing happens, when there is too little, or no room for it.
	static bool buy(int materialId);
	// After it was refilled.
	void reDrawItemInfo(int materialId);

protected:
	Ref<AlphaLayer> makeRow(int materialId) override;
	void onClose() override { close(closed); }

private:
	void onPressed(int materialId);
	void onPurchaseItem(int materialId);
	void onPurchaseItem_AsPItem(int materialId);
	void onRefilled(int, int materialId) { reDrawItemInfo(materialId); }
};
