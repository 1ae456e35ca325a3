/*
 * Looks at which scene is open and makes the next sensible touch there; `act` picks the branch,
 * and the caller repeats it. What to buy, cook or brew is worked out anew from the game's data on
 * each call, so a purchase changes the next choice by itself. The members hold only what the
 * screen doesn't tell: the guest, the open list, the direction of paging and the looks spent on a
 * search. At home the guest is chosen, and the visit and the table then rely on it.
 */
#include "SettlerPlayer.h"

#include "CharaDetailScene.h"
#include "CharaManager.h"
#include "CharaSuperModeView.h"
#include "CommonFooterBar.h"
#include "CreationCommand.h"
#include "CreationManager.h"
#include "FacilityListView.h"
#include "FoodLvUpDialog.h"
#include "FoodMenu.h"
#include "GachaExecDialog.h"
#include "GachaLastConfirmDialog.h"
#include "GachaManager.h"
#include "GachaModeSelectDialog.h"
#include "GachaMultiResultListView.h"
#include "GachaResultDialog.h"
#include "GachaScene.h"
#include "HarunoPower.h"
#include "HomeCalc.h"
#include "HomeCharaLayer.h"
#include "HomeFacilityManager.h"
#include "HomeFuncButtons.h"
#include "HomeSDCharaView.h"
#include "HomeScene_Base.h"
#include "HouseUpgrade.h"
#include "ItemManager.h"
#include "Lesson.h"
#include "Lookup.h"
#include "Meal.h"
#include "MowaMowaEftButton.h"
#include "MtgItemList_Grid_Parts.h"
#include "PurchaseSomeItemDialog.h"
#include "QuestManager.h"
#include "RichJewelButtonView.h"
#include "ScreenPlaces.h"
#include "ShopWindow.h"
#include "ShoppingInstTableView.h"
#include "SmokePageButton.h"
#include "Thing.h"
#include "ToolOffer.h"
#include "VantoGameData.h"
#include "WorldLine.h"
#include "YoikuFoodConfirmView.h"
#include "YoikuLvUpView.h"
#include "YoikuManager.h"
#include "YoikuPutItemLayer.h"
#include "YoikuResultView.h"
#include "YoikuScene.h"

#include <algorithm>
#include <array>
#include <optional>

namespace {
// What stays in the purse for the next ways. A tale that waits for a house is worth more than a comfortable purse.
constexpr int aWay = 3000;
// The Heian age gets the smaller reserve, 15000 instead of 60000.
int reserve()
{
	return VantoGameData::getCurrentWorldLine() == WorldLine::Heian ? 15000 : 60000;
}

// Works on its own copy of the cost. In Heian something for 5000 is payable from 20000 on,
// elsewhere from 65000.
bool isPayable(Cost cost)
{
	cost.money += reserve();
	return cost.missing().isNothing();
}

// --- Houses

// What is sold behind a jewel of the shop.
struct Wish
{
	int jewel = 0;
	int id = 0;
	Cost cost = {};
	int rank = 0;
};
// In the tea room.
constexpr int teaJewel = 0;
// In the shops.
constexpr int timeJewel = 1;
// `housesJewel` and the first counter below share the number 6. They don't clash, because one is
// used in the camp and the other in the past.
constexpr int backJewel = 2;
constexpr int housesJewel = 6;

// Ties a jewel of the shop to the category of buildings that its list shows.
struct Counter
{
	int jewel = 0;
	int category = 0;
};
constexpr std::array counters = {Counter{6, HOME_FACILITY_INFO::Water}, Counter{7, HOME_FACILITY_INFO::SpiritTree},
	Counter{8, HOME_FACILITY_INFO::Traps}, Counter{9, HOME_FACILITY_INFO::Field},
	Counter{10, HOME_FACILITY_INFO::ToolBuildings}};

// Whatever brings a tool comes first that a tale waits for, then any new tool, then what costs least. For the others
// nobody spends what the tale's own tools are made of.
std::optional<Wish> wishInPast()
{
	// The order matters: a smaller rank wins when two wishes are compared.
	enum Rank
	{
		Awaited,
		Tool,
		Comfort
	};
	const std::map<int, int> kept = SettlerPlayer::keptForTales();
	// An awaited house leaves 3000 in the purse and may use up kept materials. Others must leave
	// the reserve and what the tales keep. Say a house costs 4000 and 3 of a material of which 2
	// are kept: awaited, it needs 7000 and 3; otherwise 19000 and 5.
	const auto isAffordable = [&](const HOUSE_OFFER& offer, int rank) {
		Cost cost = offer.cost;
		cost.money += rank == Awaited ? aWay : reserve();
		for(auto& [thing, count] : cost.things)
			count += rank == Awaited ? 0 : valueOf(kept, thing.id);
		return cost.missing().isNothing();
	};
	std::optional<Wish> best;
	for(const Counter& counter : counters)
	{
		// Until that lesson is over, tool buildings are no wish, however cheap they are.
		if(counter.category == HOME_FACILITY_INFO::ToolBuildings && !isTaught(Lesson::RitsusTools))
			continue;
		for(const int id : HOUSE_OFFER::listed(counter.category))
		{
			const HOUSE_OFFER offer = HOUSE_OFFER::of(counter.category, id);
			// A `toolId` of 0 means that the building brings no tool. The awaited ones are asked
			// for first, because they have a tool as well.
			const int rank = kept.contains(offer.toolId) ? Awaited : offer.toolId ? Tool : Comfort;
			// Compares the rank and then the money, so an awaited house for 9000 beats a comfort
			// for 500. With both equal, the one listed earlier stays.
			if(!offer.isDone && isAffordable(offer, rank) &&
				(!best || std::pair(rank, offer.cost.money) < std::pair(best->rank, best->cost.money)))
				best = Wish{counter.jewel, id, offer.cost, rank};
		}
	}
	return best;
}

// Takes the first house in the list that isn't owned and is payable, whatever its price. Upgrades
// come after that, the circle before the spirit leak.
std::optional<Wish> wishInCamp()
{
	for(const int id : TOOL_OFFER::listed(TOOL_OFFER::House))
		if(const TOOL_OFFER offer = TOOL_OFFER::of(TOOL_OFFER::House, id); !offer.isOwned() && isPayable(offer.cost))
			return Wish{housesJewel, id};
	// The kind is added to the jewel's number, so the values of the kinds have to follow the order
	// of the jewels.
	for(const int kind : {HOUSE_UPGRADE::Circle, HOUSE_UPGRADE::SpiritLeak})
		if(const HOUSE_UPGRADE upgrade = HOUSE_UPGRADE::of(kind); !upgrade.isHighest && isPayable(upgrade.cost))
			return Wish{housesJewel + kind};
	return {};
}

// Callers leave the capital out beforehand; here it would be treated like a camp.
std::optional<Wish> nextWish()
{
	return VantoGameData::getCurrentWorldLine() == WorldLine::Heian ? wishInPast() : wishInCamp();
}

// --- Meals

// Something that a companion can stomach, that the charms suffice for, and that isn't in force yet; 0 when there is
// nothing.
int mealFor(int charaId)
{
	const int level = YoikuManager::sharedManager().getCharaYoikuInfo(charaId).yiLevel;
	const std::map<int, int> powers = CharaManager::sharedManager().getCharaFoodPowerInfo(charaId);
	// The first food that passes is taken, and no reserve is kept for its charms. Before the
	// lesson the powers in force don't matter. Afterwards the food has to bring a new power, and
	// there must be room for one more below `mostPowers`.
	for(const auto& [id, food] : YoikuManager::sharedManager().foods())
		if(food.foodState == FOOD_INFO::Obtained && food.foodLv <= level &&
			Meal::of(charaId, {id}).cost.missing().isNothing() &&
			(!isTaught(Lesson::SpiritFood) || (!powers.contains(food.powerAttrId) && powers.size() < Meal::mostPowers)))
			return id;
	return 0;
}

int nextGuest()
{
	// There is nobody to cook for in the capital, or before stage 6-5 is cleared.
	if(VantoGameData::getCurrentWorldLine() == WorldLine::Kyoto || !QuestManager::isStageCleared(6, 5))
		return 0;
	if(!isTaught(Lesson::SpiritFood))
		return CharaManager::shino;
	// Meals belong to the owner of the record, so the owner is asked about and returned rather
	// than the member of the deck.
	for(const int charaId : QuestManager::getDeckCharaIds(true).members())
		if(const int owner = CharaManager::recordOwner(charaId); mealFor(owner))
			return owner;
	return 0;
}

bool wantsMenu()
{
	// A level of 0 stands for no further menu. Unlike a meal, a menu has to leave the reserve
	// untouched.
	const FoodMenu menu = FoodMenu::next();
	return isTaught(Lesson::SpiritFood) && menu.level && isPayable(menu.cost);
}

// Here the cost may be paid to the last piece, without a reserve.
bool canGiveHarunoPower()
{
	const HarunoPower power = HarunoPower::current();
	return VantoGameData::getCurrentWorldLine() == WorldLine::Shino && VantoGameData::isHarunoValid() &&
		   !power.isFull() && power.cost.missing().isNothing();
}

// There is another kind of party, and it hasn't been looked at.
bool isStyleNew()
{
	return isTaught(Lesson::YinYangOpens) && !isTaught(Lesson::YinYangParty);
}

constexpr int priceOfParty = 2;

// Tea is bought when there is less than the price of one party, and only while memories are still
// to be found.
bool isTeaWanted()
{
	return isTaught(Lesson::TeaPartyDone) && GachaManager::getGachaStock() < priceOfParty &&
		   !GachaManager::sharedManager().getAllGachaCompState();
}

// After the last breakfast nothing else asks for orbs; until then some are kept.
bool canBuyTea()
{
	// The comparison is strict: before stage 15-10 is cleared, 20 orbs aren't enough and 21 are.
	const int kept = QuestManager::isStageCleared(15, 10) ? 0 : 20;
	return isTeaWanted() && Thing{Thing::RainbowOrb}.held() > kept;
}

// Then it's a memory that hasn't come back yet. The circle takes some, too.
bool canAddGrounds()
{
	constexpr int forCircle = 2;
	return Thing{Thing::TeaGrounds}.held() >= GachaManager::getGachaChakasuCost(GachaManager::Single) + forCircle;
}

// The first one is a lesson.
bool isPartyWanted()
{
	return !isTaught(Lesson::TeaPartyDone) ||
		   (GachaManager::getGachaStock() >= priceOfParty && !GachaManager::sharedManager().getAllGachaCompState());
}
}

// Keeps for each material the largest amount that a single house asks for, not the sum: houses
// that need 3 and 5 of it make 5. It covers the houses that bring a tool and aren't built, whether
// a tale waits for them or not. Outside Heian the map is empty.
std::map<int, int> SettlerPlayer::keptForHouses()
{
	std::map<int, int> kept;
	if(VantoGameData::getCurrentWorldLine() != WorldLine::Heian)
		return kept;
	for(const Counter& counter : counters)
		for(const int id : HOUSE_OFFER::listed(counter.category))
			if(const HOUSE_OFFER offer = HOUSE_OFFER::of(counter.category, id); offer.toolId && !offer.isDone)
				for(const auto& [thing, count] : offer.cost.things)
					kept[thing.id] = std::max(kept[thing.id], count);
	return kept;
}

// Counts add up over the open tales. Each tool asked for counts 1, and each material it is made of
// 2, so a tool that two tales want is kept twice and its materials four times. Tools already in
// stock count as well.
std::map<int, int> SettlerPlayer::keptForTales()
{
	std::map<int, int> kept;
	for(const MTG_INFO& tale : CreationManager::loadMtgMasterData(-1, 0, false, MTG_INFO::Opened))
		for(const int toolId : tale.toolIds)
		{
			++kept[toolId];
			for(const int materialId : ItemManager::getItemInfo(toolId).materialIds)
				kept[materialId] += 2;
		}
	return kept;
}

std::set<int> SettlerPlayer::missingForTales()
{
	std::set<int> missing;
	for(const MTG_INFO& tale : CreationManager::loadMtgMasterData(-1, 0, false, MTG_INFO::Opened))
	{
		// Two of its tools may be made of the same.
		std::map<int, int> needed;
		// A tool that is in stock asks for no materials.
		for(const int toolId : tale.toolIds)
			if(ItemManager::getItemStock(toolId) <= 0)
				for(const int materialId : ItemManager::getItemInfo(toolId).materialIds)
					++needed[materialId];
		// The stock is compared tale by tale. With one piece there, a tale that needs it for two
		// tools reports it missing, but two tales that need one each don't.
		for(const auto& [id, count] : needed)
			if(ItemManager::getItemInfo(id).kind == ITEM_INFO::Material && ItemManager::getItemStock(id) < count)
				missing.insert(id);
	}
	if(VantoGameData::getCurrentWorldLine() != WorldLine::Heian)
		return missing;
	// Houses add to the same set whatever their costs lack, so an id here needn't be of the
	// material kind.
	const std::map<int, int> kept = keptForTales();
	for(const Counter& counter : counters)
		for(const int id : HOUSE_OFFER::listed(counter.category))
			if(const HOUSE_OFFER offer = HOUSE_OFFER::of(counter.category, id);
				!offer.isDone && kept.contains(offer.toolId))
				for(const auto& [thing, count] : offer.cost.missing().things)
					missing.insert(thing.id);
	return missing;
}

// Stricter than `canBuyTea`: a single orb in hand makes this false, even if it is one that is
// kept.
bool SettlerPlayer::needsOrb()
{
	return isTeaWanted() && !Thing{Thing::RainbowOrb}.held();
}

// The order of the questions is the order of precedence, since the scenes of a visit or a party
// are asked for before the home. The wish for time is stored first, because home and shop read it.
bool SettlerPlayer::act(bool wantsTime)
{
	wantsTime_ = wantsTime;
	const bool isInCapital = VantoGameData::getCurrentWorldLine() == WorldLine::Kyoto;
	// In the capital, or while an order lies open, the result is false and nothing is touched.
	if(game_.find<ShopWindow>())
		return !isInCapital && !game_.find<PurchaseSomeItemDialog>() && (actInShop(), true);
	if(game_.find<GachaScene>())
		return actAtTeaParty(), true;
	if(game_.find<YoikuScene>())
		return actAtTable(), true;
	if(game_.find<CharaDetailScene>())
		return actInVisit();
	const auto* home = game_.find<HomeScene_Base>();
	// Nothing is started while the characters are hidden or in the other mode.
	if(home)
		return home->characters()->shownVisible() && !home->characters()->isInHounouMode() && startAtHome(*home);
	// Reached when the player is in none of these places. Being away from home makes cooking
	// possible again on return.
	hasCooked_ = false;
	return false;
}

bool SettlerPlayer::startAtHome(const HomeScene_Base& home)
{
	// Searches on the table count from here, since `serve` doesn't set the count back.
	glances_ = 0;
	// A sign that can't be pressed doesn't end the look; the next errand gets its turn.
	if(VantoGameData::getCurrentWorldLine() != WorldLine::Kyoto && (nextWish() || wantsTime_) &&
		pressSign(HomeFuncButtons::Shop))
		return true;
	// There have to be enough companions as well, or the tea party is passed over.
	if(isTaught(Lesson::TeaPartyOpens) && (isPartyWanted() || isStyleNew() || canBuyTea()) &&
		CharaManager::getValidGameCharaList().size() >= CharaManager::mainCharacters &&
		pressSign(HomeFuncButtons::TeaParty))
		return true;
	if(canGiveHarunoPower())
	{
		guest_ = CharaManager::haruno;
		return game_.tap(HomeCalc::getHomeNormalModeCharaPos(CharaManager::haruno, WorldLine::Shino).place), true;
	}
	// After cooking nobody is invited until the home has been left. A guest whose figure isn't at
	// home gives no view, and so false.
	guest_ = hasCooked_ ? 0 : nextGuest();
	const HomeSDCharaView* view = guest_ ? home.characters()->getCharaView(guest_) : nullptr;
	if(view)
		game_.tap(view->place() + Vec2{0, 20});
	return view;
}

bool SettlerPlayer::pressSign(int function)
{
	const Node* sign = game_.findNode([=](const Node& node) {
		const auto* one = dynamic_cast<const HomeFuncButtons*>(&node);
		return one && one->function() == function && one->isOn();
	});
	return sign && game_.tapButtonIn(*sign);
}

// Turns in the current direction as long as a visible arrow allows it, then changes over and tries
// the other way. Repeated calls so sweep through the pages to and fro. With a single page both
// tries fail, and the result is false.
bool SettlerPlayer::turnPage()
{
	const auto press = [this] {
		// The forward arrow fits while `turnsBack_` is false, the other one while it is true. An
		// arrow with no opacity counts as absent.
		const Node* arrow = game_.findNode([this](const Node& node) {
			const auto* one = dynamic_cast<const SmokePageButton*>(&node);
			return one && one->isForward() != turnsBack_ && one->shownOpacity();
		});
		return arrow && game_.tapButtonIn(*arrow);
	};
	if(press())
		return true;
	turnsBack_ = !turnsBack_;
	return press();
}

// The strip of buttons that lies on top.
const CommonFooterBar* SettlerPlayer::topBar()
{
	const CommonFooterBar* top = nullptr;
	// Keeps the last strip that the search meets; returning false makes it go through the whole
	// tree.
	game_.findNode([&](const Node& node) {
		const auto* bar = dynamic_cast<const CommonFooterBar*>(&node);
		top = bar ? bar : top;
		return false;
	});
	return top;
}

// Not every strip has all of them.
bool SettlerPlayer::pressFooter(const CommonFooterBar* bar, int number)
{
	const Node* button = bar ? bar->getButton(number) : nullptr;
	return button && game_.tapOn(*button);
}

// Relies on button 1 of the top strip being the one that confirms.
bool SettlerPlayer::agree()
{
	return pressFooter(topBar(), 1);
}

// By the last of its buttons.
bool SettlerPlayer::leave()
{
	const CommonFooterBar* bar = topBar();
	// Goes down from 3 and takes the first number that exists, so a strip with two buttons is left
	// by its second.
	for(int number = 3; bar && number > 0; --number)
		if(const Node* button = bar->getButton(number))
			return game_.tapOn(*button);
	return false;
}

void SettlerPlayer::actInShop()
{
	constexpr int patience = 20;
	const std::optional<Wish> wish = nextWish();
	// Neither list is open, so a jewel has to be chosen. Without a wish that is the one for time
	// if it is wanted, or else the way back.
	if(!game_.find<FacilityListView>() && !game_.find<ShoppingInstTableView>())
		return pressJewel(wish ? wish->jewel : wantsTime_ ? timeJewel : backJewel);
	// Something has changed meanwhile, and the next wish is on another list.
	if(wish && wish->jewel != jewel_)
	{
		leave();
		return;
	}
	// The two lists have rows of different classes with ids of their own. Without a wish no row
	// matches, and the list is left below.
	const Node* row = game_.findNode([&](const Node& node) {
		const auto* building = dynamic_cast<const FacilityListView_Parts*>(&node);
		const auto* tool = dynamic_cast<const ShoppingInstTableView_Parts*>(&node);
		return wish && ((building && building->id() == wish->id) || (tool && tool->objId == wish->id));
	});
	if(row && game_.tapButtonIn(*row))
		return;
	// On the 21st look without a row to press the list is given up; `pressJewel` starts the count
	// anew. Until then the table is dragged up by 100 points, and the other list turns a page.
	if(!wish || ++glances_ > patience)
		leave();
	else if(game_.find<ShoppingInstTableView>())
		game_.drag({160, 250}, {160, 350}, 0.3);
	else if(!turnPage())
		leave();
}

// Remembers the number even when no such jewel is found, since `actInShop` compares it with the
// next wish.
void SettlerPlayer::pressJewel(int number)
{
	glances_ = 0;
	jewel_ = number;
	const Node* jewel = game_.findNode([=](const Node& node) {
		const auto* one = dynamic_cast<const RichJewelButtonView*>(&node);
		return one && one->buttonId == number;
	});
	if(jewel)
		game_.tapButtonIn(*jewel);
}

void SettlerPlayer::actAtTeaParty()
{
	const Node* kettle = game_.find<MowaMowaEftButton>();
	// The new style is looked at, and then the usual one goes on.
	const bool isUsual = GachaManager::sharedManager().currentGachaType == GachaManager::Normal;
	// Asks for a change of style in two cases: the new one is unseen and the usual one is shown,
	// or it has been seen and still stands. Otherwise there is nothing to press.
	const Node* style = isStyleNew() == isUsual ? game_.find<CreationCommand>() : nullptr;
	// Dialogs come before the room, as they lie over it. An order with a count of 0 is touched at
	// a fixed place first and confirmed once it has a count. In the last question
	// `hasAddedGrounds_` flips: the first look adds grounds if there are enough, the next sets it
	// back and agrees, so the following party starts afresh.
	if(const auto* order = game_.find<PurchaseSomeItemDialog>())
		order->count() ? agree() : (game_.tap({202, ScreenPlaces::getDialogCenter() - 60}), true);
	else if(game_.find<GachaModeSelectDialog>())
		game_.tapOn("陰陽式茶会");
	else if(game_.find<GachaLastConfirmDialog>())
		(hasAddedGrounds_ = !hasAddedGrounds_ && canAddGrounds()) ? game_.tapOn(*topBar()->getButton(2)) : agree();
	else if(game_.find<GachaExecDialog>())
		game_.tapOn("通常茶会") || leave();
	else if(game_.find<GachaResultDialog>() || game_.find<GachaMultiResultListView>())
		leave();
	else if(kettle && canBuyTea())
		pressJewel(teaJewel);
	else if((style && game_.tapButtonIn(*style)) || (kettle && isPartyWanted() && game_.tapButtonIn(*kettle)))
		return;
	else if(!kettle || !leave())
		game_.tap({160, 100});
}

// True when there was something to do.
bool SettlerPlayer::actInVisit()
{
	constexpr int power = 1;
	constexpr int meal = 2;
	constexpr int back = 2;
	const auto* footer = game_.find<CommonFooterBar>();
	if(game_.find<CharaSuperModeView>() || !footer)
		return false;
	// Button 2 is the way back here, while with other companions the same number leads to the
	// meal.
	if(game_.find<CharaDetailScene>()->charaId() == CharaManager::haruno)
		return pressFooter(footer, canGiveHarunoPower() ? power : back), true;
	// The first visit brings the first foods.
	const bool canCook = !isTaught(Lesson::SpiritFood) || mealFor(guest_) || wantsMenu();
	// Without a guest chosen at home nothing is pressed, and the result is false.
	return guest_ && canCook && pressFooter(footer, meal);
}

void SettlerPlayer::actAtTable()
{
	// Results and dialogs are dealt with before the table itself. Serving needs empty plates and
	// comes only after the command couldn't be pressed, so a second food isn't laid on top.
	const Node* command = game_.find<CreationCommand>();
	const auto* plates = game_.find<YoikuPutItemLayer>();
	if(game_.find<YoikuResultView>() || game_.find<YoikuLvUpView>())
		game_.tap({160, 100});
	else if(game_.find<YoikuFoodConfirmView>())
		agree();
	else if(game_.find<FoodLvUpDialog>())
		wantsMenu() ? agree() : leave();
	// Once it is served, the word for it comes in a moment.
	else if((!command || !game_.tapButtonIn(*command)) && plates && plates->getPutItemIds().empty())
		serve(guest_ ? mealFor(guest_) : 0);
}

// Without a food: buys more kinds of it, or leaves.
void SettlerPlayer::serve(int food)
{
	constexpr int patience = 10;
	constexpr int menu = 3;
	constexpr int back = 2;
	// A food of 0 matches no cell, so the search falls through to the menu or the way back.
	const Node* cell = game_.findNode([=](const Node& node) {
		const auto* one = dynamic_cast<const MtgItemList_Grid_Parts*>(&node);
		return one && food && one->itemId() == food;
	});
	if(cell)
		return game_.tap(game_.centre(*cell));
	// Allows nine looks for turning pages; then the food is given up as if there were none.
	if(food && ++glances_ < patience && turnPage())
		return;
	const bool buysMenu = wantsMenu();
	// Cooking is over when no menu is bought and no further guest can eat. While a menu is bought
	// the guest stays, because the new food may be for them.
	hasCooked_ = !buysMenu && !nextGuest();
	if(!buysMenu)
		guest_ = 0;
	pressFooter(topBar(), buysMenu ? menu : back);
}
