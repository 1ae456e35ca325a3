#pragma once

#include "CharacterInk.h"
#include "CharacterLook.h"

// How the clothes of the standing figures are shaded, folded and sewn.
namespace cloth {

// What every shadow on a cloth is tinted with.
inline constexpr Paint dusk = rgb(0x3a2450);

Paint shadeOf(Paint cloth);
bool isDark(Paint cloth);
// Light along the edges of a cloth, which keeps dark ones readable. Drawn inside its clip.
void rimLight(cairo_t* cairo, const ink::Line& line, Paint cloth);
// A fold: a soft wedge with a line in it, dark on light cloth and light on dark.
void fold(cairo_t* cairo, const ink::Line& line, double width, Paint cloth);
// A band of cloth, as at a collar; it comes from behind the neck.
void band(cairo_t* cairo, const ink::Line& line, double width, Paint paint);

// One sleeve of the figure, with what belongs to it. Right side; mirrored for the left one.
struct Sleeve
{
	ink::Line cloth;
	// The opening, drawn as a trim along its edge.
	ink::Line cuff;
	std::vector<ink::Line> folds;
};

// An arm that hangs, one that is raised before the chest, one that reaches out, and one with its fist on the hip.
Sleeve hangingSleeve(bool wide);
Sleeve raisedSleeve(bool wide);
Sleeve reachingSleeve(bool wide);
Sleeve proudSleeve(bool wide);
void drawSleeve(cairo_t* cairo, const CharacterLook& look, const Sleeve& sleeve, Paint cloth);

}
