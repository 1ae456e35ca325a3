/*
 * Draws a run of letters with pictures from the shared glyph cache. draw finds how many pixels a
 * point takes, choose settles the scale the pictures should have, and make builds the pieces anew
 * when needed. drawPieces then shows those same pieces, first for a shadow, then for the letters.
 * Their places are kept in points, so they also fit under a scale they weren't made for.
 */
#include "TextRun.h"

#include "GlyphCache.h"
#include "Renderer.h"

#include <cmath>

namespace {
// While the size changes, pictures serve from this share of their own size up to its inverse.
constexpr float stretch = 0.6f;

bool same(float a, float b)
{
	return std::abs(a - b) <= 1e-4f * std::max(a, b);
}
}

void TextRun::clear()
{
	letters_.clear();
	made_ = false;
}

void TextRun::setFont(Font& font, float size)
{
	font_ = &font;
	size_ = size;
	made_ = false;
}

void TextRun::choose(float scale)
{
	const bool rests = lastScale_ == 0 || same(scale, lastScale_);
	// With pictures made at 2, a scale gliding to 3 keeps them, as 3 > 1.2 and 1.8 < 2; 3.5 gives
	// 2.1 and has them made at once. If 3 comes twice in a row, it rests, and they are made for 3.
	const bool serves = madeScale_ > 0 && scale > madeScale_ * stretch && scale * stretch < madeScale_;
	const float wanted = same(scale, madeScale_) || (serves && !rests) ? madeScale_ : scale;
	if(!made_ || wanted != madeScale_ || generation_ != GlyphCache::shared().generation())
		make(wanted);
	lastScale_ = scale;
}

// Letters stand on whole pixels; the pen itself isn't rounded, so that lines keep their length.
void TextRun::make(float scale)
{
	GlyphCache& cache = GlyphCache::shared();
	pieces_.clear();
	for(const Letter& letter : letters_)
	{
		const Glyph& glyph = cache.glyph(*font_, letter.character, size_ * scale);
		if(glyph.page < 0)
			continue;
		const float x = std::round(letter.pen.x * scale) + glyph.corner.x;
		const float y = std::round(letter.pen.y * scale) + glyph.corner.y;
		pieces_.push_back({glyph.page, glyph.source,
			{x / scale, y / scale, glyph.source.width / scale, glyph.source.height / scale}});
	}
	made_ = true;
	madeScale_ = scale;
	generation_ = cache.generation();
}

void TextRun::draw(Renderer& renderer, const Shown& shown, const TextShadow& shadow)
{
	const Transform& map = shown.transform;
	const float area = std::abs(map.a * map.d - map.b * map.c);
	const float scale = std::sqrt(area) * renderer.pixelsPerPoint();
	// The negated test also refuses a scale that isn't a number. A scale of 0 must not get
	// through, as make divides by it.
	if(!font_ || letters_.empty() || shown.opacity == 0 || !(size_ * scale > 0.5f))
		return;
	choose(scale);

	Shown placed = shown;
	const Vec2 origin = {map.x, map.y};
	const bool plain = map.b == 0 && map.c == 0 && map.a > 0 && same(map.a, map.d) && same(scale, madeScale_);
	// A text that moves glides between the pixels, one at rest is crisp.
	const bool crisp = plain && (origin == lastOrigin_ || lastOrigin_ == Vec2{});
	if(crisp)
	{
		const Vec2 corner = renderer.onPixel(origin);
		placed.transform.x = corner.x;
		placed.transform.y = corner.y;
	}
	lastOrigin_ = origin;

	if(shadow.opacity > 0)
	{
		// Whole pixels keep the shadow as crisp as its letters: at a scale of 2, 1.3 points become
		// 3 pixels, or 1.5 points.
		const auto pixels = [&](float points) { return std::round(points * madeScale_) / madeScale_; };
		const Vec2 offset = plain ? Vec2{pixels(shadow.offset.x), pixels(shadow.offset.y)} : shadow.offset;
		const auto opacity = static_cast<uint8_t>(shadow.opacity * shown.opacity / 255);
		drawPieces(renderer, {placed.transform, shadow.colour, opacity}, offset, crisp);
	}
	drawPieces(renderer, placed, {}, crisp);
}

void TextRun::drawPieces(Renderer& renderer, const Shown& shown, Vec2 offset, bool crisp) const
{
	GlyphCache& cache = GlyphCache::shared();
	// The empty pixels around a letter are there for soft edges alone.
	const float trim = crisp ? 1 : 0;
	// The place loses as many pixels as the source, so the letter isn't stretched.
	const float inset = trim / madeScale_;
	for(const Piece& piece : pieces_)
	{
		const Rect& source = piece.source;
		const Rect& place = piece.place;
		renderer.picture(cache.use(piece.page),
			{source.x + trim, source.y + trim, source.width - 2 * trim, source.height - 2 * trim},
			{place.x + offset.x + inset, place.y + offset.y + inset, place.width - 2 * inset, place.height - 2 * inset},
			shown);
	}
}
