/*
 * Carries an effect from a card to the fighters it reaches. The actor's enchants first change the
 * request, then its targets are chosen, aimHit turns it into a hit with an attacker and a
 * strength, and deliverHit hands that hit to one target at a time; calcChainHit may derive a
 * further hit from it. Targets have to be chosen before aimHit, because it copies the request's
 * ids and attribute, and choosing may change the attribute.
 */
#include "EffectRules.h"

#include "ComboRules.h"
#include "KotodamaManager.h"
#include "KtAttribute.h"
#include "Random.h"
#include "TagTeamManager.h"

#include <algorithm>

namespace {
using Request = BT_EFFECT_INFO;

using enum KtAttribute::Id;

int categoryOf(const KT_ATTR_KEY_VAL& attr)
{
	return KotodamaManager::getKtAttrSmallCategory(attr.attrId);
}

// The list mustn't be empty, or the remainder divides by zero; the callers here see to that.
size_t randomIndex(const std::vector<int>& ids)
{
	return static_cast<size_t>(Random::next()) % ids.size();
}

std::vector<int> oneOf(const std::vector<int>& ids)
{
	return ids.empty() ? ids : std::vector<int>{ids[randomIndex(ids)]};
}

// Draws again until it has enough different ids, so the list must be free of repeats, or the loop
// might not end. With one fighter left, a card for three chooses just that one.
std::vector<int> someOf(const std::vector<int>& ids, size_t count)
{
	std::vector<int> chosen;
	while(chosen.size() < std::min(count, ids.size()))
		if(const int id = ids[randomIndex(ids)]; std::find(chosen.begin(), chosen.end(), id) == chosen.end())
			chosen.push_back(id);
	return chosen;
}

std::vector<int> atMost(std::vector<int> ids, size_t count)
{
	ids.resize(std::min(count, ids.size()));
	return ids;
}

std::vector<int> deadOf(const BattleSide& side)
{
	std::vector<int> ids = side.getValidCharaIds(true);
	std::erase_if(ids, [&](int id) { return side.isValidChara(id); });
	return ids;
}

// A target that the request already names goes first. Otherwise an enemy draws a party member at
// random, while the party strikes its current target, or nobody if that is 0.
std::vector<int> oneOpponent(const Request& request, const BattleSides& sides)
{
	if(!request.targetIds.empty())
		return {request.targetIds[0]};
	if(request.isEnemyActor)
		return oneOf(sides.party.getValidCharaIds());
	const int target = sides.enemies.getCurrentTargetId();
	return target ? std::vector<int>{target} : std::vector<int>();
}

// 0 stands for no partner; aimByActor then leaves the hit as it is.
float cheeringFactor(int actorId)
{
	const int partner = TagTeamManager::getCharaCheeringKtCache(actorId);
	return partner ? TagTeamManager::calcTagTeamEftCoef(
						 TagTeamManager::getTagTeamLv(TagTeamManager::getTagTeamId(actorId, partner)))
				   : 0;
}

int scaled(float factor, int value)
{
	return static_cast<int>(factor * static_cast<float>(value));
}

// --- What is added to a hit by the kind of its request.

void aimByActor(const Request& request, const BattleSide& own, BattleHit& hit)
{
	const Fighter* actor = request.actorId ? own.find(request.actorId) : nullptr;
	if(!actor)
		return;
	hit.attacker = actor->asAttacker();
	if(request.requestKind == Request::FollowUp)
		hit.attacker.attack = static_cast<int>(hit.attacker.attack * 0.5);
	// Only FollowUp is halved and only MemberActs is cheered, so one hit never gets both.
	const float cheers = request.requestKind == Request::MemberActs ? cheeringFactor(request.actorId) : 0;
	if(cheers > 0 && categoryOf(hit.attr) == KT_ATTR_MASTER::Heal)
		hit.attr.attrValue = std::max(scaled(cheers, hit.attr.attrValue), 1);
	else if(cheers > 0)
		hit.attacker.attack = scaled(cheers, hit.attacker.attack);
}

void aimCombo(const Request& request, const BattleSide& own, const BattleSide& target, BattleHit& hit)
{
	// ktId holds the combo's id here, as requestsOf has set it.
	const std::vector<int> members = comboFromId(request.ktId).members;
	hit.attacker.attack = static_cast<int>(own.averageAttack(members) * 1.5);
	// An average level of 10 makes this 4.
	hit.attr.attrValue = own.averageLevel(members) / 3 + 1;
	hit.targetIds = target.getValidCharaIds();
}

void aimSideEffect(const Request& request, const BattleSide& own, const BattleSide& opponents, BattleHit& hit)
{
	const std::vector<int> living = own.getValidCharaIds();
	if(request.targetKind == Request::AllAllies)
		hit.targetIds = living;
	else if(request.targetKind == Request::AllOpponents)
		hit.targetIds = opponents.getValidCharaIds();
	else if(request.targetKind == Request::DeadAlly)
	{
		const std::vector<int> dead = deadOf(own);
		// With nobody to revive the living get it; otherwise only the fallen do, all of them.
		if(dead.empty())
			hit.targetIds = living;
		hit.targetIds.insert(hit.targetIds.end(), dead.begin(), dead.end());
	}
	// aimHit multiplies this fifth by the attribute's value: an average attack of 100 and a value
	// of 3 strike with 60.
	if(hit.attr.attrId >= FirstElement && hit.attr.attrId <= LastElement)
		hit.attacker.attack = static_cast<int>(own.averageAttack(living) * 0.2);
}
}

BT_EFFECT_INFO requestOf(const KOTODAMA_INFO& card, BT_EFFECT_INFO::RequestKind kind, int actorId)
{
	return {.ktId = card.ktId,
		.requestKind = kind,
		.isAreaEffect = card.attrFlag,
		.targetKind = card.effectType,
		.attrIndex = card.targetCode,
		.actorId = actorId,
		.isEnemyActor = kind == BT_EFFECT_INFO::EnemyActs,
		.attr = card.attr};
}

// StrikesAll widens attacks and HealsAll widens heals; everything else keeps its target. A heal
// that already reached the fallen goes on doing so.
int targetKindOf(const KT_ATTR_KEY_VAL& attr, int targetKind, const std::map<int, int>& enchants)
{
	const int category = categoryOf(attr);
	if(category == KT_ATTR_MASTER::Attack && valueOf(enchants, StrikesAll))
		return Request::AllOpponents;
	if(category != KT_ATTR_MASTER::Heal || !valueOf(enchants, HealsAll))
		return targetKind;
	const bool reachesFallen = targetKind == Request::AlliesAndDead || valueOf(enchants, HealRevives);
	return reachesFallen ? Request::AlliesAndDead : Request::AllAllies;
}

// Adds to extraHitCount, so a second call on the same request would count the extra hits twice.
void calcBattleEffectByEnchant(BT_EFFECT_INFO& request, BattleSides& sides)
{
	Fighter* actor = request.actorId ? sides.of(request.isEnemyActor).find(request.actorId) : nullptr;
	if(!actor)
		return;
	request.targetKind = targetKindOf(request.attr, request.targetKind, actor->enchants);
	if(categoryOf(request.attr) == KT_ATTR_MASTER::Attack)
		request.extraHitCount += actor->enchant(MoreHits) + actor->enchant(MoreHitsOfAnother);
	if(request.attr.attrId == HealsAndRevives)
		actor->receiveEnchant({HealRevives, 1, 0});
}

int calcEffectRepeats(const BT_EFFECT_INFO& request, const BattleSides& sides)
{
	const Fighter* actor = request.actorId ? sides.of(request.isEnemyActor).find(request.actorId) : nullptr;
	if(!actor || categoryOf(request.attr) != KT_ATTR_MASTER::Attack)
		return 1;
	return actor->enchant(Thrice) ? 3 : actor->enchant(Twice) ? 2 : 1;
}

std::vector<int> calcBattleEffectTarget(BT_EFFECT_INFO& request, const BattleSides& sides)
{
	const BattleSide& own = sides.of(request.isEnemyActor);
	const BattleSide& opponents = sides.of(!request.isEnemyActor);
	switch(request.targetKind)
	{
	case Request::RandomAlly:
		return oneOf(own.getValidCharaIds());
	case Request::Itself:
	case Request::ItselfToo:
		return {request.actorId};
	case Request::WeakestAlly:
	case Request::TwoWeakest:
	case Request::ThreeWeakest:
		// Relies on the three kinds following one another: ThreeWeakest lies two beyond
		// WeakestAlly and so gives 3.
		return atMost(own.getHpOrderCharaIds(), static_cast<size_t>(request.targetKind - Request::WeakestAlly) + 1);
	case Request::AllAllies:
		return own.getValidCharaIds();
	case Request::DeadAlly:
		if(const std::vector<int> dead = deadOf(own); !dead.empty())
			return oneOf(dead);
		// Changes the caller's request, so that aimHit sends a heal afterwards.
		request.attr.attrId = Heals;
		return own.getValidCharaIds();
	case Request::AlliesAndDead:
		// Only the party's fallen are included; an enemy's card reaches the living ones of its
		// side.
		return own.getValidCharaIds(!request.isEnemyActor);
	case Request::OneOpponent:
		return oneOpponent(request, sides);
	case Request::AllOpponents:
		return opponents.getValidCharaIds();
	case Request::TwoOpponents:
	case Request::ThreeOpponents:
		return someOf(opponents.getValidCharaIds(), request.targetKind == Request::TwoOpponents ? 2 : 3);
	default:
		return {};
	}
}

BattleHit aimHit(const BT_EFFECT_INFO& request, const BattleSides& sides, int companionId)
{
	const BattleSide& own = sides.of(request.isEnemyActor);
	const bool isOnOpponents = KotodamaManager::ktTargetIsOpponent(request.targetKind);
	// isOnEnemies is true when exactly one of its two flags is: for the party's strike at
	// opponents, and for an enemy's heal of its own side.
	BattleHit hit = {.attr = request.attr,
		.targetIds = request.targetIds,
		.isOnEnemies = isOnOpponents != request.isEnemyActor,
		.mayChain = request.requestKind == Request::MemberActs || request.requestKind == Request::EnemyActs};
	float rate = request.rate;
	switch(request.requestKind)
	{
	case Request::CompanionActs:
		hit.attacker.attackerId = companionId;
		if(const std::vector<int> living = own.getValidCharaIds(); !living.empty())
			hit.attacker.attack = 2 * own.find(living[0])->getBattleAtk();
		break;
	case Request::ComboHits:
	case Request::ComboBegins:
		aimCombo(request, own, sides.of(hit.isOnEnemies), hit);
		break;
	case Request::ComboSideEffect:
		aimSideEffect(request, own, sides.of(!request.isEnemyActor), hit);
		if(hit.attr.attrId >= FirstElement && hit.attr.attrId <= LastElement)
			rate = static_cast<float>(hit.attr.attrValue);
		break;
	default:
		aimByActor(request, own, hit);
		break;
	}
	hit.attacker.attack = scaled(rate, hit.attacker.attack);
	return hit;
}

// Only a card played directly may chain, and the new hit leaves mayChain false, so a chain ends
// after one step. It starts from the strength that aimHit has already scaled: a member's 81
// becomes 40, an enemy's stays whole.
std::optional<BattleHit> calcChainHit(const BT_EFFECT_INFO& request, const BattleHit& hit, const BattleSides& sides)
{
	const bool chains = request.attrIndex == Request::chains || hit.attacker.enchant(Chains);
	if(!hit.mayChain || !chains || categoryOf(hit.attr) != KT_ATTR_MASTER::Attack)
		return {};
	const std::vector<int> living = sides.of(!request.isEnemyActor).getValidCharaIds();
	if(living.empty())
		return {};
	int attack = hit.attacker.attack;
	if(request.requestKind == Request::MemberActs)
		attack = std::max(static_cast<int>(attack * 0.5), 1);
	return BattleHit{.attr = {Sparks, 1, 0},
		.attacker = {.attackerId = hit.attacker.attackerId, .attack = attack},
		.targetIds = {living[randomIndex(living)]},
		.isOnEnemies = !request.isEnemyActor};
}

FighterReaction deliverHit(BattleHit& hit, int targetId, bool isEnemyActor, BattleSides& sides)
{
	Fighter* target = sides.of(hit.isOnEnemies).find(targetId);
	if(!target)
		return {};
	// receive may use up HealRevives in the hit's own attacker record. The difference is then
	// taken from the fighter itself: 1 before and 0 after takes off 1. The hit keeps the reduced
	// number for its next target.
	const int before = hit.attacker.enchant(HealRevives);
	FighterReaction reaction = target->receive(hit.attr, hit.attacker);
	if(const int used = before - hit.attacker.enchant(HealRevives))
		if(Fighter* attacker = sides.of(isEnemyActor).find(hit.attacker.attackerId))
			attacker->decEnchantVal(HealRevives, used);
	return reaction;
}
