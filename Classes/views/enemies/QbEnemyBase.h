#pragma once

#include "AlphaLayer.h"
#include "BattleRecords.h"

// One enemy as it is seen: how it comes, breathes, strikes, flinches and falls. Rules are the business of others.
class QbEnemyBase : public AlphaLayer
{
public:
	// The part of the screen that a battle's enemies share, and the size of each of them.
	static constexpr Size area = {320, 270};

	struct Options
	{
		ENEMY_VIEW_INFO enemyViewInfo;
		ENEMY_DECK_PARTS_INFO detailInfo;
		// Its number in the wave, from 1 on.
		int indexNumber = 1;
	};

	void execAppearAnim(float delay);
	// The entrance, the same without one, and the step forward before the first turn.
	virtual void _execAppearAnim() = 0;
	virtual void execAppearWithOutAnim() = 0;
	void onEnemyReady();
	virtual void onEnemyAtk(float delay) = 0;
	virtual void onEnemyAtk_Finish(float delay);
	virtual void onReceiveBattleHitEvent();
	void onEnemyDead();
	void onEnemyReborn();
	virtual void onBossPowerUpEvent() {}
	void execFade(bool fadeIn, float delay = 0);
	// What isn't in its turn is darker.
	void setActiveColor(bool active);
	void update() override;

	void initZOrder(int z);
	int indexNumber() const { return indexNumber_; }
	int viewType() const { return look_.viewType; }
	const ENEMY_VIEW_INFO& look() const { return look_; }
	// Where its middle stands once it is ready.
	Vec2 placementPos() const { return placementPos_; }
	Node* getMainNode() const { return child(mainTag); }
	Node* getSmokeNode() const { return child(smokeTag); }

protected:
	static constexpr int mainTag = 10000;
	static constexpr int smokeTag = 10001;
	static constexpr Vec2 middle = {area.width / 2, area.height / 2};

	void begin(const Options& options, float readyScale, float attackScale);
	// Transparent and small, until it comes.
	void finishBuilding();
	void burst(float speed, float delay);
	void showAtOnce(float delay, float seconds);
	// In front of the others while it lasts.
	void strike(float delay, ActionPtr move);
	ActionPtr scaleBy(float seconds, float factor) const;
	float attackScale() const { return attackScale_; }

	Vec2 lookScale_ = {1, 1};
	bool isFlip_ = false;

private:
	ENEMY_VIEW_INFO look_;
	Vec2 placementPos_;
	float readyScale_ = 1;
	float attackScale_ = 1;
	int indexNumber_ = 1;
	int baseZ_ = 0;
	int hitCooldown_ = 0;
	bool isDead_ = false;
};
