#pragma once

#include "Layer.h"

// A layer filled with one colour.
class ColourLayer : public Layer
{
public:
	bool init(Colour colour, int opacity, Size size = {320, 480});
	std::string description() const override;

protected:
	void draw(Renderer& renderer, const Shown& shown) override;
};
