#pragma once

#include "BattleRecords.h"
#include "Fighter.h"

#include <array>
#include <functional>

// What an enemy looks at before it chooses a card.
struct EnemyOutlook
{
	// The living ones of its own side, itself among them.
	std::vector<const Fighter*> allies;
	int turnCount = 0;
	// Whether a debuff lies on the reel, by its attribute.
	std::function<bool(int attrId)> hasReelDebuff;
};

// An enemy: it has guards that break one by one when it is struck where it is weak, and rules by which it acts.
class EnemyFighter : public Fighter
{
public:
	static constexpr int mostGuards = 7;

	EnemyFighter(int index, const ENEMY_VIEW_INFO& look, const ENEMY_DECK_PARTS_INFO& place);

	// --- Guards.
	int getWeekCount() const;
	// Breaks the last whole one, or mends the last broken one.
	void execElementKnockBack(bool mends);
	void healWeekCount(int count);
	// True once in a turn, when all have broken.
	bool checkElementBreak();

	// --- Its turn.
	bool checkKtLaunchable(const KT_ATTR_KEY_VAL& attr) const;
	int calcEnemyKtId(const EnemyOutlook& outlook);
	// The last boss has six cards that come once each, as its strength fades.
	int calcEnemyKtIdAsSpecial(const EnemyOutlook& outlook);
	void onLastBossSpCutInFinish(int step);

	FighterReaction onBothTurnFinish() override;

	std::string name;
	int viewType = 0;
	int specialNo = 0;
	// Whose voice it has; 0 is none.
	int voiceId = 0;
	// Shown as a question mark until it is struck where it is weak.
	bool isElemHidden = false;
	// True for each that is broken.
	std::vector<bool> guards;
	bool isElemBroken = false;
	// It hasn't acted in this turn.
	bool isWaiting = false;
	// Grew into the form it fights its last battle in.
	bool hasGrown = false;

protected:
	FighterReaction receiveHit(const KT_ATTR_KEY_VAL& attr, BATTLE_ATTACKER_INFO& attacker) override;
	void changeElement(int code) override;
	void overridePower(int mode) override;

private:
	struct Condition;
	static const std::array<Condition, 11> conditions;
	bool holds(const ENEMY_KT_RULE& rule, const EnemyOutlook& outlook) const;

	std::vector<ENEMY_KT_RULE> rules_;
	std::map<int, int> useCounts_;
	int lastKtId_ = 0;
};
