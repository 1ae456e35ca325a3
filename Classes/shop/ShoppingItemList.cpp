/*
 * Lays out the shop's goods page by page on a floor layer and turns a touch into the id of the
 * goods chosen. A page turn arrives through eventFromView and ends in onPage, which sends the old
 * icons off and draws the next ones. As icons of both pages can stand on the floor meanwhile, the
 * searches by touch and by id pass over those that are leaving.
 */
#include "ShoppingItemList.h"

#include "HomeCalc.h"
#include "PageTurner.h"
#include "ShopManager.h"
#include "ShoppingItemList_Icon.h"
#include "VantoCalcUtil.h"
#include "ViewHelper.h"

#include <array>

namespace {
constexpr int perPage = 9;
using Spots = std::array<Vec2, perPage>;
// About the room; the shopkeeper's corner is the last to be needed.
constexpr Spots firstSpots = {
	{{58, 322}, {160, 331}, {262, 322}, {56, 224}, {158, 233}, {260, 224}, {206, 137}, {284, 130}, {116, 138}}};
constexpr Spots laterSpots = {
	{{62, 331}, {160, 318}, {260, 330}, {58, 232}, {162, 220}, {264, 232}, {210, 134}, {284, 136}, {118, 130}}};
}

bool ShoppingItemList::init()
{
	constexpr float bottom = HomeCalc::getShoppingViewCenterY() - 160;
	floor_ = add(ViewHelper::createBaseLayer());
	floor_->setCascadesOpacity(true);
	pages_ = add(create<PageTurner>({.perPage = perPage,
										.previous = {80, bottom},
										.next = {240, bottom},
										.label = {160, bottom + 45},
										.labelScale = 0.8f},
		this));
	// drawShoppingItemList takes its range from pages_, so the count has to be set before it.
	pages_->setCount(static_cast<int>(ShopManager::sharedManager().shopItemList().size()));
	drawShoppingItemList();
	using Icon = ShoppingItemList_Icon;
	grip_.follow({.under = [this](const Touch& touch) { return takesTouches() ? iconAt(touch) : nullptr; },
		.onTaken = [](Icon* icon) { icon->onButtonGrabbed(); },
		.onLetGo = [](Icon* icon) { icon->onButtonReleased(); },
		.onPressed =
			[this](Icon* icon) {
				tell(selected, icon->goodsId());
				icon->onButtonPressed();
			}});
	after(0.2f, [this] { listenToTouches(); });
	return true;
}

void ShoppingItemList::drawShoppingItemList()
{
	const std::vector<SHOP_ITEM_INFO>& goods = ShopManager::sharedManager().shopItemList();
	const Spots& spots = page_ == 0 ? firstSpots : laterSpots;
	// The spot is counted from the start of the page: if first() is 9, the goods at index 11 take
	// spot 2. A page may not hold more than perPage goods, or the index would run past the spots.
	for(int i = pages_->first(); i < pages_->end(); ++i)
		floor_->add(create<ShoppingItemList_Icon>({.goodsId = goods[static_cast<size_t>(i)].goodsId,
			.place = spots[static_cast<size_t>(i - pages_->first())]}));
}

void ShoppingItemList::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<ShoppingItemList> events[] = {{PageTurner::turned, &ShoppingItemList::onPage}};
	hear(*this, events, event, data);
}

void ShoppingItemList::onPage(int page)
{
	// page_ still holds the old page here, which gives the direction: from 0 to 1 the icons leave
	// to the left. It must change before the drawing, which picks the spots by it.
	for(const Ref<ShoppingItemList_Icon>& icon : floor_->all<ShoppingItemList_Icon>())
		icon->execRemove(page > page_);
	page_ = page;
	drawShoppingItemList();
	tell(pageChanged);
}

ShoppingItemList_Icon* ShoppingItemList::iconAt(const Touch& touch) const
{
	// The touch is divided by the view scale because the places of the icons are given in unscaled
	// units. A touch on nothing gives id 0, and so null.
	return getShopItemFromId(getTouchedShopItemId(touch.in(*this) / ViewHelper::getScalePosX(1)));
}

// Where two of them meet, the nearer one counts; what isn't offered yet doesn't.
int ShoppingItemList::getTouchedShopItemId(Vec2 point) const
{
	// Neighbours do overlap: the spots {206, 137} and {284, 130} are about 78 apart, while each
	// icon answers within 50 of its middle.
	std::map<int, float> distances;
	for(const Ref<ShoppingItemList_Icon>& icon : floor_->all<ShoppingItemList_Icon>())
		if(icon->visible() && icon->checkInRect(point))
			distances[icon->goodsId()] = icon->distanceTo(point);
	return VantoCalcUtil::getSmallestKeyForCollision(distances);
}

ShoppingItemList_Icon* ShoppingItemList::getShopItemFromId(int goodsId) const
{
	// After quick turns there and back the same goods can stand here twice, so the icon that is
	// fading out must not be the one found.
	for(const Ref<ShoppingItemList_Icon>& icon : floor_->all<ShoppingItemList_Icon>())
		if(icon->goodsId() == goodsId && !icon->isRemoving())
			return icon.get();
	return nullptr;
}

ShoppingItemList_Icon* ShoppingItemList::getShopItemFromKind(int kind) const
{
	const SHOP_ITEM_INFO* goods = ShopManager::sharedManager().getShopItemInfoFromKind(kind);
	return goods ? getShopItemFromId(goods->goodsId) : nullptr;
}

void ShoppingItemList::execPurchaseAnim(int goodsId)
{
	if(ShoppingItemList_Icon* icon = getShopItemFromId(goodsId))
		icon->execPurchaseAnim();
}

void ShoppingItemList::reDrawAllIcon()
{
	for(const Ref<ShoppingItemList_Icon>& icon : floor_->all<ShoppingItemList_Icon>())
		icon->reDrawInfo();
}
