/*
 * Opens one of two dialogs on the shop: a plain notice when the goods are at their highest level,
 * or else a question with the price of the next level. It takes no money itself; agreeing just
 * runs the caller's onAgreed.
 */
#include "ShoppingPurchaseDialog.h"

#include "CommonIcon.h"
#include "ScreenPlaces.h"
#include "ShopManager.h"
#include "SimpleDialogView.h"
#include "SimpleDialogYesNoView.h"
#include "VantoGameData.h"
#include "VantoUtil.h"

namespace {
constexpr Colour cream = {255, 255, 230};

std::string highestText(int kind)
{
	switch(kind)
	{
	case SHOP_ITEM_INFO::Offering:
		return "最大" + std::to_string(VantoGameData::getHounouMax(-1)) + "回の奉納が可能です。";
	case SHOP_ITEM_INFO::IdleRewards:
		return "最大" + std::to_string(VantoGameData::getHouchiAppearMax(-1)) + "個の素材が錬成されます。";
	default:
		return "これ以上の増加はありません。";
	}
}

void addPrice(SimpleDialogYesNoView& question, int price)
{
	const float y = ScreenPlaces::getDialogCenter();
	question.put({
		{.view = create<CommonIcon>({.drawSize = 25, .iconType = CommonIcon::Money}), .centre = {127, y - 40}},
		{.text = "x" + VantoUtil::createCommaSepartedNumberString(price),
			.font = fonts::styled,
			.fontScale = 0.8f,
			.origin = {140, y - 40},
			.anchor = {0, 0.5f}},
	});
	// Having exactly the price is enough. With less, the question still opens, but yes is barred
	// and a picture tells why.
	if(VantoGameData::getGameMoney() >= price)
		return;
	question.forbidYes();
	question.put(
		{.picture = "Images/common/common_not_enough_money_icon.png", .size = {96.3f, 37.8f}, .origin = {30, y - 70}});
}
}

void ShoppingPurchaseDialog::open(Node& shop, const SHOP_ITEM_INFO& goods, const std::function<void()>& onAgreed)
{
	// Leaves before nextPrice is asked for, and onAgreed is dropped, as there is nothing to agree
	// to.
	if(goods.isHighest())
	{
		shop.add(create<SimpleDialogView>({.height = 110,
			.headline = {"「" + goods.name + "」は最大Lvです", 25, 0.7f},
			.lines = {{highestText(goods.kind), -15, 16, cream}},
			.bgOpacity = 160}));
		return;
	}
	addPrice(*shop.add(create<SimpleDialogYesNoView>({.height = 140,
				 .headline = {"「" + goods.name + "」を強化しますか？", 40, 0.7f},
				 .lines = {{goods.desc, 0, 16, cream}},
				 .noButtonName = "redback",
				 .onAgreed = onAgreed})),
		goods.nextPrice());
}
