/*
 * Turns UTF-8 text into characters and their glyphs into cairo paths by way of FreeType. Each
 * thread opens the font files once and keeps them. A lookup loads the glyph into the face's single
 * slot, from which the outline and the advance are read before the next load replaces them.
 * Everything is loaded in font units and scaled to the wanted size here, so no size is ever set on
 * a face.
 */
#include "Lettering.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

#include <array>

namespace {
// In the order of `Canvas::Face`, whose values serve as the index.
constexpr std::array<const char*, 3> faceFiles = {
	"/usr/share/fonts/truetype/bizud-mincho/BIZUDPMincho-Regular.ttf",
	"/usr/share/fonts/truetype/bizud-gothic/BIZUDPGothic-Bold.ttf",
	"/usr/share/fonts/truetype/kouzan-mouhitsu/kouzan-mouhitsu.ttf",
};

// The brush face is written small and light for its square; beside printed text it needs a fuller brush.
void strengthen(FT_Face face)
{
	// In 16.16 fixed point, this is 1.15625.
	constexpr FT_Fixed growth = 0x12800;
	const FT_Pos em = face->units_per_EM;
	const FT_Matrix grow = {growth, 0, 0, growth};
	FT_Outline* outline = &face->glyph->outline;
	// Moves the middle of the square to the origin, so that the glyph grows evenly around it. The
	// way back is shorter by 12 thousandths, half of what emboldening adds, because FreeType lets
	// the outline grow rightward and upward. The advance stays as it was.
	FT_Outline_Translate(outline, -em / 2, -em * 38 / 100);
	FT_Outline_Transform(outline, &grow);
	FT_Outline_Embolden(outline, em * 24 / 1000);
	FT_Outline_Translate(outline, em * 488 / 1000, em * 368 / 1000);
}

// FreeType's faces belong to one thread each.
class Faces
{
public:
	Faces()
	{
		FT_Init_FreeType(&library_);
		for(size_t i = 0; i < faceFiles.size(); i++)
		{
			// A font that can't be opened stays null, and `load` passes over it.
			if(FT_New_Face(library_, faceFiles[i], 0, &faces_[i]) != 0)
				faces_[i] = nullptr;
		}
	}
	// This also frees the faces that the library opened.
	~Faces() { FT_Done_FreeType(library_); }
	Faces(const Faces&) = delete;
	Faces& operator=(const Faces&) = delete;

	// The first face that has the character, with its outline loaded in font units; null when none has.
	FT_Face load(Canvas::Face wanted, char32_t character)
	{
		for(const auto face : {wanted, Canvas::Face::Mincho, Canvas::Face::Gothic})
		{
			const FT_Face candidate = faces_[static_cast<size_t>(face)];
			// Glyph 0 stands for a character that the face lacks.
			const FT_UInt glyph = candidate ? FT_Get_Char_Index(candidate, character) : 0;
			if(glyph == 0 || FT_Load_Glyph(candidate, glyph, FT_LOAD_NO_SCALE | FT_LOAD_NO_HINTING) != 0)
				continue;
			// Some brush faces carry empty glyphs for the characters that were never written.
			const bool blank = character == U' ' || character == U'　';
			if(candidate->glyph->outline.n_points == 0 && !blank)
				continue;
			// Asks for the face that was found, not the one wanted, so characters borrowed from a
			// printed face stay as they are.
			if(face == Canvas::Face::Brush)
				strengthen(candidate);
			return candidate;
		}
		return nullptr;
	}

private:
	FT_Library library_ = nullptr;
	std::array<FT_Face, faceFiles.size()> faces_ = {};
};

Faces& faces()
{
	thread_local Faces mine;
	return mine;
}

// Turns font units into places on the canvas while an outline is walked.
struct Pen
{
	cairo_t* cairo = nullptr;
	double x = 0;
	double y = 0;
	double unit = 1;
	bool open = false;

	double across(const FT_Vector* point) const { return x + point->x * unit; }
	// Font units grow upward, the canvas downward.
	double down(const FT_Vector* point) const { return y - point->y * unit; }
};

int moveTo(const FT_Vector* to, void* user)
{
	auto& pen = *static_cast<Pen*>(user);
	// FreeType announces only the start of a contour, so each start closes the one before;
	// `addCharacter` closes the last.
	if(pen.open)
		cairo_close_path(pen.cairo);
	pen.open = true;
	cairo_move_to(pen.cairo, pen.across(to), pen.down(to));
	return 0;
}

int lineTo(const FT_Vector* to, void* user)
{
	const auto& pen = *static_cast<Pen*>(user);
	cairo_line_to(pen.cairo, pen.across(to), pen.down(to));
	return 0;
}

int conicTo(const FT_Vector* control, const FT_Vector* to, void* user)
{
	const auto& pen = *static_cast<Pen*>(user);
	double x = 0;
	double y = 0;
	cairo_get_current_point(pen.cairo, &x, &y);
	const double cx = pen.across(control);
	const double cy = pen.down(control);
	const double endX = pen.across(to);
	const double endY = pen.down(to);
	// Cairo knows only cubic curves. The same curve has its controls two thirds of the way from
	// each end to the single one: from 0 over 3 to 6 they are 2 and 4.
	cairo_curve_to(pen.cairo, x + (cx - x) * 2 / 3, y + (cy - y) * 2 / 3, endX + (cx - endX) * 2 / 3,
		endY + (cy - endY) * 2 / 3, endX, endY);
	return 0;
}

int cubicTo(const FT_Vector* first, const FT_Vector* second, const FT_Vector* to, void* user)
{
	const auto& pen = *static_cast<Pen*>(user);
	cairo_curve_to(pen.cairo, pen.across(first), pen.down(first), pen.across(second), pen.down(second), pen.across(to),
		pen.down(to));
	return 0;
}

constexpr FT_Outline_Funcs walk = {moveTo, lineTo, conicTo, cubicTo, 0, 0};
}

double lettering::addCharacter(cairo_t* cairo, Canvas::Face face, char32_t character, double x, double y, double size)
{
	const FT_Face found = faces().load(face, character);
	if(!found)
		return size / 2;
	const double unit = size / found->units_per_EM;
	Pen pen = {cairo, x, y, unit};
	FT_Outline_Decompose(&found->glyph->outline, &walk, &pen);
	if(pen.open)
		cairo_close_path(cairo);
	return found->glyph->advance.x * unit;
}

double lettering::advance(Canvas::Face face, char32_t character, double size)
{
	const FT_Face found = faces().load(face, character);
	return found ? found->glyph->advance.x * size / found->units_per_EM : size / 2;
}

std::u32string lettering::characters(std::string_view words)
{
	std::u32string result;
	for(size_t i = 0; i < words.size();)
	{
		const auto lead = static_cast<unsigned char>(words[i]);
		const size_t length = lead < 0x80 ? 1 : lead >= 0xf0 ? 4 : lead >= 0xe0 ? 3 : lead >= 0xc0 ? 2 : 0;
		// Skips one byte at a time: a stray continuation byte, or a sequence cut off by the end of
		// the text.
		if(length == 0 || i + length > words.size())
		{
			i++;
			continue;
		}
		// The mask keeps the lead byte's payload. For e3 81 82 that is 3, then 0xc1, then 0x3042.
		char32_t character = length == 1 ? lead : lead & (0x7f >> length);
		for(size_t k = 1; k < length; k++)
			character = character << 6 | (static_cast<unsigned char>(words[i + k]) & 0x3f);
		result += character;
		i += length;
	}
	return result;
}
