/*
 * Builds a band with two copies of a text strip that scroll as one endless line. The copies start
 * side by side, and update() moves both to the left and sends one that has left the band back to
 * the right. Nothing moves until execAutoLoop() turns updating on.
 */
#include "MagicLineView.h"

#include "ViewHelper.h"

namespace {
constexpr float height = 20;
constexpr float scrollSpeed = 0.4f;
constexpr int lineTag = 2;
// The second strip uses the next number, 4, so that one has to stay free.
constexpr int textTag = 3;
}

bool MagicLineView::init(const Options& options)
{
	width_ = options.lineSizeW;
	ViewHelper::setContentSize(this, width_, height);
	put({.frame = "common_magic_line.png",
		.size = {width_, height},
		.origin = {0, height},
		.tag = lineTag,
		.z = lineTag});
	textOffsets_ = {0, width_};
	for(int i = 0; i < 2; ++i)
	{
		const Child strip = {.frame = "common_magic_line_text.png",
			.size = {width_, height},
			.origin = {textOffsets_[static_cast<size_t>(i)], height},
			.opacity = 200,
			.tag = textTag + i,
			.z = textTag + i};
		Sprite* text = put<Sprite>(strip);
		// A short band shows only the beginning, its letters as wide as on a long one.
		Rect rect = text->textureRect();
		// A band 160 wide shows half of the picture; from 320 on it shows all of it.
		rect.width *= std::min(width_ / 320, 1.0f);
		text->setTextureRect(rect);
		// The scale given by put() was for the uncut picture, so it is set again for the new rect.
		ViewHelper::setScale(text, width_, height);
	}
	return true;
}

void MagicLineView::setPosY(float y)
{
	setAnchor({0, 0.5f});
	ViewHelper::setOrigin(this, 0, y, true);
}

Node* MagicLineView::drawShadow()
{
	return put({.frame = "common_magic_line_shadow.png",
		.size = {width_, 50},
		.centre = {width_ / 2, height / 2},
		.colour = black,
		.z = 1});
}

void MagicLineView::update()
{
	for(int i = 0; i < 2; ++i)
	{
		float& offset = textOffsets_[static_cast<size_t>(i)];
		offset -= scrollSpeed;
		// At a width of 320 and 0.4 a frame, the first strip gets here after about 800 frames,
		// just as the second fills the band.
		if(offset <= -width_)
			offset = width_;
		ViewHelper::setOrigin(child(textTag + i), offset, height);
	}
}

void MagicLineView::setLineColor(Colour colour)
{
	child(lineTag)->setColour(colour);
}

void MagicLineView::setTextColor(Colour colour)
{
	child(textTag)->setColour(colour);
	child(textTag + 1)->setColour(colour);
}
