/*
 * Runs one battle from its entrance to the result page. init builds the party, the stage and the
 * first enemies; once the last member appears, onBattleReady leads to announceWave and so to
 * startTurn. execOneBattle_Finish closes a wave and goes on to execContinueBattle or
 * execAllBattle_Finish, and after a loss onReborn can resume. The parts report through
 * eventFromView. epoch_ and isWaveFinishing_ keep out what comes too late: the first drops waiting
 * steps of goOn, the second the events of a wave that is closing.
 */
#include "QuestBattleView.h"

#include "ActorListCutIn.h"
#include "AllElemBreakTextCutIn.h"
#include "BattleCalc.h"
#include "BattleCountCutInView.h"
#include "BattleFileParser.h"
#include "BattleSounds.h"
#include "BattleStageLayers.h"
#include "CharaManager.h"
#include "CommonEffectCreator.h"
#include "CommonItemDetailView.h"
#include "EnemyKtCutIn.h"
#include "GameDebugManager.h"
#include "GameViewUtil.h"
#include "ItemManager.h"
#include "KotodamaManager.h"
#include "KtComboCutIn.h"
#include "KtLongCutIn.h"
#include "LastBattle.h"
#include "LastBossAbCutIn.h"
#include "PlayerAtkCutIn.h"
#include "PrizeRules.h"
#include "QbDeck_CharaLayer.h"
#include "QbEnemyDeckLayer.h"
#include "QbEnemyLayer.h"
#include "Qb_ReelView.h"
#include "Qb_Result_Lose.h"
#include "Qb_Result_Win.h"
#include "QuestManager.h"
#include "Random.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "TalkParserView.h"
#include "TalkTutorialImage.h"
#include "VantoDBUtil.h"
#include "VantoGameData.h"
#include "ViewHelper.h"

#include <algorithm>

namespace {
constexpr std::string_view battleSheet = "Images/quest_battle/quest_battle_texture.plist";
constexpr std::string_view attributeSheet = "Images/kt_attr_icons/kt_attr_icons.plist";
constexpr std::string_view companionFaces = "Images/quest_battle/sub_bt_faces.plist";
constexpr int battleMusic = 1;
// Speaks at the start of a demo battle, whoever is in the party.
constexpr int demoSpeaker = 7;

// Loaded one after the other while the enemies come, so that nothing stutters later.
constexpr std::array<std::string_view, 11> sounds = {"evt/se_ev_suzu_2", "evt/se_ev_wadaiko", "battle/se_battle_finish",
	"battle/se_roulette_start", "battle/se_roulette_stop_success", "battle/se_actor_list_cutin",
	"battle/se_glass_break", "bt_eft/se_be_rejene", "battle/se_roulette_stop_fail", "battle/se_launch_combo",
	"battle/se_zenkai"};
}

// The order matters: buildStage loads sheets and makes windows for the members that buildParty has
// put into the side, and createEnemyView may redraw partyDeck_, which buildStage makes.
bool QuestBattleView::init(const Options& options)
{
	options_ = options;
	battleConfig_ = QuestManager::sharedManager().quest.battle;
	buildParty(options_.deck);
	buildStage();
	createEnemyView();
	preloadSounds();
	after(options_.delay, [this] { execEnemyEncounter(); });
	if(GameDebugManager::sharedManager().battleClearButton)
		put({.view = ViewHelper::createDebugStringButton("CLEAR",
				 [this] {
					 // execOneBattle_Finish removes the reel, so without one the button does
					 // nothing. With the index at the number of waves, the victory counts as the
					 // last.
					 if(!reel_)
						 return;
					 battleIndex_ = static_cast<int>(battleConfig_.waves.size());
					 execOneBattle_Finish(true);
				 },
				 0, {80, 60}),
			.centre = {260, 50},
			.z = LoseZ + 1});
	return true;
}

void QuestBattleView::onEnd()
{
	BattleSounds::unloadBattleSound();
	BattleField::onEnd();
}

void QuestBattleView::goOn(float seconds, Then what)
{
	// Takes along the present epoch and compares it when the time has come. If a wave ends in
	// between, execOneBattle_Finish raises epoch_, say from 2 to 3, and the step does nothing. A
	// plain after makes no such check.
	after(seconds, [this, epoch = epoch_, what = std::move(what)] {
		if(epoch == epoch_)
			what();
	});
}

std::vector<std::string> QuestBattleView::sheets(const std::vector<int>& partyIds)
{
	std::vector<std::string> sheets = {std::string(battleSheet), std::string(attributeSheet)};
	// The companions' faces are loaded just for a party that has one of them.
	if(std::any_of(partyIds.begin(), partyIds.end(), CharaManager::isSubCharacter))
		sheets.emplace_back(companionFaces);
	for(const std::string_view effects : {"bt_eft_player", "bt_eft_enem", "bt_eft_sup"})
		sheets.push_back(VantoGameData::createZulDataPath("/Effects/all_bt_effect/" + std::string(effects) + ".sam"));
	return sheets;
}

void QuestBattleView::buildStage()
{
	hold(sheets(sides_.party.getValidCharaIds()));

	darkness_ = add(GameViewUtil::createFadeMaskLayer({80, 0, 0}, 0), DarknessZ);
	fadeIn(darkness_, {.seconds = 0.5f});
	background_ = add(create<QuestBattleBg>(), BackgroundZ);
	count_ = add(create<QuestBattleCount>(), EnemyDeckZ);
	partyDeck_ = add(create<QbDeck_CharaLayer>({.party = sides_.party}), PartyDeckZ);
	curtain_ = add(create<QuestBattleOkm>(), CurtainZ);
	lines_ = add(create<QbDeckMagicLineBg>({.isEscapeInValid = options_.demoBattleId != 0}), LinesZ);
	// Stays unseen until the reel's event calls showCancelButton.
	cancelButton_ = put({.frame = "qb_reel_cancel_button.png",
		.size = Size{62.4f, 56} * Qb_ReelView::cancelScale(),
		.origin = {-1, -1},
		.anchor = {0, 0},
		.opacity = 0,
		.visible = false,
		.z = CancelButtonZ});
}

void QuestBattleView::preloadSounds()
{
	constexpr float interval = 0.13f;
	float delay = 0;
	// The sum grows before it is used: the eleven sounds load at 0.13, 0.26 and so on up to 1.43
	// seconds, and the voices follow at 1.56.
	for(const std::string_view sound : sounds)
		after(delay += interval,
			[sound] { BattleSounds::preloadBattleSound("Sounds/se/" + std::string(sound) + ".mp3"); });
	after(delay + interval, [this] {
		for(const int charaId : sides_.party.getValidCharaIds(true))
			BattleSounds::preloadBattleVoice(charaId, BattleSounds::Hurt);
	});
}

// --- A wave

void QuestBattleView::createEnemyView()
{
	// Past the last wave a default level is used instead of reading beyond the list.
	const size_t wave = static_cast<size_t>(battleIndex_);
	const ONE_BATTLE_LEVEL_IDX level =
		wave < battleConfig_.waves.size() ? battleConfig_.waves[wave] : ONE_BATTLE_LEVEL_IDX();
	const BATTLE_PATTERN_INFO pattern =
		BattleFileParser::parseBattleConfigFile(level.battleFileNo, level.patternNo, options_.chapterId);
	battleType_ = pattern.battleType;
	talkEventMap_.clear();
	// Number 0 means no talk for that moment.
	for(const auto& [moment, number] : pattern.talkEventMap)
		if(number)
			talkEventMap_[moment] = talkOfChapter(options_.chapterId, number);
	// Once true it stays true for the later waves. From then on a wave that isn't Ordinary
	// strengthens the party anew, while an Ordinary one adds nothing.
	isPowerUpBattle_ |= battleType_ == Stronger || battleType_ == StrongerThreeTurns || battleType_ == LastBattle;
	if(isPowerUpBattle_ && battleType_ != Ordinary)
		execMikadoPowerUp();
	// A talk after the victory turns off the adverts on the result page.
	if(talkEventMap_[BattleWon])
		options_.isRequireAd = false;

	const std::vector<ENEMY_PRIZE_ITEM> prizes =
		prizesOnStage(pattern.prizeList, options_.isSubStage, options_.isClearedStage);
	// Prizes of several waves add up, while a bonus is replaced: an Orb value of 3 followed by 5
	// in a later wave leaves 5.
	prizeList_.insert(prizeList_.end(), prizes.begin(), prizes.end());
	for(const auto& [bonus, value] : pattern.bonusMap)
		if(bonus == BATTLE_PATTERN_INFO::DiaryPage)
			bonusMap_[Thing::DiaryPage] = value;
		else if(bonus == BATTLE_PATTERN_INFO::Orb)
			bonusMap_[Thing::Orb] = value;

	buildEnemies(pattern.enemyList);
}

void QuestBattleView::execMikadoPowerUp()
{
	for(const auto& member : sides_.party.fighters())
		member->execMikadoPowerUp();
	partyDeck_->reDraw();
}

void QuestBattleView::onPlayerCommandMode_ChangeMember()
{
	constexpr int price = 1000;
	constexpr float seconds = 0.3f;
	// Not while somebody speaks or acts.
	if(phase_ != StopsReel || !reel_->isEscapeButtonValid())
		return;
	// Leaving StopsReel blocks a second change while this one runs; bringParty sets it back at the
	// end.
	phase_ = GetsReady;
	reel_->onUseMoney(price);
	hideCancelButton();
	lines_->hideDeckBg();
	// Both pointers are null from here until bringParty sets them, although the old nodes are
	// still fading. The reel is therefore charged and the button hidden before.
	fadeAway(std::exchange(partyDeck_, nullptr), {.seconds = seconds});
	fadeAway(std::exchange(reel_, nullptr), {.seconds = seconds});
	goOn(seconds, [this] { bringParty(); });
}

void QuestBattleView::bringParty()
{
	// Those who stay are as hurt as before.
	saveHitPoints();
	// Kept in options_ because createObj_Reel builds each later reel from it.
	options_.deck = QuestManager::getDeckCharaIds(false);
	// The side starts afresh before buildParty fills it, and the windows come after that, since
	// they are made for the new fighters.
	sides_.party = BattleSide();
	buildParty(options_.deck);
	hold(sheets(options_.deck.members()));
	partyDeck_ = add(create<QbDeck_CharaLayer>({.party = sides_.party}), PartyDeckZ);
	partyDeck_->execAllCharaAppear();
	createObj_Reel(false);
	// Needed because createObj_Reel leaves the reel hidden.
	showAgain(reel_, {.seconds = 0.3f});
	reel_->drawFlashEffect();
	lines_->drawDeckBg();
	// The turn goes on.
	goOn(0.3f, [this] { phase_ = StopsReel; });
}

void QuestBattleView::execEnemyEncounter()
{
	lines_->execEnemyEncounter();
	background_->execEnemyEncounter();
	enemyLayer_->execAppearAnim(0.2f);
	BattleSounds::playBattleSe("Sounds/se/battle/se_enemy_appear.mp3");
	after(0.1f, [this] {
		tell(removeEncounterMsg);
		tell(enemyReady);
		enemyLayer_->onEnemyReady();
		enemyDeck_->onEnemyReady();
	});
}

void QuestBattleView::execBattleDeckCharaAppear(int charaId, float delay)
{
	partyDeck_->execCharaAppear(charaId, delay);
	// Called for one member at a time; the last in fighters() starts the battle. Preloading the
	// voice begins before the delay, so it has that time to get ready.
	const auto& members = sides_.party.fighters();
	if(members.empty() || members.back()->id != charaId)
		return;
	preloadBattleStartVoice();
	after(delay, [this] { onBattleReady(); });
}

void QuestBattleView::preloadBattleStartVoice()
{
	// Needs at least one valid member, or the remainder would divide by zero. The path is kept for
	// onBattleReady, which plays it.
	const std::vector<int> members = sides_.party.getValidCharaIds();
	int speaker = CharaManager::convertRandUkyo(members[static_cast<size_t>(Random::next()) % members.size()]);
	if(options_.demoBattleId)
		speaker = demoSpeaker;
	const std::string_view cue = BattleSounds::getQuestCharaVoice(speaker)[static_cast<size_t>(Random::next() & 1)];
	startVoicePath_ = SoundProManager::createCharaVoiceFilePath(speaker, cue);
	BattleSounds::preloadBattleSound(startVoicePath_);
}

void QuestBattleView::onBattleReady()
{
	// In the last battle's chapter, and on these stages elsewhere, the story speaks itself.
	constexpr int silentStages[] = {15, 16};
	tell(ready);
	curtain_->onBattleReady();
	fadeAway(darkness_, {.seconds = 0.5f});
	createObj_Reel(true);
	goOn(0.5f, [this] { announceWave(); });
	if(options_.chapterId != lastBattle::chapter &&
		std::find(std::begin(silentStages), std::end(silentStages), options_.stageId) == std::end(silentStages))
		BattleSounds::playBattleSound(startVoicePath_, true);
	tell(playBgm, battleMusic);
}

void QuestBattleView::createObj_Reel(bool isFirstCreate)
{
	// Overwrites the pointer, so a former reel must have been removed before. Members who are dead
	// at this moment are marked on the new one: whoever is to come back must be revived first.
	reel_ = add(create<Qb_ReelView>({.deck = options_.deck, .isFirstCreate = isFirstCreate}, this), ReelZ);
	reel_->setOpacity(0);
	reel_->setVisible(false);
	for(const auto& member : sides_.party.fighters())
		if(member->isDead)
			reel_->setCharaInValidState(member->id, true);
}

void QuestBattleView::announceWave()
{
	const int waves = static_cast<int>(battleConfig_.waves.size());
	// A single wave needs no banner and no wait.
	if(waves <= 1)
		return startTurn();
	const float y = ScreenPlaces::middle();
	// The index counts from 0 and the banner from 1: index 0 of three waves is announced as 1 of
	// 3.
	add(create<BattleCountCutInView>({.currentCount = battleIndex_ + 1, .maxCount = waves}), BannerZ);
	count_->updateBattleCountData(2.3f, battleIndex_, waves);
	CommonEffectCreator::createCE_HugeParticle_Rect(this, {160, y}, 1, {1, 1}, black, 1.4f)->setZ(EffectZ);
	CommonEffectCreator::createCE_ParticleMoveBall(
		this, {160, y}, {170, BattleCalc::getBattleAreaTopY() - 50}, 0.8f, 300, 100, black, 1.6f, EffectZ);
	goOn(3.5f, [this] { startTurn(); });
}

// --- The end of a wave

void QuestBattleView::execOneBattle_Finish(bool won)
{
	// A second end of the same wave does nothing until execContinueBattle or onReborn clears the
	// flag.
	if(std::exchange(isWaveFinishing_, true))
		return;
	phase_ = Over;
	// Steps that goOn still has waiting belong to an old epoch now and are dropped.
	++epoch_;
	abandonEffects();
	if(won)
		++battleIndex_;
	// The reel must exist here; the pointer then stays null until createObj_Reel makes the next
	// one.
	std::exchange(reel_, nullptr)->remove();
	hideCancelButton();
	for(const auto& member : sides_.party.fighters())
		partyDeck_->show(member->id, member->onBothTurnFinish());
	if(actor_)
		actor_->onFinish();
	lines_->hideDeckBg();
	// battleIndex_ is already raised, so with three waves the third victory makes it 3 and ends
	// the battle. A loss ends it at any wave.
	if(!won || battleIndex_ >= std::ssize(battleConfig_.waves))
		return execAllBattle_Finish(won);
	for(Node* layer : Nodes{enemyLayer_, enemyDeck_})
		fadeAway(layer, {.seconds = 1});
	after(1.5f, [this] { execContinueBattle(); });
}

void QuestBattleView::execContinueBattle()
{
	turnCount_ = 0;
	createEnemyView();
	enemyLayer_->execAppearWithOutAnim();
	enemyDeck_->onEnemyReady();
	BattleSounds::playBattleSe("Sounds/se/battle/se_enemy_appear.mp3");
	// The fallen return with 1 hit point. This comes before createObj_Reel, which would mark them
	// as dead.
	for(const auto& member : sides_.party.fighters())
		if(member->isDead)
		{
			member->restoreFoods();
			member->revive(1);
			partyDeck_->show(member->id, {.revived = true});
		}
	createObj_Reel(false);
	// From here on the events of a wave are heard again.
	isWaveFinishing_ = false;
	goOn(1.5f, [this] { announceWave(); });
}

void QuestBattleView::execAllBattle_Finish(bool won, int loseType)
{
	phase_ = Over;
	tell(stopBgm);
	if(!won)
	{
		// A lost demo battle gets no page, and so no offer to continue.
		if(options_.demoBattleId)
			return tell(lostDemo);
		loseView_ = add(create<Qb_Result_Lose>({.isContinueAble = isContinueAble_, .loseType = loseType}, this), LoseZ);
		BattleSounds::playBattleSeWithDelay("Sounds/se/evt/se_ev_suzu_1.mp3", 0.5f);
		loseView_->setOpacity(0);
		return fadeIn(loseView_);
	}
	background_->onAllBattleFinish();
	// Special battles end without the page of prizes, and give none.
	const bool isSpecial = battleType_ != Ordinary;
	std::vector<BATTLE_PRIZE_INFO> prizes;
	if(!isSpecial)
		prizes = calcBattlePrizeList(prizeList_, bonusMap_, battleIndex_);
	// Saved before the page opens, so the prizes don't hang on how it is left. The list goes by
	// reference, and the page shows it as saveVictory leaves it.
	saveVictory(prizes);
	if(isSpecial)
		return onFinishBattle();
	Node* win = add(create<Qb_Result_Win>({.prizes = prizes, .isAd = options_.isRequireAd}, this), WinZ);
	BattleSounds::playBattleSeWithDelay("Sounds/se/battle/se_battle_finish.mp3", 0.5f);
	win->setOpacity(0);
	fadeIn(win);
}

void QuestBattleView::saveHitPoints()
{
	for(const auto& member : sides_.party.fighters())
		QuestManager::sharedManager().quest.saveCharaQuestState(getDeckCharaState(*member));
}

void QuestBattleView::saveVictory(std::vector<BATTLE_PRIZE_INFO>& prizes)
{
	saveHitPoints();
	VantoDBUtil::together([&] {
		KotodamaManager::sharedManager().saveSpComboTimer();
		receivePrizes(prizes);
		tell(victory);
	});
}

void QuestBattleView::onFinishBattle()
{
	// If a talk follows the victory, finished isn't told here.
	if(!execBattleTalkEvent(BattleWon, 0))
		tell(finished, true);
}

void QuestBattleView::onLoseLeave()
{
	// This way out saves the combo timer, but neither hit points nor prizes.
	KotodamaManager::sharedManager().saveSpComboTimer();
	tell(finished, false);
}

void QuestBattleView::onReadDiary(int pageId)
{
	tell(finishedAsHarunote, pageId);
}

void QuestBattleView::onPrizesShown()
{
	playPartyVoice(BattleSounds::Won);
	// They lie over the members, who would shine through when all of it fades.
	fadeAndHide(partyDeck_);
}

void QuestBattleView::drawPrizeItemDetail(const BATTLE_PRIZE_INFO& prize)
{
	SoundProManager::sharedManager().playCommonButtonSE();
	// Just Thing::Item has a stock to ask for; other kinds are shown as 1.
	add(create<CommonItemDetailView>({.objId = prize.id,
										 .itemType = prize.kind,
										 .stock = prize.kind == Thing::Item ? ItemManager::getItemStock(prize.id) : 1,
										 .posY = options_.isRequireAd ? 390.0f : 0.0f},
			this),
		DetailZ);
}

// --- After a loss

void QuestBattleView::onRebornAndContinueBattle()
{
	// The exchange lets a second call pass without effect.
	if(loseView_)
		std::exchange(loseView_, nullptr)->execReborn();
}

void QuestBattleView::onReborn(int loseType)
{
	// The next loss page is then made with isContinueAble false.
	isContinueAble_ = false;
	isWaveFinishing_ = false;
	// For NoMoney the money is what is given: nobody is healed here and the reel isn't made anew.
	if(loseType == Qb_Result_Lose::NoMoney)
		giveMoney();
	else
	{
		for(const auto& member : sides_.party.fighters())
		{
			member->restoreFoods();
			// Set for everyone, also the living; what revive answers decides whether the window
			// plays its revival.
			member->hp = member->maxHp;
			partyDeck_->show(member->id, {.revived = member->revive(member->maxHp)});
		}
		createObj_Reel(false);
	}
	say("戦闘継続", {255, 220, 255}, black);
	// No new enemies are made, so the fight resumes against the present ones and without a banner.
	goOn(1, [this] { startTurn(); });
}

void QuestBattleView::onEscape()
{
	phase_ = Over;
	// Nothing that goOn has waiting may run once the battle is left.
	++epoch_;
	stopListening();
	tell(escaped);
}

// --- What its parts tell

bool QuestBattleView::isAboutAdverts(std::string_view event)
{
	return event == Qb_Result_Win::drawNativeAd || event == Qb_Result_Win::hideNativeAd ||
		   event == Qb_Result_Lose::playMovie;
}

void QuestBattleView::eventFromView(std::string_view event, const Data& data)
{
	// Result pages and talks report after a wave has ended, so these must be heard while
	// isWaveFinishing_ is set.
	static const Heard<QuestBattleView> always[] = {
		{Qb_Result_Win::playWinVoice, &QuestBattleView::onPrizesShown},
		{Qb_Result_Win::drawPrizeItemDetail, &QuestBattleView::drawPrizeItemDetail},
		{Qb_Result_Win::readHarunote, &QuestBattleView::onReadDiary},
		{Qb_Result_Win::finished, &QuestBattleView::onFinishBattle},
		{Qb_Result_Lose::leave, &QuestBattleView::onLoseLeave},
		{Qb_Result_Lose::reborn, &QuestBattleView::onReborn},
		{TalkParserView::finished, &QuestBattleView::finishBattleTalkEvent},
		{TalkParserView::invalid, &QuestBattleView::finishBattleTalkEvent},
		{TalkTutorialImage::demoFinished, &QuestBattleView::onDemoFinished},
	};
	// A cut-in that still reports while the wave is closing would go on with a turn whose reel is
	// already gone.
	static const Heard<QuestBattleView> duringAWave[] = {
		{Qb_ReelView::oneFixed, &QuestBattleView::onOneKtFixed},
		{Qb_ReelView::oneFixedAsPoison, &QuestBattleView::onPoisonedStop},
		{Qb_ReelView::oneFixedAsEnemyHeal, &QuestBattleView::execMissEnemy_Heal},
		{Qb_ReelView::allFixed, &QuestBattleView::onAllKtFixed},
		{Qb_ReelView::allZero, &QuestBattleView::onNobodyLeft},
		{Qb_ReelView::cancelled, &QuestBattleView::onReelCancelled},
		{Qb_ReelView::drawCancelButton, &QuestBattleView::showCancelButton},
		{Qb_ReelView::hideCancelButton, &QuestBattleView::hideCancelButton},
		{KtLongCutIn::finished, &QuestBattleView::onKtLongCutInFinish},
		{KtLongCutIn::finishedOfHelper, &QuestBattleView::onHelperSpoken},
		{ActorListCutIn::applyEnchant, &QuestBattleView::onApplyEnchant},
		{ActorListCutIn::removeEnchantKt, &QuestBattleView::onRemoveEnchantKt},
		{ActorListCutIn::finished, &QuestBattleView::onActorListCutInFinish},
		{PlayerAtkCutIn::helperWaits, &QuestBattleView::onHelperReady},
		{AllElemBreakTextCutIn::finished, &QuestBattleView::onAllElementBreakShown},
		{KtComboCutIn::finished, &QuestBattleView::onComboAtkStart},
		{EnemyKtCutIn::finished, &QuestBattleView::execEnemyLaunch},
		{LastBossAbCutIn::finished, &QuestBattleView::onLastBossSpCutInFinish},
		{updateMember, &QuestBattleView::onPlayerCommandMode_ChangeMember},
	};
	if(isAboutAdverts(event))
		return passOn(event, data);
	// The first that takes the event ends the search: the effects, then always, then duringAWave
	// if no wave is closing.
	if(!hearEffects(event, data) && !hear(*this, always, event, data) && !isWaveFinishing_)
		hear(*this, duringAWave, event, data);
}

void QuestBattleView::onDemoFinished()
{
	if(options_.demoBattleId)
		return close({.seconds = 0}, finishedAsDemo);
	// A white page hides any other battle for good: only the way home is left.
	onEscape();
}
