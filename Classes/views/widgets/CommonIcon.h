#pragma once

#include "RedrawnIcon.h"

// Money, orbs, and the marks of the five elements of food.
class CommonIcon : public RedrawnIcon
{
public:
	enum Type
	{
		None = 0,
		Money = 1,
		// The same picture.
		Money2 = 2,
		PremiumOrb = 3,
		Earth = 4,
		Fire = 5,
		Water = 6,
		Wood = 7,
		Metal = 8,
	};

	struct Options
	{
		int drawSize = 0;
		int iconType = None;
	};
	bool init(const Options& options);
	// An unknown type changes nothing.
	void reDrawIcon(int iconType);
};
