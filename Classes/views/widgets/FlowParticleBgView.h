#pragma once

#include "AlphaLayer.h"

// Particles that flow behind a scene without end.
class FlowParticleBgView : public AlphaLayer, public VantoCallBack
{
public:
	// "posY".
	bool init(const Params& params);
	void pauseEft(bool pause, float delay);
	void startIdleAnim() {}
	void finishIdleAnim() {}
	void onFrame() {}
	void eventFromView(std::string_view, const Data&) override {}
};
