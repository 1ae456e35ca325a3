#pragma once

#include "SceneWithBattle.h"

// One battle between stories: in the middle of a stage, at its goal, or the one that teaches in the prologue.
class QuestEventBattleScene : public SceneWithBattle
{
public:
	// What it will show, as far as that is known before it begins.
	static std::vector<std::string> sheets(const std::vector<int>& arguments = {});
	bool init(const SceneStart& start) override;
	void eventFromView(std::string_view event, const Data& data) override;

private:
	// --- Before it.
	void setUpForDirectBattle();
	void setUpForDemoBattle();
	void addRequiredMembers();
	void onEnemyReady();
	bool isLastBattle() const;
	int battleMusic(int wished) const override;
	int battleArea() const override { return areaId_; }
	int partyArea() const override;

	// --- After it.
	QUEST_TRIGGER_EVENT_INFO afterBattle() const override;
	void onFinishBattle(bool isWon);
	void onBattleWin();
	void onBattleWinWithHarunote(int pageId);
	void onLastBattleWin();
	void onTalkFinish();
	void leaveForStory(int eventId, Colour cover, float seconds);
	void onDemoBattleFinish();
	void onDemoBattleLose();
	void resetForDemoBattle();
	// To the stage, or home from its goal.
	void goOn();
	void goHome();
	void onBattleGivenUp() override { goHome(); }

	int areaId_ = 0;
	bool isDemo_ = false;
	bool isMidStage_ = false;
	// The story's music plays on.
	bool keepsMusic_ = false;
	Party party_;
};
