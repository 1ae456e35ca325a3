#pragma once

#include <string_view>

namespace unicode {
// Takes the first character off a UTF-8 text that isn't empty. Bytes that make no character read as U+FFFD, one each.
inline char32_t take(std::string_view& text)
{
	constexpr char32_t broken = 0xfffd;
	const auto first = static_cast<unsigned char>(text.front());
	const size_t length = first < 0x80   ? 1
						  : first < 0xc2 ? 0
						  : first < 0xe0 ? 2
						  : first < 0xf0 ? 3
						  : first < 0xf5 ? 4
										 : 0;
	char32_t character = length < 2 ? first : first & (0x7fu >> length);
	bool whole = length > 0 && length <= text.size();
	for(size_t i = 1; whole && i < length; i++)
	{
		const auto next = static_cast<unsigned char>(text[i]);
		whole = (next & 0xc0) == 0x80;
		character = character << 6 | (next & 0x3f);
	}
	text.remove_prefix(whole ? length : 1);
	return whole ? character : broken;
}
}
