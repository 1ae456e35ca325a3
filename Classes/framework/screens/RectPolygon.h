#pragma once

#include "DrawNode.h"

// One filled shape with a border. Each drawing takes the place of the one before.
class RectPolygon : public DrawNode
{
public:
	RectPolygon();

	// Sizes in logical points.
	void drawRectPolygon(Size size, Colour fill, Colour border, int borderWidth);
	void drawWhiteRect(Size size, float alpha);
	void drawBlackRect(Size size, float alpha);
	// More than the whole screen.
	void drawFullRect(float alpha, Colour colour);
	// Through engine points.
	void drawMultiVerPolygon(const std::vector<Vec2>& points, Colour fill, float fillAlpha, Colour border,
		float borderAlpha, float borderWidth);
};
