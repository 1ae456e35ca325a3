#pragma once

#include "BaseScene.h"

// Which class is which screen.
namespace scenes {
// Whether there is such a scene in this world line.
bool exists(SceneId id, int worldLine);
// A new scene, not yet initialised; empty when there is none.
Ref<BaseScene> make(SceneId id, int worldLine);
// Begins to load what it will show, while the one before is still there.
void expect(const SceneRequest& request, int worldLine);
}
