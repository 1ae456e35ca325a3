#pragma once

#include "CharacterHead.h"

// The hair of a head, drawn lock by lock in the head's own lengths.
struct HairTint
{
	Paint top;
	Paint bottom;
	// 0 leaves out the light on the locks.
	double shine = 1;
};

HairTint hairTint(const CharacterLook& look);

// One lock from its root to its tip, in shares of the head; `sway` bends the tip sideways.
struct Lock
{
	double rootX = 0;
	double rootY = 0;
	double tipX = 0;
	double tipY = 0;
	// Share of half a face.
	double width = 0.3;
	double sway = 0;
};

void drawLock(cairo_t* cairo, const HeadPose& pose, const Lock& lock, const HairTint& tint, double depth = 1);
// The mass that lies behind face and neck.
void drawBackHair(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose);
// Where the hair ends on the forehead, from right to left.
ink::Line hairline(const CharacterLook& look, const HeadPose& pose);
// The round of the head above the forehead.
void drawCap(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose);
// Locks beside the face.
void drawSideHair(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose);
// The shadow that the bangs throw on the forehead.
void drawBangsShadow(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose, Paint paint);
// Ears, horns and what is worn in the hair.
void drawEars(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose);
