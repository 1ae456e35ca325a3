#pragma once

#include "Sprite.h"

#include <string_view>

// One letter cut out of a font's page, and how it lies in a square cell. Small letters are drawn smaller, dashes in
// vertical text are turned.
struct FontLetter
{
	// Empty for a letter that the page doesn't have.
	Ref<Sprite> sprite;
	// In pixels of the page.
	Rect rect;
	// As drawn, in logical points.
	Size size;
	// From the cell's middle.
	Vec2 offset;

	static FontLetter cut(std::string_view fontFile, std::string_view letter, float cellSize, bool isVertical);
	// Puts the sprite into the cell with that middle.
	void placeIn(Vec2 cellCentre) const;
};
