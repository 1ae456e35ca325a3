#pragma once

#include "QbEnemyBase.h"

#include <vector>

// An enemy that is built of pictures. It breathes, and what lies behind it puffs.
class QbEnemyNormal : public QbEnemyBase
{
public:
	bool init(const Options& options);
	void _execAppearAnim() override;
	void execAppearWithOutAnim() override { showAtOnce(0.2f, 0.4f); }
	void onEnemyAtk(float delay) override;
	void onBossPowerUpEvent() override;
	void update() override;

	// The pictures in front, for those who draw it again elsewhere.
	const std::vector<ENEMY_PARTS_INFO>& mainPartsList() const { return mainPartsList_; }

private:
	void breathe();
	void puff();

	std::vector<ENEMY_PARTS_INFO> mainPartsList_;
	int breathFrames_ = 0;
	int puffFrames_ = 0;
};
