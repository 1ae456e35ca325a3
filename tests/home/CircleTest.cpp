#include "CharaManager.h"
#include "CreationManager.h"
#include "ItemManager.h"
#include "KilledGame.h"
#include "Lesson.h"
#include "Log.h"
#include "OwnFolder.h"
#include "PlayedGame.h"
#include "Possessions.h"
#include "QuestManager.h"
#include "VantoGameData.h"
#include "game/Newcomer.h"

#include <gmock/gmock.h>

// The circle that feeds the game, by touches alone: a tool, a tale, the shop, a new companion, an offering, a level.

namespace {
using testing::IsEmpty;

constexpr int tsumugi = 4;

struct Station
{
	std::string_view name;
	std::function<bool()> isReached;
};

bool isTold(int tale)
{
	return CreationManager::getMtgState(tale) == MTG_INFO::Done;
}

int levels()
{
	int sum = 0;
	for(const int charaId : CharaManager::getValidGameCharaList())
		sum += CharaManager::getSavedCharaBaseInfo(charaId).loveLevel - 1;
	return sum;
}

const std::vector<Station>& circle()
{
	static const std::vector<Station> stations = {
		{"the first tale", [] { return isTold(1); }},
		{"a tool from the shop", [] { return ItemManager::getItemStock(101) >= 0; }},
		{"what to do with it", [] { return isTaught(Lesson::ToolLearnt); }},
		{"the second tale", [] { return isTold(2); }},
		{"the third tale", [] { return isTold(3); }},
		{"a new companion", [] { return isTold(4) && CharaManager::isJoinedChara(tsumugi); }},
		{"a level", [] { return levels() > 0; }},
	};
	return stations;
}

// Who has won the first three stages and gathered well on the way.
void comeHomeFromTheThirdStage(PlayedGame& game)
{
	// Home has still to tell of the first tale.
	game.put("SAKTUTO3", 0);
	game.wait(1);
	for(int stage = 1; stage <= 3; ++stage)
		QuestManager::setQuestStageProgress(1, stage, QUEST_STAGE_INFO::Cleared);
	VantoGameData::setGameMoney(12000);
	for(const auto& [id, item] : ItemManager::sharedManager().itemTable())
		if(item.kind == ITEM_INFO::Material)
			ItemManager::setItemStock(id, 20);
	game.scene({static_cast<int>(SceneId::Home)});
}

TEST(Circle, LeadsFromTheFirstToolToAStrongerParty)
{
	PlayedGame game;
	comeHomeFromTheThirdStage(game);
	Newcomer player(game, 1);
	for(const Station& station : circle())
	{
		ASSERT_GE(player.playUntil(station.isReached), 0) << station.name << " wasn't reached: " << game.tree();
		EXPECT_THAT(Log::problems(), IsEmpty()) << station.name;
	}
}

// Before the first offering nothing is earned at home. Whoever has spent everything gets on from the first place.
TEST(Circle, BeginsAnewWithoutPower)
{
	constexpr int enoughForTheNextPlace = 500;
	PlayedGame game;
	game.wait(1);
	QuestManager::setQuestStageProgress(1, 1, QUEST_STAGE_INFO::Cleared);
	VantoGameData::setGameMoney(0);
	game.scene({static_cast<int>(SceneId::Home)});
	Newcomer player(game, 1);
	EXPECT_GE(player.playUntil([] { return VantoGameData::getGameMoney() >= enoughForTheNextPlace; }, 1800), 0);
}

// Killed in the very moment in which a companion has joined: the tale is told, the companion is there, and the circle
// goes on.
TEST(Circle, GoesOnWhereItWasKilled)
{
	const OwnFolder save;
	const auto standing = [] {
		return testing::PrintToString(CharaManager::getValidGameCharaList()) + " with " +
			   std::to_string(VantoGameData::getGameMoney());
	};
	const std::string before = killedAfter([&] {
		PlayedGame game(PlayedGame::Player::Known, {.saveFolder = save.path});
		comeHomeFromTheThirdStage(game);
		EXPECT_GE(Newcomer(game, 2).playUntil([] { return isTold(4); }), 0);
		return standing();
	});
	PlayedGame game(PlayedGame::Player::Known, {.saveFolder = save.path});
	game.wait(1);
	EXPECT_EQ(standing(), before);
	EXPECT_TRUE(CharaManager::isJoinedChara(tsumugi));
	EXPECT_GE(Newcomer(game, 2).playUntil([] { return levels() > 0; }), 0);
}
}
