/*
 * Turns the text of a font description into a FontStyle, line by line. The first word of a line is
 * its kind, and the kind and the key before a "=" choose the field that takes the value. Unknown
 * kinds and keys and words without "=" are passed over. Lengths are limited last, since the limit
 * is the size, which may stand anywhere in the text.
 */
#include "FontStyle.h"

#include <cstdlib>

namespace {
constexpr float largestLength = 1000;

// Cuts the next word off a line; blanks within quotes belong to it, the quotes don't.
std::string takeWord(std::string_view& line)
{
	std::string word;
	bool quoted = false;
	while(!line.empty() && (line.front() == ' ' || line.front() == '\t' || line.front() == '\r'))
		line.remove_prefix(1);
	while(!line.empty() && (quoted || (line.front() != ' ' && line.front() != '\t' && line.front() != '\r')))
	{
		if(line.front() == '"')
			quoted = !quoted;
		else
			word += line.front();
		line.remove_prefix(1);
	}
	return word;
}

// Lengths that make no sense read as 0.
float lengthIn(const std::string& text)
{
	// Text without a number gives 0, and so does a NaN, as both comparisons fail for it.
	const float value = std::strtof(text.c_str(), nullptr);
	return value > -largestLength && value < largestLength ? value : 0;
}

Colour colourIn(const std::string& text)
{
	// Only the first six characters count, so "ff8000-402000" gives 255, 128, 0 here and
	// setStyle() reads the rest after the dash.
	const unsigned long value = std::strtoul(text.substr(0, 6).c_str(), nullptr, 16);
	return {static_cast<uint8_t>(value >> 16), static_cast<uint8_t>(value >> 8), static_cast<uint8_t>(value)};
}

void setStyle(FontStyle& style, const std::string& key, const std::string& value)
{
	if(key == "fill")
	{
		style.fillTop = colourIn(value);
		const size_t dash = value.find('-');
		style.fillBottom = dash == std::string::npos ? style.fillTop : colourIn(value.substr(dash + 1));
	}
	else if(key == "outline")
		style.outline = colourIn(value);
	else if(key == "width")
		style.outlineWidth = std::max(0.0f, lengthIn(value));
	else if(key == "shadow")
		style.shadow = colourIn(value);
	else if(key == "dx")
		style.shadowOffset.x = lengthIn(value);
	else if(key == "dy")
		style.shadowOffset.y = lengthIn(value);
	else if(key == "sunk")
		style.sunk = value == "1";
	else if(key == "bold")
		style.bold = value == "1";
}
}

std::optional<FontStyle> readFontStyle(std::string_view text)
{
	FontStyle style;
	while(!text.empty())
	{
		const size_t end = std::min(text.find('\n'), text.size());
		std::string_view line = text.substr(0, end);
		// The last line may lack its line break; the smaller value keeps the cut within the text.
		text.remove_prefix(std::min(end + 1, text.size()));
		const std::string kind = takeWord(line);
		for(std::string word = takeWord(line); !word.empty(); word = takeWord(line))
		{
			const size_t equals = word.find('=');
			if(equals == std::string::npos)
				continue;
			const std::string key = word.substr(0, equals);
			const std::string value = word.substr(equals + 1);
			if(kind == "info" && key == "face")
				style.face = value;
			else if(kind == "info" && key == "size")
				style.size = lengthIn(value);
			else if(kind == "common" && key == "lineHeight")
				style.lineHeight = std::max(0.0f, lengthIn(value));
			else if(kind == "style")
				setStyle(style, key, value);
		}
	}
	if(style.face.empty() || style.size <= 0)
		return {};
	// What a broken file puts far beyond the letters would take pictures without end.
	const float most = style.size;
	// At size 40 a width of 60 becomes 40 and an offset of -90 becomes -40.
	style.outlineWidth = std::min(style.outlineWidth, most);
	style.shadowOffset = {std::clamp(style.shadowOffset.x, -most, most), std::clamp(style.shadowOffset.y, -most, most)};
	return style;
}
