#pragma once

#include "BaseScene.h"

#include <string>

// The first scene of every run: the terms or a notice, then the title with its music and voice, until a touch leads on.
class TitleScene : public BaseScene
{
public:
	bool init(const SceneStart& start) override;
	void eventFromView(std::string_view event, const Data& data) override;
	void onTouchEnded(const Touch&) override;
	void update() override;
	// Brings a save over from another device.
	void onHikitsugi();

	// What an accepted touch does.
	void gotoNextScene_Ready();
	void drawFirstKiyaku();

private:
	void onAgreed();
	void drawTutoInfo();
	void showTerms();
	void drawAdInfo_Done();
	void drawTitle();
	void drawUserId(float top);
	void gotoNextScene();
	void gotoFirstEvent();

	int eventCase_ = 0;
	bool touchAccepted_ = false;
	bool leaving_ = false;
	std::string titleVoice_;
};
