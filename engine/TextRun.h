#pragma once

#include "Font.h"
#include "Node.h"

// A hard shadow beside letters.
struct TextShadow
{
	Vec2 offset;
	Colour colour = black;
	uint8_t opacity = 0;
};

// Letters with their places, and the pictures that show them. The pictures are made for the size at which the letters
// are seen, anew only once that size has come to rest.
class TextRun
{
public:
	// The pen is the left end of the letter on the line on which it stands, in the node's own space.
	void add(char32_t character, Vec2 pen) { letters_.push_back({character, pen}); }
	void clear();
	// Shows other letters from now on, with an em of so many points.
	void setFont(Font& font, float size);
	void draw(Renderer& renderer, const Shown& shown, const TextShadow& shadow);

private:
	struct Letter
	{
		char32_t character = 0;
		Vec2 pen;
	};
	// A part of a page, and its place in the node's space.
	struct Piece
	{
		int page = 0;
		Rect source;
		Rect place;
	};
	void choose(float scale);
	void make(float scale);
	void drawPieces(Renderer& renderer, const Shown& shown, Vec2 offset, bool crisp) const;

	Font* font_ = nullptr;
	float size_ = 0;
	std::vector<Letter> letters_;
	std::vector<Piece> pieces_;
	bool made_ = false;
	int generation_ = 0;
	// Pixels for a point: those of the pictures, and those of the last drawing.
	float madeScale_ = 0;
	float lastScale_ = 0;
	Vec2 lastOrigin_;
};
