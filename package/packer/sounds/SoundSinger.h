#pragma once

#include "SoundSignals.h"

#include <string_view>

namespace packing {
// How somebody sounds.
struct Singer
{
	// The middle of the voice in Hz.
	double pitch = 150;
	// The length of the throat: 1 is a man of middle height, less is younger or smaller.
	double size = 1;
	// From clear (0) to whispered (1).
	double breath = 0.15;
	// Syllables follow each other faster above 1.
	double pace = 1;
	// How far the melody of a word goes up and down, in semitones.
	double lilt = 4;
	// From soft (0) to sharp (1).
	double edge = 0.4;
};

// Hums and half sings a word written in Latin letters, as the game's voice cues are ("naruhodo"). Each word has a
// melody of its own, and digits or endings behind it change the melody only.
Samples singWord(const Singer& singer, std::string_view word, uint32_t seed);
// One vowel, held on the singer's pitch.
Samples singVowel(const Singer& singer, char vowel, double seconds, uint32_t seed);
}
