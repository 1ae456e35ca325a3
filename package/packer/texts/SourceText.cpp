/*
 * Reads source texts and cuts them into pieces. readLines loads a file through readFile, drops
 * comments and empty lines and keeps each line's number and whether it was indented. splitWords
 * and splitAt then divide a line, and the number functions take a piece as a whole or refuse it.
 */
#include "SourceText.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <fstream>

namespace packing {
namespace {
// The \r is there because lines are split at \n alone; files with Windows line ends then read the
// same.
constexpr std::string_view blanks = " \t\r";

// The line up to its comment.
std::string_view withoutComment(std::string_view line)
{
	// `a #b` is cut before the `#`, while `a#b` and `"a #b"` stay whole.
	bool quoted = false;
	for(size_t i = 0; i < line.size(); i++)
	{
		if(line[i] == '"')
			quoted = !quoted;
		const bool opens = i == 0 || blanks.find(line[i - 1]) != std::string_view::npos;
		if(line[i] == '#' && !quoted && opens)
			return line.substr(0, i);
	}
	return line;
}

template <class Number>
std::optional<Number> parse(std::string_view text)
{
	Number value = 0;
	const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
	// The number has to fill the text: `12px`, ` 12`, `+5` and an empty text are refused, and so
	// is a value that doesn't fit the type.
	if(error != std::errc() || end != text.data() + text.size())
		return std::nullopt;
	return value;
}
}

std::optional<std::string> readFile(const std::filesystem::path& path)
{
	std::error_code error;
	const auto size = std::filesystem::file_size(path, error);
	std::ifstream stream(path, std::ios::binary);
	if(error || !stream)
		return std::nullopt;
	std::string content(size, '\0');
	stream.read(content.data(), static_cast<std::streamsize>(content.size()));
	return content;
}

std::vector<SourceLine> readLines(const std::filesystem::path& path, Problems& problems)
{
	const auto content = readFile(path);
	if(!content)
	{
		problems.add({path.string()}, "expected a file that can be read");
		return {};
	}
	std::vector<SourceLine> lines;
	int number = 0;
	for(const auto& whole : splitAt(*content, '\n'))
	{
		// Counted before empty lines are skipped, so that problems name the line as an editor
		// shows it.
		number++;
		const std::string_view line = withoutComment(whole);
		const size_t first = line.find_first_not_of(blanks);
		if(first == std::string_view::npos)
			continue;
		const size_t last = line.find_last_not_of(blanks);
		lines.push_back({{path.string(), number}, first > 0, std::string(line.substr(first, last + 1 - first))});
	}
	return lines;
}

std::vector<std::string> splitWords(std::string_view text)
{
	std::vector<std::string> words;
	std::string word;
	bool quoted = false;
	// Tells an empty word from none: `""` gives one empty word, two blanks in a row give nothing.
	// Quotes inside a word just join, so `a"b c"d` is the word `ab cd`.
	bool begun = false;
	for(const char letter : text)
	{
		const bool blank = blanks.find(letter) != std::string_view::npos;
		if(letter == '"')
		{
			quoted = !quoted;
			begun = true;
		}
		else if(blank && !quoted)
		{
			if(begun)
				words.push_back(std::move(word));
			// A string that has been moved from holds an unspecified value, so it is emptied
			// before the next word.
			word.clear();
			begun = false;
		}
		else
		{
			word += letter;
			begun = true;
		}
	}
	if(begun)
		words.push_back(std::move(word));
	return words;
}

// There is one part more than there are separators, so the result is never empty and callers may
// read parts[0] unchecked. `a,,b` gives `a`, an empty part and `b`.
std::vector<std::string> splitAt(std::string_view text, char separator)
{
	std::vector<std::string> parts;
	size_t from = 0;
	for(size_t at = text.find(separator); at != std::string_view::npos; at = text.find(separator, from))
	{
		parts.emplace_back(text.substr(from, at - from));
		from = at + 1;
	}
	parts.emplace_back(text.substr(from));
	return parts;
}

std::optional<double> toNumber(std::string_view text)
{
	return parse<double>(text);
}

std::optional<int> toInt(std::string_view text)
{
	return parse<int>(text);
}

std::optional<int> toHundredths(std::string_view text)
{
	// A hundred times this is 2000000000, which still fits into a 32-bit int.
	constexpr double largest = 20000000;
	const auto number = toNumber(text);
	if(!number || std::abs(*number) > largest)
		return std::nullopt;
	const double hundredths = std::round(*number * 100);
	// 1.15 * 100 is a hair below 115 in binary, so a small error is forgiven. 1.234 misses by 0.4
	// and is refused, and a NaN fails the comparison.
	return std::abs(*number * 100 - hundredths) < 1e-6 ? std::optional(static_cast<int>(hundredths)) : std::nullopt;
}

std::vector<std::filesystem::path> filesBelow(const std::filesystem::path& folder, std::string_view ending)
{
	std::vector<std::filesystem::path> files;
	std::error_code error;
	// With the error code, a folder that can't be opened gives an empty list instead of an
	// exception.
	for(const auto& entry : std::filesystem::recursive_directory_iterator(folder, error))
	{
		if(entry.is_regular_file() && entry.path().filename().string().ends_with(ending))
			files.push_back(entry.path());
	}
	std::sort(files.begin(), files.end());
	return files;
}
}
