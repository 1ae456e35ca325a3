#pragma once

#include "AlphaLayer.h"

#include <vector>

// A text whose letters fade, swell and bob one by one, until it is let go.
class MowaMowaFont : public AlphaLayer
{
public:
	struct Options
	{
		std::string_view str;
		std::string_view fontName;
		float fontSize = 1;
		Colour color;
	};
	bool init(const Options& options);
	void startAnim(float delay, float duration);
	void setWorking() { setUpdating(true); }
	void update() override;
	void finishAndRemove(float delay, float duration);

private:
	// One letter's way from how it stood at first.
	struct MM_LETTER_ANIM
	{
		int counter = 0;
		float opacity = 0;
		float growth = 0;
		Vec2 basePosition;
		Vec2 addedPosition;
	};
	void step(MM_LETTER_ANIM& letter, int index);

	Colour colour_;
	std::vector<MM_LETTER_ANIM> letters_;
};
