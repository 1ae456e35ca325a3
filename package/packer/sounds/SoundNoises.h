#pragma once

#include "SoundInstruments.h"

namespace packing {
// Signals, weather, steel, paper and people, played like instruments.
Samples playTone(const Note& note);
Samples playWind(const Note& note);
Samples playHiss(const Note& note);
Samples playBlade(const Note& note);
Samples playThunder(const Note& note);
Samples playDrop(const Note& note);
Samples playPaper(const Note& note);
Samples playChant(const Note& note);
Samples playMurmur(const Note& note);
}
