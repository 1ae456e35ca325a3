/*
 * Plays small scores, sung words and packed content folders, then measures what comes out instead
 * of comparing it with stored recordings. A score goes through scoreOf, which also expects it to
 * be read without a report, and then through playScore; strength weighs one frequency in a stretch
 * of the result. Most limits are ratios between two such measures, so they hold whatever the
 * overall level is. The tests of voices for tables and of faults go through ContentFolder instead
 * and look at the files it packs or at the reports it returns.
 */
#include "ContentFolder.h"
#include "SoundMastering.h"
#include "SoundScore.h"
#include "SoundSinger.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {
using packing::Samples;
using packing::soundRate;

packing::Score scoreOf(const std::vector<std::string>& head, const std::vector<std::string>& lines)
{
	// A report fails the test without stopping it, so the caller goes on with whatever score was
	// read.
	packing::Problems problems;
	std::vector<packing::SourceLine> source;
	for(const auto& line : lines)
		source.push_back({{"sounds.txt", 1}, true, line});
	const auto score = packing::readScore(head, {"sounds.txt", 1}, source, problems);
	EXPECT_EQ(problems.texts(), std::vector<std::string>());
	return score;
}

// How much of one frequency is in a piece of sound.
double strength(const Samples& samples, double frequency, double from, double seconds)
{
	// Multiplies the sound with a sine and a cosine of the frequency and joins both sums, so the
	// phase of the tone doesn't matter. A steady sine of height 1 gives about 0.5; other
	// frequencies nearly cancel out over many turns.
	double sine = 0;
	double cosine = 0;
	const auto first = static_cast<size_t>(from * soundRate);
	const auto count = static_cast<size_t>(seconds * soundRate);
	for(size_t i = first; i < std::min(samples.size(), first + count); i++)
	{
		const double turn = 2 * std::numbers::pi * frequency * static_cast<double>(i) / soundRate;
		sine += samples[i] * std::sin(turn);
		cosine += samples[i] * std::cos(turn);
	}
	// Divided by the whole length asked for, even where the sound ends sooner: a tone that fills
	// half of the stretch measures half as strong.
	return std::hypot(sine, cosine) / static_cast<double>(count);
}

TEST(PackedSounds, MelodyFollowsItsBars)
{
	// Two seconds a bar: A, then the fifth tone E held to the bar's end; the second bar an octave higher.
	const auto score =
		scoreOf({"tempo=120", "bars=2", "scale=yo", "key=A4", "hall=0"}, {"sho attack=0.01 | 1 4 - - | 1'"});
	const auto recording = packing::playScore(score);
	ASSERT_EQ(recording.left.size(), 4U * soundRate);
	EXPECT_EQ(recording.right.size(), recording.left.size());
	// The four steps of the first bar take half a second each. A4 sounds alone up to 0.5, so 0.1
	// to 0.4 avoids its start and its end. E5, 659.26 Hz, comes at 0.5 and must still be strong at
	// 1.5, as the two dashes hold it. The octave at 880 Hz begins with the second bar, at 2.
	const double first = strength(recording.left, 440, 0.1, 0.3);
	EXPECT_GT(first, 10 * strength(recording.left, 659.26, 0.1, 0.3));
	EXPECT_GT(strength(recording.left, 659.26, 1.5, 0.4), first / 2);
	EXPECT_GT(strength(recording.left, 880, 3, 0.5), first / 2);
}

TEST(PackedSounds, TonesAreHeardAtTheirPitch)
{
	// However a string is plucked, its octave doesn't drown it.
	for(uint32_t seed = 1; seed < 60; seed++)
	{
		for(const auto play : {packing::playKoto, packing::playShamisen})
		{
			// The pluck depends on the seed, so many are tried with both instruments. The octave
			// at 1320 Hz may be stronger than the pitch itself, but less than three times.
			const Samples samples = play({.pitch = 660, .seed = seed});
			EXPECT_GT(strength(samples, 660, 0.05, 0.2), strength(samples, 1320, 0.05, 0.2) / 3) << seed;
		}
	}

	// A flute that slides up is soon there, however long it stays.
	const auto recording =
		packing::playScore(scoreOf({"tempo=60", "bars=1", "scale=yo", "key=A4", "hall=0"}, {"flute | ~1 - - -"}));
	// The tone fills a bar of four seconds. 392 Hz is the G below A4; a slide stretched over the
	// whole tone could still be near it after half a second.
	EXPECT_GT(strength(recording.left, 440, 0.5, 0.5), 5 * strength(recording.left, 392, 0.5, 0.5));
}

TEST(PackedSounds, LoopEndsWhereItBegins)
{
	// A bowl struck near the end rings on at the start.
	const auto recording = packing::playScore(scoreOf({"seconds=2", "hall=0"}, {"bowl pitch=440 at=1.9 length=2"}));
	// The bowl would ring until 3.9 seconds, yet the recording keeps its 2: what goes past the end
	// has to be laid over the beginning.
	ASSERT_EQ(recording.left.size(), 2U * soundRate);
	EXPECT_GT(strength(recording.left, 440, 0, 0.3), 0.02);
	// When the loop repeats, its first sample follows its last, and a jump between them would be
	// heard as a click.
	EXPECT_LT(std::abs(recording.left.front() - recording.left.back()), 0.1);
}

TEST(PackedSounds, LoopHasTwoHalves)
{
	// Bars of a second. The first tone begins again in its own half only, and makes way for the octave above.
	const auto recording = packing::playScore(scoreOf({"tempo=240", "bars=4", "scale=yo", "key=A4", "hall=0"},
		{"koto length=0.5 last=2 | 1", "koto length=0.5 first=3 | 1'"}));
	// Each pattern is one bar long and repeats. Second 1 is the second bar, the last for the lower
	// tone; second 2 is the third bar, where little of it may be left; second 3 is the fourth bar,
	// where the octave must have begun again.
	const double first = strength(recording.left, 440, 1, 0.4);
	EXPECT_GT(first, 0.01);
	EXPECT_LT(strength(recording.left, 440, 2, 0.4), first / 5);
	EXPECT_GT(strength(recording.left, 880, 3, 0.4), first / 5);
}

TEST(PackedSounds, LoopsAreAsLoudAsTheirKind)
{
	// The standard's own measure: a full tone of 997 Hz on one side is -3 LUFS.
	packing::Recording tone;
	for(size_t i = 0; i < 3 * soundRate; i++)
		tone.left.push_back(
			static_cast<float>(std::sin(2 * std::numbers::pi * 997 * static_cast<double>(i) / soundRate)));
	// Only the left side was filled, so the measure has to cope with a right side that has no
	// samples.
	EXPECT_NEAR(packing::wholeLoudness(tone), -3, 0.1);

	for(const char* line : {"taiko pitch=60 | X . x X", "koto gain=0.1 | 1 . 5 .", "bell pitch=3000 | X . . ."})
	{
		// Loops measured in bars have to come out 4 LUFS louder than those measured in seconds.
		// The koto's gain of 0.1 mustn't change that: the level is reached for the whole
		// recording.
		for(const auto& [length, loudness] : {std::pair("bars=3", -13), {"seconds=6", -17}})
		{
			const auto recording = packing::playScore(scoreOf({length}, {line}));
			EXPECT_NEAR(packing::wholeLoudness(recording), loudness, 0.7) << line << " " << length;
			// A wave can swing further below zero than above it, so both ends count for the peak.
			const auto [low, high] = std::minmax_element(recording.left.begin(), recording.left.end());
			EXPECT_LT(std::max(-*low, *high), 0.8) << line;
		}
	}
}

TEST(PackedSounds, NothingClipsAndNothingIsTooQuiet)
{
	for(const char* line : {"taiko pitch=50", "bell pitch=E7", "wind pitch=900", "wood pitch=700", "thunder pitch=90"})
	{
		const auto recording = packing::playScore(scoreOf({"gain=1.5"}, {line}));
		float peak = 0;
		for(const float sample : recording.left)
			peak = std::max(peak, std::abs(sample));
		// The gain of 1.5 asks for more than usual, and the peak still has to stay between 0.3 and
		// 0.9.
		EXPECT_LT(peak, 0.9F) << line;
		EXPECT_GT(peak, 0.3F) << line;
		// With neither bars nor seconds in its head a sound has to run out to exact silence, while
		// a loop's last sample only has to meet its first.
		EXPECT_EQ(recording.left.back(), 0) << line;
	}
}

TEST(PackedSounds, WordsHaveTheirLengthAndTheirOwnMelody)
{
	const packing::Singer singer;
	const Samples brief = packing::singWord(singer, "ku", 1);
	const Samples sentence = packing::singWord(singer, "naruhodo", 1);
	EXPECT_GT(sentence.size(), brief.size() * 3 / 2);
	// The number varies how a word is sung. The same word and number must give the same samples,
	// one by one.
	EXPECT_NE(packing::singWord(singer, "naruhodo", 17), sentence);
	EXPECT_EQ(packing::singWord(singer, "naruhodo", 1), sentence);
}

TEST(PackedSounds, HighVoicesAreMoreThanOneTone)
{
	packing::Singer child;
	child.pitch = 300;
	child.size = 0.8;
	for(const auto& [vowel, upper] : {std::pair('i', 2700), {'u', 1800}})
	{
		const Samples samples = packing::singVowel(child, vowel, 0.6, 1);
		// 2700 and 1800 Hz are nine and six times the voice's 300 Hz, so both are overtones that
		// strength can find. Moving the pitch without them would measure between two overtones.
		EXPECT_GT(strength(samples, upper, 0.1, 0.1), strength(samples, 300, 0.1, 0.1) / 5) << vowel;
	}
}

TEST(PackedSounds, VoicesThatTablesAskFor)
{
	ContentFolder content;
	content.write("sounds/voices.txt", "voice nagi pitch=150\n    yoshi title:zurumira\nvoice ukyo\n    ja\n");
	// Ends in the middle of a column: each table adds the type of `last` itself, int for one and
	// text for the other.
	const std::string head =
		"id:int,words:text,breakAt:int,voice:text,owner:text,file:text,effect:text,face:text,voiceLength:int,last:";
	content.write("tables/kt_master.csv", head +
											  "int\n1,a,0,0,nagi,record,0,0,0,0\n2,\"b, c\",0,rj,nagi,eei_far,0,0,0,0\n"
											  "3,c,0,d,nagi,demo_hai,0,0,0,0\n4,d,0,0,sakyo,ukyo_ne,0,0,0,0\n");
	content.write(
		"tables/cheering_kt_master.csv", head + "text\n1,a,0,ch,nagi,03,0,0,0,0\n2,a,0,nagi_yoshi,nagi,04,0,0,0,0\n");
	content.write("tables/ph/[character]_ph.csv", "character:file,line:text,voice:text\nnagi,a,fufu\nnagi,a,0\n");
	ASSERT_EQ(content.pack(), "");
	// The first two come from nagi's own lines in voices.txt, the next four from the rows of
	// kt_master, then one from the cheering table and one from the family of ph tables. The row of
	// sakyo, who has no voice there, names ukyo_ne and so lands in ukyo's folder.
	for(const char* name : {"nagi/nagi_yoshi", "nagi/nagi_title", "nagi/kt/kt_nagi_record", "nagi/nagi_eei",
			"nagi/nagi_hai", "ukyo/kt/kt_ukyo_ukyo_ne", "nagi/chkt/ch_nagi_03", "nagi/nagi_fufu"})
	{
		const std::string file = content.read("zul_data/Voices/" + std::string(name) + ".mp3");
		// Every frame of an MP3 begins with eleven set bits.
		ASSERT_GT(file.size(), 1000U) << name;
		// A plain char may be signed, and 0xff would then compare as -1.
		EXPECT_EQ(static_cast<unsigned char>(file[0]), 0xff) << name;
		EXPECT_EQ(static_cast<unsigned char>(file[1]) & 0xe0, 0xe0) << name;
	}
}

TEST(PackedSounds, FaultsAreNamed)
{
	ContentFolder content;
	content.write("sounds/a.txt",
		"Sounds/a.mp3 scale=blues\n    banjo\n    koto loud=1\n    koto pitch=H4\n    koto | 1 q\n"
		"Sounds/b.mp3\nvoice nagi pitch=high\n");
	content.write("tables/ph/[character]_ph.csv", "character:file,line:text,voice:text\nkosuke,a,ora\n");
	const std::string faults = content.pack();
	for(const char* fault : {"a.txt:1: expected one of the scales", "a.txt:2: expected an instrument: koto",
			"a.txt:3: expected one of", "a.txt:4: expected a pitch such as D4", "a.txt:5: expected a tone (1 to 15",
			"a.txt:6: expected indented lines",
			"a.txt:7: expected pitch=", "_ph.csv:2: expected a speaker with a `voice` in sounds/, not kosuke"})
		EXPECT_NE(faults.find(fault), std::string::npos) << fault << "\n" << faults;
}
}
