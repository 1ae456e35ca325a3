#pragma once

#include "CharaPortrait.h"

// A character's small face: 75 points square times a factor.
class MiniCharaView : public CharaPortrait
{
public:
	struct Options
	{
		int charaId = 0;
		float sizeCoef = 1;
		bool autoBlink = false;
	};
	bool init(const Options& options);
	void reDrawChara(int charaId);
	void reDrawMouth(int state) { reDrawMouse(state); }
	Sprite* getMouthImage() const { return getMouseImage(); }

private:
	float sizeCoef_ = 1;
};
