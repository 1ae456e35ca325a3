#pragma once

#include "Geometry.h"

#include <cstddef>

// Where the enemies of a wave stand, in points from the lower left corner of the part of the screen that they share.
namespace enemyPlaces {
inline constexpr size_t most = 4;
// What a battle's file says of an enemy's place counts from here.
inline constexpr Vec2 start = {220, 85};
// A touch farther away than this aims at nobody.
inline constexpr float reach = 100;
// The panels with their strength, in waves of one to four. A touch goes to the nearest one, so each enemy has to
// stand behind its own.
inline constexpr Vec2 panels[most][most] = {
	{{200, 115}},
	{{210, 95}, {280, 115}},
	{{220, 95}, {150, 115}, {280, 135}},
	{{160, 75}, {270, 75}, {160, 155}, {260, 175}},
};
}
