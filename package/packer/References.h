#pragma once

#include "Package.h"

#include <string>
#include <string_view>
#include <vector>

namespace packing {
struct TableRow;

// Tables name scripts and pictures, which the game opens later: the package needs each of them.
void needNamedFiles(
	std::string_view table, const std::string& file, const std::vector<TableRow>& rows, Package& package);
}
