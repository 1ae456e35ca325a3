#pragma once

#include "InterfaceTools.h"

namespace ui {

// How a level stroke of the brush looks. Its ends may lie outside the picture.
struct Stroke
{
	double left = 0;
	double top = 0;
	double width = 0;
	double height = 0;
	double dryness = 0.4;
	bool openStart = false;
	bool openEnd = false;
	unsigned seed = 0;

	// How much ink lies at a place, 0 to 1.
	double cover(double x, double y) const;
};

// Draws the stroke in one colour.
void drawStroke(Canvas& canvas, const Stroke& stroke, Paint paint);

}
