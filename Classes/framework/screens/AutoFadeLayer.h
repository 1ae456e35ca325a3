#pragma once

#include "AlphaLayer.h"

// A container that fades out and removes itself.
class AutoFadeLayer : public AlphaLayer
{
public:
	void execFadeOut(float delay, float duration);
	void execQuickRemove(float delay);
	virtual void execFadeOutDone();
};
