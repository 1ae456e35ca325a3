#pragma once

#include "AlphaLayer.h"

// Tells that a bond has made somebody stronger.
class EventKizunaPowerUpCutInView : public AlphaLayer
{
public:
	struct Options
	{
		int charaId = 0;
		// 1 to 9: what is raised, and how far.
		int powerUpKind = 0;
	};
	bool init(const Options& options);
};
