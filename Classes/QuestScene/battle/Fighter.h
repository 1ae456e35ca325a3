#pragma once

#include "BattleInfos.h"
#include "QuestRecords.h"

#include <map>
#include <optional>
#include <vector>

// What a fighter's windows show after something has reached it.
struct FighterReaction
{
	// A word about an effect: its kind, and the effect itself.
	struct Result
	{
		enum Kind
		{
			Plain = 0,
			Given = 1,
			Overwritten = 3,
			Weaker = 4,
			Same = 5,
			Drained = 8,
		};
		int kind = Plain;
		KT_ATTR_KEY_VAL attr;
	};

	// Hit points won or lost, and how its element took the hit.
	std::optional<int> points;
	int elementResult = 0;
	std::vector<Result> results;
	// Debuffs that it didn't take.
	int refused = 0;
	bool died = false;
	bool revived = false;
	// What an enemy's barrier did to the attack, and of which element that was.
	int barrier = BATTLE_DAMAGE_INFO::NoBarrier;
	int attackElement = 0;
	// Thrown back at the attacker.
	int reflected = 0;
	// For whoever drains: what each of the attacker's side wins.
	int drained = 0;
	// Until whoever waits for it may go on.
	float seconds = 0.5f;

	void add(int kind, const KT_ATTR_KEY_VAL& attr) { results.push_back({kind, attr}); }
};

// Somebody who fights, as the rules see it: hit points, what raises and lowers it, and what a card does to it.
class Fighter
{
public:
	enum Parameter
	{
		HitPoints = 1,
		Attack = 2,
		Defence = 3,
		// Of party members, one for each of the first three elements.
		FirstResistance = 4,
		Element = 10,
		IsImmune = 11,
	};
	enum Buff
	{
		NoBuff = 0,
		AttackUp = 1,
		DefenceUp = 2,
		FirstBarrier = 3,
		LastBarrier = 6,
		AttackDown = 7,
		DefenceDown = 8,
		LastLowered = 12,
		Reborn = 13,
		Regeneration = 14,
		HealSeal = 15,
	};
	enum Food
	{
		// One for each of the four elements.
		FirstElementFood = 2,
		HealFood = 8,
		FirstStrike = 13,
		KeepsStatus = 16,
		Undying = 18,
		AttackFood = 21,
		MoreAttackFood = 22,
	};
	struct HeldBuff
	{
		int value = 0;
		int turns = 0;
	};

	virtual ~Fighter() = default;

	// --- What it is.
	int parameter(int key) const { return valueOf(parameters, key); }
	int buff(int type) const { return valueOf(buffs, type).value; }
	int enchant(int key) const { return valueOf(enchants, key); }
	int food(int key) const { return valueOf(foods, key); }
	// Only those that are not 0.
	std::map<int, int> getEnchantParameter() const;
	// With what raises and lowers it.
	int getBattleAtk() const;
	// Of 100.
	int hitPointShare() const;
	BATTLE_ATTACKER_INFO asAttacker() const { return {id, getEnchantParameter(), getBattleAtk()}; }

	// --- What reaches it. The attacker may have used up one of its enchants afterwards.
	FighterReaction receive(const KT_ATTR_KEY_VAL& attr, BATTLE_ATTACKER_INFO& attacker);
	void receiveBuffDebuff(
		const KT_ATTR_KEY_VAL& attr, const BATTLE_ATTACKER_INFO& attacker, FighterReaction& reaction);
	// A gift or a loss that no card brings. The dead stay dead.
	FighterReaction receivePoints(int points);
	// Plain damage; with `isSpared` the last hit point stays.
	FighterReaction receiveSimpleDamage(int damage, bool isSpared);
	// Answers 1 when it is new, 2 when it replaces a weaker one, 3 when a stronger one stays.
	int receiveEnchant(const KT_ATTR_KEY_VAL& attr);
	void decEnchantVal(int key, int amount);
	// Comes back; with 0 hit points left to as many.
	bool revive(int leastHitPoints);
	// Three times as strong, for the rest of the battle. Once is all.
	void execMikadoPowerUp();
	// What it has eaten works again.
	void restoreFoods();

	// What it has eaten and now helps it with a card, by kind; some of it becomes an enchant.
	std::map<int, int> calcValidFoodPowerUpForKt(const KT_ATTR_KEY_VAL& attr, bool isFirstOfTurn);

	// --- The end of a whole turn.
	virtual FighterReaction onBothTurnFinish();

	int id = 0;
	bool isEnemy = false;
	int level = 1;
	int hp = 0;
	int maxHp = 1;
	bool isDead = false;
	// By how much a battle has raised its hit points.
	int strength = 1;
	std::map<int, int> parameters;
	std::map<int, HeldBuff> buffs;
	std::map<int, int> enchants;
	std::map<int, int> foods;

protected:
	// What an attack does. Enemies have more to say about it.
	virtual FighterReaction receiveHit(const KT_ATTR_KEY_VAL& attr, BATTLE_ATTACKER_INFO& attacker);
	virtual void changeElement(int) {}
	virtual void overridePower(int) {}
	// Answers whether it died of it.
	bool addHp(int points);
	void drain(int damage, const KT_ATTR_KEY_VAL& attr, FighterReaction& reaction) const;

private:
	FighterReaction receiveHeal(const KT_ATTR_KEY_VAL& attr, BATTLE_ATTACKER_INFO& attacker);
	FighterReaction receiveReborn(const KT_ATTR_KEY_VAL& attr);
	void resetBuffs(int attrId);
	int calcKtBuffDebuffParameter(const KT_ATTR_KEY_VAL& attr, const BATTLE_ATTACKER_INFO& attacker);
};

// A member of the party. The quest's record of its hit points must stand.
Fighter partyMember(int charaId, const QUEST_CHARA_STATE& state);
// With the hit points to be saved after the battle.
QUEST_CHARA_STATE getDeckCharaState(const Fighter& member);
