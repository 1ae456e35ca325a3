#pragma once

#include "Recipes.h"

#include <memory>

namespace packing {
// Draws one picture as its recipe says.
std::unique_ptr<Canvas> draw(const PictureRecipe& recipe);
// The file's bytes.
std::string encodePng(const Canvas& canvas);
// JPEG has no opacity: what is clear becomes white.
std::string encodeJpeg(const Canvas& canvas);

// Where a sheet's frames lie in its picture, in pixels.
struct SheetLayout
{
	int width = 0;
	int height = 0;
	std::vector<Rect> frames;
};

SheetLayout layOut(const SheetRecipe& sheet);
// The property list that goes with the picture.
std::string propertyList(const SheetRecipe& sheet, const SheetLayout& layout);
std::unique_ptr<Canvas> draw(const SheetRecipe& sheet, const SheetLayout& layout);
}
