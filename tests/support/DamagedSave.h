#pragma once

#include "Base64.h"
#include "VantoDBUtil.h"

#include <string_view>

// One bit of a saved number or text turns over.
inline void damageValue(std::string_view key, int kind)
{
	const std::string row = base64::encode(key);
	std::string stored = VantoDBUtil::getValueFromUserDB(row, kind);
	// Of the value's own bytes, not of what is said about them.
	stored[stored.rfind('_') + 1] ^= 1;
	VantoDBUtil::setValueToUserDB(row, stored, kind);
}
