#pragma once

#include "Driver.h"

// A scene that shows what the engine can do: pictures, Japanese text, buttons, clips, a list, an animation and music.
// With its own small package, it needs nothing of the game.
DrivenProgram demonstration();
const std::string& demonstrationPackage();
