#pragma once

#include <optional>
#include <string>
#include <string_view>

// Bytes as plain letters: the standard alphabet with "=" at the end, no line breaks.
namespace base64 {
std::string encode(std::string_view bytes);
// Nothing when the text isn't whole or holds other characters.
std::optional<std::string> decode(std::string_view text);
}
