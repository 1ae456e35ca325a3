#include "game/BattleHost.h"
#include "game/BattlePlayer.h"
#include "Log.h"
#include "PlayedGame.h"

#include <gmock/gmock.h>

#include <cstdlib>
#include <filesystem>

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
			options.battle = {.helperCharaId = seed % 4 ? 0 : 13, .demoBattleId = file > 1000, .chapterId = 1};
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
