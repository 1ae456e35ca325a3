#pragma once

#include "HomeScene_Base.h"

// The house in the days to come.
class HomeScene_Shino : public HomeScene_Base
{
protected:
	Open whatIsOpen() const override;
	void drawBackground() override;
	Colour light() const override;
	void onArrival() override;
	bool execHitCheckAsChara(Vec2 point) override;
};
