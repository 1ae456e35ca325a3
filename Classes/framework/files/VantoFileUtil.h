#pragma once

#include <string>
#include <string_view>
#include <vector>

// Reads converted table files: rows of text cells.
class VantoFileUtil
{
public:
	// What can't be read whole gives the whole rows, and a line in the log.
	static std::vector<std::vector<std::string>> getConvertedCsvFile(std::string_view name);
};
