#pragma once

#include "VantoDBUtil.h"

#include <string_view>
#include <vector>

// The rows that a damaged save still holds, read from the file's pages one by one: a page that can't be read costs its
// own rows only, whatever else of the file is lost. What was saved last comes last.
std::vector<ONE_DB_DATA> rowsOnPages(std::string_view file);
