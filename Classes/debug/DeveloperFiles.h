#pragma once

#include "GameFiles.h"

#include <string>
#include <string_view>
#include <vector>

// The plain texts in which developers say what they want to try. What is missing is empty; lines that begin with "//"
// are comments.
namespace developerFiles {
// A line "KEY = value".
struct Setting
{
	std::string key;
	std::string value;

	// The value's parts, and the same as numbers.
	std::vector<std::string> parts(std::string_view separator = ",") const;
	std::vector<int> numbers() const;
};
// What counts as blank is taken off both ends of keys and values.
std::vector<Setting> readSettings(std::string_view name, std::string_view blanks = " \t\v\r\n");

// The parts of each line, split at commas. Lines with fewer parts are left out.
std::vector<std::vector<std::string>> readRows(
	std::string_view name, size_t fewestParts = 1, int kind = GameFiles::DevelopmentFiles);
}
