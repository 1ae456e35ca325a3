#pragma once

#include "BaseScene.h"

// A part of the story has ended: its last words, what it has brought, and home.
class NextVerInfoScene : public BaseScene
{
public:
	bool init(const SceneStart& start) override;
	void onTouchEnded(const Touch& touch) override;

	struct Part;

private:
	void drawEnd();
	void askForTap();
	// The next piece of news, or home.
	void showNext();
	void drawHarunoteDialog();
	void backToHome();

	const Part* part_ = nullptr;
	size_t newsShown_ = 0;
	bool isTapAccepted_ = false;
};
