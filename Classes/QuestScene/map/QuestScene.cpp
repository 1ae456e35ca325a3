/*
 * Sets up one stage, passes messages between its views, and leads out of it again. init reads
 * which stage is running, loads it, settles the party, and only then builds the field and the
 * panel, which need both. The walk then starts in one of several ways, depending on whether a
 * story has just ended and whether companions are to rejoin. Afterwards everything arrives through
 * eventFromView: a count chosen on the panel goes to the field, and the end of the act goes from
 * the field back to the panel.
 */
#include "QuestScene.h"

#include "ChangeDeckTableView.h"
#include "CharaManager.h"
#include "CommonItemDetailView.h"
#include "GameDebugManager.h"
#include "GameViewUtil.h"
#include "ItemManager.h"
#include "KotodamaManager.h"
#include "QuestBottomDeckView.h"
#include "QuestDebugMenuView.h"
#include "QuestFieldView.h"
#include "QuestGoalEffect.h"
#include "QuestManager.h"
#include "QuestMenu_CharaReJoin.h"
#include "QuestMenu_Config.h"
#include "QuestStageFiles.h"
#include "SoundProManager.h"
#include "VantoScreenConfig.h"

#include <utility>

namespace {
// RejoinZ has no number of its own and is 13, just above the goal.
enum Z
{
	FieldZ = 1,
	PanelZ = 3,
	GoalZ = 12,
	RejoinZ,
	DeveloperZ = 100001,
};
constexpr Colour ground = {37, 12, 12};
}

// Serves both sheets(), before the scene exists, and init, so the two lists cannot drift apart.
std::vector<std::string> QuestScene::sheetsFor(const Party& party)
{
	std::vector<std::string> sheets = sheetsOf(party);
	for(const std::string& items : ItemManager::pictureSheets())
		sheets.push_back(items);
	sheets.insert(sheets.end(), {"Images/quest_field/map_objects.plist", std::string(CharaManager::miniSheet)});
	return sheets;
}

std::vector<std::string> QuestScene::sheets(const std::vector<int>&)
{
	// Only the saved party is known at this point. A stage with a fixed party may change it in
	// chooseParty, which is why init holds the sheets again for party_.
	return sheetsFor(QuestManager::getDeckCharaIds(false));
}

// --- How it begins

bool QuestScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	RunningQuest& quest = QuestManager::sharedManager().quest;
	// Without a running chapter the scene falls back to chapter 1, stage 1, whatever stage number
	// is stored.
	chapter_ = quest.chapter ? quest.chapter : 1;
	stageId_ = quest.chapter ? quest.stage : 1;
	// The trigger is taken out and cleared in one go, so the next start is not mistaken for a
	// return from the same story. It counts as a return only if both the area and the moment are
	// set.
	const auto [eventArea, eventMoment] = std::exchange(quest.eventTrigger, {});
	const bool isBackFromEvent = eventArea && eventMoment;

	KotodamaManager::sharedManager().loadAllKtComboInfo();
	// This fills stage_, which the music and the choice of the party read next, so it has to come
	// first.
	readStage();
	startMusic();
	chooseParty(isBackFromEvent);
	quest.initQuestSaveData(chapter_, stageId_);
	// Whoever turns back before the first step goes on here, and not before the opening story.
	if(!quest.areaId)
		quest.setQuestCurrentAreaId(1, true);

	// Must follow chooseParty, or the pictures of a fixed party would be left out.
	hold(sheetsFor(party_));
	for(const std::string_view sound : {"Sounds/se/evt/se_ev_hyoushigi.mp3", "Sounds/se/evt/se_ev_act_count_fix.mp3",
			"Sounds/se/evt/se_ev_suzu_2.mp3", "Sounds/se/battle/se_enemy_appear.mp3"})
		hold(sound);

	add(GameViewUtil::createFadeMaskLayer(ground));
	field_ = add(create<QuestFieldView>({.stage = stage_,
											.chapterId = chapter_,
											.stageId = stageId_,
											.placePrefix = folder_,
											.party = party_,
											.isDebugMap = isDeveloperBoard()},
					 this),
		FieldZ);
	buildPanel();
	if(GameDebugManager::sharedManager().questDebugButtons)
		addDeveloperButtons();
	// The opening has been seen when the party comes back to the first square.
	if(eventArea != 1 && isBackFromEvent && field_->hasArea(eventArea))
	{
		// Field and panel are both put back into the middle of an act. On a return to square 1 no
		// branch here runs, so neither the opening nor the rejoining is started again.
		field_->setStateAsBackFromEvent(eventArea, eventMoment);
		panel_->setStateToActing();
	}
	else if(!isBackFromEvent && stage_.companionCharaIds.empty())
		field_->execInit_Done();
	else if(!isBackFromEvent)
		execGuestJoin();
	return true;
}

void QuestScene::readStage()
{
	// If no row is found, folder_ stays empty and the stage counts as a main one; its
	// configuration is loaded all the same.
	const std::vector<QUEST_STAGE_INFO> rows = QuestStageFiles::loadQuestChapterStageList(chapter_, stageId_);
	if(!rows.empty())
	{
		folder_ = rows.front().folderName;
		isSubStage_ = !rows.front().allowsNewTreasure;
	}
	stage_ = QuestStageFiles::loadStageConfgData(chapter_, stageId_);
	// On a side stage, treasures with a stock below 0 are struck from the draw: of stocks -1, 0
	// and 3 the last two stay. It needs stage_ to be loaded.
	if(isSubStage_)
		std::erase_if(
			stage_.treasureWeights, [](const auto& treasure) { return ItemManager::getItemStock(treasure.first) < 0; });
}

void QuestScene::startMusic()
{
	// A story may have left its music playing, and it may be the right one.
	if(std::exchange(SoundProManager::sharedManager().keptBgmType, 0) != stage_.bgmId)
		playMusic(stage_.bgmId);
}

void QuestScene::chooseParty(bool isBackFromEvent)
{
	// The saved party is the starting point. A fixed one replaces it only while the stage is not
	// cleared, and characters 1, 2 and 3 step in if nobody is left.
	party_ = QuestManager::getDeckCharaIds(false);
	// Who joined on the way stays when a story has interrupted it.
	if(!stage_.isCleared && !stage_.fixedPartyCharaIds.empty() && !isBackFromEvent)
		party_ = Party(stage_.fixedPartyCharaIds);
	if(party_ == Party())
		party_ = {1, 2, 3};
	// Saved even if unchanged, because other views, such as the rejoin dialogs, ask the quest
	// manager for the party and not this scene.
	QuestManager::saveDeckCharaIds(party_);
}

void QuestScene::buildPanel()
{
	panel_ = add(create<QuestBottomDeckView>({.deck = party_, .isDebugMap = isDeveloperBoard()}, this), PanelZ);
}

void QuestScene::addDeveloperButtons()
{
	putDeveloperButton("DEBUG", 90, [this] {
		add(create<QuestDebugMenuView>({.hasArea = [this](int areaId) { return field_->hasArea(areaId); }}, this),
			DeveloperZ);
	});
	putDeveloperButton("RELOAD", 240, [this] { onReload(); });
}

void QuestScene::onReload()
{
	// Entering the same scene again runs init anew, so the stage is read again from the running
	// quest. A change in the debug menu ends up here too.
	parentScene()->changeSceneWithFade({.scene = SceneId::Quest, .delay = 0.2f});
}

void QuestScene::execGuestJoin()
{
	// When the last companion has been announced, the view's finished event calls initQuest_Done,
	// and the field starts just as it does without companions.
	add(create<QuestMenu_CharaReJoin>({.charaIds = stage_.companionCharaIds}, this), RejoinZ);
}

void QuestScene::initQuest_ShowDestination()
{
	// The field answers with destinationsShown; after a pause of 0.3 seconds the stage then starts
	// through initQuest_Done.
	field_->execShowDestination(0);
}

void QuestScene::initQuest_ShowDestination_Done()
{
	after(0.3f, [this] { initQuest_Done(); });
}

void QuestScene::initQuest_Done()
{
	field_->execInit_Done();
}

// --- What its views report

void QuestScene::eventFromView(std::string_view event, const Data& data)
{
	// Links each event to its handler. A talk that turns out invalid shares the handler of a
	// finished one, so the quest goes on in both cases.
	static const Heard<QuestScene> events[] = {
		{QuestBottomDeckView::actCountSelected, &QuestScene::onActCountSelected},
		{QuestBottomDeckView::configPressed, &QuestScene::onDeckButton_Config},
		{QuestBottomDeck_CharaLayer::charaLeaves, &QuestScene::onCharaLeavesForBattle},

		{QuestFieldView::actFinished, &QuestScene::onActFinish},
		{QuestFieldView::reachedGoal, &QuestScene::onFinishQuest},
		{QuestFieldView::encountered, &QuestScene::onEncountEnemy},
		{QuestFieldView::obtainedTreasure, &QuestScene::onObtainTreasure},
		{QuestFieldView::updateSp, &QuestScene::onUpdateSp},
		{QuestFieldView::updateHp, &QuestScene::onUpdateHp},
		{QuestFieldView::updateDebuff, &QuestScene::onUpdateDeckDebuff},
		{QuestFieldView::choiceInn, &QuestScene::onChoiceInn},
		{QuestFieldView::phraseWithDelay, &QuestScene::playAreaPhrase},
		{QuestFieldView::playTalk, &QuestScene::onPlayAreaTalk},
		{QuestFieldView::destinationsShown, &QuestScene::initQuest_ShowDestination_Done},
		{QuestFieldView::clearStage, &QuestScene::saveStageClearFlag},
		{QuestFieldView::gotoEventScene, &QuestScene::onGotoEventScene},
		{QuestFieldView::company, &QuestScene::onCharaCompany},
		{QuestFieldView::companyMulti, &QuestScene::onCharaCompanyMulti},

		{QuestBattleView::removeEncounterMsg, &QuestScene::onRemoveEncounterMsg},
		{QuestBattleView::enemyReady, &QuestScene::onEnemyReady},
		{QuestBattleView::ready, &QuestScene::onBattleStartReady},
		{QuestBattleView::finished, &QuestScene::onBattleFinish},
		{QuestBattleView::finishedAsHarunote, &QuestScene::onBattleFinish_WithHarunote},
		{QuestBattleView::escaped, &QuestScene::onBattleEscape},

		{TalkParserView::finished, &QuestScene::onTalkFinish},
		{TalkParserView::invalid, &QuestScene::onTalkFinish},
		{CommonItemDetailView::finished, &QuestScene::onItemDetailFinish},
		{QuestGoalEffect::finished, &QuestScene::onFinishQuest_Done},

		{ChangeDeckTableView::memberAdded, &QuestScene::onDeckMemberAdd},
		{ChangeDeckTableView::memberRemoved, &QuestScene::onDeckMemberRemove},
		{QuestMenu_Config::formationChanged, &QuestScene::onDeckFormationChanged},
		{QuestMenu_Config::closed, &QuestScene::onCloseQuestMenu},
		{QuestMenu_Config::leaves, &QuestScene::onLeaveQuest},
		{QuestMenu_CharaReJoin::joined, &QuestScene::onCharaCompanyFromContinue},
		{QuestMenu_CharaReJoin::finished, &QuestScene::initQuest_Done},
		{QuestDebugMenuView::changed, &QuestScene::onReload},
	};
	// Locking the screen needs no handler of the scene and is dealt with first. What the table
	// does not know goes on to the base class, which would otherwise miss its own events.
	if(event == QuestFieldView::lockScreen)
		VantoScreenConfig::lockScreen();
	else if(event == QuestFieldView::unlockScreen)
		VantoScreenConfig::unLockScreen();
	else if(!hear(*this, events, event, data))
		SceneWithBattle::eventFromView(event, data);
}

void QuestScene::onActCountSelected(int count)
{
	field_->onActCountSelected(count);
}

void QuestScene::onActFinish()
{
	panel_->onPlayerActFinish();
}

// --- The end

void QuestScene::saveStageClearFlag()
{
	// Reached from the field's clearStage as well as from onFinishQuest, so one run may record the
	// same stage twice.
	QuestManager::sharedManager().recordClear(chapter_, stageId_);
}

void QuestScene::onFinishQuest()
{
	// Recorded before the celebration, so the clear does not depend on the touch that ends it.
	saveStageClearFlag();
	add(create<QuestGoalEffect>(this), GoalZ);
}

void QuestScene::onFinishQuest_Done()
{
	// The effect has left the screen black and stays in place, so the board does not show again
	// before the change.
	parentScene()->changeSceneWithFade({.scene = SceneId::Home, .delay = 1});
}

void QuestScene::onLeaveQuest()
{
	// Also the way out when a battle is given up. The stage is not recorded as cleared here.
	leaveFor({.scene = SceneId::Home, .delay = 1});
}
