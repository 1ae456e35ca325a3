/*
 * Tests sound playing in two ways. The SoundPlayer fixture plays unheard on a manual clock, so a
 * sound ends once Clock::advance has moved past its length and no test has to wait. The HeardSound
 * tests run SDL's dummy or disk driver and wait in real time, in steps of 10 ms and for 5 s at
 * most. The player's state belongs to the whole process, so the fixture's destructor, or the test
 * itself, shuts it down at the end.
 */
#include "Sound.h"

#include "Clock.h"
#include "DemoPackage.h"
#include "Files.h"
#include "Log.h"
#include "OwnFolder.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstring>
#include <numbers>
#include <thread>

namespace {
// The demonstration's tune lasts 8/3 s, its click 0.1 s.
class SoundPlayer : public testing::Test
{
protected:
	SoundPlayer()
	{
		Clock::setManual(0);
		files::setPackage(demoPackage::folder());
		sound::setUnheard();
	}
	~SoundPlayer() override { sound::shutDown(); }
};

TEST_F(SoundPlayer, EffectsPlayAsLongAsTheyLast)
{
	const int once = sound::playEffect("click.mp3");
	const int loop = sound::playEffect("click.mp3", true, 0.5f);
	ASSERT_GE(once, 0);
	ASSERT_NE(once, loop);
	// After 0.05 s the click of 0.1 s still plays; after 0.15 s it is over, while the loop goes
	// on.
	Clock::advance(0.05);
	EXPECT_TRUE(sound::effectPlaying(once));
	Clock::advance(0.1);
	EXPECT_FALSE(sound::effectPlaying(once));
	EXPECT_TRUE(sound::effectPlaying(loop));
	// Stopping a play that has already ended, or the -1 of a failed one, must be harmless.
	sound::stopEffect(once);
	sound::stopEffect(-1);
	sound::stopEffect(loop);
	EXPECT_FALSE(sound::effectPlaying(loop));
}

TEST_F(SoundPlayer, PausesAndTheBackgroundStopTheirTime)
{
	const int tune = sound::playEffect("tune.mp3");
	sound::pauseAllEffects();
	// Longer than the whole tune: it can only go on afterwards if its time stood still during the
	// pause.
	Clock::advance(10);
	EXPECT_FALSE(sound::effectPlaying(tune));
	sound::resumeAllEffects();
	EXPECT_TRUE(sound::effectPlaying(tune));
	sound::setSuspended(true);
	Clock::advance(10);
	sound::setSuspended(false);
	EXPECT_TRUE(sound::effectPlaying(tune));
	// Now the time counts again, and 3 s are more than the 8/3 s of the tune.
	Clock::advance(3);
	EXPECT_FALSE(sound::effectPlaying(tune));
}

TEST_F(SoundPlayer, UnloadingStopsEveryPlayOfAFile)
{
	const int first = sound::playEffect("tune.mp3", true);
	const int second = sound::playEffect("tune.mp3", true);
	const int other = sound::playEffect("click.mp3", true);
	sound::unloadEffect("tune.mp3");
	EXPECT_FALSE(sound::effectPlaying(first) || sound::effectPlaying(second));
	EXPECT_TRUE(sound::effectPlaying(other));
	// Unloading is not final: the file can be played again.
	EXPECT_GE(sound::playEffect("tune.mp3"), 0);
}

TEST_F(SoundPlayer, ASoundStaysUntilAllHaveLetItGo)
{
	// Two users hold the sound, so the first unload leaves it playing and the second ends it. The
	// play itself adds no holder, or two unloads would not be enough.
	for(int user = 0; user < 2; ++user)
		sound::preloadEffect("tune.mp3");
	const int plays = sound::playEffect("tune.mp3", true);
	sound::unloadEffect("tune.mp3");
	EXPECT_TRUE(sound::effectPlaying(plays));
	sound::unloadEffect("tune.mp3");
	EXPECT_FALSE(sound::effectPlaying(plays));
}

TEST_F(SoundPlayer, MoreEffectsThanChannelsEndTheOldestButNoLoop)
{
	const int loop = sound::playEffect("click.mp3", true);
	const int oldest = sound::playEffect("tune.mp3");
	int newest = 0;
	// The clock stands still here, so a play can only end by giving up its channel. The loop is
	// older than all the others, and age alone would have ended it first.
	for(int i = 0; i < 60; ++i)
		newest = sound::playEffect("tune.mp3");
	EXPECT_TRUE(sound::effectPlaying(loop));
	EXPECT_FALSE(sound::effectPlaying(oldest));
	EXPECT_TRUE(sound::effectPlaying(newest));
}

TEST_F(SoundPlayer, MusicEndsUnlessItLoops)
{
	sound::setMusicVolume(0.3f);
	sound::playMusic("tune.mp3", false);
	EXPECT_TRUE(sound::musicPlaying());
	sound::pauseMusic();
	Clock::advance(5);
	EXPECT_FALSE(sound::musicPlaying());
	sound::resumeMusic();
	EXPECT_TRUE(sound::musicPlaying());
	Clock::advance(3);
	EXPECT_FALSE(sound::musicPlaying());
	// Music loops unless told otherwise, so it outlasts 100 s.
	sound::playMusic("tune.mp3");
	Clock::advance(100);
	EXPECT_TRUE(sound::musicPlaying());
	sound::stopMusic();
	EXPECT_FALSE(sound::musicPlaying());
	EXPECT_FLOAT_EQ(sound::musicVolume(), 0.3f);
}

TEST_F(SoundPlayer, MissingAndBrokenOnesAreSilent)
{
	EXPECT_EQ(sound::playEffect(""), -1);
	sound::playMusic("");
	EXPECT_TRUE(Log::problems().empty());
	EXPECT_EQ(sound::playEffect("none.mp3"), -1);
	const std::string whole = files::read("tune.mp3");
	ASSERT_TRUE(files::write(demoPackage::folder() + "broken.mp3", "no sound at all"));
	// Each is tried twice; the number of problems below shows that a repeat isn't logged again.
	for(int i = 0; i < 2; ++i)
	{
		EXPECT_EQ(sound::playEffect("broken.mp3"), -1);
		sound::playMusic("broken.mp3");
	}
	EXPECT_FALSE(sound::musicPlaying());
	// The missing one, the broken one as an effect, and as music.
	EXPECT_EQ(Log::problems().size(), 3u);
	// Cut anywhere, and with every byte of its head turned.
	std::vector<std::string> broken = {whole.substr(0, 4), whole.substr(0, 30), whole.substr(0, whole.size() / 2)};
	for(size_t at = 0; at < 48; ++at)
		broken.emplace_back(whole)[at] ^= 0x55;
	// The 3 cut and 48 altered files may or may not be playable, so no result is checked: it is
	// enough that none of them brings the program down.
	for(const std::string& bytes : broken)
	{
		ASSERT_TRUE(files::write(demoPackage::folder() + "broken.mp3", bytes));
		// Lets go of what was loaded under this name before, so that the new bytes are tried.
		sound::unloadEffect("broken.mp3");
		sound::playEffect("broken.mp3");
		sound::playMusic("broken.mp3");
		sound::playMusic("click.mp3");
	}
}

// Long ones are unpacked beside the game, where sounds are heard.
TEST(HeardSound, ALongBrokenOneIsNamedOnce)
{
	// SDL looks at this when the audio device is opened, so it has to be set before the first
	// sound.
	setenv("SDL_AUDIODRIVER", "dummy", 1);
	files::setPackage(demoPackage::folder());
	ASSERT_TRUE(files::write(demoPackage::folder() + "long.mp3", std::string(300 * 1024, 'x')));
	// Two plays of one file, to show that its failure ends both but is logged only once.
	const int first = sound::playEffect("long.mp3");
	const int second = sound::playEffect("long.mp3");
	const auto stillComes = [=] { return sound::effectPlaying(first) || sound::effectPlaying(second); };
	for(int tries = 0; tries < 500 && stillComes(); ++tries)
	{
		std::this_thread::sleep_for(std::chrono::milliseconds(10));
		sound::poll();
	}
	EXPECT_FALSE(stillComes());
	EXPECT_EQ(Log::problems().size(), 1u);
	sound::shutDown();
}

// What reaches the loudspeaker is written to a file, much faster than it would be heard.
TEST(HeardSound, MusicDoesNotClickWhereItsBlocksMeet)
{
	// The recording is read as 48000 frames a second, each of two 16-bit samples.
	constexpr size_t second = 48000;
	constexpr size_t frameSize = 4;
	const OwnFolder folder;
	const std::string recording = folder.path / "heard.raw";
	setenv("SDL_AUDIODRIVER", "disk", 1);
	setenv("SDL_DISKAUDIOFILE", recording.c_str(), 1);
	setenv("SDL_DISKAUDIODELAY", "1", 1);
	files::setPackage(demoPackage::folder());
	ASSERT_TRUE(files::write(demoPackage::folder() + "steady.mp3",
		demoPackage::tone(8, [](double time) { return 0.5 * std::sin(2 * std::numbers::pi * 440 * time); })));
	sound::playMusic("steady.mp3", false);
	// Skips half a second after what is already written, then takes two seconds, which lie well
	// within the 8 s of the tone. From an empty file that is frame 24000 to 120000, or 480000
	// bytes to wait for.
	const size_t start = files::size(recording) / frameSize + second / 2;
	const size_t end = start + 2 * second;
	for(int tries = 0; tries < 500 && files::size(recording) < frameSize * end; ++tries)
		std::this_thread::sleep_for(std::chrono::milliseconds(10));
	// Playing has to end before the file is read, or it would still be growing.
	sound::shutDown();

	const std::string bytes = files::read(recording);
	ASSERT_GE(bytes.size(), frameSize * end);
	const auto left = [&](size_t frame) {
		int16_t sample = 0;
		std::memcpy(&sample, bytes.data() + frameSize * frame, sizeof sample);
		return static_cast<int>(sample);
	};
	int loudest = 0;
	int sharpest = 0;
	for(size_t i = start; i < end - 3; ++i)
	{
		loudest = std::max(loudest, left(i));
		// The third difference nearly vanishes for a smooth curve: about 3 for this tone at an
		// amplitude of 16384. A jump of 150 between two samples gives up to 300.
		sharpest = std::max(sharpest, std::abs(left(i + 3) - 3 * left(i + 2) + 3 * left(i + 1) - left(i)));
	}
	// Without this, silence would pass as smooth.
	EXPECT_GT(loudest, 10000);
	EXPECT_LT(sharpest, 200) << "a smooth tone has no corners";
}
}
