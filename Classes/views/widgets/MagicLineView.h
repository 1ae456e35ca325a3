#pragma once

#include "AlphaLayer.h"

#include <array>

// A band with a strip of magic script that scrolls to the left without end.
class MagicLineView : public AlphaLayer
{
public:
	// "lineSizeW"; 320 without it.
	bool init(const Params& params = {});
	void setPosY(float y);
	// Answers it, so that it can be made fainter.
	Node* drawShadow();
	void execAutoLoop() { setUpdating(true); }
	void update() override { onFrame(); }
	void onFrame();
	void setLineColor(Colour colour);
	void setTextColor(Colour colour);

private:
	float width_ = 320;
	std::array<float, 2> textOffsets_ = {};
};
