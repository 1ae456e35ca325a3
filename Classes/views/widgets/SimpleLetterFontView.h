#pragma once

#include "AlphaLayer.h"
#include "FontLetter.h"

// One letter of a word-spirit's font as a picture of its own, in a square cell.
class SimpleLetterFontView : public AlphaLayer
{
public:
	struct Options
	{
		float size = 0;
		std::string_view letter;
		int fontType = 0;
		bool isVertical = false;
	};
	bool init(const Options& options);
	void setLetterPos(Vec2 place);
	Vec2 letterPos() const { return pos_; }
	void setLetterColor(Colour colour);
	// Null for a letter that the font's page doesn't have.
	Sprite* getLetterSprite() const { return letter_.sprite.get(); }
	// Shows only the right or the lower share of it, where it was.
	void setTextureRect(bool vertical, float ratio);

private:
	float size_ = 0;
	Vec2 pos_;
	FontLetter letter_;
};
