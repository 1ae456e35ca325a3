#pragma once

#include "Canvas.h"

namespace ui {

// The capital at dusk under a great moon, and before its gate the twelve spirits; made for 320 × 750.
void drawTitleArt(Canvas& canvas);

}
