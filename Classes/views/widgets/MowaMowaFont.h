#pragma once

#include "AlphaLayer.h"

#include <vector>

// A text whose letters fade, swell and bob one by one, one step for each `onFrame` of the owner.
class MowaMowaFont : public AlphaLayer
{
public:
	// "str", "fontName", "fontSize", "color" (a Colour).
	bool init(const Params& params);
	void startAnim(float delay, float duration);
	void setWorking() { isWorking_ = true; }
	void onFrame();
	void finishAndRemove(float delay, float duration);

private:
	// One letter's way from how it stood at first.
	struct MM_LETTER_ANIM
	{
		int counter = 0;
		float opacity = 0;
		Vec2 baseScale;
		Vec2 addedScale;
		Vec2 basePosition;
		Vec2 addedPosition;
	};
	void step(MM_LETTER_ANIM& letter, int index);

	Colour colour_;
	bool isWorking_ = false;
	std::vector<MM_LETTER_ANIM> letters_;
};
