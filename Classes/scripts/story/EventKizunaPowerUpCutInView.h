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
	// Empty until it starts.
	bool init(const Options& options);
	void onStart(float delay);
	void onRemove();

private:
	void draw();

	Options options_;
};
