#pragma once

#include "BaseScene.h"

class FullCharaView;

// Shows the pages of all lessons, one after the other with each touch, and everybody's portrait with its faces. The
// twelve come out of it stronger, to try what comes late.
class DebugScene : public BaseScene
{
public:
	bool init(const SceneStart& start) override;
	void onTouchEnded(const Touch&) override;

private:
	static void strengthen();
	void addButtons();

	// --- The portrait.
	void nextChara();
	void prevChara();
	void changeChara(int charaId);
	void onFade();
	void onChangeEye();
	void onChangeBg();

	Node* ground_ = nullptr;
	View* stage_ = nullptr;
	FullCharaView* portrait_ = nullptr;
	int charaId_ = 0;
	int eyeState_ = 0;
	int mouthState_ = 0;
};
