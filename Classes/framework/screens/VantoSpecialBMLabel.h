#pragma once

#include "SpFontManager.h"

// Reads the letters of a ".fnt" file without keeping them.
class VantoSpecialBMLabel
{
public:
	static std::map<std::string, Rect, std::less<>> parseBmFontConfigFile(
		std::string_view path, int& scaleW, int& scaleH);
};
