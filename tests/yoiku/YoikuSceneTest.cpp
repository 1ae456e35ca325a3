/*
 * Plays the kitchen in a running game, from laying foods on the table to reading the result.
 * KitchenGame prepares the eater and the stocks, finds foods by their ids and presses the buttons
 * in the order a player would. The tests then compare the table, the charms, the powers and the
 * stomach, which the shared managers hold. Two further tests end the program in the middle of a
 * meal and start it with a changed package.
 */
#include "YoikuScene.h"

#include "ChangedPackage.h"
#include "CharaDetailScene.h"
#include "CharaManager.h"
#include "CommonFooterBar.h"
#include "CreationCommand.h"
#include "KilledGame.h"
#include "Lesson.h"
#include "Log.h"
#include "MealTime.h"
#include "MtgItemList_Grid.h"
#include "MtgItemList_Grid_Parts.h"
#include "OwnFolder.h"
#include "PlayedGame.h"
#include "SimpleDialogView.h"
#include "TalkParserView.h"
#include "YoikuFoodConfirmView.h"
#include "YoikuManager.h"
#include "YoikuPutItemLayer.h"
#include "YoikuResultView.h"

#include <gmock/gmock.h>

// A companion is fed, by touches.

namespace {
using testing::ElementsAre;
using testing::IsEmpty;

constexpr int shino = 12;
// The values are the ids of the foods, as press() looks for them and table() returns them, so they
// start at 1.
enum Food
{
	RiceBall = 1,
	Fish,
	Soup,
	Omelette,
	HotPot,
};

class KitchenGame : public PlayedGame
{
public:
	using PlayedGame::PlayedGame;

	// Everybody has eaten before, and there are charms for a few meals.
	void enter(int charaId, std::initializer_list<int> foodIds)
	{
		// Both lessons are marked as taught, so no talk comes between the touches of a test.
		put("SAKTUTO" + std::to_string(Lesson::SpiritCharms), 1);
		put("SAKTUTO" + std::to_string(Lesson::SpiritFood), 1);
		for(const int id : foodIds)
			YoikuManager::sharedManager().onObtainFood(id);
		for(int kind = 1; kind <= YoikuManager::gofuKinds; ++kind)
			YoikuManager::setGofuStock(kind, 5);
		// Twins share one record, so the experience is saved for its owner, who may be someone
		// other than the character entering. It is loaded again before the scene opens, since the
		// scene works with the record in memory.
		const int eater = CharaManager::recordOwner(charaId);
		YoikuManager::saveCharaYoikuInfo(eater, {.charaId = eater, .yiExp = 50, .yiLevel = 2});
		YoikuManager::sharedManager().loadCharaYoikuData();
		scene({static_cast<int>(SceneId::Yoiku), charaId});
		wait(2);
	}
	void press(int foodId)
	{
		// Looks for the cell by its food and not by its place, so the order of the list doesn't
		// matter.
		const Node* cell = findNode([=](const Node& node) {
			const auto* one = dynamic_cast<const MtgItemList_Grid_Parts*>(&node);
			return one && one->itemId() == foodId;
		});
		ASSERT_TRUE(cell);
		tap(centre(*cell) + Vec2{10, 0});
		wait(0.5);
	}
	void eat()
	{
		ASSERT_TRUE(tapButtonIn(*find<CreationCommand>()));
		// The first button opens the confirmation, and it needs this time to appear before its own
		// button can be looked up.
		wait(0.5);
		ASSERT_TRUE(tapButtonIn(*find<YoikuFoodConfirmView>()));
	}
	// Touches whatever waits for one until the table is laid again.
	void readResult()
	{
		// Sixty rounds of half a second are the limit, so a result that doesn't end can't hold up
		// the test. A message lying on top is answered first, otherwise the result itself is
		// touched.
		for(int i = 0; i < 60 && find<YoikuResultView>(); ++i)
		{
			if(const auto* news = find<SimpleDialogView>())
				tapButtonIn(*news);
			else
				tap({160, 130});
			wait(0.5);
		}
	}
	std::vector<int> table() { return find<YoikuPutItemLayer>()->getPutItemIds(); }
};

TEST(Cooking, FollowsTheDay)
{
	struct Hour
	{
		int hour = 0;
		int zone = 0;
	};
	// The first and last hour of each time of day, so a limit that moves by one hour is noticed:
	// morning runs from 5 to 11 and evening is just 17 and 18.
	for(const Hour& row : {Hour{0, MealTime::LateNight}, {4, MealTime::LateNight}, {5, MealTime::Morning},
			{11, MealTime::Morning}, {12, MealTime::Day}, {16, MealTime::Day}, {17, MealTime::Evening},
			{18, MealTime::Evening}, {19, MealTime::Night}, {23, MealTime::Night}})
		EXPECT_EQ(MealTime::at(row.hour), row.zone) << row.hour;
}

TEST(Cooking, TheFirstMealBringsNewFoods)
{
	KitchenGame game;
	game.useSave(11);
	game.wait(1);
	// More than the lesson gives. The gift may fill up a small stock, as kind 1 shows with 3, but
	// must not lower this one to the same number.
	YoikuManager::setGofuStock(2, 40);
	game.scene({static_cast<int>(SceneId::CharaDetail), shino});
	game.wait(2);
	ASSERT_TRUE(game.tapOn("霊"));
	game.wait(2);
	bool hasHeardOfLikes = false;
	// Touches the talk until it ends, at most 80 times, and remembers whether the hint about
	// favourite foods came up on the way.
	const auto listen = [&] {
		for(int i = 0; i < 80 && game.find<TalkParserView>(); ++i)
		{
			hasHeardOfLikes |= game.shows("好物ほど");
			game.tap({160, 112});
			game.wait(0.5);
		}
		game.wait(1);
	};
	listen();
	EXPECT_TRUE(hasHeardOfLikes);
	EXPECT_EQ(YoikuManager::getGofuStock(1), 3);
	EXPECT_EQ(YoikuManager::getGofuStock(2), 40) << "gifts are not taken away";
	game.tapButtonIn(*game.find<CommonFooterButtons2>());
	game.wait(0.5);
	EXPECT_TRUE(game.shows("まだその機能は使えません"));
	game.tapButtonIn(*game.find<SimpleDialogView>());
	game.wait(0.5);

	game.press(RiceBall);
	game.eat();
	// Three seconds into the meal the charms are still there. After nine the result is shown and
	// the rice ball has cost 2 of the 3.
	game.wait(3);
	EXPECT_EQ(YoikuManager::getGofuStock(1), 3) << "nobody pays for what isn't eaten yet";
	game.wait(6);
	ASSERT_TRUE(game.find<YoikuResultView>());
	EXPECT_EQ(YoikuManager::getGofuStock(1), 1);
	EXPECT_EQ(CharaManager::sharedManager().getCharaFoodPowerInfo(shino), (std::map<int, int>{{1, 5}}));
	game.readResult();
	game.wait(1);
	EXPECT_TRUE(game.find<TalkParserView>());
	listen();
	EXPECT_TRUE(game.shows("だし巻き"));
	// The talk after the first meal has brought this food, so it can be laid on the table without
	// having been handed out by the test.
	game.press(Fish);
	EXPECT_THAT(game.table(), ElementsAre(Fish));
	EXPECT_THAT(Log::problems(), IsEmpty());
}

TEST(Cooking, TwoFoodsAreEatenAsTheyLieOnTheTable)
{
	KitchenGame game;
	game.wait(1);
	game.enter(20, {RiceBall, Fish, Soup, HotPot});
	// The scene was entered with character 20, but the meal goes to the twin who owns the record.
	EXPECT_EQ(YoikuManager::sharedManager().targetCharaId, CharaManager::twin) << "the twins share a stomach";
	game.press(RiceBall);
	game.press(Fish);
	game.press(Soup);
	EXPECT_THAT(game.table(), ElementsAre(RiceBall, Fish)) << "a third finds no place";
	// Pressing a food on the table takes it back. That frees the first place, so the soup lands
	// before the fish, and the result is not in the order of pressing.
	game.press(RiceBall);
	game.press(Soup);
	EXPECT_THAT(game.table(), ElementsAre(Soup, Fish));
	const int before = CharaManager::sharedManager().getCharaTriInfo(CharaManager::twin).dfc;
	game.eat();
	// Two foods take longer than one: there is no result after 8 seconds, but there is one after
	// 10.
	game.wait(8);
	EXPECT_FALSE(game.find<YoikuResultView>());
	game.wait(2);
	ASSERT_TRUE(game.find<YoikuResultView>());
	EXPECT_EQ(YoikuManager::getGofuStock(3), 3);
	EXPECT_EQ(YoikuManager::getGofuStock(4), 3);
	EXPECT_GT(CharaManager::sharedManager().getCharaTriInfo(CharaManager::twin).dfc, before)
		<< "the next battle feels it";
	EXPECT_EQ(YoikuManager::sharedManager().getCharaYoikuInfo(CharaManager::twin).yiLevel, 3);
	game.readResult();
	EXPECT_THAT(game.table(), IsEmpty());
	// With an empty table there is nothing to cook, so the button has gone too.
	EXPECT_FALSE(game.find<CreationCommand>());
}

TEST(Cooking, WhatCharmsDontCoverStaysInTheKitchen)
{
	KitchenGame game;
	game.wait(1);
	game.enter(shino, {Soup, HotPot});
	// Two charms of kind 4 are enough for either food but not for both. The scene is opened again
	// because enter() filled the stock with 5 and had already shown it.
	YoikuManager::setGofuStock(4, 2);
	game.scene({static_cast<int>(SceneId::Yoiku), shino});
	game.wait(2);
	game.press(Soup);
	game.press(HotPot);
	EXPECT_THAT(game.table(), ElementsAre(Soup)) << "both need greens";
	EXPECT_TRUE(game.shows("護符が足りません。"));
	// Taking the soup back frees its charms, and the hot pot then finds enough.
	game.press(Soup);
	game.press(HotPot);
	EXPECT_THAT(game.table(), ElementsAre(HotPot));
}

// The twins take turns on their page, but whoever has eaten is still there.
TEST(Cooking, LeadsBackToWhoHasEaten)
{
	KitchenGame game;
	game.wait(1);
	// The second twin has to be there, or the page would have nobody to change to.
	CharaManager::joinNewChara(CharaManager::secondTwin, 0);
	game.scene({static_cast<int>(SceneId::CharaDetail), CharaManager::twin});
	game.wait(2);
	game.enter(CharaManager::twin, {RiceBall});
	game.tap({273, 45});
	game.wait(2);
	ASSERT_TRUE(game.find<CharaDetailScene>());
	EXPECT_EQ(game.find<CharaDetailScene>()->charaId(), CharaManager::twin);
}

// All of it or nothing: the charms, the experience, the power, and what the first meal teaches.
TEST(Cooking, AMealCutShortIsEatenOrNot)
{
	struct Moment
	{
		double seconds = 0;
		bool isEaten = false;
	};
	// The meal is settled between these two moments: ended after 5.5 seconds it must leave no
	// trace, ended after 7 it must be complete.
	for(const Moment& moment : {Moment{5.5, false}, {7, true}})
	{
		// Both runs of a moment use the same folder, so the second finds what the first had saved.
		// The next moment starts with a new one.
		const OwnFolder folder;
		const Driver::Options options = {.saveFolder = folder.path};
		killedAfter([&] {
			KitchenGame game(PlayedGame::Player::Known, options);
			game.wait(1);
			game.enter(shino, {RiceBall});
			// enter() has marked this lesson as taught. It is taken back and the scene opened
			// again, so the meal counts as the first and has something to teach.
			game.put("SAKTUTO" + std::to_string(Lesson::SpiritFood), 0);
			game.scene({static_cast<int>(SceneId::Yoiku), shino});
			game.wait(2);
			game.press(RiceBall);
			game.eat();
			game.wait(moment.seconds);
			return std::string();
		});
		const std::string after = killedAfter([&] {
			PlayedGame game(PlayedGame::Player::Known, options);
			game.wait(3);
			const CHARA_MASTER_YOIKU_INFO record = YoikuManager::sharedManager().getCharaYoikuInfo(shino);
			// A word is added for each change that was saved; paid means 5 - 2 = 3 charms. A meal
			// saved in part would give only some of the words and match neither expectation.
			std::string change = YoikuManager::getGofuStock(1) == 3 ? "paid " : "";
			change += record.yiExp != 50 || record.yiLevel != 2 ? "grown " : "";
			change += CharaManager::sharedManager().getCharaFoodPowerInfo(shino).empty() ? "" : "stronger ";
			change += YoikuManager::getFoodState(Fish) ? "taught " : "";
			return change + (isTaught(Lesson::SpiritFood) ? "for good" : "");
		});
		EXPECT_EQ(after, moment.isEaten ? "paid grown stronger taught for good" : "") << moment.seconds;
	}
}

// Nobody has written down what she thinks of it.
TEST(Cooking, AMealWithoutWordsEnds)
{
	// The file with her words is emptied before the game starts from this package, so the meal
	// finds nothing to say.
	ChangedPackage package;
	package.change(
		"zul_data/csv_data/food_eft/musubi/fdef_musubi_shino.vobin", [](std::string& bytes) { bytes.clear(); });
	KitchenGame game(PlayedGame::Player::Known, {.packageFolder = package.folder()});
	game.wait(1);
	game.enter(shino, {RiceBall});
	game.press(RiceBall);
	game.eat();
	game.wait(9);
	ASSERT_TRUE(game.find<YoikuResultView>());
	// The power is shown even without the words, and the result can be read to its end.
	EXPECT_TRUE(game.shows("体力+5%"));
	game.readResult();
	EXPECT_FALSE(game.find<YoikuResultView>());
	// The kitchen has to be usable afterwards, so the same food is laid on the table once more.
	game.press(RiceBall);
	EXPECT_THAT(game.table(), ElementsAre(RiceBall));
}
}
