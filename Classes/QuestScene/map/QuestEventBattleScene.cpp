/*
 * Runs one battle and leads on from it. `init` reads the running quest, sets up the prologue's
 * battle, a direct one or the one already chosen, settles the party, and opens the battle view or,
 * with no waves, simply goes on. The view's events then reach the handlers through
 * `eventFromView`. Whether the party stands at the goal (`isMidStage_`) decides the way out: back
 * to the stage scene, or home. What the next scene must know is saved in `VantoGameData` before
 * `leaveFor`.
 */
#include "QuestEventBattleScene.h"

#include "BattleFileParser.h"
#include "CharaManager.h"
#include "EventManager.h"
#include "GameDebugManager.h"
#include "KotodamaManager.h"
#include "LastBattle.h"
#include "QuestFieldView.h"
#include "QuestManager.h"
#include "QuestStageFiles.h"
#include "Random.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "TalkParserView.h"
#include "VantoGameData.h"

#include <algorithm>
#include <utility>

namespace {
constexpr int lastMusic = 17;
constexpr int storyAfterLastBattle = 364;
constexpr int moneyAfterPrologue = 3800;
constexpr int moneyToLearnWith = 999999;

// Who fights in the prologue, and how strong they are there.
struct DemoFighter
{
	int charaId = 0;
	int hp = 0;
	int white = 0;
	int black = 0;
};
// Setup adds them in this order, and the order in `party_` decides who enters the battle first.
constexpr DemoFighter demoFighters[] = {
	{7, 420, 608, 604}, {11, 400, 1006, 1009}, {12, 440, 1105, 1106}, {8, 410, 709, 703}, {5, 400, 407, 410}};
constexpr int demoLevel = 25;
constexpr int demoBattleFile = 1001;
}

// Chapter 0 with stage 0 is the prologue, as in `init`. Its fighters are listed from the table
// because the deck is saved with them only later, in `setUpForDemoBattle`.
std::vector<std::string> QuestEventBattleScene::sheets(const std::vector<int>&)
{
	const RunningQuest& quest = QuestManager::sharedManager().quest;
	if(quest.chapter || quest.stage)
		return sheetsOf(QuestManager::getDeckCharaIds(false));
	Party party;
	for(const DemoFighter& fighter : demoFighters)
		party.add(fighter.charaId);
	return sheetsOf(party);
}

bool QuestEventBattleScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	RunningQuest& quest = QuestManager::sharedManager().quest;
	chapter_ = quest.chapter;
	stageId_ = quest.stage;
	isDemo_ = chapter_ == 0 && stageId_ == 0;
	if(isDemo_)
		setUpForDemoBattle();
	else
	{
		party_ = QuestManager::getDeckCharaIds(false);
		// The stage must be loaded before `setUpForDirectBattle`, which looks for the boss in it,
		// and before `areaId_` is compared with its goal.
		stage_ = QuestStageFiles::loadStageConfgData(chapter_, stageId_);
		if(VantoGameData::getEventInfoForCrossScene().eventCase == DirectBattle)
			setUpForDirectBattle();
		// Comes after the direct battle is set up, because the required members are read from the
		// first wave of `quest.battle`.
		addRequiredMembers();
	}
	// Read only now, since `setUpForDirectBattle` may have moved the quest to another area.
	areaId_ = quest.areaId;
	// The prologue loads no stage and so has no goal to compare with; it never counts as the
	// middle of one.
	isMidStage_ = !isDemo_ && areaId_ != stage_.goalAreaId;
	// The party must be complete here, or the sheets of members added above would not be held.
	hold(sheetsOf(party_));
	// The mark is taken and set back to 0 in one step, so it holds for this battle alone and the
	// next one starts its own music.
	keepsMusic_ = std::exchange(SoundProManager::sharedManager().keptBgmType, 0) != 0;
	parentScene()->tellDirector(rootEvents::lockUpperTab);
	if(GameDebugManager::sharedManager().eventBattleReloadButton)
		putDeveloperButton("RELOAD", 240,
			[this] { parentScene()->changeSceneWithFade({.scene = SceneId::EventBattle, .delay = 0.2f}); });

	// Nobody to fight: the story goes on.
	if(quest.battle.waves.empty())
		after(0.5f, [this] { goOn(); });
	else
		openBattle({.deck = party_, .demoBattleId = isDemo_ ? 1 : 0, .chapterId = chapter_, .stageId = stageId_});
	return true;
}

// Puts the stage's boss into the running quest. Without a boss in the stage, `quest.battle` stays
// as it was.
void QuestEventBattleScene::setUpForDirectBattle()
{
	constexpr int areaOfBattle = 2;
	RunningQuest& quest = QuestManager::sharedManager().quest;
	if(const QUEST_BATTLE_CONFIG* boss =
			firstOf(stage_.battleConfigs, [](const QUEST_BATTLE_CONFIG& battle) { return battle.isBoss != 0; }))
		quest.battle = *boss;
	quest.areaId = areaOfBattle;
	// The combos are loaded here because this battle is entered directly; the prologue's setup
	// does the same for its own fighters.
	KotodamaManager::sharedManager().loadAllKtComboInfo();
}

// Lends the prologue its money, fighters, levels and words. Whatever is changed here outlasts the
// scene unless `resetForDemoBattle` puts it right, so a new change needs its counterpart there.
void QuestEventBattleScene::setUpForDemoBattle()
{
	RunningQuest& quest = QuestManager::sharedManager().quest;
	CharaManager& characters = CharaManager::sharedManager();
	VantoGameData::setGameMoney(moneyToLearnWith);
	// One battle file fought in three waves, with patterns 1, 2 and 3. It must be set before
	// `init` asks whether there are waves.
	quest.battle = {.waves = {{demoBattleFile, 1}, {demoBattleFile, 2}, {demoBattleFile, 3}}};
	party_ = Party();
	for(const DemoFighter& fighter : demoFighters)
	{
		party_.add(fighter.charaId);
		characters.changeForNow(fighter.charaId, [](CHARA_MASTER_BASE_INFO& record) { record.loveLevel = demoLevel; });
		// Each fighter gets two words, told apart by the third argument: true for the white one,
		// false for the black one.
		characters.setCharaKotodamaInfo(fighter.charaId, fighter.white, true, false);
		characters.setCharaKotodamaInfo(fighter.charaId, fighter.black, false, false);
		quest.saveCharaQuestState({fighter.charaId, fighter.hp, fighter.hp});
	}
	// After the loop, so that the combos are loaded with the words just given to the fighters.
	KotodamaManager::sharedManager().loadAllKtComboInfo();
	QuestManager::saveDeckCharaIds(party_);
}

// Brings in the characters that the first wave asks for; later waves are not looked at.
void QuestEventBattleScene::addRequiredMembers()
{
	const std::vector<ONE_BATTLE_LEVEL_IDX>& waves = QuestManager::sharedManager().quest.battle.waves;
	if(waves.empty())
		return;
	const std::vector<int> required =
		BattleFileParser::parseBattleConfigFile(waves[0].battleFileNo, waves[0].patternNo, chapter_).charaIdList;
	// One of them in the party is enough. If 4 and 9 are required and 9 is there, 4 is not added;
	// if neither is there, both are.
	if(std::any_of(required.begin(), required.end(), [this](int charaId) { return party_.contains(charaId); }))
		return;
	for(const int charaId : required)
		party_.add(charaId);
	QuestManager::saveDeckCharaIds(party_);
}

// --- The battle

void QuestEventBattleScene::eventFromView(std::string_view event, const Data& data)
{
	// A talk that cannot be played is treated like one that has ended, so the scene does not wait
	// for it forever. Events not listed here go to the base class.
	static const Heard<QuestEventBattleScene> events[] = {
		{QuestBattleView::enemyReady, &QuestEventBattleScene::onEnemyReady},
		{QuestBattleView::finished, &QuestEventBattleScene::onFinishBattle},
		{QuestBattleView::finishedAsHarunote, &QuestEventBattleScene::onBattleWinWithHarunote},
		{QuestBattleView::finishedAsDemo, &QuestEventBattleScene::onDemoBattleFinish},
		{QuestBattleView::lostDemo, &QuestEventBattleScene::onDemoBattleLose},
		{QuestBattleView::escaped, &QuestEventBattleScene::goHome},
		{TalkParserView::finished, &QuestEventBattleScene::onTalkFinish},
		{TalkParserView::invalid, &QuestEventBattleScene::onTalkFinish},
	};
	if(!hear(*this, events, event, data))
		SceneWithBattle::eventFromView(event, data);
}

// Sends the members in one after another, 0.2 seconds apart: the first gets the times 0.2 and 1.2,
// the second 0.4 and 1.4. The random part spreads their heights.
void QuestEventBattleScene::onEnemyReady()
{
	constexpr float interval = 0.2f;
	float delay = interval;
	for(const int charaId : party_.members())
	{
		const float y = ScreenPlaces::heightOf(300) + static_cast<float>(Random::next() % 100);
		sendIntoBattle(charaId, {80, y}, delay, delay + 1);
		delay += interval;
	}
}

bool QuestEventBattleScene::isLastBattle() const
{
	return lastBattle::isOn(chapter_, stageId_);
}

// When the story's music plays on, 0 is returned, even in the last battle.
int QuestEventBattleScene::battleMusic(int wished) const
{
	if(keepsMusic_)
		return 0;
	return isLastBattle() ? lastMusic : wished;
}

// --- After it

// A battle that a story turns into has no square of its own: the party stands on the story's.
int QuestEventBattleScene::partyArea() const
{
	const int storyArea = QuestManager::sharedManager().quest.eventTrigger[0];
	return storyArea ? storyArea : areaId_;
}

// No square names the story behind the last battle.
QUEST_TRIGGER_EVENT_INFO QuestEventBattleScene::afterBattle() const
{
	if(isLastBattle())
		return {.kind = QUEST_TRIGGER_EVENT_INFO::Story, .id = storyAfterLastBattle};
	return SceneWithBattle::afterBattle();
}

// What was won is saved since the victory. From here on it only leads on.
void QuestEventBattleScene::onFinishBattle(bool isWon)
{
	// A lost battle goes home without touching the saved state, which is cleared below only after
	// a win at the goal or in the prologue. In mid-stage it is kept, since the stage scene goes
	// on.
	if(!isWon)
		return goHome();
	if(!isMidStage_)
		QuestManager::sharedManager().quest.clearSavedQuestState();
	if(isLastBattle())
		onLastBattleWin();
	else
		onBattleWin();
}

// A talk is played in this scene and comes back through `onTalkFinish`; a story leaves it. With
// neither, the way on is taken at once.
void QuestEventBattleScene::onBattleWin()
{
	const QUEST_TRIGGER_EVENT_INFO next = afterBattle();
	if(next.kind == QUEST_TRIGGER_EVENT_INFO::Talk)
		playTalk(next.id);
	else if(next.kind == QUEST_TRIGGER_EVENT_INFO::Story)
		leaveForStory(next.id, black, 0.5f);
	else
		goOn();
}

void QuestEventBattleScene::onLastBattleWin()
{
	leaveForStory(storyAfterLastBattle, white, 2);
}

// In mid-stage the page is left aside and this counts as an ordinary win, as the stage is not over
// yet. At the goal the page goes into `clearByDiary`.
void QuestEventBattleScene::onBattleWinWithHarunote(int pageId)
{
	if(isMidStage_)
		return onBattleWin();
	clearByDiary(pageId);
}

void QuestEventBattleScene::onTalkFinish()
{
	EventManager::setQuestTalkFinishFlag(chapter_, stageId_, areaId_, QuestFieldView::AfterAct);
	// Marks the act on this square as being in its last moment, so that the stage does not go on
	// from an earlier one.
	if(isMidStage_)
		QuestManager::sharedManager().quest.saveEventTrigger(areaId_, QuestFieldView::AfterAct);
	goOn();
}

// In mid-stage the context names the square and the moment to return to: area 4 gives "4+3", as
// `AfterAct` is 3. At the goal it stays empty.
void QuestEventBattleScene::leaveForStory(int eventId, Colour cover, float seconds)
{
	// The stage goes on where the act ends.
	const std::string context =
		isMidStage_ ? std::to_string(areaId_) + "+" + std::to_string(QuestFieldView::AfterAct) : "";
	// Saved before leaving, because the event scene learns from it which story to play and where
	// to go on.
	VantoGameData::saveEventInfoForCrossScene(
		isMidStage_ ? StageGoesOn : AfterEventBattle, std::to_string(eventId), context);
	leaveFor({.scene = SceneId::Event, .delay = seconds, .mask = cover}, cover, seconds);
}

void QuestEventBattleScene::goOn()
{
	if(isMidStage_)
		leaveFor({.scene = SceneId::Quest, .delay = 0.2f});
	else
		goHome();
}

void QuestEventBattleScene::goHome()
{
	leaveFor({.scene = SceneId::Home, .delay = 0.5f});
}

// --- The prologue

void QuestEventBattleScene::onDemoBattleFinish()
{
	// The borrowed state is put back before the next story is named and the scene is left.
	resetForDemoBattle();
	VantoGameData::saveEventInfoForCrossScene(AfterStage, "main_events/ep_0/ep_0_2.voevt", "");
	leaveFor({.scene = SceneId::Event, .delay = 0.5f, .mask = white}, white, 0);
}

void QuestEventBattleScene::onDemoBattleLose()
{
	leaveFor({.scene = SceneId::Title, .delay = 1, .mask = white}, {255, 0, 0}, 1);
}

// Takes back what `setUpForDemoBattle` lent. The loop goes over `party_`, which still holds the
// prologue's fighters, so saving the new deck does not disturb it.
void QuestEventBattleScene::resetForDemoBattle()
{
	SoundProManager::sharedManager().fadeBgm(false);
	for(const int charaId : party_.members())
		CharaManager::sharedManager().initCharaLvAndParamForInsurance(charaId);
	QuestManager::saveDeckCharaIds({1, 2, 3});
	VantoGameData::setGameMoney(moneyAfterPrologue);
	// From here the prologue goes on after an interruption.
	QuestManager::setQuestStageProgress(0, 1, QUEST_STAGE_INFO::Open);
}
