#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

// How much of each pixel a shape covers. The corner counts from the pen on the line on which the letters stand.
struct Coverage
{
	int left = 0;
	// Rows above the line.
	int top = 0;
	int width = 0;
	int height = 0;
	std::vector<uint8_t> rows;
};

// One font file, open for measuring and drawing.
class Typeface
{
public:
	// Null when the file isn't a font of outlines.
	static std::unique_ptr<Typeface> open(const std::string& path);
	~Typeface();
	Typeface(const Typeface&) = delete;
	Typeface& operator=(const Typeface&) = delete;

	// The number of a character's shape, 0 when the font lacks it.
	unsigned shape(char32_t character) const;
	// In ems.
	float advance(unsigned shape) const;
	float ascent() const;
	float descent() const;

	// Draws a shape for an em of so many pixels. `stroke` answers its outline, so wide to both sides.
	Coverage draw(unsigned shape, float pixels, bool bold) const;
	Coverage stroke(unsigned shape, float pixels, bool bold, float width) const;

private:
	struct Face;
	explicit Typeface(std::unique_ptr<Face> face);
	std::unique_ptr<Face> face_;
};
