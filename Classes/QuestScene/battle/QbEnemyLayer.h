#pragma once

#include "AlphaLayer.h"
#include "QbEnemyBase.h"

#include <vector>

// The enemies of a wave as they are seen, the first in front.
class QbEnemyLayer : public AlphaLayer
{
public:
	struct Options
	{
		std::vector<ENEMY_VIEW_INFO> looks;
		std::vector<ENEMY_DECK_PARTS_INFO> places;
	};
	bool init(const Options& options);
	// One after the other.
	void execAppearAnim(float delay);
	void execAppearWithOutAnim();
	void onEnemyReady();
	void onBossPowerUpEvent();
	void onEnemyDead(int index);
	// Null for a number that nobody has.
	QbEnemyBase* getEnemyViewFromIdx(int index) const;
	// Where it stands on the whole screen.
	Vec2 getEnemyGlobalPos(int index) const;

private:
	Node* area_ = nullptr;
	std::vector<QbEnemyBase*> enemies_;
};
