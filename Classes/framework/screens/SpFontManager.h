#pragma once

#include "Geometry.h"
#include "Object.h"

#include <map>
#include <string>
#include <string_view>

// The letters of a ".fnt" file with a fixed sheet: where each stands on it, in pixels.
struct SP_FONT_DATA
{
	int scaleW = 0;
	int scaleH = 0;
	int size = 0;
	std::map<std::string, Rect, std::less<>> letters;
};

// What the special-font texts need to know of letters.
class SpFontManager : public Object
{
public:
	static SpFontManager& sharedManager();

	// Small kana and punctuation, which stand aside in vertical text.
	static bool checkIsSmallLetter(std::string_view letter);
	// Letters that are turned in vertical text.
	static bool checkIsVerticalRotateLetter(std::string_view letter);

	// Empty for a font that was never cached.
	const SP_FONT_DATA& getBmFontData(std::string_view path) const;
	// Reads the letters and loads the sheet beside the file.
	bool cacheBmFontConfigFile(std::string_view path);
	void clearAllCache();
	static SP_FONT_DATA readBmFontConfigFile(std::string_view path);

private:
	std::map<std::string, SP_FONT_DATA, std::less<>> fonts_;
};
