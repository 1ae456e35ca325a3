#pragma once

#include "DebugPlayerScene.h"

// Reads a page of the diary.
class DebugHarunoteScene : public DebugPlayerScene
{
public:
	DebugHarunoteScene() : DebugPlayerScene(SceneId::DebugHarunote) {}
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void play() override;
};
