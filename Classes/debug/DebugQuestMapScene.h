#pragma once

#include "QuestScene.h"

// Any stage's board without its battles: a touch puts the party on a square, and what happens there happens.
class DebugQuestMapScene : public QuestScene
{
public:
	bool init(const SceneStart& start) override;
	void eventFromView(std::string_view event, const Data& data) override;

private:
	bool isDeveloperBoard() const override { return true; }
	void chooseParty(bool) override { party_ = {1, 2, 3}; }
	void chooseStage();
	void openStage(int chapter, int stage);
	void reload();
	void skipSquare();
	// Nothing is cleared, and nobody goes home.
	void stayAtGoal() {}
	void showTreasure();
	void playStory(int eventCase, int eventId);
};
