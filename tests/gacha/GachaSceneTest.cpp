/*
 * Plays the tea party in a running game with taps and waits, then asks the screen and the shared
 * managers what came of it. A small driver prepares a save, enters the room with a given power and
 * holds a party, in that order; the tests then go on touching the screen until a scene or dialog
 * appears. Some cases leave out the buttons and send the scene an event, and the last ones look at
 * the hand-over between scenes and at the doors by themselves.
 */
#include "GachaScene.h"
#include "CommonFooterBar.h"
#include "CommonItemDetailView.h"
#include "GachaChKtJingleView.h"
#include "GachaExecDialog.h"
#include "GachaFusumaView.h"
#include "GachaManager.h"
#include "GachaMemoryListView.h"
#include "GachaMemoryTableView.h"
#include "GachaMtgJingleView.h"
#include "GachaMultiResultListView.h"
#include "GachaResultDialog.h"
#include "KilledGame.h"
#include "Lesson.h"
#include "Log.h"
#include "MowaMowaEftButton.h"
#include "OwnFolder.h"
#include "PlayedGame.h"
#include "PurchaseSomeItemDialog.h"
#include "RichJewelButtonView.h"
#include "SimpleDialogView.h"
#include "SimpleDialogYesNoView.h"
#include "StagedViews.h"
#include "TagTeamManager.h"
#include "VantoGameData.h"

#include <gmock/gmock.h>

#include <limits>

namespace {
using testing::ElementsAre;
using testing::IsEmpty;

constexpr int firstMemory = 1;

class TeaPartyGame : public PlayedGame
{
public:
	explicit TeaPartyGame(Options options = {}) : PlayedGame(Player::Known, std::move(options)) { wait(1); }

	enum Lessons
	{
		BeforeFirstParty,
		All,
	};
	// The save is put in place first, as the lessons are to be marked in it. Leaving out
	// TeaPartyDone makes the next draw the one of the lesson, which is sure to bring firstMemory.
	void prepare(Lessons lessons)
	{
		useSave(1);
		for(int lesson = Lesson::TeaPartyOpens; lesson <= Lesson::TeaGrounds; ++lesson)
			if(lessons == All || lesson != Lesson::TeaPartyDone)
				VantoGameData::setTutorialReadState(lesson);
	}
	void enter(int teaPower)
	{
		GachaManager::setGachaStock(teaPower);
		scene({static_cast<int>(SceneId::Gacha)});
		wait(1);
	}
	// An ASSERT that fails in here ends this method but not the test that called it, so the steps
	// after it still run.
	void hold(std::string_view party)
	{
		ASSERT_TRUE(tapButtonIn(*find<MowaMowaEftButton>()));
		wait(0.5);
		ASSERT_TRUE(tapOn(party));
		wait(0.5);
		ASSERT_TRUE(tapOn("実"));
	}
	// Touches the screen now and then.
	template <class Condition>
	bool goOnUntil(Condition isMet)
	{
		// This makes at most 200 touches, half a second apart, or 100 seconds of play. The
		// condition is asked before each touch, so that what was waited for isn't touched away,
		// and once more for the result. It must bear being asked repeatedly.
		for(int i = 0; i < 200 && !isMet(); ++i)
		{
			tap({160, 100});
			wait(0.5);
		}
		return isMet();
	}
	bool isReady() { return find<MowaMowaEftButton>() && !locked() && shows("戻"); }
};

TEST(TeaPartyScene, TheFirstPartyBringsAJointAttack)
{
	TeaPartyGame game;
	game.prepare(TeaPartyGame::BeforeFirstParty);
	game.enter(3);
	// A glow would be one more child of the footer, so comparing the number of children before and
	// after shows whether there is one.
	const auto footerParts = [&] { return game.find<CommonFooterButtons3>()->children().size(); };
	const size_t partsAtFirst = footerParts();
	game.hold("通常茶会");
	EXPECT_EQ(GachaManager::getGachaStock(), 1) << "it is paid before anything is seen";
	EXPECT_EQ(GachaManager::getGachaState(firstMemory), GACHA_INFO::Obtained);
	ASSERT_TRUE(game.goOnUntil([&] { return game.root().currentSceneId() == SceneId::PlayMtg; }));
	ASSERT_TRUE(game.goOnUntil([&] { return game.find<GachaResultDialog>(); }));
	EXPECT_FALSE(isTaught(Lesson::TeaPartyDone)) << "no lesson talks into what follows the tale";
	EXPECT_EQ(GachaManager::getGachaState(firstMemory), GACHA_INFO::StoryRead);
	EXPECT_THAT(TagTeamManager::getTagTeamObtainSpComboList(1), ElementsAre(101));
	game.wait(1);
	EXPECT_TRUE(game.shows("応援LV 1"));
	ASSERT_TRUE(game.tapOn("戻"));
	ASSERT_TRUE(game.goOnUntil([] { return isTaught(Lesson::TeaPartyDone); }));
	game.wait(1);
	EXPECT_EQ(footerParts(), partsAtFirst) << "no glow for a memory that has just been read";

	ASSERT_TRUE(game.tapOn("想"));
	game.wait(1);
	EXPECT_TRUE(game.find<GachaMemoryListView>());
	EXPECT_TRUE(game.shows(GachaManager::sharedManager().getGachaObjInfo(firstMemory).title));
}

TEST(TeaPartyScene, EveryMomentThatFlashesUpHasItsPictures)
{
	TeaPartyGame game;
	game.ask([](RootScene& director) {
		for(const auto& [id, memory] : GachaManager::sharedManager().objectTable())
		{
			director.add(create<GachaMtgJingleView>({.memoryId = id}, nullptr));
			if(memory.isRare && memory.cheerKtId)
				director.add(create<GachaChKtJingleView>({.memoryId = id}, nullptr));
		}
	});
	// The pictures of all memories play at the same time, and the log is read after they have had
	// time to finish.
	game.wait(20);
	EXPECT_THAT(Log::problems(), IsEmpty());
}

TEST(TeaPartyScene, AReadMemoryIsToldAgainAndGivesNothing)
{
	TeaPartyGame game;
	game.prepare(TeaPartyGame::All);
	for(const auto& [id, memory] : GachaManager::sharedManager().objectTable())
		GachaManager::sharedManager().setGachaState(id, GACHA_INFO::StoryRead);
	game.enter(0);
	ASSERT_TRUE(game.tapOn("想"));
	game.wait(1);
	const auto place = [&] { return game.find<GachaMemoryTableView>()->getContentOffsetY(); };
	const float top = place();
	for(int i = 0; i < 6; ++i)
		game.drag({100, 150}, {100, 450}, 0.2);
	game.wait(1);
	const float lowest = place();
	// If the drags hadn't moved the list, the comparison after the tale would also hold for a list
	// that starts at the top again.
	ASSERT_NE(lowest, top);
	ASSERT_TRUE(game.tapButtonIn(*game.find<GachaMemoryTableView_Parts>()));
	game.wait(1);
	ASSERT_TRUE(game.tapButtonIn(*game.find<SimpleDialogYesNoView>()));
	ASSERT_TRUE(game.goOnUntil([&] { return game.root().currentSceneId() == SceneId::PlayMtg; }));
	ASSERT_TRUE(game.goOnUntil([&] { return game.find<GachaMemoryListView>() && !game.locked(); }))
		<< "the list is there again";
	EXPECT_EQ(place(), lowest) << "and stands where it stood";
	// The states were set by hand, so the pair had learnt nothing before, and the tale told again
	// mustn't change that.
	EXPECT_THAT(TagTeamManager::getTagTeamObtainSpComboList(1), IsEmpty());
}

TEST(TeaPartyScene, AMemoryOfNobodyIsToldWithoutGuests)
{
	TeaPartyGame game;
	game.prepare(TeaPartyGame::All);
	game.enter(0);
	constexpr int nobodysMemory = 9999;
	// No row of the list leads to this id, so the event goes straight to the scene, which has to
	// tell the tale and come back all the same.
	game.find<GachaScene>()->eventFromView(GachaMemoryListView::memoryRead, nobodysMemory);
	EXPECT_TRUE(game.goOnUntil([&] { return game.root().currentSceneId() == SceneId::PlayMtg; }));
	EXPECT_TRUE(game.goOnUntil([&] { return game.isReady(); }));
}

TEST(TeaPartyScene, FiveMemoriesOneAfterTheOther)
{
	TeaPartyGame game;
	game.prepare(TeaPartyGame::All);
	game.enter(20);
	// A power of 20 pays for two rounds of 10. The second round also shows that the first one left
	// the room in order.
	for(const int left : {10, 0})
	{
		game.hold("五連茶会");
		EXPECT_EQ(GachaManager::getGachaStock(), left);
		ASSERT_TRUE(game.goOnUntil([&] { return game.find<GachaMultiResultListView>(); }));
		EXPECT_EQ(GachaDraw::unseen.get(), "") << "all has been seen";
		game.wait(1);
		ASSERT_TRUE(game.tapOn("戻"));
		game.wait(2);
		ASSERT_TRUE(game.isReady());
		EXPECT_FALSE(game.find<GachaFusumaView>());
	}
}

TEST(TeaPartyScene, AMemoryThatIsKnownLeadsBackToTheRoom)
{
	TeaPartyGame game;
	game.prepare(TeaPartyGame::BeforeFirstParty);
	game.enter(2);
	// With the lesson still open the draw is sure to bring this memory, and marking it as read
	// makes it a known one, which is worth three tea grounds.
	GachaManager::sharedManager().setGachaState(firstMemory, GACHA_INFO::StoryRead);
	game.hold("通常茶会");
	ASSERT_TRUE(game.goOnUntil([&] { return game.shows("既に取得済みの追憶です。"); }));
	EXPECT_EQ(GachaManager::getGcChakasuStock(), 3);
}

TEST(TeaPartyScene, AnyNumberOfTeaGroundsCanBeRead)
{
	TeaPartyGame game;
	game.prepare(TeaPartyGame::All);
	// From 999 to 1000 the number gains a digit, and the largest int is far longer still. The room
	// is entered anew for each, so that it is laid out with that number.
	for(const int grounds : {999, 1000, std::numeric_limits<int>::max()})
	{
		GachaManager::setGcChakasuStock(grounds);
		game.enter(99);
		EXPECT_TRUE(game.shows(std::to_string(grounds)));
		EXPECT_THAT(game.flaws(), IsEmpty());
	}
}

// Another story should come first: whoever says no finds the memory in the list.
TEST(TeaPartyScene, AMemoryCanWait)
{
	TeaPartyGame game;
	game.prepare(TeaPartyGame::All);
	constexpr int lockedMemory = 5;
	constexpr int itsTale = 7;
	for(const auto& [id, memory] : GachaManager::sharedManager().objectTable())
		if(id != lockedMemory)
			GachaManager::sharedManager().setGachaState(id, GACHA_INFO::StoryRead);
	game.put("RCS" + std::to_string(itsTale), 1);
	// Three grounds and a power of two are exactly the price of one draw that must bring a new
	// memory.
	GachaManager::setGcChakasuStock(3);
	game.enter(2);
	// With tea grounds it can only be the one that is missing.
	game.find<GachaScene>()->eventFromView(GachaExecDialog::drawChosen, std::vector<Data>{GachaManager::Single, 1});
	ASSERT_TRUE(game.goOnUntil([&] { return game.shows("回想しますか"); }));
	game.wait(1);
	ASSERT_TRUE(game.tapOn("中"));
	game.wait(2);
	EXPECT_TRUE(game.isReady());
	// Saying no leaves the tale unread, but the memory is neither lost nor marked as read.
	EXPECT_EQ(GachaManager::getGachaState(lockedMemory), GACHA_INFO::Obtained);
}

TEST(TeaPartyScene, ClosedInTheMiddleItIsRememberedOnce)
{
	const OwnFolder folder;
	// Both games share this folder. The first is killed in its own process just after the draw was
	// confirmed, and the second prepares nothing but starts from what the first has left.
	const Driver::Options options = {.saveFolder = folder.path};
	killedAfter([&] {
		TeaPartyGame game(options);
		game.prepare(TeaPartyGame::BeforeFirstParty);
		game.enter(3);
		game.hold("通常茶会");
		return "";
	});
	TeaPartyGame game(options);
	EXPECT_EQ(GachaManager::getGachaStock(), 1);
	EXPECT_EQ(GachaManager::getGachaState(firstMemory), GACHA_INFO::Obtained);
	// The first visit tells of the interrupted party and thereby uses up what was remembered, so
	// the second has nothing to tell.
	for(const bool isTold : {true, false})
	{
		game.scene({static_cast<int>(SceneId::Gacha)});
		game.wait(1);
		EXPECT_EQ(game.shows("中断された茶会があります。"), isTold);
	}
}

// After the first party there is too little power for another one, and more is to be had only after the lesson.
TEST(TeaPartyScene, ClosedBeforeTheLastLessonItIsGivenAtTheNextVisit)
{
	TeaPartyGame game;
	game.prepare(TeaPartyGame::BeforeFirstParty);
	GachaManager::sharedManager().setGachaState(firstMemory, GACHA_INFO::StoryRead);
	GachaDraw::unseen = "1";
	game.enter(1);
	ASSERT_TRUE(game.tapButtonIn(*game.find<SimpleDialogView>()));
	// The condition acts as well as asks: each round it tries the button before looking at the
	// lesson. Whether the tap hits doesn't matter, because the button needn't be there yet.
	ASSERT_TRUE(game.goOnUntil([&] {
		game.tapOn("了");
		return isTaught(Lesson::TeaPartyDone);
	}));
	ASSERT_TRUE(game.goOnUntil([&] { return game.isReady(); }));
	ASSERT_TRUE(game.tapButtonIn(*game.find<RichJewelButtonView>()));
	game.wait(1);
	EXPECT_TRUE(game.find<PurchaseSomeItemDialog>());
}

// Each way out has its own way back.
TEST(TeaPartyScene, TalesKnowWhereTheyComeFrom)
{
	PlayedGame game;
	game.wait(1);
	constexpr int plain = 1;
	constexpr int rare = 7;
	struct Way
	{
		MemoryTale tale;
		int eventCase = 0;
		SceneId scene = SceneId::None;
	};
	// Plain memories go to PlayMtg and rare ones to Event, and each of them has one case for a
	// draw and one for the list. Memory 7 chosen from the list is handed over as case 22 and has
	// to be read back as memory 7 with isFromList set.
	for(const Way& way :
		{Way{MemoryTale::drawn(plain), 19, SceneId::PlayMtg}, {MemoryTale::fromList(plain), 20, SceneId::PlayMtg},
			{MemoryTale::drawn(rare), 21, SceneId::Event}, {MemoryTale::fromList(rare), 22, SceneId::Event}})
	{
		SCOPED_TRACE(way.eventCase);
		EXPECT_EQ(way.tale.handOver().scene, way.scene);
		EXPECT_EQ(VantoGameData::getEventInfoForCrossScene().eventCase, way.eventCase);
		EXPECT_EQ(MemoryTale::comingBack().memoryId, way.tale.memoryId);
		EXPECT_EQ(MemoryTale::comingBack().isFromList, way.tale.isFromList);
	}
	// Whatever else was saved for the next scene isn't a memory coming back, and a memoryId of 0
	// says so.
	VantoGameData::saveEventInfoForCrossScene(ReplayFromInfo, "1", "1");
	EXPECT_EQ(MemoryTale::comingBack().memoryId, 0);
}

// It adds nothing to the stage but gives its tests a suite name of their own.
class TeaPartyParts : public StagedViews
{};

TEST_F(TeaPartyParts, DoorsTellOnlyTheFirstTime)
{
	auto* doors = owner->add(create<GachaFusumaView>(owner.get()));
	wait(4);
	EXPECT_THAT(owner->events, ElementsAre("onGachaFusumaClosed"));
	// The doors have closed by themselves and reported it once. Closing them again on request must
	// stay silent, so the owner still counts one event.
	doors->execOpenFusuma();
	wait(1);
	doors->execCloseFusuma();
	wait(4);
	EXPECT_EQ(owner->events.size(), 1u);
}
}
