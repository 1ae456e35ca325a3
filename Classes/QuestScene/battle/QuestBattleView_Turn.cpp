/*
 * Leads a battle through the part of a turn in which the player stops the reel. A turn begins in
 * startTurn, which may first give way to a talk, to a gift of money or to the battle's end; talks
 * and gifts lead back to startTurn, whose checks then run again from the top. While phase_ is
 * StopsReel, touches go on to the reel. Its stops are answered here with cut-ins, curses or
 * healing, after which reel_->onKtCutInFinish lets it go on. Once all cards are fixed, phase_
 * moves to PartyActs and the actor list takes over.
 */
#include "BattleCalc.h"
#include "BattleSounds.h"
#include "BattleStageLayers.h"
#include "CharaManager.h"
#include "CommonEffectCreator.h"
#include "EventManager.h"
#include "KotodamaManager.h"
#include "KtAttribute.h"
#include "KtLongCutIn.h"
#include "QbEnemyDeckLayer.h"
#include "Qb_ReelView.h"
#include "Qb_Result_Lose.h"
#include "QuestBattleView.h"
#include "ScreenPlaces.h"
#include "SimpleDialogView.h"
#include "SimpleDialogYesNoView.h"
#include "SoundProManager.h"
#include "TagTeamManager.h"
#include "TalkParserView.h"
#include "VantoGameData.h"

#include <cmath>

// A turn begins, and the player stops the reel.

namespace {
// The bound is included: help comes at 299, not at 300.
constexpr int lowMoney = 299;
}

void QuestBattleView::startTurn()
{
	// The talk's id is used up when it is shown, so when finishBattleTalkEvent calls startTurn
	// again this answers false and the turn goes on.
	if(execBattleTalkEvent(TurnStarts, 0))
		return;
	if(options_.isNoMoneyHelp && VantoGameData::getGameMoney() <= lowMoney)
		return helpOut();
	// Asked before the count rises: in a ThreeTurns battle a count of 3 ends it here instead of
	// becoming 4.
	if(isFinishBattleBySpecialTerm())
		return goOn(1, [this] { execOneBattle_Finish(true); });
	if(execLastBossTalk())
		return;

	// Counted only after the checks above, for they may leave and come back; counted earlier, a
	// talk would use up a turn.
	++turnCount_;
	fixedKtList_.clear();
	lines_->drawDeckBg();
	reel_->resetAll();
	reel_->initReel();
	reel_->setOpacity(0);
	showAgain(reel_);
	// This way out leaves phase_ as it was, without opening the reel to touches.
	if(reel_->isAllKtInvalid())
		return onDrawForcedlyEscapeDialog();
	BattleSounds::playBattleSe("Sounds/se/evt/se_ev_suzu_2.mp3");
	say("言魂詠唱");
	phase_ = StopsReel;
}

// Some are won by holding out.
bool QuestBattleView::isFinishBattleBySpecialTerm() const
{
	switch(battleType_)
	{
	case ThreeTurns:
	case StrongerThreeTurns:
		return turnCount_ >= 3;
	case FiveTurns:
		return turnCount_ >= 5;
	default:
		return false;
	}
}

void QuestBattleView::say(std::string_view text, Colour band, Colour letters, float delay)
{
	const float y = ScreenPlaces::middle();
	CommonEffectCreator::createCE_CutInMessage(this, text, y, delay, band, letters, 0);
}

// The first time, a talk explains the help, and its end gives the money through
// finishBattleTalkEvent. Later the message calls giveMoney while its text is built, and the turn
// starts over after a pause.
void QuestBattleView::helpOut()
{
	if(!VantoGameData::helpIsExplained)
	{
		VantoGameData::helpIsExplained = 1;
		execBattleTalkEvent(NoMoney, 0);
		return;
	}
	say("霊力 +" + std::to_string(giveMoney()));
	goOn(1, [this] { startTurn(); });
}

int QuestBattleView::giveMoney()
{
	const int help = VantoGameData::helpOut();
	if(reel_)
		reel_->reDrawktCostState();
	return help;
}

// --- Talks

bool QuestBattleView::execLastBossTalk()
{
	constexpr std::array<std::string_view, 3> talks = {"v39_mk2", "v39_mk3", "v39_mk4"};
	const size_t step = static_cast<size_t>(lastBossTalkStep_);
	// Step 0 waits for a count of 2, step 1 for 3 and step 2 for 4. This runs before the count
	// rises, so the first talk comes just before it turns to 3.
	if(battleType_ != LastBattle || step >= talks.size() || turnCount_ != lastBossTalkStep_ + 2)
		return false;
	// Raised before the talk: when startTurn comes back with the count still at 2, step 1 asks for
	// 3 and no second talk follows.
	++lastBossTalkStep_;
	talkEventMap_[LastBoss] = EventManager::getTalkIdFromPrefix(talks[step]);
	return execBattleTalkEvent(LastBoss, 0.4f);
}

bool QuestBattleView::execBattleTalkEvent(int moment, float delay)
{
	std::string talk = "tutorial/tuto_nomoney.vocht";
	if(moment != NoMoney)
	{
		// Taking the id leaves 0, which stands for no talk, so a moment speaks once until it is
		// given a new id.
		const int talkId = std::exchange(talkEventMap_[moment], 0);
		if(!talkId)
			return false;
		talk = std::to_string(talkId);
	}
	talkMoment_ = moment;
	// In the reel's place, for it may be about the enemies and their marks.
	const float y = BattleCalc::getBattleAreaBottomY() - 55;
	add(create<TalkParserView>({.talkEventId = talk, .firstDelay = delay, .basePosY = y, .spaceY = 70}, this), TalkZ);
	return true;
}

void QuestBattleView::finishBattleTalkEvent()
{
	// While the wave is finishing, the end of any talk but the victory's must not start a new
	// turn.
	if(isWaveFinishing_ && talkMoment_ != BattleWon)
		return;
	switch(talkMoment_)
	{
	case BattleWon:
		return tell(finished, true);
	case EnemiesBegin:
		return startEnemies();
	case NoMoney:
		giveMoney();
		break;
	default:
		break;
	}
	startTurn();
}

// --- The way out

void QuestBattleView::onDrawEscapeDialog()
{
	add(create<SimpleDialogYesNoView>({.height = 130,
			.headline = {"戦闘から逃げますか？", 20},
			.lines = {{"※逃げるとホームに戻り、\n途中からやり直しとなります。", -20, 14, {255, 220, 220}}},
			.onAgreed = [this] { onEscape(); }}),
		DialogZ);
	SoundProManager::sharedManager().playCommonButtonCancelSE(true);
}

void QuestBattleView::onDrawForcedlyEscapeDialog()
{
	add(create<SimpleDialogView>({.headline = {"使える言魂がありません", 30},
			.lines = {{"霊力が尽きたので神社へ帰還します。\n旅立ちの際は霊力を貯めておきましょう。", -15, 16,
				{255, 220, 220}}},
			.bgOpacity = 128,
			.onClosed = [this] { onNoCardLeft(); }}),
		DialogZ);
	SoundProManager::sharedManager().playCommonButtonCancelSE(true);
}

void QuestBattleView::onNoCardLeft()
{
	// Where a continue is possible the battle ends as lost for want of money; otherwise the party
	// leaves as if it had fled.
	if(isContinueAble_)
		execAllBattle_Finish(false, Qb_Result_Lose::NoMoney);
	else
		onEscape();
}

// --- Touches

void QuestBattleView::onTouchEnded(const Touch& touch)
{
	const Vec2 place = ScreenPlaces::getActualPosForTouch(touch);
	if(phase_ == ChoosesTarget)
		return onTargetTouched(place);
	if(phase_ != StopsReel)
		return;
	const float top = BattleCalc::getBattleAreaTopY();
	// With top at 400 the button takes x over 280 and y between 362 and 412. Where escape isn't
	// allowed, as in a demo battle, a touch there goes to the reel.
	const bool isOnEscape = place.x > 280 && place.y > top - 38 && place.y < top + 12;
	if(!isOnEscape || options_.demoBattleId || !reel_->isEscapeButtonValid())
		return reel_->onTouch(place);
	CommonEffectCreator::createCE_Touch(this, {310, top - 8}, {50, 50}, {255, 230, 255}, 0, EffectZ);
	onDrawEscapeDialog();
}

void QuestBattleView::showCancelButton()
{
	showAgain(cancelButton_);
}

void QuestBattleView::hideCancelButton()
{
	fadeAndHide(cancelButton_);
}

// --- What a stop brings

void QuestBattleView::onOneKtFixed(int ktId)
{
	// 0 is a stop without a card: nothing is put into fixedKtList_, and the reel goes on after a
	// pause as if a cut-in had ended.
	if(ktId)
		createKtLongCutIn(ktId);
	else
		goOn(1, [this] { reel_->onKtCutInFinish(); });
}

void QuestBattleView::createKtLongCutIn(int ktId, bool isHelper)
{
	const KOTODAMA_INFO& card = KotodamaManager::cardOrEmpty(ktId);
	const int speaker = card.ownerCharaId;
	// Whoever was stopped before cheers, when the two are used to each other.
	int partner = isHelper ? 0 : reel_->prevActorStackCharaId();
	// A partner is dropped if it is the speaker too, if the card's effect doesn't work as
	// cheering, or if the pair's level is below 1.
	if(partner == speaker || !KotodamaManager::checkCheeringSkillIsWork(card.attr) ||
		TagTeamManager::getTagTeamLv(TagTeamManager::getTagTeamId(partner, speaker)) < 1)
		partner = 0;
	if(partner)
		TagTeamManager::addCharaCheeringKtCache(speaker, partner);
	add(create<KtLongCutIn>(
			{.charaId = speaker,
				.ktId = ktId,
				.posY = std::trunc(ScreenPlaces::middle() - 40),
				.isWeakLv = !isHelper && !CharaManager::isSubCharacter(speaker) && reel_->isWeakKtLevel(ktId),
				.isHelper = isHelper,
				.cheeringCharaId = partner,
				.delay = 0.3f},
			this),
		LongCutInZ);
}

void QuestBattleView::onKtLongCutInFinish(int ktId)
{
	// Noted before the reel goes on, so the list already holds this card whatever the reel does
	// next.
	fixedKtList_.push_back(ktId);
	reel_->onKtCutInFinish();
}

// A cursed piece hurts whom it belongs to, before the card is spoken.
void QuestBattleView::onPoisonedStop(int charaId, int ktId)
{
	// Played as an enemy's act, so the party member in targetIds counts as the opponent. The card
	// isn't lost: its cut-in follows in the callback.
	constexpr KT_ATTR_KEY_VAL shareOfHitPoints = {KtAttribute::ShareOfTen, 4, 0};
	BattleSounds::playBattleSe("Sounds/se/battle/se_roulette_stop_fail.mp3");
	say("穢れ発動", black, {255, 80, 80}, 0.3f);
	execSome_AtkEffect("ea_poison_damage",
		{.ktId = ktId,
			.requestKind = BT_EFFECT_INFO::PoisonedStop,
			.targetKind = BT_EFFECT_INFO::OneOpponent,
			.isEnemyActor = true,
			.targetIds = {charaId},
			.attr = shareOfHitPoints},
		1, [this, ktId] { createKtLongCutIn(ktId); });
}

void QuestBattleView::execMissEnemy_Heal()
{
	constexpr KT_ATTR_KEY_VAL heal = {KtAttribute::Heals, 50, 0};
	BattleSounds::playBattleSe("Sounds/se/battle/se_roulette_stop_fail.mp3");
	say("敵体力回復", black, {255, 80, 80}, 0.3f);
	execSome_AtkEffect("1_heal_all",
		{.ktId = 1,
			.requestKind = BT_EFFECT_INFO::HealAfterMiss,
			.isAreaEffect = true,
			.targetKind = BT_EFFECT_INFO::AllOpponents,
			.attr = heal},
		1, [this] { reel_->onKtCutInFinish(); });
}

void QuestBattleView::onNobodyLeft()
{
	BattleSounds::playBattleSe("Sounds/se/battle/se_roulette_stop_fail.mp3");
	say("詠唱者不在");
}

void QuestBattleView::onReelCancelled()
{
	BattleSounds::playBattleSe("Sounds/se/battle/se_roulette_stop_success.mp3");
	say("詠唱止め");
}

void QuestBattleView::onAllKtFixed()
{
	// Set at once rather than after the pause, so that touches in between no longer reach the
	// reel.
	phase_ = PartyActs;
	lines_->hideDeckBg();
	goOn(0.2f, [this] { execActorList(); });
}
