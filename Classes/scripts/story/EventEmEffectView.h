#pragma once

#include "AlphaLayer.h"

// A mark of emotion beside somebody: it pops up once and goes.
class EventEmEffectView : public AlphaLayer
{
public:
	enum Type
	{
		Flurry = 1,
		Sweat = 2,
		Surprise = 3,
		Question = 4,
		Notice = 5,
		Angry = 6,
		Exhausted = 7,
		Scribble = 8,
		Sleep = 9,
		Idea = 10,
		Note = 11,
	};

	struct Options
	{
		int emType = Surprise;
		bool directionIsLeft = false;
		// Stretches all of its time, the delay too.
		float playSpeed = 1;
		float scale = 1;
		float delay = 0;
	};
	bool init(const Options& options);

private:
	void play(const Options& options);
};
