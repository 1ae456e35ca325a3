#pragma once

#include "HomeScene_Base.h"

// The clearing a thousand years ago, where a village will stand.
class HomeScene_Heian : public HomeScene_Base
{
public:
	bool init(const SceneStart& start) override;

protected:
	Open whatIsOpen() const override;
	void drawBackground() override;
	int openingLesson() const override { return 50; }
	void onArrival() override;
	int isSomeNextTutorial(int tutorialId) const override { return tutorialId == 52 ? 53 : 0; }
};
