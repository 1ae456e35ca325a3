/*
 * Runs a battlefield on which single attacks are tried by buttons. init builds both sides, the
 * reel, the buttons and the labels, then reads one test card for each side and lays its
 * enchantments on the fighters. An attack sets isBusy_, runs through delayed steps and callbacks,
 * and ends in onTestFinish, which frees the buttons for the next one. Reading the cards again or
 * healing doesn't wait for that.
 */
#include "DebugBattleView.h"

#include "BattleFileParser.h"
#include "BattleSounds.h"
#include "BtEffectManager.h"
#include "EffectRules.h"
#include "EnemyKtNameCutIn.h"
#include "KotodamaManager.h"
#include "QbDeck_CharaLayer.h"
#include "QbEnemyDeckLayer.h"
#include "QbEnemyLayer.h"
#include "Qb_ReelView.h"
#include "QuestBattleView.h"
#include "QuestManager.h"
#include "ScreenPlaces.h"
#include "ViewHelper.h"

namespace {
constexpr int toolsZ = 100;
}

bool DebugBattleView::init(const Options& options)
{
	deck_ = options.deck;
	hold(QuestBattleView::sheets(deck_.members()));
	buildParty(deck_);
	partyDeck_ = add(create<QbDeck_CharaLayer>({.party = sides_.party}), PartyDeckZ);
	// Stays empty when the quest has no waves; the field is then built without enemies. Of several
	// waves only the first is used.
	BATTLE_PATTERN_INFO pattern;
	if(const QUEST_BATTLE_CONFIG& battle = QuestManager::sharedManager().quest.battle; !battle.waves.empty())
		pattern = BattleFileParser::parseBattleConfigFile(battle.waves[0].battleFileNo, battle.waves[0].patternNo, 0);
	buildEnemies(pattern.enemyList);
	enemyLayer_->execAppearWithOutAnim();
	enemyLayer_->onEnemyReady();
	enemyDeck_->onEnemyReady();
	partyDeck_->execAllCharaAppear();
	createReel();
	addButtons();
	// The labels must exist before updateKtData, which writes the cards' texts into them.
	addLabels();
	updateKtData();
	setUpdating(true);
	tell(ready);
	playPartyVoice(BattleSounds::Start);
	return true;
}

void DebugBattleView::addButtons()
{
	struct Tool
	{
		std::string_view text;
		Size size;
		Vec2 centre;
		void (DebugBattleView::*act)();
	};
	constexpr Tool tools[] = {{"Player\n Atk", {80, 80}, {40, 50}, &DebugBattleView::execPlayerAttack},
		{"Enemy\n Atk", {80, 80}, {280, 50}, &DebugBattleView::execEnemyAttack},
		{"データ更新", {100, 70}, {160, 40}, &DebugBattleView::updateKtData},
		{"リール\nクリア", {60, 40}, {160, 100}, &DebugBattleView::createReel},
		{"リール\n表示", {60, 40}, {96, 100}, &DebugBattleView::toggleReel},
		{"全回復", {60, 40}, {224, 100}, &DebugBattleView::onAllHeal}};
	for(const Tool& tool : tools)
		put({.view = ViewHelper::createDebugStringButton(
				 tool.text, [this, act = tool.act] { (this->*act)(); }, 0, tool.size),
			.centre = tool.centre,
			.z = toolsZ});
}

void DebugBattleView::addLabels()
{
	// Side 0 is the party on the left and side 1 the enemies on the right; publish picks the label
	// with its ofEnemy flag in the same way.
	for(const size_t side : {0, 1})
	{
		const float x = side ? 165 : 10;
		texts_[side] = put<Label>({.text = " ", .fontSize = 12, .origin = {x, 205}, .z = toolsZ});
		enchants_[side] = put<Label>({.text = " ", .fontSize = 10, .origin = {x, 245}, .z = toolsZ});
	}
}

// Serves both init and the button that clears the reel. The new reel starts hidden, so clearing
// one that is shown also hides it.
void DebugBattleView::createReel()
{
	if(reel_)
		reel_->remove();
	reel_ = add(create<Qb_ReelView>({.deck = deck_}, this), ReelZ);
	reel_->resetAll();
	reel_->setVisible(false);
}

void DebugBattleView::toggleReel()
{
	reel_->setOpacity(255);
	reel_->setVisible(!reel_->visible());
}

// --- The cards

void DebugBattleView::updateKtData()
{
	// Enchantments of the last test end first, or they would add to those that publish gives. The
	// party's card is read for its first member, or for 0 when nobody is in the party.
	const std::vector<int> members = deck_.members();
	// What was tried before is over.
	for(const bool areEnemies : {false, true})
		for(const auto& fighter : sides_.of(areEnemies).fighters())
			show(areEnemies, fighter->id, fighter->onBothTurnFinish());
	BtEffectManager::sharedManager().reload();
	publish(TestKotodama::read("player_kt.txt", members.empty() ? 0 : members.front()), false);
	publish(TestKotodama::read("enemy_kt.txt", 0), true);
}

// The card goes to KotodamaManager, one for each side, and an enemy's attack fetches it there
// under TestKotodama::id. Enchantments reach the valid fighters at once, without an attack, but
// only those that work with the card's attribute.
void DebugBattleView::publish(const TestKotodama& test, bool ofEnemy)
{
	KotodamaManager::sharedManager().putTestCard(test.card, ofEnemy);
	for(const int id : sides_.of(ofEnemy).getValidCharaIds())
		for(const KT_ATTR_KEY_VAL& enchant : test.enchants)
			if(KotodamaManager::checkEnchantSkillIsWork(enchant, test.card.attr))
				sides_.of(ofEnemy).find(id)->receiveEnchant(enchant);
	texts_[ofEnemy]->setText(test.description());
	enchants_[ofEnemy]->setText(test.enchantList());
}

// --- An attack

void DebugBattleView::execPlayerAttack()
{
	// Only the first member attacks. The press is ignored while another attack runs, or when that
	// member is missing or can't fight.
	const std::vector<int> members = deck_.members();
	if(isBusy_ || members.empty() || !sides_.party.isValidChara(members.front()))
		return;
	isBusy_ = true;
	stepForward(TestKotodama::id, true);
}

// The attacker's own ending comes before onTestFinish, so the buttons stay locked until it has
// begun.
void DebugBattleView::onPlayerActed()
{
	onOneCharaActFinish();
	actor_->onFinish();
	onTestFinish();
}

void DebugBattleView::execEnemyAttack()
{
	if(isBusy_ || sides_.enemies.isAllDead())
		return;
	isBusy_ = true;
	// The check above makes sure that somebody is living, so front() has an element. The id is
	// kept in a field because the later steps run after this method has returned.
	enemyIdx_ = sides_.enemies.living().front()->id;
	enemyDeck_->getDeckCharaView(enemyIdx_)->onCharaAtk(0.2f);
	enemyLayer_->getEnemyViewFromIdx(enemyIdx_)->onEnemyAtk(0.4f);
	add(create<EnemyKtNameCutIn>({.ktId = TestKotodama::id,
			.charaEnchant = sides_.enemies.find(enemyIdx_)->getEnchantParameter(),
			.delay = 0.2f}),
		ActorZ);
	// The card flies only after a second, when the cut-in, which starts at 0.2, has had time to be
	// seen.
	after(1, [this] { execEnemyLaunch(); });
}

void DebugBattleView::execEnemyLaunch()
{
	const KOTODAMA_INFO& card = KotodamaManager::cardOrEmpty(TestKotodama::id, true);
	// The effects report back through the callback, which puts the enemy's views back and ends the
	// test.
	execSome_AtkEffect(
		card.attrListKey, requestOf(card, BT_EFFECT_INFO::EnemyActs, enemyIdx_), 0, [this] { onEnemyActed(); });
}

void DebugBattleView::onEnemyActed()
{
	onOneCharaActFinish();
	enemyDeck_->getDeckCharaView(enemyIdx_)->onCharaAtk_Finish(0);
	enemyLayer_->getEnemyViewFromIdx(enemyIdx_)->onEnemyAtk_Finish(0);
	onTestFinish();
}

void DebugBattleView::onTestFinish()
{
	// Half a second more passes before a new attack is accepted.
	after(0.5f, [this] { isBusy_ = false; });
}

// One side is gone: heal it to go on.
void DebugBattleView::onSideFallen()
{
	// No companion need have stepped forward when a side falls, so there may be no actor to end.
	if(actor_)
		actor_->onFinish();
	onTestFinish();
}

void DebugBattleView::onAllHeal()
{
	for(const bool areEnemies : {false, true})
		for(const auto& fighter : sides_.of(areEnemies).fighters())
		{
			fighter->hp = fighter->maxHp;
			// revive is called only for the dead, and revived is true only when it succeeds; the
			// living just get their full health shown.
			show(areEnemies, fighter->id, {.revived = fighter->isDead && fighter->revive(fighter->maxHp)});
		}
	partyDeck_->reDraw();
	enemyDeck_->reDraw();
	// Enemies may have come back to life, so the target is settled again once all are healed.
	sides_.enemies.updateTarget();
}

// --- Touches

void DebugBattleView::eventFromView(std::string_view event, const Data& data)
{
	hearEffects(event, data);
}

void DebugBattleView::onTouchEnded(const Touch& touch)
{
	// A touch counts only while a target is asked for.
	if(isChoosingTarget())
		onTargetTouched(ScreenPlaces::getActualPosForTouch(touch));
}

// Whoever only looks needn't choose.
void DebugBattleView::update()
{
	// Enough to choose by hand.
	constexpr int patience = 90;
	// Frames are counted only while a target is awaited. At the 90th the first living enemy is
	// touched in the player's stead, and again at the 180th should the question still be open.
	if(!isChoosingTarget())
		waitedFrames_ = 0;
	else if(++waitedFrames_ % patience == 0)
		onTargetTouched(enemyDeck_->getCharaPos(sides_.enemies.living().front()->id));
}
