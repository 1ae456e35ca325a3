#pragma once

#include "AlphaLayer.h"
#include "Glint.h"

// Makes all that takes time at home come at once. It is there as long as the player has such a spell.
class HomeHouchiFastButton : public AlphaLayer
{
public:
	bool init();
	void enableButton(bool isEnabled) { button_->setEnabled(isEnabled); }
	void updateCount();
	void update() override;

private:
	void onButton();

	Node* button_ = nullptr;
	Sprite* level_ = nullptr;
	Label* stock_ = nullptr;
	Node* glow_ = nullptr;
	Glint glint_;
};
