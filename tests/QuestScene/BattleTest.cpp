#include "ChangedPackage.h"
#include "ItemManager.h"
#include "Log.h"
#include "PlayedGame.h"
#include "VantoGameData.h"
#include "game/BattleHost.h"
#include "game/BattlePlayer.h"

#include <gmock/gmock.h>

#include <cstdlib>
#include <filesystem>
#include <random>

// Whole battles, as a player sees them.

namespace {
using testing::IsEmpty;

// How many times as long as usual; 1 unless somebody asks for more.
int patience()
{
	const char* asked = std::getenv("BATTLES");
	return asked ? std::max(std::atoi(asked), 1) : 1;
}

std::vector<int> battleFiles()
{
	std::vector<int> files;
	for(const auto& file : std::filesystem::directory_iterator("package/scripts/bt_conf"))
		files.push_back(std::atoi(file.path().stem().string().substr(3).c_str()));
	std::sort(files.begin(), files.end());
	return files;
}

TEST(Battles, GoOnWhateverTheFilesSay)
{
	ChangedPackage package;
	std::mt19937 dice(11);
	const auto damage = [&](std::string& bytes) {
		for(size_t flips = 0; flips < 1 + bytes.size() / 100; ++flips)
			bytes[dice() % bytes.size()] ^= static_cast<char>(1u << dice() % 8);
	};
	const auto damageAll = [&](const std::string& family) {
		for(const auto& file : std::filesystem::directory_iterator(package.folder() + "zul_data/" + family))
			package.change("zul_data/" + family + "/" + file.path().filename().string(), damage);
	};
	// Unknown effects, targets that nobody is, cards without numbers.
	damageAll("bt_eft");
	PlayedGame game(PlayedGame::Player::Known, {.packageFolder = package.folder()});
	game.wait(8);
	for(int round = 0; round < 2 * patience(); ++round)
	{
		damageAll("bt_conf");
		damageAll("enemy_data");
		for(const int file : battleFiles())
		{
			ASSERT_TRUE(BattleHost::open({.waves = {{file, 0}, {file, 0}}, .battle = {.chapterId = 1}}));
			const BattlePlayer::Record record = BattlePlayer(game, static_cast<unsigned>(file)).play(60);
			EXPECT_LT(record.longestSilence, 30) << file << " after " << record.lastEvent;
		}
	}
}

TEST(Battles, EndWhateverIsStopped)
{
	PlayedGame game;
	game.wait(8);
	unsigned seed = 1;
	for(int round = 0; round < patience(); ++round)
		for(const int file : battleFiles())
		{
			// One to three waves, with whoever may be in a party.
			BattleHost::Options options;
			for(unsigned wave = 0; wave <= seed % 3; ++wave)
				options.waves.push_back({file, 0});
			const int first = static_cast<int>(seed) % 8 + 1;
			options.party = {first, first + 1, first + 2, first + 3, first + 4};
			// The companion may be one of them, too.
			options.battle = {.helperCharaId = seed % 4   ? 0
											   : seed % 8 ? 13
														  : first,
				.demoBattleId = file > 1000,
				.chapterId = 1};
			// The prizes are those of the age.
			VantoGameData::setCurrentWorldLine(file > 1000 ? 0 : file / 400);
			ItemManager::loadItemMasterData();
			game.seed(seed);
			ASSERT_TRUE(BattleHost::open(options));
			const BattlePlayer::Record record = BattlePlayer(game, seed).play();
			EXPECT_TRUE(record.isOver) << "file " << file << ", seed " << seed << ": "
									   << testing::PrintToString(BattleHost::current()->standing()) << " after "
									   << record.lastEvent;
			EXPECT_THAT(Log::problems(), IsEmpty()) << "file " << file << ", seed " << seed;
			++seed;
		}
}
}
