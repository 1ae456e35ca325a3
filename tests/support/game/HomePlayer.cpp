#include "HomePlayer.h"

#include "CharaManager.h"
#include "CommonFooterBar.h"
#include "CreationCommand.h"
#include "CreationFooter.h"
#include "CreationManager.h"
#include "CreationRoom.h"
#include "CreationScene.h"
#include "HomeCharaLayer.h"
#include "HomeFuncButtons.h"
#include "HomeHonouView.h"
#include "HomePrizeView.h"
#include "HomeSDCharaView.h"
#include "HomeScene_Base.h"
#include "ItemManager.h"
#include "KtMtgParserView.h"
#include "MtgItemList_Footer.h"
#include "MtgItemList_Grid.h"
#include "MtgItemList_Grid_Parts.h"
#include "PageTurner.h"
#include "RichJewelButtonView.h"
#include "ShopManager.h"
#include "ShopWindow.h"
#include "ShoppingInstTableView.h"
#include "ShoppingItemList_Icon.h"
#include "ToolCrafting.h"
#include "VantoGameData.h"

#include <algorithm>

namespace {
// Enough for the next way stays in the purse.
constexpr int reserve = 500;
// Glances before a list is left that doesn't show what it should.
constexpr int patience = 60;

bool isTeachable(int offerId)
{
	const TOOL_OFFER offer = TOOL_OFFER::of(TOOL_OFFER::Shop, offerId);
	Cost cost = offer.cost;
	cost.money += reserve;
	return !offer.isOwned() && cost.missing().isNothing();
}

bool holds(const std::vector<int>& tools, int toolId)
{
	return std::find(tools.begin(), tools.end(), toolId) != tools.end();
}

// The first tool that Suzu could teach now; 0 when there is none.
int nextLesson()
{
	const std::map<int, int> states = ShopManager::sharedManager().calcShopInstState();
	const auto next = std::find_if(states.begin(), states.end(),
		[](const auto& row) { return row.second == SHOP_INST_INFO::Buyable && isTeachable(row.first); });
	return next == states.end() ? 0 : next->first;
}

// With what is there, or lies in the room already.
bool canBeTold(const MTG_INFO& tale, const std::vector<int>& laidOut = {})
{
	return !tale.toolIds.empty() && std::all_of(tale.toolIds.begin(), tale.toolIds.end(), [&](int toolId) {
		return holds(laidOut, toolId) ||
			   (ItemManager::getItemStock(toolId) >= 0 && ToolCrafting::isPossible(toolId, false));
	});
}

// One without tools when there is none.
MTG_INFO nextTale(const std::vector<int>& laidOut = {})
{
	for(const MTG_INFO& tale : CreationManager::loadMtgMasterData(-1, 0, false, MTG_INFO::Opened))
		if(canBeTold(tale, laidOut))
			return tale;
	return {};
}

bool isToolToOffer(const MtgItemList_Grid_Parts& cell)
{
	return cell.itemId() && ToolCrafting::isPossible(cell.itemId(), false);
}
}

bool HomePlayer::act()
{
	if(game_.find<KtMtgParserView>())
		return game_.tap({160, 250}), true;
	if(game_.find<CreationScene>())
		return actInCreation();
	if(game_.find<ShopWindow>())
		return actInShop();
	if(game_.find<HomeHonouView>())
		return actAtOfferings();
	const HomeScene_Base* home = game_.find<HomeScene_Base>();
	if(!home)
		return hasLookedIn_ = hasOffered_ = false;
	if(pickUp())
		return true;
	if(nextLesson() && press(HomeFuncButtons::Shop))
	{
		// With new tools there may be something new to tell.
		hasLookedIn_ = false;
		return true;
	}
	if(!hasLookedIn_ && press(HomeFuncButtons::Creation))
		return hasLookedIn_ = true;
	if(home->offerings() > 0 && !hasOffered_ && press(HomeFuncButtons::Offerings))
		return true;
	return false;
}

bool HomePlayer::pickUp()
{
	const Node* orb = game_.findNode([](const Node& node) {
		const auto* one = dynamic_cast<const HomePrizeView*>(&node);
		return one && !one->isPicked() && one->shownOpacity() && one->shownVisible();
	});
	if(!orb)
		return false;
	const Vec2 place = game_.centre(*orb);
	game_.drag(place, place + Vec2{60, 0}, 0.1);
	return dynamic_cast<const HomePrizeView*>(orb)->isPicked();
}

// One of the signs, when it is open.
bool HomePlayer::press(int function)
{
	const Node* sign = game_.findNode([=](const Node& node) {
		const auto* one = dynamic_cast<const HomeFuncButtons*>(&node);
		return one && one->function() == function && one->isOn();
	});
	return sign && game_.tapButtonIn(*sign);
}

bool HomePlayer::actInShop()
{
	const int lesson = nextLesson();
	if(game_.find<ShoppingInstTableView>())
	{
		const Node* row = game_.findNode([=](const Node& node) {
			const auto* one = dynamic_cast<const ShoppingInstTableView_Parts*>(&node);
			return one && one->objId == lesson;
		});
		if(!lesson || ++glances_ > patience)
			leave(game_.find<CommonFooterBar>());
		else if(row && game_.tapButtonIn(*row))
			glances_ = 0;
		else if(glances_ % 4 == 0)
			scrollTo(row ? game_.centre(*row).y : 0);
		return true;
	}
	glances_ = 0;
	const Node* goods = game_.findNode([](const Node& node) {
		const auto* one = dynamic_cast<const ShoppingItemList_Icon*>(&node);
		const SHOP_ITEM_INFO* info = ShopManager::sharedManager().getShopItemInfoFromKind(SHOP_ITEM_INFO::Tools);
		return one && info && one->goodsId() == info->goodsId;
	});
	if(lesson && goods)
		game_.tap(game_.centre(*goods));
	else
		leave(game_.find<RichJewelButtonView>());
	return true;
}

void HomePlayer::leave(const Node* footer)
{
	if(footer)
		game_.tapButtonIn(*footer);
}

// Brings what stands at that height nearer to the middle.
void HomePlayer::scrollTo(float height)
{
	constexpr float middle = 300;
	const Vec2 way = {0, height > middle ? -100.0f : 100.0f};
	game_.drag({160, middle}, Vec2{160, middle} + way, 0.3);
}

bool HomePlayer::actAtOfferings()
{
	const HomeScene_Base* home = game_.find<HomeScene_Base>();
	const Node* tool = game_.findNode([](const Node& node) {
		const auto* cell = dynamic_cast<const MtgItemList_Grid_Parts*>(&node);
		return cell && isToolToOffer(*cell);
	});
	if(!home || !home->offerings() || !tool)
	{
		hasOffered_ = true;
		leave(game_.find<MtgItemList_Footer>());
		return true;
	}
	// The weakest of those who sit there.
	const HomeCharaLayer& companions = *home->characters();
	const auto level = [](int charaId) { return CharaManager::sharedManager().getCharaBaseInfo(charaId).loveLevel; };
	int weakest = companions.targetCharaId();
	for(int charaId = 1; charaId <= 6; ++charaId)
		if(companions.getCharaView(charaId) && level(charaId) < level(weakest))
			weakest = charaId;
	if(weakest != companions.targetCharaId())
		game_.tap(companions.getCharaView(weakest)->place() + Vec2{0, 20});
	game_.wait(0.1);
	game_.tap(game_.centre(*tool));
	return true;
}

bool HomePlayer::actInCreation()
{
	const auto* room = game_.find<CreationRoom>();
	const std::vector<int> laidOut = room ? room->getInstIds() : std::vector<int>();
	const MTG_INFO tale = nextTale(laidOut);
	if(!tale.toolIds.empty())
	{
		const auto next = std::find_if_not(
			tale.toolIds.begin(), tale.toolIds.end(), [&](int toolId) { return holds(laidOut, toolId); });
		next == tale.toolIds.end() ? ring() : layOut(*next);
		return true;
	}
	leave(game_.find<CreationFooter>());
	return true;
}

void HomePlayer::ring()
{
	if(const Node* command = game_.find<CreationCommand>())
		game_.tapButtonIn(*command);
}

void HomePlayer::layOut(int toolId)
{
	const Node* cell = game_.findNode([=](const Node& node) {
		const auto* one = dynamic_cast<const MtgItemList_Grid_Parts*>(&node);
		return one && one->itemId() == toolId;
	});
	if(cell)
		game_.tap(game_.centre(*cell));
	else if(const Node* pages = game_.find<PageTurner>())
		game_.tapButtonIn(*pages);
}
