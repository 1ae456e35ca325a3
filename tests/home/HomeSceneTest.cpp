#include "CharaManager.h"
#include "Clock.h"
#include "HomeCalc.h"
#include "HomeCharaLayer.h"
#include "HomeSDCharaView.h"
#include "HomeScene_Base.h"
#include "Log.h"
#include "PlayedGame.h"
#include "QuestManager.h"
#include "SimpleDialogView.h"
#include "TalkParserView.h"
#include "VantoGameData.h"
#include "game/Newcomer.h"

#include <gmock/gmock.h>

#include <array>

namespace {
using testing::IsEmpty;

constexpr Vec2 offeringsSign = {225, 204};
constexpr Vec2 diarySign = {280, 405};

// At home at once, with all that the story of the first part has opened.
void goHome(PlayedGame& game)
{
	game.useSave(1);
	for(const int lesson : {1, 5, 21, 96})
		VantoGameData::setTutorialReadState(lesson);
	game.scene({static_cast<int>(SceneId::Home)});
	game.wait(1);
}

TEST(Home, LeadsEverywhereAndSaysWhatIsntOpenYet)
{
	PlayedGame game;
	game.scene({static_cast<int>(SceneId::Home)});
	game.wait(1);
	game.tap(offeringsSign);
	game.wait(0.5);
	EXPECT_TRUE(game.shows("その機能はまだ使えません。"));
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
	game.wait(1);
	game.tap({45, 250});
	game.wait(0.5);
	EXPECT_TRUE(game.shows("まだ１２人が集まっていない"));

	// A touched companion opens its own page.
	goHome(game);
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
	VantoGameData::feedTimeStamp = stamp - 3 * 80 - 5;
	VantoGameData::superTimeStamp = stamp - 7200;
	// Who has nothing left makes room.
	VantoGameData::saveCharaSuperModeState({3, 0, 3});
	game.scene({static_cast<int>(SceneId::Home)});
	game.wait(1);
	EXPECT_EQ(game.find<HomeScene_Base>()->offerings(), 5);
	EXPECT_EQ(VantoGameData::getCharaSuperModeState().charaId, 4);
	EXPECT_EQ(VantoGameData::getCharaSuperModeState().prevCharaId, 4);
	game.scene({static_cast<int>(SceneId::Home)});
	game.wait(1);
	EXPECT_EQ(VantoGameData::getCharaSuperModeState().charaId, 4) << "until somebody has come to see";
}

// Nothing fills the purse as long as no offerings can be made, and without power there is no way on.
TEST(Home, HelpsWhoHasNoPower)
{
	PlayedGame game;
	struct Visit
	{
		int money;
		int afterwards;
		bool isExplained;
	};
	for(const auto& [money, afterwards, isExplained] : {Visit{20, 3000, true}, {1500, 1500, false}, {20, 3000, false}})
	{
		game.put("SAVED_KEY_GAME_MONEY", money);
		game.scene({static_cast<int>(SceneId::Home)});
		game.wait(2);
		EXPECT_EQ(VantoGameData::getGameMoney(), afterwards);
		EXPECT_EQ(game.shows("霊力が、\n足りないようです。"), isExplained) << "once is enough";
	}
}

// Whoever comes home late has several lessons waiting.
TEST(Home, TeachesOneThingAVisit)
{
	PlayedGame game;
	game.put("SAVED_KEY_GAME_MONEY", 20);
	QuestManager::setQuestStageProgress(1, 9, QUEST_STAGE_INFO::Cleared);
	QuestManager::setQuestStageProgress(3, 3, QUEST_STAGE_INFO::Cleared);
	for(const int lesson : {41, 96})
	{
		game.scene({static_cast<int>(SceneId::Home)});
		game.wait(2);
		int talks = 0;
		game.findNode([&](const Node& node) {
			talks += dynamic_cast<const TalkParserView*>(&node) != nullptr;
			return false;
		});
		EXPECT_EQ(talks, 1);
		EXPECT_GE(Newcomer(game, 1).playUntil([&] { return VantoGameData::getTutorialReadState(lesson) != 0; }, 60), 0);
	}
}

// Without that lesson the next start leads back to the part before, so nothing else comes first.
TEST(Home, BeginsAnAgeWithItsOwnLesson)
{
	constexpr int waiting = 41;
	PlayedGame game;
	game.wait(1);
	QuestManager::setQuestStageProgress(1, 9, QUEST_STAGE_INFO::Cleared);
	for(const auto& [worldLine, chapter, lesson] : {std::array{1, 4, 50}, {2, 9, 90}})
	{
		VantoGameData::setCurrentWorldLine(worldLine);
		VantoGameData::setSelectedChapId(chapter);
		game.scene({static_cast<int>(SceneId::Home)});
		game.wait(2);
		EXPECT_GE(Newcomer(game, 1).playUntil([&] { return VantoGameData::getTutorialReadState(lesson) != 0; }, 60), 0);
		EXPECT_FALSE(VantoGameData::getTutorialReadState(waiting));
	}
}

TEST(Home, TakesItsCompanionsIntoTheRoomForOfferings)
{
	PlayedGame game;
	game.wait(1);
	goHome(game);
	HomeCharaLayer* characters = game.find<HomeCharaLayer>();
	ASSERT_TRUE(characters);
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
	const Vec2 edge = {300, HomeCalc::getHomeFeedViewPosY() - 145};
	characters->onHnFeedCharaTouched(edge);
	characters->onHnFeedCharaTouched(edge);
	game.wait(1);
	EXPECT_TRUE(isSeated(8));
	EXPECT_EQ(characters->targetCharaId(), 7);

	characters->finishHounouMode();
	game.wait(1);
	for(const int charaId : {2, 8})
		EXPECT_EQ(characters->getCharaView(charaId)->place(), HomeCalc::getHomeNormalModeCharaPos(charaId, 0).place);
}
}
