#pragma once

#include "CharaPortrait.h"

// A character's second standing picture: in a bathing robe.
class NudeCharaView : public CharaPortrait
{
public:
	static Ref<NudeCharaView> createNudeCharaView(int charaId, float sizeCoef, bool autoBlink);
	bool init(int charaId, float sizeCoef);
};
