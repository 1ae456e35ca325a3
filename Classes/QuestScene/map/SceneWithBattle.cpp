/*
 * Runs a battle as a view over a scene and answers its events. The derived scene fills chapter_,
 * stageId_ and stage_ and calls openBattle; from then on eventFromView leads the view's events to
 * music, victory and videos. A victory is written by saveWin, which asks the overridable
 * battleArea, partyArea and afterBattle where the party stands and what follows. The music noted
 * when a battle's music stops is played again once a video has brought the party back.
 */
#include "SceneWithBattle.h"

#include "BegunStory.h"
#include "CharaManager.h"
#include "CommonEffectCreator.h"
#include "EventManager.h"
#include "GameViewUtil.h"
#include "QuestFieldView.h"
#include "QuestManager.h"
#include "QuestStageFiles.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "VantoGameData.h"

namespace {
constexpr int flightZ = 4;
constexpr int talkZ = 7;
constexpr int coverZ = 9;
}

std::vector<std::string> SceneWithBattle::sheetsOf(const Party& party)
{
	std::vector<std::string> sheets = QuestBattleView::sheets(party.members());
	sheets.emplace_back("Images/effect_images/ce_image_sheet.plist");
	const auto addPortrait = [&](int charaId) {
		sheets.push_back(CharaManager::createFullCharaImagePath(CharaManager::getCharaPrefixFromId(charaId)));
	};
	for(const int charaId : party.members())
	{
		addPortrait(charaId);
		// The twin is one member of the party but needs two portraits.
		if(charaId == CharaManager::twin)
			addPortrait(CharaManager::secondTwin);
	}
	return sheets;
}

void SceneWithBattle::openBattle(QuestBattleView::Options options)
{
	// She comes along and doesn't fight.
	options.deck.remove(CharaManager::heroine);
	options.helperCharaId = stage_.helperCharaId;
	// Holds for stages 1 and 4 of chapter 1 until they are cleared; a replay goes without it.
	options.isNoMoneyHelp =
		!stage_.isCleared && options.chapterId == 1 && (options.stageId == 1 || options.stageId == 4);
	add(create<QuestBattleView>(options, this), battleTag, battleTag);
}

void SceneWithBattle::sendIntoBattle(int charaId, Vec2 from, float flightDelay, float appearDelay)
{
	QuestBattleView* view = battle();
	if(!view)
		return;
	// The two delays are separate: QuestScene lets the character appear one second after the ball
	// of light sets off.
	view->execBattleDeckCharaAppear(charaId, appearDelay);
	CommonEffectCreator::createCE_ParticleMoveBall(this, from, view->getBattleDeckCharaPos(charaId), 0.8f, 200, 100,
		CharaManager::getCharaPersonalColor(charaId, 60), flightDelay, flightZ);
}

void SceneWithBattle::leaveFor(const SceneRequest& request, Colour cover, float seconds)
{
	fadeIn(add(GameViewUtil::createFadeMaskLayer(cover, 0), coverZ), {.seconds = seconds});
	parentScene()->changeSceneWithFade(request);
}

void SceneWithBattle::playMusic(int bgmType)
{
	SoundProManager::sharedManager().fadeBgm(true);
	SoundProManager::sharedManager().playBGM(bgmType);
}

TalkParserView* SceneWithBattle::playTalk(int talkId)
{
	// The view is returned so that the caller can name it, as QuestScene does to know the talk
	// again at its end.
	TalkParserView* talk = add(
		create<TalkParserView>(
			{.talkEventId = std::to_string(talkId), .firstDelay = 0, .basePosY = ScreenPlaces::getDialogCenter() + 40},
			this),
		talkZ);
	talk->addBg(black);
	return talk;
}

QUEST_TRIGGER_EVENT_INFO SceneWithBattle::afterBattle() const
{
	// The key is made of the same square and moment that saveWin stores as triggered.
	return valueOf(
		stage_.triggerEvents, QuestStageFiles::createAreaEventTriggerKey(battleArea(), QuestFieldView::AfterAct));
}

// All that a victory means to the stage, whatever the battle. From here on the game may be closed: the stage never goes
// on before this battle again, and the story behind it has begun.
void SceneWithBattle::saveWin()
{
	if(!chapter_)
		return;
	QuestManager& quests = QuestManager::sharedManager();
	const int areaId = battleArea();
	// A victory on the goal clears the stage; on another square it only moves the point from which
	// the stage is continued.
	const bool isGoal = areaId == stage_.goalAreaId;
	if(isGoal)
		quests.saveClear(chapter_, stageId_);
	else
		quests.quest.setQuestContinueInfo(chapter_, stageId_, partyArea());
	// The story before the battle counts as read only with the victory; saveWin doesn't run for a
	// lost battle.
	if(const int storyBefore = quests.quest.beforeBattleEventId)
		EventManager::setEventReadFlag(storyBefore);
	const QUEST_TRIGGER_EVENT_INFO next = afterBattle();
	if(next.kind != QUEST_TRIGGER_EVENT_INFO::Story)
		return;
	quests.quest.saveEventTrigger(areaId, QuestFieldView::AfterAct);
	// The flag says whether the story lies within the stage. On the goal it is false, since the
	// stage is already cleared.
	BegunStory::begin(next.id, !isGoal);
}

void SceneWithBattle::clearByDiary(int pageId)
{
	QuestManager::sharedManager().recordClear(chapter_, stageId_);
	SoundProManager::sharedManager().stopBGM();
	// The page's id travels to the next scene in the place of an event's, as one that comes after
	// the stage.
	VantoGameData::saveEventInfoForCrossScene(AfterStage, std::to_string(pageId), "");
	leaveFor({.scene = SceneId::Harunote, .delay = 0.6f});
}

void SceneWithBattle::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<SceneWithBattle> events[] = {
		{QuestBattleView::victory, &SceneWithBattle::saveWin},
		{QuestBattleView::playBgm, &SceneWithBattle::onPlayBattleBgm},
		{QuestBattleView::stopBgm, &SceneWithBattle::onStopBattleBgm},
		{rootEvents::movieFinished, &SceneWithBattle::onMovieFinished},
		{rootEvents::movieCancelled, &SceneWithBattle::onBattleGivenUp},
	};
	// Events about adverts are handed on to the director with their data; the others are looked up
	// in the table.
	if(QuestBattleView::isAboutAdverts(event))
		parentScene()->passToDirector(event, data);
	else
		hear(*this, events, event, data);
}

void SceneWithBattle::onPlayBattleBgm(int bgmType)
{
	if(const int music = battleMusic(bgmType))
		playMusic(music);
}

void SceneWithBattle::onStopBattleBgm()
{
	// Noted before the fade, and also where battleMusic keeps the music playing, because
	// onMovieFinished plays it again in both cases.
	musicBefore_ = SoundProManager::sharedManager().currentBgmType;
	if(!battleMusic(musicBefore_))
		return;
	SoundProManager::sharedManager().fadeBgm(false);
}

void SceneWithBattle::onMovieFinished()
{
	// A video can end with no battle open; there is nobody to revive then.
	if(!battle())
		return;
	playMusic(musicBefore_);
	battle()->onRebornAndContinueBattle();
}
