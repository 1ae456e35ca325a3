/*
 * Turns characters into coloured letter pictures and keeps the fonts that do so. A font is found
 * by style file, font file or system name, and all three ways end in one shared map whose entries
 * are never destroyed, so references to them stay valid. A font looks up each character once, in
 * its own face first and then in others, and remembers face, shape and advance. Drawing takes the
 * coverage of that shape, reserves room for every layer, and then lays shadow, outline and body
 * over each other. The caches have no lock.
 */
#include "Font.h"

#include "Files.h"
#include "Log.h"
#include "Typefaces.h"

#include <array>
#include <cmath>
#include <map>

namespace {
constexpr float missingStyleSize = 40;
constexpr std::string_view gothicFace = "app_fonts/Gothic.ttf";
// Names of fonts without serifs that a system would know.
constexpr std::array gothicNames = {"Helvetica", "Arial", "Kaku", "Gothic", "Sans"};
constexpr std::array boldNames = {"Bold", "W6"};

template <class Words>
bool holdsAny(std::string_view text, const Words& words)
{
	return std::any_of(
		words.begin(), words.end(), [&](std::string_view word) { return text.find(word) != std::string_view::npos; });
}

// Characters that take part in a text without being seen.
bool unseen(char32_t character)
{
	return character < 0x20 || (character >= 0x7f && character < 0xa0) ||
		   (character >= 0x200b && character <= 0x200f) || (character >= 0xfe00 && character <= 0xfe0f) ||
		   character == 0xfeff;
}

// A letter's picture while its layers are laid on each other.
class LetterPainter
{
public:
	// The picture is to hold the shape, moved by some pixels to the right and down.
	void reserve(const Coverage& shape, int right = 0, int down = 0)
	{
		// An empty shape would still widen the bounds by its position.
		if(shape.width == 0 || shape.height == 0)
			return;
		const int left = shape.left + right;
		const int top = shape.top - down;
		left_ = std::min(left_, left);
		right_ = std::max(right_, left + shape.width);
		top_ = std::max(top_, top);
		bottom_ = std::min(bottom_, top - shape.height);
	}

	LetterPicture& begin()
	{
		// Call this after the last `reserve` and before the first `lay`. One empty pixel is added
		// on each side: columns 2 to 12 and rows 9 to -1 give left 1, top 10 and 12 by 12 pixels.
		// If nothing was reserved, the bounds are still inverted and the picture stays empty.
		if(left_ < right_)
			picture_ = {left_ - 1, top_ + 1, right_ - left_ + 2, top_ - bottom_ + 2, {}};
		picture_.pixels.resize(static_cast<size_t>(picture_.width) * picture_.height * 4);
		return picture_;
	}

	// `colourAt` answers the colour of a row, counted above the line.
	template <class ColourAt>
	void lay(const Coverage& shape, ColourAt colourAt, float strength = 1, int right = 0, int down = 0)
	{
		for(int y = 0; y < shape.height; y++)
		{
			// Rows count upwards from the line while the coverage is stored from the top down, so
			// y is subtracted.
			const int row = shape.top - down - y;
			const Colour colour = colourAt(row);
			uint8_t* pixel = at(shape.left + right, row);
			for(int x = 0; x < shape.width; x++, pixel += 4)
				cover(pixel, colour, shape.rows[static_cast<size_t>(y) * shape.width + x] * strength / 255);
		}
	}

	// Darkens the letter along its upper edges, as if the light came from above into a hollow.
	void shade(const Coverage& shape, int depth, float strength)
	{
		for(int y = 0; y < shape.height; y++)
		{
			uint8_t* pixel = at(shape.left, shape.top - y);
			for(int x = 0; x < shape.width; x++, pixel += 4)
			{
				const size_t place = static_cast<size_t>(y) * shape.width + x;
				const size_t above = static_cast<size_t>(depth) * shape.width;
				// The coverage `depth` rows higher. Where the letter is solid here but not there,
				// the pixel lies just below an upper edge and gets darker; the first rows have
				// nothing above them.
				const int light = y < depth ? 0 : shape.rows[place - above];
				const float shadow = strength * static_cast<float>(std::max(0, shape.rows[place] - light)) / 255;
				// Only the three colours are darkened. Alpha stays, so no colour can exceed it.
				for(int part = 0; part < 3; part++)
					pixel[part] = static_cast<uint8_t>(pixel[part] * (1 - shadow));
			}
		}
	}

private:
	uint8_t* at(int x, int row)
	{
		// Nothing is checked here: a shape has to be reserved with the same offsets with which it
		// is laid.
		return picture_.pixels.data() +
			   (static_cast<size_t>(picture_.top - row) * picture_.width + (x - picture_.left)) * 4;
	}

	static void cover(uint8_t* pixel, Colour colour, float alpha)
	{
		// The 255 is the alpha of an opaque colour, so all four parts go through the same formula.
		// Red 200 at half alpha over an empty pixel gives red 100 and alpha 128, already
		// multiplied.
		const float parts[] = {
			static_cast<float>(colour.red), static_cast<float>(colour.green), static_cast<float>(colour.blue), 255};
		for(int part = 0; part < 4; part++)
			pixel[part] = static_cast<uint8_t>(std::lround(parts[part] * alpha + pixel[part] * (1 - alpha)));
	}

	// The bounds start inverted, so that the first shape replaces them all.
	int left_ = 1 << 20;
	int right_ = -(1 << 20);
	int top_ = -(1 << 20);
	int bottom_ = 1 << 20;
	LetterPicture picture_;
};

Colour mix(Colour from, Colour to, float share)
{
	const auto part = [share](uint8_t a, uint8_t b) {
		// The difference is an int and may be negative: from 200 to 100 with a share of 0.25 gives
		// 175.
		return static_cast<uint8_t>(std::lround(static_cast<float>(a) + static_cast<float>(b - a) * share));
	};
	return {part(from.red, to.red), part(from.green, to.green), part(from.blue, to.blue)};
}

// Thin strokes of small letters would look pale.
void strengthen(Coverage& shape, float pixels)
{
	// A power below 1 lifts the middle values and leaves 0 and 255 alone. Up to 14 pixels it is
	// 0.7, which turns 128 into 157; from 34 pixels on it is 1 and changes nothing.
	const float power = std::clamp(0.7f + (pixels - 14) * 0.015f, 0.7f, 1.0f);
	std::array<uint8_t, 256> stronger;
	for(size_t i = 0; i < stronger.size(); i++)
		stronger[i] = static_cast<uint8_t>(std::lround(std::pow(static_cast<float>(i) / 255, power) * 255));
	for(uint8_t& part : shape.rows)
		part = stronger[part];
}

// A distance that is meant to be seen is a pixel at least.
int wholePixels(float distance)
{
	// 0.3 becomes 1 and -0.2 becomes -1, but an exact 0 stays 0.
	const int pixels = static_cast<int>(std::lround(distance));
	return pixels != 0 || distance == 0 ? pixels : distance > 0 ? 1 : -1;
}
}

Font::Font(const Typeface* face, FontStyle style) : face_(face), style_(std::move(style)) {}

Font& Font::kept(std::string key, const Typeface* face, const FontStyle& style)
{
	static auto& fonts = *new std::map<std::string, std::unique_ptr<Font>, std::less<>>;
	// An existing key returns its font as it is; face and style count only the first time.
	std::unique_ptr<Font>& font = fonts[std::move(key)];
	if(!font)
	{
		font.reset(new Font(face ? face : typefaces::standard(), style));
		// The new entry is already counted, so ids begin at 1 and are distinct.
		font->id_ = static_cast<int>(fonts.size());
	}
	return *font;
}

Font& Font::styled(std::string_view path)
{
	// Failed paths are remembered as well, which is why a missing style is read and logged only
	// once.
	static auto& known = *new std::map<std::string, Font*, std::less<>>;
	const auto found = known.find(path);
	if(found != known.end())
		return *found->second;

	std::optional<FontStyle> read;
	if(!files::exists(path))
		Log::missing(path);
	else if(read = readFontStyle(files::read(path)); !read)
		Log::error(std::string(path) + ": not a font style");
	FontStyle style;
	style.size = missingStyleSize;
	const Typeface* face = nullptr;
	if(read)
	{
		style = *read;
		face = typefaces::packaged(files::beside(path, style.face));
	}
	// The prefix keeps a style and a font file of the same path apart. A null face is replaced in
	// `kept`.
	Font& font = kept("style " + std::string(path), face, style);
	known.emplace(path, &font);
	return font;
}

Font& Font::file(std::string_view path)
{
	static auto& known = *new std::map<std::string, Font*, std::less<>>;
	const auto found = known.find(path);
	if(found != known.end())
		return *found->second;
	Font& font = kept("file " + std::string(path), typefaces::packaged(path), {});
	known.emplace(path, &font);
	return font;
}

Font& Font::system(std::string_view name)
{
	FontStyle style;
	style.bold = holdsAny(name, boldNames);
	const bool gothic = holdsAny(name, gothicNames) && files::exists(gothicFace);
	// All names come down to four fonts at most: "Helvetica-Bold" becomes "gothic bold". If the
	// gothic file isn't there, the key is a mincho one and the standard face is used.
	return kept(std::string(gothic ? "gothic" : "mincho") + (style.bold ? " bold" : ""),
		gothic ? typefaces::packaged(gothicFace) : nullptr, style);
}

float Font::ascent() const
{
	return face_ ? face_->ascent() : 0.88f;
}

float Font::descent() const
{
	return face_ ? face_->descent() : 0.12f;
}

float Font::lineHeight() const
{
	// The style gives its line height in its own pixels; 48 at a size of 40 is 1.2 ems.
	return style_.lineHeight > 0 ? style_.lineHeight / style_.size : ascent() + descent();
}

const Font::Letter& Font::letter(char32_t character)
{
	const auto known = letters_.find(character);
	if(known != letters_.end())
		return known->second;
	Letter letter;
	// Unseen characters are kept with no face and no advance, so they take no room and `draw`
	// returns an empty picture.
	if(!unseen(character))
	{
		letter.face = face_;
		letter.shape = face_ ? face_->shape(character) : 0;
		// Shape 0 means that the face lacks the character. If no other face has it either, the
		// font's own face stays, with shape 0.
		if(letter.shape == 0)
			if(const Typeface* other = typefaces::withCharacter(character))
			{
				letter.face = other;
				letter.shape = other->shape(character);
			}
		letter.advance = letter.face ? letter.face->advance(letter.shape) : 1;
	}
	// References into an unordered_map survive later insertions, so callers may hold on to the
	// letter.
	return letters_.emplace(character, letter).first->second;
}

LetterPicture Font::draw(char32_t character, float pixels)
{
	const Letter& shown = letter(character);
	if(!shown.face)
		return {};
	// The style counts its own pixels.
	const float scale = style_.size > 0 ? pixels / style_.size : 1;
	Coverage body = shown.face->draw(shown.shape, pixels, style_.bold);
	strengthen(body, pixels);
	Coverage edge;
	if(style_.outlineWidth > 0)
		edge = shown.face->stroke(shown.shape, pixels, style_.bold, style_.outlineWidth * scale);
	const int right = wholePixels(style_.shadowOffset.x * scale);
	const int down = wholePixels(style_.shadowOffset.y * scale);
	const int depth = style_.sunk ? wholePixels(pixels / 24) : 0;

	LetterPainter painter;
	// These calls have to cover each `lay` below. A negative `down` moves the shape up.
	painter.reserve(body, 0, -depth);
	painter.reserve(body);
	painter.reserve(edge);
	if(style_.shadow)
	{
		painter.reserve(body, right, down);
		painter.reserve(edge, right, down);
	}
	LetterPicture& picture = painter.begin();

	// Later layers cover earlier ones, so the order runs from the back to the front: shadow, dark
	// rim of a sunk letter, outline, body.
	if(style_.shadow)
	{
		const auto colour = [&](int) { return *style_.shadow; };
		painter.lay(edge, colour, 1, right, down);
		painter.lay(body, colour, 1, right, down);
	}
	if(style_.sunk)
		painter.lay(
			body, [](int) { return black; }, 0.35f, 0, -depth);
	painter.lay(edge, [&](int) { return style_.outline; });
	const float top = pixels * ascent();
	// The gradient runs over one em from the ascent downwards. At 40 pixels and an ascent of 0.88
	// it begins at row 35.2, and the line itself, row 0, has a share of 0.88.
	painter.lay(body, [&](int row) {
		return mix(style_.fillTop, style_.fillBottom, std::clamp((top - static_cast<float>(row)) / pixels, 0.0f, 1.0f));
	});
	// Works on the pixels that are already there, so it has to follow the body.
	if(style_.sunk)
		painter.shade(body, depth, 0.4f);
	// `picture` is a reference into the painter, so without the move its pixels would be copied.
	return std::move(picture);
}
