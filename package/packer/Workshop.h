#pragma once

#include "Package.h"

#include <filesystem>

namespace packing {
// Makes the files of a checked package in a folder: on all cores, and only what has changed since the last time.
// `sources` is the packer's own folder, by which it knows whether it draws, sounds or saves in another way by now.
// Files that the plan no longer has are removed. Answers false when something couldn't be made or written; whatever was
// there before then stays.
bool makePackage(const Package& package, const std::filesystem::path& sources, const std::filesystem::path& out);
}
