#pragma once

#include "CharacterHead.h"
#include "Painters.h"

// Where eyes and mouth lie in the portrait in a bathing robe, by character.
struct BathPlaces
{
	Vec2 eyes;
	Vec2 mouth;
};
BathPlaces bathPlaces(int charaId);

// The halo around a full portrait: "calm" for the plain one, "wild" for a spirit at its full power.
void outlinePainter(Canvas& canvas, const Arguments& arguments);
// A piece of the animated small figures, by its word.
void chibiPartPainter(Canvas& canvas, const Arguments& arguments);
void chibiOutlinePainter(Canvas& canvas, const Arguments& arguments);
// The pictures of the gallery: a painted scene and a pencil sketch.
void wholePainter(Canvas& canvas, const Arguments& arguments);
void roughPainter(Canvas& canvas, const Arguments& arguments);
// The tiger's mask on a dark figure.
void maskPainter(Canvas& canvas, const Arguments& arguments);
void heroineIconPainter(Canvas& canvas, const Arguments& arguments);
// The shopkeeper's cheeky double with its plate: "cushion", "figure", "plate" or "shine".
void mascotPainter(Canvas& canvas, const Arguments& arguments);
