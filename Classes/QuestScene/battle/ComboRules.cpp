/*
 * Looks up a combo by its id and turns it into two requests for the battle: the strike itself and
 * whatever follows it. comboFromId takes ids from firstOfTagTeams on from the tag teams' data and
 * the others from the common combos; an unknown id gives an attack without members. requestsOf
 * then needs only the id, the effect and, for a tag team, the percentage.
 */
#include "ComboRules.h"

#include "CharaManager.h"
#include "KotodamaManager.h"
#include "KtAttribute.h"
#include "TagTeamManager.h"

namespace {
using Request = BT_EFFECT_INFO;

using enum KtAttribute::Id;

constexpr KT_ATTR_KEY_VAL jointStrike = {JointStrike, 1, 0};

// What comes after the attack, by the combo's effect. Whatever isn't listed strikes all once more.
struct SideEffect
{
	int attrId = 0;
	int targetKind = 0;
	// 0 takes the combo's own.
	int value = 0;
};
constexpr SideEffect sideEffects[] = {{DefenceRises, Request::AllAllies}, {Heals, Request::AllAllies},
	{ResetsLowered, Request::AllAllies, 1}, {Revives, Request::DeadAlly, 1}, {DefenceFalls, Request::AllOpponents},
	{AttackFalls, Request::AllOpponents}};
}

ComboAttack comboFromId(int comboId)
{
	const KotodamaManager& cards = KotodamaManager::sharedManager();
	ComboAttack attack = {.comboId = comboId};
	if(!attack.isOfTagTeam())
	{
		if(const KT_COMBO_INFO* combo = cards.getKtComboFromId(comboId))
		{
			attack.name = combo->comboName;
			attack.nameBreakPos = combo->nameBreakPos;
			attack.script = "combo/" + combo->talkKey + ".vocht";
			attack.members = combo->memberCharaIds;
			attack.effect = combo->effect;
		}
		return attack;
	}
	const GC_COMBO_INFO* combo = cards.getSpComboFromId(comboId);
	if(!combo)
		return attack;
	const std::vector<int> pair = TagTeamManager::getTagCharaIdFromTeamId(combo->tagTeamId);
	// A first id of 0 leaves the attack without name, script and members, like an unknown combo.
	if(!pair[0])
		return attack;
	attack.name = combo->spComboName;
	attack.script = "combo/" + CharaManager::getCharaPrefixFromId(pair[0]) + "_" +
					CharaManager::getCharaPrefixFromId(pair[1]) + "_sp_" + std::to_string(combo->talkNo) + ".vocht";
	attack.members = pair;
	attack.effect = combo->effect;
	attack.atkPercent = combo->atkPercent;
	return attack;
}

ComboRequests requestsOf(const ComboAttack& combo)
{
	const KT_ATTR_KEY_VAL& effect = combo.effect;
	Request attack = {.ktId = combo.comboId,
		.requestKind = Request::ComboBegins,
		.isAreaEffect = true,
		.targetKind = Request::AllOpponents,
		.attr = jointStrike};
	// A tag team with 150 percent strikes at a rate of 1.8; other combos keep the request's
	// default.
	if(combo.isOfTagTeam())
		attack.rate = static_cast<float>(combo.atkPercent * 0.01 * 1.2);
	Request after = attack;
	after.requestKind = Request::ComboSideEffect;
	// The copy above also took the tag team's rate, which belongs to the strike alone.
	after.rate = 1;
	if(effect.attrId == MultipliesAttack)
	{
		attack.rate *= static_cast<float>(effect.attrValue * 0.01);
		attack.requestKind = Request::ComboHits;
		// The multiplier is already in the strike; the empty attribute says that nothing follows.
		after.attr = {};
	}
	else if(effect.attrId >= FirstFollowUp && effect.attrId <= LastFollowUp)
		after.attr = {effect.attrId - FirstFollowUp + 1, effect.attrValue, 0};
	else if(const SideEffect* row =
				firstOf(sideEffects, [&](const SideEffect& one) { return one.attrId == effect.attrId; }))
	{
		// A row's own value wins: ResetsLowered arrives with 1, while Heals brings the combo's
		// value.
		after.targetKind = row->targetKind;
		after.attr = {effect.attrId, row->value ? row->value : effect.attrValue, 0};
	}
	return {attack, after};
}
