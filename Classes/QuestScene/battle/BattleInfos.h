#pragma once

#include "KotodamaRecords.h"
#include "Lookup.h"

#include <map>
#include <vector>

// Records that travel through a battle.

// One effect on its way: who sends it, what it does, and whom it is meant for.
struct BT_EFFECT_INFO
{
	// Who asks for it, which decides how the battle goes on after it.
	enum RequestKind
	{
		MemberActs = 1,
		FollowUp = 2,
		EnemyActs = 3,
		ComboHits = 4,
		// A side effect comes after it.
		ComboBegins = 5,
		ComboSideEffect = 6,
		HealAfterMiss = 7,
		PoisonedStop = 8,
		CompanionActs = 9,
	};
	enum TargetKind
	{
		RandomAlly = 1,
		Itself = 2,
		WeakestAlly = 3,
		TwoWeakest = 4,
		ThreeWeakest = 5,
		AllAllies = 9,
		DeadAlly = 10,
		AlliesAndDead = 12,
		OneOpponent = 14,
		ItselfToo = 15,
		AllOpponents = 16,
		Reel = 17,
		TwoOpponents = 18,
		ThreeOpponents = 19,
	};
	// The effect jumps on to another opponent.
	static constexpr int chains = 3;

	// The card; for combos the combo.
	int ktId = 0;
	int requestKind = 0;
	// Drawn once for all whom it hits.
	bool isAreaEffect = false;
	int targetKind = 0;
	int attrIndex = 0;
	// 0 is nobody.
	int actorId = 0;
	int extraHitCount = 0;
	bool isEnemyActor = false;
	std::vector<int> targetIds;
	float rate = 1;
	KT_ATTR_KEY_VAL attr;
};

// Whoever sends a hit, as the rules of damage see it.
struct BATTLE_ATTACKER_INFO
{
	int attackerId = 0;
	std::map<int, int> enchants;
	int attack = 0;

	int enchant(int key) const { return valueOf(enchants, key); }
};

// What a hit comes to.
struct BATTLE_DAMAGE_INFO
{
	enum EffectKind
	{
		Unmarked = 0,
		Resisted = 1,
		WeakPoint = 2,
		Neutral = 3,
		Guarded = 4,
	};
	enum Barrier
	{
		Pierced = -1,
		NoBarrier = 0,
		Halved = 1,
		Nullified = 2,
		Reflected = 3,
		Absorbed = 4,
	};

	int damage = 0;
	int effectKind = Unmarked;
	int barrierResult = NoBarrier;
	// Before elements, enchants and defence: what is thrown back or drunk up.
	int baseDamage = 0;
};

// One card that was stopped in this turn.
struct BATTLE_ACTOR_STACK
{
	int charaId = 0;
	int ktId = 0;
	int ktKind = 0;
	bool isWeak = false;
};
