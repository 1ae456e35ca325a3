#pragma once

#include "BaseScene.h"

// A bench for cards and enemies: the battlefield without turns, set up by a text that is read at each start.
class DebugAdjustBattleScene : public BaseScene
{
public:
	bool init(const SceneStart& start) override;
};
