#pragma once

#include "CharaPortrait.h"

// A character's small face: 75 points square times a factor.
class MiniCharaView : public CharaPortrait
{
public:
	static Ref<MiniCharaView> createMiniCharaView(int charaId, float sizeCoef, bool autoBlink);
	bool init(int charaId, float sizeCoef);
	void reDrawChara(int charaId);
	void reDrawMouth(int state) { reDrawMouse(state); }
	Sprite* getMouthImage() const { return getMouseImage(); }

private:
	float sizeCoef_ = 1;
};
