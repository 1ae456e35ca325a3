/*
 * Follows a meal through its parts: what foods do and cost, how they make the stomach grow, the
 * dialog that confirms them, the purchase of menus and charms, and the views that show the gain.
 * Small tables written by the fixture make the sums easy to follow. The tests set up one eater
 * with raise(), then either ask the calculations directly or press the buttons of a dialog.
 * Results are read from the shared YoikuManager and from the events at the owner.
 */
#include "Meal.h"
#include "CharaManager.h"
#include "CommonFooterBar.h"
#include "CommonJewelButton.h"
#include "FoodLvUpDialog.h"
#include "PremiumOrbs.h"
#include "PurchaseSomeItemDialog.h"
#include "Saved.h"
#include "SimpleDialogView.h"
#include "StagedViews.h"
#include "StomachGrowth.h"
#include "VantoGameData.h"
#include "YoikuExpObtainView.h"
#include "YoikuFoodConfirmView.h"
#include "YoikuGofuGridView.h"
#include "YoikuGofuPurchaseView.h"
#include "YoikuLvUpView.h"
#include "YoikuManager.h"

namespace {
using testing::ElementsAre;
using testing::IsEmpty;
using Powers = std::map<int, int>;

constexpr int nagi = 1;

class Meals : public StagedViews
{
protected:
	// Foods 1 and 2 give the same power with 5 and 10, so one is the weaker and one the stronger
	// of a kind. Food 5 needs a stomach of level 4. The level table says how much experience a
	// level takes: 30 on level 1, 100 on level 3 and 120 on level 9.
	Meals()
	{
		// One food of level 1, three of level 2, none of level 3. 7 has no power, 8 one that nobody knows.
		package.table("food_master",
			"id:int,name:text,key:text,cost:text,exp:int,bowl:int,level:int,power:int,value:int\n"
			"1,a,a,2+0+0+0+0,50,0,1,1,5\n2,b,b,1+0+3+0+0,33,0,2,1,10\n3,c,c,0,33,0,2,6,5\n"
			"4,d,d,0,50,0,2,8,10\n5,e,e,0,50,0,4,21,8\n7,f,f,0,50,0,1,0,0\n8,g,g,0,50,0,1,99,5\n");
		package.table("yoiku_lv", "level:int,exp:int\n1,30\n3,100\n9,120\n");
		package.table("food_attr_master", "id:int,a:text,b:text,c:text,name:text,text:text,d:int\n"
										  "1,,,,体力vv,x,0\n6,,,,防御vv,x,0\n8,,,,回復vv,x,0\n"
										  "13,,,,先制vv,x,0\n21,,,,攻撃vv,x,0\n22,,,,攻防vv,x,0\n");
	}

	// Changes the shared record through a reference and replaces the eater's powers, so nothing
	// from an earlier case is left.
	static void raise(int level, int experience, const Powers& powers = {})
	{
		CHARA_MASTER_YOIKU_INFO& record = YoikuManager::sharedManager().getCharaYoikuInfo(nagi);
		record.yiLevel = level;
		record.yiExp = experience;
		CharaManager::sharedManager().setCharaFoodPowerInfo(nagi, powers);
	}
	YoikuFoodConfirmView* confirm(const std::vector<int>& foodIds)
	{
		// Reset first, so that finding the eater's id here later proves that the meal was agreed
		// to.
		YoikuManager::sharedManager().cacheCharaId = 0;
		YoikuFoodConfirmView* view =
			owner->add(create<YoikuFoodConfirmView>({.charaId = nagi, .itemIds = foodIds}, owner.get()));
		wait(0.3);
		return view;
	}
	// The large buttons, from the left.
	void press(const Node& dialog, int number)
	{
		tap(dialog.all<CommonFooterBar>().at(0)->getButton(number)->child(1));
		wait(0.1);
	}
	// Closes the messages by calling them directly, then waits until they have gone, since the
	// next press is meant for the dialog beneath.
	void readMessage(const Node& dialog)
	{
		for(const auto& message : dialog.all<SimpleDialogView>())
			message->onCloseSimpleDialogView();
		wait(0.3);
	}
};

TEST_F(Meals, WhatTheyDoAndWhatSpeaksAgainstThem)
{
	constexpr std::string_view tooRich = "胃Lv不足で効果が発動しません";
	constexpr std::string_view weaker = "上位効果が発生中なので無視されます";
	struct Case
	{
		std::string_view what;
		int level = 1;
		Powers before;
		std::vector<int> foodIds;
		std::vector<std::string_view> objections;
		Powers after;
	};
	// An equal value counts as weaker and is ignored. With foods 2 and 1 the power is 10 when the
	// 5 arrives, which draws an objection; in the other order both pass and 10 replaces 5. Foods
	// without a known power still make a dish, but ids 0 and 77 make none, hence two objections
	// for four ids. The unknown power 98 that the eater had is dropped.
	for(const Case& c : {
			Case{"a new power", 2, {{6, 1}}, {1}, {""}, {{1, 5}, {6, 1}}},
			Case{"the same again", 2, {{1, 5}}, {1}, {weaker}, {{1, 5}}},
			Case{"a stronger one", 2, {{1, 5}}, {2}, {""}, {{1, 10}}},
			Case{"two of a kind, the weaker one last", 2, {}, {2, 1}, {"", weaker}, {{1, 10}}},
			Case{"two of a kind, the stronger one last", 2, {}, {1, 2}, {"", ""}, {{1, 10}}},
			Case{"too much for this stomach", 1, {{1, 99}}, {2, 1}, {tooRich, weaker}, {{1, 99}}},
			Case{"no power, an unknown one, no food", 1, {{98, 1}}, {7, 8, 0, 77}, {"", ""}, {}},
		})
	{
		SCOPED_TRACE(c.what);
		raise(c.level, 0, c.before);
		const Meal meal = Meal::of(nagi, c.foodIds);
		std::vector<std::string_view> objections;
		for(const Meal::Dish& dish : meal.dishes)
			objections.push_back(dish.objection);
		EXPECT_EQ(objections, c.objections);
		EXPECT_EQ(meal.powers, c.after);
		// Of all the cases, one feeds a level 2 food to a level 1 stomach.
		EXPECT_EQ(meal.isTooRich, c.level == 1 && c.foodIds[0] == 2);
	}
	// Costs are added for each kind of charm: 2 + 1 of the first and 3 of the third. Kinds that
	// cost nothing don't appear.
	EXPECT_EQ(
		Meal::of(nagi, {1, 2}).cost.things, (std::map<Thing, int>{{{Thing::Charm, 1}, 3}, {{Thing::Charm, 3}, 3}}));
}

TEST_F(Meals, GrowTheStomachByOneLevelAtMost)
{
	struct Case
	{
		int level = 0;
		int before = 0;
		std::map<int, int> foodPoints;
		int gained = 0;
		int levelAfter = 0;
		int after = 0;
	};
	// Points turn into a factor: 130 give 1.2, 100 give 1, 85 give 0.8 and 79 give 0.6. Each food
	// is cut to a whole number before adding, so twice 33 * 1.2 = 39.6 makes 78 and not 79.
	// Reaching the limit raises the level and sets the experience to 0: 29 + 100 passes the 30 of
	// level 1, yet gives one level, and the rest is lost.
	for(const Case& c : {
			Case{3, 40, {{1, 85}}, 40, 3, 80},
			Case{3, 40, {{1, 130}}, 60, 4, 0},
			Case{3, 0, {{2, 130}, {3, 130}}, 78, 3, 78},
			Case{1, 29, {{1, 100}, {5, 100}}, 100, 2, 0},
			Case{9, 119, {{1, 79}}, 30, 10, 0},
			Case{10, 5, {{1, 130}}, 60, 10, 5},
		})
	{
		SCOPED_TRACE(c.level * 1000 + c.before);
		raise(c.level, c.before);
		const StomachGrowth growth = StomachGrowth::of(nagi, c.foodPoints);
		EXPECT_EQ(growth.gained, c.gained);
		EXPECT_EQ(growth.isLevelUp(), c.levelAfter > c.level);
		growth.save();
		// Saving again must not add the gain a second time.
		growth.save();
		// Loaded afresh, so the comparison is with what was stored and not with what is in memory.
		YoikuManager::sharedManager().loadCharaYoikuData();
		const CHARA_MASTER_YOIKU_INFO& record = YoikuManager::sharedManager().getCharaYoikuInfo(nagi);
		// On the highest level just the gain and the missing level-up are checked.
		if(c.level < StomachGrowth::highestLevel)
		{
			EXPECT_EQ(record.yiLevel, c.levelAfter);
			EXPECT_EQ(record.yiExp, c.after);
		}
	}
}

TEST_F(Meals, KeepThreePowersOfAll)
{
	// Three old powers and the one of food 5 make four, one too many. The old ones are chosen at
	// first, so the new one is refused until the first has been given up.
	raise(4, 0, {{1, 10}, {6, 5}, {8, 10}});
	YoikuFoodConfirmView* view = confirm({5});
	constexpr Vec2 first = {54, 207};
	constexpr Vec2 fourth = {160, 167};
	tap(fourth);
	wait(0.3);
	EXPECT_TRUE(shows("最大３つまでです"));
	tap(first);
	tap(fourth);
	press(*view, 1);
	const YoikuManager& raising = YoikuManager::sharedManager();
	// Power 1 was given up, and 21 came in with its value of 8.
	EXPECT_EQ(raising.cachePowers, (Powers{{6, 5}, {8, 10}, {21, 8}}));
	EXPECT_EQ(raising.cacheFoodIds, std::vector<int>{5});
	EXPECT_THAT(owner->events, ElementsAre(YoikuFoodConfirmView::agreed, YoikuFoodConfirmView::closed));
}

TEST_F(Meals, WarnOnceAndNoticeTheFirstAnswerOnly)
{
	// Too rich: the powers that are left don't matter any more.
	raise(1, 0);
	YoikuFoodConfirmView* view = confirm({5});
	// The first press brings the warning and settles nothing. The second, after the message has
	// been read, agrees.
	press(*view, 1);
	EXPECT_TRUE(shows("胃Lvが足りない霊食"));
	EXPECT_EQ(YoikuManager::sharedManager().cacheCharaId, 0);
	readMessage(*view);
	press(*view, 1);
	EXPECT_EQ(YoikuManager::sharedManager().cacheCharaId, nagi);
	EXPECT_THAT(YoikuManager::sharedManager().cachePowers, IsEmpty());
	wait(1);

	view = confirm({7});
	press(*view, 1);
	EXPECT_TRUE(shows("戦闘効果が選択されていません"));
	readMessage(*view);
	// The events of the first dialog are dropped, so the list below belongs to the second alone.
	owner->events.clear();
	press(*view, 2);
	// The dialog was already answered with the other button, so agreeing now has no effect and the
	// eater's id stays 0.
	press(*view, 1);
	EXPECT_THAT(owner->events, ElementsAre(YoikuFoodConfirmView::closed));
	EXPECT_EQ(YoikuManager::sharedManager().cacheCharaId, 0);
}

TEST_F(Meals, MenuIsSoldLevelByLevel)
{
	YoikuManager& raising = YoikuManager::sharedManager();
	EXPECT_EQ(FoodMenu::next().level, 1);
	EXPECT_EQ(FoodMenu::next().cost.money, 0);
	EXPECT_TRUE(FoodMenu::next().buy());
	EXPECT_EQ(FoodMenu::next().cost.money, 100000);
	// One of the three foods of level 2 is known now, so two thirds of 100000 remain to be paid,
	// 66667 after rounding.
	raising.onObtainFood(3);
	// Heard of, not yet known.
	Saved<int>("FDIS4").set(1);
	const FoodMenu second = FoodMenu::next();
	EXPECT_EQ(second.cost.money, 66667);

	// One coin too few: the press neither buys nor closes, and the money stays as it was.
	VantoGameData::setGameMoney(66666);
	FoodLvUpDialog* dialog = owner->add(create<FoodLvUpDialog>(owner.get()));
	wait(0.3);
	press(*dialog, 1);
	EXPECT_THAT(owner->events, IsEmpty());
	EXPECT_EQ(VantoGameData::getGameMoney(), 66666);
	wait(0.5);
	// Enough for two purchases, so a second press that paid again would show in the money left.
	VantoGameData::setGameMoney(66667 * 2);
	press(*dialog, 1);
	press(*dialog, 1);
	ASSERT_THAT(owner->events, ElementsAre(FoodLvUpDialog::bought, FoodLvUpDialog::closed));
	EXPECT_EQ(owner->values[0].number(), 2);
	// An offer taken before the purchase is out of date and must not be paid for.
	EXPECT_FALSE(second.buy());
	EXPECT_EQ(VantoGameData::getGameMoney(), 66667);
	EXPECT_EQ(YoikuManager::getFoodState(4), FOOD_INFO::Obtained);

	// Nobody cooks on level 3.
	EXPECT_EQ(FoodMenu::next().level, 4);
	// Food 5 is the only one of level 4. Once it is known, no level is left, and level 0 stands
	// for nothing to buy.
	raising.onObtainFood(5);
	EXPECT_EQ(FoodMenu::next().level, 0);
	EXPECT_FALSE(FoodMenu::next().buy());
}

TEST_F(Meals, CharmsAreRefilledForOneKindAndForAll)
{
	const int orbs = PremiumOrbs::count();
	YoikuGofuPurchaseView* view = owner->add(create<YoikuGofuPurchaseView>(owner.get()));
	wait(0.3);
	// Goes through the purchase dialog by calling its methods. There must be exactly one such
	// dialog, so an old one may not linger from the round before.
	const auto refill = [&] {
		wait(0.3);
		const auto dialogs = view->all<PurchaseSomeItemDialog>();
		ASSERT_EQ(dialogs.size(), 1u);
		dialogs[0]->onAmount(true);
		dialogs[0]->onFix();
		wait(1);
	};
	// The third field is kind 3 and gets 10 charms. The large button then gives 2 to all kinds, so
	// kind 3 has 12 and the others 2. The two purchases together cost 2 orbs.
	tap(view->all<YoikuGofuGridView>().at(2).get());
	refill();
	EXPECT_TRUE(shows("手持ち残力 10"));
	press(*view, 1);
	refill();
	EXPECT_TRUE(shows("手持ち残力 12"));
	for(int kind = 1; kind <= YoikuManager::gofuKinds; ++kind)
		EXPECT_EQ(YoikuManager::getGofuStock(kind), kind == 3 ? 12 : 2);
	EXPECT_EQ(PremiumOrbs::count(), orbs - 2);
	press(*view, 2);
	EXPECT_THAT(owner->events,
		ElementsAre(YoikuGofuPurchaseView::purchased, YoikuGofuPurchaseView::purchased, YoikuGofuPurchaseView::closed));
}

TEST_F(Meals, ShowWhatIsSavedAlready)
{
	raise(3, 40);
	YoikuExpObtainView* view =
		owner->add(create<YoikuExpObtainView>({.charaId = nagi, .foodPoints = {{1, 130}}}, owner.get()));
	// Creating the view has already saved the gain, 40 + 60 = 100, before anything is shown. The
	// animation that follows displays the old value first and then counts up.
	EXPECT_EQ(YoikuManager::sharedManager().getCharaYoikuInfo(nagi).yiLevel, 4);
	EXPECT_FALSE(shows("40/100"));
	view->execAppear();
	wait(0.5);
	EXPECT_TRUE(shows("40/100"));
	wait(2);
	EXPECT_TRUE(shows("100/100"));
	ASSERT_THAT(owner->events, ElementsAre(YoikuExpObtainView::finished));
	// The value tells whether a level was gained, so the owner knows if that has to be shown next.
	EXPECT_TRUE(owner->values[0].as<bool>());

	owner->add(create<YoikuLvUpView>({.charaId = nagi}, owner.get()))->onStart();
	wait(1);
	EXPECT_TRUE(shows("Lv 4"));
	wait(3);
	EXPECT_TRUE(shows("新たに「暮語」"));

	raise(10, 0);
	owner->add(create<YoikuExpObtainView>({.charaId = nagi, .foodPoints = {{1, 130}}}, owner.get()))->execAppear();
	// On the highest level there is nothing to count, so the end is reported within 0.3 seconds,
	// and without a level-up.
	wait(0.3);
	ASSERT_EQ(owner->events.size(), 2u);
	EXPECT_FALSE(owner->values[1].as<bool>());
}
}
