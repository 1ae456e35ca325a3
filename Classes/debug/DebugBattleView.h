#pragma once

#include "BattleField.h"
#include "TestKotodama.h"

// A battlefield without turns: one press lets a card of the party's or of the enemies' fly, with all that it does.
// Both cards are read from texts, as often as wanted.
class DebugBattleView : public BattleField
{
public:
	static constexpr Event<> ready = "onBattleReady";

	struct Options
	{
		Party deck;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;
	void onTouchEnded(const Touch& touch) override;
	void update() override;

private:
	void addButtons();
	void addLabels();
	void createReel();
	void toggleReel();

	// --- The cards.
	void updateKtData();
	void publish(const TestKotodama& test, bool ofEnemy);

	// --- An attack.
	void execPlayerAttack();
	void execEnemyAttack();
	void execEnemyLaunch();
	void onEnemyActed();
	void onTestFinish();
	void onAllHeal();
	void onSideFallen() override;
	void onPlayerActed() override;

	Party deck_;
	bool isBusy_ = false;
	// Who attacks.
	int enemyIdx_ = 0;
	int waitedFrames_ = 0;
	Label* texts_[2] = {};
	Label* enchants_[2] = {};
};
