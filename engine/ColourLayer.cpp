/*
 * Fills the layer's content size with its colour and describes itself by that colour.
 */
#include "ColourLayer.h"

#include "Renderer.h"

#include <cstdio>

bool ColourLayer::init(Colour colour, int opacity, Size size)
{
	setColour(colour);
	setOpacity(opacity);
	setContentSize(size);
	return true;
}

std::string ColourLayer::description() const
{
	// Room for the hash, six digits and the closing zero: 255, 128, 0 gives #ff8000.
	char text[8];
	std::snprintf(text, sizeof text, "#%02x%02x%02x", colour().red, colour().green, colour().blue);
	return text;
}

void ColourLayer::draw(Renderer& renderer, const Shown& shown)
{
	renderer.fill({0, 0, contentSize().width, contentSize().height}, shown);
}
