#pragma once

#include "Package.h"

#include <string>
#include <string_view>
#include <vector>

namespace packing {
struct TableRow;

// Tables name scripts, which the game opens later: tells the package of each, so that none is forgotten.
void expectNamedFiles(
	std::string_view table, const std::string& file, const std::vector<TableRow>& rows, Package& package);
}
