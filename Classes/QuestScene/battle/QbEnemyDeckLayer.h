#pragma once

#include "BattleSide.h"
#include "Qb_DeckBaseView.h"

class AnimationGaugeView;
class QbEnemyElemIcon;
class QbEnemyGuardCountIcon;

// The small panel of an enemy: its strength, its guards and its element.
class QbEnemyDeckView : public Qb_DeckBaseView
{
public:
	struct Options
	{
		EnemyFighter& fighter;
		Qb_DeckBaseLayer& side;
		Vec2 pos;
	};
	bool init(const Options& options);
	void onEnemyReady();
	void reDraw() override;
	void onCharaAtk(float delay) override;
	Vec2 getCenterPos() const override { return place_; }

protected:
	Vec2 pointsPlace(int) const override { return place_ + Vec2{0, 30}; }
	Vec2 resultPlace() const override;
	Vec2 firstIconPlace() const override;
	void showDeath() override;
	void showRevival() override;
	void cryOut() const override { speak(5); }

private:
	const EnemyFighter& enemy() const { return static_cast<const EnemyFighter&>(*fighter_); }
	void speak(int situation) const;

	AnimationGaugeView* gauge_ = nullptr;
	Label* hpLabel_ = nullptr;
	QbEnemyElemIcon* element_ = nullptr;
	std::vector<QbEnemyGuardCountIcon*> guards_;
};

// The panels of a wave's enemies, and the mark on whom the player aims at.
class QbEnemyDeckLayer : public Qb_DeckBaseLayer
{
public:
	struct Options
	{
		EnemySide& enemies;
	};
	bool init(const Options& options);
	void onEnemyReady();
	// Aims at the enemy near the place, if there is one; answers it.
	int onTouched(Vec2 place);
	void drawElemBreakEffect(Vec2 place, float delay);
	Vec2 getDeckCenter() const override;

private:
	void reDrawTarget();

	EnemySide* enemies_ = nullptr;
	Node* cursor_ = nullptr;
};
