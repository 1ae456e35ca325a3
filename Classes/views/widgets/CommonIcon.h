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

	static Ref<CommonIcon> createCommonIcon(int drawSize, int iconType);
	// "drawSize", "iconType".
	static Ref<CommonIcon> createWithParam(const Params& params) { return create<CommonIcon>(params); }
	bool init(const Params& params);
	// An unknown type changes nothing.
	void reDrawIcon(int iconType);
};
