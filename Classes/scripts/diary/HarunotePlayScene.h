#pragma once

#include "BaseScene.h"

// Shows one diary, and leads back to where it was opened.
class HarunotePlayScene : public BaseScene
{
public:
	bool init(const SceneStart& start) override;
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void onHarunoteFinish();

	int eventCase_ = 0;
};
