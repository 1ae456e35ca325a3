#pragma once

#include "TapClosedView.h"

// The goal is reached: petals, cheers, and two large signs. A touch leads on.
class QuestGoalEffect : public TapClosedView
{
public:
	static constexpr Event<> finished = "onQuestGoalEffectFinish";

	bool init();

private:
	void onTap() override;
};
