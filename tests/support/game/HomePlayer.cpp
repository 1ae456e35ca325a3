#include "HomePlayer.h"

#include "BondLevels.h"
#include "CharaDetailScene.h"
#include "CharaManager.h"
#include "CharaSuperModeView.h"
#include "CommonFooterBar.h"
#include "CreationCommand.h"
#include "CreationFooter.h"
#include "CreationManager.h"
#include "CreationRoom.h"
#include "CreationRoom_InstView.h"
#include "CreationScene.h"
#include "HomeCalc.h"
#include "HomeCharaLayer.h"
#include "HomeFuncButtons.h"
#include "HomeHonouView.h"
#include "HomeHouchiFastButton.h"
#include "HomePrizeView.h"
#include "HomeSDCharaView.h"
#include "HomeScene_Base.h"
#include "ItemManager.h"
#include "KtListView.h"
#include "KtMtgParserView.h"
#include "Lesson.h"
#include "MtgItemList_Footer.h"
#include "MtgItemList_Grid.h"
#include "MtgItemList_Grid_Parts.h"
#include "PurchaseSomeItemDialog.h"
#include "RichJewelButtonView.h"
#include "ScreenPlaces.h"
#include "ShopManager.h"
#include "ShopWindow.h"
#include "ShoppingInstTableView.h"
#include "ShoppingItemList_Icon.h"
#include "ShoppingPurchaseSozaiView.h"
#include "Thing.h"
#include "ToolCrafting.h"
#include "VantoGameData.h"
#include "WorldLine.h"

#include <algorithm>

namespace {
// Enough for the next way stays in the purse; for a better house, enough for several.
int reserve()
{
	return isTaught(Lesson::OfferingsOpen) ? 1500 : 500;
}
constexpr int comfort = 3000;
// Glances before a list is left that doesn't show what it should.
constexpr int patience = 60;

bool isTeachable(int offerId)
{
	const TOOL_OFFER offer = TOOL_OFFER::of(TOOL_OFFER::Shop, offerId);
	Cost cost = offer.cost;
	cost.money += reserve();
	return !offer.isOwned() && cost.missing().isNothing();
}

bool holds(const std::vector<int>& tools, int toolId)
{
	return std::find(tools.begin(), tools.end(), toolId) != tools.end();
}

// The first tool that Suzu could teach now; 0 when there is none.
int nextLesson()
{
	if(VantoGameData::getCurrentWorldLine() != WorldLine::Kyoto)
		return 0;
	const std::map<int, int> states = ShopManager::sharedManager().calcShopInstState();
	const auto next = std::find_if(states.begin(), states.end(),
		[](const auto& row) { return row.second == SHOP_INST_INFO::Buyable && isTeachable(row.first); });
	return next == states.end() ? 0 : next->first;
}

// What would make the house better; 0 when it can't be paid easily.
int nextImprovement()
{
	if(VantoGameData::getCurrentWorldLine() != WorldLine::Kyoto)
		return 0;
	const auto isSold = [](const SHOP_ITEM_INFO& goods) {
		return goods.nextPrice() > 0 && !goods.isHighest() &&
			   (goods.kind != SHOP_ITEM_INFO::Offering || isTaught(Lesson::OfferingsOpen));
	};
	const SHOP_ITEM_INFO* cheapest = nullptr;
	for(const SHOP_ITEM_INFO& goods : ShopManager::sharedManager().shopItemList())
		if(isSold(goods) && VantoGameData::getGameMoney() >= goods.nextPrice() + comfort &&
			(!cheapest || goods.nextPrice() < cheapest->nextPrice()))
			cheapest = &goods;
	return cheapest ? cheapest->goodsId : 0;
}

// What a tale waits for and Suzu sells, as it was found once; 0 when there is nothing, or too little to pay with.
int nextMaterial()
{
	if(VantoGameData::getCurrentWorldLine() != WorldLine::Kyoto || VantoGameData::getGameMoney() < comfort)
		return 0;
	const std::set<int> missing = SettlerPlayer::missingForTales();
	const auto next =
		std::find_if(missing.begin(), missing.end(), [](int id) { return ItemManager::getItemStock(id) >= 0; });
	return next == missing.end() ? 0 : *next;
}

// With what is there, or lies in the room already.
bool canBeTold(const MTG_INFO& tale, const std::vector<int>& laidOut = {})
{
	return !tale.toolIds.empty() && std::all_of(tale.toolIds.begin(), tale.toolIds.end(), [&](int toolId) {
		return holds(laidOut, toolId) ||
			   (ItemManager::getItemStock(toolId) >= 0 && ToolCrafting::isPossible(toolId, false));
	});
}

// The one for which most lies there already; one without tools when there is none.
MTG_INFO nextTale(const std::vector<int>& laidOut = {})
{
	MTG_INFO next;
	std::ptrdiff_t most = -1;
	for(const MTG_INFO& tale : CreationManager::loadMtgMasterData(-1, 0, false, MTG_INFO::Opened))
	{
		const auto isThere = [&](int toolId) { return holds(laidOut, toolId); };
		const auto count = std::count_if(tale.toolIds.begin(), tale.toolIds.end(), isThere);
		if(count > most && canBeTold(tale, laidOut))
		{
			most = count;
			next = tale;
		}
	}
	return next;
}

// What the tales that wait to be told still ask for, and the houses that teach their tools.
std::map<int, int> keptForLater()
{
	std::map<int, int> kept = SettlerPlayer::keptForHouses();
	for(const auto& [id, count] : SettlerPlayer::keptForTales())
		kept[id] += count;
	return kept;
}

// The one that brings most, of those that can be spared; 0 when there is none.
int bestTool()
{
	const std::map<int, int> kept = keptForLater();
	const auto canSpare = [&](int itemId) {
		const auto found = kept.find(itemId);
		return found == kept.end() || ItemManager::getItemStock(itemId) > found->second;
	};
	const ITEM_INFO* best = nullptr;
	for(const auto& [id, item] : ItemManager::sharedManager().itemTable())
		if(item.kind != ITEM_INFO::Material && item.stock >= 0 && ToolCrafting::isPossible(id, false) &&
			std::all_of(item.materialIds.begin(), item.materialIds.end(), canSpare) &&
			(!best || item.hnExp > best->hnExp))
			best = &item;
	return best ? best->itemId : 0;
}

constexpr auto levelOf = PartyPlayer::levelOf;

// Who is to grow: whom the next tales ask for, or the weakest.
int whoShouldGrow()
{
	std::vector<int> companions = CharaManager::getValidGameCharaList();
	std::erase_if(companions, [](int charaId) { return levelOf(charaId) >= BondLevels::highestNow(); });
	for(const MTG_INFO& tale : CreationManager::loadMtgMasterData(-1, 0, false, MTG_INFO::Locked))
		for(const auto& [charaId, level] : tale.unlock.memberLevels)
			if(holds(companions, charaId) && levelOf(charaId) < level)
				return charaId;
	const auto weakest = std::min_element(
		companions.begin(), companions.end(), [](int one, int other) { return levelOf(one) < levelOf(other); });
	return weakest == companions.end() ? 0 : *weakest;
}

// The way on waits for the companions alone, and what hurries time can be bought.
bool isWorthAnOrb()
{
	// Later there are other things to pay with them.
	const int kept = VantoGameData::getCurrentWorldLine() == WorldLine::Kyoto ? 0 : 5;
	return VantoGameData::isWorldLine_1_Clear() && !VantoGameData::getHouchiFastItemCount() &&
		   Thing{Thing::RainbowOrb}.held() > kept && whoShouldGrow();
}
}

bool HomePlayer::act()
{
	if(game_.find<KtMtgParserView>())
		return game_.tap({160, 250}), true;
	if(game_.find<CreationScene>())
		return actInCreation();
	const auto* home = game_.find<HomeScene_Base>();
	const bool isInNeed = home && !home->offerings() && isWorthAnOrb();
	if(settler_.act(isInNeed))
	{
		// With new tools there may be something new to tell.
		hasLookedIn_ = false;
		return true;
	}
	if(game_.find<ShopWindow>())
		return actInShop();
	if(game_.find<HomeHonouView>())
		return actAtOfferings();
	if(game_.find<KtListView>())
		return party_.handOutCards();
	if(game_.find<CharaDetailScene>())
		return gatherPower(), true;
	if(!home)
		return hasLookedIn_ = hasOffered_ = false;
	if(pickUp() || visitWhoLeaks(*home->characters()))
		return true;
	if((nextLesson() || nextImprovement() || nextMaterial() || isInNeed) && settler_.pressSign(HomeFuncButtons::Shop))
	{
		// With new tools there may be something new to tell.
		hasLookedIn_ = false;
		return true;
	}
	if((!hasLookedIn_ || !nextTale().toolIds.empty()) && settler_.pressSign(HomeFuncButtons::Creation))
		return hasLookedIn_ = true;
	if(home->offerings() > 0 && !hasOffered_ && settler_.pressSign(HomeFuncButtons::Offerings))
		return true;
	if(PartyPlayer::hasNewCards() && settler_.pressSign(HomeFuncButtons::Kotodama))
		return true;
	return !home->offerings() && hurry();
}

bool HomePlayer::pickUp()
{
	const auto firstOrb = [this] {
		return game_.findNode([](const Node& node) {
			const auto* one = dynamic_cast<const HomePrizeView*>(&node);
			return one && !one->isPicked() && one->shownOpacity() && one->shownVisible();
		});
	};
	const Node* orb = firstOrb();
	if(!orb)
		return false;
	const Vec2 place = game_.centre(*orb);
	game_.drag(place, place + Vec2{60, 0}, 0.1);
	// It may be out of reach.
	return firstOrb() != orb;
}

bool HomePlayer::visitWhoLeaks(const HomeCharaLayer& companions)
{
	const HomeSDCharaView* leaking = companions.getCharaView(VantoGameData::getCharaSuperModeState().charaId);
	if(!leaking || !leaking->shownVisible())
		return false;
	game_.tap(leaking->place() + Vec2{0, 20});
	return true;
}

void HomePlayer::gatherPower()
{
	const Node* ball = game_.findNode([](const Node& node) {
		const auto* one = dynamic_cast<const SuperMode_PartileView*>(&node);
		return one && one->isValid();
	});
	if(ball)
		game_.tap(game_.centre(*ball));
	else if(const auto* footer = game_.find<CommonFooterBar>())
		game_.tapOn(*footer->getButton(footer->getButton(3) ? 3 : 2));
}

// Time is hurried when there is nothing left to give, and much to give it to, or when a tale waits for what lies on the
// floor now and then.
bool HomePlayer::hurry()
{
	const bool isWorthIt = whoShouldGrow() || !SettlerPlayer::missingForTales().empty();
	const Node* spell =
		VantoGameData::getHouchiFastItemCount() > 0 && isWorthIt ? game_.find<HomeHouchiFastButton>() : nullptr;
	if(!spell || !game_.tapButtonIn(*spell))
		return false;
	hasOffered_ = false;
	return true;
}

bool HomePlayer::actInShop()
{
	const int lesson = nextLesson();
	if(game_.find<ShoppingInstTableView>())
		return learn(lesson), true;
	if(game_.find<ShoppingPurchaseSozaiView>())
		return restock(), true;
	if(const auto* dialog = game_.find<PurchaseSomeItemDialog>())
		return buy(*dialog), true;
	glances_ = 0;
	const auto goodsOf = [](int kind) {
		const SHOP_ITEM_INFO* info = ShopManager::sharedManager().getShopItemInfoFromKind(kind);
		return info ? info->goodsId : 0;
	};
	const int wanted = lesson              ? goodsOf(SHOP_ITEM_INFO::Tools)
					   : nextImprovement() ? nextImprovement()
					   : nextMaterial()    ? goodsOf(SHOP_ITEM_INFO::Materials)
					   : isWorthAnOrb()    ? goodsOf(SHOP_ITEM_INFO::SpeedUp)
										   : 0;
	const Node* goods = game_.findNode([=](const Node& node) {
		const auto* one = dynamic_cast<const ShoppingItemList_Icon*>(&node);
		return one && one->goodsId() == wanted;
	});
	if(wanted && goods)
		game_.tap(game_.centre(*goods));
	else
		leave(game_.find<RichJewelButtonView>());
	return true;
}

// Three at once: more can't be held.
void HomePlayer::buy(const PurchaseSomeItemDialog& dialog)
{
	constexpr int enough = 3;
	const int wanted = std::min(enough, Thing{Thing::RainbowOrb}.held());
	if(dialog.count() < wanted)
		game_.tap({202, ScreenPlaces::getDialogCenter() - 60});
	else if(const auto* footer = game_.find<CommonFooterButtons2>())
		game_.tapOn(*footer->getButton(isWorthAnOrb() ? 1 : 2));
}

void HomePlayer::learn(int lesson)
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
}

// Some at once: a tool is often made of another one that asks for the same.
void HomePlayer::restock()
{
	constexpr int enough = 3;
	if(!material_ || ItemManager::getItemStock(material_) >= enough)
		material_ = nextMaterial();
	const Node* row = game_.findNode([this](const Node& node) {
		const auto* one = dynamic_cast<const ShoppingPurchaseSozaiView_Parts*>(&node);
		return one && one->materialId() == material_;
	});
	if(!material_)
		leave(game_.find<CommonFooterBar>());
	else if(!row || !game_.tapButtonIn(*row))
		settler_.turnPage();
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
	const int tool = bestTool();
	if(!home || !home->offerings() || !tool)
	{
		hasOffered_ = true;
		leave(game_.find<MtgItemList_Footer>());
	}
	else if(chooseWho(*home->characters()))
		layOut(tool);
	return true;
}

// True when the right one waits already.
bool HomePlayer::chooseWho(const HomeCharaLayer& companions)
{
	const int charaId = whoShouldGrow();
	if(!charaId || charaId == companions.targetCharaId())
		return true;
	const HomeSDCharaView* view = companions.getCharaView(charaId);
	const Vec2 body = view ? view->place() + Vec2{0, 20} : Vec2();
	const bool isHere = view && view->checkTouchHit(body);
	game_.tap(isHere ? body : Vec2{290, HomeCalc::getHomeFeedViewPosY() - 145});
	return false;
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
		// It was for another tale, and has taken what the rest of that one is made of.
		const Node* needless = game_.findNode([&](const Node& node) {
			const auto* place = dynamic_cast<const CreationRoom_InstView*>(&node);
			return place && place->itemId() && !holds(tale.toolIds, place->itemId());
		});
		if(needless && (next == tale.toolIds.end() || std::ssize(laidOut) == CreationRoom::places))
			game_.tapButtonIn(*needless);
		else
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
	else
		settler_.turnPage();
}
