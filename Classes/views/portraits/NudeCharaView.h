#pragma once

#include "CharaPortrait.h"

// A character's second standing picture: in a bathing robe.
class NudeCharaView : public CharaPortrait
{
public:
	struct Options
	{
		int charaId = 0;
		float sizeCoef = 1;
		bool autoBlink = false;
	};
	bool init(const Options& options);
};
