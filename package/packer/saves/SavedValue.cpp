/*
 * Turns the words of one line into a key with a typed value, trying the forms in turn: bits, one
 * plain word, then a map. A malformed part gives nothing at all instead of half a value.
 */
#include "SavedValue.h"

#include "SourceText.h"

namespace packing {
namespace {
constexpr std::string_view bits = "bits:";

Data numberOrText(std::string_view word)
{
	const auto number = toInt(word);
	return number ? Data(*number) : Data(word);
}
}

std::optional<SavedValue> readSavedValue(const std::vector<std::string>& words)
{
	if(words.size() < 2)
		return {};
	if(words[1].starts_with(bits))
	{
		// `bits:1,2` gives 2 | 4 = 6. The number is unsigned so that place 31 can be shifted too;
		// it makes the saved int negative.
		unsigned number = 0;
		for(const std::string& bit : splitAt(std::string_view(words[1]).substr(bits.size()), ','))
			if(const auto place = toInt(bit); place && *place >= 0 && *place < 32)
				number |= 1u << *place;
			else
				return {};
		return SavedValue{words[0], static_cast<int>(number)};
	}
	if(words.size() == 2 && words[1].find('=') == std::string::npos)
	{
		const Data value = numberOrText(words[1]);
		return SavedValue{words[0], value, value.isNumber() ? VantoUtil::Number : VantoUtil::Text};
	}
	Params map;
	for(size_t i = 1; i < words.size(); ++i)
	{
		// Only the first `=` divides, so a value may contain more of them. A repeated name keeps
		// its last value.
		const size_t equals = words[i].find('=');
		if(equals == std::string::npos || equals == 0)
			return {};
		map[words[i].substr(0, equals)] = numberOrText(std::string_view(words[i]).substr(equals + 1));
	}
	return SavedValue{words[0], map, VantoUtil::Map};
}
}
