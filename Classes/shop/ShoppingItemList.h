#pragma once

#include "AlphaLayer.h"
#include "Grip.h"

class PageTurner;
class ShoppingItemList_Icon;

// The goods of the shop stand about on its floor, nine to a page. A finger that is lifted on one has chosen it.
class ShoppingItemList : public AlphaLayer, public VantoCallBack
{
public:
	// With the goods.
	static constexpr Event<int> selected = "onShopItemSelected";
	static constexpr Event<> pageChanged = "onPageChanged";

	bool init();
	void eventFromView(std::string_view event, const Data& data) override;
	bool onTouchBegan(const Touch& touch) override { return grip_.began(touch); }
	void onTouchMoved(const Touch& touch) override { grip_.moved(touch); }
	void onTouchEnded(const Touch& touch) override { grip_.ended(touch); }
	void onTouchCancelled(const Touch&) override { grip_.letGo(); }

	// Null when the page doesn't hold it.
	ShoppingItemList_Icon* getShopItemFromId(int goodsId) const;
	ShoppingItemList_Icon* getShopItemFromKind(int kind) const;
	// What stands there; 0 is nothing.
	int getTouchedShopItemId(Vec2 point) const;
	void execPurchaseAnim(int goodsId);
	void reDrawAllIcon();

private:
	void drawShoppingItemList();
	void onPage(int page);
	ShoppingItemList_Icon* iconAt(const Touch& touch) const;

	int page_ = 0;
	PageTurner* pages_ = nullptr;
	View* floor_ = nullptr;
	Grip<ShoppingItemList_Icon*> grip_;
};
