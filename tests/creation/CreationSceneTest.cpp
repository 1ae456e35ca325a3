/*
 * Plays the creation room from laying out tools to the end of a tale, and compares stocks, tale
 * states and the save along the way. A tool leaves the stock when it is laid out and returns when
 * it is tapped again or the room is left. Ringing uses the tools up, and a tale that was told goes
 * from Opened to Done. CreationRoomGame prepares that start and bundles the taps. Further tests
 * kill the game to see what survives in its folder, and the last ones stage single views without a
 * game.
 */
#include "CreationScene.h"
#include "CharaManager.h"
#include "CreationCommand.h"
#include "CreationExecAnim_Fusuma.h"
#include "CreationRoom.h"
#include "CreationRoomDefaultDummySet.h"
#include "HeianKtCaptureView.h"
#include "ItemManager.h"
#include "KilledGame.h"
#include "KtMtgParserView.h"
#include "LaidOutTools.h"
#include "Lesson.h"
#include "MiniCharaFlashView.h"
#include "MtgItemList_Grid.h"
#include "MtgItemList_Grid_Parts.h"
#include "OwnFolder.h"
#include "PlayedGame.h"
#include "SimpleDialogView.h"
#include "SimpleDialogYesNoView.h"
#include "StagedViews.h"
#include "TalkParserView.h"
#include "TalkTutorialImage.h"
#include "VantoGameData.h"
#include "game/Newcomer.h"

#include <gmock/gmock.h>

namespace {
using testing::ElementsAre;
using testing::IsEmpty;

// What tales 6 and 7 are made of.
constexpr int top = 110;
constexpr int kendama = 112;
constexpr int temari = 111;
constexpr int tale = 6;
// What tale 6 brings.
constexpr int crab = 115;
constexpr Vec2 modeButton = {252, 126};

class CreationRoomGame : public PlayedGame
{
public:
	using PlayedGame::PlayedGame;

	// With two of each tool.
	void enter()
	{
		useSave(1);
		// Two of each let a single number tell what happened: 2 is untouched or given back, 1 is
		// laid out or used up.
		for(const int id : {top, kendama, temari})
			ItemManager::setItemStock(id, 2);
		CreationManager::setMtgState(tale - 1, MTG_INFO::Done);
		CreationManager::setMtgState(tale, MTG_INFO::Opened);
		scene({static_cast<int>(SceneId::Creation)});
		wait(1);
	}
	Vec2 placeInList(int itemId)
	{
		const Node* cell = findNode([=](const Node& node) {
			const auto* one = dynamic_cast<const MtgItemList_Grid_Parts*>(&node);
			return one && one->itemId() == itemId;
		});
		// Returns the zero point if the tool isn't listed, which layOut() takes as a failure.
		// Otherwise the point lies 10 to the right of the cell's centre.
		return cell ? centre(*cell) + Vec2{10, 0} : Vec2();
	}
	void layOut(std::initializer_list<int> itemIds)
	{
		// A tap on a tool that already lies in the room takes it back, so the same call serves for
		// both.
		for(const int id : itemIds)
		{
			ASSERT_NE(placeInList(id), Vec2());
			tap(placeInList(id));
			wait(0.5);
		}
	}
	void ring()
	{
		// The ring only asks, and the telling begins with the answer to its question.
		ASSERT_TRUE(tapButtonIn(*find<CreationCommand>()));
		wait(0.5);
		ASSERT_TRUE(tapButtonIn(*find<SimpleDialogYesNoView>()));
		wait(0.5);
	}
	// The reference holds only as long as this scene stays open.
	CreationScene& room() { return *find<CreationScene>(); }
	std::vector<int> laidOut() { return find<CreationRoom>()->getInstIds(); }
};

TEST(Creation, ToolsGoToTheFirstFreePlaceAndComeBack)
{
	CreationRoomGame game;
	game.wait(1);
	game.enter();
	EXPECT_FALSE(game.find<CreationCommand>()->shownOpacity()) << "there is nothing to begin yet";
	game.layOut({top, kendama});
	EXPECT_THAT(game.laidOut(), ElementsAre(top, kendama));
	EXPECT_EQ(ItemManager::getItemStock(top), 1);
	// The first tap takes top back and frees the first place. temari then goes there and not
	// behind kendama, so the order is temari, kendama.
	game.layOut({top, temari});
	EXPECT_THAT(game.laidOut(), ElementsAre(temari, kendama));
	EXPECT_EQ(ItemManager::getItemStock(top), 2);
	ASSERT_TRUE(game.tapOn("戻"));
	game.wait(2);
	EXPECT_EQ(game.root().currentSceneId(), SceneId::Home);
	EXPECT_EQ(ItemManager::getItemStock(temari), 2);
	EXPECT_EQ(ItemManager::getItemStock(kendama), 2);
}

// On a machine that halts for a moment, all touches of that time come at once.
TEST(Creation, WhoTakesAToolAndLeavesInOneMomentHasItOnce)
{
	CreationRoomGame game;
	game.wait(1);
	game.enter();
	game.layOut({top, kendama});
	const Node* wayBack = game.findNode([](const Node& node) { return node.description() == "戻"; });
	ASSERT_TRUE(wayBack);
	// Both places are worked out before the first touch, and no time passes between the touches,
	// so the game gets them together.
	for(const Vec2 place : {game.placeInList(top), game.centre(*wayBack)})
	{
		game.press(place);
		game.lift();
	}
	game.wait(2);
	EXPECT_EQ(game.root().currentSceneId(), SceneId::Home);
	// Whatever is still noted as laid out is returned here. Had top been given back twice, its
	// stock would be 3.
	LaidOutTools::giveBack();
	EXPECT_EQ(ItemManager::getItemStock(top), 2);
	EXPECT_EQ(ItemManager::getItemStock(kendama), 2);
}

TEST(Creation, WhatDoesntFitIsUsedUpForNothing)
{
	CreationRoomGame game;
	game.wait(1);
	struct Attempt
	{
		int state = MTG_INFO::Opened;
		std::vector<int> tools;
		bool isExplained = false;
	};
	// First a tool that makes nothing alone, then the right pair for a tale that is still locked.
	// Only the second gets an explanation.
	for(const Attempt& attempt : {Attempt{MTG_INFO::Opened, {top}}, Attempt{MTG_INFO::Locked, {kendama, top}, true}})
	{
		game.enter();
		// Has to follow enter(), which sets the tale to Opened.
		CreationManager::setMtgState(tale, attempt.state);
		for(const int id : attempt.tools)
			game.layOut({id});
		game.tap(modeButton);
		game.wait(1.5);
		game.ring();
		game.wait(9);
		EXPECT_EQ(game.shows("早すぎるようです。"), attempt.isExplained);
		if(const auto* dialog = game.find<SimpleDialogView>())
			game.tapButtonIn(*dialog);
		game.wait(0.5);
		// The text names the change to copying, so the room had gone back to its first mode by
		// itself.
		game.tap(modeButton);
		game.wait(0.3);
		EXPECT_TRUE(game.shows("複製モードに変更")) << "tools are given again at first";
		EXPECT_EQ(ItemManager::getItemStock(top), 1);
		EXPECT_EQ(CreationManager::getMtgState(tale), attempt.state);
		EXPECT_THAT(game.laidOut(), IsEmpty());
		LaidOutTools::giveBack();
		EXPECT_EQ(ItemManager::getItemStock(top), 1) << "there is nothing left to be given back";
	}
}

TEST(Creation, ATaleIsToldOnce)
{
	CreationRoomGame game;
	game.wait(1);
	game.enter();
	// Bits 1 to 6 stand for companions 1 to 6, and bit 0 is left empty.
	constexpr int firstSix = 0b1111110;
	game.put("SAVED_KEY_CHARA_JOIN_FLAG", firstSix);
	game.layOut({kendama, top});
	game.ring();
	game.wait(6);
	ASSERT_TRUE(game.find<KtMtgParserView>());
	// However long it takes to hear all of it.
	std::vector<int> guests;
	// At most 400 rounds of half a second, 200 seconds in all, so that a tale that doesn't end
	// can't hold up the test.
	for(int i = 0; i < 400 && game.find<KtMtgParserView>(); ++i)
	{
		// Remembered from round to round, because the guests may be announced before the tale is
		// marked as done.
		const std::vector<int> coming = game.find<KtMtgParserView>()->newCharas();
		if(!coming.empty())
			guests = coming;
		// A dialog or a page is answered first, and a plain tap is left for the rounds without
		// either.
		if(const auto* dialog = game.find<SimpleDialogView>())
			game.tapButtonIn(*dialog);
		else if(const auto* page = game.find<TalkTutorialImage>())
			game.tapButtonIn(*page);
		else
			game.tap({160, 40});
		game.wait(0.5);
		// Long before they are welcomed.
		if(CreationManager::getMtgState(tale) != MTG_INFO::Done)
			continue;
		// Taking the list out while emptying it means that each announced guest is checked once.
		for(const int charaId : std::exchange(guests, {}))
			EXPECT_TRUE(CharaManager::isJoinedChara(charaId)) << charaId << " is saved with the tale";
	}
	EXPECT_FALSE(game.find<KtMtgParserView>());
	game.wait(2);
	EXPECT_EQ(CreationManager::getMtgState(tale), MTG_INFO::Done);
	EXPECT_EQ(ItemManager::getItemStock(top), 1);
	LaidOutTools::giveBack();
	EXPECT_EQ(ItemManager::getItemStock(top), 1) << "the room has nothing left to give back";
	// A stock of 0 differs from a tool that isn't known: it can be made, but there is none yet.
	EXPECT_EQ(ItemManager::getItemStock(crab), 0) << "they know from now on how it is made";

	game.layOut({kendama, top});
	game.ring();
	EXPECT_TRUE(game.shows("(実行済みの組み合わせです)"));
	// A pair that was already told is refused before anything is used, so both tools stay where
	// they lie.
	EXPECT_THAT(game.laidOut(), ElementsAre(kendama, top));
}

TEST(Creation, WithoutItsTalkATaleTakesNothing)
{
	CreationRoomGame game;
	game.wait(1);
	game.enter();
	game.layOut({kendama, top});
	game.ring();
	game.wait(6);
	ASSERT_TRUE(game.find<KtMtgParserView>());
	// Sends by hand what the view reports when its talk can't be read.
	game.room().eventFromView(KtMtgParserView::invalid, 0);
	game.wait(2);
	EXPECT_EQ(CreationManager::getMtgState(tale), MTG_INFO::Opened);
	EXPECT_EQ(ItemManager::getItemStock(top), 2);
	game.layOut({top});
	// Had the old tools still been there, this tap would have taken top away instead of adding it.
	EXPECT_THAT(game.laidOut(), ElementsAre(top)) << "the room is as before";
}

// Some tales raise all twelve. Neither that nor the tale may be saved without the other.
TEST(Creation, WhatASpecialTaleBringsIsSavedWithIt)
{
	CreationRoomGame game;
	game.wait(1);
	// Skips the telling: the report of its end is sent by hand, with the kind that decides what
	// the tale brings.
	const auto tellSpecialTale = [&](int kind) {
		game.enter();
		game.layOut({kendama, top});
		game.ring();
		game.wait(6);
		game.room().eventFromView(KtMtgParserView::specialCaptureFinished, kind);
	};
	struct Raise
	{
		int kind = 0;
		int hp = 0;
		int defence = 0;
	};
	// Kind 2 raises defence by 3, kinds 3 and 4 raise health by 5 and 10, and kind 5 raises
	// nothing.
	for(const auto& [kind, hp, defence] : {Raise{2, 0, 3}, {3, 5, 0}, {4, 10, 0}, {5, 0, 0}})
	{
		SCOPED_TRACE(kind);
		// A copy, so the raise can't change it. Companion 12 stands for the others.
		const CHARA_MASTER_BASE_INFO before = CharaManager::sharedManager().getCharaBaseInfo(12);
		tellSpecialTale(kind);
		const CHARA_MASTER_BASE_INFO after = CharaManager::sharedManager().getCharaBaseInfo(12);
		// Checked without any wait: the tale and the raise have to be there as soon as the report
		// has been handled.
		EXPECT_EQ(CreationManager::getMtgState(tale), MTG_INFO::Done);
		EXPECT_EQ(after.add_Hp - before.add_Hp, hp);
		EXPECT_EQ(after.add_Dfc - before.add_Dfc, defence);
	}
	game.wait(2);
	game.layOut({top});
	EXPECT_THAT(game.laidOut(), ElementsAre(top)) << "a kind that brings nothing leads back to the room, too";

	// Ritsu's first tool is explained before it is shown.
	tellSpecialTale(HeianKtCaptureView::Tools);
	EXPECT_TRUE(game.find<TalkParserView>());
	// As long as the explanation runs, the tale isn't done, so a game closed now would tell it
	// again.
	EXPECT_EQ(CreationManager::getMtgState(tale), MTG_INFO::Opened);
	// The talk isn't played, so the two things its end brings are done by hand: the lesson is
	// marked as read and the room is told.
	VantoGameData::setTutorialReadState(Lesson::RitsusTools);
	game.room().eventFromView(rootEvents::tutorialTalkFinished, Lesson::RitsusTools);
	EXPECT_EQ(CreationManager::getMtgState(tale), MTG_INFO::Done);
}

// It has been learnt in the shop. Whoever made one before the tale was known must hear of it all the same.
TEST(Creation, TheSecondTaleIsAnnouncedOnceItsToolIsKnown)
{
	CreationRoomGame game;
	game.wait(1);
	constexpr int kitchenware = 101;
	VantoGameData::setTutorialReadState(Lesson::FirstTool);
	// -1 is not known, 0 is known with none at hand, 1 is one at hand. The last two have to open
	// the tale.
	for(const int stock : {-1, 0, 1})
	{
		ItemManager::setItemStock(kitchenware, stock);
		// Locked again in each round, since the round before may have opened it.
		CreationManager::setMtgState(2, MTG_INFO::Locked);
		game.scene({static_cast<int>(SceneId::Creation)});
		game.wait(1);
		EXPECT_EQ(CreationManager::getMtgState(2), stock < 0 ? MTG_INFO::Locked : MTG_INFO::Opened);
	}
}

TEST(Creation, SeatsThoseWhoAreThere)
{
	CreationRoomGame game;
	game.wait(1);
	game.enter();
	const auto seated = [&] { return game.find<CreationRoomDefaultDummySet>()->all<MiniCharaFlashView>().size(); };
	EXPECT_EQ(seated(), 3);
	constexpr int onlyTheFirst = 1 << 1;
	game.put("SAVED_KEY_CHARA_JOIN_FLAG", onlyTheFirst);
	// The seats are looked at in a newly opened room, after the flags have changed.
	game.scene({static_cast<int>(SceneId::Creation)});
	game.wait(5);
	EXPECT_EQ(seated(), 1);
}

TEST(Creation, ClosingTheGameLosesNoTools)
{
	const OwnFolder folder;
	const Driver::Options options = {.saveFolder = folder.path};
	// The game ends while one of each still lies in the room, so both stocks stand at 1 at that
	// moment.
	killedAfter([&] {
		CreationRoomGame game(PlayedGame::Player::Known, options);
		game.wait(1);
		game.enter();
		game.layOut({kendama, top});
		return std::to_string(ItemManager::getItemStock(top));
	});
	// This game doesn't go into the room: enter() would set the stocks to 2 itself and hide a
	// loss. The tools have to be back from the start alone.
	PlayedGame game(PlayedGame::Player::Known, options);
	game.wait(3);
	EXPECT_EQ(ItemManager::getItemStock(top), 2);
	EXPECT_EQ(ItemManager::getItemStock(kendama), 2);
}

// After the second tale come two talks, one behind the other.
TEST(Creation, ClosingTheGameLosesNoLesson)
{
	const OwnFolder folder;
	std::string taught;
	// Both rounds use the same folder, so the second game knows what the first one taught.
	for(int visit = 0; visit < 2; ++visit)
		taught += killedAfter([&] {
			PlayedGame game(PlayedGame::Player::Known, {.saveFolder = folder.path});
			game.wait(1);
			for(const int told : {1, 2})
				CreationManager::setMtgState(told, MTG_INFO::Done);
			// Everything before the two talks is marked as read, so that the first of them comes
			// at once.
			for(const int lesson : {Lesson::FirstTool, Lesson::TaleDone, Lesson::ShopOpens, Lesson::SecondTale})
				VantoGameData::setTutorialReadState(lesson);
			game.scene({static_cast<int>(SceneId::Creation)});
			game.wait(1);
			const auto* talk = game.find<TalkParserView>();
			const std::string name = talk ? talk->talkName : "nothing";
			// The first round stops once the first lesson is taught, before the second is through.
			// The next visit has to begin with that second talk, not with the first one or none.
			const int lesson = visit == 0 ? Lesson::NewWords : Lesson::NewWordsOfThree;
			const auto isOver = [=] { return isTaught(lesson); };
			EXPECT_GE(Newcomer(game, 1).playUntil(isOver, 120), 0);
			return name + " ";
		});
	EXPECT_EQ(taught, "rt+10 rt+11 ");
}

// --- The room's parts

class CreationParts : public StagedViews
{};

TEST_F(CreationParts, DoorsTellWhenTheyAreShutAndThenOpen)
{
	auto* doors = owner->add(create<CreationExecAnim_Fusuma>(owner.get()));
	// 183 frames at 60 a second, which is 3.05 seconds. The report has to come with the next
	// frame, neither earlier nor later.
	wait(183.0 / 60);
	EXPECT_THAT(owner->events, IsEmpty());
	wait(1.0 / 60);
	EXPECT_THAT(owner->events, ElementsAre("onRoomExecAnimFusumaFinish"));
	const float shut = doors->children()[1]->position().x;
	wait(1);
	EXPECT_LT(doors->children()[1]->position().x, shut - 500);
	// Opening the doors again brings no second report.
	EXPECT_EQ(owner->events.size(), 1);
}

TEST_F(CreationParts, TheRingStaysWhenItIsNeededAgain)
{
	auto* ring = owner->add(create<CreationCommand>({.type = CreationCommand::Tale}));
	ring->execAppear();
	wait(1);
	ring->execHide();
	// The hiding is broken off after a tenth of a second. Its end must not come later and take
	// away the ring that was called back.
	wait(0.1);
	ring->execAppear();
	wait(1);
	EXPECT_TRUE(ring->visible());
	EXPECT_EQ(ring->opacity(), 255);
}
}
