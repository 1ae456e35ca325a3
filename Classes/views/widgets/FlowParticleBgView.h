#pragma once

#include "AlphaLayer.h"

// Particles that flow behind a scene without end.
class FlowParticleBgView : public AlphaLayer
{
public:
	struct Options
	{
		float posY = 0;
	};
	bool init(const Options& options);
	void pauseEft(bool pause, float delay);
	void startIdleAnim() {}
	void finishIdleAnim() {}
};
