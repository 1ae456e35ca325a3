/*
 * Opens scalable fonts with FreeType, measures their shapes and draws them as coverage, one byte
 * for a pixel. A character is first turned into a shape, which the measuring and drawing methods
 * take; draw and stroke load its outline, and coverageOf renders and ends it. Measures are shares
 * of an em. Calls on one Typeface share a face whose glyph slot is overwritten by each loading, so
 * they must not overlap.
 */
#include "Typeface.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

#include <cmath>

namespace {
constexpr float fixed = 64;
// How much a bold letter grows, in ems.
constexpr float boldness = 1.0f / 22;

FT_Library library()
{
	static FT_Library library = [] {
		FT_Library made = nullptr;
		FT_Init_FreeType(&made);
		return made;
	}();
	return library;
}

// Draws the glyph and ends it.
Coverage coverageOf(FT_Glyph glyph)
{
	Coverage coverage;
	// On success the outline is ended here and the variable holds the bitmap instead; on failure
	// it still holds the outline. Either way one glyph is left to end below.
	if(FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true) == 0)
	{
		const auto* drawn = reinterpret_cast<FT_BitmapGlyph>(glyph);
		const FT_Bitmap& bitmap = drawn->bitmap;
		coverage.left = drawn->left;
		coverage.top = drawn->top;
		coverage.width = static_cast<int>(bitmap.width);
		coverage.height = static_cast<int>(bitmap.rows);
		for(int y = 0; y < coverage.height; y++)
		{
			// Rows in the bitmap may be padded, so steps go by pitch while only the width is
			// copied.
			const uint8_t* row = bitmap.buffer + static_cast<ptrdiff_t>(y) * bitmap.pitch;
			coverage.rows.insert(coverage.rows.end(), row, row + bitmap.width);
		}
	}
	FT_Done_Glyph(glyph);
	return coverage;
}
}

struct Typeface::Face
{
	FT_Face face = nullptr;

	~Face()
	{
		if(face)
			FT_Done_Face(face);
	}

	// The outline of a shape, or null.
	FT_Glyph load(unsigned shape, float pixels, bool bold) const
	{
		FT_Set_Char_Size(face, 0, static_cast<FT_F26Dot6>(std::lround(pixels * fixed)), 72, 72);
		// The light hints only move strokes up and down, so that places across stay true.
		FT_Glyph glyph = nullptr;
		if(FT_Load_Glyph(face, shape, FT_LOAD_NO_BITMAP | FT_LOAD_TARGET_LIGHT) != 0 ||
			face->glyph->format != FT_GLYPH_FORMAT_OUTLINE)
			return nullptr;
		if(bold)
		{
			const FT_Pos strength = std::lround(pixels * boldness * fixed);
			FT_Outline_Embolden(&face->glyph->outline, strength);
			// Emboldening grows the outline to the right and up; half of it is taken back to keep
			// the letter centred. At 44 pixels it grows by 2 and moves back by 1.
			FT_Outline_Translate(&face->glyph->outline, -strength / 2, -strength / 2);
		}
		return FT_Get_Glyph(face->glyph, &glyph) == 0 ? glyph : nullptr;
	}
};

Typeface::Typeface(std::unique_ptr<Face> face) : face_(std::move(face)) {}

Typeface::~Typeface() = default;

std::unique_ptr<Typeface> Typeface::open(const std::string& path)
{
	auto face = std::make_unique<Face>();
	// The measures divide by the units of an em, so a face with none is refused.
	if(FT_New_Face(library(), path.c_str(), 0, &face->face) != 0 || !FT_IS_SCALABLE(face->face) ||
		face->face->units_per_EM == 0 || FT_Select_Charmap(face->face, FT_ENCODING_UNICODE) != 0)
		return nullptr;
	return std::unique_ptr<Typeface>(new Typeface(std::move(face)));
}

unsigned Typeface::shape(char32_t character) const
{
	return FT_Get_Char_Index(face_->face, character);
}

float Typeface::advance(unsigned shape) const
{
	// Unscaled font units don't depend on the size that load set last: 1024 of 2048 units give
	// 0.5.
	if(FT_Load_Glyph(face_->face, shape, FT_LOAD_NO_SCALE) != 0)
		return 1;
	return static_cast<float>(face_->face->glyph->metrics.horiAdvance) / face_->face->units_per_EM;
}

float Typeface::ascent() const
{
	return static_cast<float>(face_->face->ascender) / face_->face->units_per_EM;
}

float Typeface::descent() const
{
	return static_cast<float>(-face_->face->descender) / face_->face->units_per_EM;
}

Coverage Typeface::draw(unsigned shape, float pixels, bool bold) const
{
	const FT_Glyph glyph = face_->load(shape, pixels, bold);
	return glyph ? coverageOf(glyph) : Coverage{};
}

Coverage Typeface::stroke(unsigned shape, float pixels, bool bold, float width) const
{
	FT_Glyph glyph = face_->load(shape, pixels, bold);
	FT_Stroker stroker = nullptr;
	if(!glyph || FT_Stroker_New(library(), &stroker) != 0)
		return {};
	FT_Stroker_Set(stroker, std::lround(width * fixed), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
	FT_Glyph_Stroke(&glyph, stroker, true);
	FT_Stroker_Done(stroker);
	return coverageOf(glyph);
}
