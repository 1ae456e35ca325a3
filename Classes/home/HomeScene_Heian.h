#pragma once

#include "HomeScene_Base.h"
#include "Lesson.h"

class FacilityGeoramaView;

// The clearing a thousand years ago, where a village will stand.
class HomeScene_Heian : public HomeScene_Base
{
public:
	bool init(const SceneStart& start) override;

protected:
	Open whatIsOpen() const override;
	void drawBackground() override;
	int openingLesson() const override { return Lesson::PastAge; }
	void onArrival() override;
	void onShopClosed() override;
	void onHomeImproved(int kind) override;
	int isSomeNextTutorial(int tutorialId) const override
	{
		return tutorialId == Lesson::PastHome ? Lesson::AfterPastHome : 0;
	}

private:
	// What has been built there.
	FacilityGeoramaView* landscape_ = nullptr;
};
