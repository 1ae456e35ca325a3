#pragma once

#include "AlphaLayer.h"
#include "Glint.h"

class Button;

// The way out of the shrine as a button of its own: its glow changes from green to violet and back.
class HomeLeaveButton : public AlphaLayer
{
public:
	bool init();
	void enableButton(bool isEnabled);
	void update() override;

private:
	void onButton();

	Glint glint_;
	int frame_ = 0;
	Button* button_ = nullptr;
	Node* glow_ = nullptr;
	Node* shine_ = nullptr;
};
