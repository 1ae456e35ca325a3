#pragma once

#include "AlphaLayer.h"

#include <string>

// Writes a text as a row or a column of pictures, one for each letter, cut out of a font's page.
class SimpleSpFontView : public AlphaLayer
{
public:
	static Ref<SimpleSpFontView> createSpFontLabel(
		float fontSize, std::string_view text, std::string_view fontFileName, bool isVertical);
	// "fontSize", "str", "fontFileName", "isVertical".
	bool init(const Params& params);
	void reDrawText(std::string_view text);
	void setFontColor(Colour colour);

private:
	float fontSize_ = 0;
	std::string fontFileName_;
	bool isVertical_ = false;
};
