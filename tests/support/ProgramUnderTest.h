#pragma once

#include "Driver.h"

// What the driver drives in this build: the game, or in a build of the engine alone its demonstration.
DrivenProgram programUnderTest();
