#pragma once

#include "Canvas.h"

#include <string>

// Writing with the free faces of the system, as outlines on a cairo path.
namespace lettering {
// Adds the character's outline to the path, with the left end of its baseline at (x, y), and answers its advance.
// `size` is the height of a full-width character. What a face lacks comes from the printed ones.
double addCharacter(cairo_t* cairo, Canvas::Face face, char32_t character, double x, double y, double size);
double advance(Canvas::Face face, char32_t character, double size);
// The characters of a text in UTF-8; broken bytes are left out.
std::u32string characters(std::string_view words);
}
