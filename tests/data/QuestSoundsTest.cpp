/*
 * Checks which files a battle leaves in the sound cache and which voice a character speaks in a
 * situation. Nothing has to be heard for that: the cache is emptied, a sound is asked for, and the
 * paths in it are read back.
 */
#include "QuestManager.h"
#include "Random.h"
#include "SmallPackage.h"
#include "Sound.h"
#include "SoundProManager.h"

namespace {
class BattleSounds : public testing::Test
{
protected:
	BattleSounds() { sound::setUnheard(); }
	// The voice that was played.
	static std::string spoken(int charaId, int situation)
	{
		QuestManager& quests = QuestManager::sharedManager();
		quests.unloadBattleSound();
		quests.playBattleVoice(charaId, situation);
		const std::vector<std::string> paths = quests.getBattleSoundCache();
		return paths.empty() ? "" : paths[0];
	}

	SmallPackage package_;
	QuestManager& quests_ = QuestManager::sharedManager();
};

TEST_F(BattleSounds, CacheHoldsWhatABattleUsed)
{
	quests_.preloadBattleHitSE(5);
	quests_.playBattleHitSE(5);
	quests_.playBattleSeWithDelay("late.mp3", 1);
	// Indexing alone makes an entry that getBattleSoundCache leaves out; only playing it raises
	// the list from 2 to 3.
	quests_.battleSoundCache["asked.mp3"];
	EXPECT_EQ(quests_.getBattleSoundCache(), (std::vector<std::string>{"Sounds/se/bt_eft/se_be_goo1.mp3", "late.mp3"}));
	quests_.playBattleSe("asked.mp3");
	EXPECT_EQ(quests_.getBattleSoundCache().size(), 3u);
	quests_.unloadBattleSound();
	EXPECT_TRUE(quests_.battleSoundCache.empty());
	EXPECT_EQ(QuestManager::getBattleHitSEPath(42), "Sounds/se/bt_eft/se_be_light.mp3");
	// A number without a sound, 0 or 43, still gives a path, but with nothing after the last
	// underscore.
	EXPECT_EQ(QuestManager::getBattleHitSEPath(43), "Sounds/se/bt_eft/se_be_.mp3");
	EXPECT_EQ(QuestManager::getBattleHitSEPath(0), "Sounds/se/bt_eft/se_be_.mp3");
}

TEST_F(BattleSounds, VoicesOfASituation)
{
	for(unsigned seed = 0; seed < 8; ++seed)
	{
		Random::fix(seed);
		// An odd draw means the first of two voices. The seed is fixed again inside expect, so
		// that spoken meets the same draw.
		const bool first = Random::next() % 2;
		const auto expect = [&](int charaId, int situation, const char* one, const char* other) {
			Random::fix(seed);
			EXPECT_EQ(
				spoken(charaId, situation), SoundProManager::createCharaVoiceFilePath(charaId, first ? one : other));
		};
		expect(1, 1, "yadana", "naruhodo");
		// The same name twice stands for a situation with a single voice, whatever is drawn.
		expect(4, 6, "soredeha", "soredeha");
		expect(20, 3, "hoihoi", "hoihoi");
	}
	EXPECT_EQ(spoken(1, 7), "");
	EXPECT_EQ(spoken(1, 0), "");

	quests_.unloadBattleSound();
	quests_.preloadBattleVoice(6, 4);
	quests_.preloadBattleVoice(6, 5);
	// Situation 9 adds nothing: 1 + 2 + 0 = 3. Both pain voices are loaded because the draw comes
	// only when one is played.
	quests_.preloadBattleVoice(6, 9);
	EXPECT_EQ(quests_.getBattleSoundCache().size(), 3u) << "one cue for a follow-up, two for pain";
	EXPECT_EQ(QuestManager::getQuestCharaVoice(14)[0], "");
}
}
