#pragma once

#include "ShopWindow.h"

class MiniCharaFlashView;
class RichJewelButtonView;
class ShoppingInstTableView;
class ShoppingItemList;

// The shop below the shrine: Suzu sits on her cushion, her goods stand about.
class ShoppingView : public ShopWindow
{
public:
	void eventFromView(std::string_view event, const Data& data) override;
	void update() override;
	void enableButtons(bool isEnabled) override;
	// What a purchase makes available, one after the other.
	void drawUnlockRecipeResult(int goodsId);

protected:
	void onStart() override;
	Vec2 pursePlace() const override;
	void onListClosed() override;
	void fadeGoods(int opacity) override;

private:
	void addShopkeeper();
	void receiveGift();
	static void onPlaySuzuVoice();
	void smile(int motion);
	void onPageChanged();

	void onShopItemSelected(int goodsId);
	void onShopItemPurchased(int goodsId);
	void drawPurchaseResult(int goodsId);
	void openTools();
	void onShopInstPurchased(int toolId);
	void onShopInstDetailViewClose(int itemId);
	void onCloseShopInstList();

	ShoppingItemList* goods_ = nullptr;
	MiniCharaFlashView* suzu_ = nullptr;
	RichJewelButtonView* closeButton_ = nullptr;
	ShoppingInstTableView* tools_ = nullptr;
	int naviTalkFrames_ = 0;
};
