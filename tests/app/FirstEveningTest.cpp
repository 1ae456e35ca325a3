#include "CharaManager.h"
#include "Log.h"
#include "PlayedGame.h"
#include "QuestManager.h"
#include "VantoGameData.h"
#include "game/Newcomer.h"

#include <gmock/gmock.h>

// What a new player lives through, from the first touch to the first return home.

namespace {
using testing::IsEmpty;

struct Station
{
	std::string_view name;
	SceneId scene = SceneId::None;
	// What a save must say there.
	std::function<bool()> isSaved;
};

const std::vector<Station>& road()
{
	static const std::vector<Station> stations = {
		{"the first story", SceneId::Event, [] { return VantoGameData::termsAreAgreed(); }},
		{"the battle of the prologue", SceneId::EventBattle, [] { return VantoGameData::getGameMoney() == 999999; }},
		{"her name", SceneId::YourName, [] { return VantoGameData::getGameMoney() == 3800; }},
		{"the end of the prologue", SceneId::PlayMovie,
			[] { return CharaManager::getPlayerName(false) == "はる" && QuestManager::isStageCleared(0, 1); }},
		{"home", SceneId::Home, [] { return CharaManager::getValidGameCharaList().size() == 3; }},
		{"the map", SceneId::SelectQuest, [] { return VantoGameData::getTutorialReadState(1) != 0; }},
		{"the first stage", SceneId::Quest, [] { return QuestManager::getQuestStageProgress(1, 1) == 1; }},
		{"home again", SceneId::Home, [] { return QuestManager::isStageCleared(1, 1); }},
	};
	return stations;
}

TEST(FirstEvening, LeadsFromTheTermsThroughTheFirstStageAndHome)
{
	PlayedGame game(PlayedGame::Player::New);
	game.wait(0.5);
	Newcomer player(game, 3);
	double minutes = 0;
	for(const Station& station : road())
	{
		const double seconds =
			player.playUntil([&] { return game.root().currentSceneId() == station.scene && !game.locked(); });
		ASSERT_GE(seconds, 0) << station.name << " wasn't reached: " << game.tree();
		EXPECT_TRUE(station.isSaved()) << station.name;
		EXPECT_THAT(Log::problems(), IsEmpty()) << station.name;
		minutes += seconds / 60;
		std::printf("%5.1f min  %s\n", minutes, std::string(station.name).c_str());
	}
	EXPECT_LT(minutes, 15);
}
}
