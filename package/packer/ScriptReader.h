#pragma once

#include "Problems.h"
#include "SourceText.h"

#include <algorithm>
#include <cstdint>
#include <initializer_list>
#include <iterator>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace packing {
// A word of the scripts' language and the number that the game's files have for it.
using Choice = std::pair<std::string_view, int32_t>;

// Walks through a script line by line and word by word. What doesn't fit is reported with its line, and reading goes on
// with 0 or an empty text, so that one run finds every fault.
class ScriptReader
{
public:
	// `name` is the script's path below `scripts/`, without an ending.
	ScriptReader(std::string name, const std::string& file, std::vector<SourceLine> lines, Problems& problems);

	const std::string& name() const { return name_; }
	// The present line, for references and problems.
	const Place& place() const;
	void fail(const std::string& expected) { fail(place(), expected); }
	void fail(const Place& where, const std::string& expected);

	// Goes on to the next line; false behind the last one. Words that the old line still had are reported.
	bool next();
	// Reads all lines, each by the row of its first word. `words` names them in the report of another one.
	template <class Writer, size_t count>
	void readLines(
		Writer& writer, const std::pair<std::string_view, void (Writer::*)()> (&rows)[count], const std::string& words)
	{
		while(next())
		{
			const std::string first = word(words);
			const auto* row =
				std::find_if(std::begin(rows), std::end(rows), [&](const auto& one) { return one.first == first; });
			if(row != std::end(rows))
				(writer.*row->second)();
			else
			{
				fail(words);
				skip();
			}
		}
	}
	// Whether another line follows that belongs to this one, that is, stands further right than a head line.
	bool nextIsIndented() const;

	bool more() const { return word_ < words_.size(); }
	// The next word, without taking it.
	std::string_view peek() const { return more() ? std::string_view(words_[word_]) : std::string_view(); }
	// Leaves out what the line still has.
	void skip() { word_ = words_.size(); }
	// Takes the next word if it is this one.
	bool accept(std::string_view word);
	// The word that was taken last.
	std::string_view lastWord() const { return word_ > 0 ? std::string_view(words_[word_ - 1]) : std::string_view(); }
	// `what` names the missing thing in the report: "a stage folder". `\n` in a word is a line break.
	std::string word(const std::string& what);
	int32_t number(const std::string& what);
	// A number with up to two decimals, in hundredths.
	int32_t hundredths(const std::string& what);
	// One of these words, or a number.
	int32_t choice(const std::string& what, std::span<const Choice> choices);
	// The same for a word that was already taken.
	int32_t choiceOf(std::string_view word, const std::string& what, std::span<const Choice> choices);
	int32_t choice(const std::string& what, std::initializer_list<Choice> choices)
	{
		return choice(what, std::span(choices.begin(), choices.size()));
	}
	// A character by the prefix of its files, or by number.
	int32_t character();
	// Who travels, up to the line's end: bit n - 1 stands for character n.
	int32_t party();
	// The same for prefixes that were already taken.
	int32_t partyOf(const std::vector<std::string>& prefixes);
	// RRGGBB
	uint32_t colour();
	// `key=…` anywhere in the rest of the line is taken out; the fallback when it isn't there.
	std::string named(std::string_view key, std::string fallback = "");
	int32_t namedNumber(std::string_view key, int32_t fallback = 0);
	int32_t namedHundredths(std::string_view key, int32_t fallback = 0);
	// `key=RRGGBB`, white when it isn't there.
	uint32_t namedColour(std::string_view key);

	// The number of a character, or 0.
	static int32_t characterId(std::string_view prefix);
	static std::string_view characterPrefix(int32_t id);

private:
	uint32_t colourOf(const std::string& text, const std::string& what);

	std::string name_;
	std::vector<SourceLine> lines_;
	Problems& problems_;
	size_t next_ = 0;
	std::vector<std::string> words_;
	size_t word_ = 0;
	Place start_;
};
}
