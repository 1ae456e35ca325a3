/*
 * Drives the home screen's views for giving tools and telling tales by touches, and checks what
 * they report and show. A fixture fills small tables, so expected ids and titles can be read off
 * its rows. Views are created under the shared owner, which notes each report as a name in events
 * and a payload at the same index in values. Touches are laid at fixed places, so waits for
 * animations belong to the steps.
 */
#include "CharaManager.h"
#include "CreationManager.h"
#include "FutureMtgListView.h"
#include "HomeHonouView.h"
#include "HomeSdChara_LvUpAnim.h"
#include "ItemManager.h"
#include "LaidOutTools.h"
#include "MtgItemList_GridCategory.h"
#include "MtgUnLockView.h"
#include "RecipeTableView.h"
#include "StagedViews.h"
#include "ToolCrafting.h"

namespace {
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

// Tools given to the companions, and the tales that come of it.
class OfferingViews : public StagedViews
{
protected:
	// Every test starts with two of each tool 101 to 109 and five of item 1. Tales 1 to 3 have no
	// terms, while tale 4 waits for tale 3 through mtg_3.
	OfferingViews()
	{
		std::string tools = "id:int,name:text,prefix:text,kind:text,exp:int,money:int,materials:text,world:int\n"
							"1,竹,take,b,1,1,0,0\n";
		for(int id = 101; id <= 109; ++id)
			tools += std::to_string(id) + ",道具" + std::to_string(id) + ",tool,f,1,1,1,0\n";
		package.table("item_master", tools);
		package.table("mtg_master", "id:int,title:text,key:text,tools:text,terms:text,special:text\n"
									"1,一の語,one,101,0,0\n2,二の語,two,102,0,0\n3,三の語,three,103,0,0\n"
									"4,四の語,four,104,mtg_3,0\n");
		// The tables have to be in the package before this, and the stocks are set after it.
		CharaManager::sharedManager().initData();
		for(int id = 101; id <= 109; ++id)
			ItemManager::setItemStock(id, 2);
		ItemManager::setItemStock(1, 5);
	}
};

TEST_F(OfferingViews, GiveOneToolForEachTouchAsLongAsOfferingsAreLeft)
{
	// The same place is touched throughout. It holds 109 on the first page, as the highest id
	// comes first, and 101 on the second.
	constexpr Vec2 firstTool = {70, 200};
	int left = 2;
	int touchesAbove = 0;
	HomeHonouView* view = owner->add(create<HomeHonouView>(
		{.offeringsLeft = [&] { return left; }, .touchAbove = [&](Vec2) { ++touchesAbove; }}, owner.get()));
	wait(0.5);
	// Picks the payloads of the gifts alone, since closing and other reports land in the same two
	// lists.
	const auto given = [this] {
		std::vector<int> tools;
		for(size_t i = 0; i < owner->events.size(); ++i)
			if(owner->events[i] == HomeHonouView::itemSelected.name)
				tools.push_back(owner->values[i].number());
		return tools;
	};
	tap(firstTool);
	// The view asks for this number through its callback, so the test has to lower it after each
	// gift. With 2 at the start, the third touch meets 0 and gives nothing.
	--left;
	tap(firstTool);
	--left;
	EXPECT_THAT(given(), ElementsAre(109, 109)) << "one after the other, without a pause";
	EXPECT_EQ(ItemManager::getItemStock(109), 0);
	tap(firstTool);
	EXPECT_THAT(given(), ElementsAre(109, 109)) << "no offering is left";
	EXPECT_TRUE(shows("奉納最大数です。"));

	// The ninth tool lies on the second page.
	left = 1;
	wait(1.5);
	tap({205, 32});
	wait(0.5);
	tap(firstTool);
	EXPECT_THAT(given(), ElementsAre(109, 109, 101));

	tap({100, 350});
	EXPECT_EQ(touchesAbove, 1);
	view->onClose();
	EXPECT_EQ(owner->events.back(), HomeHonouView::closed.name);
}

// Copying 109 raises it from 2 to 3 and takes one of item 1, from 5 to 4. Afterwards item 1 must
// stay at 4, because a copy that finds no room may cost nothing. One tool laid out counts as held:
// the maximum less one in stock, plus one outside, is full.
TEST_F(OfferingViews, CopyNoMoreThanCanBeHeld)
{
	ToolCrafting::copy(109);
	EXPECT_EQ(ItemManager::getItemStock(109), 3);
	EXPECT_EQ(ItemManager::getItemStock(1), 4);
	ItemManager::setItemStock(109, ItemManager::stockMaximum);
	ToolCrafting::copy(109);
	EXPECT_EQ(ItemManager::getItemStock(1), 4) << "nothing is used up for nothing";
	ItemManager::decItem(109, 1);
	LaidOutTools::keep({109});
	ToolCrafting::copy(109);
	EXPECT_EQ(ItemManager::getItemStock(1), 4) << "the one that is laid out comes back";
}

// The list begins with all. The first touch therefore changes nothing, the second reports 0 for
// the valid ones, the third repeats the choice, and the fourth reports 1 for all: two reports from
// four touches.
TEST_F(OfferingViews, TellOfAnotherCategoryOnlyOnce)
{
	owner->add(create<MtgItemList_GridCategory>(owner.get()))->setPosition({0, 40});
	constexpr Vec2 all = {120, 20};
	constexpr Vec2 onlyValid = {200, 20};
	for(const Vec2 place : {all, onlyValid, onlyValid, all})
		tap(place);
	ASSERT_THAT(
		owner->events, ElementsAre(MtgItemList_GridCategory::changed.name, MtgItemList_GridCategory::changed.name));
	EXPECT_EQ(owner->values[0].number(), 0);
	EXPECT_EQ(owner->values[1].number(), 1);
}

// Tales 1 and 2 are told one touch apart, and 77 has no row in mtg_master. The only report comes
// after the last tale and carries 2, the number of tales told, not of ids given.
TEST_F(OfferingViews, AnnounceTalesWhoseTalkIsMissing)
{
	CreationManager::setMtgState(1, MTG_INFO::Done);
	MtgUnLockView* view = owner->add(create<MtgUnLockView>({.mtgIds = {1, 77, 2}}, owner.get()));
	EXPECT_EQ(CreationManager::getMtgState(1), MTG_INFO::Done) << "what has been told stays told";
	EXPECT_EQ(CreationManager::getMtgState(2), MTG_INFO::Opened) << "known before anything is shown";
	view->onStartWithDelay(0);
	wait(4);
	EXPECT_TRUE(shows("No1 一の語"));
	tap({160, 240});
	wait(4);
	EXPECT_TRUE(shows("語り声 二の語")) << "one that isn't in the tables is left out";
	EXPECT_THAT(owner->events, IsEmpty());
	tap({160, 240});
	EXPECT_THAT(owner->events, ElementsAre(MtgUnLockView::finished.name));
	EXPECT_EQ(owner->values.back().number(), 2);

	// With no ids there is nothing to touch, so either way of starting has to report the end by
	// itself, or the owner would wait forever.
	for(const bool isOnlyTalk : {false, true})
	{
		owner->events.clear();
		view = owner->add(create<MtgUnLockView>({}, owner.get()));
		isOnlyTalk ? view->onStartWithDelay_AsOnlyTalk(0.1f) : view->onStartWithDelay(0.1f);
		wait(0.5);
		EXPECT_THAT(owner->events, ElementsAre(MtgUnLockView::finished.name)) << "nothing to tell ends at once";
	}
}

// The touch at 0.8 seconds comes too early and is ignored. After another second a touch ends the
// view, and a second one right behind it must not report the end again.
TEST_F(OfferingViews, EndALevelUpWithOneTouchWhenNothingComesOfIt)
{
	owner->add(create<HomeSdChara_LvUpAnim>({.charaId = 1, .addLv = 1, .addHp = 3}, owner.get()))
		->onStartWithDelay(0.1f);
	wait(0.8);
	tap({160, 240});
	EXPECT_THAT(owner->events, IsEmpty()) << "it hasn't been seen yet";
	EXPECT_TRUE(shows("体力"));
	EXPECT_FALSE(shows("攻撃")) << "only what has grown";
	wait(1);
	tap({160, 240});
	tap({160, 240});
	EXPECT_THAT(owner->events, ElementsAre(HomeSdChara_LvUpAnim::done.name));
}

TEST_F(OfferingViews, ListTalesByHowFarTheyAre)
{
	CreationManager::setMtgState(1, MTG_INFO::Done);
	CreationManager::setMtgState(2, MTG_INFO::Opened);
	CreationManager::setMtgState(4, MTG_INFO::Opened);
	using Row = RecipeTableView_Parts;
	// The lowest first.
	EXPECT_THAT(owner->add(create<RecipeTableView>({.drawType = Row::Memo}, owner.get()))->objIds, ElementsAre(4, 2));
	// Memo takes tales that are opened and Memories those that are done. Tale 3 was given no state
	// here and stands in neither list.
	EXPECT_THAT(owner->add(create<RecipeTableView>({.drawType = Row::Memories}, owner.get()))->objIds, ElementsAre(1));

	// Tale 4 shows what it waits for, its term mtg_3, instead of its own number. Tale 1 is the
	// fourth id given and falls outside the three rows.
	FutureMtgListView* next = owner->add(create<FutureMtgListView>({.mtgIds = {4, 3, 2, 1}}, owner.get()));
	next->onStartWithDelay(0);
	wait(2);
	EXPECT_TRUE(shows("・ゾルム語りNo 3を実行済み"));
	EXPECT_TRUE(shows("語り声No 2"));
	EXPECT_FALSE(shows("語り声No 1")) << "three at most";
	tap({160, 240});
	EXPECT_THAT(owner->events, Contains(FutureMtgListView::finished.name));
}

// Whoever has cleared the first part of a place must see which one is still to come.
TEST_F(OfferingViews, NameThePartOfAPlaceThatATaleWaitsFor)
{
	package.table("mtg_master", "id:int,title:text,key:text,tools:text,terms:text,special:text\n"
								"1,一の語,one,101,chp_1_2,0\n");
	package.table("stg/ch1_stage_list",
		"id:int,icon:int,title:text,folder:text,main:text,quest:int,place:text,plate:text,after:text,danger:int,"
		"cost:int,terms:text,event:text\n"
		"1,1,鐘の/社,a,m,1,0+0,0,0,1,0,0,0\n2,1,鐘の/社,b,m,1,0+0,0,a,1,0,0,0\n");
	// The term chp_1_2 leads to row 2 of the first chapter's list. Both rows bear the same title,
	// so only the added 後編 tells them apart. The slash in 鐘の/社 isn't shown.
	owner->add(create<FutureMtgListView>({.mtgIds = {1}}, owner.get()))->onStartWithDelay(0);
	wait(2);
	EXPECT_TRUE(shows("・「鐘の社・後編」を踏破"));
}
}
