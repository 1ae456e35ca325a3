#pragma once

#include "BattleSide.h"

#include <optional>

// Whom an effect is sent to, and with what strength it arrives.

// What whoever launches a card asks for.
BT_EFFECT_INFO requestOf(const KOTODAMA_INFO& card, BT_EFFECT_INFO::RequestKind kind, int actorId = 0);
// Whom a card is sent to by somebody with these enchants.
int targetKindOf(const KT_ATTR_KEY_VAL& attr, int targetKind, const std::map<int, int>& enchants);
// What the actor's enchants make of a request.
void calcBattleEffectByEnchant(BT_EFFECT_INFO& request, BattleSides& sides);
// How often an attack is carried out.
int calcEffectRepeats(const BT_EFFECT_INFO& request, const BattleSides& sides);
// Nobody for an effect on the reel. A revival without anybody dead becomes a heal.
std::vector<int> calcBattleEffectTarget(BT_EFFECT_INFO& request, const BattleSides& sides);

// One hit of an effect.
struct BattleHit
{
	KT_ATTR_KEY_VAL attr;
	BATTLE_ATTACKER_INFO attacker;
	std::vector<int> targetIds;
	bool isOnEnemies = false;
	bool mayChain = false;
};
BattleHit aimHit(const BT_EFFECT_INFO& request, const BattleSides& sides, int companionId);
// Goes on to somebody else beside whom it has hit.
std::optional<BattleHit> calcChainHit(const BT_EFFECT_INFO& request, const BattleHit& hit, const BattleSides& sides);
// The fighter's reaction. An enchant that was used up is gone for its owner, too.
FighterReaction deliverHit(BattleHit& hit, int targetId, bool isEnemyActor, BattleSides& sides);
