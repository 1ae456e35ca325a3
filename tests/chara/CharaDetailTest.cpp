/*
 * Opens companions' pages in a running game and checks what they say, offer and leave behind in
 * the save. A test first puts story progress, money or levels straight into the managers, then
 * opens the page with visit() and taps at fixed places on the screen. The outcome is read both
 * from the views and texts shown and from the managers' static state. Since the page is built from
 * that state, it has to be set before the visit that should show it.
 */
#include "CharaDetailPhrases.h"
#include "CharaDetailScene.h"
#include "CharaManager.h"
#include "CharaSuperModeView.h"
#include "Clock.h"
#include "CommonJewelButton.h"
#include "CreationManager.h"
#include "HarunoPower.h"
#include "KotodamaManager.h"
#include "Log.h"
#include "PlayedGame.h"
#include "QuestManager.h"
#include "ScreenPlaces.h"
#include "SimpleDialogYesNoView.h"
#include "VantoGameData.h"
#include "YoikuManager.h"

#include <gmock/gmock.h>

// A visit to a companion.

namespace {
using testing::ElementsAre;
using testing::IsEmpty;

// The scene is asked for by its number followed by the companion's. The wait lets the change of
// scene pass, so that the next tap meets the new page.
void visit(PlayedGame& game, int charaId)
{
	game.scene({static_cast<int>(SceneId::CharaDetail), charaId});
	game.wait(2);
}

TEST(Companions, SayWhatFitsToTheStory)
{
	PlayedGame game;
	game.wait(1);
	// Loads the phrases anew at every call, so two calls compare the story as it stood at those
	// two moments.
	const auto rows = [] {
		std::vector<int> numbers;
		for(const CHARA_DETAIL_PHRASE_INFO& phrase : CHARA_DETAIL_PHRASE_INFO::loadPhraseMaster(1))
			numbers.push_back(phrase.no);
		return numbers;
	};
	const std::vector<int> atFirst = rows();
	ASSERT_GT(atFirst.size(), 1u);
	for(int stage = 1; stage <= 10; ++stage)
		for(const int chapter : {1, 2, 3})
			QuestManager::setQuestStageProgress(chapter, stage, QUEST_STAGE_INFO::Cleared);
	// Only the progress of chapters 1 to 3 has changed since the first call, so a difference comes
	// from there.
	EXPECT_NE(rows(), atFirst);

	// Everybody has something to say in every age, and it never says the same twice in a row.
	for(int worldLine = 0; worldLine < 3; ++worldLine)
	{
		VantoGameData::setCurrentWorldLine(worldLine);
		// With a single phrase there would be no other to change to, hence more than one for
		// everybody.
		for(int charaId = 1; charaId <= CharaManager::mainCharacters; ++charaId)
			EXPECT_GT(CHARA_DETAIL_PHRASE_INFO::loadPhraseMaster(charaId).size(), 1u) << worldLine << " " << charaId;
	}
	EXPECT_THAT(Log::problems(), IsEmpty());
}

TEST(Companions, LeakPowerUntilTheLastBallIsTaken)
{
	PlayedGame game;
	game.wait(1);
	game.put("SAVED_KEY_GAME_MONEY", 100);
	game.put("SAKTUTO29", 1);
	// Companion 1 has five balls left.
	VantoGameData::saveCharaSuperModeState({1, 5, 1});
	visit(game, 2);
	EXPECT_FALSE(game.find<CharaSuperModeView>()) << "it is another one's turn";

	visit(game, 1);
	ASSERT_TRUE(game.find<CharaSuperModeView>());
	// Turns the height of a ball into that of a tap, and leaves x as it is.
	const auto place = [](Vec2 point) { return Vec2{point.x, ScreenPlaces::heightOf(point.y)}; };
	// Two taps without any time between them: the second must not count the same ball again, so 5
	// becomes 4 and not 3.
	game.tap(place({80, 300}));
	game.tap(place({80, 300}));
	game.wait(0.5);
	EXPECT_EQ(VantoGameData::getCharaSuperModeState().count, 4) << "once each";
	const int afterOne = VantoGameData::getGameMoney();
	// 100 at the start and at least 500 for the ball.
	EXPECT_GE(afterOne, 600);

	// What is left waits for the next visit, at the first places again.
	visit(game, 1);
	// Four balls are left for these four taps. The first place is the one emptied before, because
	// a new visit fills the places from the beginning.
	for(const Vec2 ball : {Vec2{80, 300}, Vec2{130, 210}, Vec2{280, 170}, Vec2{220, 220}})
		game.tap(place(ball));
	game.wait(1);
	const CHARA_SUPER_MODE mode = VantoGameData::getCharaSuperModeState();
	// The last ball clears the companion and the count, but keeps who it was as the previous one.
	EXPECT_THAT((std::vector{mode.charaId, mode.count, mode.prevCharaId}), ElementsAre(0, 0, 1));
	// The clock runs on between saving and comparing, so two seconds of difference are allowed.
	EXPECT_LE(std::abs(VantoGameData::superTimeStamp - Clock::unixTime()), 2);
	EXPECT_GE(VantoGameData::getGameMoney(), afterOne + 4 * 500);
	EXPECT_FALSE(game.find<CharaSuperModeView>());
	EXPECT_THAT(Log::problems(), IsEmpty());
}

TEST(Companions, RefreshUsedAttacksWhenTheirLeakEnds)
{
	PlayedGame game;
	game.wait(1);
	game.put("SAKTUTO29", 1);
	KotodamaManager& cards = KotodamaManager::sharedManager();
	constexpr int attack = 101;
	constexpr int ready = 0;
	constexpr int used = 1;
	// With one ball left, a single tap ends the leak. The message may appear only if an attack was
	// used, while the timer has to be ready in both rounds.
	for(const int rest : {ready, used})
	{
		cards.setSpComboTimer(attack, rest);
		VantoGameData::saveCharaSuperModeState({1, 1, 1});
		visit(game, 1);
		game.tap({80, ScreenPlaces::heightOf(300)});
		game.wait(0.5);
		EXPECT_EQ(game.shows("必殺連携全回復"), rest == used);
		EXPECT_EQ(cards.getSpComboTimer(attack), ready);
	}
}

// --- 春乃's power

void clearLastChapter(int lastStage)
{
	// This only adds cleared stages and takes none back, so callers that use it repeatedly have to
	// go from fewer stages to more.
	for(int stage = 1; stage <= lastStage; ++stage)
		QuestManager::setQuestStageProgress(15, stage, QUEST_STAGE_INFO::Cleared);
}

TEST(HarunosPower, GrowsAsFarAsTheStoryHasCome)
{
	struct Case
	{
		int lastStage;
		int level;
		int money;
		int levelAfter;
		int moneyAfter;
	};
	constexpr int much = 99999999;
	PlayedGame game;
	game.wait(1);
	// The order matters, since cleared stages and opened tales stay from case to case. A refused
	// level is therefore tried before the same level succeeds: level 3 fails at stage 4, fails
	// again with 2999999, one too little, and rises with 3000000, which leaves 0.
	for(const Case& one :
		{Case{3, 1, much, 1, much}, {4, 1, 1500000, 2, 0}, {4, 2, much, 2, much}, {4, 3, much, 3, much},
			{5, 3, 2999999, 3, 2999999}, {5, 3, 3000000, 4, 0}, {9, 9, 10000001, 10, 1}, {9, 10, much, 10, much}})
	{
		SCOPED_TRACE(one.level);
		clearLastChapter(one.lastStage);
		VantoGameData::setHarunoLv(one.level);
		VantoGameData::setGameMoney(one.money);
		const HarunoPower power = HarunoPower::current();
		EXPECT_EQ(power.raise(), one.levelAfter > one.level);
		EXPECT_EQ(VantoGameData::getCurrentHarunoLv(), one.levelAfter);
		EXPECT_EQ(VantoGameData::getGameMoney(), one.moneyAfter);
		// The tale belongs to the level before the raise: going from 9 to 10 opens 168 + 9 = 177.
		EXPECT_EQ(CreationManager::getMtgState(168 + one.level) == MTG_INFO::Opened, one.levelAfter > one.level);
	}
}

TEST(HarunosPower, IsOfferedOnHerPage)
{
	PlayedGame game;
	game.put("SAKTUTO115", 1);
	game.put("SAKTUTO117", 1);
	game.wait(1);
	clearLastChapter(9);
	VantoGameData::setHarunoLv(9);
	VantoGameData::setGameMoney(12345678);
	visit(game, CharaManager::haruno);
	// The same tap serves three times: it opens the question, is ignored during the raise, and is
	// answered with a refusal at the highest level.
	const auto offer = [&] {
		game.tap({46, 50});
		game.wait(0.5);
	};
	offer();
	EXPECT_TRUE(game.shows("(現在手持ち12,345,678)"));
	ASSERT_TRUE(game.tapOn(*game.find<SimpleDialogYesNoView>()->getDialogButton(true)));
	game.wait(1);
	// Saved before anything is seen of it. Meanwhile nobody leaves.
	EXPECT_EQ(VantoGameData::getGameMoney(), 2345678);
	// A second question here would let the player pay twice for one raise.
	offer();
	EXPECT_FALSE(game.find<SimpleDialogYesNoView>());
	// Taps on until the new level is shown. The limit of 40 ends the loop if it never appears.
	for(int taps = 0; taps < 40 && !game.shows("霊力Lv10"); ++taps)
	{
		game.tap({160, 130});
		game.wait(1);
	}
	EXPECT_TRUE(game.shows("霊力Lv10"));
	game.wait(1);
	offer();
	EXPECT_TRUE(game.shows("既に最大レベルです。"));
	EXPECT_EQ(VantoGameData::getGameMoney(), 2345678);
	EXPECT_THAT(Log::problems(), IsEmpty());
}

TEST(Companions, SayWhenAStoryWaits)
{
	PlayedGame game;
	game.wait(1);
	// Visits again before looking, so that the page is built from the flags as they are now.
	const auto hints = [&] {
		visit(game, 1);
		return game.shows("※未閲覧の絆語アリ");
	};
	EXPECT_FALSE(hints());
	// Level 5 opens two stories, flags 0 and 1, and the hint has to stay until both are set.
	CharaManager::sharedManager().change(1, [](CHARA_MASTER_BASE_INFO& record) { record.loveLevel = 5; });
	EXPECT_TRUE(hints());
	CharaManager::addCharaKizunaPowerUpFlag(1, 0);
	EXPECT_TRUE(hints()) << "the second one";
	CharaManager::addCharaKizunaPowerUpFlag(1, 1);
	EXPECT_FALSE(hints());
	// Raised to level 4, two stories of a thousand years ago have opened.
	YoikuManager::sharedManager().getCharaYoikuInfo(1).yiLevel = 4;
	EXPECT_TRUE(hints());
	CharaManager::addCharaKizunaPowerUpFlag(1, 4);
	CharaManager::addCharaKizunaPowerUpFlag(1, 5);
	EXPECT_FALSE(hints());
}

TEST(Companions, TheTwinsTakeTurns)
{
	PlayedGame game;
	game.wait(1);
	std::vector<int> seen;
	// The page is asked for with the same id four times. While the first twin is alone it stays
	// 10; once the second has joined before the second visit, they alternate: 10, 20, 10.
	for(int time = 0; time < 4; ++time)
	{
		if(time == 1)
			CharaManager::joinNewChara(CharaManager::secondTwin, 0);
		visit(game, CharaManager::twin);
		seen.push_back(game.find<CharaDetailScene>()->charaId());
	}
	EXPECT_THAT(seen, ElementsAre(10, 10, 20, 10));
}
}
