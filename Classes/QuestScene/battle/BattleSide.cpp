/*
 * Keeps the fighters of each side and answers who is alive, who is weakest, whom to aim at and who
 * acts next. The dead stay in the list, so the queries filter them by isDead. For enemies the turn
 * runs on a flag: onPlayerTurnFinish sets isWaiting, and isSomeWorker picks from those who still
 * have it.
 */
#include "BattleSide.h"

#include "Random.h"
#include "VantoUtil.h"

#include <algorithm>

Fighter* BattleSide::find(int id) const
{
	for(const auto& fighter : fighters_)
		if(fighter->id == id)
			return fighter.get();
	return nullptr;
}

std::vector<int> BattleSide::getValidCharaIds(bool alsoDead) const
{
	std::vector<int> ids;
	for(const auto& fighter : fighters_)
		if(alsoDead || !fighter->isDead)
			ids.push_back(fighter->id);
	return ids;
}

bool BattleSide::isValidChara(int id) const
{
	const Fighter* fighter = find(id);
	return fighter && !fighter->isDead;
}

std::vector<int> BattleSide::getHpOrderCharaIds() const
{
	std::map<int, int> shares;
	for(const auto& fighter : fighters_)
		if(!fighter->isDead)
			shares[fighter->id] = fighter->hitPointShare();
	return VantoUtil::createSortedIntHash(shares, false);
}

// Ids that nobody has add nothing to the sum but still count in the divisor: values 30 and 60 with
// one unknown id give 90 / 3 = 30. The result is cut to a whole number, and an empty list gives 0.
template <class Value>
int BattleSide::average(const std::vector<int>& ids, Value value) const
{
	int sum = 0;
	for(const int id : ids)
		if(const Fighter* fighter = find(id))
			sum += value(*fighter);
	return ids.empty() ? 0 : sum / static_cast<int>(ids.size());
}

int BattleSide::averageAttack(const std::vector<int>& ids) const
{
	return average(ids, [](const Fighter& fighter) { return fighter.getBattleAtk(); });
}

int BattleSide::averageLevel(const std::vector<int>& ids) const
{
	return average(ids, [](const Fighter& fighter) { return fighter.level; });
}

EnemySide::EnemySide(const std::vector<ENEMY_VIEW_INFO>& looks, const std::vector<ENEMY_DECK_PARTS_INFO>& places)
{
	const size_t count = std::min({looks.size(), places.size(), mostEnemies});
	// Slot 0 becomes id 1, as 0 stands for nobody.
	for(size_t i = 0; i < count; ++i)
		add(std::make_unique<EnemyFighter>(static_cast<int>(i) + 1, looks[i], places[i]));
	currentTargetId_ = count ? 1 : 0;
}

std::vector<EnemyFighter*> EnemySide::living() const
{
	std::vector<EnemyFighter*> enemies;
	for(const int index : getValidCharaIds())
		enemies.push_back(enemy(index));
	return enemies;
}

void EnemySide::updateTarget()
{
	const std::vector<int> ids = getValidCharaIds();
	// A target that still lives is kept; with nobody left it becomes 0.
	if(!isValidChara(currentTargetId_))
		currentTargetId_ = ids.empty() ? 0 : ids[static_cast<size_t>(Random::next()) % ids.size()];
}

void EnemySide::onPlayerTurnFinish()
{
	for(const auto& fighter : fighters())
		enemy(fighter->id)->isWaiting = true;
}

int EnemySide::isSomeWorker() const
{
	constexpr int last = 100;
	const EnemyFighter* next = nullptr;
	// The lowest specialNo goes first and the earlier slot wins a tie; numbers above 100 are
	// passed over. This only looks: isWaiting has to be cleared elsewhere, or the same enemy is
	// found again.
	for(const EnemyFighter* enemy : living())
		if(enemy->isWaiting && enemy->specialNo <= last && (!next || enemy->specialNo < next->specialNo))
			next = enemy;
	return next ? next->id : 0;
}

std::vector<EnemyFighter*> EnemySide::checkElementBreak()
{
	std::vector<EnemyFighter*> broken = living();
	// The check isn't const and is made once for each living enemy, so calling this again may give
	// another answer.
	std::erase_if(broken, [](EnemyFighter* enemy) { return !enemy->checkElementBreak(); });
	return broken;
}

bool EnemySide::checkAllElementBreak() const
{
	const std::vector<EnemyFighter*> enemies = living();
	// True also when no enemy is alive.
	return std::all_of(enemies.begin(), enemies.end(), [](const EnemyFighter* enemy) { return enemy->isElemBroken; });
}
