#pragma once

#include <string>
#include <vector>

// The game's own options, wherever they stand among the words: `--developer SWITCH` and `--save-server ADDRESS`.
namespace gameOptions {
// Takes them out of `words`. Answers what is wrong with them, else nothing.
std::string read(std::vector<std::string>& words);
}
