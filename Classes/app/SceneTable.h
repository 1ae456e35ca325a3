#pragma once

#include "BaseScene.h"

#include <string_view>

// The ids under which screens are asked for.
namespace scenes {
inline constexpr int title = 1;
inline constexpr int home = 2;
inline constexpr int event = 14;

// Whether there is such a scene in this world line.
bool exists(int id, int worldLine);
// A new scene, not yet initialised; empty when there is none.
Ref<BaseScene> make(int id, int worldLine);
}
