#pragma once

#include "Typeface.h"

#include <string_view>

// All faces that were opened, by their files.
namespace typefaces {
// A face of the package, or null; what is wrong with it is written to the log once.
const Typeface* packaged(std::string_view path);
// The packaged Japanese face, or any installed one.
const Typeface* standard();
// A face that has the character: the packaged Japanese one, then any that is installed. Null when none has it.
const Typeface* withCharacter(char32_t character);
}
