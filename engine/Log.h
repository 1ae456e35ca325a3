#pragma once

#include <string>
#include <string_view>
#include <vector>

// Lines for those who look after the game; players see none of them.
namespace Log {
// All lines go into this file from now on, which begins anew. Problems are shown on the terminal, too.
void writeTo(const std::string& path);
void info(std::string_view line);
// What shouldn't happen.
void error(std::string_view line);
// A file that was asked for and isn't there; each path once, as "missing: PATH".
void missing(std::string_view path);

// All errors and missing files since the start or the last `clear`.
const std::vector<std::string>& problems();
void clear();
}
