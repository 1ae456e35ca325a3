/*
 * Covers an area with a repeated pattern in one colour. drawMotif lays out the rows and columns
 * and hands each place to drawPiece, which draws a single piece about the origin of a moved and
 * scaled space. Nothing is clipped here and pieces reach past the area's edges, so a caller that
 * needs a straight cut sets its own clip first.
 */
#include "CharacterBody.h"

using ink::corner;

namespace {

// One piece of the pattern about the origin, about 40 wide.
void drawPiece(cairo_t* cairo, Motif motif, int index, Paint paint)
{
	switch(motif)
	{
	case Motif::Waves:
		for(const double radius : {20.0, 14.0, 8.0})
		{
			cairo_new_path(cairo);
			cairo_arc(cairo, 0, 10, radius, M_PI, 2 * M_PI);
			ink::setPaint(cairo, paint);
			cairo_set_line_width(cairo, 1.8);
			cairo_stroke(cairo);
		}
		break;
	case Motif::Petals:
		// The row adds a multiple of three to the index, so index % 3 depends on the column alone:
		// columns 0, 3 and 6 get one loose petal, the others between them a blossom of five.
		for(int i = 0; i < (index % 3 == 0 ? 1 : 5); ++i)
		{
			const ink::Moved petal(cairo, 0, 0, i * 2 * M_PI / 5 + index);
			ink::fill(cairo, {corner(0, 0), {-6, -8}, {-4, -15}, corner(0, -13), {4, -15}, {6, -8}}, paint);
		}
		break;
	case Motif::Diamonds:
		ink::contour(cairo, {corner(0, -15), corner(20, 0), corner(0, 15), corner(-20, 0)}, paint, 1.7);
		ink::fill(cairo, {corner(0, -7), corner(9, 0), corner(0, 7), corner(-9, 0)}, paint);
		break;
	case Motif::Stripes:
		// The lines are 60 long and their rows 58 apart, so they overlap and run on without a gap.
		ink::pen(cairo, {{-10, -30}, {-10, 30}}, {4.5, 4.5}, paint);
		ink::pen(cairo, {{2, -30}, {2, 30}}, {1.6, 1.6}, paint);
		break;
	case Motif::Clouds:
		ink::pen(
			cairo, {{-20, 8}, {-6, 8}, {12, 8}, {16, 0}, {8, -5}, {2, 1}, {6, 4}}, {0.6, 3, 3, 3, 2.4, 2, 0.6}, paint);
		ink::pen(cairo, {{-12, 1}, {-8, -8}, {2, -11}, {10, -8}}, {0.6, 2.6, 2.6, 0.6}, paint);
		break;
	case Motif::Flames:
		ink::fill(cairo,
			{corner(-4, 20), {-16, 4}, {-8, -8}, corner(-12, -22), {4, -12}, {6, -2}, corner(13, -10), {16, 6},
				corner(6, 20), {2, 6}},
			paint);
		break;
	case Motif::Scales:
		for(const double size : {1.0, 0.55})
			ink::contour(cairo, {corner(0, 14 * size), corner(-18 * size, -10 * size), corner(18 * size, -10 * size)},
				paint, 1.7);
		break;
	case Motif::Feathers: {
		const ink::Moved moved(cairo, 0, 0, 0.6 + index * 1.3);
		ink::fill(cairo, {corner(0, 20), {-7, 4}, {-5, -12}, corner(2, -20), {7, -8}, {6, 6}}, paint);
		break;
	}
	case Motif::Stars:
		ink::fill(cairo,
			{corner(0, -13), corner(3, -3), corner(13, 0), corner(3, 3), corner(0, 13), corner(-3, 3), corner(-13, 0),
				corner(-3, -3)},
			paint);
		break;
	case Motif::None:
		break;
	}
}

}

void drawMotif(cairo_t* cairo, Motif motif, const Rect& area, Paint paint, double size)
{
	if(motif == Motif::None)
		return;
	const bool tight =
		motif == Motif::Waves || motif == Motif::Diamonds || motif == Motif::Stripes || motif == Motif::Scales;
	// The size must be above zero, or the steps would not advance the loops.
	const double stepX = (tight ? 40 : 62) * size;
	const double stepY = (motif == Motif::Waves ? 14 : motif == Motif::Stripes ? 58 : tight ? 30 : 50) * size;
	int row = 0;
	for(double y = area.y; y < area.y + area.height + stepY; y += stepY, ++row)
	{
		int column = 0;
		for(double x = area.x + (row % 2 == 0 || motif == Motif::Stripes ? 0 : stepX / 2);
			x < area.x + area.width + stepX; x += stepX, ++column)
		{
			// The pattern grows denser toward the hem.
			const double share = std::min(1.0, 0.25 + (y - area.y) / std::max(area.height, 1.0f));
			// In an area 100 high, share is 0.25 at the top and reaches 1 at 75 down. Loose pieces
			// grow from 0.7 to full size on the way; tight ones keep theirs, so that neighbours
			// still meet.
			const ink::Moved moved(cairo, x, y, 0, size * (tight ? 1 : 0.6 + 0.4 * share));
			drawPiece(cairo, motif, row * 3 + column, paint.faded(share));
		}
	}
}
