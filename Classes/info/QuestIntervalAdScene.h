#pragma once

#include "BaseScene.h"

// Waits for the host's interlude, if there is any, and goes home.
class QuestIntervalAdScene : public BaseScene
{
public:
	bool init(const SceneStart& start) override;
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void backToHome();

	bool isLeaving_ = false;
};
