#pragma once

#include "Problems.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace packing {
// A row of a CSV text and the line on which it begins.
struct TableRow
{
	int line = 0;
	std::vector<std::string> cells;
};

// The rows of a CSV text: cells in quotes may hold commas, line breaks and doubled quotes. Empty lines and those that
// begin with `#` are left out.
std::vector<TableRow> readRows(std::string_view text);

// Turns a table with typed columns into the game's master-table format. The first line names the columns: `id:int`,
// `rate:hundredths`, `name:text`, `tools:ints` (numbers joined by `;`, read one by one), `prices:counted` (the same,
// with their count as a cell in front). The last columns may end in `*`: they repeat as a group, any number of times.
std::string tableFromText(std::string_view text, const std::string& file, Problems& problems);

// The tables of a family, by path. A column `character:file` is no cell: its word stands for `[character]` in the path,
// and the row goes into the table of that name, or with several words into several.
std::map<std::string, std::string> tablesFromText(
	std::string_view text, const std::string& path, const std::string& file, Problems& problems);
}
