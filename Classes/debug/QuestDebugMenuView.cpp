/*
 * Lays a developer's menu over a quest. Choosing a configuration replaces the running quest's
 * state, party and stage, while typing a number moves the party to that square of the present
 * board. Both ways end by telling the listener that the quest has changed, and closing the list
 * closes the menu.
 */
#include "QuestDebugMenuView.h"

#include "BattleConfig.h"
#include "GameDebugManager.h"
#include "GameViewUtil.h"
#include "InputLine.h"
#include "QuestManager.h"
#include "QuestStageFiles.h"
#include "ScreenPlaces.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

namespace {
// Title, the stage's folder, and the file that says who plays it.
std::vector<std::vector<std::string>> configurations()
{
	// Three parts at least, because loadConfigData reads the third without asking.
	return developerFiles::readRows("quest_blance_config.csv", 3);
}
}

bool QuestDebugMenuView::init(const Options& options)
{
	hasArea_ = options.hasArea;
	add(GameViewUtil::createFadeMaskLayer(black, 220));
	std::vector<DebugEventListView::Row> rows;
	for(const std::vector<std::string>& row : configurations())
		rows.push_back({row[0], row[1]});
	add(create<DebugEventListView>({.rows = rows}, this))->getBgLayer()->setOpacity(128);
	const float top = ScreenPlaces::heightOf(460);
	put({.view = ViewHelper::createDebugStringButton(
			 "イベ消し", [] { GameDebugManager::debugClearAllEvent(); }, 0, {80, 40}),
		.centre = {270, top}});
	// The text is just remembered while it is typed; the button beside it acts on it.
	InputLine{.size = {80, 30}, .fontSize = 12, .placeholder = "現在位置", .maximumLength = 10, .centre = {50, top}}
		.addTo(*this, [this](const std::string& text) { typed_ = text; });
	put({.view = ViewHelper::createDebugStringButton("移動", [this] { jump(); }, 0, {50, 30}), .centre = {120, top}});
	return true;
}

void QuestDebugMenuView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<QuestDebugMenuView> events[] = {
		{DebugEventListView::selected, &QuestDebugMenuView::loadConfigData},
		{DebugEventListView::closed, &QuestDebugMenuView::onListClosed},
	};
	hear(*this, events, event, data);
}

void QuestDebugMenuView::onListClosed()
{
	close();
}

void QuestDebugMenuView::loadConfigData(const DebugEventListView::Choice& choice)
{
	BattleConfig config;
	for(const std::vector<std::string>& row : configurations())
		if(row[1] == choice.path)
			config = BattleConfig::read(row[2]);
	// A configuration names its stage by folder alone, so the chapter and stage numbers are found
	// by going through the stage lists of all chapters. If no stage has the folder, the numbers
	// from the configuration stay.
	for(int chapter = 1; chapter <= QuestManager::chapterCount; ++chapter)
		for(const QUEST_STAGE_INFO& stage : QuestStageFiles::loadQuestChapterStageList(chapter, 0))
			if(stage.folderName == choice.path)
			{
				config.chapter = chapter;
				config.stage = stage.stageId;
			}
	// The old state is cleared first, so that the clearing can't undo what is applied next.
	QuestManager::sharedManager().quest.clearSavedQuestState();
	config.apply();
	QuestManager::saveDeckCharaIds(config.party);
	tell(changed);
}

void QuestDebugMenuView::jump()
{
	if(typed_.empty())
		return;
	const int areaId = VantoUtil::toInt(typed_);
	// The opener's check decides whether the board has this square. If not, a message flashes and
	// the quest stays as it is.
	if(hasArea_(areaId))
	{
		QuestManager::sharedManager().quest.setQuestCurrentAreaId(areaId, true);
		return tell(changed);
	}
	flash({.text = "Invalid Number", .font = fonts::styled, .centre = {160, 240}, .colour = {250, 0, 0}}, {.rise = 2});
}
