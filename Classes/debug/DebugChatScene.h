#pragma once

#include "DebugPlayerScene.h"

// Plays a tea talk in its room, and afterwards shows what it teaches or brings.
class DebugChatScene : public DebugPlayerScene
{
public:
	DebugChatScene() : DebugPlayerScene(SceneId::DebugChat) {}
	void eventFromView(std::string_view event, const Data& data) override;
	// What the talk teaches, at once.
	void gotoCaptureMode();
	// Whether that follows the talk by itself, as it does in the game.
	void captureState() { captureAfterChat_ = !captureAfterChat_; }

private:
	enum Tag
	{
		RoomTag = 2,
		TalkTag = 4,
	};
	void play() override;
	void onChangeBackground(int background);
	void onChatFinish();
	void onSpecialMtg(int kind);

	bool captureAfterChat_ = true;
};
