/*
 * Checks volumes, changes of music behind fades, delayed sounds and the release of loaded ones in
 * SoundProManager. The fixture is itself the scene that the manager calls, and writes down each
 * call in calls_ instead of fading or waiting. Nothing ends by itself, therefore: a test reports
 * the end of a fade with onBgmFadeDone, where false means a fade out, and the end of a delay with
 * playSoundFromStack.
 */
#include "SoundProManager.h"
#include "DemoPackage.h"
#include "Log.h"
#include "PhraseManager.h"
#include "SmallPackage.h"
#include "Sound.h"
#include "VantoGameData.h"

#include <cstdlib>

namespace {
class Sounds : public testing::Test, public SoundHost
{
protected:
	Sounds()
	{
		// SDL reads this when it opens its audio, so it has to be set before; the dummy driver
		// needs no sound card.
		setenv("SDL_AUDIODRIVER", "dummy", 1);
		for(const char* path : {"a.mp3", "b.mp3", "Sounds/bgm/bgm_main_home_64.mp3", "Sounds/bgm/bgm_moving_h.mp3"})
			package_.write(path, demoPackage::tone(1, [](double) { return 0.0; }));
		sounds_.setRootScene(this);
	}
	// The manager outlives each test and would otherwise keep a pointer to a destroyed scene.
	~Sounds() override { sounds_.setRootScene(nullptr); }

	void execBgmFade(bool fadeIn) override { calls_ += fadeIn ? "in " : "out "; }
	void clearBgmFade() override { calls_ += "clear "; }
	void callPlaySound_WithDelay(float seconds) override { calls_ += std::to_string(static_cast<int>(seconds)) + "s "; }

	SmallPackage package_;
	SoundProManager& sounds_ = SoundProManager::sharedManager();
	std::string calls_;
};

TEST_F(Sounds, VolumesOfTheLevels)
{
	EXPECT_FLOAT_EQ(sounds_.seCoef(), 0.4f);
	EXPECT_FLOAT_EQ(sounds_.bgmCoef(), 0.2f);
	EXPECT_FLOAT_EQ(sounds_.voiceCoef(), 0.85f);
	const auto gain = SoundProManager::convertConfigSoundLevelToCoef;
	EXPECT_FLOAT_EQ(gain(0, SoundProManager::Se), 0.1f);
	EXPECT_FLOAT_EQ(gain(0, SoundProManager::Voice), 0.3f);
	EXPECT_FLOAT_EQ(gain(6, SoundProManager::Voice), 1.0f);
	// Levels run from 0 to 6, and anything outside, like an unknown kind of sound, is silent.
	EXPECT_EQ(gain(7, SoundProManager::Bgm), 0);
	EXPECT_EQ(gain(-1, SoundProManager::Bgm), 0);
	EXPECT_EQ(gain(3, 4), 0);
	sounds_.setSoundLevel(6, SoundProManager::Bgm);
	sounds_.setBGMVolumeCoef(0.5f);
	// The gain of the level and the coefficient are multiplied: 0.7 for level 6 times 0.5 is 0.35.
	EXPECT_FLOAT_EQ(sound::musicVolume(), 0.35f);
}

TEST_F(Sounds, MusicChangesBehindAFade)
{
	EXPECT_EQ(sounds_.playBGM(3), 3);
	sounds_.switchBgmWithFade(7);
	// Until the fade out is over, the old music is still the current one and 7 only waits as the
	// next.
	EXPECT_EQ(sounds_.currentBgmType, 3);
	sounds_.onBgmFadeDone(false);
	EXPECT_EQ(sounds_.currentBgmType, 7);
	EXPECT_EQ(sounds_.nextBgmType, 0);
	EXPECT_EQ(calls_, "out clear in ");
	// The end of a fade in must change nothing, since no music is waiting any more.
	sounds_.onBgmFadeDone(true);
	EXPECT_EQ(sounds_.currentBgmType, 7);
	// Music 0 stands for silence: the fade out runs as usual, but nothing follows it.
	sounds_.switchBgmWithFade(0);
	sounds_.onBgmFadeDone(false);
	EXPECT_EQ(sounds_.currentBgmType, 0);
	EXPECT_FALSE(sound::musicPlaying());
	EXPECT_EQ(SoundProManager::convertBgmTypeToName(4), SoundProManager::convertBgmTypeToName(5));
	EXPECT_EQ(SoundProManager::convertBgmTypeToName(33), "Sounds/bgm/bgm_flat.mp3");
	EXPECT_EQ(SoundProManager::convertBgmTypeToName(34), "Sounds/bgm/bgm_.mp3");
}

TEST_F(Sounds, AScenesMusicPlaysOnUnlessItIsLeaving)
{
	sounds_.keptBgmType = 3;
	// The two calls together bring one fade in, not two.
	sounds_.beginMusic(3);
	sounds_.beginMusic(3);
	EXPECT_EQ(calls_, "clear in ");
	EXPECT_EQ(sounds_.keptBgmType, 0) << "a later stage would take it for its own, and be silent";
	// What a story has ended with fades, and the next scene wants the same.
	sounds_.switchBgmWithFade(0);
	// Music 3 is still the current one while it fades out, so comparing the types alone would let
	// it die away. The fade is cleared and a new one leads back in.
	sounds_.beginMusic(3);
	EXPECT_EQ(calls_, "clear in out clear in ");
	EXPECT_EQ(sounds_.currentBgmType, 3);
	// Nor does what the story was changing to come after a later fade.
	sounds_.switchBgmWithFade(7);
	sounds_.beginMusic(3);
	sounds_.fadeBgm(false);
	// If the waiting 7 had survived beginMusic, it would start here instead of the silence.
	sounds_.onBgmFadeDone(false);
	EXPECT_EQ(sounds_.currentBgmType, 0);
}

TEST_F(Sounds, ASilenceEndsAChangeOfMusic)
{
	sounds_.playBGM(3);
	sounds_.switchBgmWithFade(7);
	// The pause cuts the fade short and takes over 7 at once. The late end of the fade must then
	// not start the music during the silence.
	sounds_.pauseBgm(true);
	EXPECT_EQ(sounds_.currentBgmType, 7);
	sounds_.onBgmFadeDone(true);
	EXPECT_FALSE(sound::musicPlaying());
	sounds_.pauseBgm(false);
	EXPECT_TRUE(sound::musicPlaying());
}

TEST_F(Sounds, NoMusicBurstsInAtAFadesBeginning)
{
	// Before the first step a whole scene may be built.
	sounds_.fadeBgm(true);
	// The volume has to be 0 from the moment the fade in is asked for, not from its first step.
	EXPECT_EQ(sound::musicVolume(), 0);
	// A story asks for its music while that of the stage is still leaving.
	sounds_.fadeBgm(false);
	// A fade out is already running, so no second one is started; 7 simply waits for its end.
	sounds_.switchBgmWithFade(7);
	EXPECT_EQ(calls_, "in out ");
	sounds_.onBgmFadeDone(false);
	EXPECT_EQ(sounds_.currentBgmType, 7);
}

TEST_F(Sounds, DelayedOnesKeepTheirOrder)
{
	// The files don't exist, so each attempt to play one leaves a problem in the log, and the log
	// shows the order.
	Log::clear();
	sounds_.playSoundWithDelay("first.mp3", 2);
	sounds_.playSoundWithDelay("second.mp3", 1);
	EXPECT_EQ(calls_, "2s 1s ");
	// Sounds come out in the order they were asked for, even though the second has the shorter
	// delay. The third call finds nothing left and must do nothing.
	sounds_.playSoundFromStack();
	sounds_.playSoundFromStack();
	sounds_.playSoundFromStack();
	const std::vector<std::string> asked = Log::problems();
	ASSERT_EQ(asked.size(), 2u);
	EXPECT_NE(asked[0].find("first.mp3"), std::string::npos);
	EXPECT_NE(asked[1].find("second.mp3"), std::string::npos);
}

TEST_F(Sounds, StayForTheOtherUser)
{
	// Each preload counts as one user. The first unload leaves one, so the loop plays on, and the
	// second removes the sound and stops it.
	sounds_.preloadSound("a.mp3");
	sounds_.preloadSound("a.mp3");
	const int id = sounds_.playSoundAsLoop("a.mp3", SoundProManager::Se);
	ASSERT_TRUE(sound::effectPlaying(id));
	sounds_.unloadSound("a.mp3");
	EXPECT_TRUE(sound::effectPlaying(id));
	sounds_.unloadSound("a.mp3");
	EXPECT_FALSE(sound::effectPlaying(id));
}

TEST_F(Sounds, PhrasesLetTheirVoicesGo)
{
	package_.write("zul_data/csv_data/talk.csv", "1,kosuke,hello,han,0,0,飯\n");
	const std::string voice = SoundProManager::createCharaVoiceFilePath(2, "han");
	package_.write(voice, demoPackage::tone(1, [](double) { return 0.0; }));
	PhraseManager& phrases = PhraseManager::sharedManager();
	ASSERT_TRUE(phrases.loadPhraseFileToCache("talk.csv"));
	phrases.loadPhraseVoiceList(2, {"hello"});
	const int id = sounds_.playVoice(voice, false);
	// The voice must be playing first, or its silence after the unload would prove nothing.
	ASSERT_TRUE(sound::effectPlaying(id));
	phrases.unloadPhraseVoice(2, "hello");
	EXPECT_FALSE(sound::effectPlaying(id));
}

TEST_F(Sounds, TemporaryOnesGoWithTheScene)
{
	const int id = sounds_.playSe("a.mp3", true);
	const int kept = sounds_.playSe("b.mp3", false);
	ASSERT_TRUE(sound::effectPlaying(id));
	// Only the sound started with true is temporary; the other plays on into the next scene.
	sounds_.unloadAllTempSound();
	EXPECT_FALSE(sound::effectPlaying(id));
	EXPECT_TRUE(sound::effectPlaying(kept));
}

TEST_F(Sounds, OffMeansSilent)
{
	sounds_.playBGM(3);
	sounds_.disableSound();
	// With sound off, effects and music answer -1 but a loop answers 0, so callers can't test for
	// one value alone. The refused music 7 leaves the current type at 3.
	EXPECT_EQ(sounds_.playSe("a.mp3", true), -1);
	EXPECT_EQ(sounds_.playSoundAsLoop("a.mp3", SoundProManager::Se), 0);
	EXPECT_EQ(sounds_.playBGM(7), -1);
	EXPECT_EQ(sounds_.currentBgmType, 3);
	sounds_.enableSound();
	EXPECT_GE(sounds_.playSe("a.mp3", true), 0);
}

TEST_F(Sounds, VoicesOfCharacters)
{
	EXPECT_EQ(SoundProManager::createCharaVoiceFilePath(1, "yaa"),
		VantoGameData::getResourceFullPath("nagi/nagi_yaa.mp3", 4));
	// Without a name or a known character the path is empty, not a folder with half a file name.
	EXPECT_EQ(SoundProManager::createCharaVoiceFilePath(1, ""), "");
	EXPECT_EQ(SoundProManager::createCharaVoiceFilePath(0, "yaa"), "");
}
}
