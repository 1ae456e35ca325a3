/*
 * Gives an enemy its strength, its guards and its choice of cards. A hit goes through
 * calcDamageInfo; barriers are settled first, then strength is lost, and a weak point breaks a
 * guard and shows the element. When both sides have had their turn the guards mend, which lets
 * checkElementBreak report again. The choice filters the rules by their conditions and draws by
 * weight; the last boss's cards come before that and share the use counts with the rules.
 */
#include "EnemyFighter.h"

#include "DamageRules.h"
#include "KotodamaManager.h"
#include "KtAttribute.h"
#include "Random.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace {
constexpr float afterBarrier = 1.2f;
// Indexed by the value of a rule of kind 11, so the order here is part of the rules' data.
constexpr int reelDebuffOf[] = {0, KtAttribute::Defiles, KtAttribute::Blinds, KtAttribute::Seals, KtAttribute::Weakens};
constexpr int strikesOut = 10;

// --- The last boss.
constexpr int bossStrength = 16000;
constexpr int grownStrength = 20000;
constexpr int usualCard = 98;
struct LastCard
{
	int below = 0;
	int ktId = 0;
};
constexpr LastCard lastCards[] = {{17401, 247}, {14801, 248}, {12001, 249}, {9601, 250}, {9501, 251}, {7001, 252}};
// Each is one less than the bound of the card at the same place in lastCards, as 17400 is to
// 17401, so the two tables must change together.
constexpr std::array<int, 6> strengthAfterCard = {17400, 14800, 12000, 9600, 9500, 7000};

int voiceOf(const ENEMY_VIEW_INFO& look, int index)
{
	if(look.viewType == ENEMY_VIEW_INFO::AsCharacter)
		return look.charaId;
	constexpr std::pair<std::string_view, int> others[] = {{"tsumugi", 4}, {"mikoto", 3}, {"ukyom", 20}};
	for(const auto& [name, charaId] : others)
		if(look.name == name)
			return charaId;
	// The first three are mute; the fourth speaks with nobody's voice.
	return std::max(index - 4, 0);
}
}

EnemyFighter::EnemyFighter(int index, const ENEMY_VIEW_INFO& look, const ENEMY_DECK_PARTS_INFO& place)
	: name(look.name), viewType(look.viewType), specialNo(place.specialNo), voiceId(voiceOf(look, index)),
	  isElemHidden(place.isElemHidden), guards(static_cast<size_t>(std::clamp(place.guardCount, 0, mostGuards)), false),
	  rules_(look.ktRuleList)
{
	id = index;
	isEnemy = true;
	parameters = look.paramMap;
	if(name == "shion_bfin")
	{
		parameters[Attack] -= 100;
		parameters[Defence] = 1050;
	}
	else if(name == "mkfin")
		parameters[Defence] = 3500;
	hp = maxHp = std::max(parameter(HitPoints), 1);
}

int EnemyFighter::getWeekCount() const
{
	return static_cast<int>(std::count(guards.begin(), guards.end(), false));
}

// Searches from the end for a guard in the state to be changed and flips it. The element is shown
// even when there is none to flip.
void EnemyFighter::execElementKnockBack(bool mends)
{
	if(const auto guard = std::find(guards.rbegin(), guards.rend(), mends); guard != guards.rend())
		*guard = !mends;
	isElemHidden = false;
}

void EnemyFighter::healWeekCount(int count)
{
	for(auto guard = guards.rbegin(); guard != guards.rend() && count > 0; ++guard)
		if(*guard)
		{
			*guard = false;
			--count;
		}
	isElemBroken = false;
}

// Sets the flag within the test, so only the first call after a mend returns true. An enemy
// without guards counts as broken from the start.
bool EnemyFighter::checkElementBreak()
{
	return !isElemBroken && getWeekCount() == 0 && (isElemBroken = true);
}

FighterReaction EnemyFighter::onBothTurnFinish()
{
	healWeekCount(mostGuards);
	return Fighter::onBothTurnFinish();
}

// --- What reaches it

FighterReaction EnemyFighter::receiveHit(const KT_ATTR_KEY_VAL& attr, BATTLE_ATTACKER_INFO& attacker)
{
	using Damage = BATTLE_DAMAGE_INFO;
	const Damage info = calcDamageInfo(*this, attr, attacker);
	FighterReaction reaction;
	reaction.barrier = info.barrierResult;
	reaction.attackElement = KotodamaManager::calcAtkKtElement(attr.attrId);
	int damage = info.damage;
	switch(info.barrierResult)
	{
	case Damage::Absorbed:
		// Heals by the base damage, without element or enchants, and then ends like a nullified
		// hit.
		reaction.points = receivePoints(std::abs(info.baseDamage)).points;
		[[fallthrough]];
	case Damage::Nullified:
		reaction.seconds = afterBarrier;
		return reaction;
	case Damage::Reflected:
		reaction.reflected = std::max(static_cast<int>(info.baseDamage * 0.8), 1);
		reaction.seconds = afterBarrier;
		return reaction;
	case Damage::Halved:
		damage = damage < 0 ? 1 : static_cast<int>(damage * 0.5);
		break;
	default:
		break;
	}
	reaction.died = addHp(-damage);
	reaction.points = -damage;
	reaction.elementResult = info.effectKind;
	// Barriers that stop a hit have returned above, so they save the guards as well.
	if(info.effectKind == Damage::WeakPoint)
		execElementKnockBack(false);
	drain(damage, attr, reaction);
	return reaction;
}

void EnemyFighter::changeElement(int code)
{
	isElemHidden = true;
	parameters[Element] = code;
}

void EnemyFighter::overridePower(int mode)
{
	if(mode != 1)
		return;
	// Lies above bossStrength, so calcEnemyKtIdAsSpecial deals the last cards from now on.
	hp = maxHp = grownStrength;
	hasGrown = true;
	changeElement(1);
}

// --- Its choice

struct EnemyFighter::Condition
{
	bool (*holds)(const EnemyFighter& enemy, int value, const EnemyOutlook& outlook) = nullptr;
};

// By the kinds of rules from 1 on; rules of kind 0 always hold.
const std::array<EnemyFighter::Condition, 11> EnemyFighter::conditions = {{
	{[](const EnemyFighter& enemy, int value, const EnemyOutlook&) { return enemy.hitPointShare() <= value; }},
	{[](const EnemyFighter& enemy, int value, const EnemyOutlook&) { return enemy.hp <= value; }},
	{[](const EnemyFighter&, int value, const EnemyOutlook& outlook) {
		return std::any_of(outlook.allies.begin(), outlook.allies.end(),
			[=](const Fighter* ally) { return ally->hitPointShare() <= value; });
	}},
	{[](const EnemyFighter&, int value, const EnemyOutlook& outlook) {
		return std::any_of(
			outlook.allies.begin(), outlook.allies.end(), [=](const Fighter* ally) { return ally->hp <= value; });
	}},
	{[](const EnemyFighter& enemy, int value, const EnemyOutlook&) { return enemy.lastKtId_ == value; }},
	{[](const EnemyFighter&, int value, const EnemyOutlook& outlook) { return outlook.turnCount == value; }},
	{[](const EnemyFighter&, int value, const EnemyOutlook& outlook) {
		// Value 3 holds in turns 0, 3 and 6; value 0 is kept from the remainder and holds in turn
		// 0 alone.
		return value ? outlook.turnCount % value == 0 : outlook.turnCount == 0;
	}},
	{[](const EnemyFighter& enemy, int, const EnemyOutlook&) {
		return std::any_of(
			enemy.buffs.begin(), enemy.buffs.end(), [](const auto& held) { return held.second.value < 0; });
	}},
	{[](const EnemyFighter& enemy, int, const EnemyOutlook&) {
		// Holds for an enemy without buffs too, because all_of is true for an empty range.
		return std::all_of(
			enemy.buffs.begin(), enemy.buffs.end(), [](const auto& held) { return held.second.value == 0; });
	}},
	// This kind only strikes others out.
	{[](const EnemyFighter&, int, const EnemyOutlook&) { return false; }},
	{[](const EnemyFighter&, int value, const EnemyOutlook& outlook) {
		const bool isKnown = value >= 0 && value < std::ssize(reelDebuffOf);
		return !outlook.hasReelDebuff || !outlook.hasReelDebuff(isKnown ? reelDebuffOf[value] : 0);
	}},
}};

bool EnemyFighter::holds(const ENEMY_KT_RULE& rule, const EnemyOutlook& outlook) const
{
	if(rule.condKind == 0)
		return true;
	const bool isKnown = rule.condKind > 0 && rule.condKind <= std::ssize(conditions);
	return isKnown && conditions[static_cast<size_t>(rule.condKind) - 1].holds(*this, rule.condValue, outlook);
}

bool EnemyFighter::checkKtLaunchable(const KT_ATTR_KEY_VAL& attr) const
{
	return buff(HealSeal) == 0 || KotodamaManager::getKtAttrSmallCategory(attr.attrId) != KT_ATTR_MASTER::Heal;
}

// Works on copies of the rules that apply, so changed weights don't outlast the call. If none
// applies, the first rule stands in, even if it is used up or struck out.
int EnemyFighter::calcEnemyKtId(const EnemyOutlook& outlook)
{
	if(rules_.empty())
		return 0;
	const auto isStruckOut = [this](const ENEMY_KT_RULE& candidate) {
		// A rule of kind 10 for this enemy's specialNo bars every rule with the same card,
		// wherever it stands in the list.
		return std::any_of(rules_.begin(), rules_.end(), [&](const ENEMY_KT_RULE& rule) {
			return rule.condKind == strikesOut && rule.condValue == specialNo && rule.ktId == candidate.ktId;
		});
	};
	std::vector<ENEMY_KT_RULE> candidates;
	for(const ENEMY_KT_RULE& rule : rules_)
	{
		const bool isUsedUp = rule.useLimit && valueOf(useCounts_, rule.ktId) >= rule.useLimit;
		if(!isUsedUp && holds(rule, outlook) && !isStruckOut(rule))
			candidates.push_back(rule);
	}
	if(candidates.empty())
		candidates.push_back(rules_[0]);

	const auto chosen = [&]() -> const ENEMY_KT_RULE& {
		// What must happen has no weight.
		for(const ENEMY_KT_RULE& candidate : candidates)
			if(candidate.weight == 0)
				return candidate;
		// An occasion counts for more than a habit.
		const auto isHabit = [](const ENEMY_KT_RULE& rule) { return rule.condKind == 0; };
		// Has to come after the search for weight 0: halving turns 1 into 0, which that search
		// would take for something that must happen.
		if(!std::all_of(candidates.begin(), candidates.end(), isHabit))
			for(ENEMY_KT_RULE& candidate : candidates)
				if(isHabit(candidate))
					candidate.weight = static_cast<int>(candidate.weight * 0.5);
		const int sum = std::accumulate(candidates.begin(), candidates.end(), 0,
			[](int total, const ENEMY_KT_RULE& rule) { return total + std::max(rule.weight, 0); });
		int drawn = sum > 0 ? Random::next() % sum : 0;
		// With weights 30, 10 and 60 a draw of 35 leaves 5 and then -5, so the second is chosen.
		// If no weight is above 0, the loop finds nobody and the first candidate is taken.
		for(const ENEMY_KT_RULE& candidate : candidates)
			if((drawn -= std::max(candidate.weight, 0)) < 0)
				return candidate;
		return candidates[0];
	};
	return lastKtId_ = chosen().ktId;
}

// Takes the first unused card whose bound lies above the present strength. A boss that falls from
// 20000 to 14000 at once plays 247 and, if it stays there, 248 on the next call. These cards come
// before the rules and need no draw.
int EnemyFighter::calcEnemyKtIdAsSpecial(const EnemyOutlook& outlook)
{
	if(maxHp > bossStrength)
		for(const LastCard& card : lastCards)
			if(hp < card.below && useCounts_[card.ktId] == 0)
			{
				useCounts_[card.ktId] = 1;
				return card.ktId;
			}
	const int ktId = calcEnemyKtId(outlook);
	const bool isLast = std::any_of(
		std::begin(lastCards), std::end(lastCards), [=](const LastCard& card) { return card.ktId == ktId; });
	// The rules may name a last card too; replacing it leaves those cards to the strength bounds
	// alone.
	return isLast ? usualCard : ktId;
}

// Sets the strength outright, whatever it was, so it may also rise. Steps outside 1 to 6 do
// nothing.
void EnemyFighter::onLastBossSpCutInFinish(int step)
{
	if(step >= 1 && step <= std::ssize(strengthAfterCard))
		hp = strengthAfterCard[static_cast<size_t>(step) - 1];
}
