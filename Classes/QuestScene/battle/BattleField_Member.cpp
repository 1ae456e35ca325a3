/*
 * Sets up both sides and carries a member's card from the step forward to the launch. stepForward
 * creates the cut-in, whose events lead to onPlayerReady and later onPlayerLaunch. In between, the
 * player may have to touch an enemy or choose a miracle's effect; otherwise the cut-in launches at
 * once. The choice is kept in the cut-in, from which onPlayerLaunch reads it back before it hands
 * the request to execSome_AtkEffect.
 */
#include "BattleField.h"
#include "BattleFileParser.h"
#include "BattleSounds.h"
#include "EffectRules.h"
#include "EnemyMarks.h"
#include "KotodamaManager.h"
#include "KtAttribute.h"
#include "PlayerAtkCutIn.h"
#include "QbDeck_CharaLayer.h"
#include "QbEnemyDeckLayer.h"
#include "QbEnemyLayer.h"
#include "Qb_ActDetailSelectView.h"
#include "Qb_ReelView.h"
#include "QuestManager.h"

// Who stands there, and how a member of the party launches a card.

namespace {
// What a miracle becomes by the effect that the player has chosen.
struct Miracle
{
	int attrId = 0;
	std::string_view effect = "1_heal_all";
	int targetKind = 0;
	int attrIndex = 0;
};
// Members left out keep their defaults, and a 0 leaves the request as it is. So the first two
// change only the picture, the third also aims at the reel, and the last one aims at the dead with
// index 1.
constexpr Miracle miracles[] = {{KtAttribute::DefenceRises, "1_sup_dfc_up"}, {KtAttribute::Regenerates, "1_sup_rejen"},
	{KtAttribute::GuardsThreeKinds, "sup_reel_guard_3", BT_EFFECT_INFO::Reel},
	{KtAttribute::Revives, "1_heal_all", BT_EFFECT_INFO::DeadAlly, 1}};

std::string changeEffectInfo_ForMiracle(BT_EFFECT_INFO& request)
{
	for(const Miracle& change : miracles)
		if(change.attrId == request.attr.attrId)
		{
			if(change.targetKind)
				request.targetKind = change.targetKind;
			if(change.attrIndex)
				request.attrIndex = change.attrIndex;
			return std::string(change.effect);
		}
	// A choice that isn't in the table gets the default picture and leaves the request untouched.
	return std::string(Miracle().effect);
}
}

// --- The two sides

void BattleField::buildParty(const Party& party)
{
	RunningQuest& quest = QuestManager::sharedManager().quest;
	for(const int charaId : party.members())
		sides_.party.add(std::make_unique<Fighter>(partyMember(charaId, *quest.getCharaQuestState(charaId))));
}

void BattleField::buildEnemies(std::vector<ENEMY_DECK_PARTS_INFO> places)
{
	// Cut before the looks are loaded, so that looks, places and fighters keep the same length and
	// order.
	places.resize(std::min(places.size(), EnemySide::mostEnemies));
	std::vector<ENEMY_VIEW_INFO> looks;
	std::vector<int> ktIds;
	for(const ENEMY_DECK_PARTS_INFO& place : places)
	{
		looks.push_back(BattleFileParser::loadEnemyViewData(place.name));
		for(const ENEMY_KT_RULE& rule : looks.back().ktRuleList)
			ktIds.push_back(rule.ktId);
	}
	if(!ktIds.empty())
		KotodamaManager::sharedManager().loadEnemyKtDataFromIds(ktIds);
	// The fighters must be there before the deck layer, which is created from them.
	sides_.enemies = EnemySide(looks, places);
	enemyLayer_ = add(create<QbEnemyLayer>({.looks = looks, .places = places}), EnemiesZ);
	enemyDeck_ = add(create<QbEnemyDeckLayer>({.enemies = sides_.enemies}), EnemyDeckZ);
}

// --- A member's card

bool BattleField::stepForward(int ktId, bool isFirstOfTurn)
{
	const KOTODAMA_INFO& card = KotodamaManager::cardOrEmpty(ktId);
	// The card must belong to a member of the party, as the result is used without a check for
	// null.
	Fighter& member = *sides_.party.find(card.ownerCharaId);
	const std::map<int, int> foods = member.calcValidFoodPowerUpForKt(card.attr, isFirstOfTurn);
	const PlayerAtkCutIn::Options options = {.charaId = member.id,
		.ktId = ktId,
		.isWeak = reel_->isWeakKtLevel(ktId),
		.charaEnchant = member.getEnchantParameter(),
		.foodPowers = foods,
		.delay = 0.4f};
	// A cut-in that is still running takes over the next card itself; false tells the caller that
	// no new one has come.
	if(actor_ && !actor_->isFinished())
	{
		actor_->execContinueWorkd(options);
		return false;
	}
	actor_ = create<PlayerAtkCutIn>(options, this);
	add(actor_, ActorZ);
	return true;
}

void BattleField::onPlayerReady(int ktId)
{
	const KOTODAMA_INFO& card = KotodamaManager::cardOrEmpty(ktId);
	const Fighter& member = *sides_.party.find(card.ownerCharaId);
	// Asks for a target only if there is a choice. With a single enemy alive the card goes on
	// without a touch.
	if(targetKindOf(card.attr, card.effectType, member.enchants) == BT_EFFECT_INFO::OneOpponent &&
		sides_.enemies.living().size() > 1)
	{
		BattleSounds::playBattleSe("Sounds/se/evt/se_ev_wadaiko.mp3");
		targetingMask_ = add(create<QbEnemyTargetingMask>(), TargetingMaskZ);
		onChoosingTarget(true);
	}
	else if(card.attr.attrId == KtAttribute::Miracle)
	{
		BattleSounds::playBattleSe("Sounds/se/evt/se_ev_wadaiko.mp3");
		add(create<Qb_ActDetailSelectView>({.ktAttr = card.attr}, this), ChoiceZ);
	}
	else
		actor_->onLaunchAtk();
}

void BattleField::onTargetTouched(Vec2 place)
{
	// The party's windows stand there.
	constexpr float enemiesX = 105;
	// The deck is asked last, so touches left of 105 or below the enemies' deck don't reach it and
	// the mask stays.
	if(place.x < enemiesX || place.y < enemyDeck_->getDeckBottomPosY() || !enemyDeck_->onTouched(place))
		return;
	BattleSounds::playBattleSe("Sounds/se/battle/se_roulette_stop_success.mp3");
	// The pointer is cleared as the fading starts, so isChoosingTarget() is false from here on and
	// not only when the mask has gone.
	fadeAway(std::exchange(targetingMask_, nullptr));
	onChoosingTarget(false);
	actor_->onLaunchAtkWithDelay(0.4f);
}

void BattleField::onActDetailSelected(const KT_ATTR_KEY_VAL& attribute)
{
	actor_->setKtAttr(attribute);
	actor_->onLaunchAtkWithDelay(0.4f);
}

void BattleField::onPlayerLaunch(int ktId)
{
	const KOTODAMA_INFO& card = KotodamaManager::cardOrEmpty(ktId);
	BT_EFFECT_INFO request = requestOf(card, BT_EFFECT_INFO::MemberActs, card.ownerCharaId);
	// Read from the cut-in and not from the card, because onActDetailSelected may have replaced it
	// there.
	request.attr = actor_->ktAttr();
	// A weak card keeps its effect, but its value drops to 1.
	if(reel_->isWeakKtLevel(ktId))
		request.attr.attrValue = 1;
	// The card itself still says that it was a miracle, though the request now holds the chosen
	// attribute. The call also rewrites the request, so it must come before the launch.
	const std::string effect =
		card.attr.attrId == KtAttribute::Miracle ? changeEffectInfo_ForMiracle(request) : card.attrListKey;
	execSome_AtkEffect(effect, request, 0, [this] { onPlayerActed(); });
}
