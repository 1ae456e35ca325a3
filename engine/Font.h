#pragma once

#include "FontStyle.h"
#include "Typeface.h"

#include <unordered_map>

// A letter as it is shown: colours multiplied with their alpha, an empty pixel all around.
struct LetterPicture
{
	int left = 0;
	// Rows above the line on which the letters stand.
	int top = 0;
	int width = 0;
	int height = 0;
	std::vector<uint8_t> pixels;
};

// What a label writes with: a face, its style, and other faces for what the first one lacks. Fonts are kept for ever;
// there are few.
class Font
{
public:
	// A ".fnt" style, a font file of the package, a font of the system by its name. What can't be had is written to
	// the log once and replaced by the packaged face.
	static Font& styled(std::string_view path);
	static Font& file(std::string_view path);
	static Font& system(std::string_view name);

	int id() const { return id_; }
	const FontStyle& style() const { return style_; }
	// In ems.
	float ascent() const;
	float descent() const;
	float lineHeight() const;
	float advance(char32_t character) { return letter(character).advance; }

	// For an em of so many pixels. Without pixels for a blank.
	LetterPicture draw(char32_t character, float pixels);

private:
	struct Letter
	{
		const Typeface* face = nullptr;
		unsigned shape = 0;
		float advance = 0;
	};
	Font(const Typeface* face, FontStyle style);
	static Font& kept(std::string key, const Typeface* face, const FontStyle& style);
	const Letter& letter(char32_t character);

	const Typeface* face_ = nullptr;
	FontStyle style_;
	int id_ = 0;
	std::unordered_map<char32_t, Letter> letters_;
};
