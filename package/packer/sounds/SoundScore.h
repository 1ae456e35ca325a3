#pragma once

#include "SoundInstruments.h"
#include "SoundMixer.h"
#include "SourceText.h"

#include <span>

namespace packing {
// A stroke or tone of a written melody, in bars from its beginning.
struct ScoreNote
{
	double start = 0;
	double length = 0;
	// Above the key, or above the layer's own pitch.
	double semitones = 0;
	double force = 1;
	// Struck at the layer's own pitch, as drums are.
	bool drum = false;
	// Slides up from the tone below.
	bool slides = false;
};

// One line below a sound: an instrument, what it plays, and how often.
struct ScoreLayer
{
	const InstrumentRow* instrument = nullptr;
	Note note;
	double start = 0;
	double gain = 1;
	double pan = 0;
	// Repetitions, seconds between them, and how uneven these are (0 to 1).
	int times = 1;
	double every = 0.1;
	double scatter = 0;
	// Semitones by which repetitions stray from the pitch, and their loudness against the one before.
	double vary = 0;
	double fade = 1;
	int octave = 0;
	std::vector<ScoreNote> notes;
	double bars = 0;
	// The bars of the loop in which the notes are played, counted from 1; 0 = to its end.
	double first = 1;
	double last = 0;
};

// A sound as it is written in the texts, ready to be played.
struct Score
{
	Finish finish;
	// The length of a loop in seconds; 0 for a sound that ends by itself.
	double seconds = 0;
	double barSeconds = 2;
	// The tone 1 in Hz.
	double key = 293.66;
	std::vector<double> scale;
	std::vector<ScoreLayer> layers;
};

// `head` are the words behind the sound's path, `lines` what is indented below it.
Score readScore(
	std::span<const std::string> head, const Place& place, std::span<const SourceLine> lines, Problems& problems);
Recording playScore(const Score& score);
}
