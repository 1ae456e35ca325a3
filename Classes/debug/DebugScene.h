#pragma once

#include "BaseScene.h"

// Shows the pages of all lessons, one after the other with each touch.
class DebugScene : public BaseScene
{
public:
	bool init(const SceneStart& start) override;
	void onTouchEnded(const Touch&) override;
};
