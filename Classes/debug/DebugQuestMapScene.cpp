/*
 * Shows a quest's map for trying it out: encounters are skipped and treasures only displayed,
 * while stories do play. eventFromView() takes the events that go differently here and leaves the
 * rest to QuestScene. The stage and the board's position are kept in saved texts, because choosing
 * a stage and reloading both change to this same scene, whose init() reads them again.
 */
#include "DebugQuestMapScene.h"

#include "CommonItemDetailView.h"
#include "DQM_SelectChapterView.h"
#include "EventManager.h"
#include "ItemManager.h"
#include "QuestBottomDeckView.h"
#include "QuestManager.h"
#include "QuestStageFiles.h"
#include "Saved.h"
#include "ScreenPlaces.h"
#include "VantoGameData.h"
#include "VantoUtil.h"

namespace {
constexpr int labelZ = 15;
// Above the developers' buttons.
constexpr int topmost = 100001;
// Two numbers joined by "+": the stage, and how far its board is moved.
const Saved<std::string> savedStage("SAVED_KEY_QUEST_MAP_CHAP_STG");
const Saved<std::string> savedOffset("SAVED_KEY_QUEST_MAP_CHAP_OFFSET");

std::string inWords(int first, int second)
{
	return std::to_string(first) + "+" + std::to_string(second);
}

// The fallback for what isn't two numbers.
std::pair<int, int> inNumbers(const std::string& text, std::pair<int, int> fallback)
{
	const std::vector<std::string> parts = VantoUtil::splitString(text, "+");
	// "3+12" gives {3, 12}, while "3" has only one part and gives the fallback.
	return parts.size() < 2 ? fallback : std::pair{VantoUtil::toInt(parts[0]), VantoUtil::toInt(parts[1])};
}
}

bool DebugQuestMapScene::init(const SceneStart& start)
{
	RunningQuest& quest = QuestManager::sharedManager().quest;
	// The running quest gets its stage before QuestScene::init(), so that the base class finds it
	// there. Without a saved one it is 1-1.
	std::tie(quest.chapter, quest.stage) = inNumbers(savedStage, {1, 1});
	if(!QuestScene::init(start))
		return false;
	field_->addAreaTouchButton();
	// The text is empty after a new stage was chosen; the board then keeps the position it starts
	// with.
	if(const std::string offset = savedOffset; !offset.empty())
	{
		const auto [x, y] = inNumbers(offset, {0, 0});
		field_->setScrollViewOffset({static_cast<float>(x), static_cast<float>(y)});
	}
	const std::vector<QUEST_STAGE_INFO> rows = QuestStageFiles::loadQuestChapterStageList(quest.chapter, quest.stage);
	// If no row is found for the stage, the brackets stay empty.
	put({.text = std::to_string(quest.chapter) + "-" + std::to_string(quest.stage) + " (" +
				 (rows.empty() ? "" : rows[0].name()) + ")",
		.fontSize = 16,
		.origin = {4, ScreenPlaces::heightOf(476)},
		.z = labelZ});
	putDeveloperButton("RELOAD", 240, [this] { reload(); });
	return true;
}

void DebugQuestMapScene::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<DebugQuestMapScene> events[] = {
		{QuestBottomDeckView::configPressed, &DebugQuestMapScene::chooseStage},
		{DQM_SelectChapterView::selected, &DebugQuestMapScene::openStage},
		{QuestFieldView::encountered, &DebugQuestMapScene::skipSquare},
		{QuestFieldView::reachedGoal, &DebugQuestMapScene::stayAtGoal},
		{QuestFieldView::clearStage, &DebugQuestMapScene::stayAtGoal},
		{QuestFieldView::obtainedTreasure, &DebugQuestMapScene::showTreasure},
		{QuestFieldView::gotoEventScene, &DebugQuestMapScene::playStory},
	};
	// Events heard here don't reach QuestScene, so its own handling can't run on top of this one.
	if(!hear(*this, events, event, data))
		QuestScene::eventFromView(event, data);
}

void DebugQuestMapScene::chooseStage()
{
	add(create<DQM_SelectChapterView>({.chapter = QuestManager::sharedManager().quest.chapter}, this), topmost);
}

void DebugQuestMapScene::openStage(int chapter, int stage)
{
	savedStage = inWords(chapter, stage);
	// An offset belongs to the board it was taken from, so it is cleared for the new one.
	savedOffset = std::string();
	parentScene()->changeScene({.scene = SceneId::DebugQuestMap});
}

// The stage's files are read again.
void DebugQuestMapScene::reload()
{
	const Vec2 offset = field_->getScrollViewOffset();
	// Fractions are dropped, and a minus sign does no harm to the "+" between the numbers: 12.7
	// and -80.2 become "12+-80", which inNumbers() reads as 12 and -80.
	savedOffset = inWords(static_cast<int>(offset.x), static_cast<int>(offset.y));
	parentScene()->changeScene({.scene = SceneId::DebugQuestMap});
}

void DebugQuestMapScene::skipSquare()
{
	// The square counts as dealt with at once, and no battle is begun.
	field_->onAreaActFinish();
}

// Nothing is taken out of it; a material of the present age stands for whatever it holds.
void DebugQuestMapScene::showTreasure()
{
	// The first key of the table, which therefore has to hold at least one item.
	const int material = ItemManager::sharedManager().itemTable().begin()->first;
	add(create<CommonItemDetailView>(
			{.objId = material, .itemType = 1, .viewMode = CommonItemDetailView::Obtained}, this),
		topmost)
		->reDrawStockWithAnim(1, 0.5f);
}

void DebugQuestMapScene::playStory(int, int eventId)
{
	EventManager::setEventReadFlag(eventId);
	// The event's id takes the place of the path, and FromDebugQuestMap sets this case apart from
	// a choice made in the browser.
	VantoGameData::saveEventInfoForCrossScene(FromDebugQuestMap, std::to_string(eventId), "");
	leaveFor({.scene = SceneId::Event, .delay = 0.5f});
}
