/*
 * Gives each letter a square cell of fontSize_ and walks from cell to cell, setting the letter's
 * sprite in the middle. reDrawText builds everything anew from the fields that init fills first.
 * The new sprites don't take over the last colour, so setFontColor has to be called again after a
 * redraw.
 */
#include "SimpleSpFontView.h"

#include "FontLetter.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

bool SimpleSpFontView::init(const Options& options)
{
	fontSize_ = options.fontSize;
	fontFileName_ = options.fontFileName;
	isVertical_ = options.isVertical;
	reDrawText(options.str);
	return true;
}

void SimpleSpFontView::reDrawText(std::string_view text)
{
	removeAllChildren();
	const std::vector<std::string> letters = VantoUtil::createSeparatedMultiStr(text);
	const float length = fontSize_ * static_cast<float>(letters.size());
	const Size size = isVertical_ ? Size{fontSize_, length} : Size{length, fontSize_};
	ViewHelper::setContentSize(this, size.width, size.height);

	// The middle of the first cell, which is the top one in a column. Three letters of 20 in a
	// column make a view of 20 x 60 with middles at 50, 30 and 10.
	Vec2 place = isVertical_ ? Vec2{size.width / 2, size.height - fontSize_ / 2} : Vec2{fontSize_ / 2, size.height / 2};
	const Vec2 step = isVertical_ ? Vec2{0, -fontSize_} : Vec2{fontSize_, 0};
	int tag = 0;
	for(const std::string& letter : letters)
	{
		// Counted for a missing letter too, so a tag is the letter's place in the text, from 1.
		++tag;
		// A letter that the page doesn't have leaves its cell empty.
		if(const FontLetter cut = FontLetter::cut(fontFileName_, letter, fontSize_, isVertical_); cut.sprite)
		{
			cut.placeIn(place);
			add(cut.sprite, 0, tag);
		}
		place += step;
	}
}

void SimpleSpFontView::setFontColor(Colour colour)
{
	for(const Ref<Node>& letter : children())
		letter->setColour(colour);
}
