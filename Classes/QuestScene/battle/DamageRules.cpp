/*
 * Works out what one hit does to one fighter. Fixed and percentage damage leave calcDamageInfo
 * early; other attacks add the card's level to the attacker's strength, weigh the sum by element,
 * take off armour, multiply by enchants, correct for defence buffs, and then spread and cap the
 * result. An enemy answers by its element, armour and barriers, a party member by its resistances.
 * The random draws come from one stream, so their number and order are part of the result.
 */
#include "DamageRules.h"

#include "EnemyElement.h"
#include "Fighter.h"
#include "KotodamaManager.h"
#include "KtAttribute.h"
#include "Random.h"

#include <algorithm>
#include <array>

namespace {
using Damage = BATTLE_DAMAGE_INFO;

constexpr int otherElement = 4;
constexpr int firstSpecialElement = 5;

using enum KtAttribute::Id;
// Second effects that pass through barriers.
constexpr std::array piercing = {static_cast<int>(KtAttribute::AlsoPierces), 64};

// How strong a card's level makes it.
int levelPower(int level)
{
	constexpr std::array<int, 10> powers = {10, 16, 22, 28, 35, 45, 60, 80, 95, 105};
	// The formula carries the table on: level 10 gives 105 either way, level 11 gives 117.
	return level >= 1 && level <= std::ssize(powers) ? powers[static_cast<size_t>(level) - 1] : 12 * level - 15;
}

// Strike beats slash, slash beats magic, magic beats strike.
bool beats(int element, int other)
{
	return element >= 1 && element <= 3 && other == element % 3 + 1;
}

float resistance(int rank)
{
	constexpr std::array<float, 4> factors = {1.2f, 1.1f, 0.9f, 0.8f};
	return rank >= 1 && rank <= std::ssize(factors) ? factors[static_cast<size_t>(rank) - 1] : 1.0f;
}

struct ElementOutcome
{
	float factor = 1;
	int effectKind = Damage::Unmarked;
};

// A weak point ignores armour, but the same element falls from 0.8 to 0.3 with it. Pairs that no
// case names, such as element 1 against an enemy of element 4, keep factor 1 and stay Unmarked.
ElementOutcome againstEnemy(const EnemyElement& enemy, int element)
{
	const int usual = enemy.isArmoured ? Damage::Guarded : Damage::Neutral;
	if(element == firstSpecialElement)
		return {1, Damage::Neutral};
	if(element == enemy.element)
	{
		if(element == otherElement)
			return {1, Damage::WeakPoint};
		return {enemy.isArmoured ? 0.3f : 0.8f, usual};
	}
	if(element == otherElement)
		return {enemy.isArmoured ? 0.5f : 1.0f, usual};
	if(beats(element, enemy.element))
		return {1.2f, Damage::WeakPoint};
	if(beats(enemy.element, element))
		return {enemy.isArmoured ? 0.1f : 0.3f, Damage::Resisted};
	return {};
}

// A barrier held against the element takes the place of the mirror. Piercing changes the result
// only where there is a barrier, so Pierced and NoBarrier stay apart.
int barrierAgainst(const Fighter& target, const EnemyElement& enemy, int effectKind, int element,
	const KT_ATTR_KEY_VAL& attr, const BATTLE_ATTACKER_INFO& attacker)
{
	int barrier = enemy.isMirror && effectKind != Damage::WeakPoint ? Damage::Reflected : Damage::NoBarrier;
	if(element < otherElement)
		if(const int held = target.buff(Fighter::FirstBarrier + element - 1); held >= 1 && held <= Damage::Absorbed)
			barrier = held;
	const int extra = KotodamaManager::parseKtAttrDetail(attr.extraCode).attrId;
	const bool pierces = std::find(piercing.begin(), piercing.end(), extra) != piercing.end() ||
						 attacker.enchants.contains(PiercesBarriers);
	return barrier && pierces ? Damage::Pierced : barrier;
}

int spread(int damage)
{
	const int width = damage < 30 ? 3 : damage < 100 ? 5 : 10;
	// Damage 50 becomes 51 to 55 for a draw that isn't negative; 0 becomes 1 without drawing.
	return std::max(1, damage == 0 ? 1 : damage + Random::next() % width + 1);
}

// Some attacks and some bosses keep large numbers small.
int capped(int attrId, int damage, int spreadDamage, int targetMaxHp)
{
	// Joint strikes return here, before the boss rule, so their larger numbers reach bosses too.
	if(attrId >= JointStrike && attrId <= LastJointStrike)
	{
		if(damage >= 3000)
			return Random::next() % 100 + 1800;
		if(damage >= 2000)
			return Random::next() % 50 + 1500;
		return damage > 1000 ? Random::next() % 100 + 1300 : spreadDamage;
	}
	// Told by maximum strength alone, so an enemy that EnemyFighter::overridePower raises to 20000
	// is capped from then on.
	const bool isBoss = targetMaxHp == 20000 || targetMaxHp == 15000;
	return isBoss && attrId != StrikesBosses && spreadDamage > 100 ? Random::next() % 30 + 100 : spreadDamage;
}

Damage fixed(double damage)
{
	const int points = static_cast<int>(damage);
	return {.damage = points, .effectKind = Damage::Neutral, .baseDamage = points};
}
}

// An enchant counts only if it exceeds the product so far, so the order matters: 120 for the
// element and then 150 for the attack give 1.8, but 150 and then 120 stay at 1.5. StrikesAll is
// multiplied in regardless and may lower the result.
float enchantFactor(const std::map<int, int>& enchants, int element)
{
	float product = 1;
	const auto take = [&](int key) {
		const auto factor = static_cast<float>(static_cast<float>(valueOf(enchants, key)) * 0.01);
		if(factor > product)
			product *= factor;
	};
	if(element <= otherElement)
		take(FirstElementGrows + element - 1);
	take(MultipliesAttack);
	if(const int all = valueOf(enchants, StrikesAll))
		product = static_cast<float>(all * 0.01 * static_cast<double>(product));
	return product;
}

BATTLE_DAMAGE_INFO calcDamageInfo(
	const Fighter& target, const KT_ATTR_KEY_VAL& attr, const BATTLE_ATTACKER_INFO& attacker)
{
	const auto level = static_cast<float>(attr.attrValue);
	const auto maxHp = static_cast<float>(target.maxHp);
	if(attr.attrId == ShareOfHundred)
		return fixed(static_cast<double>(level * maxHp) * 0.01);
	if(attr.attrId == FixedDamage)
		return fixed(attr.attrValue * 10);
	if(attr.attrId == ShareOfTen)
		return fixed(static_cast<double>(level * maxHp) * 0.1);

	const int element = KotodamaManager::calcAtkKtElement(attr.attrId);
	const float enchant = enchantFactor(attacker.enchants, element);
	Damage result;
	ElementOutcome outcome;
	if(!target.isEnemy)
	{
		if(element < otherElement)
			outcome.factor = resistance(target.parameter(Fighter::FirstResistance + element - 1));
		else if(element == otherElement)
			outcome.factor = 0.9f;
	}
	else
	{
		const EnemyElement enemy = EnemyElement::of(target.parameter(Fighter::Element));
		outcome = againstEnemy(enemy, element);
		if(element <= otherElement)
		{
			if(const int cheers = KotodamaManager::getChKtPower(element + 2))
				outcome.factor =
					static_cast<float>(static_cast<float>(cheers + 100) * 0.01 * static_cast<double>(outcome.factor));
			result.barrierResult = barrierAgainst(target, enemy, outcome.effectKind, element, attr, attacker);
		}
	}
	result.effectKind = outcome.effectKind;

	float defence = 1;
	if(const int up = target.buff(Fighter::DefenceUp))
		defence = static_cast<float>(static_cast<float>(up) * 0.01 + 1.0);
	if(const int down = target.buff(Fighter::DefenceDown))
		defence = static_cast<float>(static_cast<double>(defence) - static_cast<float>(down) * 0.01);

	const auto power = static_cast<float>(levelPower(attr.attrValue) + attacker.attack);
	const double armour = (target.isEnemy ? 0.25f : 0.6f) * static_cast<float>(target.parameter(Fighter::Defence));
	// With level 5, attack 100, an enemy's defence of 40 and factor 1.2 this is 1.2 * 135 * 0.5 -
	// 10, so 71.
	const int raw = static_cast<int>(static_cast<double>(outcome.factor * power) * 0.5 - armour);
	// Leaves out element and enchants; EnemyFighter heals or reflects by this number when a
	// barrier stops the hit.
	result.baseDamage = static_cast<int>(static_cast<double>(power) * 0.5 - armour);

	int damage = static_cast<int>(static_cast<float>(raw) * enchant);
	// A defence of 1.2 takes off a fifth, one of 0.8 adds a fifth.
	damage -= static_cast<int>(static_cast<double>(static_cast<float>(damage)) * (static_cast<double>(defence) - 1.0));
	if(attr.attrId == JointStrike)
		damage = std::max(damage, 23);
	// spread draws before capped is entered, so the stream moves on even where the cap throws that
	// number away.
	result.damage = capped(attr.attrId, damage, spread(damage), target.maxHp);
	return result;
}

BATTLE_DAMAGE_INFO calcDamageInfoForCombo(const Fighter& target, const BATTLE_ATTACKER_INFO& attacker)
{
	constexpr int most = 1500;
	const int base = static_cast<int>(attacker.attack - 0.25 * target.parameter(Fighter::FirstResistance));
	// Base 400 gives 401 to 800 for a draw that isn't negative. Base 0 is kept from the remainder,
	// which would divide by zero.
	const int damage = std::max(base ? base + Random::next() % std::abs(base) + 1 : 1, 1);
	return {.damage = damage > most ? most + Random::next() % 100 : damage, .effectKind = Damage::Neutral};
}
