#pragma once

#include "AlphaLayer.h"

#include <array>

// A band with a strip of magic script that scrolls to the left without end.
class MagicLineView : public AlphaLayer
{
public:
	struct Options
	{
		float lineSizeW = 320;
	};
	bool init(const Options& options);
	void setPosY(float y);
	// Answers it, so that it can be made fainter.
	Node* drawShadow();
	void execAutoLoop() { setUpdating(true); }
	void update() override;
	void setLineColor(Colour colour);
	void setTextColor(Colour colour);

private:
	float width_ = 320;
	std::array<float, 2> textOffsets_ = {};
};
