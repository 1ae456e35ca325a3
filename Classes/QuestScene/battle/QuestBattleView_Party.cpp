/*
 * Works through the cards in fixedKtList_ and then decides who acts next. The list of actors comes
 * first, and enchants can be applied and taken out of fixedKtList_ while it is shown. Then
 * execNextPlayerAct takes one card at a time, and checkElementBreak and onPlayerActDone lead back
 * to it until none is left. After that comes the joint attack, the companion or the end of the
 * turn. Each of these stages first checks whether the enemies have all fallen, which wins the
 * wave.
 */
#include "ActorListCutIn.h"
#include "AllElemBreakTextCutIn.h"
#include "BattleStageLayers.h"
#include "CharaManager.h"
#include "ComboRules.h"
#include "DeluxeFudeLabelView.h"
#include "KotodamaManager.h"
#include "KtComboCutIn.h"
#include "Lesson.h"
#include "PlayerAtkCutIn.h"
#include "QbEnemyDeckLayer.h"
#include "Qb_ComboAtkEffect.h"
#include "Qb_ReelView.h"
#include "QuestBattleView.h"
#include "ScreenPlaces.h"

#include <algorithm>

// What was stopped on the reel is carried out, and when all guards are broken, the party attacks together.

// --- Who acts, and what strengthens whom

void QuestBattleView::execActorList()
{
	// With no cards there is no list to show, but the same finish is called, because it resets the
	// counter that execNextPlayerAct reads.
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
	// Only the first match goes: taking 5 out of 5, 7, 5 leaves 7, 5. What is taken out here won't
	// be acted out later, and an id that isn't found changes nothing.
	if(const auto found = std::find(fixedKtList_.begin(), fixedKtList_.end(), ktId); found != fixedKtList_.end())
		fixedKtList_.erase(found);
}

void QuestBattleView::onActorListCutInFinish()
{
	// From here on actorList_ is null, so onApplyEnchant, which uses it unchecked, must not come
	// later than this.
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
	// The counter grows in execPlayerCutIn, so this holds until a first card has been played. If
	// only enchants were stopped, the party's part ends without the 0.2 second pause.
	const bool isFirst = actorCounter_ == 0;
	if(fixedKtList_.empty())
	{
		if(actor_)
			actor_->onFinish();
		return goOn(isFirst ? 0 : 0.2f, [this] { onAllPlayerActsDone(); });
	}
	const int ktId = fixedKtList_.front();
	fixedKtList_.erase(fixedKtList_.begin());
	// Whoever has several cards in a row stays on screen between them. With owners 1, 1, 2, the
	// cut-in is finished only before the third card.
	if(actor_ && actor_->getCutInCharaId() != KotodamaManager::cardOrEmpty(ktId).ownerCharaId)
		actor_->onFinish();
	if(isFirst)
		return execPlayerCutIn(ktId);
	goOn(0.2f, [this, ktId] { execPlayerCutIn(ktId); });
}

void QuestBattleView::execPlayerCutIn(int ktId)
{
	// stepForward must stay on the left, as it has to run for every card. It gets true for the
	// first card only, and the counter grows whatever it returns.
	if(stepForward(ktId, actorCounter_++ == 0) && isPowerUpBattle_)
		actor_->actAsMikado();
}

void QuestBattleView::onChoosingTarget(bool paused)
{
	phase_ = paused ? ChoosesTarget : PartyActs;
	if(paused)
		background_->onPauseAnim();
	else
		background_->onResumeAnim();
	lines_->setPaused(paused);
}

void QuestBattleView::checkElementBreak()
{
	onOneCharaActFinish();
	// An enemy without guards can be in this list too: it gets no effect, but the one second pause
	// is still kept.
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
	// Both sides of the turn's end come before the check, so enemies that fall through it still
	// count for the victory.
	sides_.enemies.onPlayerTurnFinish();
	reel_->onPlayerTurnFinish();
	if(sides_.enemies.isAllDead())
		return execOneBattle_Finish(true);
	float delay = 0.5f;
	if(sides_.enemies.checkAllElementBreak())
	{
		// Once the joint attack has begun, onComboAllFinish goes on with the turn, so nothing may
		// be planned here as well.
		if(execAllElementBreak())
			return;
		// Whoever hasn't been taught yet is told nothing that would take time to read.
		if(isTaught(Lesson::OfferingsOpen))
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
	// Sub characters don't count, except ids 13 to 16. Three main characters and 14 are enough;
	// with 17 as a sub character in its place they are not.
	const auto joins = [](int id) { return !CharaManager::isSubCharacter(id) || (id >= 13 && id <= 16); };
	if(std::count_if(living.begin(), living.end(), joins) >= fewest)
	{
		// All the living are handed over, including those who didn't count towards the four.
		add(create<AllElemBreakTextCutIn>({.deckCharaIds = living, .delay = 0.1f}, this), ElementBreakZ);
		return true;
	}
	if(!isTaught(Lesson::OfferingsOpen))
		return false;
	const std::vector<int> party = sides_.party.getValidCharaIds(true);
	// With a sub character in the party, the label leaves out the remark about too few people.
	const bool hasCompanion = std::any_of(party.begin(), party.end(), CharaManager::isSubCharacter);
	const auto label = create<DeluxeFudeLabelView>(
		{.str = hasCompanion ? "全壊不可" : "全壊不可(人数不足)", .labelScale = 0.8f, .fudeSize = {200, 40}});
	// Together with the 0.1 second delay this makes 0.7, which fits into the 0.8 that
	// onAllPlayerActsDone waits.
	label->displayTime = 0.6f;
	label->getFude()->setColour(black);
	label->getMainLabel()->setColour({255, 255, 128});
	label->startWithDelay(0.1f);
	put({.view = label, .centre = {160, ScreenPlaces::heightOf(300)}, .z = ElementBreakZ});
	return false;
}

void QuestBattleView::onAllElementBreakShown(int comboId)
{
	// 0 means that no combo was found, and the turn goes on as if one had ended.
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
	// Unlike onAllPlayerActsDone, this doesn't ask whether an enemy still wants to act. If none
	// does, execNextEnemy ends the turn.
	goOn(0.5f, [this] { startHelper(); });
}
