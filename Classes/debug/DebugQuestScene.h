#pragma once

#include "BaseScene.h"

// In place of a stage: it can be won without being played.
class DebugQuestScene : public BaseScene
{
public:
	bool init(const SceneStart& start) override;

private:
	void leave(bool isCleared);

	int chapterId_ = 1;
	int stageId_ = 1;
};
