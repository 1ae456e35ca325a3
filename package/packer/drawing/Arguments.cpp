/*
 * Sorts a recipe's words into plain and keyed ones and looks them up. The views it hands out point
 * into its own strings, so they mustn't outlive the object.
 */
#include "Arguments.h"

#include "SourceText.h"

Arguments::Arguments(std::vector<std::string> words)
{
	for(auto& word : words)
	{
		const size_t equals = word.find('=');
		// A word that begins with `=` has no key and counts as plain.
		const bool keyed = equals != std::string::npos && equals > 0;
		(keyed ? keyed_ : plain_).push_back(std::move(word));
	}
}

std::string_view Arguments::word(size_t index, std::string_view fallback) const
{
	// Keyed words don't count: in `a k=1 b`, word 1 is `b`.
	return index < plain_.size() ? std::string_view(plain_[index]) : fallback;
}

double Arguments::number(size_t index, double fallback) const
{
	return packing::toNumber(word(index)).value_or(fallback);
}

std::string_view Arguments::named(std::string_view key, std::string_view fallback) const
{
	for(const std::string_view word : keyed_)
	{
		// The first match wins, and only the first `=` splits: `k=a=b` gives `a=b`.
		if(word.size() > key.size() && word.starts_with(key) && word[key.size()] == '=')
			return word.substr(key.size() + 1);
	}
	return fallback;
}

double Arguments::namedNumber(std::string_view key, double fallback) const
{
	return packing::toNumber(named(key)).value_or(fallback);
}
