/*
 * Runs the screen on which a chapter, a party and a stage are chosen, and leads into the next
 * scene. The map and the list of chapters take turns in map_ and chapters_, and the one not in use
 * is null. Child views report through eventFromView, whose table leads to the handlers. A chosen
 * place opens the dialog; its answer goes to onGotoQuestStage or onGotoQuestEvent, which save what
 * the next scene needs, and gotoNextScene then brings the title card and the change. isBusy_ holds
 * touches back while the views are exchanged.
 */
#include "SelectQuestScene.h"

#include "BegunStory.h"
#include "ChapterMapView.h"
#include "ChapterSelectView.h"
#include "CharaDeckSelectView.h"
#include "CharaManager.h"
#include "CommonFooterBar.h"
#include "GameDebugManager.h"
#include "ItemManager.h"
#include "LastBattle.h"
#include "Lesson.h"
#include "QuestManager.h"
#include "ScreenPlaces.h"
#include "SelectQuestJingleView.h"
#include "SoundProManager.h"
#include "VantoDBUtil.h"
#include "VantoGameData.h"
#include "WorldLine.h"

#include <algorithm>
#include <utility>

namespace {
constexpr std::string_view paper = "Images/select_quest/sq_map_paper.png";
enum Z
{
	PaperZ = 1,
	MapZ,
	ChaptersZ,
	FooterZ,
	PartyZ,
	DialogZ,
	TitleCardZ = 16,
};
constexpr std::string_view titleCardSound = "Sounds/se/util/se_ut_title_card.mp3";
constexpr float changeSeconds = 0.5f;

// What somebody has learnt by the time when a stage begins. Nobody is set back.
struct Growth
{
	int chapter = 0;
	int stage = 0;
	std::initializer_list<int> charaIds;
	// The least loveLevel that the people of the row have afterwards.
	int level = 0;
	// 0 when the row adds no page.
	int diaryPage = 0;
	// Limits the row to a stage that is open but not yet cleared.
	bool onlyFirstTime = false;
};
// The second row lifts 2 and 3 to level 29 at stage 7 of chapter 5, as long as that stage isn't
// cleared. The last two name nobody and only add to the diary.
const Growth growths[] = {
	{5, 12, {1}, 30},
	{5, 7, {2, 3}, 29, 0, true},
	{4, 4, {7, 8}, 21},
	{4, 13, {9}, 23},
	{4, 15, {4, 5, 6}, 24},
	{1, 10, {}, 0, 2},
	{4, 9, {}, 0, 100},
};

// Goes through the whole table, since several rows may fit one stage. The progress is that of the
// stage as it was handed over, so it must be the state from before the clear is recorded.
void grow(int chapter, const QUEST_STAGE_INFO& stage)
{
	CharaManager& characters = CharaManager::sharedManager();
	for(const Growth& growth : growths)
	{
		if(growth.chapter != chapter || growth.stage != stage.stageId ||
			(growth.onlyFirstTime && stage.progress != QUEST_STAGE_INFO::Open))
			continue;
		if(growth.diaryPage)
			ItemManager::addHarunote(growth.diaryPage);
		for(const int charaId : growth.charaIds)
		{
			// Whoever is at this level or above keeps both level and experience; the others begin
			// the new level with none.
			if(characters.getCharaBaseInfo(charaId).loveLevel >= growth.level)
				continue;
			characters.change(charaId, [&](CHARA_MASTER_BASE_INFO& record) {
				record.loveLevel = growth.level;
				record.loveExp = 0;
			});
		}
	}
}
}

std::vector<std::string> SelectQuestScene::sheets(const std::vector<int>&)
{
	return {"Images/effect_images/ce_image_sheet.plist", std::string(paper),
		ChapterMapView::picturePath(VantoGameData::getSelectedChapId())};
}

bool SelectQuestScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	// Must come first: it may change the selected chapter, which sheets() and the map read below.
	openTutorialsChapter(VantoGameData::getTutorialById(lessonAt(Lesson::OnTheMap)));
	hold(sheets());
	hold(titleCardSound);
	const float height = ScreenPlaces::getScreenTop();
	put({.picture = paper, .size = {320, height}, .origin = {0, height}, .z = PaperZ});
	map_ = add(create<ChapterMapView>({.chapterNumber = VantoGameData::getSelectedChapId()}, this), MapZ);
	addFooter();
	// When places are still to be unlocked the lesson waits, and onUnlockDone starts it.
	if(!map_->hasUnlocks())
		execTutorial();
	return true;
}

// A chapter has just been opened, and the player is to see it.
void SelectQuestScene::openTutorialsChapter(const GAME_TUTORIAL_INFO& tutorial)
{
	if(tutorial.kind != GAME_TUTORIAL_INFO::ChapterTalk && tutorial.kind != GAME_TUTORIAL_INFO::ChapterPicture)
		return;
	// The lesson names the chapter that was finished, and the next one is shown: 3 leads to 4, but
	// never past the last.
	const int finished = valueOf(tutorial.unlockTerms, Lesson::ChapterTerm);
	VantoGameData::setSelectedChapId(std::min(finished + 1, VantoGameData::ofWorldLine(WorldLine::chapters).last));
}

void SelectQuestScene::execTutorial()
{
	parentScene()->teach(lessonAt(Lesson::OnTheMap));
}

void SelectQuestScene::addFooter()
{
	const int height = static_cast<int>(ScreenPlaces::getFooterOdd(20) + 90);
	footer_ = put<CommonFooterButtons3>(
		{.view = create<CommonFooterButtons3>({.buttons = {"chap", "deck", "back"}, .height = height}, this),
			.origin = {0, height},
			.z = FooterZ});
	// Needs footer_, which has just been set.
	hintAtNextPart(static_cast<float>(height));
	if(CharaManager::getValidGameCharaList().empty())
		footer_->disableSingleButton(2, true);
}

void SelectQuestScene::hintAtNextPart(float height)
{
	constexpr Colour glow = {255, 200, 255};
	const int worldLine = VantoGameData::getCurrentWorldLine();
	const bool second = worldLine == WorldLine::Kyoto && VantoGameData::isWorldLine_1_Clear();
	const bool third = worldLine == WorldLine::Heian && VantoGameData::isWorldLine_2_Clear();
	// The hint is shown while the player is in the world line just cleared, and ends once the
	// progress has reached a chapter of a later one. The first two flags can't both be true, as
	// each asks for a different world line.
	if((!second && !third) || WorldLine::ofChapter(QuestManager::getCurrentProgressCahpter()) > worldLine)
		return;
	footer_->drawActiveEffect(1, glow);
	footer_->addGlow(1, glow);
	footer_->put({.text = std::string("※「章選択」から\n第") + (second ? "二" : "三") + "部がプレイ可能です。",
		.fontSize = 9,
		.origin = {75, height - 71}});
}

void SelectQuestScene::onTouchEnded(const Touch& touch)
{
	if(isBusy_)
		return;
	const Vec2 point = ScreenPlaces::getActualPosForTouch(touch);
	// The list of chapters goes first; while it is shown map_ is null.
	if(chapters_)
		chapters_->onTouched(point);
	else if(map_)
		map_->onTouched(point);
}

void SelectQuestScene::eventFromView(std::string_view event, const Data& data)
{
	// A new event of a child view needs an entry here, with a handler that takes what the event
	// carries.
	static const Heard<SelectQuestScene> events[] = {
		{CommonFooterButtons3::pressed, &SelectQuestScene::onFooter},
		{ChapterSelectView::chapterSelected, &SelectQuestScene::changeModeToStageMap},
		{ChapterSelectView::worldLineChanged, &SelectQuestScene::drawChangeWorldLineDialog},
		{CharaDeckSelectView::finished, &SelectQuestScene::onDeckClosed},
		{ChapterMapView::placeSelected, &SelectQuestScene::onPlaceSelected},
		{ChapterMapView::unlockStarted, &SelectQuestScene::onUnlockStarted},
		{ChapterMapView::unlockDone, &SelectQuestScene::onUnlockDone},
		{SelectQuestGotoDialog::agreed, &SelectQuestScene::onGotoDialogYes},
		{SelectQuestJingleView::finished, &SelectQuestScene::onQuestJingileFinish},
	};
	hear(*this, events, event, data);
}

// --- What is shown

void SelectQuestScene::onFooter(std::string_view key)
{
	if(key == "chap")
		changeModeToJapanMap();
	else if(key == "deck")
		onDeckButton();
	else
		parentScene()->changeSceneWithFade({.scene = SceneId::Home, .delay = 0.2f});
}

// Also blocks touches for the half second in which the views change, whether the footer comes or
// goes. Its buttons are switched at once, without waiting for the fade.
void SelectQuestScene::setFooterShown(bool isShown)
{
	footer_->enableButtons(isShown);
	fadeTo(footer_, isShown ? 255 : 0, {.seconds = 0.3f});
	isBusy_ = true;
	after(changeSeconds, [this] { isBusy_ = false; });
}

void SelectQuestScene::changeModeToJapanMap()
{
	// The member is cleared at once while the old view is still fading, so no touch reaches a map
	// that is on its way out.
	fadeAway(std::exchange(map_, nullptr), {.seconds = changeSeconds});
	chapters_ = add(create<ChapterSelectView>(this), ChaptersZ);
	chapters_->setOpacity(0);
	fadeIn(chapters_, {.seconds = changeSeconds});
	setFooterShown(false);
}

void SelectQuestScene::changeModeToStageMap(int chapter)
{
	fadeAway(std::exchange(chapters_, nullptr), {.seconds = changeSeconds});
	map_ = add(create<ChapterMapView>({.chapterNumber = chapter}, this), MapZ);
	map_->setOpacity(0);
	fadeIn(map_, {.seconds = changeSeconds});
	setFooterShown(true);
	// Remembered so that init opens the same chapter when the player comes back.
	VantoGameData::setSelectedChapId(chapter);
}

void SelectQuestScene::onDeckButton()
{
	add(create<CharaDeckSelectView>(this), PartyZ);
	// It would show below the last companion.
	setFooterShown(false);
}

void SelectQuestScene::onDeckClosed()
{
	setFooterShown(true);
}

void SelectQuestScene::onUnlockStarted()
{
	SoundProManager::sharedManager().stopBGM();
}

void SelectQuestScene::onUnlockDone()
{
	// Stands before the silent case returns, so the lesson is given there too.
	execTutorial();
	// The beginning of the second part is told in silence.
	const bool isSilent = VantoGameData::getCurrentWorldLine() == WorldLine::Heian &&
						  QuestManager::getQuestStageProgress(4, 1) <= QUEST_STAGE_INFO::Open;
	// The music was stopped in onUnlockStarted and simply stays off.
	if(isSilent)
		return;
	SoundProManager::sharedManager().fadeBgm(true);
	SoundProManager::sharedManager().playBGM(SoundProManager::homeMusic);
}

// --- A place is chosen

void SelectQuestScene::onPlaceSelected(const std::vector<QUEST_STAGE_INFO>& stages)
{
	// The event comes from the map, so map_ is set here; the handlers of the dialog's answer rely
	// on it as well.
	add(create<SelectQuestGotoDialog>({.stageInfo = stages, .chapterId = map_->chapter()}, this), DialogZ);
}

// Called from within the dialog's payment, so what the handlers save goes together with the price.
void SelectQuestScene::onGotoDialogYes(const SelectQuestGotoDialog::Choice& choice)
{
	if(choice.targetStage.isQuest)
		onGotoQuestStage(choice.targetStage, choice.isContinue);
	else
		onGotoQuestEvent(choice.targetStage);
}

void SelectQuestScene::onGotoQuestStage(const QUEST_STAGE_INFO& stage, bool isContinue)
{
	const int chapter = map_->chapter();
	RunningQuest& quest = QuestManager::sharedManager().quest;
	// A fresh start gives up the point at which another quest was interrupted.
	if(!isContinue)
		quest.setQuestContinueInfo(0, 0, 0);
	quest.setOut(chapter, stage.stageId);
	// It begins with its story: the first time, and the last battle's always.
	const bool isTold = stage.progress == QUEST_STAGE_INFO::Open || lastBattle::isOn(chapter, stage.stageId);
	// Straight to the battle when it is continued, has no story, or the story was told before.
	// This way skips grow as well, so the growth comes with the story alone.
	if(isContinue || !stage.eventId || !isTold)
		return gotoNextScene(stage.stageId, SceneId::Quest);
	BegunStory::begin(stage.eventId, true);
	grow(chapter, stage);
	VantoGameData::saveEventInfoForCrossScene(BeforeStage, std::to_string(stage.eventId), "");
	gotoNextScene(stage.stageId, SceneId::Event);
}

// The stage is recorded as cleared before its story is shown; gotoNextScene only sets a delay, so
// the records below are written before the title card appears.
void SelectQuestScene::onGotoQuestEvent(const QUEST_STAGE_INFO& stage)
{
	const int chapter = map_->chapter();
	grow(chapter, stage);
	BegunStory::begin(stage.eventId, false);
	VantoGameData::saveEventInfoForCrossScene(StoryThenHome, std::to_string(stage.eventId), "");
	gotoNextScene(stage.stageId, SceneId::Event);
	QuestManager& quests = QuestManager::sharedManager();
	// Copied before recordClear and written back after it, within the same `together`, so that the
	// interrupted quest isn't lost.
	const std::vector<int> savedPoint = quests.quest.getContinuePointAllInfo();
	VantoDBUtil::together([&] {
		quests.recordClear(chapter, stage.stageId);
		// Whoever reads on the way to somewhere goes on from there afterwards.
		if(!savedPoint.empty())
			quests.quest.setQuestContinueInfo(savedPoint[0], savedPoint[1], savedPoint[2]);
	});
}

void SelectQuestScene::gotoNextScene(int stageId, SceneId next)
{
	// Kept in a member because the change happens later, either right in showTitleCard or when the
	// card reports its end.
	nextScene_ = next;
	// Nobody sets out alone when others are there.
	Party party = QuestManager::getDeckCharaIds(true);
	// A party of none or one is replaced by the valid companions, and the result is saved for the
	// scene to come.
	if(party.count() <= 1)
		party = Party(CharaManager::getValidGameCharaList());
	QuestManager::saveDeckCharaIds(party);
	// First the price is seen to go.
	after(0.5f, [this, stageId] {
		parentScene()->tellDirector(rootEvents::removeFooter);
		SoundProManager::sharedManager().stopBGM();
		// The card gets all stages of the place, not just the chosen one, since their number
		// decides how the title is worded.
		showTitleCard(
			map_->chapter(), stageId, map_->getStageInfoListFromPlaceId(map_->getPlaceIdFromStageId(stageId)));
	});
}

void SelectQuestScene::showTitleCard(int chapter, int stageId, std::vector<QUEST_STAGE_INFO> stages)
{
	// With this switch on, no card is made and its `finished` never comes, so the scene has to be
	// changed here.
	if(GameDebugManager::sharedManager().skipChapterJingle)
		return parentScene()->changeSceneWithFade({.scene = nextScene_, .delay = 0.2f});
	SoundProManager::sharedManager().playSoundWithDelay(titleCardSound, 0.6f);
	add(create<SelectQuestJingleView>(
			{.chapterNumber = chapter, .stageId = stageId, .stageInfoList = std::move(stages)}, this),
		TitleCardZ);
}

void SelectQuestScene::onQuestJingileFinish()
{
	// The sound held for the title card has been played by now, and the temporary sounds are
	// released before the scene changes.
	SoundProManager::sharedManager().unloadAllTempSound();
	parentScene()->changeSceneWithFade({.scene = nextScene_, .delay = 0.2f});
}
