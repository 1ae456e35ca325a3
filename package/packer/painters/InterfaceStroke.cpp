/*
 * Computes the ink of one brush stroke place by place. cover multiplies a body with wandering
 * edges by the shapes of its two ends and a mask of dry bristles, and drawStroke hands the result
 * to shade as the fading of one paint.
 */
#include "InterfaceStroke.h"

namespace ui {

double Stroke::cover(double x, double y) const
{
	const double along = x - left;
	const double across = (y - top - height / 2) / (height / 2);
	const double way = along / width;
	if(std::abs(across) > 1 || way < -0.02 || way > 1.02)
	{
		return 0;
	}
	// Each edge wanders by itself, in long swings and small hairs.
	const unsigned side = seed + (across < 0 ? 11 : 23);
	const double swing = noise(along / 46, 0.5, side) - 0.5;
	const double hairs = noise(along / 3.5, 7.5, side) - 0.5;
	const double half = 0.76 + 0.2 * swing + (0.08 + 0.14 * dryness * way) * hairs;
	// smooth runs backwards here: full ink up to half - 0.07 from the middle line, none from half
	// + 0.05 on.
	double ink = smooth(half + 0.05, half - 0.07, std::abs(across));

	if(!openStart)
	{
		const double round = 1 - std::sqrt(std::max(0.0, 1 - across * across));
		const double set = height * (0.34 * round + 0.13 * noise(across * 3.5, 2.5, seed + 5));
		ink *= smooth(set - 0.4, set + 0.9, along);
	}
	const double bristle = noise(across * height * 0.75, along / (width * 0.3), seed + 31);
	if(!openEnd)
	{
		const double lift = width * (1 - (0.03 + 0.2 * dryness) * bristle) - height * 0.4 * across * across;
		ink *= smooth(lift + 1, lift - 2.5, along);
	}
	// With a closed end the gaps grow along the way: dryness 0.4 gives 0 for the first 15 % and
	// 0.288 at the end.
	const double gap = dryness * (openEnd ? 0.55 : smooth(0.15, 1, way)) * 0.72;
	return ink * smooth(gap - 0.07, gap + 0.07, bristle + 0.05);
}

void drawStroke(Canvas& canvas, const Stroke& stroke, Paint paint)
{
	shade(canvas, [&](double x, double y) { return paint.faded(stroke.cover(x, y)); });
}

}
