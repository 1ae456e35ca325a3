#pragma once

#include "AlphaLayer.h"

// Darkens what lies above and below a strip of the creation room.
class CreationExecAnimView : public AlphaLayer
{
public:
	bool init();
	void onRemove() { fadeAway(this); }
};
