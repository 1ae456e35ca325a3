#pragma once

#include "BaseScene.h"

// A dark moment between the prologue and the title.
class PlayMovieScene : public BaseScene
{
public:
	bool init(const SceneStart& start) override;

private:
	void gotoTitle();
};
