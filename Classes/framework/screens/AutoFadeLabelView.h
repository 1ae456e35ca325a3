#pragma once

#include "Label.h"

// A text that floats up, stays a moment and vanishes: money gained, healing.
class AutoFadeLabelView : public Label
{
public:
	// In a ".fnt" style.
	static Ref<AutoFadeLabelView> createWithText(
		std::string_view text, std::string_view font, Colour colour, float scale);

	// Begins at an opacity; `extra` runs beside, from now on.
	void initForDraw(int opacity, float delay, float hold, float fadeIn, float fadeOut, ActionPtr extra = {});
	void initForDrawWithUpAnim(int opacity, float delay, float hold, float fadeIn, float fadeOut);
	void onDisappear();
};
