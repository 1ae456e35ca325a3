#pragma once

#include "Geometry.h"

#include <string>
#include <vector>

// Something that is written on a page. Places count from the screen's left edge and from its middle height.
struct TUTORIAL_LABEL
{
	std::string text;
	// A style with a scale instead of a plain face with a size.
	bool isStyled = false;
	float size = 0;
	Vec2 place;
	Colour colour;
	bool isCentred = false;
	// The point of the label that stands at its place.
	Vec2 anchor = {0.5f, 0.5f};
};

// An icon on a page.
struct TUTORIAL_WIDGET
{
	std::string kind;
	std::string what;
	Size size;
	Vec2 place;
	int turn = 0;
};

// One page that explains the game.
struct TUTORIAL_IMAGE_PAGE
{
	int id = 0;
	std::string caption;
	// The file behind "Images/tutorial/tuto_".
	std::string picture;
	Size pictureSize = {320, 180};
	int pictureUp = 0;
	// 0 is no backdrop.
	int backdrop = 0;
	bool hasWindow = true;
	Size windowSize = {320, 220};
	float delay = 0.3f;
	int closeButtonY = 110;
	// The chapter whose first stage opens with the page.
	int opens = 0;
	std::vector<TUTORIAL_LABEL> labels;
	std::vector<TUTORIAL_WIDGET> widgets;

	// A number without a page has a bare window.
	static TUTORIAL_IMAGE_PAGE load(int pageId);
};
