#pragma once

#include "Problems.h"

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace packing {
// A line with its comment and outer blanks taken off.
struct SourceLine
{
	Place place;
	bool indented = false;
	std::string text;
};

// The whole file, or nothing when it can't be read.
std::optional<std::string> readFile(const std::filesystem::path& path);
// The lines that say something. `#` starts a comment at a line's start or after a blank, outside of quotes.
std::vector<SourceLine> readLines(const std::filesystem::path& path, Problems& problems);
// The words of a line; `"…"` holds words with blanks.
std::vector<std::string> splitWords(std::string_view text);
std::vector<std::string> splitAt(std::string_view text, char separator);
std::optional<double> toNumber(std::string_view text);
std::optional<int> toInt(std::string_view text);
// A number with at most two decimals, a hundred times as large.
std::optional<int> toHundredths(std::string_view text);
// Every file below the folder whose name ends so, sorted, so that a package always comes out the same.
std::vector<std::filesystem::path> filesBelow(const std::filesystem::path& folder, std::string_view ending);
}
