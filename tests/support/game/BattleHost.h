#pragma once

#include "AlphaLayer.h"
#include "QuestBattleView.h"

#include <string>
#include <vector>

// Opens a battle over the running scene and answers it as a quest does, for those who look at it and for tests.
class BattleHost : public AlphaLayer, public VantoCallBack
{
public:
	struct Options
	{
		std::vector<ONE_BATTLE_LEVEL_IDX> waves;
		std::vector<int> party = {1, 2, 3, 4, 5};
		// Of the bond with each of them; 0 leaves it.
		int level = 0;
		QuestBattleView::Options battle;
	};
	// Null when there is no scene to show it in.
	static BattleHost* open(const Options& options);
	// The one that was opened last, or null.
	static BattleHost* current();

	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;

	QuestBattleView* battle() const { return battle_; }
	// The event by which it ended, and whether that was a victory; empty as long as it goes on.
	const std::string& ending() const { return ending_; }
	bool isWon() const { return isWon_; }
	// In words: whose turn it is, the money, and everybody's hit points.
	std::vector<std::string> standing() const;

private:
	QuestBattleView* battle_ = nullptr;
	std::vector<int> party_;
	std::string ending_;
	bool isWon_ = false;
};
