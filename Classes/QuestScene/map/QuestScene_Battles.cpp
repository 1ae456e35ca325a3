#include "QuestScene.h"

#include "CommonCutInMsg.h"
#include "LastBattle.h"
#include "QuestBottomDeckView.h"
#include "QuestFieldView.h"
#include "QuestManager.h"
#include "SoundProManager.h"

namespace {
constexpr int messageZAndTag = 4;
// The road to the last battle, whose music plays on through all that is fought there.
constexpr int lastRoad = lastBattle::stage - 1;
}

void QuestScene::onEncountEnemy(int battleId)
{
	const QUEST_BATTLE_CONFIG* found =
		firstOf(stage_.battleConfigs, [=](const QUEST_BATTLE_CONFIG& battle) { return battle.battleId == battleId; });
	if(!found)
		return field_->onAreaActFinish();
	QuestManager::sharedManager().quest.battle = *found;
	const bool isBoss = found->isBoss != 0;
	add(create<CommonCutInMsg>({.text = isBoss ? "大鬼の襲撃" : "鬼の襲撃"}), messageZAndTag, messageZAndTag);
	openBattle({.deck = party_,
		.isSubStage = isSubStage_,
		.isRequireAd = !isBoss,
		.isClearedStage = stage_.isCleared,
		.chapterId = chapter_,
		.stageId = stageId_});
	// The whole chapter of the last battle, and stage 15 of any other, keep their music until the battle begins.
	if(chapter_ != lastBattle::chapter && stageId_ != lastRoad)
		SoundProManager::sharedManager().fadeBgm(false);
}

int QuestScene::battleMusic(int wished) const
{
	return chapter_ == lastBattle::chapter && stageId_ == lastRoad ? 0 : wished;
}

void QuestScene::onRemoveEncounterMsg()
{
	if(CommonCutInMsg* message = child<CommonCutInMsg>(messageZAndTag))
		message->onRemove();
}

void QuestScene::onEnemyReady()
{
	panel_->onGotoBattleMode();
}

void QuestScene::onCharaLeavesForBattle(const QuestBottomDeck_CharaLayer::Leaving& leaving)
{
	sendIntoBattle(leaving.charaId, leaving.pos, leaving.delay, leaving.delay + 1);
}

void QuestScene::onBattleStartReady()
{
	field_->setHideView();
	if(panel_)
		std::exchange(panel_, nullptr)->onRemove();
}

int QuestScene::battleArea() const
{
	return field_->currentAreaId();
}

// Who has steps left walks on, past all that waits there.
QUEST_TRIGGER_EVENT_INFO QuestScene::afterBattle() const
{
	return field_->hasStepsLeft() ? QUEST_TRIGGER_EVENT_INFO() : SceneWithBattle::afterBattle();
}

void QuestScene::onBattleFinish(bool isWon)
{
	if(!isWon)
		return onLeaveQuest();
	if(const Party saved = QuestManager::getDeckCharaIds(false); saved != party_)
	{
		party_ = saved;
		field_->setDeckCharaIds(party_);
	}
	buildPanel();
	// Not before the square has had its way.
	panel_->setStateToActing();
	panel_->setOpacity(0);
	fadeIn(panel_, {.seconds = 0.5f});
	if(battle())
		battle()->removeBattleViewStart();
	playMusic(stage_.bgmId);
	field_->setVisible(true);
	field_->setOpacity(0);
	fadeIn(field_, {.seconds = 0.5f});
	field_->onBattleFinish();
}

void QuestScene::onBattleFinish_WithHarunote(int pageId)
{
	clearByDiary(pageId);
}

void QuestScene::onBattleEscape()
{
	SoundProManager::sharedManager().fadeBgm(false);
	onLeaveQuest();
}
