#pragma once

#include "EffectLib3BaseView.h"

// A composite effect that plays by itself between two whole points and goes when it is over.
class SimpleEffectLib3View : public EffectLib3BaseView
{
public:
	bool init(const Options& options);
};
