#pragma once

#include "BattleRecords.h"
#include "ModalView.h"

// An enemy speaks: its picture and its word on a blood-red band, and its voice.
class EnemyKtCutIn : public ModalView
{
public:
	// With the enemy's number and the card's id.
	static constexpr Event<int, int> finished = "onEnemyKtCutInFinish";

	struct Options
	{
		int enemyIdx = 0;
		int enemyKtId = 0;
		ENEMY_VIEW_INFO viewInfo;
	};
	bool init(const Options& options);

private:
	void drawParts(Node& band, std::vector<ENEMY_PARTS_INFO> parts);
	void drawPortrait(Node& band, int charaId);
	void drawBloodEffect();

	float centreY_ = 0;
	std::string voicePath_;
};
