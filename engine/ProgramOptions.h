#pragma once

#include "Application.h"

#include <string>
#include <vector>

// The options that all programs of the game share: `--window WIDTHxHEIGHT`, `--save FOLDER`, `--package FOLDER`. The
// package stands beside the program's folder unless said otherwise.
namespace programOptions {
// Takes the options that stand before the first other word out of `words`. Answers what is wrong with them, else
// nothing.
std::string read(std::vector<std::string>& words, ApplicationOptions& options);
// A sentence that says how to build the package when it isn't there, else nothing.
std::string missingPackage(const ApplicationOptions& options);
}
