#pragma once

#include "EnemyFighter.h"
#include "EnemyPlaces.h"

#include <memory>
#include <vector>

// One side of a battle, in the order of its slots. The dead keep their places.
class BattleSide
{
public:
	void add(std::unique_ptr<Fighter> fighter) { fighters_.push_back(std::move(fighter)); }
	const std::vector<std::unique_ptr<Fighter>>& fighters() const { return fighters_; }
	// Null for who isn't here.
	Fighter* find(int id) const;

	std::vector<int> getValidCharaIds(bool alsoDead = false) const;
	bool isValidChara(int id) const;
	bool isAllDead() const { return getValidCharaIds().empty(); }
	// The living ones, the weakest first.
	std::vector<int> getHpOrderCharaIds() const;
	int averageAttack(const std::vector<int>& ids) const;
	int averageLevel(const std::vector<int>& ids) const;

private:
	template <class Value>
	int average(const std::vector<int>& ids, Value value) const;

	std::vector<std::unique_ptr<Fighter>> fighters_;
};

// The enemies of one wave.
class EnemySide : public BattleSide
{
public:
	static constexpr size_t mostEnemies = enemyPlaces::most;

	EnemySide() = default;
	// Enemies have the numbers from 1 on. More than there are places for are left out.
	EnemySide(const std::vector<ENEMY_VIEW_INFO>& looks, const std::vector<ENEMY_DECK_PARTS_INFO>& places);
	EnemyFighter* enemy(int index) const { return static_cast<EnemyFighter*>(find(index)); }
	std::vector<EnemyFighter*> living() const;

	// --- Whom single attacks go to; 0 is nobody.
	int getCurrentTargetId() const { return currentTargetId_; }
	void aimAt(int index) { currentTargetId_ = index; }
	// Another one at random when the present one has died.
	void updateTarget();

	// --- The enemies' turn.
	void onPlayerTurnFinish();
	// The next one to act, 0 when all have.
	int isSomeWorker() const;

	// --- Guards. Answers those whose last guard has just broken.
	std::vector<EnemyFighter*> checkElementBreak();
	bool checkAllElementBreak() const;

private:
	int currentTargetId_ = 0;
};

// Both of them.
struct BattleSides
{
	BattleSide party;
	EnemySide enemies;

	BattleSide& of(bool enemySide) { return enemySide ? enemies : party; }
	const BattleSide& of(bool enemySide) const { return enemySide ? enemies : party; }
};
