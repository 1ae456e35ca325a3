#pragma once

#include "AlphaLayer.h"

class Label;
class Sprite;

// The bubble beside a small figure. It pops in with each message and fades when the message has been read.
class HomeSdCharaHnFukidashi : public AlphaLayer
{
public:
	static constexpr Size size = {135, 60};

	bool init(float letters = 11);
	// Beside the speaker, once it stands where it belongs.
	void reDrawMessage(std::string_view text, float delay);
	// Which side it comes from: choose before the message.
	void flipWindow(bool flipped);
	void setRotate180();
	void update() override;

private:
	Sprite* window_ = nullptr;
	Label* text_ = nullptr;
	int framesLeft_ = 0;
	bool isFlipped_ = false;
	bool isUpsideDown_ = false;
};
