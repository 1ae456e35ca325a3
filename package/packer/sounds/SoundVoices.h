#pragma once

#include "Package.h"
#include "SoundCues.h"
#include "SourceText.h"

#include <span>

namespace packing {
// `voice PREFIX key=value…` with cues in the indented lines below it, and those that tables ask for. `spoken` loses
// what has been made, so that cues without a voice can be named in the end.
void packVoice(const SourceLine& head, std::span<const SourceLine> lines, SpokenCues& spoken, Package& package,
	Problems& problems);
}
