#include "CharaDetailPhrases.h"
#include "CharaDetailScene.h"
#include "CharaManager.h"
#include "CharaSuperModeView.h"
#include "Clock.h"
#include "Log.h"
#include "PlayedGame.h"
#include "QuestManager.h"
#include "ScreenPlaces.h"
#include "VantoGameData.h"

#include <gmock/gmock.h>

// A visit to a companion.

namespace {
using testing::ElementsAre;
using testing::IsEmpty;

void visit(PlayedGame& game, int charaId)
{
	game.scene({static_cast<int>(SceneId::CharaDetail), charaId});
	game.wait(2);
}

TEST(Companions, SayWhatFitsToTheStory)
{
	PlayedGame game;
	game.wait(1);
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
	EXPECT_NE(rows(), atFirst);

	// Everybody has something to say in every age, and it never says the same twice in a row.
	for(int worldLine = 0; worldLine < 3; ++worldLine)
	{
		VantoGameData::setCurrentWorldLine(worldLine);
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
	VantoGameData::saveCharaSuperModeState({1, 5, 1});
	visit(game, 2);
	EXPECT_FALSE(game.find<CharaSuperModeView>()) << "it is another one's turn";

	visit(game, 1);
	ASSERT_TRUE(game.find<CharaSuperModeView>());
	const auto place = [](Vec2 point) {
		return Vec2{point.x, ScreenPlaces::convert480HeightToScreenHeight(point.y, false)};
	};
	game.tap(place({80, 300}));
	game.tap(place({80, 300}));
	game.wait(0.5);
	EXPECT_EQ(VantoGameData::getCharaSuperModeState().count, 4) << "once each";
	const int afterOne = VantoGameData::getGameMoney();
	EXPECT_GE(afterOne, 600);

	// What is left waits for the next visit, at the first places again.
	visit(game, 1);
	for(const Vec2 ball : {Vec2{80, 300}, Vec2{130, 210}, Vec2{280, 170}, Vec2{220, 220}})
		game.tap(place(ball));
	game.wait(1);
	const CHARA_SUPER_MODE mode = VantoGameData::getCharaSuperModeState();
	EXPECT_THAT((std::vector{mode.charaId, mode.count, mode.prevCharaId}), ElementsAre(0, 0, 1));
	EXPECT_LE(std::abs(VantoGameData::superTimeStamp - Clock::unixTime()), 2);
	EXPECT_GE(VantoGameData::getGameMoney(), afterOne + 4 * 500);
	EXPECT_FALSE(game.find<CharaSuperModeView>());
	EXPECT_THAT(Log::problems(), IsEmpty());
}

TEST(Companions, TheTwinsTakeTurns)
{
	PlayedGame game;
	game.wait(1);
	std::vector<int> seen;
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
