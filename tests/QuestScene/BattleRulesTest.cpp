/*
 * Checks the rules of battle on fighters built by hand: what a hit is worth, how effects and buffs
 * act on their target, how an enemy picks its move, and whom a request reaches. The builders in
 * BattleRules give plain, known numbers, so that each expected value can be worked out.
 * BattleTargets adds a party and an enemy side for the tests about requests. Where chance plays a
 * part, a range or a count over many tries is expected instead of one value.
 */
#include "DamageRules.h"
#include "EffectRules.h"
#include "KtAttribute.h"
#include "Random.h"
#include "SmallPackage.h"

#include <gmock/gmock.h>

namespace {
using testing::AllOf;
using testing::ElementsAre;
using testing::Ge;
using testing::IsEmpty;
using testing::Le;
using Damage = BATTLE_DAMAGE_INFO;
using Result = FighterReaction::Result;
using Request = BT_EFFECT_INFO;

class BattleRules : public testing::Test
{
protected:
	// Hit points of 0 make a dead member. The defence of 20 matters in the tests that hit a member
	// instead of an enemy.
	static Fighter member(int id, int hp = 100, int maxHp = 100)
	{
		Fighter fighter;
		fighter.id = id;
		fighter.hp = hp;
		fighter.maxHp = maxHp;
		fighter.parameters = {{Fighter::Attack, 100}, {Fighter::Defence, 20}};
		fighter.isDead = hp == 0;
		return fighter;
	}
	// The element is what most tests vary. No defence is put into the map, and the 1000 hit points
	// let an enemy outlive an ordinary hit here.
	static EnemyFighter enemy(int element, const std::vector<ENEMY_KT_RULE>& rules = {}, int guards = 0, int hp = 1000)
	{
		ENEMY_VIEW_INFO look;
		look.ktRuleList = rules;
		look.paramMap = {{Fighter::HitPoints, hp}, {Fighter::Attack, 50}, {Fighter::Element, element}};
		ENEMY_DECK_PARTS_INFO place;
		place.guardCount = guards;
		return {1, look, place};
	}
	static BATTLE_ATTACKER_INFO attacker(int attack = 0, std::map<int, int> enchants = {})
	{
		return {.attackerId = 1, .enchants = std::move(enchants), .attack = attack};
	}

	// No test names it; as a member it stands from before a test's body until after it.
	SmallPackage package_;
};

TEST_F(BattleRules, ElementsDecideWhatAHitIsWorth)
{
	// Attack 190 and the 10 of a first level's card make 200; half of that, times the factor.
	struct Case
	{
		int attribute;
		int enemyElement;
		int kind;
		// The share before the roll. The test adds 1 to 10, so 120 stands for 121 to 130.
		int damage;
		int barrier;
	};
	// The kind alone doesn't settle the factor: WeakPoint is worth 120 or 100 here, Resisted 30 or
	// 10, Neutral 80 or 100. The barrier is a separate result as well, since element 20 reflects
	// attribute 2 but not attribute 3.
	constexpr Case cases[] = {{1, 2, Damage::WeakPoint, 120, 0}, {1, 3, Damage::Resisted, 30, 0},
		{1, 12, Damage::Resisted, 10, 0}, {1, 1, Damage::Neutral, 80, 0}, {1, 11, Damage::WeakPoint, 120, 0},
		{1, 0, Damage::Unmarked, 100, 0}, {1, 4, Damage::Unmarked, 100, 0}, {4, 4, Damage::WeakPoint, 100, 0},
		{4, 21, Damage::Guarded, 50, Damage::Reflected}, {4, 1, Damage::Neutral, 100, 0},
		{2, 20, Damage::Resisted, 10, Damage::Reflected}, {3, 20, Damage::WeakPoint, 120, 0},
		{73, 12, Damage::Neutral, 100, 0}};
	for(const Case& c : cases)
	{
		const Damage info = calcDamageInfo(enemy(c.enemyElement), {c.attribute, 1, 0}, attacker(190));
		EXPECT_EQ(info.effectKind, c.kind) << c.attribute << " on " << c.enemyElement;
		EXPECT_THAT(info.damage, AllOf(Ge(c.damage + 1), Le(c.damage + 10))) << c.attribute << " on " << c.enemyElement;
		EXPECT_EQ(info.barrierResult, c.barrier) << c.attribute << " on " << c.enemyElement;
		// The same in each case, because it is taken before the element's factor and the roll.
		EXPECT_EQ(info.baseDamage, 100);
	}
}

TEST_F(BattleRules, SomeAttacksHaveTheirOwnNumbers)
{
	// The three hits on this member are compared exactly, so no roll may enter into them.
	Fighter target = member(1, 400, 400);
	EXPECT_EQ(calcDamageInfo(target, {79, 15, 0}, {}).damage, 150);
	EXPECT_EQ(calcDamageInfo(target, {5, 3, 0}, {}).damage, 120);
	EXPECT_EQ(calcDamageInfo(target, {80, 25, 0}, {}).damage, 100);
	EXPECT_THAT(calcDamageInfo(enemy(0), {56, 1, 0}, {}).damage, AllOf(Ge(24), Le(26)));
	EXPECT_THAT(calcDamageInfo(enemy(0), {57, 1, 0}, attacker(4990)).damage, AllOf(Ge(1500), Le(1549)));
	// This hit and the next have the same attack: 990 and the card's 10 make 1000, half of it 500.
	// Attribute 82 deals that plus the roll, while attribute 1 is held down to 100 to 129 on the
	// same enemy.
	EXPECT_THAT(calcDamageInfo(enemy(0, {}, 0, 20000), {1, 1, 0}, attacker(990)).damage, AllOf(Ge(100), Le(129)));
	EXPECT_THAT(calcDamageInfo(enemy(0, {}, 0, 20000), {82, 1, 0}, attacker(990)).damage, AllOf(Ge(501), Le(510)));
	// A joint attack's own rule: up to twice the attack that is left above the resistance.
	EXPECT_THAT(calcDamageInfoForCombo(enemy(0), attacker(100)).damage, AllOf(Ge(101), Le(200)));
	// Twice 4000 would allow up to 8000, so the range expected here shows an upper limit. The next
	// line shows the lower one: no attack still deals 1.
	EXPECT_THAT(calcDamageInfoForCombo(enemy(0), attacker(4000)).damage, AllOf(Ge(1500), Le(1599)));
	EXPECT_EQ(calcDamageInfoForCombo(enemy(0), attacker(0)).damage, 1);
	// Nobody gets away without a scratch.
	target.parameters[Fighter::Defence] = 1000;
	EXPECT_EQ(calcDamageInfo(target, {1, 1, 0}, {}).damage, 1);
}

TEST_F(BattleRules, EnchantsMultiplyAndBuffsAddUp)
{
	// Only what is above the product so far counts.
	EXPECT_THAT(
		calcDamageInfo(enemy(0), {1, 1, 0}, attacker(190, {{11, 120}, {15, 150}})).damage, AllOf(Ge(181), Le(190)));
	// The 120 isn't above the 150 and adds nothing: 150 plus the roll. In the check before, 150 is
	// above 120 and both count, so 100 * 1.2 * 1.5 makes 180.
	EXPECT_THAT(
		calcDamageInfo(enemy(0), {1, 1, 0}, attacker(190, {{11, 150}, {15, 120}})).damage, AllOf(Ge(151), Le(160)));

	EnemyFighter guarded = enemy(0);
	// Each buff is a value and its turns. DefenceUp of 30 takes the 100 down to 70, hence 71 to 80
	// below.
	guarded.buffs = {{Fighter::DefenceUp, {30, 3}}, {Fighter::FirstBarrier, {2, 3}}};
	Damage info = calcDamageInfo(guarded, {1, 1, 0}, attacker(190));
	EXPECT_THAT(info.damage, AllOf(Ge(71), Le(80)));
	// The damage is worked out even though the barrier nullifies the hit, so whoever uses the
	// result has to look at both.
	EXPECT_EQ(info.barrierResult, Damage::Nullified);
	// There are two ways through the barrier: an 11 as the attribute's third number, or the
	// enchant 62 on the attacker.
	EXPECT_EQ(calcDamageInfo(guarded, {1, 1, 11}, attacker(190)).barrierResult, Damage::Pierced);
	EXPECT_EQ(calcDamageInfo(guarded, {1, 1, 0}, attacker(190, {{62, 1}})).barrierResult, Damage::Pierced);

	Fighter strong = member(1);
	strong.parameters[Fighter::Attack] = 200;
	strong.buffs = {{Fighter::AttackUp, {35, 3}}, {Fighter::AttackDown, {10, 3}}};
	// The two buffs come to a gain of 20 percent. Simply netting 35 against 10 would give 25
	// percent and 250.
	EXPECT_EQ(strong.getBattleAtk(), 240);
}

TEST_F(BattleRules, TheStrongerEffectStaysAndBothBeginAnew)
{
	Fighter fighter = member(1);
	BATTLE_ATTACKER_INFO nobody;
	EXPECT_EQ(fighter.receive({28, 40, 0}, nobody).results[0].kind, Result::Given);
	// Uses up one turn, so that the three full turns counted below can only come from a fresh
	// start.
	fighter.onBothTurnFinish();
	// The weaker effect is turned away and the 40 stays in place.
	EXPECT_EQ(fighter.receive({28, 30, 0}, nobody).results[0].kind, Result::Weaker);
	EXPECT_EQ(fighter.buff(Fighter::DefenceUp), 40);
	EXPECT_EQ(fighter.receive({28, 40, 0}, nobody).results[0].kind, Result::Same);
	EXPECT_EQ(fighter.receive({28, 50, 0}, nobody).results[0].kind, Result::Overwritten);
	// The value is read before each turn ends: 50 for three turns, then 0 after the third.
	for(int turn = 0; turn < 3; ++turn)
	{
		EXPECT_EQ(fighter.buff(Fighter::DefenceUp), 50) << turn;
		fighter.onBothTurnFinish();
	}
	EXPECT_EQ(fighter.buff(Fighter::DefenceUp), 0);

	// One effect with two results: it lowers attack and defence, and the two values together make
	// 40.
	const FighterReaction both = fighter.receive({45, 20, 0}, nobody);
	EXPECT_EQ(both.results.size(), 2u);
	EXPECT_EQ(fighter.buff(Fighter::AttackDown) + fighter.buff(Fighter::DefenceDown), 40);
	// Takes both buffs off again, so that the refusal below is seen on a fighter without any.
	fighter.receive({38, 1, 0}, nobody);
	EXPECT_THAT(fighter.buffs, IsEmpty());
	fighter.foods[Fighter::KeepsStatus] = 1;
	EXPECT_EQ(fighter.receive({45, 20, 0}, nobody).refused, 1);
	EXPECT_THAT(fighter.buffs, IsEmpty());
}

TEST_F(BattleRules, TheDeadNeedMoreThanAHeal)
{
	// Dead from the start. Heal, points and simple damage each have to leave out `points`
	// altogether, which is not the same as points of 0.
	Fighter fighter = member(1, 0);
	BATTLE_ATTACKER_INFO healer = attacker();
	EXPECT_FALSE(fighter.receive({33, 2, 0}, healer).points);
	EXPECT_TRUE(fighter.isDead);
	EXPECT_FALSE(fighter.receivePoints(50).points);
	EXPECT_EQ(fighter.receiveSimpleDamage(10, true).points, std::nullopt);
	EXPECT_EQ(fighter.hp, 0);

	// The same heal as above now revives. The enchant is spent by it: receive changes the healer
	// it is given, and a later heal would not find the enchant again.
	healer.enchants[KtAttribute::HealRevives] = 1;
	EXPECT_TRUE(fighter.receive({33, 2, 0}, healer).revived);
	EXPECT_EQ(fighter.hp, 41);
	EXPECT_EQ(healer.enchant(KtAttribute::HealRevives), 0);

	// The healer's enchant is gone by now, so attribute 42 revives by itself.
	Fighter other = member(2, 0, 150);
	EXPECT_TRUE(other.receive({42, 10, 0}, healer).revived);
	// A revival may go beyond maxHp, here 200 on 150. The same effect on the living ends at the
	// maximum, so this fighter drops by 50.
	EXPECT_EQ(other.hp, 200);
	// For the living it is a heal up to the brim.
	EXPECT_FALSE(other.receive({42, 10, 0}, healer).revived);
	EXPECT_EQ(other.hp, 150);
}

TEST_F(BattleRules, SparedMembersKeepTheLastPoint)
{
	Fighter fighter = member(1, 120, 5000);
	BATTLE_ATTACKER_INFO nobody;
	// The first hit takes 119 of the 120 points and the second finds nothing more to take; it
	// reports 0 and not a missing value.
	for(const int points : {-119, 0})
	{
		EXPECT_EQ(fighter.receive({5, 1, 0}, nobody).points, points);
		EXPECT_EQ(fighter.hp, 1);
	}
	// Being spared belongs to that effect and not to the member: simple damage kills from the last
	// point.
	EXPECT_TRUE(fighter.receiveSimpleDamage(10, false).died);
	// From the battle before.
	EXPECT_EQ(partyMember(1, {.charaId = 1, .maxHp = 0, .hp = 0}).hp, 1);
	// Both values are raised to 1, so nobody enters a battle dead or with a maximum of 0.
	EXPECT_EQ(partyMember(1, {.charaId = 1, .maxHp = 0, .hp = 0}).maxHp, 1);
}

TEST_F(BattleRules, GuardsBreakWhereAnEnemyIsWeak)
{
	EnemyFighter fighter = enemy(2, {}, 2);
	BATTLE_ATTACKER_INFO hero = attacker(20);
	fighter.isElemHidden = true;
	// Attribute 3 isn't what element 2 is weak to, so neither the guards nor the hidden element
	// change.
	fighter.receive({3, 1, 0}, hero);
	EXPECT_EQ(fighter.getWeekCount(), 2);
	EXPECT_TRUE(fighter.isElemHidden);
	for(const int left : {1, 0})
	{
		// Asked before each hit, while a guard is still left. Attribute 1 is a weak point of
		// element 2 and takes one guard per hit.
		EXPECT_FALSE(fighter.checkElementBreak());
		fighter.receive({1, 1, 0}, hero);
		EXPECT_EQ(fighter.getWeekCount(), left);
	}
	EXPECT_FALSE(fighter.isElemHidden);
	// The break is told once: the first question after the last guard fell answers yes, the second
	// no.
	EXPECT_TRUE(fighter.checkElementBreak());
	EXPECT_FALSE(fighter.checkElementBreak());
	// The end of the turn gives the guards back and ends the broken state.
	fighter.onBothTurnFinish();
	EXPECT_EQ(fighter.getWeekCount(), 2);
	EXPECT_FALSE(fighter.isElemBroken);
	EXPECT_TRUE(enemy(1).checkElementBreak());
	EXPECT_EQ(enemy(1, {}, 12).getWeekCount(), EnemyFighter::mostGuards);
}

TEST_F(BattleRules, BarriersThrowBackOrDrinkUp)
{
	BATTLE_ATTACKER_INFO hero = attacker(190);
	EnemyFighter mirror = enemy(20);
	FighterReaction reaction = mirror.receive({1, 1, 0}, hero);
	// Compared exactly: what is thrown back comes without the roll of 1 to 10. The enemy itself
	// loses nothing.
	EXPECT_EQ(reaction.reflected, 80);
	EXPECT_EQ(mirror.hp, 1000);
	EnemyFighter drinker = enemy(0);
	// Below the maximum of 1000, so that there is room for the 100 points it drinks up.
	drinker.hp = 500;
	drinker.buffs[Fighter::FirstBarrier] = {4, 3};
	reaction = drinker.receive({1, 1, 0}, hero);
	EXPECT_EQ(reaction.points, 100);
	EXPECT_EQ(drinker.hp, 600);
}

TEST_F(BattleRules, EnemiesChooseByTheirRules)
{
	// Works on a copy of the fighter, and the pointer in `allies` leads to that same copy. With
	// 400 of 1000 hit points, a rule about 50 percent holds and one about 30 doesn't.
	const auto choice = [](EnemyFighter fighter, int turn = 1, int hp = 400) {
		fighter.hp = hp;
		return fighter.calcEnemyKtId({.allies = {&fighter}, .turnCount = turn});
	};
	// What must happen comes first, whatever the others weigh.
	EXPECT_EQ(choice(enemy(1, {{1, 0, 0, 100, 0}, {2, 1, 50, 0, 0}})), 2);
	// Now the urgent rule doesn't hold, so the habit is what remains.
	EXPECT_EQ(choice(enemy(1, {{1, 0, 0, 100, 0}, {2, 1, 30, 0, 0}})), 1);
	// In turn 3 just the second rule holds, so the result is certain although both weigh 5.
	EXPECT_EQ(choice(enemy(1, {{1, 6, 2, 5, 0}, {2, 7, 3, 5, 0}}), 3), 2);
	// Nothing holds: the first.
	EXPECT_EQ(choice(enemy(1, {{1, 6, 2, 5, 0}, {2, 6, 3, 5, 0}}), 1), 1);
	// Struck out by its place; the habit that is left weighs 1, which an occasion would halve to nothing.
	EXPECT_EQ(choice(enemy(1, {{1, 0, 0, 1, 0}, {2, 1, 50, 4, 0}, {2, 10, 0, 0, 0}})), 1);
	// A weight below zero is as good as none: the move isn't picked even though its occasion
	// holds.
	EXPECT_EQ(choice(enemy(1, {{1, 0, 0, 1, 0}, {2, 1, 50, -3, 0}})), 1);
	// Without rules there is no move, and the answer is 0.
	EXPECT_EQ(choice(enemy(1)), 0);

	// An occasion counts for more: 5 to 4 instead of 10 to 4.
	EnemyFighter fighter = enemy(1, {{1, 0, 0, 10, 0}, {2, 1, 50, 4, 0}});
	fighter.hp = 400;
	int second = 0;
	for(int times = 0; times < 900; ++times)
		second += fighter.calcEnemyKtId({.allies = {&fighter}}) == 2;
	// 4 of 9 parts of 900 tries make 400, and 60 either way is about four standard deviations.
	// With weights of 10 to 4 it would be about 257, well outside the range.
	EXPECT_THAT(second, AllOf(Ge(340), Le(460)));

	EnemyFighter last = enemy(1, {{247, 0, 0, 1, 0}}, 0, 20000);
	last.hp = 9000;
	// The fighter remembers between calls: the same question gives 247 first and 248 next.
	EXPECT_EQ(last.calcEnemyKtIdAsSpecial({}), 247);
	EXPECT_EQ(last.calcEnemyKtIdAsSpecial({}), 248);
	last.hp = 17401;
	EXPECT_EQ(last.calcEnemyKtIdAsSpecial({}), 98);
}

// Holds the two sides and the last request, so that a test can see both the targets and what the
// calculation changed in the request itself.
class BattleTargets : public BattleRules
{
protected:
	BattleTargets()
	{
		// The ids are out of order on purpose of the checks: a list in party order, in order of
		// hit points or in order of ids looks different each time. Member 7 is dead.
		for(const auto& [id, hp] : {std::pair{3, 80}, {1, 30}, {7, 0}, {5, 60}})
			sides.party.add(std::make_unique<Fighter>(member(id, hp)));
		sides.enemies = EnemySide(std::vector<ENEMY_VIEW_INFO>(6), std::vector<ENEMY_DECK_PARTS_INFO>(6));
	}
	std::vector<int> targets(int kind, int actor = 3, bool isEnemy = false)
	{
		// Fills the whole request anew, so nothing is carried over from the question before.
		request = {.targetKind = kind, .actorId = actor, .isEnemyActor = isEnemy, .attr = {42, 1, 0}};
		return calcBattleEffectTarget(request, sides);
	}

	BattleSides sides;
	Request request;
};

TEST_F(BattleTargets, FollowTheirKinds)
{
	EXPECT_THAT(targets(Request::Itself), ElementsAre(3));
	EXPECT_THAT(targets(Request::WeakestAlly), ElementsAre(1));
	// By hit points 30, 60 and 80; the dead member 7 with 0 isn't among them.
	EXPECT_THAT(targets(Request::ThreeWeakest), ElementsAre(1, 5, 3));
	EXPECT_THAT(targets(Request::AllAllies), ElementsAre(3, 1, 5));
	EXPECT_THAT(targets(Request::AlliesAndDead), ElementsAre(3, 1, 7, 5));
	EXPECT_THAT(targets(Request::DeadAlly), ElementsAre(7));
	EXPECT_EQ(request.attr.attrId, 42);
	// The flag decides and not the hit points, which are still 0. With nobody dead, the request
	// turns to the whole party and its attribute becomes 33, the heal.
	sides.party.find(7)->isDead = false;
	EXPECT_THAT(targets(Request::DeadAlly), ElementsAre(3, 1, 7, 5));
	EXPECT_EQ(request.attr.attrId, 33);
	// Four enemies have a place.
	EXPECT_THAT(targets(Request::AllOpponents), ElementsAre(1, 2, 3, 4));
	EXPECT_THAT(targets(Request::OneOpponent), ElementsAre(1));
	// Just the number is checked while there are four to choose from. Once three of them are dead,
	// the one left is named once and not three times.
	EXPECT_EQ(targets(Request::ThreeOpponents).size(), 3u);
	EXPECT_THAT(targets(Request::Reel), IsEmpty());
	for(int index = 1; index < 4; ++index)
		sides.enemies.find(index)->isDead = true;
	EXPECT_THAT(targets(Request::ThreeOpponents), ElementsAre(4));
	// The single target was enemy 1, who is dead by now. The target is moved on before the side is
	// asked again.
	sides.enemies.updateTarget();
	EXPECT_THAT(targets(Request::OneOpponent), ElementsAre(4));
}

TEST_F(BattleTargets, EnemiesActInTheirOrder)
{
	EXPECT_EQ(sides.enemies.isSomeWorker(), 0);
	// Nobody acts before this: the question above gave 0.
	sides.enemies.onPlayerTurnFinish();
	// The lowest number acts first, and of two equal ones the lower index. Enemy 4 with 101
	// doesn't get a turn.
	for(const auto& [index, order] : {std::pair{1, 3}, {2, 1}, {3, 1}, {4, 101}})
		sides.enemies.enemy(index)->specialNo = order;
	std::vector<int> order;
	while(const int next = sides.enemies.isSomeWorker())
	{
		order.push_back(next);
		// isSomeWorker answers from this state, so the enemy must be marked as done before the
		// next question, or the loop would get it again.
		sides.enemies.enemy(next)->isWaiting = false;
	}
	EXPECT_THAT(order, ElementsAre(2, 3, 1));
}

TEST_F(BattleTargets, HitsCarryTheirSendersStrength)
{
	request = {.requestKind = Request::MemberActs,
		.targetKind = Request::OneOpponent,
		.actorId = 3,
		.targetIds = {1},
		.attr = {1, 1, 0}};
	EXPECT_EQ(aimHit(request, sides, 0).attacker.attack, 100);
	EXPECT_TRUE(aimHit(request, sides, 0).isOnEnemies);
	// A follow-up strikes with half of the member's 100.
	request.requestKind = Request::FollowUp;
	EXPECT_EQ(aimHit(request, sides, 0).attacker.attack, 50);
	request.requestKind = Request::CompanionActs;
	// For a companion the last argument becomes the attacker's id, and the strength isn't that of
	// member 3.
	EXPECT_EQ(aimHit(request, sides, 12).attacker.attackerId, 12);
	EXPECT_EQ(aimHit(request, sides, 12).attacker.attack, 200);
	// A combo that nobody knows hits with nothing, and divides by nothing.
	request.requestKind = Request::ComboHits;
	request.ktId = 9999;
	EXPECT_EQ(aimHit(request, sides, 0).attacker.attack, 0);
	// The combo reaches all four enemies, although the request names one.
	EXPECT_EQ(aimHit(request, sides, 0).targetIds.size(), 4u);

	request = {.requestKind = Request::MemberActs,
		.targetKind = Request::OneOpponent,
		.attrIndex = Request::chains,
		.actorId = 3,
		.targetIds = {1},
		.attr = {1, 1, 0}};
	const BattleHit hit = aimHit(request, sides, 0);
	const std::optional<BattleHit> chain = calcChainHit(request, hit, sides);
	// Has to stop the test on failure, because the lines below read the value.
	ASSERT_TRUE(chain);
	// The chain carries half of the first hit's strength and an attribute of its own.
	EXPECT_EQ(chain->attacker.attack, 50);
	EXPECT_EQ(chain->attr, (KT_ATTR_KEY_VAL{10, 1, 0}));
	request.requestKind = Request::FollowUp;
	// A follow-up starts no chain, even with the same attribute index.
	EXPECT_FALSE(calcChainHit(request, aimHit(request, sides, 0), sides));
}

TEST_F(BattleTargets, EnchantsChangeTheRequest)
{
	Fighter& actor = *sides.party.find(3);
	actor.enchants = {{KtAttribute::MoreHits, 2}, {KtAttribute::StrikesAll, 80}, {KtAttribute::Twice, 1}};
	request = {.targetKind = Request::OneOpponent, .actorId = 3, .attr = {1, 1, 0}};
	// Writes the actor's enchants into the request: more hits, and one opponent becomes all of
	// them.
	calcBattleEffectByEnchant(request, sides);
	EXPECT_EQ(request.extraHitCount, 2);
	EXPECT_EQ(request.targetKind, Request::AllOpponents);
	EXPECT_EQ(calcEffectRepeats(request, sides), 2);
	EXPECT_EQ(actor.receiveEnchant({17, 1, 0}), 3);
	EXPECT_EQ(actor.receiveEnchant({17, 5, 0}), 2);
	EXPECT_EQ(actor.receiveEnchant({20, 1, 0}), 1);
	EXPECT_EQ(calcEffectRepeats(request, sides), 3);
	// No member has the id 0, so no enchant applies and the effect happens once.
	request.actorId = 0;
	EXPECT_EQ(calcEffectRepeats(request, sides), 1);

	actor.enchants = {{KtAttribute::HealsAll, 1}};
	// A heal for one grows to the living party. One that already includes the dead must stay as it
	// is, since AllAllies would leave them out.
	for(const auto& [kind, widened] : {std::pair(Request::WeakestAlly, Request::AllAllies),
			std::pair(Request::AlliesAndDead, Request::AlliesAndDead)})
	{
		request = {.targetKind = kind, .actorId = 3, .attr = {33, 1, 0}};
		calcBattleEffectByEnchant(request, sides);
		EXPECT_EQ(request.targetKind, widened);
	}

	// The first attack of a turn is the strongest for who has eaten for it.
	actor.foods = {{Fighter::FirstStrike, 1}, {Fighter::FirstElementFood, 30}};
	// Both foods count for the first attack. The 30 of the element food becomes an enchant of 130.
	EXPECT_EQ(actor.calcValidFoodPowerUpForKt({1, 1, 0}, true).size(), 2u);
	EXPECT_EQ(actor.enchant(KtAttribute::MultipliesAttack), 150);
	EXPECT_EQ(actor.enchant(KtAttribute::FirstElementGrows), 130);
	// Set above the 130 that the food would give. On a later attack FirstStrike no longer counts,
	// which leaves one food.
	actor.enchants[KtAttribute::FirstElementGrows] = 150;
	EXPECT_EQ(actor.calcValidFoodPowerUpForKt({1, 1, 0}, false).size(), 1u);
	EXPECT_EQ(actor.enchant(KtAttribute::FirstElementGrows), 150) << "a stronger one stays";
}
}
