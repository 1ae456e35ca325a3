#pragma once

#include "SoundSignals.h"

namespace packing {
// A finished or growing recording; a mono one has no right side.
struct Recording
{
	Samples left;
	Samples right;
};

// How a recording is finished.
struct Finish
{
	// The share of the hall's answer, 0 to 1.
	double hall = 0.2;
	// Against the usual loudness of its kind.
	double gain = 1;
	// Its end leads back to its start. Only loops have two sides.
	bool loops = false;
	// Of a loop, in LUFS.
	double loudness = -13;
};

// The level of the loudest stretch of so many seconds, as an ear hears it: deep tones count less, sharp ones more.
double loudness(const Samples& samples, double seconds);

// Lays sounds over each other. What rings past the end of a loop is heard at its start.
class Mixer
{
public:
	// `seconds` is the length of a loop; 0 lets the recording grow.
	Mixer(double seconds, bool stereo) : length_(sampleCount(seconds)), stereo_(stereo) {}

	// `pan` from -1 (left) to 1 (right).
	void add(const Samples& samples, double seconds, double gain, double pan);
	// Hall, loudness, and no silence or crack at the ends.
	Recording finish(const Finish& finish);

private:
	size_t length_ = 0;
	bool stereo_ = false;
	Recording recording_;
};
}
