/*
 * Launches effects, lands their hits on the two sides and lets the views show what came of it.
 * Each launch is one shared batch: the effect views, the delayed callbacks and the reel's pending
 * animations hold tokens of it, and the launch lasts as long as somebody holds one. The field
 * itself keeps only a weak pointer to the latest batch. Hits return as events through hearEffects;
 * onEffectHitEvent works them out with the rules, changes the fighters first and shows the
 * reaction afterwards.
 */
#include "BattleField.h"

#include "BattleCalc.h"
#include "BattleSounds.h"
#include "CharaManager.h"
#include "EffectRules.h"
#include "KotodamaManager.h"
#include "KtAttribute.h"
#include "QbDeck_CharaLayer.h"
#include "QbEnemyDeckLayer.h"
#include "QbEnemyLayer.h"
#include "Qb_ActDetailSelectView.h"
#include "Qb_ReelView.h"
#include "Random.h"
#include "SimpleFlashEffectView.h"

Vec2 BattleField::getBattleDeckCharaPos(int charaId) const
{
	return partyDeck_->getCharaPos(charaId);
}

Qb_DeckBaseLayer& BattleField::deckOf(bool enemies) const
{
	return enemies ? static_cast<Qb_DeckBaseLayer&>(*enemyDeck_) : *partyDeck_;
}

void BattleField::onOneCharaActFinish()
{
	enemyDeck_->onOneCharaActFinish();
	partyDeck_->onOneCharaActFinish();
}

void BattleField::playPartyVoice(int situation)
{
	const std::vector<int> members = sides_.party.getValidCharaIds();
	if(!members.empty())
		BattleSounds::playBattleVoice(
			CharaManager::convertRandUkyo(members[static_cast<size_t>(Random::next()) % members.size()]), situation);
}

// --- The launch

void BattleField::execSome_AtkEffect(const std::string& name, BT_EFFECT_INFO request, float delay, Then then)
{
	// With a side already down nothing is created and `then` is dropped; the derived class decides
	// in onSideFallen how to go on.
	if(sides_.party.isAllDead() || sides_.enemies.isAllDead())
		return onSideFallen();
	// What comes next is settled now: effects that hit nobody end, too.
	const auto batch = std::make_shared<BattleBatch>(*this, std::move(then));
	// The local pointer carries the batch through the creation below. If no effect takes a token,
	// the batch is released when this function returns.
	batch_ = batch;
	createEffects(name, std::move(request), delay, batch);
}

void BattleField::createEffects(
	const std::string& name, BT_EFFECT_INFO request, float delay, const BattleBatch::Token& batch)
{
	// Has to come first, since targets and repeats are worked out from the request it was given.
	calcBattleEffectByEnchant(request, sides_);
	const std::vector<int> targets = calcBattleEffectTarget(request, sides_);
	const int repeats = calcEffectRepeats(request, sides_);
	const bool isOnReel = request.targetKind == BT_EFFECT_INFO::Reel;
	// The flags differ when a member aims at opponents or an enemy at its own side; both land on
	// the enemies. An enemy aiming at opponents gives true != true, so the party's deck is used.
	const bool isOnEnemies = KotodamaManager::ktTargetIsOpponent(request.targetKind) != request.isEnemyActor;
	// One picture stands for all targets here. An area effect without targets falls through to the
	// loop below, which then creates nothing.
	if(isOnReel || (request.isAreaEffect && !targets.empty()))
	{
		if(isOnReel || request.attr.attrId == KtAttribute::HealsAndGuards)
		{
			// The reel is brought back first, and the effect waits 0.6 seconds longer for it.
			showAgain(reel_);
			delay += 0.6f;
		}
		Vec2 place = {100, BattleCalc::getReelCenterPos().y + 30};
		if(!isOnReel)
			place = KotodamaManager::ktTargetIsOpponent(request.targetKind)
						? Vec2{request.isEnemyActor ? 70.0f : 220.0f, BattleCalc::getBattleAreaBottomY() + 50}
						: deckOf(request.isEnemyActor).getDeckCenter();
		request.targetIds = targets;
		for(int i = 0; i < repeats; ++i)
			createEffect(name, request, place, i, delay, batch);
		return;
	}
	// Counts all effects made so far, so that they start one after another. Two targets with two
	// repeats each get 0, 0.58, 0.16 and 0.74 seconds on top of the delay.
	float made = 0;
	for(const int target : targets)
		for(int i = 0; i < repeats; ++i)
		{
			request.targetIds = {target};
			createEffect(name, request, deckOf(isOnEnemies).getCharaPos(target), i,
				delay + 0.5f * static_cast<float>(i) + 0.08f * made++, batch);
			// Only the first one brings further hits.
			request.extraHitCount = 0;
		}
}

void BattleField::createEffect(const std::string& name, const BT_EFFECT_INFO& request, Vec2 place, int number,
	float delay, const BattleBatch::Token& batch)
{
	const bool isAttack = KotodamaManager::ktTargetIsOpponent(request.targetKind);
	// The side opposite the actor. The reference leads into sides_, not to a local, so the
	// `stands` callback may use it after this function has returned. Support effects don't ask it:
	// for them `stands` is true for any id.
	const BattleSide& struck = sides_.of(!request.isEnemyActor);
	add(create<Qb_BattleEffect>({.eftInfo = request,
									.eftPrefix = name,
									.initPos = place,
									.indexNumber = number,
									.delay = delay,
									.batch = batch,
									.stands = [=, &struck](int id) { return !isAttack || struck.isValidChara(id); }},
			this),
		EffectZ);
}

void BattleField::execHitEffect(const std::string& name, float scale, Vec2 place)
{
	const auto burst = create<SimpleFlashEffectView>({.filePath = "voeft/" + name + ".sam"});
	burst->setEffectScale(scale);
	burst->playDefault(0);
	put({.view = burst, .centre = place, .z = EffectZ});
}

void BattleField::onEnd()
{
	// What is still flying is cancelled before the view ends, so that it can't set off the next
	// step of a closed battle.
	abandonEffects();
	ModalView::onEnd();
}

void BattleField::abandonEffects()
{
	if(const auto batch = batch_.lock())
		batch->abandon();
	// The reel's tokens go only after the batch has been abandoned; otherwise letting go of the
	// last one could count as a finished launch.
	reelBatches_.clear();
}

bool BattleField::hearEffects(std::string_view event, const Data& data)
{
	static const Heard<BattleField> events[] = {
		{Qb_BattleEffect::hitEvent, &BattleField::onEffectHitEvent},
		{Qb_BattleEffect::guardEvent, &BattleField::onEffectGuardEvent},
		{Qb_ReelView::receiveFinished, &BattleField::onReelReceived},
		{PlayerAtkCutIn::waits, &BattleField::onPlayerReady},
		{PlayerAtkCutIn::launched, &BattleField::onPlayerLaunch},
		{Qb_ActDetailSelectView::selected, &BattleField::onActDetailSelected},
	};
	// Once isOver() holds, no handler is called and the answer is false.
	return !isOver() && hear(*this, events, event, data);
}

// --- Its hits

void BattleField::onEffectHitEvent(const BT_EFFECT_INFO& request)
{
	// Holding the token here keeps the batch alive until this event has been dealt with. If the
	// batch has gone, the hit belongs to no launch and is ignored.
	const BattleBatch::Token batch = batch_.lock();
	if(!batch || isOver())
		return;
	BattleHit hit = aimHit(request, sides_, companionId());
	const int category = KotodamaManager::getKtAttrSmallCategory(hit.attr.attrId);
	if(category == KT_ATTR_MASTER::DebuffGuard || category == KT_ATTR_MASTER::ReelDebuff)
	{
		// Stored before the reel is told, so that a reel that finishes at once finds a token to
		// release. These kinds strike no fighter.
		reelBatches_.push_back(batch);
		if(category == KT_ATTR_MASTER::DebuffGuard)
			reel_->onReceiveBuffKtEvent(hit.attr);
		else
			reel_->onReceiveDebuffKtEvent(hit.attr, true);
		return;
	}
	if(request.requestKind == BT_EFFECT_INFO::ComboSideEffect)
		drawSupport(request);
	const bool isEnemyActor = request.isEnemyActor;
	for(const int target : hit.targetIds)
		strike(hit, target, isEnemyActor, batch);
	// Worked out after the strikes, so it sees who has fallen. The callback copies the batch
	// token, which keeps the launch open for the 0.2 seconds until the jump. If a second search
	// finds nobody, the first choice stays.
	if(std::optional<BattleHit> chain = calcChainHit(request, hit, sides_))
		after(0.2f, [=, this, chain = *chain]() mutable {
			if(isOver())
				return;
			// A hit between the two may have felled the target while another one stands.
			if(!sides_.of(!isEnemyActor).isValidChara(chain.targetIds[0]))
				chain = calcChainHit(request, hit, sides_).value_or(chain);
			strike(chain, chain.targetIds[0], isEnemyActor, batch);
			sides_.enemies.updateTarget();
		});
	// Comes after the strikes, so that a fallen target is replaced before the next single attack.
	sides_.enemies.updateTarget();
}

// The rules change the fighter at once; the views follow, then the answer to the attacker. The hit
// is passed on by reference, so whatever deliverHit changes in it reaches the next target and the
// chain as well.
void BattleField::strike(BattleHit& hit, int targetId, bool isEnemyActor, const BattleBatch::Token& batch)
{
	const FighterReaction reaction = deliverHit(hit, targetId, isEnemyActor, sides_);
	show(hit.isOnEnemies, targetId, reaction);
	answerHit(hit.attacker.attackerId, reaction, isEnemyActor);
	// The battle waits until it has been seen.
	after(reaction.seconds, [batch] {});
}

void BattleField::show(bool onEnemies, int id, const FighterReaction& reaction)
{
	deckOf(onEnemies).show(id, reaction);
	if(!onEnemies)
	{
		// One call serves both cases: a death passes true, a revival false.
		if(reaction.died || reaction.revived)
			reel_->setCharaInValidState(id, reaction.died);
		return;
	}
	if(reaction.died)
		enemyLayer_->onEnemyDead(id);
	QbEnemyBase* view = enemyLayer_->getEnemyViewFromIdx(id);
	if(!view)
		return;
	if(reaction.revived)
		view->onEnemyReborn();
	// Points may be missing, which counts as 0; only a loss makes the enemy react to a hit.
	if(reaction.points.value_or(0) < 0)
		view->onReceiveBattleHitEvent();
	// The flag is cleared as it is read, so one growth is shown once even if more reactions
	// follow.
	if(std::exchange(sides_.enemies.enemy(id)->hasGrown, false))
		enemyLayer_->onBossPowerUpEvent();
}

// What is thrown back at the attacker, and what its side drinks up. It counts at once and is seen after the hit.
void BattleField::answerHit(int attackerId, const FighterReaction& reaction, bool isEnemyActor)
{
	constexpr float untilThrownBack = 0.5f;
	constexpr float untilDrained = 0.3f;
	BattleSide& side = sides_.of(isEnemyActor);
	const auto showLater = [=, this](float delay, int id, const FighterReaction& answer) {
		// The reaction is copied into the callback, since the reference is gone by the time it
		// runs.
		after(delay, [=, this] { show(isEnemyActor, id, answer); });
	};
	// The attacker is looked up only if something was thrown back; an id that nobody on its side
	// has gives null, and nothing happens.
	if(Fighter* attacker = reaction.reflected ? side.find(attackerId) : nullptr)
		showLater(untilThrownBack, attackerId, attacker->receiveSimpleDamage(reaction.reflected, true));
	if(!reaction.drained)
		return;
	BattleSounds::playBattleSeWithDelay("Sounds/se/bt_eft/se_be_drain.mp3", 0.2f);
	// Each living one gets the full amount, not a share: with 30 drained and three alive, all
	// three receive 30. The list is made after the throw-back, so an attacker who has just died of
	// it is left out.
	for(const int id : side.getValidCharaIds())
		showLater(untilDrained, id, side.find(id)->receivePoints(reaction.drained));
}

// The light over the party when a combo helps it.
void BattleField::drawSupport(const BT_EFFECT_INFO& request)
{
	struct Picture
	{
		int attrId = 0;
		std::string_view effect;
		float scale = 1;
		Colour colour;
	};
	constexpr Picture pictures[] = {{KtAttribute::Heals, "heal_lv1", 2, white},
		{KtAttribute::Revives, "heal_lv1", 2, {255, 200, 255}},
		{KtAttribute::DefenceRises, "sup_dfc_up", 1.8f, {200, 255, 200}}};
	// Attributes that aren't in the table draw nothing.
	for(const Picture& picture : pictures)
		if(picture.attrId == request.attr.attrId)
			put({.view = createSupportPicture(picture.effect, picture.scale, picture.colour),
				.centre = deckOf(request.isEnemyActor).getDeckCenter(),
				.z = EffectZ});
}

void BattleField::onReelReceived()
{
	// One finished animation releases one token, the oldest first, so a launch stays open until
	// the reel has shown all it was given.
	if(!reelBatches_.empty())
		reelBatches_.erase(reelBatches_.begin());
}

// Some effects guard the reel besides what they do.
void BattleField::onEffectGuardEvent(int charaId, int attrId, int value)
{
	// The guard joins the running batch instead of opening a new one, so the launch waits for it
	// too.
	const BattleBatch::Token batch = batch_.lock();
	if(!batch || isOver() || sides_.enemies.isAllDead())
		return;
	const KT_ATTR_KEY_VAL attribute = {attrId, value, 0};
	createEffects(KotodamaManager::getDebuffGuardEftName(attribute),
		{.requestKind = BT_EFFECT_INFO::MemberActs,
			.isAreaEffect = true,
			.targetKind = BT_EFFECT_INFO::Reel,
			.attrIndex = 2,
			.actorId = charaId,
			.attr = attribute},
		0, batch);
}
