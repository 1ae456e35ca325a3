#pragma once

#include "Geometry.h"

#include <optional>
#include <string>
#include <string_view>

// How the letters of a ".fnt" file look. The file is text in the usual form of bitmap fonts:
//   info face=FILE size=N
//   common lineHeight=N scaleW=N scaleH=N
//   style fill=RRGGBB[-RRGGBB] outline=RRGGBB width=N shadow=RRGGBB dx=N dy=N sunk=1 bold=1
// Lengths are the font's own pixels, and every key of the last line may be left out. Instead of a picture with the
// letters the face stands beside the file, and the letters are drawn from it when they are needed.
struct FontStyle
{
	std::string face;
	float size = 0;
	// 0 takes the face's own.
	float lineHeight = 0;
	// Runs from the top of the letters to their bottom.
	Colour fillTop = white;
	Colour fillBottom = white;
	Colour outline = black;
	float outlineWidth = 0;
	std::optional<Colour> shadow;
	// To the right and down.
	Vec2 shadowOffset;
	// As if pressed into the ground.
	bool sunk = false;
	bool bold = false;
};

// Empty when the text isn't a style.
std::optional<FontStyle> readFontStyle(std::string_view text);
