/*
 * Asks for a name and, once it is fixed, leads into the next story.
 */
#pragma once

#include "BaseScene.h"

// The heroine remembers her name.
class YourNameScene : public BaseScene
{
public:
	bool init(const SceneStart& start) override;
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void createDialog();
	void onNameFixed();
};
