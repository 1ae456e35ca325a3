#pragma once

#include "AlphaLayer.h"

#include <string>

// Writes a text as a row or a column of pictures, one for each letter, cut out of a font's page.
class SimpleSpFontView : public AlphaLayer
{
public:
	struct Options
	{
		float fontSize = 0;
		std::string_view str;
		std::string fontFileName;
		bool isVertical = false;
	};
	bool init(const Options& options);
	void reDrawText(std::string_view text);
	void setFontColor(Colour colour);

private:
	float fontSize_ = 0;
	std::string fontFileName_;
	bool isVertical_ = false;
};
