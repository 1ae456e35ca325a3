#pragma once

#include "Font.h"
#include "Texture.h"

#include <unordered_map>

// Where a letter stands on the pages of the cache.
struct Glyph
{
	// -1 for a blank.
	int page = -1;
	// On the page, in pixels.
	Rect source;
	// Its lower left corner from the pen, in pixels, y upward.
	Vec2 corner;
};

// Pictures of letters at the sizes at which they are shown, drawn when they are first needed. When the pages are full,
// the one that was out of sight for longest is emptied.
class GlyphCache
{
public:
	static GlyphCache& shared();

	// For an em of so many pixels, which is rounded to a step.
	const Glyph& glyph(Font& font, char32_t character, float pixels);
	// The texture of a page that is drawn now.
	const Texture& use(int page);
	// Grows whenever glyphs lose their place; whoever kept some asks again.
	int generation() const { return generation_; }
	// Brings new letters to the graphics; once a frame, before it is drawn.
	void upload();
	void clear();

private:
	struct Page;
	struct Shelf;

	Glyph store(const LetterPicture& picture);
	int pageWithRoom(int width, int height, Vec2& place);

	std::unordered_map<uint64_t, Glyph> glyphs_;
	std::vector<Page> pages_;
	int generation_ = 0;
	int64_t frame_ = 0;
};
