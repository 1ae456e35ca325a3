#pragma once

#include "Package.h"

#include <filesystem>

namespace packing {
// Makes the files of a checked package in a folder: on all cores, and only what has changed since the last time.
// `sources` holds the packer's own texts, by which it knows whether it draws, sings or writes in another way by now.
// Files that the plan no longer has are removed. Answers false when something couldn't be made or written; whatever was
// there before then stays.
bool makePackage(const Package& package, const std::filesystem::path& sources, const std::filesystem::path& out);
}
