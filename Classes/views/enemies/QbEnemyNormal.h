#pragma once

#include "QbEnemyBase.h"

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

private:
	void breathe();
	void puff();

	int breathFrames_ = 0;
	int puffFrames_ = 0;
};
