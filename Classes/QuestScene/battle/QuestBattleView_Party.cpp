#include "ActorListCutIn.h"
#include "AllElemBreakTextCutIn.h"
#include "BattleSounds.h"
#include "BattleStageLayers.h"
#include "CharaManager.h"
#include "ComboRules.h"
#include "DeluxeFudeLabelView.h"
#include "EnemyMarks.h"
#include "KotodamaManager.h"
#include "KtAttribute.h"
#include "KtComboCutIn.h"
#include "Lesson.h"
#include "PlayerAtkCutIn.h"
#include "QbEnemyDeckLayer.h"
#include "Qb_ActDetailSelectView.h"
#include "Qb_ComboAtkEffect.h"
#include "Qb_ReelView.h"
#include "QuestBattleView.h"
#include "ScreenPlaces.h"
#include "VantoGameData.h"

#include <algorithm>

// What was stopped on the reel is carried out, and when all guards are broken, the party attacks together.

namespace {

// What a miracle becomes by the effect that the player has chosen.
struct Miracle
{
	int attrId = 0;
	std::string_view effect = "1_heal_all";
	int targetKind = 0;
	int attrIndex = 0;
};
constexpr Miracle miracles[] = {{28, "1_sup_dfc_up"}, {37, "1_sup_rejen"},
	{41, "sup_reel_guard_3", BT_EFFECT_INFO::Reel}, {42, "1_heal_all", BT_EFFECT_INFO::DeadAlly, 1}};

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
	return std::string(Miracle().effect);
}
}

// --- Who acts, and what strengthens whom

void QuestBattleView::execActorList()
{
	if(fixedKtList_.empty())
		return goOn(0.5f, [this] { onActorListCutInFinish(); });
	std::vector<BATTLE_ACTOR_STACK> actors;
	for(const int ktId : fixedKtList_)
	{
		const KOTODAMA_INFO& card = KotodamaManager::cardOrEmpty(ktId);
		actors.push_back({card.ownerCharaId, ktId, card.category, reel_->isWeakKtLevel(ktId)});
	}
	actorList_ = add(create<ActorListCutIn>({.actorStack = actors}, this), ActorListZ);
}

void QuestBattleView::onApplyEnchant(const ActorListCutIn::ENCHANT_TRANSFER_INFO& transfer)
{
	if(Fighter* member = sides_.party.find(transfer.charaId))
		actorList_->setEnchantResult(transfer.charaId, transfer.ktId, member->receiveEnchant(transfer.attr));
}

void QuestBattleView::onRemoveEnchantKt(int ktId)
{
	if(const auto found = std::find(fixedKtList_.begin(), fixedKtList_.end(), ktId); found != fixedKtList_.end())
		fixedKtList_.erase(found);
}

void QuestBattleView::onActorListCutInFinish()
{
	actorList_ = nullptr;
	actorCounter_ = 0;
	execNextPlayerAct();
}

// --- One card after the other

void QuestBattleView::execNextPlayerAct()
{
	// Whoever has fallen meanwhile says nothing more.
	std::erase_if(fixedKtList_,
		[this](int ktId) { return !sides_.party.isValidChara(KotodamaManager::cardOrEmpty(ktId).ownerCharaId); });
	if(fixedKtList_.empty())
	{
		if(actor_)
			actor_->onFinish();
		return goOn(0.2f, [this] { onAllPlayerActsDone(); });
	}
	const int ktId = fixedKtList_.front();
	fixedKtList_.erase(fixedKtList_.begin());
	const bool isFirst = actorCounter_ == 0;
	if(actor_ && actor_->getCutInCharaId() != KotodamaManager::cardOrEmpty(ktId).ownerCharaId)
		actor_->onFinish();
	if(isFirst)
		return execPlayerCutIn(ktId);
	goOn(0.2f, [this, ktId] { execPlayerCutIn(ktId); });
}

void QuestBattleView::execPlayerCutIn(int ktId)
{
	const KOTODAMA_INFO& card = KotodamaManager::cardOrEmpty(ktId);
	Fighter& member = *sides_.party.find(card.ownerCharaId);
	const std::map<int, int> foods = member.calcValidFoodPowerUpForKt(card.attr, actorCounter_++ == 0);
	if(actor_ && !actor_->isFinished())
		return actor_->execContinueWorkd(ktId);
	actor_ = create<PlayerAtkCutIn>({.charaId = member.id,
										.ktId = ktId,
										.isWeak = reel_->isWeakKtLevel(ktId),
										.charaEnchant = member.getEnchantParameter(),
										.foodPowers = foods,
										.delay = 0.4f},
		this);
	add(actor_, ActorZ);
	if(isPowerUpBattle_)
		actor_->actAsMikado();
}

void QuestBattleView::onPlayerReady(int ktId)
{
	const KOTODAMA_INFO& card = KotodamaManager::cardOrEmpty(ktId);
	const Fighter* member = sides_.party.find(card.ownerCharaId);
	const bool hitsAll = member && member->enchant(Fighter::AllOpponents);
	if(!hitsAll && card.effectType == BT_EFFECT_INFO::OneOpponent && sides_.enemies.living().size() > 1)
	{
		BattleSounds::playBattleSe("Sounds/se/evt/se_ev_wadaiko.mp3");
		targetingMask_ = add(create<QbEnemyTargetingMask>(), TargetingMaskZ);
		setBackgroundPaused(true);
		phase_ = ChoosesTarget;
	}
	else if(card.attr.attrId == KtAttribute::Miracle)
	{
		BattleSounds::playBattleSe("Sounds/se/evt/se_ev_wadaiko.mp3");
		add(create<Qb_ActDetailSelectView>({.ktAttr = card.attr}, this), ChoiceZ);
	}
	else
		actor_->onLaunchAtk();
}

void QuestBattleView::setBackgroundPaused(bool paused)
{
	if(paused)
		background_->onPauseAnim();
	else
		background_->onResumeAnim();
	lines_->setPaused(paused);
}

void QuestBattleView::onTargetTouched(Vec2 place)
{
	// The party's windows stand there.
	constexpr float enemiesX = 105;
	if(place.x < enemiesX || place.y < enemyDeck_->getDeckBottomPosY() || !enemyDeck_->onTouched(place))
		return;
	phase_ = PartyActs;
	BattleSounds::playBattleSe("Sounds/se/battle/se_roulette_stop_success.mp3");
	fadeAway(std::exchange(targetingMask_, nullptr));
	setBackgroundPaused(false);
	actor_->onLaunchAtkWithDelay(0.4f);
}

void QuestBattleView::onActDetailSelected(const KT_ATTR_KEY_VAL& attribute)
{
	actor_->setKtAttr(attribute);
	actor_->onLaunchAtkWithDelay(0.4f);
}

void QuestBattleView::onPlayerLaunch(int ktId)
{
	const KOTODAMA_INFO& card = KotodamaManager::cardOrEmpty(ktId);
	BT_EFFECT_INFO request = {.ktId = ktId,
		.requestKind = BT_EFFECT_INFO::MemberActs,
		.isAreaEffect = card.attrFlag,
		.targetKind = card.effectType,
		.attrIndex = card.targetCode,
		.actorId = card.ownerCharaId,
		.attr = actor_->ktAttr()};
	if(reel_->isWeakKtLevel(ktId))
		request.attr.attrValue = 1;
	const std::string effect =
		card.attr.attrId == KtAttribute::Miracle ? changeEffectInfo_ForMiracle(request) : card.attrListKey;
	execSome_AtkEffect(effect, request, 0, [this] { checkElementBreak(); });
}

void QuestBattleView::checkElementBreak()
{
	onOneCharaActFinish();
	const std::vector<EnemyFighter*> broken = sides_.enemies.checkElementBreak();
	for(const EnemyFighter* enemy : broken)
		if(!enemy->guards.empty())
			enemyDeck_->drawElemBreakEffect(enemyDeck_->getCharaPos(enemy->id), 0.3f);
	goOn(broken.empty() ? 0 : 1, [this] { onPlayerActDone(); });
}

void QuestBattleView::onPlayerActDone()
{
	if(sides_.enemies.isAllDead())
		return execOneBattle_Finish(true);
	execNextPlayerAct();
}

// --- All together

void QuestBattleView::onAllPlayerActsDone()
{
	sides_.enemies.onPlayerTurnFinish();
	reel_->onPlayerTurnFinish();
	if(sides_.enemies.isAllDead())
		return execOneBattle_Finish(true);
	float delay = 0.5f;
	if(sides_.enemies.checkAllElementBreak())
	{
		if(execAllElementBreak())
			return;
		delay = 0.8f;
	}
	// Without an enemy who still wants to act nobody else does, either.
	goOn(delay, [this] { sides_.enemies.isSomeWorker() ? startHelper() : finishTurn(); });
}

// It takes four who know each other. False when they are too few.
bool QuestBattleView::execAllElementBreak()
{
	constexpr int fewest = 4;
	const std::vector<int> living = sides_.party.getValidCharaIds();
	const auto joins = [](int id) { return !CharaManager::isSubCharacter(id) || (id >= 13 && id <= 16); };
	if(std::count_if(living.begin(), living.end(), joins) >= fewest)
	{
		add(create<AllElemBreakTextCutIn>({.deckCharaIds = living, .delay = 0.1f}, this), ElementBreakZ);
		return true;
	}
	if(!VantoGameData::getTutorialReadState(Lesson::OfferingsOpen))
		return false;
	const std::vector<int> party = sides_.party.getValidCharaIds(true);
	const bool hasCompanion = std::any_of(party.begin(), party.end(), CharaManager::isSubCharacter);
	const auto label = create<DeluxeFudeLabelView>(
		{.str = hasCompanion ? "全壊不可" : "全壊不可(人数不足)", .labelScale = 0.8f, .fudeSize = {200, 40}});
	label->displayTime = 0.6f;
	label->getFude()->setColour(black);
	label->getMainLabel()->setColour({255, 255, 128});
	label->startWithDelay(0.1f);
	put({.view = label, .centre = {160, ScreenPlaces::convert480HeightToScreenHeight(300, false)}, .z = ElementBreakZ});
	return false;
}

void QuestBattleView::onAllElementBreakShown(int comboId)
{
	if(!comboId)
		return onComboAllFinish();
	add(create<KtComboCutIn>({.ktComboId = comboId}, this), ComboZ);
	if(comboId >= ComboAttack::firstOfTagTeams)
		KotodamaManager::sharedManager().setSpComboTimer(comboId, 1);
}

void QuestBattleView::onComboAtkStart(int comboId)
{
	const auto batch = std::make_shared<BattleBatch>(*this, [this] { onComboAllFinish(); });
	batch_ = batch;
	add(create<Qb_ComboAtkEffect>({.comboId = comboId, .batch = batch}, this), ComboAttackZ);
}

void QuestBattleView::onComboAllFinish()
{
	onOneCharaActFinish();
	if(sides_.enemies.isAllDead())
		return execOneBattle_Finish(true);
	goOn(0.5f, [this] { startHelper(); });
}
