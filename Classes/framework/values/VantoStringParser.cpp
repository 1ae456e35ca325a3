/*
 * Cuts and cleans texts, and reads key=value lines and tagged scripts. The script readers share
 * `tagContents`, which returns what stands behind a tag word; each then picks its names or paths
 * and adds them through `addOnce`, so they keep the order of first appearance. Text that doesn't
 * fit the expected form is skipped without an error.
 */
#include "VantoStringParser.h"

#include "VantoUtil.h"

#include <algorithm>

namespace {
constexpr std::string_view digits = "0123456789";

bool isDigit(std::string_view text, size_t place)
{
	// The range is tested first, so callers may ask for a place behind the end.
	return place < text.size() && digits.find(text[place]) != std::string_view::npos;
}

size_t digitsEnd(std::string_view text, size_t place)
{
	// Gives `place` itself when no digit stands there, and the text's size when digits run to the
	// end.
	return std::min(text.find_first_not_of(digits, place), text.size());
}

void addOnce(std::vector<std::string>& list, std::string_view text)
{
	if(!VantoUtil::isContainStringInArray(list, text))
		list.emplace_back(text);
}

// What follows each tag word of a script, up to the tag's end, without the blanks around it.
std::vector<std::string> tagContents(std::string_view script, std::string_view tag)
{
	std::vector<std::string> contents;
	for(size_t place = script.find(tag); place != std::string_view::npos; place = script.find(tag, place))
	{
		// Stepping over the tag word keeps the loop from finding the same tag again.
		place += tag.size();
		// Ends at the next tag of the same kind, so one without its '>' can't swallow its
		// successor. For the last tag the count is far too large, and `substr` cuts it to the end.
		const std::string_view rest = script.substr(place, script.find(tag, place) - place);
		contents.push_back(VantoStringParser::trimString(rest.substr(0, rest.find('>'))));
	}
	return contents;
}
}

std::string VantoStringParser::trimString(std::string_view text, std::string_view characters)
{
	const size_t start = text.find_first_not_of(characters);
	if(start == std::string_view::npos)
		return {};
	return std::string(text.substr(start, text.find_last_not_of(characters) - start + 1));
}

std::string VantoStringParser::removeSomeChara(std::string_view text, std::string_view part)
{
	return VantoUtil::joinArray(VantoUtil::splitString(text, part), "");
}

std::string VantoStringParser::replaceSomeChara(std::string_view text, std::string_view from, std::string_view to)
{
	std::string changed(text);
	// What holds the old part itself would be found again and again.
	const size_t step = VantoUtil::findString(to, from) ? to.size() : 0;
	// With step 0 the search resumes at the same place and also catches what the replacement has
	// just formed: "ab" to "a" turns "abb" into "ab" and then "a". An empty `from` changes
	// nothing.
	for(size_t place = from.empty() ? std::string::npos : changed.find(from); place != std::string::npos;
		place = changed.find(from, place + step))
		changed.replace(place, from.size(), to);
	return changed;
}

std::string VantoStringParser::getFileNameFromFilePath(std::string_view path, std::string_view extension)
{
	const std::vector<std::string> parts = VantoUtil::splitString(path, "/");
	return parts.empty() ? std::string() : removeSomeChara(parts.back(), extension);
}

std::map<std::string, std::string> VantoStringParser::parseHashTypeString(std::string_view text)
{
	std::map<std::string, std::string> values;
	for(const std::string& whole : VantoUtil::splitString(text, "\n"))
	{
		const std::string line = trimString(whole);
		const std::vector<std::string> parts = VantoUtil::splitString(line, "=");
		// Only a line with exactly one key and one value counts, so "a=b=c" is left out. A
		// repeated key keeps its last value.
		if(line.size() > 1 && !line.starts_with("//") && parts.size() == 2)
			values[trimString(parts[0])] = trimString(parts[1]);
	}
	return values;
}

std::string VantoStringParser::wrapLongText(std::string_view text, int limit, std::string_view suffix)
{
	// A negative limit means no limit. The limit counts characters, not bytes, and the suffix
	// comes on top of it; 0 leaves the suffix alone.
	if(limit < 0 || VantoUtil::getUTF8Strlen(text) <= limit)
		return std::string(text);
	return (limit == 0 ? std::string() : VantoUtil::createMultiSubStr(text, 0, limit)) + std::string(suffix);
}

std::string VantoStringParser::getOnlyNumber(std::string_view text, bool decimal)
{
	// Only digits at the very start count: "12ab" gives "12", "ab12" gives "".
	if(!decimal)
		return std::string(text.substr(0, digitsEnd(text, 0)));
	const auto isPoint = [&](size_t place) { return place < text.size() && text[place] == '.'; };
	// Tries each place as the start of a number, so "x-3.5y" gives "-3.5".
	for(size_t start = 0; start < text.size(); ++start)
	{
		const bool sign = text[start] == '+' || text[start] == '-';
		const size_t whole = digitsEnd(text, start + (sign ? 1 : 0));
		// A point belongs to the number only with a digit behind it: "7." gives "7", ".5" stays
		// whole.
		const bool fraction = isPoint(whole) && isDigit(text, whole + 1);
		const size_t end = fraction ? digitsEnd(text, whole + 1) : whole;
		// A lone sign also moves `end` on, so the last character must be a digit. If no place
		// fits, the whole text is returned.
		if(end > start && isDigit(text, end - 1))
			return std::string(text.substr(start, end - start));
	}
	return std::string(text);
}

std::vector<std::string> VantoStringParser::extractTagContent(std::string_view text)
{
	const size_t open = text.find('<');
	const size_t start = open == std::string_view::npos ? 0 : open + 1;
	const size_t close = text.find('>');
	// A missing '>', or one before the start, lets the content run to the end of the text.
	const size_t length = close == std::string_view::npos || close < start ? std::string_view::npos : close - start;
	std::vector<std::string> words = VantoUtil::splitString(text.substr(start, length), " ");
	// Blanks in a row leave empty words behind.
	std::erase(words, "");
	return words;
}

void VantoStringParser::parseOneTag(std::string_view word, std::string& key, std::string& value)
{
	const std::vector<std::string> parts = VantoUtil::splitString(word, "=");
	// A missing part leaves the caller's string as it was, so defaults can be set beforehand.
	if(!parts.empty())
		key = trimString(parts[0]);
	if(parts.size() > 1)
		value = trimString(parts[1]);
}

std::vector<std::string> VantoStringParser::parseSubEffectData(std::string_view script)
{
	std::vector<std::string> names;
	for(const std::string& content : tagContents(script, "<CALL_EFFECT"))
	{
		// Only the first word matters: "NAME=fire X=1" gives "fire".
		const std::vector<std::string> parts = VantoUtil::splitString(content.substr(0, content.find(' ')), "=");
		if(content.starts_with("NAME") && parts.size() > 1)
			addOnce(names, parts[1]);
	}
	return names;
}

std::vector<std::string> VantoStringParser::parseImageData(std::string_view script)
{
	std::vector<std::string> paths;
	for(const std::string& content : tagContents(script, "<IMAGE"))
	{
		if(!content.starts_with('='))
			continue;
		// One less because the '=' is dropped: in "=a.png 1" the blank is at 6, and 5 characters
		// remain. Without a blank the rest is taken.
		const std::string path = content.substr(1, content.find(' ') - 1);
		if(!path.starts_with("Images/util"))
			addOnce(paths, path);
	}
	return paths;
}

std::vector<std::string> VantoStringParser::parseBgData(std::string_view script)
{
	std::vector<std::string> names;
	for(const std::string& content : tagContents(script, "<BG"))
	{
		// A longer tag word that begins with "<BG" has no '=' right behind it and is passed over
		// like CLEAR. Unlike an image path, the name may contain blanks.
		const std::string name = content.starts_with('=') ? trimString(std::string_view(content).substr(1)) : "CLEAR";
		if(name != "CLEAR")
			addOnce(names, name);
	}
	return names;
}

std::vector<std::string> VantoStringParser::parseSoundData(std::string_view)
{
	return {};
}
