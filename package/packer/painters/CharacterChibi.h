#pragma once

#include "CharacterHead.h"

// The small figures with large heads. Lengths of their bodies are points of the animations, with the neck as the
// origin.
enum class ChibiBody
{
	Standing,
	Seated,
	Bather,
};

void drawChibiBody(cairo_t* cairo, const CharacterLook& look, ChibiBody kind);
// An arm in its sleeve, hanging from the shoulder as the origin.
void drawChibiArm(cairo_t* cairo, const CharacterLook& look, bool bather = false);
// Both, with the arms spread by an angle.
void drawChibiWithArms(cairo_t* cairo, const CharacterLook& look, ChibiBody kind, double spread = 0.42);
// The whole figure without eyes and mouth. The body is as large as the head asks for.
void drawChibi(cairo_t* cairo, const CharacterLook& look, const HeadPose& head, ChibiBody kind = ChibiBody::Standing);

// The head of the animated figures, with the middle of their eyes at a place of the picture.
HeadPose chibiPose(const CharacterLook& look, ink::Spot eyes);
