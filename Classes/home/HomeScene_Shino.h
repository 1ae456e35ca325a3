#pragma once

#include "HomeScene_Base.h"

// The house in the days to come.
class HomeScene_Shino : public HomeScene_Base
{
protected:
	Open whatIsOpen() const override { return {.offerings = true, .shop = true, .teaParty = true}; }
	void drawBackground() override;
	int openingLesson() const override { return 90; }
	void onArrival() override;
	int isSomeNextTutorial(int tutorialId) const override { return tutorialId == 91 ? 92 : tutorialId == 93 ? 94 : 0; }
	bool execHitCheckAsChara(Vec2 point) override;

private:
	// Nobody has moved in yet.
	bool isHomeActive_ = true;
};
