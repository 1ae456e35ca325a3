/*
 * Draws one filled polygon at a time. The methods that take a size turn logical points into engine
 * points, build four corners from them and end in drawMultiVerPolygon, which clears the node
 * before it adds the new shape.
 */
#include "RectPolygon.h"

#include "VantoScreenConfig.h"
#include "ViewHelper.h"

namespace {
std::vector<Vec2> corners(Vec2 lower, Vec2 upper)
{
	// Goes round the edge from the lower left to the lower right, upper right and upper left;
	// another order would make the sides cross.
	return {lower, {upper.x, lower.y}, upper, {lower.x, upper.y}};
}

std::vector<Vec2> cornersOf(Size size)
{
	return corners({}, ViewHelper::getScalePos(size.width, size.height));
}
}

RectPolygon::RectPolygon()
{
	setIgnoresAnchor(false);
	setAnchor({0, 1});
}

void RectPolygon::drawRectPolygon(Size size, Colour fill, Colour border, int borderWidth)
{
	drawMultiVerPolygon(cornersOf(size), fill, 1, border, 1, static_cast<float>(borderWidth));
}

void RectPolygon::drawWhiteRect(Size size, float alpha)
{
	drawMultiVerPolygon(cornersOf(size), white, alpha, white, alpha, 0);
}

void RectPolygon::drawBlackRect(Size size, float alpha)
{
	drawMultiVerPolygon(cornersOf(size), black, alpha, black, alpha, 0);
}

void RectPolygon::drawFullRect(float alpha, Colour colour)
{
	const Size window = VantoScreenConfig::getWinSize();
	// Adds 250 engine points below and above; the left edge stays at 0.
	const Vec2 beyond = {0, 250};
	const Vec2 upper = ViewHelper::getScalePos(window.width, window.height) + beyond;
	drawMultiVerPolygon(corners(beyond * -1, upper), colour, alpha, colour, alpha, 0);
}

void RectPolygon::drawMultiVerPolygon(
	const std::vector<Vec2>& points, Colour fill, float fillAlpha, Colour border, float borderAlpha, float borderWidth)
{
	clear();
	addPolygon(points, fill, fillAlpha, border, borderAlpha, borderWidth);
}
