#pragma once

#include "DebugPlayerScene.h"

// Plays a talk. With one that a tale begins with, the tale's scroll can be seen, too.
class DebugTalkScene : public DebugPlayerScene
{
public:
	DebugTalkScene() : DebugPlayerScene(SceneId::DebugTalk) {}
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void play() override;
	void onDrawRecipe();

	Node* recipe_ = nullptr;
};
