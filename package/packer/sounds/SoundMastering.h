#pragma once

#include "SoundMixer.h"

namespace packing {
// How loud a whole recording is to an ear, in LUFS: measured as broadcasters do (ITU-R BS.1770), without its silences.
double wholeLoudness(const Recording& recording);

// Brings a loop to a loudness in LUFS. Strokes that would reach too high are held down for a moment, both sides alike.
void master(Recording& loop, double loudness);
}
