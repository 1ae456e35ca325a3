#pragma once

#include "Package.h"
#include "Patterns.h"

#include <filesystem>

namespace packing {
// Where the content's texts are, and what all of them share.
struct Source
{
	std::filesystem::path folder;
	Lists lists;
};

// Reads the whole source folder into a plan. Nothing is written; what is wrong with the texts goes to the problems.
Package planPackage(const std::filesystem::path& folder, Problems& problems);
// Makes the package in the folder `out`, but only when nothing is wrong with its texts: until then the last good one
// stays as it was.
bool packContent(const std::filesystem::path& folder, const std::filesystem::path& out, Problems& problems);

// Each family reads its own folder of texts and adds its files to the package.
void packPictures(const Source& source, Package& package, Problems& problems);
void packAnimations(const Source& source, Package& package, Problems& problems);
void packFonts(const Source& source, Package& package, Problems& problems);
void packSounds(const Source& source, Package& package, Problems& problems);
void packTables(const Source& source, Package& package, Problems& problems);
void packScripts(const Source& source, Package& package, Problems& problems);
// The saves that the recovery names bring back.
void packSaves(const Source& source, Package& package, Problems& problems);
// `files/` is copied as it stands.
void packFiles(const Source& source, Package& package, Problems& problems);
}
