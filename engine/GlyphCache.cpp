/*
 * Draws letters when they are first asked for and keeps them on square pages of four bytes a
 * pixel. On a miss glyph() has store() find room and copy the picture into the page's own memory;
 * the texture gets it at the next upload(). That call also ends a frame by counting frame_ up.
 * Pages are stamped with this count, and one that was used in the running frame isn't emptied to
 * make room.
 */
#include "GlyphCache.h"

#include <cmath>
#include <cstring>

namespace {
constexpr int side = 1024;
constexpr int rowBytes = side * 4;
// Beyond these pages those out of sight are emptied first.
constexpr size_t usualPages = 6;
constexpr float stepsOfPixel = 8;
constexpr float smallest = 4;
constexpr float largest = 240;
}

// A row of letters of about the same height.
struct GlyphCache::Shelf
{
	int y = 0;
	int height = 0;
	int used = 0;
};

struct GlyphCache::Page
{
	Ref<Texture> texture;
	std::vector<uint8_t> pixels;
	std::vector<Shelf> shelves;
	int64_t lastFrame = 0;
	// Rows that the graphics don't have yet.
	int changedFrom = side;
	int changedTo = 0;

	// A picture goes on the lowest shelf that is high enough but not much too high: for a height
	// of 20 that means 20 to 27. If none has room, a new shelf opens below the last one, and the
	// answer is false once that would leave the page.
	bool findRoom(int width, int height, Vec2& place)
	{
		Shelf* best = nullptr;
		for(Shelf& shelf : shelves)
			if(shelf.height >= height && shelf.height <= height + height / 4 + 2 && shelf.used + width <= side &&
				(!best || shelf.height < best->height))
				best = &shelf;
		if(!best)
		{
			const int y = shelves.empty() ? 0 : shelves.back().y + shelves.back().height;
			if(y + height > side || width > side)
				return false;
			best = &shelves.emplace_back(Shelf{y, height, 0});
		}
		place = {static_cast<float>(best->used), static_cast<float>(best->y)};
		best->used += width;
		return true;
	}

	void empty()
	{
		std::fill(pixels.begin(), pixels.end(), uint8_t(0));
		shelves.clear();
		// All rows count as changed, so that the old letters also vanish from the texture.
		changedFrom = 0;
		changedTo = side;
	}
};

// Never taken down: at the program's end the graphics are gone before it would be.
GlyphCache& GlyphCache::shared()
{
	static GlyphCache& cache = *new GlyphCache;
	return cache;
}

const Glyph& GlyphCache::glyph(Font& font, char32_t character, float pixels)
{
	// Steps are eighths of a pixel: 12.3 becomes step 98, which is drawn at 12.25. The largest
	// step is 1920, so it stays within the 16 bits that the key has between character and font.
	const auto step = static_cast<uint64_t>(std::lround(std::clamp(pixels, smallest, largest) * stepsOfPixel));
	const uint64_t key = static_cast<uint64_t>(font.id()) << 40 | step << 24 | character;
	const auto known = glyphs_.find(key);
	if(known != glyphs_.end())
	{
		if(known->second.page >= 0)
			pages_[known->second.page].lastFrame = frame_;
		return known->second;
	}
	const Glyph glyph = store(font.draw(character, static_cast<float>(step) / stepsOfPixel));
	// The reference outlasts later insertions into the map, but not the removal of its entry,
	// which generation() tells of.
	return glyphs_.emplace(key, glyph).first->second;
}

Glyph GlyphCache::store(const LetterPicture& picture)
{
	// Blanks and pictures larger than a page get page -1, and glyph() remembers that answer like
	// the others.
	if(picture.pixels.empty() || picture.width > side || picture.height > side)
		return {};
	Vec2 place;
	const int index = pageWithRoom(picture.width, picture.height, place);
	Page& page = pages_[index];
	const int x = static_cast<int>(place.x);
	const int y = static_cast<int>(place.y);
	for(int row = 0; row < picture.height; row++)
		std::memcpy(page.pixels.data() + static_cast<size_t>(y + row) * rowBytes + x * 4,
			picture.pixels.data() + static_cast<size_t>(row) * picture.width * 4,
			static_cast<size_t>(picture.width) * 4);
	page.changedFrom = std::min(page.changedFrom, y);
	page.changedTo = std::max(page.changedTo, y + picture.height);
	page.lastFrame = frame_;
	const auto width = static_cast<float>(picture.width);
	const auto height = static_cast<float>(picture.height);
	// With a top of 15 and a height of 20 the corner lies 5 below the pen.
	return {index, {place.x, place.y, width, height},
		{static_cast<float>(picture.left), static_cast<float>(picture.top) - height}};
}

int GlyphCache::pageWithRoom(int width, int height, Vec2& place)
{
	for(size_t i = pages_.size(); i > 0; i--)
		if(pages_[i - 1].findRoom(width, height, place))
			return static_cast<int>(i - 1);

	const auto oldest = std::min_element(
		pages_.begin(), pages_.end(), [](const Page& a, const Page& b) { return a.lastFrame < b.lastFrame; });
	// The count is tested first, because without pages there is no oldest one to look at. If even
	// the oldest was used in this frame, another page is added beyond the usual number.
	if(pages_.size() >= usualPages && oldest->lastFrame < frame_)
	{
		const int index = static_cast<int>(oldest - pages_.begin());
		// These entries must go before the page is filled anew, or they would show parts of other
		// letters.
		std::erase_if(glyphs_, [index](const auto& entry) { return entry.second.page == index; });
		oldest->empty();
		oldest->findRoom(width, height, place);
		generation_++;
		return index;
	}
	Page& page = pages_.emplace_back();
	page.pixels.resize(static_cast<size_t>(side) * rowBytes);
	page.texture = create<Texture>("letters", side, side, page.pixels.data());
	page.findRoom(width, height, place);
	return static_cast<int>(pages_.size() - 1);
}

const Texture& GlyphCache::use(int page)
{
	pages_[page].lastFrame = frame_;
	return *pages_[page].texture;
}

void GlyphCache::upload()
{
	for(Page& page : pages_)
	{
		if(page.changedFrom < page.changedTo)
			page.texture->update(0, page.changedFrom, side, page.changedTo - page.changedFrom,
				page.pixels.data() + static_cast<size_t>(page.changedFrom) * rowBytes);
		page.changedFrom = side;
		page.changedTo = 0;
	}
	frame_++;
}

void GlyphCache::clear()
{
	pages_.clear();
	glyphs_.clear();
	generation_++;
}
