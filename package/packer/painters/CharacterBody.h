#pragma once

#include "CharacterHead.h"

// A clothed body below a head. Lengths are those of the head, with the pit of the neck as the origin; the figure faces
// right and is mirrored when the head looks to the left.
struct BodyPose
{
	ink::Spot neck;
	double scaleX = 1;
	double scaleY = 1;
	// 1, or -1 for a mirrored figure.
	double side = 1;
};

BodyPose bodyPose(const CharacterLook& look, const HeadPose& head);

// A standing figure without eyes and mouth.
void drawFigure(cairo_t* cairo, const CharacterLook& look, const HeadPose& head);
// The same without coat, armour and what is carried.
void drawAtEase(cairo_t* cairo, const CharacterLook& look, const HeadPose& head);
// The same with empty hands.
void drawBareHanded(cairo_t* cairo, const CharacterLook& look, const HeadPose& head);
// The same with a dog's ears upright.
void drawPricked(cairo_t* cairo, const CharacterLook& look, const HeadPose& head);
// Head and shoulders in a plain bathing robe.
void drawBather(cairo_t* cairo, const CharacterLook& look, const HeadPose& head);

// A pattern over a part of a cloth that stands as the clip.
void drawMotif(cairo_t* cairo, Motif motif, const Rect& area, Paint paint, double size = 1);
// The sign of the character in a ring.
void drawCrest(cairo_t* cairo, std::string_view sign, double x, double y, double radius, Paint paint);

// Fingers closed around something, or a hand that hangs; the wrist is the origin and the fingers point down.
void drawFist(cairo_t* cairo, double x, double y, double turn, Paint skin);
void drawHand(cairo_t* cairo, double x, double y, double turn, Paint skin);

// Where a thing is carried.
enum class Carry
{
	// Held up before the chest.
	Raised,
	// Held out beside the body.
	Out,
	// Worn at the hip.
	Hip,
};

Carry carryOf(Prop prop);
// The thing itself, with the hand that holds it as the origin.
void drawProp(cairo_t* cairo, const CharacterLook& look, Prop prop);
