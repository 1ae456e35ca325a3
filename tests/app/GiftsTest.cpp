/*
 * Checks what a player gains and pays: it notes the possessions, lets something happen in a
 * running game and compares the difference with what is expected. expectAll does this for a table
 * of rows; each row gets a new PlayedGame, which is stocked and brought to its place before the
 * possessions are noted. Small factories such as box, refill and lesson return a function that the
 * row runs later. The tests of battles, of the reel and of the shop take their expectations from
 * the game's own tables while they run, and so compare without expectAll.
 */
#include "BattleFileParser.h"
#include "ChapterMapView.h"
#include "CreationManager.h"
#include "DailyBonus.h"
#include "EventManager.h"
#include "HomeFacilityManager.h"
#include "HomeFuncButtons.h"
#include "HomeScene_Base.h"
#include "KotodamaManager.h"
#include "Meal.h"
#include "MtgItemList_Grid.h"
#include "MtgItemList_Grid_Parts.h"
#include "PlayedGame.h"
#include "Possessions.h"
#include "PurchaseSomeItemDialog.h"
#include "QuestFieldView.h"
#include "QuestManager.h"
#include "QuestScene.h"
#include "QuestStageFiles.h"
#include "SelectQuestScene.h"
#include "SimpleDialogYesNoView.h"
#include "ToolCrafting.h"
#include "ToolOffer.h"
#include "VantoGameData.h"
#include "WorldLine.h"
#include "game/BattleHost.h"
#include "game/BattlePlayer.h"

#include <gmock/gmock.h>

// Who gives what, and what it costs: each row compares everything that the player holds before and after.

namespace {
using testing::ContainerEq;
using Changes = std::map<Thing, int>;

constexpr Thing power = {Thing::Power};
constexpr Thing orb = {Thing::RainbowOrb};
constexpr Thing speedUp = {Thing::SpeedUp};
constexpr Thing paper = {Thing::Item, 1};
constexpr Thing bamboo = {Thing::Item, 3};
constexpr Thing water = {Thing::Item, 12};
constexpr int kitchenTools = 101;

// The element is the charm's id at the same time: charm(3) is the stack that refill(Refill::Charm,
// 3) fills.
Thing charm(int element)
{
	return {Thing::Charm, element};
}

// One row: its name in a failure message, what happens, and the whole difference that this makes.
// The maps are compared as a whole, so a thing that is missing from changes has to stay as it was.
struct Exchange
{
	std::string_view what;
	std::function<void(PlayedGame&)> happens;
	Changes changes;
};

// In a game of its own each, after `arrive`.
void expectAll(const std::function<void(PlayedGame&)>& arrive, std::initializer_list<Exchange> exchanges)
{
	for(const Exchange& exchange : exchanges)
	{
		SCOPED_TRACE(exchange.what);
		PlayedGame game;
		game.wait(1);
		// Money and Thing::Power are one purse: the shop test sets the one and expects the other
		// to change. This stock is given before the possessions are noted, so it never shows up as
		// a change, but rows that take something have something to take from.
		VantoGameData::setGameMoney(50000);
		for(const Thing& material : {paper, bamboo, water})
			material.give(5);
		for(int element = 1; element <= YoikuManager::gofuKinds; ++element)
			charm(element).give(20);
		speedUp.give(2);
		// Runs before the snapshot as well, so what it gives isn't counted: the tool from
		// openTheOfferings, for instance, appears in its row only as the -1 of being offered.
		arrive(game);
		const Changes before = possessions();
		exchange.happens(game);
		EXPECT_THAT(changesSince(before), ContainerEq(exchange.changes));
	}
}

// --- On the road

void setOut(PlayedGame& game)
{
	// A failed ASSERT leaves only this function; expectAll would still go on to the row itself.
	ASSERT_TRUE(game.setOut(1, 1));
	game.wait(2);
}

// Hands the quest scene the event of its view, so that nobody has to walk to the square. The
// returned function runs later and therefore copies its captures; event is only a view, so the
// text behind it has to outlive that function.
auto onTheBoard(std::string_view event, const Data& data)
{
	return [=](PlayedGame& game) {
		game.ask([&](RootScene&) { game.find<QuestScene>()->eventFromView(event, data); });
		// It is there at once, and nothing comes after.
		const Changes at = possessions();
		game.wait(3);
		EXPECT_THAT(changesSince(at), testing::IsEmpty());
	};
}

// What itemId means depends on kind: with RareTreasure the 2 in the table below brings three
// charms of element 2, while the other rows give the id of a material.
auto box(int itemId, int kind)
{
	return [=](PlayedGame& game) {
		onTheBoard(QuestFieldView::obtainedTreasure, std::vector<int>{itemId, kind})(game);
		// The state belongs to stage 1-1, which setOut has entered. For the kinds that aren't rare
		// the comparison demands that it is still unset.
		const bool isRare = kind == QUEST_AREA_INFO::RareTreasure || kind == QUEST_AREA_INFO::RareTreasure2;
		EXPECT_EQ(QuestManager::getQuestRareItemState(1, 1), isRare) << "rare ones are found once";
	};
}

// The sign travels with the amount: 300 gives power and -300 takes it.
auto powerSquare(int amount)
{
	return onTheBoard(QuestFieldView::updateSp, Data::of(QuestFieldView::Change{.addVal = amount}));
}

TEST(Gifts, OnTheBoard)
{
	expectAll(setOut, {
						  {"a box", box(paper.id, QUEST_AREA_INFO::Treasure), {{paper, 1}}},
						  {"a better box", box(paper.id, QUEST_AREA_INFO::Treasure + 1), {{paper, 3}}},
						  {"a box of charms", box(2, QUEST_AREA_INFO::RareTreasure), {{charm(2), 3}}},
						  {"a rare box", box(bamboo.id, QUEST_AREA_INFO::RareTreasure2), {{bamboo, 1}}},
						  {"a square with power", powerSquare(300), {{power, 300}}},
						  {"a square that takes power", powerSquare(-300), {{power, -300}}},
					  });
}

TEST(Gifts, OfBattles)
{
	constexpr ONE_BATTLE_LEVEL_IDX wave = {102, 3};
	PlayedGame game;
	game.wait(1);
	VantoGameData::setGameMoney(900000);
	// Read with the same file and pattern number that open the battle, so the expected prizes
	// follow the tables when those change.
	const BATTLE_PATTERN_INFO pattern = BattleFileParser::parseBattleConfigFile(wave.battleFileNo, wave.patternNo, 1);
	ASSERT_TRUE(BattleHost::open({.waves = {wave}, .level = 60, .battle = {.chapterId = 1}}));
	const Changes before = possessions();
	ASSERT_TRUE(BattlePlayer(game, 1).play().isWon);

	Changes changes = changesSince(before);
	// How much is spent depends on how the battle is played, so only the sign is checked. Power
	// then has to leave the map, or the exact comparison at the end could not match.
	EXPECT_LT(changes[power], 0) << "word-spirits cost power";
	changes.erase(power);
	Changes sure;
	// The empty draw is there from the start: a wave may bring nothing beside what is sure.
	std::vector<Changes> draws = {{}};
	// Sure prizes are added up, as an item may be listed twice; any other prize becomes an
	// alternative of its own. With a sure 2 of item 1 and a possible 1 of item 3, the rest below
	// may be empty or {item 3: 1}, and nothing else.
	for(const ENEMY_PRIZE_ITEM& prize : pattern.prizeList)
		if(const Thing item = {Thing::Item, prize.itemId}; prize.weight == ENEMY_PRIZE_ITEM::always)
			sure[item] += prize.count;
		else
			draws.push_back({{item, prize.count}});
	// A diary page in the bonus map counts as sure, too, and comes once.
	if(const auto page = pattern.bonusMap.find(BATTLE_PATTERN_INFO::DiaryPage); page != pattern.bonusMap.end())
		sure[{Thing::DiaryPage, page->second}] = 1;
	// Guards the test itself: with nothing sure, a battle that gives nothing would match the empty
	// draw.
	ASSERT_FALSE(sure.empty());
	// A sure prize that didn't arrive becomes negative here, and so matches none of the draws.
	for(const auto& [thing, count] : sure)
		changes[thing] -= count;
	// What arrived exactly is now a zero, and a map that holds a zero isn't equal to one without
	// the entry.
	std::erase_if(changes, [](const auto& change) { return change.second == 0; });
	EXPECT_THAT(draws, testing::Contains(changes)) << "beside what is sure, one draw for one wave";
}

TEST(Gifts, AStopOfTheReelCostsItsWord)
{
	PlayedGame game;
	game.wait(1);
	ASSERT_TRUE(BattleHost::open({.waves = {{101, 1}}, .battle = {.chapterId = 1}}));
	int stops = 0;
	// One tap a second, for a minute at most. The loop goes on until a stop has fixed a
	// word-spirit that the tables know; other stops are passed over.
	for(int seconds = 0; seconds < 60 && !stops; ++seconds)
	{
		game.wait(1);
		// Reads away the earlier events, so that those read after the tap belong to it.
		game.events();
		// Noted anew for each tap, so that what changes during the wait isn't put down to the
		// reel.
		const Changes before = possessions();
		game.tap({130, 150});
		for(const std::string& event : game.events())
			if(const size_t at = event.find("onOneKtFixed "); at != std::string::npos)
			{
				// The id stands right behind the event's name: "onOneKtFixed 12" gives 12.
				const int ktId = std::atoi(event.c_str() + at + std::string_view("onOneKtFixed ").size());
				if(const KOTODAMA_INFO* card = KotodamaManager::getKotodamaInfoFromId(ktId))
				{
					++stops;
					// The card holds a cost that getKtCost turns into power. Nothing else may
					// change with the stop.
					EXPECT_THAT(
						changesSince(before), ContainerEq(Changes{{power, -KotodamaManager::getKtCost(card->cost)}}));
				}
			}
	}
	// Without a stop, nothing would have been compared at all.
	EXPECT_GT(stops, 0);
}

TEST(Gifts, OnTheMap)
{
	// Selects a stage as the map would, starts it from its dialog and then watches the payment
	// frame by frame.
	const auto enter = [](int chapter, int stageId) {
		return [=](PlayedGame& game) {
			VantoGameData::setSelectedChapId(chapter);
			game.scene({static_cast<int>(SceneId::SelectQuest)});
			game.wait(1);
			std::vector<QUEST_STAGE_INFO> stages = QuestStageFiles::loadQuestChapterStageList(chapter, stageId);
			// Only the first stage is handed on, the same one whose cost price reads with at(0).
			stages.resize(1);
			// Opened by hand and freed from its condition, so that a new game can start even the
			// tenth stage.
			stages[0].progress = QUEST_STAGE_INFO::Open;
			stages[0].conditionCode.clear();
			// What is learnt on the way comes with the story before the stage.
			stages[0].eventId = 1;
			game.ask([&](RootScene&) {
				game.find<SelectQuestScene>()->eventFromView(ChapterMapView::placeSelected, Data::of(stages));
			});
			game.wait(0.5);
			const int held = VantoGameData::getGameMoney();
			game.tap(game.find<SelectQuestGotoDialog>()->placeOfStart());
			// There is no moment in which only one of them is saved.
			for(int step = 0; step < 60; ++step)
			{
				const bool isPaid = VantoGameData::getGameMoney() < held;
				// Both sides begin as false and have to turn true in the same frame. The loop
				// would also pass if neither ever did; the loss of power in the row's changes
				// rules that out.
				EXPECT_EQ(isPaid, EventManager::getEventReadFlag(stages[0].eventId)) << step;
				game.wait(PlayedGame::frame);
			}
		};
	};
	// The rows are built before expectAll starts its first game, so this runs a short one of its
	// own to read the stage list. The sign is turned because the table wants a change, not a
	// price.
	const auto price = [](int chapter, int stageId) {
		PlayedGame game;
		game.wait(1);
		return -QuestStageFiles::loadQuestChapterStageList(chapter, stageId).at(0).spCost;
	};
	expectAll([](PlayedGame&) {},
		{
			{"a stage", enter(1, 2), {{power, price(1, 2)}}},
			{"the stage with the second page", enter(1, 10), {{power, price(1, 10)}, {{Thing::DiaryPage, 2}, 1}}},
		});
}

// --- At home and in the shop

auto refill(int type, int id)
{
	// The id picks the material or the charm; the kinds without a choice, such as AllCharms, are
	// given 0.
	return [=](PlayedGame& game) {
		game.ask([&](RootScene& root) {
			auto* dialog = root.add(create<PurchaseSomeItemDialog>({.itemType = type, .itemId = id}, nullptr));
			dialog->onAmount(true);
			// The two calls make one purchase: each row below expects a single orb to go.
			dialog->onFix();
			dialog->onFix();
		});
	};
}

TEST(Gifts, ForRainbowOrbs)
{
	using Refill = PurchaseSomeItemDialog;
	expectAll([](PlayedGame&) {},
		{
			{"a material", refill(Refill::Item, paper.id), {{orb, -1}, {paper, 8}}},
			{"a charm", refill(Refill::Charm, 3), {{orb, -1}, {charm(3), 10}}},
			{"all charms", refill(Refill::AllCharms, 0),
				{{orb, -1}, {charm(1), 2}, {charm(2), 2}, {charm(3), 2}, {charm(4), 2}, {charm(5), 2}}},
			{"a tea set's power", refill(Refill::TeaSet, 0), {{orb, -1}, {{Thing::TeaPower}, 1}}},
			{"speed-ups", refill(Refill::SpeedUp, 0), {{orb, -1}, {speedUp, 2}}},
		});
}

auto lesson(int id)
{
	return [=](PlayedGame& game) {
		game.ask([=](RootScene& root) { root.execTutorialEvent(VantoGameData::getTutorialById(id)); });
	};
}

// Moves both stamps to a known time, spends the speed-up, and then asks only that neither stamp
// still has that time.
void hurryTime(PlayedGame& game)
{
	const int aMinuteAgo = VantoGameData::feedTimeStamp - 60;
	// The list holds copies of the stamps, and even a const one can be assigned to: a Saved<int>
	// is a handle, and writing through it reaches the saved value.
	for(const Saved<int>& stamp : {VantoGameData::feedTimeStamp, VantoGameData::superTimeStamp})
		stamp = aMinuteAgo;
	game.ask([&](RootScene&) {
		game.find<HomeScene_Base>()->eventFromView(HomeFuncButtons::pressed, HomeFuncButtons::SpeedUp);
	});
	game.wait(0.5);
	// The button only brings up a question. It needs the half second above to appear, and the time
	// is hurried only when it is answered.
	game.ask([&](RootScene&) { game.find<SimpleDialogYesNoView>()->onYes(); });
	game.wait(3);
	for(const Saved<int>& stamp : {VantoGameData::feedTimeStamp, VantoGameData::superTimeStamp})
		EXPECT_NE(stamp, aMinuteAgo) << "what is waited for is due";
}

TEST(Gifts, AtHome)
{
	const auto goHome = [](PlayedGame& game) {
		game.scene({static_cast<int>(SceneId::Home)});
		game.wait(1);
	};
	const auto finishPartOne = [](PlayedGame& game) {
		// The story is left in the save for the next scene, so this has to come before the change
		// of scene.
		VantoGameData::saveEventInfoForCrossScene(EndOfPart, "ep_11_haruno/haruno_2", "");
		game.scene({static_cast<int>(SceneId::NextVersion)});
		game.wait(8);
		game.tap({160, 100});
		game.wait(1);
	};
	expectAll(goHome, {
						  {"the spell that hurries time", hurryTime, {{speedUp, -1}}},
						  {"the lesson of the creation room", lesson(2), {{{Thing::Recipe, 100}, 1}}},
						  {"the end of part one", finishPartOne, {{{Thing::DiaryPage, 14}, 1}}},
					  });

	constexpr Thing tool = {Thing::Item, kitchenTools};
	const auto openTheOfferings = [&](PlayedGame& game) {
		tool.give();
		// Set before goHome, so that the tap below meets home as it is after these lessons.
		for(const int read : {1, 3, 5, 21, 22, 23, 96})
			VantoGameData::setTutorialReadState(read);
		goHome(game);
		game.tap({225, 204});
		game.wait(1.5);
	};
	// One tap on the tool's tile is enough to give it away. The 780 in the row is 650 for the tool
	// and a fifth of that, 130, on top.
	const auto offer = [](PlayedGame& game) {
		game.tap(game.centre(*game.find<MtgItemList_Grid_Parts>()));
		game.wait(1);
	};
	// Nagi is content: a fifth more than the tool is worth.
	expectAll(openTheOfferings, {{"an offering", offer, {{tool, -1}, {power, 780}}}});
}

TEST(Gifts, LessonsOpenTales)
{
	PlayedGame game;
	// Lesson 3 counts as untaught from the start, so its tale is still locked when the loop first
	// looks at it.
	game.put("SAKTUTO3", 0);
	game.wait(1);
	for(const auto& [lessonId, tale] : {std::pair(3, 1), std::pair(9, 2)})
	{
		// Checked first, since a tale that was open already would pass the second check without
		// any lesson.
		EXPECT_EQ(CreationManager::getMtgState(tale), MTG_INFO::Locked);
		lesson(lessonId)(game);
		EXPECT_EQ(CreationManager::getMtgState(tale), MTG_INFO::Opened);
	}
}

TEST(Gifts, OfRules)
{
	const auto receive = [](int reward) { return [=](PlayedGame&) { DailyBonus::receive(reward); }; };
	const auto eat = [](PlayedGame&) {
		const Meal meal = Meal::of(1, {1});
		meal.serve(meal.powers);
		// The meal's cost has to be written back from the cache before the possessions are
		// compared.
		YoikuManager::sharedManager().saveFromYoikuCache();
	};
	// The price of food 1, the one that eat serves, read in a game that is over before the rows
	// begin. Kinds that cost nothing are left out, for a zero isn't equal to a missing entry.
	const auto mealPrice = [] {
		PlayedGame game;
		game.wait(1);
		Changes price;
		for(const auto& [kind, count] : YoikuManager::getFoodInfo(1).gofuCost)
			if(count)
				price[charm(kind)] = -count;
		return price;
	};
	const Thing tool = {Thing::Item, kitchenTools};
	const auto takeBack = [](PlayedGame& game) {
		game.ask([](RootScene& root) {
			root.add(create<MtgItemList_Grid>({.drawMode = MtgItemList_Grid::AsCreation}, nullptr))
				->cancelSelect(kitchenTools);
		});
	};
	expectAll(
		[](PlayedGame&) {
			Thing{Thing::Recipe, kitchenTools}.give();
		},
		{
			{"a video's speed-ups", receive(DailyBonus::SpeedUps), {{speedUp, 2}}},
			{"a video's charms", receive(DailyBonus::Charms),
				{{charm(1), 1}, {charm(2), 1}, {charm(3), 1}, {charm(4), 1}, {charm(5), 1}}},
			{"a meal", eat, mealPrice()},
			{"a tool made on the way", [](PlayedGame&) { ToolCrafting::consume(kitchenTools); }, {{bamboo, -1}}},
			{"a tool that is there",
				[=](PlayedGame&) {
					// Given after the snapshot, so that giving and consuming cancel out. The empty
					// changes then show that the tool itself was used and no bamboo was spent.
					tool.give();
					ToolCrafting::consume(kitchenTools);
				},
				{}},
			{"a tool taken back", takeBack, {{tool, 1}}},
			{"a thing from the shop", [](PlayedGame& game) { game.root().execPurchaseShopItem(paper.id, 300); },
				{{power, -300}, {paper, 1}}},
			{"one more of a tool", [](PlayedGame&) { ToolCrafting::copy(kitchenTools); }, {{bamboo, -1}, {tool, 1}}},
		});
}

TEST(Gifts, TheRepairedStoveOpensATale)
{
	constexpr int pot = 211;
	constexpr int tale = 120;
	PlayedGame game;
	game.wait(1);
	VantoGameData::setCurrentWorldLine(WorldLine::Shino);
	HomeFacilityManager::sharedManager().loadHomeFacilityMasterData();
	VantoGameData::setGameMoney(50000);
	// Finds the offer by the item it brings, not by its id. If no house had the pot, nothing would
	// be learnt here, and only the last check could notice.
	for(const int id : TOOL_OFFER::listed(TOOL_OFFER::House))
		if(const TOOL_OFFER offer = TOOL_OFFER::of(TOOL_OFFER::House, id); offer.itemId == pot)
		{
			for(const auto& [thing, count] : offer.cost.things)
				thing.give(count);
			EXPECT_TRUE(offer.learn());
		}
	EXPECT_EQ(CreationManager::getMtgState(tale), MTG_INFO::Opened);
}

TEST(Gifts, OfTheShop)
{
	PlayedGame game;
	game.wait(1);
	// Tries the first offer that isn't owned yet and returns; FAIL is reached only when there is
	// none.
	for(const int id : TOOL_OFFER::listed(TOOL_OFFER::Shop))
	{
		const TOOL_OFFER offer = TOOL_OFFER::of(TOOL_OFFER::Shop, id);
		if(offer.isOwned())
			continue;
		SCOPED_TRACE(offer.name);
		// One short of the price, and before the materials are given, learning has to be refused.
		VantoGameData::setGameMoney(offer.cost.money - 1);
		EXPECT_FALSE(offer.learn());
		VantoGameData::setGameMoney(offer.cost.money);
		Changes changes = {{power, -offer.cost.money}, {{Thing::Recipe, offer.itemId}, 1}};
		for(const auto& [thing, count] : offer.cost.things)
		{
			// Given before the snapshot, so the expected change is the full count, whatever was
			// held already.
			thing.give(count);
			changes[thing] = -count;
		}
		const Changes before = possessions();
		EXPECT_TRUE(offer.learn());
		// The second attempt must not take anything either: the comparison after it would show a
		// second payment or a second recipe.
		EXPECT_FALSE(offer.learn()) << "once";
		EXPECT_THAT(changesSince(before), ContainerEq(changes));
		return;
	}
	FAIL() << "nothing is to be learned";
}
}
