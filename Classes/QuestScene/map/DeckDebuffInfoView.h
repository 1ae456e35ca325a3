#pragma once

#include "AlphaLayer.h"

class Label;

// A pulsing badge that names the curses on the party, one after the other.
class DeckDebuffInfoView : public AlphaLayer
{
public:
	bool init();
	void update() override;

private:
	void startPulse();

	Label* letter_ = nullptr;
	int textTimer_ = 0;
	int shown_ = 0;
};
