#pragma once

#include "SoundSignals.h"

#include <string>
#include <string_view>

namespace packing {
// One tone, knock or gust, whatever plays it.
struct Note
{
	// In Hz; for noises the middle of what is heard.
	double pitch = 440;
	// Where it glides to.
	double pitchEnd = 440;
	// After how many seconds a flute has arrived there; 0 is at the tone's end.
	double glide = 0;
	// For how long it is held or, on instruments that ring by themselves, how long it rings; 0 leaves it to them.
	double length = 0;
	// Seconds until it is at its loudest, for instruments that can swell; below 0 leaves it to them.
	double attack = -1;
	// From dull (0) to bright (1).
	double colour = 0.5;
	uint32_t seed = 1;
};

// Plays a note to its last echo.
using Instrument = Samples (*)(const Note& note);

// An instrument by the name that texts use.
struct InstrumentRow
{
	std::string_view name;
	Instrument play = nullptr;
	// A tone lasts as long as it is written; the others ring as long as they like.
	bool holds = false;
};

// The instrument of a name, or nothing.
const InstrumentRow* findInstrument(std::string_view name);
// Their names, for whoever mistyped one.
const std::string& instrumentNames();

// Strings, winds, bells and drums.
Samples playKoto(const Note& note);
Samples playShamisen(const Note& note);
Samples playFlute(const Note& note);
Samples playSho(const Note& note);
Samples playStrings(const Note& note);
Samples playBowl(const Note& note);
Samples playBell(const Note& note);
Samples playGong(const Note& note);
Samples playTaiko(const Note& note);
Samples playWood(const Note& note);
}
