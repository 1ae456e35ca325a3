/*
 * Splits, joins, cuts and checks UTF-8 texts. Functions that count characters step from lead byte
 * to lead byte with characterLength and never check the bytes that follow, so the text must begin
 * at a character. Splitting and joining are the base for the line-breaking helpers, which put a
 * separator or every character on its own line.
 */
#include "VantoUtil.h"

#include <algorithm>

namespace {
// Bytes of the character that a lead byte announces.
size_t characterLength(char lead)
{
	// Made unsigned first, since a plain char may be negative from 0x80 up and would then pass as
	// a single byte. "あ" begins with 0xE3 and so takes 3 bytes.
	const auto byte = static_cast<unsigned char>(lead);
	return byte < 0x80 ? 1 : byte < 0xE0 ? 2 : byte < 0xF0 ? 3 : 4;
}

// Where the character of an index begins, or the text's end.
size_t characterStart(std::string_view text, int index)
{
	size_t position = 0;
	for(int i = 0; i < index && position < text.size(); ++i)
		position += characterLength(text[position]);
	// A last character that is cut short can carry the position past the end, where cutting the
	// text would fail. A negative index gives 0.
	return std::min(position, text.size());
}

std::string lineBreak(int indent)
{
	return "\n" + std::string(static_cast<size_t>(std::max(indent, 0)), ' ');
}
}

std::vector<std::string> VantoUtil::splitString(std::string_view text, std::string_view separator)
{
	std::vector<std::string> pieces;
	// An empty separator is found at 0 again and again and would never let the loop end, so the
	// text stays one piece. With "," the text ",a,,b," gives "", "a", "" and "b".
	size_t end = separator.empty() ? std::string_view::npos : text.find(separator);
	while(end != std::string_view::npos)
	{
		pieces.emplace_back(text.substr(0, end));
		text.remove_prefix(end + separator.size());
		end = text.find(separator);
	}
	if(!text.empty())
		pieces.emplace_back(text);
	return pieces;
}

std::string VantoUtil::joinArray(const std::vector<std::string>& pieces, std::string_view separator)
{
	std::string text;
	for(const std::string& piece : pieces)
	{
		// Compares addresses, not contents, so a later piece equal to the first still gets its
		// separator.
		if(&piece != &pieces.front())
			text += separator;
		text += piece;
	}
	return text;
}

std::string VantoUtil::changeSeparatorToChLine(std::string_view text, std::string_view separator, int indent)
{
	return joinArray(splitString(text, separator), lineBreak(indent));
}

void VantoUtil::separateStringByPos(std::string_view text, int position, std::vector<std::string>& pieces)
{
	constexpr size_t kanjiLength = 3;
	// The position counts characters of three bytes each, so it fits pure kana and kanji; one-byte
	// letters would shift the cut.
	const size_t cut = std::min(kanjiLength * static_cast<size_t>(std::max(position, 0)), text.size());
	pieces.clear();
	if(cut > 0)
		pieces.emplace_back(text.substr(0, cut));
	// Added even when empty, so a cut at the very end gives two pieces, and a position of 0 gives
	// just one.
	pieces.emplace_back(text.substr(cut));
}

int VantoUtil::getUTF8Strlen(std::string_view text)
{
	int count = 0;
	for(size_t position = 0; position < text.size(); position += characterLength(text[position]))
		++count;
	return count;
}

std::string VantoUtil::createMultiSubStr(std::string_view text, int start, int count)
{
	text.remove_prefix(characterStart(text, start));
	// The count is measured from the new start, and 0 means everything up to the end.
	return std::string(count == 0 ? text : text.substr(0, characterStart(text, count)));
}

std::string VantoUtil::createChLineString(std::string_view text, int position, int indent)
{
	// Position 0 means no break at all, while one past the end puts the break after the text.
	if(position == 0)
		return std::string(text);
	const size_t cut = characterStart(text, position);
	return std::string(text.substr(0, cut)) + lineBreak(indent) + std::string(text.substr(cut));
}

std::vector<std::string> VantoUtil::createSeparatedMultiStr(std::string_view text)
{
	std::vector<std::string> characters;
	while(!text.empty())
	{
		const size_t length = std::min(characterLength(text[0]), text.size());
		characters.emplace_back(text.substr(0, length));
		text.remove_prefix(length);
	}
	return characters;
}

std::string VantoUtil::createVerticalJPString(std::string_view text)
{
	return joinArray(createSeparatedMultiStr(text), "\n");
}

bool VantoUtil::checkStringStartWith(std::string_view text, std::string_view prefix)
{
	return text.starts_with(prefix);
}

bool VantoUtil::findString(std::string_view text, std::string_view part)
{
	return text.find(part) != std::string_view::npos;
}

bool VantoUtil::isContainStringInArray(const std::vector<std::string>& list, std::string_view text)
{
	return std::find(list.begin(), list.end(), text) != list.end();
}

bool VantoUtil::isErrorTextForEisu(std::string_view text)
{
	// True when each byte is a visible ASCII character; a space or a kana makes it false, and an
	// empty text passes.
	return std::all_of(text.begin(), text.end(), [](char letter) { return letter >= 0x21 && letter <= 0x7E; });
}

// True for an empty text or one with a listed symbol, the space among them.
bool VantoUtil::isErrorTextForMeta(std::string_view text)
{
	// All of them but the backslash.
	constexpr std::string_view symbols = R"([]/!"#$%&'()*+,-.:;<=>?@~^_`{|} )";
	return text.empty() || text.find_first_of(symbols) != std::string_view::npos;
}
