#pragma once

#include "Recipes.h"

#include <string_view>

namespace packing {
// Draws the pictures whose path, sheet or painter begins with `prefix` on one mid-tone page, each with its name.
// What doesn't fit goes to OUT-2.png and so on. Answers how many there were.
size_t drawContactSheet(const Recipes& recipes, std::string_view prefix, const std::filesystem::path& out);
}
