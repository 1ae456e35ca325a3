/*
 * Follows a new player along a fixed list of stations, each with its scene, a check of the saved
 * state and the way a restart takes. One test plays the list in a single run; the other ends the
 * game at every station and lets the next start find its way from the save. Both use the same
 * simulated player, so a change to the list affects both.
 */
#include "CharaManager.h"
#include "KilledGame.h"
#include "Lesson.h"
#include "Log.h"
#include "OwnFolder.h"
#include "PlayedGame.h"
#include "QuestManager.h"
#include "VantoGameData.h"
#include "game/Newcomer.h"

#include <gmock/gmock.h>

// What a new player lives through, from the first touch through the first return home to the second stage.

namespace {
using testing::IsEmpty;

// The way belongs to the start that leads to this station, not to one from it.
struct Station
{
	std::string_view name;
	SceneId scene = SceneId::None;
	// What a save must say there.
	std::function<bool()> isSaved;
	// The scenes through which a start leads there, when the game was killed at the station before.
	std::vector<SceneId> wayAfterKill;
};

const std::vector<Station>& road()
{
	// The order is the order of play. The ways show what is repeated: killed in the prologue's
	// battle, the player sees the first story again, but killed at the naming, only the story
	// after the battle.
	static const std::vector<Station> stations = {
		{"the first story", SceneId::Event, [] { return VantoGameData::termsAreAgreed(); },
			{SceneId::Title, SceneId::Event}},
		{"the battle of the prologue", SceneId::EventBattle, [] { return VantoGameData::getGameMoney() == 999999; },
			{SceneId::Title, SceneId::Event, SceneId::EventBattle}},
		{"her name", SceneId::YourName, [] { return VantoGameData::getGameMoney() == 3800; },
			{SceneId::Title, SceneId::Event, SceneId::EventBattle, SceneId::Event, SceneId::YourName}},
		{"the end of the prologue", SceneId::PlayMovie,
			[] { return CharaManager::getPlayerName(false) == "はる" && QuestManager::isStageCleared(0, 1); },
			{SceneId::Title, SceneId::Event, SceneId::YourName, SceneId::Event, SceneId::PlayMovie}},
		{"home", SceneId::Home, [] { return CharaManager::getValidGameCharaList().size() == 3; },
			{SceneId::Title, SceneId::Home}},
		{"the map", SceneId::SelectQuest, [] { return isTaught(1); },
			{SceneId::Title, SceneId::Home, SceneId::SelectQuest}},
		{"the first stage", SceneId::Quest, [] { return QuestManager::getQuestStageProgress(1, 1) == 1; },
			{SceneId::Title, SceneId::Home, SceneId::SelectQuest, SceneId::Event, SceneId::Quest}},
		{"home again", SceneId::Home, [] { return QuestManager::isStageCleared(1, 1); },
			{SceneId::Title, SceneId::Home, SceneId::SelectQuest, SceneId::Quest, SceneId::Home}},
		{"the second stage", SceneId::Quest, [] { return QuestManager::sharedManager().quest.stage == 2; },
			{SceneId::Title, SceneId::Home, SceneId::SelectQuest, SceneId::Event, SceneId::Quest}},
	};
	return stations;
}

// Plays on from wherever the game stands; answers the minutes, or -1.
double playTo(PlayedGame& game, Newcomer& player, const Station& station)
{
	const double seconds =
		player.playUntil([&] { return game.root().currentSceneId() == station.scene && !game.locked(); });
	// Keeps a failure at -1 instead of dividing it, so the caller can tell it from a time.
	return seconds < 0 ? -1 : seconds / 60;
}

TEST(FirstEvening, LeadsFromTheTermsThroughTheFirstStageAndHome)
{
	PlayedGame game(PlayedGame::Player::New);
	game.wait(0.5);
	Newcomer player(game, 3);
	player.isInAHurry = true;
	double minutes = 0;
	for(const Station& station : road())
	{
		const double part = playTo(game, player, station);
		// Stops the test, since later stations can't be reached without this one.
		ASSERT_GE(part, 0) << station.name << " wasn't reached: " << game.tree();
		EXPECT_TRUE(station.isSaved()) << station.name;
		// Asked at each station, so a problem is reported near where it arose.
		EXPECT_THAT(Log::problems(), IsEmpty()) << station.name;
		minutes += part;
	}
	EXPECT_LT(minutes, 15);
}

// Killed at each station in turn, the next start leads on from there.
TEST(FirstEvening, GoesOnWhereItWasKilled)
{
	// Lives outside the loop: each round goes on from the save of the one before.
	const OwnFolder save;
	for(const Station& station : road())
	{
		SCOPED_TRACE(station.name);
		killedAfter([&] {
			PlayedGame game(PlayedGame::Player::New, {.saveFolder = save.path});
			game.wait(0.5);
			std::vector<SceneId> way;
			const auto isThere = [&] {
				if(const SceneId now = game.root().currentSceneId(); way.empty() || way.back() != now)
					way.push_back(now);
				// Waits for the save as well, because the next round depends on it; the test above
				// only checks it on arrival.
				return way.back() == station.scene && !game.locked() && station.isSaved();
			};
			Newcomer player(game, 3);
			player.isInAHurry = true;
			EXPECT_GE(player.playUntil(isThere), 0);
			// Compares the whole way, so a detour or a repeated scene fails even if the station is
			// reached.
			EXPECT_EQ(way, station.wayAfterKill);
			return std::string();
		});
	}
}
}
