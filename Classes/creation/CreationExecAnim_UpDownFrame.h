#pragma once

#include "AlphaLayer.h"

// One of the two black bars that leave a strip of the room to be seen, with a stroke of the brush along its edge.
class CreationExecAnim_UpDownFrame : public AlphaLayer
{
public:
	struct Options
	{
		bool isUp = false;
		float delay = 0;
	};
	bool init(const Options& options);
};
