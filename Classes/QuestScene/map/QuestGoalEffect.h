#pragma once

#include "ModalView.h"

// The goal is reached: petals, cheers, and two large signs. A touch leads on.
class QuestGoalEffect : public ModalView
{
public:
	static constexpr std::string_view finished = "onQuestGoalEffectFinish";

	bool init();
	void onTouchEnded(const Touch&) override;

private:
	void onGoalEffectFinish();

	bool isTouchEnabled_ = false;
};
