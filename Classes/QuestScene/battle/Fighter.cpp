/*
 * Applies the battle rules to one fighter. A card's effect enters through receive, which sorts it
 * by category into healing, revival, a hit, a reset or a buff, changes hit points and maps, and
 * returns a FighterReaction for the views. Enchants strengthen the fighter's own cards and last
 * until onBothTurnFinish, whereas buffs count down their turns there. partyMember and
 * getDeckCharaState carry hit points into the battle and out of it.
 */
#include "Fighter.h"

#include "CharaManager.h"
#include "DamageRules.h"
#include "KotodamaManager.h"
#include "KtAttribute.h"

#include <algorithm>
#include <utility>

namespace {
using Result = FighterReaction::Result;

constexpr int pointsOfALevel = 20;

using enum KtAttribute::Id;
using enum KtAttribute::Extra;

int buffOf(int attrId)
{
	// Both kinds of regeneration share one slot, so the stronger value counts instead of their
	// sum.
	constexpr std::pair<int, int> types[] = {{AttackRises, Fighter::AttackUp}, {DefenceRises, Fighter::DefenceUp},
		{FirstBarrier, Fighter::FirstBarrier}, {FirstBarrier + 1, Fighter::FirstBarrier + 1},
		{FirstBarrier + 2, Fighter::FirstBarrier + 2}, {LastBarrier, Fighter::LastBarrier},
		{AttackFalls, Fighter::AttackDown}, {DefenceFalls, Fighter::DefenceDown}, {Revives, Fighter::Reborn},
		{Regenerates, Fighter::Regeneration}, {RegeneratesAndGuards, Fighter::Regeneration},
		{SealsHealing, Fighter::HealSeal}};
	const auto* found = firstOf(types, [=](const auto& type) { return type.first == attrId; });
	return found ? found->second : static_cast<int>(Fighter::NoBuff);
}
}

std::map<int, int> Fighter::getEnchantParameter() const
{
	std::map<int, int> held = enchants;
	// Used-up enchants stay in the map as 0, so they are dropped from the copy here.
	std::erase_if(held, [](const auto& enchant) { return enchant.second == 0; });
	return held;
}

int Fighter::getBattleAtk() const
{
	const int change = buff(AttackUp) - buff(AttackDown);
	// Four fifths of the difference count, in percent: 25 more up than down gives 1.2, so an
	// attack of 200 becomes 240.
	const float factor = change ? static_cast<float>(change * 0.01 * 0.8 + 1) : 1.0f;
	return static_cast<int>(static_cast<float>(parameter(Attack)) * factor);
}

int Fighter::hitPointShare() const
{
	// Rounded down, so 1 hit point of 300 gives 0 although the fighter lives. The max keeps the
	// division from 0.
	return static_cast<int>(static_cast<float>(hp) / static_cast<float>(std::max(maxHp, 1)) * 100);
}

FighterReaction Fighter::receive(const KT_ATTR_KEY_VAL& attr, BATTLE_ATTACKER_INFO& attacker)
{
	FighterReaction reaction;
	switch(KotodamaManager::getKtAttrSmallCategory(attr.attrId))
	{
	case KT_ATTR_MASTER::Reborn:
		// For the living a revival is a plain heal of the same level, without its extra code.
		return isDead ? receiveReborn(attr) : receiveHeal({Heals, attr.attrValue, 0}, attacker);
	case KT_ATTR_MASTER::Heal:
		return receiveHeal(attr, attacker);
	case KT_ATTR_MASTER::Attack:
		return receiveHit(attr, attacker);
	case KT_ATTR_MASTER::Reset:
	case KT_ATTR_MASTER::ResetRaised:
		resetBuffs(attr.attrId);
		reaction.add(Result::Given, {attr.attrId, 1, 0});
		reaction.seconds = 1;
		return reaction;
	default:
		receiveBuffDebuff(attr, attacker, reaction);
		return reaction;
	}
}

void Fighter::receiveBuffDebuff(
	const KT_ATTR_KEY_VAL& attr, const BATTLE_ATTACKER_INFO& attacker, FighterReaction& reaction)
{
	// Enemies are immune by a parameter, party members by a meal. Positive effects pass all the
	// same.
	const bool isSafe = isEnemy ? parameter(IsImmune) != 0 : food(KeepsStatus) >= 1;
	if(isSafe && !KotodamaManager::checkKtBuffDebuffIsPositive(attr.attrId))
	{
		++reaction.refused;
		return;
	}
	// These two go to hooks that do nothing here but can be overridden, and add no result.
	if(attr.attrId == OverridesPower)
		return overridePower(attr.attrValue);
	if(attr.attrId == ChangesElement)
		return changeElement(attr.attrValue);
	// Split into two ordinary debuffs, each with its own strength comparison and result. If the
	// check above refuses the pair, it counts as one refusal.
	if(attr.attrId == BothFall)
	{
		receiveBuffDebuff({DefenceFalls, attr.attrValue, 0}, attacker, reaction);
		receiveBuffDebuff({AttackFalls, attr.attrValue, 0}, attacker, reaction);
		return;
	}
	// What is no state of a fighter leaves nothing behind.
	if(buffOf(attr.attrId) == NoBuff)
		return;
	// Compares with the held value and may replace it, but leaves the time to the next step.
	const int result = calcKtBuffDebuffParameter(attr, attacker);
	// Also a weaker one begins its time anew.
	buffs[buffOf(attr.attrId)].turns = KotodamaManager::getBuffDebuffValidTime(attr.attrId);
	reaction.add(result, {attr.attrId, attr.attrValue, 0});
}

int Fighter::calcKtBuffDebuffParameter(const KT_ATTR_KEY_VAL& attr, const BATTLE_ATTACKER_INFO& attacker)
{
	int value = attr.attrValue;
	// The enchant is a percentage of the whole, not an addition: 150 turns a defence of 20 into
	// 30. HealGrows, in contrast, is added on top.
	if(const int stronger = attacker.enchant(DefenceGrows); stronger && attr.attrId == DefenceRises)
		value = static_cast<int>(static_cast<float>(value) * static_cast<float>(stronger * 0.01));
	int& held = buffs[buffOf(attr.attrId)].value;
	// The stronger value stays: after 20, a 10 is Weaker, another 20 is Same, and 30 is
	// Overwritten. An empty slot holds 0, so the first positive value is Given.
	if(value <= held)
		return value < held ? Result::Weaker : Result::Same;
	return std::exchange(held, value) ? Result::Overwritten : Result::Given;
}

void Fighter::resetBuffs(int attrId)
{
	// The ranges follow the order of the Buff enum, so new kinds must be numbered with care.
	// Raised covers 1 and 2 and spares the barriers; lowered covers 7 to 12. Any other id gets the
	// empty range from 1 to 0 and erases nothing.
	const std::pair<int, int> range = attrId == ResetsRaised    ? std::pair<int, int>(AttackUp, DefenceUp)
									  : attrId == ResetsLowered ? std::pair<int, int>(AttackDown, LastLowered)
																: std::pair<int, int>(1, 0);
	std::erase_if(buffs, [&](const auto& held) { return held.first >= range.first && held.first <= range.second; });
}

bool Fighter::addHp(int points)
{
	hp = std::min(hp + points, maxHp);
	if(hp > 0)
		return false;
	hp = 0;
	// True just for the blow that kills; a fighter already dead doesn't die again. Gaining points
	// doesn't clear isDead, which is left to revive.
	return !std::exchange(isDead, true);
}

bool Fighter::revive(int leastHitPoints)
{
	if(!std::exchange(isDead, false))
		return false;
	// Hit points set beforehand are kept, which receiveReborn relies on.
	if(hp == 0)
		hp = leastHitPoints;
	return true;
}

void Fighter::execMikadoPowerUp()
{
	constexpr int factor = 3;
	// The dead are asked first, so their strength stays 1 and they can still be raised after a
	// revival. strength also remembers the factor for getDeckCharaState.
	if(isDead || std::exchange(strength, factor) == factor)
		return;
	parameters[Attack] *= factor;
	parameters[Defence] *= factor;
	hp *= factor;
	maxHp *= factor;
}

void Fighter::restoreFoods()
{
	foods = CharaManager::sharedManager().getCharaFoodPowerInfo(id);
}

FighterReaction Fighter::receiveHeal(const KT_ATTR_KEY_VAL& attr, BATTLE_ATTACKER_INFO& attacker)
{
	FighterReaction reaction;
	if(isDead)
	{
		// The dead are healed just by an attacker with HealRevives, and one of its uses is spent.
		// An info made by asAttacker holds a copy of the enchants, so the fighter's own count must
		// be lowered through decEnchantVal.
		if(attacker.enchant(HealRevives) == 0)
			return reaction;
		--attacker.enchants[HealRevives];
		// Revived with 1 hit point before the heal is added: level 3 brings it to 61, if its
		// maximum allows.
		reaction.revived = revive(1);
	}
	int points = attr.attrValue * pointsOfALevel;
	// A level is worth 20 points, and the enchant adds its percentage: level 3 with 50 gives 60 +
	// 30 = 90.
	if(const int stronger = attacker.enchant(HealGrows); stronger >= 1)
		points += static_cast<int>(static_cast<float>(points) * static_cast<float>(stronger * 0.01));
	reaction.died = addHp(points);
	// The views get either the word of the revival or the points, which are those of the card,
	// before the cap at maxHp.
	if(reaction.revived)
		reaction.add(Result::Plain, {Revives, 0, 0});
	else
		reaction.points = points;

	// The card's second effect. Added defence takes the ordinary buff path, so DefenceGrows helps
	// it as well.
	const KT_ATTR_KEY_VAL extra = KotodamaManager::parseKtAttrDetail(attr.extraCode);
	if(extra.attrId == AlsoDefence)
	{
		receiveBuffDebuff({DefenceRises, extra.attrValue, 0}, attacker, reaction);
		reaction.seconds = 1;
	}
	else if(extra.attrId == AlsoResets)
	{
		resetBuffs(ResetsLowered);
		reaction.add(Result::Plain, {ResetsLowered, 0, 0});
	}
	return reaction;
}

FighterReaction Fighter::receiveReborn(const KT_ATTR_KEY_VAL& attr)
{
	FighterReaction reaction;
	// Set before revive, whose minimum of 1 then matters just for a value of 0.
	hp = attr.attrValue * pointsOfALevel;
	reaction.revived = revive(1);
	reaction.add(Result::Plain, {Revives, 0, 0});
	return reaction;
}

FighterReaction Fighter::receivePoints(int points)
{
	FighterReaction reaction;
	if(isDead)
		return reaction;
	reaction.died = addHp(points);
	reaction.points = points;
	return reaction;
}

FighterReaction Fighter::receiveSimpleDamage(int damage, bool isSpared)
{
	// Spared with 30 hit points, 50 damage becomes 29; with 1 left it becomes 0.
	return receivePoints(-(isSpared ? std::min(damage, std::max(hp - 1, 0)) : damage));
}

FighterReaction Fighter::receiveHit(const KT_ATTR_KEY_VAL& attr, BATTLE_ATTACKER_INFO& attacker)
{
	int damage = calcDamageInfo(*this, attr, attacker).damage;
	// This attack can't kill: it leaves at least 1 hit point.
	if(attr.attrId == ShareOfTen)
		damage = std::min(damage, std::max(hp - 1, 0));
	FighterReaction reaction;
	reaction.died = addHp(-damage);
	// The full damage, even where fewer hit points were left; drain reckons with it, too.
	reaction.points = -damage;
	drain(damage, attr, reaction);
	return reaction;
}

void Fighter::drain(int damage, const KT_ATTR_KEY_VAL& attr, FighterReaction& reaction) const
{
	const KT_ATTR_KEY_VAL extra = KotodamaManager::parseKtAttrDetail(attr.extraCode);
	if(extra.attrId != AlsoDrains)
		return;
	// A percentage of the damage, but at least 1: 5 percent of 10 is 0.5 and still gives 1. It is
	// just noted in the reaction; nobody is healed here.
	reaction.drained = std::max(1, static_cast<int>(static_cast<float>(extra.attrValue) * 0.01 * damage));
	reaction.add(Result::Drained, {});
}

int Fighter::receiveEnchant(const KT_ATTR_KEY_VAL& attr)
{
	// The extra effect is stored first, so it holds even if the main one is turned down with 3.
	const KT_ATTR_KEY_VAL extra = KotodamaManager::parseKtAttrDetail(attr.extraCode);
	if(extra.attrId == AlsoPierces)
		enchants[PiercesBarriers] = extra.attrValue;
	else if(extra.attrId == AlsoAllElements)
		enchants[MultipliesAttack] = std::max(enchant(MultipliesAttack), extra.attrValue);

	// Cards meant for another share the key of the plain enchant, so the two compete for one
	// value.
	const int key = attr.attrId == MoreHitsOfAnother ? static_cast<int>(MoreHits)
					: attr.attrId == TwiceOfAnother  ? static_cast<int>(Twice)
													 : attr.attrId;
	int& held = enchants[key];
	// An equal value counts as no gain, too: 30 answers 1, then 50 answers 2, and another 50
	// answers 3.
	if(attr.attrValue <= held)
		return 3;
	return std::exchange(held, attr.attrValue) ? 2 : 1;
}

void Fighter::decEnchantVal(int key, int amount)
{
	enchants[key] = std::max(enchant(key) - amount, 0);
}

std::map<int, int> Fighter::calcValidFoodPowerUpForKt(const KT_ATTR_KEY_VAL& attr, bool isFirstOfTurn)
{
	// What is returned is for display; what works is written into enchants. Call this before
	// asAttacker, whose info is a copy.
	std::map<int, int> shown;
	// A meal never weakens what somebody else has given.
	const auto strengthen = [this](int key, int value) { enchants[key] = std::max(enchant(key), value); };
	const int category = KotodamaManager::getKtAttrSmallCategory(attr.attrId);
	if(category == KT_ATTR_MASTER::Heal && food(HealFood))
	{
		shown[HealFood] = food(HealFood);
		strengthen(HealGrows, food(HealFood));
	}
	if(category != KT_ATTR_MASTER::Attack)
		return shown;
	if(const int attack = food(AttackFood) + food(MoreAttackFood))
		shown[AttackFood] = attack;
	if(isFirstOfTurn && food(FirstStrike))
	{
		shown[FirstStrike] = food(FirstStrike);
		int& all = enchants[MultipliesAttack];
		// From 0 it becomes 150, from 120 it becomes 180. This multiplies again at each call with
		// isFirstOfTurn, so pass that once a turn.
		all = all < 1 ? all + 150 : static_cast<int>(static_cast<double>(static_cast<float>(all)) * 1.5);
	}
	const int element = KotodamaManager::calcAtkKtElement(attr.attrId);
	if(const int key = FirstElementFood + element - 1; element <= 4 && food(key))
	{
		shown[key] = food(key);
		// The meal holds just the gain, the enchant the whole percentage: 20 is stored as 120.
		strengthen(FirstElementGrows + element - 1, food(key) + 100);
	}
	return shown;
}

FighterReaction Fighter::onBothTurnFinish()
{
	FighterReaction reaction;
	enchants.clear();
	if(const int heals = buff(Regeneration))
	{
		// Heals before the countdown, so the last turn still counts: value 2 with one turn left
		// gives 40 points and is then erased.
		reaction = receivePoints(heals * pointsOfALevel);
		reaction.add(Result::Plain, {Regenerates, -1, 0});
	}
	for(auto& [type, held] : buffs)
		--held.turns;
	std::erase_if(buffs, [](const auto& held) { return held.second.turns <= 0; });
	return reaction;
}

Fighter partyMember(int charaId, const QUEST_CHARA_STATE& state)
{
	CharaManager& characters = CharaManager::sharedManager();
	const CHARA_MASTER_BASE_INFO& base = characters.getCharaBaseInfo(charaId);
	const BATTLE_TRI_INFO power = characters.getCharaTriInfo(charaId);
	Fighter member;
	member.id = charaId;
	member.level = base.loveLevel;
	member.parameters = {{Fighter::Attack, power.atk}, {Fighter::Defence, power.dfc},
		{Fighter::FirstResistance, base.defParam1}, {Fighter::FirstResistance + 1, base.defParam2},
		{Fighter::FirstResistance + 2, base.defParam3}};
	member.foods = characters.getCharaFoodPowerInfo(charaId);
	member.maxHp = std::max(state.maxHp, 1);
	// Whoever fell in the battle before begins this one with the last hit point.
	member.hp = std::max(state.hp, 1);
	return member;
}

QUEST_CHARA_STATE getDeckCharaState(const Fighter& member)
{
	// Without what this battle alone has given. Nobody falls by that.
	const int hp = (member.hp + member.strength - 1) / member.strength;
	return {.charaId = member.id, .maxHp = member.maxHp / member.strength, .hp = hp};
}
