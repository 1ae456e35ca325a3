#pragma once

#include <span>
#include <string_view>

// A word as tables have it, and the number that the game counts it as.
struct WordCode
{
	std::string_view word;
	int code = 0;
};

// 0 for a word that isn't there.
constexpr int codeOf(std::span<const WordCode> words, std::string_view word)
{
	for(const WordCode& known : words)
		if(known.word == word)
			return known.code;
	return 0;
}
