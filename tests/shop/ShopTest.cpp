/*
 * Checks what can be bought in the shop at home and from the houses of the later ages: what is
 * paid, what is gained and when a purchase is refused. openShop and openHouses first set the
 * lessons and other progress on which home depends, then enter by touch; choose and agree lead
 * from there through a purchase. Some purchases are tried again by a direct call, because an offer
 * has to examine its conditions anew at payment. Where several things change hands, the
 * possessions are compared as differences between two moments.
 */
#include "Addresses.h"
#include "Clock.h"
#include "CommonFooterBar.h"
#include "CommonJewelButton.h"
#include "CommonMoneyWindow.h"
#include "CreationManager.h"
#include "DailyBonus.h"
#include "DailyBonusDialogView.h"
#include "FacilityShopView.h"
#include "GachaManager.h"
#include "GameFiles.h"
#include "HomeFacilityManager.h"
#include "HomeLogLayer.h"
#include "HostActivity.h"
#include "HouseOffer.h"
#include "HouseUpgrade.h"
#include "InstDetailView.h"
#include "ItemManager.h"
#include "Lesson.h"
#include "Log.h"
#include "PlayedGame.h"
#include "Possessions.h"
#include "QuestManager.h"
#include "RichJewelButtonView.h"
#include "ShopManager.h"
#include "ShoppingInstTableView.h"
#include "ShoppingItemList.h"
#include "ShoppingItemList_Icon.h"
#include "ShoppingPurchaseSozaiView.h"
#include "ShoppingView.h"
#include "SimpleDialogView.h"
#include "SimpleDialogYesNoView.h"
#include "Sprite.h"
#include "TalkParserView.h"
#include "VantoGameData.h"
#include "WorldLine.h"
#include "game/Newcomer.h"

#include <gmock/gmock.h>

namespace {
using testing::ContainerEq;
using testing::IsEmpty;
using Changes = std::map<Thing, int>;

constexpr Vec2 shopSign = {45, 405};
constexpr Vec2 shopSignOfTheCamp = {45, 355};
constexpr Thing power = {Thing::Power};
constexpr Thing speedUp = {Thing::SpeedUp};
constexpr int washi = 1;
constexpr int kitchenTools = 101;

// Home, where the lessons so far have opened the shop and told of all that is in it.
void openShop(PlayedGame& game, std::initializer_list<int> furtherLessons = {21, 23, 36})
{
	// With no further lessons the offerings are refused, and with 23 alone the first visit teaches
	// 36 and gives the speed-ups. That is why the tests can choose the list.
	for(const int lesson : {1, 2, 3, 4, 5, 6, 7, 8})
		VantoGameData::setTutorialReadState(lesson);
	for(const int lesson : furtherLessons)
		VantoGameData::setTutorialReadState(lesson);
	// A test that needs another sum has to set it after openShop, or it is lost here.
	VantoGameData::setGameMoney(3000);
	game.scene({static_cast<int>(SceneId::Home)});
	game.wait(1);
	game.tap(shopSign);
	game.wait(1.5);
	ASSERT_TRUE(game.find<ShopWindow>());
}

void choose(PlayedGame& game, int kind)
{
	// Goods are asked for by kind but listed under an id, so the id is looked up first. The wait
	// at the end gives the question or list time to open.
	const int goodsId = ShopManager::sharedManager().getShopItemInfoFromKind(kind)->goodsId;
	ASSERT_TRUE(game.tapOn(*game.find<ShoppingItemList>()->getShopItemFromId(goodsId)));
	game.wait(0.6);
}

void agree(PlayedGame& game)
{
	const auto* question = game.find<SimpleDialogYesNoView>();
	ASSERT_TRUE(question);
	EXPECT_TRUE(game.tapOn(*question->getDialogButton(true)));
	game.wait(0.5);
}

TEST(SuzusShop, RaisesWhatHomeHas)
{
	PlayedGame game;
	game.wait(1);
	openShop(game);
	choose(game, SHOP_ITEM_INFO::Offering);
	EXPECT_TRUE(game.shows("x3,000"));
	agree(game);
	EXPECT_EQ(VantoGameData::getGameMoney(), 0);
	EXPECT_EQ(VantoGameData::getHounouMax(-1), 7);
	// Nothing else is chosen before that is told.
	game.tap(game.centre(*game.find<ShoppingItemList>()->getShopItemFromId(1)));
	game.wait(1);
	EXPECT_FALSE(game.find<SimpleDialogYesNoView>());
	EXPECT_TRUE(game.shows("奉納の上限が7回になりました。"));
	game.tapButtonIn(*game.find<SimpleDialogView>());
	game.wait(0.5);

	// The next level costs more than there is.
	choose(game, SHOP_ITEM_INFO::Offering);
	// The answer is yes, but with 0 left it buys nothing, and the question stays open until the no
	// below.
	game.tapOn(*game.find<SimpleDialogYesNoView>()->getDialogButton(true));
	game.wait(0.5);
	EXPECT_TRUE(game.find<SimpleDialogYesNoView>()) << "it stays";
	EXPECT_FALSE(ShopManager::sharedManager().raiseShopItem(1));
	EXPECT_EQ(VantoGameData::getHounouMax(-1), 7);
	game.tapOn(*game.find<SimpleDialogYesNoView>()->getDialogButton(false));
	game.wait(0.5);

	// Home comes back as it was.
	game.tapButtonIn(*game.find<RichJewelButtonView>());
	game.wait(1);
	EXPECT_FALSE(game.find<ShopWindow>());
	game.tap(shopSign);
	game.wait(1);
	EXPECT_TRUE(game.find<ShopWindow>());
	EXPECT_THAT(Log::problems(), IsEmpty());
}

// The shop opens before the room for offerings; what the first money is good for is sold from the beginning.
TEST(SuzusShop, SellsNoOfferingsBeforeTheirRoomIsOpen)
{
	PlayedGame game;
	game.wait(1);
	openShop(game, {});
	choose(game, SHOP_ITEM_INFO::Offering);
	EXPECT_TRUE(game.shows("まだその機能は使えません。"));
	EXPECT_FALSE(game.find<SimpleDialogYesNoView>());
	game.tapButtonIn(*game.find<SimpleDialogView>());
	game.wait(0.5);
	choose(game, SHOP_ITEM_INFO::IdleRewards);
	agree(game);
	// 3000 less 2000 for this; the refused offering has cost nothing.
	EXPECT_EQ(VantoGameData::getGameMoney(), 1000);
}

TEST(SuzusShop, CoversWhatHomeHasJustTold)
{
	PlayedGame game;
	game.wait(1);
	openShop(game);
	// The shop is closed first, so that the text is seen before it is covered. Otherwise its
	// absence at the end would prove nothing.
	game.tapButtonIn(*game.find<RichJewelButtonView>());
	game.wait(1);
	game.find<HomeLogLayer>()->addLogText("拾った和紙");
	game.wait(0.5);
	EXPECT_TRUE(game.shows("拾った和紙"));
	game.tap(shopSign);
	game.wait(0.5);
	EXPECT_TRUE(game.find<ShopWindow>());
	EXPECT_FALSE(game.shows("拾った和紙"));
}

TEST(SuzusShop, KnowsTheHighestLevel)
{
	PlayedGame game;
	game.wait(1);
	ShopManager& shop = ShopManager::sharedManager();
	const SHOP_ITEM_INFO& offering = *shop.getShopItemInfoFromKind(SHOP_ITEM_INFO::Offering);
	// One level short of the highest, with just the last price in hand, so exactly one more raise
	// is possible.
	shop.setShopItemLevel(offering.goodsId, offering.maxLevel - 1);
	VantoGameData::setGameMoney(offering.levelPrices.back());
	EXPECT_TRUE(shop.raiseShopItem(offering.goodsId));
	VantoGameData::setGameMoney(1000000);
	// The offering is among these by now, because the raise above was its last. A million is there
	// so that a refusal isn't for want of money, and none of it may be taken. Goods without any
	// price can't be raised either.
	for(const SHOP_ITEM_INFO& goods : shop.shopItemList())
		if(goods.levelPrices.empty() || goods.isHighest())
		{
			EXPECT_FALSE(shop.raiseShopItem(goods.goodsId)) << goods.name;
		}
	EXPECT_EQ(VantoGameData::getGameMoney(), 1000000);
	openShop(game);
	choose(game, SHOP_ITEM_INFO::Offering);
	EXPECT_TRUE(game.shows("は最大Lvです"));
}

TEST(SuzusShop, TeachesATool)
{
	PlayedGame game;
	game.wait(1);
	const TOOL_OFFER offer = TOOL_OFFER::of(TOOL_OFFER::Shop, 1);
	ASSERT_EQ(offer.itemId, kitchenTools);
	// Enough for two.
	for(const auto& [thing, count] : offer.cost.things)
		thing.give(2 * count);
	openShop(game);
	// This comes after openShop, which would put the money back to 3000.
	VantoGameData::setGameMoney(2 * offer.cost.money);
	choose(game, SHOP_ITEM_INFO::Tools);
	ASSERT_TRUE(game.tapButtonIn(*game.find<ShoppingInstTableView_Parts>()));
	game.wait(0.5);
	agree(game);
	// There is still enough for a second time, so the refusal comes from the tool being known
	// already. offer was made before the purchase and must not rely on what it saw then.
	EXPECT_FALSE(offer.learn()) << "asked anew where it is paid";
	EXPECT_EQ(VantoGameData::getGameMoney(), offer.cost.money);
	EXPECT_EQ(ItemManager::getItemStock(kitchenTools), 0);
	game.wait(3);
	ASSERT_TRUE(game.find<InstDetailView>());
	game.tap({160, 200});
	game.wait(0.5);
	EXPECT_TRUE(game.shows("新たな霊具を習得可能になりました。"));
	EXPECT_TRUE(game.shows("・川魚の籠"));
	game.tapButtonIn(*game.find<SimpleDialogView>());
	game.wait(0.5);
	game.tapButtonIn(*game.find<CommonFooterButton1>());
	game.wait(0.5);
	EXPECT_FALSE(game.find<ShoppingInstTableView>());
	choose(game, SHOP_ITEM_INFO::Offering);
	EXPECT_TRUE(game.find<SimpleDialogYesNoView>()) << "the goods can be chosen again";
}

// Whoever holds 99 pays nothing for a hundredth.
TEST(SuzusShop, SellsMaterialsOneByOne)
{
	PlayedGame game;
	game.wait(1);
	const int price = ItemManager::getItemInfo(washi).hnMoney;
	struct Purchase
	{
		int stock;
		int money;
		bool isPossible;
	};
	// The exact price is enough, and the 99th can still be bought. With 99 held no money helps,
	// and with 5 held the purchase fails because the money is one short of the price.
	for(const auto& [stock, money, isPossible] :
		{Purchase{0, price, true}, {98, price + 1, true}, {99, 5000, false}, {5, price - 1, false}})
	{
		SCOPED_TRACE(stock);
		ItemManager::setItemStock(washi, stock);
		VantoGameData::setGameMoney(money);
		EXPECT_EQ(ShoppingPurchaseSozaiView::buy(washi), isPossible);
		EXPECT_EQ(ItemManager::getItemStock(washi), stock + isPossible);
		EXPECT_EQ(VantoGameData::getGameMoney(), money - (isPossible ? price : 0));
	}

	openShop(game);
	// The stock is 5 from the last case above and the money is enough for one: the first touch
	// makes it 6, the second finds the goods but buys nothing.
	VantoGameData::setGameMoney(price);
	choose(game, SHOP_ITEM_INFO::Materials);
	EXPECT_TRUE(game.tapOn("和紙"));
	game.wait(0.2);
	EXPECT_EQ(ItemManager::getItemStock(washi), 6);
	EXPECT_TRUE(game.tapOn("和紙"));
	game.wait(0.5);
	EXPECT_EQ(ItemManager::getItemStock(washi), 6);
	game.tapButtonIn(*game.find<CommonFooterButton1>());
	game.wait(0.5);
	EXPECT_FALSE(game.find<ShoppingPurchaseSozaiView>());
	EXPECT_TRUE(game.find<ShoppingView>());
}

TEST(SuzusShop, GivesThreeSpeedUpsOnce)
{
	PlayedGame game;
	game.wait(1);
	// The gift goes with lesson 36, which the first visit teaches. The second visit finds it
	// taught, so 3 stays 3.
	for(const int expected : {3, 3})
	{
		openShop(game, {23});
		EXPECT_EQ(speedUp.held(), expected);
		EXPECT_TRUE(isTaught(36));
		EXPECT_GE(Newcomer(game, 1).playUntil([&] { return !game.find<TalkParserView>(); }, 30), 0) << "what it is";
	}
}

TEST(SuzusShop, TakesNoTouchWhereSomethingIsYetToCome)
{
	PlayedGame game;
	game.wait(1);
	openShop(game);
	Node* materials = game.find<ShoppingItemList>()->getShopItemFromId(
		ShopManager::sharedManager().getShopItemInfoFromKind(SHOP_ITEM_INFO::Materials)->goodsId);
	ASSERT_TRUE(materials);
	materials->setVisible(false);
	// A bare place is touched, whether or not anything is seen there. The same touch opens the
	// materials further down, which shows that the place was right.
	game.tap({260, 224});
	game.wait(0.6);
	EXPECT_FALSE(game.find<ShoppingPurchaseSozaiView>());
	materials->setVisible(true);
	game.tap({260, 224});
	game.wait(0.6);
	EXPECT_TRUE(game.find<ShoppingPurchaseSozaiView>());
}

TEST(SuzusShop, RewardsAVideoOnceADay)
{
	constexpr int day = 86400;
	PlayedGame game;
	game.wait(1);
	openShop(game);
	EXPECT_TRUE(game.shows("受領可"));
	choose(game, SHOP_ITEM_INFO::DailyReward);
	ASSERT_TRUE(game.tapButtonIn(*game.find<DailyBonusDialogView>()->child(DailyBonus::SpeedUps + 1)));
	game.wait(0.5);
	agree(game);
	EXPECT_TRUE(HostActivity::shared().moviePlaying());
	game.wait(10);
	EXPECT_TRUE(game.shows("霊力加速を受領しました。"));
	EXPECT_EQ(speedUp.held(), 2);
	game.tapButtonIn(*game.find<SimpleDialogView>());
	game.wait(0.5);
	EXPECT_FALSE(game.shows("受領可"));
	EXPECT_TRUE(game.shows("23:59:"));

	const int now = static_cast<int>(Clock::unixTime());
	// The wait is a day from the stamp: one second less than a day ago leaves 1, exactly a day ago
	// leaves 0 and is due. A stamp 60 seconds ahead would leave 86460 by the same reckoning; it
	// gives -1 instead, so a clock that was set back keeps nobody waiting.
	for(const auto& [stamp, left] : {std::pair{now - day + 1, 1}, {now - day, 0}, {now - day - 1, -1}, {now + 60, -1}})
	{
		VantoGameData::adWatchTimeStamp1 = stamp;
		EXPECT_EQ(DailyBonus::secondsLeft(), left);
		EXPECT_EQ(DailyBonus::isDue(), left <= 0);
	}
}

TEST(SuzusShop, LeadsToTheNextPartOnlyWhereThereIsOne)
{
	PlayedGame game;
	game.wait(1);
	// The shop is entered anew on each call, so that an address set in between is noticed.
	const auto isThere = [&] {
		openShop(game);
		return game.findNode([](const Node& node) {
			const auto* picture = dynamic_cast<const Sprite*>(&node);
			return picture && picture->picture().ends_with("zm2_button.png");
		}) != nullptr;
	};
	EXPECT_FALSE(isThere());
	Addresses::sequel = "https://shop.example/next";
	EXPECT_TRUE(isThere());
	game.tap({60, 30});
	EXPECT_THAT(HostActivity::shared().openedAddresses(), testing::ElementsAre(Addresses::sequel));
}

// --- The later ages

// At home in the second or third age, with all that its lessons open.
void openHouses(PlayedGame& game, int worldLine)
{
	// The save comes first, and all that follows is set on top of it before home is entered.
	// Unlike openShop this sets no money, so a test that pays has to bring its own.
	game.useSave(2);
	for(int lesson = 1; lesson <= 120; ++lesson)
		VantoGameData::setTutorialReadState(lesson);
	if(worldLine == WorldLine::Shino)
		QuestManager::setQuestStageProgress(9, 4, QUEST_STAGE_INFO::Cleared);
	VantoGameData::setCurrentWorldLine(worldLine);
	VantoGameData::setSelectedChapId(worldLine == WorldLine::Shino ? 9 : 8);
	// Otherwise home announces them first.
	for(const int tale : CreationManager::getJustOpenedMtgIds())
		CreationManager::setMtgState(tale, MTG_INFO::Opened);
	game.scene({static_cast<int>(SceneId::Home)});
	game.wait(1);
	game.tap(worldLine == WorldLine::Shino ? shopSignOfTheCamp : shopSign);
	game.wait(1.5);
	ASSERT_TRUE(game.find<ShopWindow>());
}

float purseX(PlayedGame& game)
{
	// The purse moves aside for a question, so its x tells which of its places it has taken.
	return game.centre(*game.find<CommonMoneyWindow>()).x;
}

TEST(Houses, AreBuiltOnce)
{
	constexpr int azuki = 3;
	PlayedGame game;
	game.wait(1);
	openHouses(game, WorldLine::Heian);
	const HOUSE_OFFER field = HOUSE_OFFER::of(HOME_FACILITY_INFO::Field, azuki);
	ASSERT_FALSE(field.isDone);
	// Enough for two.
	for(const auto& [thing, count] : field.cost.things)
		ItemManager::setItemStock(thing.id, 2 * count);
	VantoGameData::setGameMoney(2 * field.cost.money);
	// The expected changes are worked out before the purchase, because afterwards the stock of a
	// new recipe is no longer below zero. Money is held as the Thing called power.
	Changes changes = {{power, -field.cost.money}};
	for(const auto& [thing, count] : field.cost.things)
		changes[thing] = -count;
	// Tool and gain count as new recipes only while their stock is below zero. A material is no
	// recipe, so no change is expected for it.
	for(const int itemId : {field.toolId, field.gainId})
		if(ItemManager::getItemStock(itemId) < 0 && ItemManager::getItemInfo(itemId).kind != ITEM_INFO::Material)
			changes[{Thing::Recipe, itemId}] = 1;
	const Changes before = possessions();

	game.tapOn("畑");
	game.wait(0.6);
	ASSERT_TRUE(game.tapOn(field.name));
	game.wait(0.5);
	EXPECT_GT(purseX(game), 150) << "beside the answer";
	agree(game);
	EXPECT_LT(purseX(game), 100) << "below the list";
	EXPECT_THAT(changesSince(before), ContainerEq(changes));
	// Half of the double supply is left, so this is refused because the house is built and not for
	// want of anything.
	EXPECT_FALSE(field.build()) << "asked anew where it is paid";
	EXPECT_TRUE(game.shows("新たな素材が収穫可能になりました。"));
	game.tapButtonIn(*game.find<SimpleDialogView>());
	game.wait(0.5);
	EXPECT_TRUE(game.find<TalkParserView>());
	// The new tool's detail view comes between the talks: the first is played until the view is
	// there, and after a tap the rest until no talk is left.
	EXPECT_GE(Newcomer(game, 1).playUntil([&] { return game.find<InstDetailView>() != nullptr; }, 30), 0);
	game.wait(2);
	game.tap({160, 100});
	game.wait(0.5);
	EXPECT_GE(Newcomer(game, 1).playUntil([&] { return !game.find<TalkParserView>(); }, 30), 0);
	game.wait(0.5);
	EXPECT_TRUE(game.tapOn(field.name));
	game.wait(0.5);
	EXPECT_TRUE(game.shows("既に終了済みの設備です"));
	EXPECT_THAT(Log::problems(), IsEmpty());
}

TEST(Houses, EachHasItsTalks)
{
	PlayedGame game;
	game.wait(1);
	QuestManager::setQuestStageProgress(9, 1, QUEST_STAGE_INFO::Cleared);
	for(const int worldLine : {WorldLine::Heian, WorldLine::Shino})
	{
		VantoGameData::setCurrentWorldLine(worldLine);
		// The tables are loaded again after each change of world line, so that the list belongs to
		// that age.
		ItemManager::loadItemMasterData();
		HomeFacilityManager::sharedManager().loadHomeFacilityMasterData();
		for(const HOME_FACILITY_INFO& facility : HomeFacilityManager::sharedManager().facilityList())
			for(const char part : {'a', 'b'})
			{
				const std::string talk = FacilityShopView::talkAbout(facility, part);
				// Those have no jewel in the shop.
				const bool isSold = facility.instItemId && facility.category != HOME_FACILITY_INFO::Rocks &&
									facility.category != HOME_FACILITY_INFO::Kitchen;
				// This works both ways: a house that is sold without a talk fails, and so does a
				// talk about one that isn't sold.
				EXPECT_EQ(!GameFiles::getGameData(talk, GameFiles::Talks).empty(), isSold) << talk;
			}
	}
}

TEST(Houses, ABarrierHasFiveLevels)
{
	constexpr int barrier = 1;
	PlayedGame game;
	game.wait(1);
	openHouses(game, WorldLine::Heian);
	HomeFacilityManager::sharedManager().setFacilityState(barrier, 0);
	// Asked anew at each use, because an offer describes the next level and every build moves that
	// on by one.
	const auto offer = [] { return HOUSE_OFFER::of(HOME_FACILITY_INFO::Field, barrier); };
	for(const std::string_view name : {"結界", "結界(Lv2)", "結界(Lv3)", "結界(Lv4)", "結界(Lv5)"})
	{
		EXPECT_EQ(offer().name, name);
		VantoGameData::setGameMoney(offer().cost.money);
		for(const auto& [thing, count] : offer().cost.things)
			ItemManager::setItemStock(thing.id, count);
		EXPECT_TRUE(offer().build());
		EXPECT_EQ(VantoGameData::getGameMoney(), 0);
	}
	// After the fifth build the name already says Lv6, but that level isn't for sale: a million
	// doesn't buy it.
	EXPECT_EQ(offer().name, "結界(Lv6)(Max)");
	VantoGameData::setGameMoney(1000000);
	EXPECT_FALSE(offer().build());
}

TEST(Houses, OfTheCampLeaveRoomForThePurseInTheirQuestion)
{
	PlayedGame game;
	game.wait(1);
	openHouses(game, WorldLine::Shino);
	const float atRest = purseX(game);
	// After a no and after a yes the purse has to return to exactly its old place.
	for(const bool isAgreed : {false, true})
	{
		game.tap({160, 150});
		game.wait(1);
		EXPECT_LT(purseX(game), atRest - 50);
		ASSERT_TRUE(game.tapOn(*game.find<SimpleDialogYesNoView>()->getDialogButton(isAgreed)));
		game.wait(1);
		EXPECT_EQ(purseX(game), atRest);
	}
}

// Where one thing is missing, the others stay.
TEST(Houses, OfTheCampAreUpgradedForAllOrNothing)
{
	PlayedGame game;
	game.wait(1);
	openHouses(game, WorldLine::Shino);
	constexpr Thing orb = {Thing::RainbowOrb};
	constexpr Thing grounds = {Thing::TeaGrounds};
	const auto upgrade = [](int kind) { return HOUSE_UPGRADE::of(kind); };
	grounds.take(grounds.held());
	orb.give(20);
	VantoGameData::setHouchiAppearLvV3(5);
	grounds.give(1);
	const Changes before = possessions();
	EXPECT_FALSE(upgrade(HOUSE_UPGRADE::Circle).raise());
	EXPECT_THAT(changesSince(before), IsEmpty());
	grounds.give(1);
	EXPECT_TRUE(upgrade(HOUSE_UPGRADE::Circle).raise());
	// The circle costs two grounds. One was held at before, one was added and two were paid, 1 + 1
	// - 2 = 0, so the difference is -1.
	EXPECT_THAT(changesSince(before), ContainerEq(Changes{{orb, -1}, {grounds, -1}}));
	EXPECT_TRUE(upgrade(HOUSE_UPGRADE::Circle).isHighest);
	EXPECT_FALSE(upgrade(HOUSE_UPGRADE::Circle).raise());
	EXPECT_EQ(VantoGameData::getHouchiAppearMaxV3(), 30);

	// Four charms of each element.
	VantoGameData::setReiroLv_V3(2);
	const auto charm = [](int element) { return Thing{Thing::Charm, element}; };
	for(int element = 1; element <= YoikuManager::gofuKinds; ++element)
	{
		charm(element).take(charm(element).held());
		// Element 3 is one short, while those before it could already be paid. Charm 1 still
		// standing at 4 after the refusal shows that all are counted before any is taken.
		charm(element).give(element == 3 ? 3 : 4);
	}
	EXPECT_FALSE(upgrade(HOUSE_UPGRADE::SpiritLeak).raise());
	EXPECT_EQ(charm(1).held(), 4);
	charm(3).give();
	EXPECT_TRUE(upgrade(HOUSE_UPGRADE::SpiritLeak).raise());
	EXPECT_EQ(charm(1).held(), 0);
	EXPECT_EQ(VantoGameData::getReiroLv_V3(), 3);
	EXPECT_THAT(Log::problems(), IsEmpty());
}

// Whoever has spent the last tea grounds on the last memory can't get any more.
TEST(Houses, OfTheCampReachTheirHighestLevelAfterTheLastTeaParty)
{
	PlayedGame game;
	game.wait(1);
	openHouses(game, WorldLine::Shino);
	constexpr Thing orb = {Thing::RainbowOrb};
	constexpr Thing grounds = {Thing::TeaGrounds};
	grounds.take(grounds.held());
	orb.give(2);
	VantoGameData::setHouchiAppearLvV3(4);
	// No grounds are held, so the raise is refused as long as a memory is missing. It is tried
	// before each gift, the last time with just one memory to go; once all are there it works
	// without grounds.
	for(const auto& [id, memory] : GachaManager::sharedManager().objectTable())
	{
		EXPECT_FALSE(HOUSE_UPGRADE::of(HOUSE_UPGRADE::Circle).raise());
		Thing{Thing::Memory, id}.give();
	}
	EXPECT_TRUE(HOUSE_UPGRADE::of(HOUSE_UPGRADE::Circle).raise());
	grounds.give(1);
	const Changes before = possessions();
	// From level 5 the circle costs two grounds in the test above. Here no more can be had, so the
	// one that is left is taken and is enough.
	EXPECT_TRUE(HOUSE_UPGRADE::of(HOUSE_UPGRADE::Circle).raise());
	EXPECT_THAT(changesSince(before), ContainerEq(Changes{{orb, -1}, {grounds, -1}}));
	EXPECT_TRUE(HOUSE_UPGRADE::of(HOUSE_UPGRADE::Circle).isHighest);
}
}
