#pragma once

#include "AlphaLayer.h"

// What a companion has answered to Suzu's questions so far, as a column of cards.
class CharaProfileLayer : public AlphaLayer
{
public:
	struct Options
	{
		int charaId = 0;
	};
	bool init(const Options& options);

private:
	void drawProfileContents(int charaId, float height);
};
