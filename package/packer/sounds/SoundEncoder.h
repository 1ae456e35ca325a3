#pragma once

#include "SoundMixer.h"

#include <string>

namespace packing {
// An MP3 file that every player understands, `kilobits` a second; empty when it can't be made.
std::string encodeMp3(const Recording& recording, int kilobits);
}
