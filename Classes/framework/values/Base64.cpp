/*
 * Turns bytes into base64 text and back, collecting bits in an integer and taking them out in
 * sixes or eights. Both directions rest on one alphabet, from which the reverse table is built at
 * compile time.
 */
#include "Base64.h"

#include <array>
#include <cstdint>

namespace {
constexpr std::string_view letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
// Real values end at 63, so 64 can mark everything else.
constexpr uint8_t noLetter = 64;

constexpr std::array<uint8_t, 256> values = [] {
	std::array<uint8_t, 256> table = {};
	table.fill(noLetter);
	for(size_t i = 0; i < letters.size(); ++i)
		table[static_cast<uint8_t>(letters[i])] = static_cast<uint8_t>(i);
	return table;
}();
}

std::string base64::encode(std::string_view bytes)
{
	std::string text;
	text.reserve((bytes.size() + 2) / 3 * 4);
	for(size_t i = 0; i < bytes.size(); i += 3)
	{
		const std::string_view part = bytes.substr(i, 3);
		uint32_t bits = 0;
		for(size_t k = 0; k < 3; ++k)
			bits = bits << 8 | (k < part.size() ? static_cast<uint8_t>(part[k]) : 0u);
		// Two bytes fill three letters and one "=": "Ma" becomes "TWE=". One byte gives two
		// letters and "==".
		for(size_t k = 0; k < 4; ++k)
			text += k <= part.size() ? letters[bits >> (18 - 6 * k) & 63] : '=';
	}
	return text;
}

std::optional<std::string> base64::decode(std::string_view text)
{
	if(text.size() % 4 != 0)
		return std::nullopt;
	for(int fill = 0; fill < 2 && text.ends_with('='); ++fill)
		text.remove_suffix(1);

	std::string bytes;
	bytes.reserve(text.size() * 3 / 4);
	uint32_t bits = 0;
	int count = 0;
	for(const char letter : text)
	{
		const uint8_t value = values[static_cast<uint8_t>(letter)];
		if(value == noLetter)
			return std::nullopt;
		bits = bits << 6 | value;
		count += 6;
		if(count < 8)
			continue;
		count -= 8;
		// The cast keeps the lowest eight bits, so older ones may stay above. For "TWE" 18 bits
		// give two bytes, and the 2 left over are dropped.
		bytes += static_cast<char>(bits >> count);
	}
	return bytes;
}
