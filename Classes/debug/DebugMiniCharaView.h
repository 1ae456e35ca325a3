#pragma once

#include "AlphaLayer.h"

class MiniCharaFlashView;

// A companion's small figure with its eyes closed, speaking or not.
class DebugMiniCharaView : public AlphaLayer
{
public:
	struct Options
	{
		int charaId = 1;
	};
	bool init(const Options& options);
	void playMotion(bool isTalking);

private:
	MiniCharaFlashView* figure_ = nullptr;
};
