#pragma once

#include "Painters.h"

// The painters of things, by the files that hold them; `thingPainters` joins them.
namespace things {

// Items, dishes, icons: one drawing in a picture of its own.
std::span<const PainterRow> itemPainters();
// Tables, cushions, umbrellas, trays.
std::span<const PainterRow> roomPainters();
// The parasol that the story is about.
std::span<const PainterRow> parasolPainters();
// The battle's reel and what lies upon it.
std::span<const PainterRow> reelPainters();
// Member windows, enemy marks and cut-ins of the battle.
std::span<const PainterRow> battlePainters();
// The pictures of the great attack of two spirits.
std::span<const PainterRow> comboPainters();
// What stands on the squares of a quest map, and its bottom panel.
std::span<const PainterRow> squarePainters();
std::span<const PainterRow> panelPainters();
// The parts of the shadows that the party fights.
std::span<const PainterRow> enemyPainters();

}
