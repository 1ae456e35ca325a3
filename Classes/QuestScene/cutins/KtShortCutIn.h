#pragma once

#include "AlphaLayer.h"

// A member's face in a slanted panel at the edge, for those who take part beside whoever acts.
class KtShortCutIn : public AlphaLayer
{
public:
	enum Corner
	{
		RightUp = 1,
		LeftDown = 2,
		RightDown = 3,
		LeftUp = 4,
	};

	struct Options
	{
		int charaId = 0;
		int ktId = 0;
		// Of its middle.
		float posY = 0;
		int posType = RightUp;
		float scaleCoef = 1;
	};
	bool init(const Options& options);
	void onFinishWithDelay(float delay);
	void setBgColor(Colour colour);

private:
	Node* ground_ = nullptr;
};
