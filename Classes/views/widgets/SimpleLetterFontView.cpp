/*
 * Cuts one letter out of a font's page in init and keeps the whole cut in letter_, from which
 * setTextureRect can show a share again and again. Without a sprite the view stays an empty cell,
 * and setting a colour or a share does nothing.
 */
#include "SimpleLetterFontView.h"

#include "KotodamaManager.h"
#include "ViewHelper.h"

bool SimpleLetterFontView::init(const Options& options)
{
	size_ = options.size;
	ViewHelper::setContentSize(this, size_, size_);
	letter_ = FontLetter::cut(
		KotodamaManager::getFontFntFileFromTypeId(options.fontType), options.letter, size_, options.isVertical);
	if(letter_.sprite)
	{
		letter_.placeIn({size_ / 2, size_ / 2});
		add(letter_.sprite, 10, 100);
	}
	return true;
}

void SimpleLetterFontView::setLetterPos(Vec2 place)
{
	ViewHelper::setCenter(this, place.x, place.y);
}

void SimpleLetterFontView::setLetterColor(Colour colour)
{
	if(letter_.sprite)
		letter_.sprite->setColour(colour);
}

void SimpleLetterFontView::setTextureRect(bool vertical, float ratio)
{
	if(!letter_.sprite)
		return;
	// A letter 40 high at a vertical ratio of 0.25 starts 0.75 down its rect and is 10 high; its
	// offset falls by 15, so the lower edge stays put.
	const Size cut = vertical ? Size{0, 1 - ratio} : Size{1 - ratio, 0};
	// A copy, so that each ratio is taken from the whole letter and not from the last cut.
	FontLetter part = letter_;
	part.rect.x += cut.width * letter_.rect.width;
	part.rect.y += cut.height * letter_.rect.height;
	part.rect.width *= 1 - cut.width;
	part.rect.height *= 1 - cut.height;
	part.size = {letter_.size.width * (1 - cut.width), letter_.size.height * (1 - cut.height)};
	// The edge that stays keeps its place.
	part.offset += Vec2{(letter_.size.width - part.size.width) / 2, (part.size.height - letter_.size.height) / 2};
	part.sprite->setTextureRect(ViewHelper::convertTextureSizeFromTexSize({}, part.rect));
	part.placeIn({size_ / 2, size_ / 2});
}
