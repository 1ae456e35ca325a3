#pragma once

#include "AlphaLayer.h"

#include <vector>

class MiniCharaFlashView;

// What stands in the creation room between the tales: a low table with cushions, and three of the companions who sit
// there and now and then say something.
class CreationRoomDefaultDummySet : public AlphaLayer
{
public:
	bool init();
	void update() override;

private:
	void speak();

	std::vector<MiniCharaFlashView*> seated_;
	// Frames until somebody speaks, and until the speaker's eyes are as before.
	int untilTalk_ = 0;
	int untilEyes_ = 0;
	MiniCharaFlashView* speaker_ = nullptr;
};
