/*
 * Carries a turn from the companion's act to the end of the enemies' turn. Little runs straight
 * through: a step shows something, then goOn, an effect's callback or a cut-in's end leads to the
 * next. The enemies form a loop, in which execNextEnemy picks one, execEnemyAct chooses its card,
 * execEnemyLaunch carries it out, and onEnemyActDone returns to execNextEnemy. When nobody is left
 * to act, finishTurn decides between defeat, victory, a talk and the next turn.
 */
#include "BattleSounds.h"
#include "EffectRules.h"
#include "EnemyKtCutIn.h"
#include "EnemyKtNameCutIn.h"
#include "EventManager.h"
#include "KotodamaManager.h"
#include "KtAttribute.h"
#include "LastBossAbCutIn.h"
#include "PlayerAtkCutIn.h"
#include "QbDeck_CharaLayer.h"
#include "QbEnemyDeckLayer.h"
#include "QbEnemyLayer.h"
#include "Qb_ReelView.h"
#include "QuestBattleView.h"
#include "Random.h"

// After the party come its companion and the enemies, one after the other.

namespace {
constexpr std::string_view phaseSound = "Sounds/se/evt/se_ev_suzu_2.mp3";
// The voice of what the last boss alone can do.
constexpr std::string_view lastBossVoice = "abeat";
}

// --- The companion

void QuestBattleView::startHelper()
{
	const int charaId = options_.helperCharaId;
	std::vector<int> cards =
		charaId ? KotodamaManager::sharedManager().getCharaCachedKtId(charaId) : std::vector<int>();
	// Nobody takes over its enchants, and nobody chooses what its miracle does.
	std::erase_if(cards, [](int ktId) {
		const KOTODAMA_INFO& card = KotodamaManager::cardOrEmpty(ktId);
		return card.category == KOTODAMA_INFO::Enchant || card.attr.attrId == KtAttribute::Miracle;
	});
	// Without a companion, or when only enchants and miracles were found, the enemies begin at
	// once, with no sound or line before them.
	if(cards.empty())
		return startEnemies();
	BattleSounds::playBattleSe(std::string(phaseSound));
	say("同行者の行動", {255, 255, 200}, black);
	goOn(0.5f, [this, charaId, cards] {
		// The remainder keeps the index inside the list: with 3 cards, a drawn 7 gives index 1.
		// The list can't be empty here, so nothing is divided by zero.
		const int ktId = cards[static_cast<size_t>(Random::next()) % cards.size()];
		actor_ = create<PlayerAtkCutIn>({.charaId = charaId, .ktId = ktId, .isHelper = true, .delay = 0.4f}, this);
		add(actor_, ActorZ);
	});
}

void QuestBattleView::onHelperReady(int ktId)
{
	createKtLongCutIn(ktId, true);
}

void QuestBattleView::onHelperSpoken(int ktId)
{
	const KOTODAMA_INFO& card = KotodamaManager::cardOrEmpty(ktId);
	actor_->onLaunchAtk();
	// The callback ends the act and takes the companion off before it looks at the enemies. If
	// they have all fallen, the wave is won and their turn never begins.
	execSome_AtkEffect(card.attrListKey, requestOf(card, BT_EFFECT_INFO::CompanionActs), 0, [this] {
		onOneCharaActFinish();
		actor_->onFinish();
		if(sides_.enemies.isAllDead())
			return execOneBattle_Finish(true);
		goOn(1, [this] { startEnemies(); });
	});
}

// --- The enemies

void QuestBattleView::startEnemies()
{
	phase_ = EnemiesAct;
	// A talk takes over from here, so the reel reset, the announcement and the first act are
	// skipped in this call.
	if(execBattleTalkEvent(EnemiesBegin, 0))
		return;
	reel_->resetAll();
	BattleSounds::playBattleSe(std::string(phaseSound));
	say("敵の行動");
	goOn(1, [this] { execNextEnemy(); });
}

void QuestBattleView::execNextEnemy()
{
	constexpr float pause = 0.5f;
	// 0 means that no enemy is left to act, which ends the loop.
	const int enemyIdx = sides_.enemies.isSomeWorker();
	if(!enemyIdx)
		return finishTurn();
	// Whoever fell last is seen to fall. The next enemy says nothing more.
	if(sides_.party.isAllDead())
		return goOn(pause, [this] { finishTurn(); });
	sides_.enemies.enemy(enemyIdx)->isWaiting = false;
	enemyDeck_->getDeckCharaView(enemyIdx)->onCharaAtk(0.2f);
	goOn(pause, [this, enemyIdx] { execEnemyAct(enemyIdx); });
}

void QuestBattleView::execEnemyAct(int enemyIdx)
{
	EnemyFighter& enemy = *sides_.enemies.enemy(enemyIdx);
	QbEnemyBase& view = *enemyLayer_->getEnemyViewFromIdx(enemyIdx);
	view.onEnemyAtk(0.2f);
	EnemyOutlook outlook = {
		.turnCount = turnCount_, .hasReelDebuff = [this](int attrId) { return reel_->checkIsSomeDebuff(attrId); }};
	for(const EnemyFighter* ally : sides_.enemies.living())
		outlook.allies.push_back(ally);
	// Both conditions are needed: in the last battle at talk step 2, the boss still chooses like
	// an ordinary enemy.
	const bool usesLastPowers = battleType_ == LastBattle && lastBossTalkStep_ >= 3;
	const int ktId = usesLastPowers ? enemy.calcEnemyKtIdAsSpecial(outlook) : enemy.calcEnemyKtId(outlook);
	const std::string& voice = KotodamaManager::cardOrEmpty(ktId, true).voiceCode;
	// A voice code of one character counts as none. Only this branch plans the launch itself,
	// after 0.8 seconds; the voiced cut-ins get this view as their listener instead.
	if(voice.size() < 2)
	{
		add(create<EnemyKtNameCutIn>({.ktId = ktId, .charaEnchant = enemy.getEnchantParameter(), .delay = 0.2f}),
			ActorZ);
		goOn(0.8f, [this, enemyIdx, ktId] { execEnemyLaunch(enemyIdx, ktId); });
	}
	else if(voice == lastBossVoice)
		add(create<LastBossAbCutIn>({.enemyKtId = ktId, .enemyIdx = enemyIdx}, this), ActorZ);
	else
		add(create<EnemyKtCutIn>({.enemyIdx = enemyIdx, .enemyKtId = ktId, .viewInfo = view.look()}, this), ActorZ);
}

void QuestBattleView::onLastBossSpCutInFinish(int step, int enemyIdx, int enemyKtId)
{
	// After some of its powers it has something to say at the end of the turn.
	constexpr std::pair<int, std::string_view> talks[] = {{1, "v39_mk5"}, {4, "v39_mk6"}, {6, "v39_mk7"}};
	// Step 4, for example, looks up "v39_mk6", and finishTurn then finds the talk under
	// EnemiesEnd. A step that isn't listed, or a talk id of 0, leaves the map as it was.
	for(const auto& [talkStep, name] : talks)
		if(talkStep == step)
			if(const int talk = EventManager::getTalkIdFromPrefix(name))
				talkEventMap_[EnemiesEnd] = talk;
	// The boss changes first, so that the deck is redrawn with its new state and the launch check
	// sees it too.
	sides_.enemies.enemy(enemyIdx)->onLastBossSpCutInFinish(step);
	enemyDeck_->reDraw();
	execEnemyLaunch(enemyIdx, enemyKtId);
}

void QuestBattleView::execEnemyLaunch(int enemyIdx, int ktId)
{
	const KOTODAMA_INFO& card = KotodamaManager::cardOrEmpty(ktId, true);
	// A card that can't be launched still uses up the enemy's act, since onEnemyActDone is called
	// either way. The line appears after 0.5 seconds and has 0.7 left before the battle goes on.
	if(!sides_.enemies.enemy(enemyIdx)->checkKtLaunchable(card.attr))
	{
		say("詠唱失敗", black, {255, 80, 80}, 0.5f);
		return goOn(1.2f, [this, enemyIdx] { onEnemyActDone(enemyIdx); });
	}
	execSome_AtkEffect(card.attrListKey, requestOf(card, BT_EFFECT_INFO::EnemyActs, enemyIdx), 0,
		[this, enemyIdx] { onEnemyActDone(enemyIdx); });
}

void QuestBattleView::onEnemyActDone(int enemyIdx)
{
	onOneCharaActFinish();
	// This runs before execNextEnemy looks at the party, so a member brought back here can still
	// avert a defeat. With 300 as its maximum, it returns with 150.
	for(const auto& member : sides_.party.fighters())
		if(member->isDead && member->food(Fighter::Undying) > 0)
		{
			// The food is used up with this one revival.
			member->foods[Fighter::Undying] = 0;
			show(false, member->id, {.revived = member->revive(member->maxHp / 2)});
			partyDeck_->drawFoodEffctResultInfo(partyDeck_->getCharaPos(member->id), Fighter::Undying);
		}
	enemyDeck_->getDeckCharaView(enemyIdx)->onCharaAtk_Finish(0);
	enemyLayer_->getEnemyViewFromIdx(enemyIdx)->onEnemyAtk_Finish(0);
	execNextEnemy();
}

void QuestBattleView::finishTurn()
{
	// The party is looked at first: if both sides have fallen, the battle counts as lost.
	if(sides_.party.isAllDead())
		return execOneBattle_Finish(false);
	if(sides_.enemies.isAllDead())
		return execOneBattle_Finish(true);
	reel_->resetAll();
	for(const bool areEnemies : {false, true})
		for(const auto& fighter : sides_.of(areEnemies).fighters())
			show(areEnemies, fighter->id, fighter->onBothTurnFinish());
	if(!execBattleTalkEvent(EnemiesEnd, 1))
		goOn(0.5f, [this] { startTurn(); });
}
