/*
 * Reads a script line by line and word by word. next loads a line into words_; the plain readers
 * take words from the front by moving word_, and the named ones take a key=value out from wherever
 * it stands among the rest. A failed read reports a problem and still answers with a value, so one
 * pass can report many. Words left over are reported by the following call of next, so the last
 * line is checked only by the call that answers false.
 */
#include "ScriptReader.h"

#include "CharaDrawTable.h"

#include <algorithm>
#include <optional>

namespace packing {
namespace {
// `\n` as it is typed becomes a line break.
std::string withBreaks(std::string_view text)
{
	std::string broken;
	for(size_t i = 0; i < text.size(); i++)
	{
		const bool escape = text.substr(i, 2) == "\\n";
		broken += escape ? '\n' : text[i];
		i += escape ? 1 : 0;
	}
	return broken;
}
}

ScriptReader::ScriptReader(std::string name, const std::string& file, std::vector<SourceLine> lines, Problems& problems)
	: name_(std::move(name)), lines_(std::move(lines)), problems_(problems), start_{file, 1}
{}

const Place& ScriptReader::place() const
{
	return next_ == 0 ? start_ : lines_[next_ - 1].place;
}

void ScriptReader::fail(const Place& where, const std::string& expected)
{
	problems_.add(where, "expected " + expected);
}

bool ScriptReader::next()
{
	if(more())
		fail("the line's end, not " + words_[word_]);
	words_.clear();
	word_ = 0;
	if(next_ == lines_.size())
		return false;
	words_ = splitWords(lines_[next_++].text);
	return true;
}

bool ScriptReader::nextIsIndented() const
{
	return next_ < lines_.size() && lines_[next_].indented;
}

bool ScriptReader::accept(std::string_view word)
{
	if(peek() != word)
		return false;
	word_++;
	return true;
}

std::string ScriptReader::word(const std::string& what)
{
	if(more())
		return withBreaks(words_[word_++]);
	fail(what);
	return {};
}

int32_t ScriptReader::number(const std::string& what)
{
	const auto value = toInt(peek());
	if(!value)
		fail(what + " (a whole number)");
	// A wrong word is passed as well, so it is reported once and the next read starts behind it.
	word_ += more() ? 1 : 0;
	return value.value_or(0);
}

int32_t ScriptReader::hundredths(const std::string& what)
{
	const auto value = toHundredths(peek());
	if(!value)
		fail(what + " (a number with at most two decimals)");
	word_ += more() ? 1 : 0;
	return value.value_or(0);
}

int32_t ScriptReader::choice(const std::string& what, std::span<const Choice> choices)
{
	const int32_t value = choiceOf(peek(), what, choices);
	word_ += more() ? 1 : 0;
	return value;
}

int32_t ScriptReader::choiceOf(std::string_view word, const std::string& what, std::span<const Choice> choices)
{
	const auto found = std::find_if(choices.begin(), choices.end(), [&](const Choice& c) { return c.first == word; });
	// A listed word wins; otherwise a whole number is taken as it stands, even when no choice has
	// it.
	const auto value = found != choices.end() ? std::optional(found->second) : toInt(word);
	if(!value)
	{
		std::string known = what + ", one of";
		for(const auto& choice : choices)
			known.append(" ").append(choice.first);
		fail(known);
	}
	return value.value_or(0);
}

int32_t ScriptReader::character()
{
	const std::string name = word("a character");
	const int32_t id = toInt(name).value_or(characterId(name));
	// A typed 0 is allowed, and an empty name has already been reported by word.
	if(id == 0 && name != "0" && !name.empty())
		fail("a character's prefix, not " + name);
	return id;
}

int32_t ScriptReader::party()
{
	std::vector<std::string> prefixes;
	// Takes all that is left of the line, so keys must be asked for before.
	while(more())
		prefixes.push_back(word("a character"));
	return partyOf(prefixes);
}

int32_t ScriptReader::partyOf(const std::vector<std::string>& prefixes)
{
	constexpr int32_t travellers = 20;
	// Character 1 gets the lowest bit, so ids 1 and 3 give 5. A prefix named twice counts once; an
	// unknown one has id 0 and is refused.
	uint32_t mask = 0;
	for(const std::string& prefix : prefixes)
	{
		const int32_t id = characterId(prefix);
		if(id < 1 || id > travellers)
			fail("the prefix of a character who can travel, not " + prefix);
		else
			mask |= 1U << (id - 1);
	}
	return static_cast<int32_t>(mask);
}

uint32_t ScriptReader::colour()
{
	return colourOf(word("a colour"), "RRGGBB");
}

uint32_t ScriptReader::colourOf(const std::string& text, const std::string& what)
{
	// With six hexadecimal digits made sure of, stoul can't throw. ff8000 gives 16744448.
	if(text.size() == 6 && text.find_first_not_of("0123456789abcdefABCDEF") == std::string::npos)
		return static_cast<uint32_t>(std::stoul(text, nullptr, 16));
	fail(what + ", not " + text);
	return 0;
}

std::string ScriptReader::named(std::string_view key, std::string fallback)
{
	for(size_t i = word_; i < words_.size(); i++)
	{
		// The equals sign must follow the key at once, so the key x doesn't take xy=3.
		if(!words_[i].starts_with(key) || words_[i].size() <= key.size() || words_[i][key.size()] != '=')
			continue;
		fallback = withBreaks(std::string_view(words_[i]).substr(key.size() + 1));
		// Once taken out, the word can't be read as a plain one or count as left over. A second
		// word with the same key stays.
		words_.erase(words_.begin() + static_cast<std::ptrdiff_t>(i));
		break;
	}
	return fallback;
}

int32_t ScriptReader::namedNumber(std::string_view key, int32_t fallback)
{
	const std::string text = named(key);
	// An empty value counts like a missing key.
	const auto value = text.empty() ? fallback : toInt(text);
	if(!value)
		fail(std::string(key) + "= with a whole number");
	return value.value_or(fallback);
}

int32_t ScriptReader::namedHundredths(std::string_view key, int32_t fallback)
{
	const std::string text = named(key);
	const auto value = text.empty() ? fallback : toHundredths(text);
	if(!value)
		fail(std::string(key) + "= with a number of at most two decimals");
	return value.value_or(fallback);
}

uint32_t ScriptReader::namedColour(std::string_view key)
{
	// A missing key gives white, but an empty value is a problem here.
	return colourOf(named(key, "ffffff"), std::string(key) + "=RRGGBB");
}

int32_t ScriptReader::characterId(std::string_view prefix)
{
	for(const auto& row : charaDrawTable())
	{
		if(row.charaPrefix == prefix)
			return row.charaId;
	}
	return 0;
}

std::string_view ScriptReader::characterPrefix(int32_t id)
{
	for(const auto& row : charaDrawTable())
		if(row.charaId == id)
			return row.charaPrefix;
	return {};
}
}
