#pragma once

#include "Data.h"
#include "VantoUtil.h"

#include <optional>
#include <string>
#include <vector>

namespace packing {
// What is saved under a key.
struct SavedValue
{
	std::string key;
	Data value;
	int kind = VantoUtil::Number;
};

// The key, then a number, a text, a number by its bits (`bits:1,2`), or a map (`name=value…`). Nothing when the words
// are none of these.
std::optional<SavedValue> readSavedValue(const std::vector<std::string>& words);
}
