/*
 * Reads ".fnt" files into tables of letter places and keeps them by path. cacheBmFontConfigFile
 * parses the file and loads the sheet, whose path is the same but for ".png"; getBmFontData only
 * looks up, so a font has to be cached first. clearAllCache drops sheets and tables together, and
 * references to the tables end with it.
 */
#include "SpFontManager.h"

#include "Files.h"
#include "Texture.h"
#include "VantoStringParser.h"
#include "VantoUtil.h"

namespace {
constexpr std::string_view smallLetters = "ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヶ、。,.・";
constexpr std::string_view rotatedLetters = "…〜ー";

bool isOneOf(std::string_view letters, std::string_view letter)
{
	return VantoUtil::isContainStringInArray(VantoUtil::createSeparatedMultiStr(letters), letter);
}

// What follows a name in a line; what was read is cut off.
std::string_view takeValue(std::string_view& line, std::string_view name)
{
	const size_t found = line.find(name);
	// The line moves on with each call, so values must be asked for in the order in which they
	// stand. From "x=12 y=5", asking for "x=" returns "12" and leaves "12 y=5". A name that isn't
	// found empties the line, and later calls on it get nothing.
	line = found == std::string_view::npos ? "" : line.substr(found + name.size());
	return line.substr(0, line.find_first_of(" \t\r"));
}

int takeNumber(std::string_view& line, std::string_view name)
{
	return VantoUtil::toInt(takeValue(line, name));
}

float takeLength(std::string_view& line, std::string_view name)
{
	return Data(takeValue(line, name)).real();
}

std::string sheetOf(std::string_view path)
{
	return VantoStringParser::replaceSomeChara(path, ".fnt", ".png");
}
}

SpFontManager& SpFontManager::sharedManager()
{
	static SpFontManager fonts;
	return fonts;
}

bool SpFontManager::checkIsSmallLetter(std::string_view letter)
{
	return isOneOf(smallLetters, letter);
}

bool SpFontManager::checkIsVerticalRotateLetter(std::string_view letter)
{
	return isOneOf(rotatedLetters, letter);
}

const SP_FONT_DATA& SpFontManager::getBmFontData(std::string_view path) const
{
	return valueOf(fonts_, path);
}

bool SpFontManager::cacheBmFontConfigFile(std::string_view path)
{
	if(!fonts_.contains(path))
	{
		fonts_.emplace(path, readBmFontConfigFile(path));
		TextureCache::shared().load(sheetOf(path));
	}
	return true;
}

void SpFontManager::clearAllCache()
{
	// The sheets' names come from the keys, so they have to go before the map is cleared.
	for(const auto& font : fonts_)
		TextureCache::shared().remove(sheetOf(font.first));
	fonts_.clear();
}

SP_FONT_DATA SpFontManager::readBmFontConfigFile(std::string_view path)
{
	SP_FONT_DATA font;
	const std::string text = files::read(path);
	// A line counts once its '\n' is found. `line` only points into `text`, which has to stay
	// unchanged during the loop.
	for(size_t start = 0, end = text.find('\n'); end != std::string::npos;
		start = end + 1, end = text.find('\n', start))
	{
		std::string_view line = std::string_view(text).substr(start, end - start);
		if(line.starts_with("info face"))
			font.size = takeNumber(line, "size=");
		else if(line.starts_with("common lineHeight"))
		{
			font.scaleW = takeNumber(line, "scaleW=");
			font.scaleH = takeNumber(line, "scaleH=");
		}
		else if(line.starts_with("char id"))
		{
			Rect place;
			place.x = takeLength(line, "x=");
			place.y = takeLength(line, "y=");
			place.width = takeLength(line, "width=");
			place.height = takeLength(line, "height=");
			// The letter is read last because takeValue has by now cut off what stood before the
			// height; its quotes are not part of the key.
			font.letters[VantoStringParser::removeSomeChara(takeValue(line, "letter="), "\"")] = place;
		}
	}
	return font;
}
