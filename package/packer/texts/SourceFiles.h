#pragma once

#include "Families.h"

#include <string_view>

namespace packing {
// One copy of a text file whose name may hold patterns: `mini_{zodiac}.sam` stands for twelve files.
struct SourceFile
{
	std::filesystem::path file;
	// Its path below the family's folder.
	std::string path;
	Binding binding;
};

// Every copy of the files below a folder. A file without patterns in its name goes before a copy of the same path, so a
// family can share one text and still hold an exception.
std::vector<SourceFile> expandFiles(
	const std::filesystem::path& folder, std::string_view ending, const Lists& lists, Problems& problems);
}
