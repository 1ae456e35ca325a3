#pragma once

#include "InterfaceOrnaments.h"

namespace ui {

// Draws a small coloured picture with an ink outline, `size` high, with its middle at (x, y). The names stand in the
// table of the source; an unknown one draws nothing.
void symbol(Canvas& canvas, std::string_view name, double x, double y, double size);
bool isSymbol(std::string_view name);
// What a recipe wants behind `symbol=`, if there is no such picture.
std::string_view unknownSymbol(const Arguments& arguments);
// The signs of the five elements (earth, fire, water, wood, metal) in one colour.
void elementSign(Canvas& canvas, std::string_view element, double x, double y, double size, Paint paint);

}
