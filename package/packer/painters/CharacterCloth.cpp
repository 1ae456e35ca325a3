/*
 * Shades the cloth of the standing figures and holds the outlines of their sleeves. The four
 * sleeve functions return points for one arm each, and drawSleeve paints such a set in layers:
 * cloth, then pattern, shadow, light, trim and folds inside a clip, and the outline last. Dark and
 * light cloth are treated differently throughout, as isDark decides.
 */
#include "CharacterCloth.h"

#include "CharacterBody.h"

using ink::corner;
using ink::Line;
using ink::Spot;

namespace cloth {

Paint shadeOf(Paint cloth)
{
	return cloth.mixed(dusk, 0.36);
}

bool isDark(Paint cloth)
{
	// Brightness with green weighted most. Red 0.2, green 0.2 and blue 0.4 give 0.06 + 0.12 + 0.04
	// = 0.22, which counts as dark.
	return cloth.red * 0.3 + cloth.green * 0.6 + cloth.blue * 0.1 < 0.24;
}

void rimLight(cairo_t* cairo, const Line& line, Paint cloth)
{
	// Dark cloth gets a stronger but narrower light.
	ink::contour(cairo, line, cloth.lighter(0.55).faded(isDark(cloth) ? 0.42 : 0.24), isDark(cloth) ? 5.5 : 6.5);
}

void fold(cairo_t* cairo, const Line& line, double width, Paint cloth)
{
	// A shadow would hardly show on dark cloth, so the wedge is light there and the line in it is
	// plain ink.
	if(isDark(cloth))
	{
		ink::pen(cairo, line, {0.4, width * 0.7, width * 0.5, 0.4}, cloth.lighter(0.5).faded(0.20));
		ink::pen(cairo, line, {0.3, 1.6, 1.2, 0.2}, palette::ink);
		return;
	}
	ink::pen(cairo, line, {0.4, width, width * 0.7, 0.4}, shadeOf(cloth).faded(0.45));
	ink::pen(cairo, line, {0.3, 1.3, 1.0, 0.2}, ink::outline(cloth).faded(0.75));
}

Sleeve hangingSleeve(bool wide)
{
	if(wide)
	{
		// The outline runs from the shoulder down the outer edge, along the opening and up to the
		// armpit. drawSleeve takes the last point for the armpit, and the cuff repeats points of
		// the outline so that the trim lies on its edge.
		return {{corner(74, 4), {104, 20}, {132, 48}, {150, 130}, {172, 220}, {208, 308}, {244, 368}, corner(268, 402),
					{222, 448}, {168, 470}, corner(138, 468), {124, 370}, {112, 240}, {98, 120}},
			{corner(268, 402), {222, 448}, {168, 470}, corner(138, 468)},
			{{{150, 120}, {164, 240}, {158, 360}}, {{186, 240}, {206, 340}, {206, 440}},
				{{122, 220}, {136, 330}, {146, 440}}}};
	}
	return {{corner(74, 4), {104, 20}, {132, 48}, {150, 130}, {168, 232}, {192, 318}, corner(212, 372), {190, 392},
				{158, 402}, corner(136, 398), {124, 330}, {112, 230}, {98, 120}},
		{corner(212, 372), {190, 392}, {158, 402}, corner(136, 398)},
		{{{148, 110}, {160, 220}, {160, 330}}, {{176, 230}, {186, 310}, {184, 380}}}};
}

Sleeve raisedSleeve(bool wide)
{
	// Shortens just the hanging part of a narrow sleeve and leaves the arm alone: the point at 268
	// + 150 lies at 418 when wide and at 367 when narrow.
	const double drop = wide ? 1.0 : 0.66;
	return {{corner(74, 4), {104, 20}, {134, 50}, {160, 120}, {186, 196}, {196, 240 + 60 * drop},
				{176, 268 + 150 * drop}, corner(146, 270 + 172 * drop), {110, 262 + 160 * drop},
				corner(74, 236 + 128 * drop), {62, 240}, {56, 196}, corner(64, 158), {90, 150}, {108, 126}, {104, 84}},
		{corner(74, 236 + 128 * drop), {62, 240}, {56, 196}, corner(64, 158)},
		{{{106, 128}, {136, 176}, {184, 204}}, {{110, 200}, {120, 280}, {112, 256 + 140 * drop}},
			{{160, 236}, {166, 310}, {150, 268 + 150 * drop}}}};
}

Sleeve reachingSleeve(bool wide)
{
	const double drop = wide ? 1.0 : 0.6;
	return {{corner(74, 4), {104, 20}, {144, 48}, {192, 100}, corner(232, 124), {250, 160}, {254, 200},
				corner(248, 210 + 150 * drop), {206, 216 + 162 * drop}, corner(164, 206 + 146 * drop), {140, 240},
				{118, 180}, {100, 110}},
		{corner(232, 124), {250, 160}, {254, 200}, corner(248, 210 + 150 * drop)},
		{{{140, 110}, {176, 160}, {222, 170}}, {{168, 180}, {190, 260}, {190, 210 + 140 * drop}},
			{{214, 190}, {226, 260}, {224, 210 + 150 * drop}}}};
}

Sleeve proudSleeve(bool wide)
{
	// A narrow sleeve hangs least in this pose: its lowest corner moves from 394 up to about 310.
	const double drop = wide ? 1.0 : 0.24;
	return {{corner(74, 4), {104, 20}, {136, 50}, {180, 122}, {222, 196}, {226, 222 + 60 * drop},
				{206, 246 + 136 * drop}, corner(160, 284 + 110 * drop), {134, 292 + 40 * drop}, corner(116, 290),
				corner(100, 256), {140, 230}, {160, 204}, {134, 160}, {104, 110}},
		{corner(160, 284 + 110 * drop), {134, 292 + 40 * drop}, corner(116, 290), corner(100, 256)},
		{{{140, 100}, {178, 170}, {206, 210}}, {{160, 206}, {186, 216}, {214, 214}},
			{{176, 226}, {186, 250 + 40 * drop}, {176, 262 + 90 * drop}}}};
}

void drawSleeve(cairo_t* cairo, const CharacterLook& look, const Sleeve& sleeve, Paint cloth)
{
	ink::fill(cairo, sleeve.cloth, cloth, cloth.mixed(dusk, 0.14), 100, 470);
	// At the shoulder it grows out of the robe without a line.
	const Line& edges = sleeve.cloth;
	{
		const ink::Inside inside(cairo, sleeve.cloth);
		drawMotif(cairo, look.motif, {60, 220, 220, 240}, look.lining.mixed(cloth, 0.25).faded(0.75));
		// The side away from the light.
		Line edge = {{96, 90}, {112, 230}, {134, 400}, {150, 480}, {60, 480}, {40, 100}};
		// This area reaches beyond the sleeve and relies on the clip.
		ink::fill(cairo, edge, shadeOf(cloth).faded(0.35));
		// The light of rimLight, but with an open line, so that none falls between armpit and
		// shoulder.
		ink::contour(
			cairo, edges, cloth.lighter(0.55).faded(isDark(cloth) ? 0.42 : 0.24), isDark(cloth) ? 5.5 : 6.5, false);
		// The clip keeps the inner halves of both strokes: a broad trim in the lining's colour
		// with a narrow edge of the sash's colour.
		ink::contour(cairo, sleeve.cuff, look.lining, 21, false);
		ink::contour(cairo, sleeve.cuff, look.sash, 7, false);
		for(const Line& line : sleeve.folds)
			fold(cairo, line, 13, cloth);
	}
	ink::contour(cairo, edges, ink::outline(cloth), 1.8, false);
	const Spot pit = edges.back();
	// A crease that fades out 56 above the armpit.
	ink::pen(cairo, {pit, {pit.x - 5, pit.y - 30}, {pit.x - 4, pit.y - 56}}, {1.8, 1.4, 0.2}, ink::outline(cloth));
}

void band(cairo_t* cairo, const Line& line, double width, Paint paint)
{
	// The band starts at about a third of its width and broadens as it comes forward.
	const double start = width * 0.35;
	ink::pen(cairo, line, {start + 2.6, width + 2.6, width + 2.6, width + 2.6, width + 2.6, width + 2.6},
		ink::outline(paint));
	ink::pen(cairo, line, {start, width, width, width, width, width}, paint);
	Line shade = line;
	// Shifts the shadow to the right within the band, by 8.4 for a width of 30.
	for(Spot& spot : shade)
		spot = spot + Spot{width * 0.28, 0};
	ink::pen(cairo, shade, {0.3, width * 0.3, 0.3}, shadeOf(paint).faded(0.3));
}

}
