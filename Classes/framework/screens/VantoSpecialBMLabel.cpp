/*
 * Hands the letters of a font file to the caller, with scaleW and scaleH through the references.
 */
#include "VantoSpecialBMLabel.h"

std::map<std::string, Rect, std::less<>> VantoSpecialBMLabel::parseBmFontConfigFile(
	std::string_view path, int& scaleW, int& scaleH)
{
	SP_FONT_DATA font = SpFontManager::readBmFontConfigFile(path);
	scaleW = font.scaleW;
	scaleH = font.scaleH;
	return std::move(font.letters);
}
