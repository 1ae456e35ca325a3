#pragma once

#include "Painters.h"

// The painters of the interface, by the files that hold them; `interfacePainters` joins them.
namespace ui {

// Plain and tinted shapes, gradients, shadows, wipes.
std::span<const PainterRow> shapePainters();
// Brush strokes, brush-edged masks, stamps and words written with the brush.
std::span<const PainterRow> brushPainters();
// Lights, smoke, rings, petals and other parts of effects.
std::span<const PainterRow> effectPainters();
// Jewels, signs, plates and tabs to press.
std::span<const PainterRow> buttonPainters();
// Footers, rules and the bars of dialogs.
std::span<const PainterRow> barPainters();
// Windows, frames, scrolls and speech bubbles.
std::span<const PainterRow> windowPainters();
// The windows and marks of the story scenes.
std::span<const PainterRow> storyPainters();
// Small icons: money, elements, marks.
std::span<const PainterRow> iconPainters();
// The icons of what a card does.
std::span<const PainterRow> attributePainters();
// The title, its logo and emblems.
std::span<const PainterRow> titlePainters();
// Pictures that explain the game.
std::span<const PainterRow> tutorialPainters();

}
