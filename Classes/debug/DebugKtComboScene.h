#pragma once

#include "DebugPlayerScene.h"

// Shows how two or more call out before they attack together, over and over.
class DebugKtComboScene : public DebugPlayerScene
{
public:
	DebugKtComboScene() : DebugPlayerScene(SceneId::DebugKtCombo) {}
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void play() override;
	void drawKtCombo();
	void onComboCutInFinish();

	int ktComboId_ = 0;
};
