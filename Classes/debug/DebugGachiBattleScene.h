#pragma once

#include "BattleConfig.h"
#include "DebugEventListView.h"
#include "SceneWithBattle.h"

// A real battle, set up by a text in place of a stage. Won, lost or left, it can be begun anew.
class DebugGachiBattleScene : public SceneWithBattle
{
public:
	bool init(const SceneStart& start) override;
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void onEnemyReady();
	void onBattleEscape() { restart(); }
	void onBattleGivenUp() override { restart(); }
	void onConfig();
	void onConfigChosen(const DebugEventListView::Choice& choice);
	void onChangeBattle();
	void onBattleChanged(int index);
	void onHide();
	void restart();
	std::vector<std::string> battleNames() const;

	BattleConfig config_;
};
