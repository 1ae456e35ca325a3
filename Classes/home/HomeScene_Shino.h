#pragma once

#include "HomeScene_Base.h"

// The house in the days to come.
class HomeScene_Shino : public HomeScene_Base
{
protected:
	Open whatIsOpen() const override { return {.offerings = true, .shop = true, .teaParty = true}; }
	void drawBackground() override;
	Colour light() const override;
	void onArrival() override;
	bool execHitCheckAsChara(Vec2 point) override;

private:
	// Nobody has moved in yet.
	bool isHomeActive_ = true;
};
