#pragma once

#include <string>
#include <string_view>
#include <vector>

// The words that follow a painter's name in a recipe: plain ones by their place, `key=value` ones by key.
class Arguments
{
public:
	Arguments() = default;
	explicit Arguments(std::vector<std::string> words);

	// The plain word at a place, or the fallback.
	std::string_view word(size_t index, std::string_view fallback = "") const;
	double number(size_t index, double fallback = 0) const;
	// The value behind a key, or the fallback.
	std::string_view named(std::string_view key, std::string_view fallback = "") const;
	double namedNumber(std::string_view key, double fallback = 0) const;
	size_t count() const { return plain_.size(); }

private:
	std::vector<std::string> plain_;
	std::vector<std::string> keyed_;
};
