#pragma once

#include "Driver.h"

// A scene that shows what the engine can do: pictures, Japanese text, buttons, clips, a list, an animation and music.
// It needs nothing of the game, only the package in `demoPackage::folder()`.
DrivenProgram demonstration();
