#pragma once

#include "Problems.h"

#include <filesystem>
#include <map>
#include <string>

namespace packing {
// The voices that somebody has, and the line that asked for each first. A cue is a word like `yoshi`, which lies beside
// the other voices, `kt/yatta` among those of the cards, `chkt/03` among the cheers, or `=name` for a file's whole
// name.
using Cues = std::map<std::string, Place, std::less<>>;
// By the prefix of whoever speaks.
using SpokenCues = std::map<std::string, Cues, std::less<>>;

// Looks through the cards, and through every table that has the columns `character:file` and `voice:text`.
SpokenCues readSpokenCues(const std::filesystem::path& tables);
}
