/*
 * Plays the home scene as a whole: a test sets saves, lessons, stamps or money, enters the home,
 * lets time pass, touches the screen and then reads the node tree or the saved data. Much of what
 * home shows is worked out on entering, so changes to the save come before the scene call, and
 * many tests enter twice to see what was kept. Talks and dialogs cover the home at first, which is
 * why the helpers below play through them before anything else is touched.
 */
#include "Clock.h"
#include "HomeBgObjects.h"
#include "HomeCalc.h"
#include "HomeCharaLayer.h"
#include "HomeFacilityManager.h"
#include "HomeHonouView.h"
#include "HomeLogLayer.h"
#include "HomePrizeLayer.h"
#include "HomePrizeView.h"
#include "HomeSDCharaView.h"
#include "HomeScene_Base.h"
#include "InstDetailView.h"
#include "ItemManager.h"
#include "Lesson.h"
#include "Log.h"
#include "MtgItemList_Footer.h"
#include "MtgItemList_Grid_Parts.h"
#include "PlayedGame.h"
#include "Possessions.h"
#include "QuestManager.h"
#include "SimpleDialogView.h"
#include "SimpleDialogYesNoView.h"
#include "TalkParserView.h"
#include "TalkTutorialImage.h"
#include "VantoGameData.h"
#include "game/Newcomer.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <array>
#include <map>
#include <set>

namespace {
using testing::IsEmpty;

// Points on the screen at which the signs of the first age are touched.
constexpr Vec2 offeringsSign = {225, 204};
constexpr Vec2 diarySign = {280, 405};
constexpr Vec2 teaPartySign = {40, 219};

// What home has to tell comes first.
void listen(PlayedGame& game)
{
	// Without this wait the talks might not have opened yet, and the check for silence would
	// succeed at once.
	game.wait(1);
	const auto isSilent = [&] {
		return !game.find<ModalView>() && !game.find<TalkParserView>() && !game.find<TalkTutorialImage>();
	};
	// A negative result means that the limit of 120 ran out before the home fell silent.
	EXPECT_GE(Newcomer(game, 1).playUntil(isSilent, 120), 0);
	game.wait(0.5);
}

// At home at once, with all that the story of the first part has opened.
void goHome(PlayedGame& game)
{
	game.useSave(1);
	ItemManager::loadItemMasterData();
	// The lessons are marked after the save has been loaded, which could otherwise replace them,
	// and before the home is entered, which would otherwise begin to teach them.
	for(const int lesson : {1, 3, 5, 21, 22, 96})
		VantoGameData::setTutorialReadState(lesson);
	game.scene({static_cast<int>(SceneId::Home)});
	listen(game);
}

TEST(Home, LeadsEverywhereAndSaysWhatIsntOpenYet)
{
	PlayedGame game;
	game.put("SAKTUTO3", 1);
	game.scene({static_cast<int>(SceneId::Home)});
	game.wait(1);
	game.tap(offeringsSign);
	game.wait(0.5);
	EXPECT_TRUE(game.shows("その機能はまだ使えません。"));
	// The dialog has to be closed first, or it would lie between the finger and the diary.
	game.tapButtonIn(*game.find<SimpleDialogView>());
	game.wait(0.5);
	game.tap(diarySign);
	game.wait(1.5);
	EXPECT_EQ(game.root().currentSceneId(), SceneId::Info);

	// In the age of the second save not all of the twelve are there.
	game.useSave(2);
	VantoGameData::setTutorialReadState(52);
	VantoGameData::setTutorialReadState(96);
	game.scene({static_cast<int>(SceneId::Home)});
	listen(game);
	game.tap({45, 250});
	game.wait(0.5);
	EXPECT_TRUE(game.shows("まだ１２人が集まっていない"));

	// A touched companion opens its own page.
	goHome(game);
	// The touch goes 15 along y from the companion's place, so that it meets the figure and not
	// the point it stands on.
	game.tap(HomeCalc::getHomeNormalModeCharaPos(1, 0).place + Vec2{0, 15});
	game.wait(1.5);
	EXPECT_EQ(game.root().currentSceneId(), SceneId::CharaDetail);
	EXPECT_THAT(Log::problems(), IsEmpty());
}

TEST(Home, CollectsWhatTimeHasBrought)
{
	PlayedGame game;
	game.wait(1);
	goHome(game);
	const int most = VantoGameData::getHounouMax(-1);
	HomeScene_Base* home = game.find<HomeScene_Base>();
	ASSERT_TRUE(home);
	EXPECT_EQ(home->offerings(), most) << "a new home has them all";

	// Two hours later one of the spirits leaks its power, and is marked once.
	game.put("SAVED_KEY_HOME_FEED_COUNT", 2);
	const auto stamp = static_cast<int>(Clock::unixTime());
	// Three intervals of 80 have passed with 5 to spare, so the 2 saved offerings become 5, and
	// the moments the test itself takes don't bring a sixth.
	VantoGameData::feedTimeStamp = stamp - 3 * 80 - 5;
	VantoGameData::superTimeStamp = stamp - 7200;
	// Who has nothing left makes room.
	VantoGameData::saveCharaSuperModeState({3, 0, 3});
	// Companion 3 was the last one and has 0 left, so the turn passes to 4, who is then both the
	// current and the previous one.
	game.scene({static_cast<int>(SceneId::Home)});
	game.wait(1);
	// The scene is looked up anew after each entry, since the pointer from above belongs to the
	// first visit.
	EXPECT_EQ(game.find<HomeScene_Base>()->offerings(), 5);
	EXPECT_EQ(VantoGameData::getCharaSuperModeState().charaId, 4);
	EXPECT_EQ(VantoGameData::getCharaSuperModeState().prevCharaId, 4);
	game.scene({static_cast<int>(SceneId::Home)});
	game.wait(1);
	EXPECT_EQ(game.find<HomeScene_Base>()->offerings(), 5) << "they are kept";
	EXPECT_EQ(VantoGameData::getCharaSuperModeState().charaId, 4) << "until somebody has come to see";
	VantoGameData::setCurrentWorldLine(1);
	game.scene({static_cast<int>(SceneId::Home)});
	game.wait(1);
	EXPECT_EQ(VantoGameData::getCharaSuperModeState().charaId, 4) << "where nobody lives yet, nobody takes the place";
}

// Whoever comes home late has several lessons waiting.
TEST(Home, TeachesOneThingAVisit)
{
	PlayedGame game;
	game.put("SAVED_KEY_GAME_MONEY", 20);
	QuestManager::setQuestStageProgress(1, 9, QUEST_STAGE_INFO::Cleared);
	QuestManager::setQuestStageProgress(3, 3, QUEST_STAGE_INFO::Cleared);
	// The order matters: the lesson of the first visit must be finished before the second visit
	// can offer the other.
	for(const int lesson : {41, 96})
	{
		game.scene({static_cast<int>(SceneId::Home)});
		game.wait(2);
		int talks = 0;
		// The callback answers false for each node, so the search never stops early and passes
		// through the whole tree. In this way it counts the talks, and two at once would be
		// noticed.
		game.findNode([&](const Node& node) {
			talks += dynamic_cast<const TalkParserView*>(&node) != nullptr;
			return false;
		});
		EXPECT_EQ(talks, 1);
		EXPECT_GE(Newcomer(game, 1).playUntil([&] { return isTaught(lesson); }, 60), 0);
		// One lesson may be followed by more to read, which would catch the touch on the sign.
		listen(game);
		game.tap(teaPartySign);
		game.wait(1.5);
		EXPECT_EQ(game.root().currentSceneId() == SceneId::Gacha, lesson == 96) << "a room opens with its lesson";
	}
}

// Without that lesson the next start leads back to the part before, so nothing else comes first.
TEST(Home, BeginsAnAgeWithItsOwnLesson)
{
	constexpr int waiting = 41;
	PlayedGame game;
	game.wait(1);
	QuestManager::setQuestStageProgress(1, 9, QUEST_STAGE_INFO::Cleared);
	// Each row gives a world line, the chapter selected in it and the lesson that has to come
	// first there.
	for(const auto& [worldLine, chapter, lesson] : {std::array{1, 4, 50}, {2, 9, 90}})
	{
		VantoGameData::setCurrentWorldLine(worldLine);
		VantoGameData::setSelectedChapId(chapter);
		game.scene({static_cast<int>(SceneId::Home)});
		game.wait(2);
		EXPECT_GE(Newcomer(game, 1).playUntil([&] { return isTaught(lesson); }, 60), 0);
		// Lesson 41 is already due from the ninth stage cleared above, and it still has to wait in
		// both ages.
		EXPECT_FALSE(isTaught(waiting));
	}
}

TEST(Home, KeepsTheLastPageUntilNobodyHasAnythingToSay)
{
	PlayedGame game;
	game.useSave(10);
	for(int stage = 1; stage <= 10; ++stage)
		QuestManager::setQuestStageProgress(15, stage, QUEST_STAGE_INFO::Cleared);
	game.scene({static_cast<int>(SceneId::Home)});
	game.wait(2);
	// Both would be due after the tenth stage. The talk comes first, and the picture must not lie
	// over or under it.
	EXPECT_TRUE(game.find<TalkParserView>());
	EXPECT_FALSE(game.find<TalkTutorialImage>());
}

// A thousand years ago the other six sit there first.
TEST(Home, OffersToSomebodyInSight)
{
	PlayedGame game;
	game.useSave(2);
	game.scene({static_cast<int>(SceneId::Home)});
	game.wait(1);
	ASSERT_TRUE(game.find<HomeCharaLayer>());
	EXPECT_EQ(game.find<HomeCharaLayer>()->targetCharaId(), 7);
}

TEST(Home, TakesItsCompanionsIntoTheRoomForOfferings)
{
	PlayedGame game;
	game.wait(1);
	goHome(game);
	HomeCharaLayer* characters = game.find<HomeCharaLayer>();
	ASSERT_TRUE(characters);
	// To be seated means more than to stand in the right place: a touch 20 above it must also
	// reach the companion, which fails for somebody who is out of sight.
	const auto isSeated = [&](int charaId) {
		const HomeSDCharaView* view = characters->getCharaView(charaId);
		return view->place() == HomeCalc::getHomeFeedModeCharaPos(charaId).place &&
			   view->checkTouchHit(view->place() + Vec2{0, 20});
	};
	characters->gotoHounouMode();
	game.wait(1);
	EXPECT_TRUE(isSeated(2));
	EXPECT_FALSE(isSeated(8)) << "six at a time";

	// Touched, one of them is next; at the edge the other six come, and a hasty second touch sends nobody away.
	characters->onHnFeedCharaTouched(characters->getCharaView(2)->place() + Vec2{0, 20});
	EXPECT_EQ(characters->targetCharaId(), 2);
	// This point lies beside the cushions, where a touch asks for the other six instead of
	// choosing a companion.
	const Vec2 edge = {300, HomeCalc::getHomeFeedViewPosY() - 145};
	characters->onHnFeedCharaTouched(edge);
	// Were the second touch obeyed as well, it would call the first six back before the others had
	// arrived.
	characters->onHnFeedCharaTouched(edge);
	// The new place counts at once, while the companions are still on their way, because whatever
	// is thrown to them aims at it.
	EXPECT_EQ(characters->getCharaView(7)->place(), HomeCalc::getHomeFeedModeCharaPos(7).place)
		<< "a hasty gift doesn't fly to where it stood before";
	game.wait(1);
	EXPECT_TRUE(isSeated(8));
	EXPECT_EQ(characters->targetCharaId(), 7);

	characters->finishHounouMode();
	game.wait(1);
	// Companion 2 was sent away and 8 was on a cushion, so one of each six is seen to return to
	// its ordinary place.
	for(const int charaId : {2, 8})
		EXPECT_EQ(characters->getCharaView(charaId)->place(), HomeCalc::getHomeNormalModeCharaPos(charaId, 0).place);

	// Whoever knows the way asks for the others before these have sat down.
	characters->gotoHounouMode();
	// The touch comes before the first six have sat down and is ignored, so 2 ends up on the
	// cushion and 8 doesn't.
	characters->onHnFeedCharaTouched(edge);
	game.wait(1);
	EXPECT_TRUE(isSeated(2));
	EXPECT_FALSE(isSeated(8)) << "on the same cushion";
}

// It leaks from the moment in which the room for offerings closes.
TEST(Home, LeakingPowerTurnsWithItsCompanion)
{
	PlayedGame game;
	game.wait(1);
	goHome(game);
	HomeCharaLayer* characters = game.find<HomeCharaLayer>();
	ASSERT_TRUE(characters);
	HomeSDCharaView* companion = characters->getCharaView(2);
	characters->gotoHounouMode();
	game.wait(1);
	const bool wasFlipped = companion->isFlipped();
	characters->finishHounouMode();
	// The power is switched on while the companion is still on its way back, before it has turned
	// round.
	companion->setAsSuperMode(true);
	game.wait(1);
	// If the companion hadn't turned, the comparison at the end would hold without having shown
	// anything.
	ASSERT_NE(companion->isFlipped(), wasFlipped);
	const auto power = companion->all<Sprite>();
	const auto outline = std::find_if(
		power.begin(), power.end(), [](const Ref<Sprite>& sprite) { return sprite->picture().starts_with("cf_ex_"); });
	ASSERT_NE(outline, power.end());
	EXPECT_EQ((*outline)->flippedX(), companion->isFlipped());
}

// One flicker may begin before the last is over.
TEST(Home, FiresAtItsGateNeverCeaseToFlicker)
{
	PlayedGame game;
	const Ref<Home_Bg_LeaveGate> gate(new Home_Bg_LeaveGate);
	gate->init({140, 250});
	game.root().add(gate);
	// A long run gives the flickers time to overlap before the measuring begins.
	game.wait(60);
	std::map<const Sprite*, int> darkest;
	for(int step = 0; step < 180; ++step)
	{
		game.wait(PlayedGame::frame);
		for(const Ref<Sprite>& fire : gate->all<Sprite>())
			if(fire->picture() == "home_building_leave_fire.png")
			{
				// The first sight of a fire enters 255, and later frames leave that entry in place
				// and lower it to the darkest value so far.
				int& least = darkest.try_emplace(fire.get(), 255).first->second;
				least = std::min<int>(least, fire->opacity());
			}
	}
	// Each of the four fires must still come down to exactly 60. One that had stopped would stay
	// brighter, and one whose flickers added up would get darker.
	EXPECT_THAT(darkest, testing::AllOf(testing::SizeIs(4), testing::Each(testing::Pair(testing::_, 60))));
}

std::vector<const HomePrizeView*> orbsOf(Driver& game)
{
	std::vector<const HomePrizeView*> orbs;
	game.findNode([&](const Node& node) {
		// A picked orb stays in the tree until it has burst, so it has to be left out here.
		if(const auto* orb = dynamic_cast<const HomePrizeView*>(&node); orb && !orb->isPicked())
			orbs.push_back(orb);
		return false;
	});
	return orbs;
}

std::set<int> placesOf(Driver& game)
{
	// The set compares places and not objects, because the orbs are made anew with each visit.
	std::set<int> places;
	for(const HomePrizeView* orb : orbsOf(game))
		places.insert(orb->idx());
	return places;
}

// What has gathered while the game was closed lies there until a finger sweeps over it, and nothing is given twice.
TEST(Home, GivesWhatAFingerSweepsOffTheFloor)
{
	PlayedGame game;
	game.wait(1);
	goHome(game);
	const auto comeBack = [&] {
		game.scene({static_cast<int>(SceneId::Home)});
		game.wait(1);
	};
	// 4 * 40 + 1 is just past the fourth interval, so four orbs are due in addition to any that
	// already lie there.
	VantoGameData::materialTimeStamp = static_cast<int>(Clock::unixTime()) - 4 * 40 - 1;
	comeBack();
	const size_t before = orbsOf(game).size();
	ASSERT_GE(before, 4U);

	const std::map<Thing, int> held = possessions();
	const Vec2 first = orbsOf(game).front()->defaultPos();
	// The sweep runs at most 60 to the right and ends at 250, so it stays on the floor. How many
	// orbs it meets depends on where they lie, so the test counts them afterwards.
	game.drag(first, {std::min(first.x + 60, 250.0f), first.y}, 0.1);
	const std::set<int> left = placesOf(game);
	const auto taken = static_cast<int>(before - left.size());
	EXPECT_GE(taken, 1);
	int given = 0;
	for(const auto& [thing, count] : changesSince(held))
	{
		EXPECT_EQ(thing.kind, Thing::Item);
		given += count;
	}
	// One thing for each orb that has gone, whatever each of them held.
	EXPECT_EQ(given, taken);
	EXPECT_EQ(game.root().currentSceneId(), SceneId::Home) << "a sweep calls nobody";
	// At once, before the orbs have burst.
	comeBack();
	EXPECT_EQ(placesOf(game), left);

	// The spell that hurries time fills the floor.
	VantoGameData::addFastItemCount(1);
	comeBack();
	game.tap({290, 100});
	game.wait(0.5);
	game.tapButtonIn(*game.find<SimpleDialogYesNoView>());
	game.wait(3);
	// The spell has to fill the floor to its limit, including the places that the sweep has
	// emptied.
	EXPECT_EQ(std::ssize(orbsOf(game)), VantoGameData::getHouchiAppearMax(-1));
	EXPECT_THAT(Log::problems(), IsEmpty());
}

TEST(Home, TellsWhatItHasNoRoomForAndWaitsForItsReader)
{
	constexpr int bamboo = 3;
	PlayedGame game;
	game.wait(1);
	goHome(game);
	ItemManager::setItemStock(bamboo, ItemManager::stockMaximum - 1);
	for(const std::string_view line : {"青竹", "青竹 最大数"})
	{
		// The event is sent as if an orb had been picked, so the test doesn't depend on what the
		// floor happens to hold. The first bamboo fills the last free place in the stock, the
		// second finds none.
		game.find<HomeScene_Base>()->eventFromView(HomePrizeLayer::picked, bamboo);
		game.wait(1);
		EXPECT_TRUE(game.shows(line));
		// Each of the two characters of the name takes three bytes, so the plain line has 6 and a
		// longer one carries the remark about the maximum.
		EXPECT_EQ(game.shows("最大数"), line.size() > 6);
	}
	game.background();
	game.wait(60);
	game.foreground();
	game.wait(1);
	// The line had been up for 1 before the game went to the background. Had the 60 spent there
	// counted, it would be gone by now; it leaves once its own time has run out in the foreground.
	EXPECT_TRUE(game.shows("青竹 最大数"));
	game.wait(3);
	EXPECT_FALSE(game.shows("青竹"));
}

// A thousand years ago only their number is saved: it must be right when somebody picks one up and leaves at once.
TEST(Home, CountsTheOrbsOfThePastWhenTheyArePicked)
{
	PlayedGame game;
	game.useSave(2);
	for(const int lesson : {50, 52, 53, 55, 96})
		VantoGameData::setTutorialReadState(lesson);
	const auto comeHome = [&] {
		game.scene({static_cast<int>(SceneId::Home)});
		listen(game);
	};
	VantoGameData::materialTimeStamp = static_cast<int>(Clock::unixTime()) - 1000;
	comeHome();
	const std::vector<const HomePrizeView*> orbs = orbsOf(game);
	ASSERT_GE(orbs.size(), 6U);
	// An orb of category 1 is picked on purpose, so that the touch aims at a known kind.
	const auto field = std::find_if(orbs.begin(), orbs.end(), [](const auto* orb) { return orb->category() == 1; });
	ASSERT_NE(field, orbs.end());
	game.tap((*field)->defaultPos());
	// The orbs are counted right after the touch, with no wait between it and the next visit, so a
	// number saved late would bring the picked orb back.
	const size_t left = orbsOf(game).size();
	EXPECT_LT(left, orbs.size());
	comeHome();
	EXPECT_EQ(orbsOf(game).size(), left);
}

TEST(Home, SellsWhatAStageHasOpenedMeanwhile)
{
	constexpr int azukiField = 3;
	PlayedGame game;
	game.wait(1);
	game.useSave(1);
	VantoGameData::setCurrentWorldLine(1);
	const HomeFacilityManager& facilities = HomeFacilityManager::sharedManager();
	// The field must be missing beforehand, or finding it at the end would prove nothing about
	// entering the home.
	ASSERT_FALSE(facilities.getHomeFacilityInfo(azukiField));
	QuestManager::setQuestStageProgress(4, 1, QUEST_STAGE_INFO::Cleared);
	game.scene({static_cast<int>(SceneId::Home)});
	game.wait(1);
	EXPECT_TRUE(facilities.getHomeFacilityInfo(azukiField));
}

TEST(Home, MarksWhatCanBeBuiltAfterAnOffering)
{
	constexpr Vec2 pastOfferingsSign = {255, 199};
	PlayedGame game;
	game.useSave(2);
	for(const int lesson : {50, 52, 53, 55, 96})
		VantoGameData::setTutorialReadState(lesson);
	VantoGameData::setGameMoney(0);
	game.scene({static_cast<int>(SceneId::Home)});
	listen(game);
	// The mark is recognised by the name of its picture in the printed tree.
	const auto isMarked = [&] { return game.tree().find("home_new_inst_icon_v2.png") != std::string::npos; };
	EXPECT_FALSE(isMarked());
	game.tap(pastOfferingsSign);
	game.wait(1);
	ASSERT_TRUE(game.find<HomeHonouView>());
	// The money changes while the room for offerings is open. Closing the room has to refresh the
	// mark, since the home isn't entered again.
	VantoGameData::setGameMoney(1000000);
	game.tapButtonIn(*game.find<MtgItemList_Footer>());
	game.wait(1);
	EXPECT_TRUE(isMarked());
}

TEST(Home, HelpsWhoHasSpentAllBeforeTheFirstOffering)
{
	PlayedGame game;
	game.wait(1);
	for(int worldLine = 0; worldLine < WorldLine::count; ++worldLine)
	{
		VantoGameData::setCurrentWorldLine(worldLine);
		VantoGameData::setGameMoney(20);
		game.scene({static_cast<int>(SceneId::Home)});
		game.wait(1.2);
		// The purse is filled up to 3000 and not by a fixed sum, so from 20 the message names
		// 2980. The saved money is right at once, while the number on the screen takes some time
		// to follow.
		EXPECT_EQ(VantoGameData::getGameMoney(), 3000) << worldLine;
		EXPECT_TRUE(game.shows("霊力 +2980"));
		EXPECT_FALSE(game.shows("3,000")) << "the purse counts up";
		game.wait(3);
		EXPECT_TRUE(game.shows("3,000"));
	}
	// In a later age there is nothing to offer without a building.
	VantoGameData::setCurrentWorldLine(WorldLine::Heian);
	QuestManager::setQuestStageProgress(4, 3, QUEST_STAGE_INFO::Cleared);
	// 700 is far more than the 20 above, yet it is filled up to 3000 as well.
	VantoGameData::setGameMoney(700);
	game.scene({static_cast<int>(SceneId::Home)});
	game.wait(1.2);
	EXPECT_EQ(VantoGameData::getGameMoney(), 3000);
}

TEST(Home, OffersAToolAndSavesWhatItBrings)
{
	PlayedGame game;
	game.wait(1);
	goHome(game);
	const int offerings = game.find<HomeScene_Base>()->offerings();
	game.tap(offeringsSign);
	game.wait(0.3);
	// The second touch falls where the room is opening. It must neither choose a tool nor use up
	// an offering.
	game.tap(offeringsSign);
	game.wait(1.2);
	ASSERT_TRUE(game.find<HomeHonouView>());
	EXPECT_FALSE(game.find<HomeLogLayer>()) << "it would lie on the tools";
	EXPECT_FALSE(game.find<InstDetailView>()) << "a double click chooses nothing";
	EXPECT_EQ(game.find<HomeScene_Base>()->offerings(), offerings);
	const int money = VantoGameData::getGameMoney();
	const Node* tool = game.find<MtgItemList_Grid_Parts>();
	ASSERT_TRUE(tool);
	game.tap(game.centre(*tool));
	game.wait(1);
	EXPECT_EQ(game.find<HomeScene_Base>()->offerings(), offerings - 1);
	EXPECT_GT(VantoGameData::getGameMoney(), money);
	// Who can't grow any further says so first.
	listen(game);
	game.tapButtonIn(*game.find<MtgItemList_Footer>());
	game.wait(1);
	EXPECT_FALSE(game.find<HomeHonouView>());
	// The signs were still fading when they were wanted back.
	game.tap(offeringsSign);
	// After 0.05 the signs are still fading out, and closing the room now must bring them back.
	// The touch on the diary shows that they answer again.
	game.wait(0.05);
	game.tapButtonIn(*game.find<MtgItemList_Footer>());
	game.wait(1);
	game.tap(diarySign);
	game.wait(1.5);
	EXPECT_EQ(game.root().currentSceneId(), SceneId::Info) << "home goes on";
	EXPECT_THAT(Log::problems(), IsEmpty());
}
}
