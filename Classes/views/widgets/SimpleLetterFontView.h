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
	void setLetterColor(Colour colour);
	// Null for a letter that the font's page doesn't have.
	Sprite* getLetterSprite() const { return letter_.sprite.get(); }
	// Shows only the right or the lower share of it, where it was.
	void setTextureRect(bool vertical, float ratio);

private:
	float size_ = 0;
	FontLetter letter_;
};
