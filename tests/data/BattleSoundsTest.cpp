/*
 * Checks which sound files a battle loads, reading them from the cache of BattleSounds instead of
 * listening. The cache is shared by the whole class, so it has to be unloaded before a test can
 * tell what one call has added. Choices between two voices are foretold by fixing the random seed.
 */
#include "BattleSounds.h"
#include "Random.h"
#include "SmallPackage.h"
#include "Sound.h"
#include "SoundProManager.h"

namespace {
class BattleSoundsTest : public testing::Test
{
protected:
	BattleSoundsTest() { sound::setUnheard(); }
	// The voice that was played.
	static std::string spoken(int charaId, int situation)
	{
		// Emptied first, so that the first path can only come from this call. An empty cache means
		// that no voice was found.
		BattleSounds::unloadBattleSound();
		BattleSounds::playBattleVoice(charaId, situation);
		const std::vector<std::string> paths = BattleSounds::getBattleSoundCache();
		return paths.empty() ? "" : paths[0];
	}

	SmallPackage package_;
};

TEST_F(BattleSoundsTest, CacheHoldsWhatABattleUsed)
{
	// Preloading and playing the same hit leaves one entry, and the delayed sound is listed before
	// it is heard.
	BattleSounds::preloadBattleHitSE(5);
	BattleSounds::playBattleHitSE(5);
	BattleSounds::playBattleSeWithDelay("late.mp3", 1);
	EXPECT_EQ(
		BattleSounds::getBattleSoundCache(), (std::vector<std::string>{"Sounds/se/bt_eft/se_be_goo1.mp3", "late.mp3"}));
	BattleSounds::playBattleSe("asked.mp3");
	EXPECT_EQ(BattleSounds::getBattleSoundCache().size(), 3u);
	BattleSounds::unloadBattleSound();
	EXPECT_TRUE(BattleSounds::getBattleSoundCache().empty());
	// 42 still has a name, while 43 and 0 leave that part of the path empty.
	EXPECT_EQ(BattleSounds::getBattleHitSEPath(42), "Sounds/se/bt_eft/se_be_light.mp3");
	EXPECT_EQ(BattleSounds::getBattleHitSEPath(43), "Sounds/se/bt_eft/se_be_.mp3");
	EXPECT_EQ(BattleSounds::getBattleHitSEPath(0), "Sounds/se/bt_eft/se_be_.mp3");
}

TEST_F(BattleSoundsTest, VoicesOfASituation)
{
	for(unsigned seed = 0; seed < 8; ++seed)
	{
		Random::fix(seed);
		// Draws the number that the code will draw after the same seed: an odd one picks the first
		// voice, an even one the other.
		const bool first = Random::next() % 2;
		const auto expect = [&](int charaId, int situation, const char* one, const char* other) {
			Random::fix(seed);
			EXPECT_EQ(
				spoken(charaId, situation), SoundProManager::createCharaVoiceFilePath(charaId, first ? one : other));
		};
		expect(1, 1, "yadana", "naruhodo");
		expect(4, 6, "soredeha", "soredeha");
		expect(20, 3, "hoihoi", "hoihoi");
	}
	EXPECT_EQ(spoken(1, 7), "");
	EXPECT_EQ(spoken(1, 0), "");

	BattleSounds::unloadBattleSound();
	// Preloading takes both voices of a situation, as the choice falls only on playing. Situation
	// 9 adds nothing.
	BattleSounds::preloadBattleVoice(6, 4);
	BattleSounds::preloadBattleVoice(6, 5);
	BattleSounds::preloadBattleVoice(6, 9);
	EXPECT_EQ(BattleSounds::getBattleSoundCache().size(), 3u) << "one cue for a follow-up, two for pain";
	EXPECT_EQ(BattleSounds::getQuestCharaVoice(14)[0], "");
}
}
