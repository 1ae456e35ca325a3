#pragma once

#include "AlphaLayer.h"

// Knows which level a companion has reached. It draws nothing.
class HomeSdCharaLvUnlockItemView : public AlphaLayer
{
public:
	struct Options
	{
		int charaId = 0;
		int charaLv = 0;
	};
	bool init(const Options& options);
	int charaId() const { return charaId_; }
	int charaLv() const { return charaLv_; }

private:
	int charaId_ = 0;
	int charaLv_ = 0;
};
