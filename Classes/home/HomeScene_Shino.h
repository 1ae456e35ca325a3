#pragma once

#include "HomeScene_Base.h"
#include "Lesson.h"

// The house in the days to come.
class HomeScene_Shino : public HomeScene_Base
{
protected:
	Open whatIsOpen() const override { return {.offerings = true, .shop = true, .teaParty = true}; }
	void drawBackground() override;
	Colour light() const override;
	int openingLesson() const override { return Lesson::LastAge; }
	void onArrival() override;
	int isSomeNextTutorial(int tutorialId) const override
	{
		return tutorialId == Lesson::CampHome         ? Lesson::AfterCampHome
			   : tutorialId == Lesson::CampFacilities ? Lesson::AfterCampFacilities
													  : 0;
	}
	bool execHitCheckAsChara(Vec2 point) override;

private:
	// Nobody has moved in yet.
	bool isHomeActive_ = true;
};
