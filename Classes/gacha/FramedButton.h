#pragma once

#include "Child.h"

// A wide button in a red frame. What it chooses is written over it.
Child framedButton(Points centre, float height, OnPress onPress);
